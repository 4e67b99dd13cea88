/*
 * Keeps a ring of packed pictures, one for each position around the car, and holds the unpacked
 * pixels of just the one that shows. setup() sizes the ring, then setDatas() and imageComplete()
 * fill it as pictures arrive. shownFrame() picks the current picture or a near one in its place,
 * and getCurrentImage() unpacks it when asked. Changes go out as events; a wish for a bookmark
 * whose picture isn't there waits in m_requestedBookmark and is tried again with each arrival.
 */
#include "configurator/air/externalvisualization/AirExternalVisualizationModel.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AirAnalyticsIds.h"
#include "mortise/core/net/PictureDecoder.h"
#include "platform/device/Files.h"

namespace air {

void AirExternalVisualizationModel::setDisableUpdateImageBatch(bool disabled) {
    m_isFrozen = disabled;
    if (disabled || m_frames.empty() || !shownFrame().isThere()) return;
    update(AirDragVisuEvent::UPDATE_CURRENT_IMAGE); // what came meanwhile
}

void AirExternalVisualizationModel::setup(int count) {
    const AirConfiguratorCoreModel &model = AirConfiguratorCoreModel::of(*m_coreModel);
    const int start = model.saveExternalVisualizationCursorPosition
                          ? model.externalVisualizationCursorPosition
                          : model.firstBookmarkIndex;
    // m_shown stays, so getCurrentImage() goes on giving the former picture until the new set has
    // one to show.
    m_frames.assign(static_cast<size_t>(count), {});
    m_isTurned = false;
    m_currentPosition = std::clamp(start, 0, std::max(0, count - 1)); // the last set may have been larger
    dispatch<AirDragVisuEvent>(AirDragVisuEvent::UPDATE_CURRENT_POSITION);
}

void AirExternalVisualizationModel::setDatas(const VisualizationImages &images) {
    for (const auto &image : images) {
        if (!image) continue;
        // The bookmark is kept even without a picture, so that a request for it can be matched
        // later. at() throws for an index outside the ring.
        m_frames.at(static_cast<size_t>(image->index)).bookmark = image->bookmark;
        if (image->isThere()) imageComplete(image);
    }
}

void AirExternalVisualizationModel::imageComplete(const Ref<AirImageVisualizationVo> &image) {
    Frame *const frame = frameFor(*image);
    if (!frame) return;
    *frame = {image->packed, image->bookmark};
    // Compares the data pointers, not the bytes. It also holds when the new picture is a neighbour
    // standing in for the current one.
    if (shownFrame().picture.isSharedWith(image->packed))
        m_shown.isEmpty() ? unpackFirst() : update(AirDragVisuEvent::UPDATE_CURRENT_IMAGE);
    if (!m_requestedBookmark.isNull()) changePositionByBookmark(m_requestedBookmark);
}

// A step opens with this one, and must not stand still for it.
void AirExternalVisualizationModel::unpackFirst() {
    // Set before decoding, as the callback compares with it. The captured picture keeps its bytes
    // alive, so their address can't be reused by another picture in the meantime.
    m_shown = shownFrame().picture;
    const auto unpacked = [this, picture = m_shown](const QImage &pixels, const QString &) {
        if (!picture.isSharedWith(m_shown)) return; // another one shows already
        m_pixels = pixels;
        update(AirDragVisuEvent::UPDATE_CURRENT_IMAGE);
    };
    mortise::decodePicture(m_shown, Handler{this, unpacked});
}

void AirExternalVisualizationModel::imageFailed(const Ref<AirImageVisualizationVo> &image) {
    Frame *const frame = frameFor(*image);
    if (!frame) return;
    frame->hasFailed = true;
    if (image->index == m_currentPosition && shownFrame().isThere())
        update(AirDragVisuEvent::UPDATE_CURRENT_IMAGE);
}

// None for a picture of a larger set.
AirExternalVisualizationModel::Frame *
AirExternalVisualizationModel::frameFor(const AirImageVisualizationVo &image) {
    const bool isKnown = image.index >= 0 && image.index < static_cast<int>(m_frames.size());
    return isKnown ? &m_frames[static_cast<size_t>(image.index)] : nullptr;
}

void AirExternalVisualizationModel::imageLoadingFailed() {
    // With no frames left, frameFor() turns away pictures that still arrive, until setup() makes a
    // new ring.
    m_frames.clear();
    m_shown.clear();
    releasePixels();
    update(AirDragVisuEvent::CLONE_CURRENT_IMAGE);
}

void AirExternalVisualizationModel::setIncomplete(bool incomplete) {
    m_isIncomplete = incomplete;
    dispatch<AirDragVisuEvent>(AirDragVisuEvent::COMPLETENESS_CHANGED);
}

void AirExternalVisualizationModel::update(const QString &type) {
    unseenUpdate = type;
    dispatch<AirDragVisuEvent>(type);
}

bool AirExternalVisualizationModel::hasPictures() const {
    return std::any_of(m_frames.begin(), m_frames.end(), [](const Frame &frame) { return frame.isThere(); });
}

void AirExternalVisualizationModel::setCurrentPosition(int index) {
    // Not checked here: shownFrame() uses it as an index, so it must lie between 0 and count() -
    // 1.
    m_currentPosition = index;
    m_isTurned = true;
    AirConfiguratorCoreModel &model = AirConfiguratorCoreModel::of(*m_coreModel);
    if (model.saveExternalVisualizationCursorPosition) model.externalVisualizationCursorPosition = index;
}

QImage AirExternalVisualizationModel::getCurrentImage() {
    const QByteArray picture = m_frames.empty() ? QByteArray() : shownFrame().picture;
    const bool isOther = !picture.isEmpty() && !picture.isSharedWith(m_shown);
    if (isOther) m_shown = picture;
    // Unpacks when the picture has changed or its pixels were released. The old pixels are moved
    // in for the next picture to take. While nothing is there to show, the last picture is
    // returned again.
    if (isOther || m_pixels.isNull()) m_pixels = decodeNow(m_shown, std::move(m_pixels));
    return m_pixels;
}

const AirExternalVisualizationModel::Frame &AirExternalVisualizationModel::shownFrame() const {
    const Frame &current = m_frames[static_cast<size_t>(m_currentPosition)];
    // Before the first turn an absent picture is waited for, unless it failed; after that a
    // neighbour stands in. m_frames must not be empty.
    if (current.isThere() || !(current.hasFailed || m_isTurned)) return current;
    // Goes outwards in both directions, the higher index first. At position 1 of 36, three steps
    // give 4 and then 1 - 3 + 36 = 34; adding count() keeps the index from becoming negative.
    for (int steps = 1; steps <= count() / 2; ++steps)
        for (const int neighbour : {m_currentPosition + steps, m_currentPosition - steps + count()})
            if (const Frame &frame = m_frames[static_cast<size_t>(neighbour % count())]; frame.isThere())
                return frame;
    return current;
}

QImage AirExternalVisualizationModel::getStandIn() const {
    if (tournetteId != TournetteId::HOME) return {};
    const QString packaged = m_resolution->packagedPicture(); // of home's own car
    if (Files::exists(Files::Folder::Application, packaged))
        return QImage::fromData(Files::read(Files::Folder::Application, packaged));
    const auto car = AirConfiguratorCoreModel::of(*m_coreModel).getCarDefaultBitmapDataClone();
    return car ? car->image() : QImage();
}

QString AirExternalVisualizationModel::getCurrentBookMark() const {
    return m_frames.empty() ? u"-1"_s : m_frames[static_cast<size_t>(m_currentPosition)].bookmark;
}

// Each picture owns the band from half a step below its angle to half a step above.
int AirExternalVisualizationModel::getIndexByPosition(double angle) const {
    // With 36 pictures, an angle of 35.6 steps rounds to 36 and wraps to 0. One step below zero
    // gives -1, since % keeps the sign, and the next line makes it 35. count() must not be 0.
    const int nearest = static_cast<int>(std::floor(angle * count() / AROUND + 0.5)) % count();
    return nearest < 0 ? nearest + count() : nearest;
}

double AirExternalVisualizationModel::getTargetPosition(int index) const {
    const double current = AROUND * m_currentPosition / count();
    // May leave the range from 0 to AROUND: from picture 35 of 36 to picture 1 the target is step
    // 37, two ahead, instead of 34 back. getIndexByPosition() wraps it again.
    return current + std::remainder(AROUND * index / count() - current, AROUND); // the shorter way
}

void AirExternalVisualizationModel::trackFirstMove() {
    if (std::exchange(m_wasMoved, true) || !m_coreModel->currentConfiguration) return;
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::EXTERNAL_VISUALIZATION_MOVED,
                                   m_coreModel->currentConfiguration->modelKey);
}

