/*
 * Loads missing lists and outdated pictures one request at a time, each answer leading back to
 * fetch() until nothing is left. For the levels and the visualizations m_looks remembers which
 * look of the car their pictures show, and a difference from the present look() makes them
 * outdated. A new list lets KeptCriteria build the cart again.
 */
#include "configurator/air/core/criterion/MissingCriteria.h"

#include "configurator/common/core/events/DataEvents.h"

namespace air {

void MissingCriteria::listCame() {
    QHash<Ref<Object>, QStringList> looks;
    // A list that is known keeps the look noted for it, a new one gets the present look, and
    // replaced lists drop out.
    for (const Ref<Object> &list : {Ref<Object>(m_cache->equipments), Ref<Object>(m_cache->visualizations)})
        looks.insert(list, m_looks.value(list, look()));
    m_looks = looks;
    if (!m_criteria->lacksNames()) return;
    m_criteria->takeCart();
    dispatchToModules<RefreshVisualDataCompleteEvent>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
}

QStringList MissingCriteria::look() const {
    const auto &cart = *m_coreModel->currentCart;
    QStringList codes;
    if (cart.equipmentLevel) codes << cart.equipmentLevel->code;
    for (const auto &seen : {cart.visualizations, cart.options, cart.packs})
        for (const auto &criterion : seen) codes << criterion->code;
    for (const QString &code : cart.unnamed) codes << code;
    // Sorted, so that the same content gives the same look in whatever order it was chosen: B, A
    // and A, B are equal.
    codes.sort();
    return codes;
}

bool MissingCriteria::picturesAnotherCar(const Ref<Object> &list) const {
    return list && m_looks.value(list) != look();
}

// Of a list that is kept already, only the pictures are new: the screens go on showing the same records.
void MissingCriteria::takePictures(const Cache &news) {
    QHash<QString, Ref<DVCDImageParameters>> pictures;
    for (const auto &list : news.lists())
        for (const auto &criterion : list) pictures.insert(criterion->code, criterion->vcdString);
    for (const auto &list : m_cache->lists())
        for (const auto &criterion : list)
            if (const auto picture = pictures.value(criterion->code)) criterion->vcdString = picture;
    dispatchToModules<RefreshVisualDataCompleteEvent>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
}

void MissingCriteria::renewLook() {
    m_isLookSeen = true;
    fetch();
}

void MissingCriteria::renewLevels() {
    m_areLevelsSeen = true;
    fetch();
}

void MissingCriteria::fetch() {
    const auto &open = m_coreModel->currentConfiguration;
    // A request under way for this configuration blocks a second one; its answer calls fetch()
    // again.
    if (!open || m_asked == open) return;
    const bool lacks = m_criteria->lacksNames();
    // If the list is there, only outdated pictures that are about to be seen are a reason to ask;
    // if it isn't, only missing names are.
    if (m_cache->visualizations ? m_isLookSeen && picturesAnotherCar(m_cache->visualizations) : lacks)
        return ask(m_visuals, &Cache::visualizations);
    if (lacks && !m_cache->motors) return ask(m_motors, &Cache::motors);
    if (lacks && !m_cache->option) return ask(m_options, &Cache::option);
    if (m_areLevelsSeen && picturesAnotherCar(m_cache->equipments)) return ask(m_levels, &Cache::equipments);
    // Reached only when there is nothing more to ask for, so the wishes count as met.
    m_isLookSeen = m_areLevelsSeen = false;
}

template <class Delegate, class Record>
void MissingCriteria::ask(const Delegate &delegate, Ref<Record> Cache::*list) {
    m_asked = m_coreModel->currentConfiguration;
    const Handler answered{this, [this, list](const Ref<Record> &answer) {
                               m_asked = nullptr;
                               // An empty answer stands for a failure. m_asked is already cleared,
                               // or the later fetch() would return at once.
                               if (!answer) return m_retry.later(Handler{this, &MissingCriteria::fetch});
                               keep(list, answer);
                               fetch();
                           }};
    delegate->loadQuietly(m_asked, answered);
}

template <class Record> void MissingCriteria::keep(Ref<Record> Cache::*list, const Ref<Record> &answer) {
    auto &kept = (*m_cache).*list;
    // The first list becomes the kept one. A later one gives only its pictures, so the records
    // that cart and screens hold stay the same.
    if (!kept) {
        kept = answer;
        return listCame();
    }
    // Without this note the pictures would still count as another car's, and fetch() would ask for
    // them endlessly.
    m_looks.insert(kept, look());
    Cache news;
    news.*list = answer;
    takePictures(news);
}

} // namespace air
