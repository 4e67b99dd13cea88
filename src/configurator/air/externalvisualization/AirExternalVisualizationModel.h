#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/visualization/AirImageVisualizationVo.h"
#include "configurator/air/visualization/AirResolutionImageModel.h"

namespace air {

// What the turntable's model tells its view, on their context's bus.
class AirDragVisuEvent : public Event {
public:
    static inline const QString UPDATE_CURRENT_POSITION = u"AirDragVisuEventUpdateCurrentPosition"_s;
    static inline const QString UPDATE_CURRENT_IMAGE = u"AirImageCompleteEventUpdate"_s;
    static inline const QString CLONE_CURRENT_IMAGE = u"AirImageClone"_s; // a stand-in shows
    static inline const QString COMPLETENESS_CHANGED = u"AirVisuCompletenessChanged"_s;
    static inline const QString REQUEST_BOOKMARK = u"AirRequestBookmarkEventUpdate"_s;
    static inline const QString BOOKMARKS_AVAILABLE = u"AirVisuBookmarksAvailable"_s;

    explicit AirDragVisuEvent(const QString &type, int bookmarkIndex = -1)
        : Event(type)
        , bookmarkIndex(bookmarkIndex) {}

    const int bookmarkIndex; // with REQUEST_BOOKMARK: the picture to turn to
};

// The state of one turntable: its pictures, all the same angle apart, and which of them shows.
class AirExternalVisualizationModel : public ConfiguratorActor {
public:
    static constexpr double AROUND = 360;             // degrees
    static constexpr double GLOBAL_AROUND_TIME = 0.8; // seconds that one turn takes by itself

    QString tournetteId; // whose pictures it takes
    // What the view has yet to show, as the type of the event that it missed while it was off the stage.
    QString unseenUpdate;

    bool disableUpdateImageBatch() const { return m_isFrozen; } // the view keeps its picture
    void setDisableUpdateImageBatch(bool disabled);

    // A new set of pictures comes: how many, then those that are there, then each as it arrives.
    void setup(int count);
    void setDatas(const VisualizationImages &images);
    void imageComplete(const Ref<AirImageVisualizationVo> &image);
    void imageFailed(const Ref<AirImageVisualizationVo> &image); // the nearest that is there stands in
    void imageLoadingFailed();                                   // of the whole set
    bool isIncomplete() const { return m_isIncomplete; }         // pictures of the visitor's car are missing
    void setIncomplete(bool incomplete);

    bool hasPictures() const; // of this set; else there is nothing to turn

    int currentPosition() const { return m_currentPosition; }
    void setCurrentPosition(int index);
    // Where the visitor has turned to a picture that isn't there yet, the nearest one; else the one that
    // showed last, until it has come.
    QImage getCurrentImage();
    void releasePixels() { m_pixels = {}; } // until it is asked for again
    QImage getStandIn() const;              // another car, which only home may show
    QString getCurrentBookMark() const;     // "-1" before the first set

    // Angles are degrees without bounds: a drag may wind several turns.
    double getCurrentPositionX() const { return AROUND * m_currentPosition / count(); }
    int getIndexByPosition(double angle) const;
    double getTargetPosition(int index) const; // where a move from the current picture to that one ends
    static double getTimeByAngle(double angle) { return angle / AROUND * GLOBAL_AROUND_TIME; }

    void trackFirstMove(); // tells the web statistics of the first gesture, once

    // The places that the customization offers; there the turntable comes to rest on the nearest.
    void setBookmarksAvailable(const QStringList &bookmarks);
    void changePositionByBookmark(const QString &bookmark); // as soon as its picture is there
    int getClosestBookmarkIndex() const;                    // -1 when none is offered
    bool customizationEnabled() const;

private:
    struct Frame {
        QByteArray picture; // as it was sent
        QString bookmark;
        bool hasFailed = false;

        bool isThere() const { return !picture.isEmpty(); }
    };
    int count() const { return m_frames.empty() ? 24 : static_cast<int>(m_frames.size()); }
    void update(const QString &type);
    void unpackFirst();
    Frame *frameFor(const AirImageVisualizationVo &image);
    const Frame &shownFrame() const;
    const Frame *frameOf(const QString &bookmark) const;
    int distanceTo(const QString &bookmark) const;

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirResolutionImageModel> m_resolution;
    std::vector<Frame> m_frames;
    QByteArray m_shown; // the only one that has pixels, and these
    QImage m_pixels;
    int m_currentPosition = 0;
    bool m_isFrozen = false, m_wasMoved = false, m_isIncomplete = false;
    bool m_isTurned = false; // since the set began
    QString m_requestedBookmark;
    QStringList m_bookmarksAvailable;
};

} // namespace air
