#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/b2c/recap/data/RecapCarView.h"

namespace b2c {

// The car, large, beside what was chosen for it and what the staff do with it. The summary tells the same at
// length, but lies below the screen's edge.
class RecapGlanceView : public MortiseSprite {
public:
    explicit RecapGlanceView(QSize size);

    Ref<IAirButtonText> addButton(const QString &key, const Callback<> &tapped); // above the last one
    void showCar(const Ref<RecapManager> &manager); // and the choices, in the room that the buttons leave
    void updatePictures();                          // shows those that have come by now
    Signal<> moreTapped;                            // the line for the choices that have no room

    void dispose() override;

private:
    struct Picture {
        Ref<RecapListItemVO> item;
        Ref<Bitmap> bitmap;
        QSizeF box;
    };

    void addRows(const QList<Ref<RecapListItemVO>> &items);
    void addRow(const Ref<RecapListItemVO> &item, const QRectF &row);
    void addMore(int count);

    const QSizeF m_size;
    QRectF m_room;         // beside the car
    QRectF m_besideButton; // the lowest one
    QList<Picture> m_pictures;
};

} // namespace b2c
