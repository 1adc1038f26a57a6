// What the elf screens draw alike.
#pragma once
#include "Script/Common/Controls.h"

Sprite* elfIcon(int elfId);  // null for an id without a row

void showStoredPicture(Picture& picture, const std::string& relativePath);

void showElfFigure(Node& holder, int elfId);      // at the centre, in place of the one before
void showElf(const Controls& screen, int elfId);  // its figure and its skill
