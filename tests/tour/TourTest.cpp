#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDir>
#include <QTemporaryDir>
#include <QThread>

#include "configurator/air/core/application/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/visualization/VisualizationEvents.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/application/B2CNexilContext.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "demo/car/CarPictures.h"
#include "demo/server/DemoServer.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Files.h"
#include "platform/input/InputTranslator.h"

// A visitor's first minute: the application starts, the car turns, a pop-in opens and closes. It runs in real
// time beside a running demo server, and keeps a picture of each screen.

using namespace b2c;

namespace {

constexpr int PATIENCE = 180000; // milliseconds: the machine may be busy, and draws the cars itself

struct Visit : public virtual Object {
    Visit() {
        // Ready before the application asks for it: it doesn't wait long for its first picture.
        demo::car::drawExterior({.shape = demo::car::BodyShape::Crossover}, 0, {64, 64},
                                demo::car::Background::Transparent);
        const QString device = qEnvironmentVariable("TOUR_DEVICE", "desktop");
        DeviceProfile::choose(device);
        Files::setFolder(Files::Folder::Storage, folder.path());
        Files::setFolder(Files::Folder::Cache, folder.path() + "/cache");
        EXPECT_TRUE(server.start());
        AirConfiguratorVarsSingleton::getInstance().serverPath = server.address() + '/';
        pictures = QDir::current().filePath("pictures/" + device);
        QDir().mkpath(pictures);

        context = make<B2CNexilContext>(stage);
        context->moduleBus().addEventListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                              Handler{this, [this] { ++slides; }});
        context->moduleBus().addEventListener(AirImagesVisualizationEvent::EXTERNAL_IMAGES_COMPLETE,
                                              Handler{this, [this] { carIsComplete = slides > 0; }});
    }
    ~Visit() override { context->dispose(); }

    template <class Condition> bool waitFor(Condition condition) {
        const double end = Clock::now() + PATIENCE;
        while (!condition() && Clock::now() < end) {
            QCoreApplication::processEvents();
            QThread::msleep(2);
        }
        return condition();
    }
    void rest(double milliseconds) {
        const double end = Clock::now() + milliseconds;
        waitFor([=] { return Clock::now() >= end; });
    }

    // The first view of a class, looked for in depth.
    template <class View> Ref<View> find(const Ref<DisplayObjectContainer> &inside = {}) {
        const auto container = inside ? inside : Ref<DisplayObjectContainer>(stage);
        if (const auto found = container.as<View>()) return found;
        for (const auto &child : container->children())
            if (const auto deeper = child.as<DisplayObjectContainer>())
                if (const auto found = find<View>(deeper)) return found;
        return {};
    }

    QImage see(const QString &name) {
        QImage image(stage->stageWidth(), stage->stageHeight(), QImage::Format_RGB32);
        stage->paint(image, image.rect());
        image.save(u"%1/%2.png"_s.arg(pictures, name));
        return image;
    }
    void tap(const Ref<IDisplayObject> &object) {
        const QPointF point = object->localToGlobal(object->getBounds().center());
        input->press(point);
        input->release(point);
    }
    void drag(QPointF from, QPointF way) {
        input->press(from);
        for (int step = 1; step <= 10; ++step) {
            input->move(from + way * step / 10);
            rest(20);
        }
        input->release(from + way);
    }

    QTemporaryDir folder;
    demo::DemoServer server{{SOURCE_DIR}};
    Ref<Stage> stage = make<Stage>(QSize(1280, 800));
    Ref<InputTranslator> input = make<InputTranslator>(stage);
    Ref<B2CNexilContext> context;
    QString pictures;
    int slides = 0;
    bool carIsComplete = false; // all its pictures are there
};

// How much of two pictures differs, from 0 to 1.
double difference(const QImage &a, const QImage &b) {
    int changed = 0, seen = 0;
    for (int y = 0; y < a.height(); y += 8)
        for (int x = 0; x < a.width(); x += 8, ++seen) changed += a.pixel(x, y) != b.pixel(x, y);
    return double(changed) / seen;
}

} // namespace

TEST(Tour, a_visitors_first_minute) {
    const auto visit = make<Visit>();
    ASSERT_TRUE(visit->waitFor([&] { return visit->slides > 0; })) << "the first screen never came";
    const auto home = visit->find<B2CHomeView>();
    const auto footer = visit->find<B2CHomeFooterView>();
    ASSERT_TRUE(home);
    ASSERT_TRUE(visit->waitFor([&] { return footer->isVisible() && home->title()->alpha() == 1; }));
    ASSERT_TRUE(visit->waitFor([&] { return visit->carIsComplete; }));
    visit->rest(600);
    const QImage still = visit->see("1-home");

    visit->drag({640, 450}, {-300, 0});
    visit->rest(800);
    const QImage turned = visit->see("2-turned");
    EXPECT_GT(difference(still, turned), 0.1) << "the car did not turn";

    visit->tap(footer->wrapper()->button());
    ASSERT_TRUE(visit->waitFor([&] { return static_cast<bool>(visit->find<AirPopInCoreView>()); }));
    visit->rest(600);
    const QImage asked = visit->see("3-pop-in");
    EXPECT_GT(difference(turned, asked), 0.3);

    visit->tap(visit->find<AirPopInControlsButton>());
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<AirPopInCoreView>(); }));
    visit->see("4-home-again");
}
