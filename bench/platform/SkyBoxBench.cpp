/*
 * Times one frame of a sky box, drawn in software with 1, 2 or 4 threads, or by the GPU. Both go
 * through lookAround(), so they get the same kind of faces and the same path.
 */
#include <benchmark/benchmark.h>

#include <QRandomGenerator>

#include "platform/skybox/GpuSkyBox.h"
#include "platform/skybox/SoftwareSkyBox.h"

using namespace platform;

namespace {

// One frame of a look that wanders over faces, edges and corners: 1920 × 1080, from faces of 1024 × 1024.
void lookAround(benchmark::State &state, const Ref<SkyBox> &box) {
    if (!box) return state.SkipWithError("no OpenGL without a display: try xvfb-run");
    SkyBox::Faces faces;
    for (QImage &face : faces) {
        face = QImage(1024, 1024, QImage::Format_RGB32);
        // Rows of 1024 four-byte pixels have no padding, so the face can be filled as one array.
        // The mask sets the top byte to 0xFF, as Format_RGB32 expects.
        std::generate_n(reinterpret_cast<QRgb *>(face.bits()), 1024 * 1024,
                        [] { return QRandomGenerator::global()->generate() | 0xFF000000; });
    }
    box->setFaces(faces);
    QImage picture(1920, 1080, QImage::Format_RGB32);
    double yaw = 0;
    // An untimed first frame, which takes the one-off work after setFaces().
    box->render({yaw, 0, 1050}, picture);
    for (auto _ : state) {
        yaw += 0.05;
        box->render({yaw, std::sin(yaw * 0.7), 1050}, picture);
    }
}

void SkyBoxInSoftware(benchmark::State &state) { lookAround(state, make<SoftwareSkyBox>(state.range(0))); }
BENCHMARK(SkyBoxInSoftware)
    ->ArgName("threads")
    ->Arg(1)
    ->Arg(2)
    ->Arg(4)
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

void SkyBoxOnGpu(benchmark::State &state) { lookAround(state, GpuSkyBox::create()); }
BENCHMARK(SkyBoxOnGpu)->UseRealTime()->Unit(benchmark::kMillisecond);

} // namespace
