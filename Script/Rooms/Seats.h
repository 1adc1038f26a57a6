// Who sits where in a co-op or PvP room, as the host has told it. Seat 0 is the creator's.
#pragma once
#include <array>

#include "host/services/Transport.h"

class Seats {
public:
    static constexpr int kGuests = 3;
    static bool exists(int seat) { return seat >= 0 && seat <= kGuests; }

    const RoomPlayer& operator[](int seat) const { return players_[seat]; }
    bool isEmpty(int seat) const { return players_[seat].seat_id < 0; }
    bool hasGuest(int seat) const { return players_[seat].seat_id > 0; }

    int guestCount() const {
        int count = 0;
        for (int seat = 1; seat <= kGuests; ++seat) count += hasGuest(seat);
        return count;
    }

    void take(int seat, const RoomPlayer& player) { players_[seat] = player; }
    void vacate(int seat) {  // the rest of the record stays
        players_[seat].seat_id = -1;
        players_[seat].bReady = false;
    }

private:
    std::array<RoomPlayer, kGuests + 1> players_;
};
