/*
 * Offers short steps for working the toolbox: finding entries and rows, tapping them, and waiting
 * for menus, pictures or the cart. Lookups search the display again on each call, so a change of
 * screen can't leave them with an old view. All of it goes through visit, which must be set first.
 */
#pragma once

#include "configurator/air/component/list/VerticalListRows.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuLeftView.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuRightView.h"
#include "configurator/b2c/toolbox/CustomizationList.h"
#include "visit/Visit.h"

// The toolbox as a finger meets it, in a visit that is at the 360° step.
struct ToolBoxHand {
    using View = AirModuleViewOrigin;
    using Row = AirVerticalListGridItem;

    Ref<Visit> visit;

    AirConfiguratorCoreModel &model() const {
        return AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>());
    }

    bool waitForMenus() const {
        const bool came = visit->waitFor([&] { return bool(visit->find<B2CToolBoxMenuItemDecor>()); });
        visit->rest(100);
        return came;
    }

    bool waitForCar() const {
        return visit->waitFor([&] {
            return model().externalVisualizationImageLoaded && model().internalVisualizationImageLoaded;
        });
    }

    Ref<AirMenuPanelItem> entry(View category) const {
        // Needs the left menu on screen; a category it doesn't hold gives an empty Ref.
        return visit->find<B2CToolBoxMenuLeftView>()->getMenuItem(category.name());
    }

    void tapEntry(View category) const {
        visit->tap(entry(category));
        visit->rest(1000);
    }

    void swapSides() const {
        visit->tap(visit->find<AirMenuVisualizationSlider>());
        visit->rest(1000);
    }

    Ref<B2CAbstractToolBoxView> list() const { return visit->find<B2CAbstractToolBoxView>(); }
    // With no list open there are no rows, so row() finds nothing and checked() is empty.
    QList<Ref<Row>> rows() const { return list() ? visit->findAll<Row>(list()) : QList<Ref<Row>>(); }

    Ref<Row> row(const QString &code) const {
        for (const auto &row : rows())
            if (row->code() == code) return row;
        return {};
    }

    QStringList checked() const {
        QStringList codes;
        for (const auto &row : rows())
            if (row->state() == AirGridItemState::CHOSEN || row->state() == AirGridItemState::IMPLIED)
                codes << row->code();
        return codes;
    }

    bool waitForThumbnails() const {
        return visit->waitFor([&] {
            // Needs an open list; one without items passes at once.
            for (const auto &item : list()->list->listItemsVO())
                if (!item->image) return false;
            return true;
        });
    }

    // Where to tap it, after scrolling to it when it is out of sight.
    QPointF reach(const Ref<IDisplayObject> &row) const {
        const double top = row->localToGlobal({0, 0}).y();
        // On a screen 768 high, a row 200 high at 600 would end at 800 and is scrolled to. Its
        // place is read again afterwards, once the frames have applied the scrolling.
        if (top < 40 || top + row->height() > visit->options.size.height()) list()->list->scrollTo(row->y());
        visit->screen.frames();
        return row->localToGlobal({row->width() / 2, row->height() / 3});
    }

    void tapInList(const Ref<IDisplayObject> &row) const { visit->screen.tap(reach(row)); }

    bool inCart(const QString &code) const { return bool(model().getCriteriaById(code)); }

    bool choose(const QString &code) const {
        // The row must be in the open list. True means that the code reached the cart.
        tapInList(row(code));
        return visit->waitFor([&] { return inCart(code); });
    }
};
