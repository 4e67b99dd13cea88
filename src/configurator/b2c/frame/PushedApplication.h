#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"

namespace b2c {

// The application beside a side panel. While it moves, pictures of its parts stand in for it, drawn once.
//
// The menus at the edges go as far as the panel is wide, and the header loses only its end. A page with the
// car goes the whole way too, and car and footer are fitted into what is left here.
// Any other goes half the way, into the middle of what is left, and what would then lie under the menus
// becomes smaller (IColumnContent), with the footer.
class PushedApplication {
public:
    PushedApplication(const Ref<IAirViewLayer> &all, const Ref<IAirViewLayer> &page,
                      const Ref<IAirViewLayer> &header, const Ref<AirViewLayer> &panelLayer);

    // It lies over the panel, and uncovers it.
    bool isPicture() const { return bool(m_picture->parent()); }
    void switchToPicture(double panelWidth);
    void movePicture(double way);
    void leavePicture();

private:
    // The application, or the pictures that stand in for it.
    struct Parts {
        void place(double way) const; // to the right
        void placeFooter(double way) const;
        void placeCar(double way) const;

        Ref<IDisplayObject> all, page, header;
        bool hasCar = false;               // to turn, from outside or inside
        Ref<IDisplayObject> car;           // from outside
        QList<Ref<IDisplayObject>> column; // in the page, where it becomes smaller
        Ref<IDisplayObject> footer;        // in the page, where it has to move
    };

    void addPagePictures(double panelWidth);
    void addMenuPictures();

    const Ref<AirViewLayer> m_panelLayer;
    Parts m_application, m_pictures;
    const Ref<Sprite> m_picture = make<Sprite>(), m_parts = make<Sprite>(); // a window over the pictures
};

} // namespace b2c
