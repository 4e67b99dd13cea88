#pragma once

#include <QJsonObject>

namespace demo {

// Refuses a value of the wrong kind, which would be read as 0 or as nothing, with its place in the file:
// "options.json, options, ALARM, price: wants a number".
void checkValues(const QString &file, const QJsonObject &content);

} // namespace demo
