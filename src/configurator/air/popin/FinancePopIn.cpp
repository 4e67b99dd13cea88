/*
 * Asks whether to go on with a choice that changes a financed price, and shows the current and the
 * next offer side by side. The view lays out empty offer blocks, which the mediator fills as
 * FinanceModel and the finance events supply them. Blocks still empty when the fade-in ends say
 * that the offer is unknown, and a later offer replaces that text. The tick of the check box is
 * kept in the model's requestActivePopIn. On removal the mediator calls the cancel button's
 * callback, whatever led to it.
 */
#include "configurator/air/popin/FinancePopIn.h"

#include <QRegularExpression>

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/ResourceManager.h"

namespace air {

namespace {

double h(double designPixels) { return AirPopInModel::relativeHeight(designPixels); }

QString text(const QString &key, const QStringList &parameters = {}) {
    return ConfiguratorBundleUtil::getString(u"nexil.popin.finance."_s + key, parameters);
}

QString secondary(const QString &markup) {
    return ConfiguratorBundleUtil::getSpanWrapper(markup, u"popinSecondaryText"_s);
}

// Which is "current" or "next".
void describe(AirPopInFinanceOfferDetails &block, const QString &which, const QString &details, QRgb color) {
    // The title's key is built from the word: "next" reads nexil.popin.finance.next.offer.title.
    block.setup(secondary(text(which + u".offer.title"_s)), secondary(details), color);
}

// An offer without a monthly payment leaves the block untouched. It then still counts as empty,
// and onAnimationPopinInComplete can fill it.
void describe(AirPopInFinanceOfferDetails &block, const QString &which, const FinanceOffer &offer,
              QRgb color) {
    if (!offer.monthlyPayment.isEmpty()) describe(block, which, termsOf(offer, which), color);
}

} // namespace

// A company may tell only the payment: a line stays away with the figure that it is about.
QString termsOf(const FinanceOffer &offer, const QString &which) {
    static const QRegularExpression lineBreak(u"<br\\s*/?>"_s);
    const bool hasDeposit = parseNumber(offer.deposit) > 0, hasDuration = parseNumber(offer.duration) > 0;
    // Lines are dropped while the placeholders are still in them, as the figures could no longer
    // be told apart afterwards. With a deposit of 0 and a duration of 36, a line with {0} goes,
    // and lines with {1} or {3} stay.
    QStringList lines = text(which + u".offer.details"_s).split(lineBreak);
    lines.removeIf([&](const QString &line) {
        return (!hasDeposit && line.contains(u"{0}"_s)) ||
               (!hasDuration && (line.contains(u"{1}"_s) || line.contains(u"{3}"_s)));
    });
    // If no line is left, the payment alone stands in for the terms.
    QString terms = lines.isEmpty() ? u"<b>{2}</b>"_s + perMonth() : lines.join(u"<br/>"_s);
    // When the last lines were dropped, the one before them may end in a comma that now leads
    // nowhere.
    if (terms.endsWith(u',')) terms.chop(1);

    // Non-breaking spaces keep an amount and its currency on one line, also in a narrow block.
    const auto amount = [&](const QString &value) {
        return PriceHelper::getFinancementPrice(value, offer.currency).replace(u' ', QChar::Nbsp);
    };
    // The last is for languages in which a payment's suffix doesn't suit a duration.
    return substitute(terms, {amount(offer.deposit), offer.duration + perMonth(),
                              amount(offer.monthlyPayment), offer.duration});
}

AirPopInFinanceOfferDetails::AirPopInFinanceOfferDetails(double detailsWidth) {
    m_details->setWidth(detailsWidth);
    // A text field draws its text inside a gutter. The shift to the left cancels it, so that the
    // letters line up with the block's edge.
    for (const auto &text : {m_title, m_details}) addChild(text)->setX(-TextField::GUTTER);
}

void AirPopInFinanceOfferDetails::setup(const QString &title, const QString &details, QRgb color) {
    m_title->changeText(title, false, AirColorConst::GREY_DARK);
    m_details->changeText(details, false, color);
    // The title's height is known only after its text is set, so the details are placed last.
    m_details->setY(m_title->height());
}

// The view

AirPopInFinanceTemplateView::AirPopInFinanceTemplateView()
    : AirPopInAbstractTemplateView(h(400)) {}

void AirPopInFinanceTemplateView::build(const std::optional<double> &width,
                                        const std::optional<double> &height) {
    AirPopInAbstractTemplateView::build(width.value_or(AirPopInModel::relativeWidth(520)),
                                        height.value_or(h(400)));
    // The parts take their width from contentWidth(), so the base has to be built first. Each
    // offer gets one half of it.
    primaryMessage = make<AirPopInPrimaryMessage>(true, contentWidth());
    m_description->setWidth(contentWidth());
    m_description->setX(-TextField::GUTTER);
    currentFinanceOffer = make<AirPopInFinanceOfferDetails>(half(contentWidth()));
    nextFinanceOffer = make<AirPopInFinanceOfferDetails>(half(contentWidth()));
    nextFinanceOffer->setX(half(contentWidth()));
    checkBox =
        make<AirCheckBox>(ConfiguratorBundleUtil::getString(u"nexil.b2c.popin.finance.checkbox.label"_s),
                          u"popinFinanceCheckBoxLabel"_s);
    viewLayer()->addChild(primaryMessage);
    viewLayer()->addChild(m_description);
    viewLayer()->addChild(currentFinanceOffer);
    viewLayer()->addChild(nextFinanceOffer);
    viewLayer()->addChild(checkBox);
}

void AirPopInFinanceTemplateView::update(const Ref<AirPopInVO> &vo) {
    const auto question = vo.as<AirPopInFinanceVO>();
    // The texts are written into the question before the base's update receives it. The
    // criterion's name is escaped because it becomes part of markup, where a "<" or "&" would be
    // misread.
    question->title = text(u"title"_s);
    question->description = text(u"description"_s);
    question->conflictItemText =
        text(u"criterion.conflict"_s, {question->criterionToResolve->name.toHtmlEscaped()});
    AirPopInAbstractTemplateView::update(vo);
    primaryMessage->update(question->conflictItemText, question->criterionToResolve,
                           question->selectionResult);
    m_description->changeText(secondary(question->description), false, AirColorConst::GREY_DARK);

    m_description->setY(toInt(primaryMessage->height() + h(20)));
    const double top = toInt(m_description->y() + m_description->height() + h(24));
    currentFinanceOffer->setY(top);
    nextFinanceOffer->setY(top);
    // The distance is fixed and doesn't follow the offers' height, as these may still be empty
    // here. An offer that comes later thus moves neither the check box nor the box's lower edge.
    checkBox->setY(top + toInt(byDensity(96)));
    updateHeight(checkBox->y() + checkBox->height());
}

void AirPopInFinanceTemplateView::onAnimationPopinInComplete() {
    AirPopInAbstractTemplateView::onAnimationPopinInComplete();
    // Only blocks without a title are filled, so an offer that came during the fade-in stays.
    for (const auto &[block, which] :
         {std::pair(currentFinanceOffer, u"current"_s), std::pair(nextFinanceOffer, u"next"_s)})
        if (block->isEmpty()) describe(*block, which, text(u"offer.unknown"_s), AirColorConst::GREY_DARK);
}

// The mediator

void AirPopInFinanceTemplateMediator::onRegister() {
    const auto question = m_view->popinVo().as<AirPopInFinanceVO>();
    for (const auto &control : question->controls)
        if (control->type == AirPopInControlsVO::CANCEL) m_cancel = control->callback;

    // The model outlives the question, so a tick from an earlier one would otherwise still count
    // here.
    m_financeModel->requestActivePopIn = false;
    view()->checkBox->selectedSignal().add(
        Handler{this, [this](bool isTicked) { m_financeModel->requestActivePopIn = isTicked; }});
    // Registered well before loadImages at the end, so that an image that is ready at once isn't
    // missed. Images of other criteria are passed over by their code.
    m_manager->addEventListener(
        AirImageLoadEvent::LOADED,
        Handler{this, [this, code = question->criterionToResolve->code](AirImageLoadEvent &image) {
                    if (image.id == code) view()->primaryMessage->updateBitmap(image.bitmap);
                }});
    addModuleListener(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT,
                      Handler{this, &AirPopInFinanceTemplateMediator::showNextOffer});
    // Right after another change, the current offer is still on its way.
    addModuleListener(FinanceEvent::DEFAULT_OFFER_CHANGE_EVENT,
                      Handler{this, &AirPopInFinanceTemplateMediator::showCurrentOffer});
    // Shows what the model already has. If the payment is still missing, the block stays empty
    // until the change event calls this again.
    showCurrentOffer();
    AirPopInAbstractTemplateMediator::onRegister();
    m_manager->loadImages(question->criterionToResolve);
}

// The asker takes only the first answer.
void AirPopInFinanceTemplateMediator::onRemove() {
    m_cancel();
    AirPopInAbstractTemplateMediator::onRemove();
}

void AirPopInFinanceTemplateMediator::showCurrentOffer() {
    describe(*view()->currentFinanceOffer, u"current"_s, *m_financeModel->defaultOffer,
             AirColorConst::GREY_DARK);
}

// An event without an offer changes nothing, so the block keeps its text or gets the unknown one
// after the fade-in. Red sets the new terms apart from the grey current ones.
void AirPopInFinanceTemplateMediator::showNextOffer(FinanceEvent &event) {
    if (event.offer) describe(*view()->nextFinanceOffer, u"next"_s, *event.offer, AirColorConst::RED);
}

} // namespace air
