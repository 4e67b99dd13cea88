#pragma once

#include "configurator/air/core/help/FAQModel.h"

namespace air {

// A marker, centred on its element's place.
class AirFAQElement : public MortiseSprite {
public:
    explicit AirFAQElement(const HelpVO &element);

    const HelpVO &data() const { return m_data; }
    void setData(const HelpVO &element);

private:
    HelpVO m_data;
    const Ref<Symbol> m_design;
};

// The bubble of a marker.
class AirFAQPopinElement : public MortiseSprite {
public:
    explicit AirFAQPopinElement(const HelpVO &element);

    // Beside the marker, towards the middle of the screen, and pointing back at it.
    void placeAt(const AirFAQElement &marker);

private:
    QSizeF m_size;
    const Ref<Symbol> m_corner;
};

class AirFAQButtonClose : public MortiseSprite {
public:
    AirFAQButtonClose();
};

} // namespace air
