#pragma once

#include <QByteArray>
#include <QHash>

#include "platform/data/AmfClasses.h"
#include "platform/data/AmfObjects.h"

namespace platform {

// Writes AMF3. A text or object that comes again travels as a reference.
class AmfWriter : private Fields {
public:
    void writeValue(const Value &value);
    void writeFields(Record &record); // the body of a record alone
    const QByteArray &bytes() const { return m_bytes; }

private:
    void field(const char *, bool &value) override;
    void field(const char *, int &value) override;
    void field(const char *, double &value) override;
    void field(const char *, QString &value) override;
    void field(const char *, Slot &slot) override;

    void writeObject(Object &object);
    void writeExternal(AmfClasses::Kind kind, Object &object);
    void writeConstant(const EnumerationConstant &constant);
    void writePlain(const AmfObject &object);
    void writeArray(const std::vector<Value> &items, const AmfMembers &named);
    void writeMembers(const AmfMembers &object);
    void writeExternalTraits(const QString &alias);

    // These write a reference and return true when the same has gone before.
    bool writeReference(const void *identity);
    bool writeTraitsReference(const QString &identity);

    void writeInteger(int value);
    void writeDouble(double value);
    void writeText(const QString &text); // without its type
    void writeBits(double value);
    void writeCount(size_t count);
    void writeLength(quint32 value); // 29 bits
    void writeByte(quint8 value) { m_bytes.append(char(value)); }

    QByteArray m_bytes;
    QHash<QString, int> m_texts;
    QHash<const void *, int> m_objects;
    QHash<QString, int> m_traits;
    int m_objectCount = 0;
};

// Copies that share nothing with the originals, but all that those share with each other.
QList<Value> copiesOf(const QList<Value> &values);
// Of the same concrete type.
template <class T> Ref<T> copyOf(const Ref<T> &record) { return copiesOf({record}).first().template to<T>(); }

} // namespace platform
