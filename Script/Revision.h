// Which revision this build is, and which release of the game's documents it reads.
#pragma once

// "online", or "test" or "qa" for those whom the update document lets try a release first.
const char* releaseForThisDevice();
