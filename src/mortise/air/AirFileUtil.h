#pragma once

#include "platform/data/XmlNode.h"

namespace mortise {

// The files that come with the application, and those it keeps. A file that is missing, not well-formed or
// can't be written raises an error.
class AirFileUtil {
public:
    static bool fileExists(const QString &path); // among those that come with the application
    static XmlNode readApplicationXml(const QString &path);
    static XmlNode readApplicationStorageXml(const QString &path);
    static void writeApplicationStorageFile(const QString &path, const QString &text);
};

} // namespace mortise
