/*
 * Turns the leads named in the country's settings into finished bar items and keeps the bar's pin
 * and price visibility. init builds one set of items for each group of leads, and buttonBarItems
 * later picks the set by the current screen. What the model offers is checked only while the items
 * are built, so a change of configuration shows after another init. Pin and visibility are stored
 * first and then announced, so a listener that reads the model finds the new state.
 */
#include "configurator/b2c/footer/CommonFooterModel.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/b2c/footer/FooterConstants.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

using Texts = B2CFooterBundleModel;

namespace {

// One known lead: its id, its icon and the key of its label. Without a flag the lead does not
// depend on the model.
struct LeadKind {
    QString id, icon, text;
    bool DModelInfos::*flag = nullptr; // what the model must come with
};

const LeadKind *kindOf(const QString &lead) {
    // Only text keys are stored in this table, which is built once; the words are looked up when
    // an item is made.
    static const LeadKind kinds[] = {
        {AirLeadsConst::BROCHURE_PAPER, "FooterMenuBrochure", Texts::FOOTER_MENU_BROCHURE_PAPER,
         &DModelInfos::ctaBrochure},
        {AirLeadsConst::BROCHURE_MODEL, "TooltipListIconDownload", Texts::FOOTER_MENU_BROCHURE_MODEL,
         &DModelInfos::ctaEbrochure},
        {AirLeadsConst::TRY, "FooterMenuTryAsk", Texts::FOOTER_MENU_TRY_ASK, &DModelInfos::ctaTestDrive},
        {AirLeadsConst::GARAGE, "FooterMenuGarageAdd", Texts::FOOTER_MENU_GARAGE_ADD},
        {AirLeadsConst::DEALER_LOCATOR, "FooterMenuDealerLocator", Texts::FOOTER_MENU_DEALOR_LOACTOR},
        {AirLeadsConst::SHARE, "FooterMenuShareConfig", Texts::FOOTER_MENU_SHARE_CONFIG},
        {AirLeadsConst::BROCHURE_MIX, "FooterMenuBrochure", Texts::FOOTER_MENU_BROCHURE},
    };
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const LeadKind &one) { return one.id == lead; });
    // Null means an id outside the table, which the caller still accepts for a custom link. Other
    // results point into the static table and stay valid.
    return kind == std::end(kinds) ? nullptr : kind;
}

} // namespace

void B2CAbstractCommonFooterModel::init() {
    m_footerWidth = PageColumn::width();
    m_buttonBarHeight = PageFrame::footerHeight();
    m_tooltipListItemSize = byHeight(50);
    // A group missing from the settings gets no entry, and its screens then have an empty bar.
    // Running init again replaces the items of the groups it finds.
    for (const QString &id :
         {AirLeadsGroupsConst::HOME, AirLeadsGroupsConst::PRODUCTPLAN, AirLeadsGroupsConst::WITHCONFIG})
        if (const auto group = m_config->getLeadsGroupById(id))
            m_bars.insert(id, getButtonBarsFromList(group->leads));
    m_isInitialized = true;
}

QString B2CAbstractCommonFooterModel::leadGroup() const {
    const auto module = m_browseModel->currentModuleOrigin();
    if (module == AirModuleOrigin::B2C_HOME) return AirLeadsGroupsConst::HOME;
    if (module == AirModuleOrigin::CAR_FAMILIES_CHOOSER || module == AirModuleOrigin::B2C_PRODUCT_PLAN)
        return AirLeadsGroupsConst::PRODUCTPLAN;
    // Each screen not named above, the steps of the configuration among them, uses this group.
    return AirLeadsGroupsConst::WITHCONFIG;
}

// Whether the configuration in progress, or the car on the home screen, comes with such a lead.
bool B2CAbstractCommonFooterModel::isOffered(ModelFlag flag) const {
    // Missing infos or missing model infos count as not offered.
    const auto offers = [&](const Ref<DConfiguratorInfos> &infos) {
        return infos && infos->modelInfos && (*infos->modelInfos).*flag;
    };
    const auto &home = AirConfiguratorCoreModel::of(*m_coreModel).initConfigurationHome;
    // The home car is asked only while the current screen is the home screen; elsewhere the
    // configuration in progress decides alone.
    return offers(m_coreModel->initConfiguration()) ||
           (leadGroup() == AirLeadsGroupsConst::HOME && offers(home));
}

