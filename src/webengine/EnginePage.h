/*
 * Shows a web page in a Qt Quick window and connects it with its host. Orders to the view are
 * queued as calls of its QML functions; what the view reports comes in through the invokable
 * methods and goes on to the host. The view may fail to load, so isUsable() has to be asked first:
 * place() uses m_view without a check. Once end() has run, the host pointer is null and reports go
 * nowhere.
 */
#pragma once

#include <QElapsedTimer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>

#include "platform/web/WebPage.h"

namespace webengine {

// Page.qml in a window. What is invokable is for that file.
class EnginePage final : public QQuickWindow, public platform::WebPage {
    Q_OBJECT

public:
    explicit EnginePage(platform::WebPageHost &host);
    ~EnginePage() override;
    bool isUsable() const { return m_view != nullptr; }

    QWindow &window() override { return *this; }
    void load(const QUrl &address) override;
    void loadHtml(const QString &html, const QUrl &origin) override;
    void reload() override;
    void goBack() override;
    void runScript(const QString &script, const std::function<void(const QVariant &)> &result) override;
    void place(const QRect &area, double zoom) override;
    QImage picture() override { return grabWindow(); }
    void end() override;

    Q_INVOKABLE bool allows(const QUrl &address, bool isMainFrame);
    Q_INVOKABLE void followLink(const QUrl &address);
    Q_INVOKABLE void loadStarted() { tell(&Host::loadStarted); }
    Q_INVOKABLE void loadStopped() { tell(&Host::loadStopped); }
    Q_INVOKABLE void loadEnded(bool succeeded);
    Q_INVOKABLE void addressChanged(const QUrl &address) { tell(&Host::addressChanged, address); }
    Q_INVOKABLE void downloadAsked(const QUrl &address) { tell(&Host::fileAsked, address); }
    Q_INVOKABLE void messagePosted(double age, const QString &message);
    Q_INVOKABLE void dialogAsked(const QJSValue &dialog, const QString &message, bool isQuestion);
    Q_INVOKABLE void scriptEnded(int id, const QVariant &result);

protected:
    bool event(QEvent *event) override;

private:
    using Host = platform::WebPageHost;
    // The null check lets the engine go on reporting after end() has cut the host off.
    template <class Method, class... Args> void tell(Method method, const Args &...arguments) {
        if (m_host) (m_host->*method)(arguments...);
    }
    bool isInField() const;
    bool needsEscape() const;
    bool isTakenAsBackKey(QEvent &event) const;
    void order(const char *function, const QJSValueList &arguments = {});
    void leave(const char *function, const QJSValueList &arguments = {});

    Host *m_host;
    // Declared before m_dialogs, so that the script values kept there are destroyed while their
    // engine still lives.
    QQmlEngine m_qml;
    QQuickItem *m_view = nullptr;
    bool m_expectsOwnHtml = false, m_isWrittenIn = false;
    QElapsedTimer m_lastLoad; // that was ordered
    int m_numScripts = 0;
    // Keyed by the number that went out with the script. scriptEnded() takes the entry out, so a
    // callback runs at most once, and not at all after end().
    QHash<int, std::function<void(const QVariant &)>> m_results;
    QHash<int, QJSValue> m_dialogs; // that wait for their answer
    int m_numDialogs = 0;
};

} // namespace webengine
