/*
 * Downloads pictures, unpacks them and tells their responders, alone or in queues. Each picture is
 * an entry in m_images under its index, and the loader's handlers carry that index to find it
 * again. A download passes from downloadedHandler through completeLoadHandler and decode to
 * dispatchCompleteLoad, or from errorLoadHandler to dispatchErrorLoad, which may put the picture
 * back for another try. Responders are called in between and may dispose a queue, so the code
 * works on copies of entries and looks queues up again after such calls.
 */
#include "mortise/core/mvc/service/MortiseImagesLoaderServiceAbstract.h"

#include "mortise/core/net/PictureDecoder.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace mortise {

constexpr int SILENCE = 15000; // milliseconds, after which a picture counts as missing

// Both stay alive during the call, whatever it lets go of.
static void tell(Ref<MortiseResponder> responder, MortiseResponder::Answer MortiseResponder::*event,
                 Ref<MortiseLoaderResult> result) {
    if (responder) (responder.get()->*event)(result);
}

// A picture loaded this way has NaN for its queue, so it starts at once, whatever the queues are
// downloading.
void MortiseImagesLoaderServiceAbstract::load(const HttpRequest &request,
                                              const Ref<MortiseResponder> &responder, const QString &id,
                                              double estimatedBytes) {
    const int index = createImageLoader(request, responder, id, estimatedBytes);
    const Image &image = m_images[index];
    image.loader->load(image.request);
}

int MortiseImagesLoaderServiceAbstract::createQueue(const Ref<MortiseResponder> &responder) {
    const int queueId = ++m_countQueue;
    Queue &queue = m_queues[queueId];
    queue.responder = responder;
    queue.result = make<MortiseLoaderResult>();
    queue.result->id = QString::number(queueId);
    return queueId;
}

void MortiseImagesLoaderServiceAbstract::append(int queueId, const HttpRequest &request,
                                                const Ref<MortiseResponder> &responder, const QString &id,
                                                double estimatedBytes) {
    // Called for its error alone: an unknown queue throws before a picture is registered.
    queue(queueId);
    createImageLoader(request, responder, id, estimatedBytes, {}, queueId);
    addCountToTotalQueue(queueId);
}

void MortiseImagesLoaderServiceAbstract::startQueue(int queueId) {
    Queue &queue = this->queue(queueId);
    queue.result->isStarted = true;
    startDownloads(queue);
}

void MortiseImagesLoaderServiceAbstract::disposeQueue(int queueId) {
    // The queue goes before its pictures, and a second call ends here.
    if (!m_queues.remove(queueId)) return;
    m_images.removeIf([&](auto image) {
        // NaN equals no number, so pictures without a queue stay. One that is being decoded has no
        // loader any more; its entry goes too, and the dispatch functions then find nothing to
        // report.
        if (image->result->indexQueue != queueId) return false;
        if (image->loader) image->loader->dispose();
        return true;
    });
}

MortiseImagesLoaderServiceAbstract::Queue &MortiseImagesLoaderServiceAbstract::queue(int queueId) {
    const auto found = m_queues.find(queueId);
    if (found == m_queues.end())
        throw Error(u"[AirAbstractImagesLoaderService] This index of queue loading doesn't exist. "
                    "Check the method create createQueue width the return index."_s);
    return *found;
}

// Gives null for a picture without a queue, for one whose queue is disposed, and for one that has
// failed before. NaN is ruled out before toInt sees it.
MortiseImagesLoaderServiceAbstract::Queue *MortiseImagesLoaderServiceAbstract::queueOf(const Image &image) {
    const double queueId = image.result->indexQueue;
    const bool isCounted = !std::isnan(queueId) && !image.hasFailed;
    const auto found = isCounted ? m_queues.find(toInt(queueId)) : m_queues.end();
    return found == m_queues.end() ? nullptr : &*found;
}

int MortiseImagesLoaderServiceAbstract::createImageLoader(const HttpRequest &request,
                                                          const Ref<MortiseResponder> &responder,
                                                          const QString &id, double estimatedBytes,
                                                          const QString &cacheUrl, double queueId) {
    // The entry comes first, since the loader's handlers find the picture by its index.
    const int index = createImageResultVo(id, responder, cacheUrl, queueId);
    Image &image = m_images[index];
    image.request = request;
    if (request.kind == LoadKind::Data) image.request.kind = LoadKind::Picture;
    // A caller can shorten the wait but not lengthen it: 5000 stays, 60000 becomes 15000.
    image.request.timeout = std::min(image.request.timeout, SILENCE);
    image.loader = makeLoader(index);
    if (Queue *queue = queueOf(image)) {
        constexpr double UNKNOWN_SIZE = 20000;
        queue->waiting << index;
        queue->shares.insert(index, {estimatedBytes > 0 ? estimatedBytes : UNKNOWN_SIZE, 0});
        // In a queue that is already running, the picture starts now if a connection is free.
        if (queue->result->isStarted) startDownloads(*queue);
    }
    return index;
}