B2CAbstractCommonFooterModel::BarItems
B2CAbstractCommonFooterModel::getButtonBarsFromList(const QList<Ref<AirLeadVO>> &leads) const {
    const auto &core = AirConfiguratorCoreModel::of(*m_coreModel);
    const auto &home = core.initConfigurationHome;
    const bool homeIsShared = home && home->obsolescence; // a shared car offers everything
    BarItems items;
    for (const auto &lead : leads) {
        const LeadKind *kind = kindOf(lead->id);
        // An id outside the table passes only if it contains the custom link marker. Such a lead
        // has no icon and takes its label from the settings.
        if (!kind && !lead->id.contains(AirLeadsConst::CUSTOM_LINK)) continue;
        // A lead tied to a flag needs the model's consent, unless the home car is a shared one.
        // Custom links and leads without a flag skip this test.
        if (kind && kind->flag && !homeIsShared && !isOffered(kind->flag)) continue;
        if (lead->id == AirLeadsConst::GARAGE && !core.garageEnabled) continue;

        HButtonBarItemVO item;
        item.id = lead->id;
        if (kind) item.icon = kind->icon;
        item.label = kind ? ConfiguratorBundleUtil::getString(kind->text) : lead->value;
        item.labelStyle = AirB2CStyles::HORIZONTAL_BAR_ITEM;
        item.iconColor = item.labelColor = 0x383738;
        item.paddingX = toInt(byWidth(10));
        item.paddingY = toInt(byHeight(20));
        // NaN marks a lead without a width in the settings; the item then keeps its default width.
        if (!std::isnan(lead->itemWidth)) item.width = byWidth(lead->itemWidth);
        item.toolTipList = getToolTipOfList(lead->items);
        const bool isList = lead->id == AirLeadsConst::SHARE || lead->id == AirLeadsConst::BROCHURE_MIX;
        const bool hasPage = !lead->url.isEmpty() || !lead->urlElvo.isEmpty();
        // A lead is kept only if a tap on it leads somewhere. A share lead whose list came out
        // empty is dropped even if it has a url, while the garage needs neither list nor page. An
        // empty label drops any lead.
        const bool opens = isList ? !item.toolTipList.empty() : hasPage || lead->id == AirLeadsConst::GARAGE;
        if (opens && !item.label.isEmpty()) items.push_back(item);
    }
    return items;
}

IAirTooltipList::Items
B2CAbstractCommonFooterModel::getToolTipOfList(const QList<Ref<AirLeadVO>> &leads) const {
    static const LeadKind kinds[] = {
        {AirLeadsConst::SHARE_EMAIL, "TooltipListIconMail", Texts::FOOTER_MENU_SHARE_EMAIL},
        {AirLeadsConst::SHARE_FACEBOOK, "TooltipListIconFacebook", Texts::FOOTER_MENU_SHARE_FACEBOOK},
        {AirLeadsConst::SHARE_TWITTER, "TooltipListIconTwitter", Texts::FOOTER_MENU_SHARE_TWITTER},
        {AirLeadsConst::SHARE_PHOTO, "TooltipListIconDownload", Texts::FOOTER_MENU_SHARE_PHOTO},
        {AirLeadsConst::SHARE_NETWORK, "TooltipListIconNetwork", Texts::FOOTER_MENU_SHARE_NETWORK},
        {AirLeadsConst::BROCHURE_MODEL, "TooltipListIconDownload", Texts::FOOTER_MENU_BROCHURE_MODEL,
         &DModelInfos::ctaEbrochure},
        {AirLeadsConst::BROCHURE_PAPER, "FooterMenuBrochure", Texts::FOOTER_MENU_BROCHURE_PAPER,
         &DModelInfos::ctaBrochure},
        {AirLeadsConst::BROCHURE_PERSO, "TooltipListIconDownload", Texts::FOOTER_MENU_BROCHURE_PERSO},
    };
    IAirTooltipList::Items items;
    // Running through the leads first keeps the order of the settings, not that of the table.
    // Unknown ids and brochures the model does not offer add nothing, so the list may come out
    // empty, and getButtonBarsFromList then drops a lead that lives by its list.
    for (const auto &lead : leads)
        for (const LeadKind &kind : kinds)
            if (kind.id == lead->id && (!kind.flag || isOffered(kind.flag)))
                items.push_back({lead->id,
                                 kind.icon,
                                 ConfiguratorBundleUtil::getString(kind.text),
                                 {},
                                 AirB2CStyles::TOOLTIP_LIST_ITEM});
    return items;
}

void B2CAbstractCommonFooterModel::updateFooterBehaviour(Pin pin) {
    // Stored before the event goes out, because the view takes the pin from the model and not from
    // the event. Setting the same pin again announces it again.
    m_pin = pin;
    dispatch<CommonFooterModelEvent>(pin == Pin::Top      ? CommonFooterModelEvent::FOOTER_PIN_ON_TOP
                                     : pin == Pin::Bottom ? CommonFooterModelEvent::FOOTER_PIN_ON_BOTTOM
                                                          : CommonFooterModelEvent::FOOTER_UNPIN);
}

void B2CAbstractCommonFooterModel::setPriceVisible(bool visible) {
    m_priceVisible = visible;
    dispatch<CommonFooterModelEvent>(visible ? CommonFooterModelEvent::FOOTER_SHOW_PRICE
                                             : CommonFooterModelEvent::FOOTER_HIDE_PRICE);
}

} // namespace b2c
