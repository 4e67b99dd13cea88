/*
 * Looks things up in the price list that CatalogueReader fills in on construction, and derives a
 * model's figures from its motor. Searches for models, motors and items give null when a code is
 * unknown, while those for markets fall back on the first market, which therefore has to exist.
 */
#include "demo/server/Catalogue.h"

#include "demo/server/CatalogueReader.h"

namespace demo {

namespace {

template <class List> auto *find(const List &list, const QString &code) {
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const auto &entry) { return entry.code == code; });
    return found == list.end() ? nullptr : &*found;
}

} // namespace

Catalogue::Catalogue(const QString &folder) { CatalogueReader(folder, *this).read(); }

const Item *Model::item(const QString &code) const {
    const auto found = m_positions.constFind(code);
    return found == m_positions.cend() ? nullptr : &items[*found];
}

const Model *Catalogue::model(const QString &code) const { return find(models, code); }

const Motor *Catalogue::motor(const QString &code) const { return find(motors, code); }

const Market &Catalogue::market(const QString &locale) const {
    for (const Market &market : markets)
        if (market.locale == locale) return market;
    return markets.first();
}

const Market &Catalogue::marketIn(const QString &country) const {
    for (const Market &market : markets)
        if (market.country == country) return market;
    return markets.first();
}

const Item *Catalogue::anyItem(const QString &code) const {
    for (const Model &model : models)
        if (const Item *item = model.item(code)) return item;
    return nullptr;
}

Figures Catalogue::figures(const Model &model, const QString &motorCode) const {
    const Motor &motor = *this->motor(motorCode);
    const auto tenth = [](double value) { return std::round(value * 10) / 10; };
    Figures figures;
    // Rounded first, as the other figures start from this value: 5.0 litres and a thirst of 1.1
    // give 5.5 mixed, 7.0 urban and 4.6 extra-urban.
    figures.mixed = tenth(motor.consumption * model.thirst);
    figures.urban = tenth(figures.mixed * 1.27);
    figures.extraUrban = tenth(figures.mixed * 0.84);
    figures.co2 = int(std::round(figures.mixed * co2PerLitre.value(motor.energy)));
    // To the nearest 5 km: 400 / 1.1 = 363.6 becomes 365.
    figures.range = int(std::round(motor.range / model.thirst / 5) * 5);
    int step = 0;
    // Each limit exceeded costs a letter: 130 g exceeds 100 and 120 and gives C, 120 itself is
    // still B, and anything above 250 is G.
    for (int limit : {100, 120, 140, 160, 200, 250}) step += figures.co2 > limit;
    figures.efficiency = QChar('A' + step);
    return figures;
}

QColor Catalogue::tint(const Item &item) const {
    if (item.tint.isValid()) return item.tint;
    for (const auto *list : {&optionFamilies, &accessoryFamilies})
        if (const Family *family = find(*list, item.family)) return family->tint;
    // Reached when the family is in neither list: packs have one fixed colour, other items
    // another.
    return item.kind == Kind::Pack ? QColor(0x1F, 0x7F, 0x8E) : QColor(0x4A, 0x55, 0x60);
}

} // namespace demo
