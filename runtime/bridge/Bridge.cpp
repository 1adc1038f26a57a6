/*
 * Keeps functions, globals and modules under their names and looks them up when they are called,
 * read or loaded. The registry is filled through the enter functions, which refuse a second entry
 * of the same name; the set of loaded modules is kept apart from it as state of the run. Loading a
 * module gives it a fresh Lifetime, brings in the modules tied to it, then runs its own load
 * function.
 */
#include "runtime/bridge/Bridge.h"

#include <algorithm>
#include <map>
#include <set>
#include <unordered_map>

#include "runtime/Log.h"
#include "runtime/bridge/Inventory.h"
#include "runtime/bridge/RunState.h"

namespace bridge {
namespace {
// The transparent hash and comparison let a string_view be looked up without building a string
// first.
struct TextHash : std::hash<std::string_view> {
    using is_transparent = void;
};
template <class T>
using ByName = std::unordered_map<std::string, T, TextHash, std::equal_to<>>;

// Filled before main() starts, by the entries of every file.
struct Registry {
    ByName<Function> functions;
    ByName<std::function<Value()>> globals;
    ByName<std::function<void(Lifetime&)>> modules;
    ByName<std::set<std::string>> loadedWith;
};
Registry& registry() {
    // Made on first use, because entries from other files may arrive before this file's own
    // statics are set up.
    static Registry everything;
    return everything;
}

RunState<std::map<std::string, std::unique_ptr<Lifetime>>> loadedModules;

template <class T>
const T& find(const ByName<T>& entries, std::string_view name, const char* kind) {
    auto entry = entries.find(name);
    if (entry == entries.end()) throw Error(std::string("no ") + kind + " named " + std::string(name));
    return entry->second;
}

template <class T>
void enter(ByName<T>& entries, std::string name, T entry, const char* kind) {
    // try_emplace leaves an existing entry as it is, so the first one survives the error.
    const auto [place, isNew] = entries.try_emplace(std::move(name), std::move(entry));
    if (!isNew) enteredTwice(kind, place->first);
}
}  // namespace

bool knows(std::string_view function) { return registry().functions.contains(function); }

std::vector<std::string> functionNames() {
    std::vector<std::string> names;
    for (const auto& [name, function] : registry().functions) names.push_back(name);
    // The hash map has no dependable order; sorting gives the same list each time.
    std::ranges::sort(names);
    return names;
}

Values callWith(std::string_view function, const Values& arguments) {
    return find(registry().functions, function, "function")(arguments);
}

Value global(std::string_view name) { return find(registry().globals, name, "global")(); }

bool hasModule(const std::string& path) { return registry().modules.contains(path); }
bool isModuleLoaded(const std::string& path) { return loadedModules->contains(path); }

void runModule(const std::string& path) {
    // Looked up first, so that an unknown path throws before the earlier load is undone.
    const auto& load = find(registry().modules, path, "module");
    loadedModules->erase(path);  // undoes what the earlier load set up
    // Listed as loaded before the others are required: two modules tied to each other would
    // otherwise load one another without end. The reference stays good while they are added, since
    // a map does not move its entries.
    auto& lifetime = (*loadedModules)[path] = std::make_unique<Lifetime>();
    // The others run in the order of their paths, before the module itself. One that throws is
    // logged and does not stop the rest.
    if (auto others = registry().loadedWith.find(path); others != registry().loadedWith.end())
        for (const std::string& other : others->second) guarded(other, [&] { requireModule(other); });
    load(*lifetime);
}

void requireModule(const std::string& path) {
    if (!isModuleLoaded(path)) runModule(path);
}

void enterFunction(std::string name, Function function) {
    enter(registry().functions, std::move(name), std::move(function), "function");
}
void enterGlobal(std::string name, std::function<Value()> read) {
    enter(registry().globals, std::move(name), std::move(read), "global");
}
void enterModule(std::string path, std::function<void(Lifetime&)> load) {
    enter(registry().modules, std::move(path), std::move(load), "module");
}

void enteredTwice(std::string_view kind, std::string_view name) {
    throw Error("the " + std::string(kind) + " " + std::string(name) + " is entered twice");
}

// Naming the same pair twice is harmless, as the set keeps it once.
void loadWith(std::string root, std::string path) { registry().loadedWith[std::move(root)].insert(std::move(path)); }

// place counts from 1 in the message, while the exception carries it from 0: argument 2 is passed
// on as 1.
void badArgument(std::string_view function, size_t place, const Value& given) {
    throw BadArgument(
        std::string(function) + ": argument " + std::to_string(place) + " does not fit: " + given.describe(),
        place - 1);
}

}  // namespace bridge
