/*
 * Translates remote calls and their answers to and from AMF packets, for both ends: the caller
 * uses encodeCall() and decodeAnswer(), the answering side decodeCall(), encodeResult() and
 * encodeFault(). The encoders fill an object from message() and wrap it with pack(); the decoders
 * open the packet with unpack() and read the members by name. A call carries a response address,
 * and its answer is sent to that address with an ending that tells a result from a fault.
 */
#include "platform/net/Remoting.h"

#include <QUuid>
#include <QtEndian>

#include "platform/data/Amf0Reader.h"
#include "platform/data/AmfWriter.h"

namespace platform {

namespace {

constexpr char MESSAGES[] = "flex.messaging.messages.";
constexpr char SESSION[] = "DSId";

struct Packet {
    QString target, response;
    Value body;
};

// Writes the length in two bytes, high byte first, then the text without an end mark: "null"
// becomes 0, 4 and its four letters. The text may take at most 65535 bytes in UTF-8, where an
// accented letter already takes two.
void append(QByteArray &out, const QString &text) {
    const QByteArray utf8 = text.toUtf8();
    const quint16 length = qToBigEndian(quint16(utf8.size()));
    out.append(reinterpret_cast<const char *>(&length), sizeof length);
    out.append(utf8.constData(), quint16(utf8.size()));
}

// A packet of version 3 with no headers and one message. A call's body stands in an array.
QByteArray pack(const QString &target, const QString &response, const Ref<AmfObject> &message, bool isCall) {
    AmfWriter body;
    body.writeValue(message);
    // A call opens an AMF0 array of one item; in both cases 0x11 then switches to AMF3, in which
    // AmfWriter has written the message. The sizes are given because the literals hold zero bytes,
    // at which a plain C string would end.
    const QByteArray start = isCall ? QByteArray("\x0a\0\0\0\x01\x11", 6) : QByteArray("\x11", 1);

    QByteArray packet("\0\x03\0\0\0\x01", 6);
    append(packet, target);
    append(packet, response);
    // Counts the opening bytes too: a message of 100 bytes gives 106 for a call and 101 for an
    // answer.
    const quint32 length = qToBigEndian(quint32(start.size() + body.bytes().size()));
    packet.append(reinterpret_cast<const char *>(&length), sizeof length);
    return packet.append(start).append(body.bytes());
}

// The fields have no names, so even the unused ones must be read, in this order, to reach the
// body. Values are read through rather than skipped by their length, since that may be left open.
// Of several messages the first is taken.
Packet unpack(const QByteArray &bytes) {
    Amf0Reader in(bytes);
    const quint16 version = in.read<quint16>();
    if (version != 0 && version != 3) in.fail(u"this is no AMF message"_s);
    for (quint16 headers = in.read<quint16>(); headers > 0; --headers) {
        in.readText();
        in.read<quint8>();  // must it be understood
        in.read<quint32>(); // its length, which may be left open
        in.readValue();
    }
    if (in.read<quint16>() == 0) in.fail(u"the envelope is empty"_s);
    Packet packet;
    packet.target = in.readText();
    packet.response = in.readText();
    in.read<quint32>(); // its length, which may be left open
    packet.body = in.readValue();
    return packet;
}

Ref<AmfObject> message(const char *type, const RemoteCall &call) {
    auto session = make<AmfObject>();
    session->setMember(QLatin1String(SESSION), call.sessionId);
    auto message = make<AmfObject>(QLatin1String(MESSAGES) + QLatin1String(type));
    // Replaces the whole list, so callers add their own members afterwards. The session's number
    // stands in the headers, where both decoders look for it.
    message->members = {
        {u"destination"_s, call.destination},
        {u"headers"_s, session},
        {u"clientId"_s, {}},
        {u"timestamp"_s, 0.0},
        {u"timeToLive"_s, 0.0},
    };
    return message;
}

QString member(const Ref<AmfObject> &object, const char *name) {
    return object->member(QLatin1String(name)).to<QString>();
}

// The answer has an id of its own and names the call's in correlationId. With the response address
// "/1", a result goes to "/1/onResult".
QByteArray answer(const RemoteCall &call, const Ref<AmfObject> &message, const char *way) {
    message->setMember(u"messageId"_s, QUuid::createUuid().toString(QUuid::WithoutBraces));
    message->setMember(u"correlationId"_s, call.messageId);
    return pack(call.responseUri + QLatin1String(way), u"null"_s, message, false);
}

} // namespace

QByteArray encodeCall(const RemoteCall &call) {
    auto remoting = message("RemotingMessage", call);
    remoting->setMember(u"messageId"_s, call.messageId);
    remoting->setMember(u"operation"_s, call.operation);
    remoting->setMember(u"source"_s, {});
    remoting->setMember(u"body"_s,
                        make<AmfArray>(std::vector<Value>(call.arguments.begin(), call.arguments.end())));
    // The target says nothing here; destination and operation stand in the message itself.
    return pack(u"null"_s, call.responseUri, remoting, true);
}

RemoteCall decodeCall(const QByteArray &bytes) {
    const Packet packet = unpack(bytes);
    const Ref<AmfArray> messages = packet.body.to<AmfArray>();
    // The message is the first item of an array, as pack() writes it for a call. An empty array
    // ends in the error below, like a body of another type.
    const auto remoting = messages && !messages->items.empty() ? messages->items[0].to<AmfObject>() : nullptr;
    if (!remoting || remoting->className != QLatin1String(MESSAGES) + QLatin1String("RemotingMessage"))
        throw Error(u"The AMF message is no remote call"_s);

    RemoteCall call;
    call.destination = member(remoting, "destination");
    call.operation = member(remoting, "operation");
    call.messageId = member(remoting, "messageId");
    // Kept for answer(), which builds its target from it.
    call.responseUri = packet.response;
    if (const auto arguments = remoting->member(u"body"_s).to<AmfArray>())
        call.arguments = QList<Value>(arguments->items.begin(), arguments->items.end());
    if (const auto headers = remoting->member(u"headers"_s).to<AmfObject>())
        call.sessionId = member(headers, SESSION);
    return call;
}

QByteArray encodeResult(const RemoteCall &call, const Value &result) {
    // message() sends call.sessionId back, so a number that the caller shall go on with must be in
    // the call before this.
    auto acknowledge = message("AcknowledgeMessage", call);
    acknowledge->setMember(u"body"_s, result);
    return answer(call, acknowledge, "/onResult");
}

// The fault's age is not sent; the caller's side measures its own.
QByteArray encodeFault(const RemoteCall &call, const Fault &fault) {
    auto error = message("ErrorMessage", call);
    error->setMember(u"faultCode"_s, fault.faultCode);
    error->setMember(u"faultString"_s, fault.faultString);
    error->setMember(u"faultDetail"_s, fault.faultDetail);
    error->setMember(u"rootCause"_s, fault.rootCause);
    return answer(call, error, "/onStatus");
}

RemoteAnswer decodeAnswer(const QByteArray &bytes) {
    const Packet packet = unpack(bytes);
    // An answer's message stands bare, without the array around a call's.
    const auto message = packet.body.to<AmfObject>();
    if (!message) throw Error(u"The AMF message is no answer"_s);

    RemoteAnswer answer;
    if (const auto headers = message->member(u"headers"_s).to<AmfObject>())
        answer.sessionId = member(headers, SESSION);
    // The ending of the target decides, not the class of the message: whatever doesn't end in
    // /onResult is read as a fault.
    if (packet.target.endsWith(QLatin1String("/onResult")))
        answer.result = message->member(u"body"_s);
    else
        answer.fault = Fault{member(message, "faultCode"), member(message, "faultString"),
                             member(message, "faultDetail"), message->member(u"rootCause"_s)};
    return answer;
}

} // namespace platform
