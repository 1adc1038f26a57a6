// The screens that tell the results of the peak arena. Both take a CSTopPVAIFinishRsp.
#pragma once

class Message;

void openPeakArenaAccounts(const Message& result);       // of a round, when another follows
void openPeakArenaAccountsFinal(const Message& result);  // of the match
