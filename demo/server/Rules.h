#pragma once

#include "demo/server/Catalogue.h"

namespace demo {

enum class State { Possible, Chosen, Implied, Forbidden };

// What a list of chosen codes amounts to: a car that can be built.
struct Version {
    const Model *model = nullptr;
    const Item *level = nullptr, *motor = nullptr;
    bool levelIsOpen = false; // the visitor still has to pick one; `level` is the cheapest that fits
    QStringList chosen;       // what the visitor chose; always with motor, colour, rims and upholstery
    QSet<QString> included;   // what comes with the level or with something chosen
    QSet<QString> inPack;     // of these, what a pack pays for

    bool has(const QString &code) const { return chosen.contains(code) || included.contains(code); }
    const Item *chosenOf(Kind kind) const;
    bool isStandard(const Item &item) const;
};

struct Change {
    Version version;
    QStringList conflicts;   // chosen before, gone now
    QStringList implied;     // neither chosen nor there before, and not standard
    bool newVersion = false; // another level or motor: prices and standard equipment may differ
};

// Decides what goes with what on one model. It knows nothing of requests: a configuration goes in each time.
class Rules {
public:
    explicit Rules(const Model &model);

    Version resolve(const QStringList &codes) const;
    Change select(const QStringList &codes, const QStringList &added) const;
    Change remove(const QStringList &codes, const QStringList &removed) const;
    QHash<QString, State> states(const Version &version) const; // of every item of the model

    // Whether the version's level and motor allow the item, whatever else was chosen.
    bool isAvailable(const Version &version, const Item &item) const;

private:
    using Items = QList<const Item *>;

    const Items &withAllItBrings(const Item &item) const;
    bool fits(const Item &item, const Item *level, const Item *motor) const;
    void pickLevelAndMotor(Version &version) const;
    const Item *standardIn(const QString &slot, const Item &level) const;
    const Item *defaultOf(Kind kind, const Item &level) const;
    QStringList clashes(const Version &version, const Item &added) const;
    void addStandardEquipment(Version &version) const;
    void addDefaults(Version &version) const;
    QStringList withoutLeftovers(QStringList codes, const Item *added) const;
    QStringList kept(const Version &before, const QStringList &gone, const Item &added) const;

    const Model &m_model;
    QHash<QString, Items> m_brought;
};

} // namespace demo
