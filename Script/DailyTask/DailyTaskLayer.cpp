#include "Script/DailyTask/DailyTaskLayer.h"

void showDailyTaskList() {}
void showDailyTask(int) {}
void ShowCompleteTaskNums() {}
