#pragma once

#include "configurator/air/component/expand/ExpandContainerVO.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/equipmentmotor/EquipMotorConstants.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Turns the levels, or the motors, into the list of a chooser and keeps that list up to date: states, prices,
// offers and previews. When a single choice is left and the cart has none, it asks for that one.
class ChooserListManager : public AbstractCoreManager {
public:
    using Item = Ref<ExpandContainerListItemVO>;
    using Texts = B2CEquipMotorBundleModel::Chooser;

    virtual const Texts &texts() const = 0;
    static QString title(const QString &key); // with its keyword in the model's colour

    // The one list, filled with these items; none before the first parse.
    Ref<ExpandContainerListVO> getAvailableItems();
    Ref<ExpandContainerListVO> getForbiddenItems();

    virtual List<DCriterion> criteria() const = 0;
    List<QString> getCriterionCodes() const { // absent before the first parse
        return dataParsed ? ManagerHelper::getCriterionCodes(criteria()) : List<QString>();
    }
    Ref<DCriterion> getCriterionByCode(const QString &code) const {
        return ManagerHelper::getCriterionByCode(code, criteria());
    }

    // The configuration has changed, and the criteria have their new states. The prices were the former
    // one's, and go.
    void configurationChanged();
    virtual void refreshData(); // reads the states, and tells of them
    void readStates();
    bool hasSelection() const { return m_list && m_list->selectedItem; }

    bool pricesReady() const { return m_pricesReady; }
    void loadPreviews(bool isCarNew = false);    // which then replace those that show the former one
    virtual Ref<BitmapData> standIn() const = 0; // for a picture that there is none of
    void updatePrices(const Map<QString, DVCDPrice> &prices);
    void updateFinanceData(const Map<QString, FinanceOffer> &offers);
    // Of the offer for the version with that level or motor; none without one.
    QString getItemFinanceData(const DCriterion &criterion) const; // the monthly payment, as it is shown
    Ref<FinanceLegalMentions> getLegalMentionsData(const DCriterion &criterion) const;
    // What the finance simulator needs of each version that has a price.
    Map<QString, DFinancialOfferParameters> getCriterionMapCodesPrices() const;

    void dispose() override;

protected:
    // For parseData(), once criteria() are the new ones.
    void buildList(bool withTechMentions);
    static ItemDetailDataVO detailLine(const QString &text);

    virtual void describe(ExpandContainerListItemVO &item, const Ref<DCriterion> &criterion) const = 0;
    virtual Ref<DVCDPrice> &priceOf(DCriterion &criterion) const = 0;
    virtual bool showsPromotionOf(const Ref<DVCDPrice> &) const { return false; }
    virtual bool isInCart() const = 0;
    static QSize previewSize() { return {toInt(byWidth(240)), toInt(byHeight(180))}; }
    virtual void pictureOfSelection(const Item &) {} // it is chosen and has a picture
    virtual void dispatchParseComplete() = 0;
    virtual void dispatchPriceReady() = 0;
    virtual void dispatchFinancementReady() = 0;

    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IConfiguratorCoreModel> m_coreModel;

private:
    Item makeItem(const Ref<DCriterion> &criterion) const;
    void copySelection();
    void chooseOnlyItem();
    void previewLoaded(const Ref<MortiseLoaderResult> &result);
    void previewFailed(const Ref<MortiseLoaderResult> &result);
    void endPreviews();
    Ref<ExpandContainerListVO> listOf(const ExpandContainerListVO::Items &items, const QString &titleKey,
                                      const QString &buttonKey);

    Inject<IAirImagesLoaderService> m_loader;
    Inject<SelectionQueue> m_selections;
    Inject<IAirBrowseModel> m_browseModel;
    Ref<ExpandContainerListVO> m_list;
    ExpandContainerListVO::Items m_allItems, m_available, m_forbidden;
    Map<QString, FinanceOffer> m_financeData;
    QString m_automaticChoice; // asked for, and not to be asked for again while nothing changes
    std::optional<int> m_previewQueue;
    bool m_pricesReady = false;
};

} // namespace b2c
