#pragma once

#include "configurator/air/component/toggle/ToggleButton.h"
#include "platform/mvc/Mediator.h"

namespace b2c {

// A message, then a toggle for the tax and one for the currency, where the market has a choice.
class AirContentPopinPrice : public MortiseSprite {
public:
    static bool hasChoice();

    explicit AirContentPopinPrice(const QString &message)
        : m_message(message) {}
    void created() override;
    void dispose() override;

    const Signal<int> changePriceType;     // 0: without tax, 1: with
    const Signal<int> changePriceCurrency; // 0: the market's own, 1: the second

private:
    void addToggleButton(const QString &name, const QString &first, const QString &second, bool isSecond,
                         const Signal<int> &signal);

    const QString m_message;
    QList<Ref<ToggleButton>> m_toggles;
};

class AirContentPopinPriceMediator : public Mediator {
    Inject<AirContentPopinPrice> m_view;

public:
    void onRegister() override;
};

} // namespace b2c
