#pragma once

#include <QRegularExpression>

#include "configurator/air/component/form/IForm.h"
#include "configurator/air/component/text/AirConfiguratorText.h"

namespace b2c {

// A field of the salesperson's form: a caption above it, and beside it what is wrong with it.
class AirEditFormBaseComponent : public MortiseSprite {
public:
    // The input has its size; the error may reach to the width.
    AirEditFormBaseComponent(const Ref<IAirEditable> &input, const QString &labelKey, double width);

    const Ref<IAirEditable> &input() const { return m_input; }

    // The pattern must be found somewhere in the value; an empty one always is.
    void setRule(const QString &pattern, const QString &errorKey);
    bool validate();
    void clearError() { m_error->setVisible(false); }

private:
    const Ref<IAirEditable> m_input;
    const Ref<AirConfiguratorText> m_error = make<AirConfiguratorText>(nullptr, true);
    QRegularExpression m_rule;
};

} // namespace b2c
