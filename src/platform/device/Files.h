#pragma once

#include <QByteArray>
#include <QString>

namespace platform {

// The application's files, in its three folders. A path is relative to its folder and never leads out of it;
// an absolute path is taken only when it lies inside one of the three. Whatever fails raises an Error.
class Files {
public:
    enum class Folder {
        Application, // what comes with the application; to read
        Storage,     // what the application and its users keep
        Cache,       // what can be fetched again
    };

    static QString folder(Folder folder);
    static void setFolder(Folder folder, const QString &path);

    static QString resolve(Folder folder, const QString &path);
    static bool exists(Folder folder, const QString &path); // false for a path that leads outside
    static QByteArray read(Folder folder, const QString &path);
    static QString readText(Folder folder, const QString &path); // UTF-8

    // Replaces the file as a whole or not at all: a crash or a full disk leaves the old one. Only the owner
    // may read it.
    static void write(Folder folder, const QString &path, const QByteArray &bytes);
    // The same for a damaged file, which is kept as NAME.damaged-1.EXT, or with the next free number.
    static void writeAndSetAside(Folder folder, const QString &path, const QByteArray &bytes);
    static void remove(Folder folder, const QString &path); // no file is no error
};

} // namespace platform
