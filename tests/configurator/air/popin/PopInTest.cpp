/*
 * Checks how pop-ins open, stack, close and take taps and keys. The fixture puts a clickable
 * background beneath the pop-in layer; show sends a value object to the module, runs the fade and
 * returns the newest view, which buttonOf and press then work on. Tests move time on with
 * screen.frames, so the number of frames decides whether a pop-in is still coming, ready for an
 * answer, closing or gone.
 */
#include "visit/RootScreen.h"

#include "configurator/air/component/form/AirDesktopTextInput.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "configurator/air/popin/QuestionParts.h"
#include "support/Errors.h"

namespace {

const QString LONG_TEXT = u"A long sentence that fills a line or two. "_s.repeated(80);

struct PopInTest : testing::Test {
    PopInTest() {

        app = make<RootScreen>();
        // Relies on the module being the first child of the pop-in layer.
        module = app->root->popInLayer()->getChildAt(0).as<AirPopInModule>();
        const auto below = make<MortiseSprite>();
        // Fills the stage, so a tap that no pop-in catches lands here and is counted. Its red part
        // is 0x20, the value from which the fade test sees red rise.
        below->addChild(MortiseAssetsManager::getInstance().getBitmapBackground(0x204050, 1024, 768));
        below->addEventListener(MouseEvent::CLICK, Handler{app, [this] { ++tapsBelow; }});
        app->root->moduleLayer()->addChild(below);
    }

    Ref<AirPopInControlsVO> button(const char *label, const Callback<> &callback = {}) {
        return make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM, label, 0x2F6F8F, callback);
    }
    // The object is shared, not copied, so a test can change it before show, or change it
    // afterwards and show it again.
    Ref<AirPopInVO> message(const QString &text = "Text", const Callback<> &callback = {}) {
        const auto vo = make<AirPopInVO>();
        vo->title = "Title";
        vo->message = text;
        vo->controls = {button("Go on", callback)};
        return vo;
    }
    // The newest pop-in is the last child. If none opened, this would return an older view, so a
    // test that expects a failure sends its event itself.
    Ref<AirPopInCoreView> show(const Ref<AirPopInVO> &vo, const QString &type = AirPopInEvent::SHOW) {
        app->send<AirPopInEvent>(type, vo);
        app->screen.frames(20); // the fade takes 0.3 seconds
        return module->getChildAt(module->numChildren() - 1).as<AirPopInCoreView>();
    }
    // A pop-in on its way out still counts until it is removed: three children mean two pop-ins,
    // closing or not.
    int numOpen() const { return module->numChildren() - 1; } // the first is the unseen view of alerts

    // Where the only button of a pop-in is seen.
    QPointF buttonOf(const Ref<AirPopInCoreView> &frame) {
        // The controls are the last child of the content. Their middle is the middle of the button
        // only while there is just one; with more it could fall between two.
        const auto content = frame->content().as<DisplayObjectContainer>();
        const auto controls = content->getChildAt(content->numChildren() - 1);
        return controls->localToGlobal({controls->width() / 2, controls->height() / 2});
    }
    void press(const Ref<AirPopInCoreView> &frame) {
        app->screen.tap(buttonOf(frame));
        // Lets the closing run to its end, so numOpen is already lower when press returns.
        app->screen.frames(20);
    }

    Ref<RootScreen> app;
    Ref<AirPopInModule> module;
    int tapsBelow = 0;
};

// Writes down the calls made on a custom content, in their order. The log is a reference to a list
// of the test, so the content must be disposed of before that list goes.
struct Content : MortiseSprite, virtual IAirPopinCustomContent {
    explicit Content(QStringList &log)
        : log(log) {
        addChild(MortiseAssetsManager::getInstance().getBitmapBackground(0x00AA00, 300, 200));
    }
    void display() override { log << "display"; }
    void close() override { log << "close"; }
    void dispose() override {
        log << "dispose";
        MortiseSprite::dispose();
    }
    QStringList &log;
};

} // namespace

