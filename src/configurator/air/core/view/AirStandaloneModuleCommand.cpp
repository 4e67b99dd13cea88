/*
 * Opens the configuration of the model key in the settings, then lays a frame rate display over
 * the stage. The display counts its own ENTER_FRAME events and needs no further calls.
 */
#include "configurator/air/core/view/AirStandaloneModuleCommand.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

namespace {

// Shows an average over at least a second, not the time of a single frame. It lets input through
// to the module below.
class FrameRateMonitor : public MortiseSprite {
public:
    static constexpr double WIDTH = 48, HEIGHT = 20;

    void created() override {
        MortiseSprite::created();
        addChild(MortiseAssetsManager::getInstance().getBitmapBackground(
            0xFF000000 | AirColorConst::GREY_ULTRA_DARK, WIDTH, HEIGHT));
        m_label->setWidth(WIDTH);
        m_label->setHeight(HEIGHT);
        addChild(m_label);
        setMouseEnabled(false);
        setMouseChildren(false);
        addEventListener(StageEvent::ENTER_FRAME, Handler{this, &FrameRateMonitor::count});
    }

private:
    void count() {
        ++m_frames;
        const double elapsed = Clock::now() - m_since;
        if (elapsed < 1000) return;
        // 61 frames in 1017 milliseconds give 59.98, shown as "60 fps".
        m_label->setText(u"%1 fps"_s.arg(qRound(m_frames * 1000 / elapsed)));
        m_label->setTextColor(AirColorConst::WHITE);
        m_frames = 0;
        m_since = Clock::now();
    }

    const Ref<TextField> m_label = make<TextField>();
    double m_since = Clock::now();
    int m_frames = 0;
};

} // namespace

void AirStandaloneModuleCommand::execute() {
    m_service->initConfiguration(ConfiguratorVarsSingleton::getInstance().modelKey);

    const auto &assets = MortiseAssetsManager::getInstance();
    const auto monitor = make<FrameRateMonitor>();
    // The place is worked out once, from the stage's size at this moment: on a stage of 1280 by
    // 800 it is 1232, 780.
    monitor->setX(assets.stageWidth() - FrameRateMonitor::WIDTH);
    monitor->setY(assets.stageHeight() - FrameRateMonitor::HEIGHT);
    assets.stage()->addChild(monitor);
}

} // namespace air
