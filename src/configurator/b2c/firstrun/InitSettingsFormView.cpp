/*
 * Lays out the form in one pass and hands back the chosen ids. build() makes the two combos first,
 * because the version box takes its height from one of them, then stacks title, rows and button
 * downwards by means of m_nextRow. selectValues() and data() work on the combos, so build() has to
 * come before either.
 */
#include "configurator/b2c/firstrun/InitSettingsFormView.h"

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/form/IForm.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/ViewUtils.h"

namespace b2c {

namespace {

const QString FORM_STYLE = u"initSettingsForm"_s;
constexpr QRgb COMBO_ARROW_TINT = 0xBB1529;

int inputWidth() { return toInt(byDensity(400)); }
int labelWidth() { return toInt(byDensity(160)); }

Ref<AirConfiguratorText> makeText(const QString &text, const QString &style, QRgb color, double width) {
    const auto view = make<AirConfiguratorText>(nullptr, true);
    view->setWidth(width);
    // Escaped, so that a "<" or "&" in a label is not taken for markup.
    showText(view, {text.toHtmlEscaped(), style, color});
    return view;
}

Ref<AirComboBox> makeCombo(const QString &id, const QList<InitSettingsChoice> &choices) {
    const AirComboBoxColorVO plain{AirColorConst::GREY_MEDIUM, AirColorConst::WHITE};
    const auto combo = make<AirComboBox>(id, AirComboBox::NOT_IN_GROUP, inputWidth());
    combo->setStyle(FORM_STYLE, FORM_STYLE);
    combo->setItemsColor(plain, {AirColorConst::WHITE, AirColorConst::GREY_MEDIUM});
    QList<AirComboBoxVO> entries;
    // The model's default starts out as chosen; selectValues() may replace it later with the
    // choice of the last run.
    for (const InitSettingsChoice &choice : choices)
        entries << AirComboBoxVO{choice.id, choice.label,
                                 choice.isDefault ? AirComboItemState::CHOSEN : AirComboItemState::VISIBLE};
    combo->createItems(entries);
    combo->setTitleColors(plain);
    combo->changeChevronColor(COMBO_ARROW_TINT);
    return combo;
}

Ref<MortiseSprite> makeVersionBox(const QString &version, double height) {
    const auto box = make<MortiseSprite>();
    drawFramedBox(box->graphics(), QSizeF(inputWidth(), height));

    const auto value = MortiseFactory::getInstance().getImplementation<IAirLabel>();
    value->setStyle(FORM_STYLE);
    value->setValue(version.toHtmlEscaped());
    value->setX(toInt(byDensity(16)));
    // Centres the label in the box: a height of 60 and a label of 20 leave 20 above it.
    value->setY(half(height - value->height()));
    box->addChild(value);
    return box;
}

} // namespace

void InitSettingsFormView::build(const InitSettingsModel &model) {
    // A static of AirComboBox, so it also reaches combos outside this form. It is set before the
    // two below are made.
    AirComboBox::CHEVRON_PADDING = byDensity(30);
    m_locale = makeCombo(u"ComboLocale"_s, model.locales);
    m_platform = makeCombo(u"ComboPlatform"_s, model.platforms);

    const auto title =
        makeText(model.title, u"initSettingsTitle"_s, AirColorConst::GREY_DARK, labelWidth() + inputWidth());
    addChild(title);
    m_nextRow = title->height() + toInt(byHeight(20));
    addRow(model.versionLabel, makeVersionBox(model.versionData, m_locale->height()));
    addRow(model.localeLabel, m_locale);
    addRow(model.platformLabel, m_platform);
    addValidateButton(model.validateBtnLabel);

    const auto &assets = MortiseAssetsManager::getInstance();
    // Comes last, since width and height depend on the children added above. A form 560 wide on a
    // stage of 1000 gets x = 220.
    setX(half(assets.stageWidth() - width()));
    setY(half(assets.stageHeight() - height()));
}

void InitSettingsFormView::addRow(const QString &label, const Ref<IDisplayObject> &field) {
    const auto caption = makeText(label, u"initSettingsLabel"_s, AirColorConst::GREY_MEDIUM, labelWidth());
    // Centred against the field: with the row at 100, a field 60 high and a caption of 20, the
    // caption's y is 120.
    caption->setY(m_nextRow + half(field->height() - caption->height()));
    field->setX(labelWidth());
    field->setY(m_nextRow);
    addChild(caption);
    addChild(field);
    // Moves the start of the next row below this field and a gap. The button uses the same value,
    // so it has to be added after the rows.
    m_nextRow += field->height() + toInt(byWidth(20));
}

void InitSettingsFormView::addValidateButton(const QString &label) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    // The click only passes on validateSignal, the same signal that the mediator sends for the
    // confirm key.
    button->init({}, label.toHtmlEscaped(), AirColorConst::YELLOW,
                 Handler{this, [this] { validateSignal.dispatch(); }}, 30, 10, u"globalPopinBtnTitle"_s,
                 AirColorConst::BLACK);
    button->setX(labelWidth());
    button->setY(m_nextRow);
    addChild(button);
}

void InitSettingsFormView::selectValues(const AirInitSettingsVO &values) {
    // An id that is empty or not in the list leaves its combo as it is, so the model's default
    // stands.
    for (const auto &[combo, id] :
         {std::pair(m_locale, values.locale), std::pair(m_platform, values.platform)})
        if (const auto item = combo->getItemByCode(id); item && !id.isEmpty()) combo->select(item);
}

Ref<AirInitSettingsVO> InitSettingsFormView::data() const {
    // A new object for each call: later changes in the combos do not reach it.
    const auto values = make<AirInitSettingsVO>();
    values->locale = m_locale->selected();
    values->platform = m_platform->selected();
    return values;
}

} // namespace b2c
