/*
 * Joins the bar to the browser of contents and slides both as one. A chosen tab arrives by the
 * bar's signal and makes the browser show its content; once that has faded in, the container
 * opens. Choosing the selected tab closes it, and the content is hidden only after the slide back,
 * or at once if there is no transition. One flag, raised by close(), keeps late reports of either
 * course from undoing the other.
 */
#include "configurator/air/component/tabs/AirTabContainer.h"

namespace air {

// A given point wins over endCoordinates; with neither, value() throws. The running slide is
// stopped first, so the new one starts from wherever the target stands.
void AirTabContainerTransition::open(const Ref<IDisplayObject> &target, const Callback<> &done,
                                     const std::optional<QPointF> &to, double seconds, double delay) const {
    const QPointF end = to ? *to : endCoordinates.value();
    Tween::killAll(target);
    tween(target, seconds).x(end.x()).y(end.y()).delay(delay).onComplete(done);
}

void AirTabContainerTransition::close(const Ref<IDisplayObject> &target, const Callback<> &done,
                                      const std::optional<QPointF> &to, double seconds, double delay) const {
    open(target, done, to ? *to : startCoordinates.value(), seconds, delay);
}

void AirTabContainer::configure(const Ref<AirTabContainerProperties> &properties,
                                const Ref<AirTabContainerTransition> &transition) {
    m_properties = properties ? properties : make<AirTabContainerProperties>();
    // Writes into the caller's own object, so a width set directly on the bar's or the browser's
    // properties is lost.
    m_properties->tabBarProperties.width = m_properties->width;
    m_properties->tabContentBrowserProperties.width = m_properties->width;
    m_transition = transition;
}

void AirTabContainer::build() {
    m_bar = make<AirTabBar>();
    m_bar->build(m_properties->tabBarProperties);
    m_bar->selectedSignal().add(Handler{this, &AirTabContainer::tabChosen});
    m_browser = make<AirTabContentBrowser>(m_properties);
    m_browser->stateStatusSignal().add(Handler{this, &AirTabContainer::contentChanged});
    addChild(m_bar);
    addChild(m_browser);
}

void AirTabContainer::addTabs(const QList<AirTabButtonVo> &tabs, const Ref<IAirButton> &customButton) {
    for (const AirTabButtonVo &tab : tabs) {
        m_bar->addButton(tab.id, tab.label);
        m_browser->mapContentClass(tab.id, tab.contentClass);
    }
    m_bar->addCustomButton(customButton);
    m_bar->render();
    // Only now is the height known: it is the bar's, and render() works it out.
    m_browser->setY(height());
}

void AirTabContainer::setStartY(double y) {
    // The closed place follows the new y and keeps its x, or gets 0 if none was set; close() needs
    // it.
    if (m_transition)
        m_transition->startCoordinates = QPointF(m_transition->startCoordinates.value_or(QPointF()).x(), y);
    setY(y);
}

double AirTabContainer::minHeight() const {
    return m_properties ? m_properties->tabContentBrowserProperties.minHeight + height() : 0;
}

// Call it after addTabs(): before that the bar's height is still 0, and nothing would be taken
// off.
void AirTabContainer::setMinHeight(double height) {
    if (m_properties) m_properties->tabContentBrowserProperties.minHeight = height - this->height();
}

double AirTabContainer::openMinHeight() const {
    return m_properties ? m_properties->tabContentBrowserProperties.openMinHeight : 0;
}

void AirTabContainer::setOpenMinHeight(double height) {
    // With a bar of 90, writing 500 stores 410, and openMinHeight() then returns 410.
    if (m_properties) m_properties->tabContentBrowserProperties.openMinHeight = height - this->height();
}

void AirTabContainer::selectTabById(const QString &id, double seconds, double delay,
                                    const Callback<> &callback) {
    m_bar->selectTabById(id, seconds, delay, callback);
}

void AirTabContainer::tabChosen(const QString &id, bool wasSelected) {
    if (wasSelected) return close();
    // Calls off a close under way, whose end would otherwise hide the content chosen here.
    m_isClosing = false;
    m_browser->showContent(id);
}

void AirTabContainer::contentChanged(const QString &state) {
    // A content that finishes its fade during a close must not open the container again.
    if (m_isClosing) return;
    if (state == AirTabContentState::SHOW_COMPLETE) open();
}

void AirTabContainer::open() {
    m_isClosing = false;
    m_transitionStatus.dispatch(AirTabContainerState::OPEN);
    if (m_transition) m_transition->open(this, Handler{this, &AirTabContainer::opened}, shortOpening());
}

// Empty leaves the transition its own end. A greater y means a shorter way up: from 700 with an
// end at 100, a content of 400 stops at 300, while one of 800 would reach -100 and is held at 100.
std::optional<QPointF> AirTabContainer::shortOpening() const {
    const auto &start = m_transition->startCoordinates, &end = m_transition->endCoordinates;
    if (!m_properties->overrideTransitionEndCoordinates || !start || !end) return {};
    return QPointF(end->x(), std::max(end->y(), start->y() - m_browser->height()));
}

void AirTabContainer::opened() { m_transitionStatus.dispatch(AirTabContainerState::OPEN_COMPLETE); }

void AirTabContainer::close() {
    // Raised before the signal goes out, so that a listener that chooses a tab in answer can lower
    // it again.
    m_isClosing = true;
    m_transitionStatus.dispatch(AirTabContainerState::CLOSE);
    if (m_transition)
        m_transition->close(this, Handler{this, &AirTabContainer::closed});
    else
        m_browser->hideCurrentContent();
}

void AirTabContainer::closed() {
    m_transitionStatus.dispatch(AirTabContainerState::CLOSE_COMPLETE);
    // A tab chosen during the slide, or by a listener just now, keeps its content.
    if (!m_isClosing) return;
    m_browser->hideCurrentContent();
}

void AirTabContainer::dispose() {
    m_transitionStatus.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
