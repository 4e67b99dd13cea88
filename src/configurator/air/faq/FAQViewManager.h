#pragma once

#include "configurator/air/faq/FAQViews.h"

namespace air {

// What the help overlay shows: a sheet over the screen, markers, the bubble of the one under the pointer, and
// a close button.
class FAQViewManager : public IDisposable {
public:
    void display(const Ref<MortiseSprite> &container);
    void resize();
    void close();

    void addElement(const HelpVO &element);
    void updateElement(const HelpVO &element);
    void hideElement(uint id);
    void updateClosePos(QPointF stagePoint); // until the next resize()

    const Signal<> clickedCloseSignal, closeCompleteSignal;

private:
    void pointerOver(Event &event);
    void hideHelpPopin();
    void clicked(Event &event);

    const Ref<Sprite> m_sheet = make<Sprite>();
    const Ref<MortiseSprite> m_markerLayer = make<MortiseSprite>();
    const Ref<AirFAQButtonClose> m_closeButton = make<AirFAQButtonClose>();
    QHash<uint, Ref<AirFAQElement>> m_markers;
    Ref<AirFAQElement> m_explained;
    Ref<AirFAQPopinElement> m_bubble; // of that marker
    bool m_isClosing = false;
};

} // namespace air
