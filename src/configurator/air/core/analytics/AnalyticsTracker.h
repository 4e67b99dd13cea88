#pragma once

namespace air {

// Reports to one account of the web statistics. Nobody waits for an answer, and a report that fails is lost.
class AnalyticsTracker : public virtual Object {
public:
    AnalyticsTracker(const QString &account, const QString &address);

    void trackPageView(const QString &path) const;
    void trackEvent(const QString &category, const QString &action, const QString &label) const;

private:
    using Fields = QList<std::pair<QString, QString>>;
    void send(const Fields &fields) const;

    const QString m_account, m_address;
    QString m_visitor; // the installation, to this account alone
};

} // namespace air
