/*
 * Gets the turntable's pictures from the rendering server, from a shared link or from the
 * application's own files. The three services differ in how they find the addresses and meet in
 * showImages(), which prepares the requests, announces the set and starts the load. Results come
 * back through imageLoaded(), imageFailed() and imagesFinished(), which tell the modules. Where a
 * list must be asked for first, beginBatch() opens the batch. The model's
 * loadOnlyFirstImageVisuExt cuts a set to one picture.
 */
#include "configurator/air/visualization/ExternalImagesServices.h"

#include <numeric>

#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/visualization/QuarterPriorityOrderHelper.h"
#include "configurator/common/core/model/BookmarkCoreModel.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/air/AirFileUtil.h"

namespace air {

namespace {

constexpr int linkPatience = 5000; // milliseconds without a byte: the home screen waits
constexpr int MOST_IMAGES = 120;   // of a turn, which has some dozens

// The car of a link, on no ground. Phones show it from one side alone.
QString withoutGround(QString address, bool isPhone) {
    const auto replaceFirst = [&](const char *pattern, const char *by) {
        const auto match = QRegularExpression(QLatin1String(pattern)).match(address);
        if (match.hasMatch())
            address.replace(match.capturedStart(), match.capturedLength(), QLatin1String(by));
    };
    // configuration=1AB/X becomes configuration=BGHIDE/1AB/X; an address without the parameter
    // stays as it is.
    replaceFirst("configuration=", "configuration=BGHIDE/");
    if (isPhone) {
        // The equals sign right after the word keeps this pattern off bookmarkSet, which has its
        // own line below.
        replaceFirst("bookmark=[A-Za-z0-9_]*", "bookmark=1");
        replaceFirst("bookmarkSet=[A-Za-z0-9_]*", "bookmarkSet=EXTER");
    }
    return address;
}

QList<int> inOrder(qsizetype count) {
    QList<int> order(count);
    std::iota(order.begin(), order.end(), 0);
    return order;
}

} // namespace

void ExternalImagesService::tell(const QString &type, const Ref<AirImageVisualizationVo> &image) const {
    dispatchToModules<AirImagesVisualizationEvent>(type, image);
}

void ExternalImagesService::beginBatch() {
    // The base class is named because stop() is virtual: the server service's override could lower
    // the started flag that its load() has just raised.
    AbstractLoadImagesService::stop(); // the old pictures can be turned until the new ones are known
    setBatch(Batch::Requested);
    tell(AirImagesVisualizationEvent::EXTERNAL_BATCH_REQUEST);
}

QString ExternalImagesService::bookmarkOf(int, const QString &address) const {
    // Only a whole parameter counts: ?a=1&bookmark=EXT_3&b=2 gives EXT_3, while bookmarkSet= is
    // passed over. Without a match the result is empty.
    static const QRegularExpression bookmark(u"[?&]bookmark=([^&#]*)"_s);
    return bookmark.match(address).captured(1);
}

// The order holds indexes into the addresses and decides what is requested first. Each request
// keeps its index, so a picture's place in the turn does not depend on the order. It must not be
// empty when only the first is wanted, as first(1) needs an element.
void ExternalImagesService::showImages(const QStringList &addresses, const QList<int> &order) {
    const int count = static_cast<int>(addresses.size());
    m_onlyFirst = model().loadOnlyFirstImageVisuExt;
    QList<Request> requests;
    for (const int index : m_onlyFirst ? order.first(1) : order)
        requests << Request{index, addresses[index], bookmarkOf(index, addresses[index])};
    prepareImages(count, requests);
    // m_count is compared and replaced in one step: a set of 36 after one of 36 tells nothing, one
    // of 24 after it does.
    if (std::exchange(m_count, count) != count) tell(AirImagesVisualizationEvent::EXTERNAL_SETUP_BOOKMARK);
    tell(AirImagesVisualizationEvent::EXTERNAL_BATCH_RESULT);
    startImages();
}

void ExternalImagesService::imageLoaded(const Ref<AirImageVisualizationVo> &image) {
    tell(AirImagesVisualizationEvent::EXTERNAL_IMAGE_RESULT, image);
}

void ExternalImagesService::imageFailed(const Ref<AirImageVisualizationVo> &image) {
    tell(AirImagesVisualizationEvent::EXTERNAL_IMAGE_ERROR, image);
}

void ExternalImagesService::imagesFinished(bool anyLoaded) {
    if (m_onlyFirst) model().loadOnlyFirstImageVisuExt = false;
    if (!anyLoaded) {
        setBatch(Batch::Failed);
        tell(AirImagesVisualizationEvent::EXTERNAL_CALL_FAIL);
    }
    // Told after a failure as well, so whoever waits for the end hears of it either way.
    tell(AirImagesVisualizationEvent::EXTERNAL_IMAGES_COMPLETE);
}

void AirLoadExternalVisualizationImagesService::load() {
    model().externalVisualizationImageStarted = true;
    beginBatch();
    VistrelVo picture = currentVersion(AirConfiguratorVarsSingleton::getInstance().externalImages,
                                       m_resolution->formatSelected());
    picture.bookmarkSet = ConfiguratorVarsSingleton::getInstance().externalBookmarkSet;
    askForList(VistrelUrlManager::getBookmarkXMLUrl(picture),
               Handler{this, &AirLoadExternalVisualizationImagesService::batchLoaded});
}

void AirLoadExternalVisualizationImagesService::batchLoaded(const QStringList &listed) {
    // A list of 150 keeps the addresses 0 to 119.
    const QStringList addresses = listed.first(std::min<qsizetype>(listed.size(), MOST_IMAGES));
    AirConfiguratorCoreModel &state = model();
    // Read here already, because an empty list ends in imagesFinished() without passing through
    // showImages().
    m_onlyFirst = state.loadOnlyFirstImageVisuExt;
    state.externalVisualizationImageStarted = !m_onlyFirst; // the whole set may be asked for at any time
    if (addresses.isEmpty()) {
        // beginBatch() left the old pictures in place; with no new ones to follow, they go here.
        disposeImages();
        return imagesFinished(false);
    }
    // The value is split at its slashes, so 1AB/BGHIDE/X switches the mode on and 1AB/BGHIDEX does
    // not. Without a configuration in the first address the mode stays as it was.
    static const QRegularExpression configuration(u"configuration=([0-9A-Z/]+)"_s);
    if (const auto line = configuration.match(addresses.first()); line.hasMatch())
        state.externalVisuBgHideMode = line.captured(1).split(u'/').contains(QLatin1String("BGHIDE"));

    const QString first = BookmarkCoreModel::getInstance().equipmentLevels.byIndex();
    // Stays 0 when no address has the bookmark; when several have it, the last one counts.
    state.firstBookmarkIndex = 0;
    for (int i = 0; i < addresses.size(); ++i)
        if (bookmarkOf(i, addresses[i]) == first) state.firstBookmarkIndex = i;
    // Sent once firstBookmarkIndex is known, and before the cursor position is read below.
    if (state.equipmentMotorChanged())
        dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_VISUALISATION_POSITION);

