/*
 * Adds the header module to its layer when the modules' bus carries CREATE_HEADER, then tells the
 * application's view controller that the header is there.
 */
#include "configurator/b2c/header/HeaderBindings.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/header/B2CHeaderModule.h"

namespace b2c {

namespace {

class B2CCreateHeaderCommand : public Command {
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override {
        m_view->headerLayer()->addChild(make<B2CHeaderModule>());
        m_view.ref().as<IB2CApplicationViewController>()->setHeaderCreated(true);
    }
};

} // namespace

void bindHeader(Context &root) {
    // Once, so that a repeated request does not put a second header on the layer.
    root.moduleCommands().map<AirLayerEvent, B2CCreateHeaderCommand>(AirLayerEvent::CREATE_HEADER,
                                                                     Times::Once);
}

} // namespace b2c
