/*
 * Shows one gift task in a cell loaded from a scene file. GiftTask::create turns the server's
 * message into a task, the constructor loads the nodes and hooks up the buttons once, and show()
 * then writes a task into them. It can be called again with another task, as it sets every part
 * anew. The items kept by show() are what the reward buttons later look up for their tips.
 */
#include "Script/UILayer/GiveNewFairyCell.h"

#include "Script/Common/Kit.h"
#include "Script/Common/SceneNodes.h"
#include "host/services/ItemManager.h"

namespace {
// Tags in the scene file; those of the rewards are the first of three.
constexpr int kFrame = 1, kTaskButton = 2, kDescription = 3, kProgress = 4, kDoneMark = 5, kRewardPlace = 6,
              kRewardCount = 9;
// Places use tags 6 to 8 and counts 9 to 11. A fourth place would get 6 + 3 = 9, the tag of the
// first count.
constexpr int kRewardPlaces = 3;
constexpr int kCellLayerTag = 123;
}  // namespace

GiftTask GiftTask::create(const Message& wire) {
    constexpr int kClaimed = 2;
    GiftTask task;
    task.shopId = wire.number("activety_shop_ID");
    task.description = wire.text("task_description");
    task.done = wire.number("shop_finish_num");
    task.needed = wire.number("shop_total_num");
    task.isClaimed = wire.number("shop_status") == kClaimed;
    // "0" on the wire stands for no link; the field then stays empty, which show() tests.
    if (wire.text("Link_UI") != "0") task.link = wire.text("Link_UI");
    task.items = readItems(wire.messages("items"));
    return task;
}

template <class T>
T& GiveNewFairyCell::part(int tag) const {
    return sceneNode<T>(root_ ? root_->getChildByTag(tag) : nullptr, numbered("the gift task's node ", tag));
}

GiveNewFairyCell::GiveNewFairyCell(Node& parent, std::function<void()> getReward) {
    owner_.actions["getReward"] = [getReward = std::move(getReward)](Node*) { getReward(); };
    // Button names count from 1 and items from 0, so itembtn1 belongs to items_[0]. Stopping at
    // the end of items_ keeps an empty place without a tip. The action holds this, so the cell
    // must stay at its address.
    owner_.actions["item"] = [this](Node* sender) {
        for (int place = 0; place < kRewardPlaces && place < std::ssize(items_); ++place)
            if (sender == owner_.nodes[numbered("itembtn", place + 1)])
                ItemManager::Get()->showItemTipsById(toInt(items_[place].id),
                                                     part<Node>(kRewardPlace + place).toScreen({}));
    };
    root_ = loadSceneFile("ccbi/singleGivenewfairy_lua", &owner_);
    parent.addChild(root_, 0, kCellLayerTag);
    for (const char* button : {"getBtn", "itembtn1", "itembtn2", "itembtn3"})
        sceneNode<SceneButton>(owner_, button).setTouchPriority(kTouchPriority);
}

void GiveNewFairyCell::show(const GiftTask& task) {
    items_ = task.items;
    part<RIDUD::UILabelTTF>(kDescription).setString(task.description);
    part<RIDUD::UILabelTTF>(kProgress).setString("[" + amountText(task.done) + "/" + amountText(task.needed) + "]");
    SceneButton& button = part<SceneButton>(kTaskButton);
    // The link alone decides the title, also of a task that is ready to be claimed.
    button.setTitle(localized(task.link.empty() ? "M_GUILD_TASK_GET" : "M_GUILD_TASK_GO"),
                    localized("M_LOGINREWARD_ALREADYGOT"));
    button.setEnabled(!task.isClaimed);
    // The mark also appears on a finished task not yet claimed, whose button is still enabled.
    part<Node>(kDoneMark).setVisible(task.isClaimed || task.isFinished());
    part<Sprite>(kFrame).setFrame(task.isClaimed ? "finish_frame.png" : "unfinish_frame.png");
    // All three places are written, so that a task with one reward clears what an earlier one left
    // in the other two.
    for (int place = 0; place < kRewardPlaces; ++place)
        showReward(place, place < std::ssize(items_) ? items_[place] : ItemPair{});
}

void GiveNewFairyCell::showReward(int place, ItemPair reward) {
    constexpr int kIconTag = 1;
    constexpr float kIconScale = 0.9f;
    Sprite* icon = scaled(itemIcon(reward.id), kIconScale);
    putAtCentre(part<Node>(kRewardPlace + place), icon, 0, kIconTag);
    // Without an icon the count is blanked too, so that an empty place shows no stray number.
    part<RIDUD::UILabelTTF>(kRewardCount + place).setString(icon ? std::to_string(reward.count) : "");
}
