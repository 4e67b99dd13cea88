#pragma once

#include "configurator/air/core/model/AirPriceModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/recap/data/RecapVos.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace b2c {

// Turns the server's recap into everything that the step shows, in one pass. Pictures come later: each is
// announced on the manager itself, as an AirImageLoadEvent.
//
// The total, the version's name and the Nova tax are those of the current version; the base price and the
// promotion's amounts are those of the version in the answer.
class RecapManager : public AbstractCoreManager {
public:
    void parseData(const Ref<DRecapData> &recap);
    void takeTotal(); // of the current version, anew

    // As it came, or what the application knows in place of its version and its cart. Empty until then.
    const DRecapData &recap() const { return *m_recap; }
    const RecapListVO &recapListVo() const { return m_list; }
    // Only where that tax applies.
    const std::optional<RecapNovataxVO> &recapNovataxVo() const { return m_novatax; }
    const AirStandardEquipmentVo &getStandardOptionsVo() const { return m_standardOptions; }
    const AirTechSpecVo &getTechSpecVo() const { return m_techSpec; }
    const AirRecapCartPriceVo &getRecapCartPriceVo() const { return m_cartPrice; }
    static std::optional<AirStandardEquipmentGroupVo>
    getGroupVoByKey(const QList<AirStandardEquipmentGroupVo> &groups, const QString &key);
    void loadImagesTechnical();
    void followPictures(const EventHandler &handler); // of the list: each that comes, and the end

    // Amounts as they are shown; empty where there is none.
    QString basePrice() const;
    QString price() const;
    QString accessoriesPrice() const;
    QString priceWithoutPromo() const;
    QString promoDiscount() const;
    QString localizedLegalNotice() const;
    QString versionName() const;

    // In the cart's order, but for the electric range's tariffs, which come last.
    QList<Ref<DCriterion>>
    getCartCriteria(const QList<DDataType> &excluded = getDefaultDataTypesToExclude()) const;
    QList<Ref<DCriterion>>
    getCartImpliedCriteria(const QList<DDataType> &excluded = getDefaultDataTypesToExclude()) const;
    static QList<DDataType> getDefaultDataTypesToExclude();
    bool isVadozOptions(const DCriterion &criterion) const; // an accessory

    void dispose() override;

private:
    void parseTechnicalCriteria();
    AirTechSpecGroupVo consumptionGroup() const;
    void parseStandardOptions();
    void addPriceVo(const Ref<DCriterion> &criterion);

    void parseRecapFamilies();
    RecapListFamilyVO parseRecapElvoFamily();
    Ref<DServiceBareme> takeRent();
    RecapListFamilyVO parseRecapEquipMotorsFamily();
    QList<RecapListFamilyVO> parseRecapCriteriaFamilies();
    QList<Ref<DCriterion>> listedCriteria() const;
    bool isNamedByPack(const Ref<DCriterion> &criterion) const;

    void openQueue(const Callback<> &ended = {});
    void listPicturesEnded();
    void request(const ImageURLRequestHelper::Request &picture, const QString &id,
                 QSizeF place = {}); // in the last queue
    void pictureLoaded(const Ref<MortiseLoaderResult> &picture);

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirPriceModel> m_priceModel;
    Inject<IAirImagesLoaderService> m_loader;
    Ref<DRecapData> m_recap = make<DRecapData>();
    RecapListVO m_list;
    std::optional<RecapNovataxVO> m_novatax;
    AirStandardEquipmentVo m_standardOptions;
    AirTechSpecVo m_techSpec;
    AirRecapCartPriceVo m_cartPrice;
    QList<int> m_queues;
};

} // namespace b2c
