#pragma once

#include "configurator/air/component/scroll/AirScrollX.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/b2c/productplan/ProductPlanDocument.h"

namespace b2c {

// What counts as a tap in the gallery.
struct GalleryTouch {
    static constexpr double LONGEST = 300; // milliseconds

    int wayTo(const TouchEvent &event) const { return toInt(event.stagePoint.x() - x); }
    bool isTap(const TouchEvent &end) const {
        return std::abs(wayTo(end)) <= tapReach() && Clock::now() - time < LONGEST;
    }

    int id;
    double x; // on the stage
    double time = Clock::now();
};

// One item: a car's shape until its picture covers it. A film's is darkened, and bears the sign to play it.
class B2CProductPlanGalleryImage : public MortiseSprite {
public:
    B2CProductPlanGalleryImage(int index, bool isVideo, QSize size, double signScale = 1);

    void setBitmapData(const Ref<BitmapData> &pixels); // the first one stays
    bool hasPicture() const { return m_holder->numChildren() > 1; }

    int index;

protected:
    virtual Ref<BitmapData> pixelsToShow(const Ref<BitmapData> &pixels) const { return pixels; }
    void expose(double exposure, double seconds); // 1 shows the picture as it is

private:
    const bool m_isVideo;
    const Ref<Sprite> m_holder = make<Sprite>();
};

// Keeps a small copy of its picture, and is brighter while it is selected.
class B2CProductPlanThumb : public B2CProductPlanGalleryImage {
public:
    B2CProductPlanThumb(int index, bool isVideo, QSize size)
        : B2CProductPlanGalleryImage(index, isVideo, size, 0.6) {}

    bool selected() const { return m_selected; }
    void setSelected(bool selected);

protected:
    Ref<BitmapData> pixelsToShow(const Ref<BitmapData> &pixels) const override;

private:
    bool m_selected = false;
};

// The items side by side.
class B2CProductPlanThumbsScroll : public AirScrollX {
public:
    static constexpr int NB_THUMB_BY_PAGE = 7, MARGE_THUMB = 2;

    B2CProductPlanThumbsScroll();

    void updateDatas(const GalleryVO &gallery, QSizeF thumbSize, int windowWidth); // once
    void selectIndex(int index, bool bringIntoView = false);
    const QList<Ref<B2CProductPlanThumb>> &listThumbs() const { return m_thumbs; }

    const Signal<int> clickSignal;

private:
    void touched(TouchEvent &event);
    void released(TouchEvent &event);

    QList<Ref<B2CProductPlanThumb>> m_thumbs;
    std::optional<GalleryTouch> m_touch;
    int m_touchedIndex = 0;
};

} // namespace b2c
