#pragma once

#include "configurator/air/component/buttons/AirButtonText.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/view/AirConfiguratorView.h"

namespace b2c {

// A panel of the export, whose height can change.
class AirRecapContentView : public AirConfiguratorView {
public:
    double width() const override { return PageColumn::width(); } // whatever it holds
    const Signal<> &changedSignal() const { return m_changed; }

protected:
    void clear(); // disposes all that it shows

    Signal<> m_changed;
};

// A button with a text of the bundle.
class AirRecapButton : public AirButtonText {
public:
    AirRecapButton(const QString &key, QRgb color, const Callback<> &tapped);
    void created() override;

    void setActive(bool active); // its look, and whether it hears

private:
    const QString m_key;
    const QRgb m_color;
    const Callback<> m_tapped;
};

// A sign in the model's colour, with room around it for a finger.
class AirRecapSignButton : public MortiseSprite {
public:
    static constexpr int PADDING = 10;

    AirRecapSignButton(const QString &symbol, const Callback<> &tapped);
    void placeBeside(const Ref<IDisplayObject> &neighbour); // on its right, in the middle of its height
};

class AirRecapHelpToolTipButton : public AirRecapSignButton {
public:
    explicit AirRecapHelpToolTipButton(const Callback<> &tapped)
        : AirRecapSignButton(u"HelpTooltip"_s, tapped) {}
};

} // namespace b2c
