#include "configurator/b2c/application/CloseCommand.h"

#include <QCoreApplication>

#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/b2c/recap/export/ExportCommands.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "platform/window/Window.h"

namespace b2c {

namespace {

constexpr double PATIENCE = 5000; // milliseconds; then the window goes, whatever the server does

// The car in progress is kept as in any other way out of it. Nobody is asked, unless the garage is full. An
// order that is on its way may arrive first; where it fails the window stays, so that the visitor can read
// that.
class CloseCommand : public PopInCommand {
    Inject<AirSendExportAMFDelegateImpl> m_order;
    Inject<GarageModel> m_garage;

public:
    void execute() override {
        m_patience = Clock::after(PATIENCE, Handler{this, &CloseCommand::giveUpWaiting});
        detain();
        if (!m_order->isSending) return keepCar();
        moduleBus()->addEventListener(AirRecapExportServiceEvent::SEND_RESULT,
                                      Handler{this, &CloseCommand::orderEnded});
        show(AirPopInHelper::createPopInVo(text(u"nexil.recap.export.title"_s),
                                           text(u"nexil.recap.export.closing"_s)));
    }

private:
    void orderEnded(AirRecapExportServiceEvent &event) {
        closePopIn(); // the outcome shows behind it
        event.code == u"OK" ? keepCar() : stay();
    }

    void keepCar() {
        if (m_garage->isFull()) m_patience = nullptr;
        const Handler end{this, &CloseCommand::end};
        moduleBus()->addEventListener(GarageModelEvent::SAVE_CONFIG_COMPLETE, end);
        dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::AUTO_SAVE, end,
                                                   Handler{this, &CloseCommand::stay});
    }

    void giveUpWaiting() {
        keepCar();
        // The garage then takes the link that came with the last choice.
        dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::FAULT_URI_CONFIGURATION, nullptr,
                                                 AirLeadsConst::GARAGE);
        end();
    }

    void stay() {
        m_patience = nullptr;
        release();
    }

    void end() {
        release();
        QCoreApplication::exit();
    }

    Clock::CallToken m_patience;
};

} // namespace

void bindClosing(Context &root) {
    const auto window = Window::opened();
    if (!window) return;
    window->addEventListener(WindowEvent::CLOSING, Handler{&root, [&root](Event &event) {
                                                               event.preventDefault();
                                                               root.commands().execute<CloseCommand>();
                                                           }});
}

} // namespace b2c
