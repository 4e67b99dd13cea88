/*
 * Registers the overlay's module class, its model and the command that opens it. FAQModel lives in
 * the root context, so isFaqOpened outlasts each module and keeps a second SHOW from stacking
 * another overlay.
 */
#include "configurator/air/faq/FAQBindings.h"

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/faq/AirFAQModule.h"

namespace air {

namespace {

class AirShowFAQCommand : public Command {
    Inject<IAirApplicationViewController> m_root;
    Inject<FAQModel> m_model;

public:
    void execute() override {
        if (!m_model->isFaqOpened) m_root->showFAQ();
    }
};

} // namespace

void bindFAQ(Context &root) {
    MortiseFactory::getInstance().setClass<IFAQModule, AirFAQModule>();
    root.injector().mapSingleton<FAQModel>();
    root.moduleCommands().map<FAQEvent, AirShowFAQCommand>(FAQEvent::SHOW);
}

} // namespace air
