#pragma once

#include <functional>

#include <QImage>
#include <QUrl>
#include <QVariant>
#include <QWindow>

namespace platform {

// What WebView and the engine's library (src/webengine) know of each other: Qt's types and these two classes.
class WebPageHost {
public:
    virtual bool allowsNavigation(const QUrl &address) = 0;
    virtual void loadStarted() = 0;
    virtual void loadStopped() = 0; // the page stays as it was
    virtual void loadEnded(bool succeeded) = 0;
    virtual void addressChanged(const QUrl &address) = 0;
    virtual void fileAsked(const QUrl &address) = 0;
    virtual void answerAsked(const QString &message, bool isQuestion,
                             const std::function<void(bool)> &answer) = 0;
    virtual void posted(const QString &message) = 0;
    virtual void userActed(bool pressed) = 0; // else he only scrolled

protected:
    ~WebPageHost() = default;
};

// One page in a window of its own. Orders are carried out from the event loop, so the host may give them
// while it is being called.
class WebPage {
public:
    virtual QWindow &window() = 0;
    virtual void load(const QUrl &address) = 0;
    virtual void loadHtml(const QString &html, const QUrl &origin) = 0;
    virtual void reload() = 0;
    virtual void goBack() = 0;
    virtual void runScript(const QString &script, const std::function<void(const QVariant &)> &result) = 0;
    virtual void place(const QRect &area, double zoom) = 0; // in its window, which may show only a part
    virtual QImage picture() = 0;                           // of that part
    virtual void end() = 0;                                 // the host hears no more; the page deletes itself

protected:
    ~WebPage() = default;
};

// Null when the engine is not installed.
using CreateWebPage = WebPage *(*)(WebPageHost &host, bool hasFingers);

} // namespace platform
