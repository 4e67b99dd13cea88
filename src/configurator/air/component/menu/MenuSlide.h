#pragma once

#include "mortise/core/display/MortiseSprite.h"

namespace air {

// Brings a view's content in from the side and takes it away again. What moves is a picture of the content,
// which itself is in the view only while it is in and at rest.
class MenuSlide : public Bitmap, public virtual IDisposable {
public:
    MenuSlide(MortiseSprite *view, const Ref<MortiseSprite> &content);

    void slideIn(bool fromLeft, double seconds, double delay = 0);
    void slideOut(bool toLeft, double seconds, double delay = 0, const Callback<> &done = {});
    void vanish();

    void dispose() override; // the content too, wherever it is

private:
    void standIn();
    double outside(bool left) const { return m_rest + (left ? -width() : width()); }

    Weak<MortiseSprite> m_view;
    Ref<MortiseSprite> m_content;
    double m_rest = 0; // where the picture covers the content
    bool m_viewTakesInput = true;
};

} // namespace air
