#include "demo/server/Rules.h"

namespace demo {

namespace {

// These are always on a car: without a choice it has the one that comes with the level.
constexpr Kind AlwaysThere[] = {Kind::Colour, Kind::Rim, Kind::Upholstery};

bool isAlwaysThere(Kind kind) {
    return std::find(std::begin(AlwaysThere), std::end(AlwaysThere), kind) != std::end(AlwaysThere);
}

bool shareSlot(const Item &a, const Item &b) { return !a.slot.isEmpty() && a.slot == b.slot; }

} // namespace

const Item *Version::chosenOf(Kind kind) const {
    for (const QString &code : chosen)
        if (const Item *item = model->item(code); item->kind == kind) return item;
    return nullptr;
}

bool Version::isStandard(const Item &item) const {
    return item.standardFrom <= level->from && level->from <= item.until;
}

Rules::Rules(const Model &model)
    : m_model(model) {
    for (const Item &item : model.items) {
        Items all{&item};
        for (qsizetype i = 0; i < all.size(); ++i)
            for (const QString &code : all[i]->brings)
                if (const Item *brought = model.item(code); !all.contains(brought)) all << brought;
        m_brought[item.code] = all;
    }
}

const Rules::Items &Rules::withAllItBrings(const Item &item) const { return *m_brought.constFind(item.code); }

bool Rules::fits(const Item &item, const Item *level, const Item *motor) const {
    if (level && (level->from < item.from || level->from > item.until)) return false;
    if (!motor || item.motors.isEmpty() || item.kind == Kind::Motor) return true;
    return std::any_of(item.motors.begin(), item.motors.end(),
                       [&](const QString &need) { return motor->motors.contains(need); });
}

bool Rules::isAvailable(const Version &version, const Item &item) const {
    return fits(item, version.level, version.motor);
}

// Completes level and motor with the cheapest ones for what was chosen. Where none suits everything, the
// latest choices count.
void Rules::pickLevelAndMotor(Version &version) const {
    const Item *const givenLevel = version.level, *const givenMotor = version.motor;
    for (qsizetype first = 0; !version.level || !version.motor; ++first) {
        const auto suits = [&](const Item &level, const Item &motor) {
            return std::all_of(
                version.chosen.begin() + first, version.chosen.end(), [&](const QString &code) {
                    const Items &all = withAllItBrings(*m_model.item(code));
                    return std::all_of(all.begin(), all.end(),
                                       [&](const Item *i) { return fits(*i, &level, &motor); });
                });
        };
        double best = std::numeric_limits<double>::infinity();
        for (const Item &level : m_model.items) {
            if (level.kind != Kind::Level || (givenLevel && givenLevel != &level)) continue;
            for (const Item &motor : m_model.items) {
                if (motor.kind != Kind::Motor || (givenMotor && givenMotor != &motor)) continue;
                if (level.price + motor.price >= best || !fits(motor, &level, nullptr) ||
                    !suits(level, motor))
                    continue;
                best = level.price + motor.price;
                version.level = &level;
                version.motor = &motor;
            }
        }
    }
}

const Item *Rules::standardIn(const QString &slot, const Item &level) const {
    const Item *best = nullptr;
    for (const Item &item : m_model.items) {
        if (item.slot != slot || item.standardFrom > level.from || !fits(item, &level, nullptr)) continue;
        if (!best || item.standardFrom > best->standardFrom) best = &item;
    }
    return best;
}

const Item *Rules::defaultOf(Kind kind, const Item &level) const {
    const Item *cheapest = nullptr;
    for (const Item &item : m_model.items)
        if (item.kind == kind && fits(item, &level, nullptr) && (!cheapest || item.price < cheapest->price))
            cheapest = &item;
    const Item *standard = standardIn(cheapest->slot, level);
    return standard ? standard : cheapest;
}

Version Rules::resolve(const QStringList &codes) const {
    Version version;
    version.model = &m_model;
    for (const QString &code : codes) {
        const Item *item = m_model.item(code);
        if (!item || version.chosen.contains(code)) continue;
        version.chosen.removeIf([&](const QString &other) { return shareSlot(*m_model.item(other), *item); });
        version.chosen << code;
    }

    version.motor = version.chosenOf(Kind::Motor);
    version.level = version.chosenOf(Kind::Level);
    version.levelIsOpen = !version.level;
    if (version.level && version.motor && !fits(*version.motor, version.level, nullptr)) {
        version.chosen.removeOne(version.motor->code);
        version.motor = nullptr;
    }
    const bool motorIsOpen = !version.motor;
    pickLevelAndMotor(version);
    if (motorIsOpen) version.chosen.insert(version.levelIsOpen ? 0 : 1, version.motor->code);
    // A link may be older than the price list: what can't be built is left out.
    version.chosen.removeIf([&](const QString &code) {
        const Item *item = m_model.item(code);
        return item != version.level && !fits(*item, version.level, version.motor);
    });

    for (const QString &code : std::as_const(version.chosen)) {
        const Item *item = m_model.item(code);
        for (const Item *brought : withAllItBrings(*item)) {
            if (brought == item) continue;
            version.included << brought->code;
            if (item->kind == Kind::Pack && item->brings.contains(brought->code))
                version.inPack << brought->code;
        }
    }
    addStandardEquipment(version);
    version.chosen.removeIf([&](const QString &code) { return version.included.contains(code); });
    addDefaults(version);
    return version;
}

void Rules::addStandardEquipment(Version &version) const {
    const auto slotIsTaken = [&](const Item &item) {
        const auto other = [&](const QString &code) {
            return code != item.code && shareSlot(*m_model.item(code), item);
        };
        return std::any_of(version.chosen.cbegin(), version.chosen.cend(), other) ||
               std::any_of(version.included.cbegin(), version.included.cend(), other);
    };
    for (const Item &item : m_model.items) {
        if (item.kind == Kind::Technical) {
            // What was ticked as a filter stays a choice, so that it can be unticked.
            if (!version.chosen.contains(item.code) && isAvailable(version, item))
                version.included << item.code;
        } else if (!isAlwaysThere(item.kind) && version.isStandard(item) && isAvailable(version, item)) {
            const bool best = item.slot.isEmpty() || standardIn(item.slot, *version.level) == &item;
            if (best && !slotIsTaken(item)) version.included << item.code;
        }
    }
}

void Rules::addDefaults(Version &version) const {
    for (Kind kind : AlwaysThere)
        if (!version.chosenOf(kind)) version.chosen << defaultOf(kind, *version.level)->code;
    for (const Item &item : m_model.items) {
        const auto sharesSlot = [&](const QString &code) { return shareSlot(*m_model.item(code), item); };
        if (item.byDefault && std::none_of(version.chosen.cbegin(), version.chosen.cend(), sharesSlot))
            version.chosen << item.code;
    }
}

QStringList Rules::clashes(const Version &version, const Item &added) const {
    const Items &news = withAllItBrings(added);
    QStringList result;
    for (const QString &code : version.chosen) {
        const Item &kept = *m_model.item(code);
        if (&kept == &added || (kept.givesWay() && shareSlot(kept, added))) continue;
        const Items &olds = withAllItBrings(kept);
        const auto clash = [&](const Item *fresh, const Item *old) {
            if (fresh == old) return false;
            if (shareSlot(*fresh, *old) || fresh->excludes.contains(old->code) ||
                old->excludes.contains(fresh->code))
                return true;
            // A level is a range of one. What only smaller levels offer gives way: the larger have better.
            if (old->from > fresh->until || (old->kind == Kind::Level && fresh->from > old->until))
                return true;
            return (fresh->kind == Kind::Motor && !fits(*old, nullptr, fresh)) ||
                   (old->kind == Kind::Motor && !fits(*fresh, nullptr, old));
        };
        if (std::any_of(news.begin(), news.end(), [&](const Item *a) {
                return std::any_of(olds.begin(), olds.end(), [&](const Item *b) { return clash(a, b); });
            }))
            result << code;
    }
    return result;
}

// What stays of the chosen codes when an item is added and the clashes are gone.
QStringList Rules::kept(const Version &before, const QStringList &gone, const Item &added) const {
    const Items &news = withAllItBrings(added);
    const bool otherLevel = added.kind == Kind::Level || gone.contains(before.level->code);
    QStringList result = before.chosen;
    result.removeIf([&](const QString &code) {
        const Item &item = *m_model.item(code);
        if (gone.contains(code) || shareSlot(item, added)) return true;
        // What came with the old level goes with it, and makes room for what the new one brings.
        if (otherLevel && isAlwaysThere(item.kind) && &item == defaultOf(item.kind, *before.level))
            return true;
        return std::any_of(news.begin(), news.end(), [&](const Item *i) { return i->from > item.until; });
    });
    return result;
}

// While a dropped level is being replaced, the codes may still name its rims or upholstery. They must not
// bring it back in place of the option that dropped it.
QStringList Rules::withoutLeftovers(QStringList codes, const Item *added) const {
    const auto isLevel = [&](const QString &code) {
        return m_model.item(code) && m_model.item(code)->kind == Kind::Level;
    };
    if (!added || added->kind != Kind::Level || std::any_of(codes.cbegin(), codes.cend(), isLevel))
        return codes;
    codes.removeIf([&](const QString &code) {
        const Item *item = m_model.item(code);
        return item && isAlwaysThere(item->kind) && !fits(*item, added, nullptr);
    });
    return codes;
}

Change Rules::select(const QStringList &codes, const QStringList &added) const {
    const Version before = resolve(withoutLeftovers(codes, m_model.item(added.value(0))));
    Change change{before, {}, {}, false};
    for (const QString &code : added) {
        const Item *item = m_model.item(code);
        // Something already there stays as it is; only a filter that holds anyway can still be ticked.
        if (!item || (change.version.has(code) && item->kind != Kind::Technical)) continue;
        QStringList gone = clashes(change.version, *item);
        QStringList wanted = kept(change.version, gone, *item) << code;
        Version next = resolve(wanted);
        if (!next.has(code)) { // no motor for it on this level
            gone << change.version.level->code;
            wanted = kept(change.version, gone, *item) << code;
            next = resolve(wanted);
        }
        for (const QString &other : std::as_const(wanted))
            if (!next.has(other)) gone << other;
        change.conflicts << gone;
        change.version = next;
    }
    const Version &after = change.version;
    for (const Item &item : m_model.items) {
        if (item.kind == Kind::Technical || added.contains(item.code) || before.has(item.code)) continue;
        const bool replacesMotor = item.kind == Kind::Motor && after.motor == &item;
        const bool brought = after.included.contains(item.code) && !after.inPack.contains(item.code) &&
                             !after.isStandard(item);
        if (replacesMotor || brought) change.implied << item.code;
    }
    change.newVersion = after.level != before.level || after.motor != before.motor;
    return change;
}

Change Rules::remove(const QStringList &codes, const QStringList &removed) const {
    const Version before = resolve(codes);
    QStringList rest = before.chosen;
    rest.removeIf([&](const QString &code) { return removed.contains(code); });
    Change change{resolve(rest), {}, {}, false};
    change.newVersion = change.version.level != before.level || change.version.motor != before.motor;
    return change;
}

QHash<QString, State> Rules::states(const Version &version) const {
    QHash<QString, State> result;
    QStringList openLevels;
    for (const Item &item : m_model.items) {
        State state = State::Possible;
        if (version.chosen.contains(item.code))
            state = State::Chosen;
        else if (version.included.contains(item.code))
            state = State::Implied;
        else if (!clashes(version, item).isEmpty() ||
                 (version.levelIsOpen && item.kind != Kind::Level && !isAvailable(version, item)))
            state = State::Forbidden;
        else if (item.kind == Kind::Level && version.levelIsOpen)
            openLevels << item.code;
        result[item.code] = state;
    }
    // With one level left to pick there is nothing to ask.
    if (openLevels.size() == 1) result[openLevels.first()] = State::Implied;
    return result;
}

} // namespace demo
