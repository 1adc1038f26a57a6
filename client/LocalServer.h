// The game server that the headless client brings along. It answers a request with the sample reply of that name, a
// file in protobuf text format under client/replies/. A comment line "# echoes: FIELD ..." in it takes those fields
// over from the request.
#pragma once
#include <deque>
#include <string>
#include <vector>

#include "runtime/Files.h"

class LocalServer {
public:
    struct Sent {
        std::string name;
        bytes data;
    };
    explicit LocalServer(std::string replyFolder) : folder_(std::move(replyFolder)) {}  // no folder: it never answers
    void connect();
    void deliver();  // the replies that wait, and those that they lead to

    const std::vector<Sent>& sent() const { return sent_; }  // since the last clearing
    void clearSent() { sent_.clear(); }

private:
    void answer(const std::string& request, const bytes& data);
    std::string folder_;
    std::vector<Sent> sent_;
    std::deque<Sent> replies_;
};
