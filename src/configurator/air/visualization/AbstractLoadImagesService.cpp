#include "configurator/air/visualization/AbstractLoadImagesService.h"

#include "mortise/core/display/MortiseSprite.h"

namespace air {

namespace {
constexpr int patience = 15000; // milliseconds without a byte
constexpr double estimatedBytes = 4000;
} // namespace

void AbstractLoadImagesService::setBatch(Batch state) {
    m_batch = state;
    if (state == Batch::Requested) m_complete = false;
}

void AbstractLoadImagesService::prepareImages(const Ref<IAirImagesLoaderService> &loader, int count,
                                              const QList<Request> &requests) {
    disposeImages();
    m_images.assign(static_cast<size_t>(count), {});
    m_batch = Batch::Complete;
    m_complete = m_anyLoaded = false;
    m_waiting = static_cast<int>(requests.size());
    m_loader = loader;
    m_queueId = loader->createQueue();
    const auto responder = make<MortiseResponder>(Handler{this, &AbstractLoadImagesService::loaded}, nullptr,
                                                  Handler{this, &AbstractLoadImagesService::failed});
    for (const Request &request : requests) {
        const auto image = make<AirImageVisualizationVo>();
        image->index = request.index;
        image->bookmark = request.bookmark;
        image->tournetteId = tournetteId;
        m_images[static_cast<size_t>(request.index)] = image;
        loader->append(m_queueId, {.url = request.address, .timeout = patience}, responder,
                       QString::number(request.index), estimatedBytes);
    }
}

void AbstractLoadImagesService::startImages() {
    if (m_queueId) m_loader->startQueue(m_queueId); // unless who was told of the set has ended it
}

void AbstractLoadImagesService::loaded(const Ref<MortiseLoaderResult> &result) {
    const auto image = m_images[result->id.toUInt()];
    image->bitmap = result->content;
    image->progress = 1;
    m_anyLoaded = true;
    --m_waiting;
    m_complete = m_waiting == 0;
    const int queue = m_queueId;
    imageLoaded(image);
    if (queue == m_queueId) oneFinished();
}

void AbstractLoadImagesService::failed(const Ref<MortiseLoaderResult> &result) {
    --m_waiting;
    m_complete = m_waiting == 0;
    const int queue = m_queueId;
    imageFailed(m_images[result->id.toUInt()]);
    if (queue == m_queueId) oneFinished();
}

void AbstractLoadImagesService::oneFinished() {
    if (m_complete) imagesFinished(m_anyLoaded);
}

void AbstractLoadImagesService::disposeQueue() {
    if (const int queue = std::exchange(m_queueId, 0)) m_loader->disposeQueue(queue);
}

void AbstractLoadImagesService::stopImages() {
    disposeQueue();
    if (m_batch == Batch::Requested) m_batch = Batch::None;
}

void AbstractLoadImagesService::disposeImages() {
    disposeQueue();
    for (auto &image : m_images)
        if (image) MortiseSprite::disposeBitmap(std::exchange(image, nullptr)->bitmap);
}

void AbstractLoadImagesService::dispose() {
    disposeImages();
    ConfiguratorActor::dispose();
}

VistrelVo AbstractLoadImagesService::currentVersion(QSizeF size) const {
    VistrelVo picture{.width = toInt(size.width()), .height = toInt(size.height())};
    picture.vcd = m_coreModel->getCurrentVcdLine();
    if (m_coreModel->decorEnabled()) picture.decorDatabaseId = m_coreModel->getCurrentDecorDatabaseId();
    if (const auto &version = m_coreModel->currentVCD; version && version->vcdLine) {
        picture.databaseId = version->vcdLine->databaseId;
        picture.deltaAltitude = version->vcdLine->deltaAltitude;
    }
    return picture;
}

} // namespace air
