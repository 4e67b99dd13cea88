#include "configurator/b2c/footer/FooterBindings.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/footer/B2CFooterModule.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/b2c/footer/StepFrame.h"

namespace b2c {

namespace {

// Puts the footer above the steps, where none of them holds it.
class B2CAddFooterCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<StepFrame> m_frame;

public:
    void execute() override { m_frame->takeFooter(m_view->footerLayer()); }
};

} // namespace

void bindFooter(Context &root) {
    MortiseFactory::getInstance().setClass<IFooterModule, B2CFooterModule>();
    root.injector().mapSingleton<FooterPriceDataModel>();
    root.injector().mapSingleton<ICommonFooterModel>(); // without a bar: it knows the group of leads in force
    root.injector().mapSingleton<StepFrame>();
    root.moduleCommands().map<AirLayerEvent, B2CAddFooterCommand>(AirLayerEvent::ADD_FOOTER);
}

} // namespace b2c
