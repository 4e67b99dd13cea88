/*
 * Turns the request for a picture set into a list of addresses, from the disk where a usable list
 * is kept, otherwise over HTTP. load() sets the key and the callback that received() and failed()
 * use later, so one object serves one request at a time.
 */
#include "configurator/air/visualization/VistrelBatch.h"

#include "configurator/air/visualization/VistrelUrlManager.h"
#include "platform/data/XmlNode.h"

namespace air {

namespace {

QStringList addressesIn(const QByteArray &list) {
    QStringList addresses;
    const QString &domain = VistrelUrlManager::domain;
    // The list is kept as it came and read afresh each time, so a kept one follows the present
    // domain.
    for (const XmlNode &frame : XmlNode::parse(list).children(u"frame"_s))
        addresses << (domain.isEmpty() ? frame.attribute(u"url"_s) : domain + frame.attribute(u"rawUrl"_s));
    return addresses;
}

} // namespace

VistrelBatch::VistrelBatch(const Ref<AirCacheManager> &cache)
    : m_cache(cache) {
    m_loader->complete.add(Handler{this, &VistrelBatch::received});
    m_loader->ioError.add(Handler{this, &VistrelBatch::failed});
    m_loader->securityError.add(Handler{this, &VistrelBatch::failed});
}

void VistrelBatch::load(const HttpRequest &request, const Answer &answer) {
    cancel();
    m_key = AirCacheManager::getCachedUrl(request);
    m_answer = answer;
    // A kept list is answered at once, before load() returns; one that yields no address is asked
    // for again.
    if (m_cache->fileExist(m_key))
        if (const QStringList addresses = addressesIn(m_cache->getByteArrayFile(m_key)); !addresses.isEmpty())
            return answer(addresses);
    m_loader->load({.url = request.url, .timeout = patience});
}

void VistrelBatch::received(const QByteArray &list) {
    const QStringList addresses = addressesIn(list);
    if (!addresses.isEmpty()) m_cache->addBytesToCache(m_key, list);
    m_answer(addresses);
}

void VistrelBatch::dispose() {
    m_loader->dispose();
    IDisposable::dispose();
}

} // namespace air
