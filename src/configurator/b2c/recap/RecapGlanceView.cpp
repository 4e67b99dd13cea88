#include "configurator/b2c/recap/RecapGlanceView.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "mortise/core/display/Gradient.h"

namespace b2c {

constexpr double CLOSER = 1.5; // the car has much room around it

RecapGlanceView::RecapGlanceView(const RecapListVO &list, QSize size, const QRectF &room)
    : m_pictureSize(size.height() * 4 / 3, size.height()) {
    QStringList names;
    for (const auto &family : list.families)
        for (const auto &item : family.items) {
            if (family.id == RecapListFamilyVO::VERSION)
                m_version = item;
            else
                names << item->name;
        }
    if (!m_version) return;

    graphics().beginFill(AirColorConst::WHITE); // as the picture's own ground
    graphics().drawRect(0, 0, size.width(), size.height());
    m_picture->setX(room.left());
    addChild(m_picture);
    addFadingEdges();
    const double margin = byDensity(8), left = room.left() + m_pictureSize.width() + 2 * margin;
    addNames(names, QRectF(left, margin, room.right() - left, size.height() - 2 * margin));
    updatePicture();
}

// The car's shadow is longer than what is left of its picture.
void RecapGlanceView::addFadingEdges() {
    const auto edges = make<Gradient>();
    edges->colors = {AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE};
    edges->alphas = {1, 0, 0, 1};
    edges->ratios = {0, 20, 235, 255};
    edges->angle = 0;
    edges->setX(m_picture->x());
    edges->setWidth(m_pictureSize.width() + 1);
    edges->setHeight(m_pictureSize.height());
    edges->draw();
    addChild(edges);
}

// In columns; the last line counts those for which there is no room.
void RecapGlanceView::addNames(QStringList names, const QRectF &room) {
    const double lineHeight = byDensity(18);
    const int rows = toInt(room.height() / lineHeight), most = toInt(room.width() / byDensity(180));
    if (names.isEmpty() || most < 1) return;
    if (const int shown = rows * most - 1; names.size() > shown + 1)
        names = names.first(shown) << u"+ %1"_s.arg(names.size() - shown);

    const int columns = (names.size() + rows - 1) / rows, used = (names.size() + columns - 1) / columns;
    const int width = toInt(room.width() / columns), top = toInt(room.center().y() - used * lineHeight / 2);
    for (int i = 0; i < names.size(); ++i) {
        const int column = i / used;
        addParagraph(*this, {room.left() + column * width, top + i % used * lineHeight}, width - byDensity(8),
                     plainSpan(names[i], RecapCSSModel::TAB_RECAP_CONTENT_TITLE))
            ->truncate(1);
    }
}

void RecapGlanceView::updatePicture() {
    if (m_version) m_version->showThumb(*m_picture, m_pictureSize, CLOSER);
}

} // namespace b2c
