/*
 * Gives the 360° tests a visit that opens at that step, with shortcuts to swap sides, choose an
 * option and wait for pictures. Events named in note() are gathered in order in one list that is
 * not emptied between steps. The waiting helpers return false when their condition is not met, so
 * callers assert on them.
 */
#pragma once

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/internalvisualization/AirAbstractSkyBoxView.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "visit/Visit.h"

// A visit that begins at the 360° step.
class Step : public Visit {
public:
    using Images = AirImagesVisualizationEvent;

    explicit Step(QSize size = {1024, 768})
        : Visit({.size = size, .module = "360", .model = "MIREN"}) {}

    bool enter() {
        start();
        return shows(AirModuleOrigin::VISUALIZATION);
    }
    void note(const QStringList &types) {
        for (const QString &type : types)
            context->moduleBus().addEventListener(type, Handler{this, [this, type] { events << type; }},
                                                  false, 1);
    }

    AirConfiguratorCoreModel &model() { return AirConfiguratorCoreModel::of(*get<IConfiguratorCoreModel>()); }
    // Outside there is no interior view, and the two flags decide alone; inside, the view must
    // also have ceased to be frozen.
    bool loadsAll() { // and who is inside sees it
        return waitFor([&] {
            return model().externalVisualizationImageLoaded && model().internalVisualizationImageLoaded &&
                   !(interior() && interior()->isFrozen());
        });
    }
    void swap() {
        send<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::SWAP_VISU);
        rest(500);
    }
    bool choose(const QString &code) {
        // Read before the event is sent, since the line may change at once. Choosing something
        // that leaves the line as it is makes this return false.
        const QString before = model().getCurrentVcdLine();
        const auto criterion = make<DCriterion>();
        criterion->code = code;
        send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, criterion);
        return waitFor([&] { return model().getCurrentVcdLine() != before; });
    }

    Ref<AirAbstractSkyBoxView> interior() { return find<AirAbstractSkyBoxView>(); }
    QImage car() { // the middle of the screen, clear of header, footer and menus
        const QImage &all = screen.picture();
        return all.copy(all.rect().adjusted(120, 150, -120, -150));
    }

    QStringList events;
};
