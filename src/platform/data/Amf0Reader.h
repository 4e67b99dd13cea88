#pragma once

#include "platform/data/AmfObjects.h"
#include "platform/data/ByteReader.h"

namespace platform {

// Reads AMF0, the older form, which the envelope of messages still uses. It hands over to AMF3 by itself.
class Amf0Reader : public ByteReader {
public:
    using ByteReader::ByteReader;
    Value readValue();
    QString readText() { return QString::fromUtf8(readBytes(read<quint16>())); }

private:
    Value readReferable(quint8 marker);
    void readMembers(AmfMembers &object);

    int m_depth = 0;
    std::vector<std::optional<Value>> m_objects; // empty while the object is being read
};

} // namespace platform
