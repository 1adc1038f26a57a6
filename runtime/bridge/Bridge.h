// Where host and logic meet: functions, globals and modules by name.
//
//   BRIDGE_FUNCTION(getErrStr);            arguments and results are typed by the function's signature
//   BRIDGE_GLOBAL(G_GameChannelID);        the variable, read anew each time that the host asks
//   MODULE("Script/GameUILayer") { ... }   what the module does when the host runs its file
//   MODULE_WITH(root, path) { ... }        one that is loaded with another, before that one's own work
//
// They stand at the end of the file that has the function or the variable. With _AS the host's name for it comes first,
// and what follows may be any function or expression.
//
// Several results come back as a std::pair or std::tuple, or as a struct with a member `results()` that gives one.
// A name that is entered twice throws Error before main() starts: the client says which, and doesn't run.
#pragma once
#include <functional>
#include <stdexcept>
#include <tuple>

#include "runtime/bridge/Lifetime.h"
#include "runtime/bridge/Value.h"

namespace bridge {

struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

using Function = std::function<Values(const Values& arguments)>;

bool knows(std::string_view function);
// Throws Error for an unknown name or an argument that does not fit.
Values callWith(std::string_view function, const Values& arguments);
template <class... Arguments>
Value call(std::string_view function, Arguments&&... arguments) {  // the same, and gives the first result
    Values given;
    (given.emplace_back(std::forward<Arguments>(arguments)), ...);
    Values results = callWith(function, given);
    return results.empty() ? Value() : results.front();
}

Value global(std::string_view name);  // throws Error for an unknown name

// Runs the module's file; when it was loaded before, from the start. Throws Error for an unknown path.
// First come the modules that are loaded with it, unless they are loaded already, in the order of their paths.
void runModule(const std::string& path);
void requireModule(const std::string& path);  // runs it unless it is loaded
bool isModuleLoaded(const std::string& path);
bool hasModule(const std::string& path);

// ---- what the macros below use

void enterFunction(std::string name, Function function);
void enterGlobal(std::string name, std::function<Value()> read);
void enterModule(std::string path, std::function<void(Lifetime&)> load);
void loadWith(std::string root, std::string path);

[[noreturn]] void enteredTwice(std::string_view kind, std::string_view name);
[[noreturn]] void badArgument(std::string_view function, size_t place, const Value& given);

template <class T>
Values resultsOf(T&& result) {
    if constexpr (requires { result.results(); }) {
        return resultsOf(result.results());
    } else if constexpr (requires { std::tuple_size<std::remove_cvref_t<T>>::value; }) {
        return std::apply([](auto&&... each) { return Values{Value(each)...}; }, result);
    } else {
        Values one;
        one.emplace_back(std::forward<T>(result));
        return one;
    }
}

template <class Result, class... Parameters>
Function wrap(std::string name, std::function<Result(Parameters...)> function) {
    return [name = std::move(name), function = std::move(function)](const Values& arguments) -> Values {
        [[maybe_unused]] size_t place = 0;
        [[maybe_unused]] auto next = [&]<class T>(std::type_identity<T>) {
            Value given = place < arguments.size() ? arguments[place] : Value();
            ++place;
            auto fitting = given.as<T>();
            if (!fitting) badArgument(name, place, given);
            return std::move(*fitting);
        };
        std::tuple<std::remove_cvref_t<Parameters>...> typed{
            next(std::type_identity<std::remove_cvref_t<Parameters>>{})...};
        if constexpr (std::is_void_v<Result>) {
            std::apply(function, typed);
            return {};
        } else {
            return resultsOf(std::apply(function, typed));
        }
    };
}

struct FunctionEntry {
    template <class Callable>
    FunctionEntry(const char* name, Callable function) {
        enterFunction(name, wrap(name, std::function(function)));
    }
};
struct GlobalEntry {
    GlobalEntry(const char* name, std::function<Value()> read) { enterGlobal(name, std::move(read)); }
};
struct ModuleEntry {
    ModuleEntry(const char* root, const char* path, void (*load)(Lifetime&)) {
        enterModule(path, load);
        if (root) loadWith(root, path);
    }
};

}  // namespace bridge

#define BRIDGE_JOIN_(a, b) a##b
#define BRIDGE_JOIN(a, b) BRIDGE_JOIN_(a, b)
#define BRIDGE_FUNCTION_AS(name, ...) \
    [[maybe_unused]] static const bridge::FunctionEntry BRIDGE_JOIN(bridgeFunction, __COUNTER__)(name, __VA_ARGS__)
#define BRIDGE_FUNCTION(function) BRIDGE_FUNCTION_AS(#function, function)
#define BRIDGE_GLOBAL_AS(name, ...)                                                           \
    [[maybe_unused]] static const bridge::GlobalEntry BRIDGE_JOIN(bridgeGlobal, __COUNTER__)( \
        name, [] { return Value(__VA_ARGS__); })
#define BRIDGE_GLOBAL(variable) BRIDGE_GLOBAL_AS(#variable, variable)
#define MODULE_(root, path, load)                                                \
    static void load(Lifetime& module);                                          \
    static const bridge::ModuleEntry BRIDGE_JOIN(load, Entry)(root, path, load); \
    static void load([[maybe_unused]] Lifetime& module)
#define MODULE_WITH(root, path) MODULE_(root, path, BRIDGE_JOIN(loadModule, __LINE__))
#define MODULE(path) MODULE_WITH(nullptr, path)
