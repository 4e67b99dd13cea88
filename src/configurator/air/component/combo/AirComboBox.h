#pragma once

#include "configurator/air/component/combo/AirComboBoxItem.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/core/view/IBackKeyTarget.h"

namespace air {

// A bar that names the chosen entry, and a list that opens from it over everything else. Styles, colours and
// the default label are set first, then createItems(). All labels are plain text.
class AirComboBox : public MortiseSprite, public IBackKeyTarget {
public:
    // Bars side by side can interlock.
    static inline const QString FIRST_IN_GROUP = u"ComboBoxGroupPositionFirst"_s;
    static inline const QString NESTED_IN_GROUP = u"ComboBoxGroupPositionNested"_s;
    static inline const QString LAST_IN_GROUP = u"ComboBoxGroupPositionLast"_s;
    static inline const QString NOT_IN_GROUP = u"ComboBoxGroupPositionNone"_s;

    static inline double CHEVRON_PADDING = 30; // from the bar's right end to the chevron's left
    static inline double ITEMS_PADDING = 1;    // between bar and list

    // The list's height is the mockup's; the width is taken as it is.
    explicit AirComboBox(const QString &id = {}, const QString &groupPosition = NOT_IN_GROUP,
                         double width = 400, double listHeight = 425);

    QString id() const { return m_id; }
    double width() const override { return m_width; }
    void setWidth(double width) final;
    double height() const override { return m_background->height(); }

    void setStyle(const QString &titleStyle, const QString &itemStyle);
    void setTitleColors(const AirComboBoxColorVO &colors);
    void setItemsColor(const AirComboBoxColorVO &possible, const AirComboBoxColorVO &chosen);
    void changeChevronColor(QRgb color);
    void hideChevron() { m_chevron->setVisible(false); }
    void setDefaultLabel(const QString &label) { m_defaultLabel = label; }
    void setAllowForbidden(bool allow) { m_allowForbidden = allow; } // hidden entries are created visible
    void setActive(bool active);

    void createItems(const QList<AirComboBoxVO> &entries);
    Ref<AirComboBoxItem> createItem(const AirComboBoxVO &entry); // adds it nowhere
    void refreshItemsState(const QList<AirComboBoxVO> &entries);
    void arrangeItems();
    void destroyItem(const QString &id);
    void clearItems(); // the selected id stays
    Ref<AirComboBoxItem> getItemByCode(const QString &id) const;
    const QList<Ref<AirComboBoxItem>> &orderedItems() const { return m_items; }

    // Neither tells the signal. select() changes the entries' looks too, setSelected() only the title.
    void select(const Ref<AirComboBoxItem> &item);
    QString selected() const { return m_selectedId; }
    void setSelected(const QString &id);
    QString label() const { return m_label; }
    void setLabel(const QString &label); // in capitals, cut to one line

    void showItems();
    void hideItems();
    bool comboIsOpen() const { return static_cast<bool>(m_list->parent()); }
    bool takeBackKey() override;
    bool isOpen() const override { return comboIsOpen(); }

    const Signal<QString> &comboOpenSignal() const { return m_opened; }   // its own id
    const Signal<QString> &comboSelectSignal() const { return m_chosen; } // of the entry that the user chose

    void dispose() override;

private:
    void buildBar();
    void placeList();
    void updateShadow();
    void barClicked(Event &event);
    void itemClicked(const Ref<AirComboBoxItem> &item);
    void inputBegun(Event &event);

    const QString m_id, m_groupPosition;
    const double m_listHeight;
    double m_width = 0, m_totalHeight = 0;
    QString m_label, m_defaultLabel, m_selectedId;
    QString m_titleStyle = u"comboboxSelectableValue"_s, m_itemStyle = m_titleStyle;
    AirComboBoxColorVO m_possibleColors, m_chosenColors{.bgColor = AirColorConst::GREY_ULTRA_LIGHT};
    bool m_active = true, m_allowForbidden = false;

    Ref<Symbol> m_background, m_arrowIn, m_arrowOut, m_chevron;
    const Ref<Shape> m_outline = make<Shape>();
    Ref<AirConfiguratorText> m_title;

    const Ref<MortiseSprite> m_list = make<MortiseSprite>(); // on the stage while it is open
    Ref<IAirScrollable> m_scrollable;
    Ref<IAirTouchScrollBar> m_scrollBar;
    Ref<BitmapShadowAsset> m_shadow;
    QList<Ref<AirComboBoxItem>> m_items;
    Ref<AirComboBoxItem> m_selectedItem;
    Signal<QString> m_opened, m_chosen;
};

} // namespace air
