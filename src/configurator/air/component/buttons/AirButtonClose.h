#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

// A cross of 10 pixels. A finger also hits around it, mostly to the left.
class AirButtonClose : public MortiseSprite, public virtual IAirButtonClose {
public:
    AirButtonClose() {
        graphics().beginFill(AirColorConst::WHITE, 0);
        graphics().drawRect(-30, 0, 40, 40);
        graphics().endFill();
        graphics().lineStyle(1, AirColorConst::BLACK);
        graphics().moveTo(0, 0);
        graphics().lineTo(SIZE, SIZE);
        graphics().moveTo(0, SIZE);
        graphics().lineTo(SIZE, 0);
    }

    double width() const override { return SIZE; }
    double height() const override { return SIZE; }

private:
    static constexpr double SIZE = 10;
};

} // namespace air
