#pragma once

#include "configurator/air/component/combo/AirComboBoxVO.h"
#include "configurator/air/component/form/IForm.h"

namespace air {

// What a form builds one field from.
struct InputFormVo {
    QString id;
    QString type;  // an AirRecapFormType
    QString value; // a label's caption, an input's hint, an area's first text, a combo box's title
    QList<AirComboBoxVO> content; // a combo box's entries
    QRgb color = 0;
    QString size = AirRecapFormSize::MEDIUM;
    QString validateType = AirRecapFormValidateType::TEXT;
    bool required = false;
};

} // namespace air
