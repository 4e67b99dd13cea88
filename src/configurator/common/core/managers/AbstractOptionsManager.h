#pragma once

#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace common {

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

// Options, accessories and packs by category. A category is a family of the server's or one of the codes
// below.
class AbstractOptionsManager : public AbstractCoreManager {
public:
    using Options = List<DOption>;

    static inline const QString POPULARITY_CODE = u"POPU"_s; // the ten most popular
    static inline const QString PACK_CODE = u"PACK"_s;
    static inline const QString AVAILABLE_ALL_CATEGORIES =
        u"AVAILABLE_ALL_CATEGORIES"_s;                              // what can still be added
    static inline const QString ALL_CLASSES = u"ALL_CLASSES"_s;     // for getOptionsItemsByState()
    static inline const QString VADOZ_OPTIONS = u"VADOZ_OPTIONS"_s; // accessories kept apart

    // Tells its end on the context's bus.
    virtual void parseData(const Ref<DOptionData> &data);
    virtual void refreshData() {} // the states of the options have changed
    bool isLoadFromReset = false; // the data comes after a reset of the configuration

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

protected:
    void createFamiliesCategories(bool withPopularity, bool withAvailableAll, bool withPacks,
                                  bool accessoriesApart);
    void addCategory(const QString &code) { m_categories.append(code); }
    void addCategoryAt(const QString &code, int position) { m_categories.insert(position, code); }

    // These orders stay with the list.
    static void filterOptionsItems(const Options &options); // what one can still choose first
    static void filterOptionsByState(const Options &options, bool descending = false); // chosen first

    Options getVadozOptionsItems(const QString &subCode) const;
    static Options getPaginatedOptionsItems(const Options &options, int start, int count);

    Ref<DOptionData> m_data;
    Map<QString, Options> m_options = Map<QString, Options>::of(); // takes the packs even without options
    Map<QString, Options> m_vadozOptions;
    Options m_packs;
    bool m_separateVadozOptions = false;

private:
    QStringList m_baseCategories; // families only
    QStringList m_categories;
};

class IOptionsModel : public virtual Object {
public:
    virtual Ref<AbstractOptionsManager> manager() const = 0;

    Ref<DOption> criterionOption;                 // whose details are shown
    Ref<DMultimediaSheet> currentMultimediaSheet; // these details
};

} // namespace common
