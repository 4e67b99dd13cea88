/*
 * Builds, fills and lays out pop-ins made of a title, a scrolling body and a row of buttons; the
 * body holds either a message or a view that comes with the request. The calls have to come in the
 * order build(), update(), arrange(): the first makes the children, the second fills them, the
 * third gives them their final places and reports ready. The mediator makes that last call when it
 * is registered. Buttons and module events both close a pop-in through the view's one close
 * signal.
 */
#include "configurator/air/popin/PopInTemplate.h"

#include "configurator/air/component/form/AirDesktopTextInput.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/DeviceProfile.h"

namespace air {

static double gap() { return AirPopInModel::relativeHeight(30); }

// Only horizontal places are settled here, since the heights of title, body and buttons are not
// known before update() and arrange().
void AirPopInAbstractTemplateView::build(const std::optional<double> &width,
                                         const std::optional<double> &height) {
    m_contentWidth = width.value_or(AirPopInModel::relativeWidth(720));
    const double bodyHeight = height.value_or(AirPopInModel::relativeHeight(500));

    m_title = make<AirConfiguratorText>(nullptr, true);
    m_title->setWidth(m_contentWidth);
    m_title->setX(-TextField::GUTTER); // here as below, the letters stand above the edge of what isn't text
    addChild(m_title);
    auto &factory = MortiseFactory::getInstance();
    // The subclass's content lies in this layer inside m_content, so the title and the buttons
    // beside it stay put while the body scrolls.
    m_viewLayer = make<AirViewLayer>();
    m_content = factory.getImplementation<IAirScrollable>();
    m_content->addChild(m_viewLayer);
    addChild(m_content);
    m_scrollBar = factory.getImplementation<IAirTouchScrollBar>();
    m_scrollBar->init(m_content, bodyHeight);
    m_scrollBar->setXPos(m_contentWidth);
    addChild(m_scrollBar);
    m_controls = make<AirPopInControls>();
    m_controls->controlClickSignal().add(Handler{this, &AirPopInAbstractTemplateView::controlPressed});
    addChild(m_controls);
}

void AirPopInAbstractTemplateView::update(const Ref<AirPopInVO> &vo) {
    m_popinVo = vo;
    // Without a title m_title becomes null, which arrange() counts as a height of 0.
    if (vo->title.isEmpty())
        removeChild(std::exchange(m_title, nullptr));
    else
        m_title->changeText(ConfiguratorBundleUtil::getSpanWrapper(vo->title, u"popinTitle"_s));
    m_controls->update(vo->controls);
    vo->buttonsEnabled.add(Handler{m_controls, &AirPopInControls::setEnabled});
    // This has to follow the controls' own update, which gives them their width: a row of 600 in a
    // content width of 520 is arranged the other way.
    if (m_controls->width() > m_contentWidth) m_controls->arrangeButtons(false);
}

// With a maximum of 500, content of 300 gives a body of 300 that does not scroll, and content of
// 700 gives a body of 500 that does. Content of exactly 500 already counts as scrolling. The
// buttons are placed anew because they stand below the body.
void AirPopInAbstractTemplateView::updateHeight(double contentHeight) {
    m_scrollBar->setScrollableHeight(std::min(contentHeight, m_maximumBodyHeight));
    m_content->setAvailable(contentHeight >= m_maximumBodyHeight);
    placeControls();
}

void AirPopInAbstractTemplateView::placeControls() {
    // Centred: buttons 200 wide in a width of 520 start at 160.
    m_controls->setX(half(m_contentWidth - m_controls->width()));
    m_controls->setY(toInt(m_content->y() + m_scrollBar->scrollableHeight() + gap()));
}

// Needs the request from update(), whose padding_y, if set, replaces the usual gap above the body,
// even with 0.
void AirPopInAbstractTemplateView::arrange() {
    m_content->setY((m_title ? m_title->y() + m_title->height() : 0) + m_popinVo->padding_y.value_or(gap()));
    m_content->update(); // the bar follows
    placeControls();
    // The height is settled before the ready signal goes out, so that a listener can already read
    // it from height().
    m_contentHeight = m_controls->y() + m_controls->height();
    m_ready.dispatch();
}

// The confirmation goes out before the closing, so its listeners still find the pop-in open. Any
// other type of button merely closes, and without autoClose the pop-in stays until something else
// closes it.
void AirPopInAbstractTemplateView::controlPressed(const QString &type) {
    if (type == AirPopInControlsVO::CONFIRM) m_confirm.dispatch();
    if (m_popinVo->autoClose) m_close.dispatch();
}

void AirPopInAbstractTemplateView::onAnimationPopinInComplete() { m_scrollBar->announce(); }

void AirPopInAbstractTemplateView::dispose() {
    disposeSignal(m_ready);
    disposeSignal(m_confirm);
    AirConfiguratorView::dispose();
}

// The mediator

bool AirPopInAbstractTemplateMediator::isOnFinance() const {
    return m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_FINANCE;
}

void AirPopInAbstractTemplateMediator::onRegister() {
    // The finance company's page makes room.
    if (isOnFinance()) dispatchToModules<AirFinanceEvent>(AirFinanceEvent::HIDE);
    m_view->confirmSignal().add(Handler{this, [this] { confirmActionHandler(); }});
    // Added once, so closeActionHandler() runs a single time even if a button and a module event
    // both ask for the closing.
    m_view->closeSignal().addOnce(Handler{this, [this] { closeActionHandler(); }});
    addModuleListener(AirPopInEvent::CLOSE, Handler{this, [this] { m_view->closeSignal().dispatch(); }});
    // Compares the request object itself, so other pop-ins that are open ignore the event.
    addModuleListener(AirPopInEvent::CLOSE_ONE, Handler{this, [this](AirPopInEvent &event) {
                                                            if (event.vo == m_view->popinVo())
                                                                m_view->closeSignal().dispatch();
                                                        }});
    MortiseSignalModuleMediator::onRegister();
    // Comes last because arrange() dispatches ready at once, and whoever answers it should find
    // the listeners above in place.
    m_view->arrange();
}

void AirPopInAbstractTemplateMediator::onRemove() {
    if (isOnFinance()) dispatchToModules<AirFinanceEvent>(AirFinanceEvent::SHOW);
    MortiseSignalModuleMediator::onRemove();
}

// Text

AirPopInAlertTemplateView::AirPopInAlertTemplateView()
    : AirPopInAbstractTemplateView(AirPopInModel::relativeHeight(500)) {}

// All messages are equally wide, whatever their requests say.
void AirPopInAlertTemplateView::build(const std::optional<double> &, const std::optional<double> &) {
    // The 60 is just the bar's first height; update() sets the real one from the message.
    AirPopInAbstractTemplateView::build(AirPopInModel::relativeWidth(520), AirPopInModel::relativeHeight(60));
    m_text = make<AirConfiguratorText>(nullptr, true);
    m_text->setWidth(contentWidth());
    m_text->setX(-TextField::GUTTER);
    viewLayer()->addChild(m_text);
}

void AirPopInAlertTemplateView::update(const Ref<AirPopInVO> &vo) {
    // Both values go into one arg() call, so a "%1" inside the message stays as it is and is not
    // taken for a place to fill.
    const QString paragraph = u"<p align='%1'>%2</p>"_s.arg(vo->messageAlign, vo->message);
    m_text->changeText(ConfiguratorBundleUtil::getSpanWrapper(paragraph, u"popinPrimaryText"_s), false,
                       AirColorConst::GREY_DARK);
    double height = m_text->height();
    // The field to copy from stands below the text: with a text of 100 and a distance of 8 it
    // starts at 108, and a field 40 high makes the body 148.
    if (!vo->toCopy.isEmpty()) {
        const auto field = make<AirDesktopTextInput>(QString(), QString(), toInt(contentWidth()));
        field->setValue(vo->toCopy);
        field->setReadOnly();
        field->setY(toInt(height + byDensity(8)));
        viewLayer()->addChild(field);
        height = field->y() + field->height();
    }
    // The base class goes first because updateHeight() places the buttons, which needs their final
    // width.
    AirPopInAbstractTemplateView::update(vo);
    updateHeight(height);
}

// Another module's view

AirPopInCustomTemplateView::AirPopInCustomTemplateView()
    : AirPopInAbstractTemplateView(AirPopInModel::relativeHeight(600)) {}

void AirPopInCustomTemplateView::build(const std::optional<double> &width,
                                       const std::optional<double> &height) {
    AirPopInAbstractTemplateView::build(width.value_or(AirPopInModel::relativeWidth(520)),
                                        height.value_or(AirPopInModel::relativeHeight(400)));
}

void AirPopInCustomTemplateView::update(const Ref<AirPopInVO> &vo) {
    viewLayer()->addChild(vo->viewCustom);
    // The view is already a child when its mediator is created; dispose() takes the mediator away
    // again.
    if (vo->mediatorMapCustom) vo->mediatorMapCustom->createMediator(vo->viewCustom);
    AirPopInAbstractTemplateView::update(vo);
    // Without this flag the body keeps the height that build() gave to the scroll bar.
    if (vo->updateHeight) updateHeight(vo->viewCustom->height());
}

void AirPopInCustomTemplateView::onAnimationPopinInComplete() {
    AirPopInAbstractTemplateView::onAnimationPopinInComplete();
    // Only views that implement IAirPopinCustomContent are told of the animations; others are
    // simply shown.
    if (const auto content = popinVo()->viewCustom.as<IAirPopinCustomContent>()) content->display();
}

void AirPopInCustomTemplateView::onAnimationPopinOutStart() {
    if (const auto content = popinVo()->viewCustom.as<IAirPopinCustomContent>()) content->close();
}

void AirPopInCustomTemplateView::dispose() {
    // The request is null if the pop-in is disposed of before update(). The mediator has to go
    // while its view is still there, thus before the base class disposes.
    if (const auto &vo = popinVo(); vo && vo->mediatorMapCustom)
        vo->mediatorMapCustom->removeMediator(vo->viewCustom);
    AirPopInAbstractTemplateView::dispose(); // the view goes with the other children
}

} // namespace air
