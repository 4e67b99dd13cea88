#pragma once

#include "platform/data/Value.h"

// The envelope in which calls and answers travel: AMF messages for remoting, posted over HTTP. A client uses
// encodeCall and decodeAnswer, a server the other three. Undecodable bytes raise an Error.
namespace platform {

struct RemoteCall {
    QString destination;
    QString operation;
    QList<Value> arguments{};

    // What ties the answer to the call and the calls to a session; filled by the client.
    QString messageId{};
    QString responseUri = u"/1"_s;
    QString sessionId = u"nil"_s; // until the server gives one
};

struct Fault {
    QString faultCode;
    QString faultString;
    QString faultDetail{}; // may be absent
    Value rootCause{};     // the server's exception record, or another value
    double age = 0;        // milliseconds since the call; filled by the client
};

struct RemoteAnswer {
    Value result;
    std::optional<Fault> fault; // instead of a result
    QString sessionId;          // absent when the server gives none
};

QByteArray encodeCall(const RemoteCall &call);
RemoteAnswer decodeAnswer(const QByteArray &bytes);

RemoteCall decodeCall(const QByteArray &bytes);
QByteArray encodeResult(const RemoteCall &call, const Value &result);
QByteArray encodeFault(const RemoteCall &call, const Fault &fault);

constexpr char AMF_CONTENT_TYPE[] = "application/x-amf";

} // namespace platform
