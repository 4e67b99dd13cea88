/*
 * Puts a module behind the IInitSettingsModule interface: its startup command fills the container
 * with a background and the form, and the mediator paired with that form does the rest.
 */
#include "configurator/b2c/firstrun/FirstRunBindings.h"

#include "configurator/air/core/view/OneViewContext.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/firstrun/InitSettingsFormMediator.h"
#include "configurator/b2c/navigation/EditionModules.h"

namespace b2c {

namespace {

class InitSettingsStartupCommand : public Command {
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        // Goes in before the form, since later children lie above earlier ones.
        B2CBackgroundUtil::addGenericBackground(m_module.ref());
        m_module->addChild(make<InitSettingsFormView>());
    }
};

using B2CInitSettingsContext =
    OneViewContext<InitSettingsStartupCommand, InitSettingsFormView, InitSettingsFormMediator>;
class B2CInitSettingsModule : public ModuleOf<B2CInitSettingsContext, IInitSettingsModule> {};

} // namespace

void bindFirstRun(Context &) {
    MortiseFactory::getInstance().setClass<IInitSettingsModule, B2CInitSettingsModule>();
}

} // namespace b2c
