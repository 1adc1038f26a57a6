// The room in which up to four players gather to defend a city.
#pragma once

class Message;

void onCityDefendRoomJoined(const Message& reply);  // opens the room; the server repeats it after each change
