// What the store of daily tasks tells their screen. While it is closed these do nothing.
#pragma once

void showDailyTaskList();
void showDailyTask(int taskId);  // its buttons, its row and its condition
void ShowCompleteTaskNums();
