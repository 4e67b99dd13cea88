#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/b2c/header/B2CHeaderModel.h"

// What the header's rows are made of. Each is one target for a tap, and is laid out anew by its update.
namespace b2c {

// A label on a ground as high as the row.
class B2CHeaderLabelItem : public MortiseSprite {
public:
    double itemWidth() const { return m_width; } // without what juts out

protected:
    explicit B2CHeaderLabelItem(bool wraps = false);
    void updateLabel(const QString &text, const QString &style, QRgb color = AirColorConst::WHITE);
    void drawGround(double width, QRgb color, double alpha = 1);
    Ref<IDisplayObject> addSymbol(const QString &name); // as high as the row

    const Ref<AirConfiguratorText> m_label;

private:
    double m_width = 0;
};

// An entry of either row.
class B2CHeaderLabelExtendedItem : public B2CHeaderLabelItem {
public:
    const B2CHeaderItemVo &entry() const { return *m_entry; }

protected:
    B2CHeaderLabelExtendedItem(const Ref<B2CHeaderItemVo> &entry, bool wraps)
        : B2CHeaderLabelItem(wraps)
        , m_entry(entry) {}

private:
    const Ref<B2CHeaderItemVo> m_entry;
};

// A screen's name, behind a chevron.
class B2CHeaderFirstStepItem : public B2CHeaderLabelExtendedItem {
public:
    explicit B2CHeaderFirstStepItem(const Ref<B2CHeaderItemVo> &entry);
    void update();

private:
    Ref<IDisplayObject> m_chevron;
};

// A step's box; its arrow lies over the next one.
class B2CHeaderSecondStepItem : public B2CHeaderLabelExtendedItem {
public:
    explicit B2CHeaderSecondStepItem(const Ref<B2CHeaderItemVo> &entry);

    double leastWidth() const; // that of its widest word
    void update(double width, bool selected);
    bool isSelected() const { return m_isSelected; }

private:
    double covered() const; // at its left, by the arrow before it

    Ref<IDisplayObject> m_arrow;
    bool m_isSelected = false;
};

// The way back into the configuration: a box in the model's colour that points left.
class B2CHeaderBackButton : public B2CHeaderLabelItem {
public:
    B2CHeaderBackButton();
    void update(const QString &label);

private:
    Ref<IDisplayObject> m_arrow;
};

// The garage, with the number of cars in it on a disc.
class B2CHeaderGarageButton : public B2CHeaderLabelItem {
public:
    B2CHeaderGarageButton();
    void update(const QString &label);
    void updateNbGarage(int count);

private:
    Ref<Bitmap> m_icon;
    const Ref<Sprite> m_disc = make<Sprite>();
    const Ref<AirConfiguratorText> m_counter = make<AirConfiguratorText>();
};

} // namespace b2c
