/*
 * Runs the four device wrappers against a played device, which is given a profile and ready
 * answers and which notes the calls it receives. A test sets the device up first, then makes the
 * wrappers, listens to them through a small collector and compares messages, results and noted
 * calls. The same wrapper is expected to behave differently on desktop, Android and iOS profiles.
 * The last test does without played answers and works with files in a temporary folder and a clock
 * moved by hand.
 */
#include <QImage>
#include <QTemporaryDir>

#include "platform/ane/QLDetection.h"
#include "platform/ane/QLNetwork.h"
#include "platform/ane/QLSettings.h"
#include "platform/ane/QLStorage.h"
#include "platform/core/Clock.h"
#include "platform/device/Files.h"
#include "support/PlayedDevice.h"

using namespace platform;
using support::PlayedDevice;

namespace {

// Collects the messages of one event type from one wrapper, in the order they come.
struct Messages : virtual Object {
    Messages(const Ref<EventDispatcher> &wrapper, QString type)
        : wrapper(wrapper)
        , type(std::move(type)) {}
    // The tests call initialize() straight after make(), so they rely on the listening having
    // begun by the time make() returns.
    void created() override {
        wrapper->addEventListener(type, Handler{this, [this](StatusEvent &event) { all << event.message; }});
    }
    // A strong reference: it keeps a wrapper alive that the test made in passing and holds nowhere
    // else.
    Ref<EventDispatcher> wrapper;
    QString type;
    QStringList all;
};

} // namespace

