#pragma once

#include "platform/display/Stage.h"

namespace mortise {

// Tells the assets manager how large the usable screen is.
class IStageHelper : public virtual Object {
public:
    virtual double stageWidth() const = 0;
    virtual double stageHeight() const = 0;
    virtual void setStage(const Ref<Stage> &stage) = 0;
    virtual bool defaultOrientationIsLandscape() const = 0;
    virtual void setDefaultOrientationIsLandscape(bool landscape) = 0;
};

class StageHelperBase : public IStageHelper {
public:
    double stageWidth() const override { return m_stage->stageWidth(); }
    double stageHeight() const override { return m_stage->stageHeight(); }
    void setStage(const Ref<Stage> &stage) override { m_stage = stage; }
    bool defaultOrientationIsLandscape() const override { return m_defaultOrientationIsLandscape; }
    void setDefaultOrientationIsLandscape(bool landscape) override {
        m_defaultOrientationIsLandscape = landscape;
    }

protected:
    Ref<Stage> m_stage;
    bool m_defaultOrientationIsLandscape = true;
};

// Measures the screen rather than the stage; when told that the device lies naturally in landscape, its
// longer side is the width.
class StageHelperIos : public StageHelperBase {
public:
    StageHelperIos() { m_defaultOrientationIsLandscape = false; }
    double stageWidth() const override;
    double stageHeight() const override;
};

} // namespace mortise
