// The items of other players, and which of the players is looked at.
#pragma once

namespace PlayerItemCenter {
void clearOtherPlayerItems();
}  // namespace PlayerItemCenter
