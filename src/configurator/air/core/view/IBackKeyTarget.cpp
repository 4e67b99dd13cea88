#include "configurator/air/core/view/IBackKeyTarget.h"

#include "platform/display/DisplayObjectContainer.h"

namespace air {

bool passBackKey(const Ref<IDisplayObject> &object) {
    if (!object->isVisible()) return false;
    if (const auto container = object.as<DisplayObjectContainer>()) {
        const auto children = container->DisplayObjectContainer::children();
        for (auto child = children.rbegin(); child != children.rend(); ++child)
            if (passBackKey(*child)) return true;
    }
    const auto target = object.as<IBackKeyTarget>();
    return target && target->takeBackKey();
}

bool hasOpenTarget(const Ref<IDisplayObject> &object) {
    if (!object->isVisible()) return false;
    if (const auto target = object.as<IBackKeyTarget>(); target && target->isOpen()) return true;
    const auto container = object.as<DisplayObjectContainer>();
    return container && std::ranges::any_of(container->DisplayObjectContainer::children(), hasOpenTarget);
}

} // namespace air
