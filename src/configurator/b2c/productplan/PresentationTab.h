#pragma once

#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/b2c/productplan/TabContent.h"

namespace b2c {

// A title over a text.
class B2CProductPlanEditoView : public MortiseSprite {
public:
    B2CProductPlanEditoView(const EditoVO &edito, int width);
};

// As high as its picture makes it at that width; until it comes, a car's shape, as high as most pictures.
class B2CProductPlanImageView : public MortiseSprite {
public:
    explicit B2CProductPlanImageView(int width);

    void setBitmapData(const Ref<BitmapData> &pixels); // the first one stays

private:
    void showOutline(int height);

    const int m_width;
};

// The model's name and slogan over two columns, in which pictures and texts change sides from row to row.
class B2CProductPlanPresTabContentView : public B2CProductPlanAbstractTabContentView {
public:
    static constexpr int MARGE_COL = 30, MARGE_LINE = 50, NB_COL = 2;

    QString pageId() const override { return AnalyticsPages::PRODUCT_PLAN_PRESENTATION; }
    void updateDatas(const PresentationVO &presentation, QRgb titleColor);
    void updateImages();

private:
    int columnWidth() const { return toInt((width() - MARGE_COL) / NB_COL); }
    void addHeading(const PresentationVO &presentation, QRgb titleColor);
    void layout();

    Ref<GalleryVO> m_gallery;
    double m_rowsTop = 0;
    QList<Ref<B2CProductPlanImageView>> m_images; // in the gallery's order, one for each text at most
    QList<Ref<MortiseSprite>> m_cells;
};

class B2CProductPlanPresTabContentMediator : public B2CProductPlanAbstractTabContentMediator {
    Inject<B2CProductPlanPresTabContentView> m_view;

protected:
    B2CProductPlanAbstractTabContentView &content() override { return *m_view; }
    void fill() override;
    void updateImages() override { m_view->updateImages(); }
};

} // namespace b2c
