// The connection to the game server, as the logic sees it.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "runtime/Files.h"
#include "runtime/protobuf/Message.h"

class OnlineNetworkManager {
public:
    static OnlineNetworkManager* sShareInstance();
    // One encoded message to the game server.
    void sendMessage(const std::string& name, const bytes& data, int length, bool cache);

    // Requests that the host builds.
    void SendMoveFairyPosReq(int fromPosition, int toPosition);
    void sendEquipComposeReq(int exchangeId, int itemPosition, int times);  // with that stack as its source
    void SendRecruitList();                                   // answered through TW_Get_Data_clear and TW_Get_Data
    void sendGetTaskStatusMessage(int questId);               // SystemConditionManager::GetTaskStatus reads the answer
    void sendDailyTaskReqMessage();                           // answered by a push of the list
    void sendDailyTaskAcceptReqMessage(int taskId);           // answered through AcceptOneDailyTask
    void sendGiveUpTaskReqMessage();                          // answered through GiveUpOneDailyTask
    void sendGetDailyTaskRewardReqMessage();                  // answered through DailyTaskGetReward
    void sendExchangeParameterReq(int exchangeId, int, int);  // on daily tasks; through ExchangeDailyTaskByDiamond

    // ---- only in the stand-in

    void send(const std::string& name, const Fields& fields);  // a request of the host's own
    // Whoever plays the server. It must not answer inside the call.
    void setServer(std::function<void(const std::string& name, const bytes& data)> server) {
        server_ = std::move(server);
    }
    void setServerOfHost(std::function<void(const std::string& name, const std::string& fields)> server) {
        serverOfHost_ = std::move(server);
    }

private:
    friend void askServer(const std::string& request, const Fields& values);
    std::function<void(const std::string&, const bytes&)> server_;
    std::function<void(const std::string&, const std::string&)> serverOfHost_;
};

// Only in the stand-in: a service sends a request that the host builds, which the logic's protocol needn't have.
//   askServer("CSAddUserSkillReq", {{"skill_id", skillId}, {"level", level}});
// It leaves a line in the log, stands under `sent` and is answered from client/replies/REQUEST/.
void askServer(const std::string& request, const Fields& values = {});

class Package {
public:
    const std::string& GetCmd() const { return name_; }  // message name
    const bytes& ReadBuff() const { return data_; }      // encoded protobuf bytes

    // ---- only in the stand-in

    Package() = default;
    Package(std::string name, bytes data) : name_(std::move(name)), data_(std::move(data)) {}

private:
    std::string name_;
    bytes data_;
};

// A room that waits for players.
struct RoomRow {
    int room_id = 0;  // for joinRoom
    int top_level = 0;
    int current_online = 0;  // players in the room
    int max_online = 0;      // seats
};

inline constexpr int kAnyRoom = 0;  // in place of a room's id: a quick join

// A player on a seat of such a room.
struct RoomPlayer {
    int seat_id = -1;  // -1: nobody
    int level = 0;
    std::string name = "";
    int Avatar = 0;  // hero class
    bool bReady = false;
    std::optional<int64_t> fightNum = {};  // combat power; in co-op rooms
};

class MessageHandler {
public:
    static MessageHandler* sShareInstance();
    const Package* getWildMsgPackage() const { return &package_; }  // the message that the host passes on now

    // Co-op rooms.
    void getPPVERooms();                 // answered through UpdatePPVEPage
    void getRoomList();                  // the same, after a room
    std::vector<RoomRow> getRoomData();  // the list last received
    void createRoom();                   // after the room's screen was built
    void joinRoom(int roomId);           // answered through EnterRoom
    void exitRoom();
    void setReady(bool ready);
    void startGame();  // the host drops the busy key "CSPVEStartReq"
    void kickOffFromRoom(int seat);

    // PvP rooms.
    void pvp_getRoomList();  // answered through UpdatePVPPage
    std::vector<RoomRow> pvp_getRoomData();
    void pvp_createRoom_1vs1();
    void pvp_createRoom_2vs2();
    void pvp_joinRoom(int roomId);  // answered through pvp_EnterRoom
    void pvp_exitRoom();            // also when the player is in no room
    void pvp_setReady(bool ready);
    void pvp_startGame();  // the host drops the busy key "CSPVPStartReq"
    void pvp_kickOffFromRoom(int seat);
    void pvp_changeSeat(int seat);  // to an empty one; 2vs2 only

    // ---- only in the stand-in

    // A message from the server: drops the busy overlay that waited for it and passes it to the logic. True when a
    // handler took it.
    bool receive(const std::string& name, bytes data);

private:
    Package package_;
};
