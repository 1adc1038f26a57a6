#include "client/LocalServer.h"

#include <algorithm>
#include <sstream>

#include "host/services/Transport.h"
#include "runtime/Log.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
constexpr int kLongestExchange = 1000;  // messages; a longer one would never end

// The fields that the sample takes over from the request.
std::vector<std::string> echoedFields(const std::string& sample) {
    constexpr std::string_view mark = "# echoes:";
    std::vector<std::string> fields;
    std::istringstream lines(sample);
    for (std::string line; std::getline(lines, line);) {
        if (!line.starts_with(mark)) continue;
        std::istringstream names(line.substr(mark.size()));
        for (std::string name; names >> name;) fields.push_back(name);
    }
    return fields;
}
}  // namespace

void LocalServer::connect() {
    OnlineNetworkManager::sShareInstance()->setServer([this](const std::string& name, const bytes& data) {
        sent_.push_back({name, data});
        // A faulty sample reply is the server's affair: the request was sent all the same.
        if (!folder_.empty()) guarded("the server's reply to " + name, [&] { answer(name, data); });
    });
}

void LocalServer::answer(const std::string& request, const bytes& data) {
    if (!request.ends_with("Req")) return;
    const std::string reply = request.substr(0, request.size() - 3) + "Rsp";
    auto file = readFile(folder_ + "/" + reply + ".txt");
    if (!file) return hostLog("the server has no sample reply to " + request);
    const std::string sample(file->begin(), file->end());
    bytes answered = ProtobufCodec::fromText(reply, sample);
    const Message asked = ProtobufCodec::decode(request, data).value_or(Message());
    const Fields fields = asked.fields();
    Fields taken;
    for (const std::string& name : echoedFields(sample))
        if (asked.has(FieldName(name))) taken.push_back(*std::ranges::find(fields, name, &Field::name));
    const bytes over = ProtobufCodec::encode(reply, taken);
    answered.insert(answered.end(), over.begin(), over.end());  // fields that come later hold
    replies_.push_back({reply, std::move(answered)});
}

void LocalServer::deliver() {
    for (int count = 0; !replies_.empty() && count < kLongestExchange; ++count) {
        Sent reply = std::move(replies_.front());
        replies_.pop_front();
        MessageHandler::sShareInstance()->receive(reply.name, std::move(reply.data));
    }
}
