/*
 * Fills and lays out a car's price block: name and version on the left, price or promotion from
 * the middle, monthly payment at the right edge, legal links below. setFooterPriceVo() decides
 * which parts are children, the update methods write or recolour the texts from m_data and
 * m_theme, and validate() measures the result to place everything. The update methods leave the
 * layout alone, apart from the payment's x and the links' widths, so texts that change size need
 * another validate().
 */
#include "configurator/air/component/price/AirFooterPrice.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

namespace {

constexpr double INNER_MARGIN_V = 5;
constexpr double TAX_MARGIN = 10;             // on both sides of the tax
constexpr double PRICE_MARGIN_RIGHT_MIN = 50; // what the tax gets at least
constexpr double UNLIMITED = std::numeric_limits<double>::infinity();

double bottomOf(const Ref<IDisplayObject> &part) { return part->y() + part->height(); }

void update(const Ref<AirConfiguratorText> &view, const QString &markup, const AirConfiguratorTextVO &style,
            bool colorsOnly) {
    if (colorsOnly)
        recolorText(view, style.color);
    else
        showText(view, markup, style);
}

// Its box hugs the words, so that only they take the tap.
void fitLink(const Ref<AirConfiguratorText> &link, double room) {
    // Widened first, because the words have to be measured with the whole room; a narrow box left
    // from before would wrap them.
    link->setWidth(room);
    link->setWidth(std::min(room, link->textWidth() + byWidth(15)));
}

} // namespace

void AirFooterPrice::init(double width, const Ref<FooterPriceDataVO> &data,
                          const Ref<FooterPriceThemeVO> &theme) {
    m_width = width;
    auto &factory = MortiseFactory::getInstance();
    m_financement = factory.getImplementation<IFinancementBlock>();
    m_promotion = factory.getImplementation<IAirPromotionBlocPrice>();
    m_promotion->build();
    m_modelName->setWidth(column());
    setMouseEnabled(false); // beside the links a finger turns the car
    for (const auto &text : {m_modelName, m_equipMotor, m_rent, m_tax}) {
        text->setMouseEnabled(false);
        text->setMouseChildren(false);
    }
    for (const auto &text : {m_modelName, m_equipMotor, m_legal, m_financeLegal}) addChild(text);
    addChild(m_financement);
    // Both blocks have to exist by now, and the data has to be there before updateTheme() reads
    // it. A theme is required here, as there is no earlier one to keep.
    setFooterPriceVo(data);
    updateTheme(theme);

    tellClicks(m_price, m_priceClicked);
    tellClicks(m_more, m_infoPriceClicked);
    tellClicks(m_promotion, m_infoPriceClicked);
    tellClicks(m_financement, m_financementClicked);
    tellClicks(m_legal, m_legalClicked);
    tellClicks(m_financeLegal, m_financeLegalClicked);
    m_priceClicked.add(Handler{this, [this](MouseEvent &event) {
                                   // With a promotion available, a tap on the price asks for the
                                   // price details too. m_data is read at the tap, so data set
                                   // later counts.
                                   if (m_data->promoAvailable) m_infoPriceClicked.dispatch(event);
                               }});
    validate();
}

void AirFooterPrice::tellClicks(const Ref<IDisplayObject> &part, const Signal<MouseEvent &> &signal) {
    part->addEventListener(MouseEvent::CLICK,
                           Handler{this, [signal](MouseEvent &event) { signal.dispatch(event); }});
}

// Shown means having a parent: validate() and placeCar() ask m_more and m_rent for theirs.
void AirFooterPrice::setShown(const Ref<IDisplayObject> &part, bool shown) {
    if (shown)
        addChild(part);
    else if (part->parent())
        removeChild(part);
}

void AirFooterPrice::setFooterPriceVo(const Ref<FooterPriceDataVO> &data) {
    m_data = data;
    const bool promoted = promotionIsShown();
    // Only a visible promotion replaces price and tax. One that is available but not visible
    // leaves both and adds m_more.
    setShown(m_promotion, promoted);
    setShown(m_price, !promoted);
    setShown(m_tax, !promoted);
    setShown(m_more, !promoted && data->promoAvailable);
    setShown(m_rent, !data->servicesRent.isEmpty());
}

void AirFooterPrice::updateTheme(const Ref<FooterPriceThemeVO> &theme, bool colorsOnly) {
    if (theme) m_theme = theme;
    updatePrice(colorsOnly);
    update(m_tax, m_data->tax, m_theme->taxStyle, colorsOnly);
    update(m_rent, m_data->servicesRent, m_theme->equipMotorStyle, colorsOnly);
    updateFinancement(colorsOnly);
    updateName(colorsOnly);
    updateEquipMotor(colorsOnly);
    updateLegalLink(m_legal, m_data->legal, m_theme->legalStyle, colorsOnly);
    const QString &financeLegal = m_data->financementLegal;
    updateLegalLink(m_financeLegal,
                    ConfiguratorBundleUtil::isDefaultValue(financeLegal) ? QString() : financeLegal,
                    m_theme->financementLegalStyle, colorsOnly);
    if (m_techMention) m_techMention->changeColor(m_theme->equipMotorStyle.color);
}

