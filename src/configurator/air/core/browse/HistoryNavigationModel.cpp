#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"

namespace air {

void HistoryNavigationModel::init(AirModuleOrigin defaultModule) {
    m_defaultModule = defaultModule;
    if (std::exchange(m_isInitialized, true)) return;
    moduleBus()->addEventListener(PopinQuitAppEvent::CLOSE_POPIN_QUIT_APP,
                                  Handler{this, [this] { m_isQuitAsked = false; }});
    moduleBus()->addEventListener(AirBrowseEvent::WAIT_MODULE_READY,
                                  Handler{this, &HistoryNavigationModel::moduleComes});
    moduleBus()->addEventListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                  Handler{this, [this] { m_isModuleComing = false; }});
    contextBus()->addEventListener(AirApplicationEvent::RESET_APPLICATION, // on home it restarts nothing
                                   Handler{this, [this] { m_places.clear(); }});
    moduleBus()->addEventListener(AirApplicationEvent::RESTART_APPLICATION,
                                  Handler{this, &HistoryNavigationModel::restarted});
}

void HistoryNavigationModel::moduleComes() { m_isModuleComing = m_isMoveNew = true; }

void HistoryNavigationModel::restarted() {
    m_places.clear(); // the next visitor doesn't go back into the steps of the last
    m_isRestarting = true;
}

void HistoryNavigationModel::resetHistory() {
    if (!m_isInitialized) return;
    m_places.clear();
    if (m_defaultModule) m_places << m_defaultModule;
}

void HistoryNavigationModel::addToHistory() {
    if (!m_isInitialized || !std::exchange(m_isMoveNew, false)) return; // or a view of the step has changed
    const bool wentBack = std::exchange(m_isGoingBack, false),
               hasRestarted = std::exchange(m_isRestarting, false);
    const auto current = m_browseModel->currentModuleOrigin(),
               previous = m_browseModel->previousModuleOrigin();
    if (wentBack && !m_places.isEmpty() && m_places.last() == current) {
        m_places.removeLast();
        return;
    }
    if (hasRestarted || !previous || previous == AirModuleOrigin::B2C_INIT_SETTINGS) return;
    if (previous == current) return; // it was built anew, as home is by a restart
    if (m_places.isEmpty() || m_places.last() != previous) m_places << previous;
}

// The place is taken off when it has been reached: a move can be held back, and a second press then means the
// same one.
void HistoryNavigationModel::goBack() {
    if (!m_isInitialized || m_isModuleComing || m_browseModel->isChangingModule()) return;
    if (m_browseModel->currentViewOrigin()) { // an open list, or the like
        dispatchToModules(AirBrowseShortcut::browseToModule(m_browseModel->currentModuleOrigin()));
    } else if (!m_places.isEmpty()) {
        m_isGoingBack = true;
        dispatchToModules(AirBrowseShortcut::browseToModule(m_places.last()));
    } else if (!std::exchange(m_isQuitAsked, true)) {
        dispatchToModules<PopinQuitAppEvent>(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP);
    }
}

} // namespace air
