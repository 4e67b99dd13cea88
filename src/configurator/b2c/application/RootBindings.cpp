/*
 * Puts the application together by calling the features' bind functions one by one on the root
 * context. The sequence goes from models and settings through the shell to the single screens, and
 * it is at the same time the running order of commands that share an event. Moving a line can
 * therefore change what happens although everything still compiles. B2CNexilContext calls this
 * after the common commands are mapped.
 */
#include "configurator/b2c/application/RootBindings.h"

#include "configurator/air/component/WidgetsBindings.h"
#include "configurator/air/core/analytics/AnalyticsBindings.h"
#include "configurator/air/core/criterion/SelectionBindings.h"
#include "configurator/air/core/device/DeviceBindings.h"
#include "configurator/air/core/model/ModelsBindings.h"
#include "configurator/air/core/projection/ProjectionBindings.h"
#include "configurator/air/core/remote/RemoteBindings.h"
#include "configurator/air/core/settings/SettingsBindings.h"
#include "configurator/air/externalvisualization/TurntableBindings.h"
#include "configurator/air/faq/FAQBindings.h"
#include "configurator/air/internalvisualization/InteriorBindings.h"
#include "configurator/air/locale/LocaleBindings.h"
#include "configurator/air/multilang/MultiLangBindings.h"
#include "configurator/air/popin/PopInBindings.h"
#include "configurator/air/restart/RestartBindings.h"
#include "configurator/air/visualization/PicturesBindings.h"
#include "configurator/b2c/application/CloseCommand.h"
#include "configurator/b2c/apppopins/AppPopinsBindings.h"
#include "configurator/b2c/banner/BannerBindings.h"
#include "configurator/b2c/electric/ElectricBindings.h"
#include "configurator/b2c/equipmentmotor/EquipMotorBindings.h"
#include "configurator/b2c/finance/FinanceBindings.h"
#include "configurator/b2c/firstrun/FirstRunBindings.h"
#include "configurator/b2c/footer/FooterBindings.h"
#include "configurator/b2c/frame/FrameBindings.h"
#include "configurator/b2c/garage/GarageBindings.h"
#include "configurator/b2c/header/HeaderBindings.h"
#include "configurator/b2c/home/HomeBindings.h"
#include "configurator/b2c/leads/LeadsBindings.h"
#include "configurator/b2c/navigation/NavigationBindings.h"
#include "configurator/b2c/options/OptionsBindings.h"
#include "configurator/b2c/productplan/ProductPlanBindings.h"
#include "configurator/b2c/range/RangeBindings.h"
#include "configurator/b2c/rating/RatingBindings.h"
#include "configurator/b2c/recap/RecapBindings.h"
#include "configurator/b2c/standalone/StandaloneBindings.h"
#include "configurator/b2c/timeline/TimelineBindings.h"
#include "configurator/b2c/toolbox/ToolBoxBindings.h"
#include "configurator/b2c/vendormanager/VendorManagerBindings.h"
#include "configurator/b2c/videoplayer/VideoPlayerBindings.h"
#include "configurator/b2c/visualization/VisualizationBindings.h"
#include "configurator/b2c/webpopin/WebPopinBindings.h"
#include "configurator/b2cphone/legal/LegalBindings.h"
#include "configurator/b2cphone/opening/OpeningBindings.h"
#include "configurator/b2cphone/start/StartBindings.h"

namespace b2c {

// Commands of one event run in the order in which they are bound. No singleton is made before somebody asks
// for it.
void bindFeatures(Context &root) {
    // What everything stands on.
    bindModels(root);
    bindSettings(root);
    bindDevice(root);
    bindProjection(root);
    bindRemote(root);
    // The one call that gets no context, so unlike the others it is handed no injector and no
    // command map.
    bindWidgets();

    // The shell. Its order matters.
    bindAnalytics(root);
    bindFrame(root);
    bindNavigation(root);
    // Among its commands is the one that clears the loaded and started flags when the look of the
    // car changes. It has to stand above any feature that answers the same event by asking for new
    // pictures: the other way round, that request would still find the old flags, take the
    // pictures as present and load nothing.
    bindPictures(root);
    bindStart(root);
    bindRestart(root);
    bindLocale(root);
    bindSelection(root);
    bindShowroomAnalytics(root);
    bindOpening(root);
    bindStandalone(root);
    bindLegal(root);

    // For the showroom's staff.
    bindVendorManager(root);
    bindMultiLang(root);
    bindFAQ(root);

    // What the visitor sees, in the order in which he meets it.
    bindPopIn(root);
    bindWebPopin(root);
    bindTurntable(root);
    bindInterior(root);
    bindFirstRun(root);
    bindHome(root);
    bindRange(root);
    bindProductPlan(root);
    bindVideoPlayer(root);
    bindEquipMotor(root);
    bindOptions(root);
    bindElectric(root);
    bindFinance(root);
    bindGarage(root);
    bindVisualization(root);
    bindToolBox(root);
    bindRecap(root);
    bindHeader(root);
    bindFooter(root);
    bindBanner(root);
    bindTimeline(root);
    bindLeads(root);
    bindRating(root);
    bindAppPopins(root);
    // Listens to the window itself: its closing is stopped, and CloseCommand decides when the
    // application ends, after the car in progress has been handed over to be kept. The window has
    // to be open by now; where Window::opened() gives none, nothing is bound.
    bindClosing(root);
}

} // namespace b2c
