#pragma once

#include "configurator/b2c/recap/data/RecapVos.h"

namespace b2c {

// How the Nova tax makes up the price, in a frame.
class RecapNovataxView : public MortiseSprite {
public:
    RecapNovataxView(const RecapNovataxVO &figures, int width);

private:
    void addRow(const QString &label, const QString &value);
    void addFooter();

    const int m_width;
    double m_y = 0; // of what comes next
};

} // namespace b2c
