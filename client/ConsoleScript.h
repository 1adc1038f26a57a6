// Scripts of console commands: what visits, sample replies and the pushes at login are written in.
#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "client/FieldValues.h"

// A command a line. One that is indented further than the command before it goes on with that command; empty lines and
// those that begin with # are left out.
std::vector<std::string> commandsOf(const std::string& script);

std::string readScript(const std::filesystem::path& file);                          // throws ClientError without it
std::vector<std::filesystem::path> scriptsIn(const std::filesystem::path& folder);  // in the order of their names

// What the sample game remembers from one reply to the next.
void note(const std::string& name, int64_t number);
std::optional<int64_t> keptNumber(std::string_view term);  // of "note.NAME" or "hero.FIELD"; none for another term

// Puts the value of each ${...} in its place; client/README.md tells what may stand there.
std::string fillPlaceholders(const std::string& command, const FieldValues& request = {});
