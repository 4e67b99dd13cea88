/*
 * Checks tabs, accordion, slider, toggle and vendor row by their behaviour, and then a page of
 * many widgets by their width. The fixture's handlers append what a widget signals to one list of
 * words; a test plays taps or drags, lets frames pass so that animations can end, and compares the
 * words with the expected sentence. Reading the words empties the list, so an expectation covers
 * just what happened since the last one. The page is built for two stage sizes and saved as a
 * picture for each.
 */
#include "Widgets.h"

#include "configurator/air/component/WidgetsBindings.h"
#include "configurator/air/component/accordion/AirAccordion.h"
#include "configurator/air/component/checkbox/AirCheckBoxGroup.h"
#include "configurator/air/component/combo/AirComboBox.h"
#include "configurator/air/component/form/AirDesktopTextInput.h"
#include "configurator/air/component/form/AirLabel.h"
#include "configurator/air/component/form/AirTextInput.h"
#include "configurator/air/component/slider/AirSliderHorizontal.h"
#include "configurator/air/component/tabs/AirTabContainer.h"
#include "configurator/air/component/toggle/ToggleButton.h"
#include "configurator/air/component/vendor/AirListItemVendor.h"

using namespace b2c;

namespace {

// Accents, angle brackets and an ampersand are in it on purpose: where a text is read as markup
// the name has to be escaped first, elsewhere it is handed over as it is.
const QString LONG_NAME = u"Marie-Éléonore de la Tour d’Auvergne <Occasions & Véhicules neufs>, Saint-Rémy"_s;

// A content that draws a grey area, which tests can find by its colour, and reports that it is
// ready once it is on the stage. The tab "mute" uses the bare base class instead, which stands for
// a content that never comes.
struct Page : AirTabAbstractContent {
    void created() override {
        graphics().beginFill(0xF2F2F2);
        graphics().drawRect(0, 0, 600, 100);
        addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &Page::ready});
    }
};

// A grey block of a known height, so that the height of an accordion can be worked out in a test.
struct Lines : MortiseSprite, virtual IAirAccordionContent {
    explicit Lines(double height) {
        graphics().beginFill(0xF2F2F2);
        graphics().drawRect(0, 0, 300, height);
    }
};

class ControlsTest : public Widgets {
protected:
    // Builds three tabs with one label. With sliding the bar works as toggle buttons and the
    // container moves up to y = 60 when it opens; without it no transition is given and the
    // container stays where it is.
    Ref<AirTabContainer> tabs(bool sliding, const QString &name = "Tab") {
        const auto container = put(make<AirTabContainer>());
        const auto properties = make<AirTabContainerProperties>();
        const auto transition = make<AirTabContainerTransition>();
        transition->endCoordinates = QPointF(0, 60);
        properties->width = screen.stage->stageWidth();
        properties->tabBarProperties.buttonToggleMode = sliding;
        container->configure(properties, sliding ? transition : nullptr);
        container->build();
        const QString label = "<span class='tabBarButton'>" + name.toHtmlEscaped() + "</span>";
        container->addTabs({{"a", label, ClassHandle::of<Page>()},
                            {"b", label, ClassHandle::of<Page>()},
                            {"mute", label, ClassHandle::of<AirTabAbstractContent>()}});
        container->setStartY(byHeight(620));
        container->transitionStatusSignal().add(note());
        return container;
    }
    static Ref<AirConfiguratorText> text(const QString &words, QRgb color = AirColorConst::WHITE) {
        const auto text = make<AirConfiguratorText>();
        text->changeText("<span class='tabBarButton'>" + words + "</span>", false, color);
        return text;
    }
    static Ref<Symbol> symbol(const char *name) {
        return MortiseAssetsManager::getInstance().getAssetById(name);
    }
    Callback<QString> note(const QString &prefix = {}) {
        return Handler{screen.stage, [=, this](const QString &what) { told << prefix + what; }};
    }
    Callback<> say(const QString &what) {
        return Handler{screen.stage, [=, this] { told << what; }};
    }
    // Returns the words told so far and leaves the list empty for the next step.
    QString heard() { return std::exchange(told, {}).join(' '); }

    QStringList told;
};

TEST_F(ControlsTest, TabsSlideOpenAndShutAndAContentThatNeverComesBlocksNothing) {
    const auto container = tabs(true);
    const auto tap = [&](int tab, int frames = 60) {
        // The tabs are hit at x = 200, 500 and 800. The y is read anew for each tap, because the
        // bar moves with the container.
        screen.quickTap({200.0 + 300 * tab, container->y() + 40});
        screen.frames(frames);
    };
    EXPECT_EQ(container->getTabsWidth(), 848);
    tap(2);
    // Five frames are too few for this tab to finish, so the next tap meets a content that is
    // still on its way. The words must tell of one opening only.
    tap(1, 5);
    tap(0); // while the first is coming: the last one wins
    EXPECT_EQ(heard(), "OPEN OPEN_COMPLETE");
    EXPECT_EQ(container->y(), 60);
    EXPECT_EQ(screen.pixel(512, 200), 0xFFF2F2F2);
    // A tap on the tab that is open shuts it, and the container returns to its start.
    tap(0);
    EXPECT_EQ(heard(), "CLOSE CLOSE_COMPLETE");
    EXPECT_EQ(container->y(), 620);
    EXPECT_EQ(screen.pixel(512, 750), 0xFFFFFFFF);
}

