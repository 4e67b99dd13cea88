/*
 * Walks the display tree for things that lie open. passBackKey() goes from the top down and stops
 * at the first that takes the key, while OpenTargets collects all open ones, to be compared later.
 */
#include "configurator/air/core/view/IBackKeyTarget.h"

#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/display/DisplayObjectContainer.h"

namespace air {

bool passBackKey(const Ref<IDisplayObject> &object) {
    if (!object->isVisible()) return false;
    if (const auto container = object.as<DisplayObjectContainer>()) {
        const auto children = container->DisplayObjectContainer::children();
        // Backwards, because the last child is drawn on top. A container's own turn comes after
        // its children's.
        for (auto child = children.rbegin(); child != children.rend(); ++child)
            if (passBackKey(*child)) return true;
    }
    const auto target = object.as<IBackKeyTarget>();
    return target && target->takeBackKey();
}

static void collectOpen(const Ref<IDisplayObject> &object, std::vector<Weak<IBackKeyTarget>> &found) {
    if (!object || !object->isVisible()) return;
    if (const auto target = object.as<IBackKeyTarget>(); target && target->isOpen()) found.push_back(target);
    if (const auto container = object.as<DisplayObjectContainer>())
        for (const auto &child : container->DisplayObjectContainer::children()) collectOpen(child, found);
}

OpenTargets::OpenTargets() { collectOpen(MortiseAssetsManager::getInstance().stage(), m_targets); }

bool OpenTargets::haveGrown() const {
    // Takes a second snapshot and looks for newcomers, so closing doesn't count: from A and B to B
    // is no growth, from A to A and B is.
    return std::ranges::any_of(OpenTargets().m_targets, [this](const auto &now) {
        return std::ranges::none_of(m_targets,
                                    [&](const auto &before) { return before.lock() == now.lock(); });
    });
}

bool OpenTargets::holdMessage() const {
    return std::ranges::any_of(m_targets, [](const auto &target) { return target.lock()->isMessage(); });
}

} // namespace air
