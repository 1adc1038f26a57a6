// Handlers, observers and timers that end with a lifetime: a module's, until it is loaded again, or a screen's.
#pragma once
#include <functional>
#include <string>

#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/NotificationCenter.h"
#include "runtime/bridge/Lifetime.h"

void onMessage(Lifetime& lifetime, const std::string& name, MessageFunction handler);
void onEvent(Lifetime& lifetime, int event, std::function<void()> handler);
void observe(Lifetime& lifetime, std::function<int(int event)> observer);  // answers 1 when it closed a screen
Handle every(Lifetime& lifetime, float seconds, std::function<void()> handler);
