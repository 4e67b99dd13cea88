#pragma once

// What every source file can count on: precompiled, and included by the build before the file's first line.

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include <QByteArray>
#include <QColor>
#include <QHash>
#include <QImage>
#include <QList>
#include <QMap>
#include <QPainter>
#include <QPointF>
#include <QRectF>
#include <QSize>
#include <QString>
#include <QStringList>
#include <QTransform>
#include <QUrl>
#include <QVariant>

#include "platform/core/Error.h"
#include "platform/core/Handler.h"
#include "platform/core/Number.h"
#include "platform/core/Object.h"

using namespace Qt::StringLiterals;

// Each layer sees the names of the layers below it, never those above.
namespace mortise {
using namespace platform;
}
namespace business {
using namespace mortise;
}
namespace common {
using namespace business;
}
namespace air {
using namespace common;
}
namespace b2cphone {
using namespace air;
}
namespace b2c {
using namespace b2cphone;
}
