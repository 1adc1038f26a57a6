// The headless client: host stand-in, game logic and local game server in one program.
#include <filesystem>
#include <iostream>
#include <unistd.h>

#include "client/Console.h"

namespace {
constexpr const char* kUsage =
    "client [--visit SCREEN] [--resources FOLDER] [--replies FOLDER] [--settings FILE]\n"
    "  --visit      plays the screen's visit under client/visits/ before the first prompt\n"
    "  --resources  a folder that is searched before the client's own, for example for other descriptor sets\n"
    "               under Script/Pbc/; may be given several times\n"
    "  --replies    the local server's sample replies\n"
    "  --settings   the file that keeps the device's settings\n";
}

int main(int count, char** arguments) {
    ClientOptions options{.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}};
    std::string visit;
    for (int at = 1; at < count; at += 2) {
        const std::string option = arguments[at];
        const char* value = at + 1 < count ? arguments[at + 1] : nullptr;
        const bool isFolder = option == "--resources" || option == "--replies";
        if (value && isFolder && !std::filesystem::is_directory(value))
            return std::cerr << "no folder " << value << '\n', 2;
        if (value && option == "--resources")
            options.resourceFolders.push_back(value);
        else if (value && option == "--replies")
            options.replyFolder = value;
        else if (value && option == "--settings")
            options.settingsFile = value;
        else if (value && option == "--visit")
            visit = value;
        else {
            const bool asked = option == "--help";
            (asked ? std::cout : std::cerr) << kUsage;
            return asked ? 0 : 2;
        }
    }
    Client client(options);
    client.call("Get_All_QORAccount", {Value("Guest Login")});  // what the device offers
    runConsole(client, std::cin, std::cout, isatty(STDIN_FILENO) && isatty(STDOUT_FILENO), visit);
}
