#pragma once

#include <QByteArray>

#include "demo/server/Rules.h"

namespace demo {

// The visitor's own brochure: a page with the car, what it has and what it costs, as a PDF.
QByteArray brochure(const Catalogue &catalogue, const Market &market, const Version &version);

} // namespace demo
