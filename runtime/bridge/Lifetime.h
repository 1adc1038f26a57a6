// What must be undone when a screen closes or a module is loaded again, in one place.
#pragma once
#include <functional>
#include <vector>

class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime&) = delete;
    Lifetime& operator=(const Lifetime&) = delete;
    ~Lifetime() { end(); }

    void atEnd(std::function<void()> undo) { undo_.push_back(std::move(undo)); }

    // Undoes everything, the latest first. What is added while it ends is undone as well.
    void end() {
        while (!undo_.empty()) {
            auto undo = std::move(undo_.back());
            undo_.pop_back();
            undo();
        }
    }

private:
    std::vector<std::function<void()>> undo_;
};