TEST_F(PopInTest, TheyStackAndCloseFromTheirOwnButtons) {
    int pressed = 0;
    const Callback<> callback = Handler{app, [&] { ++pressed; }};
    // Declared in this order, second opens after first and gets the next id. Both share one
    // callback, so pressed counts the answers of the two together.
    const auto first = show(message(LONG_TEXT.left(300), callback)), second = show(message("Text", callback));
    EXPECT_EQ(numOpen(), 2);
    EXPECT_EQ(second->id().toInt(), first->id().toInt() + 1);
    app->screen.save("popins");
    press(second);
    EXPECT_EQ(numOpen(), 1);
    EXPECT_EQ(pressed, 1);
    press(first);
    EXPECT_EQ(numOpen(), 0);
    EXPECT_EQ(pressed, 2);
}

TEST_F(PopInTest, AButtonWithAPriceHasNoDeadSpot) {
    const auto vo = message();
    // Keeps the pop-in open after an answer, so that every tap of the loop meets the same button.
    vo->autoClose = false;
    int pressed = 0;
    vo->controls = {button("Go on", Handler{app, [&] { ++pressed; }})};
    vo->controls.front()->labelPrice = "New price";
    vo->controls.front()->price = "1 €";
    const auto content = show(vo)->content().as<DisplayObjectContainer>();
    const auto controls = content->getChildAt(content->numChildren() - 1);
    int taps = 0;
    // Taps down the middle at y = 1, 5, 9 and so on. A height of 64 gives 16 taps, the last at 61;
    // more than 15 are required, so that a flat or empty button cannot pass with hardly a tap.
    for (double y = 1; y < controls->height(); y += 4, ++taps)
        app->screen.tap(controls->localToGlobal({controls->width() / 2, y}));
    EXPECT_GT(taps, 15);
    EXPECT_EQ(pressed, taps);
}

TEST_F(PopInTest, ACloseThatComesTwiceCountsOnce) {
    const OpenTargets before;
    // Runs when the tap beside the box has already begun the closing, and asks for a second one
    // from within it.
    const Callback<> closeAgain = Handler{app, [&] {
                                              EXPECT_FALSE(before.haveGrown()) << "it closes already";
                                              app->send<AirPopInEvent>(AirPopInEvent::CLOSE);
                                          }};
    QStringList log;
    auto vo = message();
    vo->viewCustom = make<Content>(log);
    vo->backgroundCancelEnabled = true;
    vo->callbackBackgroundClick = closeAgain; // after the tap beside the box
    show(vo, AirPopInEvent::SHOW_CUSTOM);
    EXPECT_EQ(log, QStringList{"display"});
    app->screen.tapBeside({5, 5});
    app->screen.frames(10);
    EXPECT_EQ(numOpen(), 1); // on its way out
    app->screen.frames(10);
    EXPECT_EQ(numOpen(), 0);
    // A closing that ran twice would leave a second "close" or "dispose" in the log.
    EXPECT_EQ(log, QStringList({"display", "close", "dispose"}));
}

TEST_F(PopInTest, ATapBesideTheBoxReachesNothingBelow) {
    // Shows first that an uncovered background does count taps; otherwise the unchanged count at
    // the end would prove nothing.
    app->screen.tap({5, 5});
    EXPECT_EQ(tapsBelow, 1);
    show(message());
    app->screen.tapBeside({5, 5});
    app->screen.frames(20);
    EXPECT_EQ(tapsBelow, 1);
    EXPECT_EQ(numOpen(), 1); // nor does it close this one
}

