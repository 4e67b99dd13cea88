#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/expand/ExpandContainerVO.h"

// The small pieces of an expandable chooser.
namespace air {

// A dark button that takes the second colour while it is pressed.
void initChooserButton(IAirButtonText &button, const QString &label, const ExpandButtonColors &colors);

// A link: a text with a small arrow after it. Without a label it shows nothing.
class ModifyButton : public MortiseSprite {
public:
    void init(const AirConfiguratorTextVO &text);
};

// A picture fitted into the middle of a pale box. One with a ground of its own lends the box that colour.
class PictureArea : public MortiseSprite {
public:
    explicit PictureArea(QSizeF size);
    void show(const Ref<BitmapData> &pixels);

private:
    void drawGround(QRgb color);

    const QSizeF m_size;
    Ref<Bitmap> m_picture;
};

// The detail lines of a choice, in one column or in two.
class ListItemDetailContainer : public MortiseSprite {
public:
    ListItemDetailContainer();
    void show(const QList<ItemDetailDataVO> &lines, double width, bool singleColumn);
};

// Texts, one below the other.
class BannerTitleBloc : public MortiseSprite {
public:
    void init(double width, const QList<AirConfiguratorTextVO> &texts);
};

// A white card with a shadow. Only its middle band stretches, so that the shadow keeps its pixels.
class BannerBackground : public MortiseSprite {
public:
    explicit BannerBackground(QSizeF size);
    void created() override;

    QPointF shadow() const { return m_shadow; } // how far it reaches to the left and above
    void setHeight(double height) override;     // of the card alone

private:
    const QSizeF m_size;
    QPointF m_shadow;
    Ref<Bitmap> m_top, m_middle, m_bottom;
};

} // namespace air
