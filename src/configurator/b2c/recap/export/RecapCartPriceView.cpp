/*
 * Lays out the price block: total, promotion, monthly price, tax lines and switches in the left
 * column, and the priced lines in the right. Each setter stores its figures and calls
 * setPositions(), which throws the drawn parts away and builds them all again. While it runs,
 * m_height is the y where the next part goes, so the order of the add methods is the order on the
 * page; at the end it is the height of the taller column. The mediator fills the view from the
 * manager when it is first registered and again on REFRESH_DATA.
 */
#include "configurator/b2c/recap/export/RecapCartPriceView.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/b2c/footer/PromoPopinEvent.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

constexpr int SPACER = 15, MARGIN_HOLDER = 20, PROMO_STROKE_PADDING = 6, TOGGLE_BUTTON_VSPACE = 10;
constexpr int PACK_INDENT = 30;
constexpr QRgb GREY = AirColorConst::GREY_MEDIUM;

QString labelKey(const QString &name) { return u"nexil.recap.basket-price.label."_s + name; }
QString labelText(const QString &name) { return ConfiguratorBundleUtil::getString(labelKey(name)); }
// The figure becomes part of markup, so callers pass it already escaped.
QString labelSpan(const QString &key, const QString &style, const QString &figure = {}) {
    return ConfiguratorBundleUtil::getSpanWrapper(
        ConfiguratorBundleUtil::labelled(ConfiguratorBundleUtil::getString(key), figure), style);
}
// The columns split at half the page column, not half this view's width.
double listLeft() { return PageColumn::width() / 2; }
QRgb accent() { return ConfiguratorVarsSingleton::getInstance().modelColor; }

} // namespace

AirRecapCartPriceDetailItem::AirRecapCartPriceDetailItem(const QString &label, const QString &value,
                                                         double width, bool withRule, int indent) {
    // The amount is made first because its width limits the label's. With a width of 500, an
    // indent of 30 and byWidth(160) giving 160, an amount 90 wide leaves the label 310, and one
    // 200 wide leaves it 270. Short amounts thus give all labels the same right edge.
    const auto amount = addLine(*this, {0, 2}, plainSpan(value, u"summaryDetailValueRight"_s), GREY);
    amount->setX(width - amount->width() + TextField::GUTTER); // the last letter ends there
    const double room = width - std::max(byWidth(160), amount->width()) - indent;
    const auto name =
        addParagraph(*this, QPointF(indent, 2), room, plainSpan(label, u"summaryDetailValue"_s), GREY);
    if (withRule) addRule(*this, QRectF(0, bottomOf(name) + 2, width, 1));
}

void RecapCartPriceView::setHeadline(double height) {
    m_headline = height;
    setPositions();
}

void RecapCartPriceView::updateRecapCartPriceVo(const AirRecapCartPriceVo &vo) {
    m_vo = vo;
    setPositions();
}

void RecapCartPriceView::updatePromotion(const QString &priceWithoutPromo, const QString &discount) {
    m_priceWithoutPromo = priceWithoutPromo;
    m_discount = discount;
    setPositions();
}

void RecapCartPriceView::updateNovaTaxe(const RecapNovataxVO &figures) {
    m_novatax = figures;
    setPositions();
}

void RecapCartPriceView::deleteRecapCartPriceVoDetails(const QString &code) {
    // Searches from the end, so of several lines with the code the last one goes. The index ends
    // at -1 if none has it or the list is empty. Only this view's copy changes, and the next
    // updateRecapCartPriceVo() replaces it.
    qsizetype index = m_vo.details.size() - 1;
    while (index >= 0 && m_vo.details[index].code != code) --index;
    if (index >= 0) m_vo.details.removeAt(index);
    setPositions();
}

void RecapCartPriceView::addToggle(const Ref<ToggleButton> &toggle) {
    for (const auto &known : m_toggles)
        if (known->tag() == toggle->tag()) return;
    m_toggles << toggle;
    setPositions();
}

