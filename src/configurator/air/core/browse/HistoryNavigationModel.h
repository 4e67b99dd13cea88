#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

class PopinQuitAppEvent : public Event {
public:
    static inline const QString OPEN_POPIN_QUIT_APP = u"OPEN_POPIN_QUIT_APP"_s;
    static inline const QString CLOSE_POPIN_QUIT_APP = u"CLOSE_POPIN_QUIT_APP"_s;
    using Event::Event;
};

// The way back: the steps that the visitor left, the last on top. An open view of a step is closed first.
// Where there is no step left, going back asks whether to leave the application.
class HistoryNavigationModel : public ConfiguratorModuleActor {
public:
    // Nothing is recorded before this. The default module is what lies below everything else.
    void init(AirModuleOrigin defaultModule = {});

    void addToHistory(); // the browse model has just set up a move
    void goBack();
    void resetHistory();

    void setVisited(const QString &id) { m_visited << id; }
    bool hasVisited(const QString &id) const { return m_visited.contains(id); }
    void clearVisited() { m_visited.clear(); }

private:
    void moduleComes();
    void restarted();

    Inject<IAirBrowseModel> m_browseModel;
    bool m_isInitialized = false;
    AirModuleOrigin m_defaultModule;
    QList<AirModuleOrigin> m_places;
    QStringList m_visited;
    bool m_isGoingBack = false;  // to the last place, unless another move comes first
    bool m_isRestarting = false; // the step before the next one is not recorded
    bool m_isQuitAsked = false;
    bool m_isModuleComing = false; // until its slide has ended nothing goes back
    bool m_isMoveNew = false;      // and not yet recorded
};

} // namespace air
