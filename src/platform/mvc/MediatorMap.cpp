/*
 * Ties the life of a mediator to its view's stay on the stage. Listeners on the context view pass
 * arriving and leaving views to createMediator() and removeMediator(), which other code may also
 * call directly. Both work on one table from view to mediator, so a view has at most one at a
 * time.
 */
#include "platform/mvc/MediatorMap.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"

namespace platform {

MediatorMap::MediatorMap(const Ref<DisplayObjectContainer> &contextView, Injector *injector)
    : m_contextView(contextView)
    , m_injector(injector) {
    contextView->addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &MediatorMap::viewAdded}, true);
    contextView->addEventListener(StageEvent::REMOVED_FROM_STAGE, Handler{this, &MediatorMap::viewRemoved},
                                  true);
}

void MediatorMap::map(TypeKey view, const ClassHandle &mediator) {
    m_classes.insert_or_assign(view, mediator);
    const auto contextView = m_contextView.lock();
    // A context view that is on the stage already has its arrival behind it, so it is served at
    // once.
    if (contextView && contextView->stage() && TypeKey(typeid(*contextView)) == view)
        createMediator(contextView);
}

void MediatorMap::viewAdded(Event &event) { createMediator(event.target().as<IDisplayObject>()); }

void MediatorMap::viewRemoved(Event &event) { removeMediator(event.target().as<IDisplayObject>()); }

Ref<Mediator> MediatorMap::createMediator(const Ref<IDisplayObject> &view) {
    if (const auto present = m_mediators.value(view)) return present;
    // The view's own class must be the mapped one; a class derived from it finds nothing.
    const auto mediatorClass = m_classes.find(typeid(*view));
    if (mediatorClass == m_classes.end()) return {};
    const auto injector = m_injector.lock();
    const auto mediator = injector->instantiate(mediatorClass->second, view).as<Mediator>();
    // Entered before onRegister() runs, so that a request for the same view from in there finds
    // this mediator.
    m_mediators.insert(view, mediator);
    mediator->onRegister();
    return mediator;
}

void MediatorMap::removeMediator(const Ref<IDisplayObject> &view) {
    const auto mediator = m_mediators.take(view);
    if (!mediator) return;
    mediator->onRemove();
    mediator->retire();
}

void MediatorMap::dispose() {
    // A copy of the keys, since removeMediator() changes the table during the loop.
    const auto views = m_mediators.keys();
    for (const auto &view : views) removeMediator(view);
    m_classes.clear();
    IDisposable::dispose();
}

} // namespace platform
