/*
 * Links the footer's view with its models and with the rest of the application. Registration fills
 * the view, then events from the context and from other modules change its price, pin state, place
 * or help bubble, while clicks leave as events that open popins. Changes of price or pin state end
 * in UPDATE_HEIGHT, so that others can follow the new size. A slide out ends in slidOut(), which
 * may let a delayed change of step go on.
 */
#include "configurator/b2c/footer/B2CFooterMediator.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/footer/PromoPopinEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

static bool hasDefaultOffers() {
    return ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated;
}

// Car and language may be others than the last time: nothing of what it says is kept.
void B2CFooterMediator::onRegister() {
    // The model is renewed before the view reads it, and the view is set up before the base class
    // registers, so that listeners and signals meet a finished price view.
    m_model->init();
    m_view->setUp(*m_model, m_model->getFooterPriceDataForCurrentModel(), m_model->getSuitableFooterTheme());
    if (m_model->showTechMentionButton()) m_view->footerPrice()->showTechMentionButton();
    MortiseSignalModuleMediator::onRegister();
}

void B2CFooterMediator::mapListeners() {
    using Price = B2CFooterPriceEvent;
    using Bar = CommonFooterModelEvent;
    // priceChanged() treats FINANCEMENT_RESET as its last case, without a test. A type added to
    // this list needs a branch of its own there, or it resets the financing.
    for (const QString &type :
         {Price::FINANCEMENT_UPDATED, Price::FINANCEMENT_RESET, Price::PRICE_UPDATED, Price::THEME_UPDATED})
        addContextListener(type, Handler{this, &B2CFooterMediator::priceChanged});
    for (const QString &type : {Bar::FOOTER_PIN_ON_TOP, Bar::FOOTER_PIN_ON_BOTTOM, Bar::FOOTER_UNPIN})
        addContextListener(type, Handler{this, &B2CFooterMediator::pinChanged});
    for (const QString &type : {Bar::FOOTER_SHOW_PRICE, Bar::FOOTER_HIDE_PRICE})
        addContextListener(type, Handler{this, [this] { m_view->setPriceVisible(m_model->priceVisible()); }});
    addContextListener(Bar::TOOLTIP_LIST_UPDATED_SHOW, Handler{this, &B2CFooterMediator::bringToFront});

    for (const QString &type :
         {B2CFooterEvent::LAUNCH_ANIMATION_HIDE_BOTTOM, B2CFooterEvent::LAUNCH_ANIMATION_HIDE_TOP})
        addContextListener(type, Handler{this, &B2CFooterMediator::slideOut});
    addContextListener(B2CFooterEvent::RESET_ANIMATION_POSITION,
                       Handler{this, [this] { m_view->resetAnimationPosition(); }});

    // Again the model first, since showLeads() reads from it.
    addModuleListener(AirApplicationEvent::SETTINGS_RENEWED, Handler{this, [this] {
                                                                         m_model->init();
                                                                         m_view->showLeads(*m_model);
                                                                     }});
    addModuleListener(AirLayerEvent::SHOW_FOOTER_GRADIENT, Handler{this, &B2CFooterMediator::shadePicture});
    addModuleListener(AirLayerEvent::HIDE_FOOTER_GRADIENT, Handler{this, [this] { m_view->hideGradient(); }});
    for (const QString &type : {AirOffCanvasEvent::DISPLAY_COMPLETE, AirOffCanvasEvent::CLOSE_COMPLETE})
        addModuleListener(type, Handler{this, &B2CFooterMediator::panelMoved});
    // Whether the bubble may show depends on the current step, so it is decided anew once the step
    // has settled.
    addModuleListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE, Handler{this, [this] {
                                                                             updatePromoHelp();
                                                                             updateHeight();
                                                                         }});
}

void B2CFooterMediator::mapSignals() {
    const auto &price = m_view->footerPrice();
    price->legalClickedSignal().add(Handler{this, &B2CFooterMediator::openLegal});
    price->infoPriceClickedSignal().add(Handler{this, &B2CFooterMediator::openPromotion});
    price->financeLegalClickedSignal().add(Handler{this, &B2CFooterMediator::openTermsOfOffer});
    price->redrawSignal().add(Handler{this, &B2CFooterMediator::updateHeight});

    // Without a real title there is no monthly payment to click on. This is decided once, at
    // registration, and so is the question of default offers.
    const QString &title = m_model->currentFooterPriceData()->financementTitle;
    if (title.isEmpty() || ConfiguratorBundleUtil::isDefaultValue(title)) return;
    if (hasDefaultOffers())
        price->financementClickedSignal().add(Handler{
            this, [this] { dispatch<FooterPricesEvent>(FooterPricesEvent::OPEN_FINANCEMENT_LEGAL); }});
}

// From the model

void B2CFooterMediator::priceChanged(B2CFooterPriceEvent &event) {
    if (event.type() == B2CFooterPriceEvent::PRICE_UPDATED) {
        m_view->updateFooterPriceData(event.data);
        updatePromoHelp();
    } else if (event.type() == B2CFooterPriceEvent::THEME_UPDATED) {
        m_view->updateFooterPriceTheme(event.theme);
    } else if (event.type() == B2CFooterPriceEvent::FINANCEMENT_UPDATED) {
        m_view->updateFooterFinancement();
    } else {
        m_view->resetFooterFinancement();
    }
    updateHeight();
}

