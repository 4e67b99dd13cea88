#pragma once

#include "configurator/air/component/grid/AirGridList.h"
#include "configurator/b2c/electric/ElvoGridItemVO.h"

namespace b2c {

// A service: its whole name, a description that unfolds over the picture, and its price a month.
class AirElvoGridVisualItem : public AirGridVisualItem {
public:
    static constexpr int MAX_LINE_DESCRIPTION = 3;

    void created() override;
    void setup(const ElvoGridItemVO &item);

protected:
    double layOutBand() override;
    void foldLabel() override;
    double unfoldedHeight() const override;
    void placeBand() override;
    QString symbolOf(AirGridItemState state) const override;
    bool takesTaps() const override;

private:
    const Ref<AirConfiguratorText> m_description = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_ruledOut = make<AirConfiguratorText>(); // says why there is no price
};

// Its items are ElvoGridItemVO.
class AirElvoGridList : public AirGridList {
public:
    AirElvoGridList(double width, double height, int columns, int rows);
    void refreshItemsState(const List<GridItemVO> &items) override; // their prices too

protected:
    Ref<Cell> createItem(const GridItemVO &item) override;
};

} // namespace b2c
