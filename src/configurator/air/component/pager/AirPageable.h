#pragma once

#include "configurator/air/core/view/AirViewLayer.h"

namespace air {

// Content made of pages, of which a pager shows one at a time.
class AirPageable : public MortiseSprite {
public:
    static inline const QString PREV = u"AirPageable_prev"_s;
    static inline const QString NEXT = u"AirPageable_next"_s;
    static inline const QString RESET = u"AirPageable_reset"_s; // the pages are new and the first one shows

    AirPageable() { addChild(m_pages); }

    const Ref<AirViewLayer> &pagesContainer() const { return m_pages; } // a child for each page
    int nbPages() const { return m_pages->numChildren(); }
    virtual void updatePage(int index); // shows this one alone
    virtual void preparePageToBitmap(); // takes away the looks that only last a moment

    const Signal<> pagesChangeSignal;
    const Signal<QString> navClickedSignal; // asks the pager for PREV, NEXT or RESET

    void dispose() override;

private:
    const Ref<AirViewLayer> m_pages = make<AirViewLayer>();
};

} // namespace air
