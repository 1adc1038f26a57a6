// Base of what the host hands out by pointer. An object that goes is dead at once, but its memory stays until the frame
// ends: handlers may remove the very thing that called them.
#pragma once
#include <memory>

class Object {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    void destroy();  // the object is gone from here on; harmless when it is gone already
    bool isGone() const { return gone_; }
    void hold() { held_ = true; }  // someone owns it now; what no one holds when the frame ends goes by itself

    // End of a frame: ends the objects that nothing holds and frees the memory of those that went.
    static void sweep();

    std::weak_ptr<Object*> self();  // for Weak

protected:
    virtual void onGone() {}  // runs once

private:
    std::shared_ptr<Object*> self_;  // made when someone first keeps a Weak
    bool gone_ = false;
    bool held_ = false;
};

// A pointer that turns null when its object goes.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : object_(object) {
        if (object) self_ = object->self();
    }
    T* get() const { return self_.expired() ? nullptr : object_; }
    T* operator->() const { return get(); }
    explicit operator bool() const { return get() != nullptr; }
    friend bool operator==(const Weak& a, const Weak& b) { return a.get() == b.get(); }

private:
    T* object_ = nullptr;
    std::weak_ptr<Object*> self_;
};
