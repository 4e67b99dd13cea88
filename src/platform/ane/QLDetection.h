#pragma once

#include "platform/ane/QLExtension.h"

namespace platform {

class DetectionEvent : public StatusEvent {
public:
    static inline const QString ERROR = u"detectionEventError"_s;
    static inline const QString INIT = u"detectionEventInit"_s;
    using StatusEvent::StatusEvent;
};

// The language and the place that the device is set to.
class QLDetection : public QLExtension {
public:
    QLDetection();

    QString getLangCode();   // "fr"
    QString getRegionCode(); // "FR"
    QString getPlatform();
    void reset();

private:
    void relay(const QString &code, const QString &level) override;
    QString ask(const QString &function, const QString &onDesktop);
};

} // namespace platform
