// Records of players.
#pragma once
#include <cstdint>
#include <optional>
#include <string>

// A value; two ids of one player compare with isEqual.
struct PlayerId {
    int64_t userId = 0, registered = 0;
    int channel = 0;
    int64_t getID() const { return userId; }  // the account id shown to the player
    int64_t getRegTime() const { return registered; }
    int getChannel() const { return channel; }
    bool isEqual(PlayerId other) const { return *this == other; }  // all three are the same
    friend auto operator<=>(const PlayerId&, const PlayerId&) = default;
};

inline PlayerId PlayerIdMake(int64_t userId, int64_t regTime, int channelId) { return {userId, regTime, channelId}; }

struct GuildId {
    int64_t high = 0;  // compared with 0 only
    int64_t low = 0;   // compared with 0 only
};

// The record of the hero or of another player.
struct UserInfo {
    // who
    int type = 0;               // class 1 to 12, key of Characters
    std::string szName;         // name; marks own rows
    std::string guildName;      // "" without a guild
    GuildId m_guildId;          // both halves 0 without a guild
    int level = 0;              // hero level
    int64_t exp = 0;            // experience now
    int64_t nextExp = 0;        // experience that the next level needs
    int64_t effectiveness = 0;  // combat power
    int m_vip = 0;              // VIP level, key of Vip
    int current_title = 0;      // title number, 0 without one
    int element_property = 0;   // element number, 0 without one
    int battleSide = 0;         // allies have the same remainder on division by 2

    // what the hero holds
    int64_t m_gold = 0;                  // coins, item 416001
    int64_t m_diamond = 0;               // diamonds, item 416002
    int64_t m_diamond_acc = 0;           // diamonds bought in total
    int64_t m_soulStone = 0;             // item 416018
    int64_t m_fragStone = 0;             // fragment stones, item 416015
    int64_t m_reputation = 0;            // reputation held
    int64_t m_player_exploit = 0;        // exploit points: skill upgrades
    int64_t m_playerGemAnima = 0;        // gem anima, item 416005
    int64_t m_player_diamond_score = 0;  // points of the points activity
    int64_t m_pvaitopCoin = 0;           // peak-arena coins, item 416031
    int m_stamina = 0;                   // may exceed the cap
    int m_multi_reward = 0;              // multi-reward points; shown as 0 outside 0 to 5

    // attributes
    int64_t total_hp = 0;      // 0 while another player's record is not filled yet
    int physical_attack = 0;   // attribute panel row
    int magic_attack = 0;      // attribute panel row
    int skill_attack = 0;      // attribute panel row
    int physical_defence = 0;  // attribute panel row
    int magic_defence = 0;     // attribute panel row
    int skill_defence = 0;     // attribute panel row
    int accurate = 0;          // accuracy
    int dodge = 0;             // attribute panel row
    int wreck = 0;             // attribute panel row
    int parry = 0;             // block
    int critical_strike = 0;   // attribute panel row
    int tenacity = 0;          // attribute panel row
    int slay = 0;              // attribute panel row
    int speed = 0;             // attribute panel row
    int courage = 0;           // trained: power
    int charm = 0;             // trained: intellect
    int trick = 0;             // trained: skill

    // companions and equipment
    int m_skill_pint = 0;               // companion skill points left, out of 10
    int m_skill_point_buy_times = 0;    // skill points bought so far
    bool b_hasEnouchFairyFlag = false;  // some fragment stack is complete
    int m_min_equip_star_level = 0;     // lowest star level among the worn equipment
    int m_gemRecastTimes = 0;           // free gem recasts left

    // tower
    int m_aresPagodaCurrentLayer = 0;       // floors cleared, 0 to 10
    int64_t m_aresPagodaCurrentHP = 0;      // hero's HP left for the tower
    int64_t m_aresPagodaTotalHP = 0;        // can be 0: guard the division
    int m_aresPagodaBuyHPTime = 0;          // HP refills bought
    int m_aresPagodaResetTime = 0;          // resets used
    int64_t m_aresPagodaEffectiveness = 0;  // combat power shown in the tower

    // arenas and duels
    std::optional<int> m_pvaitopFightTimes;  // peak-arena fights used today; none until the server told it
    bool b_reputationExchangeFlag = false;   // reputation shop not seen today
    int64_t m_pvaiRewardTime = 0;            // accumulated arena reward: 0 taken, else waiting
    int m_pvpDuelTimesNum = 0;               // duels fought; filled by reqPlayerAttributes
    int m_pvpDueledTimesNum = 0;             // times challenged; filled by reqPlayerAttributes

    // rewards
    int64_t pay_money = 0;               // daily salary in coins
    int64_t mine_money = 0;              // coins of the treasure chest
    int64_t suspend_limit_exp = 0;       // limit of held idle experience; can be 0
    int64_t m_payRewardTime = 0;         // salary: 0 taken, else waiting
    int64_t m_loginRewardTime = 0;       // login reward: 0 taken, else waiting
    int m_continueloginTime = 0;         // login count; modulo 7 gives the day
    int m_signin_signed_day = 0;         // cells signed in this cycle, 0 to 28
    int m_signin_now_day = 0;            // today's place in the cycle
    int64_t m_signin_last_signtime = 0;  // server time of the last sign-in
    int m_level_lottery_time = 0;        // lottery spins left
    int m_level_lottery_type = 0;        // key of Lv_Lottery; the level board reads its low 16 bits as its step

    // mail, elves, garden
    int m_totalMailNum = 0;                 // mails in the mailbox; read it afresh at every use
    int64_t m_playerExploerExperience = 0;  // exploration experience
    int m_enterManorTimes = 0;              // garden entries left
    int m_buyManorTimes = 0;                // garden entries bought
};

// Another player in the current level.
struct OtherPlayer {
    PlayerId uid;
    int type = 0;  // class; 0 when unknown
    std::string name;
    int battleSide = 0;  // teammates by the remainder on division by 2
    int currentHp = 0, totalHp = 0;
    int currentRagePoint = 0, totalRagePoint = 0;        // gauge 1
    int secCurrentRagePoint = 0, secTotalRagePoint = 0;  // gauge 2
};
