#pragma once

#include "configurator/b2c/toolbox/ToolBoxGridManager.h"

namespace b2c {

// Colours in families: single-tone and two-tone ones, or whatever the server names.
class ToolBoxColorManager : public ToolBoxGridManager {
public:
    using Colors = OrderedMapOf<Value, DVisualizationObject>;

    void parseData(const Colors &data);
    List<DCriterion> items() const override; // of all families

    QList<Value> families() const { return m_data.keys(); }
    QStringList familiesAvailables() const; // those with a colour
    bool familyIsAvailable(const QString &name) const { return familiesAvailables().contains(name); }
    Ref<DVisualizationObject> getFamilyByCode(const QString &name) const;
    List<DVisualization> getFamilyItemsByFamilyCode(const QString &name) const;

    void selectFamilyCode(const QString &name) { m_familyCodeSelected = name; }
    List<GridItemVO> orderedGridItems() const override; // of that family, or else of the first

    static Sort sortByPrice(); // the dearest first, those without a price last

private:
    Map<Value, DVisualizationObject> m_data;
    QString m_familyCodeSelected;
};

// Rims, or upholstery.
class ToolBoxVisualizationsManager : public ToolBoxGridManager {
public:
    void parseData(const Ref<DVisualizationObject> &data);
    List<DCriterion> items() const override { return m_items; }
    Ref<DVisualization> getItemByName(const QString &name) const;

private:
    List<DVisualization> m_items;
};

// The list of wheels names no prices; the summary does.
class ToolBoxRimsManager : public ToolBoxVisualizationsManager {
    Ref<DPrice> priceOf(const Ref<DCriterion> &) const override { return {}; }
};

class ToolBoxSaddleriesManager : public ToolBoxVisualizationsManager {};

// Ready-made combinations.
class ToolBoxUniversesManager : public ToolBoxGridManager {
public:
    void parseData(const List<DUniverse> &universes);
    List<DCriterion> items() const override { return m_items; }

private:
    AirGridItemState stateOf(const DCriterion &criterion) const override;
    Ref<DPrice> priceOf(const Ref<DCriterion> &criterion) const override; // its own, or that of its parts

    List<DUniverse> m_items;
};

} // namespace b2c
