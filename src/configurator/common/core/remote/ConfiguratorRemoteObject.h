#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"
#include "platform/net/RemoteObject.h"

namespace common {

// What follows when the server itself refuses a call, with one of its exception records. Where it can't be
// reached the visitor is always told, and can have the call sent again.
enum class Refusal {
    Told,     // the visitor gets a message
    Untold,   // the caller has its own way on
    EndsStep, // the step can't do without it, whatever the fault
    EndsStart // as Untold, but nothing can go on without a server: only a restart is offered
};

// The one way to the configurator server. It reads the endpoint from the settings when it is made, that is
// when the first delegate is asked for.
//
// The server keeps the locale in its session, and with it the market: prices, taxes, names. So at the start,
// in a new session and from a change of language on, all else waits until the server has confirmed the
// locale, and what was only read without it is asked again. Later it is only reminded of it, and nothing
// waits for that but what goes out only once.
class ConfiguratorRemoteObject : public ConfiguratorModuleActor {
public:
    static inline const QString SELECT_LOCALE = u"selectLocale"_s; // the operation

    void created() override;

    const Ref<RemoteObject> &remoteObject() const { return m_remoteObject; }

    // Without a fault handler the fault gets the standard handling.
    void call(const QString &operation, const QList<Value> &arguments, const ResultHandler &onResult,
              const FaultHandler &onFault = {}) {
        start({operation, arguments, onResult,
               onFault ? onFault : Handler{this, &ConfiguratorRemoteObject::onFault}});
    }

    // Orders and mails, from the call to their outcome. Whoever ends the application waits for them.
    bool isSending() const { return m_sending > 0; }
    const Signal<bool> sendingEnded;                 // none is on its way any more; whether all have arrived
    void noteRefusal() { m_haveAllArrived = false; } // for an answer that is no fault, but says so

    // The standard handling of a fault. Calls without a fault handler of their own end here; the others call
    // it when they want it, from within their handler. It ends once the visitor doesn't want to try again.
    void onFault(const Fault &fault) { handleFault(fault, Refusal::Told); }
    virtual void handleFault(const Fault &fault, Refusal refusal, const Callback<> &ended = {});
    void noteFault(const Fault &fault); // of a call that nobody waits for
    virtual void giveUp() {}            // answers for the visitor, who is asked whether to try again
    static bool isRefusal(const Fault &fault);
    // An order or a mail may have arrived all the same, by this try or one before it: whoever sends it again
    // should look first.
    static bool isUncertain(const Fault &fault) { return fault.faultCode == UNCERTAIN; }

protected:
    // Sends the call again whose answer or fault is being handled; `answered` comes before its next one.
    using Repeat = std::function<void(const Callback<> &answered)>;
    const Repeat &repeat() const { return m_repeat; }
    bool isSent() const { return m_isSent; } // that call is an order or a mail
    virtual void selectLocale() {}           // calls that operation once a locale is known

private:
    static inline const QString UNCERTAIN = u"Client.Outcome.Unknown"_s;

    struct Call {
        QString operation;
        QList<Value> arguments;
        ResultHandler onResult;
        FaultHandler onFault;
        Callback<> answered{};
        // Selected for its sake: it fails with that. It isn't sent a third time, so a cookie that changes now
        // and then must not end it.
        bool needsLocale = false;
    };
    void start(const Call &call);
    void send(Call call);
    void transmit(const Call &call);
    void failed(Call call, const Fault &fault);
    void tellFault(const Call &call, Fault fault);
    static QString localeOf(const Call &selection) { return selection.arguments.value(0).to<QString>(); }
    QString marketOf(const Call &selection) const {
        return m_remoteObject->sessionId() + localeOf(selection);
    }
    void localeSelected(const Call &selection, bool isReminder, const Fault *fault);
    template <class H, class A> void handle(const Call &call, const H &handler, const A &answer);

    Ref<RemoteObject> m_remoteObject;
    Repeat m_repeat;
    bool m_isSent = false;
    QString m_market;            // the session and the locale that the server has confirmed last
    bool m_isLocaleDue = false;  // it may have another one now
    int m_selections = 0;        // of the locale, on their way; mere reminders don't count
    std::vector<Call> m_waiting; // for these
    int m_sending = 0;
    bool m_haveAllArrived = true;
    QSet<QString> m_unconfirmed; // operations that may have arrived, with the car in progress
};

// What the delegates inject; the application maps its own subclass to it.
using IConfiguratorRemoteObject = ConfiguratorRemoteObject;

} // namespace common
