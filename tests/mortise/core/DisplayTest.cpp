/*
 * Tests the display classes and helpers by building small trees of sprites and bitmaps, then
 * checking their bounds, parents and drawn pixels. A badge class that counts its disposals serves
 * the factory, the sprite and the swap sprite tests. The factory is one shared instance, so its
 * test empties it at the end.
 */
#include <gtest/gtest.h>

#include "mortise/core/display/Gradient.h"
#include "mortise/core/display/MortiseSwapSprite.h"
#include "mortise/core/resources/MortiseFactory.h"
#include "mortise/core/utils/ColorUtil.h"
#include "mortise/core/utils/ScaleUtil.h"

using namespace mortise;

namespace {

// Virtual bases keep a single display object inside Badge, which gets one from MortiseSprite as
// well; otherwise the conversion to Ref<IDisplayObject> would be ambiguous.
class IBadge : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual QString label() const = 0;
};

class Badge : public MortiseSprite, public IBadge {
public:
    QString label() const override { return "badge"; }
    // The parent is read before the base class runs. The flag starts as true, so false proves that
    // the badge was detached before it was disposed.
    void dispose() override {
        wasAttached = static_cast<bool>(parent());
        ++disposals;
        MortiseSprite::dispose();
    }
    int disposals = 0;
    bool wasAttached = true;
};

class RoundBadge : public Badge {
    QString label() const override { return "round"; }
};

Ref<Bitmap> block(int width, int height, QRgb color) {
    return make<Bitmap>(make<BitmapData>(width, height, true, color));
}

} // namespace

TEST(MortiseFactory, makes_the_class_last_bound_to_an_interface_or_an_id) {
    auto &factory = MortiseFactory::getInstance();
    EXPECT_FALSE(factory.getImplementation<IBadge>());
    factory.setClass<IBadge, Badge>();
    factory.setClass<IBadge, RoundBadge>();
    factory.setClassById<Badge>("IBadge");
    const auto badge = factory.getImplementation<IBadge>();
    EXPECT_EQ(badge->label(), "round");
    EXPECT_FALSE(badge == factory.getImplementation<IBadge>());
    // Deleting twice is allowed, and the binding by id is separate: "IBadge" still makes a Badge
    // afterwards.
    factory.deleteClass<IBadge>();
    factory.deleteClass<IBadge>();
    EXPECT_FALSE(factory.getClass<IBadge>());
    EXPECT_EQ(factory.getImplementationById<IBadge>("IBadge")->label(), "badge");
    factory.dispose();
    EXPECT_FALSE(factory.getImplementationById("IBadge"));
}

TEST(MortiseSprite, lets_go_of_its_children_and_disposes_those_that_can_be) {
    auto parent = make<Sprite>();
    auto view = make<MortiseSprite>();
    auto badge = make<Badge>();
    auto picture = block(5, 5, 0xFF00FF00);
    parent->addChild(view);
    for (const Ref<IDisplayObject> &child : {Ref<IDisplayObject>(picture), Ref<IDisplayObject>(badge)})
        view->addChild(child);
    // The second call must not reach the badge again. The view itself stays in its parent, and a
    // plain bitmap keeps its pixels.
    view->dispose();
    view->dispose();
    EXPECT_EQ(view->numChildren(), 0);
    EXPECT_EQ(badge->disposals, 1);
    EXPECT_FALSE(badge->wasAttached);
    EXPECT_FALSE(picture->bitmapData()->isFreed());
    EXPECT_TRUE(view->parent() == parent);

    // Repeating the call or passing an empty reference must do no harm.
    MortiseSprite::disposeBitmap(picture);
    MortiseSprite::disposeBitmap(picture);
    MortiseSprite::disposeBitmap({});
    EXPECT_FALSE(picture->bitmapData());
}

