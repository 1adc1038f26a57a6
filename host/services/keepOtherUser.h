// Only in the stand-in: puts the record that a "CSGetUserInfoRsp" brings into UserData.
#pragma once

class Message;

void keepOtherUser(const Message& reply);
