// The player's mail: its store and its messages.
#pragma once

void registerMailCallBack();
void unRegisterMailInfo();  // also forgets the mail
