// Numbers that host and logic share.
#pragma once

// ---- item positions

// + 100 x page (0 hero, 1-2 battle, 3-4 assist) + slot 1 to 6 (3 weapon); a multiple of 100.
inline constexpr int kItemHeroEquip = 1000;
inline constexpr int kItemEnchaseEquip = 2000;  // same offsets: second record of that equipment, holding its gems
inline constexpr int kAlchemyHeroEquip = 3000;  // + 100 x page + 1 to 8: alchemy items
inline constexpr int kNewEquipment = 30000;     // + k: new equipment k (1, 2); + 100 x k + i: its stone slot i (1 to 3)
inline constexpr int kNewEquipEnchase = 30100;  // + 100 x (k - 1) + i: the same stone slots
inline constexpr int kNewEquipStorage = 31000;  // + 1 to 200: stone bag
inline constexpr int kFairyFragment = 32000;    // + 1 to FAIRYFRAGMENTBAGCAPACITY: companion fragments
inline constexpr int FAIRYFRAGMENTBAGCAPACITY = 300;  // number of fragment slots

// ---- companion positions

inline constexpr int FAIRY_POS_START_BTL = 1;    // first of two battle companions
inline constexpr int FAIRY_POS_START_AST = 20;   // first assist companion
inline constexpr int FAIRY_POS_START_PRT = 50;   // first of six friend companions
inline constexpr int FAIRY_POS_START_NOM = 100;  // first of 200 bag positions; above 55

// ---- special entrances, drag kinds, dialog styles, sounds

inline constexpr int ENTERANCE_UNDERGROUND = 1;    // underground city
inline constexpr int ENTERANCE_BESTFIGHTER = 2;    // best-fighter arena
inline constexpr int ENTERANCE_WORLDBOSS = 3;      // world-boss map
inline constexpr int ENTERANCE_MONSTERINVADE = 4;  // monster invasion

inline constexpr int ESkillEquipItem = 1;  // a drop calls ListItemDragToSLotItem, between slots SlotItemToSelf
// A drop calls ListItemDragToUpgradeSLotItem, between slots UpgradeSlotItemToSelf.
inline constexpr int ESkillUpgradeItem = 2;
inline constexpr int EPVPTopCampButton = 3;     // a drop calls ExchangePVPTopCamp
inline constexpr int EPVPTopPrepareButton = 4;  // a drop calls ExchangePVPTopPrepare; none of the four is 18 or 19
// Stone bag places; the host moves the stones, then UpdateNewEquipmentStoneBag.
inline constexpr int DRAG_STONE_BAG = 18;
inline constexpr int DRAG_STONE_SLOT = 19;  // stone slots of new equipment; the same

inline constexpr int MB_OK = 0;             // one button
inline constexpr int MB_YESNO = 1;          // yes and no
inline constexpr int MB_OKCANCELCLOSE = 2;  // two buttons and a close button that runs neither function

inline constexpr int SOUND_EFFECT_CLICK = 350002;  // click of HUD pop-up icons and some screens
inline constexpr int SOUND_CLICK = 350001;         // click of HUD buttons and closing screens
inline constexpr int SOUND_SUCCESS = 320000;       // grade advance, grand prize
inline constexpr int SOUND_FUSE = 350005;          // stone fused
inline constexpr int SOUND_UPGRADE = 350006;       // equipment or skill upgraded, talent lit
inline constexpr int SOUND_VICTORY = 350007;       // hero dungeon won
inline constexpr int SOUND_MERGE = 350009;         // companions merged, items smelted
inline constexpr int SOUND_DAMAGE_STEP = 350012;   // gold boss: next damage step
inline constexpr int SOUND_TITLE = 350015;         // title unlocked
inline constexpr int SOUND_WHEEL_STEP = 350016;    // turntable marker
inline constexpr int SOUND_CLASS_WIN = 3211013;    // + 100 x (class - 1), classes 7 to 12 as 1 to 6

// ---- countdown ids

inline constexpr int TIMER_ACTIVITY_UPDATE = 1;              // next window edge of the timed activities
inline constexpr int TIMER_EXPEDITION_START = 10;            // + 0 countdown dialog, + 1 to 5 slots
inline constexpr int TIMER_MANORWAR_START = 20;              // + 1 to 4 city rewards, + 5 search
inline constexpr int TIMER_MANOUR_1 = 30;                    // garden plot 1
inline constexpr int TIMER_MANOUR_2 = 31;                    // garden plot 2
inline constexpr int TIMER_MANOUR_3 = 32;                    // garden plot 3
inline constexpr int TIMER_MANOUR_4 = 33;                    // garden plot 4
inline constexpr int TIMER_MANOUR_5 = 34;                    // garden plot 5
inline constexpr int TIMER_BESTFIGHTER_QUEUE_REMAIN = 35;    // until the matched arena battle
inline constexpr int TIMER_BESTFIGHTER_REMAIN = 36;          // only ever stopped
inline constexpr int TIMER_CITYDEFEND_REMAIN = 37;           // only ever stopped
inline constexpr int TIMER_COIN_BOSS_REMAIN = 38;            // gold boss battle
inline constexpr int TIMER_PVAI_COOLDOWN = 39;               // arena challenge
inline constexpr int TIMER_RED_NAME_REMAIN = 40;             // red name
inline constexpr int TIMER_REWARD_STAMINA_REMAIN = 41;       // next stamina window
inline constexpr int TIMER_OFFLINE_EXP_COUNTDOWN = 42;       // idle experience
inline constexpr int TIMER_ONLINEREWARD_COUNTDOWN = 43;      // online gift
inline constexpr int TIMER_WORLDBOSS_START_REMAIN = 44;      // until the boss comes
inline constexpr int TIMER_WORLDBOSS_END_REMAIN = 45;        // until the boss goes
inline constexpr int TIMER_WORLDBOSS_REVIVE_COUNTDOWN = 46;  // free revival

