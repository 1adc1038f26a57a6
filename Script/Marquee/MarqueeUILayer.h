// The host's marquee layer, with the announcements that wait for their turn on the band.
#pragma once

struct MarqueeMessage;

void openMarqueeUILayer();  // harmless when it is open; without a main-menu layer nothing opens
bool checkMarqueeStatus();  // whether it takes an announcement now
void ShowMarquee(MarqueeMessage message);
