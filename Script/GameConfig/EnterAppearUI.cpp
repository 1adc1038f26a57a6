/*
 * Defines the table of automatic screens, called Controls in code but EnterAppearUI in its second
 * name.
 */
#include "Script/GameConfig/EnterAppearUI.h"

const Table Controls{"Controls", "EnterAppearUI"};
