/*
 * Leads the application from one module to the next and keeps which module, view and side of the
 * car are current. changeModule() places the new module and removes the old one, leaving its
 * picture; the slide starts when changedModuleIsReady() is called. Between the two,
 * m_isModuleAwaited turns other moves away. The module and the refresh view together decide which
 * criterion types a selection concerns.
 */
#include "configurator/air/core/browse/AirBrowseModel.h"

#include "configurator/air/core/browse/AirBrowseSelectCriterionTypes.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "configurator/air/core/visualization/VisualizationEvents.h"

namespace air {

constexpr double SLIDE_DELAY = 0.2; // seconds: time for the pictures to be drawn

AirBrowseModel::AirBrowseModel()
    : m_moduleSignature(MortiseFactory::getInstance().getImplementation<IBrowseOriginSignature>())
    , m_moduleAnimationType(MortiseFactory::getInstance().getImplementation<IAirModuleAnimationType>()) {}

// A move

void AirBrowseModel::changeModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) {
    // A request during a move is dropped, not queued.
    if (m_isModuleAwaited) return;
    // An unset module never counts as the same. For the same module only the view changes, without
    // loader or slide, unless an address from outside asks for the full change.
    const bool sameModule = module && module == m_currentModuleOrigin;
    if (sameModule && !m_stateApplicationModel->loadUriFromExternal) {
        setupViewsModule(properties);
        m_isChangingModule = false;
        m_historyNavigationModel->addToHistory();
        return;
    }

    const auto &loader = AirPositionLoaderModel::getInstance();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER, loader.LOADER_MARGIN_RIGHT,
                                            loader.LOADER_MARGIN_BOTTOM);
    m_stateApplicationModel->loadUriFromExternal = false;
    if (properties) showSideOf(properties->viewOrigin);

    // The new module may report itself ready while it is still being added or set up below. The
    // flag makes changedModuleIsReady() hold that report until the old module is gone.
    m_isInsideChange = true;
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::WAIT_MODULE_READY);
    // An unset origin, as giveUpAwaitedModule() leaves it, does not overwrite the previous one.
    if (m_currentModuleOrigin) m_previousModuleOrigin = m_currentModuleOrigin;
    m_currentModuleOrigin = module;
    m_nextModule = m_moduleSignature->getModuleById(module.name()).as<AirConfiguratorModule>();
    updateCriterionDataTypes();
    if (m_nextModule) {
        m_isModuleAwaited = true;
        m_container->moduleLayer()->addChildAt(m_nextModule, 0);
        setupViewsModule(properties);
    }
    // The very first module counts as shown at once. Later ones do so only in slideIn(), as
    // removePreviousModule() leaves m_shownModule null.
    if (m_shownModule)
        removePreviousModule();
    else
        m_shownModule = m_nextModule;

    m_isInsideChange = false;
    // The flag is cleared before the call, so a held report is played once.
    if (std::exchange(m_isReadyReportHeld, false)) changedModuleIsReady();
    m_historyNavigationModel->addToHistory();
}

void AirBrowseModel::setupViewsModule(const Ref<AirBrowseProperties> &properties) {
    // Must come before the next line, as it keeps the view being left. Going from
    // VISUALIZATION_RIMS to VISUALIZATION_SADDLERY, the criterion types still follow the rims
    // until setCurrentRefreshViewOrigin() is called.
    m_currentRefreshViewOrigin = m_currentViewOrigin;
    m_currentViewOrigin = properties ? properties->viewOrigin : AirModuleViewOrigin();
    updateCriterionDataTypes();
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::CHANGE_VIEW, m_currentModuleOrigin, properties);
}

// Needs a shown module, as leaving is used without a check.
void AirBrowseModel::removePreviousModule() {
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_OUT, m_previousModuleOrigin);
    // Hidden while the layer is turned into a bitmap, so that the picture holds the leaving module
    // alone.
    if (m_nextModule) m_nextModule->setVisible(false);
    m_container->switchModuleOutToBitmap(m_container->moduleLayer());
    if (m_nextModule) m_nextModule->setVisible(true);

    const auto leaving = std::exchange(m_shownModule, nullptr);
    if (m_container->moduleLayer()->contains(leaving)) m_container->moduleLayer()->removeChild(leaving);
    leaving->dispose();
}

void AirBrowseModel::changedModuleIsReady() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    // The loader is hidden even for a held report; only the slide has to wait.
    if (m_isInsideChange) {
        m_isReadyReportHeld = true;
        return;
    }
    if (!m_isSplashScreenEnded)
        slideInOverSplashScreen();
    else if (m_isModuleAwaited && m_nextModule)
        slideIn();
    else // a report outside a change
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN);
}

// The order counts: modules hear of the coming picture before the layer is turned into one, and
// the slide needs that picture.
void AirBrowseModel::slideIn() {
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, m_currentModuleOrigin);
    m_container->switchModuleInToBitmap(m_container->moduleLayer());
    m_shownModule = m_nextModule;
    m_container->startSlideLayerAnimation(
        Handler{this, &AirBrowseModel::endSlideLayerAnimation},
        m_moduleAnimationType->getAnimationType(m_previousModuleOrigin, m_currentModuleOrigin), SLIDE_DELAY);
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_START_ANIMATION);
    // Cleared here and not in endSlideLayerAnimation(), so a new move is accepted once the slide
    // has been started.
    m_isModuleAwaited = m_isChangingModule = false;
}

