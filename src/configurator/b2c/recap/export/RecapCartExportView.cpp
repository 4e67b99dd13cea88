/*
 * Shows and runs the form that sends the car, with its picture beside the fields and its name and
 * price below them. The mediator asks for the form's data; the first answer calls build(), which
 * must come before the other layout calls because they place the parts it makes, and later answers
 * only rebuild the fields. User actions leave the view as signals that the mediator turns into
 * events, and results come back through showMotor(), updateTitle() and setSending(). Fields and
 * their error lines are kept by id and replaced together.
 */
#include "configurator/b2c/recap/export/RecapCartExportView.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/FormKeys.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/b2c/recap/export/ExportCommands.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/input/TextInputController.h"

namespace b2c {

namespace {

using Ids = AirRecapCartExportFormIDConst;
using Keys = AirRecapCartExportBundleModel;

// Takes the place of the one before.
template <class Part> void renew(MortiseSprite &view, Ref<Part> &part, const Ref<Part> &next) {
    if (part) view.removeChild(part).template as<IDisposable>()->dispose();
    part = next;
    view.addChild(part);
}

} // namespace

// setReady(true) at the end makes the mediator's dataReady() skip this next time. Only x positions
// matter here, since layout() sets the heights once there are fields.
void RecapCartExportView::build(const Ref<RecapManager> &manager) {
    m_manager = manager;
    const QRgb accent = ConfiguratorVarsSingleton::getInstance().modelColor;
    m_title =
        addParagraph(*this, {}, width(), keySpan(Keys::LABEL_TITLE_FORM, u"brochureSendTitle"_s), accent);
    m_cancel = make<AirRecapButton>(Keys::LABEL_BUTTON_CANCEL, AirColorConst::GREY_MEDIUM,
                                    Handler{this, [this] { m_canceled.dispatch(); }});
    m_validate = make<AirRecapButton>(Keys::LABEL_BUTTON_VALIDATE, accent,
                                      Handler{this, &RecapCartExportView::validate});
    m_validate->setX(m_cancel->width() + 20);
    addChild(m_cancel);
    addChild(m_validate);
    m_separator = addRule(*this, QRectF(0, 0, width(), 1));
    renew(*this, m_summary, make<MortiseSprite>());
    m_price = make<RecapCartPriceView>();
    addChild(m_price);
    setReady(true);
}

// The fields

void RecapCartExportView::updateForm(const QList<InputFormVo> &fields) {
    QMap<QString, QString> given; // one who was chosen from a list means nothing to a text field
    // std::exchange empties m_inputs for the new fields while the loop still walks the old ones.
    // Their values must be read before renew() disposes of the old form.
    for (const auto &field : std::exchange(m_inputs, {}))
        if (field->type() != AirRecapFormType::LABEL) given[field->type() + field->id()] = field->value();
    m_errors.clear();
    // The settings button belongs to the form that goes now; addField() sets this again if the new
    // form has one.
    m_settings = nullptr;
    renew(*this, m_form, make<MortiseSprite>());

    // With a title 40 high the first field goes to 40 + 20 + 10 = 70. If that field's bottom is at
    // 120, the next goes to 130.
    m_formBottom = m_title->height() + 20;
    for (const InputFormVo &description : fields) {
        const auto field = addField(description, m_formBottom + 10);
        if (const QString key = field->type() + field->id(); given.contains(key)) field->setValue(given[key]);
        if (const auto text = field->stageText()) text->setTyped(true); // all that this form holds is
        m_formBottom = bottomOf(field);
    }
    showMotor({});
    layout();
    placeCar();
}

// Beside the form, in a box no higher than its picture.
void RecapCartExportView::placeCar() {
    // layout() must have run, since the room is what lies above the separator. With a width of
    // 1000, a form 400 wide and the separator at 600, the box starts at 500 and is 500 wide and
    // min(600, 375) = 375 high.
    const double left = std::max(width() / 2, m_form->width()), room = m_separator->y();
    const QSizeF box(width() - left, std::min(room, 0.75 * (width() - left)));
    renew(*this, m_car, make<RecapCarView>(m_manager, box));
    setChildIndex(m_car, 0);
    m_car->setX(left);
    m_car->setY(half(room - box.height()));
}

// Ids must differ within a form, since a second field with the same id takes over the first one's
// entry in m_inputs. A label returns early, without listeners or an error line, so m_errors has no
// entry for it.
Ref<IForm> RecapCartExportView::addField(const InputFormVo &description, double y) {
    const auto field = AirRecapFormFactory::create(description);
    const QString id = description.id;
    field->setY(toInt(y));
    m_form->addChild(field);
    m_inputs[id] = field;
    if (description.type == AirRecapFormType::LABEL) {
        field->setX(-TextField::GUTTER); // in line with the fields
        return field;
    }

    const auto focus = [this, id] { focused(id); };
    for (const QString &type : {StageEvent::FOCUS_IN, StageEvent::CHANGE})
        field->addEventListener(type, Handler{this, focus});
    if (const auto combo = field.as<AirRecapComboBox>()) {
        combo->openedSignal().add(Handler{this, focus});
        // This only reports the choice. The mediator selects the motor in the cart, and
        // showMotor() later sets the list to the result; as setValue() tells nobody, that starts
        // no second round.
        if (id == Ids::FORM_ID_MOTOR)
            combo->selectedSignal().add(
                Handler{this, [this](const QString &code) { m_motorSelected.dispatch(code); }});
    }

    if (const auto button = id == Ids::FORM_ID_VENDOR ? makeVendorButton(*field) : nullptr) {
        button->placeBeside(field);
        m_form->addChild(button);
    }
    addError(field);
    return field;
}

// On a desktop the button is kept in m_settings so that it can be hidden later. Elsewhere there is
// a help button only if helpTooltipDisabled was set to false before updateForm() and the field
// isn't a list.
Ref<AirRecapSignButton> RecapCartExportView::makeVendorButton(const IForm &field) {
    if (DeviceProfile::current().isDesktop())
        return m_settings = make<AirRecapSignButton>(u"VendorConfigMC"_s,
                                                     Handler{this, [this] { m_settingsClicked.dispatch(); }});
    if (helpTooltipDisabled || field.type() == AirRecapFormType::COMBOBOX) return {};
    return make<AirRecapHelpToolTipButton>(Handler{this, [this] { m_helpClicked.dispatch(); }});
}

// Over the field's right end, where its title leaves room.
void RecapCartExportView::addError(const Ref<IForm> &field) {
    const auto error = make<AirRecapInputError>(field->width(), AirRecapInputError::Align::Right);
    error->clear();
    error->setX(TextField::GUTTER); // the last letter ends with the field
    error->setY(toInt(field->y() - 10 - error->height()));
    m_form->addChild(error);
    m_errors[field->id()] = error;
}

// Does nothing in a form without a motor field. A form that has one must hold the vendor and name
// fields too, as both are used without a check.
void RecapCartExportView::showMotor(const QString &code) {
    const auto motors = m_inputs.value(Ids::FORM_ID_MOTOR);
    if (!motors) return;
    motors->setValue(code);
    for (const QString &id : {Ids::FORM_ID_VENDOR, Ids::FORM_ID_NAME_CONF})
        code.isEmpty() ? m_inputs[id]->deactivate() : m_inputs[id]->activate();
}

// Also runs on a change, so typing clears the field's error. Closing the other lists keeps at most
// one open, and when a list takes the focus all fields are frozen, itself included.
void RecapCartExportView::focused(const QString &id) {
    m_errors[id]->clear();
    for (const auto &field : m_inputs)
        if (const auto combo = field.as<AirRecapComboBox>(); combo && field->id() != id) combo->hideItems();
    if (m_inputs[id]->type() == AirRecapFormType::COMBOBOX) startScroll();
}

void RecapCartExportView::startScroll() {
    for (const auto &field : m_inputs) field->freeze();
}

// An error on a disabled field isn't shown but still holds back the signal, because errors isn't
// empty. The same pass clears the messages of fields that have since been put right.
void RecapCartExportView::validate() {
    const auto errors = AirRecapFormValidator::getErrors(m_inputs);
    for (const QString &id : m_errors.keys())
        errors.contains(id) && m_inputs[id]->isEnabled() ? m_errors[id]->setText(errors[id])
                                                         : m_errors[id]->clear();
    if (errors.isEmpty()) m_validated.dispatch();
}

// Inactive buttons don't stop the keyboard, so the state is kept as well for takeBackKey() and
// keyPressed() to check.
void RecapCartExportView::setSending(bool sending) {
    m_isSending = sending;
    for (const auto &button : {m_cancel, m_validate}) button->setActive(!sending);
}

bool RecapCartExportView::takeBackKey() {
    if (!m_isSending) m_canceled.dispatch();
    return true;
}

// validate() doesn't look at m_isSending, so Confirm checks it here; otherwise a second press
// could send the form twice.
void RecapCartExportView::keyPressed(KeyboardEvent &event) {
    switch (const FormKey key = takeFormKey(event, *this)) {
    case FormKey::Next:
    case FormKey::Previous: TextInputController::goToNextField(*this, key == FormKey::Next); return;
    case FormKey::Confirm:
        if (!m_isSending) validate();
        return;
    case FormKey::Leave: takeBackKey(); return;
    case FormKey::None: return;
    }
}

void RecapCartExportView::setSettingsVisible(bool visible) {
    if (m_settings) m_settings->setVisible(visible);
}

// What stands under them

void RecapCartExportView::updateTitle(const QString &model, const QString &equipment, const QString &motor) {
    renew(*this, m_summary, make<MortiseSprite>());
    const double room = width() / 2 - byDensity(24);
    const auto name = addParagraph(*m_summary, {}, room, plainSpan(model, u"summaryCarModelValue"_s),
                                   ConfiguratorVarsSingleton::getInstance().modelColor);
    addParagraph(*m_summary, {0, bottomOf(name)}, room,
                 plainSpan(equipment, u"summaryEquipementLevelValue"_s) + u' ' +
                     plainSpan(motor, u"summaryMotorisationValue"_s),
                 AirColorConst::GREY_MEDIUM);
    // The price view starts at the same y as the summary and leaves this much free at its top: 90
    // for a summary 62 high. It is set before layout(), which reads the price view's bottom.
    m_price->setHeadline(toInt(m_summary->height() + 28));
    layout();
}

// Each step reads the place set before it, so the order matters. With m_formBottom at 300 and
// buttons 40 high, the buttons go to 330, the separator to 410, and the summary and price both to
// 440.
void RecapCartExportView::layout() {
    for (const auto &button : {m_cancel, m_validate}) button->setY(toInt(m_formBottom + 30));
    m_separator->setY(toInt(bottomOf(m_validate) + 40));
    m_summary->setY(m_separator->y() + 30);
    m_price->setY(m_summary->y());
    graphics().clear();
    graphics().beginFill(0, 0); // so that the last line can be scrolled clear of the screen's edge
    graphics().drawRect(0, 0, width(), bottomOf(m_price) + 40);
    m_changed.dispatch();
}

// The mediator

void RecapCartExportMediator::onRegister() {
    listenToView();
    // The listener goes on before the request, so an answer given at once isn't missed.
    addContextListener(AirRecapCartExportEvent::EXPORT_DATAS_READY,
                       Handler{this, &RecapCartExportMediator::dataReady});
    dispatch<AirRecapCartExportEvent>(AirRecapCartExportEvent::EXPORT_GET_DATAS);
}

void RecapCartExportMediator::listenToView() {
    m_view->stage()->addEventListener(KeyboardEvent::KEY_DOWN,
                                      Handler{m_view.ref(), &RecapCartExportView::keyPressed});
    m_view->validateSignal().add(Handler{this, &RecapCartExportMediator::send});
    m_view->selectedMotorSignal().add(Handler{this, &RecapCartExportMediator::motorSelected});
    m_view->cancelSignal().add(
        Handler{this, [this] {
                    dispatchToModules(AirBrowseShortcut::browseToView(AirModuleViewOrigin::RECAP_BASKET));
                }});
    m_view->openSettingsSignal().add(
        Handler{this, [this] { dispatch<AirRecapEvent>(AirRecapEvent::OPEN_SETTINGS); }});
    m_view->helpTooltipClickedSignal().add(Handler{this, [this] {
                                                       m_view->startScroll();
                                                       dispatch<AirRecapHelpEvent>(
                                                           AirRecapHelpEvent::SHOW_POPIN_TIP_VENDORS);
                                                   }});
}

void RecapCartExportMediator::dataReady() {
    if (!m_view->isReady()) {
        m_view->build(m_manager.ref());
        updateTitle();
        // These handlers reach parts that build() makes, so they are added only after it, and only
        // once however often the data arrives.
        addContextListener(AirRecapEvent::REFRESH_VENDORS,
                           Handler{this, &RecapCartExportMediator::updateForm});
        addModuleListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                          Handler{this, &RecapCartExportMediator::selectionEnded});
    }
    updateForm();
}

