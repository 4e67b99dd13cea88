#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"

namespace b2c {

// Two buttons that keep and drop the financing without the company's page. The step doesn't show them to
// visitors, but brings them to life when they are added to it.
class B2CFinanceView : public AirConfiguratorView {
public:
    void addButton(const Ref<IDisplayObject> &button); // under those that are there
};

class B2CFinanceMediator : public Mediator {
public:
    void onRegister() override;

private:
    void addButton(const QString &label, QRgb color, const QString &eventType);

    Inject<B2CFinanceView> m_view;
};

} // namespace b2c
