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
    void forgetTextures(); // others are on their way
    bool hasTextures() const { return newImageLoaded || !m_images.empty(); }
    // Away from the event loop; empty where a picture is missing. A later call takes the place of this one.
    void unpackTextures(const Callback<const SkyBox::Faces &> &done);

    bool persoViewEnabled() const;
    bool upholsteryViewEnabled() const;
    void setBookmarksAvailable(const QStringList &bookmarks);
    QString getCurrentBookMark() const { return m_bookmarksAvailable.value(0); }

    bool newImageLoaded = false; // the view has not taken them yet
    bool firstDragMove = true;   // is still to be told to the web statistics

private:
    struct Unpacking : virtual Object {
        SkyBox::Faces faces;
        int waiting = 0;
    };

    Inject<IAirBrowseModel> m_browseModel;
    VisualizationImages m_images;
    Ref<Unpacking> m_unpacking;
    QStringList m_bookmarksAvailable;
};

} // namespace air
