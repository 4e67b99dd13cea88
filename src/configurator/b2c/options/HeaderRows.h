#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/b2c/options/B2COptionsFactoryModel.h"

namespace b2c {

// A row of buttons of which one is selected; that one takes no tap.
class HeaderRow : public MortiseSprite {
public:
    void select(const QString &id);

    const Signal<QString> clickedSignal; // the id

protected:
    QList<Ref<IAirButtonText>> m_buttons; // each has its id as its type
};

class HeaderTabBar : public HeaderRow {
public:
    explicit HeaderTabBar(const QList<HeaderNavigationVO> &tabs);
};

// A chevron that leads to an end of the strip.
class SubNavArrow : public MortiseSprite {
public:
    SubNavArrow(QSizeF size, double angle);
};

// The families of a tab. When they are too many, the strip can be dragged and gets an arrow at each end.
class HeaderSubNav : public HeaderRow {
public:
    explicit HeaderSubNav(double width);
    void update(const QList<HeaderNavigationVO> &entries);

private:
    void fill(const QList<HeaderNavigationVO> &entries, int margin);
    void addEntry(const HeaderNavigationVO &entry, int margin);
    struct End {
        Ref<Sprite> fade;
        Ref<SubNavArrow> arrow;
        void showHidden(double width) const; // how much goes on behind it
    };
    Ref<SubNavArrow> addArrow(double x, double angle, double scrollValue);
    Ref<Sprite> addFade(double arrowEdge, int direction);
    void showEnds();
    void layout();

    const double m_width;
    const Ref<IAirScrollX> m_scroll = MortiseFactory::getInstance().getImplementation<IAirScrollX>();
    const Ref<MortiseSprite> m_arrows = make<MortiseSprite>();
    End m_left, m_right;
};

} // namespace b2c
