/*
 * Loads a set of pictures through a queue and keeps account of what is still missing. askForList()
 * brings the addresses, prepareImages() empties the slots and fills the queue, and startImages()
 * sets it going. From then on ended() takes each answer, calls the hook for that picture and,
 * after the last one, imagesFinished(). m_missing outlives the queue, so that a later try asks for
 * the gaps alone.
 */
#include "configurator/air/visualization/AbstractLoadImagesService.h"

namespace air {

namespace {
constexpr double estimatedBytes = 4000;
} // namespace

void AbstractLoadImagesService::created() { m_list = make<VistrelBatch>(m_cache); }

void AbstractLoadImagesService::setBatch(Batch state) {
    m_batch = state;
    if (state == Batch::Requested) m_complete = false;
}

void AbstractLoadImagesService::askForList(const HttpRequest &list, const VistrelBatch::Answer &answer) {
    m_list->load(list, Handler{this, [=, this](const QStringList &addresses) {
                                   m_httpStatus = m_list->httpStatus();
                                   // An empty list is held back when the refusal has just begun a
                                   // load in the other size; that load will give the answer.
                                   if (!addresses.isEmpty() || !asksInOtherSize()) answer(addresses);
                               }});
}

// Only a status from 400 to 499 counts as a refusal; 0 or 503 leaves the size alone. Say our own
// size gets 404: the flag turns true, load() runs again and the caller keeps quiet. If the known
// size gets 404 too, the flag turns back to false, nothing is loaded and the caller reports the
// failure, so one refusal can't lead to an endless round.
bool AbstractLoadImagesService::asksInOtherSize() {
    if (m_httpStatus / 100 != 4) return false;
    m_usesKnownSize = !m_usesKnownSize;
    if (m_usesKnownSize) load();
    return m_usesKnownSize;
}

void AbstractLoadImagesService::prepareImages(int count, const QList<Request> &requests) {
    disposeImages();
    m_images.assign(static_cast<size_t>(count), {});
    // Has to follow disposeImages(), which sets the state to None.
    m_batch = Batch::Complete;
    m_anyLoaded = false;
    askFor(requests);
}

void AbstractLoadImagesService::askFor(const QList<Request> &requests) {
    disposeQueue();
    m_complete = false;
    m_waiting = static_cast<int>(requests.size());
    m_queueId = loader()->createQueue();
    // Success and failure share one handler, so that m_waiting reaches 0 even when pictures fail.
    const MortiseResponder::Answer ended = Handler{this, &AbstractLoadImagesService::ended};
    const auto responder = make<MortiseResponder>(ended, nullptr, ended);
    responder->triesOnce = true; // what is missing is asked for as a set
    responder->takesPacked = true;
    for (const Request &request : requests) {
        const auto image = make<AirImageVisualizationVo>();
        image->index = request.index;
        image->bookmark = request.bookmark;
        image->tournetteId = tournetteId;
        m_images[static_cast<size_t>(request.index)] = image;
        // Entered as missing from the start and taken out on success, so a failed picture needs no
        // entry of its own.
        m_missing.insert(request.index, request);
        loader()->append(m_queueId, {.url = request.address, .timeout = patience, .kind = LoadKind::Car},
                         responder, QString::number(request.index), estimatedBytes);
    }
}

void AbstractLoadImagesService::startImages() {
    if (m_queueId) loader()->startQueue(m_queueId); // unless who was told of the set has ended it
}

void AbstractLoadImagesService::ended(const Ref<MortiseLoaderResult> &result) {
    const auto image = m_images[result->id.toUInt()];
    // Noted before the hooks run: if one of them stops this load or begins another, m_queueId
    // differs afterwards.
    const int queue = m_queueId;
    m_httpStatus = result->httpStatus;
    m_complete = --m_waiting == 0;
    if (result->isError) {
        imageFailed(image);
    } else {
        image->packed = result->packed;
        image->progress = 1;
        m_anyLoaded = true;
        m_missing.remove(image->index);
        imageLoaded(image);
    }
    if (!m_complete || queue != m_queueId) return; // or a new load has begun meanwhile
    if (!m_anyLoaded && asksInOtherSize()) return;
    if (m_missing.isEmpty()) m_retry.reset();
    imagesFinished(m_anyLoaded);
}

// Without a list there are no requests to repeat, so everything is loaded anew. Otherwise
// m_anyLoaded keeps its value from the earlier rounds: once a picture has come, a round that
// brings nothing does not change the size.
void AbstractLoadImagesService::loadMissing() {
    if (batchFailed()) return load();
    askFor(m_missing.values());
    startImages();
}

void AbstractLoadImagesService::disposeQueue() {
    // The id is set to 0 first, so a second call does nothing.
    if (const int queue = std::exchange(m_queueId, 0)) loader()->disposeQueue(queue);
}

void AbstractLoadImagesService::stop() {
    m_retry.cancel();
    m_list->cancel();
    disposeQueue();
    if (m_batch == Batch::Requested) m_batch = Batch::None;
}

void AbstractLoadImagesService::disposeImages() {
    disposeQueue();
    m_retry.cancel();
    m_missing.clear();
    m_batch = Batch::None;
    // Empties the slots but keeps their number, so nbImages() stays the same until the next set is
    // prepared.
    std::fill(m_images.begin(), m_images.end(), nullptr);
}

void AbstractLoadImagesService::dispose() {
    m_list->dispose();
    disposeImages();
    ConfiguratorActor::dispose();
}

VistrelVo AbstractLoadImagesService::currentVersion(QSizeF ownSize, QSizeF knownSize) {
    const QSizeF size = m_usesKnownSize ? knownSize : ownSize;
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