void AirExternalVisualizationModel::setBookmarksAvailable(const QStringList &bookmarks) {
    m_bookmarksAvailable = bookmarks;
    if (bookmarks.contains(getCurrentBookMark()))
        return dispatch<AirDragVisuEvent>(AirDragVisuEvent::BOOKMARKS_AVAILABLE);
    // -1 means that no frame carries any of the bookmarks. The check for empty frames is needed as
    // well, because getClosestBookmarkIndex() returns 0 then.
    if (const int closest = getClosestBookmarkIndex(); closest >= 0 && !m_frames.empty())
        changePositionByBookmark(m_frames[static_cast<size_t>(closest)].bookmark);
}

void AirExternalVisualizationModel::changePositionByBookmark(const QString &bookmark) {
    if (m_frames.empty()) return;
    const Frame *frame = frameOf(bookmark);
    if (!frame || !frame->isThere()) {
        m_requestedBookmark = bookmark;
        return;
    }
    // bookmark may refer to m_requestedBookmark itself, as in the call from imageComplete(), so it
    // must not be read after this. The position stays as it is here; the event carries the index
    // to go to.
    m_requestedBookmark = QString();
    dispatch<AirDragVisuEvent>(AirDragVisuEvent::REQUEST_BOOKMARK, static_cast<int>(frame - m_frames.data()));
}

