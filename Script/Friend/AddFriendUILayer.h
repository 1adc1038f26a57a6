// Asking a player to be a friend. The dialog opens by its tag.
#pragma once
#include <string>

bool sendAddFriendReq(const std::string& name);  // tells the player of the answer, also without the dialog
void closeAddFriendUILayer();                    // harmless while it is closed
