// Reading what ships with the client.
#pragma once
#include <optional>
#include <string>
#include <vector>

using bytes = std::vector<unsigned char>;

std::optional<bytes> readFile(const std::string& fullPath);  // none when it is no file that can be read
