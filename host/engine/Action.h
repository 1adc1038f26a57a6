// Animations of nodes. An action runs once, on one node; make a new one for each run.
#pragma once
#include <functional>
#include <vector>

#include "host/engine/Basics.h"
#include "runtime/Object.h"

class Node;

class Action : public Object {
public:
    // Moves on by that time. Gives what is left of it when the action has ended, else a number below 0.
    virtual float step(Node& node, float seconds) = 0;
    virtual void restart() = 0;
};

Action* delay(float seconds);
Action* moveTo(float seconds, Point position);
Action* scaleTo(float seconds, float x, float y);
Action* rotateBy(float seconds, float degrees);                   // clockwise
Action* flip(float seconds, float fromDegrees, float toDegrees);  // 3D turn about the vertical axis
Action* fadeTo(float seconds, int opacity);                       // 0 transparent, 255 opaque
Action* blink(float seconds, int times);                          // ends visible
Action* callFunction(std::function<void()> function);             // not called when the node went first
Action* sequence(std::vector<Action*> actions);
Action* repeatForever(Action* action);  // until stopAllActions or the node goes
Action* easeOut(Action* action, float rate);
Action* easeSineInOut(Action* action);
