/*
 * An icon button that looks like a line of text with a mark behind it. It has its icon from
 * created() on, and a new label lays it out again without a call to validate().
 */
#pragma once

#include "configurator/air/component/buttons/AirButtonIcon.h"
#include "configurator/air/component/buttons/IAirTechMentionButton.h"

namespace air {

class AirTechMentionButton : public AirButtonIcon, public virtual IAirTechMentionButton {
public:
    void created() override;

    void changeColor(const std::optional<QRgb> &color) override;
    Signal<> updateSignal() const override { return m_update; }
    // Only kept for the caller; it changes nothing in what is shown.
    QString codeMotor() const override { return m_codeMotor; }
    void setCodeMotor(const QString &code) override { m_codeMotor = code; }

    void setLabel(const QString &label) override;
    void validate() override;
    double width() const override; // of what is seen; its unseen ground is wider
    void dispose() override;

private:
    Signal<> m_update;
    QString m_codeMotor;
};

} // namespace air
