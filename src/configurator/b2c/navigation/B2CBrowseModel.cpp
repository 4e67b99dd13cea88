/*
 * Moves the visitor from one module to the next and keeps track of the current, previous and
 * refresh origins. A move puts the new module into m_nextModule, under the old one, which is
 * replaced by a bitmap and disposed. When the new module reports itself ready it slides in, or
 * waits for the splash screen first, and becomes m_shownModule. A step that fails or takes too
 * long is given up, and a pop-in offers to repeat it or go back. Selections, the outside and
 * inside views and held exits depend on the same origins.
 */
#include "configurator/b2c/navigation/B2CBrowseModel.h"

#include "configurator/air/core/browse/StepFailedEvent.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/navigation/AirBrowseSelectCriterionTypes.h"
#include "platform/motion/Tween.h"

namespace b2c {

constexpr double SLIDE_DELAY = 0.2; // seconds: time for kept pictures to come
constexpr double DATA_TIME = 0.2;   // seconds: what takes longer appears on the way
constexpr double PATIENCE = 50;     // seconds for a module to get ready: longer than any one call may take

B2CBrowseModel::B2CBrowseModel()
    : m_moduleSignature(MortiseFactory::getInstance().getImplementation<IBrowseOriginSignature>())
    , m_moduleAnimationType(MortiseFactory::getInstance().getImplementation<IAirModuleAnimationType>()) {}

void B2CBrowseModel::created() {
    // Priority -1 runs after listeners with the usual 0, so the sign comes back after they have
    // taken it off.
    moduleBus()->addEventListener(AirGlobalLoaderEvent::HIDE_LOADER,
                                  Handler{this, &B2CBrowseModel::keepLoader}, false, -1);
    moduleBus()->addEventListener(StepFailedEvent::FAILED, Handler{this, &B2CBrowseModel::stepFailed});
    moduleBus()->addEventListener(AirApplicationEvent::RESTART_APPLICATION, // which closes every pop-in
                                  Handler{this, [this] { m_isFailureTold = m_isFailureDue = false; }});
}

// Each answer on the way takes the busy sign off; while a module is awaited it comes back at once.
void B2CBrowseModel::keepLoader() {
    const auto &place = AirPositionLoaderModel::getInstance();
    // While data is awaited, awaitData() has hidden the sign on purpose.
    if (m_nextModule && !m_isDataAwaited)
        m_container->showGlobalLoader(place.LOADER_MARGIN_RIGHT, place.LOADER_MARGIN_BOTTOM);
}

// A move

void B2CBrowseModel::changeModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) {
    // A second move is ignored while a module is awaited, unless that module is ready and merely
    // waits behind the splash screen.
    if (m_nextModule && !m_isBehindSplashScreen) return;
    const bool sameModule = module && module == m_currentModuleOrigin;
    // The exchange stands first so that m_isRenewed is used up even when loadUriFromExternal is
    // set as well.
    const bool isRenewed = std::exchange(m_isRenewed, false) || m_stateApplicationModel->loadUriFromExternal;
    if (sameModule && !isRenewed) {
        // The visitor stays after all, and the next way out is held as before.
        if (const auto &quit = m_delegateQuitModuleVo) quit->nextModuleOrigin = {};
        // The module stays and just its view changes, so nothing is loaded and nothing slides.
        setupViewsModule(properties);
        m_isChangingModule = false;
        m_historyNavigationModel->addToHistory();
        return;
    }
    resetQuitModuleComplete(); // it was the leaving step's
    const auto next = m_moduleSignature->getModuleById(module.name()).as<AirConfiguratorModule>();
    if (!next) return stay();
    // Must come before m_nextModule is set, or the new module would be the one disposed. Giving up
    // also clears m_isChangingModule, which is why it is set again.
    if (m_isBehindSplashScreen) {
        giveUpAwaitedModule();
        m_isChangingModule = true;
    }
    m_nextModule = next;
    bringNextModule(module, properties);
}

void B2CBrowseModel::renewModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) {
    // Makes changeModule() build the module anew even if it is the current one.
    m_isRenewed = true;
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, module, properties);
}

void B2CBrowseModel::showAlone(const Ref<AirConfiguratorModule> &module, AirModuleOrigin step) {
    // Unlike changeModule(), this takes the place of an awaited module whatever its state, and
    // gives it up even if the new one is null.
    giveUpAwaitedModule();
    if (!module) return stay();
    module->standAlone = true;
    m_nextModule = module;
    bringNextModule(step, {});
}

