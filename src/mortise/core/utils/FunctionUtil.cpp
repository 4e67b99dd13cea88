#include "mortise/core/utils/FunctionUtil.h"

namespace mortise {

QString FunctionUtil::catchKeyboardChar(uint keyCode) {
    switch (keyCode) {
    case 13: return QStringLiteral("[Enter]");
    case 27: return QStringLiteral("[Esc]");
    case 32: return QStringLiteral("[Space]");
    case 223: return QStringLiteral("!");
    }
    const bool named = (keyCode >= '0' && keyCode <= '9') || (keyCode >= 'A' && keyCode <= 'Z');
    return named ? QString(QChar(keyCode)) : QString();
}

} // namespace mortise
