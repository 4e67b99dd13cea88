#pragma once

#include <QByteArray>
#include <QList>

namespace demo {

// A film of pictures: the camera nears each of them, and one fades into the next. No car is drawn for it,
// so it is there long before a player gives up.
QByteArray slideShow(const QList<QByteArray> &pictures);

} // namespace demo