void B2CBrowseModel::bringNextModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) {
    // The module may report itself ready while it is being added or set up. Sliding it in at that
    // moment would make it m_shownModule, and removeShownModule() below would then dispose the new
    // module instead of the old one. So the report is held until the old one is gone.
    m_isInsideChange = true;
    if (std::exchange(m_isFailureTold, false))
        dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    m_isFailureDue = false;
    m_properties = properties;
    // Cancelled when the module is shown or given up.
    delayedCall(PATIENCE, Handler{this, &B2CBrowseModel::stepFailed});
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    // changeModule() has read it by now; left set, it would make a later move to the same module
    // count as renewed.
    m_stateApplicationModel->loadUriFromExternal = false;
    if (properties) showSideOf(properties->viewOrigin);
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::WAIT_MODULE_READY);
    // After a failure the current origin is empty, and the previous one then keeps its value.
    if (m_currentModuleOrigin) m_previousModuleOrigin = m_currentModuleOrigin;
    m_currentModuleOrigin = module;
    // The types already suit the new module while it is being added; setupViewsModule() sets them
    // again for the view.
    updateCriterionDataTypes();
    // Index 0 puts it beneath the module still shown, which covers it.
    m_container->moduleLayer()->addChildAt(m_nextModule, 0);
    setupViewsModule(properties);
    if (m_shownModule) removeShownModule();

    m_isInsideChange = false;
    if (std::exchange(m_isReadyReportHeld, false)) changedModuleIsReady();
    m_historyNavigationModel->addToHistory();
}

// Some identifiers belong to other editions, and have no module here.
void B2CBrowseModel::stay() {
    m_isChangingModule = false;
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

// The step before is only a picture by now, so both answers are moves.
void B2CBrowseModel::stepFailed() {
    // Several calls of one step may fail, but they lead to a single pop-in.
    if (m_isFailureTold) return;
    // During a slide the message has to wait; endSlideLayerAnimation() calls this method again.
    m_isFailureDue = m_isSliding && !m_nextModule;
    if (m_isFailureDue) return;
    const AirModuleOrigin home = AirModuleOrigin::B2C_HOME;
    const AirModuleOrigin step = m_currentModuleOrigin ? m_currentModuleOrigin : home;
    // From step X with Y before it, the way back is Y; if Y is missing or is X itself, it is the
    // home screen.
    const AirModuleOrigin before =
        m_previousModuleOrigin && m_previousModuleOrigin != step ? m_previousModuleOrigin : home;
    // Clears the current origin, so step and before have to be worked out first.
    giveUpAwaitedModule();
    m_container->hideGlobalLoader(); // of a step that still waits
    m_isFailureTold = true;

    const Callback<> again =
        Handler{this, [this, step, properties = m_properties] { moveAfterFailure(step, properties); }};
    // A failed home screen has no step to go back to, and its pop-in gets an empty callback here.
    const Callback<> back = Handler{this, [this, before] { moveAfterFailure(before, {}); }};
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createStepFailedPopInVo(
                                                              again, step == home ? Callback<>() : back));
}

void B2CBrowseModel::moveAfterFailure(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) {
    // Cleared before the move, so bringNextModule() doesn't send CLOSE_ALL_POPINS and a new
    // failure can be told.
    m_isFailureTold = false;
    m_currentModuleOrigin = {}; // what has failed is no way back
    resetQuitModuleComplete();
    renewModule(module, properties);
}

void B2CBrowseModel::setupViewsModule(const Ref<AirBrowseProperties> &properties) {
    // Going from view A to view B leaves A as the refresh view and B as the current one. The order
    // matters: swapped, both would be B.
    m_currentRefreshViewOrigin = m_currentViewOrigin;
    m_currentViewOrigin = properties ? properties->viewOrigin : AirModuleViewOrigin();
    updateCriterionDataTypes();
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::CHANGE_VIEW, m_currentModuleOrigin, properties);
}

void B2CBrowseModel::removeShownModule() {
    m_isSliding = false;
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_OUT, m_previousModuleOrigin);
    // The bitmap is taken of the whole layer, which holds the new module too; hidden, it stays out
    // of the picture.
    if (m_nextModule) m_nextModule->setVisible(false);
    m_container->switchModuleOutToBitmap(m_container->moduleLayer());
    if (m_nextModule) m_nextModule->setVisible(true);
    // Disposed after the bitmap has been taken. The exchange empties m_shownModule first, so
    // nothing reached from dispose() finds a dying module there.
    end(std::exchange(m_shownModule, nullptr));
}

