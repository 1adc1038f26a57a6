// Web pages and support. The stand-in writes to the log what it would open.
#pragma once
#include <string>

class FeedbackLayer {
public:
    static FeedbackLayer* Get();
    void callbackWeb(const std::string& address);  // opens a web page
    void callbackOnlineService();                  // online customer service
    void callbackForum();                          // forum view
};
