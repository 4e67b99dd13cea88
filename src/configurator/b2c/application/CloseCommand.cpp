#include "configurator/b2c/application/CloseCommand.h"

#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"
#include "platform/device/Shutdown.h"
#include "platform/window/Window.h"

namespace b2c {

namespace {

Weak<Command> closing;

constexpr double PATIENCE = 4500; // milliseconds for choice and garage, until the visitor is asked

// Orders and mails that are on their way are awaited, however long that takes; where one fails the window
// stays, so that the visitor can read that. Then the car in progress is kept as in any other way out of it,
// with a choice that may still arrive. Nobody is asked, unless the garage is full or can't keep the car.
class CloseCommand : public PopInCommand {
    Inject<IConfiguratorRemoteObject> m_server;
    Inject<SelectionQueue> m_selections;

public:
    void execute() override {
        static Weak<AirPopInVO> shown;
        if (shown.lock() && canStay()) return; // he closes it again
        detain();
        closing = this;
        if (!m_server->isSending()) return awaitChoice();
        if (!canStay()) limitWaiting();
        m_server->sendingEnded.add(Handler{this, &CloseCommand::sendingEnded});
        const auto popIn = AirPopInHelper::createPopInVo(text(u"nexil.recap.export.title"_s),
                                                         text(u"nexil.recap.export.closing"_s));
        shown = popIn;
        show(popIn);
    }

protected:
    virtual bool canStay() const { return true; }

private:
    void sendingEnded(bool haveAllArrived) {
        closePopIn(); // the outcome shows behind it
        haveAllArrived || !canStay() ? awaitChoice() : stay();
    }

    void limitWaiting() {
        if (!m_patience) m_patience = Clock::after(PATIENCE, Handler{this, &CloseCommand::giveUpWaiting});
    }

    // Where a question comes instead, the car is kept as it was.
    void awaitChoice() {
        limitWaiting();
        m_server->giveUp(); // what has failed is on its way no more
        if (!m_selections->isAsking()) return keepCar();
        m_selections->afterwards([keep = Callback<>(Handler{this, &CloseCommand::keepCar})] { keep(); });
        moduleBus()->addEventListener(AirPopInEvent::END_ANIMATION_IN, Handler{this, &CloseCommand::keepCar});
    }

    void keepCar() {
        if (std::exchange(m_isCarLeft, true)) return;
        if (canStay())
            moduleBus()->addEventListener(AirPopInEvent::SHOW, Handler{this, &CloseCommand::asked});
        const auto leave = make<LeaveConfigurationEvent>(
            LeaveConfigurationEvent::AUTO_SAVE, Handler{this, &CloseCommand::end},
            canStay() ? Callback<>(Handler{this, &CloseCommand::stay}) : Callback<>());
        leave->isSilent = true;
        dispatchToModules(leave);
    }

    void asked() { m_patience = nullptr; } // and if he has it tried again, the server's own patience counts

    // The garage then takes the link that came with the last choice: for a car that was being saved already,
    // and for what has become of it since. Where it has to ask instead, it is left alone.
    void giveUpWaiting() {
        keepCar();
        for (int car = 0; car < 2 && m_patience; ++car)
            dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::FAULT_URI_CONFIGURATION, nullptr,
                                                     AirLeadsConst::GARAGE);
        m_patience = nullptr;
        if (!canStay()) end();
    }

    void stay() {
        m_patience = nullptr;
        release();
    }

    void end() {
        release();
        Shutdown::allIsKept();
    }

    Clock::CallToken m_patience;
    bool m_isCarLeft = false;
};

class EndCommand : public CloseCommand {
    bool canStay() const override { return false; }
};

} // namespace

bool isClosing() { return bool(closing.lock()); }

void endApplication(Context &root) { root.commands().execute<EndCommand>(); }

void bindClosing(Context &root) {
    const auto window = Window::opened();
    if (!window) return;
    window->addEventListener(WindowEvent::CLOSING, Handler{&root, [&root](Event &event) {
                                                               event.preventDefault();
                                                               root.commands().execute<CloseCommand>();
                                                           }});
}

} // namespace b2c
