#pragma once

#include <deque>
#include <vector>

#include <QByteArrayView>

#include "platform/data/AmfClasses.h"

namespace platform {

// Reads AMF3. Whatever the bytes are, it ends with a value or an Error: lengths, references and nesting are
// checked before memory is taken. A field whose value has the wrong type is unset, and reading goes on; an
// unknown constant or class ends it.
class AmfReader : private Fields {
public:
    explicit AmfReader(QByteArrayView bytes)
        : m_bytes(bytes) {}

    Value readValue();
    void readFields(Record &record); // the body of a record alone
    qsizetype position() const { return m_position; }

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
    Value readDate();
    void readMembers(class AmfMembers &object);
    std::vector<Value> readItems(quint32 count);
    const Traits &readTraits(quint32 head);
    QString readText();
    QByteArrayView readBytes(size_t length);
    quint8 readByte();
    quint32 readLength(); // 29 bits
    int readInteger();
    double readDouble();
    // What may come again as a reference. Its place in the table is taken before its body is read.
    template <class Body> Value readReferable(Body body);

    [[noreturn]] void fail(const QString &what) const;
    void expect(size_t count, size_t bytesEach = 1) const;

    QByteArrayView m_bytes;
    qsizetype m_position = 0;
    int m_depth = 0;
    std::vector<QString> m_texts;
    std::vector<std::optional<Value>> m_objects; // empty while the object is being read
    std::deque<Traits> m_traits;                 // which keeps them in place
};

} // namespace platform
