#pragma once

#include "configurator/air/component/buttons/IAirButton.h"

namespace air {

// The link to the figures of consumption and emissions. A screen only adds it: on the stage its mediator
// labels and builds it, and answers its clicks.
class IAirTechMentionButton : public virtual IAirButtonIcon {
public:
    virtual void changeColor(const std::optional<QRgb> &color) = 0; // of label and icon; none: their own
    virtual Signal<> updateSignal() const = 0;                      // it is built and has its size

    virtual QString codeMotor() const = 0; // whose figures it opens; empty: the chosen motor's
    virtual void setCodeMotor(const QString &code) = 0;
};

} // namespace air
