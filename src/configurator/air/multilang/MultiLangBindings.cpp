/*
 * Makes the picker available to the application: its module class goes to the factory and its
 * model is a singleton of the root.
 */
#include "configurator/air/multilang/MultiLangBindings.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/multilang/AirMultiLangModel.h"
#include "configurator/air/multilang/AirMultiLangModule.h"

namespace air {

namespace {

// Runs on the server's acceptance, not on the tap, so a refused language never becomes the model's
// current one.
class KeepChosenLocaleCommand : public Command {
    Inject<AirSelectLocaleEvent> m_event;
    Inject<AirMultiLangModel> m_model;

public:
    void execute() override { m_model->setCurrentLocale(m_event->locale); }
};

} // namespace

void bindMultiLang(Context &root) {
    MortiseFactory::getInstance().setClass<IMultiLangModule, AirMultiLangModule>();
    root.injector().mapSingleton<AirMultiLangModel>();
    root.moduleCommands().map<AirSelectLocaleEvent, KeepChosenLocaleCommand>(
        AirSelectLocaleEvent::RESULT_SELECT_LOCALE);
}

} // namespace air
