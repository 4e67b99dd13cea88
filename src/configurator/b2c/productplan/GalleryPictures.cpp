/*
 * Draws the gallery's items and lines up their small versions in a scrolling strip. An item starts
 * as a car's outline on a plain ground, and its picture fades in once pixels are handed over; a
 * thumbnail shrinks them first through pixelsToShow(). The strip tells a tap from a scroll and
 * reports the tapped index through clickSignal, but marks nothing itself: its owner answers with
 * selectIndex().
 */
#include "configurator/b2c/productplan/GalleryPictures.h"

#include "mortise/core/utils/ScaleUtil.h"

namespace b2c {

constexpr QRgb GROUND = 0xB2B2B2;
constexpr double VIDEO_LIGHT = 0.3; // what the darkening leaves

B2CProductPlanGalleryImage::B2CProductPlanGalleryImage(int index, bool isVideo, QSize size, double signScale)
    : index(index)
    , m_isVideo(isVideo) {
    auto &assets = MortiseAssetsManager::getInstance();
    addChild(assets.getBitmapBackground(GROUND, size.width(), size.height()));
    // Only the holder is tinted by expose(), so the play sign added after it keeps its full
    // brightness. The outline is the holder's first child, and hasPicture() relies on that when it
    // looks for a second.
    addChild(m_holder);
    m_holder->addChild(make<CarOutline>(size));
    if (isVideo) {
        const auto sign = assets.getAssetById(u"VideoPlayerBtnPlay"_s);
        sign->setScaleX(signScale);
        sign->setScaleY(signScale);
        sign->setX(half(size.width()));
        sign->setY(half(size.height()));
        addChild(sign);
    }
    expose(1, 0);
    // The rectangle crops the item and also keeps its size, which setBitmapData() reads back to
    // fit the picture.
    setScrollRect(QRectF(QPointF(), size));
    setMouseChildren(false);
    setCacheAsBitmap(true); // scaled and tinted once, then only moved
}

void B2CProductPlanGalleryImage::setBitmapData(const Ref<BitmapData> &pixels) {
    // Null stands for a picture that hasn't come yet, so the owner can offer all pictures again
    // after each arrival.
    if (!pixels || hasPicture()) return;
    const QSizeF size = scrollRect()->size();
    const auto picture = make<Bitmap>(pixelsToShow(pixels), true);
    ScaleUtil::scale(picture, size.width(), size.height());
    picture->setX(half(size.width() - picture->width()));
    picture->setY(half(size.height() - picture->height()));
    picture->setAlpha(0);
    m_holder->addChild(picture);
    tween(picture, 0.5).alpha(1);
}

void B2CProductPlanGalleryImage::expose(double exposure, double seconds) {
    // A selected film's thumbnail gets 1.3 * 0.3 = 0.39 of its light, a selected photo's 1.3.
    const double light = exposure * (m_isVideo ? VIDEO_LIGHT : 1);
    tween(m_holder, seconds).colorTransform({.red = light, .green = light, .blue = light});
}

void B2CProductPlanThumb::setSelected(bool selected) {
    // The strip calls this on all its thumbnails at each selection; those whose state stays the
    // same start no tween.
    if (std::exchange(m_selected, selected) != selected) expose(selected ? 1.3 : 1, 0.4);
}

Ref<BitmapData> B2CProductPlanThumb::pixelsToShow(const Ref<BitmapData> &pixels) const {
    // A fifth more pixels than the thumbnail covers: 100 wide at a fineness of 2 gives a copy 240
    // wide, its height following in proportion.
    const int enough = toInt(1.2 * width() * BitmapData::fineness());
    return make<BitmapData>(pixels->image().scaledToWidth(enough, Qt::SmoothTransformation));
}

// The strip

B2CProductPlanThumbsScroll::B2CProductPlanThumbsScroll() { resistsPastAnEnd = false; }

void B2CProductPlanThumbsScroll::updateDatas(const GalleryVO &gallery, QSizeF thumbSize, int windowWidth) {
    // Rounding the running position, not the width, keeps errors from adding up. Thumbnails of
    // 100.4 start at 0, 102, 205 and 307, so they are 100, 101 and 100 wide with gaps of exactly
    // 2.
    const auto left = [&](int index) { return qRound(index * (thumbSize.width() + MARGE_THUMB)); };
    for (int index = 0; index < gallery.count(); ++index) {
        const QSize size(left(index + 1) - MARGE_THUMB - left(index), toInt(thumbSize.height()));
        const auto thumb = make<B2CProductPlanThumb>(index, gallery.isVideo(index), size);
        thumb->setX(left(index));
        thumb->setButtonMode(true);
        thumb->addEventListener(TouchEvent::TOUCH_BEGIN, Handler{this, &B2CProductPlanThumbsScroll::touched});
        m_thumbs << thumb;
        addChild(thumb);
    }
    addEventListener(TouchEvent::TOUCH_END, Handler{this, &B2CProductPlanThumbsScroll::released});
    updateMask(windowWidth, thumbSize.height());
}

void B2CProductPlanThumbsScroll::touched(TouchEvent &event) {
    m_touch = GalleryTouch{event.touchPointID, event.stagePoint.x()};
    m_touchedIndex = event.target().as<B2CProductPlanThumb>()->index;
}

void B2CProductPlanThumbsScroll::released(TouchEvent &event) {
    const auto touch = std::exchange(m_touch, std::nullopt);
    if (touch && touch->isTap(event)) clickSignal.dispatch(m_touchedIndex);
}

void B2CProductPlanThumbsScroll::selectIndex(int index, bool bringIntoView) {
    for (const auto &thumb : m_thumbs) thumb->setSelected(thumb->index == index);
    const double left = m_thumbs[index]->x(), shownAt = left - scrollValue();
    // The left edge decides, so a thumbnail cut by the right border counts as in view. In a window
    // 700 wide scrolled to 300, one at 950 stays put, while one at 1020 moves the scroll to 1018.
    if (!bringIntoView || (shownAt >= 0 && shownAt <= scrollRect()->width())) return;
    stopScroll();
    setScrollValue(std::max(0.0, left - MARGE_THUMB));
}

} // namespace b2c
