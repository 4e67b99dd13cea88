#pragma once

#include "configurator/air/core/messages/PopInEvents.h"

namespace b2c {

// The stars above the request, inside a pop-in.
class AirPopinRateView : public MortiseSprite {
public:
    explicit AirPopinRateView(const QString &description);

    Signal<> rateSignal() const { return m_rate; } // the stars were tapped
    void dispose() override;

private:
    Signal<> m_rate;
};

} // namespace b2c
