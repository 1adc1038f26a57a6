// The daily tasks, whose list the host owns. The stand-in deals the lists itself and hands what it knows to the sample
// replies, which push it to the logic.
#include <utility>
#include <vector>

#include "host/services/Transport.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kNotAccepted = -1, kKinds = 12, kMostStars = 5, kTasksOnAList = 5;
constexpr int kRefresh = 20100, kFullStars = 20200;

// A task's id is 4000, ten times its kind, and its stars, which are also its steps.
int taskOf(int kind, int stars) { return 4000 + 10 * kind + stars; }
int stepsOf(int taskId) { return taskId % 10; }

struct Board {
    int deal = 0;  // every reward and refresh brings other tasks
    bool fullStars = false;
    int accepted = 0, stepsDone = 0;
    int completed = 0;

    void dealAnew(bool withFullStars) {
        deal = (deal + 1) % kKinds;
        fullStars = withFullStars;
        accepted = 0;
    }
};
RunState<Board> board;
}  // namespace

void OnlineNetworkManager::sendDailyTaskReqMessage() {
    std::vector<int> tasks, statuses;
    for (int place = 0; place < kTasksOnAList; ++place) {
        const int stars = board->fullStars ? kMostStars : (board->deal + place) % kMostStars + 1;
        tasks.push_back(taskOf((board->deal + 2 * place) % kKinds + 1, stars));
        statuses.push_back(tasks.back() == board->accepted ? board->stepsDone : kNotAccepted);
    }
    askServer("CSDailyTaskReq", {{"task", tasks}, {"status", statuses}, {"completed", board->completed}});
}

void OnlineNetworkManager::sendDailyTaskAcceptReqMessage(int taskId) {
    board->accepted = taskId;
    board->stepsDone = 0;
    askServer("CSAcceptDailyTaskReq", {{"task", taskId}});
}

void OnlineNetworkManager::sendGiveUpTaskReqMessage() {
    askServer("CSGiveUpDailyTaskReq", {{"task", std::exchange(board->accepted, 0)}});
}

void OnlineNetworkManager::sendGetDailyTaskRewardReqMessage() {
    askServer("CSGetDailyTaskRewardReq", {{"task", board->accepted}});
    ++board->completed;
    board->dealAnew(false);
}

void OnlineNetworkManager::sendExchangeParameterReq(int exchangeId, int, int) {
    if (exchangeId == kRefresh || exchangeId == kFullStars)
        board->dealAnew(exchangeId == kFullStars);
    else
        board->stepsDone = stepsOf(board->accepted);
    askServer("CSExchangeParameterReq", {{"id", exchangeId}, {"task", board->accepted}, {"steps", board->stepsDone}});
}
