/*
 * The global fairysunlock has an s that its file, fairyunlock.tsv, lacks.
 */
#include "Script/GameConfig/fairyunlock.h"

const Table fairysunlock{"fairysunlock", "fairyunlock"};
