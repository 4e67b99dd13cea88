/*
 * Sends calls as HTTP posts and turns what comes back into a result or a fault. call() puts the
 * session's cookies and number into the request and starts a Call, which decodes the answer when
 * its load ends and reports to the handlers. The calls of one object share its m_session, and as
 * they may overlap, a Call judges an answer by the session in which it went out, not by the
 * present one.
 */
#include "platform/net/RemoteObject.h"

#include <QDebug>
#include <QNetworkAccessManager>
#include <QNetworkCookieJar>
#include <QUuid>

#include "platform/core/Clock.h"
#include "platform/net/Operations.h"

namespace platform {

static const QByteArray NUMBER = "DSId"; // among the marks of a session; it never travels as a cookie

// One call on its way. The running load keeps it alive.
class RemoteObject::Call : public HttpLoader {
public:
    // Copies the session, so call() has to fill it from the cookie jar before it makes the Call.
    Call(const Ref<RemoteObject> &object, const QString &operation, const ResultHandler &onResult,
         const FaultHandler &onFault, bool ignoresCookies)
        : m_object(object)
        , m_ignoresCookies(ignoresCookies)
        , m_session(object->m_session)
        , m_operation(operation)
        , m_onResult(onResult)
        , m_onFault(onFault) {}

    void created() override {
        complete.add(Handler{this, &Call::answered});
        ioError.add(Handler{this, &Call::failed});
        securityError.add(Handler{this, &Call::failed});
    }

private:
    void answered() {
        RemoteAnswer answer;
        try {
            answer = decodeAnswer(bytes());
        } catch (const std::exception &error) {
            return fail(QString::fromUtf8(error.what()));
        }
        if (!isOnlyOnce(m_operation) && beginsSession(answer.sessionId))
            return report({SESSION_LOST, u"The answer came in a new session."_s});
        if (answer.fault) return report(*answer.fault);
        // Outside the try block, so that what a handler throws is not taken for a broken answer.
        m_onResult(answer.result);
    }

    // The next calls go on in the session of this answer.
    bool beginsSession(const QString &number) {
        // Starts from the marks that went out, so a cookie that the answer doesn't mention counts
        // as unchanged.
        Session session = m_session;
        for (const QNetworkCookie &cookie : newCookies()) session[cookie.name()].cookie = cookie;
        if (!number.isEmpty() && number != RemoteCall{}.sessionId) // as long as there is none
            session[NUMBER].cookie = QNetworkCookie(NUMBER, number.toUtf8());
        bool isNew = false;
        for (auto [name, mark] : session.asKeyValueRange()) {
            const bool stays = mark.cookie.value() == m_session.value(name).cookie.value();
            // Say a cookie went out as 1 and comes back as 2. If an earlier answer had left it at
            // 1, hasStayed is true and the session is new; if not, it is a cookie that gets
            // renewed, and the change says nothing. With m_ignoresCookies, a change of the number
            // alone counts.
            isNew |= mark.hasStayed && !stays && (name == NUMBER || !m_ignoresCookies);
            mark.hasStayed = stays;
        }
        // Merges by name: marks that came with other calls meanwhile remain, unless this answer
        // has the same ones.
        m_object->m_session.insert(session);
        return isNew;
    }

    // Some servers send their fault with an HTTP error.
    void failed(const QString &reason) {
        if (contentType().startsWith(AMF_CONTENT_TYPE)) return answered();
        if (url().isEmpty()) return fail(u"No endpoint is set."_s);
        if (!httpStatus()) return fail(reason);
        fail(u"HTTP %1. %2"_s.arg(httpStatus()).arg(reason));
    }

    void fail(const QString &reason) {
        // The text goes to the log, so user info and query are left out of it.
        const QString address = QUrl(url()).toDisplayString(QUrl::RemoveUserInfo | QUrl::RemoveQuery);
        report({u"Client.Call.Failed"_s,
                u"%1 got no usable answer from \"%2\". %3"_s.arg(m_operation, address, reason)});
    }

    void report(Fault fault) {
        fault.age = Clock::now() - m_start;
        qWarning().noquote() << "Fault of" << m_operation + QLatin1Char(':') << fault.faultString
                             << fault.faultDetail << toText(fault.rootCause);
        // The object's signal hears a fault when the call has no handler of its own, so nobody is
        // told twice.
        if (m_onFault)
            m_onFault(fault);
        else
            m_object->m_fault.dispatch(fault);
    }

    // Keeps the object alive until the call is over, as the answer changes its session and may use
    // its signal.
    Ref<RemoteObject> m_object;
    const bool m_ignoresCookies;
    const Session m_session; // in which it went out
    QString m_operation;
    ResultHandler m_onResult;
    FaultHandler m_onFault;
    const double m_start = Clock::now();
};

QString RemoteObject::sessionId() const {
    const auto number = m_session.constFind(NUMBER);
    // Until an answer brings a number, the default of RemoteCall goes out, which beginsSession()
    // doesn't store as a mark.
    return number == m_session.cend() ? RemoteCall{}.sessionId : QString::fromUtf8(number->cookie.value());
}

void RemoteObject::call(const QString &operation, const QList<Value> &arguments,
                        const ResultHandler &onResult, const FaultHandler &onFault, bool goesApart,
                        bool ignoresCookies) {
    QNetworkCookieJar &jar = *network().cookieJar();
    if (m_session.isEmpty()) // which the settings may have begun
        for (const QNetworkCookie &cookie : jar.cookiesForUrl(m_endpoint))
            m_session[cookie.name()].cookie = cookie;
    RemoteCall call{m_destination, operation, arguments};
    call.messageId = QUuid::createUuid().toString(QUuid::WithoutBraces);
    call.sessionId = sessionId();
    // Calls that had met a new session at once have each begun one, and pictures may have, too.
    QList<QNetworkCookie> cookies;
    for (const auto &[name, mark] : m_session.asKeyValueRange())
        if (name != NUMBER) cookies << mark.cookie;
    // The jar is shared with other loads, so the cookies of this object's session are put back
    // before the request goes out.
    jar.setCookiesFromUrl(cookies, m_endpoint);
    HttpRequest request{
        m_endpoint, "POST", {{"Content-Type", AMF_CONTENT_TYPE}}, encodeCall(call), m_timeout};
    // This header makes HttpLoader use sendOnce(): a new connection and no second try. The manager
    // there shares the jar, so the session goes along.
    if (goesApart || isOnlyOnce(operation)) request.headers << std::pair("Connection", "close");
    make<Call>(Ref(this), operation, onResult, onFault, ignoresCookies)->load(request);
}

} // namespace platform
