/*
 * Drives a financed purchase from both sides: the application's offer, cart and question, and the
 * finance company's web page. openWindow() has to come before any call that concerns the page,
 * because the page's native view is looked up among the window's children. Scripts run through
 * ask() find places and conditions, real mouse events sent to the native view do the tapping, and
 * holds() repeats a condition until the page meets it.
 */
#pragma once

#include <QCoreApplication>
#include <QMouseEvent>

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/popin/FinancePopIn.h"
#include "configurator/b2c/simulator/SimulatorView.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/window/Window.h"
#include "visit/FramedVisit.h"

// A visit that knows the offer, the finance company's page and the question before a financed change.
class FinanceVisit : public FramedVisit {
public:
    using FramedVisit::FramedVisit;

    // The finance company's page can be seen and touched only in a window, which makes every frame dear.
    void openWindow() {
        m_window = make<Window>(screen.stage);
        m_window->open();
        m_window->keepStageSize();
        AirConfiguratorVarsSingleton::getInstance().isWindowSizeGiven = true;
    }

    FinanceOffer &offer() { return *get<FinanceModel>()->defaultOffer; }
    bool offerComes() {
        return waitFor([&] { return !offer().monthlyPayment.isEmpty(); });
    }
    QString payment() { return PriceHelper::getFinancementPrice(offer().monthlyPayment); }
    bool isFinanced() { return core().currentCart->financed(); }

    // The page

    // Its native view, while that lies within the window.
    QWindow *livePage() {
        for (QWindow *child : m_window->surface().findChildren<QWindow *>())
            if (child->isVisible() && child->x() >= 0) return child;
        return nullptr;
    }
    bool pageComes() {
        return waitFor([&] { return livePage(); }) && drawn();
    }
    QVariant ask(const QString &script) {
        // The answer comes through a callback, so it is waited for. If none comes, the invalid
        // QVariant reads as false in holds() and as an empty list in tapOnPage(), which then
        // returns false.
        std::optional<QVariant> result;
        find<WebView>()->runScript(script, Handler{this, [&](const QVariant &value) { result = value; }});
        waitFor([&] { return result.has_value(); });
        return result.value_or(QVariant());
    }
    // So far along the element's width; then waits for the figures.
    bool tapOnPage(const QString &id, double along = 0.5) {
        // The point is a share of the page, because page and native view may measure in different
        // pixels. An element 200 wide at x = 100, in a page 800 wide, has its middle at 0.25; in a
        // view 1000 wide that is 250.
        const QVariantList share =
            ask(u"(box => [(box.x + box.width * %2) / innerWidth, (box.y + box.height / 2) "
                "/ innerHeight])($('%1').getBoundingClientRect())"_s.arg(id)
                    .arg(along))
                .toList();
        QWindow *page = livePage();
        if (!page || share.size() != 2) return false;
        // Cleared before the click, so that an earlier tap can't satisfy the wait below. The
        // closing 0 makes the script's result a number instead of a function.
        ask(u"window.isTapped = false; onclick = () => isTapped = true; 0"_s);
        const QPointF place(share[0].toDouble() * page->width(), share[1].toDouble() * page->height());
        for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
            QMouseEvent click(type, place, place, Qt::LeftButton,
                              type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton, {});
            QCoreApplication::sendEvent(page, &click);
        }
        return holds(u"isTapped && !document.body.classList.contains('waiting')"_s) && drawn();
    }
    bool keepOffer() {
        // The cart is looked at last, after the page has disabled its button and drawn that.
        return tapOnPage(u"keep"_s) && holds(u"$('keep').disabled"_s) && drawn() && isFinanced();
    }

    // The question

    Ref<AirPopInFinanceTemplateView> question() { return find<AirPopInFinanceTemplateView>(); }
    bool questionComes() {
        const bool isThere = waitFor([&] { return bool(question()); });
        rest(900);
        return isThere;
    }
    void answer(const QString &controlType) {
        // With no button of that type nothing is tapped, and the question stays open.
        for (const auto &button : findAll<IAirButtonText>(question()))
            if (button->type() == controlType) tap(button);
        rest(900);
    }

private:
    bool holds(const QString &condition) {
        return waitFor([&] { return ask(condition).toBool(); });
    }
    bool drawn() {
        // The first count is made at once and seven more follow in animation frames, so the page
        // has had time to draw its latest state.
        ask(u"window.framesSeen = 0; (function count() { if (++framesSeen < 8) requestAnimationFrame(count) })()"_s);
        return holds(u"framesSeen >= 8"_s);
    }

    // Null until openWindow() has run; livePage() relies on it.
    Ref<Window> m_window;
};
