#pragma once

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace air {

// A question about a choice, and the other criteria that it concerns.
struct AirPopInConflictVO : public AirPopInVO {
    Ref<DCriterion> criterion;
    Ref<DSelectionResult> selectionResult; // the server's answer to it
    QString secondaryMessage;
    List<DCriterion> secondaryCriterions;
    Ref<DConfiguration> carOfLevels; // those are levels: the car that each of them would make
};

// The answers to these questions, on the pop-in module's own bus.
class AirPopInConflictEvent : public Event {
public:
    static inline const QString CONFIRM_CONFLICT = u"AirPopInEventConfirmConflict"_s;
    static inline const QString CONFIRM_IMPLIED = u"AirPopInEventConfirmImplied"_s;
    static inline const QString CANCEL_CONFLICT = u"AirPopInEventCancelConflict"_s; // after a confirm too
    static inline const QString SELECT_EQUIPMENT = u"AirPopInEventSelectEquipment"_s;
    static inline const QString CONFIRM_EQUIPMENT = u"AirPopInEventConfirmEquipment"_s; // without asking

    explicit AirPopInConflictEvent(const QString &type, const Ref<DCriterion> &criterion = {})
        : Event(type)
        , criterion(criterion) {}

    const Ref<DCriterion> criterion;
};

// Loads the pictures of a question, and tells each on itself: an AirImageLoadEvent with the criterion's code.
class AirPopInConflictManager : public AbstractCoreManager {
public:
    // Levels are pictured on that car; the kept ones show the present one at best.
    void loadImages(const Ref<DCriterion> &criterion, const List<DCriterion> &secondaryCriterions = {},
                    const Ref<DConfiguration> &carOfLevels = {});
    Ref<DCriterion> getItemByCode(const QString &code) const; // among the secondary ones

private:
    void load(const List<DCriterion> &criteria);
    void imageLoaded(const Ref<MortiseLoaderResult> &image);
    void imageFailed(const Ref<MortiseLoaderResult> &image);

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirImagesLoaderService> m_loader;
    Inject<IEquipmentLevelsAMFDelegate> m_levels;
    List<DCriterion> m_secondaryCriterions;
    int m_queue = 0; // of the last question
};

// What the car costs with a choice and each of the levels that it goes with, by their codes. Nothing comes
// after a fault: the next question names the price too.
class AirPopInLevelPricesDelegate : public AbstractConfiguratorAMFDelegateImpl {
public:
    void load(const AirPopInConflictVO &question, const Callback<const Map<QString, DVCDPrice> &> &loaded);
};

// The question that was asked last.
class AirPopInConflictModel : public ConfiguratorModuleActor {
public:
    void setPopInVo(const Ref<AirPopInConflictVO> &vo); // its pictures begin to load
    const Ref<AirPopInConflictVO> &getPopInVo() const { return m_vo; }

    Ref<DCriterion> currentCriterionToResolve;
    Ref<DSelectionResult> selectionResultConflict; // the server's answer to it, not yet applied

private:
    Inject<AirPopInConflictManager> m_manager;
    Ref<AirPopInConflictVO> m_vo;
};

} // namespace air
