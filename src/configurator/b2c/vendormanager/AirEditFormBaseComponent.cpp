/*
 * Lays out one field of a form, with its caption above and an error text to its right, and checks
 * its value against a pattern. The constructor places the parts, setRule sets the pattern and
 * error text, and validate shows or hides that text.
 */
#include "configurator/b2c/vendormanager/AirEditFormBaseComponent.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/vendormanager/AirVendorManagerBundle.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

AirEditFormBaseComponent::AirEditFormBaseComponent(const Ref<IAirEditable> &input, const QString &labelKey,
                                                   double width)
    : m_input(input) {
    const auto label = MortiseFactory::getInstance().getImplementation<IAirLabel>();
    label->setColor(AirColorConst::GREY_DARK);
    label->setValue(ConfiguratorBundleUtil::getString(labelKey));
    // The hint's key is the caption's key with a suffix, so each caption needs a second text in
    // the bundle.
    input->setDefaultValue(
        ConfiguratorBundleUtil::getString(labelKey + AirVendorManagerBundle::DEFAULT_VALUE));
    input->setX(TextField::GUTTER); // under the caption's first letter
    input->setY(label->height());
    m_error->setX(input->x() + input->width() + byDensity(10));
    // The error gets what is left of the width: of 500, with the input at 2 and 300 wide and a gap
    // of 10, it starts at 312 and has 188. The input must have its own width by now.
    m_error->setWidth(width - m_error->x());
    clearError();
    addEventListener(StageEvent::CHANGE, Handler{this, &AirEditFormBaseComponent::clearError});
    addChild(label);
    addChild(input);
    addChild(m_error);
}

void AirEditFormBaseComponent::setRule(const QString &pattern, const QString &errorKey) {
    m_rule.setPattern(pattern);
    m_error->changeText(
        ConfiguratorBundleUtil::getBundleSpanWrapper(errorKey, AirVendorManagerCSS::VENDOR_EDIT_ERROR));
    // Centred on the input, and measured after the text is set, as the height depends on it. An
    // input at 20 of height 30 and an error of height 14 give 28.
    m_error->setY(m_input->y() + half(m_input->height() - m_error->height()));
}

bool AirEditFormBaseComponent::validate() {
    // Without a pattern any value passes. The match may lie anywhere in the value, so a rule for
    // the whole of it needs its own anchors: \d{5} alone also accepts a12345.
    const bool isValid = m_rule.pattern().isEmpty() || m_rule.match(m_input->value()).hasMatch();
    m_error->setVisible(!isValid);
    return isValid;
}

} // namespace b2c