void B2CBrowseModel::end(const Ref<AirConfiguratorModule> &module) {
    const auto layer = m_container->moduleLayer();
    if (layer->contains(module)) layer->removeChild(module);
    guarded("the end of a module", [&] { module->dispose(); }); // whose errors must not stop the next one
}

void B2CBrowseModel::changedModuleIsReady() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    // Settled later by bringNextModule(), which calls this again once the change is complete.
    if (m_isInsideChange)
        m_isReadyReportHeld = true;
    else if (!m_nextModule) // a report outside a change
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN);
    else if (m_isSplashScreenEnded)
        slideIn();
    else
        waitForSplashScreen();
}

// Nobody needs a busy sign for so short a time.
void B2CBrowseModel::awaitData() {
    m_isDataAwaited = true;
    m_container->hideGlobalLoader();
    // If the data takes longer than 0.2 seconds, the module is reported ready without it. Data
    // that comes sooner cuts the wait short through dataHasCome().
    delayedCall(DATA_TIME, Handler{this, &B2CBrowseModel::reportReady});
}

void B2CBrowseModel::reportReady() {
    // The timer and the arriving data both end up here; the exchange lets the first one report and
    // makes the second do nothing.
    if (std::exchange(m_isDataAwaited, false))
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY, m_currentModuleOrigin);
}

void B2CBrowseModel::dataHasCome(const Callback<> &show) {
    if (!m_nextModule) return show();
    // Stored before the report, because that may start the slide at once, and the slide runs what
    // is stored here.
    m_data.push_back(show);
    reportReady();
}

void B2CBrowseModel::afterSlide(const Callback<> &then) {
    // Runs at once when no module is awaited or moving; otherwise endSlideLayerAnimation() runs
    // it.
    m_nextModule || m_isSliding ? m_afterSlide.push_back(then) : then();
}

void B2CBrowseModel::takeFooterAndData() {
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, m_currentModuleOrigin);
    // The list is emptied before its callbacks run, so one that stores another doesn't change the
    // list being walked.
    for (const auto &show : std::exchange(m_data, {})) show();
}

void B2CBrowseModel::slideIn() {
    // The waiting data is shown before the animation starts.
    takeFooterAndData();
    m_container->startSlideLayerAnimation(
        m_nextModule, Handler{this, &B2CBrowseModel::endSlideLayerAnimation},
        m_moduleAnimationType->getAnimationType(m_previousModuleOrigin, m_currentModuleOrigin), SLIDE_DELAY);
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_START_ANIMATION);
    nextModuleIsShown();
}

// Meanwhile the module is as good as shown: a move takes its place, and a failed call doesn't end it.
void B2CBrowseModel::waitForSplashScreen() {
    m_isBehindSplashScreen = true;
    m_isChangingModule = false;
    const auto slide = [this] {
        // Giving up the module clears the flag, so a callback that comes late does nothing. If two
        // callbacks are waiting, the first slides the module in and the second finds the flag
        // cleared.
        if (std::exchange(m_isBehindSplashScreen, false)) slideInOverSplashScreen();
    };
    m_container.ref().as<IB2CApplicationViewController>()->afterSplashScreen(Handler{this, slide});
}

void B2CBrowseModel::slideInOverSplashScreen() {
    takeFooterAndData();
    m_container->startSlideLayerAnimation(m_nextModule,
                                          Handler{this, &B2CBrowseModel::endSlideLayerAnimation},
                                          SlideAnimationType::FROM_RIGHT, SLIDE_DELAY);
    // From now on a module that is ready goes straight to slideIn(), until
    // resetSplashScreenState().
    m_isSplashScreenEnded = true;
    nextModuleIsShown();
}

void B2CBrowseModel::nextModuleIsShown() {
    cancelDelayedCall(Handler{this, &B2CBrowseModel::stepFailed});
    // Emptying m_nextModule allows the next move, since changeModule() refuses one while a module
    // is awaited.
    m_shownModule = std::exchange(m_nextModule, nullptr);
    m_isChangingModule = false;
    m_isSliding = true;
    m_container->hideGlobalLoader();
}

// Asks for the step header after a slide, until there is one.
void B2CBrowseModel::endSlideLayerAnimation() {
    m_isSliding = false;
    const auto waiting = std::exchange(m_afterSlide, {}); // whoever hears of the end may go on to another
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
    const auto view = m_container.ref().as<IB2CApplicationViewController>();
    const bool onSettings = currentModuleOrigin() == AirModuleOrigin::B2C_INIT_SETTINGS;
    // The settings step goes without a header, so the request is left to a later slide.
    if (!view->headerCreated() && !onSettings) dispatchToModules<AirLayerEvent>(AirLayerEvent::CREATE_HEADER);
    for (const auto &then : waiting) then();
    // If one of the callbacks has started a new move, bringNextModule() has cleared the flag, and
    // the old failure is no longer told.
    if (m_isFailureDue) stepFailed();
}

