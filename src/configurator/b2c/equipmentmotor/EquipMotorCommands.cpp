/*
 * Carries the step from its start to its validation through short commands, tied to events by the
 * mapping functions at the end. Startup obtains the levels and the motors; each list, once parsed,
 * sends out a price request, and the answer is divided between the two managers before finance
 * offers are requested. What lasts between commands sits in the injected models, above all in the
 * step's model and its two managers. Commands mapped on the context answer dispatch(), those
 * mapped on the modules answer dispatchToModules(), so a command must be mapped on the side its
 * event is sent to.
 */
#include "configurator/b2c/equipmentmotor/EquipMotorCommands.h"

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/MissingCriteria.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/equipmentmotor/B2CEquipmentMotorsView.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/footer/PromoPopinEvent.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"
#include "configurator/common/core/data/DataCommands.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/model/DataTypesCoreModel.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

class StepCommand : public Command {
protected:
    B2CExpandEquipmentManager &levels() const { return m_model->equipmentModel().manager(); }
    B2CExpandMotorsManager &motors() const { return m_model->motorModel().manager(); }
    bool hasLists() const { return levels().dataParsed && motors().dataParsed; }
    // Called after each parse, in whichever order the lists come. The first one finds the other's
    // dataParsed still unset and leaves the loader up; the second takes it away.
    void listCame() {
        if (hasLists()) dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    }

    Inject<B2CEquipMotorModel> m_model;
};

// The start

class AirEquipMotorStandaloneCommand : public Command {
    Inject<DataTypesCoreModel> m_dataTypes;

public:
    void execute() override { m_dataTypes->currentDatasTypes = m_dataTypes->equipmentsAndMotors; }
};

// Each list comes from the cache, or else from the server.
class AirEquipMotorStartupCommand : public Command {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<MissingCriteria> m_missing;

public:
    void execute() override {
        // A cached list goes out with the event that starts the parsing, so it gets its price
        // request and its loader check too. The two kinds are decided apart: with the levels
        // cached and the motors not, the levels are parsed without a fetch and only the motors are
        // requested.
        if (const auto levels = m_cache->equipments)
            dispatchToModules<ParseEquipmentsDataEvent>(ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST,
                                                        levels);
        else
            dispatch<GetEquipmentsDataEvent>(GetEquipmentsDataEvent::GET_EQUIP_DATA_EVENT);
        if (const auto motors = m_cache->motors)
            dispatchToModules<ParseMotorsDataEvent>(ParseMotorsDataEvent::PARSE_MOTORS_REQUEST, motors);
        else
            dispatch<GetMotorsDataEvent>(GetMotorsDataEvent::GET_MOTORS_DATA_EVENT);
        m_missing->renewLevels();
    }
};

class B2CEquipmentMotorStartupCommand : public StepCommand {
    Inject<CommandMap> m_commands;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<B2CEquipMotorHelpModel> m_helpModel;
    Inject<ICommonFooterModel> m_footerModel;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        dispatchToModules<FinanceEvent>(FinanceEvent::PREPARE);
        // The counterpart is dataHasCome() in the command that parses the prices: the wait ends
        // with the prices, not with the lists.
        m_browseModel->awaitData();
        // Run through the command map because its fields are injected; it isn't tied to an event.
        // It sends events of its own, so the list commands must be mapped before this point.
        m_commands->execute<AirEquipMotorStartupCommand>();
        m_helpModel->init();
        m_footerModel->init();
        // Added last, so that what the view brings with it meets help and footer models that are
        // already initialised.
        m_module->addChild(make<B2CEquipmentMotorsView>());
    }
};

class B2CEquipMotorAnimationCompleteCommand : public StepCommand {
    Inject<StepFrame> m_frame;

public:
    void execute() override {
        // The lists may be in before the animation ends, for instance from the cache. A loader
        // shown then could stay up, since the listCame() that hides it has already run.
        if (!hasLists()) dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        dispatchToModules<AirLayerEvent>(AirLayerEvent::SHOW_TIMELINE);
        m_frame->holdExitToRecap();
        m_frame->showBanner();
    }
};

// The lists

