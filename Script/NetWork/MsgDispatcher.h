// The one road between the features and the game server.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>

#include "runtime/protobuf/Message.h"

// A handler of received messages, which can be told apart from others: a function, a method, or a closure that is the
// same as its copies. Only one that returns true ends the dispatch; one that returns nothing never does.
class MessageFunction {
public:
    MessageFunction(std::nullptr_t) {}

    template <class Result>
    MessageFunction(Result (*function)(const Message&))
        : MessageFunction(identityOf(function), [function](void*, const Message& message) {
              return consumed<Result>([&] { return function(message); });
          }) {}

    template <class Owner, class Result>
    MessageFunction(Result (Owner::*method)(const Message&))
        : MessageFunction(identityOf(method), [method](void* owner, const Message& message) {
              return consumed<Result>([&] { return (static_cast<Owner*>(owner)->*method)(message); });
          }) {}

    template <class Closure>
    requires std::is_invocable_v<Closure&, const Message&> MessageFunction(Closure closure) {
        run_ = std::make_shared<Run>([closure = std::move(closure)](void*, const Message& message) mutable {
            return consumed<std::invoke_result_t<Closure&, const Message&>>([&] { return closure(message); });
        });
        identity_ = identityOf(run_.get());
    }

    explicit operator bool() const { return run_ != nullptr; }
    bool operator()(void* owner, const Message& message) const { return (*run_)(owner, message); }
    friend bool operator==(const MessageFunction& a, const MessageFunction& b) { return a.identity_ == b.identity_; }

private:
    using Run = std::function<bool(void* owner, const Message& message)>;
    MessageFunction(std::string identity, Run run)
        : run_(std::make_shared<Run>(std::move(run))), identity_(std::move(identity)) {}

    template <class Pointer>
    static std::string identityOf(Pointer pointer) {
        return typeid(Pointer).name() + std::string(reinterpret_cast<const char*>(&pointer), sizeof pointer);
    }
    template <class Result, class Call>
    static bool consumed(const Call& call) {
        static_assert(std::is_same_v<Result, bool> || std::is_void_v<Result>,
                      "a handler answers true, false or nothing");
        if constexpr (std::is_void_v<Result>)
            return call(), false;
        else
            return call();
    }

    std::shared_ptr<Run> run_;
    std::string identity_;
};

// Appends the handler unless the name has the same one already, whatever its owner. Handlers are called in this order.
// A method needs its owner.
void addMsgCallBack(const std::string& name, MessageFunction function, void* owner = nullptr);
void removeMsgCallBack(const std::string& name, const MessageFunction& function);

// The busy overlay and the like may hang on the answer: true when the message was encoded and handed to the connection.
bool send_message(const std::string& name, const Fields& message, bool cache = true);

std::string getErrStr(int code);  // what the player reads for a server error

class MsgDispatcher {
public:
    static bool processedByLua(const std::string& name);  // whether any handler is listed for the name
    static bool process_message();  // the message that the host passes on now; true when a handler consumed it
    static int handlerCount();
};
