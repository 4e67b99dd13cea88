/*
 * Shows the tiles of the range in a scrolling grid, with family headings between them and an
 * optional button for the legal mentions. Records come in through updateDatas; pictures and prices
 * arrive later and are passed to the tiles, by index and by model key. Taps leave as signals, so
 * the view decides nothing itself. While the grid scrolls, the tiles show snapshots in place of
 * their live content.
 */
#include "configurator/b2c/range/B2CCarChooserView.h"

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace b2c {

void B2CCarChooserView::created() {
    MortiseSprite::created();
    // Must come before the grid is made, whose height is what the stage has left below y().
    setY(toInt(PageFrame::headerHeight()));
    const TileScroll::Margins margins{.leftRight = toInt(byWidth(60)),
                                      .top = toInt(byHeight(32)),
                                      .bottom = toInt(byHeight(50)),
                                      .x = toInt(byWidth(10)),
                                      .y = toInt(byHeight(10))};
    m_grid = make<TileScroll>(margins, MortiseAssetsManager::getInstance().stageHeight() - y());
    m_grid->scroll()->viewBeginScrollSignal().add(Handler{this, [this] { swapTiles(true); }});
    m_grid->scroll()->viewEndScrollSignal().add(Handler{this, [this] { swapTiles(false); }});
    addChild(m_grid);
    // One listener serves all tiles. They let no child take the mouse, so the target of a click is
    // the tile itself.
    addEventListener(MouseEvent::CLICK, Handler{this, &B2CCarChooserView::clicked});
}

void B2CCarChooserView::updateDatas(const QList<Ref<AirChooserGridVO>> &records,
                                    const std::optional<QString> &legalsText) {
    m_tiles.clear();
    for (const auto &record : records) {
        // A heading is registered under the index of the tile about to be added, so it must come
        // before the append. If the first family has three tiles, the headings get 0 and 3.
        if (!record->heading.isEmpty()) addHeading(record->heading);
        m_tiles << make<B2CChooserGridItem>(record);
    }
    m_grid->setTiles({m_tiles.begin(), m_tiles.end()}, AirChooserGridVO::itemSize(),
                     legalsText ? makeLegalsButton(*legalsText) : nullptr);
    if (records.isEmpty()) sayThatItIsEmpty();
}

// Above the tile that comes next.
void B2CCarChooserView::addHeading(const QString &family) {
    // The family name is plain text and is escaped, because the text field reads markup.
    const auto heading = make<AirConfiguratorText>();
    heading->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(family.toHtmlEscaped(), u"carChooserFamily"_s));
    m_grid->addHeading(int(m_tiles.size()), heading);
}

// Centres the message on the whole stage. The view starts below the header, so its y is taken off:
// with a stage of 1000, a text of 40 and a header of 100, the text gets 480 - 100 = 380.
void B2CCarChooserView::sayThatItIsEmpty() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto text = make<AirConfiguratorText>();
    text->changeText(
        ConfiguratorBundleUtil::getBundleSpanWrapper(u"nexil.b2c.range.empty"_s, u"carChooserLabel"_s));
    text->setX(half(assets.stageWidth() - text->width()));
    text->setY(half(assets.stageHeight() - text->height()) - y());
    addChild(text);
}

// An index outside the list yields null and is ignored.
void B2CCarChooserView::updateItem(int index) {
    if (const auto tile = m_tiles.value(index)) tile->update();
}

void B2CCarChooserView::showPrice(const QString &modelKey, const QString &price) {
    for (const auto &tile : m_tiles)
        if (tile->vo()->key == modelKey) tile->setPrice(price);
}

QStringList B2CCarChooserView::models() const {
    QStringList keys;
    for (const auto &tile : m_tiles) keys << tile->vo()->key;
    return keys;
}

// The button is shifted left by its padding so that its words, not its edge, line up. The holder
// carries that shift inside, so placing the holder does not undo it.
Ref<IDisplayObject> B2CCarChooserView::makeLegalsButton(const QString &text) {
    constexpr int PADDING = 20; // for the finger: its words stand below the headings'
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    hideGround(*button);
    button->setSelectedTextColor(AirColorConst::YELLOW_PHONE_SELECTED);
    button->setMinWidth(0);
    button->init({}, text, AirColorConst::BLACK, Handler{this, [this] { legalsClickSignal.dispatch(); }},
                 PADDING, 10, u"carChooserLegalsButton"_s, AirColorConst::BLACK);
    const auto holder = make<MortiseSprite>();
    holder->addChild(button)->setX(-PADDING);
    return holder;
}

// Centres the button in the right margin: with a stage of 1000, a margin of 60 and a button of 20,
// x is 1000 - 80 / 2 = 960, which leaves 20 on either side.
void B2CCarChooserView::addSettingsButton() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto button = assets.getAssetById(u"VendorConfigMC"_s);
    ColorUtil::setColor(button, AirColorConst::GREY_MEDIUM);
    button->setButtonMode(true);
    // In the margin, so that neither cars nor headings scroll under it.
    button->setX(toInt(assets.stageWidth() - (byWidth(60) + button->width()) / 2));
    button->setY(toInt(byHeight(32)));
    button->addEventListener(MouseEvent::CLICK, Handler{this, [this] { openSettingsSignal.dispatch(); }});
    addChild(button);
}

void B2CCarChooserView::swapTiles(bool toPictures) {
    for (const auto &tile : m_tiles) tile->swapBitmap(toPictures);
}

// Clicks on anything but a tile, such as the legal button, fail the cast and are dropped here.
void B2CCarChooserView::clicked(MouseEvent &event) {
    if (const auto tile = event.target().as<B2CChooserGridItem>()) clickSignal.dispatch(tile);
}

} // namespace b2c
