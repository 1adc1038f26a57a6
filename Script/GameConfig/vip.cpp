/*
 * Binds the global Vip to vip.tsv, spelt in small letters.
 */
#include "Script/GameConfig/vip.h"

const Table Vip{"Vip", "vip"};
