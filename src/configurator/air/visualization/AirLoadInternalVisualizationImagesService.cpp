/*
 * Fetches the pictures of the interior in two steps: load() asks the server for their addresses,
 * and batchLoaded() turns the answer into numbered requests that the base class fetches. The core
 * model's flags carry the state: started, loaded, and whether the first picture alone is wanted.
 * An empty answer and a finished set both end in imagesFinished().
 */
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/model/BookmarkCoreModel.h"

namespace air {

void AirLoadInternalVisualizationImagesService::load() {
    dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::INTERNAL_BATCH_REQUEST);
    disposeImages();
    model().internalVisualizationLoadStarted = true;
    setBatch(Batch::Requested);

    const auto &bookmarks = BookmarkCoreModel::getInstance();
    VistrelVo picture =
        currentVersion(AirConfiguratorVarsSingleton::getInstance().internalImages, {1024, 1024});
    picture.bookmarkSet = bookmarks.interior.bookMarkSet;
    picture.bookmark = bookmarks.defaultInteriorBookMark;
    askForList(VistrelUrlManager::getCubeBookmarkXMLUrl(picture),
               Handler{this, &AirLoadInternalVisualizationImagesService::batchLoaded});
}

void AirLoadInternalVisualizationImagesService::batchLoaded(const QStringList &addresses) {
    m_onlyFirst = model().loadOnlyFirstImageVisuInt;
    // With the first picture alone the flag is lowered again, so the whole set still counts as not
    // asked for.
    model().internalVisualizationLoadStarted = !m_onlyFirst;
    if (addresses.isEmpty()) {
        setBatch(Batch::Failed);
        return imagesFinished(false);
    }
    QList<Request> requests;
    for (int i = 0; i < (m_onlyFirst ? 1 : addresses.size()); ++i) requests << Request{i, addresses[i]};
    // The count is that of the whole set: six addresses give 6 here, even with a single request.
    prepareImages(static_cast<int>(addresses.size()), requests);
    startImages();
}

// Told in any case: the exterior waits for it. A set that failed stays "started" until the car changes.
void AirLoadInternalVisualizationImagesService::imagesFinished(bool anyLoaded) {
    if (m_onlyFirst) model().loadOnlyFirstImageVisuInt = false;
    model().internalVisualizationImageLoaded = !m_onlyFirst && anyLoaded;
    dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::INTERNAL_IMAGES_COMPLETE);
}

void AirLoadInternalVisualizationImagesService::stop() {
    // complete() is read before the base class stops the load.
    if (!complete()) model().internalVisualizationLoadStarted = false;
    AbstractLoadImagesService::stop();
}

} // namespace air
