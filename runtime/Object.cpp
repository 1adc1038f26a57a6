#include "runtime/Object.h"

#include <utility>
#include <vector>

#include "runtime/bridge/RunState.h"

namespace {
struct Pool {
    std::vector<Object*> fresh;                    // made since the last sweep
    std::vector<std::unique_ptr<Object>> corpses;  // gone, memory still in use by callers
    ~Pool() {
        // Nothing outlives the run: what was never held goes here.
        for (Object* object : std::exchange(fresh, {})) object->destroy();
    }
};
RunState<Pool> pool;
}  // namespace

Object::Object() { pool->fresh.push_back(this); }
Object::~Object() = default;

std::weak_ptr<Object*> Object::self() {
    if (!self_ && !gone_) self_ = std::make_shared<Object*>(this);
    return self_;
}

void Object::destroy() {
    if (gone_) return;
    gone_ = true;
    self_.reset();
    onGone();
    pool->corpses.emplace_back(this);
}

void Object::sweep() {
    do {
        while (!pool->fresh.empty())
            for (Object* object : std::exchange(pool->fresh, {}))
                if (!object->held_ && !object->gone_) object->destroy();
        auto freed = std::exchange(pool->corpses, {});
    } while (!pool->fresh.empty() || !pool->corpses.empty());
}
