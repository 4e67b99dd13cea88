/*
 * Starts the electric step and answers what happens on its screen. The startup command adds the
 * view and requests the data; later ones place the footer and banner, relay the loader to the
 * other modules and supply help texts. Slider and price commands take a value from their event and
 * hand it to the model or the delegate, and the view follows through the model's events. The
 * mapping at the end separates the step's own bus from the one shared by the modules.
 */
#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/help/FAQModel.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/electric/AirContentPopinPrice.h"
#include "configurator/b2c/electric/AirElvoView.h"
#include "configurator/b2c/electric/ElvoCommands.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"

namespace b2c {

namespace {

// The start

class StepCommand : public ElvoCommand {
protected:
    Inject<DisplayObjectContainer> m_module;
    Inject<StepFrame> m_frame;
};

class B2CElvoStartupCommand : public StepCommand {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        dispatchToModules<FinanceEvent>(FinanceEvent::PREPARE);
        m_browseModel->awaitData();
        // The view is added before the data is requested, so that its mediator can be listening
        // when the answer comes.
        m_module->addChild(make<AirElvoView>());
        dispatch<Ask>(Ask::GET_DATAS);
        dispatchToModules<AirLayerEvent>(AirLayerEvent::SHOW_TIMELINE);
    }
};

class B2CElvoAddFooterCommand : public StepCommand {
public:
    void execute() override { m_frame->pinFooterOnBottom(m_module.ref()); }
};

class B2CElvoAnimationCompleteCommand : public StepCommand {
public:
    void execute() override {
        // The loader appears only if the data is still missing when the animation ends.
        if (!m_model->isDataSet()) dispatch<Overlay>(Overlay::SHOW_LOADER);
        m_frame->addBanner(m_module.ref());
        m_frame->showBanner();
    }
};

class AirElvoShowLoaderCommand : public Command {
public:
    // The step's own loader event goes no further than its context, so it is passed on to the
    // modules here.
    void execute() override { dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace()); }
};

class AirElvoHideLoaderCommand : public Command {
public:
    void execute() override { dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); }
};

class AirElvoGetFAQElementCommand : public StepCommand {
    Inject<FAQModel> m_help;

    void explain(const QString &title, const QString &name, QPointF place) {
        m_help->addElement({m_help->getNewElementId(), title, ElvoTexts::get(name), place});
    }

public:
    // Adds help only for what the visitor can see: the battery part if a battery is rented, the
    // services if there are some. A view that isn't ready is passed over, because the places are
    // worked out from its panel and grid.
    void execute() override {
        for (const auto &child : m_module->children()) {
            const auto view = child.as<AirElvoView>();
            if (!view || !view->isReady()) continue;
            const auto &grid = view->grid();
            if (m_model->isBatteryRented())
                explain(ElvoTexts::get(u"menu.title"_s), u"faq.battery"_s,
                        view->panel()->localToGlobal({0, byDensity(27)}));
            if (!m_model->servicesGridItemVo().isEmpty())
                explain(ConfiguratorBundleUtil::getString(u"nexil.b2c.elvo.title"_s), u"faq.services"_s,
                        grid->localToGlobal({grid->width() / 2, grid->height() * 0.6}));
        }
    }
};

// The sliders change only the screen: the terms are sent with the next service, or on leaving the step.

class AirElvoChangeDurationBatteryCommand : public ElvoCommand {
    Inject<Act> m_event;

public:
    void execute() override {
        const auto terms = m_event->value<YearlyTerms>();
        // Hands over both values as a pair, unlike the mileage command, which ignores the
        // duration. The casts cut off fractions, 36.9 becoming 36, and need values that aren't
        // negative.
        m_model->setCurrentDurationByMileageByYear(uint(terms.duration), uint(terms.mileageByYear));
    }
};

class AirElvoChangeMilieageBatteryCommand : public ElvoCommand {
    Inject<Act> m_event;

public:
    void execute() override {
        m_model->setCurrentMileageByYear(uint(m_event->value<YearlyTerms>().mileageByYear));
    }
};

