/*
 * Checks the paged grid, the vertical list and the horizontal strip: what they show, what they
 * report, and how they tell a tap from a drag, a wheel turn or a glide. Made-up items feed the
 * grid and the list, while handlers write the codes that are clicked into one list, which a test
 * reads and empties. Item clicks and signs such as CODE_PLUS land in that same list, so their
 * order shows. Frames have to pass between steps, as pages slide and lists glide before they rest.
 */
#include "Widgets.h"
#include "configurator/air/component/WidgetsBindings.h"
#include "configurator/air/component/grid/AirGridList.h"
#include "configurator/air/component/list/AirVerticalList.h"
#include "configurator/air/component/pager/AirHorizontalPager.h"
#include "configurator/air/component/scroll/AirScrollX.h"
#include "platform/display/HitTest.h"

using namespace air;

namespace {

using State = AirGridItemState;

// r1, r2 … can be chosen; f1, f2 … are forbidden.
List<GridItemVO> items(int regular, int forbidden = 0) {
    const auto all = List<GridItemVO>::of();
    const auto add = [&](const QString &code, State state) {
        const auto item =
            make<GridItemVO>(code, code + " <b> Panoramic glass roof with an electric blind", state);
        // Varies the red part so that neighbouring pictures differ: 90 for the first item, 127 for
        // the second, 118 for the fifth. The remainder keeps it between 90 and 209.
        item->image =
            make<Bitmap>(make<BitmapData>(40, 30, false, qRgb(90 + all.size() * 37 % 120, 150, 190)));
        all.add(item);
    };
    // The forbidden ones are added first, so first() is f1 as soon as there is one.
    for (int i = 1; i <= forbidden; ++i) add(u"f%1"_s.arg(i), State::FORBIDDEN);
    for (int i = 1; i <= regular; ++i) add(u"r%1"_s.arg(i), State::POSSIBLE);
    return all;
}

struct ListsTest : Widgets {
    ListsTest() { bindWidgets(); }
    void hear(const Signal<QString> &signal, const QString &prefix = {}) {
        signal.add(Handler{screen.stage, [=, this](QString code) { heard << prefix + code; }});
    }
    std::string take() { return std::exchange(heard, {}).join(' ').toStdString(); }
    QStringList heard;
};

struct GridTest : ListsTest {
    GridTest() {
        // The grid and the pager are members and exist by now; joining them lets the arrows of the
        // grid turn the pages.
        pager->setPageable(grid);
        hear(grid->itemClickedSignal);
        hear(grid->eventSignal);
    }
    void show(const List<GridItemVO> &all, bool forbidden = false) {
        grid->createItems(all);
        // The flag chooses which items are laid out: the regular ones, or the forbidden ones in
        // their place.
        grid->arrangeItems(forbidden);
    }
    Ref<AirGridVisualItem> cell(int page, int index) {
        // The index counts the places on a page, signs included.
        return grid->pagesContainer()->children().at(page)->children().at(index).as<AirGridVisualItem>();
    }
    // Writes the layout as text, with pages parted by " | " and signs shortened, as in "r1 r2
    // PLUS".
    std::string pages() {
        QStringList all;
        for (const auto &page : grid->pagesContainer()->children()) {
            QStringList codes;
            for (const auto &cell : page->children()) codes << cell.as<AirGridVisualItem>()->code();
            all << codes.join(' ').remove("CODE_");
        }
        return all.join(" | ").toStdString();
    }
    // The pager stands at (100, 100) and a cell takes 200 by 180. Index 5 is column 2 of row 1 and
    // gives (540, 340). The tap goes to whichever page is in view.
    void tapCell(int index) { screen.tap({140.0 + index % 3 * 200, 160.0 + index / 3 * 180}); }

