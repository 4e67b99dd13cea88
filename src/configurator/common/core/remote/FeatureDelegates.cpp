/*
 * Fetches what the steps of the configurator show, such as equipment, motors, options and
 * services, and sends the answers on as events or to a callback. Lists that depend on the
 * selection go through loadList(), which compares the selection and the open configuration with
 * those at the time of the call before it lets an answer pass. Base prices for equipment and
 * motors are numbered, so that the latest request wins, while
 * LoadResultingVCDPricesAMFDelegateImpl works through a queue, one request at a time.
 * mapFeatureDelegates() ties the interfaces to the classes that are hidden in this file.
 */
#include "configurator/common/core/remote/FeatureDelegates.h"

#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/events/StartEvents.h"

namespace common {

namespace {

const QString basePrices = u"loadResultingBaseVCDPrices"_s;

// An unset answer becomes an empty map, so listeners needn't tell the two apart.
Map<> mapOf(const Ref<DMap> &answer) { return answer ? answer->map : Map<>(); }

// Makes a copy that later changes to the list don't reach. Two such copies are compared by content
// and order: the codes A, B are not equal to B, A.
QStringList textsOf(const List<QString> &list) {
    QStringList texts;
    for (const QString &text : list) texts << text;
    return texts;
}

QStringList selectionOf(const DConfiguration &configuration) {
    return textsOf(configuration.selectedCriteria);
}

// The base of the delegates below. Its counter belongs to the object, so a request for motor
// prices doesn't outdate one for equipment prices.
template <class Interface>
class FeatureDelegate : public AbstractConfiguratorAMFDelegateImpl, public Interface {
protected:
    // Sends the answer on as an event E.
    template <class E, class T>
    void load(const char *operation, const Ref<DConfiguration> &configuration, const QString &eventType) {
        loadList<T>(
            operation, configuration,
            [=, this](const Element<T> &list) { dispatchToModules<E>(eventType, list); },
            [failed = standard(Refusal::EndsStep)](const Fault &fault) { failed(fault); });
    }

    // For callers that manage without the list: a fault gives them null and the visitor no
    // message. If another configuration is opened meanwhile, the callback isn't called at all, so
    // nobody should count on it to end a wait.
    template <class T>
    void loadQuietly(const char *operation, const Ref<DConfiguration> &configuration,
                     const Callback<Ref<T>> &loaded) {
        loadList<T>(
            operation, configuration, [loaded](const Ref<T> &list) { loaded(list); },
            [loaded](const Fault &) { loaded(nullptr); });
    }

    // Prices are those of the list that asked last: to a newer list, older ones would be wrong or lacking.
    template <class E>
    void loadBasePrices(const Ref<DConfiguration> &configuration, const List<QString> &codes) {
        // The number is taken as the call goes out. If request 2 follows request 1, the answer to
        // 1 is dropped, whichever comes first. A fault gets the standard handling.
        call<DMap>(basePrices, {configuration, codes},
                   [this, request = ++m_priceRequests](const Ref<DMap> &prices) {
                       if (request == m_priceRequests) dispatchToModules<E>(mapOf(prices));
                   });
    }

private:
    // A list tells how things stand with one selection. Where that has changed meanwhile it is asked for
    // again, and where another configuration was opened it is dropped: the step that now waits has asked for
    // itself.
    template <class T>
    void loadList(const char *operation, const Ref<DConfiguration> &configuration,
                  const std::function<void(const Element<T> &)> &loaded,
                  const std::function<void(const Fault &)> &failed) {
        // Taken from the core model at the time of the call. What is compared later is which
        // configuration is open there, not the one that was passed in.
        const auto current = commonModel->currentConfiguration;
        const auto ifStillOpen = [=, this](const auto &then) {
            if (current == commonModel->currentConfiguration) then();
        };
        // The selection is noted at the moment of the call, when the arguments are handed over
        // too, so it is the one that the answer belongs to.
        const auto answered = [=, this, asked = selectionOf(*configuration)](const Element<T> &list) {
            // Asking again notes the selection anew. If an option is added while the list is on
            // its way, the first answer is thrown away and the second one is compared with the
            // selection that includes the option. This goes on until the selection has stayed the
            // same for the length of a call.
            if (selectionOf(*configuration) != asked)
                return loadList<T>(operation, configuration, loaded, failed);
            // Checked after the selection, so an empty answer to an outdated question is no fault
            // but is asked for again. Types that don't derive from Object go on as they came.
            if constexpr (std::is_base_of_v<Object, T>)
                if (!list) return failed(emptyAnswer());
            loaded(list);
        };
        call<T>(
            QLatin1String(operation), {configuration},
            [=](const Element<T> &list) { ifStillOpen([&] { answered(list); }); },
            Handler{this, [=](const Fault &fault) { ifStillOpen([&] { failed(fault); }); }});
    }

