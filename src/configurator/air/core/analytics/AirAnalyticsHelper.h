#pragma once

#include "configurator/air/core/analytics/AirAnalyticsIds.h"
#include "configurator/air/core/analytics/AnalyticsTracker.h"
#include "platform/data/XmlNode.h"

namespace air {

// What the path of a page is filled with, by placeholder: "car-family", "option code".
using AnalyticsValues = QHash<QString, QString>;

// Everything that the web statistics learn goes through here. Until the settings name an account, and for ids
// that the page list lacks, nothing is sent.
//     AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::CHANGE_LOCALE, locale);
// Pages that tell which car is configured are asked for with an AirAnalyticsEvent, which adds it.
class AirAnalyticsHelper {
public:
    // Without values the page's path is sent as it stands in the list.
    static void trackPageView(const QString &pageId, const AnalyticsValues &values = {});
    static void trackRecapPageView(const QString &pageId, const QString &carFamily, const QString &model,
                                   const QString &equipment);
    // An empty text is taken from the page list.
    static void trackEvent(const QString &eventId, const QString &label = {}, const QString &category = {},
                           const QString &action = {});

    static void setAnalyticsXML(const XmlNode &pageList) { s_pageList = pageList; }
    // Who hears of everything from now on, and the address that their service listens on. None: nobody.
    static void configureAnalytics(const QStringList &accounts, const QString &address);

private:
    static void trackPage(const QString &pageId, const AnalyticsValues &values, const QStringList &names);

    static inline XmlNode s_pageList;
    static inline std::vector<Ref<AnalyticsTracker>> s_trackers;
};

} // namespace air
