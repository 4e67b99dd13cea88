/*
 * Builds a left and a right menu on a whole RootScreen, once per stage size, and works them as a
 * hand would. The mediators hand both the same items from categories(); the Menus fixture maps
 * them, adds the views and lets the opening movement finish. A test then taps, drags or sends an
 * event, lets frames run and reads the items, the browse state, the noted events or the pixels.
 * The left menu starts open.
 */
#include "configurator/air/component/menu/AirAbstractMenuMediator.h"
#include "configurator/air/component/menu/AirMenuVisualizationSlider.h"
#include "visit/RootScreen.h"

namespace {

// Serves both as an item's id and as the name of the view that item opens, which is why a test can
// compare it with currentViewOrigin().name().
const QString RIMS = AirModuleViewOrigin(AirModuleViewOrigin::VISUALIZATION_RIMS).name();

// Three items, the second with two children.
AirMenuItems categories() {
    const auto item = [](const QString &id, const char *icon) {
        return make<AirMenuItemVo>(id, icon, 0x2F6F8F);
    };
    const auto colours = item("colours", "ColorsIconDesign");
    colours->childs = {item("plain", "ColorIconDesign"), item("two", "ColorBishadeIconDesign")};
    return {item("universes", "UniversIconDesign"), colours, item(RIMS, "WheelIconDsign")};
}

struct LeftMenu : AirAbstractMenuView {};
struct RightMenu : AirAbstractMenuView {};

struct LeftMediator : AirAbstractMenuMediator {
    AirMenuProperties getMenuProperties() override {
        return {.id = "left", .indicatorIsAvailable = false, .toggle = true};
    }
    AirMenuItems getMenuItemsData() override { return categories(); }
    // The switch starts at true, so the first tap in TheSwitchChangesAtEveryTap reports false.
    Ref<IAirMenuOptionalComponent> getOptionalComponent() override {
        return make<AirMenuVisualizationSlider>(true);
    }
};

struct RightMediator : AirAbstractMenuMediator {
    AirMenuProperties getMenuProperties() override {
        return {.id = "right", .alignment = AirMenuAlignment::ALIGNMENT_RIGHT};
    }
    AirMenuItems getMenuItemsData() override { return categories(); }
};

class Menus : public testing::TestWithParam<QSize> {
protected:
    Menus() {
        AirConfiguratorVarsSingleton::getInstance().setBackgroundColorUniverse(0x2F6F8F);
        app->context->mediators().map<LeftMenu, LeftMediator>();
        app->context->mediators().map<RightMenu, RightMediator>();
        app->root->menuLayer()->addChild(left);
        app->root->menuLayer()->addChild(right);
        rest();
    }
    // Long enough for one menu movement to end; a test that wants to catch a menu in motion runs
    // fewer frames itself.
    void rest() { screen.frames(50); }
    void tap(const Ref<IDisplayObject> &object) {
        screen.tap(object->getBounds(screen.stage).center());
        rest();
    }
    void see(const char *name) { screen.save(u"menu-%1-%2"_s.arg(name).arg(GetParam().width())); }

