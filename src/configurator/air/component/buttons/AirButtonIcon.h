/*
 * A text button with an icon, whose position, margin and scale can be chosen. The setters only
 * store their value or change the bitmap; the layout follows with the next updateSize() and
 * validate(), in that order.
 */
#pragma once

#include "configurator/air/component/buttons/AirButtonText.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

class AirButtonIcon : public AirButtonText, public virtual IAirButtonIcon {
public:
    AirButtonIcon();

    void init(const QString &type, const QString &label = {}, QRgb color = 0x0000FF,
              const Callback<> &callback = {}, int paddingX = 30, int paddingY = 10,
              const QString &style = u"globalPopinBtnTitle"_s,
              QRgb textColor = AirColorConst::WHITE) override;
    void updateSize() override;
    void validate() override;

    // Works before init() too, since the bitmap is made with the object.
    void setIcon(const Ref<BitmapData> &pixels) override { m_icon->setBitmapData(pixels); }
    void setIconScaleX(double scale) override { m_icon->setScaleX(scale); }
    void setIconScaleY(double scale) override { m_icon->setScaleY(scale); }
    QString positionIcon() const override { return m_positionIcon; }
    // Only TOP is told apart; with another value the icon stands to the left of the label.
    void setPositionIcon(const QString &position) override { m_positionIcon = position; }
    // Taken as given, while the default margin is scaled by the screen's density.
    void setIconMargin(double margin) override { m_iconMargin = toInt(margin); }
    void setForceWidth(double width) override { m_forceWidth = width; }

protected:
    QSizeF contentSize() const override;
    double labelRoom(double width) const override;

    Ref<Bitmap> m_icon = make<Bitmap>(nullptr, true);
    int m_iconMargin;

private:
    QString m_positionIcon = LEFT;
    // -1 means that none is forced.
    double m_forceWidth = -1;
};

} // namespace air
