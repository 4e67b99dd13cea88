/*
 * Builds the form for one salesperson and moves its values between a record and the input fields.
 * created() lays out the fields from top to bottom in a scroll pane between the title and the
 * closing buttons, and must run before the other methods, which rely on m_scroll, m_fields and
 * m_ipn. m_fields pairs a member of the record with its view, so filling, reading, validating and
 * moving the focus are loops over one list, in the order in which the fields were added.
 */
#include "configurator/b2c/vendormanager/AirVendorEditView.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/vendormanager/AirVendorManagerBundle.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Texts = AirVendorManagerBundle;

namespace {
// One character that is neither a digit nor a space is enough: "R2" passes, while "42" and blanks
// fail.
const QString NAME_RULE = uR"([^\d\s])"_s;
const QString EMAIL_RULE = uR"(\b[\w\.-]+@[\w\.-]+\.\w{2,}\b)"_s;
const QString IPN_RULE = u"[A-Za-z0-9]+"_s;
} // namespace

void AirVendorEditView::created() {
    setTitle(ConfiguratorBundleUtil::getString(Texts::FORM_ADD_TITLE));
    const double top = m_title->y() + m_title->height() + margin() / 2;
    const double bottom = addClosingButtons(Texts::FORM_BUTTON_CANCEL, Texts::FORM_BUTTON_VALIDATE, false);
    m_scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    m_scroll->init(bottom - margin() / 2 - top);
    m_scroll->setX(m_title->x());
    m_scroll->setY(top);
    addChild(m_scroll);

    using Vo = AirRecapVendorVo;
    addLine(&Vo::lastName, Texts::FORM_LASTNAME_LABEL)
        ->setRule(NAME_RULE, Texts::FORM_REQUIRED_ERROR_MESSAGE);
    addLine(&Vo::firstName, Texts::FORM_FIRSTNAME_LABEL)
        ->setRule(NAME_RULE, Texts::FORM_REQUIRED_ERROR_MESSAGE);
    const auto email = addLine(&Vo::email, Texts::FORM_EMAIL_LABEL);
    email->setRule(EMAIL_RULE, Texts::FORM_EMAIL_ERROR_MESSAGE);
    email->input()->setValidateType(AirRecapFormValidateType::EMAIL);
    m_ipn = addLine(&Vo::ipn, Texts::FORM_IPN_LABEL);

    // The two areas share what the lines leave.
    const double room = m_scroll->scrollableHeight() - m_ipn->getBounds(m_scroll).bottom();
    // Twice the gap, the caption's height and the area must fill the room. With a room of 300, a
    // margin of 20 and an input 30 below its field's top, the height is 150 - 10 - 30 = 110. On a
    // low screen the minimum wins and the pane has to scroll.
    const double height = std::max(byDensity(74), room / 2 - margin() / 2 - m_ipn->input()->y());
    addArea(&Vo::comment, Texts::FORM_COMMENT_LABEL, height);
    addArea(&Vo::signature, Texts::FORM_SIGNATURE_LABEL, height);
    m_scroll->update();
}

Ref<AirEditFormBaseComponent> AirVendorEditView::addLine(Text text, const QString &labelKey) {
    const auto input = MortiseFactory::getInstance().getImplementation<IAirTextInput>();
    input->setWidth(m_size.width() / 2);
    return addField(text, labelKey, input);
}

void AirVendorEditView::addArea(Text text, const QString &labelKey, double height) {
    const auto area = MortiseFactory::getInstance().getImplementation<IAirTextArea>();
    area->setWidth(toInt(0.9 * m_size.width()));
    area->setHeight(toInt(height));
    addField(text, labelKey, area);
}

Ref<AirEditFormBaseComponent> AirVendorEditView::addField(Text text, const QString &labelKey,
                                                          const Ref<IAirEditable> &input) {
    const auto view =
        make<AirEditFormBaseComponent>(input, labelKey, m_size.width() - m_scroll->x() - margin() / 2);
    // The view must be placed before it joins m_fields, since last() has to be the field above it.
    // The first one stays at 0.
    if (!m_fields.isEmpty()) view->setY(m_fields.last().view->getBounds(m_scroll).bottom() + margin() / 2);
    m_scroll->addChild(view);
    m_fields << Field{text, view};
    return view;
}

// The panel is used again for the next person, so the old values, errors and scroll position must
// all go. Without a vendor the id is empty, which makes addVendor() of the model append a record
// instead of replacing one.
void AirVendorEditView::setVendorVo(const Ref<AirRecapVendorVo> &vendor) {
    setTitle(ConfiguratorBundleUtil::getString(vendor ? Texts::FORM_EDIT_TITLE : Texts::FORM_ADD_TITLE));
    m_id = vendor ? vendor->id : QString();
    for (const Field &field : m_fields) {
        field.view->input()->setValue(vendor ? (*vendor).*field.text : QString());
        field.view->clearError();
    }
    m_scroll->setCurrentScrollY(0);
}

// A fresh record leaves the model's own untouched until it is stored.
Ref<AirRecapVendorVo> AirVendorEditView::getVendorVo() const {
    const auto vendor = make<AirRecapVendorVo>();
    vendor->id = m_id;
    for (const Field &field : m_fields) (*vendor).*field.text = field.view->input()->value();
    return vendor;
}

void AirVendorEditView::setIpnRequired(bool required) {
    m_ipn->setRule(required ? IPN_RULE : QString(), Texts::FORM_REQUIRED_ERROR_MESSAGE);
}

bool AirVendorEditView::validateForm() {
    bool isValid = true;
    // No early exit, so that every field shows its error. The exchange gives true at the first
    // failure alone, and that field gets the caret.
    for (const Field &field : m_fields)
        if (!field.view->validate() && std::exchange(isValid, false)) enter(*field.view);
    return isValid;
}

void AirVendorEditView::moveFocus(bool forward) {
    const qsizetype count = m_fields.size();
    qsizetype next = forward ? 0 : count - 1;
    for (qsizetype i = 0; i < count; ++i)
        if (stage()->focus() == m_fields[i].view->input()->stageText())
            next = (i + (forward ? 1 : count - 1)) % count;
    enter(*m_fields[next].view);
}

void AirVendorEditView::enter(const AirEditFormBaseComponent &field) {
    const auto &input = field.input();
    input->setFocus();
    const int end = static_cast<int>(input->value().size());
    input->stageText()->setSelection(end, end);
    // Scrolls no further than needed to show the whole field. With a field at 400, 100 high, and a
    // pane of 300, a position of 0 becomes 200 and one of 450 becomes 400. If the field is higher
    // than the pane, its top wins.
    const double least = field.y() + field.height() - m_scroll->scrollableHeight();
    m_scroll->scrollTo(std::min(std::max(m_scroll->currentScrollY(), least), field.y()), 0.35);
}

} // namespace b2c
