#include "configurator/b2c/range/B2CCarChooserView.h"

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace b2c {

void B2CCarChooserView::created() {
    MortiseSprite::created();
    setY(toInt(byDensity(44))); // the header
    const TileScroll::Margins margins{.leftRight = toInt(byWidth(60)),
                                      .top = toInt(byHeight(50)),
                                      .bottom = toInt(byHeight(50)),
                                      .x = toInt(byWidth(10)),
                                      .y = toInt(byHeight(10))};
    m_grid = make<TileScroll>(margins, MortiseAssetsManager::getInstance().stageHeight() - y());
    m_grid->scroll()->viewBeginScrollSignal().add(Handler{this, [this] { swapTiles(true); }});
    m_grid->scroll()->viewEndScrollSignal().add(Handler{this, [this] { swapTiles(false); }});
    addChild(m_grid);
    addEventListener(MouseEvent::CLICK, Handler{this, &B2CCarChooserView::clicked});
}

void B2CCarChooserView::updateDatas(const QList<Ref<AirChooserGridVO>> &records,
                                    const std::optional<QString> &legalsText) {
    m_tiles.clear();
    for (const auto &record : records) m_tiles << make<B2CChooserGridItem>(record);
    m_grid->setTiles({m_tiles.begin(), m_tiles.end()}, AirChooserGridVO::itemSize(),
                     legalsText ? makeLegalsButton(*legalsText) : nullptr);
    if (records.isEmpty()) sayThatItIsEmpty();
}

void B2CCarChooserView::sayThatItIsEmpty() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto text = make<AirConfiguratorText>();
    text->changeText(
        ConfiguratorBundleUtil::getBundleSpanWrapper(u"nexil.b2c.range.empty"_s, u"carChooserLabel"_s));
    text->setX(half(assets.stageWidth() - text->width()));
    text->setY(half(assets.stageHeight() - text->height()) - y());
    addChild(text);
}

void B2CCarChooserView::updateItem(int index) {
    if (const auto tile = m_tiles.value(index)) tile->update();
}

Ref<IDisplayObject> B2CCarChooserView::makeLegalsButton(const QString &text) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    button->setActiveColorAlpha(0);
    button->setSelectedColorAlpha(0);
    button->setDisabledColorAlpha(0);
    button->setSelectedTextColor(AirColorConst::YELLOW_PHONE_SELECTED);
    button->setMinWidth(0);
    button->init({}, text, AirColorConst::BLACK, Handler{this, [this] { legalsClickSignal.dispatch(); }}, 20,
                 10, u"carChooserLegalsButton"_s, AirColorConst::BLACK);
    return button;
}

void B2CCarChooserView::addSettingsButton() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto button = assets.getAssetById(u"VendorConfigMC"_s);
    ColorUtil::setColor(button, AirColorConst::GREY_MEDIUM);
    button->setButtonMode(true);
    button->setX(assets.stageWidth() - 70 - button->width());
    button->setY(std::round(byWidth(70)));
    button->addEventListener(MouseEvent::CLICK, Handler{this, [this] { openSettingsSignal.dispatch(); }});
    addChild(button);
}

void B2CCarChooserView::swapTiles(bool toPictures) {
    for (const auto &tile : m_tiles) tile->swapBitmap(toPictures);
}

void B2CCarChooserView::clicked(MouseEvent &event) {
    if (const auto tile = event.target().as<B2CChooserGridItem>()) clickSignal.dispatch(tile);
}

} // namespace b2c