Ref<HttpLoader> MortiseImagesLoaderServiceAbstract::makeLoader(int index) {
    const auto loader = make<HttpLoader>();
    const auto failed = [this, index](const QString &message) { errorLoadHandler(index, message); };
    loader->complete.add(
        Handler{this, [this, index](const QByteArray &bytes) { downloadedHandler(index, bytes); }});
    loader->progress.add(
        Handler{this, [this, index](double progress) { progressLoaderHandler(index, progress); }});
    loader->ioError.add(Handler{this, failed});
    loader->securityError.add(Handler{this, failed});
    return loader;
}

int MortiseImagesLoaderServiceAbstract::createImageResultVo(const QString &id,
                                                            const Ref<MortiseResponder> &responder,
                                                            const QString &cacheUrl, double queueId) {
    // Indexes count up from 0 and are not used again, so a late answer can't reach another
    // picture.
    const int index = m_count++;
    auto result = make<MortiseLoaderResult>();
    result->id = id;
    result->index = index;
    result->cacheUrl = cacheUrl;
    result->indexQueue = queueId;
    result->isStarted = true;
    m_images.insert(index, {result, responder, {}, {}});
    return index;
}

void MortiseImagesLoaderServiceAbstract::addCountToTotalQueue(int queueId) {
    Queue &queue = this->queue(queueId);
    // After completion the total stays at -1, so the queue doesn't complete a second time.
    if (queue.total >= 0) ++queue.total;
}

void MortiseImagesLoaderServiceAbstract::startDownloads(Queue &queue) {
    // Each start takes a connection, which downloadEnded gives back. Of ten waiting pictures six
    // start here, and the others follow one by one as downloads end.
    while (queue.connections < CONNECTIONS && !queue.waiting.isEmpty()) {
        ++queue.connections;
        const Image &image = m_images[queue.waiting.takeFirst()];
        image.loader->load(image.request);
    }
}

// The image has to be a copy, not the entry in m_images, because that entry may be removed here
// while the image is still in use.
void MortiseImagesLoaderServiceAbstract::downloadEnded(const Image &image, double size) {
    m_images[image.result->index].loader = nullptr;
    // Without a responder there is nobody to unpack the picture for, and the entry is dropped.
    if (!image.responder) m_images.remove(image.result->index);
    if (Queue *queue = queueOf(image)) {
        Share &share = queue->shares[image.result->index];
        // The real size replaces the estimate. A failed download comes with size 0 and keeps its
        // weight, but counts as done, so that the queue's progress can still reach 1.
        share = {size > 0 ? size : share.weight, 1};
        --queue->connections;
        startDownloads(*queue);
    }
}

void MortiseImagesLoaderServiceAbstract::downloadedHandler(int index, const QByteArray &bytes) {
    const Image image = m_images.value(index);
    downloadEnded(image, static_cast<double>(bytes.size()));
    if (image.responder) completeLoadHandler(image.result, image.request, bytes);
}

void MortiseImagesLoaderServiceAbstract::progressLoaderHandler(int index, double progress) {
    const Image image = m_images.value(index);
    image.result->isProgress = true;
    image.result->progress = progress;
    tell(image.responder, &MortiseResponder::progress, image.result);
    // Looked up only now, as the responder just told may have disposed the queue.
    Queue *queue = queueOf(image);
    if (!queue) return;
    queue->shares[index].done = progress;
    double weight = 0, done = 0;
    for (const Share &share : std::as_const(queue->shares)) {
        weight += share.weight;
        done += share.weight * share.done;
    }
    queue->result->isProgress = true;
    // Weights of 20000 and 60000 with 0.5 and 1 done give 70000 / 80000, or 0.875. Each weight is
    // above zero, so the sum is too.
    queue->result->progress = done / weight;
    tell(queue->responder, &MortiseResponder::progress, queue->result);
}

void MortiseImagesLoaderServiceAbstract::errorLoadHandler(int index, const QString &message) {
    const Image image = m_images.value(index);
    image.result->httpStatus = image.loader->httpStatus();
    downloadEnded(image, 0);
    // The queue hears of each picture's first failure and goes on with the rest. Its isError stays
    // set, so it may end both complete and in error. Failures of later tries don't reach it, as
    // queueOf gives null for them.
    if (Queue *queue = queueOf(image)) {
        queue->result->isError = true;
        queue->result->errorMessage = message;
        tell(queue->responder, &MortiseResponder::error, queue->result);
    }
    dispatchErrorLoad(index, message);
}

void MortiseImagesLoaderServiceAbstract::completeLoadHandler(const Ref<MortiseLoaderResult> &image,
                                                             const HttpRequest &, const QByteArray &bytes) {
    decode(image->index, bytes);
}