TEST(MortiseSwapSprite, stands_in_for_its_content_with_a_picture) {
    auto parent = make<Sprite>();
    auto sprite = make<MortiseSwapSprite>();
    parent->addChild(sprite);
    auto badge = make<Badge>();
    badge->addChild(block(200, 100, 0xFF0000FF));
    sprite->addChild(badge);
    sprite->setX(100);
    EXPECT_EQ(sprite->x(), 100);
    EXPECT_EQ(sprite->getBounds(parent).topLeft(), QPointF(100, 0)); // the margin is not seen

    // Draws the whole tree afresh on each call, in the parent's coordinates: the block covers x
    // from 100 to 299 and y from 0 to 99.
    const auto shown = [&](int x, int y) {
        auto pixels = make<BitmapData>(400, 200, true, 0);
        pixels->draw(parent);
        return pixels->pixel(x, y);
    };
    EXPECT_EQ(shown(101, 1), 0xFF0000FF);
    sprite->swapBitmap(true);
    EXPECT_EQ(sprite->rectWithShadow(), QRectF(0, 0, 240, 140));
    // While the picture is shown, the badge keeps its direct parent, but that parent is out of the
    // tree.
    EXPECT_FALSE(badge->parent()->parent());
    EXPECT_EQ(shown(101, 1), 0xFF0000FF);
    EXPECT_EQ(shown(299, 99), 0xFF0000FF);
    EXPECT_EQ(shown(99, 50), 0u);
    badge->removeChildren();
    EXPECT_EQ(shown(101, 1), 0xFF0000FF); // still the picture
    sprite->swapBitmap(false);
    EXPECT_EQ(shown(101, 1), 0u);

    // Disposing while the picture is shown must still reach the badge, once.
    sprite->swapBitmap(true, QRectF(0, 0, 50, 50), true, false);
    sprite->dispose();
    EXPECT_EQ(badge->disposals, 1);
}

TEST(Gradient, fills_a_rectangle_that_is_never_scaled) {
    auto gradient = make<Gradient>();
    gradient->setWidth(300);
    EXPECT_EQ(gradient->width(), 300);
    gradient->ratios = {0, 255};
    gradient->draw();
    EXPECT_EQ(gradient->getBounds(), QRectF(0, 0, 300, 100));
    auto pixels = make<BitmapData>(300, 100, true, 0);
    pixels->draw(gradient);
    // Red fades from left to right. The limits leave room because the outermost pixels needn't
    // have the exact end colours.
    EXPECT_LT(qRed(pixels->pixel(299, 0)), 10);
    EXPECT_GT(qRed(pixels->pixel(0, 99)), 245);
}

TEST(ScaleUtil, covers_a_box_or_fits_inside_it) {
    // Filling takes the larger ratio, fitting the smaller. For 100 × 200 in 400 × 400 these are 4
    // and 2; filling gives a height of 800, centred at y = (400 − 800) / 2 = −200.
    const struct {
        int width, height;
        bool fill;
        double factor;
        QRectF place;
    } cases[] = {{100, 200, true, 4, {0, -200, 400, 800}},
                 {100, 200, false, 2, {100, 0, 200, 400}},
                 {200, 100, true, 4, {-200, 0, 800, 400}}};
    for (const auto &c : cases) {
        auto object = block(c.width, c.height, 0);
        EXPECT_EQ(ScaleUtil::scale(object, 400, 400, c.fill, true), c.factor);
        EXPECT_EQ(QRectF(object->x(), object->y(), object->width(), object->height()), c.place);
    }
}

TEST(ColorUtil, paints_an_object_and_keeps_its_transparency) {
    auto object = block(1, 1, 0xFF123456);
    object->setAlpha(0.5);
    ColorUtil::setColor(object, 0xFF8000);
    EXPECT_EQ(object->alpha(), 0.5);
    // The mask drops the alpha byte, so only the colour is compared.
    EXPECT_EQ(object->colorTransform().apply(0xFF123456) & 0xFFFFFF, 0xFF8000u);
    ColorUtil::resetColor(object);
    EXPECT_TRUE(object->colorTransform().isIdentity());
}