void RecapCartPriceView::setPositions() {
    // The switches are kept from one layout to the next, so they are taken out before clear() and
    // addToggles() puts the same objects back.
    for (const auto &toggle : m_toggles)
        if (contains(toggle)) removeChild(toggle);
    clear();
    // Emptied so that blocPromo() and blocElvo() give no picture of a box that this layout leaves
    // out.
    m_promoBox = m_elvoBox = {};

    m_height = m_headline;
    if (!m_vo.totalPrice.isEmpty()) {
        addTitle();
        if (m_vo.promotion) addPromotion();
    }
    if (!m_vo.totalPriceElvo.isEmpty()) addElvoTotal();
    if (m_novatax) addNovaTaxe();
    addToggles();
    addLists();
    m_changed.dispatch();
}

void RecapCartPriceView::addLists() {
    // The right column starts at 0, beside the headline, so the left column's height is put aside
    // first. With 320 on the left and 450 on the right the view ends up 450 high.
    const double left = std::exchange(m_height, 0);
    addList(labelKey(u"details"_s), m_vo.details);
    addList(labelKey(u"elvo"_s), m_vo.elvo, perMonth());
    if (!m_vo.elvoDuration.isEmpty())
        m_height = bottomOf(addParagraph(*this, {listLeft(), m_height}, width() - listLeft(),
                                         keySpan(labelKey(u"legalElvo"_s), u"summaryElvoLegal"_s), GREY));
    m_height = std::max(left, m_height);
}

Ref<Bitmap> RecapCartPriceView::snapshot(const QRectF &box) {
    if (box.isEmpty()) return {};
    // Widens the box to whole pixels: one from 0.5 to 200.5 becomes 0 to 201. The whole view is
    // then drawn, shifted so that the area's corner falls on the bitmap's origin, and what lies
    // outside is cut off.
    const QRect area = box.toAlignedRect();
    const auto pixels = make<BitmapData>(area.width(), area.height(), true, 0);
    pixels->draw(Ref<IDisplayObject>(this), {.matrix = QTransform::fromTranslate(-area.x(), -area.y())});
    return make<Bitmap>(pixels);
}

void RecapCartPriceView::addTitle() {
    const QString key = m_vo.promotion ? u"nexil.promo.discount"_s : labelKey(u"totalprice"_s);
    const auto label = addLine(*this, {0, m_headline}, labelSpan(key, u"summaryPriceTitle"_s), GREY);
    // With a promotion the total isn't placed here: addPromotion() puts it inside the box, and the
    // title line gets a help button instead.
    if (m_vo.promotion) {
        addHelp(label, m_helpPromo);
        m_height = bottomOf(label);
    } else {
        const auto total = addTotal({rightOf(label) + 4, m_headline});
        alignBaseline(label, total);
        m_height = bottomOf(total);
    }

    const QString bonus = labelText(ConfiguratorVarsSingleton::getInstance().modelKey + u".bonus"_s);
    // The extra line needs both monthly lines in the cart and a text for this model that is
    // neither empty nor the default.
    if (m_vo.elvo.isEmpty() || bonus.isEmpty() || ConfiguratorBundleUtil::isDefaultValue(bonus)) return;
    const QString markup = ConfiguratorBundleUtil::getSpanWrapper(bonus, u"summaryElvoBatteryConfig"_s);
    m_height = bottomOf(addLine(*this, {0, m_height - 2}, markup, accent()));
}

