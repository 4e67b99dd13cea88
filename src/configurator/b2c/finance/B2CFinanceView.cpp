/*
 * Stacks two text buttons in the view as soon as the mediator is registered; a tap sends a
 * validation event to the modules, and finance commands do the rest.
 */
#include "configurator/b2c/finance/B2CFinanceView.h"

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

void B2CFinanceView::addButton(const Ref<IDisplayObject> &button) {
    // Measured before the button is added: the first goes to 0, the next below it.
    button->setY(height());
    addChild(button);
}

void B2CFinanceMediator::onRegister() {
    addButton(u"VALIDATE"_s, ConfiguratorVarsSingleton::getInstance().modelColor,
              FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    addButton(u"INVALIDATE"_s, 0xFF0000, FinanceValidationEvent::INVALIDATE_FINANCEMENT_EVENT);
}

void B2CFinanceMediator::addButton(const QString &label, QRgb color, const QString &eventType) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    // The event type is captured by value, as the handler outlives this call.
    button->init({}, label, color,
                 Handler{this, [this, eventType] { dispatchToModules<FinanceValidationEvent>(eventType); }});
    m_view->addButton(button);
}

} // namespace b2c
