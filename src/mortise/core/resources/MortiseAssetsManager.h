#pragma once

#include "mortise/core/resources/BitmapAsset.h"
#include "mortise/core/stage/StageHelper.h"
#include "platform/display/Symbol.h"

namespace mortise {

struct AssetsSettings {
    QString suffixLinkageId{}; // added to every symbol name
    QSizeF mockup{1024, 768};
    DropShadow shadow{0, 90, 0x000000, 0.4, 10, 10, 1};
    int scaleFactor = 1;
};

// Turns sizes of the 1024 × 768 mockup into sizes of the screen, and hands out what views are built from:
// symbols, coloured grounds, pictures of drawings, baked shadows. What it returns belongs to the caller, but
// the pixels of coloured grounds.
class MortiseAssetsManager {
public:
    static constexpr QRgb WHITE = 0xFFFFFFFF;
    static constexpr QRgb CLEAR = 0; // pass it as the fill of a picture that must let its ground through

    static MortiseAssetsManager &getInstance();
    void init(const Ref<Stage> &stage, const AssetsSettings &settings = {});
    void setStageHelper(const Ref<IStageHelper> &helper); // init() puts the base one back
    const QString &suffixLinkageId() const { return m_settings.suffixLinkageId; }
    void setSuffixLinkageId(const QString &suffix) { m_settings.suffixLinkageId = suffix; }

    Ref<Stage> stage() const { return m_stage; }
    double stageWidth() const { return m_stageHelper->stageWidth(); }
    double stageHeight() const { return m_stageHelper->stageHeight(); }
    bool deviceIsLandscapeOriented() const;
    static constexpr QPointF originPoint() { return {}; }

    double getAssetValueRelativeToScreenWidth(double value) const;
    double getAssetValueRelativeToScreenHeight(double value) const;

    // New instances of symbols. An unknown name is an error; a symbol of another kind is empty.
    Ref<Object> getObjectById(const QString &id) const;
    Ref<Symbol> getAssetById(const QString &id) const;
    Ref<BitmapData> getBitmapDataById(const QString &id) const;
    Ref<Bitmap> getBitmapById(const QString &id, bool smoothing = false) const;

    // Solid grounds: one shared pixel for each colour, stretched.
    Ref<CachedBitmapData> getBitmapDataBackground(QRgb color);
    Ref<Bitmap> getBitmapBackground(QRgb color, double width = 100, double height = 100);
    Ref<BitmapShadowAsset> getBitmapBackgroundWithDropShadow(QRgb color, double width = 100,
                                                             double height = 100, bool transparent = false,
                                                             QRgb fill = WHITE,
                                                             const std::optional<DropShadow> &shadow = {});
    void disposeBitmapDataBackground(QRgb color);
    void disposeAllBitmapDataBackground();

    // Pictures of drawings. The fill lies under the drawing; the tint paints all that is drawn. An object
    // without width or height gives no pixels.
    Ref<BitmapData> getBitmapDataFromDisplayObject(const Ref<IDisplayObject> &source, bool transparent = true,
                                                   QRgb fill = WHITE, bool smoothing = true,
                                                   const std::optional<QRgb> &tint = {}) const;
    Ref<BitmapAsset> getBitmapFromDisplayObject(const Ref<IDisplayObject> &source, bool transparent = true,
                                                QRgb fill = WHITE, bool smoothing = true) const;
    Ref<Bitmap> getBitmapFromDisplayObjectWithColorTransform(const Ref<IDisplayObject> &source,
                                                             bool transparent = true, QRgb fill = WHITE,
                                                             bool smoothing = true,
                                                             const std::optional<QRgb> &tint = {}) const;
    Ref<BitmapAsset> getBitmapFromAssetById(const QString &id, bool transparent = true, QRgb fill = WHITE,
                                            bool smoothing = true) const;

    // The source with its shadow, in its place. The source itself ends without parent and filters.
    Ref<BitmapShadowAsset> applyDropShadowFilter(const Ref<IDisplayObject> &source, bool transparent = false,
                                                 QRgb fill = WHITE, bool smoothing = true,
                                                 const std::optional<DropShadow> &shadow = {}) const;
    Ref<BitmapShadowAsset>
    getBitmapFromAssetByIdWithDropShadow(const QString &id, bool transparent = true, QRgb fill = WHITE,
                                         bool smoothing = true,
                                         const std::optional<DropShadow> &shadow = {}) const;

    // Tints the whole object; unlike ColorUtil::setColor it ends fully opaque.
    void changeAssetColor(const Ref<IDisplayObject> &object, QRgb color) const;

    // A white picture of the stage's size: a copy of the one kept since the first call, or a new one that is
    // kept.
    Ref<BitmapData> getFullScreenBitmapData(bool copy = true);

private:
    MortiseAssetsManager() = default;

    AssetsSettings m_settings;
    Ref<Stage> m_stage;
    Ref<IStageHelper> m_stageHelper;
    QHash<QRgb, Ref<CachedBitmapData>> m_backgrounds;
    Ref<BitmapData> m_fullScreen;
};

// A length of the mockup on this screen, growing with its width or with its height.
inline double byWidth(double designPixels) {
    return MortiseAssetsManager::getInstance().getAssetValueRelativeToScreenWidth(designPixels);
}
inline double byHeight(double designPixels) {
    return MortiseAssetsManager::getInstance().getAssetValueRelativeToScreenHeight(designPixels);
}

} // namespace mortise