// ---- attribute keys

inline constexpr int PB_ATTR_EXCHANGE_TIMES_BEGIN = 20000;   // uses of exchange id 250; + n is id 250 + n
inline constexpr int PB_ATTR_FAIRY_COLLECTION_BEGIN = 1000;  // first collection word: 32 companions each, from id 2001
// Last collection word, included; at least BEGIN + 4, no other key between.
inline constexpr int PB_ATTR_FAIRY_COLLECTION_END = 1009;
inline constexpr int PB_ATTR_MXA_VIEW_PLAYER = 1100;                   // players on screen: 0, 50 or 100
inline constexpr int PB_ATTR_GAME_PIC_QUALITY = 1101;                  // picture quality
inline constexpr int PB_ATTR_EXP = 1102;                               // experience
inline constexpr int PB_ATTR_EFFECTIVENESS = 1103;                     // combat power
inline constexpr int PB_ATTR_PLAYER_VIP_LV = 1104;                     // VIP level
inline constexpr int PB_ATTR_BUY_DIAMOND_ACCU = 1105;                  // diamonds bought in total
inline constexpr int PB_ATTR_PLAYER_PVP_DUEL_TIMES = 1106;             // fills m_pvpDuelTimesNum
inline constexpr int PB_ATTR_PLAYER_PVP_DUELED_TIMES = 1107;           // fills m_pvpDueledTimesNum
inline constexpr int PB_ATTR_PLAYER_PVP_RED = 1108;                    // red-name value
inline constexpr int PB_ATTR_PLAYER_CDEF_TIMES = 1109;                 // city-defence entries of today
inline constexpr int PB_ATTR_GET_DAILY_REP_EXCHANGE_FLAG = 1110;       // reputation shop seen today
inline constexpr int PB_ATTR_GET_PVAI_REWARD_TIME = 1111;              // claim: accumulated arena reward
inline constexpr int PB_ATTR_GET_DAILY_PAY_REWARD_TIME = 1112;         // claim: salary
inline constexpr int PB_ATTR_GET_STAMINA_RESTORE_TIME = 1113;          // claim: stamina
inline constexpr int PB_ATTR_DAILY_TIMES_HERO_TREASURE = 1114;         // claim and opening count: treasure chest
inline constexpr int PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME = 1115;       // claim: login day
inline constexpr int PB_ATTR_GET_DAILY_VIP_REWARD_TIME = 1116;         // claim: VIP daily bundle
inline constexpr int PB_ATTR_HOLD_ON_LINE_ACCU_TIME = 1117;            // idle seconds gathered
inline constexpr int PB_ATTR_PLAYER_HOLD_EXP = 1118;                   // held idle experience
inline constexpr int PB_ATTR_PLAYER_STORE_EXP = 1119;                  // stored idle experience
inline constexpr int PB_ATTR_CONTINUE_LOGIN_TIMES = 1120;              // consecutive login days
inline constexpr int PB_ATTR_GET_THREE_DAY_REWARD_ENABLE_FLAG = 1121;  // 0: today's login bundle is open
inline constexpr int PB_ATTR_GET_DAILY_LOGIN_TIMES = 1122;             // eight-day gift: login days
inline constexpr int PB_ATTR_GET_DAILY_LOGIN_REWARD_MARK = 1123;       // eight-day gift: taken days, day d is bit d
inline constexpr int PB_ATTR_LEVEL_SPINNER_STATUS = 1124;              // level board's step; also broadcast as an event
inline constexpr int PB_ATTR_LEVEL_SPINNER_SURPLUS = 1125;  // level board's spins; also broadcast as an event

// ---- protocol values

inline constexpr int PB_MAIL_STATUS_READ = 2;  // 0 and 1 are unread
inline constexpr int PB_MAIL_STATUS_GOT = 3;   // attachments taken
inline constexpr int PB_MAIL_STATUS_DEL = 4;   // deleted

// NOT_START < UNFINISH <= FINISH < INVALID; only what lies strictly between the ends is open.
inline constexpr int PB_ACTIVITY_STATUS_NOT_START = 0;
inline constexpr int PB_ACTIVITY_STATUS_UNFINISH = 1;     // running
inline constexpr int PB_ACTIVITY_STATUS_FINISH = 2;       // reward can be claimed
inline constexpr int PB_ACTIVITY_STATUS_REWARD_REVC = 3;  // claimed
// 255 (deleted) must not be open either; the lotteries take 1 to 5 as open, the recharge ranking 5 and more as over.
inline constexpr int PB_ACTIVITY_STATUS_INVALID = 6;

inline constexpr int WAITTING_FOR_TOPUP = 0;        // no purchase yet; the HUD menu hides state 2, so 0 fits
inline constexpr int DONE_TOPUP_NOT_GET_AWARD = 1;  // award waits; the HUD menu marks state 1, so 1 fits

inline constexpr int GET_TOPUP_AWARD_SUCCESS = 0;  // result of a granted first-recharge award
inline constexpr int GET_ON_GIFT_SUCC = 1;         // res of a given online gift
