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

// The way back: the places that the visitor left, the last on top. Where there is none left, going back asks
// whether to leave the application.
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
    struct Place {
        AirModuleOrigin module;
        AirModuleViewOrigin view;
        bool operator==(const Place &) const = default;
    };

    void moduleComes();
    void forgetVisitor();
    void restarted();

    Inject<IAirBrowseModel> m_browseModel;
    bool m_isInitialized = false;
    AirModuleOrigin m_defaultModule;
    QList<Place> m_places;
    QStringList m_visited;
    bool m_isGoingBack = false;         // the next move is not recorded
    bool m_isRestarting = false;        // nor is anything up to the first screen after a restart
    bool m_isPreviousForgotten = false; // the step before this one was the last visitor's
    bool m_isQuitAsked = false;
    bool m_isModuleComing = false; // until its slide has ended nothing goes back
};

} // namespace air
