#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"

namespace air {

// A page of equal tiles, in rows that are centred on the stage, which scrolls when it is long.
class TileScroll : public MortiseSprite {
public:
    // In pixels. Those at the sides are the least that stays free.
    struct Margins {
        int leftRight, top, bottom;
        int x, y; // between tiles
    };

    TileScroll(const Margins &margins, double visibleHeight);

    // Each begins a new row, above the tile with that index. For the next setTiles().
    void addHeading(int index, const Ref<IDisplayObject> &heading);
    // Shows these, row by row, and one more thing below the last row. What it showed before and is not among
    // them is disposed.
    void setTiles(const QList<Ref<MortiseSprite>> &tiles, QSizeF tileSize,
                  const Ref<IDisplayObject> &below = {});

    const Ref<IAirScroll> &scroll() const { return m_scroll; }
    double left() const { return m_left; } // of the first column

private:
    double placeHeading(const Ref<IDisplayObject> &heading, double top); // where it ends

    const Margins m_margins;
    const Ref<IAirScroll> m_scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    const Ref<Sprite> m_ground = make<Sprite>(); // makes up the margins, and takes a drag anywhere
    QList<Ref<MortiseSprite>> m_tiles;
    QHash<int, Ref<IDisplayObject>> m_headings;
    double m_left = 0;
};

} // namespace air