TEST_F(PopInTest, NoTapIsForAQuestionThatHasJustCome) {
    int pressed = 0;
    const auto vo = message("Text", Handler{app, [&] { ++pressed; }});
    vo->backgroundCancelEnabled = true;
    const auto frame = show(vo);
    // Right after show this tap comes too soon for the button, while a few frames more make it
    // count, as AQuickAnswerCounts checks.
    app->screen.quickTap(buttonOf(frame));
    app->screen.frames(25);
    // 25 frames later a quick tap beside the box is still not taken, although this pop-in may be
    // cancelled there: that way out stays shut longer than the button does.
    app->screen.quickTap({5, 5});
    app->screen.frames(25);
    EXPECT_EQ(pressed, 0);
    EXPECT_EQ(numOpen(), 1);
    press(frame);
    EXPECT_EQ(pressed, 1);
}

TEST_F(PopInTest, AQuickAnswerCounts) {
    int pressed = 0;
    const auto frame = show(message("Text", Handler{app, [&] { ++pressed; }}));
    // These six frames on top of the 20 in show make the difference between a tap that is ignored
    // and an answer.
    app->screen.frames(6);
    app->screen.quickTap(buttonOf(frame));
    EXPECT_EQ(pressed, 1);
}

TEST_F(PopInTest, AllCloseAtOnceFromTheButtonOfOne) {
    show(message());
    const auto last =
        show(message("Text", Handler{app, [this] {
                                         app->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
                                         // Checked inside the callback: all must be gone when send
                                         // returns, even the one whose button is being pressed.
                                         EXPECT_EQ(numOpen(), 0);
                                     }}));
    press(last);
    EXPECT_EQ(numOpen(), 0);
    // The module must still take a new pop-in after it was emptied in the middle of a callback.
    show(message());
    EXPECT_EQ(numOpen(), 1);
}

TEST_F(PopInTest, OneThatFailsWhileItIsBuiltLeavesNoVeil) {
    struct Broken : AirPopInAlertTemplateView {
        void arrange() override { throw Error(u"broken"_s); }
    };
    // The type is local to this test, so its mediator has to be mapped here before the view is
    // shown.
    module->context()->mediators().map<Broken, AirPopInAbstractTemplateMediator>();
    const support::ExpectedErrors errors;
    const auto content = make<Broken>();
    content->build({}, {});
    content->update(message());
    app->send<AirPopInTemplateEvent>(AirPopInTemplateEvent::SHOW_TEMPLATE, content);
    EXPECT_FALSE(errors.messages().isEmpty());
    EXPECT_EQ(numOpen(), 0);
    // A veil left behind would catch this tap, so its arrival below shows that there is none.
    app->screen.tap({5, 5});
    EXPECT_EQ(tapsBelow, 1);
}

TEST_F(PopInTest, ARestartRemovesThemInAnyState) {
    QStringList log;
    auto hosting = message();
    hosting->viewCustom = make<Content>(log);
    show(hosting, AirPopInEvent::SHOW_CUSTOM);
    const auto closing = show(message());
    // Not press, which would run 20 frames and let the closing finish. Without frames this one is
    // still on its way out when the restart comes.
    app->screen.tap(buttonOf(closing));
    app->send<AirPopInEvent>(AirPopInEvent::SHOW, message()); // still coming
    EXPECT_EQ(numOpen(), 3);
    app->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    EXPECT_EQ(numOpen(), 0);
    // No "close" here: a restart disposes of the content without the usual way out.
    EXPECT_EQ(log, QStringList({"display", "dispose"}));
    // Gives a fade or timer that outlived the restart the chance to run against the removed views.
    app->screen.frames(40);
}

TEST_F(PopInTest, AClosingOneTurnsBackOnItsWayIn) {
    // Not show, which would run the fade to its end; the closing has to start in the middle of it.
    app->send<AirPopInEvent>(AirPopInEvent::SHOW, message());
    app->screen.frames(9);
    // The middle of the stage, where the box comes in. Red starts at 0x20 from the background, so
    // a value above 0x40 means that the box is already partly seen.
    const int half = qRed(app->screen.pixel(512, 384));
    EXPECT_GT(half, 0x40);
    app->send<AirPopInEvent>(AirPopInEvent::CLOSE);
    app->screen.frames(1);
    // A closing that began from the full box instead of the state reached would make this pixel
    // jump by more than 20.
    EXPECT_NEAR(qRed(app->screen.pixel(512, 384)), half, 20); // no flash
    app->screen.frames(20);
    EXPECT_EQ(numOpen(), 0);
}

