/*
 * Carries a confirmed answer over to the shared criterion records and rebuilds the cart from them.
 * apply() stores the answer and updates the core model, then takeCart() refreshes the records and
 * gathers the new content. Since the answer is kept, takeCart() can run again when a further list
 * has come and may name codes that were unknown before. It needs an answer, so callers other than
 * apply() check lacksNames() first, which is false without one.
 */
#include "configurator/air/core/criterion/KeptCriteria.h"

#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/data/AmfWriter.h"

namespace air {

void KeptCriteria::apply(const Ref<DSelectionResult> &answer, const List<DCriterion> &gone) {
    m_answer = answer;
    m_coreModel->isVisitorsCar = true;
    m_coreModel->link = answer->configurationUri;
    m_coreModel->currentVCD = answer->vcd;
    for (const auto &criterion : gone) {
        // Has to happen before takeCart(), which would otherwise find the criterion in the former
        // cart and keep it if the answer is silent about its kind.
        m_coreModel->currentCart->removeCriterion(*criterion);
        for (const auto &list : m_cache->lists()) // the answer need not name what has left the car
            if (const auto kept = ManagerHelper::getCriterionByCode(criterion->code, list))
                kept->state = DState::POSSIBLE;
    }
    takeCart();
}

void KeptCriteria::takeCart() {
    const auto &cart = m_coreModel->currentCart;
    // Read before the cart is replaced, as it decides below what was there.
    const auto former = cart->getCriteria();
    former.addAll(cart->implied);
    // The order counts, because the first record with a code goes into the cart: a cached one wins
    // over the cart's former one, and that over one from the answer.
    const auto lists = m_cache->lists() << former << m_answer->impliedCriteria;
    const QSet<DDataType> kinds = answeredKinds(lists);

    QSet<QString> known;
    const auto content = List<DCriterion>::of();
    const RefreshCriteriaProperties news(*m_answer);
    for (const auto &list : lists)
        for (const auto &criterion : list) {
            const DState state = ManagerHelper::refreshCriterion(*criterion, news);
            // Example: R1 was chosen and the answer names only R2 of the same type. The type is
            // answered, so R1 becomes possible and drops out of the cart.
            if (!state && criterion->state == DState::CHOSEN && kinds.contains(criterion->type))
                criterion->state = DState::POSSIBLE;
            // Comes after the refresh, so that each record of a code gets the new state though
            // only the first can enter the cart.
            if (known.contains(criterion->code)) continue;
            known << criterion->code;
            const bool wasThere = bool(ManagerHelper::getCriterionByCode(criterion->code, former));
            const bool stays = wasThere && !kinds.contains(criterion->type);
            // An implied motor or level belongs in the cart whatever it costs; anything else
            // implied enters only as a paid extra.
            if (state == DState::IMPLIED && !criterion.is<DMotor>() && !criterion.is<DEquipmentLevel>()) {
                if (const auto extra = paidExtra(criterion, wasThere)) content.add(extra);
            } else if (state == DState::IMPLIED || state == DState::CHOSEN || stays) {
                content.add(criterion);
            }
        }
    cart->take(content);
    if (const auto &version = m_answer->vcd;
        version && version->vcdLine) // what is chosen looks as on the car
        for (const auto &criterion : content)
            if (criterion->vcdString) criterion->vcdString = version->vcdLine;
    noteUnnamed(known);
    // Last, as the selection is read from the finished cart.
    m_coreModel->takeSelectionFromCart();
}

// An answer need not speak of every kind. Of the others, the car keeps what it had.
QSet<DDataType> KeptCriteria::answeredKinds(const QList<List<DCriterion>> &lists) const {
    QSet<DDataType> kinds;
    // The answer's states are keyed by code alone, so the type has to come from a record. A code
    // that no list names adds no kind.
    for (const auto &list : lists)
        for (const auto &criterion : list)
            if (m_answer->states.contains(criterion->code)) kinds << criterion->type;
    return kinds;
}

// Rebuilds both marks from nothing at each run, so a code that a new list has named is no longer
// missed.
void KeptCriteria::noteUnnamed(const QSet<QString> &known) {
    const auto &unnamed = m_coreModel->currentCart->unnamed;
    unnamed.clear();
    m_lacksExtra = false;
    for (const auto &[code, state] : m_answer->states) {
        if (known.contains(code)) continue;
        if (state == DState::CHOSEN) unnamed.add(code);
        if (state == DState::IMPLIED && costs(code)) m_lacksExtra = true;
    }
}

// A list says what a pack or the level paid for when it was loaded. Now the answer's price tells; without
// one, only what was there or is said to come is an extra. What is rented costs in any case.
Ref<DCriterion> KeptCriteria::paidExtra(const Ref<DCriterion> &criterion, bool wasThere) const {
    if (criterion->type == DDataType::BAREME_RENTAL) return criterion;
    const QString &code = criterion->code;
    auto extra = criterion.as<DOption>();
    if (!extra || m_answer->standardCriteria.value(code)) return {};
    if (const auto price = m_answer->prices.value(code)) {
        // A copy takes the price, so the record in the list stays as it was loaded.
        extra = copyOf(extra);
        extra->price = price;
        extra->impliedByPack = false;
    } else if (!wasThere && !ManagerHelper::getCriterionByCode(code, m_answer->impliedCriteria)) {
        return {};
    }
    return CartVO::isPaidExtra(extra) ? extra : Ref<DOption>();
}

bool KeptCriteria::costs(const QString &code) const {
    const auto price = m_answer->prices.value(code);
    return PriceHelper::getComparedValue(price) > 0 && !m_answer->standardCriteria.value(code);
}

bool KeptCriteria::lacksNames() const {
    const auto &cart = m_coreModel->currentCart;
    // Once the motors are loaded, a cart without one is no reason to fetch them again.
    const bool lacksMotor = !cart->motor && !m_cache->motors;
    return m_answer && (!cart->unnamed.isEmpty() || lacksMotor || m_lacksExtra);
}

void KeptCriteria::startAnew(bool isVisitorsCar) {
    m_coreModel->isVisitorsCar = isVisitorsCar;
    AirConfiguratorCoreModel::of(*m_coreModel).disposeEquipmentImage();
    m_cache->reset();
    // Without an answer nothing counts as lacking until the next change takes effect.
    m_answer = nullptr;
}

} // namespace air
