#pragma once

#include "platform/data/AmfObjectTable.h"
#include "platform/data/AmfObjects.h"

namespace platform {

// Reads AMF0, the older form, which the envelope of messages still uses. It hands over to AMF3 by itself.
class Amf0Reader : public ByteReader {
public:
    using ByteReader::ByteReader;
    Value readValue();
    QString readText() { return QString::fromUtf8(readBytes(read<quint16>())); }

private:
    Value readArray(quint8 marker);
    Value readObject(quint8 marker);
    void readMembers(AmfMembers &object);

    AmfObjectTable m_objects;
};

} // namespace platform
