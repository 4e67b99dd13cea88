/*
 * Draws a bar with a title and a chevron that shows and hides the sliders beneath it. The panel
 * counts as open while m_stage is set, and the two listeners on that stage live just as long. A
 * press notes whether it began beside the panel, and the click that follows closes the panel if
 * so. Opening an open panel or closing a closed one does nothing, so each signal goes out once per
 * change.
 */
#include "configurator/b2c/electric/AirElvoPanelBattery.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

constexpr double WIDTH_PANEL = 360, HEIGHT_PANEL = 53, PADDING = 24; // by density

// Static, since AirElvoView needs the height for its rows before it makes the panel.
double AirElvoPanelBattery::headerHeight() { return toInt(byDensity(HEIGHT_PANEL)); }

void AirElvoPanelBattery::created() {
    AirConfiguratorView::created();
    const auto header = make<MortiseSprite>();
    drawFramedBox(header->graphics(), {byDensity(WIDTH_PANEL), headerHeight()});
    // Title and chevron take no mouse events of their own, so the bar acts as one button.
    header->setMouseChildren(false);
    header->setButtonMode(true);
    header->addEventListener(MouseEvent::CLICK, Handler{this, [this] { opened() ? close() : open(); }});

    const auto title = ElvoTexts::view({ElvoTexts::get(u"menu.title"_s), u"batteryPanelTitle"_s});
    title->setX(byDensity(PADDING));
    title->setY(half(headerHeight() - title->height()));
    m_chevron = MortiseAssetsManager::getInstance().getAssetById(u"ChevronDesign"_s);
    m_chevron->setColorTransform(ColorTransform::tint(ConfiguratorVarsSingleton::getInstance().modelColor));
    m_chevron->setX(byDensity(WIDTH_PANEL - PADDING) - m_chevron->width());
    turnChevron();
    header->addChild(title);
    header->addChild(m_chevron);

    m_sliders->setY(headerHeight() + 2);
    // Added before the header, so the bar is drawn over the sliders.
    addChild(m_sliders);
    addChild(header);
}

// Opened, the chevron is mirrored and extends upwards from its y, so y moves down by its height.
// In a bar of 53 a chevron of 11 sits at 21 when closed and at 32 when open, covering the same
// pixels.
void AirElvoPanelBattery::turnChevron() {
    const double direction = opened() ? -1 : 1;
    m_chevron->setScaleY(direction * std::abs(m_chevron->scaleY()));
    m_chevron->setY(half(headerHeight() - direction * m_chevron->height()));
}

void AirElvoPanelBattery::open() {
    if (opened() || !stage()) return;
    m_stage = stage();
    // A press beside leaves the flag set after closing. The click that opens the panel can still
    // bubble to the listener added below, and with the old flag it would close the panel at once.
    m_isPressBeside = false;
    // Listens in the capture phase, so it hears the press before the object under the finger does.
    m_stage->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirElvoPanelBattery::stagePressed},
                              true);
    m_stage->addEventListener(MouseEvent::CLICK, Handler{this, &AirElvoPanelBattery::stageClicked});
    turnChevron();
    m_sliders->show();
    panelOpeningSignal.dispatch();
}

void AirElvoPanelBattery::close() {
    if (!opened()) return;
    // Comes first, because turnChevron reads opened(), which depends on m_stage.
    leaveStage();
    turnChevron();
    m_sliders->hide();
    panelClosingSignal.dispatch();
}

// Climbs to the nearest module around the panel. Only a press inside that module and outside the
// panel counts; without such a module, or with a press elsewhere on the stage, the panel stays
// open.
void AirElvoPanelBattery::stagePressed(MouseEvent &event) {
    const auto target = event.target().as<IDisplayObject>();
    auto step = parent();
    while (step && !step.is<AirConfiguratorModule>()) step = step->parent();
    m_isPressBeside = step && step->contains(target) && !contains(target);
}

void AirElvoPanelBattery::stageClicked() {
    if (m_isPressBeside) close();
}

// Clears m_stage before removing the listeners, so a second call finds nothing to do. The capture
// flag must match the one in open, or the press listener would remain.
void AirElvoPanelBattery::leaveStage() {
    const Ref<Stage> stage = std::exchange(m_stage, nullptr);
    if (!stage) return;
    stage->removeEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirElvoPanelBattery::stagePressed},
                               true);
    stage->removeEventListener(MouseEvent::CLICK, Handler{this, &AirElvoPanelBattery::stageClicked});
}

void AirElvoPanelBattery::dispose() {
    // Not close(): listeners go, but no closing signal is sent during disposal.
    leaveStage();
    panelOpeningSignal.removeAll();
    panelClosingSignal.removeAll();
    AirConfiguratorView::dispose();
}

} // namespace b2c
