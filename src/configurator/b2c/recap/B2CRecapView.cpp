#include "configurator/b2c/recap/B2CRecapView.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "platform/input/TextInputController.h"

namespace b2c {

constexpr double SLIDE_TIME = 0.5; // and as long for the way to the top, before it

static QSizeF stageSize() {
    const auto &assets = MortiseAssetsManager::getInstance();
    return {assets.stageWidth(), assets.stageHeight()};
}

void B2CRecapView::init() {
    m_scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    m_scroll->init(stageSize().height());
    addChild(m_scroll);

    // Clear: it gives the step the screen's size, whatever its pages hold.
    const auto ground = make<Shape>();
    ground->graphics().beginFill(0, 0);
    ground->graphics().drawRect(0, 0, stageSize().width(), stageSize().height());
    addToScrollView(ground);
}

void B2CRecapView::addToScrollView(const Ref<IDisplayObject> &page) {
    m_scroll->addChild(page);
    m_scroll->update();
    m_scroll->setXPos(stageSize().width() - 10);
}

void B2CRecapView::scrollTo(double y) {
    m_scroll->update();
    m_scroll->scrollTo(y, SLIDE_TIME);
}

void B2CRecapView::showInfoView() {
    if (m_infoView) return;
    m_infoView = make<B2CRecapInfoView>();
    addToScrollView(m_infoView);
}

void B2CRecapView::showExportView() {
    if (std::exchange(m_isExporting, true)) return;
    dropExportView(); // one that is still on its way out
    m_exportView = make<B2CRecapExportView>();
    m_exportView->changeViewSignal().add(Handler{this, &B2CRecapView::scrollToTop});
    setShift(m_shift);
    addToScrollView(m_exportView);
    slideTo(1, Handler{this, [this] {
                           if (DeviceProfile::current().isDesktop() && !stage()->focus())
                               TextInputController::goToNextField(*m_exportView, true);
                       }});
}

void B2CRecapView::hideExportView() {
    if (!std::exchange(m_isExporting, false)) return;
    m_exportView->setMouseChildren(false);
    scrollToTop();
    slideTo(0, Handler{this, &B2CRecapView::dropExportView});
}

void B2CRecapView::slideTo(double shift, const Callback<> &done) {
    Tween::killAll(this);
    tween(this, SLIDE_TIME)
        .delay(SLIDE_TIME)
        .property(&B2CRecapView::shift, &B2CRecapView::setShift, shift)
        .onComplete(done);
}

// A page that isn't wholly there is seen through a window of the screen's size: only the other one scrolls.
void B2CRecapView::setShift(double shift) {
    m_shift = shift;
    const auto window = [](double pages) -> std::optional<QRectF> {
        if (pages == 0) return {};
        return QRectF(QPointF(std::round(pages * stageSize().width()), 0), stageSize());
    };
    m_infoView->setScrollRect(window(shift));
    m_exportView->setScrollRect(window(shift - 1));
}

void B2CRecapView::dropExportView() {
    if (const auto page = std::exchange(m_exportView, nullptr)) {
        m_scroll->removeChild(page);
        page->dispose();
    }
}

void B2CRecapMediator::onRegister() {
    m_view->init();
    addModuleListener(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN,
                      Handler{this, [this] { m_view->showInfoView(); }});
    addModuleListener(AirBrowseEvent::CHANGE_MODULE, Handler{this, &B2CRecapMediator::moveAsked});
    addContextListener(RecapEvent::SHOW_EXPORT_FORM, Handler{this, [this] { m_view->showExportView(); }});
    addContextListener(RecapEvent::TAB_CHOSEN, Handler{this, &B2CRecapMediator::tabChosen});
    addContextListener(RecapEvent::SHOW_LIST, Handler{this, &B2CRecapMediator::bringTabsUp});
}

// Low on the screen hardly more than the tabs themselves can be seen. Higher up they stay under the finger.
void B2CRecapMediator::tabChosen() {
    const double y = m_tabs->getTabContainerProperties()->startY - m_view->scroll()->currentScrollY();
    if (y > stageSize().height() / 2) bringTabsUp();
}

void B2CRecapMediator::bringTabsUp() {
    m_view->scrollTo(m_tabs->getTabContainerProperties()->startY - RecapTabsView::highestY());
}

void B2CRecapMediator::moveAsked(AirBrowseEvent &event) {
    if (!event.properties || event.properties->viewOrigin != AirModuleViewOrigin::RECAP_BASKET) return;
    m_view->hideExportView();
    m_browseModel->setupCurrentOrigin(AirModuleOrigin::RECAP); // which is the step's main view
}

} // namespace b2c
