// The opponent that a search of the territory war has found, and the choice of the attackers.
#pragma once
#include <string>

class Message;

// A CSGuildLandSearchRsp waits, however late it came, until the preview opens; that shows it once.
void storeSearchReply(const Message& reply);
bool hasSearchReply();
void openManorWarPreopenLayer();

std::string manorWarOpponentName();  // of the one shown last; "" before the first