    const int start = state.saveExternalVisualizationCursorPosition
                          ? state.externalVisualizationCursorPosition
                          : state.firstBookmarkIndex;
    const auto order =
        QuarterPriorityOrderHelper::orderElementsByQuarter(static_cast<int>(addresses.size()), start);
    showImages(addresses, order);
}

// A set that failed stays "started" until the car changes: it must not be asked for without end.
void AirLoadExternalVisualizationImagesService::imagesFinished(bool anyLoaded) {
    // Set before any event is told. After a load of the first picture alone it stays false, since
    // the set is not there yet.
    model().externalVisualizationImageLoaded = !m_onlyFirst && anyLoaded;
    // Better the car without its scenery than none, where the server has no pictures of it.
    if (!anyLoaded && hasServerAnswered() && model().decorEnabled()) {
        // Marked as failed before the scenery is switched off: a load started by that goes through
        // beginBatch() and replaces the mark with Requested. If the mark is still there
        // afterwards, no new batch is under way and the failure is told as usual.
        setBatch(Batch::Failed);
        model().setDecorEnabled(false, true);
        if (!batchFailed()) return; // it is on its way
    }
    ExternalImagesService::imagesFinished(anyLoaded);
}

void AirLoadExternalVisualizationImagesService::stop() {
    // A load broken off halfway no longer counts as started; a complete one keeps its flag.
    if (!complete()) model().externalVisualizationImageStarted = false;
    ExternalImagesService::stop();
}

void AirLoadExtVisualizationImagesFromURIService::start() {
    const auto &home = m_config->getHomeVo();
    m_uriFailed = false;
    if (home->uri.isEmpty() || home->serviceZorvikResolve.isEmpty() || home->serviceZorvikVisu.isEmpty())
        return fail();
    // The same link with its pictures known needs no call. fail() empties m_pictures, which is why
    // a start() after a failure asks again.
    if (home->uri == m_uri && !m_pictures.isEmpty()) return showVisual();
    m_uri = home->uri;
    m_configuration.clear();
    m_pictures.clear();
    ask(home->serviceZorvikResolve, {{u"confuri"_s, m_uri}},
        &AirLoadExtVisualizationImagesFromURIService::resolved,
        {{"Accept", "application/json"}, {"Content-Type", "application/json"}});
}

