/*
 * Builds a scrolling page and keeps its parts stacked while their heights change. init() creates
 * the fixed parts; filters, tech mention button and footer join later. Positions are set in
 * validate(), which runs again for each step of a banner's animation, each redrawn list and each
 * part that joins. It ends with m_laidOut, the moment at which helpPlace() is up to date. The
 * choosers are kept to one open at a time, so the page never has to hold two unfolded lists for
 * long.
 */
#include "configurator/b2c/equipmentmotor/B2CEquipmentMotorsView.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

constexpr double FILTER_GAP = 10;

double stageWidth() { return MortiseAssetsManager::getInstance().stageWidth(); }
double stageHeight() { return MortiseAssetsManager::getInstance().stageHeight(); }
// In the coordinates of the part's parent, so it compares just with parts of the same parent.
double bottomOf(const Ref<IDisplayObject> &part) { return part->y() + part->height(); }

} // namespace

void B2CEquipmentMotorsView::init() {
    addChild(m_scroll);
    m_scroll->init(stageHeight());
    m_scroll->setStopPropagation(false);
    // Unseen: it makes the page as large as the screen, for the finger and the wheel.
    const auto ground = MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE,
                                                                                stageWidth(), stageHeight());
    ground->setAlpha(0);
    // Added before the column, so that it lies beneath and takes the touches that the column
    // leaves.
    m_scroll->addChild(ground);
    m_scroll->setXPos(stageWidth() - m_scroll->scrollProperties().THUMB_WIDTH);

    m_column->setX(PageColumn::left());
    m_column->setY(toInt(PageFrame::menusTop()));
    m_scroll->addChild(m_column);
    initValidateButton();
    addChooser(m_equipment);
    addChooser(m_motor);

    const auto help = make<AirHelpButtonView>();
    addChild(help);
    help->setColorEnabled(AirColorConst::BLACK);
    help->placeBesideFooter();
    validate();
}

void B2CEquipmentMotorsView::initValidateButton() {
    IAirButtonIcon &button = *m_validateButton;
    button.setDisabledColor(AirColorConst::BLACK);
    button.setActiveColorAlpha(0.8);
    button.setForceHeight(toInt(byDensity(55)));
    button.setSelectedTextColor(AirColorConst::WHITE);
    button.setIcon(MortiseAssetsManager::getInstance().getBitmapDataById(u"EquipMotorValidate"_s));
    button.init({}, ConfiguratorBundleUtil::getString(B2CEquipMotorBundleModel::GLOBAL_VALIDATE_BUTTON),
                AirColorConst::BLACK);
    // Shown and enabled are separate states: the mediator shows the button at the first complete
    // pair and sets whether it is enabled at each change.
    button.setVisible(false);
    setValidateButtonEnabled(false);
    m_column->addChild(m_validateButton);
}

void B2CEquipmentMotorsView::setValidateButtonEnabled(bool enabled) {
    m_validateButton->setEnabled(enabled);
    m_validateButton->setMouseEnabled(enabled);
    m_validateButton->setAlpha(enabled ? 1 : 0.4);
}

void B2CEquipmentMotorsView::addChooser(const Ref<ChooserView> &chooser) {
    m_column->addChild(chooser);
    const auto &banner = chooser->banner();
    ChooserView *view = chooser.get(); // a child: it lives as long as this handler's object
    banner->toggledSignal().add(Handler{this, [this, view] { keepOneOpen(Ref<ChooserView>(view)); }});
    // A new list may leave the page scrolled far below the choosers, so it returns to the top.
    banner->listUpdatedSignal().add(Handler{this, [this] { m_scroll->scrollTo(0); }});
    // Each of these can alter a banner's height; without a new layout the parts below would
    // overlap it or leave a gap.
    for (const auto &change :
         {banner->animUpdateSignal(), banner->animCompleteSignal(), banner->listRedrawnSignal()})
        change.add(Handler{this, &B2CEquipmentMotorsView::validate});
    m_scroll->viewBeginScrollSignal().add(Handler{view, [view] { view->banner()->swapBitmap(true); }});
    m_scroll->viewEndScrollSignal().add(Handler{view, [view] { view->banner()->swapBitmap(false); }});
}

void B2CEquipmentMotorsView::keepOneOpen(const Ref<ChooserView> &opened) {
    // Closing the other chooser raises its toggled signal and leads back here, where this test
    // ends it with one left open.
    if (!m_equipment->banner()->isOpen() || !m_motor->banner()->isOpen()) return;
    if (opened.is<B2CMotorsView>())
        m_equipment->toggle();
    else
        m_motor->toggle();
    m_scroll->scrollTo(0);
}

void B2CEquipmentMotorsView::closeAll() {
    // One branch is enough, since keepOneOpen() leaves at most one chooser open.
    if (m_motor->banner()->isOpen())
        m_motor->toggle();
    else if (m_equipment->banner()->isOpen())
        m_equipment->toggle();
}

bool B2CEquipmentMotorsView::isOverBanners(QPointF stagePoint) const {
    // Measured from the first chooser's own corner and including the gap between the two. With
    // that chooser at y -8 and the motors ending at 362, the area is 370 high.
    const QRectF both(0, 0, m_equipment->width(), bottomOf(m_motor) - m_equipment->y());
    return both.contains(m_equipment->globalToLocal(stagePoint));
}

