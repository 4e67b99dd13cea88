#pragma once

#include "configurator/b2c/toolbox/ToolBoxGridManager.h"

namespace b2c {

// The customizations of one side of the car, by family. Its grid is that of one family at a time. An item's
// codeBis is its family's code.
class AirToolBoxCustomizationManager : public ToolBoxGridManager {
public:
    using Items = List<DVisualization>;

    void parseData(const OrderedMapOf<QString, Items> &data, const Map<QString, QString> &names);
    List<DCriterion> items() const override;                           // of the named families
    Ref<DCriterion> getItemByCode(const QString &code) const override; // of the last family that has it

    const Map<QString, QString> &families() const { return m_families; } // code → name, in their order
    bool hasFamily(const QString &code) const { return m_data.contains(code); }
    Items getFamilyByCode(const QString &code) const { return m_data.value(code); }
    Items getFamilyFromItem(const DVisualization &item) const { return getFamilyByCode(item.codeBis); }
    Ref<DVisualization> getItemByCodeAndFamilyCode(const QString &code, const QString &family) const;

    void updateGridItems(const QString &family); // one without items leaves no grid, and tells nobody
    void refreshData() override;
    void renewThumbnails() override {} // they show no car

    // The families of which the car has something, chosen or brought by a universe, and the thumbnails of
    // those things by family.
    QStringList itemsChosen() const;
    const QHash<QString, Ref<BitmapData>> &gridItemsChosen() const { return m_gridItemsChosen; }
    // The thumbnail of each family's first item, for where nothing is chosen.
    const QHash<QString, Ref<BitmapData>> &familySamples() const { return m_familySamples; }
    bool lacksFamilyPictures() const; // as also when something came without a look at its family
    void updateItemsChosen();

    void dispose() override;

private:
    List<DCriterion> customizationsOnCar() const;
    List<DCriterion> samples() const;
    void keepChosenThumbnail(const Ref<DCriterion> &item, const Ref<Bitmap> &picture);
    void tellRefreshed();

    Map<QString, Items> m_data;
    Map<QString, QString> m_families;
    QHash<QString, Ref<BitmapData>> m_gridItemsChosen, m_familySamples;
};

class AirToolBoxExteriorCustomizationManager : public AirToolBoxCustomizationManager {};
class AirToolBoxInteriorCustomizationManager : public AirToolBoxCustomizationManager {};

} // namespace b2c
