/*
 * Translates versions, items and amounts into the records sent to the application, with texts and
 * numbers in the form of one market. criterion() is the centre: it picks the record's class by the
 * item's kind, fills the common fields, and then lets the describe() overload for that class add
 * its own. version() describes a whole car and price() its amounts, and both are reused for motors
 * and levels. Small helpers format money, consumption and dates, so that the same value reads
 * alike wherever it appears. The versions passed in have to be complete, as level, motor, colour
 * and upholstery are used without a test.
 */
#include "demo/server/VersionRecords.h"

#include "demo/server/CarPainter.h"

namespace demo {

using namespace business;

namespace {

// There is no default label, so a compiler that warns about switches can point out a kind added
// later. Several kinds share a type: exterior and interior are both customizations, and
// accessories count as options.
DDataType dataType(Kind kind) {
    switch (kind) {
    case Kind::Level: return DDataType::EQUIPMENT_LEVEL;
    case Kind::Motor: return DDataType::GMP;
    case Kind::Technical: return DDataType::TECHNICAL_CRITERIA;
    case Kind::Colour: return DDataType::COLOR;
    case Kind::Rim: return DDataType::RIM;
    case Kind::Upholstery: return DDataType::SADDLERY;
    case Kind::Exterior:
    case Kind::Interior: return DDataType::CUSTOMIZATION;
    case Kind::Universe: return DDataType::UNIVERSE;
    case Kind::Option:
    case Kind::Accessory: return DDataType::OPTION;
    case Kind::Pack: return DDataType::PACK;
    case Kind::Rental: return DDataType::BAREME_RENTAL;
    case Kind::Cash: return DDataType::BAREME_CASH;
    }
    return {};
}

} // namespace

DState toRecord(State state) {
    switch (state) {
    case State::Possible: return DState::POSSIBLE;
    case State::Chosen: return DState::CHOSEN;
    case State::Implied: return DState::IMPLIED;
    case State::Forbidden: return DState::FORBIDDEN;
    }
    return {};
}

// Both parts are set up here because put() writes to the list of keys and to the map without
// creating them.
Ref<OrderedMap> emptyOrderedMap() {
    auto map = make<OrderedMap>();
    map->keys = List<>::of();
    map->map = Map<>::of();
    return map;
}

// The key is appended without a look at whether it is there already, so callers must put each key
// once; a second time would repeat it in the order.
void put(const Ref<OrderedMap> &map, const Value &key, const Value &value) {
    map->keys.add(key);
    map->map.put(key, value);
}

VersionRecords::VersionRecords(const Catalogue &catalogue, const Market &market)
    : m_catalogue(catalogue)
    , m_market(market)
    , m_pricing(market) {}

QString VersionRecords::versionName(const Version &version) const {
    return words(version.level->name) + ' ' + words(version.motor->name);
}

// QString::number() writes a point and no grouping whatever the locale, so replacing the point is
// enough: 6.5 becomes 6,5 where the market uses a comma.
QString VersionRecords::number(double value, int decimals) const {
    return QString::number(value, 'f', decimals).replace('.', m_market.decimal);
}

QString VersionRecords::money(double amount, int decimals, const QString &currency) const {
    QString digits = number(amount, decimals);
    // Counts the digits before the decimal separator; without decimals that is the whole text.
    const qsizetype whole = decimals > 0 ? digits.indexOf(m_market.decimal) : digits.size();
    // Goes from right to left, so an insertion does not shift the places still to come. For
    // 1234567 the separator goes in at 4 and then at 1, giving 1.234.567 with a point; for 123 the
    // loop does not run.
    for (qsizetype i = whole - 3; i > 0; i -= 3) digits.insert(i, m_market.thousands);
    const QString sign = currency.isEmpty() ? m_market.currency : currency;
    // A leading sign stands directly at the digits, a trailing one after a space.
    return m_market.currencyLeads ? sign + digits : digits + ' ' + sign;
}

// An offer ends with the month after this one, so that none has ever expired.
QString VersionRecords::notice(const Promotion &promotion) const {
    // Only year and month of this date are used, so it does not matter that addMonths() shortens
    // the day: 31 January and 1 January both lead to the last day of February.
    const QDate nextMonth = QDate::currentDate().addMonths(1);
    const QDate end(nextMonth.year(), nextMonth.month(), nextMonth.daysInMonth());
    // German puts a full stop after the day; the name of the month comes from the locale below.
    const QString format = m_market.language == "de" ? "d. MMMM yyyy" : "d MMMM yyyy";
    return words(promotion.notice).replace("{offerEnd}", QLocale(m_market.language).toString(end, format));
}

// Where miles are counted, one asks how far the car gets rather than how much it needs.
QString VersionRecords::consumption(const Motor &motor, double per100) const {
    const bool isElectric = motor.range > 0;
    // per100 is litres or kilowatt-hours for 100 km, depending on the motor, and only the text
    // around the number differs.
    if (!m_market.miles) return words(isElectric ? "perKwh" : "perLitres").arg(number(per100, 1));
    constexpr double LitresPerGallon = 4.54609;
    // Turns the ratio round, so per100 has to be above zero. 100 km are about 62.1 miles: 5 litres
    // give about 12.4 miles a litre, and times 4.54609 about 56.5 miles a gallon.
    const double miles = 100 / Market::KilometresPerMile / per100;
    return isElectric ? words("milesPerKwh").arg(number(miles, 1))
                      : words("milesPerGallon").arg(number(miles * LitresPerGallon, 1));
}

// The item's distance is a key into the market's table, not a number of kilometres. A distance
// that is not in the table gives 0, which StepAnswers::isOnOffer() takes as not offered.
int VersionRecords::yearlyDistance(const Item &tariff) const {
    return (m_market.miles ? m_catalogue.milesPerYear : m_catalogue.kilometresPerYear).value(tariff.distance);
}

// The amount passed in includes tax; the one before tax is derived from it.
Ref<DPrice> VersionRecords::price(double amount) const {
    auto price = make<DPrice>();
    price->htPrice = m_pricing.beforeTax(amount);
    price->referencePrice = price->ttcPrice = amount;
    return price;
}

// Model code and chosen codes in the order of choice, such as M/A/B. Included items are not in it.
QString VersionRecords::line(const Version &version) {
    return (QStringList{version.model->code} + version.chosen).join('/');
}

// Spreads one set of amounts over the price fields, the promotion and the parameters for
// financing. The amounts need not be those of the full version: the motor and level records pass
// base amounts.
Ref<DVCDPrice> VersionRecords::price(const Version &version, const Amounts &amounts) const {
    const Model &model = *version.model;
    auto all = make<DVCDPrice>();
    all->price = price(amounts.total());
    all->priceWithoutPromotion = price(amounts.withoutDiscount());
    // With a car of 20000 and a discount of 1500 this is 18500, while priceWithoutOptAndPromo
    // below stays at 20000.
    all->priceWithoutOption = price(amounts.car - amounts.discount);
    all->optionsPrice = price(amounts.options);
    all->accessoriesPrice = price(amounts.accessories);
    // An empty type means that the model has no promotion, and the field is then left unset.
    if (!model.promotion.type.isEmpty()) {
        auto promotion = make<DPromotion>();
        promotion->discountVehicle = true;
        promotion->frontOfficeVisible = model.promotion.visible;
        promotion->promotionType = PromotionType::valueOf(model.promotion.type);
        promotion->localizedLegalNotice = notice(model.promotion);
        // Only a fixed price keeps its own type; whatever else the catalogue names goes out as a
        // fixed discount.
        if (promotion->promotionType == PromotionType::FIXED_PRICE) {
            promotion->fixedPrice = all->price;
        } else { // a share of the car alone would be none of a price with options: its amount is told
            promotion->promotionType = PromotionType::FIXED_DISCOUNT;
            promotion->fixedDiscount = price(amounts.discount);
        }
        all->promotion = promotion;
    }

    // The version holds the motor as an item; energy and power are in the catalogue's entry for
    // the same code, which has to exist.
    const Motor &motor = *m_catalogue.motor(version.motor->code);
    auto finance = make<DFinancialOfferParameters>();
    finance->brand = m_catalogue.maker.toLower();
    finance->country = m_market.country;
    finance->language = m_market.language;
    finance->engine = motor.energy;
    finance->power = QString::number(motor.power);
    finance->financeKey = finance->modelSemiClair = model.code;
    finance->modelName = words(model.name);
    finance->price = all->price;
    finance->priceWithoutOptions = all->priceWithoutOption;
    finance->priceWithoutOptAndPromo = price(amounts.car);
    // This field is a text, so the truth value is written out as a word.
    finance->promotion = model.promotion.type.isEmpty() ? "false" : "true";
    finance->segment = model.family;
    finance->type = model.tags.contains("van") ? "VU" : "VP";
    finance->versionName = versionName(version);
    // The same level and motor codes, in the same order, make up versionCode in version().
    finance->versionSemiClair = version.level->code + version.motor->code;
    all->financialOfferParameters = finance;
    return all;
}

// The model's pictures of this year and country.
QString VersionRecords::databaseId(const Model &model) const {
    return model.code + m_catalogue.tariff.left(4) + m_market.country;
}

Ref<DSimpleVCD> VersionRecords::version(const Version &version) const {
    const Model &model = *version.model;
    auto record = make<DSimpleVCD>();
    // Comes first because the lead parameters at the end take their price from it.
    record->VCDPrice = price(version, m_pricing.amounts(version));
    record->equipmentLevelCode = version.level->code;
    record->tarif = m_catalogue.tariff;
    record->versionCode = version.level->code + version.motor->code;
    record->versionName = versionName(version);

    auto pictures = make<DVCDImageParameters>();
    pictures->databaseId = databaseId(model);
    pictures->vcdLine = line(version);
    // Differs from the filtered line only for an electric model, which gets one more part at the
    // end.
    pictures->vcdLineUnfiltered = pictures->vcdLine + (model.isElectric() ? "/ELEC" : "");
    pictures->decorDatabaseIds = List<QString>::of();
    for (const QString &decor : model.decors) pictures->decorDatabaseIds.add(decor);
    record->vcdLine = pictures;

    // The kind has to be chosen in the version, as the item found is used without a test for null.
    const auto nameOf = [&](Kind kind) { return words(version.chosenOf(kind)->name); };
    auto lead = make<DLeadParameters>();
    lead->modelKey = lead->modelSemiClair = model.code;
    lead->modelName = words(model.name);
    lead->versionName = record->versionName;
    lead->versionSemiClair = record->versionCode;
    lead->color = nameOf(Kind::Colour);
    lead->saddlery = nameOf(Kind::Upholstery);
    lead->energy = m_catalogue.motor(version.motor->code)->energy;
    lead->price = record->VCDPrice->price;
    record->leadParameters = lead;
    return record;
}

Ref<DVCDImageParameters> VersionRecords::thumbnail(const Version &version, const Item &item) const {
    auto record = make<DVCDImageParameters>();
    record->databaseId = databaseId(*version.model);
    // Both lines are equal here, with no addition for electric models as in version().
    record->vcdLine = record->vcdLineUnfiltered = thumbnailLine(version, item);
    return record;
}

// Equal pictures have equal addresses.
QString VersionRecords::thumbnailLine(const Version &version, const Item &item) {
    // A level changes more than one part, so its picture starts from the look of the whole version
    // that is passed in.
    if (item.kind == Kind::Level) return lookOf(version) + '/' + item.code;
    // For the other kinds the line has five parts, and the item takes the place of the chosen one
    // of its kind. On a car with C1, R1 and U1 the rim R2 gives M/L/C1/R2/U1. Motor and options do
    // not enter, so cars that differ only in those share a picture.
    QStringList codes{version.model->code, version.level->code};
    for (Kind kind : {Kind::Colour, Kind::Rim, Kind::Upholstery})
        codes << (item.kind == kind ? item : *version.chosenOf(kind)).code;
    return codes.join('/');
}

// The class is chosen first, and the rest follows from it: as() yields null for a class the record
// does not have, so each block below applies only to its own records.
Ref<DCriterion> VersionRecords::criterion(const Version &version, const Item &item, State state) const {
    Ref<DCriterion> record;
    switch (item.kind) {
    case Kind::Level: record = make<DEquipmentLevel>(); break;
    case Kind::Motor: record = make<DMotor>(); break;
    case Kind::Technical: record = make<DTechnicalCriterion>(); break;
    case Kind::Universe: record = make<DUniverse>(); break;
    case Kind::Option:
    case Kind::Accessory: record = make<DOption>(); break;
    case Kind::Pack: record = make<DPack>(); break;
    case Kind::Rental:
    case Kind::Cash: record = make<DServiceBareme>(); break;
    // Colours, rims, upholstery and both sorts of customization end up here.
    default: record = make<DVisualization>(); break;
    }
    describe(*record, version, item, state);
    if (auto motor = record.as<DMotor>()) describe(*motor, version, item);
    if (auto level = record.as<DEquipmentLevel>()) describe(*level, version, item);
    if (auto option = record.as<DOption>()) describe(*option, version, item);
    if (auto pack = record.as<DPack>()) {
        pack->options = List<QString>::of();
        // A pack lists the translated names of its items, not their codes.
        for (const QString &code : item.brings) pack->options.add(words(version.model->item(code)->name));
    }
    // Calls itself for each item that the universe brings and hands down the universe's own state,
    // not that of the item. A universe must therefore not bring itself.
    if (auto universe = record.as<DUniverse>()) {
        universe->visualizations = List<DCriterion>::of();
        for (const QString &code : item.brings)
            universe->visualizations.add(criterion(version, *version.model->item(code), state));
    }
    if (auto tariff = record.as<DServiceBareme>()) {
        tariff->criterionOrigin = DCriterionOrigin::SERVICE;
        tariff->domainCode = "ELVO";
        const Item *battery = version.chosenOf(Kind::Rental); // it comes first
        // An item keeps its own terms if it is the battery, follows the battery, or no rental is
        // chosen. Otherwise length and distance come from the chosen rental.
        const bool hasTerms = item.isBattery || item.followsBattery || !battery;
        const Item &terms = hasTerms ? item : *battery; // a service with one tariff runs as long as that
        tariff->length = terms.months;
        // Multiplying before dividing keeps part years: 10000 a year over 18 months gives 15000.
        // The unit is that of the market's table.
        tariff->mileage = yearlyDistance(terms) * terms.months / 12;
    }
    return record;
}

// Fills the fields that all kinds share and has to run before the overloads for one class.
void VersionRecords::describe(DCriterion &criterion, const Version &version, const Item &item,
                              State state) const {
    criterion.code = item.code;
    criterion.name = words(item.name);
    criterion.type = dataType(item.kind);
    criterion.state = toRecord(state);
    criterion.popularity = item.popularity;
    criterion.availableWithSuggestion = state != State::Forbidden;
    criterion.multimediaSheetAvailable = item.hasSheet();
    if (item.kind == Kind::Exterior || item.kind == Kind::Interior) criterion.codeBis = item.family;
    // These kinds show on the drawn car, so they get a picture line instead of an image file. An
    // item that is neither one of them nor has an icon goes without a picture.
    const bool rendered = item.kind == Kind::Level || item.kind == Kind::Colour || item.kind == Kind::Rim ||
                          item.kind == Kind::Upholstery;
    if (rendered) {
        criterion.vcdString = thumbnail(version, item);
    } else if (!item.icon.isEmpty()) {
        criterion.imagePath = "/img/items/" + item.code + ".png";
        if (item.kind != Kind::Accessory) criterion.nexilImagePath = criterion.imagePath;
    }
}

void VersionRecords::describe(DOption &option, const Version &version, const Item &item) const {
    option.price = price(m_pricing.price(version, item));
    option.impliedByPack = version.inPack.contains(item.code);
    option.standard = version.defaults.contains(item.code);
    // Searches the whole model for a pack that brings this item, whether or not that pack is
    // chosen; impliedByPack above speaks of the present version only.
    const bool inAnyPack =
        std::any_of(version.model->items.begin(), version.model->items.end(),
                    [&](const Item &i) { return i.kind == Kind::Pack && i.brings.contains(item.code); });
    // packOnly is tested first, since such an item is normally found in a pack too and would
    // otherwise pass as available both ways.
    option.packInfos = item.packOnly ? PackInfos::PACK_ONLY
                       : inAnyPack   ? PackInfos::OPTION_AND_PACK
                                     : PackInfos::NOT_IN_PACK;
}

// Wraps one value as a group with a single criterion, which is why readers can take
// criteria.first(). The label serves twice: in upper case as the code and as the key of the
// translated name. For co2 at 120 the code is CO2, the name 120 g/km and the value 120.
Ref<DTechnicalCriterionObject> VersionRecords::figure(const char *label, const QString &text,
                                                      double value) const {
    auto criterion = make<DTechnicalCriterion>();
    criterion->code = QString(label).toUpper();
    criterion->type = DDataType::TECHNICAL_CRITERIA;
    criterion->state = DState::IMPLIED;
    criterion->nameBis = words(label);
    criterion->name = text;
    criterion->value = value;
    auto object = make<DTechnicalCriterionObject>();
    object->code = criterion->code;
    object->name = criterion->nameBis;
    object->criteria = List<DCriterion>::of({criterion});
    return object;
}

void VersionRecords::describe(DMotor &record, const Version &version, const Item &item) const {
    const Model &model = *version.model;
    const Motor &motor = *m_catalogue.motor(item.code);
    const Figures figures = m_catalogue.figures(model, item.code);
    const auto nameOf = [&](const QString &code) { return words(model.item(code)->name); };
    // The text may have one place or two, depending on the language and on whether there is more
    // than one speed.
    const QString gears = words(motor.speeds > 1 ? "speeds" : "oneSpeed");

    record.energy = figure("energy", nameOf(motor.energy), 1);
    record.consumption = figure("consumption", consumption(motor, figures.mixed), figures.mixed);
    record.co2 = figure("co2", QString::number(figures.co2) + " g/km", figures.co2);
    record.power = figure("power", words("horsepower").arg(motor.power), motor.power);
    record.gearbox = figure("gearbox",
                            gears.contains("%2") ? gears.arg(nameOf(motor.gearbox)).arg(motor.speeds)
                                                 : gears.arg(nameOf(motor.gearbox)),
                            motor.speeds);
    record.maxLoad = figure("load", QString::number(motor.load) + " kg", motor.load);
    // A range stands for an electric motor. The figures of the other branch stay null, and
    // StepAnswers tests for that when it lists them.
    if (motor.range) {
        const int range = m_market.distance(figures.range);
        record.autonomyNedc = figure("range", number(range) + ' ' + m_market.distanceUnit(), range);
    } else {
        record.urbanConsumption = figure("urban", consumption(motor, figures.urban), figures.urban);
        record.extraUrbanConsumption =
            figure("extraUrban", consumption(motor, figures.extraUrban), figures.extraUrban);
        record.cylinder = figure("capacity", QString::number(motor.capacity) + " cm³", motor.capacity);
    }
    // This motor on the version's present level, without options. The level records do the
    // reverse: their own level with the present motor.
    record.dvcdPrice = price(version, m_pricing.baseAmounts(model, *version.level, item));
}

void VersionRecords::describe(DEquipmentLevel &record, const Version &version, const Item &item) const {
    const Model &model = *version.model;
    record.versionCode = item.code;
    record.dvcdPrice = price(version, m_pricing.baseAmounts(model, item, *version.motor));

    // As in a printed price list: the first level shows everything, each further one what it adds.
    const int first = model.items.first().from;
    auto groups = emptyOrderedMap();
    const auto add = [&](const QString &group, const QString &name) {
        auto line = make<DCriterion>();
        line->name = name;
        line->nameBis = group;
        line->type = DDataType::OPTION;
        line->state = DState::IMPLIED;
        // A group comes into being with its first line, so the groups stand in the order in which
        // they are first used and none is empty.
        if (!groups->map.contains(group)) put(groups, group, List<DCriterion>::of());
        List<DCriterion>(groups->map.value(group).to<ListCollection>()).add(line);
    };
    // A higher level matches its own rank only. The lowest one also takes what lies below it: if
    // the scale starts at 2, that level shows ranks 1 and 2, and the next shows 3.
    const auto isNew = [&](int level) { return level == item.from || (item.from == first && level < first); };
    if (item.from > first) {
        // Ranks have to follow without a gap, and the level has to stand before any other item of
        // the same rank, since the first match is taken as the level below.
        const auto below = std::find_if(model.items.begin(), model.items.end(),
                                        [&](const Item &i) { return i.from == item.from - 1; });
        add(words(below->name), words("levelBelow").arg(words(below->name)));
    }
    // Within a family the fixed equipment comes first and then the options that become standard at
    // this level, both under the same group name.
    for (const Family &family : m_catalogue.optionFamilies) {
        for (const Equipment &equipment : m_catalogue.equipment)
            if (equipment.family == family.code && isNew(equipment.level))
                add(words(family.name), words(equipment.name));
        for (const Item &option : model.items)
            if (option.kind == Kind::Option && option.family == family.code && isNew(option.standardFrom))
                add(words(family.name), words(option.name));
    }
    record.standardEquipments = groups;
}

} // namespace demo
