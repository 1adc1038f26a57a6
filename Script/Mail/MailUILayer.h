// The mail box.
#pragma once

void openMailUILayer();