// How prices are shown

class AirElvoOpenChangeMoneyPopinCommand : public Command {
    Inject<MediatorMap> m_mediators;

public:
    void execute() override {
        // The confirm button has no callback, and neither has a click beside the pop-in, so
        // nothing is applied or undone on closing. The choices arrive as separate events, handled
        // by the two commands below.
        const auto vo = AirPopInHelper::createPopInVo(
            ElvoTexts::get(u"popin-price.title"_s), {},
            {AirPopInHelper::confirmButton(ElvoTexts::get(u"popin-confirm.validate"_s))});
        vo->viewCustom = make<AirContentPopinPrice>(ElvoTexts::get(u"popin-price.message"_s));
        // The content is shown outside this step, so it takes along the step's mediator map, where
        // its mediator is registered.
        vo->mediatorMapCustom = m_mediators.ref();
        vo->backgroundCancelEnabled = true;
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW_CUSTOM, vo);
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::MORE_FEATURE_ELVO_OPTIONS);
    }
};

class AirElvoChangePriceTypeCommand : public ElvoCommand {
    Inject<Act> m_event;

public:
    void execute() override {
        // State 0 selects HT, any other TTC. The event must hold exactly an int: value() doesn't
        // convert, and a bool would make std::any_cast throw.
        PriceHelper::currentPriceType = m_event->value<int>() == 0 ? PriceType::HT : PriceType::TTC;
        // The price type is a global setting that the model doesn't watch, so it has to be told.
        m_model->updatePriceExtension();
    }
};

class AirElvoChangePriceCurrencyCommand : public ElvoCommand {
    Inject<Act> m_event;
    Inject<IConfigurationAMFDelegate> m_delegate;

public:
    void execute() override {
        // The format must have been set before the visitor can switch. State 0 takes its main
        // currency, any other the rated one.
        const auto &format = *PriceHelper::priceFormatInfos;
        m_delegate->changeCurrency(m_event->value<int>() == 0 ? format.currencySymbol
                                                              : format.ratedCurrencySymbol);
        m_model->updatePriceExtension();
    }
};

} // namespace

void mapElvoScreenCommands(Context &step) {
    using Start = ConfiguratorContextModuleEvent;
    using Act = AirElvoContextControllerEvent;
    using Overlay = AirElvoModulesControllerEvent;
    auto &own = step.commands();
    // Once, because a second run would add a second view and request the data again.
    own.map<Start, B2CElvoStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    own.map<Overlay, AirElvoShowLoaderCommand>(Overlay::SHOW_LOADER);
    own.map<Overlay, AirElvoHideLoaderCommand>(Overlay::HIDE_LOADER);
    own.map<Act, AirElvoChangeDurationBatteryCommand>(Act::BATTERY_SLIDER_DURATION_CHANGED);
    own.map<Act, AirElvoChangeMilieageBatteryCommand>(Act::BATTERY_SLIDER_MILIEAGE_CHANGED);
    own.map<Overlay, AirElvoOpenChangeMoneyPopinCommand>(Overlay::DISPLAY_POPIN_CHANGE_MONEY);
    own.map<Act, AirElvoChangePriceTypeCommand>(Act::UPDATE_PRICE_TYPE);
    own.map<Act, AirElvoChangePriceCurrencyCommand>(Act::UPDATE_PRICE_CURRENCY);

    auto &module = step.moduleCommands();
    // The footer and the banner are also placed once, each at its own moment of the step's
    // entrance.
    module.map<Event, B2CElvoAddFooterCommand>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, Times::Once);
    module.map<Event, B2CElvoAnimationCompleteCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                                       Times::Once);
    // Stays mapped, since help can be requested repeatedly and depends on the services present at
    // that moment.
    module.map<Event, AirElvoGetFAQElementCommand>(FAQEvent::GET_CURRENT_HELPS);
}

} // namespace b2c
