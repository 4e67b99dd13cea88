/*
 * Holds the rules and texts of the export form, apart from its display. The model gives out
 * descriptions of fields, and the form hands the filled fields back to get one plain value for the
 * send command. The ids link the two steps, and the bundle keys are resolved to text while the
 * descriptions are made. The model keeps the motors and salespeople between the calls, so the
 * order of calls matters.
 */
#pragma once

#include "configurator/air/core/model/AirRecapVendorVo.h"
#include "configurator/b2c/recap/data/RecapModel.h"
#include "configurator/b2c/recap/export/ExportFields.h"

namespace b2c {

// getFields gives these ids to the fields and getExportSendVo finds the fields by them, so both
// have to use the same constants.
struct AirRecapCartExportFormIDConst {
    static inline const QString FORM_ID_MOTOR = u"motors"_s;
    static inline const QString FORM_ID_VENDOR = u"vendor"_s;
    static inline const QString FORM_ID_NAME_CONF = u"name"_s;
};

// The export's texts, as keys of the language bundle.
struct AirRecapCartExportBundleModel {
    static inline const QString LABEL_BUTTON_CANCEL = u"nexil.recap.export.buttonCancel.label"_s;
    static inline const QString LABEL_BUTTON_BACK = u"nexil.recap.export.buttonBack.label"_s;
    static inline const QString LABEL_BUTTON_VALIDATE = u"nexil.recap.export.buttonValidate.label"_s;
    static inline const QString LABEL_TITLE_FORM = u"nexil.recap.export.title"_s;
    static inline const QString LABEL_TITLE_SUCCESS = u"nexil.recap.export.success.title"_s;
    static inline const QString LABEL_DESCRIPTION_SUCCESS = u"nexil.recap.export.success.description"_s;
    static inline const QString LABEL_TITLE_FAILED = u"nexil.recap.export.error.title"_s;
    static inline const QString LABEL_DESCRIPTION_FAILED = u"nexil.recap.export.error.description"_s;
    // Shown when no clear answer came. Its title isn't among these keys: it is taken from the
    // general pop-in for uncertain results.
    static inline const QString LABEL_DESCRIPTION_UNCERTAIN = u"nexil.recap.export.uncertain.description"_s;
    static inline const QString TITLE_INPUT_MOTORS = u"nexil.recap.export.input.motors.title"_s;
    static inline const QString TITLE_INPUT_VENDORS = u"nexil.recap.export.input.vendors.title"_s;
    static inline const QString TITLE_INPUT_NAME_CONF = u"nexil.recap.export.input.nameConfiguration.title"_s;
    static inline const QString LABEL_INPUT_MOTORS = u"nexil.recap.export.input.motors.label"_s;
    static inline const QString LABEL_INPUT_VENDORS = u"nexil.recap.export.input.vendors.label"_s;
    // Replaces the label above when there is no salesperson to choose and the IPN is typed.
    static inline const QString LABEL_INPUT_VENDOR_IPN = u"nexil.recap.export.input.vendors.labelIpn"_s;
    static inline const QString LABEL_INPUT_NAME_CONF = u"nexil.recap.export.input.nameConfiguration.label"_s;
    static inline const QString TIP_TITLE = u"nexil.recap.brochure.send.popin.information.title"_s;
    static inline const QString TIP_CONTENT = u"nexil.recap.brochure.send.popin.information.content"_s;
};

// The filled form.
struct AirRecapCartExportSendVo {
    // The send command passes both through valueOf of the server's enums, so the spelling has to
    // match a constant there.
    QString origin, type; // names of the server's constants
    QString identifier;   // the salesperson's
    QString sorel;        // the dealer's code
    QString modname, vername;
    QString mnemo; // what the configuration is called
};

// Which fields the form has, and what is sent of them.
class AirRecapCartExportModel : public ConfiguratorModuleActor {
public:
    // Call it before getExportSendVo, which resolves the chosen salesperson in the list stored
    // here.
    QList<InputFormVo> getFields(); // with the salespeople as they are now
    // Changes nothing in the model, and doesn't validate: fields that were left empty are passed
    // on as they are.
    AirRecapCartExportSendVo getExportSendVo(const ExportFields &inputs) const;

    // Has to run before getFields if the form is to offer motors.
    void parseDataMotors(const Ref<DMotorizationData> &data);
    // Searches the full list, including the forbidden motors that the form leaves out.
    Ref<DMotor> getMotor(const QString &code) const;
    QString modelName() const; // with the maker's

private:
    QList<AirComboBoxVO> motorEntries() const;
    QList<AirComboBoxVO> vendorEntries() const;

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<RecapModel> m_recap;
    List<DMotor> m_motors;
    // Kept because a combo box field knows only the id, while the IPN is needed for sending.
    std::vector<Ref<AirRecapVendorVo>> m_vendors; // of the last list of fields
};

} // namespace b2c
