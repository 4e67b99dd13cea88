#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/visualization/AirImageVisualizationVo.h"
#include "configurator/common/core/context/ConfiguratorActor.h"
#include "platform/skybox/SkyBox.h"

namespace air {

// On the interior's own bus.
class AirInternalVisualizationEvent : public Event {
public:
    static inline const QString UPDATE_SKYBOX = u"AirInternalVisualizationSkyBoxEventUpdate"_s;
    static inline const QString UPDATE_IMAGES = u"AirInternalVisualizationImagesEventUpdate"_s;
    static inline const QString VISUAL_CHANGED = u"AirInternalVisualizationVisualChanged"_s;
    static inline const QString CLONE_CURRENT_IMAGE = u"AirInternalVisualizationCloneCurrent"_s;
    static inline const QString TOUCH_BEGIN = u"AirInternalVisualizationTouchBegin"_s;
    static inline const QString TOUCH_FIRST_MOVE = u"AirInternalVisualizationTouchFirstMove"_s;
    static inline const QString VISU_MOVED_FINAL = u"AirInternalVisualizationMoved"_s;
    static inline const QString REQUEST_BOOKMARK = u"AirInternalVisualizationRequestBookmark"_s;
    using Event::Event;
};

// The six faces around the seats, and the view points that the customization offers.
class AirInternalVisualizationModel : public ConfiguratorActor {
public:
    // Takes a cube whose loading has ended, well or not: the view shows what there is.
    void updateTextures(const VisualizationImages &images);
    void forgetTextures();          // others are on their way
    SkyBox::Faces textures() const; // empty where a picture is missing

    bool persoViewEnabled() const;
    bool upholsteryViewEnabled() const;
    void setBookmarksAvailable(const QStringList &bookmarks);
    QString getCurrentBookMark() const { return m_bookmarksAvailable.value(0); }

    bool newImageLoaded = false; // the view has not taken them yet
    bool firstDragMove = true;   // is still to be told to the web statistics

private:
    Inject<IAirBrowseModel> m_browseModel;
    VisualizationImages m_images;
    QStringList m_bookmarksAvailable;
    bool m_isReady = false;
};

} // namespace air
