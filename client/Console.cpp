#include "client/Console.h"

#include <istream>
#include <ostream>

#include "client/Commands.h"
#include "runtime/Log.h"

namespace {
// A script's output tells what was asked, but not what is typed into a control: it may be a password, also after a
// mistyped command.
std::string echoOf(const std::string& command) {
    const std::string name = commandName(command);
    return name != "type" && isCommand(name) ? command : name + " ...";
}

void runReporting(Client& client, const std::string& command, std::ostream& out) {
    try {
        runCommand(client, fillCommand(command), out);
    } catch (const std::exception& failure) {
        out << "error: " << commandName(command) << ": " << failure.what() << '\n';
    }
    out << std::flush;
}

bool nextLine(std::istream& in, std::ostream& out, bool interactive, std::string& line) {
    if (interactive) out << "> " << std::flush;
    return static_cast<bool>(std::getline(in, line));
}
}  // namespace

void runConsole(Client& client, std::istream& in, std::ostream& out, bool interactive, const std::string& visit) {
    for (const std::string& line : Log::lines())  // what went wrong while the client started
        if (line.starts_with("error: ")) out << line << '\n';
    Log::listen([&out](const std::string& line) {
        const bool speaks =
            line.starts_with("message: ") || line.starts_with("dialog: ") || line.starts_with("error: ");
        out << (speaks ? "" : "log: ") << line << '\n';
    });
    if (!visit.empty()) runReporting(client, "visit " + visit, out);
    if (interactive)
        out << "This is " << (visit.empty() ? "the login screen" : visit) << "; help lists the commands.\n";
    for (std::string line; nextLine(in, out, interactive, line);) {
        if (line.ends_with('\r')) line.pop_back();  // a script from another system
        const std::string name = commandName(line);
        if (name.empty() || name.front() == '#') continue;
        if (name == "quit") break;
        if (!interactive) out << "> " << echoOf(line) << '\n';
        runReporting(client, line, out);
    }
    if (interactive && !in) out << '\n';  // the shell's prompt begins its own line
    Log::listen(nullptr);
}
