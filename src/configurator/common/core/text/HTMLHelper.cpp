#include "configurator/common/core/text/HTMLHelper.h"

#include <QRegularExpression>
#include <QTextDocument>

namespace common {

// Qt knows the names of HTML 4; an unknown one stays text.
static QString numberOf(const QString &entity) {
    QTextDocument document;
    document.setHtml(u"<pre>%1</pre>"_s.arg(entity)); // where a wide space counts too
    const QString character = document.toRawText();
    return character.size() == 1 ? u"&#%1;"_s.arg(character[0].unicode()) : entity;
}

QString HTMLHelper::convertHTMLCharsToNumeric(const QString &text) {
    static const QRegularExpression entity(u"&\\w+;"_s);
    QString converted;
    qsizetype copied = 0;
    for (auto found = entity.globalMatch(text); found.hasNext();) {
        const auto match = found.next();
        converted += text.mid(copied, match.capturedStart() - copied) + numberOf(match.captured());
        copied = match.capturedEnd();
    }
    return converted + text.mid(copied);
}

} // namespace common
