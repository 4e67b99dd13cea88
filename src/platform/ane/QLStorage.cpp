/*
 * Keeps pictures in the cache of iOS and computes MD5 digests; away from iOS the cache operations
 * do nothing, yet a digest is still given.
 */
#include "platform/ane/QLStorage.h"

#include <QImage>

#include "platform/device/Digest.h"

namespace platform {

QLStorage::QLStorage()
    : QLExtension(ExtensionContext::STORAGE, u"storage"_s, AskedOn::IosAndAndroid) {}

bool QLStorage::isFileExists(const QString &path) { return callOnIos(u"isFileExists"_s, {path}).toBool(); }

QString QLStorage::addBytesToCache(const QString &name, const QImage &picture) {
    // Away from iOS the invalid answer becomes an empty path.
    return callOnIos(u"addBytesToCache"_s, {name, picture}).toString();
}

void QLStorage::flushCacheDirectory() { callOnIos(u"flushCacheDirectory"_s); }

QString QLStorage::getMD5(const QString &text) {
    checkContext();
    // iOS and Android compute the digest themselves, a desktop does it here, so callers need no
    // case of their own.
    return isAsked() ? textOf(call(u"getMD5"_s, {text})) : md5(text);
}

void QLStorage::relay(const QString &code, const QString &level) {
    // Statuses whose code lacks "storage" are dropped without an event.
    if (code.contains(u"storage")) dispatch<StorageEvent>(code, code, level);
}

} // namespace platform
