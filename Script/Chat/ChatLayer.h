// What others tell the chat window. It opens by its tag.
#pragma once

void SetPPVEModle();  // it was opened from a room: the names in its notes lead nowhere
