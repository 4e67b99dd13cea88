/*
 * Shows the question that a selection raises, with a picture and text above tiles of the criteria
 * concerned, and turns the answer into conflict events. The item count has to be set before build,
 * which fixes the width from it; update then fills both messages and sets the height. The mediator
 * feeds the view from the model and passes loaded images on by code. The ways out share
 * m_holdsTunnel, so that the end of the tunnel is announced at most once, and not after a confirm.
 */
#include "configurator/air/popin/ConflictTemplates.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/device/DeviceProfile.h"

namespace air {

// A higher body scrolls: title, prices and buttons need the rest of the screen.
AirPopInAbstractConflictTemplateView::AirPopInAbstractConflictTemplateView(bool areItemsClickable)
    : AirPopInAbstractTemplateView(AirPopInModel::relativeHeight(400))
    , m_areItemsClickable(areItemsClickable) {}

// Both parameters are ignored, for the width follows from the columns. A count of 0 or 1 still
// gives 2 columns, and 7 gives 4 on a phone and 3 elsewhere.
void AirPopInAbstractConflictTemplateView::build(const std::optional<double> &,
                                                 const std::optional<double> &) {
    // A phone is wide, and low: there a second row is out of sight.
    const int columns = std::clamp(m_itemCount, 2, DeviceProfile::current().isPhone ? 4 : 3);
    const double width = AirPopInPrimaryMessage::textX() + AirPopInSecondaryMessage::widthOf(columns);
    primaryMessage = make<AirPopInPrimaryMessage>(true, width);
    secondaryMessage = make<AirPopInSecondaryMessage>(m_areItemsClickable, columns);
    AirPopInAbstractTemplateView::build(width, {});
    viewLayer()->addChild(primaryMessage);
    viewLayer()->addChild(secondaryMessage);
}

void AirPopInAbstractConflictTemplateView::update(const Ref<AirPopInVO> &vo) {
    if (const auto question = vo.as<AirPopInConflictVO>()) {
        m_primaryItemId = question->criterion->code;
        primaryMessage->update(question->message, question->criterion, question->selectionResult);
        secondaryMessage->update(question->secondaryMessage, question->secondaryCriterions);
    }
    // The tiles start where the text does, right of the picture, so they need to clear only the
    // text's height. Their own height is known once they are filled, so updateHeight comes last.
    secondaryMessage->setX(AirPopInPrimaryMessage::textX());
    secondaryMessage->setY(toInt(primaryMessage->textHeight() + byHeight(16)));
    AirPopInAbstractTemplateView::update(vo);
    updateHeight(secondaryMessage->y() + secondaryMessage->height());
}

void AirPopInAbstractConflictTemplateView::updateImageByCode(const QString &code, const Ref<Bitmap> &image) {
    if (code == m_primaryItemId)
        primaryMessage->updateBitmap(image);
    else
        secondaryMessage->updateItemBitmapByCode(code, image);
}

void AirPopInAbstractConflictTemplateMediator::onRegister() {
    const auto view = m_view.ref().as<AirPopInAbstractConflictTemplateView>();
    // Listening starts before the first update, so that no image announced meanwhile is missed.
    m_manager->addEventListener(AirImageLoadEvent::LOADED,
                                Handler{this, [view = Weak(view)](AirImageLoadEvent &image) {
                                            view.lock()->updateImageByCode(image.id, image.bitmap);
                                        }});
    view->update(m_model->getPopInVo());
    AirPopInAbstractTemplateMediator::onRegister();
}

void AirPopInAbstractConflictTemplateMediator::confirm(const QString &type) {
    // Cleared before the event goes out: if its handling removes the pop-in, onRemove finds
    // nothing left to end, and the tunnel goes on with the confirmed selection.
    m_holdsTunnel = false;
    dispatch<AirPopInConflictEvent>(type);
}

void AirPopInAbstractConflictTemplateMediator::closeActionHandler() {
    dispatch<AirPopInConflictEvent>(AirPopInConflictEvent::CANCEL_CONFLICT,
                                    m_model->currentCriterionToResolve);
    endTunnel();
}

// A restart, and the closing of all pop-ins at once, take it away without closing it.
void AirPopInAbstractConflictTemplateMediator::onRemove() {
    endTunnel();
    AirPopInAbstractTemplateMediator::onRemove();
}

// The exchange lets only the first call through. After a close, onRemove calls this again, reads
// false and sends nothing.
void AirPopInAbstractConflictTemplateMediator::endTunnel() {
    if (std::exchange(m_holdsTunnel, false))
        dispatchToModules<ConflictTunnelEndedEvent>(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                                    true);
}

void AirPopInEquipmentTemplateMediator::mapSignals() {
    // Only the first pick counts, as it closes the question.
    m_view.ref().as<AirPopInEquipmentsTemplateView>()->secondarySelectSignal().addOnce(
        Handler{this, &AirPopInEquipmentTemplateMediator::levelPicked});
    m_prices->load(*m_model->getPopInVo(), Handler{this, &AirPopInEquipmentTemplateMediator::showPrices});
}

void AirPopInEquipmentTemplateMediator::showPrices(const Map<QString, DVCDPrice> &prices) {
    const auto &levels = m_view.ref().as<AirPopInEquipmentsTemplateView>()->secondaryMessage;
    // A level without a price keeps its tile as it is.
    for (const auto &[code, price] : prices)
        if (price) levels->updateItemPriceByCode(code, PriceHelper::getPrice(price->price));
}

// The level is a new selection, with a tunnel of its own.
void AirPopInEquipmentTemplateMediator::levelPicked(const QString &code) {
    // The level is looked up while the question is still open. The close goes out before the
    // selection, so that this question is left before the level can raise another.
    const auto level = m_manager->getItemByCode(code);
    m_view->closeSignal().dispatch();
    dispatch<AirPopInConflictEvent>(AirPopInConflictEvent::SELECT_EQUIPMENT, level);
}

} // namespace air
