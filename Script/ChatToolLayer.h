// The chat toolbar of the main screen: one call for every screen that opens or closes, and the controls that only the
// rooms and their halls show.
#pragma once

class Layer;

void SetChatBar(bool isExtraVisible, int order);  // (false, -1) when a screen opens, (true, -1) when it closes
void SetChatToolLayer(bool isChatVisible, bool isFuncVisible, bool isExtraVisible, int order);
// The same as at the opening of a screen, for a layer that is no Screen; those name it in their style.
void InitMoneyConfigLayer(Layer* layer);  // a full-screen one
void InitElfLayer(Layer* layer);          // an elf one

// Each of the calls above hides the controls of the rooms, so a room shows its own after them.
enum class RoomKind { none, ppve, pvp, cityDefend };
void ShowPPVELayerItems();              // create and enter a room, in the halls
void ShowConfirmButtons();              // confirm the new room and invite a friend to it
void ShowPPVEChatButton();              // opens the chat window in its room mode
void ShowAutoChatItems(RoomKind kind);  // calls other players into a room of that kind
void HideChatToolLayerAllItems();

class Object;
Object* smallChatArea();  // the page that shows the latest notes; null without a toolbar
