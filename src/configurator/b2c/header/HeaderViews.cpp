/*
 * Draws the header: a black bar with two rows of entries, one menu button common to both, and an
 * optional garage button. The rows report clicks through signals and lay themselves out anew on
 * each update, from the current widths of their entries and of the menu button. The bar holds both
 * rows in one layer and scrolls a window over it to change rows. A veil over everything dims the
 * header while it is disabled.
 */
#include "configurator/b2c/header/HeaderViews.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/input/InputEvents.h"
#include "platform/motion/Tween.h"

namespace b2c {

B2CAbstractHeaderStepView::B2CAbstractHeaderStepView(const Ref<IDisplayObject> &menuButton)
    : m_menuButton(menuButton) {
    // One listener on the row serves its entries and its back button, so they need none of their
    // own. The menu button is a child of the bar and not of the row; its clicks are forwarded
    // there.
    addEventListener(MouseEvent::CLICK, Handler{this, &B2CAbstractHeaderStepView::clicked});
}

void B2CAbstractHeaderStepView::clicked(Event &event) {
    // The target itself is tested and not its parents, so a click on something else in the row
    // does nothing.
    if (const auto item = event.target().as<B2CHeaderLabelExtendedItem>())
        selectItemSignal.dispatch(item->entry().id);
    else if (event.target().is<B2CHeaderBackButton>())
        backClickedSignal.dispatch();
}

// The first row

void B2CHeaderFirstStepView::init(const B2CHeaderModel::Entries &entries) {
    for (const auto &entry : entries) addChild(m_items.emplace_back(make<B2CHeaderFirstStepItem>(entry)));
    m_backButton = make<B2CHeaderBackButton>();
    addChild(m_backButton);
    // Hidden until the mediator is told to show it.
    changeBackButtonState(false);
}

// Nothing in this row looks selected.
void B2CHeaderFirstStepView::updateStepById(AirModuleOrigin selected, double width) {
    // On the garage screen or a screen of this row the menu button goes, and the entries move to
    // the left edge. With a button 100 wide and entries of 80 and 60, they stand at 100 and 180,
    // or at 0 and 80 without it.
    const bool isOnScreenOfItsOwn = selected == AirModuleOrigin::B2C_MY_GARAGE ||
                                    std::any_of(m_items.begin(), m_items.end(), [&](const auto &item) {
                                        return item->entry().id == selected;
                                    });
    m_menuButton->setVisible(!isOnScreenOfItsOwn);
    double x = isOnScreenOfItsOwn ? 0 : m_menuButton->width();
    for (const auto &item : m_items) {
        item->update();
        item->setX(x);
        // Hidden entries take no room. Visibility is asked after update(), as is the width.
        if (item->isVisible()) x += item->itemWidth();
    }
    m_backButton->update(B2CHeaderModel::getBackButtonLabel());
    // Placed from the right edge, after the new label has settled its width.
    m_backButton->setX(width - m_backButton->itemWidth());
}

// The second row

void B2CHeaderSecondStepView::init(const B2CHeaderModel::Entries &entries) {
    for (const auto &entry : entries) // each below the one before, whose arrow juts out
        addChildAt(m_items.emplace_back(make<B2CHeaderSecondStepItem>(entry)), 0);
}

void B2CHeaderSecondStepView::updateStepById(AirModuleOrigin selected, double width) {
    double x = toInt(m_menuButton->width() - byDensity(13)); // from under its arrow's tip
    // Each visible entry gets its least width and an equal part of what is left. With 900 to share
    // and least widths of 200, 250 and 150, 300 are spare, so each gains 100 and they become 300,
    // 350 and 250.
    double spare = width - x;
    int count = 0;
    std::vector<double> least;
    for (const auto &item : m_items) {
        spare -= least.emplace_back(item->entry().visible ? item->leastWidth() : 0);
        count += item->entry().visible;
    }
    for (size_t i = 0; i < m_items.size(); ++i) {
        const auto &item = m_items[i];
        // The last one takes all that remains up to the right edge, whatever the widths before it
        // came to, so no gap is left there.
        item->update(item == m_items.back() ? width - x : least[i] + spare / count,
                     item->entry().id == selected);
        item->setX(x);
        if (item->isVisible()) x += item->itemWidth();
    }
}

Ref<B2CHeaderSecondStepItem> B2CHeaderSecondStepView::getItem(AirModuleOrigin step) const {
    for (const auto &item : m_items)
        if (item->entry().id == step) return item;
    // Empty when the row has no entry for that step.
    return {};
}

// The bar

static QRectF window(int row) {
    const double height = B2CHeaderModel::headerHeight();
    // Row 0 begins at the top and row 1 one header height lower. With a height of 60, the second
    // window covers 60 to 120 of the layer.
    return QRectF(0, row * height, MortiseAssetsManager::getInstance().stageWidth(), height);
}

void B2CHeaderView::initGarageButton() {
    // Only made here; init() adds it to the bar, so that it lies above the rows.
    m_garageButton = make<B2CHeaderGarageButton>();
    m_garageButton->addEventListener(MouseEvent::CLICK,
                                     Handler{this, [this] { clickGarageSignal.dispatch(); }});
}

void B2CHeaderView::updateGarageButton(const QString &label) {
    m_garageButton->update(label);
    m_garageButton->setX(toInt(window(0).width() - m_garageButton->itemWidth()));
}

void B2CHeaderView::init() {
    auto &assets = MortiseAssetsManager::getInstance();
    const QSizeF size = window(0).size();
    const auto bar = assets.getBitmapBackgroundWithDropShadow(
        AirColorConst::BLACK, size.width(), size.height(), true, MortiseAssetsManager::CLEAR);
    addChild(bar);

    const auto menuButton = assets.getAssetById(u"B2CHeaderHomeDesign"_s);
    menuButton->setMouseChildren(false);
    menuButton->setButtonMode(true);
    const auto first = make<B2CHeaderFirstStepView>(menuButton);
    const auto second = make<B2CHeaderSecondStepView>(menuButton);
    // Which row is on screen is read at the moment of the click, and that row's back signal is
    // sent. The mediators thus treat the menu button like a back button of the row.
    menuButton->addEventListener(MouseEvent::CLICK, Handler{this, [this, menu = first->backClickedSignal,
                                                                   steps = second->backClickedSignal] {
                                                                (m_isFirstRowShown ? menu : steps).dispatch();
                                                            }});
    addChild(m_rows);
    m_rows->addChild(first);
    // Lies exactly one window lower, where row 1 of window() looks.
    m_rows->addChild(second)->setY(size.height());
    m_rows->setScrollRect(window(0));
    addChild(menuButton);
    if (m_garageButton) addChild(m_garageButton);

    m_veil = assets.getBitmapBackground(AirColorConst::GREY_LIGHT, size.width(), size.height());
    m_veil->setAlpha(0.2);
    // Added last, so that it covers the rows and both buttons.
    addChild(m_veil);
    setEnabled(true);
}

void B2CHeaderView::showRow(bool first) {
    // Does nothing if that row is already shown, so repeated updates start no new movement. The
    // flag changes at once, before the tween has ended.
    if (std::exchange(m_isFirstRowShown, first) != first)
        tween(m_rows, 0.3).scrollRect(window(first ? 0 : 1));
}

void B2CHeaderView::setEnabled(bool enabled) {
    // The veil's visibility is also the state that isEnabled() reads.
    m_veil->setVisible(!enabled);
    setMouseChildren(enabled);
}

} // namespace b2c
