/*
 * Builds and runs the overlay's layers inside the container given to display(). Markers are kept
 * by id, and m_explained and m_bubble are set and cleared together, so that a bubble has its
 * marker whenever it must be placed again. Clicks and the end of the fade only leave as signals;
 * the owner decides what follows.
 */
#include "configurator/air/faq/FAQViewManager.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "platform/input/InputTranslator.h"

namespace air {

namespace {

void fadeIn(const Ref<IDisplayObject> &object) {
    object->setAlpha(0);
    tween(object, 0.5).alpha(1);
}

} // namespace

void FAQViewManager::display(const Ref<MortiseSprite> &container) {
    fadeIn(container->addChild(m_sheet));
    fadeIn(container->addChild(m_markerLayer));
    fadeIn(container->addChild(m_closeButton));
    // Listened for on the container, so that one handler serves markers that are added later; the
    // event's target tells which one.
    container->addEventListener(MouseEvent::MOUSE_OVER, Handler{this, &FAQViewManager::pointerOver});
    container->addEventListener(MouseEvent::MOUSE_OUT, Handler{this, &FAQViewManager::hideHelpPopin});
    container->addEventListener(MouseEvent::CLICK, Handler{this, &FAQViewManager::clicked});
    resize();
}

void FAQViewManager::resize() {
    const auto stage = m_sheet->stage();
    if (!stage) return;
    // Beside the timeline's tab, and below the bars that a screen may have under its header.
    m_closeButton->setX(toInt(stage->stageWidth() - byDensity(86) - m_closeButton->width() / 2));
    m_closeButton->setY(toInt(byDensity(128) + m_closeButton->height() / 2));
    // Cleared first, or each resize would lay another translucent white over the last.
    m_sheet->graphics().clear();
    m_sheet->graphics().beginFill(AirColorConst::WHITE, 0.6);
    m_sheet->graphics().drawRect(0, 0, stage->stageWidth(), stage->stageHeight());
    if (m_bubble) m_bubble->placeAt(*m_explained);
}

void FAQViewManager::close() {
    // A second call must not start the fade again, or closeCompleteSignal could come twice and the
    // module be removed twice.
    if (std::exchange(m_isClosing, true)) return;
    tween(m_sheet, 0.4).alpha(0);
    tween(m_markerLayer, 0.4).alpha(0);
    tween(m_closeButton, 0.4).alpha(0).onComplete(Handler{this, [this] { closeCompleteSignal.dispatch(); }});
}

void FAQViewManager::addElement(const HelpVO &element) {
    if (m_markers.contains(element.id)) return updateElement(element);
    m_markers[element.id] = make<AirFAQElement>(element);
    fadeIn(m_markerLayer->addChild(m_markers[element.id]));
}

void FAQViewManager::updateElement(const HelpVO &element) {
    // value() gives null for an unknown id and, unlike operator[], adds no empty entry.
    const auto marker = m_markers.value(element.id);
    if (!marker) return;
    marker->setData(element);
    if (marker == m_explained) m_bubble->placeAt(*marker);
}

void FAQViewManager::hideElement(uint id) {
    if (const auto marker = m_markers.value(id)) tween(marker, 0.3).autoAlpha(0);
}

void FAQViewManager::updateClosePos(QPointF stagePoint) {
    const QPointF place = m_sheet->globalToLocal(stagePoint) + QPointF(12, 17);
    m_closeButton->setX(place.x());
    m_closeButton->setY(place.y());
}

void FAQViewManager::pointerOver(Event &event) {
    const auto marker = event.target().as<AirFAQElement>();
    if (!marker || marker == m_explained) return;
    // Must come before m_explained is set, because it clears that too.
    hideHelpPopin();
    m_explained = marker;
    m_bubble = make<AirFAQPopinElement>(marker->data());
    m_bubble->placeAt(*marker);
    fadeIn(m_sheet->parent()->addChild(m_bubble));
}

void FAQViewManager::hideHelpPopin() {
    m_explained = nullptr;
    // The member is emptied first, so anything that the removal sets off finds no bubble.
    if (const auto bubble = std::exchange(m_bubble, nullptr)) {
        bubble->parent()->removeChild(bubble);
        bubble->dispose();
    }
}

// A finger can't rest on a marker without clicking it: there the tap is for reading.
void FAQViewManager::clicked(Event &event) {
    // A mouse-only desktop closes on a click anywhere, markers included; with touch, a tap on a
    // marker leaves the overlay open and a tap elsewhere closes it.
    const bool hasFingers = !DeviceProfile::current().isDesktop() || InputTranslator::supportsTouch();
    if (!hasFingers || !event.target().as<AirFAQElement>()) clickedCloseSignal.dispatch();
}

} // namespace air
