// Which feature the help screen explains.
#pragma once
#include <string>

// A feature names itself before it opens the help screen. False for one without help: the last known one stays.
bool setRecentHelpIndex(const std::string& screen);
int getRecentHelpIndex();  // the system_id of its topics; 0 before the first feature has named itself

void showHelp(const std::string& screen);  // what a help button does: names the feature and opens the help screen
