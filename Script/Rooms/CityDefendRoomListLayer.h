// The list of city-defence rooms.
#pragma once

void OpenCityDefenceRoomList();
