#include "mortise/core/utils/SystemUtil.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace mortise {

void SystemUtil::gc() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

QRectF SystemUtil::getFullscreenRect(const Ref<Stage> &stage, const QRectF &rect) {
    const QSizeF screen = stage->fullScreenSize();
    const QSizeF size = screen.scaled(rect.size(), Qt::KeepAspectRatioByExpanding);
    return QRectF(rect.center() - QPointF(size.width(), size.height()) / 2, size);
}

} // namespace mortise
