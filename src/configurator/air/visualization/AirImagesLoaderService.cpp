/*
 * Puts the disk cache in front of the picture loader. A picture with a good copy is decoded from
 * its kept bytes; the rest go to the base class, and completeLoadHandler() stores them once they
 * have been unpacked. In a queue, kept pictures wait in m_kept until startQueue(), so that no
 * answer from the cache comes before the queue is started. Both ways build the key with
 * getCachedUrl() and the stamp with stampFor(), which must agree or nothing would be found again.
 */
#include "configurator/air/visualization/AirImagesLoaderService.h"

#include "configurator/air/visualization/VistrelUrlManager.h"
#include "mortise/core/net/PictureDecoder.h"
#include "mortise/core/utils/URLUtil.h"

namespace air {

namespace {

// A network that wants a login first answers every address with its page.
QString reasonFor(const QByteArray &bytes, const QString &decoderError) {
    return bytes.left(100).contains("html")
               ? u"ContentError: Content of url is an html page instead of image."_s
               : decoderError;
}

bool isAnimation(const HttpRequest &request) { return URLUtil::getExtension(request.url) == u"swf"; }

} // namespace

void AirImagesByteArrayLoaderService::load(const HttpRequest &request, const Ref<MortiseResponder> &responder,
                                           const QString &id, double estimatedBytes) {
    if (isAnimation(request)) return;
    if (const auto kept = fromCache(request, responder, id))
        decode(kept->index, kept->bytes);
    else
        MortiseImagesLoaderServiceAbstract::load(request, responder, id, estimatedBytes);
}

int AirImagesByteArrayLoaderService::createQueue(const Ref<MortiseResponder> &responder) {
    const int queueId = MortiseImagesLoaderServiceAbstract::createQueue(responder);
    // The empty entry marks a queue that has not started; append() goes by its presence.
    m_kept.insert(queueId, {});
    return queueId;
}

void AirImagesByteArrayLoaderService::append(int queueId, const HttpRequest &request,
                                             const Ref<MortiseResponder> &responder, const QString &id,
                                             double estimatedBytes) {
    if (isAnimation(request)) return;
    const auto kept = fromCache(request, responder, id, queueId);
    if (!kept)
        return MortiseImagesLoaderServiceAbstract::append(queueId, request, responder, id, estimatedBytes);
    // A kept picture never reaches the base class's append(), so it is added to the queue's total
    // here.
    addCountToTotalQueue(queueId);
    // Before the start the picture is held back; afterwards the entry is gone and it is decoded at
    // once.
    if (m_kept.contains(queueId))
        m_kept[queueId] << *kept;
    else
        decode(kept->index, kept->bytes);
}

void AirImagesByteArrayLoaderService::startQueue(int queueId) {
    MortiseImagesLoaderServiceAbstract::startQueue(queueId);
    // take() removes the entry before the first decode and hands over the list, so an answer that
    // appends to this queue or disposes of it does not disturb the loop.
    for (const Kept &kept : m_kept.take(queueId)) decode(kept.index, kept.bytes);
}

void AirImagesByteArrayLoaderService::disposeQueue(int queueId) {
    // Held pictures go with their queue and are not decoded any more.
    m_kept.remove(queueId);
    MortiseImagesLoaderServiceAbstract::disposeQueue(queueId);
}

std::optional<AirImagesByteArrayLoaderService::Kept>
AirImagesByteArrayLoaderService::fromCache(const HttpRequest &request, const Ref<MortiseResponder> &responder,
                                           const QString &id, double queueId) {
    const QString key = AirCacheManager::getCachedUrl(request);
    // A copy with an outdated stamp is deleted by this very check, and the picture is then
    // downloaded like a new one.
    if (!m_cache->fileExist(key, stampFor(key))) return {};
    const QByteArray bytes = m_cache->getByteArrayFile(key);
    if (isCutOff(bytes)) { // earlier versions kept such pictures
        m_cache->remove(key);
        return {};
    }
    // What no longer decodes must not fail again the next time.
    const auto spoilt = [this, key, responder](const Ref<MortiseLoaderResult> &image) {
        m_cache->remove(key);
        if (responder) responder->error(image);
    };
    // Stands in for the caller's responder: success goes straight through, while a failure passes
    // by spoilt first. The caller may have given none, hence the null checks.
    const auto watched =
        make<MortiseResponder>(responder ? responder->complete : nullptr, nullptr, Handler{this, spoilt});
    if (responder) {
        watched->takesPacked = responder->takesPacked;
        watched->place = responder->place;
    }
    return Kept{createImageResultVo(id, watched, key, queueId), bytes};
}

void AirImagesByteArrayLoaderService::completeLoadHandler(const Ref<MortiseLoaderResult> &image,
                                                          const HttpRequest &request,
                                                          const QByteArray &bytes) {
    // Runs when unpacking has ended. Only bytes that gave no error are stored, so a login page
    // sent in place of a picture does not get into the cache.
    const auto unpacked = [this, image, request, bytes](const QString &error) {
        if (!error.isEmpty()) return dispatchErrorLoad(image->index, reasonFor(bytes, error));
        const QString key = AirCacheManager::getCachedUrl(request);
        m_cache->addBytesToCache(key, bytes, stampFor(key));
        dispatchCompleteLoad(image->index);
    };
    unpack(image, bytes, Handler{this, unpacked});
}

// A rendered picture is good for the data it was drawn from.
QString AirImagesByteArrayLoaderService::stampFor(const QString &key) const {
    // Without a stamp the cache goes by age and keeps the file for up to MOST_DAYS.
    if (!key.contains(VistrelUrlManager::domain)) return {};
    const auto &version = m_coreModel->currentVCD;
    const QString database = version && version->vcdLine ? version->vcdLine->databaseId : QString();
    // With database 12 and tarif F the stamp is 12F. Once the database is 13, 13F is asked for,
    // the copy no longer matches and the picture is fetched again.
    return database + m_coreModel->tarif;
}

} // namespace air
