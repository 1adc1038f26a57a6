// What the co-op room and the two PvP rooms have in common: the creator's seat and those of the guests, getting ready,
// kicking, starting and leaving.
#pragma once
#include <vector>

#include "Script/Rooms/RoomHall.h"

struct RoomDesign {
    int guests = Seats::kGuests;
    bool needsEverySeat = false;  // to start
    bool tellsHostFirst = false;  // that the player leaves, before the hall comes back
    std::string levelPrefix;

    // Names of controls.
    std::string close, title, creatorMark, creatorName, creatorLevel;
    std::vector<std::string> hidden;
    // These go on with the number of the seat.
    std::string head, kick, name, level, waiting, ready;
    std::vector<std::string> hiddenOfGuests, shownWithGuests;
};

class WaitingRoom : public Screen {
public:
    const RoomDesign& design() const { return design_; }
    virtual void InitRoomTitle(int roomId, int topLevel);
    virtual void UpdateGuestSeat();  // draws all seats anew
    virtual void onSeatChanged() {}  // the host's next EnterRoom draws the seat

protected:
    WaitingRoom(std::shared_ptr<RoomHall> hall, RoomDesign design)
        : hall_(std::move(hall)), design_(std::move(design)) {}
    void InitLayer() override;
    const Seats& seats() const { return hall_->seats(); }
    bool isCreator() const { return hall_->isCreator(); }

private:
    void showPlayer(int seat, const std::string& nameLabel, const std::string& levelLabel);
    void showHead(int seat);
    void showGuest(int seat);
    void onReady();
    void onGo() const;
    bool isAllGuestReady() const;

    const std::shared_ptr<RoomHall> hall_;
    const RoomDesign design_;
    int shownRoomId_ = -1;
    bool isReady_ = false;  // as the player tapped; never read back from the seats
};