class GetMotorsDataCommand : public StepCommand {
    Inject<IMotorizationAMFDelegate> m_delegate;

public:
    void execute() override { m_delegate->loadMotorizationData(m_model->configuration()); }
};

class ParseEquipmentsDataCommand : public StepCommand {
    Inject<ParseEquipmentsDataEvent> m_event;

public:
    void execute() override {
        levels().parseData(m_event->equipmentsToParse);
        // The codes are read after parseData(), because the request has to name the levels that
        // have just come.
        dispatch<GetEquipmentsCalculatedPricesEvent>(
            GetEquipmentsCalculatedPricesEvent::GET_EQUIP_PRICE_EVENT, m_model->configuration(),
            levels().getCriterionCodes());
        listCame();
    }
};

class ParseMotorsDataGetPricesCommand : public StepCommand {
    Inject<ParseMotorsDataEvent> m_event;

public:
    void execute() override {
        motors().parseData(m_event->motorsToParse);
        dispatch<GetMotorsCalculatedPricesEvent>(GetMotorsCalculatedPricesEvent::GET_MOTOR_PRICE_EVENT,
                                                 m_model->configuration(), motors().getCriterionCodes());
        listCame();
    }
};

// After a confirmed change. A chooser that holds a choice asks for the new prices itself; after a mere filter
// none does.
class RefreshListsCommand : public StepCommand {
    Inject<MissingCriteria> m_missing;

public:
    void execute() override {
        m_missing->renewLevels();
        // Each manager is updated before its event goes out. In the reverse order, a listener that
        // reads the manager on hearing the event would still find the state before the change.
        levels().configurationChanged();
        dispatch<RefreshEquipmentsDataCompleteEvent>(
            RefreshEquipmentsDataCompleteEvent::REFRESH_EQUIPMENTS_DATA_COMPLETE_EVENT);
        motors().configurationChanged();
        dispatch<RefreshMotorsDataCompleteEvent>(
            RefreshMotorsDataCompleteEvent::REFRESH_MOTORS_DATA_COMPLETE_EVENT);
        // Both must be without a choice. With a level chosen and no motor, the level's chooser
        // already asks, and a call here would make a second request for the same change.
        if (!levels().hasSelection() && !motors().hasSelection()) m_model->requestPrices();
    }
};

class RenewPreviewsCommand : public StepCommand {
public:
    void execute() override { levels().loadPreviews(true); }
};

class B2CEquipmentReloadImageCommand : public StepCommand {
public:
    void execute() override { m_model->equipmentModel().reloadBannerImage(); }
};

// Prices and monthly offers

class B2CGetEquipmentsCalculatedPricesCommand : public StepCommand {
    Inject<GetEquipmentsCalculatedPricesEvent> m_event;

public:
    // The codes go to the model and not straight to the delegate, because levels and motors travel
    // in one joint request. That request comes back as B2CEquipMotorGetVCDPricesEvent, which is
    // what reaches the server.
    void execute() override { m_model->mapEquipmentsCriteriaBeforeGetPrices(m_event->criterionCodes); }
};

class B2CGetMotorsCalculatedPricesCommand : public StepCommand {
    Inject<GetMotorsCalculatedPricesEvent> m_event;

public:
    void execute() override { m_model->mapMotorsCriteriaBeforeGetPrices(m_event->criterionCodes); }
};

class B2CEquipmentMotorGetVCDPricesCommand : public Command {
    Inject<B2CEquipMotorGetVCDPricesEvent> m_event;
    Inject<ILoadResultingVCDPricesAMFDelegate> m_delegate;

public:
    void execute() override {
        m_delegate->loadResultingBaseVCDPrices(m_event->currentConfiguration, m_event->criterionCodes);
    }
};

