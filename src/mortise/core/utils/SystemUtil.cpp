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

void SystemUtil::keepLargeBlocksOffTheHeap() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
#endif
}

QRectF SystemUtil::getFullscreenRect(const Ref<Stage> &stage, const QRectF &rect) {
    const QSizeF screen = stage->fullScreenSize();
    const QSizeF size = screen.scaled(rect.size(), Qt::KeepAspectRatioByExpanding);
    return QRectF(rect.center() - QPointF(size.width(), size.height()) / 2, size);
}

} // namespace mortise
