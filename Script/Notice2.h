// The announcement board.
#pragma once

class Layer;
class Message;

Layer* openNotice2();
bool isNotice2Loaded();                               // from its opening until its layer is gone
void addToNotice2(const Message& loginAnnouncement);  // below what the board holds; nothing while it is closed
