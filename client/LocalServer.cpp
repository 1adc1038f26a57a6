/*
 * Records what the game sends and answers it later from sample files. take fills the queue, and
 * deliver empties it in order, choosing a reply for each request and running its commands through
 * run_. Commands may send new requests, which join the end of the queue and are answered in the
 * same deliver.
 */
#include "client/LocalServer.h"

#include <utility>

#include "client/ConsoleScript.h"
#include "client/SampleReply.h"
#include "host/services/ScreenStack.h"
#include "host/services/Transport.h"
#include "runtime/FileCache.h"
#include "runtime/Log.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
constexpr int kLongestExchange = 1000;  // requests; a longer one would never end
}

std::string LocalServer::Sent::fields() const { return data ? ProtobufCodec::toText(name, *data) : hostFields; }

LocalServer::LocalServer(std::filesystem::path replyFolder, RunCommand run)
    : replyFolder_(std::move(replyFolder)), run_(std::move(run)) {}

// Both callbacks hold this, so the server must stay at its address for as long as the connection
// may call them.
void LocalServer::connect() {
    auto* connection = OnlineNetworkManager::sShareInstance();
    connection->setServer([this](const std::string& name, const bytes& data) { take({name, data, ""}); });
    connection->setServerOfHost([this](const std::string& name, const std::string& fields) {
        take({name, std::nullopt, fields});
    });
}

// A silent server still records the request in sent_ but does not queue it, so switching answers
// on later brings no late reply. The copy for the queue has to be made before the move.
void LocalServer::take(Sent request) {
    if (answering_) unanswered_.push_back(request);
    sent_.push_back(std::move(request));
}

void LocalServer::deliver() {
    for (int count = 0; !unanswered_.empty(); ++count) {
        // Taken out of the queue before it is answered, because the answer may append to the
        // queue.
        const Sent request = std::move(unanswered_.front());
        unanswered_.pop_front();
        // Requests 0 to 999 of one deliver are answered; the next is dropped together with all
        // that still wait.
        if (count < kLongestExchange) {
            guarded("the server's reply to " + request.name, [&] { answer(request); });
        } else {
            Log::error("requests and replies chase each other: " + request.name);
            unanswered_.clear();
        }
    }
}

void LocalServer::answer(const Sent& request) {
    // The count goes in as one more field, so a sample can hold "when asked: 2" for the second
    // time since login. It rises even if no sample is found.
    const FieldValues fields(request.fields() + " asked: " + std::to_string(++asked_[request.name]));
    const auto reply = SampleReply::choose(replyFolder_ / request.name, fields);
    if (!reply) return hostLog("the server has no sample reply to " + request.name);
    // The host reads the reply to its own request itself, so no message would take the busy key away.
    if (!request.data && !reply->commands.empty()) WaitingLayerManager::Get()->received(request.name);
    play(reply->file, reply->commands, fields);
}

void LocalServer::pushAtLogin(const std::filesystem::path& folder) {
    // Makes the first request of each name count as 1 again after a login.
    asked_.clear();
    for (const auto& file : scriptsIn(folder)) push(file);
}

void LocalServer::push(const std::filesystem::path& file) {
    static FileCache<std::vector<std::string>> scripts;
    if (answering_) play(file, *scripts.get({file}, [&] { return commandsOf(readScript(file)); }), {});
}

void LocalServer::play(const std::filesystem::path& file, const std::vector<std::string>& commands,
                       const FieldValues& request) {
    // The former value is put back at the end, so a play started from within another does not end
    // the outer one's playing state.
    const bool wasPlaying = std::exchange(playing_, true);
    guarded((file.parent_path().filename() / file.filename()).string(), [&] {
        // Placeholders are filled just before each command runs, so they can read what the
        // commands before it changed.
        for (const std::string& command : commands) run_(fillPlaceholders(command, request));
    });
    playing_ = wasPlaying;
}