void MortiseImagesLoaderServiceAbstract::decode(int index, const QByteArray &bytes) {
    const auto unpacked = [this, index](const QString &error) {
        error.isEmpty() ? dispatchCompleteLoad(index) : dispatchErrorLoad(index, error);
    };
    unpack(m_images.value(index).result, bytes, Handler{this, unpacked});
}

void MortiseImagesLoaderServiceAbstract::unpack(const Ref<MortiseLoaderResult> &image,
                                                const QByteArray &bytes,
                                                const Callback<const QString &> &unpacked) {
    const auto responder = m_images.value(image->index).responder;
    if (responder && responder->takesPacked) {
        // These bytes are checked but not decoded here, and the outcome goes back through the same
        // callback as a decoding's.
        image->packed = bytes;
        return checkPicture(bytes, unpacked);
    }
    // Holds the result itself, not the index, as the entry may be gone by the time the decoding
    // ends.
    const auto decoded = [image, unpacked](const QImage &picture, const QString &error) {
        if (!picture.isNull()) image->content = make<Bitmap>(make<BitmapData>(picture));
        unpacked(error);
    };
    // A place of 100 by 50 asks for 200 by 100, and for 400 by 200 where the fineness is 2. The
    // stage's size, used when no place is given, is not doubled.
    QSizeF place = responder ? 2 * responder->place : QSizeF(); // what is just as large blurs when painted
    if (const auto stage = MortiseAssetsManager::getInstance().stage(); stage && place.isEmpty())
        place = stage->size();
    decodePicture(bytes, Handler{this, decoded}, (place * BitmapData::fineness()).toSize());
}

void MortiseImagesLoaderServiceAbstract::dispatchCompleteLoad(int index) {
    if (!m_images.contains(index)) return;
    // Taken out before anyone is told, so a second report for the same index does nothing.
    const Image image = m_images.take(index);
    image.result->isProgress = false;
    image.result->isComplete = true;
    tell(image.responder, &MortiseResponder::complete, image.result);
    checkQueueCountImageLoaded(image);
}

void MortiseImagesLoaderServiceAbstract::dispatchErrorLoad(int index, const QString &message) {
    if (!m_images.contains(index)) return;
    const Image image = m_images.take(index);
    image.result->isError = true;
    image.result->errorMessage = message;
    // The responder hears of the first failure only; later tries fail in silence.
    if (!image.hasFailed) tell(image.responder, &MortiseResponder::error, image.result);
    // A first failure counts towards the queue's total like a success, so one broken picture
    // doesn't keep the queue from completing.
    checkQueueCountImageLoaded(image);
    tryAgainLater(image);
}

// Whoever was told of the failure may have gone, or have disposed the queue.
void MortiseImagesLoaderServiceAbstract::tryAgainLater(Image image) {
    const double queueId = image.result->indexQueue;
    const bool isWanted = image.responder && !image.responder->triesOnce &&
                          image.responder->complete.isAlive() &&
                          (std::isnan(queueId) || m_queues.contains(toInt(queueId)));
    if (!isWanted || image.request.url.isEmpty()) return;
    // Only a picture's first failure resets m_retry; repeated ones leave it alone. One wait serves
    // all failed pictures, so none is begun while another runs.
    if (!std::exchange(image.hasFailed, true)) m_retry.reset();
    if (!m_retry.isWaiting()) m_retry.later(Handler{this, &MortiseImagesLoaderServiceAbstract::tryAgain});
    m_failed << image.result->index;
    m_images.insert(image.result->index, image);
}

void MortiseImagesLoaderServiceAbstract::tryAgain() {
    // The list is emptied before the loop, so a picture that fails again goes into a fresh list
    // and not the one being walked.
    for (const int index : std::exchange(m_failed, {})) {
        if (!m_images.contains(index)) continue; // its queue has gone
        Image &image = m_images[index];
        image.result = make<MortiseLoaderResult>(*image.result); // who was told may hold the failed one
        image.result->isError = false;
        image.result->errorMessage.clear();
        image.loader = makeLoader(index);
        // This takes none of the queue's connections: hasFailed is set, so downloadEnded won't
        // give one back either.
        image.loader->load(image.request);
    }
}

void MortiseImagesLoaderServiceAbstract::checkQueueCountImageLoaded(const Image &image) {
    Queue *queue = queueOf(image);
    // With a total of 3, the third picture to end gets past this line. The total is what has been
    // appended so far, so a running queue completes as soon as those have ended; append everything
    // before starting it.
    if (!queue || queue->total < 0 || ++queue->loaded < queue->total) return;
    queue->total = -1;
    queue->result->isStarted = false;
    queue->result->isComplete = true;
    tell(queue->responder, &MortiseResponder::complete, queue->result);
}

} // namespace mortise
