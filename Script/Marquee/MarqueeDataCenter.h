// The announcements that run over the main screen.
#pragma once

bool initMarqueeData();   // after login; harmless when it runs already
void clearMarqueeData();  // at logout