void B2CFooterMediator::pinChanged() {
    m_view->pin(*m_model);
    updateHeight();
}

// Deeper in the cabin, whose seams and stitches would run through the words.
void B2CFooterMediator::shadePicture() {
    m_view->showGradient(m_browseModel->externalVisualizationViewEnabled() ? 0.8 : 1);
}

void B2CFooterMediator::updatePromoHelp() {
    // Takes the bubble away where there is nothing to explain, whereas placePromoHelp() leaves it
    // as it is and shows nothing.
    if (!hasTermsToExplain()) return m_helpModel->withdraw();
    m_helpModel->placeAt(promoHelpPlace());
    m_helpModel->show();
}

// Only for when the visitor asks for help.
void B2CFooterMediator::placePromoHelp() {
    if (hasTermsToExplain()) m_helpModel->placeAt(promoHelpPlace());
}

bool B2CFooterMediator::hasTermsToExplain() const {
    // All four must hold: a promotion on show, a legal text for the financing, the visualization
    // step, and a footer at its normal place. A footer pushed to x = 320 by a panel fails the last
    // test.
    return showsPromotion() && !m_model->currentFooterPriceData()->financementLegal.isEmpty() &&
           m_browseModel->currentModuleOrigin() == AirModuleOrigin::VISUALIZATION && pushedAside() == 0;
}

QPointF B2CFooterMediator::promoHelpPlace() const {
    const auto &price = m_view->footerPrice();
    const auto promotion = price->promoPriceBlock();
    // At its middle: the left corner lies under the front wheel, the right one close to the monthly payment.
    return {price->x() + promotion->x() + half(promotion->width()), price->y() + promotion->y() - 10};
}

// A side panel pushes the footer from under its bubble.
void B2CFooterMediator::panelMoved() {
    // Withdrawn in any case; a new place is set only if the footer is back at x = 0.
    m_helpModel->withdraw();
    placePromoHelp();
}

// So that neither the step nor the bubble covers the list that opens.
void B2CFooterMediator::bringToFront() {
    m_helpModel->withdraw();
    const auto module = m_view->parent();
    const auto holder = module->parent();
    // The last child is drawn on top. It is the whole module that moves among its siblings, not
    // just the view inside it.
    holder->setChildIndex(module, holder->numChildren() - 1);
}

// The slides

void B2CFooterMediator::slideOut(B2CFooterEvent &event) {
    // The flag is copied into the handler, because the slide may outlast the event.
    const Callback<> complete =
        Handler{this, [this, releasesExit = event.executeDelegateQuitModule] { slidOut(releasesExit); }};
    event.type() == B2CFooterEvent::LAUNCH_ANIMATION_HIDE_TOP ? m_view->hideTop(complete)
                                                              : m_view->hideBottom(complete);
}

void B2CFooterMediator::slidOut(bool releasesExit) {
    // Noted before releaseExit(), which may change the step, so that the test below can tell
    // whether it did.
    const auto step = m_browseModel->currentModuleOrigin();
    if (releasesExit) releaseExit();
    dispatchToModules<B2CFooterEvent>(B2CFooterEvent::ANIMATION_HIDE_COMPLETE);
    // With the same step and no change under way nobody is leaving, so the footer returns to its
    // place. Otherwise it stays out of sight until onRemove() puts it back.
    const bool visitorStays =
        step == m_browseModel->currentModuleOrigin() && !m_browseModel->isChangingModule();
    if (visitorStays) m_view->resetAnimationPosition();
}

// A choice made during the slide needs its step: the move is asked for anew, and so waits for it.
void B2CFooterMediator::releaseExit() {
    const auto exit = m_browseModel->delegateQuitModuleVo();
    // With no delayed exit, no next step or no question open, there is nothing to wait for and the
    // move completes at once.
    if (!exit || !exit->nextModuleOrigin || !m_selections->isAsking())
        return m_browseModel->delegateQuitModuleComplete();
    // The change under way is called off first, so that the request below counts as a new one.
    m_browseModel->setChangingModule(false);
    // The exchange empties the stored target while passing it on, so the same exit cannot ask for
    // this move twice.
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE,
                                      std::exchange(exit->nextModuleOrigin, {}), exit->nextModuleProperties);
}

// From the view

void B2CFooterMediator::openLegal() {
    dispatch<FooterPricesEvent>(FooterPricesEvent::OPEN_LEGAL, B2CFooterModel::legalPopinVo());
}

// Of the promotion, below whose price the link stands, or else of the monthly payment.
void B2CFooterMediator::openTermsOfOffer() {
    if (showsPromotion()) return openPromotion();
    dispatch<FooterPricesEvent>(FooterPricesEvent::OPEN_FINANCEMENT_LEGAL);
}

void B2CFooterMediator::openPromotion() {
    // Needs a current version, as its price block and name go into the popin.
    const auto &version = m_coreModel->currentVCD;
    dispatch<PromoPopinEvent>(PromoPopinEvent::OPEN_POPIN_PROMO, version->VCDPrice, version->versionName);
}

} // namespace b2c
