#include "platform/display/PictureCache.h"

#include <array>

#include <QCache>
#include <QPainter>

namespace platform {

namespace {

constexpr qsizetype KILOBYTES = 64 * 1024;
constexpr qint64 LARGEST = 4096 * 2304; // pixels

// Painting skips pixels of a picture that it makes much smaller. So pictures are reduced in steps: the
// nearest larger one is painted, and an animation needs a new one only now and then.
constexpr double STEP = 0.75;

struct Key {
    qint64 image; // changes with its pixels
    QSize size;
    ColorTransform color;
    bool isStep = false;
    bool operator==(const Key &) const = default;
};

size_t qHash(const Key &key, size_t seed = 0) {
    const ColorTransform &c = key.color;
    return qHashMulti(seed, key.image, key.size.width(), key.size.height(), c.red, c.green, c.blue, c.alpha,
                      c.redOffset, c.greenOffset, c.blueOffset, key.isStep);
}

// Pixels may be forgotten until the very end, so neither of these ends.
QMultiHash<qint64, Key> &keysByImage() {
    static auto *keys = new QMultiHash<qint64, Key>;
    return *keys;
}

struct Copy {
    Copy(const Key &key, const QImage &picture)
        : key(key)
        , picture(picture) {
        keysByImage().insert(key.image, key);
    }
    ~Copy() { keysByImage().remove(key.image, key); }
    Copy(const Copy &) = delete;

    const Key key;
    const QImage picture; // null the first time, when it is not yet worth it
};

QCache<Key, Copy> &copies() {
    static auto *cache = new QCache<Key, Copy>(KILOBYTES);
    return *cache;
}

enum class Keep { AtOnce, FromTheSecondTime };

// The picture under this key, made when there is none yet; empty when it is not yet worth it.
template <class Make> QImage kept(const Key &key, Keep when, Make make) {
    auto &cache = copies();
    const Copy *known = cache.object(key);
    if (known && !known->picture.isNull()) return known->picture;
    if (!known && when == Keep::FromTheSecondTime) {
        cache.insert(key, new Copy(key, {}));
        return {};
    }
    const QImage made = make();
    cache.remove(key);
    cache.insert(key, new Copy(key, made), 1 + made.sizeInBytes() / 1024);
    return made;
}

using Table = std::array<uint8_t, 256>;

Table table(double factor, double offset) {
    Table result;
    for (int i = 0; i < 256; ++i)
        result[static_cast<size_t>(i)] =
            static_cast<uint8_t>(std::clamp(i * factor + offset + 0.5, 0.0, 255.0));
    return result;
}

QImage painted(const QImage &image, const ColorTransform &color) {
    const Table red = table(color.red, color.redOffset), green = table(color.green, color.greenOffset),
                blue = table(color.blue, color.blueOffset), alpha = table(color.alpha, color.alphaOffset);
    QImage result = image.convertToFormat(QImage::Format_ARGB32);
    for (int y = 0; y < result.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(result.scanLine(y));
        for (int x = 0; x < result.width(); ++x) {
            const QRgb pixel = line[x];
            line[x] =
                qRgba(red[pixel >> 16 & 255], green[pixel >> 8 & 255], blue[pixel & 255], alpha[pixel >> 24]);
        }
    }
    const bool opaque = !image.hasAlphaChannel() && alpha[255] == 255;
    return std::move(result).convertToFormat(opaque ? QImage::Format_RGB32
                                                    : QImage::Format_ARGB32_Premultiplied);
}

} // namespace

QImage PictureCache::scaled(const QImage &image, QSize size) {
    if (qint64(size.width()) * size.height() > LARGEST) return {};
    return kept({image.cacheKey(), size, {}}, Keep::FromTheSecondTime, [&] {
        // Exactly as it was painted the first time.
        QImage result(size, image.format());
        QPainter painter(&result);
        painter.setCompositionMode(QPainter::CompositionMode_Source);
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.drawImage(result.rect(), reduced(image, size));
        return result;
    });
}

QImage PictureCache::reduced(const QImage &image, QSizeF size) {
    double factor = 1;
    while (image.width() * factor * STEP >= size.width() && image.height() * factor * STEP >= size.height())
        factor *= STEP;
    if (factor == 1 || size.isEmpty()) return image;
    const QSize smaller(static_cast<int>(std::ceil(image.width() * factor)),
                        static_cast<int>(std::ceil(image.height() * factor)));
    return kept({image.cacheKey(), smaller, {}, true}, Keep::AtOnce,
                [&] { return image.scaled(smaller, Qt::IgnoreAspectRatio, Qt::SmoothTransformation); });
}

QImage PictureCache::recolored(const QImage &image, const ColorTransform &color) {
    const auto make = [&] { return painted(image, color); };
    const QImage known = kept({image.cacheKey(), image.size(), color}, Keep::FromTheSecondTime, make);
    return known.isNull() ? make() : known;
}

void PictureCache::forget(const QImage &image) {
    for (const Key &key : keysByImage().values(image.cacheKey()))
        if (const std::unique_ptr<Copy> copy(copies().take(key)); copy)
            forget(copy->picture); // a tint has copies too
}

void PictureCache::clear() { copies().clear(); }

} // namespace platform
