/*
 * Tunes the C library's heap where that is glibc, and answers questions about the screen, the
 * command line and the fonts.
 */
#include "mortise/core/utils/SystemUtil.h"

#include <QCoreApplication>

#include "platform/display/Fonts.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace mortise {

void SystemUtil::gc() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

void SystemUtil::keepLargeBlocksOffTheHeap() {
#ifdef __GLIBC__
    // Blocks from 1 MiB up get a mapping of their own. Setting the threshold also stops glibc from
    // raising it by itself.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
#endif
}

QRectF SystemUtil::getFullscreenRect(const Ref<Stage> &stage, const QRectF &rect) {
    const QSizeF screen = stage->fullScreenSize();
    // A 400 by 400 rectangle on a 1920 by 1080 screen grows to about 711 by 400.
    const QSizeF size = screen.scaled(rect.size(), Qt::KeepAspectRatioByExpanding);
    return QRectF(rect.center() - QPointF(size.width(), size.height()) / 2, size);
}

QString SystemUtil::getLaunchParameter(const QString &name, const QString &otherwise) {
    const QString option = u"--%1="_s.arg(name);
    // The first match wins, and "--NAME=" with nothing behind it gives an empty text, not the
    // fallback.
    for (const QString &argument : QCoreApplication::arguments())
        if (argument.startsWith(option)) return argument.mid(option.size());
    return otherwise;
}

QString SystemUtil::getEmbeddedFonts() {
    QList<FontFace> faces = Fonts::faces();
    std::stable_sort(faces.begin(), faces.end(), [](const FontFace &a, const FontFace &b) {
        return a.name.compare(b.name, Qt::CaseInsensitive) < 0;
    });
    QString listing;
    for (const FontFace &face : faces) {
        // A face both bold and italic is listed as bold.
        const QString style = face.bold ? u"bold"_s : face.italic ? u"italic"_s : u"regular"_s;
        listing +=
            u"\nLIB fontName : %1\nLIB fontType : embedded\nLIB fontStyle : %2"_s.arg(face.name, style);
    }
    return listing;
}

} // namespace mortise
