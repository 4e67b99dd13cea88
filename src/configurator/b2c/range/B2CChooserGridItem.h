#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/range/AirChooserGridVO.h"

namespace b2c {

// One model of the range: its picture, or a busy sign until that comes, above its name and its price.
class B2CChooserGridItem : public MortiseSprite {
public:
    explicit B2CChooserGridItem(const Ref<AirChooserGridVO> &vo);

    const Ref<AirChooserGridVO> &vo() const { return m_vo; }
    void update();                       // shows the record's picture
    void setPrice(const QString &price); // the lowest, as plain text; may be empty
    bool hasPrice() const { return static_cast<bool>(m_price); }

    void select() { setAlpha(0.5); }
    void unselect() { setAlpha(1); }
    void setEnabled(bool enabled); // whether it takes that look by itself, when a finger leaves it

    void swapBitmap(bool on); // a picture of it scrolls more cheaply

    double width() const override { return AirChooserGridVO::itemSize().width(); }
    double height() const override { return AirChooserGridVO::itemSize().height(); }
    void dispose() override;

private:
    Ref<AirConfiguratorText> addLine(const QString &markup, int mostLines, double y);
    void drawBitmap();

    const Ref<AirChooserGridVO> m_vo;
    const Ref<MortiseSprite> m_content = make<MortiseSprite>();
    const Ref<Bitmap> m_picture = make<Bitmap>(nullptr, true), m_snapshot = make<Bitmap>();
    Ref<AirConfiguratorText> m_label, m_price;
    Ref<AirGlobalLoader> m_busySign = make<AirGlobalLoader>();
};

} // namespace b2c
