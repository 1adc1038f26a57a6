// For a screen whose handlers stay registered after it has closed: the host goes on passing its messages to the logic.
#pragma once
#include "Script/Common/Screen.h"
#include "Script/NetWork/MsgDispatcher.h"

// Repeating the call adds no second handler. What comes while the screen is closed is dropped.
template <class T, void (T::*handle)(const Message&)>
void onMessageForTheRun(const std::string& name) {
    addMsgCallBack(
        name, +[](const Message& message) {
            if (const auto screen = findScreen<T>()) ((*screen).*handle)(message);
        });
}
