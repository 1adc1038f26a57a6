// The prompt of the headless client. It does what the native host does, so that every feature can be tried by hand or
// by a script on standard input.
#pragma once
#include <iosfwd>

#include "client/Client.h"

// Plays the visit, if one is named, then reads commands until `quit` or the end of the input. An error ends its line
// with the reason, never the program.
void runConsole(Client& client, std::istream& in, std::ostream& out, bool interactive, const std::string& visit = "");
