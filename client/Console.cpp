/*
 * Reads commands from a stream, runs them on the client and prints what comes of them.
 * runConsole() plays the visit, if there is one, and then reads either whole scripts or single
 * lines; both ways lead through take(), which skips, quits or echoes, and run(), which executes.
 * Failed commands and lines of the log meet in print(), which also remembers whether an error was
 * among them. That memory decides the result for input that is no terminal.
 */
#include "client/Console.h"

#include <istream>
#include <iterator>
#include <ostream>

#include "client/Commands.h"
#include "client/ConsoleScript.h"
#include "runtime/Log.h"

namespace {
// A script's output tells what was asked, but not what is typed into a control: it may be a password, also after a
// mistyped command, or on a line that was indented by mistake.
std::string echoOf(const std::string& command) {
    // An unknown first word is treated like "type", as it may be a slip of it. A command over
    // several lines shows its first line and " ...".
    const std::string name = commandName(command);
    if (name == "type" || !isCommand(name)) return name + " ...";
    const size_t lineEnd = command.find('\n');
    return lineEnd == command.npos ? command : command.substr(0, lineEnd) + " ...";
}

class Console {
public:
    // Earlier errors are replayed and count for the final result like later ones; other early
    // lines are dropped. From then on the log calls this object directly, which is why it can't be
    // copied.
    Console(Client& client, std::ostream& out, const ConsoleOptions& options)
        : client_(client), out_(out), options_(options) {
        for (const std::string& line : Log::lines())  // what went wrong while the client started
            if (line.starts_with("error: ")) print(line);
        Log::listen([this](const std::string& line) { print(line); });
    }
    // The listener holds a pointer to this object, so a line logged after its end would reach
    // freed memory.
    ~Console() { Log::listen(nullptr); }
    Console(const Console&) = delete;
    Console& operator=(const Console&) = delete;

    bool printedError() const { return printedError_; }

    // False when the command fails.
    bool run(const std::string& command) {
        try {
            runCommand(client_, fillCommand(command), out_);
            // Any standard exception ends only this command, as parsers may throw other types than
            // ClientError.
            return true;
        } catch (const std::exception& failure) {
            print("error: " + commandName(command) + ": " + failure.what());
            return false;
        }
    }

    void readFile(std::istream& in) {
        for (const std::string& command : commandsOf({std::istreambuf_iterator<char>(in), {}}))
            if (!take(command)) return;
    }

    void readLines(std::istream& in) {
        // The comma puts the prompt before each read, also before the one that finds the end of
        // the input. That last prompt leaves the cursor behind it, hence the line break after the
        // loop; "quit" returns without one.
        for (std::string line; prompt(), std::getline(in, line);) {
            if (line.ends_with('\r')) line.pop_back();  // a script from another system
            if (!take(line)) return;
        }
        if (options_.prompts) out_ << '\n';  // the shell's prompt begins its own line
    }

private:
    // Flushes even when it prints nothing, so that a program at the other end of a pipe gets the
    // answers before it sends more.
    void prompt() { out_ << (options_.prompts ? "> " : "") << std::flush; }

    // False for `quit`.
    bool take(const std::string& command) {
        const std::string name = commandName(command);
        if (name.empty() || name.front() == '#') return true;
        if (isQuit(command)) return false;
        if (!options_.prompts) out_ << "> " << echoOf(command) << '\n';
        // The outcome isn't used here: a failure has been printed and remembered, and reading goes
        // on.
        run(command);
        out_ << std::flush;
        return true;
    }

    void print(const std::string& line) {
        const bool isError = line.starts_with("error: ");
        // Once set it stays set, whatever succeeds afterwards.
        printedError_ |= isError;
        if (isError || line.starts_with("message: ") || line.starts_with("dialog: "))
            out_ << line << '\n';
        else if (!options_.quiet)
            out_ << "log: " << line << '\n';
    }

    Client& client_;
    std::ostream& out_;
    // A reference, so the options must outlive the console.
    const ConsoleOptions& options_;
    bool printedError_ = false;
};
}  // namespace

bool runConsole(Client& client, std::istream& in, std::ostream& out, const ConsoleOptions& options) {
    Console console(client, out, options);
    if (!options.visit.empty() && !console.run("visit " + options.visit)) return false;
    if (options.prompts)
        out << "This is " << (options.visit.empty() ? "the login screen" : options.visit)
            << "; help lists the commands.\n";
    if (options.input == ConsoleInput::file)
        console.readFile(in);
    else
        console.readLines(in);
    return options.input == ConsoleInput::terminal || !console.printedError();
}
