/*
 * Turns the loading events of the module bus into what the view shows. Exterior and interior have
 * separate loading states: a batch request turns one on and the matching completion turns it off,
 * while exterior pictures are handed to the view one by one as they arrive. Whether the interior
 * has pictures is asked of the core model at each event, not remembered here. Removal undoes what
 * would outlast the view.
 */
#include "configurator/b2c/visualization/VisualizationViewControllerMediator.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"

namespace b2c {

void VisualizationViewControllerMediator::mapListeners() {
    using Images = AirImagesVisualizationEvent;
    // Accepts a member function or a lambda, and ties both to this mediator through Handler.
    const auto on = [this](const QString &type, auto action) {
        addModuleListener(type, Handler{this, action});
    };
    on(Images::EXTERNAL_SETUP_BOOKMARK, &VisualizationViewControllerMediator::setUpCompass);
    on(Images::EXTERNAL_BATCH_REQUEST, &VisualizationViewControllerMediator::exteriorRequested);
    on(Images::EXTERNAL_IMAGE_RESULT, [this](Images &event) { m_view->viewLoaded(event.imageVo); });
    on(Images::EXTERNAL_IMAGES_COMPLETE, [this] { m_view->setExternalLoading(false); });
    on(Images::INTERNAL_BATCH_REQUEST, [this] { m_view->setInternalLoading(true); });
    on(Images::INTERNAL_IMAGES_COMPLETE, [this] {
        m_view->setInternalLoading(false);
        // The end of a batch does not mean that a picture came: if none was loaded, the view is
        // told that the cabin is missing.
        if (!hasCabin()) m_view->cabinMissing();
    });
    on(CarVisualChangeEvent::VISUAL_CHANGED, [this] {
        if (hasCabin()) m_view->cabinReady();
    });
    on(ParseVisualizationDataEvent::PARSE_DATA_COMPLETE, [this] { m_view->setToolboxLoading(false); });
    on(AirVisualizationEvent::STOP_INTERACTIONS, [this] { m_view->stopInteractions(); });
    on(AirVisualizationEvent::RESTART_INTERACTIONS, [this] { m_view->restartInteractions(); });
    for (const QString &type : {AirOffCanvasEvent::DISPLAY_COMPLETE, AirOffCanvasEvent::CLOSE_COMPLETE})
        on(type, [this] { m_view->placeLoaders(); });
    // Run once now as well, so that the compass has its pictures without waiting for a bookmark
    // event.
    setUpCompass();
}

bool VisualizationViewControllerMediator::hasCabin() const {
    return AirConfiguratorCoreModel::of(*m_coreModel).internalVisualizationImageLoaded;
}

void VisualizationViewControllerMediator::exteriorRequested() {
    m_view->compass()->change();
    m_view->setExternalLoading(true);
    // A cube that was given up for another car tells of no end.
    if (!AirConfiguratorCoreModel::of(*m_coreModel).internalVisualizationLoadStarted)
        m_view->setInternalLoading(false);
}

void VisualizationViewControllerMediator::onRemove() {
    // The cube's end would start the turntable's pictures, in the midst of those of the next screen.
    if (m_browseModel->currentModuleOrigin() != AirModuleOrigin::VISUALIZATION) m_interior->stop();

    // The help button lies in the application's top layer, which outlives the step.
    const auto button = m_view->buttonHelp();
    // The button may have no parent; its mediator is removed in both cases.
    if (const auto layer = button->parent()) layer->removeChild(button);
    m_mediators->removeMediator(button);
}

} // namespace b2c
