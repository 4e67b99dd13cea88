/*
 * Builds the constants of a type from the text of its declaration and finds them by name. Callers
 * keep pointers to them, so the list is filled in the constructor and then left alone.
 */
#include "platform/data/Enumeration.h"

#include <QStringList>

#include "platform/core/Error.h"

namespace platform {

EnumerationType::EnumerationType(const char *className, const char *declaration)
    : m_alias(QString::fromLatin1(className)) {
    const QStringList names = QString::fromLatin1(declaration).split(QLatin1Char(','));
    // The index is the position in the declaration, which equals the enumerator's value as long as
    // none is assigned there.
    for (const QString &name : names) m_constants.append({this, int(m_constants.size()), name.trimmed()});
}

const EnumerationConstant &EnumerationType::valueOf(const QString &name) const {
    for (const EnumerationConstant &constant : m_constants)
        if (constant.name == name) return constant;
    QString qualified = m_alias;
    const qsizetype dot = qualified.lastIndexOf(QLatin1Char('.'));
    // Only the last dot changes: a.b.Kind becomes a.b::Kind.
    if (dot >= 0) qualified.replace(dot, 1, u"::"_s);
    throw Error(u"Invalid %1 value: %2"_s.arg(qualified, name));
}

} // namespace platform
