/*
 * Builds the whole film in memory from the inside out: each chunk needs the size of its body, so
 * the frames and their index come first, then the headers, and the RIFF chunk around them last.
 */
#include "demo/server/Film.h"

#include <QtEndian>

namespace demo {

namespace {

QByteArray numbers(std::initializer_list<quint32> values) {
    QByteArray bytes(qsizetype(values.size() * 4), Qt::Uninitialized);
    char *place = bytes.data();
    for (quint32 value : values) {
        qToLittleEndian(value, place);
        place += 4;
    }
    return bytes;
}

// Chunks begin at even places.
QByteArray chunk(const char *name, const QByteArray &body) {
    // The size leaves out the padding: a body of 5 bytes is recorded as 5 and followed by one zero
    // byte.
    return name + numbers({quint32(body.size())}) + body + QByteArray(body.size() % 2, '\0');
}

// The list's own name is part of its body and counts in its size.
QByteArray list(const char *name, const QByteArray &body) { return chunk("LIST", name + body); }

} // namespace

QByteArray film(const QList<QByteArray> &frames, const QSize &size, int framesPerSecond) {
    constexpr quint32 HasIndex = 0x10, KeyFrame = 0x10;
    const quint32 count = quint32(frames.size()), width = quint32(size.width()),
                  height = quint32(size.height());
    quint32 largest = 0;
    QByteArray pictures, index;
    for (const QByteArray &frame : frames) {
        // Places in the index count from the name of the list of pictures.
        index += "00dc" + numbers({KeyFrame, quint32(pictures.size()) + 4, quint32(frame.size())});
        // A first frame of 5 bytes is indexed at 4 and takes 14 bytes with name, size and padding,
        // so the second is at 18.
        pictures += chunk("00dc", frame);
        largest = std::max(largest, quint32(frame.size()));
    }
    // Starts with the microseconds per frame, 40000 at 25 frames a second; the rate must not be 0.
    const QByteArray main = numbers({1000000u / quint32(framesPerSecond), largest * quint32(framesPerSecond),
                                     0, HasIndex, count, 0, 1, largest, width, height, 0, 0, 0, 0});
    // Width and height share one number, 16 bits each, so both must stay below 65536.
    const QByteArray stream = "vidsMJPG" + numbers({0, 0, 0, 1, quint32(framesPerSecond), 0, count, largest,
                                                    ~0u, 0, 0, width | height << 16});
    const QByteArray format =
        numbers({40, width, height, 1 | 24 << 16}) + "MJPG" + numbers({width * height * 3, 0, 0, 0, 0});
    const QByteArray head = chunk("avih", main) + list("strl", chunk("strh", stream) + chunk("strf", format));
    return chunk("RIFF", "AVI " + list("hdrl", head) + list("movi", pictures) + chunk("idx1", index));
}

} // namespace demo
