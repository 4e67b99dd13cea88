/*
 * Pairs a text input with an error line as the content of a pop-in. The owner reads the typed
 * value and hands back a message when it will not do. Closing freezes the input.
 */
#pragma once

#include "configurator/air/component/form/IForm.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/messages/PopInEvents.h"

namespace b2c {

// Asks for the car's name, inside a pop-in.
class AirSaveGaragePopin : public MortiseSprite, public virtual IAirPopinCustomContent {
public:
    AirSaveGaragePopin(const QString &description, const QString &placeholder, const QString &name);

    QString inputValue() const { return m_input->value(); }
    void displayError(const QString &message); // until the visitor writes

    void display() override { m_input->refreshStageText(); }
    void close() override { m_input->freeze(); }

private:
    // Empty text stands for no error, so the line itself stays where it is.
    void hideError() { m_error->changeText({}); }

    const Ref<IAirTextInput> m_input = MortiseFactory::getInstance().getImplementation<IAirTextInput>();
    const Ref<AirConfiguratorText> m_error = make<AirConfiguratorText>(nullptr, true);
};

} // namespace b2c
