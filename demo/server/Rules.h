#pragma once

#include <bitset>

#include "demo/server/Catalogue.h"

namespace demo {

enum class State { Possible, Chosen, Implied, Forbidden };

// What a list of chosen codes amounts to: a car that can be built.
struct Version {
    const Model *model = nullptr;
    const Item *level = nullptr, *motor = nullptr; // one that wasn't chosen is the cheapest that fits
    QStringList chosen;     // in the price list's order; always with colour, rims and upholstery
    QSet<QString> included; // what only comes with the level or with something chosen
    QSet<QString> inPack;   // what a pack pays for, chosen or not
    QSet<QString> defaults; // what the level has unless something else is chosen

    bool has(const QString &code) const { return chosen.contains(code) || included.contains(code); }
    const Item *chosenOf(Kind kind) const;
    bool isStandard(const Item &item) const;
    double price(const Item &item) const; // in the price list's currency; 0 when it is standard or in a pack
};

struct Change {
    Version version;
    QStringList conflicts;  // chosen before, gone now
    QStringList implied;    // not asked for, but charged now or at a higher price; also another motor
    bool newPrices = false; // another level, motor or pack: prices and standard equipment may differ
};

// Decides what goes with what on one model. It knows nothing of requests: a configuration goes in each time.
// The codes are the visitor's own choices. Only the look may have come by itself with the level; then it
// never stands in the way of a choice.
class Rules {
public:
    explicit Rules(const Model &model);

    // The first codes count most: what can't be had with those before it is left out.
    Version resolve(const QStringList &codes) const;
    // With a level and a motor, unless the model leaves these to the visitor.
    Version opening(const QStringList &codes) const;
    // For pictures: what the codes name is on it, also where the version can't have it.
    Version appearance(const QStringList &codes) const;
    Change select(const QStringList &codes, const QStringList &added) const;
    Change remove(const QStringList &codes, const QStringList &removed) const;
    QHash<QString, State> states(const Version &version) const; // of every item of the model

private:
    using Items = QList<const Item *>;
    using Rivals = QHash<const Item *, QSet<const Item *>>;
    using Cars = std::bitset<256>; // by their numbers
    struct Car {
        const Item *level, *motor;
    };
    struct Bundle {
        Items items;               // that come together
        Cars cars;                 // that can have them all
        QSet<const Item *> rivals; // that can't be had with them
    };

    static bool canHave(const Car &car, const Item &item);
    static qsizetype cheapest(const Cars &cars);
    Bundle bundleOf(const Item &item, const Rivals &rivals) const;
    const Bundle &bundle(const Item &item) const { return m_bundles[&item - m_model.items.constData()]; }
    Items standardOn(const Item &level) const;
    bool clash(const Item &one, const Item &other) const;
    bool goesWith(const Items &others, const Item &item) const;
    Bundle combine(const Items &wishes) const;
    const Item *levelOf(const Items &wishes) const;
    Version build(const Items &wishes) const;
    Items ownChoices(const QStringList &codes) const;
    Items conflicts(const Items &own, const Item &added) const;
    QStringList running(const QStringList &codes, const Item &battery) const;

    const Model &m_model;
    QList<Car> m_cars; // every level with every motor that it can have, the cheapest first
    Cars m_allCars;
    QList<Bundle> m_bundles;               // each item of the model with all that it brings
    QHash<const Item *, Items> m_standard; // what each level brings by itself
};

} // namespace demo
