/*
 * Keeps the visitor's saved cars in memory and in the file behind GarageService. Reading fills the
 * list and notes the file's state in m_file; each change is made on a copy, which replaces the
 * list only once it is written. Results go to the modules as events. The model also describes the
 * car in progress as an entry, words the age of an entry, and loads the pictures, which it
 * announces on its own bus.
 */
#include "configurator/b2c/garage/GarageModel.h"

#include <QRegularExpression>

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/simulator/KestraNames.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/DateUtil.h"

namespace b2c {

constexpr int MAX_CONFIG = 15;     // unless the settings say otherwise
constexpr double IMAGE_PAUSE = 50; // milliseconds between one car's picture and the next
constexpr double IMAGE_BYTES = 5000;

using State = GarageService::State;

// All that was chosen or came with it, whatever the version's texts tell of that.
static QString choicesOf(const CartVO &cart) {
    QStringList codes;
    for (const QString &code : cart.getCodes()) codes << code;
    for (const auto &extra : cart.implied) codes << extra->code;
    // Sorting makes the order of choosing irrelevant: B then A gives the same text as A then B, so
    // entryOf can compare whole strings.
    codes.sort();
    return codes.join(u' ');
}

// The file

const GarageService &GarageModel::service() {
    const bool isDeveloper = m_configBase->getProperty(u"environment"_s) == u"dev";
    // Built on first use and then kept, so a later change of the domain has no effect.
    if (!m_service)
        m_service.emplace(isDeveloper ? ConfiguratorVarsSingleton::getInstance().appDomain() : QString());
    return *m_service;
}

void GarageModel::read() {
    const GarageService::Content content = service().getConfigs();
    m_file = content.state;
    m_configs = content.configs;
    // Needs imageSize to be set already, since the stored addresses are adapted to it.
    const QSize pixels = ImageURLRequestHelper::pixelsFor(imageSize);
    for (GarageConfigVo &car : m_configs) car.imageUrl = GarageService::getGoodUrl(car.imageUrl, pixels);
    // The newest car comes first; cars of the same date keep the file's order.
    std::stable_sort(m_configs.begin(), m_configs.end(),
                     [](const auto &a, const auto &b) { return a.date > b.date; });
    if (m_file == State::Whole) dispatchToModules<GarageModelEvent>(GarageModelEvent::GET_CONFIGS_COMPLETE);
}

void GarageModel::getConfigs() {
    read();
    // The cars that could be read are already in the list when the error goes out. The event
    // precedes the rewriting because a successful write sets the state to Whole.
    if (m_file != State::Whole) dispatchToModules<GarageModelEvent>(GarageModelEvent::GET_CONFIGS_ERROR);
    if (isDamaged()) write(m_configs);
}

void GarageModel::readOnce() {
    if (m_file == State::Unread) read();
}

bool GarageModel::write(const QList<GarageConfigVo> &configs) {
    // A failed write leaves the list and the state as they were, so memory does not run ahead of
    // the file.
    if (!service().saveConfigs(configs, m_file)) return false;
    m_file = State::Whole;
    m_configs = configs;
    return true;
}

void GarageModel::addConfig(const GarageConfigVo &car) {
    readOnce();
    QList<GarageConfigVo> cars = m_configs;
    // Autosaves go before named cars whatever their dates, and within each kind the oldest goes
    // first: yesterday's autosave gives way before a named car of last year.
    const auto goesBefore = [](const GarageConfigVo &a, const GarageConfigVo &b) {
        return a.autosave == b.autosave ? a.date < b.date : a.autosave;
    };
    // Only an autosave is replaced by a car that matches it. The pointer leads into m_configs, and
    // its distance from the start gives the place in the copy.
    if (const GarageConfigVo *entry = entryOf(car); entry && entry->autosave) {
        cars[entry - m_configs.constData()] = car;
    } else {
        // While the garage is not full, the named cars are fewer than the limit, so a list that
        // has reached the limit holds an autosave to drop. With a limit of 15, 13 named cars and 2
        // autosaves, the older autosave goes and the new car is the fifteenth.
        while (cars.size() >= limit() && !isFull())
            cars.erase(std::min_element(cars.begin(), cars.end(), goesBefore));
        cars << car;
    }
    dispatchToModules<GarageModelEvent>(write(cars) ? GarageModelEvent::SAVE_CONFIG_COMPLETE
                                                    : GarageModelEvent::SAVE_CONFIG_ERROR);
}

void GarageModel::deleteConfig(int index) {
    if (m_configs.isEmpty()) readOnce(); // a list that somebody has seen keeps its indexes
    // An index out of range, such as the -1 of a tile no longer listed, ends here without an
    // event.
    if (index < 0 || index >= m_configs.size()) return;
    QList<GarageConfigVo> others = m_configs;
    others.removeAt(index);
    dispatchToModules<GarageModelEvent>(write(others) ? GarageModelEvent::DELETE_CONFIG_COMPLETE
                                                      : GarageModelEvent::DELETE_CONFIG_ERROR,
                                        index);
}

// The rules

const GarageConfigVo *GarageModel::entryOf(const GarageConfigVo &car) const {
    // An entry is compared by its choices, or by its vcdLine if it has none; with both empty it
    // matches nothing. The financing must agree too, so the same car on other terms is another
    // entry. The result points into m_configs and holds only until that list changes.
    const auto entry = std::ranges::find_if(m_configs, [&](const GarageConfigVo &one) {
        const auto mark = one.choices.isEmpty() ? &GarageConfigVo::vcdLine : &GarageConfigVo::choices;
        return !(one.*mark).isEmpty() && one.*mark == car.*mark && one.financing == car.financing;
    });
    return entry == m_configs.end() ? nullptr : &*entry;
}

int GarageModel::limit() const {
    static const QRegularExpression digits(uR"(^\s*\d+)"_s);
    const QString limit = m_config->getProperty(u"garageItemsMax"_s);
    // Only the leading digits count: "12 cars" gives 12. A setting that does not begin with digits
    // gives 0, and then isFull is true even without a car.
    return limit.isEmpty() ? MAX_CONFIG : digits.match(limit).captured().toInt();
}

bool GarageModel::isFull() const {
    // Autosaves do not count, since addConfig drops them to make room.
    return std::count_if(m_configs.begin(), m_configs.end(), [](const auto &car) { return !car.autosave; }) >=
           limit();
}

bool GarageModel::isValidConf() const {
    const auto &model = AirConfiguratorCoreModel::of(*m_coreModel);
    if (!model.garageEnabled || !model.currentConfiguration || !model.currentCart) return false;
    const CartVO &cart = *model.currentCart;
    // On a phone an equipment level or a motor is enough; elsewhere both must be chosen.
    return DeviceProfile::current().isPhone ? cart.equipmentLevel || cart.motor
                                            : cart.equipmentLevel && cart.motor;
}

GarageConfigVo GarageModel::currentConfig(const QString &name) const {
    // The cart, the configuration and the VCD must be there. isValidConf tells about the first
    // two.
    const CartVO &cart = *m_coreModel->currentCart;
    const auto &drawn = m_coreModel->currentVCD->vcdLine;
    const auto version = drawn ? drawn : make<DVCDImageParameters>(); // no renderer need know the car
    const QSize pixels = ImageURLRequestHelper::pixelsFor(imageSize);
    const auto picture = AirCarImageUtil::getExternalURLRequest(version,
                                                                {.width = pixels.width(),
                                                                 .height = pixels.height(),
                                                                 .bookmarkSet = GarageService::BOOKMARK_SET,
                                                                 .bookmark = GarageService::BOOKMARK,
                                                                 .background = u"transparent"_s,
                                                                 .gradientStart = AirColorConst::WHITE,
                                                                 .gradientEnd = AirColorConst::WHITE,
                                                                 .overlayVisible = false,
                                                                 .imageFormat = u"png"_s},
                                                                false);
    // An empty name is what marks an autosave, so the flag is taken from the given name before a
    // replacement is made up below.
    GarageConfigVo car{.name = name,
                       .modelName = m_coreModel->initConfiguration()->modelInfos->modelName,
                       .equipName = cart.equipmentLevel ? cart.equipmentLevel->name : QString(),
                       .motorName = cart.motor ? cart.motor->name : QString(),
                       .imageUrl = picture ? picture->url : QString(),
                       .date = QDateTime::currentDateTime(),
                       .uri = m_coreModel->link,
                       .vcdLine = version->vcdLine,
                       .choices = m_coreModel->currentConfiguration->modelKey + u' ' + choicesOf(cart),
                       .autosave = name.isEmpty()};
    // Without financing the entry's terms stay empty, so two unfinanced cars agree on them in
    // entryOf.
    if (cart.financed())
        for (const QString &choice : KestraParam::CHOICES + QStringList{KestraParam::CURRENCY})
            car.financing[choice] = m_finance->simulatorParamsValidated.value(choice);
    if (car.autosave) car.name = car.modelName + u' ' + car.equipName;
    return car;
}

QString GarageModel::getCreatedDateLabel(const GarageConfigVo &car) {
    using Texts = GarageBundleModel;
    const int days =
        toInt(DateUtil::millisecondsToDay(double(car.date.msecsTo(QDateTime::currentDateTime()))));
    const auto label = [&](const QString &named, const QString &unnamed, int count) {
        const QString key = car.autosave ? unnamed : named;
        return ConfiguratorBundleUtil::getString(count == 1 ? key + u"-one"_s : key,
                                                 {QString::number(count)});
    };
    // A date ahead of the device's clock gives a negative count and is also worded as today.
    if (days < 1) return label(Texts::ITEM_CREATE_DATE_TODAY, Texts::ITEM_CREATE_AUTOSAVE_DATE_TODAY, 0);
    if (days < 30) return label(Texts::ITEM_CREATE_DATE_DAY, Texts::ITEM_CREATE_AUTOSAVE_DATE_DAY, days);
    // The divisions drop the remainder: 59 days are 1 month, 364 days are 12 months and 400 days
    // are 1 year.
    if (days < 365)
        return label(Texts::ITEM_CREATE_DATE_MONTH, Texts::ITEM_CREATE_AUTOSAVE_DATE_MONTH, days / 30);
    return label(Texts::ITEM_CREATE_DATE_YEAR, Texts::ITEM_CREATE_AUTOSAVE_DATE_YEAR, days / 365);
}

// The pictures

void GarageModel::startLoadImages() {
    // Ends the former queue first, because its numbers belong to the list as it was then.
    disposeImages();
    const auto ended = [this] { dispatch<AirImageLoadEvent>(AirImageLoadEvent::QUEUE_COMPLETE); };
    m_queue = m_loader->createQueue(make<MortiseResponder>(Handler{this, ended}));
    const auto responder = make<MortiseResponder>(Handler{this, &GarageModel::imageLoaded}, nullptr,
                                                  Handler{this, &GarageModel::imageFailed});
    // The position in the list serves as the picture's id, by which the listener finds the tile.
    for (int index = 0; index < m_configs.size(); ++index)
        m_loader->append(m_queue, {.url = m_configs[index].imageUrl}, responder, QString::number(index),
                         IMAGE_BYTES);
    m_loader->startQueue(m_queue);
}

void GarageModel::disposeImages() {
    // Zero stands for no queue, so a second call disposes nothing twice.
    if (m_queue) m_loader->disposeQueue(std::exchange(m_queue, 0));
    m_comingImages.clear();
}

void GarageModel::imageLoaded(Ref<MortiseLoaderResult> image) {
    image->content->setSmoothing(true);
    const auto tell = [this, image] {
        dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, image->id, image->content);
    };
    // The wait grows with the position: the picture of car 3 is announced 150 milliseconds after
    // it has loaded, so pictures that arrive together do not reach the tiles together. The timers
    // are kept for disposeImages to clear.
    m_comingImages.push_back(Clock::after(image->id.toInt() * IMAGE_PAUSE, Handler{this, tell}));
}

// A failure is announced as a loaded outline, so the tile loses its busy sign as it would with a
// real picture.
void GarageModel::imageFailed(Ref<MortiseLoaderResult> image) {
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, image->id, CarOutline::picture(imageSize));
}

} // namespace b2c
