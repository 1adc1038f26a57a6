// Settings on the device.
#pragma once
#include <string>

class LocalStore {
public:
    static bool getBool(const std::string& key);  // a missing key reads false
    static void setBool(const std::string& key, bool value);
    static void flush();  // writes the store to the device; a crash meanwhile leaves the earlier one whole

    // ---- only in the stand-in

    static void open(const std::string& file);  // without it the store is forgotten at the end of the run
};
