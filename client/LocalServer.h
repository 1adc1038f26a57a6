// The game server that the headless client brings along. It knows no rule of the game: it answers a request with a
// sample reply, and plays the files of a folder at login. client/README.md describes both.
#pragma once
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "client/FieldValues.h"
#include "runtime/Files.h"

class LocalServer {
public:
    struct Sent {
        std::string name;
        std::optional<bytes> data;  // none for a request that the host builds
        std::string hostFields;

        std::string fields() const;  // in protobuf text format
    };
    using RunCommand = std::function<void(const std::string& command)>;

    LocalServer(std::filesystem::path replyFolder, RunCommand run);
    void connect();
    void setAnswering(bool answering) { answering_ = answering; }  // a silent server plays nothing at login either
    bool isAnswering() const { return answering_; }
    void deliver();  // the replies that wait, and those that they lead to
    void pushAtLogin(const std::filesystem::path& folder);
    void push(const std::filesystem::path& file);  // one file of that sort
    bool isPlaying() const { return playing_; }    // the commands of one file come within one frame

    const std::vector<Sent>& sent() const { return sent_; }  // since the last clearing
    void clearSent() { sent_.clear(); }

private:
    void take(Sent request);
    void answer(const Sent& request);
    void play(const std::filesystem::path& file, const std::vector<std::string>& commands, const FieldValues& request);

    std::filesystem::path replyFolder_;
    RunCommand run_;
    std::vector<Sent> sent_;
    std::deque<Sent> unanswered_;
    std::map<std::string, int> asked_;  // how often each request was answered since the login
    bool answering_ = false, playing_ = false;
};
