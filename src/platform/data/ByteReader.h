#pragma once

#include <QByteArrayView>
#include <QtEndian>

#include "platform/core/Error.h"

namespace platform {

// Walks through bytes from outside, in network order. Reading past the end is an Error.
class ByteReader {
public:
    explicit ByteReader(QByteArrayView bytes, qsizetype position = 0)
        : m_bytes(bytes)
        , m_position(position) {}

    qsizetype position() const { return m_position; }

    template <class T> T read() { return qFromBigEndian<T>(readBytes(sizeof(T)).data()); }
    QByteArrayView readBytes(size_t length) {
        expect(length);
        m_position += length;
        return m_bytes.sliced(m_position - length, length);
    }
    // Before taking memory for so many items.
    void expect(size_t count, size_t bytesEach = 1) const {
        if (count > size_t(m_bytes.size() - m_position) / bytesEach) fail(u"the data ends too early"_s);
    }
    // Before a list is copied that may have come by reference: few bytes can ask for it again and again.
    void expectCopies(size_t count) {
        constexpr size_t MOST = 1000000;
        if ((m_copies += count) > MOST) fail(u"the same lists come again and again"_s);
    }
    [[noreturn]] void fail(const QString &what) const {
        throw Error(u"Undecodable AMF at byte %1: %2"_s.arg(m_position).arg(what));
    }

protected:
    QByteArrayView m_bytes;
    qsizetype m_position;

private:
    size_t m_copies = 0; // items, over the whole message
};

} // namespace platform
