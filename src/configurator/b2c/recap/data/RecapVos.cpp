/*
 * Builds the one-line log text of the recap's values and fits thumbnails into their boxes. The
 * nested values are written from the inside out: each spec or equipment value hands its title and
 * children to listText, which turns each child into text and joins the results.
 */
#include "configurator/b2c/recap/data/RecapVos.h"

namespace b2c {

// Qt's arg() with several strings replaces all places in one pass, so a "%1" inside a title stays
// as it is. An empty list gives "name(title, )".
template <class Item, class Text>
static QString listText(const QString &name, const QString &title, const QList<Item> &items, Text textOf) {
    // std::invoke lets textOf be a lambda as well as a pointer to a member function.
    QStringList texts;
    for (const Item &item : items) texts << std::invoke(textOf, item);
    return u"%1(%2, %3)"_s.arg(name, title, texts.join(u','));
}

QString AirLabelDataVo::toString() const { return u"TechSpecGroupDataVo(%1, %2)"_s.arg(label, value); }

QString AirTechSpecGroupVo::toString() const {
    return listText(u"TechSpecGroupVo"_s, title, items, [](const auto &item) {
        const auto *figure = std::get_if<AirLabelDataVo>(&item);
        return figure ? figure->toString() : std::get<AirTextImageDataVo>(item).id;
    });
}

QString AirTechSpecVo::toString() const {
    return listText(u"TechSpecVo"_s, title, groups, &AirTechSpecGroupVo::toString);
}

QString AirStandardEquipmentGroupVo::toString() const {
    return listText(u"StandardEquipmentGroupVo"_s, title, items,
                    [](const QString &label) { return u"StandardEquipmentGroupDataVo(%1)"_s.arg(label); });
}

QString AirStandardEquipmentVo::toString() const {
    return listText(u"StandardEquipmentVo"_s, title, groups, &AirStandardEquipmentGroupVo::toString);
}

void RecapListItemVO::showThumb(Bitmap &picture, QSizeF box) const {
    if (thumb == picture.bitmapData()) return;
    picture.setBitmapData(thumb);
    const QSizeF size = thumb->rect().size();
    // The part of the thumb to show has the box's proportions. With a box of 400x300 and a thumb
    // of 800x800 it is 800x600, moved down by 100 to the middle and shown at scale 0.5. For the
    // car it is about 1067x800, wider than the thumb, at scale 0.375.
    QRectF part({}, box.scaled(size, isCar ? Qt::KeepAspectRatioByExpanding : Qt::KeepAspectRatio));
    part.moveCenter(QRectF({}, size).center());
    picture.setScrollRect(part);
    picture.setScaleX(box.width() / part.width());
    picture.setScaleY(box.height() / part.height());
}

} // namespace b2c