void B2CEquipmentMotorsView::createTechMentionButton() {
    if (m_techMention) return;
    m_techMention = MortiseFactory::getInstance().getImplementation<IAirTechMentionButton>();
    m_column->addChild(m_techMention);
    if (m_footer) tween(m_techMention, 0.5).alpha(0).from().ease(ease::quintOut); // else it slides in
    validate();
}

void B2CEquipmentMotorsView::setFooter(const Ref<IDisplayObject> &footer) {
    m_footer = footer;
    validate();
}

void B2CEquipmentMotorsView::showFilters(const QList<AirCheckBoxGroupVO> &groups) {
    // Existing boxes are updated by group id, without a new layout. A group that had no view at
    // the first build gets none later.
    if (!m_filters.isEmpty()) {
        for (const auto &group : groups)
            for (const auto &view : m_filters)
                if (view->groupVo().id == group.id) view->update(group);
        return;
    }
    // Leaves m_filters empty, so a later call with groups can still build them.
    if (groups.isEmpty()) return;
    // Boxes under an engine would read as options to buy.
    m_filtersTitle->changeText(ConfiguratorBundleUtil::getSpanWrapper(
        ConfiguratorBundleUtil::getString(B2CEquipMotorBundleModel::FILTERS),
        B2CEquipMotorCSSModel::FILTERS_TITLE));
    m_column->addChild(m_filtersTitle);
    for (const auto &group : groups) {
        const auto view = make<AirCheckBoxGroup>();
        view->init(group);
        // The room depends on the validate button's width, so the button must have been
        // initialised by now.
        view->build(filtersRoom());
        view->clickSignal().add(Handler{
            this, [this](const QString &, const Ref<AirCheckBoxVO> &box) { m_filterChanged.dispatch(box); }});
        m_column->addChild(view);
        m_filters << view;
    }
    validate();
}

// In place of the button, on the line that the filters leave free.
QPointF B2CEquipmentMotorsView::helpPlace() const {
    // The tech mention button comes first as it is the top line under the motors; without it the
    // filters' title is, and without filters the button's own line.
    const Ref<IDisplayObject> line = m_techMention         ? Ref<IDisplayObject>(m_techMention)
                                     : m_filters.isEmpty() ? Ref<IDisplayObject>(m_validateButton)
                                                           : Ref<IDisplayObject>(m_filtersTitle);
    return {m_validateButton->x() + m_validateButton->width(), line->y() + line->height() / 2};
}

double B2CEquipmentMotorsView::filtersRoom() const {
    // With cards 900 wide and a button of 250, the filters get 640.
    return ChooserModel::bannerWidth() - m_validateButton->width() - FILTER_GAP;
}

double B2CEquipmentMotorsView::placeFilters(double top) {
    if (m_filters.isEmpty()) return top;
    m_filtersTitle->setX(-TextField::GUTTER);
    m_filtersTitle->setY(toInt(top));
    double x = 0, y = bottomOf(m_filtersTitle) + byDensity(4), bottom = y;
    for (const auto &group : m_filters) {
        // A group goes to a new row when it would pass the room, but never when it is first in its
        // row, where moving down would gain nothing. In a room of 640 with a gap of 16, groups of
        // 300 and 280 end at 596; a third of 200 would reach 812 and wraps.
        if (x > 0 && x + group->width() > filtersRoom()) {
            x = 0;
            y = bottom + FILTER_GAP;
        }
        group->setX(toInt(x));
        group->setY(toInt(y));
        x += group->width() + byDensity(16);
        // The next row starts below the tallest group so far, not below the last one.
        bottom = std::max(bottom, bottomOf(group));
    }
    return bottom;
}

// Everything lines up with the cards, not with their shadows.
void B2CEquipmentMotorsView::validate() {
    const int margin = toInt(byHeight(12)), cardWidth = ChooserModel::bannerWidth();
    // The width includes the shadows: 920 around a card of 900 gives x -10, which puts the card
    // itself at 0.
    m_equipment->setX(-half(m_equipment->width() - cardWidth));
    m_equipment->setY(-m_equipment->banner()->backgroundShadowTopHeight());
    m_motor->setX(m_equipment->x());
    m_motor->setY(bottomOf(m_equipment) + margin);
    m_validateButton->setX(cardWidth - m_validateButton->width());
    m_validateButton->setY(bottomOf(m_motor) + margin);

    double filtersTop = bottomOf(m_motor);
    if (m_techMention) {
        m_techMention->setX(-TextField::GUTTER);
        m_techMention->setY(m_validateButton->y());
        filtersTop = bottomOf(m_techMention);
    }
    // The filters stand beside the button, so whichever reaches lower ends the column.
    const double bottom = std::max(bottomOf(m_validateButton), placeFilters(filtersTop));

    double end = toInt(m_column->y() + bottom) + margin;
    if (m_footer) {
        const double barHeight = byHeight(70); // its shadow lies below the page
        // The footer follows the content but never rises above the screen's lower edge. On a stage
        // of 800 with a bar of 70, content ending at 600 puts it at 730, content ending at 1200
        // puts it at 1200.
        m_footer->setY(std::ceil(std::max(end, stageHeight() - barHeight)));
        end = m_footer->y() + toInt(barHeight);
    }
    // At least the screen's height, so that a short page still fills it.
    m_scroll->setForceHeightContainer(std::max(end, stageHeight()));
    // Comes last, because listeners read the positions set above.
    m_laidOut.dispatch();
}

} // namespace b2c
