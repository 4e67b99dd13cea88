#include "platform/core/Object.h"

#include <thread>

namespace platform {

[[maybe_unused]] static const std::thread::id loopThread = std::this_thread::get_id();

detail::InjectPoints *detail::currentInjectPoints = nullptr;

Object::~Object() {
    if (!m_weak) return;
    m_weak->object = nullptr;
    if (--m_weak->holders == 0) delete m_weak;
}

void Object::destroy() const {
    // An object made on another thread now and then costs one on this thread its injected members.
    Q_ASSERT_X(std::this_thread::get_id() == loopThread, "Object", "objects live on the one event loop");
    m_refs = 1 << 30; // a destructor that hands out a reference to itself must not end it again
    if (m_weak) m_weak->object = nullptr;
    delete this;
}

detail::WeakCell *Object::weakCell() const {
    if (!m_weak) m_weak = new detail::WeakCell{const_cast<Object *>(this), 1};
    return m_weak;
}

} // namespace platform
