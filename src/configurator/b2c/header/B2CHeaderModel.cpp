/*
 * Holds the entries of the header's two rows and decides which can be seen, tapped or point
 * onward. init() has to fill both rows first, because the other calls look entries up and expect
 * to find them. A new step comes in through changeStep(), which alters the entries and then
 * dispatches on the header's bus, so listeners read the new state. A tap goes the other way:
 * browseTo() asks the modules for the screen and moves no mark itself. The help model below places
 * the bubble for the back button.
 */
#include "configurator/b2c/header/B2CHeaderModel.h"

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/header/HeaderEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

using Step = AirModuleOrigin;

// The product plan is added with an empty key, so it shows the name that
// updateProductPlanAvaibility() gives it.
QString B2CHeaderItemVo::text() const {
    return textKey.isEmpty() ? name : ConfiguratorBundleUtil::getString(textKey);
}

double B2CHeaderModel::headerHeight() { return PageFrame::headerHeight(); }

void B2CHeaderModel::init() {
    // The returned reference outlives the row's growth: the row holds Refs, and the entry itself
    // does not move.
    const auto add = [](Entries &row, Step step, const QString &textKey) -> B2CHeaderItemVo & {
        auto &added = *row.emplace_back(make<B2CHeaderItemVo>());
        added.id = step;
        added.textKey = textKey;
        return added;
    };
    add(m_firstRow, Step::B2C_HOME, u"nexil.b2c.header.applogo"_s);
    auto &range = add(m_firstRow, Step::CAR_FAMILIES_CHOOSER, u"nexil.b2c.carchooser.title"_s);
    auto &plan = add(m_firstRow, Step::B2C_PRODUCT_PLAN, {});
    range.chevronEnabled = plan.chevronEnabled = true;
    // The range is merely hidden and stays enabled; the plan needs updateProductPlanAvaibility()
    // for both.
    range.visible = plan.visible = plan.enabled = false;

    // The recap has to stay last, as showSecondStep() skips the last entry when it looks for the
    // step before it.
    add(m_secondRow, Step::EQUIPMENTS_MOTORS, u"nexil.b2c.equipement-motor.title"_s);
    add(m_secondRow, Step::VISUALIZATION, u"nexil.b2c.360.title"_s);
    add(m_secondRow, Step::B2C_OPTIONS, u"nexil.b2c.options.title"_s);
    add(m_secondRow, Step::B2C_ELVO, u"nexil.b2c.elvo.title"_s);
    add(m_secondRow, Step::B2C_FINANCE, u"nexil.b2c.financement.title"_s);
    add(m_secondRow, Step::RECAP, u"nexil.b2c.recap.title"_s);
    for (const auto &step : m_secondRow) step->enabled = step->id == Step::EQUIPMENTS_MOTORS;
    // Besides finance, this sets the second row's chevrons for the first time.
    updateFinanceAvaibility(ConfiguratorVarsSingleton::getInstance().financeActivated);
}

// Gives an empty Ref for a step the row lacks, which changeStep() uses to tell the rows apart.
static Ref<B2CHeaderItemVo> find(const B2CHeaderModel::Entries &row, Step step) {
    const auto found = std::find_if(row.begin(), row.end(), [&](const auto &one) { return one->id == step; });
    return found == row.end() ? Ref<B2CHeaderItemVo>() : *found;
}

// The step must be in one of the rows. B2C_MY_GARAGE is in neither, so changeStep() tests for it
// without looking it up.
B2CHeaderItemVo &B2CHeaderModel::entry(Step step) const {
    const auto first = find(m_firstRow, step);
    return first ? *first : *find(m_secondRow, step);
}

// An empty step changes nothing. Moving to a first-row screen leaves m_secondStep as it was, so
// the back button can still lead to the step last visited.
void B2CHeaderModel::changeStep(Step step) {
    if (!step) return;
    m_current = step;
    if (find(m_secondRow, step)) {
        changeSecondStep(step);
    } else if (find(m_firstRow, step) || step == Step::B2C_MY_GARAGE) {
        // Going home does not hide the range again; hideRange() does.
        if (step != Step::B2C_HOME) entry(Step::CAR_FAMILIES_CHOOSER).visible = true;
        dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_FIRST_STEP, step);
    }
}

