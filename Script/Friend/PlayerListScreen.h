// What the screens of friends, enemies, nearby and red-named players share: tabs, rows and the detail panel.
#pragma once
#include "Script/Common/Kit.h"
#include "Script/Friend/SelectedFriendContainer.h"

class PlayerListScreen : public Screen {
protected:
    struct Mode {
        PlayerList list;
        void (*refresh)();  // refreshIfOpen of the screen's class: the data centre keeps it for the whole run
        bool showsOnline = false;
        bool emptiesPanel = false;  // otherwise an empty list leaves the last player in the panel
    };

    explicit PlayerListScreen(const Mode& mode) : mode_(mode) {}

    template <class T>
    static void refreshIfOpen() {
        if (const std::shared_ptr<PlayerListScreen> screen = findScreen<T>()) screen->resetList();
    }

    static constexpr ScreenStyle listStyle(int tag, const char* file, const char* layout) {
        return {.tag = tag,
                .file = file,
                .layout = layout,
                .onStack = true,
                .hidesChat = true,
                .showsChatAfter = kByPlayer};
    }

    void InitLayer() override;
    virtual void onRefreshTapped();
    virtual void onSelected(PlayerId) {}

    std::optional<PlayerId> selectedPlayer() const { return selectedPlayer_; }

private:
    void resetList();
    void addRow(const FriendInfo& player);
    void setSelectedItem(const Row& row, PlayerId player);
    void showOptions(PlayerId player) const;

    Mode mode_;
    SelectedFriendContainer detailInfoContainer_;
    std::optional<PlayerId> selectedPlayer_;
    RowHighlight highlight_;
};
