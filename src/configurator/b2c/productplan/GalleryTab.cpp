/*
 * Shows one large picture that slides to its neighbours, in step with the strip of thumbnails
 * below. Taps on the strip and swipes on the picture both end in displayImage(), which adds the
 * wanted picture beside the present one, makes it current and slides the row; the end of the slide
 * removes the others. A drag moves the same row without changing the current index until the
 * finger lifts. The mediator hands over the gallery, starts the loading, and turns the view's
 * signals into tracking and film launches.
 */
#include "configurator/b2c/productplan/GalleryTab.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/b2c/videoplayer/AirVideoEvent.h"

namespace b2c {

using View = B2CProductPlanGalleryTabContentView;
using Strip = B2CProductPlanThumbsScroll;

// The last thumbnail of a page is cut, to show that the strip goes on. Where it doesn't, all of them together
// are as wide as the picture; of one or two that would leave mere slices.
GallerySizes GallerySizes::within(int width, int height, int count) {
    // For 1046 by 600 and ten items, even is 149 and a thumbnail 1120.5 / 7, so 160 by 100. That
    // leaves a room of 500, and the picture shrinks from the full width to 800 by 500.
    const int even = width / Strip::NB_THUMB_BY_PAGE;
    const int thumbWidth = toInt((width + even / 2.0) / Strip::NB_THUMB_BY_PAGE);
    const QSize thumb(thumbWidth, toInt(thumbWidth / RATIO_IMAGE));
    QSize image(width, toInt(width / RATIO_IMAGE));
    const int room = height - thumb.height();
    if (image.height() > room) image = {toInt(room * RATIO_IMAGE), room};
    if (count < 3 || count > Strip::NB_THUMB_BY_PAGE) return {image, thumb};
    // Four items under a picture 800 wide get 802 / 4 - 2 = 198.5 each, and with three gaps of 2
    // they fill the 800. Their height would be 124, but is held to the 100 left in a tab 600 high.
    const double share = 1.0 * (image.width() + Strip::MARGE_THUMB) / count - Strip::MARGE_THUMB;
    return {image, QSizeF(share, std::min(toInt(share / RATIO_IMAGE), height - image.height()))};
}

// Runs once per view, as it adds listeners and children, and needs a gallery with at least one
// item. displayImage(0) comes last because it uses the gallery, the picture size and the filled
// strip.
void B2CProductPlanGalleryTabContentView::updateDatas(const Ref<GalleryVO> &gallery) {
    // On a phone the picture is far narrower than the page, and thumbnails sized by the page would eat it.
    const double room = DeviceProfile::current().isPhone ? std::min(width(), 1.65 * minHeight()) : width();
    const auto sizes = GallerySizes::within(toInt(room), toInt(minHeight()), gallery->count());
    m_gallery = gallery;
    m_imageSize = sizes.image;
    m_area->setScrollRect(QRectF(QPointF(), m_imageSize));
    m_area->setX(half(width() - m_imageSize.width()));
    m_area->addEventListener(TouchEvent::TOUCH_BEGIN, Handler{this, &View::touchBegun});
    m_strip->updateDatas(*gallery, sizes.thumb, m_imageSize.width());
    m_strip->setX(m_area->x());
    m_strip->setY(m_imageSize.height() + Strip::MARGE_THUMB);
    m_strip->clickSignal.add(Handler{this, &View::thumbClicked});
    addChild(m_area);
    addChild(m_strip);
    setHeightWithoutFooter(m_strip->y() + sizes.thumb.height() + MARGE_BOTTOM);
    displayImage(0);
}

void B2CProductPlanGalleryTabContentView::updateImages() {
    for (const auto &thumb : m_strip->listThumbs()) thumb->setBitmapData(m_gallery->picture(thumb->index));
    for (const auto &image : m_images) image->setBitmapData(m_gallery->picture(image->index));
}

// The large pictures

void B2CProductPlanGalleryTabContentView::displayImage(int index, bool bringThumbIntoView) {
    // The new picture is placed against the old row before anything moves. From item 2 to 3 at a
    // width of 800, it starts at 800 and both then slide left by 800.
    addImage(index);
    m_index = index;
    m_strip->selectIndex(index, bringThumbIntoView);
    placeImages(0, 0.4);
}

void B2CProductPlanGalleryTabContentView::addImage(int index) {
    const auto isIt = [index](const Ref<Image> &image) { return image->index == index; };
    if (index < 0 || index >= m_gallery->count() || std::any_of(m_images.begin(), m_images.end(), isIt))
        return;
    const auto image = make<Image>(index, m_gallery->isVideo(index), m_imageSize);
    // The first picture serves as the reference wherever a drag or slide has taken it, so the new
    // one joins the row without a gap. With no picture there yet, it stays at 0.
    if (!m_images.isEmpty())
        image->setX(m_images[0]->x() + (index - m_images[0]->index) * m_imageSize.width());
    image->setButtonMode(m_gallery->isVideo(index));
    image->setBitmapData(m_gallery->picture(index));
    m_images << image;
    m_area->addChildAt(image, 0);
}

// At the end of a slide those out of sight go.
void B2CProductPlanGalleryTabContentView::placeImages(double shift, double seconds) {
    for (const auto &image : m_images) {
        // A tween still running would pull against the new position.
        Tween::killAll(image);
        // Just the current picture carries the clean-up, so it runs once per slide. A drag passes
        // no seconds and keeps its neighbours, which it still needs.
        const bool tidiesUp = seconds > 0 && image->index == m_index;
        tween(image, seconds)
            .x((image->index - m_index) * m_imageSize.width() + shift)
            .onComplete(tidiesUp ? Handler{this, &View::disposeHidedImageView} : Callback<>());
    }
}

void B2CProductPlanGalleryTabContentView::disposeHidedImageView() {
    m_images.removeIf([this](const Ref<Image> &image) {
        // The current picture is kept, so after settle() it is the sole entry and m_images[0] can
        // be used without a test.
        if (image->index == m_index) return false;
        m_area->removeChild(image);
        image->dispose();
        return true;
    });
}

// Ends a slide at once, so that no picture that only played a neighbour is taken for one.
void B2CProductPlanGalleryTabContentView::settle() {
    placeImages(0);
    disposeHidedImageView();
}

// However far the item lies, the slide covers one picture: the present one plays its neighbour.
void B2CProductPlanGalleryTabContentView::thumbClicked(int index) {
    settle();
    // From item 2 to 6, the present picture is renumbered 5. The new one then starts one width to
    // its right, and the old one leaves to the left and is removed when the slide ends.
    if (std::abs(index - m_index) > 1) m_images[0]->index = index > m_index ? index - 1 : index + 1;
    displayImage(index, false);
}

void B2CProductPlanGalleryTabContentView::touchBegun(TouchEvent &event) {
    event.stopPropagation(); // the page doesn't scroll
    // A second finger is ignored until the first has lifted.
    if (m_touch) return;
    settle();
    m_touch = GalleryTouch{event.touchPointID, event.stagePoint.x()};
    // Listening on the stage follows the finger even after it has left the picture.
    stage()->addEventListener(TouchEvent::TOUCH_MOVE, Handler{this, &View::touchMoved});
    stage()->addEventListener(TouchEvent::TOUCH_END, Handler{this, &View::touchEnded});
}

void B2CProductPlanGalleryTabContentView::touchMoved(TouchEvent &event) {
    if (!m_touch || event.touchPointID != m_touch->id) return;
    const int way = m_touch->wayTo(event), width = m_imageSize.width();
    // A finger moving right uncovers the previous item. If it turns back, the other neighbour
    // joins and the first one stays.
    addImage(m_index + (way > 0 ? -1 : 1));
    // The row moves at most one width, and not at all towards a missing neighbour: on the last
    // item a way of -120 is clamped to 0.
    placeImages(std::clamp(way, m_index + 1 < m_gallery->count() ? -width : 0, m_index > 0 ? width : 0));
}

void B2CProductPlanGalleryTabContentView::touchEnded(TouchEvent &event) {
    if (!m_touch || event.touchPointID != m_touch->id) return;
    const GalleryTouch touch = *std::exchange(m_touch, std::nullopt);
    const int way = touch.wayTo(event), next = m_index + (way > 0 ? -1 : 1);
    // A swipe past either end, or one within the reach of a tap, falls through to settle() and the
    // picture returns to its place. A real swipe slides on from where the finger left it.
    if (std::abs(way) > tapReach() && next >= 0 && next < m_gallery->count()) {
        displayImage(next);
        return touchSwipeSignal.dispatch();
    }
    settle();
    const bool isLifted = event.target().is<Image>(); // a touch that the system cancels ends on the stage
    if (isLifted && touch.isTap(event) && m_gallery->isVideo(m_index))
        clickOpenVideoSignal.dispatch(m_gallery->video(m_index).id);
}

// The mediator

void B2CProductPlanGalleryTabContentMediator::fill() {
    // The items must exist before the loading starts, so that arriving pictures find somewhere to
    // go.
    m_view->updateDatas(m_model->getCategoryVo<GalleryVO>());
    m_model->startLoadImages();
}

void B2CProductPlanGalleryTabContentMediator::mapSignals() {
    // The signals carry different values or none; the handler takes no argument, so one helper
    // serves them all.
    const auto track = [this](const auto &signal, const QString &id) {
        signal.add(Handler{this, [id] { AirAnalyticsHelper::trackEvent(id); }});
    };
    track(m_view->strip()->clickSignal, AnalyticsEvents::GALLERY_SHOW_IMAGE);
    track(m_view->strip()->scrollSignal(), AnalyticsEvents::GALLERY_PAGINATION_SWYPE);
    track(m_view->touchSwipeSignal, AnalyticsEvents::GALLERY_IMAGE_SWYPE);
    m_view->clickOpenVideoSignal.add(Handler{this, &B2CProductPlanGalleryTabContentMediator::openVideo});
}

void B2CProductPlanGalleryTabContentMediator::openVideo(const QString &id) {
    dispatchToModules<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO, m_model->getVideoUrl(id));
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::GALLERY_PLAY_VIDEO);
}

} // namespace b2c
