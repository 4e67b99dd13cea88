#include "configurator/air/core/criterion/KeptCriteria.h"

#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "platform/data/AmfWriter.h"

namespace air {

constexpr double NEXT_TRY = 5000; // milliseconds

void KeptCriteria::apply(const Ref<DSelectionResult> &answer) {
    m_answer = answer;
    m_coreModel->isVisitorsCar = true;
    takeCart();
    askForNames();
}

void KeptCriteria::takeCart() {
    const auto &cart = m_coreModel->currentCart;
    const auto former = cart->getCriteria();
    former.addAll(cart->implied);
    const auto &states = m_answer->states;
    const auto lists = m_cache->lists() << former << m_answer->impliedCriteria;

    // An answer need not speak of every kind. Of the others, the car keeps what it had.
    QSet<DDataType> kinds;
    for (const auto &list : lists)
        for (const auto &criterion : list)
            if (states.contains(criterion->code)) kinds << criterion->type;

    QSet<QString> known;
    const auto content = List<DCriterion>::of();
    const RefreshCriteriaProperties news(*m_answer);
    for (const auto &list : lists)
        for (const auto &criterion : list) {
            const DState state = ManagerHelper::refreshCriterion(*criterion, news);
            if (!state && criterion->state == DState::CHOSEN && kinds.contains(criterion->type))
                criterion->state = DState::POSSIBLE;
            if (known.contains(criterion->code)) continue;
            known << criterion->code;
            const bool stays = !kinds.contains(criterion->type) &&
                               ManagerHelper::getCriterionByCode(criterion->code, former);
            if (state == DState::IMPLIED && !criterion.is<DMotor>()) {
                if (const auto extra = paidExtra(criterion)) content.add(extra);
            } else if (state == DState::IMPLIED || state == DState::CHOSEN || stays) {
                content.add(criterion);
            }
        }
    cart->take(content);

    cart->unnamed.clear();
    m_lacksExtra = false;
    for (const auto &[code, state] : states) {
        if (known.contains(code)) continue;
        if (state == DState::CHOSEN) cart->unnamed.add(code);
        if (state == DState::IMPLIED && costs(code)) m_lacksExtra = true;
    }
    m_coreModel->takeSelectionFromCart();
}

// A list says what a pack paid for when it was loaded. Now the price alone tells.
Ref<DCriterion> KeptCriteria::paidExtra(const Ref<DCriterion> &criterion) const {
    auto extra = criterion.as<DOption>();
    if (const auto price = m_answer->prices.value(criterion->code); extra && price) {
        extra = copyOf(extra);
        extra->price = price;
        extra->impliedByPack = false;
    }
    return CartVO::isPaidExtra(extra) ? extra : Ref<DOption>();
}

bool KeptCriteria::costs(const QString &code) const {
    const auto price = m_answer->prices.value(code);
    return price && price->referencePrice > 0 && !m_answer->standardCriteria.value(code);
}

bool KeptCriteria::lacksNames() const {
    const auto &cart = m_coreModel->currentCart;
    const bool lacksMotor = !cart->motor && !m_cache->motors;
    return m_answer && (!cart->unnamed.isEmpty() || lacksMotor || m_lacksExtra);
}

void KeptCriteria::listCame() {
    if (!lacksNames()) return;
    takeCart();
    dispatchToModules<RefreshVisualDataCompleteEvent>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
}

// Another level brings its own rims and upholstery, also before any step has loaded their lists. Nobody waits
// for them, so a fault is no matter: they are asked for again.
void KeptCriteria::askForNames() {
    if (m_isAsking || !lacksNames()) return;
    if (!m_cache->visualizations)
        ask(m_visuals, m_cache->visualizations);
    else if (!m_cache->motors)
        ask(m_motors, m_cache->motors);
    else if (!m_cache->option)
        ask(m_options, m_cache->option);
}

template <class Delegate, class Record> void KeptCriteria::ask(const Delegate &delegate, Ref<Record> &list) {
    m_isAsking = true;
    const Handler answered{
        this, [this, &list](const Ref<Record> &answer) {
            m_isAsking = false;
            if (answer) {
                list = answer;
                listCame();
                askForNames();
            } else {
                m_nextTry = Clock::after(NEXT_TRY, Handler{this, &KeptCriteria::askForNames});
            }
        }};
    delegate->loadQuietly(answered);
}

void KeptCriteria::startAnew(bool isVisitorsCar) {
    m_coreModel->isVisitorsCar = isVisitorsCar;
    AirConfiguratorCoreModel::of(*m_coreModel).disposeEquipmentImage();
    m_cache->reset();
    m_answer = nullptr;
    m_nextTry = nullptr;
    m_isAsking = false;
}

void KeptCriteria::dispose() {
    m_nextTry = nullptr;
    ConfiguratorModuleActor::dispose();
}

} // namespace air