TEST_F(ControlsTest, QuickTapsOnFixedTabsEndOnTheLastOnesContent) {
    const auto container = tabs(false);
    QList<Ref<AirTabAbstractContent>> contents;
    container->stateStatusSignal().add(
        Handler{screen.stage, [&](const QString &, const Ref<AirTabAbstractContent> &page) {
                    // Keeps the pages in the order in which they first appear: that of tab "a" is
                    // number 0, that of "b" number 1. Two entries after four taps show that
                    // returning to "a" made no new page.
                    if (!contents.contains(page)) contents << page;
                }});
    for (const double x : {200, 500, 200, 200}) {
        screen.quickTap({x, 660});
        screen.frames(4);
    }
    screen.frames(60);
    ASSERT_EQ(contents.size(), 2);
    EXPECT_TRUE(contents[0]->stage() && contents[0]->alpha() == 1);
    // The page of "b" was left after four frames, so it must be off the stage, not merely faded
    // out.
    EXPECT_FALSE(contents[1]->stage());
    EXPECT_EQ(heard(), "OPEN");
}

TEST_F(ControlsTest, AnAccordionMovesWhatLiesBelowAndKeepsAnItemOpenWhenItsContentGrows) {
    const auto accordion = put(make<AirAccordion>());
    for (const char *id : {"a", "b"}) accordion->add(id, LONG_NAME, make<Lines>(100));
    accordion->openedSignal().add(note());
    accordion->openedAllItemsSignal().add(say("all"));
    // With both items shut, the y of the second is the height of one header. Opening the first
    // adds its 100 px, so a tap at header + 110 falls 10 px into the second header.
    const double header = accordion->items()[1]->y();
    for (const double y : {10.0, header + 110}) {
        screen.tap({100, y});
        screen.frames(40);
    }
    EXPECT_EQ(heard(), "a b all");
    accordion->items()[0]->updateContent(make<Lines>(150));
    // Two headers and contents of 150 and 100: the new content counts at once, and the item has
    // stayed open.
    EXPECT_EQ(accordion->height(), 2 * header + 250);
    screen.tap({100, 10});
    screen.frames(40);
    EXPECT_EQ(accordion->items()[1]->y(), header);
}

TEST_F(ControlsTest, ASliderSettlesOnAPossibleValue) {
    const struct {
        QList<double> values;
        bool discrete;
        double releaseX, value;
        const char *told;
    } cases[] = {{{0, 200}, false, 75, 100, "up"},
                 {{12, 24, 36, 48}, false, 75, 24, "up settled"},
                 {{12, 24, 36, 48}, false, 900, 48, "up settled"},
                 {{12, 24}, true, 90, 24, "up settled"},
                 {{12, 12}, false, 90, 12, "up"}};
    for (const auto &c : cases) {
        const auto slider = put(make<AirSliderHorizontal>(AirSliderAssetDefault(), c.values), 0, 100);
        slider->discrete = c.discrete;
        slider->onUpSignal().add(say("up"));
        slider->onUpAnimationCompleteSignal().add(say("settled"));
        // The pointer ends far below the slider, which must go on following its x.
        screen.drag({10, 110}, {c.releaseX, 300});
        screen.frames(20);
        EXPECT_EQ(slider->currentValue(), c.value);
        EXPECT_EQ(heard(), c.told);
        // The next slider is put in the same place.
        screen.stage->removeChild(slider);
    }
}

TEST_F(ControlsTest, AToggleSwitchesByATapOnItsFreeHalfOrADragBeyondTheMiddle) {
    const auto toggle = put(make<ToggleButton>(symbol("ToggleDesign"), "tax"));
    toggle->setSize(60, 20);
    toggle->stateChangeSignal().add(Handler{screen.stage, [this] { told << "changed"; }});
    const struct {
        double from, to;
        int state;
    } moves[] = {{10, 10, 0}, {10, 50, 0}, {10, 51, 1}, {150, 150, 1}, {10, 10, 0}, {150, 150, 1}};
    for (const auto &move : moves) {
        const int before = toggle->state();
        screen.drag({move.from, 10}, {move.to, 10});
        screen.frames(30);
        EXPECT_EQ(toggle->state(), move.state) << move.from << " to " << move.to;
        EXPECT_EQ(heard(), before == move.state ? "" : "changed");
    }
}

