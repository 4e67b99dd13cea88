/*
 * Maps what the footer reacts to and holds the commands that do it. Orders from the steps and news
 * about prices, browsing and finance arrive on the module bus; startup, taps and height changes
 * arrive on the footer's own bus. Most commands only pass the call to B2CFooterModel, whose events
 * then reach the view, and a few send events themselves. Browsing is the delicate part: a visitor
 * on the way into or out of the recap is held until the footer has slid away, so the commands
 * there keep checking whether somebody still waits.
 */
#include "configurator/b2c/footer/FooterCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2c/footer/B2CFooterModel.h"
#include "configurator/b2c/footer/B2CFooterView.h"
#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/footer/PromoPopinEvent.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

using Order = FooterPriceModuleEvent;

// Gives the footer's commands its model, the browse state and the module that holds the view.
class FooterCommand : public Command {
protected:
    // Where the visitor has asked to go, while the step on the screen holds him back.
    AirModuleOrigin heldDestination() const {
        // Nobody waiting gives a default origin, which the callers test as false.
        const auto &exit = m_browseModel->delegateQuitModuleVo();
        return exit ? exit->nextModuleOrigin : AirModuleOrigin();
    }

    Inject<B2CFooterModel> m_model;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<DisplayObjectContainer> m_module;
};

class B2CFooterStartupCommand : public FooterCommand {
    Inject<B2CFooterHelpModel> m_helpModel;

public:
    void execute() override {
        // The help is announced before the view is added, since adding the view brings its
        // mediator to life.
        m_helpModel->init();
        m_module->addChild(make<B2CFooterView>());
    }
};

// Its place

class B2CFooterPinCommand : public FooterCommand {
    Inject<Order> m_order;

public:
    void execute() override {
        using Pin = ICommonFooterModel::Pin;
        // Only three order types are mapped to this command, so whatever is neither top nor bottom
        // is the unpin order.
        const Pin pin = m_order->type() == Order::PIN_FOOTER_ON_TOP      ? Pin::Top
                        : m_order->type() == Order::PIN_FOOTER_ON_BOTTOM ? Pin::Bottom
                                                                         : Pin::None;
        // On top the shadow is always on and at the bottom always off; only an unpinned footer
        // follows the order. It is set before the pin, because the pin event makes the view read
        // both.
        m_model->updateBottomShadow(pin == Pin::None ? m_order->showBottomShadow : pin == Pin::Top);
        m_model->updateFooterBehaviour(pin);
    }
};

class B2CFooterPriceRemoveCommand : public FooterCommand {
public:
    void execute() override {
        // The footer may be held by nobody, and then there is nothing to do. It is only detached
        // and can be taken up by the next step.
        if (const auto holder = m_module->parent()) holder->removeChild(m_module.ref());
    }
};

class B2CFooterUpdateHeightCommand : public FooterCommand {
public:
    // The module's height is that of its first child, the view, so a hidden price and the shade do
    // not count in the published value.
    void execute() override { ConfiguratorVarsSingleton::getInstance().heightFooter = m_module->height(); }
};

// A slide that a visitor waits for goes on: nothing else would let him go.
class B2CResetFooterBrowsePositionCommand : public FooterCommand {
public:
    void execute() override {
        if (!heldDestination()) dispatch<B2CFooterEvent>(B2CFooterEvent::RESET_ANIMATION_POSITION);
    }
};

