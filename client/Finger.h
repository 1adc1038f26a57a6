// What a player's finger does to the controls that are to be seen, each named by its path. A gesture that makes no
// sense there throws ClientError; one that a layer or the busy overlay takes leaves a line in the log.
#pragma once
#include <string>

#include "host/engine/Basics.h"

namespace finger {
void tap(const std::string& path);  // a button, the cell of a table, or a choice of the open dialog
void touch(Point point);            // the layers alone, beside every control
void type(const std::string& path, const std::string& text);
void drag(const std::string& from, const std::string& to);
// To "start", "end" or a number from 0: a row of a list or a table, a page. Pages also turn to "next" and "previous".
void swipe(const std::string& path, const std::string& place);
}  // namespace finger
