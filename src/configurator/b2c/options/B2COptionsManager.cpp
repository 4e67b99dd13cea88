#include "configurator/b2c/options/B2COptionsManager.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/options/OptionsEvents.h"

namespace b2c {

namespace {

constexpr double ESTIMATED_BYTES = 500; // of a picture

QList<HeaderNavigationVO> entriesOf(const Map<QString, QString> &families) {
    QList<HeaderNavigationVO> entries;
    for (const auto &[code, name] : families) entries << HeaderNavigationVO{code, name.toHtmlEscaped()};
    return entries;
}

} // namespace

void B2COptionsManager::parseData(const Ref<DOptionData> &data) {
    sortIntoCategories(data);
    dataParsed = true;
    contextBus()->dispatch<ParseOptionsDataEvent>(ParseOptionsDataEvent::PARSE_OPTIONS_RESULT);
}

QList<HeaderNavigationVO> B2COptionsManager::optionNavItems() const { return entriesOf(m_data->families); }

QList<HeaderNavigationVO> B2COptionsManager::accessoryNavItems() const {
    return entriesOf(m_data->vadozFamilies);
}

B2COptionsManager::Options B2COptionsManager::getOptionListByCategory(const QString &category, bool filter) {
    if (!m_data || category.isEmpty()) return {};
    if (category != ALL_OPTIONS_CODE && category != ALL_ACCESSORIES_CODE)
        return getOptionsItemsByCategory(category);
    const auto all = Options::of();
    for (const QString &family :
         (category == ALL_OPTIONS_CODE ? m_data->families : m_data->vadozFamilies).keys())
        for (const auto &option : m_options.value(family).newView()) // in the server's order
            if (!filter || (option->state != DState::FORBIDDEN && option->state != DState::IMPLIED))
                all.add(option);
    filterOptionsByState(all);
    return all;
}

void B2COptionsManager::refreshData(bool keepsPlaces) {
    const Options now = getOptionListByCategory(categoryID);
    if (!now) return;
    const auto options = Options::of();
    for (const auto &item : m_gridItems)
        if (keepsPlaces && !item->isAside) options.add(getItemByCode(item->code));
    for (const auto &option : now)
        if (!options.contains(option)) options.add(option);
    parseOptions(options, keepsPlaces);
}

// An option that stays keeps its picture: the grid doesn't blink at each choice.
void B2COptionsManager::parseOptions(const Options &options, bool keepsPlaces) {
    const auto items = List<GridItemVO>::of();
    for (const auto &option : options) {
        if (option->packInfos == PackInfos::PACK_ONLY) continue;
        const auto item = make<GridItemVO>(option->code, option->name,
                                           AirStateHelper::getGridItemState(option->state), option->price);
        if (const auto before = getGridItemByCode(option->code)) {
            item->image = before->image;
            if (keepsPlaces && !before->isAside) item->isAside = false;
        }
        items.add(item);
    }
    m_items = options;
    m_gridItems = items;
    loadPictures();
    contextBus()->dispatch<AirOptionsEvent>(AirOptionsEvent::UPDATED);
}

void B2COptionsManager::loadPictures() {
    using Result = Ref<MortiseLoaderResult>;
    const auto responder = make<MortiseResponder>();
    responder->complete = Handler{this, [this](Result image) { showPicture(image->id, image->content); }};
    responder->error = Handler{this, [this](Result image) {
                                   auto &model = AirConfiguratorCoreModel::of(*m_coreModel);
                                   showPicture(image->id, make<Bitmap>(model.getFallbackDefaultBmd()));
                               }};
    m_loader->disposeQueue(m_queue);
    m_queue =
        m_loader->createQueue(make<MortiseResponder>(Handler{this, &B2COptionsManager::picturesLoaded}));
    bool isAnyMissing = false;
    for (const auto &item : m_gridItems) {
        if (item->image) continue;
        if (const auto request = ImageURLRequestHelper::getURLRequestByCriterion(
                getItemByCode(item->code), {0, 0}, {ThumbnailLook::CONTEXT_NEXIL})) {
            m_loader->append(m_queue, *request, responder, item->code, ESTIMATED_BYTES);
            isAnyMissing = true;
        }
    }
    isAnyMissing ? m_loader->startQueue(m_queue) : picturesLoaded();
}

void B2COptionsManager::showPicture(const QString &code, const Ref<Bitmap> &picture) {
    if (const auto item = getGridItemByCode(code)) item->image = picture;
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, code, picture);
}

void B2COptionsManager::picturesLoaded() {
    if (m_layout->gridListProperties().showInterface)
        dispatchToModules<AirLayerEvent>(AirLayerEvent::SHOW_TIMELINE);
}

Ref<GridItemVO> B2COptionsManager::getGridItemByCode(const QString &code) const {
    for (const auto &item : m_gridItems)
        if (item->code == code) return item;
    return {};
}

Ref<DOption> B2COptionsManager::getItemByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_items).as<DOption>();
}

void B2COptionsManager::dispose() {
    m_loader->disposeQueue(m_queue);
    m_gridItems = nullptr;
    AbstractCoreManager::dispose();
}

} // namespace b2c
