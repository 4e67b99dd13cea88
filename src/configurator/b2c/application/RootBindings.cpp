#include "configurator/b2c/application/RootBindings.h"

#include "configurator/air/component/AirComponentFactorySignature.h"
#include "configurator/air/core/analytics/AnalyticsCommands.h"
#include "configurator/air/core/application/AirAppStartupCommand.h"
#include "configurator/air/core/application/AirConfiguratorRemoteObject.h"
#include "configurator/air/core/application/AirNexilPlatformUtil.h"
#include "configurator/air/core/browse/BrowseCommands.h"
#include "configurator/air/core/criterion/ConfirmedChangeCommands.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/layers/AirApplicationMediator.h"
#include "configurator/air/core/layers/LayerCommands.h"
#include "configurator/air/core/layers/VideoCommands.h"
#include "configurator/air/core/model/AirAllCustomizationsModel.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/AirPriceModel.h"
#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/core/projection/B2BPingServerManager.h"
#include "configurator/air/core/visualization/VisualizationCommands.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"
#include "configurator/air/popin/AirPopInModule.h"
#include "configurator/air/visualization/VisualizationServices.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/frame/B2CBrowseModel.h"
#include "configurator/b2c/home/B2CHomeModule.h"
#include "configurator/b2cphone/analytics/ShowroomAnalyticsCommands.h"
#include "configurator/b2cphone/application/CachedRefreshCommands.h"
#include "configurator/b2cphone/application/LegalCommands.h"
#include "configurator/b2cphone/application/LinkCommands.h"
#include "configurator/b2cphone/application/ModelCommands.h"
#include "configurator/b2cphone/application/RestartCommands.h"
#include "configurator/b2cphone/application/ServerCommands.h"
#include "configurator/b2cphone/application/StartupCommands.h"
#include "configurator/common/core/data/DataCommands.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/legal/Co2EfficiencyCommands.h"
#include "configurator/common/core/links/LinkCommands.h"
#include "configurator/common/core/start/StartCommands.h"
#include "platform/device/DeviceProfile.h"

