#pragma once

#include "configurator/air/component/tabs/AirTabAbstractContent.h"
#include "configurator/b2c/recap/data/RecapModel.h"

namespace b2c {

// What the three tabs' contents share: one width, so that they stand alike under the bar.
class RecapTabContent : public AirTabAbstractContent {
public:
    double width() const override { return m_width; }
    void setWidth(double width) override { m_width = toInt(width); }

protected:
    int m_width = 0;
};

// A content is built at its first showing, and keeps what it has.
template <class View> class RecapTabContentMediator : public Mediator {
public:
    void onRegister() override {
        if (!m_view->isReady()) {
            m_view->setWidth(m_model->getTabsWidth());
            build();
            m_view->setReady(true);
        }
        refresh();
        m_view->ready();
    }

protected:
    virtual void build() = 0;
    virtual void refresh() {} // at every showing

    Inject<View> m_view;
    Inject<RecapModel> m_model;
};

} // namespace b2c
