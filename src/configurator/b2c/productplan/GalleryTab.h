#pragma once

#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/b2c/productplan/GalleryPictures.h"
#include "configurator/b2c/productplan/TabContent.h"

namespace b2c {

// Of the large picture and of a thumbnail, so that both fit into the open tab.
struct GallerySizes {
    static constexpr double RATIO_IMAGE = 1.6;
    static GallerySizes within(int width, int height, int count);

    QSize image;
    QSizeF thumb; // the strip makes whole pixels of it
};

// One large picture, which a finger drags to its neighbours, over the strip of all of them. At rest only the
// current item has a large picture.
class B2CProductPlanGalleryTabContentView : public B2CProductPlanAbstractTabContentView {
public:
    static constexpr int MARGE_BOTTOM = 50;

    QString pageId() const override { return AnalyticsPages::PRODUCT_PLAN_GALLERY; }
    void updateDatas(const Ref<GalleryVO> &gallery);
    void updateImages();
    int currentIndex() const { return m_index; }
    const Ref<B2CProductPlanThumbsScroll> &strip() const { return m_strip; }

    const Signal<QString> clickOpenVideoSignal; // the film's id
    const Signal<> touchSwipeSignal;

private:
    using Image = B2CProductPlanGalleryImage;

    void displayImage(int index, bool bringThumbIntoView = true);
    void addImage(int index); // unless it is there, or there is no such item
    void placeImages(double shift, double seconds = 0);
    void disposeHidedImageView();
    void settle();
    void thumbClicked(int index);
    void touchBegun(TouchEvent &event);
    void touchMoved(TouchEvent &event);
    void touchEnded(TouchEvent &event);

    Ref<GalleryVO> m_gallery;
    QSize m_imageSize;
    const Ref<MortiseSprite> m_area = make<MortiseSprite>();
    QList<Ref<Image>> m_images;
    const Ref<B2CProductPlanThumbsScroll> m_strip = make<B2CProductPlanThumbsScroll>();
    int m_index = 0;
    std::optional<GalleryTouch> m_touch;
};

class B2CProductPlanGalleryTabContentMediator : public B2CProductPlanAbstractTabContentMediator {
    Inject<B2CProductPlanGalleryTabContentView> m_view;

protected:
    B2CProductPlanAbstractTabContentView &content() override { return *m_view; }
    void fill() override;
    void updateImages() override { m_view->updateImages(); }
    void mapSignals() override;

private:
    void openVideo(const QString &id);
};

} // namespace b2c
