/*
 * Shows the export page: first the form, then the success message once EXPORT_ARRIVED is heard on
 * the recap's bus. B2CRecapExportView holds one content at a time and draws the white ground to
 * fit it, again whenever the content reports a change. The success view lays itself out from top
 * to bottom in build. Its button and the leave key end in the same back signal, which its mediator
 * turns into browsing to the basket.
 */
#include "configurator/b2c/recap/export/B2CRecapExportView.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/FormKeys.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/b2c/recap/export/ExportCommands.h"
#include "configurator/b2c/recap/export/RecapCartExportView.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

void AirRecapCartExportSuccessView::build(const Ref<RecapManager> &manager) {
    using Keys = AirRecapCartExportBundleModel;
    // The width follows from the height at 4:3. If byHeight(96) gives 96, the box is 384x288.
    const QSizeF box = QSizeF(4, 3) * toInt(byHeight(96));
    const auto car = addChild(make<RecapCarView>(manager, box));
    car->setX(half(width() - box.width()));
    // Returns the bottom of the new paragraph, from which the next one is placed. The texts may
    // wrap to different heights, so fixed positions would overlap.
    const auto addCentred = [this](double y, const QString &markup, QRgb color) {
        return bottomOf(addParagraph(*this, {TextField::GUTTER, y}, width(),
                                     u"<p align='center'>%1</p>"_s.arg(markup), color));
    };
    double y =
        addCentred(box.height() + byDensity(16), keySpan(Keys::LABEL_TITLE_SUCCESS, u"brochureSendTitle"_s),
                   ConfiguratorVarsSingleton::getInstance().modelColor);
    y = addCentred(y + byDensity(16),
                   keySpan(Keys::LABEL_DESCRIPTION_SUCCESS, RecapCSSModel::TAB_RECAP_HEADER),
                   AirColorConst::GREY_DARK);
    const auto back = addChild(make<AirRecapButton>(Keys::LABEL_BUTTON_BACK, AirColorConst::GREY_MEDIUM,
                                                    Handler{this, [this] { m_back.dispatch(); }}));
    back->setX(half(width() - back->width()));
    back->setY(y + byDensity(32));
    // Drawn last, as its height is known only when the button has its place.
    graphics().beginFill(AirColorConst::WHITE); // also where the car's picture is on its way, it is hit
    graphics().drawRect(0, 0, width(), bottomOf(back));
}

void AirRecapCartExportSuccessView::keyPressed(KeyboardEvent &event) {
    if (takeFormKey(event, *this) == FormKey::Leave) takeBackKey();
}

void AirRecapCartExportSuccessMediator::onRegister() {
    // The view needs the manager for the car's picture, so it is built here and not in its
    // constructor.
    m_view->build(m_manager.ref());
    // The listener is on the stage, so the keys arrive whichever child has the focus.
    m_view->stage()->addEventListener(KeyboardEvent::KEY_DOWN,
                                      Handler{m_view.ref(), &AirRecapCartExportSuccessView::keyPressed});
    m_view->backSignal().add(
        Handler{this, [this] {
                    dispatchToModules(AirBrowseShortcut::browseToView(AirModuleViewOrigin::RECAP_BASKET));
                }});
}

// White as the paper that it could be printed on, to the end of its content.
void B2CRecapExportView::drawGround() {
    const auto &assets = MortiseAssetsManager::getInstance();
    // With content at 100 and 900 high, the ground is 1000 high on a stage of 800, and 1200 on a
    // stage of 1200. m_content must be set.
    const double bottom = m_content->y() + m_content->height();
    graphics().clear();
    graphics().beginFill(AirColorConst::WHITE);
    graphics().drawRect(0, 0, assets.stageWidth(), std::max<double>(assets.stageHeight(), bottom));
}

void B2CRecapExportView::showExportFormView() { showContent(make<RecapCartExportView>()); }

void B2CRecapExportView::showExportSuccessView() { showContent(make<AirRecapCartExportSuccessView>()); }

void B2CRecapExportView::showContent(const Ref<AirRecapContentView> &content) {
    // On the first call there is nothing to take away. Later the old content leaves the display
    // before it is disposed of, and m_content already points to the new one.
    if (const auto before = std::exchange(m_content, content)) {
        removeChild(before);
        before->dispose();
    }
    content->setX(PageColumn::left());
    content->setY(byDensity(100));
    // Connected before addChild, so that a change reported while the content is being added
    // reaches drawGround too.
    content->changedSignal().add(Handler{this, &B2CRecapExportView::drawGround});
    addChild(content);
    // Needed also for content that reports no change of its own; clear() in drawGround makes
    // repeated drawing harmless.
    drawGround();
    m_viewChanged.dispatch();
}

void B2CRecapExportMediator::onRegister() {
    // The listener is in place before the form is shown, so no arrival can be missed.
    addContextListener(AirRecapCartExportEvent::EXPORT_ARRIVED,
                       Handler{this, [this] { m_view->showExportSuccessView(); }});
    m_view->showExportFormView();
}

} // namespace b2c
