/*
 * Shows one tab content at a time over a ground that is resized to suit it. showContent hides the
 * current content, then finds or makes the next and adds it. From there the content drives things
 * through the shared m_stateStatus signal: stateChanged fits the ground, shows the content once it
 * is ready, and removes one whose fading out is complete.
 */
#include "configurator/air/component/tabs/AirTabContentBrowser.h"

namespace air {

AirTabContentBrowser::AirTabContentBrowser(const Ref<AirTabContainerProperties> &properties)
    : m_properties(properties)
    , m_background(MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::WHITE, 1, 1)) {
    m_background->setHeight(this->properties().minHeight);
    addChild(m_background);
    m_stateStatus.add(Handler{this, &AirTabContentBrowser::stateChanged});
}

void AirTabContentBrowser::mapContent(const QString &id, const Ref<AirTabAbstractContent> &content) {
    content->setStateSignal(m_stateStatus);
    m_contents[id] = content;
}

void AirTabContentBrowser::showContent(const QString &id) {
    hideCurrentContent();
    // A content made from its class is kept in m_contents, so it is made once; an id with neither
    // content nor class leaves nothing wanted.
    if (!m_contents.contains(id) && m_classes.value(id))
        mapContent(id, m_classes[id].make().as<AirTabAbstractContent>());
    m_wanted = m_contents.value(id);
    if (!m_wanted) return;
    // One that is still fading out enters anew, so that it reports ready again.
    Tween::killAll(m_wanted);
    if (m_wanted->parent()) removeChild(m_wanted);
    m_wanted->setY(toInt(properties().marginTop));
    addChild(m_wanted);
}

void AirTabContentBrowser::hideCurrentContent() {
    // m_wanted is emptied before hide(), so a HIDE_COMPLETE sent from within it already finds
    // nothing wanted and lets the ground shrink.
    if (const auto content = std::exchange(m_wanted, nullptr)) content->hide();
}

void AirTabContentBrowser::stateChanged(const QString &state, const Ref<AirTabAbstractContent> &content) {
    if (state == AirTabContentState::HIDE_COMPLETE) {
        if (content->parent()) removeChild(content);
        if (!m_wanted) m_background->setHeight(properties().minHeight);
    }
    // A slow content can get ready when the visitor has gone on to another.
    if (content != m_wanted || state == AirTabContentState::SHOW || state == AirTabContentState::HIDE) return;
    fitBackground(content->height());
    if (state != AirTabContentState::READY) return;
    content->setX(half(properties().width - content->width()));
    content->show();
}

void AirTabContentBrowser::fitBackground(double contentHeight) {
    const AirTabContentBrowserProperties &p = properties();
    const double margins = p.marginTop + p.marginBottom;
    m_background->setWidth(p.width);
    // openMinHeight excludes the margins, minHeight includes them: content 200, openMinHeight 300,
    // margins 40 and minHeight 100 give 340.
    m_background->setHeight(std::max(std::max(contentHeight, p.openMinHeight) + margins, p.minHeight));
}

void AirTabContentBrowser::dispose() {
    // The handlers go first, so that states reported while the contents are disposed of no longer
    // reach stateChanged.
    m_stateStatus.removeAll();
    m_wanted = nullptr;
    for (const auto &content : std::exchange(m_contents, {})) {
        if (content->parent()) removeChild(content);
        content->dispose();
    }
    MortiseSprite::dispose();
}

} // namespace air