    const Ref<AirGridList> grid = make<AirGridList>(600, 360, 3, 2, false, false);
    const Ref<AirHorizontalPager> pager = put(make<AirHorizontalPager>(600, 360), 100, 100);
};

TEST_F(GridTest, SignsStandWhereAPageGoesOn) {
    // A page has six places and signs use them up. Six items fit exactly, but with a PLUS they are
    // seven, so the first page keeps five and a NEXT. A page in the middle has two arrows and room
    // for four.
    const struct {
        int regular, forbidden;
        bool showsForbidden;
        const char *pages;
    } cases[] = {{0, 0, false, ""},
                 {6, 0, false, "r1 r2 r3 r4 r5 r6"},
                 {11, 0, false, "r1 r2 r3 r4 r5 NEXT | PREV r6 r7 r8 r9 NEXT | PREV r10 r11"},
                 {5, 2, false, "r1 r2 r3 r4 r5 PLUS"},
                 {6, 2, false, "r1 r2 r3 r4 r5 NEXT | PREV r6 PLUS"},
                 {0, 4, false, "PLUS"},
                 {3, 5, true, "MINUS f1 f2 f3 f4 f5"},
                 {3, 6, true, "MINUS f1 f2 f3 f4 NEXT | PREV f5 f6"}};
    for (const auto &c : cases) {
        show(items(c.regular, c.forbidden), c.showsForbidden);
        EXPECT_EQ(pages(), c.pages);
    }
}

TEST_F(GridTest, SignsTurnPagesAndShowWhatIsForbidden) {
    show(items(6, 2));
    tapCell(5);
    screen.frames(40);
    EXPECT_EQ(pager->pageIndex(), 1);
    tapCell(1);
    // Cell 2 is the PLUS after r6. It brings up the forbidden items from page 0 on, where cells 1
    // and 2 are now f1 and f2.
    tapCell(2);
    EXPECT_EQ(pager->pageIndex(), 0);
    tapCell(1);
    tapCell(2);
    // The arrow tapped first is missing here: turning a page is not reported.
    EXPECT_EQ(take(), "r6 CODE_PLUS f1 f2");
    EXPECT_NE(cell(0, 1)->state(), State::CHOSEN); // one choice at a time
    EXPECT_EQ(cell(0, 2)->state(), State::CHOSEN);
}

TEST_F(GridTest, AnArrowTurnsAPageWithEveryTapHoweverQuick) {
    show(items(20));
    screen.twice({540, 340});
    screen.frames(60);
    EXPECT_EQ(pager->pageIndex(), 2);
    // From page 2 two taps lead back to page 0. The third falls on r1, which now stands where the
    // arrow was, and must choose nothing; the fourth is a real choice.
    for (const char *const heard : {"", "", "", "r1"}) { // one more than there are pages back
        screen.quickTap({140, 160});
        screen.frames(48);
        EXPECT_EQ(take(), heard);
    }
}

TEST_F(GridTest, AnArrowIsOneButtonAlsoRightAfterAnAnswer) {
    show(items(20));
    tapCell(0);
    screen.frames(40);
    grid->updateItems(items(20));
    grid->arrangeItems();
    screen.frames(2);
    // The cell begins at y = 280, so this is 160 px down, on the word and not on the arrow's
    // picture.
    screen.quickTap({540, 440}); // its word
    screen.frames(40);
    EXPECT_EQ(pager->pageIndex(), 1);
}

TEST_F(GridTest, OneGestureOfTheWheelTurnsOnePage) {
    show(items(20));
    for (const int page : {1, 2}) {
        for (int i = 0; i < 60; ++i) { // longer than the page slides
            // Sixty small turns, one per frame, make one gesture. The quiet frames after the loop
            // end it, so the next round may turn a page again.
            screen.input->wheel({300, 200}, -0.2);
            screen.frames(1);
        }
        screen.frames(60);
        EXPECT_EQ(pager->pageIndex(), page);
    }
}

TEST_F(GridTest, ADoubleTapChoosesOnceAndALaterOneCountsAgain) {
    show(items(3));
    screen.twice({140, 160});
    EXPECT_EQ(take(), "r1");
    // A separate tap on the chosen cell is told again, unlike the second half of a double tap.
    tapCell(0);
    EXPECT_EQ(take(), "r1");
}

TEST_F(GridTest, RemovedCellsAreGoneAlsoThoseOnNoPage) {
    const auto all = items(2, 2);
    show(all, true);
    const Weak<AirGridVisualItem> sign = cell(0, 0), forbidden = cell(0, 1);
    // Lays out the regular items, so the sign and f1 seen before are no longer on a page. The weak
    // references do not keep the cells alive.
    grid->arrangeItems();
    const Weak<AirGridVisualItem> regular = cell(0, 0);
    grid->removeAllItems();
    EXPECT_TRUE(sign.expired() && forbidden.expired() && regular.expired());
    // The picture belongs to the item, which the test still holds, so removing its cell must not
    // free it.
    EXPECT_FALSE(all.first()->image->bitmapData()->isFreed());
}

TEST_F(GridTest, AFingerAndTheWheelTurnPagesAndChooseNothing) {
    show(items(14));
    const struct {
        double way;
        bool rests;
        // Fourteen items make three pages. Resting before the release takes away the speed, and
        // then the way decides: 100 of 600 px falls back, 320 is more than half and turns. Without
        // a rest 100 px are enough. At the first and last page a swipe outwards changes nothing.
        int page;
    } swipes[] = {{350, true, 0},  {-100, true, 0},  {-100, false, 1},
                  {-320, true, 2}, {-100, false, 2}, {60, false, 1}};
    for (const auto &swipe : swipes) {
        screen.press({430, 160});
        // Four moves in separate frames give the pointer a speed that the pager can measure.
        for (int i = 1; i <= 4; ++i) {
            screen.frames();
            screen.move({430 + swipe.way * i / 4, 160});
        }
        if (swipe.way == -320) screen.save("grid-swiped");
        screen.frames(swipe.rests ? 10 : 0);
        screen.release({430 + swipe.way, 160});
        screen.frames(40);
        EXPECT_EQ(pager->pageIndex(), swipe.page) << swipe.way;
    }
    screen.input->wheel({300, 200}, -3);
    screen.frames(40);
    EXPECT_EQ(pager->pageIndex(), 2);
    EXPECT_EQ(take(), "");

    pager->changePage(1);
    // New items arrive in the middle of the slide. The single page they need must take taps, and
    // the page indicator has to go.
    show(items(3)); // while it slides
    screen.frames(40);
    tapCell(0);
    EXPECT_EQ(take(), "r1");
    EXPECT_FALSE(pager->pageIndicator()->isVisible());
}

struct VerticalListTest : ListsTest {
    // Called by the tests and not by a constructor, because some set options of the list first.
    void build() {
        list->build(148, 768, true, false, "verticalListItemLabel", "verticalListItemPrice");
        list->updateTitle(title);
        hear(list->itemClickedSignal());
        hear(list->removeClickedSignal(), "remove:");
        hear(list->eventSignal());
    }
    void tapRow(int index, QPointF point = {40, 30}) {
        // Rows follow each other every 172 px, and the point is counted within a row. The scroll
        // position is not part of the sum, so this fits only a list that is at its top.
        screen.tap(point + QPointF(11, rowsY() + index * 172));
    }
    double rowsY() { return list->getChildAt(0)->y(); }

