// The events of the notification centre. They carry no data.
#pragma once
#include <string_view>

// One line an event: its name, and when it comes.
#define HOST_EVENTS(EVENT)                                                                                 \
    /* game flow, sent by the host */                                                                      \
    EVENT(GM_LUA_LAYER_CLOSE)                   /* every open screen but the current one closes itself */  \
    EVENT(GM_NETWORK_DISCONNCT)                 /* connection lost */                                      \
    EVENT(GM_E_ENTER_MAINLAND)                  /* the hero entered the town */                            \
    EVENT(GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER) /* end of the town-entry fade */                           \
    EVENT(GM_ATTR_SERVER_TIME_SYNCED)           /* the clock is synchronised */                            \
    EVENT(GM_MONTHCARD_GET_SUCCESS)             /* month card bought or its day taken */                   \
    /* a value of the hero's record changed, sent by the host */                                           \
    EVENT(GM_ATTR_HERO_LEVEL_UPDATE)      /* level */                                                      \
    EVENT(GM_ATTR_VIP_LEVEL_CHANGE)       /* VIP level */                                                  \
    EVENT(GM_ATTR_EXP_UPDATE)             /* experience */                                                 \
    EVENT(GM_ATTR_COIN_UPDATE)            /* coins */                                                      \
    EVENT(GM_ATTR_SP_DIAMOND_UPDATE)      /* diamonds */                                                   \
    EVENT(GM_ATTR_REPUTATION_UPDATE)      /* reputation */                                                 \
    EVENT(GM_ATTR_PLAYER_EXPOLIT)         /* exploit points */                                             \
    EVENT(GM_ATTR_PLAYER_GEM_ANIMA)       /* gem anima */                                                  \
    EVENT(GM_ATTR_PLAYER_DIAMOND_SCORE)   /* activity points */                                            \
    EVENT(GM_ATTR_BAO_ZHANG_COIN_CHANGE)  /* treasure chest coins */                                       \
    EVENT(GM_ATTR_PLAYER_SKILL_POINT_ADD) /* companion skill points */                                     \
    EVENT(GM_ATTR_FARIY_FLAG_ENOUGH)      /* b_hasEnouchFairyFlag */                                       \
    EVENT(GM_ATTR_LEVEL_LOTTERY_TIMES)    /* slot-machine spins left */                                    \
    EVENT(GM_ATTR_LEVEL_LOTTERY_TYPE)     /* slot-machine reward level */                                  \
    EVENT(GM_ATTR_COURAGE_UPDATE)         /* trained power */                                              \
    EVENT(GM_ATTR_CHARM_UPDATE)           /* trained intellect */                                          \
    EVENT(GM_ATTR_TRICK_UPDATE)           /* trained skill */                                              \
    EVENT(GM_ATTR_PLAYER_EXPLOER_EXP)     /* exploration experience */                                     \
    EVENT(GM_ATTR_MARS_TOWER_CURRENT_HP)  /* tower HP left */                                              \
    EVENT(GM_ATTR_MARS_TOWER_BUY_BLOOD)   /* HP refills bought */                                          \
    EVENT(GM_ATTR_MARS_TOWER_RESET_TIMES) /* tower resets used */                                          \
    EVENT(GM_ATTR_MARS_TOWER_NUM)         /* floors cleared */                                             \
    EVENT(GM_UPDATE_TOP_PVAI_FIGHT_TIMES) /* peak-arena fights used */                                     \
    EVENT(GM_UPDATE_TOP_PVAI_INTEGRATE)   /* peak-arena coins */                                           \
    /* attributes on the bag's attribute page, sent by the host; each number is also the key of its row */ \
    EVENT(GM_ATTR_ABILITY_ALL_UPDATE)      /* combat power */                                              \
    EVENT(GM_ATTR_PHYSICAL_ATTACK_UPDATE)  /* physical_attack */                                           \
    EVENT(GM_ATTR_MAGIC_ATTACK_UPDATE)     /* magic_attack */                                              \
    EVENT(GM_ATTR_SKILL_ATTACK_UPDATE)     /* skill_attack */                                              \
    EVENT(GM_ATTR_PHYSICAL_DEFENCE_UPDATE) /* physical_defence */                                          \
    EVENT(GM_ATTR_MAGIC_DEFENCE_UPDATE)    /* magic_defence */                                             \
    EVENT(GM_ATTR_SKILL_DEFENCE_UPDATE)    /* skill_defence */                                             \
    EVENT(GM_ATTR_HEALTH_POINT_UPDATE)     /* total_hp */                                                  \
    EVENT(GM_ATTR_ACCURATE_UPDATE)         /* accurate */                                                  \
    EVENT(GM_ATTR_DODGE_UPDATE)            /* dodge */                                                     \
    EVENT(GM_ATTR_WRECK_UPDATE)            /* wreck */                                                     \
    EVENT(GM_ATTR_PARRY_UPDATE)            /* parry */                                                     \
    EVENT(GM_ATTR_CRITICAL_STRIKE_UPDATE)  /* critical_strike */                                           \
    EVENT(GM_ATTR_TENACITY_UPDATE)         /* tenacity */                                                  \
    EVENT(GM_ATTR_SLAY_UPDATE)             /* slay */                                                      \
    EVENT(GM_ATTR_SPEED_UPDATE)            /* speed */                                                     \
    /* sent by the logic through NotificationCenter::broadcast */                                          \
    EVENT(GM_FAIRY_SELECT_DONE)        /* companion picker confirmed; read `getSelectedFairys` */          \
    EVENT(GM_ATTR_NEW_FAIRY_INFO)      /* new mark of an own companion changed */                          \
    EVENT(GM_ATTR_FAIRY_FETTER)        /* a companion record got its fetters */                            \
    EVENT(GM_ATTR_FAIRY_EFFECTIVENESS) /* a companion's combat power changed */                            \
    EVENT(GM_EXPEDITION_STATUS)        /* expedition states were merged */                                 \
    EVENT(GM_GET_PLAYER_CHANGE_NAME)   /* accepted rename; only the host listens */

enum HostEvent : int {
    FirstHostEvent = 5000,  // clear of the attribute keys that are broadcast as events too
#define EVENT(name) name,
    HOST_EVENTS(EVENT)
#undef EVENT
};

int eventByName(std::string_view name);  // 0 for an unknown name
