/*
 * Turns AMF3 bytes into values, led by the marker byte before each one. The marker picks a branch
 * of readValue(), which is called again for the items, keys and members inside, so nested data
 * makes nested calls. Texts, objects and class descriptions are numbered in the order they are
 * read, and a later reference is only such a number. That is why even a part that nobody needs has
 * to be read in full. Records take their fields through the field() callbacks at the end.
 */
#include "platform/data/AmfReader.h"

#include "platform/data/AmfObjects.h"

namespace platform {

namespace {
// The position in this list is the marker byte in the data, from 0 for UNDEFINED to 17 for
// DICTIONARY, so the order must stay.
enum Marker : quint8 {
    UNDEFINED,
    NOTHING,
    NO,
    YES,
    INTEGER,
    DOUBLE,
    TEXT,
    XML_DOCUMENT,
    DATE,
    ARRAY,
    OBJECT,
    XML,
    BYTES,
    INT_VECTOR,
    UINT_VECTOR,
    DOUBLE_VECTOR,
    OBJECT_VECTOR,
    DICTIONARY
};
} // namespace

// --- Simple values

quint32 AmfReader::readLength() {
    quint32 value = 0;
    for (int i = 0; i < 3; ++i) {
        const quint8 byte = read<quint8>();
        // Seven bits a byte, the high ones first, and the top bit says that more follow: 0x81 0x00
        // gives 1 << 7 | 0 = 128.
        value = value << 7 | (byte & 0x7F);
        if (!(byte & 0x80)) return value;
    }
    return value << 8 | read<quint8>(); // the fourth byte gives all its bits
}

int AmfReader::readInteger() {
    const int value = int(readLength());
    // Bit 28 is the sign of a 29-bit number: 0x1FFFFFFF becomes 0x1FFFFFFF - 0x20000000 = -1.
    return value & 0x10000000 ? value - 0x20000000 : value;
}

QString AmfReader::readText() {
    // The lowest bit tells a new text from an earlier one: 7 announces 3 bytes of UTF-8, 6 asks
    // for text number 3.
    const quint32 head = readLength();
    const quint32 number = head >> 1;
    if (!(head & 1)) {
        if (number >= m_texts.size()) fail(u"there is no text %1"_s.arg(number));
        return m_texts[number];
    }
    // An empty text takes no number, here as in the writer. Storing it would shift all later
    // references.
    if (number == 0) return QLatin1String("");
    m_texts.push_back(QString::fromUtf8(readBytes(number)));
    return m_texts.back();
}

// --- Values of any type

Value AmfReader::readValue() { return readValue(read<quint8>()); }

Value AmfReader::readValue(quint8 marker) {
    switch (marker) {
    case UNDEFINED:
    case NOTHING: return {};
    case NO: return false;
    case YES: return true;
    case INTEGER: return readInteger();
    case DOUBLE: return read<double>();
    case TEXT: return readText();
    case XML_DOCUMENT:
    case XML: return readReferable([&](quint32 head) { return QString::fromUtf8(readBytes(head >> 1)); });
    case DATE: return readReferable([&](quint32) { return date(read<double>()); });
    case ARRAY: return readReferable([&](quint32 head) { return readArray(head >> 1); });
    case OBJECT: return readReferable([&](quint32 head) { return readObject(head); });
    case BYTES: return readReferable([&](quint32 head) { return readBytes(head >> 1).toByteArray(); });
    case INT_VECTOR:
    case UINT_VECTOR:
    case DOUBLE_VECTOR:
    case OBJECT_VECTOR: return readReferable([&](quint32 head) { return readVector(marker, head >> 1); });
    case DICTIONARY: return readReferable([&](quint32 head) { return readDictionary(head >> 1); });
    default: fail(u"there is no type %1"_s.arg(marker));
    }
}

// The body gets the whole head, because an object keeps more flags in it; the other types drop the
// lowest bit themselves.
template <class Body> Value AmfReader::readReferable(Body body) {
    const quint32 head = readLength();
    if (!(head & 1)) return m_objects.refer(*this, head >> 1);
    return m_objects.read(*this, [&] { return Value(body(head)); });
}

Value AmfReader::date(double instant) {
    // Put this way round, the test also turns NaN away. The limit is 100,000,000 days of
    // 86,400,000 ms on either side of 1970, which keeps the cast to qint64 in range.
    if (!(std::abs(instant) <= 8.64e15)) return {};
    return QDateTime::fromMSecsSinceEpoch(qint64(instant), Qt::UTC);
}

std::vector<Value> AmfReader::readItems(quint32 count) {
    // An item takes at least its marker byte, so a count above the bytes left fails before
    // reserve() asks for memory.
    expect(count);
    std::vector<Value> items;
    items.reserve(count);
    for (quint32 i = 0; i < count; ++i) items.push_back(readValue());
    return items;
}

void AmfReader::readMembers(AmfMembers &object) {
    // The list has no count: an empty name ends it, and no value follows that name.
    for (QString name = readText(); !name.isEmpty(); name = readText())
        object.members.emplace_back(name, readValue());
}

Value AmfReader::readArray(quint32 count) {
    auto array = make<AmfArray>();
    readMembers(*array);
    array->items = readItems(count);
    return array;
}

Value AmfReader::readVector(quint8 marker, quint32 count) {
    read<quint8>(); // whether its length is fixed
    if (marker == OBJECT_VECTOR) {
        // Read although it is not used, since a new text takes a number that later references
        // count on.
        readText(); // the class of its items, which they tell themselves
        return make<AmfArray>(readItems(count));
    }
    const size_t width = marker == DOUBLE_VECTOR ? 8 : 4;
    expect(count, width);
    auto array = make<AmfArray>();
    array->items.reserve(count);
    for (quint32 i = 0; i < count; ++i) {
        // An unsigned item may not fit an int, so it becomes a double: the bits 0xFFFFFFFF are
        // read as -1 and end as 4294967295.0.
        if (marker == DOUBLE_VECTOR)
            array->items.emplace_back(read<double>());
        else if (const int item = read<qint32>(); marker == INT_VECTOR)
            array->items.emplace_back(item);
        else
            array->items.emplace_back(double(quint32(item)));
    }
    return array;
}

Value AmfReader::readDictionary(quint32 count) {
    read<quint8>(); // whether its keys are weak
    // A key and its value take at least a marker byte each.
    expect(count, 2);
    auto map = make<MapCollection>();
    for (quint32 i = 0; i < count; ++i) {
        const Value key = readValue();
        map->put(key, readValue());
    }
    return map;
}

// --- Objects

const AmfReader::Traits &AmfReader::readTraits(quint32 head) {
    // Bit 0 belongs to the object reference. With bit 1 clear, the rest is the number of an
    // earlier description: 13 is 0b1101, so number 3. With it set, bits 2 and 3 are flags and the
    // rest counts the member names: 0x23 is a class with two members and no flag.
    if (!(head & 2)) {
        const quint32 number = head >> 2;
        if (number >= m_traits.size()) fail(u"there is no class description %1"_s.arg(number));
        return m_traits[number];
    }
    Traits traits;
    traits.external = head & 4;
    traits.dynamic = head & 8;
    traits.className = readText();
    traits.known = AmfClasses::find(traits.className);
    const quint32 count = traits.external ? 0 : head >> 4;
    expect(count);
    for (quint32 i = 0; i < count; ++i) traits.members.push_back(readText());
    m_traits.push_back(std::move(traits));
    return m_traits.back();
}

Value AmfReader::readObject(quint32 head) {
    // The reference must outlast the values read below, which may add descriptions of their own.
    // Adding at the end of a deque moves no element.
    const Traits &traits = readTraits(head);
    if (traits.external) {
        if (!traits.known) fail(u"the class %1 is unknown"_s.arg(traits.className));
        return readExternal(*traits.known);
    }
    auto object = make<AmfObject>(traits.className);
    // Needed besides the check in readTraits(): a short reference can use a long description
    // again, and each use must bring at least one byte for every member.
    expect(traits.members.size());
    object->members.reserve(traits.members.size());
    for (const QString &name : traits.members) object->members.emplace_back(name, readValue());
    if (traits.dynamic) readMembers(*object);
    return object;
}

Value AmfReader::readExternal(const AmfClasses::Class &known) {
    // The fields of a record follow directly, one value after the other.
    if (known.kind == AmfClasses::RECORD) {
        const Ref<Record> record = known.create();
        readFields(*record);
        return record;
    }
    // The other kinds wrap a single value: a name for an enumeration, an array for a list or map.
    const Value body = readValue();
    if (known.kind == AmfClasses::ENUMERATION) return &known.enumeration->valueOf(body.to<QString>());

    const Ref<AmfArray> array = body.to<AmfArray>();
    if (!array) fail(u"%1 holds no array"_s.arg(known.alias));
    // The array may be a reference to one read before, so the bytes left say nothing about how
    // much gets copied here.
    expectCopies(array->items.size());
    if (known.kind == AmfClasses::LIST) return make<ListCollection>(array->items);

    auto map = make<MapCollection>();
    for (const Value &item : array->items) {
        const Ref<AmfArray> pair = item.to<AmfArray>();
        if (!pair || pair->items.size() != 2) fail(u"%1 holds no pairs"_s.arg(known.alias));
        map->put(pair->items[0], pair->items[1]);
    }
    return map;
}

// --- Fields of records

void AmfReader::readFields(Record &record) { record.fields(*this); }

// Names are not in the data. The order in which the record visits its fields is the format, and
// each call must take exactly one value.
void AmfReader::field(const char *, bool &value) { value = readValue().to<bool>(); }
void AmfReader::field(const char *, int &value) { value = readValue().to<int>(); }
void AmfReader::field(const char *, double &value) { value = readValue().to<double>(); }
void AmfReader::field(const char *, Slot &slot) { slot.set(readValue()); }

void AmfReader::field(const char *, QString &value) {
    // The marker is read here so that a value of another type can be read to its end and dropped.
    // The next field then starts at the right byte, and this one is a null text.
    const quint8 marker = read<quint8>();
    if (marker == TEXT) {
        value = readText();
        return;
    }
    readValue(marker);
    value = QString();
}

} // namespace platform
