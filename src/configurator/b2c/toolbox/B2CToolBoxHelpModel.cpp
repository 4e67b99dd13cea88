/*
 * Sets up the help bubbles and steers them by id. init() places them, hands them to the help
 * through an INIT event and then colours them for what lies behind the car. Afterwards display()
 * and hide() send one event for each id, while setButton(), setEnabled() and updateColor() change
 * the stored entries. Two things decide whether display() does anything: whether the car is
 * turned, and allElementsVisible.
 */
#include "configurator/b2c/toolbox/B2CToolBoxHelpModel.h"

#include "configurator/air/component/menu/AirMenuPanel.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuRightView.h"
#include "configurator/b2c/toolbox/ToolBoxConstants.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Texts = B2CToolBoxBundleModel;
using Way = HelpOrientation;

void B2CToolBoxHelpModel::init() {
    const double width = MortiseAssetsManager::getInstance().stageWidth(), top = PageFrame::menusTop();
    const double itemWidth = AirMenuPanel::ITEM_WIDTH, itemHeight = AirMenuPanel::ITEM_HEIGHT;
    // The right edge mirrors the left one: on a stage 1000 wide with left at 120, right is 880.
    const double left = itemWidth + byDensity(20), right = width - left;

    // Beside the menu: above it lies the banner.
    add(CUSTOMIZATION, Texts::HELP_CUSTOMIZATION, Way::RIGHT_BOTTOM, {left, byHeight(140) + byDensity(36)},
        160);
    add(CHANGE_VIEW, Texts::HELP_CHANGE_VIEW, Way::TOP_RIGHT, {right, top + itemHeight + byDensity(30)}, 160);
    // The same middle serves the bubble on a phone and the DECOR label further down, so both
    // follow the button when the column's measures change.
    const double decor = B2CToolBoxMenuRightView::middleOfDecor();
    if (DeviceProfile::current().isPhone) // the price lies close below the button
        add(CHANGE_DECOR, Texts::HELP_CHANGE_DECOR, Way::LEFT_BOTTOM, {right, decor + byDensity(10)}, 130);
    else
        add(CHANGE_DECOR, Texts::HELP_CHANGE_DECOR, Way::LEFT_TOP,
            {width - itemWidth / 2, top + 4 * itemHeight + byDensity(50)}, 130);

    // The left menu places these when it knows where its entries are.
    addLabel(CUSTOM_COLOR, Texts::HELP_CUSTOM_COLOR, Way::TOP_LEFT);
    // No position is passed for these, so they stay at the default point until they are placed.
    addLabel(CUSTOM_BICOLOR, Texts::HELP_CUSTOM_BICOLOR, Way::TOP_LEFT);
    addLabel(CUSTOM_PERSO, Texts::HELP_CUSTOM_PERSO, Way::TOP_LEFT);
    addLabel(CUSTOM_RIMS, Texts::HELP_CUSTOM_RIMS, Way::TOP_LEFT);
    addLabel(CUSTOM_SADDLERY, Texts::HELP_CUSTOM_SADDLERY, Way::TOP_LEFT);
    addLabel(CUSTOM_UNIVERSE, Texts::HELP_CUSTOM_UNIVERSE, Way::TOP_LEFT);

    // These labels aim at the middle of their buttons. With a column top of 100, a side of 60 and
    // a gap of 10, the two views lie at 130 and 190, and the decor button at 100 + 150 + 10 = 260.
    const double cell = B2CToolBoxMenuRightView::side(), first = B2CToolBoxMenuRightView::top() + cell / 2;
    addLabel(TIMELINE, Texts::HELP_TIMELINE, Way::TOP_RIGHT, {right, top + cell / 2});
    addLabel(EXTERIOR_VIEW, Texts::HELP_EXTERIOR_VIEW, Way::TOP_RIGHT, {right, first});
    addLabel(INTERIOR_VIEW, Texts::HELP_INTERIOR_VIEW, Way::TOP_RIGHT, {right, first + cell});
    addLabel(DECOR, Texts::HELP_DECOR, Way::TOP_RIGHT, {right, decor});

    const QPointF topCentre(width / 2 - byDensity(30), byHeight(150));
    // Registered but disabled, so it stays out until setEnabled() turns it on.
    add(CONSTELLATIONS, Texts::HELP_CONSTELLATIONS, Way::RIGHT_BOTTOM, topCentre, 250)->enabled = false;

    // One colour goes out with the event for the whole screen. updateColor() then gives the
    // bubbles their own, so it has to come after.
    const bool isDark = isCarOnDarkGround(*m_browseModel, *m_coreModel);
    dispatchToModules<AirHelpEvent>(AirHelpEvent::INIT, m_helps,
                                    isDark ? AirColorConst::WHITE : AirColorConst::BLACK);
    updateColor();
    // Starts switched on only if the car stands at its first bookmark or is seen from inside.
    allElementsVisible = !isCarTurned();
}

