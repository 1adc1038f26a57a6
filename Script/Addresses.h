// Where the screens send the player for help and for what lies outside the game. Placeholders that lead nowhere:
// whoever runs the game puts the real ones here.
#pragma once

namespace addresses {
inline constexpr const char* kTermsOfService = "https://terms.game.invalid/";
inline constexpr const char* kPrivacyPolicy = "https://privacy.game.invalid/";
inline constexpr const char* kSupportMail = "support@game.invalid";
inline constexpr const char* kVideoChannel = "https://videos.game.invalid/";
inline constexpr const char* kSocialNetwork = "https://community.game.invalid/";
inline constexpr const char* kMessenger = "https://messenger.game.invalid/";
}  // namespace addresses
