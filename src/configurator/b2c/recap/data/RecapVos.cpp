#include "configurator/b2c/recap/data/RecapVos.h"

namespace b2c {

template <class Item, class Text>
static QString listText(const QString &name, const QString &title, const QList<Item> &items, Text textOf) {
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

// The car with some air around it, on the white ground of its picture. What stands on its roof may be higher.
static QRectF carIn(const BitmapData &picture) {
    const QSizeF size = picture.rect().size();
    QRectF car(0.12 * size.width(), 0.27 * size.height(), 0.7 * size.width(), 0.51 * size.height());
    const int air = toInt(0.02 * size.height());
    for (int y = 0; y < car.top() + air; ++y)
        for (int x = toInt(car.left()); x < car.right(); ++x)
            if (qGray(picture.pixel(x, y)) < 200) car.setTop(std::max(0, y - air));
    return car;
}

void RecapListItemVO::showThumb(Bitmap &picture, QSizeF box) const {
    if (thumb == picture.bitmapData()) return;
    picture.setBitmapData(thumb);
    const QSizeF size = thumb->rect().size();
    QRectF part({}, box.scaled(size, Qt::KeepAspectRatio));
    part.moveCenter(QRectF({}, size).center());
    if (isCar && !isMissing) {
        const QRectF car = carIn(*thumb);
        part.setSize(box.scaled(car.size(), Qt::KeepAspectRatioByExpanding));
        part.moveCenter(car.center());
    }
    picture.setScrollRect(part);
    picture.setScaleX(box.width() / part.width());
    picture.setScaleY(box.height() / part.height());
}

} // namespace b2c
