#pragma once

#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"

namespace common {

// The base of the delegates. A delegate calls operations of the server and tells the answers as events; its
// callers get nothing back. What an answer needs to know of its call goes into the handler, so calls may
// overlap.
class AbstractConfiguratorAMFDelegateImpl : public ConfiguratorModuleActor {
protected:
    // The handler takes the answer as a T, unset when it is none. Without a fault handler the fault gets the
    // standard handling.
    template <class T = Value, class F>
    void call(const QString &operation, const QList<Value> &arguments, F onResult,
              const FaultHandler &onFault = {}) {
        amfRequest->call(operation, arguments,
                         Handler{this, [onResult](const Value &answer) { onResult(answer.to<T>()); }},
                         onFault);
    }

    // The standard handling first, then the delegate's own, unless the visitor tries again.
    template <class F> FaultHandler afterStandard(F then, Refusal refusal = Refusal::Told) {
        return Handler{this, [this, then, refusal](const Fault &fault) {
                           amfRequest->handleFault(fault, refusal, Handler{this, [=] { then(fault); }});
                       }};
    }
    FaultHandler standard(Refusal refusal) {
        return afterStandard([](const Fault &) {}, refusal);
    }
    static Fault emptyAnswer() { return {{}, u"The answer is empty."_s, {}, {}}; }

    Inject<IConfiguratorRemoteObject> amfRequest;
    Inject<IConfiguratorCoreModel> commonModel;
};

} // namespace common
