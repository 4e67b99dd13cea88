/*
 * Points the application's analytics at a canned server on construction and turns them off again
 * on destruction. Each report that arrives is sorted by its query fields into events, pages and
 * visitors per account. Taking the events empties their list, while pages and visitors keep
 * growing.
 */
#pragma once

#include <QUrlQuery>

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "platform/net/CannedServer.h"
#include "platform/net/PendingAnswers.h"

// A statistics service that notes the events of a visit that has started.
class Statistics {
public:
    Statistics() {
        service.answer = [this](const QByteArray &, const QByteArray &body) {
            const QUrlQuery report(QString::fromUtf8(body));
            QStringList fields;
            for (const QString &name : {u"category"_s, u"action"_s, u"label"_s})
                fields << report.queryItemValue(name, QUrl::FullyDecoded);
            visitors[report.queryItemValue(u"account"_s, QUrl::FullyDecoded)]
                << report.queryItemValue(u"visitor"_s, QUrl::FullyDecoded);
            // A missing field reads as empty but keeps its slash: category "a" and action "b"
            // without a label give "a/b/".
            if (report.hasQueryItem(u"action"_s)) m_events << fields.join(u'/');
            if (report.hasQueryItem(u"path"_s)) pages << report.queryItemValue(u"path"_s, QUrl::FullyDecoded);
            return CannedServer::reply("204 No Content", "text/plain", {});
        };
        air::AirAnalyticsHelper::configureAnalytics({u"A-1"_s}, service.url());
    }
    ~Statistics() { air::AirAnalyticsHelper::configureAnalytics({}, {}); }

    // Those since the last call, as "category/action/label". Sorted.
    QStringList events() {
        // A report still under way would otherwise turn up only in the next call.
        EXPECT_TRUE(waitForAnswersOf(service.url()));
        m_events.sort();
        return std::exchange(m_events, {});
    }

    CannedServer service;
    QStringList pages;                      // their paths, complete after events()
    QHash<QString, QSet<QString>> visitors; // by account

private:
    QStringList m_events;
};
