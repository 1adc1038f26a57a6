#include "Script/Fairy/FairyExpeditionSelectLayer.h"

void receivedStartCallback(int, int) {}
void showFairySelected(int, std::vector<int>) {}
