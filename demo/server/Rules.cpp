/*
 * Turns a list of codes into a car that can be built, and tells what changes when codes come or
 * go. The constructor numbers the cars by price and works out for each item what it brings, which
 * cars can have that and what it rules out. For a query, ownChoices drops the look that came by
 * itself, and build fits in the wishes one by one, takes the cheapest car left and adds standard
 * items. The pointers lead into the model's items, which must outlive this object and stay in
 * place.
 */
#include "demo/server/Rules.h"

namespace demo {

namespace {

bool isStandardOn(const Item &item, const Item &level) { return item.standardFrom <= level.from; }

bool shareSlot(const Item &a, const Item &b) { return !a.slot.isEmpty() && a.slot == b.slot; }

// Notes each pair in both directions, so it is enough that one of two items excludes the other.
// clash relies on this: it looks at the rivals of one side only.
QHash<const Item *, QSet<const Item *>> rivalsIn(const Model &model) {
    QHash<const Item *, QSet<const Item *>> rivals;
    QHash<QString, QList<const Item *>> slots;
    for (const Item &item : model.items) {
        QList<const Item *> others = item.slot.isEmpty() ? QList<const Item *>() : slots[item.slot];
        for (const QString &code : item.excludes) others << model.item(code);
        for (const Item *other : std::as_const(others)) {
            rivals[&item] << other;
            rivals[other] << &item;
        }
        // Only now, after the loop, or the item would find itself in its slot and be its own
        // rival.
        slots[item.slot] << &item;
    }
    return rivals;
}

// No car is without these, so they count as chosen also when nobody chose them.
bool isAlwaysThere(const Item &item) {
    return item.byDefault || item.kind == Kind::Colour || item.kind == Kind::Rim ||
           item.kind == Kind::Upholstery;
}

double charge(const Version &version, const Item &item) {
    return item.isExtra() && version.has(item.code) ? version.price(item) : 0;
}

bool haveOtherPrices(const Version &one, const Version &other) {
    return one.level != other.level || one.motor != other.motor || one.inPack != other.inPack;
}

} // namespace

const Item *Version::chosenOf(Kind kind) const {
    for (const QString &code : chosen)
        if (const Item *item = model->item(code); item->kind == kind) return item;
    return nullptr;
}

bool Version::isStandard(const Item &item) const { return isStandardOn(item, *level); }

// Nobody pays for an option of a pack that his level has anyway.
double Version::price(const Item &item) const {
    if (isStandard(item) || inPack.contains(item.code)) return 0;
    if (item.kind != Kind::Pack) return item.price;
    // A pack gets cheaper by the share of its options that are standard, rounded to tens. For a
    // pack at 1000 with options at 400 and 800, the first of them standard, 1000 * 800 / 1200 is
    // 666.7, which makes 670.
    double all = 0, extra = 0;
    for (const QString &code : item.brings) {
        const Item &option = *model->item(code);
        all += option.price;
        if (!isStandard(option)) extra += option.price;
    }
    return std::round(item.price * extra / all / 10) * 10;
}

Rules::Rules(const Model &model)
    : m_model(model) {
    for (const Item &level : model.items)
        for (const Item &motor : model.items)
            if (level.kind == Kind::Level && motor.kind == Kind::Motor && motor.isOfferedOn(level))
                m_cars << Car{&level, &motor};
    const auto price = [](const Car &car) { return car.level->price + car.motor->price; };
    // A car's number is its place in this order, so the lowest bit set in a Cars is the cheapest
    // car. At equal prices the model's order decides.
    std::stable_sort(m_cars.begin(), m_cars.end(),
                     [&](const Car &a, const Car &b) { return price(a) < price(b); });
    // Cars has 256 bits, and set throws past the last, so a model with more cars fails here and
    // not later.
    for (qsizetype i = 0; i < m_cars.size(); ++i) m_allCars.set(i);

    const auto rivals = rivalsIn(model);
    for (const Item &item : model.items) {
        // Appended in the order of the model's items, because bundle() finds its entry by the
        // item's position there.
        m_bundles << bundleOf(item, rivals);
        if (m_bundles.last().cars.none())
            throw platform::Error(model.code + ": no level and motor can have " + item.code);
        if (item.kind == Kind::Level) m_standard[&item] = standardOn(item);
    }
}

Rules::Bundle Rules::bundleOf(const Item &item, const Rivals &rivals) const {
    Bundle bundle{{&item}, m_allCars, {}};
    // The list grows while the loop runs, so what a brought item brings is followed too. An index
    // survives the appending, and the contains test ends circles.
    for (qsizetype next = 0; next < bundle.items.size(); ++next) {
        const Item *part = bundle.items[next];
        for (const QString &code : part->brings)
            if (const Item *brought = m_model.item(code); !bundle.items.contains(brought))
                bundle.items << brought;
        for (qsizetype i = 0; i < m_cars.size(); ++i)
            if (!canHave(m_cars[i], *part)) bundle.cars.reset(i);
        bundle.rivals += rivals.value(part);
    }
    return bundle;
}

bool Rules::canHave(const Car &car, const Item &item) {
    if (item.kind == Kind::Level) return &item == car.level;
    if (item.kind == Kind::Motor) return &item == car.motor;
    const auto suits = [&](const QString &need) { return car.motor->motors.contains(need); };
    return item.isOfferedOn(*car.level) &&
           (item.motors.isEmpty() || std::any_of(item.motors.begin(), item.motors.end(), suits));
}

// Of each slot the best that costs nothing extra; of what no car is without, else the cheapest.
Rules::Items Rules::standardOn(const Item &level) const {
    Items candidates, best;
    for (const Item &item : m_model.items)
        if (isStandardOn(item, level) || (isAlwaysThere(item) && item.isOfferedOn(level)))
            candidates << &item;
    // Lower ranks come first. Items standard from 0 and from 2 get 0 and -2, so the one of the
    // higher level wins; one that costs extra gets 1 and comes after both. The price decides
    // between equals.
    const auto rank = [&](const Item *item) {
        return std::pair(isStandardOn(*item, level) ? -item->standardFrom : 1, item->price);
    };
    std::stable_sort(candidates.begin(), candidates.end(),
                     [&](const Item *a, const Item *b) { return rank(a) < rank(b); });
    for (const Item *item : candidates)
        if (std::none_of(best.begin(), best.end(), [&](const Item *i) { return shareSlot(*i, *item); }))
            best << item;
    return best;
}

bool Rules::clash(const Item &one, const Item &other) const {
    const QSet<const Item *> &rivals = bundle(one).rivals;
    const Items &others = bundle(other).items;
    return std::any_of(others.begin(), others.end(), [&](const Item *item) { return rivals.contains(item); });
}

bool Rules::goesWith(const Items &others, const Item &item) const {
    return std::none_of(others.begin(), others.end(), [&](const Item *other) { return clash(*other, item); });
}

// Takes in one wish after the other, as long as a car is left that can have them all.
Rules::Bundle Rules::combine(const Items &wishes) const {
    Bundle all{{}, m_allCars, {}};
    for (const Item *wish : wishes) {
        // Taken over only if the wish is accepted, so the set never runs empty, and a refused wish
        // doesn't narrow it for the later ones.
        const Cars cars = all.cars & bundle(*wish).cars;
        if (all.items.contains(wish) || cars.none() || !goesWith(all.items, *wish)) continue;
        all.items << wish;
        all.cars = cars;
    }
    return all;
}

// At least one bit must be set, or the search runs past the end. combine sees to that by refusing
// a wish that leaves no car.
qsizetype Rules::cheapest(const Cars &cars) {
    qsizetype first = 0;
    while (!cars[first]) ++first;
    return first;
}

const Item *Rules::levelOf(const Items &wishes) const { return m_cars[cheapest(combine(wishes).cars)].level; }

Version Rules::build(const Items &wishes) const {
    const Bundle wished = combine(wishes);
    const qsizetype car = cheapest(wished.cars);
    const auto [level, motor] = m_cars[car];
    const Items &standard = *m_standard.constFind(level);
    Version version{&m_model, level, motor, {}, {}, {}, {}};
    for (const Item *item : standard) version.defaults << item->code;

    Items all = wished.items;
    // The car is settled by now: standard items fill what the wishes left open, but can neither
    // change level or motor nor push a wish out.
    for (const Item *item : standard)
        if (bundle(*item).cars[car] && !all.contains(item) && goesWith(all, *item)) all << item;
    for (const Item *item : std::as_const(all)) {
        for (const Item *part : bundle(*item).items) version.included << part->code;
        if (item->kind == Kind::Pack)
            for (const QString &code : item->brings) version.inPack << code;
    }
    for (const Item &item : m_model.items) {
        // An energy or a gearbox holds once there is a motor, a filter once there is a level.
        const bool isDecided = all.contains(item.motors.isEmpty() ? level : motor);
        if (item.kind == Kind::Technical && isDecided && bundle(item).cars[car])
            version.included << item.code;
        // What the visitor asked for himself stays a choice, whatever else brings it too.
        if (!wished.items.contains(&item) && !(isAlwaysThere(item) && all.contains(&item))) continue;
        version.chosen << item.code;
        // No code stays in both lists. An option wished for beside its pack ends up as chosen, and
        // still costs nothing because inPack keeps it.
        version.included.remove(item.code);
    }
    return version;
}

// The known ones without the look that came by itself with the level, unless the level is there for its sake.
Rules::Items Rules::ownChoices(const QStringList &codes) const {
    Items all;
    for (const QString &code : codes)
        if (const Item *item = m_model.item(code)) all << item;
    const Item *level = levelOf(all);
    Items own = all;
    own.removeIf([&](const Item *item) {
        return isAlwaysThere(*item) && m_standard.constFind(level)->contains(item);
    });
    // If the only code is an upholstery that a dearer level has as standard, own is empty and
    // leads to the cheapest level. The levels differ, so the upholstery is what calls for the
    // dearer one, and has to stay.
    return levelOf(own) == level ? own : all;
}

Version Rules::opening(const QStringList &codes) const {
    const Version version = resolve(codes);
    if (m_model.startsEmpty) return version;
    return resolve(version.chosen + QStringList{version.level->code, version.motor->code});
}

Version Rules::resolve(const QStringList &codes) const { return build(ownChoices(codes)); }

Version Rules::appearance(const QStringList &codes) const {
    Version version = resolve(codes);
    for (const QString &code : codes) {
        const Item *item = m_model.item(code);
        if (item && item->isVisual() && isAlwaysThere(*item))
            version.chosen.replace(version.chosen.indexOf(version.chosenOf(item->kind)->code), code);
    }
    return version;
}

// What has to go when an item comes, but for what gives way without a question.
Rules::Items Rules::conflicts(const Items &own, const Item &added) const {
    // left.cars holds the cars for the added item and all choices kept so far. If the added item
    // fits cars 0 to 3, one choice 0 and 1, the next 2 and 3, each would do alone, but the second
    // has to go.
    Bundle left = bundle(added);
    Items gone;
    for (const Item *item : own) {
        const Cars cars = left.cars & bundle(*item).cars;
        if (cars.none() || clash(added, *item))
            gone << item;
        else
            left.cars = cars;
    }
    gone.removeIf([&](const Item *item) { return item->givesWay() && shareSlot(*item, added); });
    return gone;
}

// Most services run on the battery's terms, and end when it gets others.
QStringList Rules::running(const QStringList &codes, const Item &battery) const {
    // A service with 36 months leaves when the battery has 48; equal months with another distance
    // end it too. The codes must be known to the model.
    QStringList left = codes;
    left.removeIf([&](const QString &code) {
        const Item &item = *m_model.item(code);
        return item.followsBattery && (item.months != battery.months || item.distance != battery.distance);
    });
    return left;
}

Change Rules::select(const QStringList &codes, const QStringList &added) const {
    const Version before = resolve(codes);
    Change change{before, {}, {}, false};
    Version &after = change.version;
    for (const QString &code : added) {
        const Item *item = m_model.item(code);
        if (!item || after.chosen.contains(code)) continue;
        const Items own = ownChoices(after.chosen);
        for (const Item *gone : conflicts(own, *item)) change.conflicts << gone->code;
        const bool hadMotor = after.chosenOf(Kind::Motor);
        after = build(Items{item} + own);
        // A level that had to go is the visitor's to replace, a motor is replaced at once.
        if (hadMotor && !after.chosenOf(Kind::Motor)) after = build(Items{item} + own + Items{after.motor});
    }
    for (const QString &code : added)
        if (const Item *item = m_model.item(code); item && item->isBattery)
            after = resolve(running(after.chosen, *item));
    for (const Item &item : m_model.items) {
        if (item.kind == Kind::Technical || added.contains(item.code)) continue;
        const double formerly = charge(before, item);
        // What somebody pays for goes with the choice that brought it.
        const bool cameAlong = formerly > 0 && before.included.contains(item.code);
        if (!change.conflicts.isEmpty() && cameAlong && !after.has(item.code)) change.conflicts << item.code;
        // Listed even if the new motor is cheaper, where the comparison of charges alone would
        // miss it.
        const bool replacesMotor = &item == after.chosenOf(Kind::Motor) && !before.has(item.code);
        if (replacesMotor || charge(after, item) > formerly) change.implied << item.code;
    }
    change.newPrices = haveOtherPrices(before, after);
    return change;
}

// What is left went together before, so nothing new can conflict. Removing a code that is only
// included changes nothing, as the item that brings it stays.
Change Rules::remove(const QStringList &codes, const QStringList &removed) const {
    const Version before = resolve(codes);
    Items rest = ownChoices(before.chosen);
    rest.removeIf([&](const Item *item) { return removed.contains(item->code); });
    Change change{build(rest), {}, {}, false};
    change.newPrices = haveOtherPrices(before, change.version);
    return change;
}

// Forbidden means that something would have to go, not that select refuses the item. Choices that
// give way by themselves don't count, so another item for their slot is still Possible.
QHash<QString, State> Rules::states(const Version &version) const {
    const Items own = ownChoices(version.chosen);
    QHash<QString, State> result;
    for (const Item &item : m_model.items)
        result[item.code] = version.chosen.contains(item.code)     ? State::Chosen
                            : version.included.contains(item.code) ? State::Implied
                            : conflicts(own, item).isEmpty()       ? State::Possible
                                                                   : State::Forbidden;
    return result;
}

} // namespace demo
