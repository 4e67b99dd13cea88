#pragma once

#include "platform/ane/QLExtension.h"

class QImage;

namespace platform {

class StorageEvent : public StatusEvent {
public:
    static inline const QString ERROR = u"storageEventError"_s;
    static inline const QString INIT = u"storageEventInit"_s;
    using StatusEvent::StatusEvent;
};

// The device's own cache of pictures, which only iOS has, and the digest that names cached files.
class QLStorage : public QLExtension {
public:
    QLStorage();

    bool isFileExists(const QString &path);
    QString addBytesToCache(const QString &name, const QImage &picture); // its path; empty when not kept
    void flushCacheDirectory();
    QString getMD5(const QString &text); // 32 small hexadecimal digits

private:
    void relay(const QString &code, const QString &level) override;
};

} // namespace platform
