/*
 * Passes the car's link on by mail, Facebook or Twitter. The common execute() makes sure that
 * there is a link and then calls the subclass's share(). That builds an address from encoded
 * texts, opens it through openNetwork() or openOutside(), and reports the channel to the
 * statistics.
 */
#include "configurator/b2c/leads/ShareCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/WayOut.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/leads/UrlLeadUtils.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/DeviceProfile.h"

namespace b2c {

namespace {

constexpr auto encoded = UrlLeadUtils::encodeComponent;

QString shareMessage() { return ConfiguratorBundleUtil::getString(u"nexil.b2c.share.message"_s); }

} // namespace

void trackShare(const QString &channel) {
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_SOCIAL_SHARE, {}, {}, channel);
}

// The check lives here, so a new share() may count on a link that is not empty.
void ShareLinkCommand::execute() {
    m_event->uriShared.isEmpty()
        ? dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createRefusalPopInVo())
        : share();
}

void ShareLinkCommand::openNetwork(const QString &hostSetting, const QString &pathAndQuery) {
    const QString host = m_config->getProperty(hostSetting);
    // The slash is added here, so pathAndQuery comes without a leading one.
    openWebPopin(*m_commands, (host.contains(u"://") ? host : u"https://"_s + host) + u'/' + pathAndQuery);
}

void ShareConfigEmailCommand::share() {
    const QString brochure = m_car->personalBrochureAddress();
    // The endings add up: without a brochure on Android the key is
    // nexil.b2c.share.email.messageNoPdf.android.
    QString key =
        brochure.isNull() ? u"nexil.b2c.share.email.messageNoPdf"_s : u"nexil.b2c.share.email.message"_s;
    if (DeviceProfile::current().isAndroid()) key += u".android";

    QString body = ConfiguratorBundleUtil::getString(key);
    // The places are filled in the plain text and the whole is encoded afterwards, so line breaks
    // and an & in the link stay inside the body.
    body.replace(u"[uri]"_s, m_event->uriShared).replace(u"[pdf]"_s, brochure).replace(u"<br />"_s, u"\n"_s);
    openOutside(*this, u"mailto:?subject="_s + encoded(m_car->title()) + u"&body="_s + encoded(body),
                m_event->uriShared);
    trackShare(AirLeadsConst::SHARE_EMAIL);
}

void ShareFacebookCommand::share() {
    const QString link = encoded(m_event->uriShared);
    // The address for larger devices is filled by one arg() call with four values. In chained
    // calls, a %20 or %3A from a value already inserted could be taken for a place to fill.
    if (DeviceProfile::current().isPhone)
        openNetwork(u"facebookMobileHost"_s, u"sharer.php?u="_s + link);
    else
        openNetwork(u"facebookHost"_s,
                    u"sharer/sharer.php?s=100&p[title]=%1&p[summary]=%2&p[url]=%3&p[images][0]=%4"_s.arg(
                        encoded(m_car->title()), encoded(shareMessage()), link, encoded(pictureAddress())));
    trackShare(AirLeadsConst::SHARE_FACEBOOK);
}

QString ShareFacebookCommand::pictureAddress() const {
    const auto &version = m_coreModel->currentVCD;
    // currentVCD belongs to the configuration in progress, so it can't supply a picture of the
    // suggested car. Without a picture, p[images][0] is sent with no value.
    if (m_car->isSuggested() || !version || !version->vcdLine) return {};
    const auto request = ImageURLRequestHelper::getEquipmentExternalURLRequest(
        version->vcdLine, {.width = 204, .height = 153, .gradientStart = 0xFFFFFF, .gradientEnd = 0xFFFFFF});
    return request ? request->url : QString();
}

void ShareTwitterCommand::share() {
    openNetwork(u"twitterHost"_s,
                u"intent/tweet?text="_s + encoded(shareMessage()) + u' ' + encoded(m_event->uriShared));
    trackShare(AirLeadsConst::SHARE_TWITTER);
}

} // namespace b2c
