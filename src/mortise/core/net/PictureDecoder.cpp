#include "mortise/core/net/PictureDecoder.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QFutureWatcher>
#include <QImageReader>
#include <QPromise>
#include <QThread>
#include <QThreadPool>

namespace mortise {

namespace {

struct Decoded {
    QImage image;
    QString error;
};

constexpr int LONGEST_SIDE = 4096; // more than any screen shows

Decoded decode(QByteArray bytes) {
    if (isCutOff(bytes)) return {{}, u"The picture is not complete."_s};
    QBuffer buffer(&bytes);
    QImageReader reader(&buffer);
    if (const QSize size = reader.size(); std::max(size.width(), size.height()) > LONGEST_SIDE)
        reader.setScaledSize(size.scaled(LONGEST_SIDE, LONGEST_SIDE, Qt::KeepAspectRatio));
    const QImage image = reader.read();
    return {image.convertToFormat(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                                          : QImage::Format_RGB32),
            image.isNull() ? reader.errorString() : QString()};
}

// Painting splits its work over the global pool and must not queue behind 24 pictures.
QThreadPool &decoders() {
    static QThreadPool *pool = [] {
        auto *own = new QThreadPool(QCoreApplication::instance());
        own->setMaxThreadCount(std::max(1, QThread::idealThreadCount() - 1));
        own->setThreadPriority(QThread::LowPriority);
        return own;
    }();
    return *pool;
}

} // namespace

// The decoder takes such a JPEG for good, and leaves the rest of it grey. Its end must follow its last scan.
bool isCutOff(const QByteArray &bytes) {
    return bytes.startsWith("\xFF\xD8") && bytes.lastIndexOf("\xFF\xD9") < bytes.lastIndexOf("\xFF\xDA");
}

void decodePicture(const QByteArray &bytes, const Callback<const QImage &, const QString &> &decoded) {
    // The callback stays on this side: only bytes and pixels cross between the threads.
    auto *watcher = new QFutureWatcher<Decoded>;
    QObject::connect(watcher, &QFutureWatcherBase::finished, watcher, [watcher, decoded] {
        watcher->deleteLater();
        const Decoded picture = watcher->result();
        decoded(picture.image, picture.error);
    });
    const auto promise = std::make_shared<QPromise<Decoded>>();
    watcher->setFuture(promise->future());
    decoders().start([promise, bytes] {
        promise->start();
        promise->addResult(decode(bytes));
        promise->finish();
    });
}

void releasePictures(std::vector<QImage> pictures) {
    if (pictures.empty() || !QCoreApplication::instance()) return;
    decoders().start([kept = std::make_shared<std::vector<QImage>>(std::move(pictures))] { kept->clear(); });
}

} // namespace mortise
