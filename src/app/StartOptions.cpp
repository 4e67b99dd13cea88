/*
 * Turns the command line into checked options, then hands them to the settings that the
 * application reads. The constructor parses, and ends the process with code 2 at the first value
 * that it refuses. apply then writes the result into the shared singletons and the file folders,
 * so it has to run before anything reads those.
 */
#include "app/StartOptions.h"

#include <QCommandLineParser>

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/standalone/StandaloneBindings.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Files.h"

namespace app {

using namespace platform;

namespace {

[[noreturn]] void refuse(const QString &reason) {
    std::fprintf(stderr, "%s\n", qPrintable(reason));
    std::exit(2);
}

// Text that isn't a number counts as 0, and a wrong number of parts gives the invalid size of -1
// by -1, so the range check refuses both: "1280x" fails as 1280 by 0.
QSize readSize(const QString &text) {
    const QStringList parts = text.split(u'x');
    const QSize size = parts.size() == 2 ? QSize(parts[0].toInt(), parts[1].toInt()) : QSize();
    if (size.width() < 320 || size.height() < 240 || size.width() > 8192 || size.height() > 8192)
        refuse(u"--size wants something like 1280x800."_s);
    return size;
}

} // namespace

StartOptions::StartOptions(const QStringList &arguments) {
    QCommandLineParser parser;
    parser.setApplicationDescription(u"Builds a car together with its visitor."_s);
    parser.addHelpOption();
    const QString devices = DeviceProfile::names().join(u", "_s);
    const QStringList modules = b2c::standaloneModuleNames();
    parser.addOptions({
        {u"server"_s, u"The configurator server."_s, u"address"_s},
        {u"device"_s, u"Plays one of: %1."_s.arg(devices), u"name"_s},
        {u"size"_s, u"Of the window, as 1280x800."_s, u"size"_s},
        {u"storage"_s, u"Where settings, texts and pictures are kept."_s, u"folder"_s},
        {u"module"_s, u"Shows one module alone: %1."_s.arg(modules.join(u", "_s)), u"name"_s},
        {u"model"_s, u"The car of that module; else the first of the range."_s, u"key"_s},
        {u"picture"_s, u"Saves a picture of the first screen and ends."_s, u"file"_s},
    });
    parser.addPositionalArgument(u"address"_s, u"Opens a configuration: \"corvane:?confuri=LINK\" open"_s,
                                 u"[address action]"_s);
    // Ends the process itself on --help or an unknown option, so the lines below see only known
    // ones.
    parser.process(arguments);

    device = parser.value(u"device"_s);
    server = parser.value(u"server"_s);
    // An empty server stays empty, so that the check for --module below still finds it missing.
    if (!server.isEmpty() && !server.endsWith(u'/')) server += u'/';
    storage = parser.value(u"storage"_s);
    picture = parser.value(u"picture"_s);
    module = parser.value(u"module"_s);
    model = parser.value(u"model"_s);
    addresses = parser.positionalArguments();
    // Besides checking the name this picks the profile, so it has to come before
    // DeviceProfile::current() is asked for the default size.
    if (!device.isEmpty() && !DeviceProfile::choose(device)) refuse(u"--device is one of %1."_s.arg(devices));
    // Lets https pass as well, since only the beginning of the scheme is compared.
    if (!server.isEmpty() && !QUrl(server).scheme().startsWith(u"http"))
        refuse(u"--server wants an address that begins with http."_s);
    if (!module.isEmpty() && !modules.contains(module))
        refuse(u"--module is one of %1."_s.arg(modules.join(u", "_s)));
    if (!module.isEmpty() && server.isEmpty()) refuse(u"--module needs --server."_s);
    size = parser.isSet(u"size"_s) ? readSize(parser.value(u"size"_s)) : DeviceProfile::current().screen;
}

void StartOptions::apply() const {
    if (!storage.isEmpty()) {
        Files::setFolder(Files::Folder::Storage, storage);
        Files::setFolder(Files::Folder::Cache, storage + u"/cache"_s);
    }
    auto &settings = air::AirConfiguratorVarsSingleton::getInstance();
    settings.serverPath = server;
    // True also for a size that came from the device profile and not from --size.
    settings.isWindowSizeGiven = !size.isEmpty();
    settings.launchArguments = addresses;
    settings.standaloneModule = module;
    common::ConfiguratorVarsSingleton::getInstance().modelKey = model;
}

} // namespace app