namespace b2c {

// Classes

void registerClasses() {
    auto &factory = MortiseFactory::getInstance();
    factory.setClass<IBrowseOriginSignature, ModuleOriginSignature>();
    factory.setClass<IAirModuleAnimationType, ModuleAnimationType>();
    factory.setClass<IPopInModule, AirPopInModule>();
    factory.setClass<IHomeModule, B2CHomeModule>();
    factory.setClass<IExternalVisualizationModule, AirExternalVisualizationModule>();
    make<AirComponentFactorySignature>();
}

void mapModuleTypes(ViewMap &views) {
    views.map<IEquipmentsMotorsModule>();
    views.map<IConfChooserModule>();
    views.map<IExternalVisualizationModule>();
    views.map<IFAQModule>();
    views.map<IHeaderModule>();
    views.map<IHeaderCommonModule>();
    views.map<IFooterModule>();
    views.map<IFinanceModule>();
    views.map<IInnovationModule>();
    views.map<IInternalVisualizationModule>();
    views.map<IMoreFeatureModule>();
    views.map<IMotorsModule>();
    views.map<IEquipmentsModule>();
    views.map<IOptionsModule>();
    views.map<IPopInModule>();
    views.map<IRecapModule>();
    views.map<IToolBoxModule>();
    views.map<ITimelineModule>();
    views.map<IVisualizationModule>();
    views.map<ICarFamiliesChooserModule>();
    views.map<ICarModelsChooserModule>();
    views.map<IElvoModule>();
    views.map<IMultiLangModule>();
    views.map<IHomeModule>();
    views.map<IMyGarageModule>();
    views.map<IProductPlanModule>();
    views.map<IInitSettingsModule>();
}

// Objects that live as long as the application. None is made before somebody asks for it: the first delegate
// must not be asked for before the settings name the server.

static void mapServer(Injector &injector) {
    injector.mapSingleton<IConfiguratorRemoteObject, AirConfiguratorRemoteObject>();
    injector.mapSingleton<IConfigurationAMFDelegate, AirConfigurationAMFDelegateImpl>();
    injector.mapSingleton<AirGetPlatformStatusAMFDelegateImpl>();
    injector.mapSingleton<AirGetUrlServicesAMFDelegateImpl>();
    injector.mapSingleton<AirSelectLocaleAMFDelegateImpl>();
    mapFeatureDelegates(injector);
    mapLinkDelegates(injector);
    mapCriterionDelegates(injector);
    injector.mapSingleton<ISelectCriterionAMFDelegate, AirSelectCriterionAMFDelegateImpl>();
}

static void mapApplication(Injector &injector) {
    injector.mapSingleton<AirNexilPlatformUtil>();
    injector.mapSingleton<AirApplicationConfigurationService>();
    injector.mapSingleton<IAirLoadingBundleService>();
    injector.mapSingleton<IAirApplicationStateModel, AirApplicationStateModel>();
    injector.mapSingleton<IAirConfigXmlManager>();
    injector.mapSingleton<IAirConfigBaseXmlManager>();
    injector.mapSingleton<AirCountriesXmlManager>();
    injector.mapSingleton<InitSettingsModel>();
    injector.mapSingleton<AirSelectLocaleTimerManager>();
    injector.mapSingleton<AirRestartApplicationManager>();
    injector.mapSingleton<AirAnalyticsManager>();
}

static void mapDevice(Injector &injector) {
    injector.mapSingleton<IAirSettingsManager, AirSettingsManager>();
    injector.mapSingleton<IAirDetectionManager, AirEmptyDetectionManager>();
    injector.mapSingleton<IAirNetworkInterfaceManager, AirNetworkInterfaceManager>();
    if (!DeviceProfile::current().isDesktop()) {
        injector.mapSingleton<IAirDetectionManager, AirDetectionManager>();
        injector.mapSingleton<IAirNetworkInterfaceManager, MobileNetworkInterfaceManager>();
        if (DeviceProfile::current().isIos())
            injector.mapSingleton<IAirSettingsManager, AirMobileSettingsManager>();
    }
    injector.mapSingleton<IAirProjectionManager, AirEmptyProjectionManager>();
    injector.mapSingleton<IAirPingServerManager>();
}

static void mapConfiguration(Injector &injector) {
    injector.mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
    injector.mapSingleton<DataTypesCoreModel>();
    injector.mapSingleton<AirServicesModulesDataCacheModel>();
    injector.mapSingleton<AirServicesDataAvailableModel>();
    injector.mapSingleton<IAirCarChooserModel>();
    injector.mapSingleton<AirPriceModel>();
    injector.mapSingleton<AirAllCustomizationsModel>();
    injector.mapSingleton<IFinanceModel>();
    injector.mapSingleton<FooterPriceDataModel>();
}

static void mapNavigation(Injector &injector) {
    injector.mapSingleton<IAirBrowseModel, B2CBrowseModel>();
    injector.mapSingleton<HistoryNavigationModel>();
    injector.mapSingleton<HardwareButtonsManager>();
}

void mapSingletons(Injector &injector) {
    mapServer(injector);
    mapApplication(injector);
    mapDevice(injector);
    mapVisualizationServices(injector);
    mapConfiguration(injector);
    mapNavigation(injector);
    injector.get<AirNexilPlatformUtil>(); // its class is asked for it
}

// Commands

static void mapStart(CommandMap &commands, CommandMap &moduleCommands) {
    using E = AirApplicationEvent;
    commands.map<ContextEvent, StartupCommand>(ContextEvent::STARTUP_COMPLETE, Times::Once);
    moduleCommands.map<InitSettingsFormEvent, InitSettingsUpdateCommand>(
        InitSettingsFormEvent::VALIDATE_SETTINGS, Times::Once);
    commands.map<E, AppSettingsCompleteCommand>(E::SETTINGS_COMPLETE);
    moduleCommands.map<E, AppLoadVersionningCommand>(E::LOAD_VERSIONING);
    commands.map<E, LoadVersionningCompleteCommand>(E::LOAD_VERSIONING_FINISH);
    commands.map<AirPlatformEvent, AirGetPlatformStatusCommand>(AirPlatformEvent::GET_STATUS);
    commands.map<AirPlatformEvent, AirGetPlatformStatusResultCommand>(AirPlatformEvent::GET_STATUS_RESULT);
    commands.map<AirPlatformEvent, ErrorBootServiceCommand>(AirPlatformEvent::ERROR_STATUS_RESULT);
    commands.map<AirUrlServicesEvent, AirGetUrlServicesCommand>(AirUrlServicesEvent::GET_URL_SERVICES);
    commands.map<AirUrlServicesEvent, AirResultUrlServicesCommand>(AirUrlServicesEvent::RESULT_URL_SERVICES);
    commands.map<AirUrlServicesEvent, ErrorBootServiceCommand>(AirUrlServicesEvent::ERROR_URL_SERVICES);
    commands.map<E, AirAppLoadConfigurationCommand>(E::LOAD_CONFIGURATION);
    commands.map<E, AppLoadConfigFinishCommand>(E::LOAD_CONFIGURATION_FINISH);
    commands.map<E, AirAppCheckNetworkConnectionCommand>(E::LOAD_CONFIGURATION_FINISH, Times::Once);
    commands.map<E, AirStartBrowseApplicationCommand>(E::START_BROWSE_APPLICATION);
    commands.map<GetFamiliesModelEvent, GetFamiliesModelCommand>(GetFamiliesModelEvent::GET_FAMILIES_MODEL);
    commands.map<AirDesktopOrientionChangeEvent, AirCheckOrientationCommand>(
        AirDesktopOrientionChangeEvent::ORIENTATION_CHANGE);
    commands.map<E, ResetApplicationCommand>(E::RESET_APPLICATION);
    moduleCommands.map<E, RestartApplicationCommand>(E::RESTART_APPLICATION);
}

static void mapLocale(CommandMap &commands, CommandMap &moduleCommands) {
    using E = AirSelectLocaleEvent;
    moduleCommands.map<E, AirSelectLocaleCommand>(E::SELECT_LOCALE);
    moduleCommands.map<E, AirSelectLocaleCommand>(E::REFRESH_LOCALE);
    commands.map<E, AirSelectLocaleCommand>(E::REFRESH_LOCALE);
    moduleCommands.map<E, AirRestartLocaleTimerCommand>(E::RESULT_SELECT_LOCALE);
    moduleCommands.map<E, AirRestartLocaleTimerCommand>(E::RESULT_REFRESH_LOCALE);
}

static void mapModelConfiguration(CommandMap &commands, CommandMap &moduleCommands) {
    using E = AirApplicationEvent;
    using Opened = ConfiguratorApiServiceImplEvent;
    moduleCommands.map<ParseFamiliesDataEvent, ParseFamiliesDataCommand>(
        ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST);
    moduleCommands.map<ParseModelsDataEvent, AirParseModelsDataCommand>(
        ParseModelsDataEvent::PARSE_MODELS_REQUEST);
    commands.map<E, AirLoadModelConfigurationCommand>(E::LOAD_MODEL_CONFIGURATION);
    moduleCommands.map<E, AirLoadModelConfigurationCommand>(E::LOAD_MODEL_CONFIGURATION);
    commands.map<GetInitConfigEvent, GetInitConfigCommand>(GetInitConfigEvent::GET_INIT_CONFIG);
    moduleCommands.map<Opened, AirInitConfigCompleteCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
    commands.map<E, B2CStartModelConfigurationCommand>(E::START_MODEL_CONFIGURATION);
    moduleCommands.map<Co2EfficiencyEvent, Co2EfficiencyRequestCommand>(Co2EfficiencyEvent::REQUEST);
    moduleCommands.map<Co2EfficiencyEvent, AirCo2EfficiencyResultCommand>(Co2EfficiencyEvent::RESULT);
    moduleCommands.map<AirPopInEvent, ShowTechMentionPopinCommand>(AirPopInEvent::SHOW_TECH_MENTION);
}

static void mapLinks(CommandMap &moduleCommands) {
    using Shared = SharedURIServiceEvent;
    using Link = GetConfFromURIServiceEvent;
    moduleCommands.map<Shared, AppGetSharedURICommand>(Shared::GET_URI_CONFIGURATION);
    moduleCommands.map<Shared, AppGetSharedURIResultCommand>(Shared::RESULT_URI_CONFIGURATION);
    moduleCommands.map<Link, GetConfigurationFromUriCommand>(Link::GET_CONFIGURATION_FROM_URI);
    moduleCommands.map<Link, AppResultGetConfFromUriCommand>(Link::GET_CONFIGURATION_FROM_URI_RESULT);
    moduleCommands.map<Link, FaultGetConfFromUriCommand>(Link::GET_CONFIGURATION_FROM_URI_FAULT);
    moduleCommands.map<GetEquipmentsDataEvent, GetEquipmentsDataCoreCommand>(
        GetEquipmentsDataEvent::GET_EQUIP_DATA_EVENT);
    moduleCommands.map<ParseEquipmentsDataEvent, AirURIParseEquipmentsDataCommand>(
        ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST);
}

static void mapSelection(CommandMap &moduleCommands) {
    using One = CriterionEvent;
    using Several = CriterionListEvent;
    using Confirmed = ConfirmedCriterionEvent;
    moduleCommands.map<One, AddCriterionCommand>(One::ADD_CRITERION_EVENT);
    moduleCommands.map<Several, AddCriterionListCommand>(Several::ADD_CRITERION_LIST_EVENT);
    moduleCommands.map<One, RemoveCriterionCommand>(One::REMOVE_CRITERION_EVENT);
    moduleCommands.map<Several, RemoveCriterionListCommand>(Several::REMOVE_CRITERION_LIST_EVENT);
    moduleCommands.map<Confirmed, AirAddConfirmedCriteriaCommand>(Confirmed::ADD_CONFIRM_CRITERIA_EVENT);
    moduleCommands.map<Confirmed, AirRemoveConfirmedCriterionCommand>(
        Confirmed::REMOVE_CONFIRMED_CRITERION_EVENT);
    moduleCommands.map<One, AirResetCriterionCommand>(One::RESET_CRITERIA_EVENT);
    mapCachedRefreshCommands(moduleCommands);
}

void mapCommands(CommandMap &commands, CommandMap &moduleCommands) {
    mapAnalyticsCommands(moduleCommands); // they tell what was before the others change it
    mapLayerCommands(moduleCommands);
    mapVideoCommands(moduleCommands);
    mapHelpCommands(moduleCommands);
    mapBrowseCommands(moduleCommands);
    mapVisualizationCommands(commands, moduleCommands);
    mapStart(commands, moduleCommands);
    mapLocale(commands, moduleCommands);
    mapSelection(moduleCommands);
    mapShowroomAnalyticsCommands(moduleCommands); // a page is told before what its opening leads to
    mapModelConfiguration(commands, moduleCommands);
    mapLinks(moduleCommands);
}

void mapMediators(MediatorMap &mediators) {
    mediators.map<B2CApplicationViewController, AirApplicationMediator>();
}

} // namespace b2c
