/*
 * Cuts a list of tiles into pages and loads their pictures one page after another. Each page gets
 * a loader queue of its own, and the end of that queue announces the page and starts the next, so
 * pages come strictly in order. Pictures find their tile by key, and listeners follow through
 * ChooserGridEvent. The pages and the current queue number are the shared state, and both are
 * emptied before new tiles are taken.
 */
#include "configurator/b2c/range/AirCarChooserGridModel.h"

#include "configurator/air/core/view/CarOutline.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace b2c {

constexpr double IMAGE_BYTES = 500;

// Fourteen tiles make pages of 6, 6 and 2. PARSE_COMPLETE goes out before loading starts, because
// a first page without pictures sends PAGE_LOADED from within loadPage. An empty list gives no
// pages, yet still sends PAGE_LOADED once, with an empty pool.
void AirCarChooserGridModel::paginate(const Page &tiles) {
    clear();
    for (qsizetype first = 0; first < tiles.size(); first += MAX_PER_PAGE)
        m_pages << tiles.mid(first, MAX_PER_PAGE);
    dispatch<ChooserGridEvent>(ChooserGridEvent::PARSE_COMPLETE);
    loadPage(0);
}

Ref<AirChooserGridVO> AirCarChooserGridModel::getChooserByKey(const QString &key) const {
    for (const Page &page : m_pages)
        for (const auto &tile : page)
            if (tile->key == key) return tile;
    return {};
}

// Three tiles to a row and at most two rows: 2 tiles take two widths and one row, 4 take three
// widths and two rows.
QRectF AirCarChooserGridModel::getDimensions(int count) {
    const QSizeF tile = AirChooserGridVO::itemSize();
    return {0, 0, std::min(count, 3) * tile.width(), (count < 4 ? 1 : 2) * tile.height()};
}

void AirCarChooserGridModel::loadPage(int index) {
    Page pictured = m_pages.value(index);
    pictured.removeIf([](const auto &tile) { return tile->imagePath.isEmpty(); });
    // With no picture to wait for, no queue would ever report its end, so the page counts as
    // loaded at once and the chain goes on.
    if (pictured.isEmpty()) return pageLoaded(index);

    m_queue =
        m_loader->createQueue(make<MortiseResponder>(Handler{this, [this, index] { pageLoaded(index); }}));
    const auto responder =
        make<MortiseResponder>(Handler{this, &AirCarChooserGridModel::imageLoaded}, nullptr,
                               Handler{this, &AirCarChooserGridModel::imageFailed});
    for (const auto &tile : pictured)
        m_loader->append(m_queue, {.url = ConfiguratorLoadingUtil::getUrl(tile->imagePath)}, responder,
                         tile->key, IMAGE_BYTES);
    m_loader->startQueue(m_queue);
}

// The finished queue must go first, since loadPage overwrites m_queue with the next one.
void AirCarChooserGridModel::pageLoaded(int index) {
    endQueue();
    dispatch<ChooserGridEvent>(ChooserGridEvent::PAGE_LOADED, m_pages.value(index));
    if (index + 1 < m_pages.size()) loadPage(index + 1);
}

void AirCarChooserGridModel::imageLoaded(Ref<MortiseLoaderResult> image) {
    image->content->setSmoothing(true);
    if (const auto tile = getChooserByKey(image->id)) tile->image = image->content;
    dispatch<ChooserGridEvent>(ChooserGridEvent::LOADED, Page(), image->id, image->content);
}

// The outline travels in the event only; the tile's image stays null.
void AirCarChooserGridModel::imageFailed(Ref<MortiseLoaderResult> image) {
    dispatch<ChooserGridEvent>(ChooserGridEvent::LOADED, Page(), image->id,
                               CarOutline::picture(AirChooserGridVO::imgSize()));
}

void AirCarChooserGridModel::endQueue() {
    if (m_queue) m_loader->disposeQueue(std::exchange(m_queue, 0));
}

// Pages and images are detached before the bitmaps are disposed, so a tile still held elsewhere
// shows null and not a disposed bitmap.
void AirCarChooserGridModel::clear() {
    endQueue();
    for (const Page &page : std::exchange(m_pages, {}))
        for (const auto &tile : page)
            if (tile->image) MortiseSprite::disposeBitmap(std::exchange(tile->image, nullptr));
}

void AirCarChooserGridModel::dispose() {
    clear();
    ConfiguratorActor::dispose();
}

} // namespace b2c