void RecapCartPriceView::addPromotion() {
    // The rows come first, since the widest and the lowest of them give the box its size. With
    // m_height at 60 the box starts at 75 and the total at 81; if the last row ends at 140,
    // m_height becomes 146 and the box is 71 high. The half pixels keep its thin border sharp.
    const double top = m_height + SPACER;
    auto last = addTotal({PROMO_STROKE_PADDING, top + PROMO_STROKE_PADDING});
    double right = rightOf(last);
    for (const auto &[key, value] :
         {std::pair{AirPromotionBundleConst::LABEL_WITHOUT_PROMO, m_priceWithoutPromo},
          {AirPromotionBundleConst::LABEL_PROMO, m_discount}}) {
        // A figure that is missing leaves its row out, and the box shrinks to fit.
        if (value.isEmpty()) continue;
        const QString row = inColor(ConfiguratorBundleUtil::getString(key), GREY) + u' ' +
                            inColor(value.toHtmlEscaped(), accent());
        last = addLine(*this, {PROMO_STROKE_PADDING, bottomOf(last)},
                       ConfiguratorBundleUtil::getSpanWrapper(row, u"summaryPromoValue"_s));
        right = std::max(right, rightOf(last));
    }
    m_height = bottomOf(last) + PROMO_STROKE_PADDING;
    graphics().lineStyle(1, GREY);
    graphics().beginFill(0xF0F0F0, 0.7);
    m_promoBox = QRectF(0.5, top + 0.5, right + PROMO_STROKE_PADDING, m_height - top);
    graphics().drawRect(m_promoBox.x(), m_promoBox.y(), m_promoBox.width(), m_promoBox.height());
}

void RecapCartPriceView::addElvoTotal() {
    // The label's y doesn't matter yet: the total needs only its right edge, and alignBaseline()
    // then brings the two in line.
    const auto label =
        addLine(*this, {}, keySpan(labelKey(u"totalPriceElvo"_s), u"summaryElvoPriceLabel"_s), GREY);
    const auto total = addLine(*this, {rightOf(label) + 4, m_height + SPACER},
                               plainSpan(m_vo.totalPriceElvo + perMonth(), u"summaryElvoPrice"_s), GREY);
    alignBaseline(label, total);
    auto last = total;
    // All four texts go into one arg() call, so a "%1" inside one of them isn't replaced in turn.
    const QString terms = u"(%1 %2 - %3 %4)"_s.arg(labelText(u"mileageElvo"_s), m_vo.elvoMilieage,
                                                   labelText(u"durationElvo"_s), m_vo.elvoDuration);
    if (!m_vo.elvoDuration.isEmpty())
        last = addLine(*this, {0, bottomOf(total)}, plainSpan(terms, u"summaryElvoBatteryConfig"_s), GREY);
    m_height = bottomOf(last);
    m_elvoBox = QRectF(0, total->y(), std::max(rightOf(total), rightOf(last)), m_height - total->y());
}

void RecapCartPriceView::addNovaTaxe() {
    m_height += SPACER;
    int number = 0;
    for (const QString &figure :
         {m_novatax->tax1, m_novatax->priceWithoutOptions, m_novatax->optionsPrice, m_novatax->tax2}) {
        // The number goes up before the empty check, so each figure keeps its own label: without
        // the second figure, the labels used are 1, 3 and 4. The help button belongs to the first
        // line and is absent with it.
        const QString key = u"nexil.recap.basket-price.novatax.line%1"_s.arg(++number);
        if (figure.isEmpty()) continue;
        const auto line =
            addLine(*this, {0, m_height},
                    labelSpan(key, AirB2CStyles::GRID_COMPONENT_ITEM_LABEL, figure.toHtmlEscaped()), GREY);
        if (number == 1) addHelp(line, m_helpNova);
        m_height = bottomOf(line);
    }
}

void RecapCartPriceView::addToggles() {
    // The widest label has to be known before any switch is placed, so that all of them line up 5
    // to the right of it. A toggle may have no label.
    double widestLabel = 0;
    for (const auto &toggle : m_toggles)
        if (toggle->label()) widestLabel = std::max(widestLabel, toggle->label()->width());
    for (const auto &toggle : m_toggles) {
        toggle->setXpositionContainer(widestLabel + 5);
        toggle->setY(m_height + (toggle == m_toggles.first() ? SPACER : TOGGLE_BUTTON_VSPACE));
        m_height = bottomOf(addChild(toggle));
    }
}

