#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace b2c {

// What the banner says of the current model: its eco-bonus, where the language bundle knows of one.
class B2CEcoBonusModel : public virtual Object {
public:
    bool canBeDisplayed() const;
    AirConfiguratorTextVO text() const;
    QRgb bgColor() const;
    double bannerHeight() const;
};

// A coloured strip with one centred line. It takes no input.
class BonusEcoView : public MortiseSprite {
public:
    BonusEcoView(double width, double height);

    void updateBgColor(QRgb color);
    void updateText(const AirConfiguratorTextVO &text);
    void show();
    void hide();
    void dispose() override;

private:
    const Ref<Bitmap> m_background;
    const Ref<AirConfiguratorText> m_label = make<AirConfiguratorText>();
};

class InfoBannerContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapCommands() override;
};

// A strip across the screen just below the header. Each step has one of its own, which ends with the step's
// view; it shows nothing before its first InfoBannerEvent.
class B2CInfoBannerModule : public ModuleOf<InfoBannerContext> {
public:
    Ref<BonusEcoView> banner;
};

} // namespace b2c
