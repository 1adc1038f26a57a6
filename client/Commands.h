// The commands that the prompt, the visits and the sample replies are written in.
#pragma once
#include <iosfwd>
#include <string>

#include "client/Client.h"

std::string commandName(const std::string& command);  // its first word
bool isCommand(const std::string& name);
bool isQuit(const std::string& command);
std::string fillCommand(const std::string& command);  // its placeholders; what is typed into a control has none
void runCommand(Client& client, const std::string& command, std::ostream& out);  // throws when it fails
