// The diamond products that the host's payment service offers on this device.
#pragma once
#include <string>
#include <vector>

namespace BuyDiamondDataCenter {
const std::vector<std::string>& Items();  // product ids in the host's order

inline bool IsFirstChange() { return false; }
inline int GetFirstChangeMagnification() { return 2; }
}  // namespace BuyDiamondDataCenter
