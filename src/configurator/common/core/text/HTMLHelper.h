#pragma once

#include <QString>

namespace common {

class HTMLHelper {
public:
    // Writes named characters as numbers ("&eacute;" as "&#233;"), which every text widget knows. Unknown
    // names stay.
    static QString convertHTMLCharsToNumeric(const QString &text);
};

} // namespace common
