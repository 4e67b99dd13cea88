#pragma once

#include <QJsonObject>

#include "configurator/air/core/settings/AirConfigXmlManager.h"

namespace b2c {

// A model's presentation as the server sent it; the data cache holds it. Every member is optional.
struct ProductPlanDocument : public virtual Object {
    QJsonObject json;

    bool hasPresentation() const;
    bool hasGallery() const;
    bool hasSpec() const;
};

struct ProductPlanHelper {
    static bool dataFormatIsAvailable(const ProductPlanDocument &document,
                                      AirConfigXmlManager &config); // a tab
};

// What is read from it, in the present language. Names are plain texts, all others markup.

struct CategoryConst {
    static inline const QString TYPE_PRESENTATION = u"TYPE_PRESENTATION"_s;
    static inline const QString TYPE_GALLERY = u"TYPE_GALLERY"_s;
    static inline const QString TYPE_SPEC = u"TYPE_SPEC"_s;
};

struct AbstractCategoryVO : public virtual Object {
    QString type;
};

struct ImageVO {
    QString id, url;
    Ref<BitmapData> bitmap = {}; // once it has come
};

struct VideoVO {
    QString id, urlVideo;
    Ref<BitmapData> bitmap = {};
};

// Its items are the images, then the videos.
struct GalleryVO : AbstractCategoryVO {
    GalleryVO() { type = CategoryConst::TYPE_GALLERY; }

    QList<ImageVO> images;
    QList<VideoVO> videos;

    int count() const { return static_cast<int>(images.size() + videos.size()); }
    bool isVideo(int item) const { return item >= images.size() && item < count(); }
    const VideoVO &video(int item) const { return videos[item - images.size()]; }
    Ref<BitmapData> picture(int item) const {
        return isVideo(item) ? video(item).bitmap : images.value(item).bitmap;
    }
};

struct EditoVO {
    QString title, description;

    bool isEmpty() const { return title.isEmpty() && description.isEmpty(); }
};

struct PresentationVO : AbstractCategoryVO {
    PresentationVO() { type = CategoryConst::TYPE_PRESENTATION; }

    QString modelName, slogan;
    Ref<GalleryVO> gallery; // also an empty one
    QList<EditoVO> editos;

    bool tellsMoreThanTheName() const { return !slogan.isEmpty() || !editos.isEmpty(); }
};

struct SpecVO : AbstractCategoryVO {
    SpecVO() { type = CategoryConst::TYPE_SPEC; }

    QString modelName, cylindree, co2, motorisation;
    double price = NaN;
    QString version; // that these figures belong to
};

struct ProductPlanVO {
    static ProductPlanVO parse(const ProductPlanDocument &document, const QString &locale);

    QList<Ref<AbstractCategoryVO>> categories;  // presentation, gallery, specification: those that it has
    QString idVehicle, modelC, versionC, price; // what a monthly offer is asked for with; no price: empty
};

} // namespace b2c
