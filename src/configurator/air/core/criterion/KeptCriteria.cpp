#include "configurator/air/core/criterion/KeptCriteria.h"

#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "platform/data/AmfWriter.h"

namespace air {

void KeptCriteria::apply(const Ref<DSelectionResult> &answer) {
    m_answer = answer;
    m_coreModel->isVisitorsCar = true;
    m_coreModel->link = answer->configurationUri;
    takeCart();
    askForMore();
}

void KeptCriteria::takeCart() {
    const auto &cart = m_coreModel->currentCart;
    const auto former = cart->getCriteria();
    former.addAll(cart->implied);
    const auto lists = m_cache->lists() << former << m_answer->impliedCriteria;
    const QSet<DDataType> kinds = answeredKinds(lists);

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
    if (const auto &version = m_answer->vcd) // what is chosen looks as on the car
        for (const auto &criterion : content)
            if (criterion->vcdString) criterion->vcdString = version->vcdLine;
    noteUnnamed(known);
    m_coreModel->takeSelectionFromCart();
}

// An answer need not speak of every kind. Of the others, the car keeps what it had.
QSet<DDataType> KeptCriteria::answeredKinds(const QList<List<DCriterion>> &lists) const {
    QSet<DDataType> kinds;
    for (const auto &list : lists)
        for (const auto &criterion : list)
            if (m_answer->states.contains(criterion->code)) kinds << criterion->type;
    return kinds;
}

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
    QHash<Ref<Object>, QStringList> looks;
    for (const Ref<Object> &list : {Ref<Object>(m_cache->equipments), Ref<Object>(m_cache->visualizations)})
        looks.insert(list, m_looks.value(list, look()));
    m_looks = looks;
    if (!lacksNames()) return;
    takeCart();
    dispatchToModules<RefreshVisualDataCompleteEvent>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
}

QStringList KeptCriteria::look() const {
    const auto &cart = *m_coreModel->currentCart;
    QStringList codes;
    if (cart.equipmentLevel) codes << cart.equipmentLevel->code;
    for (const auto &criterion : cart.visualizations) codes << criterion->code;
    for (const QString &code : cart.unnamed) codes << code;
    codes.sort();
    return codes;
}

bool KeptCriteria::picturesAnotherCar(const Ref<Object> &list) const {
    return list && m_looks.value(list) != look();
}

// Of a list that is kept already, only the pictures are new: the screens go on showing the same records.
void KeptCriteria::takePictures(const Cache &news) {
    QHash<QString, Ref<DVCDImageParameters>> pictures;
    for (const auto &list : news.lists())
        for (const auto &criterion : list) pictures.insert(criterion->code, criterion->vcdString);
    for (const auto &list : m_cache->lists())
        for (const auto &criterion : list)
            if (const auto picture = pictures.value(criterion->code)) criterion->vcdString = picture;
    dispatchToModules<RefreshVisualDataCompleteEvent>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
}

void KeptCriteria::renewLook() {
    m_isLookSeen = true;
    askForMore();
}

void KeptCriteria::renewLevels() {
    m_areLevelsSeen = true;
    askForMore();
}

// Another level brings its own rims and upholstery, also before any step has loaded their lists, and what is
// about to be seen may picture a former car. Nobody waits for any of it, so a fault is no matter: it is asked
// for again.
void KeptCriteria::askForMore() {
    if (m_isAsking) return;
    const bool lacks = lacksNames();
    if (m_cache->visualizations ? m_isLookSeen && picturesAnotherCar(m_cache->visualizations) : lacks)
        return ask(m_visuals, &Cache::visualizations);
    if (lacks && !m_cache->motors) return ask(m_motors, &Cache::motors);
    if (lacks && !m_cache->option) return ask(m_options, &Cache::option);
    if (m_areLevelsSeen && picturesAnotherCar(m_cache->equipments)) return ask(m_levels, &Cache::equipments);
    m_isLookSeen = m_areLevelsSeen = false;
}

template <class Delegate, class Record>
void KeptCriteria::ask(const Delegate &delegate, Ref<Record> Cache::*list) {
    m_isAsking = true;
    const Handler answered{this, [this, list](const Ref<Record> &answer) {
                               m_isAsking = false;
                               if (!answer) return m_retry.later(Handler{this, &KeptCriteria::askForMore});
                               keep(list, answer);
                               askForMore();
                           }};
    delegate->loadQuietly(answered);
}

template <class Record> void KeptCriteria::keep(Ref<Record> Cache::*list, const Ref<Record> &answer) {
    auto &kept = (*m_cache).*list;
    if (!kept) {
        kept = answer;
        return listCame();
    }
    m_looks.insert(kept, look());
    Cache news;
    news.*list = answer;
    takePictures(news);
}

void KeptCriteria::startAnew(bool isVisitorsCar) {
    m_coreModel->isVisitorsCar = isVisitorsCar;
    AirConfiguratorCoreModel::of(*m_coreModel).disposeEquipmentImage();
    m_cache->reset();
    m_answer = nullptr;
    m_retry.cancel();
    m_isAsking = false;
}

} // namespace air
