#pragma once

#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "platform/display/Bitmap.h"

namespace air {

class AirRecapVendorVo;

// The visitor's answer on the first-run settings screen.
struct AirInitSettingsVO : public virtual Object {
    QString locale;
    QString platform; // the kind of server environment
};

struct AirPlatformConst {
    static inline const QString TABLET = u"tablet"_s;
    static inline const QString WIN8 = u"win8"_s;
    static inline const QString PHONE = u"phone"_s;
};

// The one configuration model of the running application: the core's, and what the screens share beside it.
// Whoever injects IConfiguratorCoreModel gets this one.
class AirConfiguratorCoreModel : public ConfiguratorCoreModel {
public:
    static AirConfiguratorCoreModel &of(IConfiguratorCoreModel &model) {
        return dynamic_cast<AirConfiguratorCoreModel &>(model);
    }

    void setInitConfiguration(const Ref<DConfiguratorInfos> &infos) override; // also switches the scenery off
    void setDecorEnabled(bool enabled, bool dispatch = false) override;

    // Set while the application starts.
    Ref<AirInitSettingsVO> initSettingsData;
    bool versioningEnabled = false;
    QString versioning; // the application's version number
    QString platform = AirPlatformConst::TABLET;
    bool garageEnabled = false;

    Ref<DConfiguratorInfos> initConfigurationHome; // of the car that the home screen shows

    // The pictures of the car: which set is wanted, on its way, or there. The exterior set is all 24 views,
    // the interior set the six faces.
    bool externalVisualizationLoadingPriority = true; // else the interior comes first
    bool externalVisualizationLoadingActive = true;
    bool internalVisualisationLoadingActive = true;
    bool externalVisualizationImageStarted = false;
    bool internalVisualizationLoadStarted = false;
    bool externalVisualizationImageLoaded = false;
    bool internalVisualizationImageLoaded = false;
    bool loadOnlyFirstImageVisuExt = false; // for the next load only
    bool loadOnlyFirstImageVisuInt = false;
    bool externalVisuBgHideMode = false; // the car stands on nothing

    // Where the turntable stands.
    bool saveExternalVisualizationCursorPosition = true;
    int externalVisualizationCursorPosition = 0;
    int firstBookmarkIndex = 0;
    void resetVisualizationPosition();

    bool interfaceHided = false; // the car fills the screen

    // Whether the level or the motor changed since the last call.
    void validCurrentEquipmentMotor();
    bool equipmentMotorChanged() const { return m_equipmentMotorChanged; }
    Ref<Bitmap> currentEquipmentMotorImage;
    void disposeEquipmentImage();

    // Pictures that stand in for missing ones. Each call gives a copy of the caller's own; none before there
    // is one.
    void setCarDefaultBitmapData(const Ref<BitmapData> &pixels) { m_carDefault = pixels; }
    Ref<BitmapData> getCarDefaultBitmapDataClone() const;
    Ref<BitmapData> getFallbackDefaultBmd();

    // The salespeople that the settings came with.
    void mapVendorsFromSettings(const std::vector<Ref<AirRecapVendorVo>> &vendors) { m_vendors = vendors; }
    const std::vector<Ref<AirRecapVendorVo>> &getVendorsFromSettings() const { return m_vendors; }

private:
    QString m_lastEquipment, m_lastMotor;
    bool m_equipmentMotorChanged = false;
    Ref<BitmapData> m_carDefault, m_vignette;
    std::vector<Ref<AirRecapVendorVo>> m_vendors;
};

} // namespace air
