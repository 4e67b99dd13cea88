#pragma once

#include <QByteArray>
#include <QImage>

#include "demo/server/Rules.h"

namespace demo {

// How the visitor was looking at prices.
struct PriceDisplay {
    bool beforeTax = false, inSecondCurrency = false;
};

// The visitor's own brochure, as a PDF: the car, what it costs, what it has and what it does. It is
// written from records, so on the event loop.
QByteArray brochure(const Catalogue &catalogue, const Market &market, const Version &version,
                    PriceDisplay display, const QImage &car);

} // namespace demo
