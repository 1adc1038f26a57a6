// The player of the headless client, as the server would describe him.
#pragma once
#include <cstdint>

void enterSampleHero(int64_t account);  // fills the host's records
