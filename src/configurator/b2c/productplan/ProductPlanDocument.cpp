/*
 * Turns a model's JSON into the categories that the tabs show and the values that a monthly offer
 * needs. The three has-methods are the gate: parse adds a category only if its method agrees, and
 * the helper uses the same methods to tell beforehand whether a tab would appear. Missing or
 * mistyped members cause no failure, since Qt's JSON accessors then give undefined values, empty
 * arrays or empty strings.
 */
#include "configurator/b2c/productplan/ProductPlanDocument.h"

#include <QJsonArray>
#include <QRegularExpression>

namespace b2c {

// A zero counts as given, so a car with a co2 of 0 keeps its specification.
static bool isGiven(const QJsonValue &value) { return !value.isUndefined() && !value.isNull(); }

// Entries without an address are dropped, so a gallery made up of blank ones counts as no gallery.
static QStringList addressesOf(const QJsonObject &json, QStringView kind) {
    QStringList addresses;
    for (const QJsonValue item : json[u"gallery"][kind].toArray())
        if (const QString address = item[u"uri"].toString().trimmed(); !address.isEmpty())
            addresses << address;
    return addresses;
}

// An empty array is enough here. Whether there is something to tell is decided later, when the
// model makes its tabs.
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

// Numbers and strings are both accepted; anything else, such as a boolean, becomes an empty text.
static QString textOf(const QJsonValue &value) {
    return value.isDouble() ? toText(value.toDouble()) : value.toString().trimmed();
}

// Whole units. What parts the thousands of "£12,990" or "12 990 €" ends nothing, nor does what stands before.
static double priceOf(const QJsonValue &value) {
    // "£12,990.00" becomes "12990.00": the sign in front goes, and so does the comma, as exactly
    // three digits follow it. The point stays because only two do, which keeps the pence out of
    // the whole number.
    static const QRegularExpression other(uR"(^\D+|(?<=\d)(?<!\d{4})[\h.,'’](?=\d{3}(?!\d)))"_s);
    const double price = value.isDouble() ? value.toDouble() : parseInteger(value.toString().remove(other));
    // The comparison also fails for NaN, so an unreadable price ends up the same way as one below
    // 1.
    return price >= 1 ? std::trunc(price) : NaN; // no car is free
}

ProductPlanVO ProductPlanVO::parse(const ProductPlanDocument &document, const QString &locale) {
    const QJsonObject &json = document.json;
    // The first label in exactly this locale wins. Without one the text is empty, and the model
    // later fills in a missing model name or version.
    const auto localised = [&](const QJsonValue &labels) {
        for (const QJsonValue label : labels.toArray())
            if (label[u"locale"].toString() == locale) return textOf(label[u"label"]);
        return QString();
    };
    ProductPlanVO plan;
    plan.idVehicle = json[u"modelKey"].toString();
    plan.versionC = localised(json[u"baseVersion"]);

    // The presentation and the gallery share this one object, so a picture loaded once serves both
    // tabs. An address doubles as its item's id.
    const auto gallery = make<GalleryVO>();
    for (const QString &address : addressesOf(json, u"images")) gallery->images << ImageVO{address, address};
    for (const QString &address : addressesOf(json, u"videos")) gallery->videos << VideoVO{address, address};

    if (document.hasPresentation()) {
        const auto presentation = make<PresentationVO>();
        presentation->modelName = localised(json[u"modelName"]);
        presentation->slogan = localised(json[u"slogan"]);
        presentation->gallery = gallery;
        for (const QJsonValue edito : json[u"adjectives"].toArray())
            if (const EditoVO text{localised(edito[u"titles"]), localised(edito[u"texts"])}; !text.isEmpty())
                presentation->editos << text;
        plan.categories << presentation;
    }
    if (document.hasGallery()) plan.categories << gallery;
    if (document.hasSpec()) {
        const auto spec = make<SpecVO>();
        plan.modelC = spec->modelName = localised(json[u"modelName"]);
        spec->version = plan.versionC;
        spec->co2 = textOf(json[u"co2"]);
        spec->cylindree = textOf(json[u"cylindree"]);
        spec->motorisation = localised(json[u"fuel"]);
        spec->price = priceOf(json[u"price"]);
        // Without a price the plan's text stays empty, and that is what stops the request for an
        // offer.
        if (!std::isnan(spec->price)) plan.price = toText(spec->price);
        plan.categories << spec;
    }
    return plan;
}

} // namespace b2c
