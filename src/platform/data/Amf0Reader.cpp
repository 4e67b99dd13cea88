#include "platform/data/Amf0Reader.h"

#include "platform/data/AmfReader.h"

namespace platform {

namespace {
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
constexpr int DEEPEST = 100;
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
    case REFERENCE: {
        const quint16 number = read<quint16>();
        if (number >= m_objects.size() || !m_objects[number])
            fail(QStringLiteral("there is no object %1").arg(number));
        return *m_objects[number];
    }
    case AMF3: {
        AmfReader newer(m_bytes, m_position);
        const Value value = newer.readValue();
        m_position = newer.position();
        return value;
    }
    default: return readReferable(marker);
    }
}

Value Amf0Reader::readReferable(quint8 marker) {
    if (++m_depth > DEEPEST) fail(QStringLiteral("the data is nested too deep"));
    const size_t slot = m_objects.size();
    m_objects.emplace_back();
    Value value;
    if (marker == ARRAY || marker == MIXED_ARRAY) {
        auto array = make<AmfArray>();
        const quint32 count = read<quint32>(); // of a mixed array no more than a hint
        if (marker == MIXED_ARRAY) {
            readMembers(*array);
        } else {
            expect(count);
            array->items.reserve(count);
            for (quint32 i = 0; i < count; ++i) array->items.push_back(readValue());
        }
        value = array;
    } else if (marker == OBJECT || marker == TYPED_OBJECT) {
        auto object = make<AmfObject>(marker == TYPED_OBJECT ? readText() : QString());
        readMembers(*object);
        value = object;
    } else {
        fail(QStringLiteral("there is no type %1").arg(marker));
    }
    m_objects[slot] = value;
    --m_depth;
    return value;
}

void Amf0Reader::readMembers(AmfMembers &object) {
    for (QString name = readText(); !name.isEmpty(); name = readText())
        object.members.emplace_back(name, readValue());
    if (read<quint8>() != OBJECT_END) fail(QStringLiteral("an object does not end"));
}

} // namespace platform
