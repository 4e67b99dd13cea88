#pragma once

#include <QImage>
#include <QSizeF>
#include <QString>

class QPainter;

namespace demo {

// A landscape around the car. It turns with the view: the whole circle is one panorama.
void paintScenery(QPainter &painter, const QString &name, double azimuth, const QSizeF &size);

// All of it, as the cabin's windows show it.
QImage sceneryAround(const QString &name);

} // namespace demo
