/*
 * Rebuilds the cart from the states that a refresh event brings. Each command empties its part of
 * the cart, goes through its lists and puts back what is chosen, then calls
 * takeSelectionFromCart(), which must come last to see the finished cart.
 */
#include "configurator/common/core/data/RefreshCommands.h"

namespace common {

void AbstractRefreshOptionsDataCommand::execute() {
    const auto &cart = coreModel->currentCart;
    cart->options.clear();
    cart->packs.clear();
    const auto families = Map<QString, List<DOption>>::of(); // the manager's own map stays as it is
    for (const auto &part : {items, vadozOptionsItems})
        for (const auto &[family, options] : part) families.put(family, options);
    for (const auto &options : families.values()) {
        if (options) options.setSort(nullptr); // what the visitor looks at stays in its place
        for (const auto &option : options) {
            // This call also brings the option up to date, so it has to run for every option, not
            // only for those already in the cart.
            if (ManagerHelper::refreshCriterion(*option, *event) == DState::CHOSEN)
                (option.is<DPack>() ? cart->packs : cart->options).add(option);
            if (event->suggestionJustChanged && event->standardCriteria.contains(option->code))
                option->standard = event->standardCriteria.value(option->code);
        }
    }
    coreModel->takeSelectionFromCart();
}

void AbstractRefreshMotorsDataCommand::execute() {
    // Without a list the cart keeps its motor. With one, the motor is cleared first, so none
    // chosen leaves none; if two were chosen, the later would stay.
    if (items) {
        auto &motor = coreModel->currentCart->motor;
        motor = nullptr;
        for (const auto &item : items.newView()) // those that a filter hides too
            if (checkIfCriterionIsCurrentMotor(ManagerHelper::refreshCriterion(*item, *event))) motor = item;
        items.refresh();
    }
    coreModel->takeSelectionFromCart();
}

void AbstractRefreshEquipmentDataCommand::execute() {
    const auto &cart = coreModel->currentCart;
    if (items) {
        cart->equipmentLevel = nullptr;
        for (const auto &level : items)
            if (ManagerHelper::refreshCriterion(*level, *event) == DState::CHOSEN)
                cart->equipmentLevel = level;
        items.refresh();
    }
    // Outside the check above: the technical criteria are rebuilt even when there are no levels.
    cart->technicalCriteriaEquip.clear();
    for (const auto &group : filters)
        for (const auto &filter : group->criteria)
            if (ManagerHelper::refreshCriterion(*filter, *event) == DState::CHOSEN)
                cart->technicalCriteriaEquip.add(filter);
    coreModel->takeSelectionFromCart();
}

void AbstractRefreshVisualDataCommand::execute() {
    // Only reads the event's states and refreshes no item, unlike the other commands here.
    const auto chosen = [&](const List<DCriterion> &items) {
        return ManagerHelper::getChosenCriteria(items, event->states);
    };
    coreModel->currentCart->refreshVisualisationCart(
        chosen(colorsItems), chosen(rimsItems), chosen(saddleryItems), chosen(exteriorCustomizationsItems),
        chosen(interiorCustomizationsItems), chosen(universeItems));
    coreModel->takeSelectionFromCart();
}

} // namespace common
