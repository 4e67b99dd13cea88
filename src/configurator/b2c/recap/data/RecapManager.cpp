#include "configurator/b2c/recap/data/RecapManager.h"

#include <QLoggingCategory>

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/Addresses.h"

namespace b2c {

namespace {

Q_LOGGING_CATEGORY(recapLog, "configurator.recap", QtWarningMsg)

constexpr double PICTURE_WEIGHT = 500;

Ref<DVCDPrice> pricesOf(const Ref<DSimpleVCD> &version) {
    return version && version->VCDPrice ? version->VCDPrice : make<DVCDPrice>();
}

AirLabelDataVo figureOf(const DCriterion &criterion) {
    return {criterion.code, criterion.nameBis, criterion.name};
}

RecapNovataxVO novataxOf(const DVCDPrice &prices) {
    const auto &finance = prices.financialOfferParameters;
    const auto financed = finance && finance->price ? finance->price : make<DPrice>();
    return {.tax1 =
                std::isnan(prices.novaTaxRate) ? QString() : PriceHelper::getPercentage(prices.novaTaxRate),
            .priceWithoutOptions = PriceHelper::getPrice(prices.priceWithoutOption),
            .optionsPrice = PriceHelper::getPrice(prices.optionsPrice),
            .tax2 = PriceHelper::getPrice(prices.bonusMalus),
            .financialOfferParameters1 = PriceHelper::getFormatedPrice(financed->ttcPrice),
            .financialOfferParameters2 = PriceHelper::getFormatedPrice(financed->htPrice)};
}

} // namespace

void RecapManager::parseData(const Ref<DRecapData> &recap) {
    m_recap = recap ? recap : make<DRecapData>();
    m_cartPrice = {};
    if (m_recap->technicalCriteria) parseTechnicalCriteria();
    if (m_recap->standardOptions) parseStandardOptions();
    if (m_recap->cart) parseRecapFamilies();
    takeTotal();
    qCDebug(recapLog) << m_techSpec.toString() << m_standardOptions.toString();
    contextBus()->dispatch<AirRecapEvent>(AirRecapEvent::PARSE_DATA_COMPLETE);
}

void RecapManager::takeTotal() {
    const auto prices = pricesOf(m_coreModel->currentVCD);
    const QString total = PriceHelper::getPrice(prices->price), tax = PriceHelper::getCurrentTaxeExtension();
    m_cartPrice.totalPrice = total.isEmpty() || tax.isEmpty() ? total : total + u' ' + tax;

    const auto &finance = prices->financialOfferParameters;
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

QString RecapManager::promoDiscount() const {
    const auto prices = pricesOf(m_recap->simpleVCD);
    return prices->promotion ? PriceHelper::getDiscountValue(*prices->promotion, prices) : QString();
}

QString RecapManager::localizedLegalNotice() const {
    const auto promotion = pricesOf(m_recap->simpleVCD)->promotion;
    return promotion ? promotion->localizedLegalNotice : QString();
}

QString RecapManager::versionName() const {
    return m_coreModel->currentVCD ? m_coreModel->currentVCD->versionName : QString();
}

QList<DDataType> RecapManager::getDefaultDataTypesToExclude() {
    return {DDataType::EQUIPMENT_LEVEL, DDataType::GMP, DDataType::BAREME_RENTAL};
}

QList<Ref<DCriterion>> RecapManager::getCartCriteria(const QList<DDataType> &excluded) const {
    if (!m_recap->cart) return {};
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
    for (const auto &group : groups)
        if (group.title == key) return group;
    return {};
}

// The records

void RecapManager::parseTechnicalCriteria() {
    m_techSpec = {};
    for (const auto &[title, criteria] : m_recap->technicalCriteria.map()) {
        AirTechSpecGroupVo group{title, {}};
        for (const auto &criterion : criteria) group.items << figureOf(*criterion);
        m_techSpec.groups << group;
    }
    if (m_recap->consumptionData && !m_recap->consumptionData->consumptionTechnicalCriteria.isEmpty())
        m_techSpec.groups << consumptionGroup();
}

AirTechSpecGroupVo RecapManager::consumptionGroup() const {
    AirTechSpecGroupVo group{m_recap->consumptionData->familyName, {}};
    for (const auto &criterion : m_recap->consumptionData->consumptionTechnicalCriteria)
        group.items << figureOf(*criterion);

    const auto &co2 = m_recap->co2EfficiencyData;
    if (!co2 || co2->co2EfficiencyClass.isEmpty() || co2->co2EfficiencyClassImagePath.isEmpty()) return group;
    const auto text = [](const QString &key) { return ConfiguratorBundleUtil::getString(key); };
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
        for (const auto &criterion : criteria) group.items << criterion->name;
        m_standardOptions.groups << group;
    }
}

void RecapManager::addPriceVo(const Ref<DCriterion> &criterion) {
    using Line = AirLabelDataVo;
    auto &details = m_cartPrice.details;
    const QString value = PriceHelper::getItemPriceLabel(criterion);
    const bool isFree = !value.isEmpty() && PriceHelper::getItemPriceValue(criterion) == 0;
    details << Line{criterion->code, criterion->name, isFree ? Line::FREE : value};
    if (criterion->type != DDataType::PACK) return;

    details.last().type = Line::TYPE_PACK;
    const auto pack = criterion.as<DPack>();
    if (!pack || pack->options.isEmpty()) return;
    for (const QString &option : pack->options)
        details << Line{option, u"- "_s + option, Line::FREE, Line::TYPE_DETAIL_PACK};
    details.last().type = Line::TYPE_DETAIL_PACK_LAST;
}

// Pictures

void RecapManager::loadImagesTechnical() {
    openQueue();
    for (const auto &group : m_techSpec.groups)
        for (const auto &picture : group.pictures())
            request(HttpRequest{.url = picture.urlImage}, picture.id);
    m_loader->startQueue(m_queues.last());
}

void RecapManager::followPictures(const EventHandler &handler) {
    for (const QString &type : {AirImageLoadEvent::LOADED, AirImageLoadEvent::QUEUE_COMPLETE})
        addEventListener(type, handler);
}

void RecapManager::openQueue(const Callback<> &ended) {
    m_queues << m_loader->createQueue(make<MortiseResponder>(Handler{this, [ended] { ended(); }}));
}

void RecapManager::request(const ImageURLRequestHelper::Request &picture, const QString &id) {
    if (!picture || !isWebAddress(QUrl(picture->url))) return;
    m_loader->append(m_queues.last(), *picture,
                     make<MortiseResponder>(Handler{this, &RecapManager::pictureLoaded}), id, PICTURE_WEIGHT);
}

// The item keeps its thumbnail: another tab may be shown just now.
void RecapManager::pictureLoaded(const Ref<MortiseLoaderResult> &picture) {
    for (const auto &family : m_list.families)
        for (const auto &item : family.items)
            if (item->id == picture->id) item->thumb = picture->content->bitmapData();
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, picture->id, picture->content);
}

void RecapManager::listPicturesEnded() {
    auto &core = AirConfiguratorCoreModel::of(*m_coreModel);
    for (const auto &family : m_list.families)
        for (const auto &item : family.items) {
            item->isMissing = !item->thumb;
            if (item->isMissing) item->thumb = core.getFallbackDefaultBmd();
        }
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::QUEUE_COMPLETE);
}

void RecapManager::dispose() {
    for (const int queue : std::exchange(m_queues, {})) m_loader->disposeQueue(queue);
    AbstractCoreManager::dispose();
}

} // namespace b2c
