#include "app/StartOptions.h"

#include <QCommandLineParser>

#include "configurator/air/core/application/AirConfiguratorVarsSingleton.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Files.h"

namespace app {

using namespace platform;

namespace {

[[noreturn]] void refuse(const QString &reason) {
    std::fprintf(stderr, "%s\n", qPrintable(reason));
    std::exit(2);
}

QSize readSize(const QString &text) {
    const QStringList parts = text.split(u'x');
    const QSize size = parts.size() == 2 ? QSize(parts[0].toInt(), parts[1].toInt()) : QSize();
    if (size.width() < 320 || size.height() < 240 || size.width() > 8192 || size.height() > 8192)
        refuse(QStringLiteral("--size wants something like 1280x800."));
    return size;
}

} // namespace

StartOptions::StartOptions(const QStringList &arguments) {
    QCommandLineParser parser;
    parser.setApplicationDescription(QStringLiteral("Builds a car together with its visitor."));
    parser.addHelpOption();
    const QString devices = DeviceProfile::names().join(QStringLiteral(", "));
    parser.addOptions({
        {QStringLiteral("server"), QStringLiteral("The configurator server."), QStringLiteral("address")},
        {QStringLiteral("device"), QStringLiteral("Plays one of: %1.").arg(devices), QStringLiteral("name")},
        {QStringLiteral("size"), QStringLiteral("Of the window, as 1280x800."), QStringLiteral("size")},
        {QStringLiteral("storage"), QStringLiteral("Where settings, texts and pictures are kept."),
         QStringLiteral("folder")},
        {QStringLiteral("picture"), QStringLiteral("Saves a picture of the first screen and ends."),
         QStringLiteral("file")},
    });
    parser.addPositionalArgument(QStringLiteral("address"),
                                 QStringLiteral("Opens a configuration: \"corvane:?confuri=LINK\" open"),
                                 QStringLiteral("[address action]"));
    parser.process(arguments);

    device = parser.value(QStringLiteral("device"));
    server = parser.value(QStringLiteral("server"));
    if (!server.isEmpty() && !server.endsWith(u'/')) server += u'/';
    storage = parser.value(QStringLiteral("storage"));
    picture = parser.value(QStringLiteral("picture"));
    addresses = parser.positionalArguments();
    if (!device.isEmpty() && !DeviceProfile::choose(device))
        refuse(QStringLiteral("--device is one of %1.").arg(devices));
    if (!server.isEmpty() && !QUrl(server).scheme().startsWith(u"http"))
        refuse(QStringLiteral("--server wants an address that begins with http."));
    size = parser.isSet(QStringLiteral("size")) ? readSize(parser.value(QStringLiteral("size")))
                                                : DeviceProfile::current().screen;
}

void StartOptions::apply() const {
    if (!storage.isEmpty()) {
        Files::setFolder(Files::Folder::Storage, storage);
        Files::setFolder(Files::Folder::Cache, storage + QStringLiteral("/cache"));
    }
    auto &settings = air::AirConfiguratorVarsSingleton::getInstance();
    settings.serverPath = server;
    settings.isWindowSizeGiven = !size.isEmpty();
    settings.launchArguments = addresses;
}

} // namespace app
