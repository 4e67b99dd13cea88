#pragma once

#include <QVariant>

#include "platform/events/Signal.h"

namespace platform {

// The way to one service of the device: functions that answer at once, and statuses that come later.
class ExtensionContext : public virtual Object {
public:
    static inline const QString DETECTION = u"com.quillon.ane.Detection"_s;
    static inline const QString STORAGE = u"com.quillon.ane.Storage"_s;
    static inline const QString SETTINGS = u"com.quillon.ane.Settings"_s;
    static inline const QString NETWORK = u"com.quillon.ane.Network"_s;

    static Ref<ExtensionContext> create(const QString &id); // empty when the device has no such service

    // Tests play the device. An empty function brings the real one back.
    using Provider = std::function<Ref<ExtensionContext>(const QString &id)>;
    static void setProvider(Provider provider);

    // An empty value is no answer.
    virtual QVariant call(const QString &function, const QVariantList &arguments) = 0;
    const Signal<QString, QString> status; // code, level
};

} // namespace platform
