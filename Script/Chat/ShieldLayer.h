// The list of blocked players. It opens by its tag.
#pragma once

void closeShieldLayer();
