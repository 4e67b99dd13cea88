#pragma once

#include "configurator/b2c/recap/data/RecapVos.h"

namespace b2c {

// The car and the names of what was chosen for it. The summary tells the same at length, but most of that
// lies below the screen's edge.
class RecapGlanceView : public MortiseSprite {
public:
    RecapGlanceView(const RecapListVO &list, QSize size, const QRectF &room); // between the buttons

    void updatePicture(); // shows the car once it has come

private:
    void addFadingEdges();
    void addNames(QStringList names, const QRectF &room);

    Ref<RecapListItemVO> m_version;
    const Ref<Bitmap> m_picture = make<Bitmap>(nullptr, true);
    const QSize m_pictureSize;
};

} // namespace b2c
