#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/visualization/AirImageVisualizationVo.h"

namespace air {

// The state of one turntable: its pictures, all the same angle apart, and which of them shows. It tells its
// view with AirDragVisuEvent.
class AirExternalVisualizationModel : public ConfiguratorActor {
public:
    static constexpr double AROUND = 360;             // degrees
    static constexpr double GLOBAL_AROUND_TIME = 0.8; // seconds that one turn takes by itself

    QString tournetteId;                  // whose pictures it takes
    bool disableUpdateImageBatch = false; // the view keeps its picture

    // A new set of pictures comes: as many, then those that are there, then each as it arrives.
    void setup(int count);
    void setDatas(const VisualizationImages &images);
    void imageComplete(const Ref<AirImageVisualizationVo> &image);
    void imageLoadingFailed(); // a stand-in shows

    int currentPosition() const { return m_currentPosition; }
    void setCurrentPosition(int index);
    Ref<Bitmap> getCurrentImage() const;
    const Ref<BitmapData> &getClone() const { return m_clone; } // shows until the first picture comes
    QString getCurrentBookMark() const;                         // "-1" before the first set

    // Angles are degrees without bounds: a drag may wind several turns.
    double getCurrentPositionX() const { return AROUND * m_currentPosition / count(); }
    int getIndexByPosition(double angle) const;
    double getTargetPosition(int index) const; // where a move from the current picture to that one ends
    static double getTimeByAngle(double angle) { return angle / AROUND * GLOBAL_AROUND_TIME; }

    // Places that a view of the customization offers; the turntable comes to rest on the nearest.
    void setBookmarksAvailable(const QStringList &bookmarks);
    void changePositionByBookmark(const QString &bookmark); // as soon as its picture is there
    int getClosestBookmarkIndex() const;                    // -1 when none is offered
    bool customizationEnabled() const;

    void dispose() override;

private:
    struct Frame {
        Ref<Bitmap> picture;
        QString bookmark;
    };
    int count() const { return m_frames.empty() ? 24 : static_cast<int>(m_frames.size()); }
    int indexOf(const QString &bookmark) const;
    void setClone(const Ref<BitmapData> &pixels);

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirBrowseModel> m_browseModel;
    std::vector<Frame> m_frames;
    int m_currentPosition = 0;
    Ref<BitmapData> m_clone;
    QString m_requestedBookmark;
    QStringList m_bookmarksAvailable;
};

} // namespace air
