/*
 * Holds the packed pictures of the cube and unpacks them when the view wants them.
 * updateTextures() only stores and announces them; whoever hears that calls unpackTextures(),
 * which gives back the whole set in one call.
 */
#include "configurator/air/internalvisualization/AirInternalVisualizationModel.h"

#include "mortise/core/net/PictureDecoder.h"

namespace air {

void AirInternalVisualizationModel::updateTextures(const VisualizationImages &images) {
    m_images = images;
    newImageLoaded = true;
    dispatch<AirInternalVisualizationEvent>(AirInternalVisualizationEvent::UPDATE_SKYBOX);
}

void AirInternalVisualizationModel::forgetTextures() {
    m_images.clear();
    m_unpacking = nullptr;
    newImageLoaded = false;
}

void AirInternalVisualizationModel::unpackTextures(const Callback<const SkyBox::Faces &> &done) {
    // Each call makes its own record, shared by its callbacks. Once a later call or
    // forgetTextures() has changed m_unpacking, the comparison below fails and the old set is
    // dropped without a word.
    const auto cube = m_unpacking = make<Unpacking>();
    const bool isWhole = m_images.size() >= cube->faces.size(); // else nobody can say which is which
    for (size_t i = 0; isWhole && i < cube->faces.size(); ++i) {
        if (!m_images[i] || !m_images[i]->isThere()) continue;
        const auto unpacked = [this, cube, i, done](const QImage &face, const QString &) {
            cube->faces[i] = face;
            // Six pictures bring the count from 6 to 0, and the last to arrive, whichever it is,
            // delivers. This needs decodePicture to answer after the loop: an answer within it
            // would bring the count from 1 to 0 at the first face.
            if (--cube->waiting > 0 || cube != m_unpacking) return;
            m_unpacking = nullptr;
            done(cube->faces);
        };
        ++cube->waiting;
        mortise::decodePicture(m_images[i]->packed, Handler{this, unpacked});
    }
    // With nothing to decode no callback will come, so the empty faces are delivered here, before
    // the call returns.
    if (cube->waiting == 0) done(cube->faces);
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
