// The fixture of the screens that show and grow a companion.
#pragma once
#include "Script/Common/Texts.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

class GrowthTest : public ClientTest {
protected:
    using Texts = std::vector<std::string>;
    static constexpr Color3 kGood{0, 255, 0}, kBad{255, 0, 0};

    static std::vector<Fields> attributes(std::initializer_list<std::pair<int, int64_t>> values) {
        std::vector<Fields> wire;
        for (const auto& [key, value] : values) wire.push_back({{"key", key}, {"value", value}});
        return wire;
    }

    // Gives the first text under the label. An empty string can mean that the label is absent, so
    // it does not prove that the label is shown.
    std::string text(const std::string& label) const {
        return client.textsIn(label).empty() ? "" : client.textsIn(label).front();
    }

    Texts texts(const Texts& labels) const {
        Texts shown;
        for (const std::string& label : labels) shown.push_back(text(label));
        return shown;
    }

    // Appends 1 to 6 to the name, so "attrNum" reads attrNum1 to attrNum6.
    Texts column(const std::string& series) const {
        return texts({series + "1", series + "2", series + "3", series + "4", series + "5", series + "6"});
    }

    // Filters its own copy and keeps the order, so expected lists must follow the order of the
    // argument.
    Texts seen(Texts controls) const {
        std::erase_if(controls, [this](const std::string& control) { return !client.sees(control); });
        return controls;
    }

    // Counts over the log so far, not since the last call.
    static int told(std::string_view key) { return logged("message: " + localized(key)); }
};
