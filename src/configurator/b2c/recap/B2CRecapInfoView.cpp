#include "configurator/b2c/recap/B2CRecapInfoView.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/recap/RecapGlanceView.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

// Of the band with glance and buttons: here people decide, so the car is large. A phone still shows where the
// lists begin.
static double glanceHeight() { return byDensity(DeviceProfile::current().isPhone ? 152 : 200); }
static double glanceTop(const QRectF &band) {
    return band.top() + byDensity(DeviceProfile::current().isPhone ? 6 : 13);
}

void B2CRecapInfoView::addPart(const Ref<IDisplayObject> &part) {
    addChildAt(part, 0);
    m_parts << part;
}

bool B2CRecapInfoView::removeParts() {
    const auto parts = std::exchange(m_parts, {});
    for (const auto &part : parts) {
        removeChild(part);
        if (const auto disposable = part.as<IDisposable>()) disposable->dispose();
    }
    return !parts.isEmpty();
}

Ref<IAirButtonText> B2CRecapInfoView::addButton(const QString &key, double y, const Callback<> &tapped) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    button->setSelectedColor(ConfiguratorVarsSingleton::getInstance().modelColor);
    button->setSelectedColorAlpha(1);
    button->init({}, ConfiguratorBundleUtil::getString(key), AirColorConst::BLACK, tapped);
    button->setY(toInt(y));
    addPart(button);
    return button;
}

void B2CRecapInfoMediator::onRegister() {
    addContextListener(AirRecapEvent::PARSE_DATA_COMPLETE, Handler{this, &B2CRecapInfoMediator::dataParsed});
    addContextListener(AirRecapAirPlayEvent::SETUP_SCREEN_CONNECTED,
                       Handler{this, &B2CRecapInfoMediator::screenConnected});
    m_frame->addBanner(m_view.ref());
    m_frame->showBanner();
    m_frame->pinFooterOnTop(m_view.ref());
}

bool B2CRecapInfoMediator::isExportEnabled() const {
    return m_config->isHeadingActiveById(AirHeadingConst::CONFIGURATION_EXPORT);
}

bool B2CRecapInfoMediator::isAirPlayEnabled() const {
    return m_projection->isInit() && AirConfiguratorVarsSingleton::getInstance().barMode &&
           m_config->isHeadingActiveById(AirHeadingConst::RECAP_AIRPLAY);
}

// Again after each choice that is crossed out over this page.
void B2CRecapInfoMediator::dataParsed() {
    if (m_browseModel->isChangingModule()) return; // the footer is on its way out, and the step with it
    const bool isNew = !m_view->removeParts();
    // A list of leads that is open would count as footer.
    dispatchToModules<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE, std::nullopt,
                                              IAirTooltipList::Items(), false);
    const auto footer = m_frame->footer();
    const QRectF bounds = footer->getBounds().translated(0, footer->y());
    const bool hasButtons = isExportEnabled() || isAirPlayEnabled();
    const QRectF band(PageColumn::left(), bounds.bottom(), PageColumn::width(),
                      m_tabs->footerMarginBottom + (hasButtons ? glanceHeight() - byDensity(8) : 0));
    if (hasButtons) addGlance(band, addButtons(band));
    addTabs(band.bottom(), isNew ? 0.5 : 0);
}

void B2CRecapInfoMediator::addTabs(double startY, double seconds) {
    m_tabs->getTabContainerProperties()->startY = toInt(startY);
    const auto tabs = make<RecapTabsView>();
    m_view->addPart(tabs);
    tabs->display(seconds);
}

QRectF B2CRecapInfoMediator::addButtons(const QRectF &band) {
    const double y = glanceTop(band) + glanceHeight() / 2 - byDensity(22), gap = byDensity(24);
    QRectF room = band.adjusted(0, 0, -gap, 0);
    if (isExportEnabled()) {
        const auto button =
            m_view->addButton(B2CRecapBundleModel::EXPORT_CONFIGURATION, y,
                              Handler{this, [this] { dispatch<RecapEvent>(RecapEvent::SHOW_EXPORT_FORM); }});
        button->setX(toInt(room.right() - button->width()));
        room.setRight(button->x() - gap);
    }
    if (isAirPlayEnabled()) {
        m_airPlayButton = m_view->addButton(B2CRecapBundleModel::AIRPLAY_BUTTON, y,
                                            Handler{this, &B2CRecapInfoMediator::airPlayTapped});
        m_airPlayButton->setX(toInt(room.left() + gap));
        room.setLeft(rightOf(m_airPlayButton) + gap);
    }
    return room;
}

// It fills the column, and leaves the buttons their room.
void B2CRecapInfoMediator::addGlance(const QRectF &band, const QRectF &room) {
    const QRectF card(band.left(), 0, band.width(), toInt(glanceHeight()));
    const auto glance = make<RecapGlanceView>(m_manager->recapListVo(), card.size().toSize(),
                                              room.translated(-band.topLeft()));
    glance->setX(toInt(band.left()));
    glance->setY(toInt(glanceTop(band))); // its middle is that of the buttons
    m_view->addPart(glance);
    m_manager->addEventListener(AirImageLoadEvent::LOADED, Handler{glance, &RecapGlanceView::updatePicture});
}

void B2CRecapInfoMediator::airPlayTapped() {
    if (m_projection->isInit()) {
        const QSizeF size(m_airPlayButton->width(), m_airPlayButton->height());
        m_projection->listAirPlayMedia(QRectF(m_airPlayButton->localToGlobal({}), size).toRect());
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::RECAP_AIR_PLAY);
    } else if (m_ping->running()) {
        m_ping->stopPing();
    } else {
        m_ping->setupPingServer(m_config->getPingServerUrl(), m_config->getAirplayPingInterval());
        m_ping->startPing();
    }
}

void B2CRecapInfoMediator::screenConnected(AirRecapAirPlayEvent &event) {
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::AIR_PLAY_STATUS,
                                   event.screenConnected ? u"true"_s : u"false"_s);
}

} // namespace b2c
