#pragma once

#include <QHash>
#include <QStringList>

#include "platform/core/Object.h"

namespace mortise {

using Properties = QHash<QString, QString>;

// Reads "key=text" lines. Only the first "=" parts them, nothing is trimmed, lines without a key are passed
// over.
Properties parseProperties(const QString &text);

// Puts the parameters in the places of {0}, {1} … A place without a parameter stays as it is.
QString substitute(const QString &text, const QStringList &parameters);

// The texts of the application: bundles by locale and name, looked up along a chain of locales.
class ResourceManager {
public:
    static ResourceManager &getInstance();

    void addResourceBundle(const QString &locale, const QString &bundleName, const Properties &content);
    const QStringList &localeChain() const { return m_localeChain; }
    void setLocaleChain(const QStringList &locales) { m_localeChain = locales; }

    // The text with {0}, {1} … replaced; from the first locale of the chain that has it, or from the given
    // one only. A null text when there is none: an empty text counts as a text.
    QString getString(const QString &bundleName, const QString &key, const QStringList &parameters = {},
                      const QString &locale = {}) const;

private:
    ResourceManager() = default;

    QHash<QString, QHash<QString, Properties>> m_bundles; // by locale, then by name
    QStringList m_localeChain{u"en_US"_s};
};

} // namespace mortise
