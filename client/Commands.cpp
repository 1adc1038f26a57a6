/*
 * Turns one command, given as text, into calls on the client, the host's services and the sample
 * data. runCommand() takes the first word, finds its row in kCommands, checks that not too many
 * words follow and hands the rest to that row's handler as a stream. The handlers share this
 * stream, so the order of their reads is the order of the words on the line. Results go to the
 * given output, and a wrong word ends the command with an exception. runCommand() fills no
 * placeholders: the caller passes the command through fillCommand() first.
 */
#include "client/Commands.h"

#include <iomanip>
#include <limits>
#include <map>
#include <ostream>
#include <sstream>

#include "client/ConsoleScript.h"
#include "client/Words.h"
#include "client/fields/HeroFields.h"
#include "client/fields/ListedPlayers.h"
#include "client/fields/PieceFields.h"
#include "client/sample/SampleGarden.h"
#include "host/services/NotificationCenter.h"
#include "host/services/SampleRoom.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/parseNumber.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
constexpr double kGesture = 0.2;  // seconds; a finger takes its time: what one tap closes is gone before the next

constexpr int kAnyNumber = std::numeric_limits<int>::max();  // of words: the command reads all that follows

// A command while it runs.
struct Line {
    // All three are references to what the caller of runCommand() or runCommand() itself holds, so
    // a Line must not be kept after its handler returns.
    Client& client;
    std::istream& words;  // those after its name
    std::ostream& out;
};

// A row of the table below; it serves the lookup, the check of the number of words and the list
// that help prints.
struct Command {
    // The lookup compares the text before the first blank, so a change there renames the command
    // in every script.
    std::string_view usage;  // begins with its name
    // An upper bound only. Too few words are left to the handler, which either asks hasMore() or
    // reads on and lets the reader complain.
    int mostWords;           // after its name
    const char* help;
    void (*run)(const Line& line);
};

void login(const Line& line) {
    line.client.login(hasMore(line.words) ? number<int64_t>(line.words, "account") : Client::kSampleAccount);
}

// Three names stand on a row. Counting from 1 lets the remainder mark the row's end: of seven
// files the 3rd and 6th end full rows, and the 7th ends the last one because it is the final name.
// The blank after the padding keeps names apart that fill the whole width.
void listVisits(std::ostream& out) {
    constexpr size_t kColumns = 3, kWidth = 32;
    const auto files = scriptsIn(Client::standardFolder() + "/visits");
    for (size_t count = 1; count <= files.size(); ++count) {
        const std::string name = files[count - 1].stem();
        if (count % kColumns == 0 || count == files.size())
            out << name << '\n';
        else
            out << std::left << std::setw(kWidth) << name << ' ';
    }
}

// For a screen without a visit the list comes first, and the call still goes to the client, so the
// player of the console sees the choices beside the outcome.
void visit(const Line& line) {
    if (!hasMore(line.words)) return listVisits(line.out);
    const std::string screen = word(line.words, "screen");
    if (!Client::hasVisit(screen)) listVisits(line.out);
    line.client.visit(screen);
}

void room(const Line& line) {
    static const std::map<std::string, SampleRoom::Kind> kinds{
        {"ppve", SampleRoom::Kind::ppve}, {"1vs1", SampleRoom::Kind::pvp1vs1}, {"2vs2", SampleRoom::Kind::pvp2vs2}};
    const auto kind = kinds.find(word(line.words, "kind of room"));
    if (kind == kinds.end()) throw ClientError("which kind of room: ppve, 1vs1 or 2vs2?");
    // Read in a statement of its own: C++ doesn't fix the order in which a call's arguments are
    // evaluated, so two reads from the stream in one call could swap the room and the level. Other
    // handlers name their first word before the call for the same reason.
    const int id = number<int>(line.words, "room");
    SampleRoom::enter(kind->second, id, number<int>(line.words, "top level"));
}

