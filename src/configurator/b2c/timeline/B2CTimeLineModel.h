#pragma once

#include "configurator/b2c/timeline/TimeLineDatasManager.h"

namespace b2c {

// What the tab counts and the list shows, and the removals that the visitor has asked for. They go to the
// server one at a time, the last one first. A row whose cross was tapped is gone at once, and comes back when
// the cart still holds its criterion after the last removal.
class B2CTimeLineModel : public ConfiguratorActor {
public:
    // Each change but that by a cross is told with a TimeLineDatasEvent.
    const TimeLineItems &orderedGridItemsVo() const { return m_shown; }
    bool listIsEmpty() const; // of items that can be removed

    void followCart();  // where something may have filled it
    void startAnew();   // another configuration
    void cartChanged(); // a choice or a removal has come to its end

    Ref<DCriterion> queueRemoval(const QString &code); // none for the financing
    void queueAll();
    void startRemovals();                                  // unless they are under way
    void giveUpRemovals() { m_criteriasToRemove.clear(); } // those that haven't begun

private:
    void rebuild(bool tellsAnyway);
    void queue(const Ref<DCriterion> &criterion);
    void removeNext();
    void invalidateFinance();

    Inject<TimeLineDatasManager> m_manager;
    Inject<IConfiguratorCoreModel> m_coreModel;
    TimeLineItems m_shown;
    QSet<QString> m_crossed; // codes of the rows that have gone before their criteria
    QList<Ref<DCriterion>> m_criteriasToRemove;
    bool m_isRemovingCriterion = false;
    bool m_isFinanceRemovalAsked = false;
};

} // namespace b2c
