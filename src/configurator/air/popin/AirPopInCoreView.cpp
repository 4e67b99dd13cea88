/*
 * Shows one template in a box above a veil, fades both in and out, and decides which taps and keys
 * count. The template's ready signal builds the box and begins the fade in; its close signal
 * begins the fade out, at whose end the removed signal goes out. The mediator turns that into a
 * request to remove the frame by its id. While m_snapshot is a child a fade is under way, and
 * m_beginTime is what early taps and answering keys are measured against.
 */
#include "configurator/air/popin/AirPopInCoreView.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/view/FormKeys.h"
#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/device/DeviceProfile.h"
#include "platform/display/Stage.h"
#include "platform/input/Taps.h"
#include "platform/input/TextInputController.h"
#include "platform/motion/Tween.h"

namespace air {

constexpr double FADE_TIME = 0.3;     // seconds
constexpr double READING_TIME = 1300; // milliseconds until it can have been read, with its fade

AirPopInCoreView::AirPopInCoreView(const QString &id)
    : m_id(id) {
    auto &assets = MortiseAssetsManager::getInstance();
    const auto veil = assets.getBitmapBackground(AirPopInModel::BACKGROUND_COLOR, assets.stageWidth(),
                                                 assets.stageHeight());
    veil->setAlpha(AirPopInModel::BACKGROUND_ALPHA);
    m_backdrop->addChild(veil);
    m_boxContainer->setVisible(false);
    addChild(m_backdrop);
    addChild(m_boxContainer);
    // Listens in the capture phase, so that tapped() can stop a tap before a button or the
    // backdrop hears of it.
    addEventListener(MouseEvent::CLICK, Handler{this, &AirPopInCoreView::tapped}, true);
}

void AirPopInCoreView::addTemplate(const Ref<ITemplatePopIn> &content, bool backgroundCancelEnabled) {
    m_template = content;
    // The listeners are set before the template enters the box, so a signal that it sends on being
    // added is not missed.
    m_template->readySignal().addOnce(Handler{this, &AirPopInCoreView::templateReady});
    m_template->closeSignal().add(Handler{this, &AirPopInCoreView::close});
    m_template->renderSignal().add(Handler{this, &AirPopInCoreView::center});
    m_boxContainer->addChild(m_template);
    m_closesBeside = backgroundCancelEnabled;
    if (m_closesBeside)
        m_backdrop->addEventListener(MouseEvent::CLICK, Handler{this, &AirPopInCoreView::closeBeside});
}

void AirPopInCoreView::templateReady() {
    const auto &vo = *m_template->popinVo();
    const double usual = std::min(AirPopInModel::relativeWidth(50), AirPopInModel::relativeHeight(50));
    const double margin = vo.withMargin ? vo.innerMargin.value_or(usual) : 0;
    m_template->setX(margin);
    m_template->setY(margin);
    // The margin counts on both sides: a template 400 wide with a margin of 50 gets a box of 500.
    m_box = MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirPopInModel::BACKGROUND_COLOR, m_template->width() + 2 * margin, m_template->height() + 2 * margin,
        true, MortiseAssetsManager::CLEAR);
    m_boxContainer->addChildAt(m_box, 0);
    center();
    becomePicture(); // the veil alone: what comes into the box meanwhile shows, and it can be read
    m_snapshot->setAlpha(0);
    m_boxContainer->setAlpha(0);
    m_boxContainer->setVisible(true);
    m_beginTime = Clock::now();
    const auto isQuestion = [](const auto &child) { return child.template is<AirPopInCoreView>(); };
    // The frame counts itself, hence more than one. It must already have a parent here.
    m_followsAnother = std::ranges::count_if(parent()->children(), isQuestion) > 1;
    fade(1, Handler{this, &AirPopInCoreView::fadedIn});
    // AirPopInShowTemplateCommand discards a frame that is not ready once it was added, so this
    // marks success and comes last.
    setReady(true);
}

// The render signal may come before the box exists, and then there is nothing to centre. A box of
// 700 on a stage of 600 would start at -50; it is held at 0 so that its top stays in sight.
void AirPopInCoreView::center() {
    if (!m_box) return;
    const auto &assets = MortiseAssetsManager::getInstance();
    m_boxContainer->setX(half(assets.stageWidth() - m_box->width()));
    m_boxContainer->setY(std::max(0, half(assets.stageHeight() - m_box->height())));
}

// What shows now is drawn once, and only that picture's opacity changes.
void AirPopInCoreView::becomePicture() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto pixels = make<BitmapData>(toInt(assets.stageWidth()), toInt(assets.stageHeight()), true, 0);
    // Has to be drawn before the real parts are hidden below, or the picture would lack them, and
    // before it is a child itself.
    pixels->draw(Ref<IDisplayObject>(this));
    m_snapshot->setBitmapData(pixels);
    addChildAt(m_snapshot, 0);
    m_backdrop->setVisible(false);
    m_boxContainer->setVisible(false);
    m_snapshot->setAlpha(1);
}

// The running tweens are stopped first, so closing during the fade in goes back from the opacity
// reached. Both parts need one: on the way in the live box lies above the picture, on the way out
// the picture holds the box too.
void AirPopInCoreView::fade(double alpha, const Callback<> &finished) {
    Tween::killAll(m_boxContainer);
    Tween::killAll(m_snapshot);
    tween(m_boxContainer, FADE_TIME).alpha(alpha);
    tween(m_snapshot, FADE_TIME).alpha(alpha).onComplete(finished);
}

