#include "mortise/core/net/PictureDecoder.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QFutureWatcher>
#include <QImageReader>
#include <QPromise>
#include <QSemaphore>
#include <QThread>
#include <QThreadPool>
#include <QtEndian>

namespace mortise {

namespace {

struct Decoded {
    QImage image;
    QString error;
};

constexpr int LONGEST_SIDE = 4096;      // more than any screen shows
constexpr int MOST_PIXELS = 50'000'000; // of the largest photos
constexpr int MOST_SCANS = 30;          // ten are usual, and each goes over all pixels once more

// The passes in which a JPEG was written; none when it has no end. What its header holds, such as a
// thumbnail, and what follows it, such as a film, have marks of their own.
int scansOf(const QByteArray &jpeg) {
    constexpr uchar FILLING = 0xFF, BEGIN = 0xD8, END = 0xD9, SCAN = 0xDA;
    const auto byte = [&](qsizetype at) { return at < jpeg.size() ? static_cast<uchar>(jpeg[at]) : 0; };
    int scans = 0;
    for (qsizetype at = 0; (at = jpeg.indexOf('\xFF', at)) >= 0;) {
        const int mark = byte(++at);
        if (mark == FILLING) continue;
        if (mark == END) return scans;
        if (mark == SCAN) ++scans;
        const bool isAlone = mark < 0xC0 || (mark >= 0xD0 && mark <= BEGIN); // others tell their length
        at += isAlone ? 1 : 1 + (byte(at + 1) << 8 | byte(at + 2));
    }
    return 0;
}

// Only what the pixels are made of. The texts and profiles in a PNG may unpack to a thousand times their
// size, and nobody reads them.
QByteArray pixelsOf(const QByteArray &png) {
    constexpr qsizetype SIGNATURE = 8, FRAME = 12; // the bytes of a chunk's length, name and sum
    QByteArray kept = png.first(SIGNATURE);
    for (qsizetype at = SIGNATURE; at + FRAME <= png.size();) {
        const auto chunk = QByteArrayView(png).sliced(at);
        const qsizetype size = std::min(chunk.size(), FRAME + qFromBigEndian<quint32>(chunk.data()));
        const auto name = chunk.sliced(4, 4);
        if (name[0] < 'a' || name == "tRNS") kept.append(chunk.first(size));
        at += size;
    }
    return kept;
}

// As large as the place needs, whether the picture is to fit into it or to fill it.
QSize sizeFor(QSize whole, QSize place) {
    const QSize needed =
        place.isEmpty() ? whole : whole.scaled(place, Qt::KeepAspectRatioByExpanding).boundedTo(whole);
    const QSize most = needed.scaled(LONGEST_SIDE, LONGEST_SIDE, Qt::KeepAspectRatio);
    return needed.boundedTo(most).expandedTo({1, 1});
}

class Packed {
public:
    explicit Packed(const QByteArray &bytes)
        : m_bytes(bytes.startsWith("\x89PNG\r\n\x1A\n") ? pixelsOf(bytes) : bytes)
        , m_buffer(&m_bytes)
        , m_reader(&m_buffer) {
        m_reader.setAutoTransform(true); // phones keep a photo as it came, and note how they were held
    }

    int pixels() const { return m_reader.size().width() * m_reader.size().height(); } // once it has no fault

    // Why the bytes are no picture, before anything is decoded; empty when they are one. Qt would also read
    // drawings, and open whatever file of this machine they name.
    QString fault() const {
        static const QList<QByteArray> formats{"jpeg", "png", "webp", "gif"};
        if (!formats.contains(m_reader.format())) return u"This is no picture."_s;
        if (isCutOff(m_bytes)) return u"The picture is not complete."_s;
        const QSize size = m_reader.size();
        if (size.isEmpty()) return m_reader.errorString();
        const bool isForged = qint64(size.width()) * size.height() > MOST_PIXELS ||
                              (m_reader.format() == "jpeg" && scansOf(m_bytes) > MOST_SCANS);
        return isForged ? u"The picture claims to be larger than any."_s : QString();
    }

    Decoded unpack(QSize place, QImage image = {}) {
        const bool isOnItsSide = m_reader.transformation() & QImageIOHandler::TransformationRotate90;
        const QSize size = sizeFor(m_reader.size(), isOnItsSide ? place.transposed() : place);
        // A JPEG is small from the begin. The others' readers would darken the edges of what is transparent.
        const QSize first = m_reader.format() == "jpeg" ? size : sizeFor(m_reader.size(), {});
        if (first != m_reader.size()) m_reader.setScaledSize(first);
        if (!m_reader.read(&image)) return {{}, m_reader.errorString()};
        image.convertTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
        const QSize upright = isOnItsSide ? size.transposed() : size;
        if (image.size() != upright)
            image = image.scaled(upright, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        return {image, {}};
    }

private:
    QByteArray m_bytes;
    QBuffer m_buffer;
    QImageReader m_reader;
};

Decoded check(const QByteArray &bytes) { return {{}, Packed(bytes).fault()}; }

// A few photos at a time: while it is read, one may take ten bytes for each of its pixels.
Decoded unpackInTurn(const QByteArray &bytes, QSize place) {
    constexpr int AT_A_TIME = 25'000'000;
    static QSemaphore pixels(AT_A_TIME);
    Packed picture(bytes);
    if (const QString fault = picture.fault(); !fault.isEmpty()) return {{}, fault};
    const int count = std::min(picture.pixels(), AT_A_TIME);
    pixels.acquire(count);
    const QSemaphoreReleaser end(pixels, count);
    return picture.unpack(place);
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

// The decoder takes such a JPEG for good, and leaves the rest of it grey.
bool isCutOff(const QByteArray &bytes) {
    if (bytes.startsWith("\x89PNG")) return !bytes.contains("IEND");
    return bytes.startsWith("\xFF\xD8") && scansOf(bytes) == 0;
}

void decodePicture(const QByteArray &bytes, const Callback<const QImage &, const QString &> &decoded,
                   QSize place) {
    inBackground([bytes, place] { return unpackInTurn(bytes, place); },
                 [decoded](const Decoded &picture) { decoded(picture.image, picture.error); });
}

void checkPicture(const QByteArray &bytes, const Callback<const QString &> &checked) {
    inBackground([bytes] { return check(bytes); },
                 [checked](const Decoded &picture) { checked(picture.error); });
}

QImage decodeNow(const QByteArray &bytes, QImage former) {
    Packed picture(bytes);
    return picture.fault().isEmpty() ? picture.unpack({}, std::move(former)).image : QImage();
}

} // namespace mortise
