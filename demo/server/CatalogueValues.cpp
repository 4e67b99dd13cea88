/*
 * Checks the kinds of the values in a catalogue file and throws at the first wrong one, with the
 * path to it. What a value must be follows from its key alone, apart from the price tables and
 * drawing properties, which depend on the list an entry stands in. Records and fields check each
 * other in turn, so nested records are covered, and the path grows with each step down.
 */
#include "demo/server/CatalogueValues.h"

#include <QJsonArray>
#include <QRegularExpression>

#include "demo/server/CarPainter.h"

namespace demo {

namespace {

// A key in none of these lists is held to be a text, except "stories" and "fitting". A new number,
// flag or list therefore has to be entered here before a file can use it.
const QStringList NUMBERS{"base",        "co2PerLitre", "consumption", "conversionRate",
                          "perYearStep", "price",       "priceFactor", "priceStep",
                          "thirst",      "value",       "vat"};
const QStringList WHOLE_NUMBERS{
    "capacity", "defaultDistanceIndex", "defaultTerm", "load", "popularity", "power", "range", "speeds",
    "term"};
const QStringList FLAGS{"grid", "miles", "packOnly", "startsEmpty", "steersRight", "visible"};
const QStringList COLOURS{"accent", "body", "colour", "roof", "seats", "stitching", "tint", "trim"};
const QStringList RECORDS{"battery", "motorsFrom", "promotion", "slogan", "text", "title"};
const QStringList NUMBER_LISTS{"kilometresPerYear", "milesPerYear", "terms"};
const QStringList TEXT_LISTS{"decors", "excludes", "for", "motors", "notFor", "options", "requires", "tags"};
const QStringList PRICE_TABLES{"levels", "motors"}; // of a model
// What the renderer must be told of each entry of these lists.
const QHash<QString, QString> DRAWN{{"models", "shape"},
                                    {"colours", "finish"},
                                    {"rims", "design"},
                                    {"upholsteries", "material"},
                                    {"exteriorCustomizations", "touch"}};

void want(bool holds, const QString &place, const QString &what) {
    if (!holds) throw platform::Error(place + ": wants " + what);
}

// toInt() gives 0 for a fraction or a number beyond the range of int, so 2.5 and 3000000000 both
// differ from it and are refused, while 0 itself passes.
bool isWhole(const QJsonValue &value) { return value.isDouble() && value.toDouble() == value.toInt(); }

// A missing property reads as an empty text, so it is refused as well unless the renderer knows
// that name.
void checkDrawn(const QString &place, const QString &property, const QJsonValue &value) {
    const QStringList names = namesKnownToRenderer(property);
    want(names.contains(value.toString()), place, "one of " + names.join(", "));
}

void checkRecord(const QString &place, const QJsonValue &record, const QString &list = {});

void checkField(const QString &place, const QString &key, const QJsonValue &value) {
    static const QRegularExpression colour("^[0-9A-Fa-f]{6}$");
    if (NUMBERS.contains(key)) return want(value.isDouble(), place, "a number");
    if (WHOLE_NUMBERS.contains(key)) return want(isWhole(value), place, "a whole number");
    if (FLAGS.contains(key)) return want(value.isBool(), place, "true or false");
    if (COLOURS.contains(key))
        return want(colour.match(value.toString()).hasMatch(), place, "six hex digits");
    if (key == "fitting") return checkDrawn(place, key, value);
    if (RECORDS.contains(key)) return checkRecord(place, value);
    const bool ofNumbers = NUMBER_LISTS.contains(key);
    if (!ofNumbers && !TEXT_LISTS.contains(key) && key != "stories")
        return want(value.isString(), place, "a text");
    want(value.isArray(), place, "a list");
    for (const QJsonValue &entry : value.toArray()) {
        if (key == "stories")
            checkRecord(place, entry);
        else
            want(ofNumbers ? isWhole(entry) : entry.isString(), place, ofNumbers ? "whole numbers" : "texts");
    }
}

// toObject() gives an empty object for a missing table or one of another kind, so the first test
// covers those cases too.
void checkPrices(const QString &place, const QJsonObject &prices) {
    want(!prices.isEmpty(), place, "prices by code");
    for (const QString &code : prices.keys()) want(prices[code].isDouble(), place + ", " + code, "a number");
}

// The list name is passed only for entries of a top-level list. For "models", "motors" is a table
// of prices; in any other record the same key is a list of texts. Absent fields pass, except price
// tables and drawing properties.
void checkRecord(const QString &place, const QJsonValue &record, const QString &list) {
    want(record.isObject(), place, "a record");
    const QStringList tables = list == "models" ? PRICE_TABLES : QStringList();
    for (const QString &key : tables) checkPrices(place + ", " + key, record[key].toObject());
    for (const QString &key : record.toObject().keys())
        if (!tables.contains(key)) checkField(place + ", " + key, key, record[key]);
    if (DRAWN.contains(list)) checkDrawn(place + ", " + DRAWN[list], DRAWN[list], record[DRAWN[list]]);
}

} // namespace

void checkValues(const QString &file, const QJsonObject &content) {
    for (const QString &key : content.keys()) {
        const QString place = file + ", " + key;
        const QJsonValue value = content[key];
        if (file == "texts.json")
            checkRecord(place, value);
        else if (!value.isArray() || NUMBER_LISTS.contains(key))
            checkField(place, key, value);
        else
            for (const QJsonValue &entry : value.toArray())
                checkRecord(place + ", " + entry["code"].toString(entry["en"].toString("an entry")), entry,
                            key);
    }
}

} // namespace demo
