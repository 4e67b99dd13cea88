#pragma once

#include <QTemporaryDir>

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/application/B2CNexilContext.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "demo/server/DemoServer.h"
#include "platform/display/TextField.h"
#include "support/Screen.h"
#include "visit/FreshSettings.h"

using namespace b2c;

struct VisitOptions {
    QSize size{1024, 768};
    QString device = u"desktop"_s;
    QStringList arguments; // an address that opens a configuration, and what follows it
    QString module, model; // to start one module alone, as --module and --model do
    QString storage;       // the folder of an earlier visit; empty: nothing was ever stored
    bool waitsForSplash =
        false; // as the program does: the first module stays behind the picture for a second
};

// The whole application, but for its window, beside a running demo server. Each one starts like a new
// process. The application's time moves only inside waitFor() and rest().
//
//     const auto visit = make<Visit>();
//     visit->start();
//     ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
//     visit->tap(visit->find<B2CNewConfigurationButton>());
class Visit : public virtual Object {
public:
    explicit Visit(const VisitOptions &options = {});
    ~Visit() override;

    void start(); // faults of the server and stored files can be prepared before

    // Lets frames pass and answers come until the condition holds. False when it never does.
    bool waitFor(const std::function<bool()> &condition);
    void rest(double milliseconds);
    bool shows(AirModuleOrigin step); // waits until it has slid in
    bool goTo(AirModuleOrigin step);
    bool isAtRest() const; // no step is on its way, nor an answer, but for pictures
    // Goes to the range, taps that model's tile, and waits until the level step has slid in. A car that was
    // open before is not kept.
    bool openModel(const QString &key);
    bool tapModel(const QString &key); // only as far as the tap
    bool reachLevels();                // from there on, through the product plan if one comes
    // Chooses something that needs nothing else, and waits for the end of it. It makes a car the visitor's
    // own.
    bool choose(const QString &code);

    // For what must happen before an answer, however slow the machine is. After start().
    void hold(const QString &target, int times = 1); // as the server's faults name it
    bool isHeld();                                   // waits until the server has such an answer
    bool release(); // then lets it go, and waits until all that was asked for has come, but pictures

    void openLink(const QString &link); // as the system hands it over
    void openLink();                    // of the car on home, an Ardise

    template <class T> Ref<T> get() { return context->injector().get<T>(); }
    template <class E, class... Args> void send(Args &&...args) {
        context->moduleBus().dispatch<E>(std::forward<Args>(args)...);
    }

    // The views of a class, from the bottom up.
    template <class View> QList<Ref<View>> findAll(const Ref<IDisplayObject> &inside = {}) {
        QList<Ref<View>> found;
        for (const auto &object : everything(inside))
            if (const auto view = object.template as<View>()) found << view;
        return found;
    }
    template <class View> Ref<View> find(const Ref<IDisplayObject> &inside = {}) {
        return findAll<View>(inside).value(0);
    }
    static bool isSeen(const Ref<IDisplayObject> &object); // unless something covers it
    // What can be read, without markup; and the topmost field whose text holds these words.
    QStringList texts(const Ref<IDisplayObject> &inside = {});
    Ref<TextField> findText(const QString &words, const Ref<IDisplayObject> &inside = {});

    void tap(const Ref<IDisplayObject> &object); // in its middle
    bool reads(const QString &words);            // waits until they can be read
    bool press(const QString &words);            // then taps them, and lets a list or a pop-in come or go
    // A picture of the screen, kept in the build folder as pictures/DEVICE-WIDTH/NAME.png.
    QImage see(const QString &name);
    QImage keep(const QImage &picture, const QString &name) const;

    const VisitOptions options;
    demo::DemoServer server;
    support::Screen screen;
    Ref<B2CNexilContext> context;
    std::vector<Ref<AirPopInVO>> popIns; // the plain ones that were asked for, in their order

private:
    QList<Ref<IDisplayObject>> everything(const Ref<IDisplayObject> &inside);
    void end();

    QTemporaryDir m_folder;
    bool m_isAtRest = false; // the last module has slid in
};