// There is no module to come from, so the direction is fixed. m_shownModule was already set by
// changeModule().
void AirBrowseModel::slideInOverSplashScreen() {
    if (m_nextModule) {
        m_container->switchModuleInToBitmap(m_nextModule);
        m_container->startSlideLayerAnimation(Handler{this, &AirBrowseModel::endSlideLayerAnimation},
                                              SlideAnimationType::FROM_RIGHT, SLIDE_DELAY);
    }
    m_isSplashScreenEnded = true;
    m_isModuleAwaited = m_isChangingModule = false;
}

void AirBrowseModel::endSlideLayerAnimation() {
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
}

void AirBrowseModel::giveUpAwaitedModule() {
    if (!m_isModuleAwaited) return;
    m_isModuleAwaited = m_isChangingModule = m_isReadyReportHeld = false;
    const auto awaited = std::exchange(m_nextModule, nullptr);
    // The first module is awaited and shown at the same time. Without this line
    // resetSplashScreenState() would remove and dispose it again.
    if (m_shownModule == awaited) m_shownModule = nullptr;
    if (m_container->moduleLayer()->contains(awaited)) m_container->moduleLayer()->removeChild(awaited);
    awaited->dispose();
    // Otherwise the next request for this module would be taken for a mere change of view.
    m_currentModuleOrigin = {};
}

void AirBrowseModel::resetSplashScreenState() {
    // Comes first, since it may clear m_shownModule, which is tested below.
    giveUpAwaitedModule();
    resetQuitModuleComplete();
    m_currentModuleOrigin = m_previousModuleOrigin = {};
    m_currentViewOrigin = {};
    m_isSplashScreenEnded = false;
    if (m_shownModule) removePreviousModule();
    m_container->resetSplashScreen();
}

// Views and what selections concern

void AirBrowseModel::setupCurrentOrigin(AirModuleOrigin module, AirModuleViewOrigin view) {
    m_currentModuleOrigin = module;
    m_currentViewOrigin = view;
}

void AirBrowseModel::setCurrentRefreshViewOrigin(AirModuleViewOrigin view) {
    m_currentRefreshViewOrigin = view;
    updateCriterionDataTypes();
}

void AirBrowseModel::updateCriterionDataTypes() {
    // Goes by the refresh view, which can lag behind the current view.
    m_dataTypes->currentDatasTypes = AirBrowseSelectCriterionTypes::dataTypes(
        *m_dataTypes, m_currentModuleOrigin, m_currentRefreshViewOrigin);
}

QString AirBrowseModel::getCurrentCriterionRefreshEventType() const {
    return AirBrowseSelectCriterionTypes::refreshEventType(m_currentModuleOrigin, m_currentRefreshViewOrigin);
}

// Outside and inside

void AirBrowseModel::showSideOf(AirModuleViewOrigin view) {
    if (!view) return;
    switch (view.value()) {
    case AirModuleViewOrigin::VISUALIZATION_COLOR:
    case AirModuleViewOrigin::VISUALIZATION_BICOLOR:
    case AirModuleViewOrigin::VISUALIZATION_RIMS:
        // Only a real change of side touches the loading flags. Views not named here, and an unset
        // one, leave the side as it is.
        if (!m_externalVisualizationViewEnabled) enabledExternalView();
        break;
    case AirModuleViewOrigin::VISUALIZATION_SADDLERY:
        if (m_externalVisualizationViewEnabled) enabledInternalView();
        break;
    default: break;
    }
}

void AirBrowseModel::swapVisualization() {
    // Flips the side and tells the modules, but leaves the loading flags alone; showSideOf() does
    // the reverse.
    m_externalVisualizationViewEnabled = !m_externalVisualizationViewEnabled;
    dispatchToModules<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::VISU_CHANGED);
}

void AirBrowseModel::enabledExternalView() {
    m_externalVisualizationViewEnabled = true;
    auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
    coreModel.externalVisualizationLoadingPriority = coreModel.externalVisualizationLoadingActive = true;
}

void AirBrowseModel::enabledInternalView() {
    m_externalVisualizationViewEnabled = false;
    auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
    // Only the priority is taken from the outside pictures; externalVisualizationLoadingActive
    // keeps its value.
    coreModel.externalVisualizationLoadingPriority = false;
    coreModel.internalVisualisationLoadingActive = true;
}

// Held exits

void AirBrowseModel::delegateQuitModule(const Callback<> &callback,
                                        const std::optional<QList<AirModuleOrigin>> &modules) {
    // Replaces an exit that is already held.
    m_delegateQuitModuleVo = make<AirBrowseQuitModuleVo>(callback, modules);
}

void AirBrowseModel::delegateQuitModuleComplete() {
    if (!m_delegateQuitModuleVo || !m_delegateQuitModuleVo->nextModuleOrigin) return;
    // Let go before the move, so that a second call finds nothing to repeat; the local reference
    // keeps target and properties alive.
    const auto held = std::exchange(m_delegateQuitModuleVo, nullptr);
    changeModule(held->nextModuleOrigin, held->nextModuleProperties);
}

} // namespace air