    const QString title = "<span class='verticalListTitle'>Two-tone colours of the body</span>";
    const Ref<AirVerticalList> list = put(make<AirVerticalList>());
};

TEST_F(VerticalListTest, ForbiddenItemsWaitBehindTheMoreRowUntilStatesChange) {
    build();
    const auto all = items(2, 1);
    list->updateDatas(all, title, "<span class='verticalListMoreButton'>Show what doesn’t match</span>",
                      "less");
    screen.frames(60);
    tapRow(1);
    screen.save("list");
    // The PLUS in row 2 leads to the rows f1 and MINUS, and MINUS leads back, so that row 2 is the
    // PLUS once more.
    for (const int row : {2, 0, 1, 2}) tapRow(row);
    EXPECT_EQ(take(), "r2 CODE_PLUS f1 CODE_MINUS CODE_PLUS");
    all.first()->state = State::CHOSEN;
    list->updateStates(all);
    // With f1 chosen nothing is forbidden any longer: the rows are f1, r1 and r2, and row 3, where
    // a sign could be, is empty.
    for (const int row : {0, 2, 3}) tapRow(row);
    EXPECT_EQ(take(), "f1 r2");
}

TEST_F(VerticalListTest, RowsComeAndGoAboveTheClearRow) {
    list->setWithForbiddenItems(false);
    list->setAddButtonClear(true);
    build();
    for (const auto &item : items(2)) {
        item->state = State::DELETABLE;
        list->addItemFromItemVo(item, list->listItemsVO().size());
    }
    list->layout();
    // The point is the cross in the upper right corner of the row. It only tells; the item goes
    // when the test removes it.
    tapRow(0, {135, 12});
    list->removeItemFromCode("r1");
    list->layout(true);
    screen.frames(30);
    tapRow(0, {135, 12});
    // With r1 gone the clear row has moved up to row 1. Once r2 is gone too, it vanishes as well.
    tapRow(1);
    EXPECT_EQ(take(), "remove:r1 remove:r2 CODE_CLEAR");
    list->removeItemFromCode("r2");
    list->layout();
    tapRow(0);
    EXPECT_EQ(take(), "");
    EXPECT_FALSE(list->isInList("r2"));
}

TEST_F(VerticalListTest, OneRowIsTickedWhileTheAnswerIsOnItsWay) {
    build();
    const auto all = items(3);
    all.first()->state = State::CHOSEN;
    list->updateDatas(all, title);
    screen.frames(60);
    const auto row = [&](int index) {
        return HitTest::find(*screen.stage, {50, rowsY() + index * 172 + 30})->parent();
    };
    const auto isTicked = [&](int index) {
        // The hit test may return a part deep inside a row, so this climbs the parents up to the
        // item that knows the state.
        for (Ref<DisplayObjectContainer> outer = row(index); outer; outer = outer->parent())
            if (const auto item = outer.as<AirGridVisualItem>()) return item->state() == State::CHOSEN;
        return false;
    };
    EXPECT_TRUE(isTicked(0));
    tapRow(1);
    // No new states have come in; the list itself moves the tick at the tap.
    EXPECT_TRUE(!isTicked(0) && isTicked(1));
    tapRow(1); // taken back
    EXPECT_FALSE(isTicked(1));
}

TEST_F(VerticalListTest, AFingerThatStopsAGlideOrBeganElsewherePressesNoRow) {
    list->setWithForbiddenItems(false);
    list->setAddButtonClear(true);
    build();
    list->updateDatas(items(12), title);
    const auto scroll = list->getChildAt(0).as<IAirScroll>();
    // Far more than there is to scroll, so the list comes to rest at its end with the clear row in
    // view.
    scroll->setCurrentScrollY(5000);
    screen.frames(60);
    const auto end = screen.stage->objectAt({60, 730});
    ASSERT_TRUE(end.is<AirVerticalListPlusMinusItem>());

    screen.drag({60, 300}, {60, 324}, 2);
    screen.frames();
    ASSERT_TRUE(scroll->isScrolling());
    // Taken while the list glides, since the row is no longer where it was found.
    const QPointF place = end->localToGlobal({40, 10});
    // This tap only stops the glide, although it lands on the clear row.
    screen.quickTap(place);
    EXPECT_FALSE(scroll->isScrolling());
    EXPECT_EQ(take(), "");

    screen.frames(2);
    // The press begins beside the list, so the release over the row must not count.
    screen.press({500, 700});
    screen.move(place);
    screen.release(place);
    EXPECT_EQ(take(), "");
    screen.tap(place);
    EXPECT_EQ(take(), "CODE_CLEAR");
}

TEST_F(VerticalListTest, ARowsSignTakesNoTapFromTheRowAboveNorFromWhatLiesBesideTheList) {
    build();
    const auto all = items(2);
    hear(list->labelClickedSignal(), "label:");
    for (const State state : {State::DELETABLE, State::CHOSEN}) {
        all.last()->state = state;
        list->updateDatas(all, title);
        screen.frames(60);
        // A point 17 px above the second row, beneath whose upper right corner the sign sits: the
        // tap must go to the label of r1.
        tapRow(0, {135, 155});
        EXPECT_EQ(take(), "label:r1");
    }
    EXPECT_FALSE(HitTest::find(*screen.stage, {list->width() + 5, rowsY() + 180}));
}

TEST_F(VerticalListTest, ACrossThatHasLeftTheListRemovesNothing) {
    build();
    const auto all = items(12);
    for (const auto &item : all) item->state = State::DELETABLE;
    list->updateDatas(all, title);
    screen.frames(60);
    const auto scroll = list->getChildAt(0).as<IAirScroll>();
    const double edge = scroll->localToGlobal({}).y(), firstRow = rowsY() - edge;
    // Both taps fall 35 px below the top of the first row, as 30 + 5 and 10 + 25. With 30 px
    // scrolled away the cross has left the view and must not answer; with 10 px it still does.
    scroll->setCurrentScrollY(firstRow + 30);
    screen.tap({135, edge + 5});
    EXPECT_EQ(take(), "");
    scroll->setCurrentScrollY(firstRow + 10);
    screen.tap({135, edge + 25});
    EXPECT_EQ(take(), "remove:r1");
}

TEST_F(VerticalListTest, ItScrollsWithoutChoosingAndStaysWhenStatesChange) {
    build();
    const auto all = items(12);
    list->updateDatas(all, title);
    screen.drag({60, 650}, {60, 100});
    screen.frames(400);
    // One step of the wheel scrolls 32 px, so this goes back by exactly one row from the end.
    screen.input->wheel({60, 300}, 172.0 / 32);
    screen.frames(30);
    screen.save("list-scrolled");
    const auto scroll = list->getChildAt(0).as<IAirScroll>();
    const double y = scroll->currentScrollY();
    // Twelve rows and 11 px of margin, less the visible height, give the end; one row is taken off
    // for the wheel.
    EXPECT_NEAR(y, 12 * 172 + 11 - scroll->scrollableHeight() - 172, 1);
    list->updateStates(all);
    EXPECT_EQ(scroll->currentScrollY(), y);
    EXPECT_EQ(take(), "");
}

TEST_F(ListsTest, AStripFollowsTheFingerAndSpringsBackFromItsEnds) {
    const auto strip = put(make<AirScrollX>(), 100, 100);
    strip->addChild(MortiseAssetsManager::getInstance().getBitmapBackground(0x3E7C86, 900, 40));
    strip->updateMask(400, 40);
    screen.press({200, 120});
    screen.move({400, 120});
    // Pulled 200 px past its start, the strip gives way by a tenth.
    EXPECT_EQ(strip->scrollValue(), -20);
    screen.release({400, 120});
    screen.frames(30);
    EXPECT_EQ(strip->scrollValue(), 0);

    screen.drag({450, 120}, {150, 120}); // glides past the far end
    screen.frames(120);
    // The end is 900 - 400 = 500, the part that does not fit into the mask.
    EXPECT_EQ(strip->scrollValue(), 500);
    screen.input->wheel({200, 120}, 3);
    // Three steps of 32 px back from the end: 500 - 96.
    EXPECT_EQ(strip->scrollValue(), 404);
    // A target past the end stops at 500, and the handler has to be called all the same.
    strip->scrollTo(2000, 0.3, Handler{strip, [this] { heard << "there"; }});
    screen.frames(30);
    EXPECT_EQ(strip->scrollValue(), 500);
    EXPECT_EQ(take(), "there");
}

} // namespace
