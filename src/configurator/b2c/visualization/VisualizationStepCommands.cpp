/*
 * Leads the visitor into the 360° step and answers what he does there. Startup prepares the models
 * and asks for the first pictures alone; the toolbox, the footer and the full sets wait until the
 * step is ready and its slide has ended. Later commands swap the sides or load pictures of a
 * changed car, setting the flags in the core model before they call loadPictures. Those that hear
 * of events meant for whichever step is open check isCurrent first.
 */
#include "configurator/b2c/visualization/VisualizationStepCommands.h"

#include "configurator/air/component/menu/AirMenuPanel.h"
#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/visualization/VisualizationViewControllerMediator.h"
#include "configurator/common/core/events/FinanceEvents.h"

namespace b2c {

void VisualizationStepCommand::tellTheme() {
    // The button is set directly, while the help and the footer hear of it on the module bus:
    // white on a dark ground, black on a light one. The footer's event names no colour.
    m_view->buttonHelp()->setDarkGround(isOnDarkGround());
    dispatchToModules<AirHelpEvent>(AirHelpEvent::CHANGE_COLOR, AirHelpEvent::Helps(),
                                    isOnDarkGround() ? AirColorConst::WHITE : AirColorConst::BLACK);
    dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::UPDATE_FOOTER_THEME);
}

// The way in

void VisuInitVisualizationPropertiesCommand::execute() {
    coreModel().saveExternalVisualizationCursorPosition = true;
    // A new version comes from its best side, a known one as it was left. New it stays until it has pictures.
    if (!coreModel().equipmentMotorChanged()) coreModel().validCurrentEquipmentMotor();
    m_images->setupEmbeddedMode(false);
    m_images->fromUri = false;
    // Both get the id in one statement, so that they cannot name different tours.
    m_images->tournetteId = m_exterior->tournetteId = TournetteId::VISUALIZATION;
    auto &display = AirConfiguratorVarsSingleton::getInstance();
    display.touchControllerEnabled = display.swapZoomEnabled = true;
}

void B2CVisualizationStartupCommand::execute() {
    AirMenuPanel::scaleSizes(byDensity(1));
    m_browseModel->enabledExternalView();
    // One picture for each side is enough for the slide; B2CVisuAnimationCompleteCommand lifts the
    // limit.
    coreModel().loadOnlyFirstImageVisuExt = coreModel().loadOnlyFirstImageVisuInt = true;
    coreModel().internalVisualisationLoadingActive = false;
    m_view->init();
    m_module->addChild(m_view.ref());
    // Sent when the view is built and in the module, since the command that answers it loads
    // pictures for that view.
    dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
    dispatchToModules<FinanceEvent>(FinanceEvent::PREPARE);
}

void AirVisualizationSubModuleReadyCommand::execute() {
    // Until this is set, B2CVisuAnimationCompleteCommand turns away the end of any slide.
    m_model->isReady = true;
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY, AirModuleOrigin::VISUALIZATION);
}

void B2CVisuAnimationCompleteCommand::execute() {
    // A slide that ends before the step is ready was that of the screen before.
    if (!isCurrent() || !m_model->isReady || std::exchange(m_model->hasSlidIn, true)) return;

    const auto help = m_view->buttonHelp();
    // The button goes to the root's top layer, outside this step's view, and its mediator is made
    // by hand.
    m_rootView->topLayer()->addChild(help);
    m_mediators->createMediator(help);
    m_view->addModules();

    // The limits of the startup are lifted before loadPictures, which is to fetch the full sets
    // now.
    coreModel().loadOnlyFirstImageVisuExt = coreModel().loadOnlyFirstImageVisuInt = false;
    coreModel().internalVisualisationLoadingActive = true;
    coreModel().externalVisualizationLoadingPriority = isOutside() && !m_exterior->complete(); // seen first
    loadPictures();

    m_frame->holdExitToRecap();
    m_frame->addBanner(m_module.ref());
    m_frame->showBanner();
    // An earlier request may have filled the footer already.
    if (m_view->footerLayer()->numChildren() == 0)
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN);
    tellTheme(); // whoever announced his help meanwhile has turned it black
}

