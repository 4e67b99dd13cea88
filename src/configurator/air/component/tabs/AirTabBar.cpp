/*
 * Lays equal tabs out in a row, with an optional custom button beside them, and keeps track of the
 * selected one. build() must come first, since the buttons take their colours and height from the
 * properties, and render() last, since each width depends on the number of tabs. A tap and
 * selectTabById() both send the signal before they change any look, so that a listener learns the
 * tab's earlier state.
 */
#include "configurator/air/component/tabs/AirTabBar.h"

namespace air {

void AirTabBar::build(const AirTabBarProperties &properties) {
    m_properties = properties;
    // Made whole before any bitmap is created, so that tabs, outline and band meet on the same
    // edge.
    m_properties.buttonHeight = toInt(properties.buttonHeight);
    m_band = m_properties.getBottomAreaBitmap();
    m_band->setAlpha(0);
    addChild(m_band);
    addChild(m_row);
    m_row->addEventListener(MouseEvent::CLICK, Handler{this, &AirTabBar::clicked});
}

void AirTabBar::addButton(const QString &id, const QString &markup) {
    m_tabs << make<AirTabBarButton>();
    m_tabs.last()->build(id, markup, m_properties.buttonLabelColor, m_properties.buttonLabelSelectedColor,
                         m_properties.getButtonBackgroundBitmap());
}

double AirTabBar::customButtonRoom() const {
    return m_customButton ? m_customButton->width() + m_properties.customButtonMargin : 0;
}

double AirTabBar::tabsWidth() const { return m_rowWidth + customButtonRoom(); }

void AirTabBar::render() {
    if (m_customButton) addChild(m_customButton);
    const int count = static_cast<int>(m_tabs.size());
    // With a width of 1024, margins of 20 and a custom button that takes 128, the tabs share 984 -
    // 128 = 856. Without tabs the row has no width.
    const int room =
        count > 0 ? toInt(toInt(m_properties.width - 2 * m_properties.margin) - customButtonRoom()) : 0;
    for (int i = 0; i < count; ++i) {
        // Each edge is computed from the whole room, so rounding never adds up: three tabs in 100
        // start at 0, 33 and 66 and are 33, 33 and 34 wide.
        const int left = room * i / count, width = room * (i + 1) / count - left;
        // Set before resize(), which applies it to the label.
        m_tabs[i]->setLabelWidth(width - 2 * m_properties.buttonLabelMarginLeft);
        m_tabs[i]->resize(width, m_properties.buttonHeight);
        m_tabs[i]->setX(left);
        m_row->addChild(m_tabs[i]);
    }
    for (int i = 1; i < count; ++i) // over both neighbours: the row ends on its own edges
        m_row->addChild(m_properties.getButtonSeparatorBitmap())->setX(room * i / count);
    m_rowWidth = room;
    // Row and custom button are centred together, as one block.
    m_row->setX(half(m_properties.width - tabsWidth()));
    if (m_customButton)
        m_customButton->setX(toInt(m_row->x() + m_rowWidth + m_properties.customButtonMargin));
    drawOutline();
}

// Row and band are drawn as one shape, so that they cast one shadow. It goes behind everything
// else. With neither tabs nor custom button the band moves up to 0.
void AirTabBar::drawOutline() {
    const double rowHeight = m_tabs.isEmpty() && !m_customButton ? 0 : m_properties.buttonHeight;
    m_band->setY(rowHeight);
    m_height = rowHeight + m_band->height();
    const auto outline = make<Shape>();
    outline->graphics().beginFill(m_properties.backgroundColor);
    outline->graphics().drawRect(m_row->x(), 0, m_rowWidth, rowHeight);
    outline->graphics().drawRect(0, rowHeight, m_properties.width, m_band->height());
    const auto background =
        MortiseAssetsManager::getInstance().applyDropShadowFilter(outline, true, MortiseAssetsManager::CLEAR);
    addChildAt(background, 0);
    // The shadow shows above the bar, and none falls on the content.
    setScrollRect(QRectF(0, -background->shadowTopHeight(), m_properties.width, m_height));
}

// Null for an unknown id, which the callers then ignore.
Ref<AirTabBarButton> AirTabBar::tab(const QString &id) const {
    for (const auto &tab : m_tabs)
        if (tab->id() == id) return tab;
    return {};
}

void AirTabBar::clicked(Event &event) {
    const auto tab = event.target().as<AirTabBarButton>();
    // A tap on the row or a separator gives no tab. Without toggle mode, a tap on the selected tab
    // changes nothing.
    if (!tab || (tab == m_selectedTab && !m_properties.buttonToggleMode)) return;
    // Must precede select(), which flips the state that is reported here; the container closes or
    // shows a content by it.
    m_selected.dispatch(tab->id(), tab->isSelected());
    select(tab->id());
}

void AirTabBar::select(const QString &id) {
    const auto chosen = tab(id);
    if (!chosen) return;
    if (chosen == m_selectedTab && m_properties.buttonToggleMode) return deselect();
    if (m_selectedTab) m_selectedTab->select(false);
    m_selectedTab = chosen;
    chosen->select(true);
    tween(m_band, 0.35).alpha(1);
}

void AirTabBar::selectTabById(const QString &id, double seconds, double delay, const Callback<> &callback) {
    const auto chosen = tab(id);
    if (!chosen) return;
    m_selected.dispatch(id, chosen->isSelected());
    // The old tab fades with the new one's timing; the chosen tab itself is not switched off
    // first.
    if (m_selectedTab && m_selectedTab != chosen) m_selectedTab->select(false, seconds, delay);
    m_selectedTab = chosen;
    // The band turns white without waiting for the delay.
    tween(m_band, 0).alpha(1);
    chosen->select(true, seconds, delay, callback);
}

void AirTabBar::deselect() {
    if (!m_selectedTab) return;
    m_selectedTab->select(false);
    if (!m_properties.buttonToggleMode) return;
    m_selectedTab = nullptr;
    tween(m_band, 0.25).alpha(0);
}

void AirTabBar::dispose() {
    m_selected.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
