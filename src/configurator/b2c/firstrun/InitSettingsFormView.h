#pragma once

#include "configurator/air/component/combo/AirComboBox.h"
#include "configurator/b2cphone/start/InitSettings.h"

namespace b2c {

// The application's version, a list of locales and one of servers, in the middle of the stage.
class InitSettingsFormView : public MortiseSprite {
public:
    void build(const InitSettingsModel &model);

    void selectValues(const AirInitSettingsVO &values); // those that the lists have
    Ref<AirInitSettingsVO> data() const;                // empty where nothing is chosen

    const Signal<> validateSignal;

private:
    void addRow(const QString &label, const Ref<IDisplayObject> &field);
    void addValidateButton(const QString &label);

    Ref<AirComboBox> m_locale, m_platform;
    double m_nextRow = 0; // its y
};

} // namespace b2c