void B2CBrowseModel::giveUpAwaitedModule() {
    if (!m_nextModule) return;
    cancelDelayedCall(Handler{this, &B2CBrowseModel::stepFailed});
    m_isChangingModule = m_isBehindSplashScreen = m_isDataAwaited = false;
    // Otherwise a new move to the same module would be taken for a mere change of view.
    m_currentModuleOrigin = {};
    end(std::exchange(m_nextModule, nullptr));
    m_container->hideGlobalLoader();
}

// Goes back to the state before the first module: origins empty, the shown module disposed, and
// the next one waiting for the splash screen again.
void B2CBrowseModel::resetSplashScreenState() {
    giveUpAwaitedModule();
    resetQuitModuleComplete();
    m_currentModuleOrigin = m_previousModuleOrigin = {};
    m_currentViewOrigin = {};
    m_isSplashScreenEnded = false;
    if (m_shownModule) removeShownModule();
    m_container->resetSplashScreen();
}

// Views and what selections concern

void B2CBrowseModel::setupCurrentOrigin(AirModuleOrigin module, AirModuleViewOrigin view) {
    // Sets the origins alone: no event is sent, and the data types stay as they were until the
    // next update.
    m_currentModuleOrigin = module;
    m_currentViewOrigin = view;
}

void B2CBrowseModel::setCurrentRefreshViewOrigin(AirModuleViewOrigin view) {
    m_currentRefreshViewOrigin = view;
    updateCriterionDataTypes();
}

void B2CBrowseModel::updateCriterionDataTypes() {
    m_dataTypes->currentDatasTypes = AirBrowseSelectCriterionTypes::dataTypes(
        *m_dataTypes, m_currentModuleOrigin, m_currentRefreshViewOrigin);
}

// Uses the refresh view, not the current one, just as the data types do, so that request and
// refresh concern the same view.
QString B2CBrowseModel::getCurrentCriterionRefreshEventType() const {
    return AirBrowseSelectCriterionTypes::refreshEventType(m_currentModuleOrigin, m_currentRefreshViewOrigin);
}

// Outside and inside

void B2CBrowseModel::showSideOf(AirModuleViewOrigin view) {
    // A view that shows neither side leaves the current side as it is.
    if (view.showsOutside() && !m_externalVisualizationViewEnabled) enabledExternalView();
    if (view.showsInside() && m_externalVisualizationViewEnabled) enabledInternalView();
}

void B2CBrowseModel::swapVisualization() {
    // Sends an event but leaves the loading flags alone; enabledExternalView() and
    // enabledInternalView() do the opposite.
    m_externalVisualizationViewEnabled = !m_externalVisualizationViewEnabled;
    dispatchToModules<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::VISU_CHANGED);
}

void B2CBrowseModel::enabledExternalView() {
    m_externalVisualizationViewEnabled = true;
    auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
    coreModel.externalVisualizationLoadingPriority = coreModel.externalVisualizationLoadingActive = true;
}

void B2CBrowseModel::enabledInternalView() {
    m_externalVisualizationViewEnabled = false;
    auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
    // Takes away the priority of the outside pictures but leaves their active flag as it was.
    coreModel.externalVisualizationLoadingPriority = false;
    coreModel.internalVisualisationLoadingActive = true;
}

// Held exits

void B2CBrowseModel::delegateQuitModule(const Callback<> &callback,
                                        const std::optional<QList<AirModuleOrigin>> &modules) {
    // One exit is held at a time: a new one replaces the one before.
    m_delegateQuitModuleVo = make<AirBrowseQuitModuleVo>(callback, modules);
}

void B2CBrowseModel::delegateQuitModuleComplete() {
    const auto held = m_delegateQuitModuleVo;
    // Without a recorded destination there is nothing to carry out, and the hold stays in place.
    if (!held || !(held->nextModuleOrigin || held->nextUse)) return;
    // Dropped before the move, so that the move doesn't meet its own hold again; the local
    // reference keeps the destination alive.
    m_delegateQuitModuleVo = nullptr;
    held->nextModuleOrigin ? changeModule(held->nextModuleOrigin, held->nextModuleProperties)
                           : dispatchToModules(held->nextUse);
}

} // namespace b2c
