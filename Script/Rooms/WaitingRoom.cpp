/*
 * Draws a room from the seats that the hall keeps, and turns the player's taps into calls on the
 * hall. InitLayer binds the buttons and then has UpdateGuestSeat fill in the seats; later calls of
 * UpdateGuestSeat read the hall again, so a changed seat shows up only after one. The RoomDesign
 * names the controls, which lets rooms with different layouts share this code.
 */
#include "Script/Rooms/WaitingRoom.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/HeroPictures.h"

namespace {
constexpr int kHeadTag = 100;

Sprite* GetheadIcon(int heroClass) {
    Sprite* head = classPortrait(heroClass);
    return head ? head : classPortrait(1);
}
}  // namespace

void WaitingRoom::InitLayer() {
    // The cast needs a shared_ptr that already owns the room, so this cannot move into the
    // constructor.
    hall_->roomBuilt(std::static_pointer_cast<WaitingRoom>(shared_from_this()));
    onTap(design_.close, [this] { hall_->leaveRoom(); });
    onTap("readyBtn", [this] { onReady(); });
    onTap("goReadyBtn", [this] { onGo(); });
    setVisible("readyBtn", !isCreator());
    setVisible("goReadyBtn", isCreator());
    setVisible(design_.creatorMark, true);
    for (const std::string& name : design_.hidden) setVisible(name, false);
    for (int seat = 1; seat <= design_.guests; ++seat) {
        onTap(numbered(design_.kick, seat), [this, seat] { hall_->kick(seat); });
        for (const std::string& name : design_.hiddenOfGuests) setVisible(numbered(name, seat), false);
    }
    UpdateGuestSeat();
}

void WaitingRoom::InitRoomTitle(int roomId, int) {
    // The exchange stores the new number and gives back the old one. For room 7 the first call
    // finds -1 and writes the title; the next call with 7 finds 7 and returns.
    if (std::exchange(shownRoomId_, roomId) == roomId) return;
    label(design_.title).setString(numbered(localized("SCRIPT_PPVEROOM_LABEL1"), roomId));
    setVisible(design_.title, true);
}

void WaitingRoom::UpdateGuestSeat() {
    showPlayer(0, design_.creatorName, design_.creatorLevel);
    showHead(0);
    for (int seat = 1; seat <= design_.guests; ++seat) showGuest(seat);
}

void WaitingRoom::showPlayer(int seat, const std::string& nameLabel, const std::string& levelLabel) {
    label(nameLabel).setString(seats()[seat].name);
    label(levelLabel).setString(numbered(design_.levelPrefix, seats()[seat].level));
}

void WaitingRoom::showHead(int seat) {
    putAtCentre(nodeOf(numbered(design_.head, seat)), GetheadIcon(seats()[seat].Avatar), 0, kHeadTag);
}

void WaitingRoom::showGuest(int seat) {
    const auto ofSeat = [seat](const std::string& name) { return numbered(name, seat); };
    const bool taken = seats().hasGuest(seat);
    // vacate() leaves the old name and level in the record, so an empty seat still gets them
    // written here; the next line hides them.
    showPlayer(seat, ofSeat(design_.name), ofSeat(design_.level));
    setVisible({ofSeat(design_.name), ofSeat(design_.level)}, taken);
    for (const std::string& name : design_.shownWithGuests) setVisible(ofSeat(name), taken);
    setVisible(ofSeat(design_.waiting), !taken);
    setVisible(ofSeat(design_.kick), taken && isCreator());
    setVisible(ofSeat(design_.ready), seats()[seat].bReady);

    // A head stays until its seat was seen empty, whoever sits there.
    Node& place = nodeOf(ofSeat(design_.head));
    if (seats().isEmpty(seat))
        place.removeChildByTag(kHeadTag);
    else if (!place.getChildByTag(kHeadTag))
        showHead(seat);
}

void WaitingRoom::onReady() {
    isReady_ = !isReady_;
    hall_->setReady(isReady_);
}

void WaitingRoom::onGo() const {
    if (!isAllGuestReady()) return tell("M_PVP_NOT_READY");
    hall_->startGame();
}

// Empty seats block the start only if the design needs every seat. With two ready guests and seat
// 3 empty the result is true without needsEverySeat and false with it; without it, a creator alone
// may start too.
bool WaitingRoom::isAllGuestReady() const {
    for (int seat = 1; seat <= design_.guests; ++seat) {
        if (seats().isEmpty(seat) && design_.needsEverySeat) return false;
        if (seats().hasGuest(seat) && !seats()[seat].bReady) return false;
    }
    return true;
}
