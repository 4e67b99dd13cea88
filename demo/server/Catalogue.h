#pragma once

#include <QColor>
#include <QHash>
#include <QJsonObject>
#include <QList>
#include <QSet>
#include <QString>
#include <QStringList>

// The demo maker's price list, as it stands in demo/catalogue/. Plain data: what may go with what is decided
// by Rules, what it costs by Pricing.
namespace demo {

struct Words {
    QString fr, en, de;
    const QString &in(const QString &language) const {
        return language == "fr" ? fr : language == "de" ? de : en;
    }
    bool isEmpty() const { return fr.isEmpty(); }
};

enum class Kind {
    Level,
    Motor,
    Technical, // an energy, a gearbox, or an equipment filter: something the level or motor must have
    Colour,
    Rim,
    Upholstery,
    Exterior,
    Interior,
    Universe,
    Option,
    Accessory,
    Pack,
    Rental, // one tariff of a service paid by the month
    Cash
};

// One thing a visitor can choose.
struct Item {
    QString code;
    Kind kind = Kind::Option;
    Words name, text;
    QString family;
    double price = 0; // with tax, in the price list's own currency

    int from = 0;          // the first equipment level that offers it; the larger do too
    int standardFrom = 99; // the first level that has it without extra charge
    QStringList motors;    // energies or gearboxes, one of which the motor must have
    QStringList brings;    // comes with these
    QStringList excludes;  // can't be had together with these
    QString slot;          // of the items of one slot, a car has one at most
    bool packOnly = false;
    bool byDefault = false; // there when nothing else of its slot was chosen
    int popularity = 0;

    QString icon;
    QColor tint;
    QJsonObject look; // what the car's picture takes from a colour, rim, upholstery or customization

    int months = 0, distance = -1; // a tariff's term, and its yearly distance as a position in the list
    bool isBattery = false;        // the battery's tariff, whose terms
    bool followsBattery = false;   // the tariffs of most services share

    bool hasSheet() const { return !text.isEmpty() || kind == Kind::Pack; }
    bool isOfferedOn(const Item &level) const { return from <= level.from; }
    bool isVisual() const { return kind >= Kind::Colour && kind <= Kind::Universe; }
    bool isTariff() const { return kind == Kind::Rental || kind == Kind::Cash; }
    bool isExtra() const { return kind > Kind::Technical && !isTariff(); } // adds to the car's price
    // Choosing another item of the slot replaces this one without a question, as one repaints a car. With a
    // universe more goes than that.
    bool givesWay() const {
        return kind <= Kind::Motor || isTariff() || (kind < Kind::Universe && isVisual() && !slot.isEmpty());
    }
};

struct Promotion {
    QString type; // empty: none
    double value = 0;
    bool visible = false;
    Words notice;
};

struct Story {
    Words title, text;
};

struct Family {
    QString code;
    Words name;
    QColor tint; // of the pictures of its items
};

struct Motor {
    QString code, energy, gearbox;
    int speeds = 1, power = 0, capacity = 0, load = 0, range = 0;
    double consumption = 0; // per 100 km, of the range's middle car; litres, or kWh for a battery
};

// A model with everything that can be had on it, in the order of the price list.
struct Model {
    QString code, family, shape, accent;
    Words name, slogan;
    QStringList tags, decors;
    QString pictureColour;
    double thirst = 1; // its consumption against that of the range's middle car
    Promotion promotion;
    bool startsEmpty = false; // without a level and a motor
    QList<Story> stories;

    QList<Item> items;
    const Item *item(const QString &code) const;
    bool isElectric() const { return tags.contains("battery"); }

private:
    friend class CatalogueReader;
    QHash<QString, int> m_positions;
};

// How a country writes and counts.
struct Market {
    QString locale, country, language, currency, secondCurrency, decimal, thousands, beforeTax, withTax;
    bool currencyLeads = false, miles = false, steersRight = false;
    double priceFactor = 1, priceStep = 1, vat = 20, conversionRate = 0;

    static constexpr double KilometresPerMile = 1.609344;
    int distance(int kilometres) const { return miles ? qRound(kilometres / KilometresPerMile) : kilometres; }
    QString distanceUnit() const { return miles ? "miles" : "km"; }
};

// A service of the electric range; its tariffs are items of the electric models.
struct Service {
    QString code, icon;
    Words name, text;
    bool rental = true;
};

struct Equipment {
    QString family;
    Words name;
    int level = 0;
};

struct FilterGroup {
    QString code;
    Words name;
};

// What a model needs with one of its motors.
struct Figures {
    double mixed = 0, urban = 0, extraUrban = 0; // per 100 km; litres, or kWh for a battery
    int co2 = 0;                                 // g/km
    int range = 0;                               // km, of a battery
    QString efficiency;                          // A to G
};

class Catalogue {
public:
    // Reads the folder; throws platform::Error naming the file or code that is wrong.
    explicit Catalogue(const QString &folder);

    const Model *model(const QString &code) const;
    const Motor *motor(const QString &code) const;
    const Market &market(const QString &locale) const;    // the first one when the locale is not served
    const Market &marketIn(const QString &country) const; // likewise
    const Item *anyItem(const QString &code) const;       // of whichever model has it
    QColor tint(const Item &item) const;                  // its own, or its family's
    Figures figures(const Model &model, const QString &motor) const;
    Words text(const QString &key) const { return texts.value(key); }

    QString maker, tariff, tariffDate, home;
    QList<Market> markets;
    QList<Family> modelFamilies, optionFamilies, accessoryFamilies, exteriorFamilies, interiorFamilies;
    QList<Family> energies, gearboxes;
    QHash<QString, double> co2PerLitre;
    QList<Model> models;
    QList<Motor> motors;
    QList<Equipment> equipment;
    QList<FilterGroup> filterGroups;
    QList<Service> services; // the battery rental first
    QList<int> kilometresPerYear, milesPerYear;
    QList<QJsonObject> universeGradients;
    QHash<QString, Words> texts; // what the server itself writes
};

} // namespace demo