// The ways into the recap and out of it are held back until the footer has left the screen.
class B2CFooterBrowseModuleCommand : public FooterCommand {
    Inject<AirBrowseEvent> m_event;
    Inject<B2CFooterHelpModel> m_helpModel;

public:
    void execute() override {
        const auto from = m_browseModel->currentModuleOrigin(), to = m_event->moduleOrigin;
        // Such an event stays within the current step, so neither the bubble nor the footer has to
        // go.
        if (to == from && m_event->properties) return;
        // The bubble belongs to the visualization and is withdrawn on the way to any other step,
        // whether or not a visitor is held.
        if (to != AirModuleOrigin::VISUALIZATION) m_helpModel->withdraw();
        if (!heldDestination()) return;
        if (to == AirModuleOrigin::RECAP) {
            // The slide is told with false when the visitor comes from B2C_ELVO, which ends the
            // wait itself, and with true from elsewhere.
            const bool stepLetsGoItself = from == AirModuleOrigin::B2C_ELVO;
            dispatch<B2CFooterEvent>(B2CFooterEvent::LAUNCH_ANIMATION_HIDE_BOTTOM, !stepLetsGoItself);
        } else if (from == AirModuleOrigin::RECAP) {
            dispatchToModules<InfoBannerEvent>(InfoBannerEvent::INFO_BANNER_HIDE);
            // The command must outlive execute until the delayed call has run. slideUp reaches
            // release on each of its paths, which ends this hold.
            detain();
            delayedCall(0.3, Handler{this, &B2CFooterBrowseModuleCommand::slideUp});
        }
    }

private:
    void slideUp() {
        // Things may have changed during the 0.3 seconds, so the state is read again. If the recap
        // has been left meanwhile, the footer does not slide and the banner stays hidden.
        if (m_browseModel->currentModuleOrigin() == AirModuleOrigin::RECAP) {
            if (heldDestination())
                dispatch<B2CFooterEvent>(B2CFooterEvent::LAUNCH_ANIMATION_HIDE_TOP);
            else // the visitor stays after all
                dispatchToModules<InfoBannerEvent>(InfoBannerEvent::INFO_BANNER_SHOW);
        }
        release();
    }
};

// Its price

class B2CFooterShowPriceCommand : public FooterCommand {
public:
    void execute() override {
        m_model->setPriceVisible(true);
        // The promotion label depends on the step, so it is set anew each time the price is shown.
        // This also sends the universe colours.
        m_model->updateLabelPromo(m_browseModel->currentModuleOrigin());
    }
};

class B2CFooterHidePriceCommand : public FooterCommand {
public:
    void execute() override { m_model->setPriceVisible(false); }
};

class B2CFooterUpdatePriceCommand : public FooterCommand {
public:
    void execute() override { m_model->updateFooterPriceData(); }
};

class B2CFooterUpdateFinanceCommand : public FooterCommand {
    Inject<FinanceModel> m_finance;

public:
    void execute() override {
        // A default offer must exist when this runs. The model receives the payment as finished
        // text in the offer's own currency.
        const FinanceOffer &offer = *m_finance->defaultOffer;
        m_model->updateFooterFinance(PriceHelper::getFinancementPrice(offer.monthlyPayment, offer.currency));
    }
};

class B2CFooterResetFinancePriceCommand : public FooterCommand {
public:
    void execute() override { m_model->resetFooterFinance(); }
};

class B2CFooterCheckThemeCommand : public FooterCommand {
public:
    void execute() override {
        m_model->updateTheme();
        // Colours and shade follow the same test, so white words come together with the dark
        // ground they need. The theme goes to the footer's own views, the shade order to all
        // modules.
        dispatchToModules<AirLayerEvent>(m_model->needsWhiteTheme() ? AirLayerEvent::SHOW_FOOTER_GRADIENT
                                                                    : AirLayerEvent::HIDE_FOOTER_GRADIENT);
    }
};

class B2CFooterUpdateUniverseThemeCommand : public FooterCommand {
public:
    void execute() override { m_model->updateFooterPriceUniverseTheme(); }
};

// Its links

class FooterClickLegalCommand : public Command {
    Inject<FooterPricesEvent> m_event;

public:
    void execute() override {
        // The event already carries the content of the pop-in; this command only passes it on and
        // counts the page.
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, m_event->data);
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::LEGAL_MENTIONS);
    }
};

