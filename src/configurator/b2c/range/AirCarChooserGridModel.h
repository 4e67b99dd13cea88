/*
 * Declares a paged model of the range and the single event type by which it reports. Records enter
 * through parseData, become tiles and then pages, and picture loading follows without another
 * call. Listeners hear first that the pages exist, then of each picture and each finished page.
 */
#pragma once

#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/multilang/AirMultiLangModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/range/AirChooserGridVO.h"

// For editions that turn pages. No screen here uses it: see CarChooserModel.
namespace b2c {

// One class serves all three types; fields that a type does not use keep their empty defaults.
// LOADED is also sent for a picture that failed, with an outline as its bitmap.
class ChooserGridEvent : public Event {
public:
    static inline const QString PARSE_COMPLETE = u"ChooserGridParseComplete"_s;
    static inline const QString PAGE_LOADED = u"ChooserGridMinimumLoaded"_s; // with its pool
    static inline const QString LOADED = u"ChooserGridEventLoaded"_s;        // with key and bitmap

    explicit ChooserGridEvent(const QString &type, const QList<Ref<AirChooserGridVO>> &pool = {},
                              const QString &key = {}, const Ref<Bitmap> &bitmap = {})
        : Event(type)
        , pool(pool)
        , key(key)
        , bitmap(bitmap) {}

    const QList<Ref<AirChooserGridVO>> pool;
    const QString key;
    const Ref<Bitmap> bitmap;
};

// Families or models in pages of six, whose pictures load page after page.
class AirCarChooserGridModel : public ConfiguratorActor {
public:
    using Page = QList<Ref<AirChooserGridVO>>;
    // getDimensions lays a page out as two rows of three, so a change here needs a change there.
    static constexpr int MAX_PER_PAGE = 6;

    // Takes either kind of record because the tile has a constructor for both. A new call replaces
    // the earlier pages and disposes their pictures.
    template <class FamilyOrModel> void parseData(const List<FamilyOrModel> &records) {
        Page tiles;
        for (const auto &record : records) tiles << make<AirChooserGridVO>(record);
        paginate(tiles);
    }

    const QList<Page> &getAllPages() const { return m_pages; }
    QString getCurrentFamilyLabel() const { return m_range->currentFamilyLabel(); }
    // Null when no tile has the key; with duplicates the first one wins.
    Ref<AirChooserGridVO> getChooserByKey(const QString &key) const;
    Ref<Bitmap> getBitmapOfSelectedLang() const { return m_languages->getCurrenLangBitmap(); }
    static QRectF getDimensions(int count); // of a page with so many tiles

    void dispose() override;

private:
    void paginate(const Page &tiles);
    void loadPage(int index);
    void pageLoaded(int index);
    void imageLoaded(Ref<MortiseLoaderResult> image);
    void imageFailed(Ref<MortiseLoaderResult> image);
    void endQueue();
    void clear();

    Inject<AirCarChooserModel> m_range;
    Inject<IAirImagesLoaderService> m_loader;
    Inject<AirMultiLangModel> m_languages;
    QList<Page> m_pages;
    // Zero means that no queue is open.
    int m_queue = 0;
};

} // namespace b2c
