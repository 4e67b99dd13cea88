/*
 * Fills the placeholders of a lead's address with the car's data, and encodes text for use in a
 * query.
 */
#include "configurator/b2c/leads/UrlLeadUtils.h"

#include <QUrl>

namespace b2c {

QString UrlLeadUtils::encodeComponent(const QString &text) {
    // Leaves the same characters alone as JavaScript's encodeURIComponent: "a b&c" becomes
    // a%20b%26c, while !*'() stay.
    return QString::fromLatin1(QUrl::toPercentEncoding(text, "!*'()"));
}

QString UrlLeadUtils::replaceParameters(QString address, const QString &modelKey, const QString &modelName,
                                        const QString &uri, const QString &modelSemiClair,
                                        const QString &origin) {
    const auto fill = [&](const QString &placeholder, const QString &value, bool isEncoded = true) {
        if (const auto at = address.indexOf(placeholder); at >= 0 && !value.isNull())
            address.replace(at, placeholder.size(), isEncoded ? encodeComponent(value) : value);
    };
    fill(u"{modelKey}"_s, modelKey);
    fill(u"{modelName}"_s, modelName);
    // Goes in unescaped, so the caller must pass a link that already fits its place in the
    // address.
    fill(u"{uri}"_s, uri, false);
    fill(u"{modelSemiClair}"_s, modelSemiClair);
    fill(u"{origin}"_s, origin, false); // it was escaped where the deep link came in
    return address;
}

} // namespace b2c
