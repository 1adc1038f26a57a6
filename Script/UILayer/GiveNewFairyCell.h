// A task of the new-companion gift event, and the cell of the list that shows one.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"
#include "host/engine/SceneFile.h"

class Message;

struct GiftTask {
    int64_t shopId = 0;
    std::string description;
    int64_t done = 0, needed = 0;
    bool isClaimed = false;
    std::string link;  // for showUILayerByName; "" without one
    std::vector<ItemPair> items;

    bool isFinished() const { return done == needed; }
    static GiftTask create(const Message& wire);
};

// It must outlive its nodes, whose buttons call into it.
class GiveNewFairyCell {
public:
    static constexpr int kTouchPriority = -140;  // of the list

    GiveNewFairyCell(Node& parent, std::function<void()> getReward);
    GiveNewFairyCell(const GiveNewFairyCell&) = delete;
    GiveNewFairyCell& operator=(const GiveNewFairyCell&) = delete;

    void show(const GiftTask& task);  // in place of the one before

private:
    template <class T>
    T& part(int tag) const;
    void showReward(int place, ItemPair reward);

    SceneOwner owner_;
    Node* root_ = nullptr;
    std::vector<ItemPair> items_;
};
