/*
 * Gives the recap's views its manager, the column's width and a few names read afresh from the
 * core model at each call, so nothing is cached here.
 */
#pragma once

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/b2c/recap/data/RecapManager.h"

namespace b2c {

class RecapModel : public ConfiguratorActor {
public:
    RecapManager &manager() { return *m_manager; }
    int getTabsWidth() const { return PageColumn::width(); }

    QString modelName() const { return m_coreModel->initConfiguration()->modelInfos->modelName; }
    QString equipmentsName() const { return nameOf(m_coreModel->currentCart->equipmentLevel); }
    QString motorName() const { return nameOf(m_coreModel->currentCart->motor); }

    // Entries keep the cart's order, each as type, dash and name, with a spaced comma between two
    // of them. An empty cart gives an empty text.
    QString getLabelForRecapTracking() const {
        QStringList entries;
        for (const auto &criterion : m_coreModel->currentCart->getCriteria())
            entries << criterion->type.name() + u" - "_s + criterion->name;
        return entries.join(u" , ");
    }

private:
    static QString nameOf(const Ref<DCriterion> &criterion) {
        return criterion ? criterion->name : QString();
    }

    Inject<RecapManager> m_manager;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

} // namespace b2c
