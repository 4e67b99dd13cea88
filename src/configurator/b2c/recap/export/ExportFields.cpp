/*
 * Makes the fields of the recap's forms from their descriptions and checks what was entered. The
 * factory picks a class by the type and passes on the rules that apply to it. The validator later
 * reads those rules and the values back through the common field interface. The combo box is
 * wrapped so that an untouched one has no value, which lets the validator treat it like an empty
 * text.
 */
#include "configurator/b2c/recap/export/ExportFields.h"

#include "configurator/air/component/form/AirLabel.h"
#include "configurator/air/component/form/AirTextInput.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/FormUtil.h"

namespace b2c {

// The larger of the two scales wins, so a field doesn't shrink below its density size on a narrow
// stage. If 410 becomes 615 by density and 500 by width, the field is 615 wide. Every size but
// MEDIUM starts from 714.
static int fieldWidth(const QString &size) {
    const double width = size == AirRecapFormSize::MEDIUM ? 410 : 714;
    return toInt(std::max(byDensity(width), byWidth(width)));
}

AirRecapComboBox::AirRecapComboBox(const QString &id, const QString &prompt,
                                   const QList<AirComboBoxVO> &entries)
    : AirInputAbstract(id)
    , m_prompt(prompt)
    , m_content(entries)
    , m_combo(make<AirComboBox>(id, AirComboBox::NOT_IN_GROUP, fieldWidth(AirRecapFormSize::MEDIUM), 300)) {
    const QRgb accent = ConfiguratorVarsSingleton::getInstance().modelColor;
    m_combo->setStyle(u"optionsAccessoriesTitle"_s, u"comboboxSelectableValue"_s);
    m_combo->setTitleColors({accent, AirColorConst::WHITE});
    m_combo->setItemsColor({AirColorConst::BLACK, AirColorConst::WHITE}, {AirColorConst::WHITE, accent});
    m_combo->setDefaultLabel(prompt);
    m_combo->createItems(entries);
    addChild(m_combo);
    // Keeps the press from reaching the parents, which could take it as the start of a gesture of
    // their own.
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [](Event &event) { event.stopPropagation(); }});
}

QString AirRecapComboBox::value() const {
    // Until something is chosen, the inner box reports its default label as the selection. That is
    // turned into a null string, so the prompt is never sent as if it were an id.
    return m_combo->selected() == m_prompt ? QString() : m_combo->selected();
}

void AirRecapComboBox::setValue(const QString &id) {
    // Works on a copy, so the entries are marked afresh on each call and m_content stays as it was
    // given. An id that isn't among them leaves all entries merely visible.
    auto entries = m_content;
    for (auto &entry : entries)
        entry.state = entry.id == id ? AirComboItemState::CHOSEN : AirComboItemState::VISIBLE;
    // The old selection is cleared before the items are made again with their new states.
    m_combo->setSelected({});
    m_combo->createItems(entries);
}

AirRecapInputError::AirRecapInputError(double width, Align align)
    : AirConfiguratorText(nullptr, true, align) {
    setWidth(width);
}

void AirRecapInputError::setText(const QString &message) {
    changeText(ConfiguratorBundleUtil::getSpanWrapper(message, u"brochureSendInputError"_s), false, 0xCC113F);
}

// Gives null for an unknown type, so the caller has to check before using the field.
Ref<IForm> AirRecapFormFactory::create(const InputFormVo &description) {
    using Type = AirRecapFormType;
    const QString &type = description.type;
    Ref<IForm> field;
    if (type == Type::LABEL)
        field = make<AirLabel>(description.id, description.value);
    else if (type == Type::TEXT_INPUT)
        field = make<AirTextInput>(description.id, description.value, fieldWidth(description.size));
    else if (type == Type::TEXT_AREA)
        field = make<AirTextArea>(description.id, description.value);
    else if (type == Type::COMBOBOX)
        field = make<AirRecapComboBox>(description.id, description.value, description.content);
    else
        return {};

    field->setType(type);
    // A label takes no input, so it gets no rules. A combo box is checked through required alone;
    // the validate type is passed on only to text fields.
    if (type != Type::LABEL) field->setRequired(description.required);
    if (type == Type::TEXT_INPUT || type == Type::TEXT_AREA) field->setValidateType(description.validateType);
    return field;
}

// Maps the id of each faulty field to its message; an empty map means that the form can be sent.
QMap<QString, QString> AirRecapFormValidator::getErrors(const ExportFields &fields) {
    QMap<QString, QString> errors;
    for (const auto &field : fields) {
        // Missing text is tested first, so a required e-mail field left empty gets the "empty"
        // message and not the one about its format. There is at most one message for each field.
        const bool needsText = field->isRequired() || field->validateType() == AirRecapFormValidateType::TEXT;
        if (needsText && FormUtil::isEmpty(field->value()))
            errors[field->id()] =
                ConfiguratorBundleUtil::getString(u"nexil.recap.brochure.send.error.empty"_s);
        else if (field->validateType() == AirRecapFormValidateType::EMAIL &&
                 !FormUtil::isEmail(field->value()))
            errors[field->id()] =
                ConfiguratorBundleUtil::getString(u"nexil.recap.brochure.send.error.email-error"_s);
    }
    return errors;
}

} // namespace b2c
