#pragma once

#include "business/Records.h"
#include "configurator/air/component/grid/AirVisualItem.h"
#include "configurator/air/core/view/AirViewLayer.h"

namespace air {

// What a question is about: a text beside a picture, which may come later, and what that thing costs.
class AirPopInPrimaryMessage : public MortiseSprite {
public:
    explicit AirPopInPrimaryMessage(bool hasImage = true, const std::optional<double> &width = {});
    // It costs what the server's answer says, or else its own record.
    void update(const QString &message, const Ref<DCriterion> &criterion = {},
                const Ref<DSelectionResult> &answer = {});
    void updateBitmap(const Ref<Bitmap> &image);

    static QSizeF pictureSize(); // a tile's is about as large
    static double textX();       // beside a picture
    double textHeight() const { return m_text->height(); }

private:
    Ref<AirConfiguratorText> m_text;
    const Ref<AirConfiguratorText> m_price = make<AirConfiguratorText>();
    Ref<Bitmap> m_image;
};

// A text and the criteria that it speaks of, as tiles with their prices. Those that can be picked have room
// for a price that comes later; of the others one label at a time can be unfolded.
class AirPopInSecondaryMessage : public MortiseSprite {
public:
    explicit AirPopInSecondaryMessage(bool areItemsClickable = false, int columns = 4);

    static double widthOf(int columns);
    void update(const QString &message, const List<DCriterion> &criteria);
    void updateItemBitmapByCode(const QString &code, const Ref<Bitmap> &image);
    void updateItemPriceByCode(const QString &code, const QString &price);
    void setExtendedLabelItemCode(const QString &code); // the same again folds it

    Signal<QString> itemClickSignal() const { return m_clicked; }

private:
    void arrange();
    double rowHeight() const;

    const bool m_areItemsClickable;
    bool m_arePriced;
    const int m_columns;
    Ref<AirConfiguratorText> m_text;
    const Ref<AirViewLayer> m_itemsHolder = make<AirViewLayer>();
    QHash<QString, Ref<AirVisualItem>> m_items; // by code
    ExtendedLabel m_extendedLabel;
    Signal<QString> m_clicked;
};

} // namespace air
