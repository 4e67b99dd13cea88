#pragma once

#include <QImage>

namespace platform {

// The user's pictures: the camera's folder on Android, elsewhere the pictures folder.
class PhotoAlbum {
public:
    static QString folder(); // empty on a system that has none
    static void setFolder(const QString &path);

    // Under a name of its own, so that it replaces no other. False when it could not be written.
    static bool add(const QImage &picture);
};

} // namespace platform
