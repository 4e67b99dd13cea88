#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "platform/input/InputEvents.h"

namespace b2c {

// A family's name on a grey ground: the banner above its items, with a pointer at them.
class B2CCustomizationListFamilyHeaderView : public MortiseSprite {
public:
    static double barHeight() { return byDensity(80); }

    explicit B2CCustomizationListFamilyHeaderView(double width);
    void setName(const QString &name);

private:
    const Ref<AirConfiguratorText> m_text = make<AirConfiguratorText>(nullptr, true);
};

using CustomizationPictures = QHash<QString, Ref<BitmapData>>; // of one of its items, by family

// The same as a button, which takes the model's colour under the finger.
class B2CListCustomizationItemUI : public MortiseSprite {
public:
    B2CListCustomizationItemUI(double width, const QString &name);

    void showPicture(const Ref<BitmapData> &picture);
    void showChosen(); // by the tiles' sign

    void dispose() override;

private:
    double pictureRoom() const;
    void setPressed(bool pressed);
    void letGo() { setPressed(false); }

    const Ref<AirConfiguratorText> m_name = make<AirConfiguratorText>(nullptr, true);
    const Ref<Sprite> m_picture = make<Sprite>();
    Ref<Bitmap> m_pressed;
    bool m_isChosen = false;
};

// The families of one side of the car, under their title.
class B2CListCustomizationView : public MortiseSprite {
public:
    static constexpr double MARGE_X = 11;
    static double gap() { return std::floor(byDensity(11)); }

    void build(double width, double height);
    void updateDatas(const Map<QString, QString> &families, const QString &title);
    // A family shows what the car has of it, else a sample.
    void showPictures(const CustomizationPictures &samples, const CustomizationPictures &onCar);
    void showChosen(const QStringList &families);
    double firstItemPosition() const { return m_title->y() + m_title->height() + gap(); }
    double getLastItemBottomPosition() const { return m_bottom; }

    Signal<QString> clickItemSignal; // the family's code

private:
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>(nullptr, true);
    Ref<IAirScroll> m_scroll;
    QHash<QString, Ref<B2CListCustomizationItemUI>> m_rows; // by family
    double m_width = 0, m_bottom = 0;
};

} // namespace b2c