TEST_F(PopInTest, ATextHasTheSizeOfItsMessageUpToALimit) {
    auto short_ = message("One line"), long_ = message(LONG_TEXT);
    short_->width = 800; // only other kinds read it
    const auto small = show(short_), large = show(long_);
    // The 800 set above changes nothing: a text message keeps its 520.
    EXPECT_EQ(small->content()->width(), 520);
    EXPECT_LT(small->content()->height(), 200);
    // With 80 sentences the box must be higher than 560 and still lower than 700; the rest of the
    // text is reached by scrolling.
    EXPECT_GT(large->content()->height(), 500 + 30 + 30);
    EXPECT_LT(large->content()->height(), 500 + 200);
    app->screen.save("popin-long");

    const QImage before = app->screen.picture().copy();
    app->screen.drag({512, 500}, {512, 200});
    EXPECT_GT(support::differing(before, app->screen.picture()), 1000); // it scrolls
}

TEST_F(PopInTest, ButtonsThatFindNoRoomStandInAColumn) {
    const auto vo = message();
    vo->title = QString();
    vo->controls = {button("One answer that is long"), button("Another answer, longer"), button("A third")};
    const auto frame = show(vo);
    EXPECT_GT(frame->content()->height(), 200);
    app->screen.save("popin-column");
    // The same object is shown again. With neither title nor buttons only the text is left, which
    // takes less than 100 where the column took more than 200.
    vo->controls.clear();
    EXPECT_LT(show(vo)->content()->height(), 100);
    app->screen.save("popin-bare");
}

TEST_F(PopInTest, AQuestionShowsWhatItIsAbout) {
    const auto primary = make<AirPopInPrimaryMessage>();
    primary->update("<b>Panoramic roof</b><br />needs another trim level.");
    const auto picture = [](int width, int height) {
        return make<Bitmap>(make<BitmapData>(width, height, false, 0x2F6F8F));
    };
    const auto shown = [&] {
        // Child 1 is the picture. Its own bounds are unscaled, so the size seen is those times the
        // scale, taken to be the same both ways.
        return primary->getChildAt(1)->getBounds().size() * primary->getChildAt(1)->scaleX();
    };
    primary->updateBitmap(picture(100, 80));
    EXPECT_EQ(shown(), QSizeF(100, 80));
    primary->updateBitmap(picture(300, 200));
    // 300 × 200 shrinks by about 0.59 to 177 × 118 and keeps its proportions, while 100 × 80 above
    // is neither shrunk nor enlarged.
    EXPECT_NEAR(shown().width(), 177, 1);
    EXPECT_NEAR(shown().height(), 118, 1);

    const auto secondary = make<AirPopInSecondaryMessage>(true);
    const auto criteria = List<DCriterion>::of();
    // Five items fill a row of four and begin a second, so the taps below can check both
    // directions.
    for (int i = 0; i < 5; ++i) {
        const auto criterion = make<DCriterion>();
        criterion->code = QString::number(i);
        criterion->name = u"Item %1 with a name that is much longer than two lines have room for, "
                          "whatever the language"_s.arg(i);
        criteria.add(criterion);
    }
    secondary->update("These items will be added:", criteria);
    secondary->setY(150);
    QString clicked;
    secondary->itemClickSignal().add(Handler{app, [&](const QString &code) { clicked = code; }});

    const auto vo = message();
    vo->title = "One choice brings others";
    vo->viewCustom = make<MortiseSprite>();
    vo->viewCustom->addChild(primary);
    vo->viewCustom->addChild(secondary);
    vo->width = 720;
    show(vo, AirPopInEvent::SHOW_CUSTOM);
    app->screen.save("popin-question");
    // Read after show, when the list has its place on the stage. The point lies in item 0; a step
    // to the right is 176 and a step down 168, so item 3 is 528 to the right and item 4 right
    // below item 0.
    const QPointF first = secondary->localToGlobal({80, 90});
    app->screen.tap(first + QPointF(176 * 3, 0)); // the last of four in a row
    EXPECT_EQ(clicked, "3");
    app->screen.tap(first + QPointF(0, 168));
    EXPECT_EQ(clicked, "4");
}

