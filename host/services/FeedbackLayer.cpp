#include "host/services/FeedbackLayer.h"

#include "host/engine/Log.h"

FeedbackLayer* FeedbackLayer::Get() {
    static FeedbackLayer layer;
    return &layer;
}

void FeedbackLayer::callbackWeb(const std::string& address) { hostLog("callbackWeb " + address); }
void FeedbackLayer::callbackOnlineService() { hostLog("callbackOnlineService"); }
void FeedbackLayer::callbackForum() { hostLog("callbackForum"); }
