// Why the sample server would refuse to work on the piece at a position: the result of its reply, 0 when it would not.
#pragma once

int strengthenRefusal(int position);
int starRefusal(int position);
