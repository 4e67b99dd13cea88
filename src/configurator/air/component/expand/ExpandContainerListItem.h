#pragma once

#include "configurator/air/component/buttons/IAirTechMentionButton.h"
#include "configurator/air/component/expand/ExpandContainerParts.h"
#include "configurator/air/component/price/IAirPromotion.h"

namespace air {

// One row of the list: a choice with its picture, prices, details and button. It grows with what it shows.
class ExpandContainerListItem : public MortiseSprite {
public:
    using Item = Ref<ExpandContainerListItemVO>;

    void init(double width, double defaultHeight, const Item &vo);
    void createTechMentionButton();

    const Item &vo() const { return m_vo; }
    void setVo(const Item &vo); // a choice without a picture keeps the last one until its own comes
    void showSelection();       // a chosen one has a tick in place of its button
    // Labels that are given go into the item first.
    void updatePrices(const QString &price = {}, const QString &monthPrice = {});
    void updateImage(const Ref<BitmapData> &image);

    double height() const override { return m_height; }

    const Signal<Item> buttonClickedSignal, promoClickedSignal;
    const Signal<Ref<FinanceOffer>> legalsButtonClickedSignal;
    const Signal<> resizeSignal;

private:
    double textX() const { return m_paddingX + toInt(m_imageSize.width()) + m_margin; }
    double textRoom() const { return m_width - m_paddingX - textX(); }
    void showPromotion();
    double placePrices(); // where they end
    void placeTechMention();
    void validate();

    const int m_paddingX = toInt(byWidth(20)), m_paddingY = toInt(byHeight(30));
    const int m_margin = toInt(byHeight(10));
    double m_width = 0, m_height = 0, m_defaultHeight = 0;
    QSizeF m_imageSize;
    Item m_vo;

    Ref<PictureArea> m_picture;
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_price = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_monthPrice = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_legalMention = make<AirConfiguratorText>(nullptr, true);
    const Ref<ListItemDetailContainer> m_details = make<ListItemDetailContainer>();
    const Ref<ModifyButton> m_legals = make<ModifyButton>();
    Ref<IAirButtonText> m_button;
    const Ref<Symbol> m_tick = MortiseAssetsManager::getInstance().getAssetById(u"ExpandContainerTick"_s);
    Ref<IAirPromoTagLabel> m_promotion;
    Ref<IAirTechMentionButton> m_techMention;
};

} // namespace air
