// The player of the headless client, as the server would describe him.
#pragma once

void enterSampleHero();  // fills the host's records