// A pack and its options read as one group, closed by one rule.
void RecapCartPriceView::addList(const QString &titleKey, const QList<AirLabelDataVo> &lines,
                                 const QString &period) {
    if (lines.isEmpty()) return;
    using Line = AirLabelDataVo;
    const QString included = ConfiguratorBundleUtil::getString(B2CRecapBundleModel::COMMAND_INCLUDED);
    const auto title =
        addLine(*this, {listLeft(), m_height}, labelSpan(titleKey, u"summaryDetailTitle"_s), GREY);
    m_height = bottomOf(title) + toInt(byWidth(12));
    for (const Line &line : lines) {
        const bool isInPack = line.type == Line::TYPE_DETAIL_PACK || line.type == Line::TYPE_DETAIL_PACK_LAST;
        // A pack's first line and its inner options get no rule, so pack, option, last option and
        // a single line have one rule, after the last option. The list's final line has none; it
        // is found by address, so an equal line elsewhere isn't mistaken for it.
        const bool endsGroup = line.type != Line::TYPE_PACK && line.type != Line::TYPE_DETAIL_PACK;
        // A one-time price or an empty value gets no period, and a free line shows the text for
        // "included" instead.
        const bool isPaidOnce = line.type == Line::TYPE_PAID_ONCE || line.value.isEmpty();
        const QString value = line.value == Line::FREE ? included
                              : isPaidOnce             ? line.value
                                                       : line.value + period;
        const auto item = addChild(make<AirRecapCartPriceDetailItem>(line.label, value, width() - listLeft(),
                                                                     endsGroup && &line != &lines.last(),
                                                                     isInPack ? PACK_INDENT : 0));
        item->setX(listLeft());
        item->setY(m_height);
        m_height += item->getBounds().bottom();
    }
    m_height += MARGIN_HOLDER;
}

Ref<AirConfiguratorText> RecapCartPriceView::addTotal(QPointF place) {
    const auto total = addLine(*this, place, plainSpan(m_vo.totalPrice, u"summaryPriceValue"_s), accent());
    // Keeps the total SPACER short of the right column: with that column at 500 and the total at
    // 6, it may be 479 wide.
    total->fitWidth(listLeft() - SPACER - place.x()); // a market's tax label may be long
    return total;
}

void RecapCartPriceView::addHelp(const Ref<IDisplayObject> &subject, const Signal<> &signal) {
    const auto help = make<AirRecapHelpToolTipButton>(Handler{this, [signal] { signal.dispatch(); }});
    help->placeBeside(subject);
    addChild(help);
}

void RecapCartPriceMediator::onRegister() {
    m_view->helpNovaClickSignal().add(
        Handler{this, [this] { dispatch<AirRecapHelpEvent>(AirRecapHelpEvent::SHOW_NOVA_HELP); }});
    m_view->helpPromoClickSignal().add(Handler{this, &RecapCartPriceMediator::explainPromotion});
    addContextListener(AirRecapEvent::REFRESH_DATA, Handler{this, &RecapCartPriceMediator::fill});
    // A view that is already ready keeps what it shows when it is registered again, until the next
    // REFRESH_DATA.
    if (!m_view->isReady()) fill();
    m_view->setReady(true);
}

void RecapCartPriceMediator::fill() {
    const auto &vo = m_manager->getRecapCartPriceVo();
    m_view->updateRecapCartPriceVo(vo);
    // Without a promotion the earlier figures stay stored but aren't drawn, since setPositions()
    // asks the price data whether there is one.
    if (vo.promotion) m_view->updatePromotion(m_manager->priceWithoutPromo(), m_manager->promoDiscount());
    if (const auto &novatax = m_manager->recapNovataxVo()) m_view->updateNovaTaxe(*novatax);
}

void RecapCartPriceMediator::explainPromotion() {
    const auto &version = m_coreModel->currentVCD;
    dispatch<PromoPopinEvent>(PromoPopinEvent::OPEN_POPIN_PROMO, version->VCDPrice, version->versionName);
}

} // namespace b2c
