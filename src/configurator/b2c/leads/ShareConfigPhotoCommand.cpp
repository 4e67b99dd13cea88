/*
 * Saves a picture of the car to the photo album, either drawn from the view on screen or fetched
 * from the rendering server. execute() tries turnedCar() first and falls back to loadRendered(),
 * whose bytes are decoded in a second asynchronous step. Both ways lead to save(), which tells the
 * outcome in a pop-in. A failed load or decoding leads to notRendered(), which offers another try.
 */
#include "configurator/b2c/leads/ShareConfigPhotoCommand.h"

#include <QDir>

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/leads/ShareCommands.h"
#include "mortise/core/net/PictureDecoder.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/PhotoAlbum.h"

namespace b2c {

constexpr int PATIENCE = 60'000; // milliseconds, for the rendering server

void ShareConfigPhotoCommand::execute() {
    // Without a folder for the album there is nowhere to save, so nothing is loaded, shown or
    // counted.
    if (PhotoAlbum::folder().isEmpty()) return;
    dispatchToModules<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE, std::nullopt,
                                              IAirTooltipList::Items(), false);
    if (const auto car = turnedCar()) {
        const auto &assets = MortiseAssetsManager::getInstance();
        // This picture takes the size of the stage, whereas the server is asked for 1024 by 768.
        const auto pixels = make<BitmapData>(toInt(assets.stageWidth()), toInt(assets.stageHeight()), false);
        pixels->draw(car);
        save(pixels->image());
    } else if (!loadRendered()) {
        return;
    }
    // Counted once the picture is drawn or its request is under way, whether or not it arrives. A
    // retry goes straight to loadRendered() and is not counted again.
    trackShare(AirLeadsConst::SHARE_PHOTO);
}

// Searches depth first, the container itself before its children, and returns the first car found.
// The container must not be null, since its children are read.
static Ref<AirVisualizationTouchView> carIn(const Ref<DisplayObjectContainer> &container) {
    if (const auto car = container.as<AirVisualizationTouchView>()) return car;
    for (const auto &child : container->children())
        if (const auto inner = child.as<DisplayObjectContainer>())
            if (const auto car = carIn(inner)) return car;
    return {};
}

// From outside or inside, without all that lies around and over it.
Ref<AirVisualizationTouchView> ShareConfigPhotoCommand::turnedCar() const {
    if (DeviceProfile::current().isPhone ||
        m_browseModel->currentModuleOrigin() != AirModuleOrigin::VISUALIZATION ||
        m_pictures->isCarIncomplete())
        return {};
    const auto car = carIn(m_rootView->moduleLayer().as<DisplayObjectContainer>());
    // A view that is not ready counts as none, so execute() turns to the server.
    return car && car->isReady() ? car : nullptr;
}

bool ShareConfigPhotoCommand::loadRendered() {
    const auto &version = m_coreModel->currentVCD;
    if (!version || !version->vcdLine) return false;
    VistrelVo look{.width = 1024, .height = 768};
    if (m_coreModel->decorEnabled()) look.decorDatabaseId = m_coreModel->getCurrentDecorDatabaseId();
    auto request = ImageURLRequestHelper::getEquipmentExternalURLRequest(version->vcdLine, look);
    if (!request) return false;
    request->timeout = PATIENCE;
    request->kind = LoadKind::Picture;

    // Matched by release() in save() or notRendered(): the callbacks below use this command after
    // execute() has returned.
    detain();
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    const auto loader = make<HttpLoader>();
    // Bytes that arrive but can't be decoded give a null picture, which is handled like a failed
    // load.
    loader->complete.add(Handler{this, [this](const QByteArray &bytes) {
                                     decodePicture(
                                         bytes, Handler{this, [this](const QImage &picture, const QString &) {
                                                            picture.isNull() ? notRendered() : save(picture);
                                                        }});
                                 }});
    const Handler failed{this, &ShareConfigPhotoCommand::notRendered};
    loader->ioError.add(failed);
    loader->securityError.add(failed);
    loader->load(*request);
    return true;
}

void ShareConfigPhotoCommand::notRendered() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    show(AirPopInHelper::createCallFailedPopInVo(answer([this] { loadRendered(); }), answer([] {})));
    release();
}

// A desktop has no album that one opens: there it is a folder like any other.
QString ShareConfigPhotoCommand::whereItIs() {
    if (!DeviceProfile::current().isDesktop()) return text(u"nexil.b2c.footer.share.save.confirm"_s);
    // Escaping turns an & or < in the folder's name into an entity, so that it can't be read as
    // markup in the message.
    return text(u"nexil.b2c.footer.share.save.confirm.folder"_s)
        .replace(u"[folder]"_s, QDir::toNativeSeparators(PhotoAlbum::folder()).toHtmlEscaped());
}

void ShareConfigPhotoCommand::save(const QImage &picture) {
    // A failed save takes the same way out as a good one: just the text differs, and no second try
    // is offered.
    const bool isSaved = PhotoAlbum::add(picture);
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    show(AirPopInHelper::createPopInMessageVo(text(u"nexil.b2c.footer.share.save"_s),
                                              isSaved ? whereItIs()
                                                      : text(u"nexil.b2c.footer.share.save.error"_s)));
    release();
}

} // namespace b2c
