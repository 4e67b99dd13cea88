#include "configurator/b2c/productplan/ProductPlanDocument.h"

#include <QJsonArray>
#include <QRegularExpression>

#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace b2c {

static bool isGiven(const QJsonValue &value) { return !value.isUndefined() && !value.isNull(); }

static QStringList addressesOf(const QJsonObject &json, QStringView kind) {
    QStringList addresses;
    for (const QJsonValue item : json[u"gallery"][kind].toArray()) addresses << item[u"uri"].toString();
    return addresses;
}

bool ProductPlanDocument::hasPresentation() const { return json[u"adjectives"].isArray(); }

bool ProductPlanDocument::hasGallery() const {
    return !addressesOf(json, u"images").isEmpty() || !addressesOf(json, u"videos").isEmpty();
}

bool ProductPlanDocument::hasSpec() const { return isGiven(json[u"co2"]) && isGiven(json[u"modelName"]); }

bool ProductPlanHelper::dataFormatIsAvailable(const ProductPlanDocument &document,
                                              AirConfigXmlManager &config) {
    using Heading = AirHeadingConst;
    return (config.isHeadingActiveById(Heading::PRODUCT_PLAN_PRESENTATION_TAB) &&
            document.hasPresentation()) ||
           (config.isHeadingActiveById(Heading::PRODUCT_PLAN_GALLERY_TAB) && document.hasGallery()) ||
           (config.isHeadingActiveById(Heading::PRODUCT_PLAN_TECH_TAB) && document.hasSpec());
}

static QString textOf(const QJsonValue &value) {
    return value.isDouble() ? toText(value.toDouble()) : value.toString().trimmed();
}

// A text in the language of another country serves better than none.
static QString localised(const QJsonValue &labels, const QString &locale) {
    if (labels.isString()) return textOf(labels);
    QString related;
    for (const QJsonValue label : labels.toArray()) {
        const QString written = label[u"locale"].toString();
        if (written == locale) return textOf(label[u"label"]);
        if (related.isEmpty() && written.startsWith(locale.left(3))) related = textOf(label[u"label"]);
    }
    return related;
}

// Whole units. What parts the thousands of "£12,990" or "12 990 €" ends nothing, nor does what stands before.
static double priceOf(const QJsonValue &value) {
    static const QRegularExpression other(uR"(^\D+|(?<=\d)(?<!\d{4})[\h.,'’](?=\d{3}(?!\d)))"_s);
    const double price = value.isDouble() ? value.toDouble() : parseInteger(value.toString().remove(other));
    return price >= 1 ? std::trunc(price) : NaN; // no car is free
}

ProductPlanVO ProductPlanVO::parse(const ProductPlanDocument &document, const QString &locale) {
    const QJsonObject &json = document.json;
    const auto textFor = [&](const QJsonValue &labels) { return localised(labels, locale); };
    ProductPlanVO plan;
    plan.idVehicle = json[u"modelKey"].toString();
    plan.versionC = textFor(json[u"baseVersion"]);

    const auto gallery = make<GalleryVO>();
    for (const QString &address : addressesOf(json, u"images"))
        gallery->images << ImageVO{address, ConfiguratorLoadingUtil::getUrl(address)};
    for (const QString &address : addressesOf(json, u"videos"))
        gallery->videos << VideoVO{address, ConfiguratorLoadingUtil::getUrl(address)};

    if (document.hasPresentation()) {
        const auto presentation = make<PresentationVO>();
        presentation->modelName = textFor(json[u"modelName"]);
        presentation->slogan = textFor(json[u"slogan"]);
        presentation->gallery = gallery;
        for (const QJsonValue edito : json[u"adjectives"].toArray())
            if (const EditoVO text{textFor(edito[u"titles"]), textFor(edito[u"texts"])}; !text.isEmpty())
                presentation->editos << text;
        plan.categories << presentation;
    }
    if (document.hasGallery()) plan.categories << gallery;
    if (document.hasSpec()) {
        const auto spec = make<SpecVO>();
        plan.modelC = spec->modelName = textFor(json[u"modelName"]);
        spec->version = plan.versionC;
        spec->co2 = textOf(json[u"co2"]);
        spec->cylindree = textOf(json[u"cylindree"]);
        spec->motorisation = textFor(json[u"fuel"]);
        spec->price = priceOf(json[u"price"]);
        if (!std::isnan(spec->price)) plan.price = toText(spec->price);
        plan.categories << spec;
    }
    return plan;
}

} // namespace b2c
