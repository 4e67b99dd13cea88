/*
 * Keeps a second reckoning of the car from the events on the module bus. The opening answer gives
 * the chosen codes and the model, whose rules work out the first version. After that, each
 * confirmed change goes through follow() to the rules, and take() stores the result. The rules
 * exist only once open() has run, so no confirmation may come before the opening answer. Amounts
 * are reckoned by the demo's pricing for the current locale.
 */
#include "random/truth/Truth.h"

#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/model/PriceHelper.h"

using demo::Item;
using demo::State;

namespace {

const demo::Catalogue &catalogue() {
    static const demo::Catalogue all(SOURCE_DIR "/demo/catalogue");
    return all;
}

const demo::Market &market() { return catalogue().market(ConfiguratorVarsSingleton::getInstance().locale); }

} // namespace

void Truth::created() {
    auto &bus = m_visit->context->moduleBus();
    using Confirmed = ConfirmedCriterionEvent;
    bus.addEventListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                         Handler{this, &Truth::open});
    bus.addEventListener(Confirmed::ADD_CONFIRM_CRITERIA_EVENT,
                         Handler{this, [this](Confirmed &event) { follow(event, &demo::Rules::select); }});
    bus.addEventListener(Confirmed::REMOVE_CONFIRMED_CRITERION_EVENT,
                         Handler{this, [this](Confirmed &event) { follow(event, &demo::Rules::remove); }});
    for (const QString &type :
         {CriterionListEvent::ADD_CRITERION_LIST_EVENT, CriterionListEvent::REMOVE_CRITERION_LIST_EVENT})
        bus.addEventListener(
            type, Handler{this, [this](CriterionListEvent &event) { m_lists << event.criterionList; }});
}

void Truth::open() {
    const auto answer = m_visit->core().initConfiguration();
    QStringList codes;
    for (const auto &criterion : answer->cart->criteria)
        if (criterion->state == DState::CHOSEN) codes << criterion->code;
    // A car opened later replaces the rules with those of its own model, and lists still waiting
    // belong to the car before.
    m_rules.emplace(*catalogue().model(answer->vcd->leadParameters->modelKey));
    m_lists.clear();
    take(m_rules->resolve(codes));
}

// The event names the first one of a list.
void Truth::follow(const ConfirmedCriterionEvent &event, Change change) {
    QStringList codes{event.criterionToResolve->code};
    for (const auto &list : m_lists)
        if (list.first() == event.criterionToResolve) {
            // The whole list goes to the rules in one change: after a list of A, B and C, the
            // event for A stands for all three. The loop must end once the list is removed, as
            // m_lists has changed under it.
            codes.clear();
            for (const auto &criterion : list) codes << criterion->code;
            m_lists.removeOne(list);
            break;
        }
    take(((*m_rules).*change)(m_car.chosen, codes).version);
}

// Car and states are replaced together, so that stateOf() doesn't speak of an earlier car.
void Truth::take(const demo::Version &car) {
    m_car = car;
    m_states = m_rules->states(car);
}

bool Truth::has(const QString &code) const {
    return stateOf(code) == State::Chosen || stateOf(code) == State::Implied;
}

QStringList Truth::chosen(const QList<demo::Kind> &kinds) const {
    QStringList codes = m_car.chosen;
    codes.removeIf([&](const QString &code) { return !kinds.contains(item(code)->kind); });
    return codes;
}

QStringList Truth::impliedExtras() const {
    QStringList codes;
    for (const QString &code : m_car.included)
        if (item(code)->isExtra() && pricing().price(m_car, *item(code)) > 0) codes << code;
    return codes;
}

demo::Pricing Truth::pricing() const { return demo::Pricing(market()); }

// The application's own formatter writes the amount, so that texts can be compared letter by
// letter.
QString Truth::written(double amount) const {
    return PriceHelper::getPrice(demo::VersionRecords(catalogue(), market()).price(amount));
}

QString Truth::total() const { return written(pricing().amounts(m_car).total()); }

QString Truth::sum(const QStringList &codes) const {
    double sum = 0;
    for (const QString &code : codes) sum += pricing().price(m_car, *item(code));
    return written(sum);
}

QString linkToSomeCar(const QString &key, QRandomGenerator &random) {
    const demo::Model &model = *catalogue().model(key);
    const demo::Rules rules(model);
    demo::Version car = rules.resolve({model.items.first().code});
    // Twelve draws, of which those that hit a technical item or a tariff change nothing. They come
    // from the caller's generator, so the same seed gives the same link.
    for (int i = 0; i < 12; ++i) {
        const Item &item = model.items[random.bounded(int(model.items.size()))];
        if (item.kind != demo::Kind::Technical && !item.isTariff())
            car = rules.select(car.chosen, {item.code}).version;
    }
    car = rules.resolve(car.chosen + QStringList{car.level->code, car.motor->code}); // it may have lost them
    return "/c/" + catalogue().tariff + '/' + demo::VersionRecords::line(car);
}
