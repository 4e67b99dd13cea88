#pragma once

#include "platform/device/DeviceProfile.h"
#include "platform/device/ExtensionContext.h"
#include "platform/events/EventDispatcher.h"

namespace platform {

class StatusEvent : public Event {
public:
    explicit StatusEvent(const QString &type, QString code = {}, QString message = {})
        : Event(type)
        , code(std::move(code))
        , message(std::move(message)) {}

    const QString code, message;
};

// What the four wrappers of the device's services share. Where a system is not asked, a wrapper answers for
// it, so that its callers are the same everywhere. Without the service every operation raises an Error.
class QLExtension : public EventDispatcher, public virtual IDisposable {
public:
    void created() override;
    void dispose() override;

    void initialize(); // INIT follows: inside the call, or later where the device itself gets ready

protected:
    enum class AskedOn { Ios, IosAndAndroid };
    // The name begins those of the service's own functions and statuses: "detection".
    QLExtension(QString id, QString name, AskedOn askedOn);

    // Turns a status into the wrapper's event.
    virtual void relay(const QString &code, const QString &level) = 0;
    void announce(const QString &what); // INIT, in place of the device

    void checkContext() const;
    bool isAsked() const;
    QVariant call(const QString &function, const QVariantList &arguments = {});
    QVariant callOnIos(const QString &function, const QVariantList &arguments = {}); // elsewhere no answer
    static QString textOf(const QVariant &answer); // null for an answer of another kind

    const DeviceProfile m_device = DeviceProfile::current();

private:
    const QString m_id, m_name;
    const AskedOn m_askedOn;
    Ref<ExtensionContext> m_context;
};

} // namespace platform
