#include "configurator/air/internalvisualization/AirInternalVisualizationModel.h"

#include "configurator/air/core/events/VisualizationEvents.h"

namespace air {

void AirInternalVisualizationModel::updateTextures(const VisualizationImages &images) {
    m_images = images;
    newImageLoaded = true;
    dispatch<AirInternalVisualizationEvent>(AirInternalVisualizationEvent::UPDATE_SKYBOX);
    if (!std::exchange(m_isReady, true)) dispatchToModules<AirSubModuleEvent>(AirSubModuleEvent::READY);
}

void AirInternalVisualizationModel::forgetTextures() {
    m_images.clear();
    newImageLoaded = false;
}

SkyBox::Faces AirInternalVisualizationModel::textures() const {
    SkyBox::Faces faces;
    if (m_images.size() < faces.size()) return faces; // nobody can say which is which
    for (size_t i = 0; i < faces.size(); ++i)
        if (const auto &image = m_images[i]; image && image->face)
            faces[i] = image->face->bitmapData()->image();
    return faces;
}

bool AirInternalVisualizationModel::persoViewEnabled() const {
    return m_browseModel->currentViewOrigin() == AirModuleViewOrigin::VISUALIZATION_CUSTOMIZATION;
}

bool AirInternalVisualizationModel::upholsteryViewEnabled() const {
    return m_browseModel->currentViewOrigin() == AirModuleViewOrigin::VISUALIZATION_SADDLERY;
}

void AirInternalVisualizationModel::setBookmarksAvailable(const QStringList &bookmarks) {
    m_bookmarksAvailable = bookmarks;
    if (persoViewEnabled())
        dispatch<AirInternalVisualizationEvent>(AirInternalVisualizationEvent::REQUEST_BOOKMARK);
}

} // namespace air