void RecapCartExportMediator::updateForm() {
    m_view->updateForm(m_model->getFields());
    // updateForm() may have made a new settings button, so its visibility has to be set again each
    // time.
    m_view->setSettingsVisible(m_config->isHeadingActiveById(AirHeadingConst::PREFS_MODULE));
}

void RecapCartExportMediator::updateTitle() {
    m_view->updateTitle(m_model->modelName(), m_recap->equipmentsName(), m_recap->motorName());
}

void RecapCartExportMediator::motorSelected(const QString &code) {
    if (const auto motor = m_model->getMotor(code))
        dispatch<AirSelectCriterionEvent>(AirSelectCriterionEvent::SELECT, motor);
}

// Confirmed or taken back: the form shows what the cart holds now, and its price.
void RecapCartExportMediator::selectionEnded() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    const auto &motor = m_coreModel->currentCart->motor;
    m_view->showMotor(motor ? motor->code : QString());
    // The total is taken before REFRESH_DATA goes out, because the price mediator reads the
    // manager's figures on that event.
    m_manager->takeTotal();
    dispatch<AirRecapEvent>(AirRecapEvent::REFRESH_DATA);
    updateTitle();
}

void RecapCartExportMediator::send() {
    // Set before the dispatch, so that ended() has the last word even if the answer comes at once.
    // ended() frees the buttons after a failure too, and the user can try again.
    m_view->setSending(true);
    dispatch<AirRecapCartExportServicesEvent>(AirRecapCartExportServicesEvent::SEND,
                                              m_model->getExportSendVo(m_view->inputs()),
                                              Handler{this, &RecapCartExportMediator::ended});
}

void RecapCartExportMediator::ended(bool hasArrived) {
    m_view->setSending(false);
    if (hasArrived) dispatch<AirRecapCartExportEvent>(AirRecapCartExportEvent::EXPORT_ARRIVED);
}

} // namespace b2c
