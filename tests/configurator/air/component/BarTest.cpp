/*
 * Tests the button bar and the tooltip list as they are laid out, tapped and animated. Positions
 * are compared as one line of text from places(); taps and frames go through the screen that the
 * Widgets fixture supplies. In the long test the steps build on one another, since the same list
 * is hidden, filled, shown, turned round and hidden again, and its counters run through to the
 * end.
 */
#include "Widgets.h"

#include "configurator/air/component/bar/AirHorizontalButtonBar.h"
#include "configurator/air/component/bar/AirTooltipList.h"
#include "configurator/air/component/text/AirB2CStyles.h"

using namespace b2c;

namespace {

// The id serves as the label too. Without a width the button gets an equal share of what the fixed
// ones leave.
HButtonBarItemVO entry(const char *id, std::optional<double> width = {},
                       const QString &type = HButtonBarItemVO::TYPE_DEFAULT) {
    HButtonBarItemVO item;
    item.id = item.label = QString::fromLatin1(id);
    item.labelStyle = AirB2CStyles::HORIZONTAL_BAR_ITEM;
    item.type = type;
    item.width = width;
    return item;
}

// "0+169 169+169 …": where the buttons stand, and how wide they are.
std::string places(const AirHorizontalButtonBar &bar) {
    QStringList places;
    // Children that are not buttons fail the cast and are passed over.
    for (int i = 0; i < bar.numChildren(); ++i)
        if (const auto button = bar.getChildAt(i).as<AirHorizontalButtonBarItem>())
            places << u"%1+%2"_s.arg(button->x()).arg(button->width());
    return places.join(' ').toStdString();
}

// Five equal buttons get 845 / 5 = 169 each; with two fixed at 100, the other three share 600. In
// the last case the outer buttons go to the edges, whatever their place in the list, each with a
// gap of 20: the middle one runs from 40 + 20 = 60 to 300 - 60 - 20 = 220, which is 160 wide.
TEST_F(Widgets, ButtonsOfABarShareItsWidth) {
    const auto left = HButtonBarItemVO::TYPE_EXTERNAL_LEFT, right = HButtonBarItemVO::TYPE_EXTERNAL_RIGHT;
    const struct {
        double width;
        IAirHorizontalButtonBar::Items items;
        const char *places;
    } cases[] = {
        {845,
         {entry("a"), entry("b"), entry("c"), entry("d"), entry("e")},
         "0+169 169+169 338+169 507+169 676+169"},
        {800,
         {entry("a", 100), entry("b", 100), entry("c"), entry("d"), entry("e")},
         "0+100 100+100 200+200 400+200 600+200"},
        {300, {entry("a"), entry("b", 60, right), entry("c", 40, left)}, "60+160 240+60 0+40"},
    };
    for (const auto &c : cases) {
        const auto bar = make<AirHorizontalButtonBar>();
        bar->init(c.width, 70, c.items);
        EXPECT_EQ(places(*bar), c.places);
    }
}

TEST_F(Widgets, ABarTellsWhichButtonWasTappedAndWhereItsChoicesOpen) {
    const auto bar = put(make<AirHorizontalButtonBar>(), 90, 600);
    IAirHorizontalButtonBar::Items items;
    const struct {
        const char *id, *icon, *label;
    } leads[] = {{"brochure", "FooterMenuBrochure", "Demander une brochure"},
                 {"try", "FooterMenuTryAsk", "Réserver un essai"},
                 {"dealer", "FooterMenuDealerLocator", "Trouver un point de vente proche de chez vous"},
                 {"garage", "FooterMenuGarageAdd", "Sauvegarder"},
                 {"share", "FooterMenuShareConfig", "Partager"}};
    for (const auto &lead : leads) {
        HButtonBarItemVO item = entry(lead.id);
        item.icon = lead.icon;
        item.label = lead.label;
        item.paddingX = 12;
        items.push_back(item);
    }
    bar->init(845, 70, items);
    bar->disableItem("garage", true);
    QStringList tapped;
    bar->itemClickedSignal().add(Handler{
        screen.stage, [&](const Ref<IAirHorizontalButtonBarItem> &item) { tapped << item->vo().id; }});
    // The bar begins at 90 and its buttons are 169 wide. The taps fall 80, 550 and 810 into it, on
    // the first, fourth and fifth button; the fourth is the disabled garage and stays silent.
    for (const int x : {170, 640, 900}) screen.tap({1.0 * x, 635});
    EXPECT_EQ(tapped, (QStringList{"brochure", "share"}));
    EXPECT_EQ(bar->height(), 70 + bar->shadowTopHeight());

    const auto list = put(make<AirTooltipList>());
    // Comes to 2 in the end: the early hide() calls its callback even with nothing shown, and the
    // last one does so after the list has gone.
    int hidden = 0;
    list->hide(Handler{screen.stage, [&] { ++hidden; }}, false); // before there is anything to hide
    list->init(100, 50,
               {{"mail", "TooltipListIconMail", "Envoyer par e-mail", {}, AirB2CStyles::TOOLTIP_LIST_ITEM},
                {"network", "TooltipListIconNetwork", "Réseaux sociaux", {}, AirB2CStyles::TOOLTIP_LIST_ITEM},
                {"pdf", "TooltipListIconDownload", "Télécharger", {}, AirB2CStyles::TOOLTIP_LIST_ITEM}});
    EXPECT_EQ(list->height(), 160);
    EXPECT_FALSE(list->isVisible());
    QString chosen;
    list->itemClickedSignal().add(
        Handler{screen.stage, [&](const Ref<IAirTooltipListItem> &item) { chosen = item->vo().id; }});

    list->setPosition(850, 430);
    list->show();
    EXPECT_EQ(list->y(), 530); // it comes from below
    // Enough frames to finish the way of 100 from 530 up to 430. The tap below counts on the list
    // being in its place.
    screen.frames(30);
    EXPECT_EQ(list->y(), 430);
    // This is 75 below the list's top at 430, and so in the second row of 50.
    screen.tap({850, 505});
    EXPECT_EQ(chosen, "network");
    screen.save("bar");

    list->setUp(false);
    // With one entry left, a hit can only mean mail; chosen still holds network until then.
    list->setItemsVO({list->itemsVO().front()});
    list->setPosition(300, 300);
    list->show();
    screen.frames(30);
    screen.tap({300, 330});
    EXPECT_EQ(chosen, "mail");
    screen.save("bar-down");
    list->hide(Handler{screen.stage, [&] { ++hidden; }});
    screen.frames(30);
    EXPECT_FALSE(list->isVisible());
    EXPECT_EQ(hidden, 2);
}

} // namespace

// The callback lets go of the list while its hide() is still running, so hide() must not count on
// the caller's reference afterwards. With false the callback has run by the time hide() returns,
// as the check shows.
TEST_F(Widgets, AListMayBeDroppedByTheCallbackOfItsHiding) {
    auto list = make<AirTooltipList>();
    list->hide(Handler{screen.stage, [&] { list = nullptr; }}, false);
    EXPECT_FALSE(list);
}
