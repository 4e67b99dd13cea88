/*
 * Reads one value at a time by its leading type byte, calling itself for whatever is nested.
 * Arrays and objects go through m_objects, which numbers them in the order they begin, so that a
 * later reference can name them. An AMF3 marker passes the reading to the newer reader for one
 * value.
 */
#include "platform/data/Amf0Reader.h"

#include "platform/data/AmfReader.h"

namespace platform {

namespace {
// These are the bytes on the wire, so the order counts: after the gap at 4, UNDEFINED is 6 and
// DATE is 11; after the one at 14, TYPED_OBJECT is 16.
enum Marker : quint8 {
    NUMBER,
    BOOLEAN,
    TEXT,
    OBJECT,
    NOTHING = 5,
    UNDEFINED,
    REFERENCE,
    MIXED_ARRAY,
    OBJECT_END,
    ARRAY,
    DATE,
    LONG_TEXT,
    UNSUPPORTED,
    XML = 15,
    TYPED_OBJECT,
    AMF3
};
} // namespace

Value Amf0Reader::readValue() {
    const quint8 marker = read<quint8>();
    switch (marker) {
    case NUMBER: return read<double>();
    case BOOLEAN: return read<quint8>() != 0;
    case TEXT: return readText();
    case NOTHING:
    case UNDEFINED:
    case UNSUPPORTED: return {};
    case LONG_TEXT:
    case XML: return QString::fromUtf8(readBytes(read<quint32>()));
    case DATE: {
        const Value date = AmfReader::date(read<double>());
        read<qint16>(); // a time zone that nobody sets
        return date;
    }
    case REFERENCE: return m_objects.refer(*this, read<quint16>());
    case ARRAY:
    case MIXED_ARRAY: return m_objects.read(*this, [&] { return readArray(marker); });
    case OBJECT:
    case TYPED_OBJECT: return m_objects.read(*this, [&] { return readObject(marker); });
    case AMF3: {
        AmfReader newer(*this);
        const Value value = newer.readValue();
        // Takes over the position the newer reader has reached; without this the same bytes would
        // be read again as AMF0.
        ByteReader::operator=(newer);
        return value;
    }
    default: fail(u"there is no type %1"_s.arg(marker));
    }
}

Value Amf0Reader::readArray(quint8 marker) {
    auto array = make<AmfArray>();
    const quint32 count = read<quint32>();
    if (marker == MIXED_ARRAY) { // all its items are named, and the count is no more than a hint
        readMembers(*array);
        return array;
    }
    expect(count);
    array->items.reserve(count);
    for (quint32 i = 0; i < count; ++i) array->items.push_back(readValue());
    return array;
}

Value Amf0Reader::readObject(quint8 marker) {
    auto object = make<AmfObject>(marker == TYPED_OBJECT ? readText() : QString());
    readMembers(*object);
    return object;
}

void Amf0Reader::readMembers(AmfMembers &object) {
    // An empty name closes the list, and the end marker must follow it: the bytes 0, 0, 9.
    for (QString name = readText(); !name.isEmpty(); name = readText())
        object.members.emplace_back(name, readValue());
    if (read<quint8>() != OBJECT_END) fail(u"an object does not end"_s);
}

} // namespace platform
