/*
 * Carries the loader's news into one turntable's model. The startup command copies tournetteId
 * from the images model, and the later ones drop whatever belongs to another id, so a turntable
 * keeps its own pictures when the images model moves on to a different set.
 */
#include "configurator/air/externalvisualization/ExternalVisualizationCommands.h"

#include "configurator/air/externalvisualization/AirDragVisuView.h"

namespace air {

void AirExternalVisualizationStandaloneCommand::execute() {
    auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
    coreModel.externalVisualizationLoadingActive = true;
    coreModel.internalVisualisationLoadingActive = false;
    dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::LOAD);
}

void AirExternalVisualizationStartupCommand::execute() {
    m_model->tournetteId = m_images->tournetteId;
    const auto &assets = MortiseAssetsManager::getInstance();
    m_view->setScrollRect(QRectF(0, 0, assets.stageWidth(), assets.stageHeight())); // cuts the mirror images
    m_view->addChild(make<AirDragVisuView>());
    // The set may have arrived before this module listened, so it is looked for at once;
    // tournetteId must be copied by then, or the command returns early.
    m_commands->execute<AirExternalVisualizationSetupModelCommand>();
}

void AirExternalVisualizationSetupModelCommand::execute() {
    if (m_model->tournetteId != m_images->tournetteId) return;
    // A batch that is neither complete nor failed changes nothing; its result event runs this
    // again.
    if (m_images->batchComplete()) {
        m_model->setup(m_images->nbImages());
        m_model->setDatas(m_images->images());
    } else if (m_images->batchFailed()) {
        m_model->imageLoadingFailed();
    }
}

void AirExternalVisualizationImageLoadedCommand::execute() {
    if (m_event->imageVo->tournetteId == m_model->tournetteId) m_model->imageComplete(m_event->imageVo);
}

void AirExternalVisualizationImageErrorCommand::execute() {
    if (m_event->imageVo->tournetteId == m_model->tournetteId) m_model->imageFailed(m_event->imageVo);
}

void AirExternalVisualizationSetEndedCommand::execute() {
    if (m_model->tournetteId != m_images->tournetteId) return;
    m_model->setIncomplete(m_images->isCarIncomplete());
    m_images->completeLater();
}

} // namespace air
