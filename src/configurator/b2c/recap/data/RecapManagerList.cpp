/*
 * Builds the summary list in one pass: the tariffs first, then the version with its base price,
 * then the packs and the options of the cart. Each builder makes items that already hold escaped,
 * styled markup, and asks for a picture under the item's own id. The requests go into a queue that
 * is opened before the first builder and started after the last one. On the way the same loops
 * fill the cart price: tariffs, rental totals and the lines of the criteria. So the builders
 * change the manager as well as returning families, and they rely on that queue being open.
 */
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/recap/data/RecapManager.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

// How the recap manager builds the summary list: families of items, as finished markup.

namespace {

using Keys = B2CRecapBundleModel;
using Styles = RecapCSSModel;

constexpr QRgb FAMILY_HEADER_COLOR = 0x333333, ITEM_PRICE_COLOR = 0x333333, ITEM_CONTENT_COLOR = 0x373838;

// The pictures stand in the list, and larger over it.
QSize thumbSize() { return (QSizeF(4, 3) * std::max(byWidth(32), byDensity(32))).toSize(); }
// With a column 1000 wide this gives 700 by 525: 4 and 3 times 175.
QSize carSize() { return (QSizeF(4, 3) * PageColumn::width() * 0.175).toSize(); }

QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

// A missing criterion gives an empty name, which callers test to leave a line out.
QString nameOf(const Ref<DCriterion> &criterion) { return criterion ? criterion->name : QString(); }

// The family starts without items and is returned even if none are added, so a header can stand
// over nothing.
RecapListFamilyVO family(const QString &id, const QString &headerKey) {
    return {id, {keySpan(headerKey, Styles::TAB_RECAP_HEADER), {}, FAMILY_HEADER_COLOR}, {}};
}

// A plain title, and lines of markup under it.
Ref<RecapListItemVO> item(const QString &id, const QString &title, const QStringList &lines = {}) {
    // The title is kept twice: as plain text in the name, and escaped in the content. The lines
    // are not escaped here, so whoever builds them must escape any name they contain.
    const auto vo = make<RecapListItemVO>();
    vo->id = id;
    vo->name = title;
    QString content = plainSpan(title, Styles::TAB_RECAP_CONTENT_TITLE);
    if (!lines.isEmpty())
        content += ConfiguratorBundleUtil::getSpanWrapper(lines.join(u"<br/>"), Styles::TAB_RECAP_CONTENT,
                                                          u"<br/><br/>"_s);
    vo->content = {content, {}, ITEM_CONTENT_COLOR};
    return vo;
}

// A tax label stands only beside an amount.
void setPrice(RecapListItemVO &vo, const QString &amount, const QString &tax) {
    vo.price = {plainSpan(amount, Styles::TAB_RECAP_PRICE), {}, ITEM_PRICE_COLOR};
    // Both parts are needed: words such as the included label come with an empty tax, and an empty
    // amount drops the tax it came with.
    const bool hasTax = !amount.isEmpty() && !tax.isEmpty();
    vo.tax = {hasTax ? plainSpan(tax, Styles::TAB_RECAP_PRICE_TAX) : QString(), {}, ITEM_PRICE_COLOR};
}

// Only an option can be implied; a criterion of another class gives false.
bool isImpliedByPack(const Ref<DCriterion> &criterion) {
    const auto option = criterion.as<DOption>();
    return option && option->impliedByPack;
}

// Chooses between words and an amount. An implied option shows the pack's wording whatever its own
// price, and returns before isPaid is touched. A price of 0 shows as included, without tax. Other
// values go through the price label, and the period is added only if that label has text, so no
// period stands alone.
void setPrice(RecapListItemVO &vo, const Ref<DCriterion> &criterion, const QString &period = {}) {
    if (isImpliedByPack(criterion)) return setPrice(vo, text(Keys::BOX_PACKINFOS_IMPLIED), {});
    const double value = PriceHelper::getItemPriceValue(criterion);
    vo.isPaid = value > 0;
    // A price that is not a number fails this test and the one above, so it is not called included
    // and counts as unpaid.
    if (value == 0) return setPrice(vo, text(Keys::COMMAND_INCLUDED), {});
    const QString amount = PriceHelper::getItemPriceLabel(criterion, true, false);
    setPrice(vo, amount.isEmpty() ? amount : amount + period, PriceHelper::getCurrentTaxeExtension());
}

// The terms of a rental. One without a duration has no mileage by the year.
QString mileageOf(const DServiceBareme &tariff) {
    // This also guards the division below. A tariff of 30000 over a length of 36 gives 30000 * 12
    // / 36, so 10000 by the year.
    if (tariff.length <= 0) return {};
    return PriceHelper::getWholeNumber(tariff.mileage * 12.0 / tariff.length) + u' ' +
           text(Keys::COMMAND_ELVO_MILEAGE_UNIT);
}
QString durationOf(const DServiceBareme &tariff) {
    return PriceHelper::getWholeNumber(tariff.length) + u' ' + text(Keys::COMMAND_ELVO_DURATION_UNIT);
}

// Mileage is put before duration when there is one; without it the duration stands alone.
QStringList termsOf(const DServiceBareme &tariff) {
    using Texts = ConfiguratorBundleUtil;
    QStringList terms{Texts::labelled(text(Keys::COMMAND_ELVO_DURATION_LABEL), durationOf(tariff))};
    if (const QString mileage = mileageOf(tariff); !mileage.isEmpty())
        terms.prepend(Texts::labelled(text(Keys::COMMAND_ELVO_MILEAGE_LABEL), mileage));
    return terms;
}

// The names are escaped here because item() takes its lines as markup. What isn't a pack has no
// lines.
QStringList contentsOf(const Ref<DCriterion> &criterion) {
    QStringList lines;
    if (const auto pack = criterion.as<DPack>())
        for (const QString &option : pack->options) lines << u"- "_s + option.toHtmlEscaped();
    return lines;
}

} // namespace