class FooterClickFinancementCommand : public Command {
    Inject<FinanceModel> m_finance;

public:
    void execute() override {
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::FINANCE_LEGAL_MENTIONS);
        // This is the same default offer that the monthly payment in the footer is taken from.
        dispatchToModules<PopinFinanceLegalsEvent>(PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN,
                                                   m_finance->defaultOffer);
    }
};

void mapOrders(CommandMap &module) {
    // The three orders share one command, which tells them apart by the event type.
    for (const QString &type : {Order::PIN_FOOTER_ON_TOP, Order::PIN_FOOTER_ON_BOTTOM, Order::UNPIN_FOOTER})
        module.map<Order, B2CFooterPinCommand>(type);
    module.map<Order, B2CFooterPriceRemoveCommand>(Order::REMOVE_FOOTER);
    module.map<Order, B2CResetFooterBrowsePositionCommand>(Order::RESET_FOOTER_POSITION);
    module.map<Order, B2CFooterShowPriceCommand>(Order::SHOW_FOOTER_PRICE);
    module.map<Order, B2CFooterHidePriceCommand>(Order::HIDE_FOOTER_PRICE);
    module.map<Order, B2CFooterResetFinancePriceCommand>(Order::RESET_FOOTER_FINANCE_PRICE);
    module.map<Order, B2CFooterCheckThemeCommand>(Order::UPDATE_FOOTER_THEME);
}

// What it follows by itself.
void mapNews(CommandMap &module) {
    using Choice = ConflictTunnelEndedEvent;
    // A new price, a changed suggestion and the end of a conflict tunnel all refetch the price and
    // keep the monthly payment.
    module.map<UpdatePricesEvent, B2CFooterUpdatePriceCommand>(UpdatePricesEvent::UPDATE_PRICES_EVENT);
    module.map<VCDChangeEvent, B2CFooterUpdatePriceCommand>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
    module.map<Choice, B2CFooterUpdatePriceCommand>(Choice::CONFLICT_TUNNEL_ENDED_EVENT);
    module.map<AirBrowseEvent, B2CFooterBrowseModuleCommand>(AirBrowseEvent::CHANGE_MODULE);
    module.map<AirBrowseEvent, B2CResetFooterBrowsePositionCommand>(
        AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN);
    // The two types belong to different event classes, so they are mapped under the common base;
    // the command does not read the event.
    for (const QString &type : {AirApplicationEvent::LOAD_MODEL_CONFIGURATION,
                                ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_GIVEN_UP})
        module.map<Event, B2CFooterUpdateUniverseThemeCommand>(type);
    // The setting is read once, while mapping, so it has to be in place before the footer's
    // context starts. Without it, changes of the default offer do not reach the footer.
    if (ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated)
        module.map<FinanceEvent, B2CFooterUpdateFinanceCommand>(FinanceEvent::DEFAULT_OFFER_CHANGE_EVENT);
}

} // namespace

void mapFooterCommands(Context &footer) {
    using Start = ConfiguratorContextModuleEvent;
    auto &own = footer.commands();
    // Once only: a second run would add another view, while the module measures just the first
    // one.
    own.map<Start, B2CFooterStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    own.map<FooterPricesEvent, FooterClickFinancementCommand>(FooterPricesEvent::OPEN_FINANCEMENT_LEGAL);
    own.map<FooterPricesEvent, FooterClickLegalCommand>(FooterPricesEvent::OPEN_LEGAL);
    own.map<PromoPopinEvent, OpenPopinPromoCommand>(PromoPopinEvent::OPEN_POPIN_PROMO);
    own.map<B2CFooterEvent, B2CFooterUpdateHeightCommand>(B2CFooterEvent::UPDATE_HEIGHT);
    mapLeadCommands(own);
    mapOrders(footer.moduleCommands());
    mapNews(footer.moduleCommands());
}

} // namespace b2c
