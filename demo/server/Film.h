#pragma once

#include <QByteArray>
#include <QList>
#include <QSize>

namespace demo {

// An AVI file whose frames are JPEG pictures: the plainest film that players know.
QByteArray film(const QList<QByteArray> &frames, const QSize &size, int framesPerSecond);

} // namespace demo
