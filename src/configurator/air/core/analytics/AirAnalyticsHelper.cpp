/*
 * Turns page and action ids into calls on the trackers. An id is looked up in s_pageList, pages
 * and events each in their own section, and each entry found goes to each tracker in s_trackers.
 * Both are static and start empty, so setAnalyticsXML() and configureAnalytics() have to run
 * before tracking has an effect.
 */
#include "configurator/air/core/analytics/AirAnalyticsHelper.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

static const QString LOCALE = u"locale"_s, CAR_FAMILY = u"car-family"_s, MODEL = u"model"_s,
                     EQUIPMENT = u"equipment"_s;

// An id may stand in the list more than once: all of them count.
static QList<XmlNode> entries(const XmlNode &section, const QString &id) {
    QList<XmlNode> found;
    for (const XmlNode &entry : section.children())
        if (entry.attribute(u"id"_s) == id) found << entry;
    return found;
}

// Fills the placeholders in square brackets. A missing or null value becomes the word null, an
// empty one leaves nothing: "/[locale]/[model]" with just the locale "fr" gives "/fr/null".
static QString fill(QString path, const AnalyticsValues &values, const QStringList &names) {
    for (const QString &name : names) {
        const QString value = values.value(name);
        path.replace(u'[' + name + u']', value.isNull() ? u"null"_s : value);
    }
    return path;
}

void AirAnalyticsHelper::configureAnalytics(const QStringList &accounts, const QString &address) {
    // Clearing first makes a second call replace the trackers, and an empty address leaves none.
    s_trackers.clear();
    if (address.isEmpty()) return;
    for (const QString &account : accounts) s_trackers.push_back(make<AnalyticsTracker>(account, address));
}

void AirAnalyticsHelper::trackPage(const QString &pageId, const AnalyticsValues &values,
                                   const QStringList &names) {
    for (const XmlNode &page : entries(s_pageList.child(u"pages"_s), pageId))
        for (const auto &tracker : s_trackers) tracker->trackPageView(fill(page.text(), values, names));
}

void AirAnalyticsHelper::trackPageView(const QString &pageId, const AnalyticsValues &values) {
    static const QStringList all{LOCALE, CAR_FAMILY, MODEL, EQUIPMENT, u"option code"_s, u"modelName"_s};
    // A single value is enough to have all six placeholders filled, those without a value with
    // null.
    trackPage(pageId, values, values.isEmpty() ? QStringList() : all);
}

void AirAnalyticsHelper::trackRecapPageView(const QString &pageId, const QString &carFamily,
                                            const QString &model, const QString &equipment) {
    // Just these four placeholders are filled; a null equipment reads null in the path, an empty
    // one vanishes.
    trackPage(pageId,
              {{LOCALE, ConfiguratorVarsSingleton::getInstance().locale},
               {CAR_FAMILY, carFamily},
               {MODEL, model},
               {EQUIPMENT, equipment}},
              {LOCALE, CAR_FAMILY, MODEL, EQUIPMENT});
}

void AirAnalyticsHelper::trackEvent(const QString &eventId, const QString &label, const QString &category,
                                    const QString &action) {
    for (const XmlNode &event : entries(s_pageList.child(u"events"_s), eventId)) {
        // Each text is chosen by itself: a label given alone goes out with the entry's category
        // and action.
        const auto text = [&event](const QString &given, const char *attribute) {
            return given.isEmpty() ? event.attribute(QLatin1String(attribute)) : given;
        };
        for (const auto &tracker : s_trackers)
            tracker->trackEvent(text(category, "category"), text(action, "action"), text(label, "label"));
    }
}

} // namespace air
