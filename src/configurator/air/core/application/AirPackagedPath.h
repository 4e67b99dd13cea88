#pragma once

#include "platform/data/XmlNode.h"

namespace air {

// Locales come from servers and devices, and stand in file names.
bool isLocale(const QString &text); // "fr_FR", "fr_FR_phone"

// A file that comes with the application: absent, or empty, when it is missing or can't be read.
XmlNode readPackagedXml(const QString &path);
QString readPackagedText(const QString &path);

} // namespace air
