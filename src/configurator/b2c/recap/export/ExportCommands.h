#pragma once

#include "configurator/b2c/recap/export/AirRecapCartExportModel.h"
#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

namespace b2c {

// The form asks for what it needs to be built, on the recap's bus.
class AirRecapCartExportEvent : public Event {
public:
    static inline const QString EXPORT_GET_DATAS = u"EXPORT_GET_DATAS"_s;
    static inline const QString EXPORT_DATAS_READY = u"EXPORT_DATAS_READY"_s;
    static inline const QString GET_MOTORS_DATA_EVENT = u"GET_MOTORS_DATA_EVENT"_s;
    static inline const QString EXPORT_ARRIVED = u"EXPORT_ARRIVED"_s; // the server has taken the form
    using Event::Event;
};

class AirRecapCartExportServicesEvent : public Event {
public:
    static inline const QString SEND = u"AirRecapCartExportServicesEvent :: SEND"_s;

    AirRecapCartExportServicesEvent(const QString &type, const AirRecapCartExportSendVo &data,
                                    const Callback<bool> &ended)
        : Event(type)
        , data(data)
        , ended(ended) {}

    const AirRecapCartExportSendVo data;
    const Callback<bool> ended; // the form's own: whether the server has taken it
};

// A sending has ended, on the module bus.
class AirRecapExportServiceEvent : public Event {
public:
    static inline const QString SEND_RESULT = u"SEND_RESULT"_s; // without a code when it has never left
    static inline const QString UNCERTAIN = u"UNCERTAIN"_s;     // the code when it may have arrived

    explicit AirRecapExportServiceEvent(const QString &type, const QString &message = {},
                                        const QString &code = {}, const Callback<bool> &ended = {})
        : Event(type)
        , message(message)
        , code(code)
        , ended(ended) {}

    const QString message, code;
    const Callback<bool> ended; // of the form that was sent, which may be gone
};

// It outlives the recap: whoever has moved on still gets his answer.
class AirSendExportAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    void send(const Ref<DConfigurationURIForm> &form, const Callback<bool> &ended);
};

void bindExportAnswers(Context &root);
void mapExportCommands(Context &recap);

} // namespace b2c
