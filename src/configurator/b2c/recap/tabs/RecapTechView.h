#pragma once

#include "configurator/air/component/accordion/AirAccordion.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/recap/tabs/RecapTabContent.h"

namespace b2c {

// The figures of one group, and the pictures among them that have come, by id.
class AirRecapAccordionContent : public MortiseSprite, public virtual IAirAccordionContent {
public:
    using Pictures = QHash<QString, Ref<BitmapData>>;

    AirRecapAccordionContent(const AirTechSpecGroupVo &group, int width, const Pictures &pictures);

    bool interaction() const override { return m_interaction; }
    double height() const override { return m_height; }

private:
    void addFigure(const AirLabelDataVo &figure);
    void addPicture(const AirTextImageDataVo &block, const Ref<BitmapData> &pixels);
    void addLegal(const QString &markup);

    const int m_width;
    double m_height = 0;
    bool m_interaction = false;
};

// The third tab: the technical data, as an accordion. It comes and goes without a fade.
class RecapTechView : public RecapTabContent {
public:
    void init();
    void update(const AirTechSpecVo &data); // all groups closed
    void setBitmapData(const QString &id, const Ref<BitmapData> &pixels);
    const Ref<AirAccordion> &accordion() const { return m_accordion; }

    void show(double, double, const Callback<> &callback) override { RecapTabContent::show(0, 0, callback); }
    void hide(double, double, const Callback<> &callback) override { RecapTabContent::hide(0, 0, callback); }

private:
    Ref<AirRecapAccordionContent> contentOf(const AirTechSpecGroupVo &group) const;

    Ref<AirAccordion> m_accordion;
    AirTechSpecVo m_data;
    AirRecapAccordionContent::Pictures m_pictures;
};

class B2CRecapTechMediator : public RecapTabContentMediator<RecapTechView> {
    void build() override { m_view->init(); }
    void refresh() override;
    void pictureLoaded(AirImageLoadEvent &event);
};

} // namespace b2c
