// The prompt of the headless client. It does what the native host does, so that every feature can be tried by hand or
// by a script on standard input.
#pragma once
#include <iosfwd>
#include <string>

#include "client/Client.h"

enum class ConsoleInput {
    terminal,  // a person types, and mends a mistake with the next line
    pipe,      // the writer may wait for the answer to a line, so each runs at once
    file,      // all lines are there, so a command may go on over several
};

struct ConsoleOptions {
    ConsoleInput input = ConsoleInput::pipe;
    bool prompts = false;    // asks for each command; otherwise the output repeats it
    bool quiet = false;      // leaves the log's lines out
    std::string visit = "";  // is played first
};

// Reads commands until `quit` or the end of the input. An error ends its command with the reason, and the next one
// runs. False when the visit fails, after which no command is read, or when an error was printed and the input is no
// terminal.
bool runConsole(Client& client, std::istream& in, std::ostream& out, const ConsoleOptions& options = {});
