#pragma once

#include <QByteArray>
#include <QString>

namespace platform {

// Of a bundle or document. Some write Latin-1, or as Windows does, without a word; what can't be UTF-8 is
// taken for it.
QString answerText(const QByteArray &answer);

} // namespace platform