// An empty optional clears the seat, which is what "empty" leads to, as no branch fills the player
// then.
void seat(const Line& line) {
    const int seat = number<int>(line.words, "seat");
    if (!SampleRoom::isEntered()) throw ClientError("the hero is in no room");
    if (seat < 0 || seat >= SampleRoom::kSeats) throw ClientError("which seat, from 0 to 3?");
    const std::string who = word(line.words, "player");
    // The table allows five words, for NAME CLASS LEVEL POWER after the seat. The four fixed words
    // take nothing more, so "seat 1 ready 5" fails here before the room changes. They also can't
    // serve as a player's name.
    if (who == "hero" || who == "ready" || who == "waiting" || who == "empty") expectAtMost(0, line.words);
    std::optional<RoomPlayer> player;
    if (who == "hero") {
        const UserInfo hero = UserData::GetUserInfo();
        player = {.level = hero.level, .name = hero.szName, .Avatar = hero.type, .fightNum = hero.effectiveness};
    } else if (who == "ready" || who == "waiting") {
        // Starts from the one who already sits there, so that only the ready flag changes and
        // level, class and power stay.
        player = SampleRoom::playerOn(seat);
        if (!player) throw ClientError("nobody sits there");
        player->bReady = who == "ready";
    } else if (who != "empty") {
        // The words come as class, level, power, but RoomPlayer declares the level before Avatar
        // and an initializer has to follow that order. Separate assignments keep the reads in the
        // order of the words.
        player = {.name = who};
        player->Avatar = number<int>(line.words, "class");
        player->level = number<int>(line.words, "level");
        player->fightNum = number<int64_t>(line.words, "power");
    }
    SampleRoom::setSeat(seat, player);
}

// Takes as many arguments as there are. "result:" is printed even when the function returns
// nothing, so a script can tell that the call came back.
void call(const Line& line) {
    const std::string function = word(line.words, "function");
    Values arguments;
    while (hasMore(line.words)) arguments.push_back(argument(line.words));
    const Values results = line.client.call(function, arguments);
    line.out << "result:";
    for (const Value& result : results) line.out << ' ' << result.describe();
    line.out << '\n';
}

void receive(const Line& line) {
    const std::string name = word(line.words, "message");
    const bytes data = ProtobufCodec::fromText(name, rest(line.words));
    // Done before the message is delivered, so that the players it lists are already known when a
    // handler or a later placeholder asks for them. A message that can't be decoded is skipped
    // here but still delivered.
    if (const auto message = ProtobufCodec::decode(name, data)) rememberListedPlayers(message->fields());
    const bool isHeard = bridge::call("processedByLua", name) == Value(true);
    const bool isTaken = line.client.receiveBytes(name, data);  // many handlers only look on
    // The strongest answer wins: "taken" when a handler claimed the message, "seen" when the logic
    // processes this name but none claimed it, and "nobody listens" when neither holds.
    line.out << (isTaken ? "taken: " : isHeard ? "seen: " : "nobody listens: ") << name << '\n';
}

// Looking also empties the record, so a second "sent" right after the first prints nothing.
void sent(const Line& line) {
    for (const std::string& message : line.client.takeSent()) line.out << "sent: " << message << '\n';
}

void replies(const Line& line) {
    // A missing word becomes an empty one and thus gets the same question as a wrong one.
    const std::string state = hasMore(line.words) ? word(line.words, "state") : "";
    if (state != "on" && state != "off") throw ClientError("on or off?");
    line.client.replies(state == "on");
}

void event(const Line& line) {
    const std::string name = word(line.words, "event");
    // An event may be given by number or by name. A number that doesn't fit an int becomes 0, and
    // 0 counts as unknown, so both end in the same error.
    const int known = wholeNumberOf(name) ? Value(*wholeNumberOf(name)).as<int>().value_or(0) : eventByName(name);
    if (!known) throw ClientError("no event is named " + name);
    // This event has a method of its own in the client, so it is sent there whether it was named
    // or numbered.
    if (known == GM_LUA_LAYER_CLOSE)
        line.client.layerClose();
    else
        line.client.event(known);
}

void hero(const Line& line) {
    const std::string field = word(line.words, "field");
    // The field's kind decides how the value is read: text goes on as it is, a flag may be a word
    // or a number, and the rest must be a number.
    const HeroFieldKind kind = kindOfHeroField(field);
    const std::string value = word(line.words, "value");
    if (kind == HeroFieldKind::text) return line.client.hero(field, value);
    const bool isFlag = kind == HeroFieldKind::flag && (value == "true" || value == "false");
    // Both branches become an int64_t, so "true" arrives as 1 and "false" as 0. For a field that
    // is no flag, "true" is handed to numberIn() like any other word.
    line.client.hero(field, isFlag ? value == "true" : numberIn<int64_t>(value));
}