class B2CEquipmentMotorParseVCDPricesCommand : public StepCommand {
    Inject<ParseResultingVCDPricesEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        const auto levelPrices = Map<QString, DVCDPrice>::of(), motorPrices = Map<QString, DVCDPrice>::of();
        // The answer mixes both kinds. A code that the levels' manager knows is a level's, and any
        // other counts as a motor's: with levels A and B, prices for A and X put A in the first
        // map and X in the second. This relies on the levels having been parsed, as no code would
        // be recognised before.
        for (const auto &[code, price] : m_event->criterionPrices)
            (levels().getCriterionByCode(code) ? levelPrices : motorPrices).put(code, price);
        levels().updatePrices(levelPrices);
        motors().updatePrices(motorPrices);
        // Comes after both updates, so that whoever was waiting finds the prices of levels and
        // motors in place.
        m_browseModel->dataHasCome();
        // The finance command builds its request from the codes and prices in the managers, so it
        // can only follow the updates above.
        dispatch<GetEquipmentsFinanceInfosEvent>(
            GetEquipmentsFinanceInfosEvent::GET_EQUIPMENTS_FINANCE_INFO_EVENT);
    }
};

class B2CGetEquipmentsFinanceInfoCommand : public StepCommand {
public:
    void execute() override {
        if (!ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated) return;
        // The constant is a handle to the map, so entries can still be added. The motors join the
        // levels in it and one request covers both; a code found on both sides would keep the
        // motor's parameters.
        const auto versions = levels().getCriterionMapCodesPrices();
        for (const auto &[code, parameters] : motors().getCriterionMapCodesPrices())
            versions.put(code, parameters);
        // Without a single code on either side, no request is sent.
        if (!versions.isEmpty()) dispatchToModules<LoadMultipleDefaultOfferEvent>(versions);
    }
};

class B2CParseEquipmentsFinanceDataCommand : public StepCommand {
    Inject<ParseEquipmentsFinanceDataEvent> m_event;

public:
    void execute() override {
        // Unlike the prices, the offers aren't divided by kind: both managers receive the full
        // set, as the request covered levels and motors together.
        levels().updateFinanceData(m_event->offers);
        motors().updateFinanceData(m_event->offers);
    }
};

class EquipmentFinanceResetCommand : public Command {
    Inject<FinanceModel> m_finance;

public:
    // Only a flag is raised, so no finance request goes out at this point.
    void execute() override { m_finance->forceReloadSimulator = true; }
};

// Filters, the way on, the footer

class EquipmentFilterCommand : public StepCommand {
    Inject<EquipmentEvent> m_event;

public:
    void execute() override {
        // The id of the box serves as the filter's code. One that matches no filter of the levels
        // ends here, before an event is sent.
        const auto filter = levels().getFilterByCode(m_event->data->id);
        if (!filter) return;
        // A filter is added to or removed from the configuration like any other criterion. Turning
        // a box on ends with the event; only turning it off goes on to show the loader, placed by
        // the shared margins.
        if (m_event->data->selected) {
            dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, filter);
            return;
        }
        dispatchToModules<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, filter);
        const auto &place = AirPositionLoaderModel::getInstance();
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER, place.LOADER_MARGIN_LEFT,
                                                place.LOADER_MARGIN_BOTTOM);
    }
};

class B2CEquipmentMotorValidateCommand : public Command {
public:
    void execute() override {
        // The loader goes up before the order to open the configurator, so it already covers the
        // change of layer.
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        dispatchToModules<AirLayerEvent>(AirLayerEvent::OPEN_CONFIGURATOR);
    }
};

// The footer knows the step's orders by the same names.
class B2CEquipMotorFooterCommand : public Command {
    Inject<B2CEquipmentMotorEvent> m_event;

public:
    // Only the type is carried over: UNPIN_FOOTER leaves as a FooterPriceModuleEvent of type
    // "unpinFooter". Changing that string on one side alone would break the link without an error
    // from the compiler.
    void execute() override { dispatchToModules<FooterPriceModuleEvent>(m_event->type()); }
};

