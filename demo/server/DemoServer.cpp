/*
 * Sends each HTTP request to the service that can answer it and controls when and in what state
 * the answer leaves. handle() sorts requests, answerCall() serves the remote ones, and both wrap
 * the reply function in delayed(), which applies the fault armed for that request. Held answers
 * wait in m_held until release(). Arming a fault and rejecting an unreadable call bypass all this
 * and reply at once.
 */
#include "demo/server/DemoServer.h"

#include <QTimer>

namespace demo {

namespace {

constexpr int SlowAnswer = 3000;

// Slow, Silent and Held leave the response as it is, since delayed() deals with them. Exception
// and Error arrive here only for ordinary requests: answerCall() has already turned them into
// remote faults.
HttpResponse spoilt(HttpResponse response, FaultKind kind) {
    switch (kind) {
    case FaultKind::Refused: return {503, "text/plain", "Out of service"};
    case FaultKind::CutOff: response.cutOff = true; break;
    // The length is given because the bytes contain a zero, at which QByteArray would otherwise
    // stop.
    case FaultKind::Garbage: response.body = QByteArray("\x07\x5a\xff\x00garbage", 11); break;
    case FaultKind::Missing: return HttpResponse::notFound();
    case FaultKind::Page: return HttpResponse::html("<html><body><h1>Maintenance</h1></body></html>");
    case FaultKind::Exception:
    case FaultKind::Error: return {500, "text/plain", "Error"};
    case FaultKind::Slow:
    case FaultKind::Silent:
    case FaultKind::Held: break;
    }
    return response;
}

} // namespace

DemoServer::DemoServer(const Options &options)
    : m_options(options)
    , m_ownCache(options.cache.isEmpty() ? new QTemporaryDir : nullptr)
    , m_catalogue(options.folder + "/demo/catalogue")
    , m_configurator(m_catalogue)
    , m_finance(m_catalogue, options.folder)
    , m_store(new PictureStore(m_ownCache ? m_ownCache->path() : options.cache))
    , m_rendering(new RenderingService(m_catalogue, m_configurator, *m_store))
    , m_website(new Website(m_catalogue, m_configurator, *m_rendering, *m_store, options.folder))
    , m_http(new HttpServer(
          [this](const HttpRequest &request, const HttpReply &reply) { handle(request, reply); })) {
    m_rendering->setLabels(options.labels);
    // The market asked for moves to the front and the others keep their order; a locale that
    // matches none changes nothing.
    std::stable_partition(m_catalogue.markets.begin(), m_catalogue.markets.end(),
                          [&](const Market &market) { return market.locale == options.locale; });
}

// First of all the store: its workers still read from the website.
DemoServer::~DemoServer() { m_store.reset(); }

bool DemoServer::start(quint16 port) {
    if (!m_http->listen(port)) return false;
    // address() contains the port in use, so the services can be told only once listening has
    // succeeded.
    m_configurator.setAddress(address());
    m_rendering->setAddress(address());
    m_website->setAddress(address());
    return true;
}

void DemoServer::stop() { m_http->close(); }

QString DemoServer::address() const { return QString("http://127.0.0.1:%1").arg(m_http->port()); }

bool DemoServer::isDrawing() const { return m_store->isBusy(); }

void DemoServer::handle(const HttpRequest &request, const HttpReply &reply) {
    if (request.path == "/demo/faults") return reply(armFault(request));
    // Remote calls come to any path: the application chooses that of its gateway.
    if (request.headers.value("content-type").startsWith(platform::AMF_CONTENT_TYPE))
        return answerCall(request, reply);
    // This uses up one turn of the fault before it is known who answers. The website comes last
    // because it takes whatever the others leave.
    const HttpReply later = delayed(reply, m_faults.take(request.path));
    if (const auto answer = m_finance.answer(request)) return later(*answer);
    if (!m_rendering->handle(request, later)) m_website->handle(request, later);
}

void DemoServer::answerCall(const HttpRequest &request, const HttpReply &reply) {
    platform::RemoteCall call;
    try {
        call = platform::decodeCall(request.body);
    } catch (const platform::Error &error) {
        return reply({400, "text/plain; charset=utf-8", error.message().toUtf8()});
    }
    if (m_calls.size() == 1000) m_calls.removeFirst();
    m_calls << call;
    std::optional<FaultKind> fault = m_faults.take(call.operation);
    QByteArray answer;
    // These two become answers in the remote format with status 200. The fault is then reset, or
    // spoilt() would replace them with a plain 500.
    if (fault == FaultKind::Exception || fault == FaultKind::Error) {
        answer = m_configurator.refuse(call, fault == FaultKind::Exception);
        fault.reset();
    } else {
        // With any other fault the operation still runs, even if its answer is then lost.
        answer = m_configurator.answer(call);
    }
    delayed(reply, fault)({200, platform::AMF_CONTENT_TYPE, answer});
}

// An answer never comes within the request, and it takes its time.
HttpReply DemoServer::delayed(const HttpReply &reply, std::optional<FaultKind> fault) {
    if (fault == FaultKind::Silent) return [](const HttpResponse &) {};
    // The inner reply has no fault, so a released answer still waits the usual delay.
    if (fault == FaultKind::Held) return held(delayed(reply, {}));
    const int delay = m_options.delay + (fault == FaultKind::Slow ? SlowAnswer : 0);
    return [this, reply, fault, delay](const HttpResponse &response) {
        // The HTTP server is the timer's context, so answers still pending when it is destroyed
        // are dropped. The response is copied, as the reference is gone by then.
        QTimer::singleShot(delay, m_http.get(), [=] { reply(fault ? spoilt(response, *fault) : response); });
    };
}

HttpReply DemoServer::held(const HttpReply &reply) {
    // The count is taken when the request arrives. If it was 0 then and release() has made it 1
    // before the answer is ready, the answer leaves at once instead of waiting for another
    // release.
    return [this, reply, releases = m_releases](const HttpResponse &response) {
        if (releases != m_releases) return reply(response); // released while it was being drawn
        m_held << [=] { reply(response); };
    };
}

void DemoServer::release() {
    ++m_releases;
    m_faults.clear(FaultKind::Held);
    // The list is emptied before the answers run, so isHolding() is already false for them.
    for (const auto &answer : std::exchange(m_held, {})) answer();
}

// /demo/faults?target=selectData&kind=slow&times=2, or ?clear
HttpResponse DemoServer::armFault(const HttpRequest &request) {
    // Clearing comes first, so one request can clear the old faults and arm a new one.
    if (request.query.hasQueryItem("clear")) m_faults.clear();
    const QString target = request.value("target");
    if (target.isEmpty()) return {};
    const auto kind = Faults::kind(request.value("kind"));
    if (!kind) return {400, "text/plain", "No such kind of fault"};
    // A missing or unreadable number reads as 0 and so counts as once.
    m_faults.set(target, *kind, std::max(1, request.value("times").toInt()));
    return {};
}

} // namespace demo
