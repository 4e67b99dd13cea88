/*
 * Loads a catalogue from the JSON files of one folder and works out which items each model offers.
 * Each file is parsed and its values are checked before a field is read. The early steps fill the
 * shared structures and collect the parts that are neither levels nor motors as drafts: an item
 * with the record it came from. The last step goes through the drafts for each model, keeps those
 * that suit its levels, motors and tags, and then checks the model. A missing or malformed file or
 * an unknown reference ends the reading with an exception.
 */
#include "demo/server/CatalogueReader.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>

#include "demo/server/CatalogueValues.h"

namespace demo {

namespace {

// A name that the German texts leave out is the English one.
Words words(const QJsonObject &data) {
    const QString english = data["en"].toString();
    return {data["fr"].toString(), english, data["de"].toString(english)};
}

QStringList texts(const QJsonValue &list) {
    QStringList result;
    for (const QJsonValue &value : list.toArray()) result << value.toString();
    return result;
}

QList<int> numbers(const QJsonValue &list) {
    QList<int> result;
    for (const QJsonValue &value : list.toArray()) result << value.toInt();
    return result;
}

// The files hold tints as six hex digits without the "#", which is added here. A family without a
// tint gets 4A5560.
QList<Family> families(const QJsonValue &list) {
    QList<Family> result;
    for (const QJsonValue &value : list.toArray())
        result << Family{value["code"].toString(), words(value.toObject()),
                         QColor("#" + value["tint"].toString("4A5560"))};
    return result;
}

} // namespace

CatalogueReader::CatalogueReader(const QString &folder, Catalogue &catalogue)
    : m_folder(folder)
    , m_catalogue(catalogue) {}

// The order matters. readMotors() fills m_levels, without which level() throws for the styling and
// the options. readModels() comes last, because it draws on the drafts and motors of all the other
// steps. The drafts also keep the order in which they were read, and each model's items follow it.
void CatalogueReader::read() {
    readMaker();
    readMotors();
    readStyling();
    readOptions();
    readServices();
    readModels();
}

QJsonObject CatalogueReader::file(const QString &name) const {
    QFile file(m_folder + '/' + name);
    if (!file.open(QIODevice::ReadOnly)) throw platform::Error("The catalogue lacks " + name);
    QJsonParseError error;
    const QJsonDocument document = QJsonDocument::fromJson(file.readAll(), &error);
    if (error.error != QJsonParseError::NoError)
        throw platform::Error(
            QString("%1, byte %2: %3").arg(name).arg(error.offset).arg(error.errorString()));
    checkValues(name, document.object());
    return document.object();
}

// Turns a level code into its position in motors.json, counted from 0. Positions are compared as
// numbers elsewhere, so the file has to list the levels from lowest to highest.
int CatalogueReader::level(const QString &code) const {
    const int position = int(m_levels.indexOf(code));
    if (position < 0) throw platform::Error("No equipment level " + code);
    return position;
}

void CatalogueReader::readMaker() {
    const QJsonObject data = file("maker.json");
    m_catalogue.maker = data["name"].toString();
    m_catalogue.tariff = data["tariff"].toString();
    m_catalogue.tariffDate = data["tariffDate"].toString();
    m_catalogue.home = data["home"].toString();
    m_catalogue.modelFamilies = families(data["families"]);
    for (const QJsonValue &gradient : data["universes"].toArray())
        m_catalogue.universeGradients << gradient.toObject();
    // This file has no lists: each key is the name of a text and its value holds the languages.
    // Within this method the object hides the helper function texts().
    const QJsonObject texts = file("texts.json");
    for (auto text = texts.begin(); text != texts.end(); ++text)
        m_catalogue.texts[text.key()] = words(text->toObject());
    for (const QJsonValue &value : data["markets"].toArray()) {
        const QJsonObject market = value.toObject();
        Market m;
        m.locale = market["locale"].toString();
        m.country = market["country"].toString();
        m.language = market["language"].toString();
        m.currency = market["currency"].toString();
        m.currencyLeads = market["position"].toString() == "LEFT";
        // A market without a second currency gets its own currency here, and a missing rate
        // becomes NaN. NaN equals nothing, not even itself, so test for it with a function such as
        // std::isnan() and not with ==.
        m.secondCurrency = market["secondCurrency"].toString(m.currency);
        m.conversionRate = market["conversionRate"].toDouble(platform::NaN);
        m.decimal = market["decimal"].toString();
        m.thousands = market["thousands"].toString();
        m.beforeTax = market["beforeTax"].toString();
        m.withTax = market["withTax"].toString();
        m.priceFactor = market["priceFactor"].toDouble(1);
        m.priceStep = market["priceStep"].toDouble(1);
        m.vat = market["vat"].toDouble();
        m.miles = market["miles"].toBool();
        m.steersRight = market["steersRight"].toBool();
        m_catalogue.markets << m;
    }
    // A new session starts with the locale of the first market, so the list can't be empty.
    if (m_catalogue.markets.isEmpty()) throw platform::Error("The catalogue serves no market");
}

void CatalogueReader::readMotors() {
    const QJsonObject data = file("motors.json");
    for (const QJsonValue &value : data["levels"].toArray()) {
        // The two lists run in parallel: fill() takes the code and the name of a level by the same
        // index.
        m_levels << value["code"].toString();
        m_levelNames << words(value.toObject());
    }
    m_catalogue.energies = families(data["energies"]);
    m_catalogue.gearboxes = families(data["gearboxes"]);
    // Energies and gearboxes become technical items as well. Each one lists its own code under
    // motors, by which fill() tells it from the technical items made for filters, whose motors
    // stay empty. The draft gets an empty record, so isOffered() accepts it for every model and
    // only the model's motors decide.
    for (const char *group : {"energies", "gearboxes"}) {
        for (const QJsonValue &value : data[group].toArray()) {
            Item entry = item(value.toObject(), Kind::Technical);
            entry.family = group;
            entry.motors = {entry.code};
            m_drafts << Draft{entry, {}};
            m_catalogue.co2PerLitre[entry.code] = value["co2PerLitre"].toDouble();
        }
    }
    for (const QJsonValue &value : data["motors"].toArray()) {
        Motor motor;
        motor.code = value["code"].toString();
        motor.energy = value["energy"].toString();
        motor.gearbox = value["gearbox"].toString();
        motor.speeds = value["speeds"].toInt();
        motor.power = value["power"].toInt();
        motor.capacity = value["capacity"].toInt();
        motor.load = value["load"].toInt();
        motor.range = value["range"].toInt();
        motor.consumption = value["consumption"].toDouble();
        m_catalogue.motors << motor;
        // The names wait here until fill() makes an item of the motor for each model that has it.
        m_motorNames[motor.code] = words(value.toObject());
    }
}

void CatalogueReader::readStyling() {
    const QJsonObject data = file("styling.json");
    m_catalogue.exteriorFamilies = families(data["exteriorFamilies"]);
    m_catalogue.interiorFamilies = families(data["interiorFamilies"]);
    addItems(data["colours"].toArray(), Kind::Colour, "colour");
    addItems(data["rims"].toArray(), Kind::Rim, "rim");
    addItems(data["upholsteries"].toArray(), Kind::Upholstery, "upholstery");
    // No slot is given for the customizations, so addItems() uses the family of each entry as its
    // slot.
    addItems(data["exteriorCustomizations"].toArray(), Kind::Exterior);
    addItems(data["interiorCustomizations"].toArray(), Kind::Interior);
    addItems(data["universes"].toArray(), Kind::Universe, "universe");
}

void CatalogueReader::readOptions() {
    const QJsonObject data = file("options.json");
    m_catalogue.optionFamilies = families(data["families"]);
    m_catalogue.accessoryFamilies = families(data["accessoryFamilies"]);
    addItems(data["options"].toArray(), Kind::Option);
    addItems(data["accessories"].toArray(), Kind::Accessory);
    addItems(data["packs"].toArray(), Kind::Pack);
    // An unknown level throws here, while the file is being read, because level() looks it up at
    // once.
    for (const QJsonValue &value : data["equipment"].toArray())
        m_catalogue.equipment << Equipment{value["family"].toString(), words(value.toObject()),
                                           level(value["level"].toString())};
    // A filter asks for the levels that have an option as standard.
    for (const QJsonValue &value : data["filters"].toArray()) {
        m_catalogue.filterGroups << FilterGroup{value["code"].toString(), words(value.toObject())};
        // Each option of a filter yields a technical item that begins at the level where the
        // option becomes standard. If ALARM is standard from position 2, the item WITHALARM has
        // from = 2. The search covers all drafts read so far, so the options must have been added
        // before this loop.
        for (const QString &option : texts(value["options"])) {
            const auto draft = std::find_if(m_drafts.cbegin(), m_drafts.cend(),
                                            [&](const Draft &d) { return d.item.code == option; });
            if (draft == m_drafts.cend())
                throw platform::Error("A filter asks for the unknown option " + option);
            Item filter;
            filter.code = "WITH" + option;
            filter.kind = Kind::Technical;
            filter.name = draft->item.name;
            filter.family = value["code"].toString();
            filter.icon = draft->item.icon;
            filter.from = draft->item.standardFrom;
            // The filter takes over the option's record, so the same "for" and "notFor" tags
            // decide which models have it. Appending may move the drafts in memory and so ends the
            // validity of the iterator; what is needed from it has been copied by then.
            m_drafts << Draft{filter, draft->data};
        }
    }
}

void CatalogueReader::readServices() {
    const QJsonObject data = file("services.json");
    m_catalogue.kilometresPerYear = numbers(data["kilometresPerYear"]);
    m_catalogue.milesPerYear = numbers(data["milesPerYear"]);
    QJsonArray all = data["services"].toArray();
    // The battery stands apart in the file. Putting it first makes its service and its tariffs
    // precede those of the others.
    all.prepend(data["battery"]);
    for (const QJsonValue &value : std::as_const(all)) addTariffs(value.toObject(), data);
}

// A service has one tariff, or a grid of them: one for each term and yearly distance.
void CatalogueReader::addTariffs(const QJsonObject &service, const QJsonObject &data) {
    const bool rental = service["payment"].toString("RENTAL") == "RENTAL";
    m_catalogue.services << Service{service["code"].toString(), service["icon"].toString(), words(service),
                                    words(service["text"].toObject()), rental};
    // Each tariff made here carries this condition, so isOffered() gives it only to models with
    // the tag "battery".
    const QJsonObject conditions{{"for", QJsonArray{"battery"}}};
    const int usualTerm = data["defaultTerm"].toInt(), usualDistance = data["defaultDistanceIndex"].toInt();
    Item tariff = item(service, rental ? Kind::Rental : Kind::Cash);
    // Family and slot take the service's code before the loop below changes the code, so all cells
    // of one grid share the same slot.
    tariff.family = tariff.slot = tariff.code;
    tariff.months = service["term"].toInt(usualTerm);
    tariff.distance = usualDistance;
    // The battery is recognised by its "base" price, and it always gets a grid. Another service
    // gets one only with "grid" set; otherwise it ends as a single tariff with its own term, or
    // the default term if it names none.
    const bool isBattery = service.contains("base");
    if (!isBattery && !service["grid"].toBool()) {
        m_drafts << Draft{tariff, conditions};
        return;
    }
    // The battery's own code is the application's and can't stand in a version line.
    tariff.isBattery = isBattery;
    tariff.followsBattery = !isBattery;
    const QString stem = isBattery ? "BATTERY" : tariff.code;
    // Builds one item for each term and distance and reuses the same variable, so whatever differs
    // between cells must be set in each pass. The code holds the index of the distance, not the
    // kilometres: 48 months with the third distance of the battery is BATTERYM48D2.
    for (int months : numbers(data["terms"])) {
        if (months != service["term"].toInt(months)) continue; // it is offered for one term only
        for (int distance = 0; distance < m_catalogue.kilometresPerYear.size(); ++distance) {
            tariff.code = QString("%1M%2D%3").arg(stem).arg(months).arg(distance);
            tariff.months = months;
            tariff.distance = distance;
            // At most one battery cell is the default, and none is if the usual term or distance
            // index isn't in the lists.
            tariff.byDefault = isBattery && months == usualTerm && distance == usualDistance;
            // Long contracts cost less a month, long distances more.
            const double price =
                isBattery ? service["base"].toDouble() + distance * service["perYearStep"].toDouble()
                          : service["price"].toDouble() * (1 + distance * 0.05);
            // 36 months is the neutral term. A battery with base 60 and step 5 costs 60 + 2 * 5 =
            // 70 at distance index 2; 48 months give 70 * (1 - 12 / 400.0) = 67.9, rounded to 68,
            // and 24 months give 72.1, rounded to 72. The divisor is a floating-point number,
            // since a whole one would turn these fractions into 0.
            tariff.price = std::round(price * (1 - (months - 36) / 400.0));
            m_drafts << Draft{tariff, conditions};
        }
    }
}

// Reads the fields that all kinds of item share. Absent texts become empty and absent numbers 0,
// but from, standardFrom and tint are set only if the record has them. Without that test level()
// would be asked for an empty code and throw.
Item CatalogueReader::item(const QJsonObject &data, Kind kind) const {
    Item item;
    item.code = data["code"].toString();
    item.kind = kind;
    item.name = words(data);
    item.text = words(data["text"].toObject());
    item.family = data["family"].toString();
    item.price = data["price"].toDouble();
    if (data.contains("from")) item.from = level(data["from"].toString());
    if (data.contains("standardFrom")) item.standardFrom = level(data["standardFrom"].toString());
    item.motors = texts(data["motors"]);
    // What an option requires and what a pack contains end up in one list, so both are treated
    // alike from here on.
    item.brings = texts(data["requires"]) + texts(data["options"]);
    item.excludes = texts(data["excludes"]);
    item.slot = data["slot"].toString();
    item.packOnly = data["packOnly"].toBool();
    item.popularity = data["popularity"].toInt();
    item.icon = data["icon"].toString();
    if (data.contains("tint")) item.tint = QColor("#" + data["tint"].toString());
    item.look = data;
    return item;
}

// A slot passed by the caller wins over one in the record. Without it, customizations use their
// family, and other kinds keep the slot that item() read. The draft keeps the whole record,
// because isOffered() needs its tags later.
void CatalogueReader::addItems(const QJsonArray &list, Kind kind, const QString &slot) {
    for (const QJsonValue &value : list) {
        const QJsonObject data = value.toObject();
        Item entry = item(data, kind);
        if (!slot.isEmpty())
            entry.slot = slot;
        else if (kind == Kind::Exterior || kind == Kind::Interior)
            entry.slot = entry.family;
        m_drafts << Draft{entry, data};
    }
}

// References are checked once over all drafts, before fill() silently drops those that a single
// model lacks; a misspelt code would otherwise vanish unnoticed. Levels and motors aren't drafts,
// so an item that requires or excludes one of them is refused too.
void CatalogueReader::readModels() {
    QSet<QString> known;
    for (const Draft &draft : std::as_const(m_drafts)) known << draft.item.code;
    for (const Draft &draft : std::as_const(m_drafts))
        for (const QString &code : draft.item.brings + draft.item.excludes)
            if (!known.contains(code)) throw platform::Error(draft.item.code + " names the unknown " + code);

    const QJsonObject data = file("models.json");
    for (const QJsonValue &value : data["models"].toArray()) {
        Model model;
        fill(model, value.toObject());
        check(model);
        m_catalogue.models << model;
    }
}

// One shared tag from "for" is enough, and an empty "for" admits every model. One shared tag from
// "notFor" rules the model out whatever else matches: with for = [battery] and notFor = [van], a
// model tagged battery and van is refused.
bool CatalogueReader::isOffered(const QJsonObject &conditions, const Model &model) const {
    const auto has = [&](const QString &tag) { return model.tags.contains(tag); };
    const QStringList wanted = texts(conditions["for"]), refused = texts(conditions["notFor"]);
    return (wanted.isEmpty() || std::any_of(wanted.begin(), wanted.end(), has)) &&
           std::none_of(refused.begin(), refused.end(), has);
}

// Adds the levels first, then the motors, then the drafts. The order is relied on: the first item
// must be the lowest level, both here and in check().
void CatalogueReader::fill(Model &model, const QJsonObject &data) {
    model.code = data["code"].toString();
    model.family = data["family"].toString();
    model.shape = data["shape"].toString();
    model.accent = data["accent"].toString();
    model.name = words(data);
    model.slogan = words(data["slogan"].toObject());
    model.tags = texts(data["tags"]);
    model.decors = texts(data["decors"]);
    model.pictureColour = data["picture"].toString();
    model.thirst = data["thirst"].toDouble(1);
    model.startsEmpty = data["startsEmpty"].toBool();
    const QJsonObject promotion = data["promotion"].toObject();
    model.promotion = {promotion["type"].toString(), promotion["value"].toDouble(),
                       promotion["visible"].toBool(), words(promotion)};
    for (const QJsonValue &story : data["stories"].toArray())
        model.stories << Story{words(story["title"].toObject()), words(story["text"].toObject())};

    const QJsonObject levels = data["levels"].toObject();
    // Goes through m_levels and not through the model's own object, whose keys are sorted by code.
    // The position counts all levels, not just the model's: if it has only the second and third of
    // three, they get from = 1 and 2.
    for (int i = 0; i < m_levels.size(); ++i) {
        if (!levels.contains(m_levels[i])) continue;
        Item entry;
        entry.code = m_levels[i];
        entry.kind = Kind::Level;
        entry.name = m_levelNames[i];
        entry.price = levels[m_levels[i]].toDouble();
        entry.from = i;
        entry.slot = "level";
        model.items << entry;
    }
    const QJsonObject motors = data["motors"].toObject(), motorsFrom = data["motorsFrom"].toObject();
    if (model.items.isEmpty()) throw platform::Error("models.json, " + model.code + ": no known level");
    // At this point the items hold nothing but levels in ascending order, so the first and last
    // give the model's range. On an empty list both calls would be undefined, hence the exception
    // before them.
    const int lowest = model.items.first().from, highest = model.items.last().from;
    QSet<QString> technical;
    for (const Motor &motor : std::as_const(m_catalogue.motors)) {
        if (!motors.contains(motor.code)) continue;
        Item entry;
        entry.code = motor.code;
        entry.kind = Kind::Motor;
        entry.name = m_motorNames[motor.code];
        entry.price = motors[motor.code].toDouble();
        if (motorsFrom.contains(motor.code)) entry.from = level(motorsFrom[motor.code].toString());
        // A motor item lists its energy and its gearbox, and the set beside it gathers them for
        // the whole model. The drafts below are matched against that set.
        entry.motors = {motor.energy, motor.gearbox};
        entry.slot = "motor";
        entry.icon = motor.energy.toLower();
        model.items << entry;
        technical << motor.energy << motor.gearbox;
    }
    for (const Draft &draft : std::as_const(m_drafts)) {
        const Item &entry = draft.item;
        const bool isEnergyOrGearbox = entry.kind == Kind::Technical && !entry.motors.isEmpty();
        if (isEnergyOrGearbox && !technical.contains(entry.code)) continue;
        const auto wanted = [&](const QString &need) { return technical.contains(need); };
        // For a draft, motors names energies or gearboxes, not motor codes. One of them in the
        // model is enough, and an empty list means no restriction.
        if (!entry.motors.isEmpty() && std::none_of(entry.motors.begin(), entry.motors.end(), wanted))
            continue;
        // An item that starts above the model's best level could never be chosen, so it is left
        // out. One that starts at or below it stays.
        if (entry.from > highest || !isOffered(draft.data, model)) continue;
        model.items << entry;
        // Makes the picture colour standard from the lowest level of this model. Only the model's
        // copy changes, not the shared draft.
        if (entry.code == model.pictureColour) model.items.last().standardFrom = lowest;
    }
    // What an item brings or excludes counts only where the model has it too.
    for (qsizetype i = 0; i < model.items.size(); ++i) model.m_positions[model.items[i].code] = int(i);
    for (Item &entry : model.items) {
        const auto unknown = [&](const QString &code) { return !model.m_positions.contains(code); };
        entry.brings.removeIf(unknown);
        entry.excludes.removeIf(unknown);
    }
}

// Runs after fill() and throws at the first rule that the finished model breaks.
void CatalogueReader::check(const Model &model) const {
    const auto fail = [&](const QString &what) { throw platform::Error(model.code + ": " + what); };
    if (model.m_positions.size() != model.items.size()) fail("a code stands twice");
    // A model needs at least one item of each of these kinds. Tags or motors may have filtered out
    // all colours, for instance, although the catalogue has some.
    for (Kind kind : {Kind::Level, Kind::Motor, Kind::Colour, Kind::Rim, Kind::Upholstery}) {
        if (std::none_of(model.items.begin(), model.items.end(),
                         [&](const Item &i) { return i.kind == kind; }))
            fail(QString("nothing of kind %1").arg(int(kind)));
    }
    for (const Item &item : model.items) {
        // Codes travel in version lines, where a slash parts them and "ELEC" marks an electric car.
        if (item.code.contains("ELEC") || std::any_of(item.code.begin(), item.code.end(), [](QChar c) {
                return !(c >= '0' && c <= '9') && !(c >= 'A' && c <= 'Z');
            }))
            fail("the code " + item.code + " can't stand in a version line");
    }
    const Item *colour = model.item(model.pictureColour);
    // The picture colour has to be open to the lowest level, which is the first item, and must
    // exclude nothing. fill() has already removed exclusions that don't concern this model, so
    // only those against its own items count.
    if (!colour || colour->from > model.items.first().from || !colour->excludes.isEmpty())
        fail("not every car can have the colour " + model.pictureColour);
}

} // namespace demo