TEST_F(PopInTest, TheKeyboardFillsItInAndAnswersIt) {
    QStringList log;
    const auto press = [&](int key) {
        // A false result is wanted for every key, those that change nothing in the pop-in
        // included.
        EXPECT_FALSE(app->screen.input->key(KeyboardEvent::KEY_DOWN, key, {}, {})) << "it reaches the step";
    };
    const auto ask = [&](bool closesBeside) {
        auto vo = message();
        const auto note = [&](const char *what) {
            // The label is captured by value because the callback outlives this call; the log
            // belongs to the test and is taken by reference.
            return Callback<>(Handler{app, [&log, what] { log << what; }});
        };
        vo->viewCustom = make<MortiseSprite>();
        for (const double y : {0, 60}) vo->viewCustom->addChild(make<AirDesktopTextInput>())->setY(y);
        vo->controls = {make<AirPopInControlsVO>(AirPopInControlsVO::CANCEL, "No", 0, note("no")),
                        button("Yes", note("yes"))};
        vo->backgroundCancelEnabled = closesBeside;
        vo->callbackBackgroundClick = note("beside");
        show(vo, AirPopInEvent::SHOW_CUSTOM);
        for (const int key : {Qt::Key_Escape, Qt::Key_Return}) press(key); // too early to be for this one
        app->screen.frames(6);
    };
    const auto other = make<AirDesktopTextInput>(); // in the step beneath
    app->root->moduleLayer()->addChild(other);

    ask(false);
    // No test code sets the focus: the pop-in has to put it into a text field by itself.
    const auto first = app->screen.stage->focus();
    ASSERT_TRUE(first.is<TextField>());
    press(Qt::Key_Tab);
    EXPECT_NE(app->screen.stage->focus(), first);
    // Two fields, so the second Tab comes back to the first. Had the focus been able to leave the
    // pop-in, it could have landed in the field beneath.
    press(Qt::Key_Tab);
    EXPECT_EQ(app->screen.stage->focus(), first);
    first.as<TextField>()->replaceSelectedText("half a name");
    press(Qt::Key_Escape);
    EXPECT_TRUE(log.isEmpty()) << "it would be lost";
    // A text set by code does not count as typed, so Escape works again. As closing beside is off,
    // it answers with the cancel button and logs "no".
    first.as<TextField>()->setText("one from before");
    press(Qt::Key_Escape);
    app->screen.frames(30);
    ask(true);
    // Here closing beside is allowed, and Escape takes that way: it logs "beside", not "no".
    press(Qt::Key_Escape);
    app->screen.frames(30);
    ask(true);
    press(Qt::Key_Return);
    ask(true); // the answer has brought another question
    // The six frames at the end of ask were enough before, but not for a question that follows
    // straight on an answer. After 20 more the same key counts and adds the second "yes".
    press(Qt::Key_Return);
    EXPECT_EQ(log.join(' '), "no beside yes") << "nobody has read it yet";
    app->screen.frames(20);
    press(Qt::Key_Return);
    app->screen.frames(30);
    EXPECT_EQ(log.join(' '), "no beside yes yes");
    EXPECT_EQ(numOpen(), 0);
    EXPECT_FALSE(app->screen.stage->focus());
}
