#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/Contrast.h"
#include "configurator/common/core/text/ColorsHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

// Shows markup in the class and the colour of a style.
inline void showText(const Ref<AirConfiguratorText> &view, const QString &markup,
                     const AirConfiguratorTextVO &style) {
    view->changeText(ConfiguratorBundleUtil::getSpanWrapper(markup, style.style), false, style.color);
}

inline void showText(const Ref<AirConfiguratorText> &view, const AirConfiguratorTextVO &text) {
    showText(view, text.label, text);
}

// The text that is shown already, in another colour.
inline void recolorText(const Ref<AirConfiguratorText> &view, const std::optional<QRgb> &color) {
    view->changeText(view->label(), false, color);
}

// What follows a monthly price.
inline QString perMonth() {
    return ConfiguratorBundleUtil::getString(u"nexil.b2c.footer.financement.sufixPrice"_s);
}

inline QString centredParagraph(const QString &markup) {
    return u"<p align='center'>"_s + markup + u"</p>"_s;
}

// For a text whose parts differ in colour.
inline QString inColor(const QString &markup, QRgb color) {
    return u"<font color='%1'>%2</font>"_s.arg(ColorsHelper::uintToString(Contrast::ofText(color)), markup);
}

} // namespace air
