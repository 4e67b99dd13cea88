#pragma once

#include "configurator/air/component/form/IForm.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

// Asks for the visitor's name and e-mail address, inside a pop-in.
class AirShareNetworkPopin : public MortiseSprite, public virtual IAirPopinCustomContent {
public:
    AirShareNetworkPopin(const QString &description, const QString &namePlaceholder,
                         const QString &emailPlaceholder);

    QString inputNameValue() const { return m_name.input->value(); }
    QString inputEmailValue() const { return m_email.input->value(); }

    // Each stays until the visitor turns to its field again.
    void displayErrorName(const QString &message) { m_name.showError(message); }
    void displayErrorEmail(const QString &message) { m_email.showError(message); }
    void hideErrors();

    void display() override;
    void close() override;

private:
    struct Field {
        const Ref<IAirTextInput> input = MortiseFactory::getInstance().getImplementation<IAirTextInput>();
        const Ref<AirConfiguratorText> error = make<AirConfiguratorText>(nullptr, true);
        void showError(const QString &message) const;
    };
    double addField(const Field &field, const QString &placeholder, double top); // returns its bottom

    const int m_width = toInt(byWidth(520)); // of a pop-in
    Field m_name, m_email;
};

} // namespace b2c
