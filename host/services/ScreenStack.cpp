/*
 * Keeps the open full screens in stacking order and the keys that the busy overlay waits for.
 * Screens are held weakly, so being on the stack keeps none alive. Dead entries are swept out at
 * the next push or removal, and screenStack skips them until then.
 */
#include "host/services/ScreenStack.h"

#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<Weak<Layer>>> stack;

void leave(Layer* layer) {
    std::erase_if(*stack, [&](auto& entry) { return !entry || entry.get() == layer; });
}
}  // namespace

void PushOneLayer(Layer* layer, const std::string&, const std::string&) {
    if (!layer || layer->isGone()) return;
    // A layer pushed again moves to the top instead of standing on the stack twice.
    leave(layer);
    stack->push_back(layer);
}

void RemoveOneLayer(Layer* layer) { leave(layer); }

std::vector<Layer*> screenStack() {
    std::vector<Layer*> layers;
    for (const auto& layer : *stack)
        if (layer) layers.push_back(layer.get());
    return layers;
}

int screenStackSize() { return static_cast<int>(screenStack().size()); }

void PushOneWaitingLayer(const std::string& key) { WaitingLayerManager::Get()->PushOneMessage(key); }
void HideWaitingLayer() { WaitingLayerManager::Get()->clearMessages(); }
void RemoveOneWaitingLayerByForce() { HideWaitingLayer(); }

WaitingLayerManager* WaitingLayerManager::Get() {
    static RunState<WaitingLayerManager> manager;
    return &manager.get();
}

void WaitingLayerManager::received(const std::string& message) {
    // An error answers everything that waits for the server. Other keys are the logic's own.
    if (message == "CSErrorCode") std::erase_if(keys_, [](const std::string& key) { return key.starts_with("CS"); });
    // Covers a key that equals the message's own name.
    keys_.erase(message);
    // Three letters come off and "Req" goes on, so CSTrainRsp drops the key CSTrainReq. Erasing a
    // key that nobody pushed does nothing.
    if (message.ends_with("Rsp") || message.ends_with("Rsq"))  // so the server spells a few
        keys_.erase(message.substr(0, message.size() - 3) + "Req");
}
