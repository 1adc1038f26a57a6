// Dragon hearts: equipment whose holes hold attributes of its own instead of gems.
#pragma once
#include <string>

class DragonHeartManager {
public:
    static DragonHeartManager* Get();
    int getDragonHeartOrderExt(int position) const;  // 0 to 3; in the stand-in one for each attribute of the heart
    std::string getDragonHeartAttrDescValueStr(int attrKey, double value) const;  // "" when it has none: skip the line
};
