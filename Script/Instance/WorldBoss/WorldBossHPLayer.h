// The health bars of a boss. They open by their tag.
#pragma once

void closeWorldBossHPLayer();
