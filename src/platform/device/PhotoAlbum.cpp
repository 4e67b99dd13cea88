/*
 * Saves pictures as JPEG files, named by the local time, in one album folder that setFolder() can
 * replace for the whole process. add() makes the folder if needed and reports every failure as
 * false.
 */
#include "platform/device/PhotoAlbum.h"

#include <QDateTime>
#include <QDir>
#include <QSaveFile>
#include <QStandardPaths>

namespace platform {

static QString &albumFolder() {
#ifdef Q_OS_ANDROID // the real one: where Android is only played there is no such card
    static QString path = u"/sdcard/DCIM/Camera"_s;
#else
    static QString path = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
#endif
    return path;
}

QString PhotoAlbum::folder() { return albumFolder(); }

void PhotoAlbum::setFolder(const QString &path) { albumFolder() = path; }

bool PhotoAlbum::add(const QImage &picture) {
    const QDir album(folder());
    if (folder().isEmpty() || !album.mkpath(u"."_s)) return false;
    const QString stem = u"IMG_"_s + QDateTime::currentDateTime().toString(u"yyyyMMdd_HHmmss");
    QString name = stem + u".jpg"_s;
    // Pictures within the same second share the stem: the second gets _2 at its end, the third _3.
    for (int number = 2; album.exists(name); ++number) name = u"%1_%2.jpg"_s.arg(stem).arg(number);

    constexpr int quality = 92;
    // The picture appears under its name only with commit(), so a failed save leaves no
    // half-written file in the album.
    QSaveFile file(album.filePath(name));
    return file.open(QIODevice::WriteOnly) && picture.save(&file, "jpg", quality) && file.flush() &&
           file.commit();
}

} // namespace platform