// The order matters: requests go to the last queue, so it must be open before a builder runs, and
// it is started once all of them have asked. The braces run their calls from left to right, so the
// tariffs are handled before the version.
void RecapManager::parseRecapFamilies() {
    openQueue(Handler{this, &RecapManager::listPicturesEnded});
    m_list.families = {parseRecapElvoFamily(), parseRecapEquipMotorsFamily()};
    m_list.families << parseRecapCriteriaFamilies();
    m_loader->startQueue(m_queues.last());
}

// All that comes on top of the car's price: first what is rented, then what is paid once.
RecapListFamilyVO RecapManager::parseRecapElvoFamily() {
    const DCart &cart = *m_recap->cart;
    auto services = family(u"elvo"_s, Keys::TAB_RECAP_ELVO_HEADER);
    const auto rented = List<DCriterion>::of();
    // Rentals go first, which puts them at the top of both the list and the cart price.
    for (const bool isRented : {true, false})
        for (const auto &service :
             isRented ? cart.serviceBaremeObjectsRental : cart.serviceBaremeObjectsCash) {
            // Only the first criterion of a service is read, and a service whose first is not a
            // tariff leaves no item, price or picture.
            const auto tariff = service->criteria.first().as<DServiceBareme>();
            if (!tariff) continue;
            const auto vo = item(tariff->code, tariff->name, isRented ? termsOf(*tariff) : QStringList());
            setPrice(*vo, tariff, isRented ? perMonth() : QString());
            services.items << vo;
            // Tariffs paid once stay out of this list, as its sum is an amount by the month.
            if (isRented) rented.add(tariff);
            m_cartPrice.elvo << AirLabelDataVo{tariff->code, tariff->name, PriceHelper::getItemPrice(tariff),
                                               isRented ? AirLabelDataVo::TYPE_DEFAULT
                                                        : AirLabelDataVo::TYPE_PAID_ONCE};
            request(ImageURLRequestHelper::getURLRequestByCriterion(tariff, thumbSize(),
                                                                    {ThumbnailLook::CONTEXT_NEXIL}),
                    tariff->code);
        }
    takeRent(rented);
    return services;
}

// All that is rented, on the terms of the battery, which is its first.
void RecapManager::takeRent(const List<DCriterion> &rented) {
    const auto battery = rented.first().as<DServiceBareme>();
    // With nothing rented, the total, mileage and duration of the cart price stay as they were.
    if (!battery) return;
    m_cartPrice.totalPriceElvo = PriceHelper::getFormatedPrice(PriceHelper::getTotal(rented), true);
    m_cartPrice.elvoMilieage = mileageOf(*battery);
    m_cartPrice.elvoDuration = durationOf(*battery);
}

// What the car's price counts beside the version.
QList<Ref<DCriterion>> RecapManager::listedCriteria() const {
    static const QList<DDataType> types{DDataType::PACK,     DDataType::OPTION, DDataType::COLOR,
                                        DDataType::SADDLERY, DDataType::RIM,    DDataType::CUSTOMIZATION};
    // The filter keeps the order of the cart, which the families then follow. The list, the base
    // price and the test for packs all start from here, so a type added above changes all three.
    auto criteria = getCartCriteria();
    criteria.removeIf([](const auto &criterion) { return !types.contains(criterion->type); });
    return criteria;
}

