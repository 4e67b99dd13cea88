/*
 * Decides which fields the export form has and turns the filled form into the values that are
 * sent. The motors come from parseDataMotors, the salespeople are read again each time getFields
 * runs. Both become combo box entries, whose ids come back as the fields' values. getExportSendVo
 * then looks up the chosen salesperson in the list that getFields has kept, so the fields have to
 * be made first.
 */
#include "configurator/b2c/recap/export/AirRecapCartExportModel.h"

#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

using Ids = AirRecapCartExportFormIDConst;
using Keys = AirRecapCartExportBundleModel;
using Check = AirRecapFormValidateType;

InputFormVo label(const QString &id, const QString &key) {
    return {.id = id, .type = AirRecapFormType::LABEL, .value = ConfiguratorBundleUtil::getString(key)};
}

InputFormVo combo(const QString &id, const QString &key, const QList<AirComboBoxVO> &entries) {
    return {.id = id,
            .type = AirRecapFormType::COMBOBOX,
            .value = ConfiguratorBundleUtil::getString(key),
            .content = entries,
            .validateType = Check::NONE,
            .required = true};
}

InputFormVo input(const QString &id, const QString &key, bool required) {
    return {.id = id,
            .type = AirRecapFormType::TEXT_INPUT,
            .value = ConfiguratorBundleUtil::getString(key),
            .validateType = required ? Check::TEXT : Check::NONE,
            .required = required};
}

} // namespace

// Replaces m_vendors, so a form built from an earlier call may hold ids that the new list no
// longer has.
QList<InputFormVo> AirRecapCartExportModel::getFields() {
    m_vendors = AirConfiguratorCoreModel::of(*m_coreModel).getVendorsFromSettings();
    const auto motors = motorEntries(), vendors = vendorEntries();

    QList<InputFormVo> fields;
    // The motor is asked for only when the cart has none and at least one can be chosen. With an
    // empty list the form goes without this field, as a required combo box without entries could
    // not be filled.
    if (!m_coreModel->currentCart->motor && !motors.isEmpty())
        fields << label(u"label1"_s, Keys::TITLE_INPUT_MOTORS)
               << combo(Ids::FORM_ID_MOTOR, Keys::LABEL_INPUT_MOTORS, motors);
    // Without a salesperson to choose, the same id goes to a required text input in which the IPN
    // itself is typed. getExportSendVo tells the two apart by the field's type.
    return fields << label(u"label2"_s, Keys::TITLE_INPUT_VENDORS)
                  << (vendors.isEmpty() ? input(Ids::FORM_ID_VENDOR, Keys::LABEL_INPUT_VENDOR_IPN, true)
                                        : combo(Ids::FORM_ID_VENDOR, Keys::LABEL_INPUT_VENDORS, vendors))
                  << label(u"label3"_s, Keys::TITLE_INPUT_NAME_CONF)
                  << input(Ids::FORM_ID_NAME_CONF, Keys::LABEL_INPUT_NAME_CONF, false);
}

QList<AirComboBoxVO> AirRecapCartExportModel::motorEntries() const {
    QList<AirComboBoxVO> entries;
    for (const auto &motor : m_motors)
        if (motor->state != DState::FORBIDDEN) entries << AirComboBoxVO{motor->code, motor->name};
    return entries;
}

QList<AirComboBoxVO> AirRecapCartExportModel::vendorEntries() const {
    QList<AirComboBoxVO> entries;
    // The IPN is what is sent as identifier, so someone without one can't be offered.
    for (const auto &vendor : m_vendors)
        if (!vendor->ipn.isEmpty()) entries << AirComboBoxVO{vendor->id, vendor->fullName()};
    return entries;
}

// The vendor and the name field must both be in inputs, as they are used without a check.
AirRecapCartExportSendVo AirRecapCartExportModel::getExportSendVo(const ExportFields &inputs) const {
    const auto vendorField = inputs.value(Ids::FORM_ID_VENDOR);
    QString identifier = vendorField->value();
    if (vendorField->type() == AirRecapFormType::COMBOBOX) {
        // The combo box gives the entry's id, not the IPN. If "12" is chosen and that
        // salesperson's IPN is "A345", "A345" is sent. An id that isn't in the list gives a null
        // identifier.
        const auto chosen = std::find_if(m_vendors.begin(), m_vendors.end(),
                                         [&](const auto &vendor) { return vendor->id == identifier; });
        identifier = chosen == m_vendors.end() ? QString() : (*chosen)->ipn;
    }
    const QString name = inputs.value(Ids::FORM_ID_NAME_CONF)->value();
    return {.origin = u"NXL"_s,
            .type = u"DEALER"_s,
            .identifier = identifier,
            .sorel = m_coreModel->codeSorel,
            .modname = m_recap->modelName(),
            .vername = m_coreModel->currentVCD->versionName,
            .mnemo = name.isNull() ? u""_s : name}; // to the server, absent and empty are two things
}

void AirRecapCartExportModel::parseDataMotors(const Ref<DMotorizationData> &data) {
    // The earlier list is replaced even if the answer has no motors; data itself must not be null.
    m_motors = data->motors ? List<DMotor>(data->motors->criteria) : List<DMotor>();
}

Ref<DMotor> AirRecapCartExportModel::getMotor(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_motors);
}

QString AirRecapCartExportModel::modelName() const { return AirTextUtil::withMaker(m_recap->modelName()); }

} // namespace b2c
