#pragma once

#include "configurator/b2c/recap/tabs/RecapTabContent.h"

namespace b2c {

// One item: its picture, what it is, what it costs.
class RecapSummaryListItemView : public MortiseSprite {
public:
    RecapSummaryListItemView(int width, const Ref<RecapListItemVO> &vo, bool isLastInList);

    const Ref<RecapListItemVO> &vo() const { return m_vo; }
    void updateThumb(); // shows the one that the item has by now
    double height() const override { return m_height; }

private:
    const Ref<RecapListItemVO> m_vo;
    const Ref<Bitmap> m_thumb = make<Bitmap>(nullptr, true);
    double m_height = 0;
};

// The first tab: what the car has, family by family.
class RecapSummaryView : public RecapTabContent {
public:
    void build(const RecapListVO &list, const std::optional<RecapNovataxVO> &novatax);
    void updateThumbs();
    double height() const override { return m_height; }

private:
    void addHeader(const AirConfiguratorTextVO &title);

    QList<Ref<RecapSummaryListItemView>> m_rows;
    double m_height = 0;
};

class B2CRecapSummaryMediator : public RecapTabContentMediator<RecapSummaryView> {
    void build() override;
    void refresh() override;
};

} // namespace b2c
