#pragma once

#include "configurator/b2c/timeline/B2CTimeLineListView.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"
#include "configurator/b2c/timeline/B2CTimeLineModel.h"

// Both views lie outside the module, so their mediators are made on request.
namespace b2c {

// It also sets the pace of removals: the first one waits until the count has rolled.
class B2CTimeLineMenuMediator : public MortiseSignalModuleMediator {
    Inject<B2CTimeLineMenuView> m_view;
    Inject<B2CTimeLineModel> m_model;

public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void roll() { m_view->rollTo(m_model->orderedGridItemsVo().size()); }
    void rolled();
    void clicked();
    void closed();
};

class B2CTimeLineListViewMediator : public MortiseSignalModuleMediator {
    Inject<B2CTimeLineListView> m_view;
    Inject<B2CTimeLineModel> m_model;
    Inject<TimeLineDatasManager> m_manager;

public:
    void onRegister() override;
    void onRemove() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void sync(bool animated = false);
    void panelOpened();
    void removeClicked(const QString &code);
};

} // namespace b2c