// The real veil takes over from its picture. Keys count from here on, and are heard at the stage
// so that they arrive wherever the focus is.
void AirPopInCoreView::fadedIn() {
    removeChild(m_snapshot);
    disposeBitmap(m_snapshot);
    m_backdrop->setVisible(true);
    m_template->onAnimationPopinInComplete();
    stage()->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &AirPopInCoreView::keyPressed});
    // Elsewhere a keyboard would cover half of what there is to read.
    if (DeviceProfile::current().isDesktop()) TextInputController::goToNextField(*m_boxContainer, true);
    m_shown.dispatch();
}

// What comes too early was meant for what lies below.
bool AirPopInCoreView::isThereFor(double time) const { return Clock::now() - m_beginTime >= time; }

// A tap on the veil 1000 ms after the fade began is dropped, because it has to wait for
// READING_TIME; one into the box only waits for AIM_TIME.
void AirPopInCoreView::tapped(MouseEvent &event) {
    const bool isBeside = m_backdrop->contains(event.target().as<IDisplayObject>());
    if (!isThereFor(isBeside ? READING_TIME : AIM_TIME)) event.stopPropagation();
}

// Moving between fields needs no wait, as it answers nothing. Enter waits for ROW_TIME when
// another frame was still there. The remaining key does what a tap beside the box does, or presses
// the other button where such a tap does nothing.
void AirPopInCoreView::keyPressed(KeyboardEvent &event) {
    const FormKey key = takeFormKey(event, *m_boxContainer);
    if (key == FormKey::None) return;
    if (key == FormKey::Next || key == FormKey::Previous)
        return void(TextInputController::goToNextField(*m_boxContainer, key == FormKey::Next));
    // Pressed twice, Enter means the question that its first press answered, not the next one.
    const bool confirms = key == FormKey::Confirm;
    if (!isThereFor(confirms && m_followsAnother ? ROW_TIME : AIM_TIME)) return;
    if (confirms || !m_closesBeside)
        m_template->pressButton(confirms);
    else
        closeBeside();
}

// As its buttons do: whoever is told finds it closing, or closes it himself.
void AirPopInCoreView::closeBeside() {
    // Held by a reference of its own, since the template may be gone by the time the callback
    // runs.
    const auto vo = m_template->popinVo();
    if (vo->autoClose) m_template->closeSignal().dispatch();
    vo->callbackBackgroundClick();
}

// Returns true whatever it did. The real veil is visible only between the two fades, which is how
// the frame knows that it is at rest. With several buttons and no closing beside the box, the key
// does nothing.
bool AirPopInCoreView::takeBackKey() {
    if (!m_backdrop->isVisible() || !isThereFor(AIM_TIME)) return true; // it comes or goes
    if (m_closesBeside)
        closeBeside();
    else if (m_template->popinVo()->controls.size() == 1)
        m_template->pressButton(true);
    return true;
}

// A frame without buttons is ruled out first, because none_of is true for an empty list.
bool AirPopInCoreView::isMessage() const {
    const auto &buttons = m_template->popinVo()->controls;
    return !buttons.empty() &&
           std::ranges::none_of(buttons, [](const auto &button) { return bool(button->callback); });
}

// Only the first call counts; a second one would start the fade out again. The focus is given up
// so that nothing typed meanwhile ends up in a field of the closing box.
void AirPopInCoreView::close() {
    if (std::exchange(m_isClosing, true)) return;
    m_template->onAnimationPopinOutStart();
    if (contains(stage()->focus())) stage()->setFocus(nullptr);
    if (!contains(m_snapshot)) becomePicture(); // else it is still coming, and turns back
    fade(0, Handler{this, &AirPopInCoreView::fadedOut});
}

// The removed signal comes last, because its listener has this frame disposed. From here on
// content() is empty.
void AirPopInCoreView::fadedOut() {
    m_boxContainer->removeChild(m_template);
    std::exchange(m_template, nullptr)->dispose();
    m_removed.dispatch();
}

// This may come in the middle of a fade, when all frames are closed at once, so the tweens are
// stopped here as well. The stage is taken from the assets manager because the frame has left its
// parent by now.
void AirPopInCoreView::dispose() {
    MortiseAssetsManager::getInstance().stage()->removeEventListener(
        KeyboardEvent::KEY_DOWN, Handler{this, &AirPopInCoreView::keyPressed});
    Tween::killAll(m_boxContainer);
    Tween::killAll(m_snapshot);
    disposeBitmap(m_snapshot);
    disposeSignal(m_shown);
    disposeSignal(m_removed);
    AirConfiguratorView::dispose();
}

// A restart skips the fade and has the frame removed straight away, by the same request that
// normally follows the fade out.
void AirPopInCoreMediator::onRegister() {
    m_view->removeSignal().add(Handler{this, &AirPopInCoreMediator::remove});
    m_view->shownSignal().add(Handler{this, [this] {
                                          dispatchToModules<AirPopInEvent>(AirPopInEvent::END_ANIMATION_IN,
                                                                           m_view->content()->popinVo());
                                      }});
    addModuleListener(AirApplicationEvent::RESTART_APPLICATION, Handler{this, &AirPopInCoreMediator::remove});
}

void AirPopInCoreMediator::remove() const {
    dispatch<AirPopInViewEvent>(AirPopInViewEvent::CLOSE_TEMPLATE, m_view->id());
}

} // namespace air
