#pragma once

#include "configurator/air/core/view/AirViewLayer.h"

namespace air {

// A grey square for each page. A window slides over them and shows the current one in the model's colour.
class AirPageIndicator : public MortiseSprite {
public:
    static constexpr double SIZE = 10;
    static constexpr double MARGIN = 20; // to the pages above
    static constexpr double PADDING = 6; // on each side of a square

    AirPageIndicator();

    void initPages(int count);
    void updatePage(int index);
    int getIndexOf(const Ref<IDisplayObject> &square) const; // -1 for anything else

    double width() const override { return m_squares->width(); }
    void dispose() override;

private:
    const Ref<AirViewLayer> m_squares = make<AirViewLayer>(), m_coloured = make<AirViewLayer>();
    const Ref<Bitmap> m_window;
};

} // namespace air
