/*
 * Converts colours with base-16 parsing and bit shifts.
 */
#include "configurator/common/core/text/ColorsHelper.h"

namespace common {

uint ColorsHelper::stringToUInt(const QString &text) {
    const int prefix = text.startsWith(u'#') ? 1 : text.startsWith(QLatin1String("0x")) ? 2 : 0;
    return text.mid(prefix).toUInt(nullptr, 16);
}

QString ColorsHelper::uintToString(uint color) { return u'#' + QString::number(color, 16); }

ColorsHelper::Rgb ColorsHelper::hex2rgb(uint color) {
    // Red isn't masked, so the colour must carry no alpha: 0xFFB200 gives 255, 178, 0.
    return {color >> 16, (color >> 8) & 0xFF, color & 0xFF};
}

} // namespace common
