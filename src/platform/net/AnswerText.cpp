#include "platform/net/AnswerText.h"

#include <QStringConverter>

namespace platform {

QString answerText(const QByteArray &answer) {
    QStringDecoder utf8(QStringDecoder::Utf8);
    const QString text = utf8(answer);
    const auto broken = text.count(QChar::ReplacementCharacter);
    const auto foreign = std::ranges::count_if(text, [](QChar sign) { return sign.unicode() > 0x7F; });
    if (2 * broken <= foreign) return text; // a cut sign makes no other writing

    // Latin-1 has no signs from 0x80 to 0x9F; Windows puts its own there.
    static constexpr QStringView windows = u"€ ‚ƒ„…†‡ˆ‰Š‹Œ Ž  ‘’“”•–—˜™š›œ žŸ";
    QString latin = QString::fromLatin1(answer);
    for (QChar &sign : latin)
        if (sign >= u'\u0080' && sign <= u'\u009F') sign = windows[sign.unicode() - 0x80];
    return latin;
}

} // namespace platform
