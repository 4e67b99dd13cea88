#pragma once

#include <QCryptographicHash>

namespace platform {

// Makes a file's name of any text: 32 small hexadecimal digits.
inline QString md5(const QString &text) {
    return QString::fromLatin1(QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Md5).toHex());
}

} // namespace platform