    int m_priceRequests = 0;
};

class FamiliesModelAMFDelegateImpl : public FeatureDelegate<IFamiliesModelAMFDelegate> {
    void loadFamiliesModelData() override {
        // A second request while the first is on its way sends nothing, as the event goes to the
        // modules and not to one caller.
        if (std::exchange(m_isLoading, true)) return; // whoever waits hears of the answer
        call<List<DNexilFamily>>(
            u"getModelFamiliesForNexil"_s, {},
            [this](const List<DNexilFamily> &families) {
                // Cleared before the event, so a listener may ask for the families again at once.
                m_isLoading = false;
                dispatchToModules<ParseFamiliesDataEvent>(ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST,
                                                          families);
            },
            Handler{this, [this] {
                        // Cleared on a fault too, or the families could never be asked for again.
                        // The modules get an event of their own in place of the standard handling.
                        m_isLoading = false;
                        dispatchToModules<GetFamiliesModelEvent>(GetFamiliesModelEvent::FAULT);
                    }});
    }

    bool m_isLoading = false;
};

class EquipmentLevelsAMFDelegateImpl : public FeatureDelegate<IEquipmentLevelsAMFDelegate> {
    void loadEquipmentLevels(const Ref<DConfiguration> &configuration) override {
        load<ParseEquipmentsDataEvent, DEquipmentLevelObject>("loadEquipmentLevels", configuration,
                                                              ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST);
    }
    void loadQuietly(const Ref<DConfiguration> &configuration,
                     const Callback<Ref<DEquipmentLevelObject>> &loaded) override {
        // The base has to be named: the override hides the template of the same name, and a plain
        // call would look no further than this class. The type of the list follows from the
        // callback. The other delegates with a quiet way do the same.
        FeatureDelegate::loadQuietly("loadEquipmentLevels", configuration, loaded);
    }
    void loadResultingVCDEquipmentsPrices(const Ref<DConfiguration> &configuration,
                                          const List<QString> &codes) override {
        // Equipment and motors ask the same operation for their prices; the event type decides
        // which of them gets the answer.
        loadBasePrices<ParseEquipmentsPricesEvent>(configuration, codes);
    }
};

class MotorizationAMFDelegateImpl : public FeatureDelegate<IMotorizationAMFDelegate> {
    void loadMotorizationData(const Ref<DConfiguration> &configuration) override {
        load<ParseMotorsDataEvent, DMotorizationData>("loadMotorizationData", configuration,
                                                      ParseMotorsDataEvent::PARSE_MOTORS_REQUEST);
    }
    void loadQuietly(const Ref<DConfiguration> &configuration,
                     const Callback<Ref<DMotorizationData>> &loaded) override {
        FeatureDelegate::loadQuietly("loadMotorizationData", configuration, loaded);
    }
    void loadResultingVCDMotorsPrices(const Ref<DConfiguration> &configuration,
                                      const List<QString> &codes) override {
        loadBasePrices<ParseMotorsPricesEvent>(configuration, codes);
    }
    void loadTechnicalCriteriaForMotor(const QString &modelKey, const QString &motorCode) override {
        using Event = UpdateTechnicalCriteriaForMotorEvent;
        // The answer depends on the model and the motor alone, so there is no selection to compare
        // and loadList() isn't needed.
        call<DMap>(
            u"loadTechnicalCriteriaForMotor"_s, {modelKey, motorCode}, [this](const Ref<DMap> &criteria) {
                dispatchToModules<Event>(Event::UPDATE_TECHNICAL_CRITERIA_FOR_MOTOR_EVENT, mapOf(criteria));
            });
    }
};

class OptionsAndPacksAMFDelegateImpl : public FeatureDelegate<IOptionsAndPacksAMFDelegate> {
    void loadOptionsAndPacks(const Ref<DConfiguration> &configuration) override {
        load<ParseOptionsDataEvent, DOptionData>("loadOptionsAndPacks", configuration,
                                                 ParseOptionsDataEvent::PARSE_OPTIONS_REQUEST);
    }
    void loadQuietly(const Ref<DConfiguration> &configuration,
                     const Callback<Ref<DOptionData>> &loaded) override {
        FeatureDelegate::loadQuietly("loadOptionsAndPacks", configuration, loaded);
    }
};

class VisualizationAMFDelegateImpl : public FeatureDelegate<IVisualizationAMFDelegate> {
    void loadVisualizationData(const Ref<DConfiguration> &configuration) override {
        load<ParseVisualizationDataEvent, DVisualizationData>("loadVisualizationData", configuration,
                                                              ParseVisualizationDataEvent::PARSE_DATA);
    }

