#include "configurator/air/component/scroll/TileScroll.h"

namespace air {

TileScroll::TileScroll(const Margins &margins, double visibleHeight)
    : m_margins(margins) {
    m_scroll->init(visibleHeight);
    m_scroll->addChild(m_ground);
    addChild(m_scroll);
}

void TileScroll::setTiles(const QList<Ref<MortiseSprite>> &tiles, QSizeF tileSize,
                          const Ref<IDisplayObject> &below) {
    for (const auto &former : std::exchange(m_tiles, tiles))
        if (!tiles.contains(former)) {
            m_scroll->removeChild(former);
            former->dispose();
        }

    const double stageWidth = MortiseAssetsManager::getInstance().stageWidth();
    const int stepX = toInt(tileSize.width() + m_margins.x), stepY = toInt(tileSize.height() + m_margins.y);
    const int columns = std::max(1, toInt((stageWidth - 2 * m_margins.leftRight + m_margins.x) / stepX));
    m_left = toInt((stageWidth - columns * stepX + m_margins.x) / 2);

    double bottom = m_margins.top;
    for (int index = 0; index < tiles.size(); ++index) {
        const int row = index / columns;
        tiles[index]->setX(m_left + index % columns * stepX);
        tiles[index]->setY(m_margins.top + row * stepY);
        m_scroll->addChild(tiles[index]);
        bottom = tiles[index]->y() + tileSize.height();
    }
    if (below) {
        below->setX(m_left);
        below->setY(toInt(bottom + m_margins.y));
        m_scroll->addChild(below);
        bottom = below->y() + below->height();
    }

    Graphics &ground = m_ground->graphics();
    ground.clear();
    ground.beginFill(0, 0);
    ground.drawRect(0, 0, stageWidth, bottom + m_margins.bottom);
    m_scroll->update();
}

} // namespace air
