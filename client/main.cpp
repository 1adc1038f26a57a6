// The headless client: host stand-in, game logic and local game server in one program.
#include <filesystem>
#include <iostream>
#include <sys/stat.h>
#include <unistd.h>

#include "client/Console.h"

namespace {
constexpr int kFailed = 2;
constexpr const char* kUsage =
    "client [--visit SCREEN] [--quiet] [--resources FOLDER] [--replies FOLDER] [--settings FILE]\n"
    "  --visit      plays the screen's visit under client/visits/ before the first prompt\n"
    "  --quiet      leaves out the lines that begin with \"log: \"\n"
    "  --resources  a folder that is searched before the client's own, for example for other descriptor sets\n"
    "               under Script/Pbc/; may be given several times\n"
    "  --replies    the local server's sample replies\n"
    "  --settings   the file that keeps the device's settings\n"
    "  -h, --help   this text\n"
    "It ends with status 2 when the visit fails, or when it has printed an error and its input is no terminal.\n";

// What is no terminal counts as a file if it is a regular one; all else, even an input that fstat
// can't examine, counts as a pipe.
ConsoleInput standardInput() {
    if (isatty(STDIN_FILENO)) return ConsoleInput::terminal;
    struct stat status;
    return fstat(STDIN_FILENO, &status) == 0 && S_ISREG(status.st_mode) ? ConsoleInput::file : ConsoleInput::pipe;
}
}  // namespace

int main(int count, char** arguments) {
    ClientOptions options{.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}};
    // Prompts are for a person at both ends, so they are left out as soon as input or output is
    // redirected.
    ConsoleOptions console{.input = standardInput(), .prompts = isatty(STDIN_FILENO) && isatty(STDOUT_FILENO)};
    // Goes from left to right and stops at the first problem, so a --help behind a bad option is
    // not reached.
    for (int at = 1; at < count; ++at) {
        const std::string option = arguments[at];
        if (option == "-h" || option == "--help") return std::cout << kUsage, 0;
        if (option == "--quiet") {
            console.quiet = true;
            continue;
        }
        // Moves on to the value, and the loop's own step then lands on the next option. With
        // --replies as the last word this prints the usage and ends with status 2.
        if (++at == count) return std::cerr << kUsage, kFailed;  // all the others take a value
        const char* value = arguments[at];
        const bool isFolder = option == "--resources" || option == "--replies";
        // Checked here so that a mistyped folder ends the program before the client is built. The
        // settings file gets no such check.
        if (isFolder && !std::filesystem::is_directory(value))
            return std::cerr << "no folder " << value << '\n', kFailed;
        // Repeated folders add up in the order given, while a repeated --replies, --settings or
        // --visit keeps the last value.
        if (option == "--resources")
            options.resourceFolders.push_back(value);
        else if (option == "--replies")
            options.replyFolder = value;
        else if (option == "--settings")
            options.settingsFile = value;
        else if (option == "--visit")
            console.visit = value;
        else
            return std::cerr << kUsage, kFailed;
    }
    Client client(options);
    client.call("Get_All_QORAccount", {Value("Guest Login")});  // what the device offers
    return runConsole(client, std::cin, std::cout, console) ? 0 : kFailed;
}
