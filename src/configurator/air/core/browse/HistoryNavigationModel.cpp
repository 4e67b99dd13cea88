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
                                   Handler{this, &HistoryNavigationModel::forgetVisitor});
    moduleBus()->addEventListener(AirApplicationEvent::RESTART_APPLICATION,
                                  Handler{this, &HistoryNavigationModel::restarted});
}

void HistoryNavigationModel::moduleComes() {
    m_isModuleComing = true;
    m_isPreviousForgotten = m_isRestarting;
}

// The next visitor doesn't go back into the steps of the last.
void HistoryNavigationModel::forgetVisitor() {
    m_places.clear();
    m_isPreviousForgotten = true;
}

void HistoryNavigationModel::restarted() {
    forgetVisitor();
    m_isRestarting = true;
}

void HistoryNavigationModel::resetHistory() {
    if (!m_isInitialized) return;
    m_places.clear();
    if (m_defaultModule) m_places << Place{m_defaultModule, {}};
}

void HistoryNavigationModel::addToHistory() {
    if (!m_isInitialized || std::exchange(m_isGoingBack, false)) return;
    if (m_isRestarting) {
        m_isRestarting = !m_isModuleComing;
        return;
    }
    const auto current = m_browseModel->currentModuleOrigin(),
               previous = m_browseModel->previousModuleOrigin();
    const auto leftView = m_browseModel->currentRefreshViewOrigin();

    if (m_browseModel->currentViewOrigin() && !leftView) { // a view was opened from a main screen
        m_places << Place{current, {}};
        return;
    }
    if (!previous || previous == AirModuleOrigin::B2C_INIT_SETTINGS) return;
    if (previous == current && !leftView) return; // it was built anew, as home is by a restart
    if (m_isPreviousForgotten && !leftView) return;
    if (!m_places.isEmpty() && m_places.last() == Place{previous, leftView}) return;
    m_places << (leftView ? Place{current, leftView} : Place{previous, {}});
}

void HistoryNavigationModel::goBack() {
    if (!m_isInitialized || m_isModuleComing || m_browseModel->isChangingModule()) return;
    if (!m_places.isEmpty()) {
        const Place place = m_places.takeLast();
        m_isGoingBack = true;
        dispatchToModules(Ref<Event>(place.view ? AirBrowseShortcut::browseToView(place.view)
                                                : AirBrowseShortcut::browseToModule(place.module)));
    } else if (!std::exchange(m_isQuitAsked, true)) {
        dispatchToModules<PopinQuitAppEvent>(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP);
    }
}

} // namespace air
