/*
 * Builds the requests for single pictures of a car or its options, and the paths of model
 * pictures. What the server draws is described by a VistrelVo with size, camera and the version's
 * line, and goes through render(), which gives an empty Request when the line is empty. Options of
 * a type without cameras skip the server and use the image path they carry. Places on the screen
 * are turned into pixels by pixelsFor(), while a size that comes in a look is used as given.
 */
#include "configurator/air/visualization/ImageURLRequestHelper.h"

#include "configurator/common/core/model/BookmarkCoreModel.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace air {

using Request = ImageURLRequestHelper::Request;

namespace {

Request render(const VistrelVo &picture) {
    return picture.vcd.isEmpty() ? Request() : VistrelUrlManager::getBookmarkUrl(picture);
}

Request renderFromOutside(const DVCDImageParameters &version, VistrelVo picture) {
    // Each side is filled in on its own: a width of 640 without a height gives 640 by 768.
    if (picture.width == 0) picture.width = 1024;
    if (picture.height == 0) picture.height = 768;
    // These three are taken from the version and replace whatever the look held.
    picture.vcd = version.vcdLine;
    picture.databaseId = version.databaseId;
    picture.deltaAltitude = version.deltaAltitude;
    return render(picture);
}

void setCamera(VistrelVo &picture, const BookmarkCoreModel::Kind &cameras, int index = 0) {
    picture.bookmarkSet = cameras.bookMarkSet;
    picture.bookmark = cameras.byIndex(index);
}

// The pointer leads into the shared bookmark model, so the caller only reads it. Null means that
// the type is not drawn from a camera.
const BookmarkCoreModel::Kind *camerasFor(DDataType type) {
    const auto &bookmarks = BookmarkCoreModel::getInstance();
    switch (type.value()) {
    case DDataType::COLOR: return &bookmarks.colors;
    case DDataType::RIM: return &bookmarks.rims;
    case DDataType::SADDLERY: return &bookmarks.saddleries;
    case DDataType::EQUIPMENT_LEVEL: return &bookmarks.equipmentLevels;
    default: return nullptr; // a picture of its own
    }
}

} // namespace

// Larger sizes shrink to fit with their proportions kept. At a fineness of 2, 1024 by 768 becomes
// 2048 by 1536 and fits, while 1400 by 700 becomes 2800 by 1400 and is brought down to 2560 by
// 1280.
QSize ImageURLRequestHelper::pixelsFor(QSizeF place) {
    constexpr QSizeF MOST(2560, 1600);
    const QSizeF pixels = place * BitmapData::fineness();
    const bool fits = pixels.boundedTo(MOST) == pixels;
    return (fits ? pixels : pixels.scaled(MOST, Qt::KeepAspectRatio)).toSize();
}

Request ImageURLRequestHelper::getURLRequestByCriterion(const Ref<DCriterion> &criterion, QSize size,
                                                        const ThumbnailLook &look) {
    if (criterion->type == DDataType::UNKNOWN) return {};
    const BookmarkCoreModel::Kind *cameras = camerasFor(criterion->type);
    if (!cameras) {
        const bool hasOwn =
            look.context == ThumbnailLook::CONTEXT_NEXIL && !criterion->nexilImagePath.isEmpty();
        return HttpRequest{.url = ConfiguratorLoadingUtil::getUrl(hasOwn ? criterion->nexilImagePath
                                                                         : criterion->imagePath)};
    }
    // Checked only after the branch above, so that a criterion with a picture of its own needs no
    // vcdString.
    if (!criterion->vcdString) return {};
    const QSize pixels = pixelsFor(size);
    VistrelVo picture{
        .width = pixels.width(), .height = pixels.height(), .overlayVisible = look.overlayVisible};
    if (criterion->type != DDataType::SADDLERY) {
        picture.background = look.background;
        picture.imageFormat = u"png"_s;
    }
    picture.vcd = criterion->vcdString->vcdLine;
    picture.databaseId = criterion->vcdString->databaseId;
    setCamera(picture, *cameras);
    return render(picture);
}

Request ImageURLRequestHelper::getEquipmentExternalURLRequest(const Ref<DVCDImageParameters> &version,
                                                              const VistrelVo &look, int bookmarkIndex) {
    VistrelVo picture = look;
    // Replaces the camera that the look names; the rest of the look is kept.
    setCamera(picture, BookmarkCoreModel::getInstance().equipmentLevels, bookmarkIndex);
    return renderFromOutside(*version, picture);
}

Request ImageURLRequestHelper::getInternalURLRequestByVcd(const Ref<DVCDImageParameters> &version,
                                                          QSize size) {
    const auto &bookmarks = BookmarkCoreModel::getInstance();
    const QSize pixels = pixelsFor(size);
    return render({.width = pixels.width(),
                   .height = pixels.height(),
                   .bookmarkSet = bookmarks.interior.bookMarkSet,
                   .bookmark = bookmarks.defaultInteriorBookMark,
                   .vcd = version->vcdLine,
                   .databaseId = version->databaseId});
}

QString AirCarImageUtil::getImgModelPathDto(const Ref<DNexilModel> &model) {
    if (!model->imgPath.isEmpty()) return model->imgPath;
    // The key abc gives /img/models/abc/rangepage-off.png; modelKey serves when there is no
    // imagesKey.
    const QString &key = model->imagesKey.isEmpty() ? model->modelKey : model->imagesKey;
    return u"/img/models/"_s + key + u"/rangepage-off.png"_s;
}

QString AirCarImageUtil::getImgFamilyPathDto(const Ref<DNexilFamily> &family) {
    // The first model stands for the family; first() needs an element, hence the test.
    return family->models.isEmpty() ? QString() : getImgModelPathDto(family->models.first());
}

Request AirCarImageUtil::getExternalURLRequest(const Ref<DVCDImageParameters> &version, const VistrelVo &look,
                                               bool bgHide) {
    VistrelVo picture = look;
    picture.bgHide = bgHide;
    // Only what the look left out is filled in: with bookmark 3 and no set, it asks for 3 in
    // EXTER.
    if (picture.bookmarkSet.isNull()) picture.bookmarkSet = u"EXTER"_s;
    if (picture.bookmark.isNull()) picture.bookmark = u"1"_s;
    return renderFromOutside(*version, picture);
}

} // namespace air
