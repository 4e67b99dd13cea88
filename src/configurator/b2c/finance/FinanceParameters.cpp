/*
 * Turns the figures of a version into the named parameters that the finance simulator takes.
 * update() gathers offer, brand, colour and accessories price in a record; it has to run before
 * parse() or the first setOf(), since both dereference the record's offer. parse() gives a map of
 * texts, while the setOf() overloads give flat lists in which each name is followed by its value.
 * Tax mode, price type, currency and rate are read from PriceHelper during the call, so a result
 * holds for the settings of that moment.
 */
#include "configurator/b2c/finance/FinanceParameters.h"

#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

using Param = KestraParam;
using Record = FinanceVCDParameters;

// Stays blank unless novaTaxAvailable is set: the two texts are then empty and tax2 has no value,
// which the callers pass on as empty text.
struct NovaTax {
    explicit NovaTax(const DFinancialOfferParameters &offer) {
        if (!PriceHelper::novaTaxAvailable) return;
        // One decimal and a point, whatever the locale: 7 becomes "7.0".
        tax1 = QString::number(offer.tax1, 'f', 1);
        tax2 = PriceHelper::getPriceValue(offer.tax2);
        totalBonus = toText(offer.totalBonus);
    }
    QString tax1, totalBonus;
    std::optional<double> tax2;
};

// Writes the whole run of choices twice, so names a and b come out as a, b, a, b. A list can carry
// such repeats, a map could not. A name that the map lacks still gets its pair, with a default
// value.
void addChoices(QVariantList &pairs, const KestraValues &choices) {
    for (const QString &name : Param::CHOICES + Param::CHOICES) pairs << name << choices.value(name);
}

} // namespace

void Record::update(const Ref<DSimpleVCD> &vcd, const QString &storeBrand) {
    // Not null from here on, even without a version or a price block, and parse() relies on that.
    offer = offerParametersOf(vcd);
    brand = storeBrand;
    // Copied at the time of the update: a colour chosen later needs another update().
    color = ConfiguratorVarsSingleton::getInstance().modelColor;
    // Not a number means that no price is known, as opposed to 0; parse() sends empty text for
    // both.
    accessoriesPrice =
        vcd && vcd->VCDPrice ? PriceHelper::getPriceValue(vcd->VCDPrice->accessoriesPrice) : NaN;
}

Ref<DFinancialOfferParameters> Record::offerParametersOf(const Ref<DSimpleVCD> &vcd) {
    if (vcd && vcd->VCDPrice && vcd->VCDPrice->financialOfferParameters)
        return vcd->VCDPrice->financialOfferParameters;
    return make<DFinancialOfferParameters>();
}

QString Record::getPriceType() {
    const PriceType type = PriceHelper::currentPriceType;
    // Any other price type gives an empty text.
    return type == PriceType::TTC ? u"TTC"_s : type == PriceType::HT ? u"HT"_s : QString();
}

double Record::getPriceFromFinancialOfferParameters(const DFinancialOfferParameters &offer,
                                                    bool withOptions) {
    // Two switches pick one of four prices. With the nova tax on and withOptions false, for
    // instance, it is financialPriceWoOptions. The amount is left unconverted, and the rate
    // travels beside it as a parameter of its own.
    const Ref<DPrice> price = PriceHelper::novaTaxAvailable
                                  ? (withOptions ? offer.financialPrice : offer.financialPriceWoOptions)
                                  : (withOptions ? offer.price : offer.priceWithoutOptAndPromo);
    return PriceHelper::getUnratedValue(price);
}

KestraValues KestraParametersParser::parse(const FinanceVCDParameters &vcd) {
    const DFinancialOfferParameters &offer = *vcd.offer;
    const NovaTax nova(offer);
    const double rate = PriceHelper::conversionRate, accessories = vcd.accessoriesPrice;
    KestraValues values{
        {Param::ID, {}},
        {Param::DEALER, u"CSITE"_s},
        {Param::BRAND, vcd.brand},
        {Param::VEHICLEBRAND, offer.brand},
        {Param::COUNTRY, offer.country.toLower()},
        {Param::LANG, offer.language},
        {Param::TYPE, offer.type},
        {Param::MODEL, offer.financeKey},
        {Param::MODELC, offer.modelName},
        {Param::VERSION, offer.versionSemiClair},
        {Param::VERSIONC, offer.versionName},
        {Param::POWER, offer.power},
        {Param::IDVEHICLE, offer.modelSemiClair},
        {Param::PRICETYPE, Record::getPriceType()},
        {Param::PRICE, toText(Record::getPriceFromFinancialOfferParameters(offer))},
        {Param::PRICEWOOPTIONS, toText(Record::getPriceFromFinancialOfferParameters(offer, false))},
        {Param::SEG, offer.segment},
        {Param::ENGINE, offer.engine},
        {Param::CURRENCY, PriceHelper::currentCurrency},
        {Param::CONVERSIONRATE, std::isnan(rate) ? QString() : toText(rate)},
        {Param::COLOR, hexDigits(vcd.color)},
        {Param::WIDTH, u"960"_s},
        {Param::HEIGHT, u"360"_s},
        {Param::PROMO, offer.promotion},
        {Param::TOTAL_PRICE_ACCESSORIES,
         accessories == 0 || std::isnan(accessories) ? QString() : toText(accessories)},
        {Param::TAX1, nova.tax1},
        {Param::TAX2, nova.tax2 ? toText(*nova.tax2) : QString()},
        {Param::TOTALBONUS, nova.totalBonus},
    };
    // Each choice has its key here with an empty text. Coming after the table, this would blank an
    // entry above that had the same name.
    for (const QString &name : Param::CHOICES) values[name] = QString();
    return values;
}

