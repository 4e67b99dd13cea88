#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QThread>

#include "configurator/b2c/frame/SplashScreen.h"
#include "visit/Visit.h"

TEST(Splash, EachScaleModeKeepsThePictureInTheMiddle) {
    using enum SplashScreen::ScaleMode;
    const auto place = [](auto mode) { return SplashScreen::place({2560, 1600}, {2048, 1536}, mode); };
    EXPECT_EQ(place(Zoom), QRect(-204, 0, 2457, 1536));
    EXPECT_EQ(place(Letterbox), QRect(0, 128, 2048, 1280));
    EXPECT_EQ(place(Stretch), QRect(0, 0, 2048, 1536));
    EXPECT_EQ(place(None), QRect(-256, -32, 2560, 1600));
}

// Time stands still until home is ready, however long the server takes.
TEST(Splash, StaysItsSecondWhileTheStartGoesOnBehindIt) {
    const auto visit = make<Visit>();
    SplashScreen::checkWaitTime = true;
    visit->start();
    bool isReady = false, slides = false;
    auto &modules = visit->context->moduleBus();
    modules.addEventListener(AirBrowseEvent::MODULE_READY, Handler{visit, [&] { isReady = true; }});
    modules.addEventListener(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN, Handler{visit, [&] { slides = true; }});
    for (const QDeadlineTimer patience(60000); !isReady && !patience.hasExpired(); QThread::msleep(1)) {
        QCoreApplication::processEvents();
        Clock::advance(0);
    }
    ASSERT_TRUE(isReady);

    visit->rest(950);
    EXPECT_FALSE(slides);
    visit->rest(100);
    EXPECT_TRUE(slides);
    EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
}
