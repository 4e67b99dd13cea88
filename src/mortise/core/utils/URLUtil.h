#pragma once

#include <QString>

namespace mortise {

class URLUtil {
public:
    static QString getExtension(const QString &url); // in lower case, the query left out
};

} // namespace mortise
