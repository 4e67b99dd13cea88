#pragma once

#include "configurator/air/component/pager/AirPageIndicator.h"
#include "configurator/air/component/pager/AirPageable.h"
#include "configurator/air/core/view/FollowedFinger.h"
#include "configurator/air/core/view/TouchEventInertiaController.h"

namespace air {

// Shows one page of its content, with the indicator below. A swipe, the wheel or the content itself turn the
// page; meanwhile pictures of that page and of its neighbours move in place of the live ones.
class AirHorizontalPager : public MortiseSprite {
public:
    static constexpr double TURN_TIME = 0.6; // seconds

    AirHorizontalPager(double pagesWidth, double pagesHeight);

    void setPageable(const Ref<AirPageable> &content);      // it is disposed with the pager
    void resetPageable();                                   // back to the first page, at once
    void changePage(int index, double seconds = TURN_TIME); // unless one is being turned

    int pageIndex() const { return m_pageIndex; }
    const Ref<AirPageIndicator> &pageIndicator() const { return m_indicator; }

    const Signal<> startDragSignal; // the pictures are about to be taken
    bool stopPropagation = false;   // of the touches that it handles

    void dispose() override;

private:
    int pageCount() const { return m_content ? m_content->nbPages() : 0; }
    void pagesChanged();
    void navClicked(const QString &where);
    void turn(int step, QPointF arrowPlace);
    bool turnsOn(QPointF point);
    void takeSnapshots();
    void freeSnapshots();
    void slideTo(int index, double seconds);
    void showLivePage(int index);

    double fingerX(TouchEvent &event) const;
    void touchBegun(TouchEvent &event);
    void touchMoved(TouchEvent &event);
    void touchEnded();

    void wheelTurned(MouseEvent &event);

    const QSizeF m_pageSize;
    const Ref<AirViewLayer> m_pageables = make<AirViewLayer>(), m_strip = make<AirViewLayer>();
    const Ref<AirPageIndicator> m_indicator = make<AirPageIndicator>();
    const Ref<TouchEventInertiaController> m_touches = make<TouchEventInertiaController>();
    Ref<AirPageable> m_content;
    int m_pageIndex = 0, m_nextIndex = 0; // the one that shows, the one that slides in
    Tween::Handle m_slide;

    const Ref<FollowedFinger> m_finger = make<FollowedFinger>();
    struct Arrow {
        int step = 0;
        QPointF place; // on the stage
        double time = 0;
    };
    Arrow m_arrow;                  // that was tapped for the last slide
    double m_fingerX = 0;           // where the strip last followed it, or where it came down
    double m_wheelTime = -INFINITY; // when it last moved
};

} // namespace air
