#pragma once

#include <QByteArray>
#include <QImage>
#include <QJsonObject>

#include "demo/server/Catalogue.h"

namespace demo {

// The pictures that are no car: what stands for an option, a pack, a service, a motor, an efficiency class.
class ItemPictures {
public:
    explicit ItemPictures(const QString &catalogueFolder);

    bool has(const QString &icon) const { return m_icons.contains(icon); }
    QImage draw(const QString &icon, const QColor &tint, const QSize &size) const;
    static QImage efficiencyLabel(QChar efficiency);

private:
    QString expanded(const QString &icon, double scale = 1) const;

    QJsonObject m_icons; // the lines of each on a grid of 24
};

} // namespace demo