// Mixes two sources: offer is the version on offer, while vcd.offer belongs to the record and
// supplies the vehicle's id, its brand and the first of the two MODELC values. Prices go out as
// numbers here, not as texts as in parse().
QVariantList KestraParametersParser::setOf(const QString &id, const DFinancialOfferParameters &offer,
                                           const FinanceVCDParameters &vcd, const KestraValues &choices) {
    const NovaTax nova(offer);
    QVariantList pairs;
    const auto add = [&](const QString &name, const QVariant &value) { pairs << name << value; };
    add(Param::ID, id);
    add(Param::IDVEHICLE, vcd.offer->modelSemiClair);
    add(Param::VERSION, offer.versionSemiClair);
    add(Param::VERSIONC, offer.versionName);
    add(Param::MODEL, offer.financeKey);
    add(Param::MODELC, vcd.offer->modelName);
    add(Param::ENGINE, offer.engine);
    add(Param::POWER, offer.power);
    add(Param::PRICETYPE, Record::getPriceType());
    add(Param::PRICE, Record::getPriceFromFinancialOfferParameters(offer));
    add(Param::PRICEWOOPTIONS, Record::getPriceFromFinancialOfferParameters(offer, false));
    add(Param::CURRENCY, PriceHelper::currentCurrency);
    add(Param::CONVERSIONRATE, PriceHelper::conversionRate);
    addChoices(pairs, choices);
    add(Param::COUNTRY, offer.country.toLower());
    add(Param::LANG, offer.language.toLower());
    add(Param::SEG, offer.segment);
    add(Param::TYPE, offer.type);
    add(Param::MODELC, offer.modelName);
    add(Param::BRAND, offer.brand);
    add(Param::VEHICLEBRAND, vcd.offer->brand);
    add(Param::DEALER, DEALER);
    add(Param::TAX1, nova.tax1);
    // An empty text rather than an invalid variant, so that the name keeps its partner.
    add(Param::TAX2, nova.tax2 ? QVariant(*nova.tax2) : QVariant(QString()));
    add(Param::TOTALBONUS, nova.totalBonus);
    add(Param::PROMO, offer.promotion);
    return pairs;
}

// Only the seven names at the top and the dealer have a value here. The others go out empty, so
// that this set covers the same names as the one above.
QVariantList KestraParametersParser::setOf(const LoadSingleDefaultOfferEvent::Vehicle &vehicle) {
    QVariantList pairs{Param::ID,      SINGLE_DEFAULT_OFFER_ID, Param::IDVEHICLE, vehicle.id,
                       Param::MODELC,  vehicle.model,           Param::VERSIONC,  vehicle.version,
                       Param::PRICE,   vehicle.price,           Param::TYPE,      vehicle.type,
                       Param::COUNTRY, vehicle.country};
    const auto addEmpty = [&](const QStringList &names) {
        for (const QString &name : names) pairs << name << QString();
    };
    addEmpty({Param::VERSION, Param::MODEL, Param::ENGINE, Param::POWER, Param::PRICETYPE,
              Param::PRICEWOOPTIONS, Param::CURRENCY, Param::CONVERSIONRATE});
    addChoices(pairs, {});
    addEmpty({Param::LANG, Param::SEG, Param::BRAND, Param::VEHICLEBRAND});
    pairs << Param::DEALER << DEALER;
    addEmpty({Param::TAX1, Param::TAX2, Param::TOTALBONUS, Param::PROMO});
    return pairs;
}

QString KestraParametersParser::hexDigits(QRgb color) {
    // The mask drops the alpha byte and the padding restores leading zeros: 0xFF00A0FF gives
    // "a0ff", then "00a0ff".
    return QString::number(color & 0xFFFFFF, 16).rightJustified(6, u'0');
}

} // namespace b2c
