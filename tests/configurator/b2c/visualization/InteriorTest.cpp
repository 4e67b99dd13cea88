/*
 * Looks around inside the car: turning by finger, zooming, and the cases in which the view goes
 * back to its starting angle. The fixture enters the 360° step and waits for the pictures, but
 * leaves the visit outside, so a test calls swap() before it touches the interior. Results are
 * read from the camera as yaw and pitch in whole degrees and as a focal length, 560 at rest and
 * 800 zoomed in.
 */
#include "Step.h"

#include <QtMath>

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/internalvisualization/AirBrumeSkyBoxView.h"
#include "configurator/air/internalvisualization/AirKaleoSkyBoxView.h"
#include "platform/device/Files.h"

namespace {

using Images = AirImagesVisualizationEvent;
constexpr QPointF MIDDLE(512, 384);

class Interior : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(step->enter() && step->loadsAll()); }
    void drag(double x, double y) { step->screen.drag(MIDDLE, MIDDLE + QPointF(x, y), 3); }
    void doubleTap() {
        step->screen.twice(MIDDLE);
        step->rest(400);
    }
    QPoint degrees() {
        const SkyCamera camera = step->interior()->camera();
        return QPointF(qRadiansToDegrees(camera.yaw), qRadiansToDegrees(camera.pitch)).toPoint();
    }

    const Ref<Step> step = make<Step>();
};

TEST_F(Interior, FollowsTheFingerAndIsFoundAsItWasLeft) {
    step->swap();
    ASSERT_TRUE(step->interior().is<AirBrumeSkyBoxView>() && step->loadsAll());
    EXPECT_EQ(degrees(), QPoint(0, -30));
    const QImage start = step->car();
    drag(-300, 200);
    // Ten pixels make one degree here: 300 to the left turn the yaw to 30, and 200 down raise the
    // pitch from -30 to -10. The four drags that follow would add 120 degrees, but the pitch is
    // held at 90.
    EXPECT_EQ(degrees(), QPoint(30, -10));
    EXPECT_GT(support::differing(start, step->car()), 10000);
    for (int i = 0; i < 4; ++i) drag(0, 300);
    EXPECT_EQ(degrees(), QPoint(30, 90));

    doubleTap();
    EXPECT_DOUBLE_EQ(step->interior()->camera().focal, 800);
    ASSERT_TRUE(step->goTo(AirModuleOrigin::B2C_HOME) && step->goTo(AirModuleOrigin::VISUALIZATION));
    EXPECT_FALSE(step->interior());
    step->swap();
    EXPECT_EQ(degrees(), QPoint(30, 90));
    EXPECT_DOUBLE_EQ(step->interior()->camera().focal, 560);
}

TEST_F(Interior, TwoFingersZoomWithinBoundsAndNewPicturesZoomOut) {
    step->swap();
    ASSERT_TRUE(step->loadsAll());
    const auto view = step->interior();
    view->touchBegin(1, 400, 400);
    view->touchBegin(2, 500, 400);
    // The fingers go from 100 to 500 apart. Five times 560 would be 2800, so the result shows the
    // upper bound of 800.
    view->touchMove(2, 900, 400);
    view->touchEnd(2);
    view->touchEnd(1);
    EXPECT_TRUE(view->zoomActive());
    EXPECT_DOUBLE_EQ(view->camera().focal, 800);
    ASSERT_TRUE(step->choose("DUNE") && step->loadsAll());
    step->rest(400);
    EXPECT_FALSE(view->zoomActive());
    EXPECT_DOUBLE_EQ(view->camera().focal, 560);
}

TEST_F(Interior, InTheCustomizationItReturnsToItsStartAndSaysSo) {
    step->swap();
    step->get<IAirBrowseModel>()->setCurrentViewOrigin(AirModuleViewOrigin::VISUALIZATION_CUSTOMIZATION);
    step->note({Images::VISUALIZATION_TOUCH_BEGIN, Images::VISUALIZATION_BOOKMARK_RESULT});
    drag(-300, 200);
    step->rest(600);
    EXPECT_EQ(degrees(), QPoint(0, -30));
    EXPECT_EQ(step->events,
              (QStringList{Images::VISUALIZATION_TOUCH_BEGIN, Images::VISUALIZATION_BOOKMARK_RESULT}));
}

TEST_F(Interior, TurnsBackToTheSeatsWhoseUpholsteryIsChosen) {
    step->swap();
    // Leaves the view at another angle before going outside. Without this the last check would
    // pass even if the view were merely found as it was left.
    drag(-300, 200);
    step->swap();
    step->context->moduleBus().dispatchEvent( // from outside
        AirBrowseShortcut::browseToView(AirModuleViewOrigin::VISUALIZATION_SADDLERY));
    step->rest(2000);
    ASSERT_TRUE(step->interior());
    EXPECT_EQ(degrees(), QPoint(0, -30));
}

TEST_F(Interior, TheGpuDrawsWhereItIsAskedForAndCanBeHad) {
    QByteArray settings = Files::read(Files::Folder::Storage, "config.xml");
    settings.replace("<useKaleoInteriorVisu>false", "<useKaleoInteriorVisu>true");
    // Has to come before swap(), since the kind of view is settled when the interior is opened.
    step->get<AirConfigXmlManager>()->initializeFromXml(XmlNode::parse(settings));
    step->swap();
    ASSERT_TRUE(step->loadsAll());
    // With EXPECT_GPU set, a machine on which the GPU view does not come up fails the test.
    // Elsewhere GpuSkyBox::create() decides, and without a GPU the other view has to stand in.
    const bool hasGpu = qEnvironmentVariableIsSet("EXPECT_GPU") || GpuSkyBox::create();
    ASSERT_EQ(step->interior().is<AirKaleoSkyBoxView>(), hasGpu);
    EXPECT_EQ(degrees(), QPoint(0, -30));
    EXPECT_NEAR(step->interior()->camera().focal, 560, 2);
    const QImage start = step->car();
    drag(-300, 200);
    EXPECT_GT(support::differing(start, step->car()), 10000);
    if (!hasGpu) return;

    step->see("360-inside-gpu");
    // The same drag turns this view by 26 and 17 degrees, not by 30 and 20 as in the other one.
    EXPECT_EQ(degrees(), QPoint(26, -13));
    doubleTap();
    drag(100, 100);
    EXPECT_EQ(degrees(), QPoint(26, -13)) << "zoomed in, it does not turn";
}

TEST(InteriorAlone, OpensItsOwnModelAndAsksForItsCube) {
    const auto visit = make<Visit>(VisitOptions{.module = "interior", .model = "MIREN"});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION));
    EXPECT_NE(visit->screen.pixel(512, 20), SkyBox::GROUND);
    EXPECT_EQ(visit->texts(visit->find<AirAbstractSkyBoxView>()), QStringList());
}

} // namespace
