#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2c/navigation/ModuleOriginSignature.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/model/DataTypesCoreModel.h"

namespace b2c {

// Carries out every move. A change of modules goes: the new module is built and added below the old one; the
// old one becomes a picture and is disposed; the new one reports ready and slides in.
class B2CBrowseModel : public ConfiguratorModuleActor, public virtual IAirBrowseModel {
public:
    B2CBrowseModel();
    void created() override;

    void changeModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) override;
    void renewModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) override;
    // A module that runs alone takes the place of a step.
    void showAlone(const Ref<AirConfiguratorModule> &module, AirModuleOrigin step);
    void changedModuleIsReady() override;
    void giveUpAwaitedModule() override;
    void resetSplashScreenState() override;

    void awaitData() override;
    void dataHasCome(const Callback<> &show) override;
    void afterSlide(const Callback<> &then) override;

    AirModuleOrigin currentModuleOrigin() const override { return m_currentModuleOrigin; }
    AirModuleOrigin previousModuleOrigin() const override { return m_previousModuleOrigin; }
    AirModuleOrigin startModuleOrigin() const override { return m_startModuleOrigin; }
    void setupStartModule(AirModuleOrigin module) override { m_startModuleOrigin = module; }
    bool isChangingModule() const override { return m_isChangingModule || m_isFailureTold; }
    void setChangingModule(bool changing) override { m_isChangingModule = changing; }

    AirModuleViewOrigin currentViewOrigin() const override { return m_currentViewOrigin; }
    void setCurrentViewOrigin(AirModuleViewOrigin view) override { m_currentViewOrigin = view; }
    AirModuleViewOrigin currentRefreshViewOrigin() const override { return m_currentRefreshViewOrigin; }
    void setCurrentRefreshViewOrigin(AirModuleViewOrigin view) override;
    void setupCurrentOrigin(AirModuleOrigin module, AirModuleViewOrigin view) override;
    QString getCurrentCriterionRefreshEventType() const override;

    bool externalVisualizationViewEnabled() const override { return m_externalVisualizationViewEnabled; }
    void setExternalVisualizationViewEnabled(bool external) override {
        m_externalVisualizationViewEnabled = external;
    }
    void swapVisualization() override;
    void enabledExternalView() override;
    void enabledInternalView() override;

    void delegateQuitModule(const Callback<> &callback,
                            const std::optional<QList<AirModuleOrigin>> &modules) override;
    void delegateQuitModuleComplete() override;
    void resetQuitModuleComplete() override { m_delegateQuitModuleVo = nullptr; }
    const Ref<AirBrowseQuitModuleVo> &delegateQuitModuleVo() const override { return m_delegateQuitModuleVo; }

private:
    void bringNextModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties);
    void stay();
    void stepFailed();
    void moveAfterFailure(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties);
    void keepLoader();
    void setupViewsModule(const Ref<AirBrowseProperties> &properties);
    void showSideOf(AirModuleViewOrigin view);
    void updateCriterionDataTypes();
    void removeShownModule();
    void end(const Ref<AirConfiguratorModule> &module);
    void reportReady();
    void takeFooterAndData();
    void slideIn();
    void waitForSplashScreen();
    void slideInOverSplashScreen();
    void nextModuleIsShown();
    void endSlideLayerAnimation();

    Inject<IAirApplicationViewController> m_container;
    Inject<DataTypesCoreModel> m_dataTypes;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirApplicationStateModel> m_stateApplicationModel;
    Inject<HistoryNavigationModel> m_historyNavigationModel;
    Ref<IBrowseOriginSignature> m_moduleSignature;
    Ref<IAirModuleAnimationType> m_moduleAnimationType;

    AirModuleOrigin m_previousModuleOrigin, m_currentModuleOrigin;
    AirModuleOrigin m_startModuleOrigin = AirModuleOrigin::EQUIPMENTS_MOTORS;
    AirModuleViewOrigin m_currentViewOrigin, m_currentRefreshViewOrigin;
    Ref<AirConfiguratorModule> m_shownModule;
    Ref<AirConfiguratorModule> m_nextModule; // while its ready report is awaited
    Ref<AirBrowseProperties> m_properties;   // that the current module was asked for with
    Ref<AirBrowseQuitModuleVo> m_delegateQuitModuleVo;

    // Of a module that ends before its turn they are silent.
    std::vector<Callback<>> m_data; // for the next module, once it has its footer
    std::vector<Callback<>> m_afterSlide;
    bool m_isDataAwaited = false; // the next module is ready but for them
    bool m_isSliding = false;     // the shown module

    bool m_isBehindSplashScreen = false; // the next module is ready, and waits only for the picture's time
    bool m_isSplashScreenEnded = false;
    bool m_isChangingModule = false;
    bool m_isInsideChange = false; // a ready report that comes now is handled at the end of the change
    bool m_isReadyReportHeld = false;
    bool m_isRenewed = false;     // the shown module is built anew
    bool m_isFailureDue = false;  // to be told when the slide has ended
    bool m_isFailureTold = false; // until the visitor has answered, or something else moves
    bool m_externalVisualizationViewEnabled = true;
};

} // namespace b2c
