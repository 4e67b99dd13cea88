#pragma once

#include "platform/net/HttpLoader.h"

namespace air {

// Reports to one account of the web statistics, one after the other, so that a slow service takes no line
// from anybody. Nobody waits for an answer, and a report that fails is lost.
class AnalyticsTracker : public virtual Object {
public:
    AnalyticsTracker(const QString &account, const QString &address);
    void created() override;

    void trackPageView(const QString &path);
    void trackEvent(const QString &category, const QString &action, const QString &label);

private:
    using Fields = QList<std::pair<QString, QString>>;
    void report(const Fields &fields);
    void sendNext();

    const QString m_account, m_address;
    QString m_visitor; // the installation, to this account alone
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    QList<QByteArray> m_waiting;
};

} // namespace air
