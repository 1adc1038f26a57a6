// The latest notes of some channels, in a scroll list of a layout.
#pragma once
#include <string>
#include <vector>

class Layout;
class Object;

struct ChatPageStyle {
    std::vector<std::string> channels;
    const char* list = "";  // a control of the layout
    int fontSize = 0;
    int touchPriority = 0;
    bool isButtonEnable = true;  // whether the names in the notes can be tapped
};

// The page shows each new note until it is destroyed; then the object is gone.
Object* createChatShowPage(Layout* layout, const ChatPageStyle& style);
void destroyChatShowPage(Object* page);
