/*
 * Offers one object that scrolls its content, while the work is shared out behind it: the content
 * measures, clips and tells of movement, the bar holds the position and reacts to input. init()
 * ties the two together and has to come before calls that make the bar use its content, such as
 * setCurrentScrollY() or setScrollableHeight().
 */
#pragma once

#include "configurator/air/component/scroll/AirConfiguratorScrollable.h"
#include "configurator/air/component/scroll/AirConfiguratorTouchScrollBar.h"

namespace air {

// The content and its bar, which moves it: by finger, glide and wheel.
class AirConfiguratorScroll : public ContentSprite, public virtual IAirScroll {
public:
    AirConfiguratorScroll();

    void init(double visibleHeight) override { m_bar->init(m_content, visibleHeight); }
    void update() override;
    void setForceHeightContainer(double height) override { m_content->setForceContainerHeight(height); }
    void setHitWidth(double width) override { m_content->setHitWidth(width); }
    // Acts on the whole bar; the thumb inside keeps its own visibility, which its fading changes.
    void setScrollbarVisible(bool visible) override { m_bar->setVisible(visible); }
    void setAvailable(bool available) override { m_content->setAvailable(available); }

    // INERTIA_ENABLED is read in the bar's init(), so a change to it has to come before that.
    AirScrollProperties &scrollProperties() override { return m_bar->scrollProperties(); }
    double currentScrollY() const override { return m_bar->currentScrollY(); }
    void setCurrentScrollY(double y) override { m_bar->setCurrentScrollY(y); }
    void scrollTo(double y, double seconds = 0) override { m_bar->scrollTo(y, seconds); }
    void stopScroll() override { m_bar->stopScroll(); }
    bool isScrolling() const override { return m_bar->isScrolling(); }
    double scrollableHeight() const override { return m_bar->scrollableHeight(); }
    void setScrollableHeight(double height) override { m_bar->setScrollableHeight(height); }
    bool stopPropagation() const override { return m_bar->stopPropagation(); }
    void setStopPropagation(bool stop) override { m_bar->setStopPropagation(stop); }
    // 0 does not mean the left edge: the bar then stands just right of the content.
    void setXPos(double x) override { m_bar->setXPos(x); }

    const Signal<> &viewUpdateSignal() const override { return m_content->viewUpdateSignal(); }
    const Signal<> &viewBeginScrollSignal() const override { return m_content->viewBeginScrollSignal(); }
    const Signal<double> &viewMoveScrollSignal() const override { return m_content->viewMoveScrollSignal(); }
    const Signal<> &viewEndScrollSignal() const override { return m_content->viewEndScrollSignal(); }
    const Signal<> &renderSignal() const override { return m_content->renderSignal(); }

    // The content's: once on the stage, what shows of it.
    double width() const override { return m_content->width(); }
    double height() const override { return m_content->height(); }

    void dispose() override;

private:
    // Takes the content as an argument so that the base class, which is built before the members,
    // and m_content get the same object.
    explicit AirConfiguratorScroll(const Ref<AirConfiguratorScrollable> &content);

    const Ref<AirConfiguratorScrollable> m_content;
    const Ref<AirConfiguratorTouchScrollBar> m_bar = make<AirConfiguratorTouchScrollBar>();
};

} // namespace air