void world(const Line& line) {
    const std::string field = word(line.words, "field");
    line.client.world(field, word(line.words, "value"));
}

void noteDown(const Line& line) {
    const std::string name = word(line.words, "name");
    note(name, number<int64_t>(line.words, "number"));
}

void item(const Line& line) {
    const int position = number<int>(line.words, "position");
    const int id = number<int>(line.words, "item id");
    line.client.item(position, id, number<int64_t>(line.words, "count"));
}

void piece(const Line& line) {
    const int position = number<int>(line.words, "position");
    const std::string field = word(line.words, "field");
    setPieceField(position, field, number<int64_t>(line.words, "value"));
}

void plot(const Line& line) {
    const int position = number<int>(line.words, "position");
    const std::string change = word(line.words, "change");
    // Only these two changes have a value; the others pass 0. The check below then refuses a
    // leftover word: "plot 10001 level 2" uses all three, while "plot 10001 cut 5" fails before
    // the garden is touched.
    const int value = change == "level" || change == "rest" ? number<int>(line.words, "value") : 0;
    expectAtMost(0, line.words);
    changePlot(position, change, value);
}

void show(const Line& line) {
    line.out << (hasMore(line.words) ? line.client.show(word(line.words, "control")) : line.client.show());
}

// The time passes after the tap has taken effect. When the tap throws, the clock stands still.
void tap(const Line& line) {
    line.client.tap(word(line.words, "control"));
    line.client.tick(kGesture);
}

void touch(const Line& line) {
    // Without a point the client's default is used. x and y are read inside braces, which C++
    // evaluates from left to right, so here one expression may hold both reads.
    if (hasMore(line.words))
        line.client.touch(
            {static_cast<float>(number<int>(line.words, "x")), static_cast<float>(number<int>(line.words, "y"))});
    else
        line.client.touch();
    line.client.tick(kGesture);
}

void drag(const Line& line) {
    const std::string from = word(line.words, "control");
    line.client.drag(from, word(line.words, "control to drop on"));
    line.client.tick(kGesture);
}

void swipe(const Line& line) {
    const std::string control = word(line.words, "control");
    line.client.swipe(control, word(line.words, "place"));
    line.client.tick(kGesture);
}

// The text may have blanks, which is why the table sets no limit on the words. Unlike the other
// gestures, typing takes no time.
void type(const Line& line) {
    const std::string control = word(line.words, "control");
    line.client.type(control, quotedOrRest(line.words));
}

void tick(const Line& line) {
    const double seconds = realNumber(line.words, "number of seconds");
    // 0 and a whole day are both accepted; time can't run backwards.
    if (seconds < 0 || seconds > 86400) throw ClientError("how many seconds, up to 86400?");
    line.client.tick(seconds);
}

// Declared ahead because the table points to it while it walks the table itself.
void help(const Line& line);

