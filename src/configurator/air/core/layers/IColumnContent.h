#pragma once

#include "platform/core/Object.h"

namespace air {

// What a step shows in the page's column beside the menus at the right edge. It becomes smaller, towards its
// origin, while a side panel pushes the menus over the column.
class IColumnContent : public virtual Object {};

} // namespace air