// The screen's colour suits the dark foot of the studio, but these lie on its light wall.
void B2CToolBoxHelpModel::updateColor() {
    // Black only for the outside view without scenery. Inside, or in front of scenery, the bubbles
    // are white.
    const bool isInStudio = m_browseModel->externalVisualizationViewEnabled() && !m_coreModel->decorEnabled();
    for (const auto &help : m_helps)
        updateHelpVO(help->id, {.color = isInStudio ? AirColorConst::BLACK : AirColorConst::WHITE});
}

Ref<B2CHelpVO> B2CToolBoxHelpModel::add(const QString &id, const QString &key, HelpOrientation orientation,
                                        QPointF position, double width) {
    // The width is scaled here, but the position is taken as it comes, so callers must pass stage
    // coordinates that are already scaled.
    const auto help = addHelp(id, key);
    help->orientation = orientation;
    help->position = position;
    help->width = byWidth(width);
    help->isOnPicture = help->takesTaps = true;
    return help;
}

// The name of a button, which stands beside it while a side panel is open.
void B2CToolBoxHelpModel::addLabel(const QString &id, const QString &key, HelpOrientation orientation,
                                   QPointF position) {
    // Built like a bubble, then stripped of its arrow and disabled, so a label shows only when it
    // is asked for or enabled later.
    const auto help = add(id, key, orientation, position, 200);
    help->arrowVisible = help->enabled = false;
}

// Static, so it can't enter the model's own list: whoever asks for it receives a new object and
// has to show it.
Ref<B2CHelpVO> B2CToolBoxHelpModel::customizationFamiliesHelp() {
    const auto help = make<B2CHelpVO>();
    help->id = CUSTOM_FAMLIES;
    help->title = centredParagraph(ConfiguratorBundleUtil::getString(Texts::HELP_CUSTOMIZATION_FAMILIES));
    help->orientation = Way::SPECIFIC_CUSTOMIZATION;
    help->enabled = false;
    return help;
}

// The inside view never counts as turned. Outside, a cursor at 5 with the first bookmark at 3 is
// turned, and a cursor at 3 is not.
bool B2CToolBoxHelpModel::isCarTurned() const {
    const auto &core = AirConfiguratorCoreModel::of(*m_coreModel);
    return m_browseModel->externalVisualizationViewEnabled() &&
           core.externalVisualizationCursorPosition != core.firstBookmarkIndex;
}

double B2CToolBoxHelpModel::panelWay() const { return m_rootView->applicationContainerLayer()->x(); }

void B2CToolBoxHelpModel::display(const QStringList &ids) {
    // Both conditions must hold to block the bubbles. hide() has no such check, so bubbles can be
    // taken down in whatever position the car is.
    if (isCarTurned() && !allElementsVisible) return;
    for (const QString &id : ids) dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, id);
}

void B2CToolBoxHelpModel::setButton(const QString &id, const Ref<DisplayObject> &button) {
    updateHelpVO(id, {.button = button, .parent = m_rootView->menuLayer().as<DisplayObjectContainer>()});
}

void B2CToolBoxHelpModel::hide(const QStringList &ids) {
    for (const QString &id : ids) dispatchToModules<AirHelpEvent>(AirHelpEvent::HIDE_ELEMENT, id);
}

void B2CToolBoxHelpModel::setEnabled(const QStringList &ids, bool enabled) {
    for (const QString &id : ids) updateHelpVO(id, {.enabled = enabled});
}

} // namespace b2c
