/*
 * Shows the specifications as a stack of rows and adds the monthly offer when there is one. The
 * mediator fills the view from the plan, and with finance on it waits until the tabs are open,
 * then applies the known offer or asks for one, whose arrival is told by SINGLE_OFFER_RELOADED.
 * The two finance rows are made at once with a blank value and rewritten later, and each rewriting
 * lays out the whole stack again, because a row's height depends on its text.
 */
#include "configurator/b2c/productplan/SpecificationTab.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/HTMLHelper.h"

namespace b2c {

using Keys = B2CProductPlanBundleModel;

constexpr int ROW_PADDING = 8;
constexpr QRgb ROW_COLOR = B2CProductPlanModel::COLOR_TEXT_SPEC;
const QString AWAITED = u" "_s; // a dash would say that there is none

B2CProductPlanItemSpec::B2CProductPlanItemSpec(const QString &label, const QString &value, int width)
    : m_label(makeParagraph(label, B2CProductPlanCssModel::SPEC_ITEM_TITLE, ROW_COLOR, half(width)))
    , m_value(makeParagraph({}, B2CProductPlanCssModel::SPEC_ITEM_TITLE, ROW_COLOR, half(width)))
    , m_line(MortiseAssetsManager::getInstance().getBitmapBackground(ROW_COLOR, width, 1)) {
    m_label->setX(-TextField::GUTTER); // the letters stand on the line's end
    m_label->setY(ROW_PADDING);
    m_value->setY(ROW_PADDING);
    m_value->setX(width - half(width));
    m_line->setAlpha(0.25);
    addChild(m_label);
    addChild(m_value);
    addChild(m_line);
    updateValue(value);
}

void B2CProductPlanItemSpec::updateValue(const QString &markup) {
    showText(m_value, {markup.isEmpty() ? u"–"_s : HTMLHelper::convertHTMLCharsToNumeric(markup),
                       B2CProductPlanCssModel::SPEC_ITEM_TITLE, ROW_COLOR});
    // The taller column decides, with padding above and below: a label of 20 beside a value of 60
    // puts the line at 60 + 16 = 76.
    m_line->setY(std::max(m_label->height(), m_value->height()) + 2 * ROW_PADDING);
}

Ref<B2CProductPlanItemSpec> B2CProductPlanSpecTabContentView::addRow(const QString &labelKey,
                                                                     const QString &value) {
    m_rows << make<B2CProductPlanItemSpec>(ConfiguratorBundleUtil::getString(labelKey), value,
                                           toInt(width()));
    addChild(m_rows.last());
    return m_rows.last();
}

void B2CProductPlanSpecTabContentView::updateDatas(const SpecVO &spec, bool withFinance) {
    // Rows take markup, so name, version and price are escaped, or an ampersand in them could be
    // read as the start of an entity. The engine and CO2 values below are passed on as they stand.
    addRow(Keys::SPEC_TITLE_MODELNAME, AirTextUtil::getModelNameWithCorvane(spec.modelName).toHtmlEscaped());
    addRow(Keys::SPEC_TITLE_VERSION, spec.version.toHtmlEscaped());
    // NaN stands for a missing price, and the empty string it gives shows as a dash.
    addRow(Keys::SPEC_TITLE_PRICE, std::isnan(spec.price)
                                       ? QString()
                                       : PriceHelper::getFormatedPrice(spec.price, true).toHtmlEscaped());
    if (withFinance) m_financeRow = addRow(Keys::SPEC_TITLE_FINANCEMENT, AWAITED);
    addRow(Keys::SPEC_TITLE_CYLINDREE, spec.cylindree);
    addRow(Keys::SPEC_TITLE_CO2, spec.co2);
    addRow(Keys::SPEC_TITLE_MOTORISATION, spec.motorisation);
    if (withFinance) {
        m_mentionRow = addRow(Keys::SPEC_TITLE_MENTIONS, AWAITED);
        m_mentionRow->setAlpha(0); // nobody knows yet how high it will be
    }
    layout();
}

void B2CProductPlanSpecTabContentView::updateFinanceData(const QString &payment, const QString &mention) {
    // Both finance rows are made under the same condition, so this one test covers the mention row
    // too.
    if (!m_financeRow) return;
    m_financeRow->updateValue(payment);
    m_mentionRow->updateValue(mention);
    tween(m_mentionRow, 0.3).alpha(1);
    // A long mention may wrap to several lines, which alters the height of the stack and so the
    // place of the footer.
    layout();
}

void B2CProductPlanSpecTabContentView::layout() {
    double top = 0;
    for (const auto &row : m_rows) {
        row->setY(top);
        // Each row starts where the one before it ends: rows of 40 and 76 stand at 0 and 40, and
        // with the lower margin the content is 116 + 50 = 166 high.
        top += row->getBounds().bottom();
    }
    setHeightWithoutFooter(top + MARGE_BOTTOM);
}

// The mediator

static QString paymentOf(const FinanceOffer &offer) {
    return PriceHelper::getFinancementPrice(offer.monthlyPayment, offer.currency).toHtmlEscaped();
}

// Without a payment, the simulator had none to make.
Ref<FinanceOffer> B2CProductPlanSpecTabContentMediator::offer() const {
    const auto &known = m_finance->productPlanFinanceOffer;
    return known && !known->monthlyPayment.isEmpty() ? known : Ref<FinanceOffer>();
}

void B2CProductPlanSpecTabContentMediator::fill() {
    // The plan must hold a SpecVO by now, as the result is dereferenced untested.
    m_view->updateDatas(*m_model->getCategoryVo<SpecVO>(), B2CProductPlanModel::isFinanceOn());
    // An offer known beforehand gives the rows a short text at once, which opened() replaces with
    // the full one.
    if (const auto known = offer())
        m_view->updateFinanceData(paymentOf(*known), known->legalMentions->h1Part);
}

void B2CProductPlanSpecTabContentMediator::mapListeners() {
    using Self = B2CProductPlanSpecTabContentMediator;
    // Without finance there are no rows to update, so no offer is asked for or listened to.
    if (!B2CProductPlanModel::isFinanceOn()) return;
    addContextListener(B2CProductPlanEvent::OPEN_TABS_COMPLETE, Handler{this, &Self::opened});
    addContextListener(B2CProductPlanFinanceInboundEvent::SINGLE_OFFER_RELOADED,
                       Handler{this, &Self::applyOffer});
}

void B2CProductPlanSpecTabContentMediator::opened() {
    using Request = B2CProductPlanFinanceOutboundEvent;
    // The request waits for the end of the opening, and its answer comes back through applyOffer()
    // as well.
    offer() ? applyOffer() : dispatch<Request>(Request::LOAD_SINGLE_FINANCE_OFFER);
}

void B2CProductPlanSpecTabContentMediator::applyOffer() {
    // The trimming drops the joining space when no rent text follows the payment.
    if (const auto known = offer())
        m_view->updateFinanceData(
            QString(paymentOf(*known) + perMonth() + u' ' + FooterPriceDataModel::rentOf(*m_coreModel, true))
                .trimmed(),
            known->legalMentions->legalTextPart);
    else
        m_view->updateFinanceData({}, {});
    // The new row heights may have moved the footer, and the help points at a button on it.
    anchorHelp();
}

} // namespace b2c
