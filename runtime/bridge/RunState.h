// State that lives as long as one run of the client: singletons, registries, counters. The next run starts it afresh.
#pragma once
#include <memory>

class RunStateBase {
public:
    RunStateBase(const RunStateBase&) = delete;
    RunStateBase& operator=(const RunStateBase&) = delete;
    static void endRun();  // drops every state, the youngest first

protected:
    RunStateBase() = default;
    ~RunStateBase() = default;
    void created();

private:
    virtual void drop() = 0;
};

template <class T>
class RunState final : RunStateBase {
public:
    T& get() {
        if (!value_) {
            value_ = std::make_unique<T>();
            created();
        }
        return *value_;
    }
    T& operator*() { return get(); }
    T* operator->() { return &get(); }

private:
    // Moved out first: whoever asks for the state while it goes gets a fresh one.
    void drop() override { auto gone = std::move(value_); }
    std::unique_ptr<T> value_;
};
