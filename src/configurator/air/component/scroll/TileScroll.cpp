/*
 * Lays tiles out in centred rows inside a vertical scroll, with optional headings between rows and
 * one object below. Headings are only stored and added by addHeading(); setTiles() gives them
 * their places, so they have to be registered before it. Each setTiles() computes the whole layout
 * anew, redraws the ground and then has the scroll measure the result.
 */
#include "configurator/air/component/scroll/TileScroll.h"

#include "configurator/air/core/model/AirColorConst.h"

namespace air {

TileScroll::TileScroll(const Margins &margins, double visibleHeight)
    : m_margins(margins) {
    m_scroll->init(visibleHeight);
    m_scroll->addChild(m_ground);
    addChild(m_scroll);
}

void TileScroll::addHeading(int index, const Ref<IDisplayObject> &heading) {
    m_headings[index] = heading;
    m_scroll->addChild(heading);
}

// A hairline leads from its words to the grid's right edge.
double TileScroll::placeHeading(const Ref<IDisplayObject> &heading, double top) {
    heading->setX(m_left);
    heading->setY(top);
    const int from = toInt(m_left + heading->width() + 2 * m_margins.x);
    const int to = toInt(MortiseAssetsManager::getInstance().stageWidth() - m_left);
    m_ground->graphics().beginFill(AirColorConst::GREY_LIGHT);
    m_ground->graphics().drawRect(from, toInt(top + heading->height() * 0.55), std::max(0, to - from), 1);
    return toInt(top + heading->height());
}

void TileScroll::setTiles(const QList<Ref<MortiseSprite>> &tiles, QSizeF tileSize,
                          const Ref<IDisplayObject> &below) {
    // Stores the new list while walking the old one, so a tile that is in both stays alive.
    for (const auto &former : std::exchange(m_tiles, tiles))
        if (!tiles.contains(former)) {
            m_scroll->removeChild(former);
            former->dispose();
        }

    const double stageWidth = MortiseAssetsManager::getInstance().stageWidth();
    const int stepX = toInt(tileSize.width() + m_margins.x), stepY = toInt(tileSize.height() + m_margins.y);
    // The last column needs no gap, hence the added margin. A stage of 1000, side margins of 50, a
    // gap of 10 and tiles 200 wide give 910 / 210, so 4 columns, and a left edge of (1000 - 840 +
    // 10) / 2 = 85.
    const int columns = std::max(1, toInt((stageWidth - 2 * m_margins.leftRight + m_margins.x) / stepX));
    m_left = toInt((stageWidth - columns * stepX + m_margins.x) / 2);

    Graphics &ground = m_ground->graphics();
    // Has to happen before the loop, as placeHeading() draws its hairlines into the same graphics.
    ground.clear();
    double top = m_margins.top, bottom = top;
    for (int index = 0, column = 0; index < tiles.size(); ++index, ++column) {
        const auto heading = m_headings.value(index);
        // The first tile is left out because top already stands at its row.
        if (index > 0 && (heading || column == columns)) {
            top += stepY;
            column = 0;
        }
        if (heading) top = placeHeading(heading, top);
        tiles[index]->setX(m_left + column * stepX);
        tiles[index]->setY(top);
        m_scroll->addChild(tiles[index]);
        bottom = tiles[index]->y() + tileSize.height();
    }
    if (below) {
        below->setX(m_left);
        below->setY(toInt(bottom + m_margins.y));
        m_scroll->addChild(below);
        bottom = below->y() + below->height();
    }

    // Invisible, but it gives the content its full height with the bottom margin, so it is drawn
    // before update() measures.
    ground.beginFill(0, 0);
    ground.drawRect(0, 0, stageWidth, bottom + m_margins.bottom);
    m_scroll->update();
}

} // namespace air
