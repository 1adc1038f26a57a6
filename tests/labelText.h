// What one label reads.
#pragma once
#include "client/Client.h"

// Only the first text counts; a label without any reads as empty.
inline std::string labelText(const Client& client, const std::string& label) {
    const auto texts = client.textsIn(label);
    return texts.empty() ? "" : texts.front();
}
