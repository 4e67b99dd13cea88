/*
 * Builds a pop-in around a web page. The command checks the address, works out a size for the
 * device, initialises the page content and wraps it in a value object with a close button. Closing
 * goes through an event on the module bus, so that the button here and the page's own mediator can
 * both ask for it.
 */
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"

#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/device/DeviceProfile.h"

namespace b2c {

constexpr int STANDARD_WIDTH = 950;

void OpenPopinWebViewCommand::execute() {
    // Checked before anything is built. Only a null address is refused; an empty QString that is
    // not null passes.
    if (m_event->url.isNull()) throw Error(u"Attention, l'URL de la Webview est nulle."_s);
    const bool isPhone = DeviceProfile::current().isPhone;
    const auto &assets = MortiseAssetsManager::getInstance();
    // Zero and negative widths fall back to 950, which is then scaled like a given width.
    const double wanted = byWidth(m_event->width > 0 ? m_event->width : STANDARD_WIDTH);
    // A phone takes the full stage width whatever was asked. Elsewhere the stage is the upper
    // limit: a scaled width of 1200 on a stage of 1024 gives 1024.
    const int width = toInt(isPhone ? assets.stageWidth() : std::min(wanted, assets.stageWidth()));
    const int height = toInt(isPhone ? assets.stageHeight() - byDensity(80) : byHeight(530));

    const auto content = MortiseFactory::getInstance().getImplementation<IPopinContentWebView>();
    // Only blanks are replaced, so escapes already in the address are not encoded twice.
    content->init(width, height, QString(m_event->url).replace(u' ', u"%20"_s), m_event->params);

    const auto close = confirmButton(PopinsBundleModel::CLOSE, [this] {
        dispatchToModules<PopinWebViewEvent>(PopinWebViewEvent::CLOSE_POPIN_WEBVIEW);
    });
    close->color = AirColorConst::GREY_MEDIUM; // the page has a main button of its own

    const auto popIn = make<AirPopInVO>();
    popIn->viewCustom = content.as<MortiseSprite>();
    popIn->width = width;
    popIn->height = isPhone ? height : height + byDensity(5);
    popIn->updateHeight = false; // fitted, it would be lower than a phone's page
    popIn->padding_y = isPhone ? 0 : 10;
    popIn->innerMargin = isPhone ? 6 : 10; // with it the box covers a phone's screen
    popIn->controls = {close};
    show(popIn);
    moduleBus()->addEventListener(PopinWebViewEvent::CLOSE_POPIN_WEBVIEW,
                                  Handler{this, [this] { closePopIn(); }});
}

// Runs the command directly with an event made for it. The missing parameters mean that no query
// is added to the address.
void openWebPopin(CommandMap &commands, const QString &url, int width) {
    commands.execute<OpenPopinWebViewCommand>(
        make<PopinWebViewEvent>(PopinWebViewEvent::OPEN_POPIN_WEBVIEW, url, std::nullopt, width));
}

} // namespace b2c
