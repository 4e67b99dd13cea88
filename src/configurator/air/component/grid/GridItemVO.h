#pragma once

#include "business/PriceRecords.h"
#include "platform/display/Bitmap.h"

namespace air {

// How a criterion looks in a grid or a list.
ENUMERATION(AirGridItemState,
            POSSIBLE,           // can be chosen
            CHOSEN,             // is chosen
            IMPLIED,            // came with another choice; takes no tap
            FORBIDDEN,          // in conflict with the others; lists keep it behind their "plus"
            FORBIDDEN_UNIVERSE, // the same of a universe, which stays among the others
            DISABLED,           // shown, not to be changed
            DELETABLE);         // can be removed

// How an entry of a combo box looks.
ENUMERATION(AirComboItemState, VISIBLE, HIDDEN, CHOSEN);

// From the server's states.
class AirStateHelper {
public:
    static AirGridItemState getGridItemState(DState state, bool universe = false);
    static AirComboItemState getComboItemState(DState state);
};

// What a cell shows. It is shared: state and picture change while it lives.
class GridItemVO : public IDisposable {
public:
    explicit GridItemVO(const QString &code = {}, const QString &name = {}, AirGridItemState state = {},
                        const Ref<DPrice> &price = {})
        : code(code)
        , name(name)
        , state(state)
        , isAside(state == AirGridItemState::FORBIDDEN)
        , price(price) {}

    QString code;
    QString name;
    AirGridItemState state;
    bool isAside; // behind the "plus", also while another choice allows it: its neighbours keep their places
    Ref<DPrice> price;
    QString suffixePrice; // follows the price in lists
    Ref<Bitmap> image;    // its pixels are freed by the cell, or by this
    QString urlImage;

    void dispose() override;
};

// How a screen wants its grid, which is as wide as the page's column.
struct GridListPropertiesVO {
    double height = 501; // of the 1024 × 768 mockup
    int rows = 3;
    int columns = 4;
    bool allowMultipleChoice = true;
    bool priceEnabled = false;
    bool labelExpandOnClick = true; // else a tap on a label is told
    QString labelStyle = u"gridComponentItemLabelGrid"_s;
    QString priceLabelStyle = u"gridComponentItemLabelGrid"_s;
    std::optional<double> positionY; // in the stage's pixels; centred without one
    bool showInterface = false;      // once all pictures are there
};

} // namespace air
