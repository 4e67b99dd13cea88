#pragma once

#include <QByteArray>

#include "demo/server/Rules.h"

namespace demo {

// The visitor's own brochure, as a PDF: the car, what it costs, what it has and what it does.
QByteArray brochure(const Catalogue &catalogue, const Market &market, const Version &version);

} // namespace demo
