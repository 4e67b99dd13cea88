/*
 * Lays out the recap's first page under the footer, and builds it again each time the data is
 * parsed. dataParsed() removes the old parts, measures where the footer ends, puts the glance
 * there if it has a button to offer, and then the tabs; each y comes from the end of the part
 * above. The start of the tabs is stored in B2CRecapTabsModel, where the step's scrolling reads it
 * too.
 */
#include "configurator/b2c/recap/B2CRecapInfoView.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/recap/RecapGlanceView.h"
#include "configurator/b2c/recap/data/RecapTexts.h"

namespace b2c {

void B2CRecapInfoView::addPart(const Ref<IDisplayObject> &part) {
    addChildAt(part, 0);
    m_parts << part;
}

void B2CRecapInfoView::removeParts() {
    // The list is emptied before anything is disposed, so a call back into the view meanwhile
    // finds no part that is half gone.
    for (const auto &part : std::exchange(m_parts, {})) {
        removeChild(part);
        if (const auto disposable = part.as<IDisposable>()) disposable->dispose();
    }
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

// Again after each change of the car: the order can add a motor that was missing.
void B2CRecapInfoMediator::dataParsed() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    const auto &exit = m_browseModel->delegateQuitModuleVo();
    if (exit && exit->nextModuleOrigin) return; // the footer is on its way out, and the step with it
    m_view->removeParts();
    // A list of leads that is open would count as footer.
    dispatchToModules<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE, std::nullopt,
                                              IAirTooltipList::Items(), false);
    const auto footer = m_frame->footer();
    // The bounds are taken in the footer's own coordinates, so its y is added: a lower edge at 180
    // and a y of 90 give 270.
    const double bottom = footer->getBounds().bottom() + footer->y();
    // The glance depends on its buttons: with neither of them allowed it is left out, and the tabs
    // move up to the footer's margin.
    const bool hasButtons = isExportEnabled() || isAirPlayEnabled();
    addTabs(hasButtons ? addGlance(bottom + byDensity(13)) + byDensity(9)
                       : bottom + m_tabs->footerMarginBottom);
}

void B2CRecapInfoMediator::addTabs(double startY) {
    m_tabs->getTabContainerProperties()->startY = toInt(startY);
    m_view->addPart(make<RecapTabsView>());
}

// Here people decide, so the car takes all the screen but for the tabs and where their first list begins.
double B2CRecapInfoMediator::addGlance(double top) {
    const double tabs = m_tabs->getTabContainerProperties()->tabBarProperties.buttonHeight + byDensity(72);
    // With a density of 1, a stage of 1000, a top of 300 and a tab bar of 60, room is 1000 - 300 -
    // (60 + 72) = 568. From a top of 800 only 68 would be left, so the height stays at 152 and the
    // tabs run past the screen's edge.
    const double room = MortiseAssetsManager::getInstance().stageHeight() - top - tabs;
    const int height = toInt(std::max(room, byDensity(152)));
    const auto glance = make<RecapGlanceView>(QSize(PageColumn::width(), height));
    glance->setX(PageColumn::left());
    glance->setY(toInt(top));
    if (isExportEnabled())
        glance->addButton(B2CRecapBundleModel::EXPORT_CONFIGURATION,
                          Handler{this, [this] { dispatch<RecapEvent>(RecapEvent::SHOW_EXPORT_FORM); }});
    if (isAirPlayEnabled())
        m_airPlayButton = glance->addButton(B2CRecapBundleModel::AIRPLAY_BUTTON,
                                            Handler{this, &B2CRecapInfoMediator::airPlayTapped});
    glance->showCar(m_manager);
    glance->moreTapped.add(Handler{this, [this] { dispatch<RecapEvent>(RecapEvent::SHOW_LIST); }});
    m_view->addPart(glance);
    m_manager->followPictures(Handler{glance, &RecapGlanceView::updatePictures});
    return glance->y() + height;
}

void B2CRecapInfoMediator::airPlayTapped() {
    // Asked again on the tap, because the projection's state may have changed since the button was
    // made. Where it isn't ready, one tap starts the ping and the next one stops it.
    if (m_projection->isInit()) {
        // Measured at the tap and not stored, since the step scrolls and the button moves with it.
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