// A new command needs a row here and, unless a short lambda does, a handler above. help prints the
// rows in this order, and the first row with a matching name wins. The console stops at a plain
// "quit" before it gets here; that row puts it on the list and answers a script that tries it.
const Command kCommands[] = {
    {"login [ACCOUNT]", 1, "enters the game; with an account's number as another player", login},
    {"logout", 0, "goes back to the login scene", [](const Line& line) { line.client.logout(); }},
    {"play FILE", 1, "runs a script of the sample game, such as login/hero",
     [](const Line& line) { line.client.play(word(line.words, "file")); }},
    {"visit [SCREEN]", 1, "goes there as a player would, from the login on; alone, it lists the visits", visit},
    {"show [CONTROL]", 1, "shows the open screens, or one control with all that it holds", show},
    {"tap CONTROL", 1, "taps a button or a cell, which takes 0.2 seconds", tap},
    {"touch [X Y]", 2, "touches the screen beside every control", touch},
    {"type CONTROL TEXT", kAnyNumber, "types into an edit box", type},
    {"swipe CONTROL PLACE", 2, "to start, end or a row's or page's number from 0; pages also to next, previous", swipe},
    {"drag CONTROL CONTROL", 2, "drops the first icon on the second", drag},
    {"tick SECONDS", 1, "lets time pass", tick},
    {"open SCREEN", 1, "opens a screen by its name",
     [](const Line& line) { line.client.open(word(line.words, "screen")); }},
    {"remove SCREEN", 1, "the host removes its layer",
     [](const Line& line) { line.client.hostRemoves(word(line.words, "screen")); }},
    {"current SCREEN", 1, "the host makes it the current screen and closes the others",
     [](const Line& line) { line.client.current(word(line.words, "screen")); }},
    {"call FUNCTION ARGUMENTS", kAnyNumber, "calls an entry point of the logic; a player is @hero or @NUMBER", call},
    {"run MODULE", 1, "the host runs a module's file, such as Script/DailySalary",
     [](const Line& line) { bridge::runModule(word(line.words, "module")); }},
    {"event NAME", 1, "an event of the host, such as GM_NETWORK_DISCONNCT", event},
    {"hero FIELD VALUE", 2, "level, class, vip, coin, diamond, stamina, name, or any field of UserInfo", hero},
    {"world FIELD VALUE", 2,
     "map ID, level KIND, entrance NAME, time SECONDS, forcedDuels on|off, monthCard DAYS|expired|none", world},
    {"item POSITION ID COUNT", 3, "puts a stack into the hero's item store", item},
    {"plot POSITION CHANGE", 3,
     "a garden plot, 10001 to 10005: level N (0 locks it), raise, rest SECONDS, cut, hunt, collect", plot},
    {"piece POSITION FIELD VALUE", 3, "level, stars, wishes or lapse of the equipment there", piece},
    {"room KIND ID LEVEL", 3, "the server puts the hero into a room of the open hall: ppve, 1vs1 or 2vs2", room},
    {"seat NUMBER WHO", 5, "a seat of that room, 0 to 3: hero, NAME CLASS LEVEL POWER, ready, waiting or empty", seat},
    {"sent", 0, "what was sent to the server since the last look", sent},
    {"receive MESSAGE FIELDS", kAnyNumber, "a server message, its fields in protobuf text format", receive},
    {"answered REQUEST", 1, "the host has read the reply itself: the busy overlay falls",
     [](const Line& line) { line.client.answered(word(line.words, "request")); }},
    {"replies on|off", 1, "whether the server answers with its sample replies", replies},
    {"note NAME NUMBER", 2, "a number that the sample replies remember, as ${note.NAME}", noteDown},
    {"help", 0, "this list", help},
    {"quit", 0, "ends the program", [](const Line&) { throw ClientError("only the console's own input can quit"); }},
};

void help(const Line& line) {
    // Padding only fills up and doesn't cut. The longest usage, that of piece, has 26 characters,
    // so two blanks are left before its help; a usage of 28 or more would run into the text.
    constexpr int kColumn = 28;
    for (const Command& command : kCommands)
        line.out << std::left << std::setw(kColumn) << command.usage << command.help << '\n';
}

// The result points into the table, so it stays valid as long as the program runs. Null means that
// no row has this name.
const Command* commandNamed(std::string_view name) {
    for (const Command& command : kCommands)
        if (command.usage.substr(0, command.usage.find(' ')) == name) return &command;
    return nullptr;
}

}  // namespace

// Skips leading blanks and line breaks. The result is empty for a blank command, which the console
// uses to pass over empty lines.
std::string commandName(const std::string& command) {
    std::string name;
    std::istringstream(command) >> name;
    return name;
}

bool isCommand(const std::string& name) { return commandNamed(name) != nullptr; }

// Quits only when the word stands alone. "quit now" goes on to runCommand() and fails there for
// its extra word.
bool isQuit(const std::string& command) {
    std::istringstream words(command);
    std::string name;
    return words >> name && name == "quit" && !hasMore(words);
}

// The text of "type" stays literal, so a "${" in it reaches the control instead of being evaluated
// or refused. Filling comes before the words are split: "${hero.level + 1}" has blanks but counts
// as one word afterwards.
std::string fillCommand(const std::string& command) {
    return commandName(command) == "type" ? command : fillPlaceholders(command);
}

void runCommand(Client& client, const std::string& command, std::ostream& out) {
    std::istringstream words(command);
    const Command* known = commandNamed(word(words, "command"));
    if (!known) throw ClientError("no such command, try help");
    // Checked before the handler starts, so a command with too many words has no effect at all.
    if (known->mostWords != kAnyNumber) expectAtMost(known->mostWords, words);
    known->run({client, words, out});
}