void AirFooterPrice::updatePrice(bool colorsOnly) {
    if (promotionIsShown()) {
        // The block is filled whole, texts and colours alike, so colorsOnly makes no difference
        // here.
        AirPromotionBlocPriceHelper::setBlocPrice(*m_promotion, m_data->labelPricePromo, m_data->price,
                                                  m_data->priceWithoutPromo, m_data->promoValue,
                                                  m_theme->priceStyle.color.value_or(AirColorConst::BLACK),
                                                  m_theme->borderColor);
        return;
    }
    update(m_price, m_data->price, m_theme->priceStyle, colorsOnly);
    if (!colorsOnly)
        m_more->setText(ConfiguratorBundleUtil::getSpanWrapper(m_data->labelInfoPriceButton,
                                                               m_theme->buttonMoreStyle.style));
    ColorUtil::setColor(m_more, m_theme->equipMotorStyle.color.value_or(AirColorConst::BLACK));
}

void AirFooterPrice::updateName(bool colorsOnly) {
    // The name is plain text but goes in as markup, so an ampersand in it has to be escaped.
    update(m_modelName, m_data->modelName.toHtmlEscaped(), m_theme->modelNameStyle, colorsOnly);
}

void AirFooterPrice::updateEquipMotor(bool colorsOnly) {
    update(m_equipMotor, m_data->equipMotor.toHtmlEscaped(), m_theme->equipMotorStyle, colorsOnly);
}

void AirFooterPrice::updateLegalLink(const Text &link, const QString &text,
                                     const AirConfiguratorTextVO &style, bool colorsOnly) {
    // Blank text can also come as a lone non-breaking space entity. Such a link gets no words, no
    // mouse and no button mode.
    const bool isBlank = text == u"&nbsp;" || text.trimmed().isEmpty();
    update(link, isBlank ? QString() : text, style, colorsOnly);
    // New colours change neither words nor size, so box and mouse state can stay.
    if (colorsOnly) return;
    link->setMouseChildren(false);
    link->setMouseEnabled(!isBlank);
    link->setButtonMode(!isBlank);
    fitLink(link, column());
}

void AirFooterPrice::updateFinancement(bool colorsOnly) {
    if (m_financement->initialized())
        m_financement->updateData(colorsOnly ? nullptr : m_data, m_theme);
    else
        m_financement->init(m_data, m_theme);
    placeFinancement();
    if (colorsOnly) return; // an offer that was reset stays hidden
    showOffer(!m_data->financement.isEmpty());
}

// The terms are those of the promotion, or of a monthly payment that has no link to them itself.
void AirFooterPrice::showOffer(bool hasMonthlyPayment) {
    m_financement->setVisible(hasMonthlyPayment);
    // A promotion keeps its terms even without a monthly payment, also after resetFinancement().
    m_financeLegal->setVisible(promotionIsShown() || (hasMonthlyPayment && !m_financement->hasLink()));
}

void AirFooterPrice::resetFinancement() {
    // Before init() there is neither a block nor data to ask.
    if (initialized()) showOffer(false);
}

void AirFooterPrice::showTechMentionButton() {
    if (m_techMention) {
        removeChild(m_techMention);
        m_techMention->dispose();
    }
    m_techMention = MortiseFactory::getInstance().getImplementation<IAirTechMentionButton>();
    m_techMention->changeColor(m_theme->equipMotorStyle.color);
    // The button's height counts towards the place of the links, so its first update lays
    // everything out again.
    m_techMention->updateSignal().addOnce(Handler{this, &AirFooterPrice::validate});
    addChild(m_techMention);
    validate();
}

Signal<> AirFooterPrice::techMentionButtonUpdateSignal() const {
    return m_techMention ? m_techMention->updateSignal() : Signal<>();
}

void AirFooterPrice::placeFinancement() { // its letters end on the column's edge
    // With a width of 600, a block of 200 and a gutter of 2, x is 402: the gutter hangs over the
    // edge.
    m_financement->setX(toInt(m_width - m_financement->width() + TextField::GUTTER));
}