    // Must stay declared before screen, which is a reference into it and is initialised from it.
    const Ref<RootScreen> app = make<RootScreen>(GetParam());
    support::Screen &screen = app->screen;
    const Ref<LeftMenu> left = make<LeftMenu>();
    const Ref<RightMenu> right = make<RightMenu>();
};

INSTANTIATE_TEST_SUITE_P(Sizes, Menus, testing::Values(QSize(1024, 768), QSize(1920, 1080)));

// A hidden item is noted as -1, a visible one by its y. Items stand 70 apart: closed, the third
// lies at 140; open, the children take 140 and 210 and push it to 280.
TEST_P(Menus, AGroupOpensUnderItsParentAndClosesWithAnotherItem) {
    const auto places = [&] {
        QList<double> found;
        for (const QString &id : QStringList{"universes", "colours", "plain", "two", RIMS})
            found << (left->getMenuItem(id)->isVisible() ? left->getMenuItem(id)->y() : -1);
        return found;
    };
    EXPECT_EQ(places(), (QList<double>{0, 70, -1, -1, 140}));
    tap(left->getMenuItem("colours"));
    tap(left->getMenuItem("two"));
    see("group");
    EXPECT_EQ(places(), (QList<double>{0, 70, 140, 210, 280}));
    EXPECT_EQ(left->getMenuItem("colours")->type(), AirMenuPanelItem::TYPE_CHILD_FIRST);
    // The lit item is the child that was tapped, not the parent that holds it.
    EXPECT_FALSE(left->getMenuItem("colours")->selected());
    EXPECT_GT(left->getMenuItem("two")->activeIconScrollRectWidth(), 0);

    tap(left->getMenuItem("universes"));
    EXPECT_EQ(places(), (QList<double>{0, 70, -1, -1, 140}));
    EXPECT_EQ(left->getMenuItem("two")->activeIconScrollRectWidth(), 0);
}

TEST_P(Menus, AnItemOpensItsViewAndTappedAgainLeavesIt) {
    app->browse->setupCurrentOrigin(AirModuleOrigin::VISUALIZATION);
    tap(left->getMenuItem(RIMS));
    EXPECT_EQ(app->browse->currentViewOrigin().name(), RIMS);
    EXPECT_TRUE(left->getMenuItem(RIMS)->selected());
    // The second tap closes the view without opening another, so the current view origin tests as
    // false.
    tap(left->getMenuItem(RIMS));
    EXPECT_FALSE(app->browse->currentViewOrigin());
    EXPECT_FALSE(left->getMenuItem(RIMS)->selected());
}

// A sprite as large as the stage lies on the module layer and counts the clicks that the menu lets
// through.
TEST_P(Menus, OneThatMovesLetsNoTapThrough) {
    int below = 0;
    const auto car = make<MortiseSprite>();
    car->addChild(
        MortiseAssetsManager::getInstance().getBitmapBackground(0, GetParam().width(), GetParam().height()));
    car->addEventListener(MouseEvent::CLICK, Handler{car, [&] { ++below; }});
    app->root->moduleLayer()->addChild(car);
    // Read while the menu is still shown, because hiding it moves its items away from this point.
    const QPointF place = left->getMenuItem("universes")->localToGlobal({5, 30});
    left->hide();
    rest();
    screen.tap(place);
    EXPECT_EQ(below, 1);
    left->show();
    // After 12 of the 50 frames that rest() would give, the menu is still on its way and must
    // already stop the tap, so the count stays at 1.
    screen.frames(12);
    screen.tap(place);
    EXPECT_EQ(below, 1);
    rest();
    // Beside the shown menu, 200 pixels further right, a tap reaches the module again.
    screen.tap(place + QPointF(200, 0));
    EXPECT_EQ(below, 2);
}

TEST_P(Menus, OneThatIsPulledOrTappedOpenClosesTheOther) {
    // Both tabs are touched 12 pixels inside their edge at half height: on 1024 by 768 that is
    // (1012, 384) and (12, 384).
    const QPointF rightTab(GetParam().width() - 12, GetParam().height() / 2), leftTab(12, rightTab.y());
    app->note({AirMenuEvent::OPEN_MENU});
    screen.drag(rightTab, rightTab - QPointF(38, 0));
    rest();
    rest();
    see("right");
    EXPECT_EQ(right->getMenuItem(RIMS)->getBounds(screen.stage).right(), GetParam().width());
    // The items of a closed menu are off the stage altogether, so stage() tells open from closed.
    EXPECT_FALSE(left->getMenuItem(RIMS)->stage());

    screen.tap(leftTab);
    rest();
    EXPECT_TRUE(left->getMenuItem(RIMS)->stage());
    EXPECT_FALSE(right->getMenuItem(RIMS)->stage());
    // One opening by drag and one by tap make two events; a pull that reported itself at more than
    // one step would raise the count.
    EXPECT_EQ(app->noted().size(), 2);
}

TEST_P(Menus, TheyLeaveWithTheInterfaceAndComeBackAsTheyWere) {
    // A deep copy, so that the frames drawn later cannot change the picture to compare with.
    const QImage before = screen.picture().copy();
    app->send<AirLayerEvent>(AirLayerEvent::HIDE_INTERFACE);
    rest();
    EXPECT_EQ(left->width() + right->width(), 0);
    app->send<AirLayerEvent>(AirLayerEvent::SHOW_INTERFACE);
    rest();
    EXPECT_EQ(support::differing(before, screen.picture()), 0);
}

TEST_P(Menus, TheSwitchChangesAtEveryTap) {
    QList<bool> choices;
    left->optionalComponentSelectedSignal().add(Handler{app, [&](bool exterior) { choices << exterior; }});
    const QPointF lowerCell(40, left->getMenuItemBounds("universes")->top() - 70);
    screen.tap(lowerCell);
    rest();
    // The mask drops the alpha byte and leaves the colour given to setBackgroundColorUniverse.
    EXPECT_EQ(screen.pixel(20, lowerCell.y()) & 0xFFFFFF, 0x2F6F8Fu);
    screen.tap(lowerCell);
    screen.quickTap(lowerCell - QPointF(0, 70)); // its halves are two buttons
    EXPECT_EQ(choices, (QList<bool>{false, true, false}));
}

TEST_P(Menus, AnItemSelectedWhileItBlinksStaysLit) {
    const auto item = left->getMenuItem(RIMS);
    item->startAnimIcon();
    screen.frames(90);
    EXPECT_EQ(item->activeIconScrollRectWidth(), 0);
    // The first blink ended unlit. This one is overtaken by select(true), so its end must not put
    // the icon out again.
    item->startAnimIcon();
    item->select(true);
    screen.frames(90);
    EXPECT_GT(item->activeIconScrollRectWidth(), 0);
}

} // namespace
