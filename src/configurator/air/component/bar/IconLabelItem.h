#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

// What the entries of bars and tooltip lists have in common: a ground that answers a press, a line to the
// next entry, an icon and a label.
class IconLabelItem : public MortiseSprite {
public:
    void setLast(bool last) { m_separator->setVisible(!last); }
    void dispose() override;

protected:
    IconLabelItem(const QString &icon, const QString &label, const QString &style, QRgb labelColor,
                  QRgb groundColor = AirColorConst::WHITE);

    virtual void tapped() = 0;

    Ref<Bitmap> m_ground, m_separator, m_icon; // no icon when none is named
    Ref<AirConfiguratorText> m_label = make<AirConfiguratorText>(nullptr, false, MortiseText::Align::Center);

private:
    void showPress(bool pressed);
};

} // namespace air