// The lines of a pack's price say what it holds.
bool RecapManager::isNamedByPack(const Ref<DCriterion> &criterion) const {
    const auto criteria = listedCriteria();
    // Being implied is not enough: a listed pack must also hold the option's exact name. An
    // implied option that no pack names keeps its own line in the cart price.
    return isImpliedByPack(criterion) &&
           std::any_of(criteria.begin(), criteria.end(), [&](const auto &other) {
               const auto pack = other.template as<DPack>();
               return pack && pack->options.contains(criterion->name);
           });
}

// It makes up the total with the lines below it.
QString RecapManager::basePrice() const {
    // An answer without a version or without prices gives an empty text, and the version's item
    // then shows neither amount nor tax.
    const auto prices = m_recap->simpleVCD ? m_recap->simpleVCD->VCDPrice : Ref<DVCDPrice>();
    if (!prices) return {};
    // Prices that are not numbers are left out, since one would spoil a sum. Implied options are
    // left out too, because their lines show words instead of an amount.
    QList<double> others;
    for (const auto &criterion : listedCriteria())
        if (const double price = PriceHelper::getItemPriceValue(criterion);
            !std::isnan(price) && !isImpliedByPack(criterion))
            others << price;
    const double base = PriceHelper::getPart(PriceHelper::getPriceValue(prices->priceWithoutOption),
                                             PriceHelper::getPriceValue(prices->price), others);
    return PriceHelper::getFormatedPrice(base, true);
}

RecapListFamilyVO RecapManager::parseRecapEquipMotorsFamily() {
    const auto line = [](const QString &key, const Ref<DCriterion> &value) {
        return u"- "_s + ConfiguratorBundleUtil::labelled(text(key), nameOf(value).toHtmlEscaped());
    };
    // Transmission and energy have a line even when their value is missing; the equipment level
    // and the motor only when they have a name.
    QStringList lines{line(Keys::COMMAND_TRANSMISSION, m_recap->gearbox),
                      line(Keys::COMMAND_ENERGY, m_recap->energy)};
    if (!nameOf(m_recap->equipmentLevel).isEmpty())
        lines << line(Keys::COMMAND_EQUIPMENT, m_recap->equipmentLevel);
    if (!nameOf(m_recap->motorization).isEmpty()) lines << line(Keys::COMMAND_MOTOR, m_recap->motorization);

    auto versions = family(RecapListFamilyVO::VERSION, Keys::TAB_RECAP_EQUIP_MOTORS_HEADER);
    const QString model =
        AirTextUtil::getModelNameWithCorvane(m_coreModel->initConfiguration()->modelInfos->modelName);
    // The version's name is the id here and in the picture request below, so the two must stay the
    // same for the picture to find its item.
    versions.items << item(versionName(), model + u' ' + versionName(), lines);
    versions.items.last()->isCar = true;
    setPrice(*versions.items.last(), basePrice(), PriceHelper::getCurrentTaxeExtension(true, false));

    const QSize pixels = ImageURLRequestHelper::pixelsFor(carSize());
    const VistrelVo look{.width = pixels.width(),
                         .height = pixels.height(),
                         .gradientStart = AirColorConst::WHITE,
                         .gradientEnd = AirColorConst::WHITE};
    // The item stands without a picture when there is no current version or it has no line.
    if (const auto &version = m_coreModel->currentVCD; version && version->vcdLine)
        request(ImageURLRequestHelper::getEquipmentExternalURLRequest(version->vcdLine, look), versionName());
    return versions;
}

QList<RecapListFamilyVO> RecapManager::parseRecapCriteriaFamilies() {
    auto packs = family(u"PACK"_s, Keys::TAB_RECAP_PACKS_HEADER);
    auto options =
        family(u"OPTION+COLOR+SADDLERY+EQUIPMENT_LEVEL+RIM+CUSTOMIZATION"_s, Keys::TAB_RECAP_OPTIONS_HEADER);
    // Criteria named by a pack stay in the list, marked as such, and still get a picture. Only
    // their line in the cart price is dropped, since the pack's line already names them.
    for (const auto &criterion : listedCriteria()) {
        const auto vo = item(criterion->code, criterion->name, contentsOf(criterion));
        setPrice(*vo, criterion);
        vo->isInPack = isNamedByPack(criterion);
        (criterion->type == DDataType::PACK ? packs : options).items << vo;
        if (!vo->isInPack) addPriceVo(criterion);
        request(ImageURLRequestHelper::getURLRequestByCriterion(criterion, thumbSize(),
                                                                {ThumbnailLook::CONTEXT_NEXIL}),
                criterion->code);
    }
    return {packs, options};
}

} // namespace b2c