// Short of room before the monthly offer, the price moves left; where the model's name is in its way, it
// wraps.
double AirFooterPrice::placePrice(double top) {
    const double limit = m_financement->isVisible() ? m_financement->x() : m_width;
    double x = column();
    // Computed anew at each call, as x and the price's width change below. With a width of 600, an
    // offer at x 450 and a price 100 wide, x starts at 300 and leaves 450 - 300 - 100 - 20 = 30.
    const auto room = [&] { return limit - x - m_price->textWidth() - 2 * TAX_MARGIN; };
    m_tax->fitWidth(byDensity(TAX_ROOM));
    const double taxRoom = std::max(m_tax->width(), PRICE_MARGIN_RIGHT_MIN);
    // Undoes an earlier wrap, so that the full width is measured.
    m_price->fitWidth(UNLIMITED);
    // If the tax needs 50, that price lacks 20: it moves to 280 if the name is no wider than that,
    // and otherwise stays and wraps within 150.
    if (const double lack = taxRoom - room(); lack > 0) {
        if (x - lack >= m_modelName->textWidth())
            x -= lack;
        else
            m_price->fitWidth(limit - x);
    }
    m_price->setX(x - TextField::GUTTER);
    m_price->setY(top);
    m_tax->setWidth(std::max(room(), taxRoom));
    m_tax->setX(x + m_price->textWidth() + TAX_MARGIN);
    m_tax->setY(top + (m_price->textHeight() - m_tax->textHeight()) / 2);
    m_more->setX(m_price->x() + 5);
    m_more->setY(bottomOf(m_price) - 4);
    return x;
}

// Name, price and monthly payment stand on one line.
void AirFooterPrice::validate() {
    // A payment, which may still come, has a line above its amount.
    const bool hasOffers = m_financement->isVisible() || m_data->financeModuleLinkAvailable;
    // The lowest baseline rules and the others move down to it: baselines of 20, 30 and 26 give
    // tops of 10, 0 and 4. A promotion that shows has no say in it.
    const double line = std::max({baselineOf(m_modelName), promotionIsShown() ? 0 : baselineOf(m_price),
                                  hasOffers ? m_financement->baseline() : 0});
    m_financement->setY(hasOffers ? line - m_financement->baseline() : 0);
    // Comes before the price or promotion, whose room ends at the payment's x.
    placeFinancement();
    double priceX, bottom;
    if (promotionIsShown()) {
        priceX = placePromotion(line - baselineOf(m_modelName));
        bottom = bottomOf(m_promotion);
    } else {
        priceX = placePrice(line - baselineOf(m_price));
        // The button hangs below the price, so where it is present it ends the column.
        bottom = bottomOf(m_more->parent() ? Ref<IDisplayObject>(m_more) : m_tax);
    }
    // Both links start below the longer of the two columns.
    bottom = std::max(bottom, placeCar(line - baselineOf(m_modelName), priceX)) + INNER_MARGIN_V;
    m_legal->setX(-TextField::GUTTER);
    m_legal->setY(bottom);
    m_financeLegal->setY(bottom);
    // Fitted first, because termsX() measures its text.
    fitLink(m_financeLegal, m_width - priceX);
    m_financeLegal->setX(termsX(priceX) - TextField::GUTTER);
    // Comes last, so that listeners find everything in place.
    m_redraw.dispatch();
}

// The terms stand below what they explain: the promotion's price, or else the monthly payment.
double AirFooterPrice::termsX(double priceX) const {
    if (promotionIsShown()) return priceX;
    // Long terms move left to end at the edge: with a width of 600 and the offer's letters at 404,
    // a text of 250 starts at 350, one of 150 at 404.
    return std::min(m_financement->x() + TextField::GUTTER, m_width - m_financeLegal->textWidth());
}

double AirFooterPrice::placePromotion(double top) {
    const double limit = m_financement->isVisible() ? m_financement->x() - TAX_MARGIN : m_width;
    // Starts at the column unless it would run into the payment: with a width of 600 and the
    // payment at x 402 the limit is 392, so a block 150 wide starts at 242.
    const double x = std::min(column(), limit - m_promotion->width());
    m_promotion->setX(toInt(x));
    m_promotion->setY(top + 13);
    return x;
}

// What is said of the car itself, from its name down. Its letters stand on the block's edge.
double AirFooterPrice::placeCar(double top, double priceX) {
    for (const auto &text : {m_modelName, m_equipMotor, m_rent}) text->setX(-TextField::GUTTER);
    m_modelName->setY(top);
    // The version's line may run on below a plain price, but into nothing else.
    const bool isAlone = !m_data->promoAvailable && !m_financement->isVisible();
    m_equipMotor->setWidth(isAlone ? m_width : priceX);
    m_equipMotor->setY(top + m_modelName->textHeight() + INNER_MARGIN_V);
    double bottom = bottomOf(m_equipMotor);
    if (m_rent->parent()) {
        m_rent->setWidth(priceX);
        m_rent->setY(m_equipMotor->y() + m_equipMotor->textHeight());
        bottom = bottomOf(m_rent);
    }
    // The button goes below the last text, and the end returned with it can push the links further
    // down.
    if (!m_techMention) return bottom;
    m_techMention->setX(-TextField::GUTTER);
    m_techMention->setY(bottom + INNER_MARGIN_V);
    return bottomOf(m_techMention);
}

void AirFooterPrice::dispose() {
    disposeSignal(m_redraw);
    for (const auto &signal :
         {m_priceClicked, m_infoPriceClicked, m_financementClicked, m_legalClicked, m_financeLegalClicked})
        disposeSignal(signal);
    MortiseSprite::dispose();
}

} // namespace air
