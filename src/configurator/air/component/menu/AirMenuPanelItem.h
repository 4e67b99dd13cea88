#pragma once

#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

// What an owner says about one item of its menu.
class AirMenuItemVo : public virtual Object {
public:
    static constexpr QRgb ACTIVE_COLOR = 0xC42842;

    AirMenuItemVo(const QString &id, const QString &icon, QRgb activeColor = ACTIVE_COLOR,
                  bool selected = false, QRgb bgColor = AirColorConst::WHITE,
                  QRgb iconColor = AirColorConst::BLACK, int indexInMenu = 0)
        : id(id)
        , indexInMenu(indexInMenu)
        , icon(icon)
        , activeColor(activeColor)
        , iconColor(iconColor)
        , bgColor(bgColor)
        , selected(selected) {}

    const QString id; // the name of the view that it opens
    int indexInMenu;
    const QString icon;
    QRgb activeColor;
    const QRgb iconColor, bgColor;
    bool selected;
    Ref<BitmapData> bitmapdata; // these two are the owner's; the panel does not read them
    QString label;
    QList<Ref<AirMenuItemVo>> childs; // one level is shown
};

using AirMenuItems = QList<Ref<AirMenuItemVo>>;

// A square with an icon that takes another colour when selected. It also serves as a button on its own.
class AirMenuPanelItem : public MortiseSprite {
public:
    // An open group lies in a well, whose first and last item carry its inner shadow.
    enum Type { TYPE_DEFAULT, TYPE_CHILD, TYPE_CHILD_FIRST, TYPE_CHILD_LAST };

    AirMenuPanelItem(const QString &id, const QString &iconAssetId, double width = 70, double height = 70,
                     QRgb activeColor = AirMenuItemVo::ACTIVE_COLOR, Type type = TYPE_DEFAULT,
                     QRgb bgColor = AirColorConst::WHITE, QRgb iconColor = AirColorConst::BLACK,
                     int indexInMenu = 0);
    void created() override;

    bool selected() const { return m_selected; }
    void select(bool selected, double seconds = 0.25); // shows at once with 0, else with the next frame
    void startAnimIcon();                              // one blink in the active colour, unless selected

    QRgb activeColor() const { return m_activeColor; }
    void setActiveColor(QRgb color);
    Type type() const { return m_type; }
    void setType(Type type);
    const Ref<Bitmap> &area() const { return m_area; }

    double activeIconScrollRectWidth() const; // how much of the active icon shows
    void setActiveIconScrollRectWidth(double width);

    bool hasChild(const Ref<AirMenuPanelItem> &item) const { return childs.contains(item); }
    bool hasChildFromId(const QString &childId) const;

    void dispose() override;

    const QString id;
    const QRgb iconColor;
    int indexInMenu;
    QList<Ref<AirMenuPanelItem>> childs;

private:
    const Ref<Bitmap> &activeIcon();
    void showSelection();

    const QString m_iconAssetId;
    const QRectF m_cell;
    const QRgb m_bgColor;
    QRgb m_activeColor;
    Type m_type;
    bool m_selected = false;
    Ref<Bitmap> m_area, m_icon, m_activeIcon;
};

} // namespace air
