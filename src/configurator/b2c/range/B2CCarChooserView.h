#pragma once

#include "configurator/air/component/scroll/TileScroll.h"
#include "configurator/b2c/range/B2CChooserGridItem.h"

namespace b2c {

// The range under the header, family by family, with the legal mentions below it.
class B2CCarChooserView : public MortiseSprite {
public:
    void created() override;

    // Without a text there is no button for the legal mentions.
    void updateDatas(const QList<Ref<AirChooserGridVO>> &records, const std::optional<QString> &legalsText);
    void updateItem(int index); // its picture has come
    void showPrice(const QString &modelKey, const QString &price);
    QStringList models() const; // their keys
    void addSettingsButton();
    void cacheGrid() { m_grid->setCacheAsBitmap(true); }

    const Signal<Ref<B2CChooserGridItem>> clickSignal;
    const Signal<> legalsClickSignal, openSettingsSignal;

private:
    Ref<IDisplayObject> makeLegalsButton(const QString &text);
    void addHeading(const QString &family);
    void sayThatItIsEmpty();
    void swapTiles(bool toPictures);
    void clicked(MouseEvent &event);

    Ref<TileScroll> m_grid;
    QList<Ref<B2CChooserGridItem>> m_tiles;
};

} // namespace b2c
