/*
 * Moves a bitmap of the content across the view in place of the content itself. Both slides begin
 * with standIn(), which ends a running slide, draws the bitmap and puts it in the view. Both end
 * with vanish(), and slideIn() then adds the live content, so the bitmap gives way before the
 * content comes back.
 */
#include "configurator/air/component/menu/MenuSlide.h"

namespace air {

MenuSlide::MenuSlide(MortiseSprite *view, const Ref<MortiseSprite> &content)
    : m_view(view)
    , m_content(content) {}

void MenuSlide::slideIn(bool fromLeft, double seconds, double delay) {
    if (isRetired()) return;
    standIn();
    setX(outside(fromLeft));
    tween(this, seconds).x(m_rest).delay(delay).onComplete(Handler{this, [this] {
                                                                       vanish();
                                                                       m_view.lock()->addChild(m_content);
                                                                   }});
}

void MenuSlide::slideOut(bool toLeft, double seconds, double delay, const Callback<> &done) {
    if (isRetired()) return;
    // Read first, since standIn() takes the content out and puts the bitmap in.
    const bool wasAtRest = bool(m_content->parent()), wasMoving = bool(parent());
    standIn();
    // A bitmap caught in mid-slide goes on from where it is. Content that wasn't in starts
    // outside, so nothing crosses the view but done is still called.
    if (!wasMoving) setX(wasAtRest ? m_rest : outside(toLeft));
    tween(this, seconds).x(outside(toLeft)).delay(delay).onComplete(Handler{this, [this, done] {
                                                                                vanish();
                                                                                done();
                                                                            }});
}

void MenuSlide::vanish() {
    Tween::killAll(this);
    if (const auto view = m_content->parent()) view->removeChild(m_content);
    if (const auto view = parent()) {
        view->removeChild(this);
        view->setMouseEnabled(m_viewTakesInput);
    }
    MortiseSprite::disposeBitmap(this);
}

void MenuSlide::standIn() {
    // Gives the view its own mouse setting back before that is read below; otherwise the true set
    // by a running slide would be stored as the view's.
    vanish();
    const QRect area = m_content->getBounds().toAlignedRect();
    if (!area.isEmpty()) {
        setBitmapData(make<BitmapData>(area.width(), area.height(), true, MortiseAssetsManager::CLEAR));
        bitmapData()->draw(m_content, {.matrix = QTransform::fromTranslate(-area.x(), -area.y())});
    }
    // Bounds may begin off the origin: content at x 10 whose bounds start at -4 has its bitmap
    // rest at 6.
    m_rest = m_content->x() + area.x();
    setY(m_content->y() + area.y());
    const auto view = m_view.lock();
    view->addChild(this);
    m_viewTakesInput = view->mouseEnabled();
    view->setMouseEnabled(true); // what moves lets no tap through
}

void MenuSlide::dispose() {
    vanish();
    m_content->dispose();
    IDisposable::dispose();
}

} // namespace air