int AirExternalVisualizationModel::getClosestBookmarkIndex() const {
    if (m_frames.empty()) return 0;
    int closest = -1, shortest = count();
    for (const QString &bookmark : m_bookmarksAvailable) {
        const Frame *frame = frameOf(bookmark);
        if (!frame || distanceTo(bookmark) > shortest) continue; // of two as near, the later wins
        shortest = distanceTo(bookmark);
        closest = static_cast<int>(frame - m_frames.data());
    }
    return closest;
}

// The last one that carries the bookmark.
const AirExternalVisualizationModel::Frame *
AirExternalVisualizationModel::frameOf(const QString &bookmark) const {
    const auto found = std::find_if(m_frames.rbegin(), m_frames.rend(),
                                    [&](const Frame &frame) { return frame.bookmark == bookmark; });
    return found == m_frames.rend() ? nullptr : &*found;
}

// In steps around the ring, whichever way is shorter.
int AirExternalVisualizationModel::distanceTo(const QString &bookmark) const {
    // Stays at count() when no frame carries the bookmark. From position 2 of 36 to a frame at 34
    // it is min(32, 4) = 4.
    int shortest = count();
    for (int i = 0; i < count(); ++i) {
        if (m_frames[static_cast<size_t>(i)].bookmark != bookmark) continue;
        const int steps = std::abs(i - m_currentPosition);
        shortest = std::min({shortest, steps, count() - steps});
    }
    return shortest;
}

bool AirExternalVisualizationModel::customizationEnabled() const {
    return m_browseModel->currentViewOrigin() == AirModuleViewOrigin::VISUALIZATION_CUSTOMIZATION;
}

} // namespace air
