// The stack of full screens, and the busy overlay over all of them.
#pragma once
#include <set>
#include <string>
#include <vector>

#include "host/engine/Node.h"

void PushOneLayer(Layer* layer, const std::string& a = "", const std::string& b = "");  // a null layer is ignored
// Takes the layer off the stack, but does not destroy it; harmless when it was never pushed. One that dies leaves too.
void RemoveOneLayer(Layer* layer);

void PushOneWaitingLayer(const std::string& key);  // under a request's name, until its reply or an error
void HideWaitingLayer();                           // drops the overlay at once with all its keys
void RemoveOneWaitingLayerByForce();               // the same

class WaitingLayerManager {
public:
    static WaitingLayerManager* Get();
    void PushOneMessage(const std::string& key) { keys_.insert(key); }
    void clearMessages() { keys_.clear(); }

    // ---- only in the stand-in

    void received(const std::string& message);                   // takes the keys that the message answers
    const std::set<std::string>& keys() const { return keys_; }  // the overlay shows while there is any

private:
    std::set<std::string> keys_;
};

// ---- only in the stand-in

std::vector<Layer*> screenStack();  // from the bottom
int screenStackSize();
