/*
 * Carries the calls and statuses between a wrapper and its device service. Calls pass through a
 * context that is checked first, and the statuses that come back reach the subclass's relay(),
 * which makes events of them. Where the device is not asked, a made-up INIT status takes the same
 * way. The context lasts from construction to dispose(), after which operations raise an Error.
 */
#include "platform/ane/QLExtension.h"

namespace platform {

QLExtension::QLExtension(QString id, QString name, AskedOn askedOn)
    : m_id(std::move(id))
    , m_name(std::move(name))
    , m_askedOn(askedOn)
    , m_context(ExtensionContext::create(m_id)) {}

void QLExtension::created() {
    checkContext();
    // Connected before the first call, so that a status sent during that call is heard.
    m_context->status.add(Handler{this, &QLExtension::relay});
    if (isAsked()) call(m_name + u"LogTest"_s, {m_id});
}

void QLExtension::dispose() {
    m_context = nullptr;
    IDisposable::dispose();
}

void QLExtension::initialize() {
    checkContext();
    if (m_device.isIos())
        call(m_name + u"Initialize"_s);
    else
        announce(isAsked() ? u"initialization ANDROID"_s : u"initialization DESKTOP : ok"_s);
}

// Builds the code that the events use: "network" becomes "networkEventInit", which is
// NetworkEvent::INIT.
void QLExtension::announce(const QString &what) { relay(m_name + u"EventInit"_s, m_id + u" : "_s + what); }

void QLExtension::checkContext() const {
    if (!m_context) throw Error(u"Extension context must not be null"_s);
}

bool QLExtension::isAsked() const {
    return m_device.isIos() || (m_device.isAndroid() && m_askedOn == AskedOn::IosAndAndroid);
}

QVariant QLExtension::call(const QString &function, const QVariantList &arguments) {
    checkContext();
    return m_context->call(function, arguments);
}

QVariant QLExtension::callOnIos(const QString &function, const QVariantList &arguments) {
    checkContext();
    return m_device.isIos() ? call(function, arguments) : QVariant();
}

QString QLExtension::textOf(const QVariant &answer) {
    // The type is checked because toString() would also turn a number or a truth value into text.
    return answer.typeId() == QMetaType::QString ? answer.toString() : QString();
}

} // namespace platform
