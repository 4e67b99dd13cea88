#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "platform/core/Clock.h"
#include "platform/display/Symbol.h"

namespace b2c {

// The busy sign: turns around its own origin. On the stage it shows only once a wait lasts.
class AirGlobalLoader : public AirConfiguratorView {
public:
    AirGlobalLoader();
    void changeColorMode(bool modelColor); // the current model's colour, or white

    // Fades in late, and hardly at first: a wait that ends by then has shown nothing.
    static void showLate(const Ref<IDisplayObject> &sign, const Callback<> &shown = {});

private:
    void entered();
    void left();

    Ref<IDisplayObject> m_segment;
    Clock::CallToken m_waitsEnd;
};

} // namespace b2c
