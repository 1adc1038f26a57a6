#include "client/Console.h"

#include <charconv>
#include <functional>
#include <iomanip>
#include <istream>
#include <map>
#include <ostream>
#include <sstream>

#include "host/services/NotificationCenter.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
struct Command {
    const char* usage;
    const char* help;
    std::function<void(Client&, std::istream& words, std::ostream& out)> run;
};

std::string word(std::istream& words, const char* what) {
    std::string text;
    const bool isQuoted = (words >> std::ws).peek() == '"';
    if (!(words >> std::quoted(text)))
        throw ClientError(isQuoted ? "a quote has no end" : std::string("which ") + what + "?");
    return text;
}

std::string rest(std::istream& words) {
    std::string text;
    std::getline(words >> std::ws, text);
    return text;
}

// A number, true, false, nothing, or a text, which may stand in quotes.
Value argument(std::istream& words) {
    const bool isText = (words >> std::ws).peek() == '"';
    std::string text = word(words, "argument");
    if (isText) return text;
    if (text == "true" || text == "false") return text == "true";
    if (text == "nothing") return {};
    int64_t whole;
    if (auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), whole);
        error == std::errc() && end == text.data() + text.size())
        return whole;
    double number;
    if (auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        error == std::errc() && end == text.data() + text.size())
        return number;
    return text;
}

void callFunction(Client& client, std::istream& words, std::ostream& out) {
    const std::string function = word(words, "function");
    Values arguments;
    while (!(words >> std::ws).eof()) arguments.push_back(argument(words));
    const Values results = client.call(function, arguments);
    out << "result:";
    for (const Value& result : results) out << ' ' << result.describe();
    out << '\n';
}

void receive(Client& client, std::istream& words, std::ostream& out) {
    const std::string name = word(words, "message");
    const bytes data = ProtobufCodec::fromText(name, rest(words));
    const bool isHeard = bridge::call("processedByLua", name) == Value(true);
    const bool isTaken = client.receiveBytes(name, data);  // many handlers only look on
    out << (isTaken ? "taken: " : isHeard ? "seen: " : "nobody listens: ") << name << '\n';
}

void event(Client& client, std::istream& words, std::ostream&) {
    const std::string name = word(words, "event");
    const int number = eventByName(name);
    if (!number) throw ClientError("no event is named " + name);
    if (number == GM_LUA_LAYER_CLOSE)
        client.layerClose();
    else
        client.event(number);
}

// A finger takes its time: what one tap closes is gone before the next.
void tap(Client& client, std::istream& words, std::ostream&) {
    client.tap(word(words, "control"));
    client.tick(0.2);
}

void tick(Client& client, std::istream& words, std::ostream&) {
    double seconds;
    if (!(words >> seconds) || seconds < 0 || seconds > 86400) throw ClientError("how many seconds, up to 86400?");
    client.tick(seconds);
}

const std::map<std::string, Command>& commands() {
    static const std::map<std::string, Command> all{
        {"login", {"login", "enters the game", [](Client& client, std::istream&, std::ostream&) { client.login(); }}},
        {"logout",
         {"logout", "goes back to the login scene",
          [](Client& client, std::istream&, std::ostream&) { client.logout(); }}},
        {"call", {"call FUNCTION ARGUMENTS", "calls an entry point of the logic", callFunction}},
        {"open",
         {"open SCREEN", "opens a screen by its name",
          [](Client& client, std::istream& words, std::ostream&) { client.open(word(words, "screen")); }}},
        {"tap", {"tap CONTROL", "taps a button, which takes 0.2 seconds", tap}},
        {"type",
         {"type CONTROL TEXT", "types into an edit box",
          [](Client& client, std::istream& words, std::ostream&) {
              const std::string control = word(words, "control");
              client.type(control, (words >> std::ws).peek() == '"' ? word(words, "text") : rest(words));
          }}},
        {"show",
         {"show", "shows the open screens",
          [](Client& client, std::istream&, std::ostream& out) { out << client.show(); }}},
        {"receive", {"receive MESSAGE FIELDS", "a server message, its fields in protobuf text format", receive}},
        {"sent",
         {"sent", "what the logic has sent since the last look",
          [](Client& client, std::istream&, std::ostream& out) {
              for (const std::string& line : client.takeSent()) out << "sent: " << line << '\n';
          }}},
        {"event", {"event NAME", "an event of the host, such as GM_NETWORK_DISCONNCT", event}},
        {"tick", {"tick SECONDS", "lets time pass", tick}},
    };
    return all;
}

bool nextLine(std::istream& in, std::ostream& out, bool interactive, std::string& line) {
    if (interactive) out << "> " << std::flush;
    return static_cast<bool>(std::getline(in, line));
}

void run(Client& client, const std::string& name, std::istream& words, std::ostream& out) {
    if (name == "help") {
        for (const auto& [key, command] : commands())
            out << std::left << std::setw(26) << command.usage << command.help << '\n';
        out << std::setw(26) << "quit"
            << "ends the program\n";
        return;
    }
    auto command = commands().find(name);
    if (command == commands().end()) throw ClientError("no such command, try help");
    command->second.run(client, words, out);
}
}  // namespace

void runConsole(Client& client, std::istream& in, std::ostream& out, bool interactive) {
    for (const std::string& line : Log::lines())  // what went wrong while the client started
        if (line.starts_with("error: ")) out << line << '\n';
    Log::listen([&out](const std::string& line) {
        const bool speaks =
            line.starts_with("message: ") || line.starts_with("dialog: ") || line.starts_with("error: ");
        out << (speaks ? "" : "log: ") << line << '\n';
    });
    if (interactive) out << "This is the login screen; help lists the commands.\n";
    for (std::string line; nextLine(in, out, interactive, line);) {
        if (line.ends_with('\r')) line.pop_back();  // a script from another system
        std::istringstream words(line);
        std::string name;
        if (!(words >> name) || name.front() == '#') continue;
        if (name == "quit") break;
        // A script's output tells what was asked, but not what is typed into a control: it may be a password, also
        // after a mistyped command.
        const bool tells = name != "type" && (name == "help" || commands().contains(name));
        if (!interactive) out << "> " << (tells ? line : name + " ...") << '\n';
        try {
            run(client, name, words, out);
        } catch (const std::exception& failure) {
            out << "error: " << name << ": " << failure.what() << '\n';
        }
        out << std::flush;
    }
    if (interactive && !in) out << '\n';  // the shell's prompt begins its own line
    Log::listen(nullptr);
}
