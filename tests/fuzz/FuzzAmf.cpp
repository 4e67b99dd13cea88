#include "business/Records.h"
#include "platform/data/AmfReader.h"
#include "platform/data/AmfWriter.h"
#include "platform/net/Remoting.h"

using namespace business;

// Any bytes end in a value or an Error, and what was read can be written and read again.
static void readTwice(QByteArrayView bytes) {
    const Value value = AmfReader(bytes).readValue();
    AmfWriter first, second;
    first.writeValue(value);
    const Value again = AmfReader(first.bytes()).readValue();
    second.writeValue(again);
    if (first.bytes() != second.bytes()) qFatal("written differently: %s", qPrintable(toText(value)));
}

template <class F> static void attempt(F function) {
    try {
        function();
    } catch (const Error &) {
    }
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t *data, size_t size) {
    const QByteArray bytes(reinterpret_cast<const char *>(data), qsizetype(size));
    attempt([&] { readTwice(bytes); });
    attempt([&] { decodeAnswer(bytes); });
    attempt([&] { decodeCall(bytes); });
    return 0;
}
