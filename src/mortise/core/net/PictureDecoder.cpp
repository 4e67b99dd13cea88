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

// Why the bytes are no picture; empty when they are one. Qt would also read drawings, and open whatever file
// of this machine they name.
QString faultOf(const QByteArray &bytes, const QImageReader &reader) {
    static const QList<QByteArray> formats{"jpeg", "png", "webp", "gif"};
    if (!formats.contains(reader.format())) return u"This is no picture."_s;
    if (isCutOff(bytes)) return u"The picture is not complete."_s;
    return reader.size().isEmpty() ? reader.errorString() : QString();
}

Decoded decode(QByteArray bytes, QImage image = {}) {
    QBuffer buffer(&bytes);
    QImageReader reader(&buffer);
    if (const QString fault = faultOf(bytes, reader); !fault.isEmpty()) return {{}, fault};
    if (const QSize size = reader.size(); std::max(size.width(), size.height()) > LONGEST_SIDE)
        reader.setScaledSize(size.scaled(LONGEST_SIDE, LONGEST_SIDE, Qt::KeepAspectRatio));
    if (!reader.read(&image)) return {{}, reader.errorString()};
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
    return {image, {}};
}

Decoded check(QByteArray bytes) {
    QBuffer buffer(&bytes);
    return {{}, faultOf(bytes, QImageReader(&buffer))};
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

// The callback stays on this side: only bytes and pixels cross between the threads.
void inBackground(const std::function<Decoded()> &work, const std::function<void(const Decoded &)> &done) {
    auto *watcher = new QFutureWatcher<Decoded>;
    QObject::connect(watcher, &QFutureWatcherBase::finished, watcher, [watcher, done] {
        watcher->deleteLater();
        done(watcher->result());
    });
    const auto promise = std::make_shared<QPromise<Decoded>>();
    watcher->setFuture(promise->future());
    decoders().start([promise, work] {
        promise->start();
        promise->addResult(work());
        promise->finish();
    });
}

} // namespace

// The decoder takes such a JPEG for good, and leaves the rest of it grey. Its end must follow its last scan.
bool isCutOff(const QByteArray &bytes) {
    if (bytes.startsWith("\x89PNG")) return !bytes.contains("IEND");
    return bytes.startsWith("\xFF\xD8") && bytes.lastIndexOf("\xFF\xD9") < bytes.lastIndexOf("\xFF\xDA");
}

void decodePicture(const QByteArray &bytes, const Callback<const QImage &, const QString &> &decoded) {
    inBackground([bytes] { return decode(bytes); },
                 [decoded](const Decoded &picture) { decoded(picture.image, picture.error); });
}

void checkPicture(const QByteArray &bytes, const Callback<const QString &> &checked) {
    inBackground([bytes] { return check(bytes); },
                 [checked](const Decoded &picture) { checked(picture.error); });
}

QImage decodeNow(const QByteArray &bytes, QImage former) {
    return bytes.isEmpty() ? QImage() : decode(bytes, std::move(former)).image;
}

} // namespace mortise
