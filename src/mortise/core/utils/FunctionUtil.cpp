/*
 * Names a key from its code: four codes have fixed names, while digits and capitals are their own
 * character, as 65 is "A".
 */
#include "mortise/core/utils/FunctionUtil.h"

namespace mortise {

QString FunctionUtil::catchKeyboardChar(uint keyCode) {
    switch (keyCode) {
    case 13: return u"[Enter]"_s;
    case 27: return u"[Esc]"_s;
    case 32: return u"[Space]"_s;
    case 223: return u"!"_s;
    }
    const bool named = (keyCode >= '0' && keyCode <= '9') || (keyCode >= 'A' && keyCode <= 'Z');
    return named ? QString(QChar(keyCode)) : QString();
}

} // namespace mortise
