/*
 * Puts the garage together for the application: one shared model, the commands that save, load and
 * delete, and the module behind IMyGarageModule. When that module starts, its command prepares the
 * model and the stage and then adds the view.
 */
#include "configurator/b2c/garage/GarageBindings.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/view/OneViewContext.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/garage/B2CMyGarageViewMediator.h"
#include "configurator/b2c/garage/LoadDeleteCommands.h"
#include "configurator/b2c/garage/SaveCommands.h"
#include "configurator/b2c/navigation/EditionModules.h"

namespace b2c {

namespace {

class B2CMyGarageCommand : public Command {
    Inject<GarageModel> m_garage;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        const int size = B2CMyGarageView::itemSize();
        // Set before the view is added, because reading the cars fits their picture addresses to
        // this size. A tile of 300 asks for 300 by 228.
        m_garage->imageSize = {size, toInt(0.76 * size)};
        dispatchToModules<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
        B2CBackgroundUtil::addGenericBackground(m_module.ref());
        m_module->addChild(make<B2CMyGarageView>());
    }
};

using B2CMyGarageContext = OneViewContext<B2CMyGarageCommand, B2CMyGarageView, B2CMyGarageViewMediator>;
class B2CMyGarageModule : public ModuleOf<B2CMyGarageContext, IMyGarageModule> {};

} // namespace

void bindGarage(Context &root) {
    // The commands and the screen must share one list of cars.
    root.injector().mapSingleton<GarageModel>();
    mapSaveCommands(root.moduleCommands());
    mapLoadDeleteCommands(root.moduleCommands());
    MortiseFactory::getInstance().setClass<IMyGarageModule, B2CMyGarageModule>();
}

} // namespace b2c
