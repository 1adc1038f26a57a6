/*
 * Writes each request for a web page, support or the forum to the log and opens nothing itself.
 */
#include "host/services/FeedbackLayer.h"

#include "runtime/Log.h"

FeedbackLayer* FeedbackLayer::Get() {
    static FeedbackLayer layer;
    return &layer;
}

void FeedbackLayer::callbackWeb(const std::string& address) { logCall("callbackWeb", address); }
void FeedbackLayer::callbackOnlineService() { logCall("callbackOnlineService"); }
void FeedbackLayer::callbackForum() { logCall("callbackForum"); }
