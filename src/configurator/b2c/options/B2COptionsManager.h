#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/options/B2COptionsFactoryModel.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace b2c {

// Options that are in this state, standard or not, available or not.
struct OptionsSelector {
    DState state;
    bool standard = false;
    bool availableWithSuggestion = true;
};

// Groups of options, one for each state, in this order.
struct GroupOptionsSelector {
    QList<DState> statesOrder;
    QList<OptionsSelector> selectors;
};

struct OptionsUtils {
    using Selectors = QList<OptionsSelector>;
    static bool optionPriceIsGreaterThanZero(const DOption &option);
    static Selectors getOptionsSelectorsByState(const Selectors &selectors, DState state);
    // By the place of their state in the order. Those of other states are dropped.
    static QMap<int, Selectors> groupOptionsSelectors(const Selectors &selectors,
                                                      const QList<DState> &statesOrder);
};

// Options, accessories and packs by category, and the grid items of the category that shows. A category is a
// family of the server's or one of the codes below. It tells each item's picture on itself, as an
// AirImageLoadEvent.
class B2COptionsManager : public AbstractCoreManager {
public:
    using Options = List<DOption>;

    static inline const QString POPULARITY_CODE = u"POPU"_s; // the ten most popular
    static inline const QString PACK_CODE = u"PACK"_s;
    static inline const QString AVAILABLE_ALL_CATEGORIES =
        u"AVAILABLE_ALL_CATEGORIES"_s;                              // what can still be added
    static inline const QString ALL_CLASSES = u"ALL_CLASSES"_s;     // for getOptionsItemsByState()
    static inline const QString VADOZ_OPTIONS = u"VADOZ_OPTIONS"_s; // accessories kept apart
    static inline const QString ALL_OPTIONS_CODE = u"ALL_OPTIONS"_s;
    static inline const QString ALL_ACCESSORIES_CODE = u"ALL_ACCESSORIES"_s;

    void parseData(const Ref<DOptionData> &data);
    // Builds the grid items of the category. After a choice those that show keep their places, whatever has
    // become of them: the next tap is on its way.
    void refreshData(bool keepsPlaces = false);

    // Family code → options. Holds the accessories too, unless they are kept apart, and the packs.
    const Map<QString, Options> &options() const { return m_options; }
    const Map<QString, Options> &vadozOptions() const { return m_vadozOptions; } // accessories

    const QStringList &getOptionsFamilies() const { return m_categories; } // as the screen shows them
    QStringList getVadozOptionsFamilies() const { return m_data->vadozFamilies.keys(); }
    QString getOptionFamilyLabelByCode(const QString &code) const { return m_data->allFamilies.value(code); }
    QString getVadozOptionFamilyLabelByCode(const QString &code) const {
        return m_data->vadozFamilies.value(code);
    }

    // The sub-code names the family of accessories.
    Options getOptionsItemsByCategory(const QString &category, const QString &subCode = {});
    int getOptionsItemsNbByCategory(const QString &category, const QString &subCode = {});
    Options getOptionsItemsByPopularity() const;
    int getOptionsItemsNbByPopularity() const;
    Options getOptionsItemsByAvailableAllCategories();
    // Group by group, in each the priced ones first, the dearest at the top.
    Options getOptionsItemsByState(const QString &category, const GroupOptionsSelector &groups);

    // The two overall lists are made anew, chosen ones first; filtered, they lack what is forbidden or came
    // with another.
    Options getOptionListByCategory(const QString &category, bool filter = true);
    QList<HeaderNavigationVO> optionNavItems() const;
    QList<HeaderNavigationVO> accessoryNavItems() const;

    const List<GridItemVO> &orderedGridItems() const; // with the states of this moment
    Ref<GridItemVO> getGridItemByCode(const QString &code) const;
    Ref<DOption> getItemByCode(const QString &code) const;
    static QSize pictureSize(); // of an option in its sheet, which shows a tile's picture larger

    void dispose() override;

    QString categoryID;
    bool isLoadFromReset = false; // the data comes after a reset of the configuration

private:
    void sortIntoCategories(const Ref<DOptionData> &data);
    void createFamiliesCategories(bool withPopularity, bool withAvailableAll, bool withPacks,
                                  bool accessoriesApart);
    void addCategory(const QString &code) { m_categories.append(code); }
    void addCategoryAt(const QString &code, int position) { m_categories.insert(position, code); }

    // These orders stay with the list.
    static void filterOptionsItems(const Options &options); // what one can still choose first
    static void filterOptionsByState(const Options &options, bool descending = false); // chosen first

    Options getVadozOptionsItems(const QString &subCode) const;
    static Options getPaginatedOptionsItems(const Options &options, int start, int count);

    void parseOptions(const Options &options, bool keepsPlaces);
    void loadPictures();
    void showPicture(const QString &code, const Ref<Bitmap> &picture);
    void picturesLoaded();

    Inject<IAirImagesLoaderService> m_loader;
    Inject<B2COptionsFactoryModel> m_layout;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SelectionQueue> m_selections;
    Inject<IAirBrowseModel> m_browseModel;

    Ref<DOptionData> m_data;
    Map<QString, Options> m_options, m_vadozOptions;
    Options m_packs;
    bool m_separateVadozOptions = false;
    QStringList m_baseCategories; // families only
    QStringList m_categories;

    Options m_items; // of the category
    List<GridItemVO> m_gridItems;
    int m_queue = 0; // of their pictures
};

} // namespace b2c
