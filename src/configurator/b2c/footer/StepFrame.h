#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/b2c/banner/InfoBannerModule.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace b2c {

// What every step does with the footer and the banner; a step injects it. A holder is on the stage.
class StepFrame : public ConfiguratorActor {
public:
    using Holder = Ref<IDisplayObjectContainer>;

    // The one footer. It outlives every holder, and its height is right once a step has taken it.
    Ref<IFooterModule> footer() const;

    // Price and leads at the lower edge of the screen. Take it at GET_MODULE_BITMAP_DATA_IN, so that it
    // slides in with the step.
    void pinFooterOnBottom(const Holder &holder);
    // Price and leads below the header and the banner.
    void pinFooterOnTop(const Holder &holder);
    // The leads alone, at the origin of footer(), which the step then moves below its content.
    void unpinFooter(const Holder &holder);
    // Pinned as it was.
    void takeFooter(const Holder &holder, double y = 0);

    // From now on the way into the recap waits until the footer has slid out. Ask when the step has slid in.
    void holdExitToRecap();

    // A new banner, which ends with its holder and places itself below the header. It stays hidden until
    // showBanner(), and for a model of which there is nothing to say.
    Ref<B2CInfoBannerModule> addBanner(const Holder &holder);
    void showBanner();
    double bannerRoom() const; // its height, or 0 for such a model

private:
    void order(const QString &type) { dispatchToModules<FooterPriceModuleEvent>(type); }
    void showPrice();

    Inject<IAirApplicationViewController> m_rootView;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<B2CEcoBonusModel> m_bannerModel;
};

} // namespace b2c
