// The little languages in which the server describes its activities.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Script/GameConfig/Cells.h"
#include "host/engine/Basics.h"

struct Triple {
    int64_t first = 0, second = 0, third = 0;
};
std::vector<Triple> triplesOf(std::string_view list);    // every run such as "12/416002/3888", whatever lies between
std::vector<ItemPair> rewardsOf(std::string_view list);  // of triples that begin with item and count

// A piece of a display row's content: a text, or the activities whose rewards stand there.
struct Segment {
    std::string text;
    bool isReward = false;
    std::vector<int> activityIds = {};
};
std::vector<Segment> segmentsOf(std::string_view content);  // each ends at a "$"; the rest is dropped

// What a reward row says while its activity runs, when it can be claimed, and after that. Each ends at an "&".
std::vector<std::string> infoStrListOf(std::string_view text);

// The server's text is no format: only its first "%d" is filled, and "%%" is a percent sign.
std::string withAmount(std::string_view text, int64_t amount);

Color3 fontColorOf(std::string_view text);  // of "255/227/182"; white without three numbers

struct TurntableSettings {
    int64_t freetime = 0;         // free spins
    int64_t certainGetTimes = 0;  // every so many spins give the guaranteed prize
    std::optional<int64_t> effectId = {};
    int64_t mustGetId = 0;
};
TurntableSettings turntableSettingsOf(std::string_view extend_2);  // of "1/0/608/0"
