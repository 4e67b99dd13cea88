#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "mortise/core/display/MortiseSprite.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"
#include "platform/display/Symbol.h"

namespace air {

// Over a scenery or the car's inside, as against the studio's white: what lies there is drawn light.
bool isCarOnDarkGround(const IAirBrowseModel &browseModel, IConfiguratorCoreModel &coreModel);

// Shows and hides the help of a screen. It answers 20 pixels around its picture too.
class AirHelpButtonView : public MortiseSprite {
public:
    AirHelpButtonView();

    bool isEnabled() const { return m_isEnabled; } // the help shows
    void setEnabled(bool enabled);
    void setColorEnabled(QRgb color);                      // of the picture, while on
    void setColor(const std::optional<QRgb> &color);       // while off; none: its own
    void setDarkGround(bool dark);                         // chooses both
    Signal<bool> clickSignal() const { return m_clicked; } // the new state
    void placeBesideFooter();                              // in the middle of the margin on its right

    double width() const override { return m_picture->width(); }
    double height() const override { return m_picture->height(); }

private:
    void tint(double seconds);

    Ref<Symbol> m_picture;
    Signal<bool> m_clicked;
    bool m_isEnabled = false;
    QRgb m_colorEnabled = AirColorConst::WHITE;
    std::optional<QRgb> m_color;
};

class AirHelpButtonMediator : public MortiseSignalModuleMediator {
    Inject<AirHelpButtonView> m_view;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void clicked(bool on);
};

} // namespace air
