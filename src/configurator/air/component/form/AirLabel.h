/*
 * A caption that takes part in a form like any other field, though nothing can be typed into it.
 */
#pragma once

#include "configurator/air/component/form/AirInputAbstract.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

class AirLabel : public AirInputAbstract, public virtual IAirLabel {
public:
    explicit AirLabel(const QString &id = {}, const QString &value = {});

    // Final, because the constructor calls it, when no override further down could run yet.
    void setValue(const QString &markup) final;
    void setColor(QRgb color) override { m_color = color; }
    void setStyle(const QString &style) override { m_style = style; }

private:
    const Ref<AirConfiguratorText> m_caption = make<AirConfiguratorText>();
    QRgb m_color = AirColorConst::GREY_MEDIUM;
    QString m_style = u"brochureSendInputTitle"_s;
};

} // namespace air