// The later steps need a level and a motor.
void B2CHeaderModel::changeSecondStep(Step step) {
    m_secondStep = step;
    const auto &cart = m_coreModel->currentCart;
    // On EQUIPMENTS_MOTORS with a level but no motor, that step alone stays enabled. On any other
    // step the whole row opens without a look at the cart.
    const bool mayGoOn = step != Step::EQUIPMENTS_MOTORS || (cart && cart->equipmentLevel && cart->motor);
    for (const auto &one : m_secondRow) one->enabled = mayGoOn || one->id == step;
    entry(Step::CAR_FAMILIES_CHOOSER).visible = true;
    dispatch<B2CHeaderEvent>(B2CHeaderEvent::SHOW_FIRST_STEP_BACK_BUTTON);
    dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_SECOND_STEP, step);
}

void B2CHeaderModel::browseTo(Step step) {
    // Compared with the navigation's own module, since m_current may already be a step that waits
    // for the present one to let go.
    if (step != m_browseModel->currentModuleOrigin())
        dispatchToModules(AirBrowseShortcut::browseToModule(step));
}

void B2CHeaderModel::updateProductPlanAvaibility(bool available) {
    auto &plan = entry(Step::B2C_PRODUCT_PLAN);
    plan.visible = plan.enabled = available;
    // The name is read just when the plan is available, as it needs an opened configuration. It is
    // escaped because the entry's name is taken as markup.
    if (available)
        plan.name =
            AirTextUtil::withMaker(m_coreModel->initConfiguration()->modelInfos->modelName).toHtmlEscaped();
    // False for swapStep: the row is refreshed but does not slide into view.
    dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_FIRST_STEP, m_current, false);
}

void B2CHeaderModel::updateElvoAvaibility(bool available) { showSecondStep(Step::B2C_ELVO, available); }

void B2CHeaderModel::updateFinanceAvaibility(bool available) { showSecondStep(Step::B2C_FINANCE, available); }

// The last step before the recap points at it.
void B2CHeaderModel::showSecondStep(Step step, bool visible) {
    entry(step).visible = visible;
    // Searches backwards from the entry before the recap. With finance hidden and elvo visible,
    // elvo gets the chevron; with both hidden, the options do. Nothing here hides the first three
    // steps, so the search ends on an entry.
    const auto last = std::find_if(std::next(m_secondRow.rbegin()), m_secondRow.rend(),
                                   [](const auto &one) { return one->visible; });
    for (const auto &one : m_secondRow) one->chevronEnabled = one == *last;
    dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_SECOND_STEP, m_current, false);
}

bool B2CHeaderModel::hasGarage() const { return AirConfiguratorCoreModel::of(*m_coreModel).garageEnabled; }

double B2CHeaderModel::headerWidth() const {
    return MortiseAssetsManager::getInstance().stageWidth() - widthbutGarage;
}

QString B2CHeaderModel::getBackButtonLabel() {
    return ConfiguratorBundleUtil::getString(u"nexil.b2c.header.backbutton"_s);
}

// Its bold word takes the model's colour instead.
QString B2CHeaderModel::getGarageButtonLabel() {
    // Upper case applies to the tags too, hence the search for B and STRONG in capitals below.
    QString label = ConfiguratorBundleUtil::getString(u"nexil.b2c.save.title"_s).toUpper();
    const auto replaceFirst = [&](const QString &tag, const QString &by) {
        if (const auto at = label.indexOf(tag); at >= 0) label.replace(at, tag.size(), by);
    };
    const QString color =
        QColor(Contrast::readable(ConfiguratorVarsSingleton::getInstance().modelColor, AirColorConst::BLACK))
            .name();
    // A label without one of the tags passes unchanged. Otherwise the opening and closing tags
    // become those of a font element, and the word between them stays.
    for (const QString &tag : {u"B"_s, u"STRONG"_s}) {
        replaceFirst(u"<%1>"_s.arg(tag), u"<font color='%1'>"_s.arg(color));
        replaceFirst(u"</%1>"_s.arg(tag), u"</font>"_s);
    }
    return label;
}

// The help

void B2CHeaderHelpModel::init() {
    announce(BACK_PERSO, u"nexil.b2c.options.help.back360"_s, HelpOrientation::LEFT_TOP);
}

void B2CHeaderHelpModel::pointAt(QPointF place) {
    // The bubble goes left of the place if its width and arrow fit there, else right.
    const bool hasRoomOnLeft = place.x() > byWidth(HELP_WIDTH) + byDensity(40); // the arrow's part
    updateHelpVO(BACK_PERSO,
                 {.orientation = hasRoomOnLeft ? HelpOrientation::LEFT_TOP : HelpOrientation::RIGHT_TOP,
                  .position = place,
                  .enabled = true});
    dispatchToModules<AirHelpEvent>(AirHelpEvent::CHANGE_COLOR, AirHelpEvent::Helps(), AirColorConst::BLACK);
}

} // namespace b2c
