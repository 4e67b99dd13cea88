/*
 * Reads the two sides of the full screen and orders them when landscape is the default: 768 by
 * 1024 then gives width 1024, height 768.
 */
#include "mortise/core/stage/StageHelper.h"

namespace mortise {

double StageHelperIos::stageWidth() const {
    const QSize screen = m_stage->fullScreenSize();
    return m_defaultOrientationIsLandscape ? std::max(screen.width(), screen.height()) : screen.width();
}

double StageHelperIos::stageHeight() const {
    const QSize screen = m_stage->fullScreenSize();
    return m_defaultOrientationIsLandscape ? std::min(screen.width(), screen.height()) : screen.height();
}

} // namespace mortise
