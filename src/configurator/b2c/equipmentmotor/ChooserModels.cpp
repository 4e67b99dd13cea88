/*
 * Prepares what a chooser's banner shows: its texts, its picture and the half of the manager's
 * list that is on view. The banner object is made once, and availableItemList() writes the current
 * count into it each time it is called. Because both halves are the same list object, the state
 * set here is what tells them apart. The levels' model also loads a picture of the current version
 * and announces it by event, dropping answers for a version that is no longer wanted.
 */
#include "configurator/b2c/equipmentmotor/ChooserModels.h"

#include "configurator/air/component/expand/IAirExpandContainerBanner.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/equipmentmotor/EquipMotorEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

Ref<ExpandContainerBannerVO> ChooserModel::bannerVo() {
    if (m_banner) return m_banner;
    using Bundle = B2CEquipMotorBundleModel;
    using Css = B2CEquipMotorCSSModel;
    const auto grey = [](const QString &key, const QString &style) {
        return AirConfiguratorTextVO{ConfiguratorBundleUtil::getString(key), style, AirColorConst::GREY_DARK};
    };
    // m_banner must be set before availableItemList() is called below, because that calls
    // bannerVo() again and would otherwise never come to an end.
    m_banner = make<ExpandContainerBannerVO>();
    m_banner->titleText = {
        ChooserListManager::title(manager().texts().bannerTitle), Css::EXPAND_CONTAINER_BANNER_TITLE, {}};
    // The loading text stays until there is a list; availableItemList() then replaces it with the
    // count.
    m_banner->availableText = grey(Bundle::GLOBAL_LOADING, Css::EXPAND_CONTAINER_NUM_AVAILABLE);
    m_banner->legalsText = grey(Bundle::BANNER_LEGALS_BUTTON, Css::EXPAND_CONTAINER_LEGALS_BUTTON);
    m_banner->modifyText = grey(Bundle::BANNER_MODIFY_BUTTON, Css::EXPAND_CONTAINER_MODIFY_BUTTON);
    choosePicture(*m_banner);
    m_banner->listVo = availableItemList();
    return m_banner;
}

Ref<ExpandContainerListVO> ChooserModel::availableItemList() {
    const auto list = manager().getAvailableItems();
    if (!list) return {};
    list->state = LIST_SATE_AVAILABLE;
    const auto &texts = manager().texts();
    const QStringList count{u"<b>%1</b>"_s.arg(list->items.size())};
    const QString singular = ConfiguratorBundleUtil::getString(texts.oneAvailable, count);
    // The singular is used only for exactly one item and only if it has a text of its own. One
    // item gives "<b>1</b>" in that text; none or three go into the plural one.
    const bool isSingular = list->items.size() == 1 && !ConfiguratorBundleUtil::isDefaultValue(singular);
    bannerVo()->availableText.label =
        isSingular ? singular : ConfiguratorBundleUtil::getString(texts.numAvailable, count);
    return list;
}

Ref<ExpandContainerListVO> ChooserModel::forbiddenItemList() {
    // The banner's count isn't touched here, so it goes on giving the number of available items.
    const auto list = manager().getForbiddenItems();
    if (list) list->state = LIST_SATE_FORBIDDEN;
    return list;
}

QSize B2CEquipModel::pictureSize() {
    return {toInt(bannerWidth() * IAirExpandContainerBanner::IMAGE_WIDTH_RATIO), bannerHeigth()};
}

void B2CEquipModel::choosePicture(ExpandContainerBannerVO &banner) const {
    // Keeps ChooserMediator::itemImageLoaded() from putting the chosen level's preview in place of
    // the version's picture.
    banner.imageAutoUpdate = false;
    banner.image = CarOutline::picture(pictureSize())->bitmapData();
}

void B2CEquipModel::reloadBannerImage() {
    const auto &version = m_coreModel->currentVCD;
    if (!version || !version->vcdLine || version->vcdLine->vcdLine == m_wantedImage) return;
    const auto request = ImageURLRequestHelper::getInternalURLRequestByVcd(version->vcdLine, pictureSize());
    if (!request) return;
    // Noted only once there is a request, so a version without one can be tried again, and before
    // load(), since the answer is compared with it.
    m_wantedImage = version->vcdLine->vcdLine;
    const auto show = [this](const QString &version, const Ref<Bitmap> &picture) {
        // If B is asked for while A is still loading, A's answer no longer matches and is dropped.
        if (version == m_wantedImage)
            dispatch<B2CEquipmentImageEvent>(B2CEquipmentImageEvent::LOADED, version, picture);
    };
    const auto loaded = [show](const Ref<MortiseLoaderResult> &result) { show(result->id, result->content); };
    // A failure shows the car's outline. The version stays noted, so it isn't requested again
    // until another one has been.
    const auto failed = [show](const Ref<MortiseLoaderResult> &result) {
        show(result->id, CarOutline::picture(pictureSize()));
    };
    m_loader->load(*request, make<MortiseResponder>(Handler{this, loaded}, nullptr, Handler{this, failed}),
                   m_wantedImage);
}

} // namespace b2c
