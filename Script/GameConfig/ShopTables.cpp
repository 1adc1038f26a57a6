/*
 * Defines three tables, each read from its own file when first needed.
 */
#include "Script/GameConfig/ShopTables.h"

const Table TopUp{"TopUp", "TopUp"};
const Table TopUp_Award{"TopUp_Award", "TopUp_Award"};
const Table Function_Preview{"Function_Preview", "Function_Preview"};
