/*
 * Ties the electric step's view to its model. Model events on the context bus become calls on the
 * sliders, the grid and the total price, while the visitor's gestures become events for the step's
 * commands. The mediator itself changes nothing in the model: after a gesture it waits for a model
 * event before it shows new figures.
 */
#include "configurator/b2c/electric/B2CElvoMediator.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/electric/ElvoEvents.h"

namespace b2c {

using Act = AirElvoContextControllerEvent;
using Overlay = AirElvoModulesControllerEvent;
using Tracked = AnalyticsEvents;

void B2CElvoMediator::onRegister() {
    using Told = ElvoModelEvent;
    addContextListener(Told::DATAS_ARE_SET, Handler{this, &B2CElvoMediator::datasAreSet});
    addContextListener(Told::DATAS_ARE_UPDATED, Handler{this, &B2CElvoMediator::datasAreUpdated});
    addContextListener(Told::CURRENT_CONFIGURATION_IS_UPDATED, Handler{this, &B2CElvoMediator::showTerms});
    addContextListener(Told::PRICES_ARE_UPDATED, Handler{this, &B2CElvoMediator::showPrices});
    // The lambda copies the id, because the handler runs long after onRegister() has returned.
    const auto track = [this](const QString &type, const QString &id) {
        addContextListener(type, Handler{this, [id] { AirAnalyticsHelper::trackEvent(id); }});
    };
    track(Told::DURATION_SLIDER_IS_UPDATED, Tracked::B2C_ELVO_SLIDER_DURATION);
    track(Told::MILEAGE_SLIDER_IS_UPDATED, Tracked::B2C_ELVO_SLIDER_MILEAGE);
    m_pictures->addEventListener(AirImageLoadEvent::LOADED,
                                 Handler{this, [this](AirImageLoadEvent &image) {
                                             m_view->grid()->updateItemBitmapById(image.id, image.bitmap);
                                         }});
    // A view that is ready already is listened to at once; otherwise datasAreSet() does so after
    // init().
    if (m_view->isReady()) listenToView();
    // Comes last, when the listeners are in place. It arms the check that holds the exit.
    dispatch<Act>(Act::OPEN_MODULE);
}

void B2CElvoMediator::datasAreSet() {
    m_view->init(m_model->servicesGridItemVo().size(), m_frame->bannerRoom(),
                 AirModuleElvoModel::batteryInfoTitle(), AirModuleElvoModel::batteryInfoDescription());
    listenToView();
    const auto distances = m_model->getAllMileageByYear(), durations = m_model->getAllDuration();
    m_view->sliders()->sliderMileage()->setValues(distances,
                                                  AirModuleElvoModel::getGraduationVector(distances));
    m_view->sliders()->sliderDuration()->setValues(durations,
                                                   AirModuleElvoModel::getGraduationVector(durations));
    // The grid gets its items before the pictures are requested, since a loaded picture is matched
    // to an item by its code.
    m_view->grid()->createItems(List<GridItemVO>(m_model->servicesGridItemVo()));
    m_view->grid()->arrangeItems();
    showTerms();
    m_view->reveal(m_model->isBatteryRented());
    m_pictures->loadImagesGridService();
}

// The sliders are left where they are. Only items still without a picture cause a new load.
void B2CElvoMediator::datasAreUpdated() {
    showPrices();
    m_pictures->loadImagesGridService();
}

void B2CElvoMediator::listenToView() {
    const auto follow = [this](const Ref<AirElvoSlider> &slider, const QString &type) {
        slider->onUpAnimationCompleteSignal().add(Handler{this, [this, type] { sliderReleased(type); }});
    };
    follow(m_view->sliders()->sliderMileage(), Act::BATTERY_SLIDER_MILIEAGE_CHANGED);
    follow(m_view->sliders()->sliderDuration(), Act::BATTERY_SLIDER_DURATION_CHANGED);
    m_view->grid()->itemClickedSignal.add(Handler{this, &B2CElvoMediator::serviceClicked});
    m_view->grid()->eventSignal.add(Handler{this, [](const QString &sign) {
                                                const bool isMore = sign == AirGridVisualItem::CODE_PLUS;
                                                AirAnalyticsHelper::trackEvent(
                                                    isMore ? Tracked::B2C_ELVO_MORE : Tracked::B2C_ELVO_LESS);
                                            }});
    m_view->moneyButton()->addEventListener(
        MouseEvent::CLICK, Handler{this, [this] { dispatch<Overlay>(Overlay::DISPLAY_POPIN_CHANGE_MONEY); }});
}

// Moves the sliders to the model's terms, then refreshes the prices, which depend on those terms.
void B2CElvoMediator::showTerms() {
    m_view->sliders()->setValues(m_model->currentMileageByYear(), m_model->currentDuration());
    showPrices();
}

void B2CElvoMediator::showPrices() {
    m_view->sliders()->setTotalPrice(m_model->totalPrice());
    m_view->grid()->refreshItemsState(List<GridItemVO>(m_model->servicesGridItemVo()));
}

// Either slider sends both positions, in the field order of YearlyTerms: a duration of 36 and a
// mileage of 10000 give {36, 10000}. The type alone tells which slider was released.
void B2CElvoMediator::sliderReleased(const QString &type) {
    const auto &sliders = m_view->sliders();
    dispatch<Act>(type, YearlyTerms{sliders->sliderDuration()->currentValue(),
                                    sliders->sliderMileage()->currentValue()});
}

void B2CElvoMediator::serviceClicked(const QString &code) {
    // The state must be read before the dispatch, which may change it. An item that is CHOSEN now
    // is tracked as a removal, one in another state as an addition. A code without an item is not
    // tracked but is still dispatched.
    if (const auto item = m_model->item(code))
        AirAnalyticsHelper::trackEvent(
            item->state == AirGridItemState::CHOSEN ? Tracked::B2C_ELVO_REMOVE : Tracked::B2C_ELVO_ADD, code);
    dispatch<Act>(Act::SERVICE_CLICKED, code);
}

} // namespace b2c
