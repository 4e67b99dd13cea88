#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/text/AirConfiguratorText.h"

namespace air {

// One tab: a label, on a ground that shows while it is selected.
class AirTabBarButton : public MortiseSprite {
public:
    void build(const QString &id, const QString &markup, QRgb labelColor = 0x333333,
               QRgb selectedLabelColor = 0xFF0000, const Ref<Bitmap> &background = {});

    QString id() const { return m_id; }
    bool isSelected() const { return m_selected; }
    void select(bool selected, double seconds = 0.35, double delay = 0, const Callback<> &callback = {});

    void setLabelWidth(double width) { m_labelWidth = width; }
    void resize(double width, double height);

private:
    QString m_id, m_markup;
    QRgb m_labelColor = 0, m_selectedLabelColor = 0;
    bool m_selected = false;
    double m_labelWidth = 0;
    Ref<Bitmap> m_background;
    const Ref<AirConfiguratorText> m_label =
        make<AirConfiguratorText>(nullptr, true, AirConfiguratorText::Align::Center);
};

class IAirTabBarCustomButton : public virtual IAirButton {};

// A stand-in for the button beside the tabs; screens bring their own.
class AirTabBarCustomButton : public AirTabBarButton, public virtual IAirTabBarCustomButton {
public:
    AirTabBarCustomButton();
};

} // namespace air
