#pragma once

#include "configurator/air/component/grid/GridItemVO.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

// One entry of a combo box.
struct AirComboBoxVO {
    QString id;
    QString label; // plain text
    AirComboItemState state = AirComboItemState::VISIBLE;
};

struct AirComboBoxColorVO {
    QRgb textColor = AirColorConst::GREY_ULTRA_DARK;
    QRgb bgColor = AirColorConst::WHITE;
};

} // namespace air
