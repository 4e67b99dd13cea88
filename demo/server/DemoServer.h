#pragma once

#include <QTemporaryDir>

#include "demo/server/Faults.h"
#include "demo/server/FinanceCompany.h"
#include "demo/server/Website.h"

namespace demo {

// All outside services of the configurator on one address of this machine: the configurator server, the
// rendering server, the finance company, settings, texts, pictures and pages. Needs a running event loop;
// tests start their own.
//     demo::DemoServer server({SOURCE_DIR});
//     server.start();
//     remoteObject->setEndpoint(server.endpoint());
class DemoServer {
public:
    struct Options {
        QString folder;     // the one with demo/catalogue and packaged/i18n
        QString cache = {}; // where pictures are kept; empty: as long as the server lives
        int delay = 0;      // milliseconds before each answer
        bool labels = false;
        QString locale = {}; // of the market that it offers first, which a desktop takes
    };
    explicit DemoServer(const Options &options);
    ~DemoServer();

    bool start(quint16 port = 0);                                   // another one when it is taken
    void stop();                                                    // from now on connections are refused
    void setStrict(bool strict) { m_rendering->setStrict(strict); } // about the sizes of the car's pictures
    void forgetSessions() { m_configurator.forgetSessions(); }
    // Another maker's server may answer otherwise: each answer of the operation is changed on its way.
    template <class T> void alter(const QString &operation, const std::function<void(T &answer)> &change) {
        m_configurator.alter(operation,
                             [change](business::Value &answer) { change(*answer.template to<T>()); });
    }

    QString address() const; // "http://127.0.0.1:PORT", without a slash at the end
    QString endpoint() const { return address() + "/gateway/amf"; }
    bool isDrawing() const;
    Faults &faults() { return m_faults; }
    bool isHolding() const { return !m_held.isEmpty(); } // an answer is ready, and waits
    void release();                                      // the held answers leave, and no further one is held

    // What the server was told.
    const QList<TestDrive> &testDrives() const { return m_website->testDrives(); }
    const QList<platform::RemoteCall> &calls() const { return m_calls; } // the latest thousand
    void forgetCalls() { m_calls.clear(); }
    const QStringList &objections() const { return m_configurator.objections(); }

private:
    void handle(const HttpRequest &request, const HttpReply &reply);
    void answerCall(const HttpRequest &request, const HttpReply &reply);
    HttpReply delayed(const HttpReply &reply, std::optional<FaultKind> fault);
    HttpReply held(const HttpReply &reply);
    HttpResponse armFault(const HttpRequest &request);

    Options m_options;
    std::unique_ptr<QTemporaryDir> m_ownCache;
    Catalogue m_catalogue;
    ConfiguratorService m_configurator;
    FinanceCompany m_finance;
    Faults m_faults;
    QList<platform::RemoteCall> m_calls;
    QList<std::function<void()>> m_held;
    int m_releases = 0;
    std::unique_ptr<PictureStore> m_store;
    std::unique_ptr<RenderingService> m_rendering;
    std::unique_ptr<Website> m_website;
    std::unique_ptr<HttpServer> m_http;
};

} // namespace demo
