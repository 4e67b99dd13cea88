/*
 * Builds the records that answer the steps of configuring a car, from one version that stays fixed
 * for the life of the object. The constructor works out the state of the items once, and the
 * answers read those states. Most answers go the same way: a predicate picks items of the model,
 * criteria() turns them into records through VersionRecords, and group() or byFamily() wraps the
 * result. Where an answer must show what another choice would lead to, it asks the rules for a
 * separate version and leaves its own untouched.
 */
#include "demo/server/StepAnswers.h"

namespace demo {

using namespace business;

namespace {

// The kind is captured by value because the predicate is used after this function has returned.
auto ofKind(Kind kind) {
    return [kind](const Item &item) { return item.kind == kind; };
}

// Both arguments are copied into the predicate, so a family code built on the fly by the caller
// may go away.
auto ofFamily(Kind kind, const QString &family) {
    return [kind, family](const Item &item) { return item.kind == kind && item.family == family; };
}

Ref<DBookmark> bookmark(const QString &set, std::initializer_list<QString> names) {
    auto record = make<DBookmark>();
    record->bookmarkSet = set;
    record->bookmarks = List<QString>::of(names);
    return record;
}

} // namespace

// The catalogue and the rules are held by reference and have to outlive this object, while the
// market and the version are copied. The states belong to the version given here; another version
// needs another StepAnswers.
StepAnswers::StepAnswers(const Catalogue &catalogue, const Rules &rules, const Market &market,
                         const Version &version)
    : m_catalogue(catalogue)
    , m_rules(rules)
    , m_market(market)
    , m_records(catalogue, market)
    , m_version(version)
    , m_states(rules.states(version)) {}

// A country that counts in miles has fewer yearly distances.
bool StepAnswers::isOnOffer(const Item &tariff) const {
    // A negative distance marks an item that does not depend on one, and it passes. Otherwise the
    // market's table decides: it yields 0 for a distance it does not list, and the tariff is then
    // left out of every list that criteria() makes.
    return tariff.distance < 0 || m_records.yearlyDistance(tariff) > 0;
}

// The lookup runs on a const hash, so a code without an entry reads as a default State and nothing
// is inserted.
Ref<DCriterion> StepAnswers::criterion(const Item &item) const {
    return m_records.criterion(m_version, item, m_states[item.code]);
}

// Walks the items in the model's order and keeps those that pass both the predicate and
// isOnOffer(). T has to suit the kinds that the predicate lets through, since
// VersionRecords::criterion() picks the record's class by kind: DOption fits options and
// accessories, DPack fits packs.
template <class T> List<T> StepAnswers::criteria(const std::function<bool(const Item &)> &wanted) const {
    List<T> list = List<T>::of();
    for (const Item &item : m_version.model->items)
        if (wanted(item) && isOnOffer(item)) list.add(criterion(item).template as<T>());
    return list;
}

// A group is returned even when no item passes; callers that want to drop empty ones test its
// criteria themselves, as cart() does for services.
template <class Group>
Ref<Group> StepAnswers::group(const QString &code, const QString &name,
                              const std::function<bool(const Item &)> &wanted) const {
    auto record = make<Group>();
    record->code = code;
    record->name = name;
    // Stored as the base type whatever the group is, so a reader that needs the fields of a motor
    // or a technical criterion has to cast with as().
    record->criteria = criteria<DCriterion>(wanted);
    return record;
}

Ref<DPricingInfos> StepAnswers::pricingInfos() const {
    auto format = make<DPriceFormatInfos>();
    // The same flag decides the place of the sign in VersionRecords::money(), so texts written
    // here and prices formatted from this record agree.
    format->currencyPosition = m_market.currencyLeads ? CurrencyPosition::LEFT : CurrencyPosition::RIGHT;
    format->currencySymbol = m_market.currency;
    format->ratedCurrencySymbol = m_market.secondCurrency;
    format->decimalSeparator = m_market.decimal;
    format->thousandSeparator = m_market.thousands;
    format->htPriceFormat = m_market.beforeTax;
    format->ttcPriceFormat = m_market.withTax;
    auto infos = make<DPricingInfos>();
    infos->conversionRate = m_market.conversionRate;
    infos->dPriceFormatInfos = format;
    infos->priceType = PriceType::TTC;
    infos->switchHTTTC = true;
    return infos;
}

// Gathers what is needed before the first step: the cart and the version as they stand, how prices
// are written, facts about the model and the bookmarks for its views.
Ref<DConfiguratorInfos> StepAnswers::opening() const {
    const Model &model = *m_version.model;
    auto infos = make<DConfiguratorInfos>();
    infos->cart = cart();
    infos->country = m_market.country;
    infos->language = m_market.language;
    infos->usingMiles = m_market.miles;
    infos->obsolescence = EnumObsolescence::OBSOLESCENCE_NONE;
    infos->menuItems = List<>::of({MenuItem::EQUIPEMENTS, MenuItem::MOTORS, MenuItem::OPTIONS});
    // Tied to the same test as services(), which returns an empty list for a car that is not
    // electric.
    if (model.isElectric()) infos->menuItems.add(MenuItem::SERVICES_ELVO);
    infos->vcd = m_records.version(m_version);
    infos->pricingInfos = pricingInfos();

    auto about = make<DModelInfos>();
    about->modelName = m_records.words(model.name);
    about->baseline = m_records.words(model.slogan);
    about->ctaBrochure = about->ctaEbrochure = about->ctaTestDrive = true;
    // The tariff date has to be in ISO form; other text gives an invalid date rather than an
    // error.
    about->date = QDateTime::fromString(m_catalogue.tariffDate, Qt::ISODate);
    about->tarif = m_catalogue.tariff;
    about->eletric = about->elvoMaintenance = model.isElectric();
    about->openTop = false;
    about->openTopCriterion = "ROOFCLOSED";
    about->universeColor = model.accent;
    infos->modelInfos = about;

    infos->universesDescription = make<DUniversesDescription>();
    infos->universesDescription->gradients = List<DGradient>::of();
    // A colour entry without one of these keys gives an empty string for that field, and the
    // gradient is added all the same.
    for (const QJsonObject &colours : m_catalogue.universeGradients) {
        auto gradient = make<DGradient>();
        gradient->name = colours["code"].toString();
        gradient->light = colours["light"].toString();
        gradient->dark = colours["dark"].toString();
        infos->universesDescription->gradients.add(gradient);
    }

    auto views = make<DVisualInfos>();
    views->colorBookmark = bookmark("Ext_Color", {"Ext_17"});
    views->rimBookmark = bookmark("Ext_Wheel", {"1"});
    views->saddleryBookmark = bookmark("Int_Upholstery_1", {"2"});
    views->equipmentLevelBookmark = bookmark("Ext_24", {"Ext_17", "Ext_1", "Ext_9"});
    views->exteriorBookmark = bookmark("TOURNETTE", {"Ext_1"});
    views->interiorBookmark = bookmark("Int_Upholstery_1", {"1"});
    infos->visualInfos = views;
    return infos;
}

// Where the visitor's level had to go and a single one is left, there is nothing to ask him.
const Item *StepAnswers::levelLeftBy(const Change &change) const {
    const Model &model = *m_version.model;
    // Each conflicting code has to belong to this model, because the item found is used without a
    // test for null.
    const auto isLevel = [&](const QString &code) { return model.item(code)->kind == Kind::Level; };
    // Two conditions must hold before a level is looked for: none is chosen now, and at least one
    // level is among the conflicts of the change.
    if (m_version.chosenOf(Kind::Level) ||
        std::none_of(change.conflicts.begin(), change.conflicts.end(), isLevel))
        return nullptr;
    const Item *left = nullptr;
    for (const Item &item : model.items) {
        if (item.kind != Kind::Level || m_states[item.code] != State::Possible) continue;
        // A second possible level means that there is still a choice, so the search gives up. With
        // levels A and B possible the result is null; with B alone it is B. The pointer leads into
        // the model's own items, which selection() relies on.
        if (left) return nullptr;
        left = &item;
    }
    return left;
}

// Tells what a change did: what was lost, what came along, and the new state and price of the
// items. The change has to be the one that led from the given earlier version to the version of
// this object.
Ref<DSelectionResult> StepAnswers::selection(const Change &change, const Version &before) const {
    // The version passed in decides prices and pictures, but the state is the present one in both
    // uses. A lost option is thus priced as in the earlier version and still shown with the state
    // it has now.
    const auto named = [&](const QStringList &codes, const Version &version) {
        List<DCriterion> list = List<DCriterion>::of();
        for (const QString &code : codes)
            list.add(m_records.criterion(version, *version.model->item(code), m_states[code]));
        return list;
    };
    auto result = make<DSelectionResult>();
    // No car is without a motor: the one that comes says that the other goes, in a single question.
    QStringList lost = change.conflicts;
    // Works on a copy, so levelLeftBy() below still sees the full list of conflicts.
    lost.removeIf([&](const QString &code) { return m_version.model->item(code)->kind == Kind::Motor; });
    result->conflictingCriteria = named(lost, before);
    const Item *onlyLevel = levelLeftBy(change);
    // The remaining level, if there is one, goes ahead of what the change itself implied.
    result->impliedCriteria =
        named((onlyLevel ? QStringList(onlyLevel->code) : QStringList()) + change.implied, m_version);
    result->suggestionJustChanged = change.newPrices;
    result->vcd = m_records.version(m_version);
    result->states = Map<QString, DState>::of();
    result->prices = Map<QString, DPrice>::of();
    result->cartCriteriaPrices = Map<QString, DPrice>::of();
    result->standardCriteria = Map<QString, bool>::of();
    result->standardCartCriteria = Map<QString, bool>::of();
    result->availableWithSuggestionCriteria = Map<QString, bool>::of();
    // The application forgets whatever an answer leaves out, so every item of the model is in.
    for (const Item &item : m_version.model->items) {
        // Compares addresses, not codes: onlyLevel points into this same list of items. When it is
        // null no item matches and the states stand as computed. The level is reported as implied
        // here although m_states still calls it possible.
        const State state = &item == onlyLevel ? State::Implied : m_states[item.code];
        result->states.put(item.code, toRecord(state));
        result->availableWithSuggestionCriteria.put(item.code, state != State::Forbidden);
        // Relies on the order of the Kind values: those up to and including Technical get a state
        // but no entry in the price and standard maps.
        if (item.kind <= Kind::Technical) continue;
        const Ref<DPrice> price = m_records.price(m_records.pricing().price(m_version, item));
        const bool isStandard = m_version.defaults.contains(item.code);
        result->prices.put(item.code, price);
        result->standardCriteria.put(item.code, isStandard);
        // The two cart maps are the part of the maps above that the version has, with the same
        // values.
        if (!m_version.has(item.code)) continue;
        result->cartCriteriaPrices.put(item.code, price);
        result->standardCartCriteria.put(item.code, isStandard);
    }
    return result;
}

Ref<DEquipmentLevelObject> StepAnswers::levels() const {
    // Makes the level records first and then replaces their pictures, since criterion() has drawn
    // each of them from the present version.
    auto levels = group<DEquipmentLevelObject>("LEVELS", {}, ofKind(Kind::Level));
    for (const auto &level : levels->criteria) // each as the car would be with it
        level->vcdString = m_records.thumbnail(m_rules.select(m_version.chosen, {level->code}).version,
                                               *m_version.model->item(level->code));
    levels->filters = List<DTechnicalCriterionObject>::of();
    // Each filter becomes a group of the technical items whose family equals the filter's code;
    // one without such items stays in as an empty group.
    for (const FilterGroup &filter : m_catalogue.filterGroups)
        levels->filters.add(group<DTechnicalCriterionObject>(filter.code, m_records.words(filter.name),
                                                             ofFamily(Kind::Technical, filter.code)));
    return levels;
}

Ref<DMotorizationData> StepAnswers::motors() const {
    auto data = make<DMotorizationData>();
    data->motors = group<DMotorObject>("MOTORS", {}, ofKind(Kind::Motor));
    // The upper-case code is what the record carries, the lower-case one is the family that the
    // items are matched by.
    data->energies = group<DTechnicalCriterionObject>("ENERGIES", m_records.words("energy"),
                                                      ofFamily(Kind::Technical, "energies"));
    data->gearboxes = group<DTechnicalCriterionObject>("GEARBOXES", m_records.words("gearbox"),
                                                       ofFamily(Kind::Technical, "gearboxes"));
    return data;
}

// Fills two results side by side: the returned map from family code to items, and names from
// family code to translated name. Both get an entry or neither does, so a reader can look up the
// name of any family in the map. Items whose family is not in the list do not appear.
template <class T>
Ref<OrderedMap> StepAnswers::byFamily(const QList<Family> &families, Kind kind,
                                      Map<QString, QString> &names) const {
    // Starts the out parameter afresh, so whatever the caller's map held before is gone.
    names = Map<QString, QString>::of();
    auto ordered = emptyOrderedMap();
    for (const Family &family : families) {
        const List<T> items = criteria<T>(ofFamily(kind, family.code));
        if (items.isEmpty()) continue;
        names.put(family.code, m_records.words(family.name));
        put(ordered, family.code, items);
    }
    return ordered;
}

Ref<DOptionData> StepAnswers::options() const {
    auto data = make<DOptionData>();
    data->options = byFamily<DOption>(m_catalogue.optionFamilies, Kind::Option, data->families);
    data->vadozOptions =
        byFamily<DOption>(m_catalogue.accessoryFamilies, Kind::Accessory, data->vadozFamilies);
    data->packs = criteria<DPack>(ofKind(Kind::Pack));
    data->allFamilies = Map<QString, QString>::of();
    // Has to come after both calls of byFamily(), which fill the two name maps that are merged
    // here.
    for (const auto &names : {data->families, data->vadozFamilies})
        for (const auto &[code, name] : names) data->allFamilies.put(code, name);
    return data;
}

Ref<DVisualizationData> StepAnswers::visuals() const {
    auto data = make<DVisualizationData>();
    auto colours = emptyOrderedMap();
    for (EnumShade shade : EnumShade::constants())
        put(colours, shade, group<DVisualizationObject>(shade.name(), shade.name(), [&](const Item &item) {
                // A colour with a roof in its look matches BISHADE alone, and one without matches
                // each shade that is not BISHADE. The comparison of two truth values covers both
                // cases.
                return item.kind == Kind::Colour &&
                       item.look.contains("roof") == (shade == EnumShade::BISHADE);
            }));
    data->colors = colours;
    data->rims = group<DVisualizationObject>("RIMS", {}, ofKind(Kind::Rim));
    data->saddleries = group<DVisualizationObject>("SADDLERIES", {}, ofKind(Kind::Upholstery));

    data->exteriorCustomizations = byFamily<DVisualization>(m_catalogue.exteriorFamilies, Kind::Exterior,
                                                            data->exteriorCustomizationsCategoryNames);
    data->interiorCustomizations = byFamily<DVisualization>(m_catalogue.interiorFamilies, Kind::Interior,
                                                            data->interiorCustomizationsCategoryNames);
    data->universes = criteria<DUniverse>(ofKind(Kind::Universe));
    return data;
}

// Serves two callers: services() wants all tariffs of a service, cart() only those chosen. The
// tariffs are found by family, which has to equal the service's code. With chosenOnly the list of
// chosen codes alone counts, so the object can come back without criteria.
Ref<DServiceBaremeObject> StepAnswers::service(const Service &service, bool chosenOnly) const {
    auto object =
        group<DServiceBaremeObject>(service.code, m_records.words(service.name), [&](const Item &item) {
            return item.isTariff() && item.family == service.code &&
                   (!chosenOnly || m_version.chosen.contains(item.code));
        });
    object->domainCode = "ELVO";
    object->priceType = service.rental ? DServicePriceType::RENTAL : DServicePriceType::CASH;
    object->imagePath = "/img/services/" + service.code + ".png";
    object->multimediaSheet = make<DMultimediaSheet>();
    object->multimediaSheet->description = m_records.words(service.text);
    return object;
}

List<DServiceBaremeObject> StepAnswers::services() const {
    List<DServiceBaremeObject> list = List<DServiceBaremeObject>::of();
    if (m_version.model->isElectric())
        for (const Service &offered : m_catalogue.services) list.add(service(offered, false));
    return list;
}

// What was chosen, and the extras that came with it.
Ref<DCart> StepAnswers::cart() const {
    // A chosen item is in whatever its kind. An included one has to pass two more tests: an option
    // that came along is listed if it is not standard on this version, while a standard one or a
    // technical item is not.
    const auto inCart = [&](const Item &item) {
        return m_version.chosen.contains(item.code) ||
               (m_version.included.contains(item.code) && item.kind != Kind::Technical &&
                !m_version.isStandard(item));
    };
    // Makes a predicate for one or more kinds. The kinds and inCart are copied into it, so it can
    // be handed on to criteria() and group().
    const auto chosen = [&](auto... kinds) {
        return [=](const Item &item) { return ((item.kind == kinds) || ...) && inCart(item); };
    };
    auto cart = make<DCart>();
    // The full list; the fields below sort the same items by kind.
    cart->criteria = criteria<DCriterion>(inCart);
    cart->equipmentLevel = group<DEquipmentLevelObject>("LEVELS", {}, chosen(Kind::Level));
    cart->motor = group<DMotorObject>("MOTORS", {}, chosen(Kind::Motor));
    cart->options = criteria<DOption>(chosen(Kind::Option, Kind::Accessory));
    // Accessories are listed twice, here and among the options above.
    cart->sparcs = criteria<DCriterion>(chosen(Kind::Accessory));
    cart->packs = criteria<DPack>(chosen(Kind::Pack));
    cart->exteriorCustomizations = criteria<DVisualization>(chosen(Kind::Exterior));
    cart->interiorCustomizations = criteria<DVisualization>(chosen(Kind::Interior));
    cart->c2gServices = List<DService>::of();
    cart->serviceContractObjects = List<DCriterionObject>::of();
    // Included technical items do not pass inCart, so this group holds only those chosen by code.
    cart->technicalCriteria = List<DCriterionObject>::of(
        {group<DTechnicalCriterionObject>("TECHNICAL", {}, chosen(Kind::Technical))});
    cart->visualizations =
        List<DCriterionObject>::of({group<DCriterionObject>("COLORS", {}, chosen(Kind::Colour)),
                                    group<DCriterionObject>("RIMS", {}, chosen(Kind::Rim)),
                                    group<DCriterionObject>("SADDLERIES", {}, chosen(Kind::Upholstery)),
                                    group<DCriterionObject>("UNIVERSES", {}, chosen(Kind::Universe))});
    cart->serviceBaremeObjectsRental = List<DServiceBaremeObject>::of();
    cart->serviceBaremeObjectsCash = List<DServiceBaremeObject>::of();
    for (const Service &offered : m_catalogue.services) {
        const auto object = service(offered, true);
        // A service without a chosen tariff is left out, whereas services() lists it. The others
        // go to the rental or the cash list, after the service's own flag.
        if (!object->criteria.isEmpty())
            (offered.rental ? cart->serviceBaremeObjectsRental : cart->serviceBaremeObjectsCash).add(object);
    }
    return cart;
}

// Needs a version with a motor. The given server is put in front of the picture's path.
Ref<DConsumptionAndCo2EfficiencyData> StepAnswers::consumption(const QString &server) const {
    const Figures figures = m_catalogue.figures(*m_version.model, m_version.motor->code);
    // The whole motor record is made so that its figures need not be formatted a second time here.
    const auto motor = criterion(*m_version.motor).as<DMotor>();
    auto data = make<DConsumptionAndCo2EfficiencyData>();
    data->consumptionData = make<DConsumptionData>();
    data->consumptionData->familyName = m_records.words("consumptionGroup");
    data->consumptionData->consumptionTechnicalCriteria = List<DTechnicalCriterion>::of();
    // Which figures exist depends on the motor: one with a range has consumption, CO2 and range,
    // three lines; any other has mixed, urban and extra-urban consumption and CO2, four lines. The
    // rest are null and skipped.
    for (const auto &figure : {motor->consumption, motor->urbanConsumption, motor->extraUrbanConsumption,
                               motor->co2, motor->autonomyNedc})
        if (figure)
            data->consumptionData->consumptionTechnicalCriteria.add(
                figure->criteria.first().as<DTechnicalCriterion>());
    data->dCo2EfficiencyData = make<DCo2EfficiencyData>();
    data->dCo2EfficiencyData->co2EfficiencyClass = figures.efficiency;
    data->dCo2EfficiencyData->co2EfficiencyClassImagePath =
        server + "/img/co2/" + figures.efficiency + ".png";
    return data;
}

// Sums the configuration up: cart, figures, the main items, what is standard and the engine's
// data. The version has to have both a level and a motor, which are used without a test.
Ref<DRecapData> StepAnswers::recap(const QString &server) const {
    const Motor &motor = *m_catalogue.motor(m_version.motor->code);
    const auto figures = consumption(server);
    auto recap = make<DRecapData>();
    recap->cart = cart();
    recap->consumptionData = figures->consumptionData;
    recap->co2EfficiencyData = figures->dCo2EfficiencyData;
    // The motor names its energy and gearbox by code, and both have to be items of this model.
    recap->energy = criterion(*m_version.model->item(motor.energy));
    recap->gearbox = criterion(*m_version.model->item(motor.gearbox));
    recap->equipmentLevel = criterion(*m_version.level);
    recap->motorization = criterion(*m_version.motor);
    recap->simpleVCD = m_records.version(m_version);

    auto standard = emptyOrderedMap();
    for (const Family &family : m_catalogue.optionFamilies) {
        // Standard options that the version really has; one that is standard but no longer on the
        // car is not listed.
        List<DCriterion> lines = criteria<DCriterion>([&](const Item &item) {
            return item.kind == Kind::Option && item.family == family.code && m_version.isStandard(item) &&
                   m_version.has(item.code);
        });
        for (const Equipment &equipment : m_catalogue.equipment) {
            // Equipment counts from its level upwards. For a car whose level has from 3, lines of
            // level 2 and 3 are listed and those of level 4 are passed over.
            if (equipment.family != family.code || equipment.level > m_version.level->from) continue;
            // Equipment is no item of the model, so its line is put together by hand and has a
            // name but no code or price.
            auto line = make<DCriterion>();
            line->name = m_records.words(equipment.name);
            line->type = DDataType::OPTION;
            line->state = DState::IMPLIED;
            lines.add(line);
        }
        if (lines.isEmpty()) continue;
        // The key is the translated family name, unlike in byFamily(), where it is the code.
        put(standard, m_records.words(family.name), lines);
    }
    recap->standardOptions = standard;

    const auto record = recap->motorization.as<DMotor>();
    List<DCriterion> engine = List<DCriterion>::of();
    // The cylinder figure exists only for a motor without a range, so such a motor gives five
    // lines and one with a range four.
    for (const auto &figure :
         {record->energy, record->power, record->cylinder, record->gearbox, record->maxLoad})
        if (figure) engine.add(figure->criteria.first());
    auto technical = emptyOrderedMap();
    put(technical, m_records.words("engineGroup"), engine);
    recap->technicalCriteria = technical;
    return recap;
}

// Tries each code on its own against the same starting choices, so the codes do not influence one
// another and their order does not change a price.
Ref<DMap> StepAnswers::prices(const QStringList &codes, bool complete) const {
    // Without complete the start is just the level and the motor, which then have to be set.
    const QStringList all =
        complete ? m_version.chosen : QStringList{m_version.level->code, m_version.motor->code};
    auto prices = make<DMap>();
    prices->map = Map<>::of();
    for (const QString &code : codes) {
        // A code that the model does not know gets no entry in the answer, and the others are
        // still priced.
        if (!m_version.model->item(code)) continue;
        const Version version = m_rules.select(all, {code}).version;
        // Level and motor are read from the new version, not from m_version, since the code tried
        // may itself be a level or a motor.
        const Amounts amounts =
            complete ? m_records.pricing().amounts(version)
                     : m_records.pricing().baseAmounts(*version.model, *version.level, *version.motor);
        // Filed under the code that was asked for, whatever else the rules changed to make it fit.
        prices->map.put(code, m_records.price(version, amounts));
    }
    return prices;
}

} // namespace demo
