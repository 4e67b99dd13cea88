/*
 * Checks a grid cell: which of its parts answers a press or a tap in which state, how its label
 * unfolds, and that a late price leaves the rest in place. The fixture makes a cell of 160 by 160
 * at y = 40 and writes the name of each signal it sends into one list, so that the order of
 * signals is checked as well. Reading the list empties it. The last test puts many variants on a
 * page and compares the picture on the screen with one painted anew.
 */
#include "Widgets.h"

#include "configurator/air/component/grid/AirGridVisualItem.h"

using namespace b2c;

namespace {

class GridItemTest : public Widgets {
protected:
    Ref<AirGridVisualItem> cell(double x, const QString &name, AirGridItemState state,
                                const QString &code = "c") {
        const auto cell = put(make<AirGridVisualItem>(), x, 40);
        cell->setWidth(160);
        cell->setHeight(160);
        cell->setStyle("gridComponentItemLabelGrid");
        cell->setPriceStyle("gridComponentItemPrice");
        cell->setCode(code);
        cell->setLabel(name);
        cell->setState(state);
        const auto note = [&](const Signal<QString> &signal, const char *what) {
            // The word is captured by value, because the handler outlives this call.
            signal.add(Handler{screen.stage, [this, what] { heard << what; }});
        };
        note(cell->pressedSignal, "pressed");
        note(cell->clickSignal, "tapped");
        note(cell->labelClickSignal, "label");
        note(cell->removeClickSignal, "remove");
        return cell;
    }
    std::string take() { return std::exchange(heard, {}).join(' ').toStdString(); }
    QStringList heard;
};

TEST_F(GridItemTest, OnlyTheFingerThatPressedDecides) {
    // These settings are static, not part of the fixture, so they are put back at the end;
    // otherwise later tests would run in touch mode too.
    InputTranslator::setSupportsTouch(true);
    InputTranslator::setTouchPointMode(true);
    cell(0, "Roof rails", AirGridItemState::POSSIBLE);
    for (const QPointF place : {QPointF(80, 100), QPointF(80, 190)}) { // picture and label
        screen.input->touchBegin(1, place);
        screen.input->touchCancel();
    }
    // Two touches but one word: a press on the picture is told at once, one on the label is not,
    // and a cancelled touch makes no tap.
    EXPECT_EQ(take(), "pressed");

    screen.input->touchBegin(1, {80, 100});
    screen.input->touchBegin(2, {600, 600});
    // The second finger is lifted while the first still rests on the cell. This must neither end
    // the press nor count as a tap.
    screen.input->touchEnd(2, {600, 600});
    screen.input->touchEnd(1, {80, 100});
    EXPECT_EQ(take(), "pressed tapped");
    InputTranslator::setSupportsTouch(false);
    InputTranslator::setTouchPointMode(false);
}

TEST_F(GridItemTest, EachStateAnswersTapsInItsWay) {
    const QPointF picture(80, 100), label(80, 190), corner(150, 50);
    const struct {
        AirGridItemState state;
        const char *picture, *corner;
    } cases[] = {{AirGridItemState::POSSIBLE, "pressed tapped", "pressed tapped"},
                 {AirGridItemState::CHOSEN, "pressed tapped", "pressed tapped"},
                 {AirGridItemState::IMPLIED, "pressed", "pressed"},
                 {AirGridItemState::FORBIDDEN, "pressed tapped", "pressed tapped"},
                 {AirGridItemState::DISABLED, "pressed tapped", "pressed tapped"},
                 {AirGridItemState::DELETABLE, "pressed tapped", "remove"}};
    // One cell runs through the states in turn, so an earlier state must leave nothing behind.
    const auto item = cell(0, "Roof rails", {});
    for (const auto &c : cases) {
        SCOPED_TRACE(c.state.name().toStdString());
        item->setState(c.state);
        screen.tap(picture);
        EXPECT_EQ(take(), c.picture);
        screen.tap(corner);
        EXPECT_EQ(take(), c.corner);
        screen.tap(label);
        EXPECT_EQ(take(), "label");
        // Neither a pointer that comes from outside nor one that travels 60 px along the label
        // makes a click.
        screen.drag({500, 500}, label);
        screen.drag(label - QPointF(60, 0), label);
        EXPECT_EQ(take(), "");
        screen.press(picture); // let go elsewhere
        screen.release({500, 500});
        // The press ended with the release elsewhere, so a second release over the picture has
        // nothing to complete.
        screen.release(picture);
        EXPECT_EQ(take(), "pressed");
    }
    cell(200, "", {}, AirGridVisualItem::CODE_NEXT);
    // The place is 80 px into the cell and at the height where the others have their label, yet a
    // sign answers as it does on its picture.
    screen.tap({280, 190});
    EXPECT_EQ(take(), "pressed tapped"); // a sign is one button
}

TEST_F(GridItemTest, ALongNameUnfolds) {
    const auto item = cell(0, "Panoramic glass roof with an electric blind and two reading lights", {});
    const auto band = [&] { return item->getBounds().bottom(); };
    EXPECT_EQ(band(), 160);
    // Compares a pixel near the left edge with one 5 px below the top of the cell. Where the
    // colours differ, the band of the label has reached that height: not at 115 while folded, but
    // once it has unfolded.
    const auto isBand = [&](int y) { return screen.pixel(3, 40 + y) != screen.pixel(3, 45); };
    EXPECT_FALSE(isBand(115));
    item->setLabelState(AirVisualItem::LabelState::Extended);
    screen.frames(40);
    EXPECT_TRUE(isBand(115));
    item->setLabelState(AirVisualItem::LabelState::Collapsed);
    screen.frames(40);
    EXPECT_FALSE(isBand(115));
}

TEST_F(GridItemTest, APriceThatComesLateMovesNothing) {
    const auto item = cell(0, "Roof rails", {});
    item->setPrice({});
    // The price is visible but still empty. The left half of the cell, x from 0 to 80, must look
    // the same before and after the text arrives.
    item->setPriceVisible(true);
    const auto leftOfIt = [&] { return screen.picture().copy(0, 40, 80, 160); };
    const QImage before = leftOfIt();
    item->setPrice("1 250 €");
    EXPECT_EQ(leftOfIt(), before);
}

TEST_F(GridItemTest, Page) {
    using S = AirGridItemState;
    const auto image = [] {
        auto pixels = make<BitmapData>(300, 200, false, 0xFF4477AA);
        // A light square in the middle of the picture shows whether the image is cropped evenly
        // and keeps its proportions.
        pixels->fillRect({100, 50, 100, 100}, 0xFFDDDDDD);
        // Each call makes a new bitmap, since a display object can have only one parent.
        return make<Bitmap>(pixels);
    };
    cell(20, "Possible", S::POSSIBLE);
    cell(200, "Chosen, with a name that takes two lines", S::CHOSEN)->setImage(image());
    const auto implied = cell(380, "Implied", S::IMPLIED);
    implied->setImage(image());
    const auto priced =
        cell(560, "Forbidden, with a price and a name that is by far too long for it", S::FORBIDDEN);
    priced->setImage(image());
    priced->setPrice("1 250 €");
    priced->setPriceVisible(true);
    cell(740, "Deletable", S::DELETABLE);
    double x = 20;
    for (const QString &code : {AirGridVisualItem::CODE_PREV, AirGridVisualItem::CODE_NEXT,
                                AirGridVisualItem::CODE_PLUS, AirGridVisualItem::CODE_MINUS}) {
        cell(x, "More choices", {}, code)->setY(240);
        // Cells are 160 wide with gaps of 20.
        x += 180;
    }
    const auto unfolded = cell(740, "Panoramic glass roof with an electric blind and two reading lights", {});
    unfolded->setY(240);
    unfolded->setPrice("890 €");
    unfolded->setPriceVisible(true);
    unfolded->setLabelState(AirVisualItem::LabelState::Extended);
    // The label has to finish unfolding before the picture is taken.
    screen.frames(40);
    screen.save("grid");
    EXPECT_EQ(support::differing(screen.picture(), screen.paintedAnew()), 0);
}

} // namespace