// Outside and inside

void AirInternalExternalBrowseViewCommand::execute() {
    // The module bus brings the changes of other steps as well.
    if (m_event->moduleOrigin != AirModuleOrigin::VISUALIZATION) return;
    using View = AirModuleViewOrigin;
    const View view = m_event->properties ? m_event->properties->viewOrigin : View();
    if (view.showsOutside())
        showSide(true);
    else if (view.showsInside())
        showSide(false);
    else
        showCurrentSide();

    // The three MORE_FEATURE views stop the play with the car, customization leaves it as it is,
    // and any other view gives it back.
    if (QList<View>{View::MORE_FEATURE_INNOVATION, View::MORE_FEATURE_MOTORIZATION,
                    View::MORE_FEATURE_OPTIONS}
            .contains(view))
        dispatchToModules<AirVisualizationEvent>(AirVisualizationEvent::STOP_INTERACTIONS);
    else if (view != View::VISUALIZATION_CUSTOMIZATION)
        dispatchToModules<AirVisualizationEvent>(AirVisualizationEvent::RESTART_INTERACTIONS);
}

void AirInternalExternalBrowseViewCommand::showSide(bool outside) {
    // For the other side just the swap is asked for, and the views change on VISU_CHANGED. For the
    // same side the browse model is confirmed and the view shown again.
    if (outside != isOutside())
        return dispatchToModules<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::SWAP_VISU);
    outside ? m_browseModel->enabledExternalView() : m_browseModel->enabledInternalView();
    showCurrentSide();
}

void AirSwapVisualizationViewsCommand::execute() {
    if (!isCurrent()) return;
    // By now isOutside names the new side, so the loading is for what comes into view.
    loadShownSide();
    dispatchToModules(
        AirBrowseShortcut::browseToModule(AirModuleOrigin::VISUALIZATION)); // closes the open list
    showCurrentSide();
}

// The side that comes into view does not wait for the other one, and what failed of it is tried again.
void AirSwapVisualizationViewsCommand::loadShownSide() {
    AirConfiguratorCoreModel &state = coreModel();
    // The limits still stand if the visitor swaps before the slide has ended.
    state.loadOnlyFirstImageVisuExt = state.loadOnlyFirstImageVisuInt = false;
    if (isOutside()) {
        m_browseModel->enabledExternalView();
        // Taking back both flags lets the loading begin again; a side without gaps keeps them and
        // is not asked for anew.
        if (m_exterior->hasGaps())
            state.externalVisualizationImageLoaded = state.externalVisualizationImageStarted = false;
    } else {
        m_browseModel->enabledInternalView();
        if (m_interior->hasGaps())
            state.internalVisualizationImageLoaded = state.internalVisualizationLoadStarted = false;
    }
    loadPictures();
}

void VisuTrackSwapCommand::execute() {
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                         isOutside() ? AirAnalyticsPages::EXTERNAL_VISUALIZATION
                                                     : AirAnalyticsPages::INTERNAL_VISUALIZATION);
}

// Another picture

void AirCarVisualizationChangeCommand::execute() {
    if (!isCurrent()) return;
    // A set of the former car that ended now would pass for one of the new.
    m_exterior->stop();
    m_interior->stop();
    // The side alone decides here, unlike after the slide, where an outside that is complete gives
    // up its priority.
    coreModel().externalVisualizationLoadingPriority = isOutside(); // what the visitor looks at comes first
    loadPictures();
}

void AirVisualizationDecorChangedCommand::execute() {
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::VISU_TOGGLE_BACKGROUND,
                                   m_model->decorEnabled() ? u"true"_s : u"false"_s);
    // The pictures are to match the decor, so the car's pictures are asked for again as for a
    // changed car.
    dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
}

void VisuChangedCommand::execute() {
    // The command serves two kinds of event. A swap is no CarVisualChangeEvent, so the cast gives
    // null and the theme is told; a changed picture tells it too, unless the car was merely
    // turned.
    const auto change = m_event.ref().as<CarVisualChangeEvent>();
    if (isCurrent() && !(change && change->isRotation)) tellTheme();
}

} // namespace b2c
