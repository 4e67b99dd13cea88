#pragma once

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/b2c/equipmentmotor/B2CExpandEquipmentManager.h"
#include "configurator/b2c/equipmentmotor/B2CExpandMotorsManager.h"

namespace b2c {

// What one chooser's banner shows, and which half of its manager's list.
class ChooserModel : public ConfiguratorActor {
public:
    static inline const QString LIST_SATE_AVAILABLE = u"available"_s;
    static inline const QString LIST_SATE_FORBIDDEN = u"forbidden"_s;

    static int bannerWidth() { return PageColumn::width(); }
    // The page of a phone or a small desktop is low, and its texts aren't.
    static bool pageIsLow() { return MortiseAssetsManager::getInstance().stageHeight() < 768; }
    static int bannerHeigth() { return toInt(byHeight(pageIsLow() ? 188 : 200)); }

    virtual ChooserListManager &manager() const = 0;
    Ref<ExpandContainerBannerVO> bannerVo(); // made when it is first asked for

    // None while the manager has no list.
    Ref<ExpandContainerListVO> availableItemList();
    Ref<ExpandContainerListVO> forbiddenItemList();

protected:
    virtual void choosePicture(ExpandContainerBannerVO &banner) const = 0;

private:
    Ref<ExpandContainerBannerVO> m_banner;
};

// Its banner shows the interior of the current version, or the shape of a car.
class B2CEquipModel : public ChooserModel {
public:
    B2CExpandEquipmentManager &manager() const override { return *m_manager; }
    void reloadBannerImage(); // B2CEquipmentImageEvent tells of it

protected:
    void choosePicture(ExpandContainerBannerVO &banner) const override;

private:
    static QSize pictureSize();

    Inject<B2CExpandEquipmentManager> m_manager;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirImagesLoaderService> m_loader;
    QString m_wantedImage; // an earlier version's may come later
};

// Its banner shows the chosen motor, or a drawing of one.
class B2CMotorModel : public ChooserModel {
public:
    B2CExpandMotorsManager &manager() const override { return *m_manager; }

protected:
    void choosePicture(ExpandContainerBannerVO &banner) const override {
        banner.image = m_manager->standIn();
    }

private:
    Inject<B2CExpandMotorsManager> m_manager;
};

} // namespace b2c
