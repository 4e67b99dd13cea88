#include "configurator/air/core/analytics/AnalyticsTracker.h"

#include <QDateTime>
#include <QUuid>

#include "platform/device/Files.h"

namespace air {

constexpr qsizetype MOST_WAITING = 200; // of a service that has hung for long, the rest is lost

// A random number made once for each account, so that no two accounts can be brought together by it.
static QString visitorOf(const QString &account) {
    const QString file = u"analytics-"_s + QString::fromLatin1(QUrl::toPercentEncoding(account));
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

void AnalyticsTracker::created() {
    const Handler ended{this, &AnalyticsTracker::sendNext};
    m_loader->complete.add(ended);
    m_loader->ioError.add(ended);
    m_loader->securityError.add(ended);
}

void AnalyticsTracker::trackPageView(const QString &path) {
    report({{u"type"_s, u"page"_s}, {u"path"_s, path}});
}

void AnalyticsTracker::trackEvent(const QString &category, const QString &action, const QString &label) {
    report({{u"type"_s, u"event"_s}, {u"category"_s, category}, {u"action"_s, action}, {u"label"_s, label}});
}

void AnalyticsTracker::report(const Fields &fields) {
    if (m_waiting.size() >= MOST_WAITING) return;
    QByteArray form;
    const auto add = [&form](const QString &name, const QString &value) {
        if (!form.isEmpty()) form += '&';
        form += QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value);
    };
    add(u"account"_s, m_account);
    add(u"visitor"_s, m_visitor);
    // A report may have to wait for its turn.
    add(u"time"_s, QString::number(QDateTime::currentMSecsSinceEpoch()));
    for (const auto &[name, value] : fields) add(name, value);

    m_waiting << form;
    if (!m_loader->isLoading()) sendNext();
}

void AnalyticsTracker::sendNext() {
    if (m_waiting.isEmpty()) return;
    m_loader->load({.url = m_address,
                    .method = "POST",
                    .headers = {{"Content-Type", "application/x-www-form-urlencoded"}},
                    .body = m_waiting.takeFirst(),
                    .timeout = 30000,
                    .kind = LoadKind::Report});
}

} // namespace air
