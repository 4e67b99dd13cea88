#include <QGuiApplication>
#include <QScreen>

#include "app/FirstScreenPicture.h"
#include "app/OpenedAddresses.h"
#include "app/StartOptions.h"
#include "configurator/b2c/application/B2CNexilContext.h"
#include "platform/window/Window.h"

using namespace platform;

int main(int argc, char **argv) {
    QGuiApplication application(argc, argv);
    application.setApplicationName(u"corvane-configurator"_s);
    application.setApplicationDisplayName(u"Configurator"_s);

    const app::StartOptions options(application.arguments());
    options.apply();

    const auto stage =
        make<Stage>(options.size.isEmpty() ? application.primaryScreen()->availableSize() : options.size);
    const auto window = make<Window>(stage);
    if (!options.size.isEmpty()) stage->setFullScreenSize(options.size); // it plays the screen
    window->open();
    const auto context = make<b2c::B2CNexilContext>(stage);

    app::OpenedAddresses addresses(
        context->injector().get<air::IAirApplicationStateModel>().as<b2cphone::AirApplicationStateModel>());
    application.installEventFilter(&addresses);

    Ref<app::FirstScreenPicture> picture;
    if (!options.picture.isEmpty())
        picture = make<app::FirstScreenPicture>(stage, context->moduleBus(), options.picture);
    return application.exec();
}
