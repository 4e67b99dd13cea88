/*
 * Keeps one page visible at a time, and readies pages for their picture by passing the call down
 * to those that are themselves pageable.
 */
#include "configurator/air/component/pager/AirPageable.h"

namespace air {

void AirPageable::updatePage(int index) {
    for (int i = 0; i < nbPages(); ++i) m_pages->getChildAt(i)->setVisible(i == index);
}

void AirPageable::preparePageToBitmap() {
    for (const auto &page : m_pages->children())
        if (const auto pageable = page.as<AirPageable>()) pageable->preparePageToBitmap();
}

void AirPageable::dispose() {
    pagesChangeSignal.removeAll();
    navClickedSignal.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
