#pragma once

#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace common {

// The base of the managers of what one sees on the car.
class AbstractVisualManager : public AbstractCoreManager {
public:
    virtual List<DCriterion> items() const = 0;
    virtual Ref<DCriterion> getItemByCode(const QString &code) const;
    virtual void refreshData(const RefreshCriteriaProperties &news); // writes the new states
    bool itemsEnabled() const { return !items().isEmpty(); }

    QString getLabelName(const DVisualization &item) const { return item.name; }
    QString getItemPriceLabel(const Ref<DVisualization> &item) const;
};

// Colours in families: single-tone and two-tone ones, or whatever the server names.
class AbstractColorManager : public AbstractVisualManager {
public:
    using Colors = OrderedMapOf<Value, DVisualizationObject>;

    virtual void parseData(const Colors &data); // the subclass tells its end

    List<DCriterion> items() const override; // of all families
    QList<Value> families() const { return m_data.keys(); }
    const QStringList &familiesAvailables() const { return m_familiesAvailables; } // those with a colour

    Ref<DVisualizationObject> getFamilyByCode(const QString &name) const;
    List<DVisualization> getFamilyItemsByFamilyCode(const QString &name) const;
    bool familyIsAvailable(const QString &name) const;

    static Sort sortByPrice(); // the dearest first, those without a price last

protected:
    Map<Value, DVisualizationObject> m_data;

private:
    QStringList m_familiesAvailables;
};

// Rims, or upholstery.
class AbstractVisualizationsManager : public AbstractVisualManager {
public:
    virtual void parseData(const Ref<DVisualizationObject> &data);
    List<DCriterion> items() const override { return m_items; }
    Ref<DVisualization> getItemByName(const QString &name) const;
    void dispose() override;

protected:
    List<DVisualization> m_items;
};

// Customizations by category, outside or inside.
class AbstractCustomizationManager : public AbstractVisualManager {
public:
    using Items = List<DVisualization>;

    // The subclass tells its end.
    virtual void parseData(const OrderedMapOf<QString, Items> &data, const Map<QString, QString> &names);

    const Map<QString, Items> &datas() const { return m_data; }
    const Map<QString, QString> &families() const { return m_families; } // code → name, in their order

    List<DCriterion> items() const override;                           // of the named categories
    Ref<DCriterion> getItemByCode(const QString &code) const override; // the last one
    Items getFamilyByCode(const QString &category) const { return m_data.value(category); }
    Items getFamilyItemsByFamilyCode(const QString &category); // makes it the current family
    Ref<DVisualization> getItemByCodeAndFamilyCode(const QString &code, const QString &category) const;
    Items getFamilyFromItem(const DVisualization &item) const { return getFamilyByCode(item.codeBis); }

protected:
    Map<QString, Items> m_data;
    Map<QString, QString> m_families;
    Items m_items = Items::of(); // a view of the current family
};

// Ready-made combinations.
class AbstractUniverseManager : public AbstractVisualManager {
public:
    virtual void parseData(const List<DUniverse> &universes);
    List<DCriterion> items() const override { return m_items; }

protected:
    List<DUniverse> m_items;
};

class IToolBoxModel : public virtual Object {
public:
    virtual Ref<AbstractColorManager> colorsManager() const = 0;
    virtual Ref<AbstractVisualizationsManager> rimsManager() const = 0;
    virtual Ref<AbstractVisualizationsManager> saddleriesManager() const = 0;
    virtual Ref<AbstractCustomizationManager> exteriorCustomizationsManager() const = 0;
    virtual Ref<AbstractCustomizationManager> interiorCustomizationsManager() const = 0;
    virtual Ref<AbstractUniverseManager> universesManager() const = 0;
};

} // namespace common
