/*
 * Turns the server's recap and the current cart into what the recap shows: technical groups,
 * standard equipment, a summary list of finished markup and the lines of the price. parseData
 * fills the gaps in the record, builds these parts from it and announces them on the context bus.
 * The list's pictures are asked for while it is built and arrive later; each finds its item by id
 * and is announced with an AirImageLoadEvent. The price record m_cartPrice is filled along the way
 * by several of the methods, so it is emptied before they run.
 */
#include "configurator/b2c/recap/data/RecapManager.h"

#include <QLoggingCategory>

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/data/AmfWriter.h"
#include "platform/device/Addresses.h"

namespace b2c {

namespace {

Q_LOGGING_CATEGORY(recapLog, "configurator.recap", QtWarningMsg)

constexpr double PICTURE_WEIGHT = 500;

// Gives a blank record where the version or its prices are missing, so callers can read fields
// without a check.
Ref<DVCDPrice> pricesOf(const Ref<DSimpleVCD> &version) {
    return version && version->VCDPrice ? version->VCDPrice : make<DVCDPrice>();
}

// Criteria without a name are left out. nameBis takes the place that holds the label in other
// lines, and name the place of the value.
auto figuresOf(const List<DCriterion> &criteria) {
    decltype(AirTechSpecGroupVo::items) figures;
    for (const auto &criterion : criteria)
        if (!criterion->name.isEmpty())
            figures << AirLabelDataVo{criterion->code, criterion->nameBis, criterion->name};
    return figures;
}

RecapNovataxVO novataxOf(const DVCDPrice &prices) {
    const auto &finance = prices.financialOfferParameters;
    // A blank price stands in for a missing offer, so the two amounts below can be read in any
    // case.
    const auto financed = finance && finance->price ? finance->price : make<DPrice>();
    return {.tax1 =
                std::isnan(prices.novaTaxRate) ? QString() : PriceHelper::getPercentage(prices.novaTaxRate),
            .priceWithoutOptions = PriceHelper::getPrice(prices.priceWithoutOption),
            .optionsPrice = PriceHelper::getPrice(prices.optionsPrice),
            .tax2 = PriceHelper::getPrice(prices.bonusMalus),
            .financialOfferParameters1 = PriceHelper::getFormatedPrice(financed->ttcPrice),
            .financialOfferParameters2 = PriceHelper::getFormatedPrice(financed->htPrice)};
}

// The summary list: families of items, as finished markup

using Keys = B2CRecapBundleModel;
using Styles = RecapCSSModel;

constexpr QRgb FAMILY_HEADER_COLOR = 0x333333, ITEM_PRICE_COLOR = 0x333333, ITEM_CONTENT_COLOR = 0x373838;

// The pictures stand in the list, and larger over it.
QSize thumbSize() { return (QSizeF(4, 3) * std::max(byWidth(32), byDensity(32))).toSize(); }
// A column 600 wide gives 300 by 200.
QSize carSize() { return (QSizeF(3, 2) * PageColumn::width() / 6).toSize(); } // over half of the column

QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

QString nameOf(const Ref<DCriterion> &criterion) { return criterion ? criterion->name : QString(); }

RecapListFamilyVO family(const QString &id, const QString &headerKey) {
    return {id, {keySpan(headerKey, Styles::TAB_RECAP_HEADER), {}, FAMILY_HEADER_COLOR}, {}};
}

// A plain title, and lines of markup under it.
Ref<RecapListItemVO> item(const QString &id, const QString &title, const QStringList &lines = {}) {
    // The lines go in as they are, so whoever builds them must escape names that come from data,
    // as contentsOf does.
    const auto vo = make<RecapListItemVO>();
    vo->id = id;
    // Kept without markup as well, since the glance view styles the name itself.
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
    const bool hasTax = !amount.isEmpty() && !tax.isEmpty();
    vo.tax = {hasTax ? plainSpan(tax, Styles::TAB_RECAP_PRICE_TAX) : QString(), {}, ITEM_PRICE_COLOR};
}

// False for anything that is no option. For options it reads the flag that parseData has settled,
// so it must not be asked before that.
bool isImpliedByPack(const Ref<DCriterion> &criterion) {
    const auto option = criterion.as<DOption>();
    return option && option->impliedByPack;
}

void setPrice(RecapListItemVO &vo, const Ref<DCriterion> &criterion, const QString &period = {}) {
    // A choice that comes with a pack shows that instead of an amount, and isPaid is left as it
    // was.
    if (isImpliedByPack(criterion)) return setPrice(vo, text(Keys::BOX_PACKINFOS_IMPLIED), {});
    const double value = PriceHelper::getItemPriceValue(criterion);
    // A price that isn't known is NaN, which is neither above zero nor equal to it: such an item
    // is not paid, but isn't called included either.
    vo.isPaid = value > 0;
    if (value == 0) return setPrice(vo, text(Keys::COMMAND_INCLUDED), {});
    const QString amount = PriceHelper::getItemPriceLabel(criterion, true, false);
    // The period is added only to an amount, so an empty label stays empty and gets no tax beside
    // it.
    setPrice(vo, amount.isEmpty() ? amount : amount + period, PriceHelper::getCurrentTaxeExtension());
}

// The terms of a rental.
QString mileageOf(const DServiceBareme &tariff) {
    // The tariff's mileage covers its whole length and is shown per year: 30000 over 36 months
    // gives 10000. The length must not be zero; both callers pass only tariffs for which hasTerms
    // holds.
    return PriceHelper::getWholeNumber(tariff.mileage * 12.0 / tariff.length) + u' ' +
           text(Keys::COMMAND_ELVO_MILEAGE_UNIT);
}
QString durationOf(const DServiceBareme &tariff) {
    return PriceHelper::getWholeNumber(tariff.length) + u' ' + text(Keys::COMMAND_ELVO_DURATION_UNIT);
}

// A service without terms of its own runs as long as the battery.
QStringList termsOf(const Ref<DServiceBareme> &tariff, const Ref<DServiceBareme> &battery) {
    using Texts = ConfiguratorBundleUtil;
    // The tariff must not be null, but the battery may be: if neither has terms, there are no
    // lines.
    const auto &terms = CartVO::hasTerms(*tariff) ? tariff : battery;
    if (!terms) return {};
    return {Texts::labelled(text(Keys::COMMAND_ELVO_MILEAGE_LABEL), mileageOf(*terms)),
            Texts::labelled(text(Keys::COMMAND_ELVO_DURATION_LABEL), durationOf(*terms))};
}

QStringList contentsOf(const Ref<DCriterion> &criterion) {
    QStringList lines;
    // Only packs have contents; other criteria give an empty list, and their item shows its title
    // alone.
    if (const auto pack = criterion.as<DPack>())
        for (const QString &option : pack->options) lines << u"- "_s + option.toHtmlEscaped();
    return lines;
}

} // namespace

void RecapManager::parseData(const Ref<DRecapData> &recap) {
    m_recap = recap ? recap : make<DRecapData>();
    // The gaps are filled first, as everything below reads the version, the cart and its criteria
    // from the record.
    if (!m_recap->simpleVCD) m_recap->simpleVCD = m_coreModel->currentVCD;
    if (!m_recap->cart) m_recap->cart = make<DCart>();
    const bool isOwnCart = !m_recap->cart->criteria; // it knows of packs what was so when it was loaded
    if (isOwnCart) m_recap->cart->criteria = copyOf(m_coreModel->currentCart->getCriteria());
    // For a cart from the server either source is enough: its own flag or the current cart. For
    // the copied criteria only the current cart counts, so an option whose pack has been removed
    // since loses its flag.
    for (const auto &option : List<DOption>(m_recap->cart->criteria))
        option->impliedByPack =
            (option->impliedByPack && !isOwnCart) || m_coreModel->currentCart->isInPack(*option);
    // The methods below append to its lists, so a second parse would otherwise show every line
    // twice.
    m_cartPrice = {};
    if (m_recap->technicalCriteria) parseTechnicalCriteria();
    if (m_recap->standardOptions) parseStandardOptions();
    parseRecapFamilies();
    takeTotal();
    // Set before the event goes out, so a listener that looks at it finds the data ready.
    dataParsed = true;
    qCDebug(recapLog) << m_techSpec.toString() << m_standardOptions.toString();
    contextBus()->dispatch<AirRecapEvent>(AirRecapEvent::PARSE_DATA_COMPLETE);
}

// Reads the current version and not the record, and sets only the total, the promotion and the tax
// figures, so it leaves the list and the price lines alone.
void RecapManager::takeTotal() {
    const auto prices = pricesOf(m_coreModel->currentVCD);
    const QString total = PriceHelper::getPrice(prices->price), tax = PriceHelper::getCurrentTaxeExtension();
    // The tax label is joined only when there are both: a total without a label stands alone, and
    // an empty total stays empty.
    m_cartPrice.totalPrice = total.isEmpty() || tax.isEmpty() ? total : total + u' ' + tax;

    const auto &finance = prices->financialOfferParameters;
    // Tested from left to right, so prices->promotion is read only after isPromoVisible has
    // agreed. The server's flag is a text, hence the comparison with a word.
    m_cartPrice.promotion = finance && finance->promotion == u"true" &&
                            m_priceModel->isPromoVisible(prices) && prices->promotion->promotionType;
    if (PriceHelper::novaTaxAvailable) m_novatax = novataxOf(*prices);
}

// Queries

QString RecapManager::price() const { return PriceHelper::getPrice(pricesOf(m_recap->simpleVCD)->price); }

QString RecapManager::accessoriesPrice() const {
    return PriceHelper::getPrice(pricesOf(m_recap->simpleVCD)->accessoriesPrice);
}

QString RecapManager::priceWithoutPromo() const {
    return PriceHelper::getPrice(pricesOf(m_recap->simpleVCD)->priceWithoutPromotion);
}

// Empty without a promotion, as is the legal notice below.
QString RecapManager::promoDiscount() const {
    const auto prices = pricesOf(m_recap->simpleVCD);
    return prices->promotion ? PriceHelper::getDiscountValue(*prices->promotion, prices) : QString();
}

QString RecapManager::localizedLegalNotice() const {
    const auto promotion = pricesOf(m_recap->simpleVCD)->promotion;
    return promotion ? promotion->localizedLegalNotice : QString();
}

// Also the id that joins the car's item to its picture, so both places must take it from here.
QString RecapManager::versionName() const {
    return m_coreModel->currentVCD ? m_coreModel->currentVCD->versionName : QString();
}

QList<DDataType> RecapManager::getDefaultDataTypesToExclude() {
    return {DDataType::EQUIPMENT_LEVEL, DDataType::GMP, DDataType::BAREME_RENTAL};
}

QList<Ref<DCriterion>> RecapManager::getCartCriteria(const QList<DDataType> &excluded) const {
    if (!m_recap->cart) return {};
    // Tariffs of the ELVO domain, in whatever case it is written, go behind the rest, and both
    // parts keep the cart's order: option A, tariff T, option B become A, B, T.
    QList<Ref<DCriterion>> criteria, tariffs;
    for (const auto &criterion : m_recap->cart->criteria) {
        if (excluded.contains(criterion->type)) continue;
        const auto tariff = criterion.as<DServiceBareme>();
        (tariff && tariff->domainCode.toUpper() == u"ELVO" ? tariffs : criteria) << criterion;
    }
    return criteria + tariffs;
}

QList<Ref<DCriterion>> RecapManager::getCartImpliedCriteria(const QList<DDataType> &excluded) const {
    auto criteria = getCartCriteria(excluded);
    criteria.removeIf([](const auto &criterion) { return criterion->state != DState::IMPLIED; });
    return criteria;
}

bool RecapManager::isVadozOptions(const DCriterion &criterion) const {
    return m_recap->cart && ManagerHelper::getCriterionByCode(criterion.code, m_recap->cart->sparcs);
}

std::optional<AirStandardEquipmentGroupVo>
RecapManager::getGroupVoByKey(const QList<AirStandardEquipmentGroupVo> &groups, const QString &key) {
    // Compares with the title that is shown, and the first match wins.
    for (const auto &group : groups)
        if (group.title == key) return group;
    return {};
}

// The records

void RecapManager::parseTechnicalCriteria() {
    m_techSpec = {};
    for (const auto &[title, criteria] : m_recap->technicalCriteria.map()) {
        const AirTechSpecGroupVo group{title, figuresOf(criteria)};
        // figuresOf skips nameless criteria, so a group can end up empty; its title is then not
        // shown either.
        if (!group.items.isEmpty()) m_techSpec.groups << group;
    }
    // Comes last, after the groups from the record's map.
    if (m_recap->consumptionData && !m_recap->consumptionData->consumptionTechnicalCriteria.isEmpty())
        m_techSpec.groups << consumptionGroup();
}

AirTechSpecGroupVo RecapManager::consumptionGroup() const {
    const auto text = [](const QString &key) { return ConfiguratorBundleUtil::getString(key); };
    const QString name = m_recap->consumptionData->familyName;
    AirTechSpecGroupVo group{name.isEmpty() ? text(u"nexil.legalMentions.title"_s) : name,
                             figuresOf(m_recap->consumptionData->consumptionTechnicalCriteria)};

    const auto &co2 = m_recap->co2EfficiencyData;
    // The efficiency entries need both the class and its picture; if one is missing, the group has
    // the consumption figures alone.
    if (!co2 || co2->co2EfficiencyClass.isEmpty() || co2->co2EfficiencyClassImagePath.isEmpty()) return group;
    // The picture's path serves as its address and as its id, so the LOADED event names the path.
    group.items << AirLabelDataVo{co2->co2EfficiencyClass, text(u"nexil.co2.popin.efficiency"_s),
                                  co2->co2EfficiencyClass}
                << AirTextImageDataVo{.title = text(u"nexil.recap.button.co2"_s),
                                      .description = text(u"nexil.recap.button.co2_detail"_s),
                                      .legal = text(u"nexil.legalMentions.content"_s),
                                      .urlImage = co2->co2EfficiencyClassImagePath,
                                      .id = co2->co2EfficiencyClassImagePath};
    return group;
}

void RecapManager::parseStandardOptions() {
    m_standardOptions = {};
    for (const auto &[title, criteria] : m_recap->standardOptions.map()) {
        AirStandardEquipmentGroupVo group{title, {}};
        for (const auto &criterion : criteria)
            if (!criterion->name.isEmpty()) group.items << criterion->name;
        // As with the technical groups, a title with nothing under it is dropped.
        if (!group.items.isEmpty()) m_standardOptions.groups << group;
    }
}

void RecapManager::addPriceVo(const Ref<DCriterion> &criterion) {
    using Line = AirLabelDataVo;
    auto &details = m_cartPrice.details;
    const QString value = PriceHelper::getItemPriceLabel(criterion);
    // An empty label means that no price can be shown, so it is passed on as it is and not called
    // free.
    const bool isFree = !value.isEmpty() && PriceHelper::getItemPriceValue(criterion) == 0;
    details << Line{criterion->code, criterion->name, isFree ? Line::FREE : value};
    if (criterion->type != DDataType::PACK) return;

    // The types tell the view how lines belong together. A pack with options A and B gives three
    // lines: TYPE_PACK, TYPE_DETAIL_PACK for A and TYPE_DETAIL_PACK_LAST for B.
    details.last().type = Line::TYPE_PACK;
    const auto pack = criterion.as<DPack>();
    // Must return here for a pack without options, or the last line below would change the type of
    // the pack itself.
    if (!pack || pack->options.isEmpty()) return;
    for (const QString &option : pack->options)
        details << Line{option, u"- "_s + option, Line::FREE, Line::TYPE_DETAIL_PACK};
    details.last().type = Line::TYPE_DETAIL_PACK_LAST;
}

// The summary list

void RecapManager::parseRecapFamilies() {
    // Opened before the families are built, because their requests are appended to the newest
    // queue.
    openQueue(Handler{this, &RecapManager::listPicturesEnded});
    m_list.families = {parseRecapElvoFamily(), parseRecapEquipMotorsFamily()};
    m_list.families << parseRecapCriteriaFamilies();
    // Started only when the list is complete: pictureLoaded looks for the item by id, and a
    // picture that came earlier would find none.
    m_loader->startQueue(m_queues.last());
}

// All that comes on top of the car's price: first what is rented, then what is paid once.
RecapListFamilyVO RecapManager::parseRecapElvoFamily() {
    const DCart &cart = *m_recap->cart;
    auto services = family(u"elvo"_s, Keys::TAB_RECAP_ELVO_HEADER);
    // Called before the loop, as any service may need the battery's terms, even one that stands
    // ahead of it in the cart.
    const auto battery = takeRent();
    for (const bool isRented : {true, false})
        for (const auto &service :
             isRented ? cart.serviceBaremeObjectsRental : cart.serviceBaremeObjectsCash) {
            // A service is shown by its first tariff, so it must have at least one. If that is no
            // DServiceBareme, the service is passed over.
            const auto tariff = ManagerHelper::getTariffs(*service).first().as<DServiceBareme>();
            if (!tariff) continue;
            const auto vo =
                item(tariff->code, tariff->name, isRented ? termsOf(tariff, battery) : QStringList());
            setPrice(*vo, tariff, isRented ? perMonth() : QString());
            services.items << vo;
            const bool isFree = PriceHelper::getItemPriceValue(tariff) == 0;
            m_cartPrice.elvo << AirLabelDataVo{
                tariff->code, tariff->name, isFree ? AirLabelDataVo::FREE : PriceHelper::getItemPrice(tariff),
                isRented ? AirLabelDataVo::TYPE_DEFAULT : AirLabelDataVo::TYPE_PAID_ONCE};
            // The id is the tariff's code, the same as the item's above.
            request(ImageURLRequestHelper::getURLRequestByCriterion(tariff, thumbSize(),
                                                                    {ThumbnailLook::CONTEXT_NEXIL}),
                    tariff->code);
        }
    return services;
}

// All that is rented. Returns the battery's tariff, if it has terms.
Ref<DServiceBareme> RecapManager::takeRent() {
    const auto rented = List<DCriterion>::of();
    Ref<DServiceBareme> battery;
    for (const auto &service : m_recap->cart->serviceBaremeObjectsRental)
        if (const auto tariff = ManagerHelper::getTariffs(*service).first().as<DServiceBareme>()) {
            rented.add(tariff);
            // A battery without terms still counts in the total rent, but gives no mileage or
            // duration.
            if (service->code == CartVO::BATTERY_RENTAL_CODE && CartVO::hasTerms(*tariff)) battery = tariff;
        }
    // With nothing rented the total stays empty, which is not the same as a rent of zero.
    if (!rented.isEmpty())
        m_cartPrice.totalPriceElvo = PriceHelper::getFormatedPrice(PriceHelper::getTotal(rented), true);
    if (!battery) return {};
    m_cartPrice.elvoMilieage = mileageOf(*battery);
    m_cartPrice.elvoDuration = durationOf(*battery);
    return battery;
}

// What the car's price counts beside the version.
QList<Ref<DCriterion>> RecapManager::listedCriteria() const {
    // basePrice, isNamedByPack and parseRecapCriteriaFamilies all go by this selection, so a type
    // added here appears in the list and is handed to the base price as well.
    static const QList<DDataType> types{DDataType::PACK,     DDataType::OPTION, DDataType::COLOR,
                                        DDataType::SADDLERY, DDataType::RIM,    DDataType::CUSTOMIZATION};
    auto criteria = getCartCriteria();
    criteria.removeIf([](const auto &criterion) { return !types.contains(criterion->type); });
    return criteria;
}

// The lines of a pack's price say what it holds.
bool RecapManager::isNamedByPack(const Ref<DCriterion> &criterion) const {
    const auto criteria = listedCriteria();
    // Both must hold: the option is flagged, and a listed pack names it. Packs hold their options
    // as names, so the match is by name and not by code. A flagged option that no pack names keeps
    // a price line of its own.
    return isImpliedByPack(criterion) &&
           std::any_of(criteria.begin(), criteria.end(), [&](const auto &other) {
               const auto pack = other.template as<DPack>();
               return pack && pack->options.contains(criterion->name);
           });
}

// It makes up the total with the lines below it.
QString RecapManager::basePrice() const {
    const auto prices = m_recap->simpleVCD ? m_recap->simpleVCD->VCDPrice : Ref<DVCDPrice>();
    if (!prices) return {};
    // Takes only prices that are known and not already part of a pack: items of 500, NaN, an
    // implied 200 and 300 leave 500 and 300.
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
    QStringList lines;
    // Parts without a name are left out. The names are escaped here because item takes the lines
    // as markup.
    for (const auto &[key, value] : {std::pair(Keys::COMMAND_TRANSMISSION, m_recap->gearbox),
                                     std::pair(Keys::COMMAND_ENERGY, m_recap->energy),
                                     std::pair(Keys::COMMAND_EQUIPMENT, m_recap->equipmentLevel),
                                     std::pair(Keys::COMMAND_MOTOR, m_recap->motorization)})
        if (const QString name = nameOf(value); !name.isEmpty())
            lines << u"- "_s + ConfiguratorBundleUtil::labelled(text(key), name.toHtmlEscaped());

    auto versions = family(RecapListFamilyVO::VERSION, Keys::TAB_RECAP_EQUIP_MOTORS_HEADER);
    const QString model =
        AirTextUtil::getModelNameWithCorvane(m_coreModel->initConfiguration()->modelInfos->modelName);
    versions.items << item(versionName(), model + u' ' + versionName(), lines);
    versions.items.last()->isCar = true;
    setPrice(*versions.items.last(), basePrice(), PriceHelper::getCurrentTaxeExtension(true, false));

    const QSize pixels = ImageURLRequestHelper::pixelsFor(carSize());
    // Both ends of the gradient are white, so the car's picture blends into the white ground of
    // the views.
    const VistrelVo look{.width = pixels.width(),
                         .height = pixels.height(),
                         .gradientStart = AirColorConst::WHITE,
                         .gradientEnd = AirColorConst::WHITE};
    // Without a version line nothing is asked for; the car's item then has no thumbnail and is
    // marked as missing when the queue ends.
    if (const auto &version = m_coreModel->currentVCD; version && version->vcdLine)
        request(ImageURLRequestHelper::getEquipmentExternalURLRequest(version->vcdLine, look), versionName());
    return versions;
}

QList<RecapListFamilyVO> RecapManager::parseRecapCriteriaFamilies() {
    auto packs = family(u"PACK"_s, Keys::TAB_RECAP_PACKS_HEADER);
    auto options =
        family(u"OPTION+COLOR+SADDLERY+EQUIPMENT_LEVEL+RIM+CUSTOMIZATION"_s, Keys::TAB_RECAP_OPTIONS_HEADER);
    for (const auto &criterion : listedCriteria()) {
        const auto vo = item(criterion->code, criterion->name, contentsOf(criterion));
        setPrice(*vo, criterion);
        // Such an option stays in the list, but gets no price line of its own, since the lines of
        // its pack already name it.
        vo->isInPack = isNamedByPack(criterion);
        (criterion->type == DDataType::PACK ? packs : options).items << vo;
        if (!vo->isInPack) addPriceVo(criterion);
        request(ImageURLRequestHelper::getURLRequestByCriterion(criterion, thumbSize(),
                                                                {ThumbnailLook::CONTEXT_NEXIL}),
                criterion->code, thumbSize());
    }
    return {packs, options};
}

// Pictures

void RecapManager::loadImagesTechnical() {
    // A queue of its own, so the end of the list's pictures doesn't wait for these. It reads
    // m_techSpec, so it belongs after parseData.
    openQueue();
    for (const auto &group : m_techSpec.groups)
        for (const auto &picture : group.pictures())
            request(HttpRequest{.url = picture.urlImage}, picture.id);
    m_loader->startQueue(m_queues.last());
}

// The handler runs for every picture and once more at the end of the list's queue, so it must
// check for itself whether its own picture is there, as RecapCarView::update does.
void RecapManager::followPictures(const EventHandler &handler) {
    for (const QString &type : {AirImageLoadEvent::LOADED, AirImageLoadEvent::QUEUE_COMPLETE})
        addEventListener(type, handler);
}

void RecapManager::openQueue(const Callback<> &ended) {
    // The new queue becomes the last one, where request appends, so requests for an older queue
    // must be made before another is opened.
    m_queues << m_loader->createQueue(make<MortiseResponder>(Handler{this, [ended] { ended(); }}));
}

void RecapManager::request(const ImageURLRequestHelper::Request &picture, const QString &id, QSizeF place) {
    // A picture without a usable web address is skipped without an event; its item is settled by
    // listPicturesEnded.
    if (!picture || !isWebAddress(QUrl(picture->url))) return;
    const auto responder = make<MortiseResponder>(Handler{this, &RecapManager::pictureLoaded});
    responder->place = place;
    m_loader->append(m_queues.last(), *picture, responder, id, PICTURE_WEIGHT);
}

// The item keeps its thumbnail: another tab may be shown just now.
void RecapManager::pictureLoaded(const Ref<MortiseLoaderResult> &picture) {
    // Items that share an id all get the picture. The event goes out even if no item matches, as
    // with the technical pictures.
    for (const auto &family : m_list.families)
        for (const auto &item : family.items)
            if (item->id == picture->id) item->thumb = picture->content->bitmapData();
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, picture->id, picture->content);
}

void RecapManager::listPicturesEnded() {
    auto &core = AirConfiguratorCoreModel::of(*m_coreModel);
    for (const auto &family : m_list.families)
        for (const auto &item : family.items) {
            // Must be read before the fallback is set, or no item would count as missing.
            item->isMissing = !item->thumb;
            if (item->isMissing) item->thumb = core.getFallbackDefaultBmd();
        }
    // Sent after all items are marked, so that listeners such as the car view find isMissing
    // settled.
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::QUEUE_COMPLETE);
}

void RecapManager::dispose() {
    // The exchange empties m_queues before the first queue is disposed of, so each is given back
    // once, even if dispose is called again.
    for (const int queue : std::exchange(m_queues, {})) m_loader->disposeQueue(queue);
    AbstractCoreManager::dispose();
}

} // namespace b2c
