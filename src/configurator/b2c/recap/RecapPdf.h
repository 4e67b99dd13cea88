#pragma once

#include "platform/events/Event.h"

namespace b2c {

// The configuration as a document, from any screen, on the module bus.

// Opens it in the system's browser.
class OpenRecapPdfEvent : public Event {
public:
    static inline const QString OPEN = u"OpenRecapPdfEvent"_s;
    using Event::Event;
};

struct AirRecapMailVo {
    QString from;
    QStringList to;
    QString firstname, lastname, body, bookletUrl;
};

// Has the server mail it. No screen offers that.
class AirRecapPdfEvent : public Event {
public:
    static inline const QString SEND = u"SendAiRecapPdfEvent"_s;
    static inline const QString SEND_RESULT = u"SendResultAiRecapPdfEvent"_s;

    explicit AirRecapPdfEvent(const QString &type, const AirRecapMailVo &mailVo, const QString &message = {})
        : Event(type)
        , mailVo(mailVo)
        , message(message) {}

    const AirRecapMailVo mailVo; // with SEND
    const QString message;       // with SEND_RESULT: the server's answer; null when that is no text
};

void bindRecapPdf(Context &root);

} // namespace b2c
