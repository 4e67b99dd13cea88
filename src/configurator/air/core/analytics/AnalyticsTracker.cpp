#include "configurator/air/core/analytics/AnalyticsTracker.h"

#include <QDateTime>
#include <QUuid>

#include "platform/device/Files.h"
#include "platform/net/HttpLoader.h"

namespace air {

// A random number made once for each account, so that no two accounts can be brought together by it.
static QString visitorOf(const QString &account) {
    const QString file = QStringLiteral("analytics-") + QString::fromLatin1(QUrl::toPercentEncoding(account));
    if (Files::exists(Files::Folder::Storage, file)) return Files::readText(Files::Folder::Storage, file);
    const QString visitor = QUuid::createUuid().toString(QUuid::WithoutBraces);
    Files::write(Files::Folder::Storage, file, visitor.toUtf8());
    return visitor;
}

AnalyticsTracker::AnalyticsTracker(const QString &account, const QString &address)
    : m_account(account)
    , m_address(address) {
    // A full disk must not end the start.
    guarded("AnalyticsTracker", [this] { m_visitor = visitorOf(m_account); });
}

void AnalyticsTracker::trackPageView(const QString &path) const {
    send({{QStringLiteral("type"), QStringLiteral("page")}, {QStringLiteral("path"), path}});
}

void AnalyticsTracker::trackEvent(const QString &category, const QString &action,
                                  const QString &label) const {
    send({{QStringLiteral("type"), QStringLiteral("event")},
          {QStringLiteral("category"), category},
          {QStringLiteral("action"), action},
          {QStringLiteral("label"), label}});
}

void AnalyticsTracker::send(const Fields &fields) const {
    QByteArray form;
    const auto add = [&form](const QString &name, const QString &value) {
        if (!form.isEmpty()) form += '&';
        form += QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value);
    };
    add(QStringLiteral("account"), m_account);
    add(QStringLiteral("visitor"), m_visitor);
    // Reports travel side by side: the service sorts them by this.
    add(QStringLiteral("time"), QString::number(QDateTime::currentMSecsSinceEpoch()));
    for (const auto &[name, value] : fields) add(name, value);

    make<HttpLoader>()->load({.url = m_address,
                              .method = "POST",
                              .headers = {{"Content-Type", "application/x-www-form-urlencoded"}},
                              .body = form,
                              .timeout = 30000});
}

} // namespace air
