#pragma once

#include <QString>

namespace b2c {

struct UrlLeadUtils {
    // Each placeholder is filled once, and stays where its value is null.
    static QString replaceParameters(QString address, const QString &modelKey, const QString &modelName,
                                     const QString &uri, const QString &modelSemiClair,
                                     const QString &origin = u""_s);
    static QString encodeComponent(const QString &text); // as one value of a query
};

} // namespace b2c
