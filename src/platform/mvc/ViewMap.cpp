/*
 * Passes the injector to module views that enter the stage, and remembers them by weak references,
 * which keep no view alive.
 */
#include "platform/mvc/ViewMap.h"

#include "platform/display/DisplayEvents.h"

namespace platform {

ViewMap::ViewMap(const Ref<DisplayObjectContainer> &contextView, Injector *injector)
    : m_injector(injector) {
    contextView->addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &ViewMap::viewAdded}, true);
}

void ViewMap::viewAdded(Event &event) {
    const auto view = event.target().as<IModuleView>();
    if (!view || std::none_of(m_types.begin(), m_types.end(), [&](auto fits) { return fits(*view); })) return;
    std::erase_if(m_served, [](const auto &served) { return served.expired(); });
    const Weak<IModuleView> known(view);
    if (std::find(m_served.begin(), m_served.end(), known) != m_served.end()) return;
    // Noted before the call, so that the view isn't served again if it re-enters the stage while
    // building its context.
    m_served.push_back(known);
    view->setParentInjector(m_injector.lock());
}

} // namespace platform
