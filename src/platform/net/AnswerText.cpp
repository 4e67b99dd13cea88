#include "platform/net/AnswerText.h"

#include <QStringConverter>

namespace platform {

QString answerText(const QByteArray &answer) {
    QStringDecoder utf8(QStringDecoder::Utf8);
    const QString text = utf8(answer);
    return utf8.hasError() ? QString::fromLatin1(answer) : text;
}

} // namespace platform
