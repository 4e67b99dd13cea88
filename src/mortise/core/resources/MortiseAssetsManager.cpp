/*
 * Scales mockup lengths to the stage, creates symbols by name and turns display objects into
 * bitmaps, with or without a shadow. init() has to come first, since the stage's size is asked of
 * the helper it sets. Pictures are drawn by getBitmapDataFromDisplayObject(), those with a shadow
 * by bake(), and a shadowed ground is a small baked box that grownInTheMiddle() enlarges. Coloured
 * pixels and one full-screen picture are kept between calls.
 */
#include "mortise/core/resources/MortiseAssetsManager.h"

#include "platform/display/SymbolLibrary.h"

namespace mortise {

MortiseAssetsManager &MortiseAssetsManager::getInstance() {
    static auto *instance = new MortiseAssetsManager;
    return *instance;
}

void MortiseAssetsManager::init(const Ref<Stage> &stage, const AssetsSettings &settings) {
    m_stage = stage;
    m_settings = settings;
    // After m_stage is set, because setStageHelper() hands that stage to the helper.
    setStageHelper(make<StageHelperBase>());
}

void MortiseAssetsManager::setStageHelper(const Ref<IStageHelper> &helper) {
    m_stageHelper = helper;
    m_stageHelper->setStage(m_stage);
}

bool MortiseAssetsManager::deviceIsLandscapeOriented() const {
    return m_stage->orientation() == u"upsideDown";
}

// On a stage of 2048 × 1152 with the default settings, 100 becomes 200 here but 150 by height, so
// a square measured with both is no longer square.
double MortiseAssetsManager::getAssetValueRelativeToScreenWidth(double value) const {
    return value * (stageWidth() / m_settings.mockup.width()) * m_settings.scaleFactor;
}

double MortiseAssetsManager::getAssetValueRelativeToScreenHeight(double value) const {
    return value * (stageHeight() / m_settings.mockup.height()) * m_settings.scaleFactor;
}

Ref<Object> MortiseAssetsManager::getObjectById(const QString &id) const {
    return SymbolLibrary::instance().create(id + m_settings.suffixLinkageId);
}

Ref<Symbol> MortiseAssetsManager::getAssetById(const QString &id) const {
    return getObjectById(id).as<Symbol>();
}

Ref<BitmapData> MortiseAssetsManager::getBitmapDataById(const QString &id) const {
    return getObjectById(id).as<BitmapData>();
}

Ref<Bitmap> MortiseAssetsManager::getBitmapById(const QString &id, bool smoothing) const {
    // A symbol of another kind gives no Bitmap at all, rather than one without pixels.
    const Ref<BitmapData> pixels = getBitmapDataById(id);
    return pixels ? make<Bitmap>(pixels, smoothing) : nullptr;
}

Ref<CachedBitmapData> MortiseAssetsManager::getBitmapDataBackground(QRgb color) {
    // The lookup inserts an empty entry for a new colour, and the reference lets the next line
    // fill it in place.
    Ref<CachedBitmapData> &pixels = m_backgrounds[color];
    if (!pixels) pixels = make<CachedBitmapData>(color);
    return pixels;
}

Ref<Bitmap> MortiseAssetsManager::getBitmapBackground(QRgb color, double width, double height) {
    auto ground = make<Bitmap>(getBitmapDataBackground(color));
    ground->setWidth(width);
    ground->setHeight(height);
    return ground;
}

void MortiseAssetsManager::disposeBitmapDataBackground(QRgb color) {
    // Grounds of this colour share the pixel, so none should still be on show. The entry goes too,
    // and the next request makes a new pixel. Plain dispose() would throw.
    if (const auto pixels = m_backgrounds.take(color)) pixels->forceDispose();
}

void MortiseAssetsManager::disposeAllBitmapDataBackground() {
    // The member is already empty when the first pixel is released.
    for (const auto &pixels : std::exchange(m_backgrounds, {})) pixels->forceDispose();
}

Ref<BitmapData> MortiseAssetsManager::getBitmapDataFromDisplayObject(const Ref<IDisplayObject> &source,
                                                                     bool transparent, QRgb fill,
                                                                     bool smoothing,
                                                                     const std::optional<QRgb> &tint) const {
    const int width = toInt(source->width()), height = toInt(source->height());
    if (width <= 0 || height <= 0) return {};
    // The object as its parent sees it, its top left corner in that of the pixels.
    const DisplayObject &object = source->displayObject();
    const QTransform place = object.matrix();
    const QPointF corner = place.mapRect(object.contentBounds()).topLeft();
    DrawOptions options;
    // The object's own matrix applies first, then the shift. At x 50, scaled by 2, with content
    // from -10, the left edge maps to 50 - 20 = 30, and moving by -30 brings it to 0.
    options.matrix = place * QTransform::fromTranslate(-corner.x(), -corner.y());
    options.smooth = smoothing;
    if (tint) options.color = ColorTransform::tint(*tint);
    auto pixels = make<BitmapData>(width, height, transparent, fill);
    pixels->draw(source, options);
    return pixels;
}

Ref<BitmapAsset> MortiseAssetsManager::getBitmapFromDisplayObject(const Ref<IDisplayObject> &source,
                                                                  bool transparent, QRgb fill,
                                                                  bool smoothing) const {
    // An object without size still gives an asset, only without pixels. The source is passed on
    // for its position.
    return make<BitmapAsset>(getBitmapDataFromDisplayObject(source, transparent, fill, smoothing), smoothing,
                             source);
}

Ref<Bitmap> MortiseAssetsManager::getBitmapFromDisplayObjectWithColorTransform(
    const Ref<IDisplayObject> &source, bool transparent, QRgb fill, bool smoothing,
    const std::optional<QRgb> &tint) const {
    return make<Bitmap>(getBitmapDataFromDisplayObject(source, transparent, fill, smoothing, tint),
                        smoothing);
}

Ref<BitmapAsset> MortiseAssetsManager::getBitmapFromAssetById(const QString &id, bool transparent, QRgb fill,
                                                              bool smoothing) const {
    return getBitmapFromDisplayObject(getAssetById(id), transparent, fill, smoothing);
}

// Larger by so many units, filled with copies of its middle column and row.
static QImage grownInTheMiddle(const QImage &small, QSize units) {
    // The image counts in device pixels: 10 units at a ratio of 2 are 20 more columns.
    const QSize more = units * small.devicePixelRatio();
    QImage large(small.size() + more, small.format());
    large.setDevicePixelRatio(small.devicePixelRatio());
    const int middleX = small.width() / 2, middleY = small.height() / 2;
    for (int y = 0; y < large.height(); ++y) {
        // With 8 rows and 4 more, rows 0 to 3 stay, 4 to 8 all repeat row 4, and 9 to 11 take rows
        // 5 to 7.
        const int row = y < middleY ? y : std::max(middleY, y - more.height());
        // Read and written as QRgb, so the image must have 32 bits for each pixel.
        const auto *from = reinterpret_cast<const QRgb *>(small.constScanLine(row));
        // Each call returns where it stopped writing: left half, copies of the middle pixel, then
        // the right half.
        auto *to = std::copy_n(from, middleX, reinterpret_cast<QRgb *>(large.scanLine(y)));
        std::copy(from + middleX, from + small.width(), std::fill_n(to, more.width(), from[middleX]));
    }
    return large;
}

// Between its corners the shadow of a box is the same all along, so only a small box is blurred.
Ref<BitmapShadowAsset>
MortiseAssetsManager::getBitmapBackgroundWithDropShadow(QRgb color, double width, double height,
                                                        bool transparent, QRgb fill,
                                                        const std::optional<DropShadow> &given) {
    const DropShadow shadow = given.value_or(m_settings.shadow);
    // The least size at which the corners' blurs stay apart. Blur 10 and distance 0 give 4 × 12 =
    // 48, so a box of 300 × 40 is blurred as 48 × 40 and then grown by 252 × 0.
    const double corners = 4 * (std::max(shadow.blurX, shadow.blurY) + std::abs(shadow.distance) + 2);
    const QSize more = QSize(toInt(width - corners), toInt(height - corners)).expandedTo({0, 0});
    // What is taken off is in whole units; a fraction of the size stays in the small box.
    const auto box = getBitmapBackground(color, width - more.width(), height - more.height());
    const auto small = applyDropShadowFilter(box, transparent, fill, true, shadow);
    const auto pixels = make<BitmapData>(grownInTheMiddle(small->bitmapData()->image(), more));
    auto asset = make<BitmapShadowAsset>(pixels, true, nullptr, shadow);
    asset->setX(0); // of the box: the shadow lies before it
    asset->setY(0);
    return asset;
}

// The object and its whole shadow, in pixels of their size.
static Ref<BitmapData> bake(const Ref<IDisplayObject> &object, const DropShadow &shadow, bool transparent,
                            QRgb fill) {
    // Set before drawing, so that the shadow gets painted, and cleared afterwards. Filters the
    // object had before are not restored.
    object->setFilters({shadow});
    const QRectF bounds = object->getBounds();
    const QRectF reach = BitmapShadowAsset::reach(bounds.size(), shadow);
    // The reach starts at negative coordinates. Bounds from 5 and a reach from -12 put the corner
    // at -7, so the content is drawn from 12 on.
    const QPointF corner = bounds.topLeft() + reach.topLeft();
    auto pixels = make<BitmapData>(toInt(std::ceil(reach.width())), toInt(std::ceil(reach.height())),
                                   transparent, fill);
    DrawOptions options;
    options.matrix.translate(-corner.x(), -corner.y());
    pixels->draw(object, options);
    object->setFilters({});
    return pixels;
}

Ref<BitmapShadowAsset>
MortiseAssetsManager::applyDropShadowFilter(const Ref<IDisplayObject> &source, bool transparent, QRgb fill,
                                            bool smoothing, const std::optional<DropShadow> &given) const {
    const DropShadow shadow = given.value_or(m_settings.shadow);
    const auto group = make<Sprite>(); // so that the source's scale counts
    group->addChild(source);
    const auto pixels = bake(group, shadow, transparent, fill);
    group->removeChild(source);
    // bake() clears only the group's filters. The source's own stay set until it has been drawn.
    source->setFilters({});

    auto asset = make<BitmapShadowAsset>(pixels, smoothing, nullptr, shadow);
    // No source was passed, so the place is set here. With the source at 50 and a reach of 12, the
    // picture lies at 38 and x() reads 50.
    asset->setX(source->x());
    asset->setY(source->y());
    return asset;
}

Ref<BitmapShadowAsset>
MortiseAssetsManager::getBitmapFromAssetByIdWithDropShadow(const QString &id, bool transparent, QRgb fill,
                                                           bool smoothing,
                                                           const std::optional<DropShadow> &given) const {
    const DropShadow shadow = given.value_or(m_settings.shadow);
    const auto symbol = getAssetById(id);
    // A new symbol can be baked without a group. As the source, it also gives the asset its place
    // and the offset of its drawing.
    return make<BitmapShadowAsset>(bake(symbol, shadow, transparent, fill), smoothing, symbol, shadow);
}

void MortiseAssetsManager::changeAssetColor(const Ref<IDisplayObject> &object, QRgb color) const {
    object->setColorTransform(ColorTransform::tint(color));
}

Ref<BitmapData> MortiseAssetsManager::getFullScreenBitmapData(bool copy) {
    // The kept picture has the stage's size of the time it was made. Passing false replaces it and
    // returns the kept one itself, from which later copies are cloned.
    if (!copy || !m_fullScreen)
        m_fullScreen = make<BitmapData>(toInt(stageWidth()), toInt(stageHeight()), false, WHITE);
    return copy ? m_fullScreen->clone() : m_fullScreen;
}

} // namespace mortise
