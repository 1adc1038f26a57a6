// What the hero can spend, in the two labels that many layouts have for it.
#pragma once
#include <string>

#include "Script/Common/Controls.h"
#include "Script/Common/Numbers.h"
#include "host/services/UserData.h"

inline void showCoinsAndDiamonds(const Controls& layout, const std::string& coinLabel,
                                 const std::string& diamondLabel) {
    const UserInfo hero = UserData::GetUserInfo();
    layout.label(coinLabel).setString(amountText(hero.m_gold));
    layout.label(diamondLabel).setString(std::to_string(hero.m_diamond));
}