void AirLoadExtVisualizationImagesFromURIService::ask(const QString &address,
                                                      const QList<std::pair<QString, QString>> &query,
                                                      Answered answered,
                                                      const decltype(HttpRequest::headers) &headers) {
    QStringList pairs;
    // Values are percent-encoded, so that a link's own signs can't split the query: a&b goes out
    // as a%26b. Keys go in unchanged.
    for (const auto &[key, value] : query)
        pairs << key + u'=' + QString::fromLatin1(QUrl::toPercentEncoding(value));
    // One loader serves both questions, so the handler of the last one has to go, or resolved()
    // would be given the list of pictures too.
    m_call->complete.removeAll();
    m_call->complete.add(Handler{this, answered});
    m_call->ioError.add(Handler{this, &AirLoadExtVisualizationImagesFromURIService::fail});
    m_call->securityError.add(Handler{this, &AirLoadExtVisualizationImagesFromURIService::fail});
    m_call->load({.url = address + u'?' + pairs.join(u'&'), .headers = headers, .timeout = linkPatience});
}

void AirLoadExtVisualizationImagesFromURIService::resolved(const QByteArray &answer) {
    // An answer that is no JSON, or lacks one of the two keys, gives an empty string and so ends
    // in fail().
    m_configuration = QJsonDocument::fromJson(
                          answer)[QLatin1String("localResolvedConf")][QLatin1String("defaultResolvedConf")]
                          .toString();
    m_configuration.isEmpty() ? fail() : load();
}

void AirLoadExtVisualizationImagesFromURIService::load() {
    // start() leads back here through resolved(), which calls load() only with a configuration in
    // hand, so the two can't go round in circles.
    if (m_configuration.isEmpty()) return start();
    m_uriFailed = false;
    m_pictures.clear();
    beginBatch();
    ask(m_config->getHomeVo()->serviceZorvikVisu,
        {{u"uri"_s, m_configuration},
         {u"profile"_s, m_resolution->profileSelected()},
         {u"viewPoint"_s, u"TOURNETTE"_s},
         {u"protocol"_s, u"http"_s},
         {u"completion"_s, u"0"_s}},
        &AirLoadExtVisualizationImagesFromURIService::visualLoaded);
}

void AirLoadExtVisualizationImagesFromURIService::visualLoaded(const QByteArray &answer) {
    const QJsonDocument visual = QJsonDocument::fromJson(answer);
    const QString code = visual[QLatin1String("status")][QLatin1String("code")].toString();
    const QJsonArray pictures = visual[QLatin1String("response")].toArray();
    if (code != u"OK" || pictures.isEmpty()) return fail();
    const bool isPhone = model().platform == AirPlatformConst::PHONE;
    for (const auto &picture : pictures)
        if (m_pictures.size() < MOST_IMAGES) m_pictures << withoutGround(picture.toString(), isPhone);
    showVisual();
}

void AirLoadExtVisualizationImagesFromURIService::showVisual() {
    // The addresses have been through withoutGround(), so the mode is set without reading it from
    // them as the server service does.
    model().externalVisuBgHideMode = true;
    if (model().equipmentMotorChanged())
        dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_VISUALISATION_POSITION);
    showImages(m_pictures, inOrder(m_pictures.size()));
}

void AirLoadExtVisualizationImagesFromURIService::imagesFinished(bool anyLoaded) {
    // fail() takes the place of the base class's ending, so EXTERNAL_IMAGES_COMPLETE is not told
    // for a link without pictures.
    if (!anyLoaded) return fail();
    ExternalImagesService::imagesFinished(anyLoaded);
}

void AirLoadExtVisualizationImagesFromURIService::fail() {
    m_uriFailed = true;
    m_pictures.clear();
    setBatch(Batch::Failed);
    tell(AirImagesVisualizationEvent::EXTERNAL_FROM_URI_CALL_FAIL);
}

void AirLoadExtVisualizationImagesFromURIService::stop() {
    // A question may still be on its way, and its answer would start a batch after the stop.
    m_call->cancel();
    ExternalImagesService::stop();
}

void AirLoadEmbeddedExternalVisualizationImagesService::load() {
    QStringList pictures{m_resolution->packagedPicture(1)};
    // Counts up until a file is missing, so a gap ends the set: with the pictures 1, 2 and 4 it
    // holds 1 and 2. The first is listed without a look at the disk, so the list is never empty.
    if (!model().loadOnlyFirstImageVisuExt)
        while (AirFileUtil::fileExists(m_resolution->packagedPicture(static_cast<int>(pictures.size()) + 1)))
            pictures << m_resolution->packagedPicture(static_cast<int>(pictures.size()) + 1);
    showImages(pictures, inOrder(pictures.size()));
}

void AirLoadEmbeddedExternalVisualizationImagesService::imageLoaded(
    const Ref<AirImageVisualizationVo> &image) {
    // Marked before the event is told, as the listeners are handed this object.
    image->embedded = true;
    ExternalImagesService::imageLoaded(image);
}

void AirLoadEmbeddedExternalVisualizationImagesService::imagesFinished(bool anyLoaded) {
    // Success needs no word here, since imageLoaded() has announced the pictures one by one.
    if (anyLoaded) return;
    setBatch(Batch::Failed);
    tell(AirImagesVisualizationEvent::EXTERNAL_EMBEDDED_FAIL);
}

} // namespace air
