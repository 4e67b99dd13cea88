/*
 * Decides whether a request to change modules or to take the car goes ahead now, waits in the
 * selection queue, or is left with the quit callback that the browse model holds. The queue is
 * asked first, and a held request is dispatched again later, so that it passes through the same
 * checks from the start. The mapping at the end ties the events to their commands.
 */
#include "configurator/b2c/navigation/BrowseCommands.h"

#include "configurator/air/core/layers/LayerEvents.h"

namespace b2c {

void AirBrowseChangeModuleCommand::execute() {
    // A request for the module that is already current is not held, even while the queue is
    // asking.
    if (m_selections->isAsking() && m_event->moduleOrigin != m_browseModel->currentModuleOrigin()) {
        // Header and footer hear of it when it is made again: only then can they act on it.
        m_event->stopImmediatePropagation();
        const auto request = make<AirBrowseEvent>(m_event->type(), m_event->moduleOrigin, m_event->properties,
                                                  m_event->changeView);
        request->wasHeld = true;
        return m_selections->afterwards([bus = moduleBus(), request] { bus->dispatchEvent(request); });
    }
    // The change counts as begun even when the quit callback below delays the move itself.
    m_browseModel->setChangingModule(true);
    if (const auto quit = m_browseModel->delegateQuitModuleVo(); quit && quit->holds(m_event->moduleOrigin)) {
        // The target is stored before the callback runs, so that it is there even if the callback
        // finishes at once.
        quit->nextModuleOrigin = m_event->moduleOrigin;
        quit->nextModuleProperties = m_event->properties;
        quit->beforeQuitCallback();
        return;
    }
    m_browseModel->changeModule(m_event->moduleOrigin, m_event->properties);
}

void TakeCarCommand::execute() {
    const auto &next = m_event->next;
    if (m_selections->isAsking())
        return m_selections->afterwards([bus = moduleBus(), next] { bus->dispatch<TakeCarEvent>(next); });
    const auto quit = m_browseModel->delegateQuitModuleVo();
    // A quit entry with its own list of modules does not hold back the car.
    if (!quit || quit->customModulesOrigin) return dispatchToModules(next);
    // A module stored by an earlier request is cleared, or it would still stand beside the car as
    // the next target.
    quit->nextModuleOrigin = {};
    quit->nextUse = next;
    quit->beforeQuitCallback();
}

void mapBrowseCommands(CommandMap &moduleCommands) {
    moduleCommands.map<AirBrowseEvent, AirBrowseChangeModuleCommand>(AirBrowseEvent::CHANGE_MODULE);
    moduleCommands.map<TakeCarEvent, TakeCarCommand>(TakeCarEvent::TAKE_CAR);
    moduleCommands.map<AirBrowseEvent, AirBrowseModuleReadyCommand>(AirBrowseEvent::MODULE_READY);
    moduleCommands.map<AirLayerEvent, AirOpenConfiguratorCommand>(AirLayerEvent::OPEN_CONFIGURATOR);
}

} // namespace b2c
