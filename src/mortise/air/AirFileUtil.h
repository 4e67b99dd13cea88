#pragma once

#include <QRegularExpression>

#include "platform/data/XmlNode.h"

namespace mortise {

// The files that come with the application, and those it keeps. A file that is missing, not well-formed or
// can't be written raises an error.
class AirFileUtil {
public:
    enum class Mode {
        Write,  // in place of what is there
        Append, // after it
        Update, // over its beginning
    };
    enum class Matches { First, All };

    static bool fileExists(const QString &path); // among those that come with the application
    static XmlNode readApplicationXml(const QString &path);
    static XmlNode readApplicationStorageXml(const QString &path);

    static void writeApplicationFile(const QString &path, const QString &text, Mode mode = Mode::Write);
    static void writeApplicationStorageFile(const QString &path, const QString &text,
                                            Mode mode = Mode::Write);

    // The replacement is taken as it stands.
    static void replaceInApplicationFile(const QString &path, const QRegularExpression &pattern,
                                         const QString &replacement, Matches matches = Matches::All);
    static void replaceInApplicationStorageFile(const QString &path, const QRegularExpression &pattern,
                                                const QString &replacement, Matches matches = Matches::All);
};

} // namespace mortise
