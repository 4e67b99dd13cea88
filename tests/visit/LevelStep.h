/*
 * Chooses levels and motors in their step and reports whether the view followed. Two choosers
 * share the same helpers, so each method takes the chooser it should work on. choose() is the
 * whole path: it waits for the lists, opens the chooser, finds the row, taps its button and waits
 * for the outcome. The view is looked up at each call and must be on screen.
 */
#pragma once

#include "configurator/air/component/expand/ExpandContainerListItem.h"
#include "configurator/b2c/equipmentmotor/B2CEquipmentMotorsView.h"
#include "visit/Visit.h"

// What a visitor does in the level and motor step, by taps. Each returns false when the step doesn't follow.
class LevelStep {
public:
    using Chooser = Ref<ChooserView>;

    explicit LevelStep(const Ref<Visit> &visit)
        : m_visit(visit) {}

    Ref<B2CEquipmentMotorsView> view() const { return m_visit->find<B2CEquipmentMotorsView>(); }
    Chooser levels() const { return view()->equipment(); }
    Chooser motors() const { return view()->motor(); }

    QList<Ref<ExpandContainerListItem>> rows(const Chooser &chooser) const {
        return m_visit->findAll<ExpandContainerListItem>(chooser);
    }
    Ref<ExpandContainerListItem> row(const Chooser &chooser, const QString &code) const {
        for (const auto &one : rows(chooser))
            if (one->vo()->id == code) return one;
        return {};
    }
    QString chosen(const Chooser &chooser) const {
        // Nothing selected gives an empty string.
        const auto item = chooser->banner()->vo()->selectedItem();
        return item ? item->id : QString();
    }

    bool waitForLists() const {
        return m_visit->waitFor([&] { return !rows(levels()).isEmpty() && !rows(motors()).isEmpty(); });
    }
    bool waitForPrices() const {
        const auto isPriced = [](const auto &row) { return !row->vo()->priceText.label.isEmpty(); };
        // The lists are awaited first because all_of is true for an empty list. The rows are
        // fetched again in each round, so rows that replace others are judged too.
        return waitForLists() && m_visit->waitFor([&] {
            const auto all = rows(levels()) + rows(motors());
            return std::all_of(all.begin(), all.end(), isPriced);
        });
    }

    // Scrolls it into the middle of the screen first.
    void tap(const Ref<IDisplayObject> &object) const {
        const auto &page = view()->scrollView();
        // An object centred at y = 1000 on a screen 800 high, with the page scrolled to 200, asks
        // for 200 + 1000 - 400 = 800, which brings it to the middle.
        const double y = object->localToGlobal(object->getBounds().center()).y();
        page->setCurrentScrollY(page->currentScrollY() + y - m_visit->options.size.height() / 2);
        m_visit->rest(40);
        m_visit->tap(object);
    }
    bool open(const Chooser &chooser) const {
        if (!chooser->banner()->isOpen()) tap(chooser);
        m_visit->rest(600);
        return chooser->banner()->isOpen();
    }
    void pick(const Chooser &chooser, const QString &code) const {
        tap(m_visit->find<IAirButtonText>(row(chooser, code)));
    }
    bool choose(const Chooser &chooser, const QString &code) const {
        // A code without a row is refused here; pick() would go on to search beneath a null row.
        if (!waitForLists() || !open(chooser) || !row(chooser, code)) return false;
        pick(chooser, code);
        // The selection alone is not enough: the chooser must also have closed, or the next tap
        // could meet a moving list.
        if (!m_visit->waitFor([&] { return chosen(chooser) == code && !chooser->banner()->isOpen(); }))
            return false;
        m_visit->rest(600);
        return true;
    }

private:
    const Ref<Visit> m_visit;
};
