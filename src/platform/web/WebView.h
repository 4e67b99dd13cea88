#pragma once

#include <QPointer>

#include "platform/core/Clock.h"
#include "platform/display/DisplayObject.h"
#include "platform/events/Signal.h"
#include "platform/web/WebPage.h"

namespace platform {

// A page's alert() or confirm(). The page waits for the answer; a dialog that is dropped says no.
class WebDialog : public virtual Object {
public:
    WebDialog(const QString &message, bool isQuestion, const std::function<void(bool)> &answer)
        : message(message)
        , isQuestion(isQuestion)
        , m_answer(answer) {}
    ~WebDialog() override { answer(false); }

    void answer(bool accepted) {
        if (const auto tell = std::exchange(m_answer, nullptr)) tell(accepted);
    }

    const QString message; // plain text
    const bool isQuestion;

private:
    std::function<void(bool)> m_answer;
};

// An http or https page in the display tree. While it stands free, a native view lies over it and takes the
// input, the keyboard's too; covered, faded or drawn into a picture, it is a snapshot. Off the stage it still
// runs its scripts. Scaling it zooms the page. Views share nothing, and what the visitor left in one ends
// with dispose().
class WebView : public DisplayObject, public IDisposable, private WebPageHost {
public:
    static constexpr double PATIENCE = 30000; // milliseconds for a page to load
    enum class Failure {
        Refused,       // not an http or https address
        Unreachable,   // an error, or no answer in time
        OpenedOutside, // there is no engine, and the system's browser has the page
        NoEngine,
    };
    struct Navigation {
        const QString address;
        bool isCancelled = false;
    };

    ~WebView() override;
    static void setEngineLibrary(const QString &path); // empty: the one that comes with the program

    void setSize(QSizeF size);
    void setFrozen(bool frozen); // a snapshot, also while nothing covers it
    void setVisible(bool visible) override;

    void load(const QString &address);
    void loadHtml(const QString &html, const QString &origin); // our own page, as if it came from there
    void reload();
    void historyBack(); // after a failure: to the page that was there
    // Hands an address to the system in the page's name: one for each tap, however often its scripts ask.
    void openOutside(const QString &address);
    bool hasPage() const { return m_hasPage; } // one has loaded, and none has failed since
    // Waits for a page that is loading. The result is the value of the script's last expression.
    void runScript(const QString &script, const Callback<const QVariant &> &result = {});

    const Signal<bool> busy; // a load has begun, also by a link in the page, or is over
    const Signal<> loaded;
    const Signal<Failure> failed;
    const Signal<Navigation &> locationChanging; // also to addresses that will not load, such as "tel:"
    const Signal<const QString &> locationChanged;
    const Signal<const QString &> downloadAsked; // the address is a file, and nothing is saved
    const Signal<const QString &> unopened;      // by the system, which has no program for this address
    const Signal<const Ref<WebDialog> &> dialogAsked;
    const Signal<const QString &> messagePosted; // by host.post(text), from any script or frame of the page

    void dispose() override;

protected:
    QRectF drawnBounds() const override { return {{}, m_size}; }
    bool drawnHit(QPointF point) const override { return drawnBounds().contains(point); }
    void draw(Canvas &canvas) const override;
    void stageChanged(Stage *stage) override;

private:
    bool allowsNavigation(const QUrl &address) override;
    void loadStarted() override;
    void loadStopped() override;
    void loadEnded(bool succeeded) override;
    void addressChanged(const QUrl &address) override;
    void fileAsked(const QUrl &address) override;
    void answerAsked(const QString &message, bool isQuestion,
                     const std::function<void(bool)> &answer) override;
    void posted(const QString &message) override;
    void userActed(bool pressed) override;

    WebPage *page() const { return m_pageWindow ? m_page : nullptr; }
    bool startEngine();
    void fail(Failure failure);
    void takePlace();
    void park();
    void takeKeyboard();
    void returnKeyboard();
    void takeSnapshot() const;
    void refreshSnapshot();

    WebPage *m_page = nullptr;
    QPointer<QWindow> m_pageWindow; // gone with the application's window, and the page with it
    QSizeF m_size{0, 0};
    QString m_address, m_shownAddress; // that was last tried, and of the last page that has loaded
    bool m_hasPage = false, m_isFrozen = false, m_isLive = false;
    bool m_mayOpenOutside = false; // since a tap on the page, or the one that asked for it
    std::vector<std::pair<QString, Callback<const QVariant &>>> m_waitingScripts;
    Clock::CallToken m_patience, m_refresh;
    mutable QImage m_snapshot;
    mutable QRectF m_snapshotArea;
    QRectF m_windowArea; // the part of the view that the page's window holds
};

} // namespace platform
