// The hero's treasure chest.
#pragma once

void openDervoBaoZhang();
