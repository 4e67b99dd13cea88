#pragma once

#include <QString>

namespace mortise {

class URLUtil {
public:
    static constexpr bool LOCAL = true; // the application is installed, never run from a server

    static QString getExtension(const QString &url); // in lower case, the query left out
    // The address of the folder that the application's files are loaded from, ending with "/".
    static QString getLoadedFilePath();

    // What keeps an address out of a server's caches; nothing for a local application.
    static QString noCache(bool local = LOCAL);
    static QString encode(const QString &url, bool uncached) { return uncached ? url + noCache() : url; }
};

} // namespace mortise
