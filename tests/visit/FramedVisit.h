/*
 * Gives tests a hold on what surrounds the steps: the header's entries, the footer and the
 * timeline with its rows. The getters search the display tree at each call, so they follow views
 * that are replaced and give no lasting handle. Navigation is checked from two sides, by the
 * browse model's current step and by the entry that the header marks.
 */
#pragma once

#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/b2c/footer/B2CFooterView.h"
#include "configurator/b2c/header/HeaderViews.h"
#include "configurator/b2c/timeline/B2CTimeLineListView.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "visit/Visit.h"

// A visit that knows the header, the footer and the timeline around the steps.
class FramedVisit : public Visit {
public:
    using Visit::Visit;

    // Starts at the options of a model.
    static Ref<FramedVisit> atOptions(const QString &model = u"ARDISE"_s,
                                      const QString &device = u"desktop"_s) {
        const auto visit =
            make<FramedVisit>(VisitOptions{.device = device, .module = "options", .model = model});
        visit->start();
        // An expectation doesn't stop the caller: the visit is returned even if the step never
        // came.
        EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
        visit->rest(400); // the second row slides in
        return visit;
    }

    AirModuleOrigin step() { return get<IAirBrowseModel>()->currentModuleOrigin(); }
    ConfiguratorCoreModel &core() { return *get<IConfiguratorCoreModel>(); }

    Ref<B2CHeaderView> header() { return find<B2CHeaderView>(); }
    Ref<B2CHeaderSecondStepItem> entry(AirModuleOrigin id) {
        return find<B2CHeaderSecondStepView>()->getItem(id);
    }
    AirModuleOrigin markedStep() {
        for (const auto &item : findAll<B2CHeaderSecondStepItem>())
            if (item->isSelected()) return item->entry().id;
        // With no entry selected the result is a value-initialised origin, not an error.
        return {};
    }
    bool tapStep(AirModuleOrigin id) {
        tap(entry(id));
        return shows(id);
    }

    Ref<B2CFooterView> footer() { return find<B2CFooterView>(); }

    Ref<B2CTimeLineMenuView> tab() { return find<B2CTimeLineMenuView>(); }
    Ref<B2CTimeLineListView> timeline() { return find<B2CTimeLineListView>(); }
    bool openTimeline() {
        // The tab may come later than the step; if it never does, the answer is false and nothing
        // is tapped.
        if (!waitFor([&] { return bool(tab()); })) return false;
        rest(400);
        tap(tab());
        rest(1500);
        return bool(timeline());
    }
    void crossOut(const QString &code) {
        for (const auto &row : findAll<AirGridVisualItem>(timeline())) {
            if (row->code() != code) continue;
            // A row further down the list has to be scrolled into sight before a finger can hit
            // its sign. Returning here also keeps a found row from reaching FAIL(), which marks a
            // code without a row as a fatal failure and requires a function that returns void.
            timeline()->list()->scrollTo(row->y());
            return tap(find<StateIcon>(row));
        }
        FAIL() << "no row " << code.toStdString();
    }
    // By a finger that moves from one to the next: none has come to where it has just been.
    void crossOutQuickly(const QString &code) {
        // The click goes straight to the sign, without scrolling, resting or hit testing, so
        // several calls can follow each other with no time in between. An unknown code does
        // nothing.
        for (const auto &row : findAll<AirGridVisualItem>(timeline()))
            if (const auto sign = find<StateIcon>(row); row->code() == code)
                sign->dispatchEvent(make<MouseEvent>(MouseEvent::CLICK, QPointF(), QPointF()));
    }
};
