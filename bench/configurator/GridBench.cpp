/*
 * Times single frames of a paged grid under a finger, of the same grid as it turns a page, and of
 * a scrolled list. Each benchmark builds its own Shelf, which puts a view on a screen and holds
 * the items. Its frame() moves the screen on and then takes the picture, so a figure holds both
 * the movement and the painting.
 */
#include <benchmark/benchmark.h>

#include "configurator/air/component/grid/AirGridList.h"
#include "configurator/air/component/list/AirVerticalList.h"
#include "configurator/air/component/pager/AirHorizontalPager.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "visit/RootScreen.h"

namespace {

// Two hundred items with pictures, on a screen of 1920 × 1080.
struct Shelf {
    Shelf() {
        B2CBackgroundUtil::addGenericBackground(view);
        screen.stage->addChild(view);
        for (int i = 0; i < 200; ++i) {
            const auto item = make<GridItemVO>(QString::number(i), u"Panoramic glass roof with a blind"_s,
                                               AirGridItemState::CHOSEN);
            // Each item has a bitmap of its own, in its own shade, so no picture is shared between
            // items.
            item->image = make<Bitmap>(make<BitmapData>(480, 340, false, qRgb(i, 150, 190)));
            items.add(item);
        }
    }
    void frame() {
        screen.frames();
        benchmark::DoNotOptimize(screen.picture());
    }
    Ref<AirHorizontalPager> addGrid() {
        const auto grid = make<AirGridList>(1462, 512, 5, 2);
        const auto pager = make<AirHorizontalPager>(1462, 512);
        pager->setPageable(grid);
        grid->createItems(items);
        grid->arrangeItems();
        view->addChild(pager);
        frame();
        return pager;
    }

    // Must stay declared before screen, which refers into it: members are initialised in the order
    // of their declaration.
    const Ref<RootScreen> root = make<RootScreen>(QSize(1920, 1080));
    support::Screen &screen = root->screen;
    const Ref<MortiseSprite> view = make<MortiseSprite>();
    const List<GridItemVO> items = List<GridItemVO>::of();
};

void gridFrameOfASwipe(benchmark::State &state) {
    Shelf shelf;
    shelf.addGrid()->changePage(12, 0);
    shelf.screen.press({1000, 100});
    int step = 0;
    for (auto _ : state) {
        // The finger, never lifted, goes left from 900 to 207 in steps of 7, then jumps back to
        // 900 after 100 frames.
        shelf.screen.move({900.0 - step++ % 100 * 7, 100});
        shelf.frame();
    }
}

// The dearest one: it takes the pictures of three pages.
void gridFirstFrameOfATurn(benchmark::State &state) {
    Shelf shelf;
    const auto pager = shelf.addGrid();
    for (auto _ : state) {
        // Alternates between pages 12 and 13, so that each round has a page to turn to.
        pager->changePage(pager->pageIndex() == 12 ? 13 : 12);
        shelf.frame();
        // The rest of the turn runs and is painted off the clock, so that only its first frame
        // counts.
        state.PauseTiming();
        shelf.screen.frames(40);
        shelf.frame();
        state.ResumeTiming();
    }
}

void listFrameOfAScroll(benchmark::State &state) {
    Shelf shelf;
    const auto list = make<AirVerticalList>();
    shelf.view->addChild(list);
    list->build(148, 1080);
    list->updateDatas(shelf.items, u"Options"_s);
    shelf.screen.frames(1300); // the rows have faded in
    int step = 0;
    for (auto _ : state) {
        // Goes down by 30 a frame as far as 29,970, then starts again from 0.
        list->scrollTo(++step % 1000 * 30);
        shelf.frame();
    }
}

BENCHMARK(gridFrameOfASwipe)->Unit(benchmark::kMillisecond);
BENCHMARK(gridFirstFrameOfATurn)->Unit(benchmark::kMillisecond);
BENCHMARK(listFrameOfAScroll)->Unit(benchmark::kMillisecond);

} // namespace
