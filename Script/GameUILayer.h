// The HUD of the town.
#pragma once
#include <optional>
#include <string>
#include <vector>

const std::vector<std::string>& QorAccountNumber();  // names of the platform accounts that the host reported
std::optional<int> AccountFlag();                    // 1: a platform account is bound; none until the host told

bool ShowBestFighterRankListBtn(bool open);  // the pieces of the HUD for the best-fighter arena