void mapListCommands(CommandMap &context, CommandMap &modules) {
    context.map<GetEquipmentsDataEvent, GetEquipmentsDataCoreCommand>(
        GetEquipmentsDataEvent::GET_EQUIP_DATA_EVENT, Times::Once);
    context.map<GetMotorsDataEvent, GetMotorsDataCommand>(GetMotorsDataEvent::GET_MOTORS_DATA_EVENT,
                                                          Times::Once);
    modules.map<ParseEquipmentsDataEvent, ParseEquipmentsDataCommand>(
        ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST, Times::Once);
    // Not limited to one run, unlike the levels' parsing: a later list of motors is parsed as well
    // and asks for its prices again.
    modules.map<ParseMotorsDataEvent, ParseMotorsDataGetPricesCommand>(
        ParseMotorsDataEvent::PARSE_MOTORS_REQUEST);
    // Mapped on the plain Event because the command reads nothing from it; the type alone sets it
    // off.
    modules.map<Event, RefreshListsCommand>(RefreshCriterionEvent::REFRESH_EQUIPMENTS_MOTORS_CRITERIA_EVENT);
    modules.map<Event, RenewPreviewsCommand>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
    context.map<EquipmentEvent, B2CEquipmentReloadImageCommand>(EquipmentEvent::RELOAD_IMAGE);
}

// The mappings stand in the order in which the chain runs: a request for either kind, the joint
// request, the parsing of the answer, then the finance offers. None is limited to one run, since a
// changed configuration can start the chain again.
void mapPriceCommands(CommandMap &context, CommandMap &modules) {
    context.map<GetEquipmentsCalculatedPricesEvent, B2CGetEquipmentsCalculatedPricesCommand>(
        GetEquipmentsCalculatedPricesEvent::GET_EQUIP_PRICE_EVENT);
    context.map<GetMotorsCalculatedPricesEvent, B2CGetMotorsCalculatedPricesCommand>(
        GetMotorsCalculatedPricesEvent::GET_MOTOR_PRICE_EVENT);
    context.map<B2CEquipMotorGetVCDPricesEvent, B2CEquipmentMotorGetVCDPricesCommand>(
        B2CEquipMotorGetVCDPricesEvent::GET_VCD_PRICE_EVENT);
    modules.map<ParseResultingVCDPricesEvent, B2CEquipmentMotorParseVCDPricesCommand>(
        ParseResultingVCDPricesEvent::PARSE_VCD_PRICES_EVENT);
    context.map<Event, B2CGetEquipmentsFinanceInfoCommand>(
        GetEquipmentsFinanceInfosEvent::GET_EQUIPMENTS_FINANCE_INFO_EVENT);
    modules.map<ParseEquipmentsFinanceDataEvent, B2CParseEquipmentsFinanceDataCommand>(
        ParseEquipmentsFinanceDataEvent::PARSE_EQUIPMENTS_FINANCE_DATA_EVENT);
    context.map<EquipmentFinanceResetEvent, EquipmentFinanceResetCommand>(EquipmentFinanceResetEvent::RESET);
}

} // namespace

void mapEquipMotorCommands(CommandMap &context, CommandMap &modules) {
    using Start = ConfiguratorContextModuleEvent;
    using Step = B2CEquipmentMotorEvent;
    // The limit matters here: a second run would add a second view to the module.
    context.map<Start, B2CEquipmentMotorStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    modules.map<AirBrowseEvent, B2CEquipMotorAnimationCompleteCommand>(
        AirBrowseEvent::MODULE_ANIMATION_COMPLETE, Times::Once);
    mapListCommands(context, modules);
    mapPriceCommands(context, modules);

    context.map<AirSelectCriterionEvent, AirSelectCriterionCommand>(AirSelectCriterionEvent::SELECT);
    context.map<EquipmentEvent, EquipmentFilterCommand>(EquipmentEvent::FILTER);
    context.map<PromoPopinEvent, OpenPopinPromoCommand>(PromoPopinEvent::OPEN_POPIN_PROMO);
    context.map<Step, B2CEquipmentMotorValidateCommand>(Step::VALIDATE);
    // Each of the two orders reaches the footer at most once, however often the step sends it. The
    // limits are separate, so unpinning the footer doesn't use up hiding its price.
    context.map<Step, B2CEquipMotorFooterCommand>(Step::UNPIN_FOOTER, Times::Once);
    context.map<Step, B2CEquipMotorFooterCommand>(Step::HIDE_FOOTER_PRICE, Times::Once);
}

// Kept apart from the other mappings because the context calls it only from mappingsStandalone().
void mapEquipMotorStandaloneCommands(CommandMap &modules) {
    modules.map<ConfiguratorApiServiceImplEvent, AirEquipMotorStandaloneCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, Times::Once);
}

} // namespace b2c
