/*
 * Opens the visit's stage in a real window and works web pages in it by scripts, mouse and keys.
 * showsPage() comes first, since it waits for the native view that click() and fill() send their
 * events to. Scripts answer later, so ask() waits for the value and holds() asks again until a
 * condition is met.
 */
#pragma once

#include <QCoreApplication>
#include <QKeyEvent>
#include <QMouseEvent>

#include "configurator/b2c/webpopin/PopinContentWebView.h"
#include "platform/window/Window.h"
#include "visit/FramedVisit.h"

// A visit in a window, which web pages need. Its program includes support/WebPages.h.
class PageVisit : public FramedVisit {
public:
    explicit PageVisit(const VisitOptions &options = {})
        : FramedVisit(options) {
        window->open();
        window->keepStageSize();
        AirConfiguratorVarsSingleton::getInstance().isWindowSizeGiven = true;
    }

    // The native view, while it lies within the window.
    QWindow *nativeView() {
        for (QWindow *child : window->surface().findChildren<QWindow *>())
            if (child->isVisible() && child->x() >= 0) return child;
        return nullptr;
    }
    Ref<WebView> page() { return find<PopinContentWebView>()->webView(); }

    QVariant ask(const QString &script) {
        std::optional<QVariant> result;
        page()->runScript(script, Handler{this, [&](const QVariant &value) { result = value; }});
        // A missing answer is reported with its script, and the caller goes on with an invalid
        // QVariant.
        EXPECT_TRUE(waitFor([&] { return result.has_value(); })) << script.toStdString();
        return result.value_or(QVariant());
    }
    bool holds(const QString &condition) {
        return waitFor([&] { return ask(condition).toBool(); });
    }
    bool showsPage(const QString &path) {
        // The native view comes first, then the loaded document, then its drawing; each check
        // needs the one before.
        return waitFor([&] { return nativeView() != nullptr; }) &&
               holds(u"location.pathname == '%1' && document.readyState == 'complete'"_s.arg(path)) &&
               isDrawn();
    }
    bool isDrawn() {
        // The second callback runs a frame after the first, when the frame between them has had
        // its turn to be drawn.
        ask("window.isDrawn = false; requestAnimationFrame(() => requestAnimationFrame(() => isDrawn = "
            "true))");
        return holds("window.isDrawn");
    }

    void click(const QString &selector) {
        // The braces keep box local to one script, since a second const of that name in the page's
        // global scope would be an error. The block's last expression is its result. The selector
        // stands between single quotes and must contain none.
        const QVariantList middle = ask(u"{ const box = document.querySelector('%1').getBoundingClientRect();"
                                        "[box.x + box.width / 2, box.y + box.height / 2] }"_s.arg(selector))
                                        .toList();
        // The page answers in its own pixels, and byDensity(1) scales them to those of the view.
        const QPointF place = QPointF(middle.value(0).toDouble(), middle.value(1).toDouble()) * byDensity(1);
        nativeView()->requestActivate();
        mouse(QEvent::MouseButtonPress, place);
        mouse(QEvent::MouseButtonRelease, place);
    }
    void mouse(QEvent::Type type, QPointF place) {
        QMouseEvent event(type, place, place, Qt::LeftButton,
                          type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton, {});
        QCoreApplication::sendEvent(nativeView(), &event);
    }
    // Clicks into a field of the page and types.
    bool fill(const QString &field, const QString &text) {
        click(u"[name=%1]"_s.arg(field));
        // Keys go to whatever has the focus, so typing waits until the field has it.
        if (!holds(u"document.hasFocus() && document.activeElement.name == '%1'"_s.arg(field))) return false;
        for (const QChar character : text)
            for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
                // Qt numbers letter keys by their capitals: "a" is sent as key 0x41 with the text
                // "a".
                QKeyEvent key(type, character.toUpper().unicode(), {}, character);
                QCoreApplication::sendEvent(nativeView(), &key);
            }
        return holds(u"document.activeElement.value == '%1'"_s.arg(text));
    }

    // Made after the base class, whose screen it needs, and before the constructor's body opens
    // it.
    const Ref<Window> window = make<Window>(screen.stage);
};
