#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/messages/PopInEvents.h"

namespace air {

// One button, with its price above it when it has one.
class AirPopInControlsButton : public MortiseSprite {
public:
    explicit AirPopInControlsButton(const AirPopInControlsVO &vo);
    void say(const QString &label); // in the same size
    void setEnabled(bool enabled);

private:
    Ref<AirConfiguratorText> addPriceText(const QString &markup, const std::optional<QRgb> &color = {});

    const Ref<IAirButtonText> m_button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
};

// The buttons of a pop-in, in the order given.
class AirPopInControls : public MortiseSprite {
public:
    // For every cancel button from then on, in place of its control's colour and of white.
    static inline std::optional<QRgb> FORCE_COLOR_BG_CANCEL, FORCE_COLOR_TEXT_CANCEL;

    void update(const std::vector<Ref<AirPopInControlsVO>> &controls);
    void arrangeButtons(bool horizontal = true); // else one below the other, centred
    void setEnabled(bool enabled);
    void press(bool main); // as a tap does: the button that confirms, or the other; a lone one is both

    Signal<QString> controlClickSignal() const { return m_clicked; } // the type of the pressed one

private:
    void press(Ref<AirPopInControlsVO> control);

    std::vector<Ref<AirPopInControlsVO>> m_controls;
    Signal<QString> m_clicked;
};

} // namespace air