TEST_F(ControlsTest, ASalespersonsRowDeletesRightOfItsSeparator) {
    const auto row = put(make<AirListItemVendor>());
    row->build("3", "VendorListItemMC", true, note("delete"), note("edit"));
    row->setSize(600, 60);
    // The row is 600 wide and its separator lies between these two places. Both callbacks receive
    // the id "3" given to build().
    for (const double x : {535, 537}) screen.tap({x, 30});
    EXPECT_EQ(heard(), "edit3 delete3");
}

// With SCREENS set, it keeps their picture.
TEST_F(ControlsTest, WithLongNamesAllStayInsideTheirWidth) {
    bindWidgets();
    for (const QSize size : {QSize(1024, 768), QSize(1920, 1080)}) {
        screen.stage->removeChildren();
        screen.stage->resize(size);
        QPointF place(24, 16);
        // Puts a widget below the one before with a gap of 16, and returns it so that calls can be
        // chained. The widgets are made for a width of 440; the limit leaves 24 px more.
        const auto stack = [&](const auto &widget) {
            put(widget, place.x(), place.y());
            EXPECT_LE(widget->getBounds().width(), 464) << typeid(*widget.get()).name();
            place.ry() += widget->height() + 16;
            return widget;
        };
        stack(make<AirLabel>("", "Last name"));
        stack(make<AirDesktopTextInput>("", "A hint", 440));
        const auto input = stack(make<AirTextInput>("", "", 440));
        input->setValue(LONG_NAME);
        input->setFocus();
        stack(make<AirTextInput>("", "Greyed out", 440))->deactivate();
        // The area reads markup, so the name is escaped while the link stays a real one.
        const auto area = make<AirTextArea>("", LONG_NAME.toHtmlEscaped() + " <a href='x'>link</a>");
        area->setWidth(440);
        area->setHeight(96);
        stack(area);
        const auto row = make<AirListItemVendor>();
        row->build("1", "VendorListItemMC", true, note(), note());
        row->setTexts(LONG_NAME, "marie@example.org", "vendorListItemName", "vendorListItemMail");
        row->setSize(440, 60);
        stack(row);
        const auto accordion = make<AirAccordion>(AirAccordionProperties{.width = 440});
        for (const QString &title : {LONG_NAME, u"Weights"_s}) accordion->add(title, title, make<Lines>(40));
        // It is opened after its shut height was added to the place, which does no harm as the
        // next widget starts a new column.
        stack(accordion)->items()[1]->open();

        place = {520, 16};
        for (const bool radio : {false, true}) {
            const auto group = make<AirCheckBoxGroup>();
            group->init({.checkBoxes = {make<AirCheckBoxVO>("", "Petrol", "tabBarButton", true),
                                        make<AirCheckBoxVO>("", "Plug-in hybrid", "tabBarButton"),
                                        make<AirCheckBoxVO>("", "Diesel", "tabBarButton", false, false)},
                         .radioStyle = radio});
            group->build();
            stack(group);
        }
        stack(make<ToggleButton>(symbol("ToggleDesign"), "", text("Prices", 0), text("before tax"),
                                 text("with all taxes"), 1, 20));
        stack(make<AirSliderHorizontal>(IAirSliderAsset::of(symbol("SliderElvoDesign"), 440),
                                        QList<double>{12, 24, 36},
                                        QList<AirSliderHorizontal::Mark>{{12, true}, {24, true}, {36, true}}))
            ->goToValue(24);
        const auto combo = make<AirComboBox>("", AirComboBox::NOT_IN_GROUP, 440);
        combo->createItems({{"1", "Ada Byron"}, {"2", LONG_NAME, AirComboItemState::CHOSEN}, {"3", "Zoë"}});
        stack(combo)->showItems();
        double x = place.x();
        for (const QString &position :
             {AirComboBox::FIRST_IN_GROUP, AirComboBox::NESTED_IN_GROUP, AirComboBox::LAST_IN_GROUP}) {
            const auto joined = make<AirComboBox>("", position, 146);
            joined->setTitleColors(
                {.bgColor = position == AirComboBox::NESTED_IN_GROUP ? 0xD7D7D7u : 0xF2F2F2u});
            joined->setLabel(LONG_NAME);
            // At index 0 they lie beneath what is already there, so the open list of the box above
            // can cover them.
            screen.stage->addChildAt(joined, 0);
            // Sets the old x and moves on by one width: 520, 666, 812.
            joined->setX(std::exchange(x, x + 146));
            joined->setY(500);
        }
        tabs(false, LONG_NAME)->selectTabById("a", 0);
        screen.frames(60);
        screen.save(u"controls-%1"_s.arg(size.width()));
    }
}

} // namespace