TEST(Extensions, ADesktopIsAskedNothingAndTheWrappersAnswerForIt) {
    const PlayedDevice device("desktop");
    const auto detection = make<QLDetection>();
    const auto heard = make<Messages>(detection, DetectionEvent::INIT);
    detection->initialize();
    EXPECT_EQ(detection->getLangCode(), "Default Desktop or Android value");
    // Both messages arrive as INIT events, so asking for the language code reports itself through
    // the same event as the initialization.
    EXPECT_EQ(heard->all, (QStringList{"com.quillon.ane.Detection : initialization DESKTOP : ok",
                                       "com.quillon.ane.Detection : getLangCode  DESKTOP : ok"}));
    EXPECT_EQ(make<QLStorage>()->getMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(make<QLNetwork>()->connectionTypeName(), "Connection type : unknown");
    // Stands last so that it covers all the wrappers used above: none of their answers came from
    // the device.
    EXPECT_EQ(device.services->calls, QStringList());
}

TEST(Extensions, AndroidIsReadyAtOnceAndHasNoSettings) {
    const PlayedDevice device("android-tablet");
    // The settings answer is laid ready although it must not be used. The null further down thus
    // comes from the wrapper and not from a lack of an answer.
    device.services->answers = {{"getRegionCode", "DK"}, {"getSettingsValueForKey", "fr_FR"}};
    const auto detection = make<QLDetection>();
    const auto settings = make<QLSettings>();
    const auto detected = make<Messages>(detection, DetectionEvent::INIT);
    const auto set = make<Messages>(settings, SettingsEvent::INIT);
    detection->initialize();
    settings->initialize();
    EXPECT_EQ(detection->getRegionCode(), "DK");
    EXPECT_TRUE(settings->getSettingsValueForKey("local").isNull());
    // Both lists are complete without any clock being moved, so the events came during the calls.
    // Since the lists are joined, the order between the two wrappers isn't tested.
    EXPECT_EQ(detected->all + set->all,
              (QStringList{"com.quillon.ane.Detection : initialization ANDROID",
                           "com.quillon.ane.Settings : initialization DESKTOP : ok"}));
    EXPECT_EQ(device.services->calls, (QStringList{"detectionLogTest", "getRegionCode"}));
}

TEST(Extensions, TheConnectionIsReadAsEachSystemTellsIt) {
    using enum ConnectionType;
    const auto interfaces = [](const QList<NetworkInterface> &all) { return QVariant::fromValue(all); };
    // The cases differ in name and activity alone; the remaining members get the same values
    // throughout.
    const auto named = [](const char *name, bool active) {
        return NetworkInterface{name, {}, -1, active, {}, {}};
    };
    // Android is judged by a type name, where another known kind of connection counts as NONE and
    // no answer as UNKNOWN. iOS is judged by its interfaces: inactive ones don't count, an active
    // "pdp_ip0" wins over an active "en0", and no answer means NONE.
    const std::tuple<const char *, QVariant, ConnectionType> cases[]{
        {"android-phone", "WIFI", WIFI},
        {"android-phone", "MOBILE", CELLULAR},
        {"android-phone", "BLUETOOTH", NONE},
        {"android-phone", {}, UNKNOWN},
        {"ios-phone", interfaces({named("en0", true), named("pdp_ip0", true)}), CELLULAR},
        {"ios-phone", interfaces({named("en1", true), named("pdp_ip0", false)}), WIFI},
        {"ios-phone", interfaces({named("en0", false), named("lo0", true)}), NONE},
        {"ios-phone", {}, NONE},
    };
    for (const auto &[profile, answer, type] : cases) {
        const PlayedDevice device(profile);
        // The answer is laid under both names, so the table needn't say which of the two calls a
        // profile makes.
        device.services->answers = {{"getConnectivityTypeName", answer}, {"getInterfaces", answer}};
        EXPECT_EQ(make<QLNetwork>()->connectionType(), type) << profile;
    }
}

TEST(Extensions, StatusesBecomeEventsUntilTheWrapperIsDisposed) {
    const PlayedDevice device("ios-tablet");
    const auto network = make<QLNetwork>();
    // Has two duties. It shows whether a storage wrapper passes on a status type that isn't its
    // own, and it is the object to which the handlers below are bound, so it must live as long as
    // they are needed.
    const auto foreign = make<Messages>(make<QLStorage>(), DetectionEvent::INIT);
    QList<std::optional<ConnectionType>> types;
    for (const QString &type : {NetworkEvent::CHANGE, NetworkEvent::ERROR})
        network->addEventListener(
            type, Handler{foreign, [&](NetworkEvent &event) { types << event.connectionType; }});

    const auto &status = device.services->status;
    status.dispatch(NetworkEvent::CHANGE, "Wifi");
    status.dispatch(NetworkEvent::CHANGE, "Radio");
    status.dispatch(NetworkEvent::ERROR, "Wifi");
    status.dispatch(DetectionEvent::INIT, "ready");
    network->dispose();
    status.dispatch(NetworkEvent::CHANGE, "None");
    // Five statuses leave three entries. An unknown word becomes UNKNOWN, an error carries no type
    // even when its text is "Wifi", the INIT status is none of this listener's types, and the last
    // one comes after dispose().
    EXPECT_EQ(types, (decltype(types){ConnectionType::WIFI, ConnectionType::UNKNOWN, std::nullopt}));
    EXPECT_TRUE(foreign->all.isEmpty());
    EXPECT_THROW(network->findInterfaces(), Error);
}

TEST(Extensions, OurOwnServicesGetReadyLaterAndKeepPictures) {
    const PlayedDevice device("ios-tablet");
    ExtensionContext::setProvider({});
    // From here time moves when the test says so, which lets it look at the state before and after
    // a single frame.
    Clock::takeOver();
    const QTemporaryDir folder;
    // The folder setting is shared by the whole program, so the old value is kept and put back at
    // the end. The checks in between don't leave the test when they fail, so that line is still
    // reached.
    const QString cacheBefore = Files::folder(Files::Folder::Cache);
    Files::setFolder(Files::Folder::Cache, folder.path());

    const auto storage = make<QLStorage>();
    const auto ready = make<Messages>(storage, StorageEvent::INIT);
    const auto errors = make<Messages>(storage, StorageEvent::ERROR);
    storage->initialize();
    EXPECT_EQ(ready->all.size(), 0);
    Clock::advance(Clock::FRAME);
    EXPECT_EQ(ready->all.size(), 1);

    QImage picture(2, 2, QImage::Format_RGB32);
    picture.fill(Qt::red);
    // The name tries to climb out of the cache folder. That the flush below removes the file shows
    // that it landed where the flush reaches.
    const QString path = storage->addBytesToCache("../car", picture);
    EXPECT_TRUE(storage->isFileExists(path));
    storage->flushCacheDirectory();
    EXPECT_FALSE(storage->isFileExists(path));
    // Without a picture there is an empty path and one ERROR event, not an exception.
    EXPECT_EQ(storage->addBytesToCache("none", {}), "");
    EXPECT_EQ(errors->all.size(), 1);
    Files::setFolder(Files::Folder::Cache, cacheBefore);
}
