#pragma once

#include <QStringList>

namespace common {

// The texts of the language bundle.
class ConfiguratorBundleUtil {
public:
    static inline const QString DEFAULT_STRING = u"N-C"_s; // there is no such text

    // The text with {0}, {1} … replaced. A bundle asks for an empty text with "_blank_".
    static QString getString(const QString &key, const QStringList &parameters = {},
                             const QString &locale = {});
    static bool isDefaultValue(const QString &text) { return text == DEFAULT_STRING; }

    // A label, a colon as the language sets it, and what it stands for, if that comes here too.
    static QString labelled(const QString &label, const QString &figure = {});

    // Markup in a style class. Nothing is escaped: what people or servers wrote is escaped by the caller.
    static QString getSpanWrapper(const QString &text, const QString &styleName, const QString &prefix = {},
                                  const QString &suffix = {});
    static QString getBundleSpanWrapper(const QString &key, const QString &styleName,
                                        const QStringList &parameters = {}, const QString &locale = {},
                                        const QString &prefix = {}, const QString &suffix = {});
};

} // namespace common