    void loadQuietly(const Ref<DConfiguration> &configuration,
                     const Callback<Ref<DVisualizationData>> &loaded) override {
        FeatureDelegate::loadQuietly("loadVisualizationData", configuration, loaded);
    }
};

class ServicesElvoAMFDelegateImpl : public FeatureDelegate<IServicesElvoAMFDelegate> {
    void loadElvoServices(const Ref<DConfiguration> &configuration) override {
        // The answer is a plain list rather than a record, and the event takes it as it is.
        load<ParseServicesElvoDataEvent, List<DServiceBaremeObject>>(
            "loadElvoServices", configuration, ParseServicesElvoDataEvent::PARSE_ELVO_RESULT);
    }
};

class MultimediaSheetAMFDelegateImpl : public FeatureDelegate<IMultimediaSheetAMFDelegate> {
    void loadMultimediaSheet(const QString &modelKey, const QString &criterionCode) override {
        using Answer = UpdateMultimediaSheetEvent;
        // Both outcomes carry the criterion code, so a listener can tell which sheet is meant when
        // several calls overlap. The fault travels with the event and gets no standard handling
        // here.
        call<DMultimediaSheet>(
            u"loadMultimediaSheet"_s, {modelKey, criterionCode},
            [=, this](const Ref<DMultimediaSheet> &sheet) {
                dispatchToModules<Answer>(Answer::UPDATE_MULTIMEDIA_SHEET_EVENT, sheet, criterionCode);
            },
            Handler{this, [=, this](const Fault &fault) {
                        dispatchToModules<Answer>(Answer::MULTIMEDIA_SHEET_FAULT, nullptr, criterionCode,
                                                  fault);
                    }});
    }
};

class ServicesAMFDelegateImpl : public FeatureDelegate<IServicesAMFDelegate> {
    void loadServices(const Ref<DConfiguration> &configuration) override {
        call<DServiceData>(u"loadServices"_s, {configuration}, [this](const Ref<DServiceData> &answer) {
            // An unset answer is replaced by a fresh record, so the three lists can be read
            // without a check and the event is sent in any case.
            const auto services = answer ? answer : make<DServiceData>();
            dispatchToModules<ParseServicesDataEvent>(services->c2gServices, services->serviceContracts,
                                                      services->serviceBaremeObjects);
        });
    }
};

} // namespace

// Goes out at once, beside the queue for base prices, though both answer with the same event.
void LoadResultingVCDPricesAMFDelegateImpl::loadResultingVCDPrices(const Ref<DConfiguration> &configuration,
                                                                   const List<QString> &codes) {
    call<DMap>(u"loadResultingVCDPrices"_s, {configuration, codes}, [this](const Ref<DMap> &prices) {
        dispatchToModules<ParseResultingVCDPricesEvent>(mapOf(prices));
    });
}

void LoadResultingVCDPricesAMFDelegateImpl::loadResultingBaseVCDPrices(
    const Ref<DConfiguration> &configuration, const List<QString> &codes) {
    // Has to be found out before the new request is queued. A request that is on its way will call
    // sendNext() itself, and a second call from here would send the first in the queue twice.
    // While a retry is waiting nothing is on its way, so a new request brings it forward.
    const bool isIdle = m_queue.empty() || m_retry.isWaiting();
    // The same codes in the same order for the same configuration are queued once. Even such a
    // repeated request sets off a waiting retry.
    const bool isAskedFor = std::ranges::any_of(m_queue, [&](const auto &other) {
        return other.first == configuration && textsOf(other.second) == textsOf(codes);
    });
    if (!isAskedFor) m_queue.push_back({configuration, codes});
    if (isIdle) sendNext();
}

void LoadResultingVCDPricesAMFDelegateImpl::sendNext() {
    // When a new request has brought the retry forward, the waiting one must not send the same
    // entry again.
    m_retry.cancel();
    if (m_queue.empty()) return;
    // The entry is copied but stays in the queue until its answer is there. So a retry finds it
    // again, and a request for the same prices is recognised while it is under way.
    const auto [configuration, codes] = m_queue.front();
    call<DMap>(
        basePrices, {configuration, codes},
        [=, this, configuration = configuration, asked = selectionOf(*configuration)](const auto &prices) {
            // The entry is still in front, so this asks for the same codes again, with the
            // selection as it is now.
            if (selectionOf(*configuration) != asked) return sendNext();
            dispatchToModules<ParseResultingVCDPricesEvent>(mapOf(prices));
            // Removed after the event: while listeners run, the queue isn't empty, so requests of
            // theirs only line up and the sendNext() below remains the one that sends.
            m_queue.pop_front();
            m_retry.reset();
            sendNext();
        },
        Handler{this, [this] {
                    // The visitor isn't told. With A and B queued, a fault for A leaves both where
                    // they are, and B waits until A has had its answer.
                    m_retry.later(Handler{this, &LoadResultingVCDPricesAMFDelegateImpl::sendNext});
                }});
}

// The classes above are in an unnamed namespace, so other code gets them through these mappings.
// One object for each interface matters: the loading flag and the price counter work only if all
// who ask share it.
void mapFeatureDelegates(Injector &injector) {
    injector.mapSingleton<IFamiliesModelAMFDelegate, FamiliesModelAMFDelegateImpl>();
    injector.mapSingleton<IEquipmentLevelsAMFDelegate, EquipmentLevelsAMFDelegateImpl>();
    injector.mapSingleton<IMotorizationAMFDelegate, MotorizationAMFDelegateImpl>();
    injector.mapSingleton<IOptionsAndPacksAMFDelegate, OptionsAndPacksAMFDelegateImpl>();
    injector.mapSingleton<IVisualizationAMFDelegate, VisualizationAMFDelegateImpl>();
    injector.mapSingleton<IServicesElvoAMFDelegate, ServicesElvoAMFDelegateImpl>();
    injector.mapSingleton<IMultimediaSheetAMFDelegate, MultimediaSheetAMFDelegateImpl>();
    injector.mapSingleton<IServicesAMFDelegate, ServicesAMFDelegateImpl>();
}

} // namespace common
