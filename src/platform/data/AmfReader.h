#pragma once

#include <deque>
#include <vector>

#include "platform/data/AmfClasses.h"
#include "platform/data/AmfObjectTable.h"

namespace platform {

// Reads AMF3. Whatever the bytes are, it ends with a value or an Error: lengths, references and nesting are
// checked before memory is taken. A field whose value has the wrong type is unset, and reading goes on; an
// unknown constant or class ends it.
class AmfReader : public ByteReader, private Fields {
public:
    using ByteReader::ByteReader;
    explicit AmfReader(const ByteReader &reader) // goes on where the other one stands
        : ByteReader(reader) {}

    Value readValue();
    void readFields(Record &record); // the body of a record alone

    static Value date(double instant); // milliseconds since 1970; absent when the calendar has no such day

private:
    struct Traits {
        QString className;
        std::vector<QString> members;
        bool dynamic = false;
        bool external = false;
        const AmfClasses::Class *known = nullptr;
    };

    void field(const char *, bool &value) override;
    void field(const char *, int &value) override;
    void field(const char *, double &value) override;
    void field(const char *, QString &value) override;
    void field(const char *, Slot &slot) override;

    Value readValue(quint8 marker);
    Value readObject(quint32 head);
    Value readExternal(const AmfClasses::Class &known);
    Value readArray(quint32 count);
    Value readVector(quint8 marker, quint32 count);
    Value readDictionary(quint32 count);
    void readMembers(class AmfMembers &object);
    std::vector<Value> readItems(quint32 count);
    const Traits &readTraits(quint32 head);
    QString readText();
    quint32 readLength(); // 29 bits
    int readInteger();
    template <class Body> Value readReferable(Body body); // gets the length with its lowest bits

    std::vector<QString> m_texts;
    AmfObjectTable m_objects;
    std::deque<Traits> m_traits; // which keeps them in place
};

} // namespace platform
