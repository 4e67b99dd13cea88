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
    using Event::Event;
};

class AirRecapCartExportServicesEvent : public Event {
public:
    static inline const QString SEND = u"AirRecapCartExportServicesEvent :: SEND"_s;

    AirRecapCartExportServicesEvent(const QString &type, const AirRecapCartExportSendVo &data)
        : Event(type)
        , data(data) {}

    const AirRecapCartExportSendVo data;
};

// How a sending has ended, on the module bus.
class AirRecapExportServiceEvent : public Event {
public:
    static inline const QString SEND_RESULT = u"SEND_RESULT"_s;
    static inline const QString SEND_FAULT = u"SEND_FAULT"_s; // without an answer; the visitor has been told

    explicit AirRecapExportServiceEvent(const QString &type, const QString &message = {},
                                        const QString &code = {})
        : Event(type)
        , message(message)
        , code(code) {}

    const QString message, code;
};

// It ends with the recap: an answer never reaches a later visit's form.
class AirSendExportAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    void send(const Ref<DConfigurationURIForm> &form);
};
using IAirSendExportServicesAMFDelegate = AirSendExportAMFDelegateImpl;

void mapExportCommands(Context &recap);

} // namespace b2c
