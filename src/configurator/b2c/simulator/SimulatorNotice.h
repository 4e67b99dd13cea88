#pragma once

#include "configurator/air/core/layers/IColumnContent.h"
#include "mortise/core/display/MortiseSprite.h"

namespace b2c {

// A white sheet with a few plain lines and buttons in its middle: what the simulator shows in place of its
// page.
class SimulatorNotice : public MortiseSprite, public IColumnContent {
public:
    struct Button {
        QString label;
        QRgb color;
        Callback<> tapped;
    };
    SimulatorNotice(QSizeF size, const QString &title, const QString &message,
                    const std::vector<Button> &buttons = {});

    static Ref<SimulatorNotice> unavailable(QSizeF size, const std::vector<Button> &buttons = {});
};

} // namespace b2c
