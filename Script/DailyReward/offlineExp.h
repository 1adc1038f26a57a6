// The experience that the hero gathers while the player is away.
#pragma once

void openOfflineExp();
