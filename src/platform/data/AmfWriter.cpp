/*
 * Appends values to one byte array in the form that AmfReader reads. writeValue() picks the marker
 * by the type held, and containers call it again for their contents. Texts, objects and class
 * descriptions are numbered as they go out, and the numbers must match those that the reader
 * arrives at. So whatever starts an object here counts it, even if nothing can refer to it later.
 * The tables last as long as the writer, which makes all its output one message for one reader.
 */
#include "platform/data/AmfWriter.h"

#include <QtEndian>

#include "platform/data/AmfReader.h"

namespace platform {

// --- Simple values

void AmfWriter::writeLength(quint32 value) {
    // The four bytes carry 7 + 7 + 7 + 8 = 29 bits, hence the uneven last shift.
    if (value >= 0x200000) { // four bytes, of which the last gives all its bits
        for (const int shift : {22, 15, 8}) writeByte(value >> shift | 0x80);
        writeByte(value);
        return;
    }
    // Leading groups that are zero are left out, later ones are not: 0x4000 goes out as 0x81 0x80
    // 0x00.
    if (value >= 0x4000) writeByte(value >> 14 | 0x80);
    if (value >= 0x80) writeByte(value >> 7 | 0x80);
    writeByte(value & 0x7F);
}

void AmfWriter::writeCount(size_t count) {
    // The lowest bit says that this is new and no reference, which leaves 28 bits: a count of 3 is
    // written as 7.
    if (count > 0x0FFFFFFF) throw Error(u"Too long for AMF: %1"_s.arg(count));
    writeLength(quint32(count) << 1 | 1);
}

void AmfWriter::writeInteger(int value) {
    // Outside the range of a signed 29-bit number the value goes out as a double, which holds any
    // int exactly.
    if (value < -0x10000000 || value > 0x0FFFFFFF) return writeDouble(value);
    writeByte(0x04);
    // The low 29 bits of the two's complement: -1 is sent as 0x1FFFFFFF, four bytes of 0xFF.
    writeLength(quint32(value) & 0x1FFFFFFF);
}

void AmfWriter::writeDouble(double value) {
    writeByte(0x05);
    writeBits(value);
}

void AmfWriter::writeBits(double value) {
    char bytes[8];
    qToBigEndian(value, bytes);
    m_bytes.append(bytes, sizeof bytes);
}

void AmfWriter::writeText(const QString &text) {
    // Gets no number, because the reader does not store empty texts either.
    if (text.isEmpty()) return writeCount(0);
    const auto known = m_texts.constFind(text);
    if (known != m_texts.cend()) return writeLength(quint32(*known) << 1);
    m_texts.insert(text, int(m_texts.size()));
    const QByteArray utf8 = text.toUtf8();
    writeCount(utf8.size());
    m_bytes.append(utf8);
}

// --- Values of any type

void AmfWriter::writeValue(const Value &value) {
    struct {
        AmfWriter &out;
        void operator()(std::monostate) const { out.writeByte(0x01); }
        void operator()(bool flag) const { out.writeByte(flag ? 0x03 : 0x02); }
        void operator()(int whole) const { out.writeInteger(whole); }
        void operator()(double number) const { out.writeDouble(number); }
        void operator()(const QString &text) const {
            out.writeByte(0x06);
            out.writeText(text);
        }
        void operator()(const QDateTime &date) const {
            out.writeByte(0x08);
            out.writeCount(0);
            out.writeBits(double(date.toMSecsSinceEpoch()));
            // Dates go out in full each time, but the reader numbers them like objects, so they
            // must be counted.
            ++out.m_objectCount;
        }
        void operator()(const QByteArray &bytes) const {
            out.writeByte(0x0C);
            // The address of the data is the identity: arrays that share their data are written
            // once, equal bytes elsewhere again.
            if (out.writeReference(bytes.constData())) return;
            out.writeCount(bytes.size());
            out.m_bytes.append(bytes);
        }
        void operator()(const EnumerationConstant *constant) const { out.writeConstant(*constant); }
        void operator()(const Ref<Object> &object) const { out.writeObject(*object); }
    } writer{*this};
    std::visit(writer, value.held());
}

// Knows objects by address alone, so they have to stay alive while the writer is in use; another
// object at a reused address would be taken for the earlier one.
bool AmfWriter::writeReference(const void *identity) {
    const auto known = m_objects.constFind(identity);
    if (known != m_objects.cend()) {
        writeLength(quint32(*known) << 1);
        return true;
    }
    // The number is given before the contents are written. An object that contains itself then
    // meets its own number and ends in a reference, not in endless recursion.
    m_objects.insert(identity, m_objectCount++);
    return false;
}

void AmfWriter::writeConstant(const EnumerationConstant &constant) {
    writeByte(0x0A);
    if (writeReference(&constant)) return;
    // A constant travels as an object of its class whose body is the name. Its address serves as
    // identity, so a second use is a reference.
    writeExternalTraits(constant.type->alias());
    writeValue(constant.name);
}

void AmfWriter::writeObject(Object &object) {
    // The exact type is looked up first; the general array and object forms are for types that
    // have no class registered.
    if (const AmfClasses::Class *known = AmfClasses::find(typeid(object))) {
        writeByte(0x0A);
        if (writeReference(&object)) return;
        writeExternalTraits(known->alias);
        writeExternal(known->kind, object);
    } else if (auto *array = dynamic_cast<AmfArray *>(&object)) {
        writeByte(0x09);
        if (!writeReference(&object)) writeArray(array->items, *array);
    } else if (auto *plain = dynamic_cast<AmfObject *>(&object)) {
        writeByte(0x0A);
        if (!writeReference(&object)) writePlain(*plain);
    } else {
        throw Error(u"%1 has no AMF class"_s.arg(typeName(typeid(object))));
    }
}

void AmfWriter::writeArray(const std::vector<Value> &items, const AmfMembers &named) {
    // The count comes before the named members and the items after them, as readArray() expects.
    writeCount(items.size());
    writeMembers(named);
    for (const Value &item : items) writeValue(item);
}

void AmfWriter::writeMembers(const AmfMembers &object) {
    for (const auto &[name, value] : object.members) {
        if (name.isEmpty()) continue; // it would end the members
        writeText(name);
        writeValue(value);
    }
    // Needed even when there are no members, since the reader stops only at an empty name.
    writeText(QString());
}

void AmfWriter::writePlain(const AmfObject &object) {
    if (object.className.isEmpty()) {
        // Anonymous objects share one description, with the empty text as its key, because each of
        // them names its members itself.
        if (!writeTraitsReference(QString())) {
            writeLength(0b1011); // new, described here, open to any member
            writeText(QString());
        }
        return writeMembers(object);
    }
    QStringList names;
    for (const auto &member : object.members) names << member.first;
    // Here the member names belong to the description, so it is shared only by objects with the
    // same class and the same names in the same order. Class A with x and y has the key A, x, y,
    // joined by line feeds.
    if (!writeTraitsReference(object.className + QLatin1Char('\n') + names.join(QLatin1Char('\n')))) {
        // Three members give 3 << 4 | 0b0011 = 0x33.
        writeLength(quint32(names.size()) << 4 | 0b0011); // new, described here, with these members
        writeText(object.className);
        for (const QString &name : names) writeText(name);
    }
    // The values alone, in the order of the names in the description.
    for (const auto &member : object.members) writeValue(member.second);
}

bool AmfWriter::writeTraitsReference(const QString &identity) {
    const auto known = m_traits.constFind(identity);
    if (known != m_traits.cend()) {
        // Number 3 gives 3 << 2 | 0b01 = 13: the object is new, its description is not.
        writeLength(quint32(*known) << 2 | 0b01);
        return true;
    }
    m_traits.insert(identity, int(m_traits.size()));
    return false;
}

void AmfWriter::writeExternalTraits(const QString &alias) {
    if (writeTraitsReference(alias)) return;
    writeLength(0b0111); // new, described here, with a body of its own
    writeText(alias);
}

void AmfWriter::writeExternal(AmfClasses::Kind kind, Object &object) {
    if (kind == AmfClasses::RECORD) return writeFields(dynamic_cast<Record &>(object));

    static const AmfMembers none;
    writeByte(0x09);
    // The reader sees the array inside as an object too. If the list itself is number 5, this
    // array is 6 and the next object 7.
    ++m_objectCount;
    if (kind == AmfClasses::LIST) return writeArray(dynamic_cast<ListCollection &>(object).source(), none);

    const auto &entries = dynamic_cast<MapCollection &>(object).entries();
    writeCount(entries.size());
    writeMembers(none);
    // Each entry is an array of exactly two items, which readExternal() insists on, and each takes
    // a number.
    for (const auto &[key, value] : entries) {
        writeByte(0x09);
        ++m_objectCount;
        writeArray({key, value}, none);
    }
}

// --- Fields of records

void AmfWriter::writeFields(Record &record) { record.fields(*this); }

// Each field goes out as a value with its marker but without its name, in the order in which the
// record visits them.
void AmfWriter::field(const char *, bool &value) { writeValue(value); }
void AmfWriter::field(const char *, int &value) { writeInteger(value); }
void AmfWriter::field(const char *, double &value) { writeDouble(value); }
void AmfWriter::field(const char *, Slot &slot) { writeValue(slot.get()); }
void AmfWriter::field(const char *, QString &value) { writeValue(value); }

QList<Value> copiesOf(const QList<Value> &values) {
    // One writer and one reader serve all the values, so an object found in two of them is written
    // once and comes back as one copy.
    AmfWriter out;
    for (const Value &value : values) out.writeValue(value);
    // The reader only views these bytes, so the writer has to outlive it.
    AmfReader in(out.bytes());
    QList<Value> copies;
    for (qsizetype i = 0; i < values.size(); ++i) copies << in.readValue();
    return copies;
}

} // namespace platform
