#include "Script/GameConfig/HeroTables.h"

const Table Characters{"Characters", "characterString"};
const Table Level{"Level", "Level"};
const Table Vip{"Vip", "vip"};
const Table skills_ui{"skills_ui", "SkillBasicDataTable"};
const Table Title{"Title", "Title"};
const Table Dower{"Dower", "Dower"};
const Table SearchSpirit{"SearchSpirit", "SearchSpirit"};

// The ladder of class levels; for the host alone.
const Table Class_level{"Class_level", "Class_level"};

// What each constellation level adds to the hero; for the host alone.
const Table Constellation{"Constellation", "Constellation"};
