// The list of city-defence rooms.
#pragma once

void OpenCityDefenceRoomList();

// After a room: a list that stayed open beneath it shows its rooms again, with the buttons to create and to enter one.
void resumeCityDefendRoomList();
