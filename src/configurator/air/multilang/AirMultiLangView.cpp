/*
 * Draws the languages as tiles, arranges them in a centred grid and reports which one was tapped.
 * The view creates the tiles in the order of the list, and that order is also how a flag that
 * arrives later finds its tile. A tap is remembered before the event goes out, because the event
 * itself does not say which tile it was.
 */
#include "configurator/air/multilang/AirMultiLangView.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

AirMultiLangItem::AirMultiLangItem(const AirMultiLangVo &language)
    : m_locale(language.locale)
    , m_background(MortiseAssetsManager::getInstance().getAssetById(u"MultiLangItemDesign"_s))
    , m_caption(make<AirConfiguratorText>(nullptr, true, AirConfiguratorText::Align::Center)) {
    m_caption->setWidth(m_background->width() - byDensity(48));
    // The name is plain text that goes into markup, so it is escaped before it is wrapped.
    m_caption->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(language.bundle.toHtmlEscaped(), u"multilingueTitle"_s), false,
        AirColorConst::GREY_MEDIUM);
    m_caption->truncate(2);
    m_caption->setX(half(m_background->width() - m_caption->width()));
    addChild(m_background);
    addChild(m_caption);
    // Without a flag this centres the caption, which holds until a flag arrives.
    update({});

    // Makes the tile itself the target of a click on its caption or flag, which clicked() relies
    // on.
    setMouseChildren(false);
    setButtonMode(true);
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_OVER})
        addEventListener(type, Handler{this, [this] { setAlpha(0.5); }});
    for (const QString &type : {MouseEvent::MOUSE_UP, MouseEvent::MOUSE_OUT})
        addEventListener(type, Handler{this, [this] { setAlpha(1); }});
}

void AirMultiLangItem::update(const Ref<Bitmap> &flag) {
    if (m_flag) removeChild(m_flag);
    m_flag = flag;
    m_caption->setY(half(m_background->height() - m_caption->height()));
    if (!flag) return;
    const QSizeF room(m_caption->width(), m_background->height() / 2);
    // Scales up as well as down: in a room of 200 by 100, a flag of 60 by 40 becomes 150 by 100.
    const QSizeF size = QSizeF(flag->width(), flag->height()).scaled(room, Qt::KeepAspectRatio);
    flag->setSmoothing(true);
    flag->setWidth(toInt(size.width()));
    flag->setHeight(toInt(size.height()));
    flag->setX(half(m_background->width() - flag->width()));
    flag->setY(byDensity(40));
    flag->setFilters({AssetsSettings().shadow});
    addChild(flag);
    m_caption->setY(flag->y() + flag->height() + byDensity(16));
}

void AirMultiLangView::initWithDatas(const QList<AirMultiLangVo> &languages) {
    for (const AirMultiLangVo &language : languages) {
        m_items << make<AirMultiLangItem>(language);
        addChild(m_items.last());
    }
    addEventListener(MouseEvent::CLICK, Handler{this, &AirMultiLangView::clicked});
    resize();
    setReady(true);
}

void AirMultiLangView::updateItem(const QString &id, const Ref<Bitmap> &flag) {
    // A place beyond the list gives null, and the flag is dropped.
    if (const auto item = m_items.value(id.toInt())) item->update(flag);
}

void AirMultiLangView::resize() {
    if (m_items.isEmpty()) return;
    const auto &assets = MortiseAssetsManager::getInstance();
    const int gap = toInt(byWidth(8)), count = static_cast<int>(m_items.size());
    const QSizeF cell(m_items.first()->width() + gap, m_items.first()->height() + gap);
    // The fewest rows that fit; where none do, the tiles shrink as little as they can.
    const auto fit = [&](int columns) {
        // Rounds up, so 5 tiles in 2 columns take 3 rows.
        const int rows = (count + columns - 1) / columns;
        return std::min({1.0, assets.stageWidth() / (columns * cell.width()),
                         assets.stageHeight() / (rows * cell.height())});
    };
    // Starts with one row and takes fewer columns only for a larger scale, so the widest grid wins
    // a tie. With 6 cells of 300 by 200 on a stage of 1000 by 700, 6 columns allow about 0.56 and
    // 3 allow 1; 2 also allow 1, so 3 stay.
    int columns = count;
    for (int fewer = count - 1; fewer > 0; --fewer)
        if (fit(fewer) > fit(columns)) columns = fewer;

    for (int i = 0; i < count; ++i) {
        m_items[i]->setX(i % columns * cell.width());
        m_items[i]->setY(i / columns * cell.height());
    }
    setScaleX(fit(columns));
    setScaleY(fit(columns));
    // Centred after scaling, since width() and height() depend on the scale.
    setX(half(assets.stageWidth() - width()));
    setY(half(assets.stageHeight() - height()));
}

void AirMultiLangView::clicked(Event &event) {
    const auto item = event.target().as<AirMultiLangItem>();
    // A click that hit no tile, as in a gap, selects nothing.
    if (!item) return;
    m_selected = item;
    dispatch<AirSelectLangEvent>(AirSelectLangEvent::SELECT);
}

} // namespace air
