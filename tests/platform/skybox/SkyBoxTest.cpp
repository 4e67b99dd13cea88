/*
 * Renders a sky box and compares it pixel by pixel with a picture computed straight from the
 * camera's rays. colourOf() gives each direction a colour; photograph() paints it for a camera,
 * and world() uses that to make the six faces. What an engine shows of these faces must then match
 * a photograph of the same view, and both engines must match each other.
 */
#include "platform/skybox/GpuSkyBox.h"
#include "platform/skybox/SoftwareSkyBox.h"

using namespace platform;

namespace {

constexpr QSize PICTURE(203, 150); // no multiple of anything
const SkyCamera CAMERAS[] = {{0, 0, 110},      {0.8, -0.6, 110},     {2.4, 0.62, 200},
                             {-2.3, 0.3, 400}, {0.3, M_PI / 2, 110}, {4, -M_PI / 2, 110}};

// A world whose colour tells the direction, and changes fast enough for a texel's error to show.
QRgb colourOf(QVector3D ray) {
    ray.normalize();
    // Stays within a channel: 127.5 - 127 = 0.5 rounds to 1, and 127.5 + 127 = 254.5 to 255.
    const auto wave = [](float along) { return qRound(127.5 + 127 * std::sin(6 * along)); };
    return qRgb(wave(ray.x()), wave(ray.y()), wave(ray.z()));
}

QImage photograph(const SkyCamera &camera, QSize size) {
    const auto rays = camera.rays(size);
    QImage picture(size, QImage::Format_RGB32);
    // The half steps send each ray through the middle of its pixel.
    for (int y = 0; y < size.height(); ++y)
        for (int x = 0; x < size.width(); ++x)
            picture.setPixel(x, y, colourOf(rays.corner + rays.right * (x + 0.5) + rays.down * (y + 0.5)));
    return picture;
}

SkyBox::Faces world() {
    // 32 is half of 64, so each face spans 90 degrees and six of them close the cube.
    const auto face = [](double yaw, double pitch) { return photograph({yaw, pitch, 32}, {64, 64}); };
    return {face(0, 0),         face(M_PI / 2, 0), face(M_PI, 0),
            face(-M_PI / 2, 0), face(0, M_PI / 2), face(0, -M_PI / 2)};
}

QImage seen(SkyBox &box, const SkyCamera &camera) {
    QImage picture(PICTURE, QImage::Format_RGB32);
    // A colour to stand out where the engine leaves a pixel unpainted.
    picture.fill(Qt::magenta);
    box.render(camera, picture);
    return picture;
}

// The largest difference of one channel of one pixel.
int distance(const QImage &a, const QImage &b) {
    int most = 0;
    // Reads b by the size of a, so both need the same size and format.
    for (qsizetype i = 0; i < a.sizeInBytes(); ++i)
        most = std::max(most, std::abs(a.constBits()[i] - b.constBits()[i]));
    return most;
}

TEST(SkyBox, ShowsTheWorldAsItIsAcrossEdgesAndCorners) {
    const auto box = make<SoftwareSkyBox>();
    box->setFaces(world());
    for (const SkyCamera &camera : CAMERAS)
        EXPECT_LE(distance(seen(*box, camera), photograph(camera, PICTURE)), 4) << camera.yaw;
}

TEST(SkyBox, FacesMayBeMissingOrOfOtherSizes) {
    SkyBox::Faces faces;
    for (QImage &face : faces) face = QImage(10, 10, QImage::Format_RGB888);
    faces[SkyBox::Back] = {};
    faces[SkyBox::Left] = QImage(3, 7, QImage::Format_RGB888);
    faces[SkyBox::Left].fill(Qt::red);
    faces[SkyBox::Right].fill(Qt::green);
    const auto box = make<SoftwareSkyBox>();
    // Pixel (100, 75) lies near the middle of 203 by 150, so it shows the face the camera turns
    // to.
    const auto middle = [&](double yaw) { return seen(*box, {yaw, 0, 100}).pixel(100, 75); };
    EXPECT_EQ(middle(0), SkyBox::GROUND);
    box->setFaces(faces);
    EXPECT_EQ(middle(M_PI / 2), 0xFF00FF00);
    EXPECT_EQ(middle(M_PI), SkyBox::GROUND);
    EXPECT_EQ(middle(-M_PI / 2), 0xFFFF0000);
}

TEST(SkyBox, BothEnginesShowTheSamePicture) {
    const auto gpu = GpuSkyBox::create();
    // With EXPECT_GPU set the test fails instead of being skipped.
    if (!gpu && !qEnvironmentVariableIsSet("EXPECT_GPU")) GTEST_SKIP() << "no OpenGL without a display";
    ASSERT_TRUE(gpu);
    const auto software = make<SoftwareSkyBox>();
    auto faces = world();
    for (int set = 0; set < 2; ++set) {
        gpu->setFaces(faces);
        software->setFaces(faces);
        for (const SkyCamera &camera : CAMERAS)
            EXPECT_LE(distance(seen(*gpu, camera), seen(*software, camera)), 4) << camera.yaw;
        // The second round swaps red and blue, so an engine that kept its first faces would
        // differ.
        for (QImage &face : faces) face = face.rgbSwapped();
    }
}

} // namespace
