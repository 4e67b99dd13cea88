/*
 * Connects the page with the models and the module's events. It builds the view, redraws the
 * filter boxes whenever a selection may have changed, and takes in the footer once. Until then
 * choicesChanged() does nothing, so addFooter() calls it to catch up with choices made earlier.
 * After that each list update is judged again: a missing choice brings up a help that asks for it,
 * and the first complete pair shows the validate button and announces the choice to the module.
 */
#include "configurator/b2c/equipmentmotor/B2CEquipmentMotorsMediator.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Help = B2CEquipMotorHelpModel;

void B2CEquipmentMotorsMediator::onRegister() {
    // Builds the choosers first, since mapSignals() connects to the signals of their banners.
    m_view->init();
    MortiseSignalModuleMediator::onRegister();
    m_frame->addBanner(page());
    // The filters may have been parsed before this page existed. If they have not, the view builds
    // nothing and the parse event brings them later.
    addFilters();
}

void B2CEquipmentMotorsMediator::mapListeners() {
    using Self = B2CEquipmentMotorsMediator;
    addModuleListener(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, Handler{this, &Self::addFooter});
    addContextListener(ParseEquipmentsDataEvent::PARSE_EQUIP_RESULT, Handler{this, &Self::addFilters});
    // A box turns at once, the others of its group stay as they were, and a change that comes to nothing
    // turns it back.
    for (const QString &type : {CriterionEvent::ADD_CRITERION_EVENT, CriterionEvent::REMOVE_CRITERION_EVENT,
                                ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT})
        addModuleListener(type, Handler{this, &Self::addFilters});
    // The tab that it points at has moved.
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE,
                      Handler{this, [this] {
                                  dispatchToModules<AirHelpEvent>(AirHelpEvent::HIDE_ELEMENT, Help::TIMELINE);
                              }});
    // Before whatever was tapped has moved the page under the pointer.
    m_view->stage()->addEventListener(MouseEvent::CLICK, Handler{this, &Self::stageClicked}, true);
}

void B2CEquipmentMotorsMediator::mapSignals() {
    using Self = B2CEquipmentMotorsMediator;
    // The help stands on a line that moves with the layout, so it is placed again after each one.
    m_view->laidOutSignal().add(Handler{this, &Self::placeHelp});
    m_view->equipment()->banner()->listUpdatedSignal().add(Handler{this, &Self::choicesChanged});
    m_view->motor()->banner()->listUpdatedSignal().add(Handler{this, &Self::choicesChanged});
    m_view->validateButton()->clickedSignal().add(
        Handler{this, [this] { dispatch<B2CEquipmentMotorEvent>(B2CEquipmentMotorEvent::VALIDATE); }});
    m_view->filterChangeSignal().add(Handler{this, [this](const Ref<AirCheckBoxVO> &box) {
                                                 dispatch<EquipmentEvent>(EquipmentEvent::FILTER, box);
                                             }});
}

void B2CEquipmentMotorsMediator::addFooter() {
    // The event can come again, but the footer is taken once.
    if (std::exchange(m_hasFooter, true)) return;
    m_frame->unpinFooter(page());
    m_helpModel->updateHelpVO(Help::TIMELINE, {.parent = page()});
    // Comes before setFooter(): the view fades in a tech mention button once it has a footer, and
    // one made here is to slide in with the page instead.
    choicesChanged();
    m_view->setFooter(m_frame->footer());
}

void B2CEquipmentMotorsMediator::placeHelp() {
    m_helpModel->updateHelpVO(Help::VALIDATE_BUTTON,
                              {.position = m_view->helpPlace(), .parent = m_view->column()});
}

// Until it takes the footer, nobody sees the page.
void B2CEquipmentMotorsMediator::choicesChanged() {
    if (!m_hasFooter) return;
    const auto &levels = m_model->equipmentModel().manager();
    const auto &motors = m_model->motorModel().manager();
    const bool hasLevel = levels.hasSelection(), hasMotor = motors.hasSelection();
    if (hasMotor && m_config->isHeadingActiveById(AirHeadingConst::EMISSION_CLASS))
        m_view->createTechMentionButton();
    // Follows each later change too: if a choice is lost after the button has appeared, it is
    // dimmed and not hidden.
    m_view->setValidateButtonEnabled(hasLevel && hasMotor);
    // Once the button is visible the way on has been announced, so what follows must not run
    // again.
    if (m_view->validateButton()->isVisible()) return;
    if (!hasLevel || !hasMotor) {
        // While a list is still unparsed, a missing choice may simply not have loaded yet, so
        // nothing is asked.
        if (levels.dataParsed && motors.dataParsed) askFor(!hasLevel, !hasMotor);
        return;
    }

    m_view->validateButton()->setVisible(true);
    // The help occupies the button's place and has to give way to it.
    m_helpModel->updateHelpVO(Help::VALIDATE_BUTTON, {.enabled = false});
    dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, Help::TIMELINE);
    dispatchToModules<EquipMotorModuleEvent>(EquipMotorModuleEvent::EQUIP_AND_MOTOR_CHOSEN);
}

void B2CEquipmentMotorsMediator::askFor(bool level, bool motor) {
    using Texts = B2CEquipMotorBundleModel;
    // Called with at least one of the two missing: both give the general text, a level alone the
    // text for levels, otherwise the one for motors.
    const QString key = level && motor ? Texts::HELP_VALIDATE
                        : level        ? Texts::HELP_VALIDATE_LEVEL
                                       : Texts::HELP_VALIDATE_MOTOR;
    m_helpModel->updateHelpVO(Help::VALIDATE_BUTTON,
                              {.title = ConfiguratorBundleUtil::getString(key), .enabled = true});
    dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, Help::VALIDATE_BUTTON);
}

// A tap beside the choosers closes the open one; what lies above the step, a pop-in for one, is not beside
// it.
void B2CEquipmentMotorsMediator::stageClicked(MouseEvent &event) {
    const auto target = event.target().as<IDisplayObject>();
    // The validate button is left out because its tap leads on and should not fold a chooser
    // first.
    if (!m_view->contains(target) || target.as<IAirButtonIcon>() == m_view->validateButton()) return;
    // A click that ends a scroll is no tap beside, and the banners answer taps on themselves.
    if (!m_view->scrollView()->isScrolling() && !m_view->isOverBanners(event.stagePoint)) m_view->closeAll();
}

} // namespace b2c
