/*
 * Plays a visitor's dealings with the garage: saving, opening and deleting cars, and what becomes
 * of the car in progress when another model, a link, a restart, a reset or a closing window takes
 * its place. The fixture drives the real screens through a Visit, while storedNames() and new
 * GarageService objects read the file itself, so the screen and the disk are checked apart. Faults
 * and held answers of the demo server bring about the awkward moments. A test has to fill the file
 * with store() before show() when the garage should find those cars at its start.
 */
#include "configurator/air/component/form/IForm.h"
#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/application/CloseCommand.h"
#include "configurator/b2c/garage/AirSaveGaragePopin.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/range/B2CChooserGridItem.h"
#include "configurator/b2c/vendormanager/AirVendorManagerModule.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/Files.h"
#include "visit/VisitWindow.h"

using demo::FaultKind;
using Step = AirModuleOrigin;
using Texts = GarageBundleModel;

namespace {

// The garage's screen, with a Miren in progress.
struct Garage : public testing::Test {
    // Cars that the server does not know: "car 0" is of today, each next one 20 days older.
    void store(int count) {
        // Car i is 20 * i * i days and two hours old: 20 days for car 1, 80 for car 2, 500 for car
        // 5 and 980 for car 7. prepend() puts the oldest first into the file, while the screen has
        // the newest first, so there items()[i] is car i.
        QList<GarageConfigVo> cars;
        for (int i = 0; i < count; ++i)
            cars.prepend({.name = u"car %1"_s.arg(i),
                          .imageUrl = visit->server.address() + "/gone.png",
                          .date = QDateTime::currentDateTime().addDays(-20 * i * i).addSecs(-7200),
                          .uri = u"gone"_s}); // one link for all, as for the same car with several offers
        ASSERT_TRUE(GarageService().saveConfigs(cars));
    }
    void show() {
        visit->start();
        ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
        // The choice makes this a car that the visitor has worked on. Without it the garage
        // doesn't ask before the car is left.
        ASSERT_TRUE(visit->choose("LAGON"));
    }
    CartVO &cart() { return *visit->get<IConfiguratorCoreModel>()->currentCart; }
    void forgetLink() { visit->get<IConfiguratorCoreModel>()->link.clear(); } // some servers tell none
    // Nothing can be put in its place; unlike a missing right, this also stops root.
    void blockTheFile() {
        // A folder takes the file's own name, so writing fails until a test removes it.
        QFile::remove(path());
        QDir().mkpath(path());
    }

    static QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key, {"Miren"}); }
    bool says(const QString &key) {
        // Waits for the text anywhere on the screen. The rest afterwards lets a pop-in settle
        // before the next tap.
        const bool isSaid = visit->waitFor([&] { return static_cast<bool>(visit->findText(text(key))); });
        visit->rest(500);
        return isSaid;
    }
    void answer(const QString &key) {
        // Looks for the button in the last pop-in only, as an earlier one may carry the same
        // words. There has to be a pop-in, since last() needs a list that isn't empty.
        visit->tap(visit->findText(text(key), visit->findAll<AirPopInCoreView>().last()));
        visit->rest(500);
    }
    void giveName(const QString &name) {
        visit->rest(500);
        visit->find<IAirTextInput>()->setValue(name);
        // The question before leaving a car has a button to keep it; the plain save pop-in has
        // only the one to confirm.
        answer(visit->findText(text(Texts::BUTTON_KEEP)) ? Texts::BUTTON_KEEP : Texts::POPIN_VALIDATE);
    }
    // The values are places in the list of an item's icon buttons, so their order has to follow
    // the item's.
    enum Button { Open, Delete };
    void use(int car, Button button) {
        const auto item = visit->find<B2CMyGarageView>()->items()[car];
        // The item has to be chosen before its buttons can be used. The index is the place on the
        // screen, not in the file.
        visit->tap(item);
        visit->rest(400);
        visit->tap(visit->findAll<IAirButtonIcon>(item)[button]);
        visit->rest(500);
    }

    QString path() { return Files::resolve(Files::Folder::Storage, "user-garage.xml"); }
    // Reads the file anew and keeps its order, so this tells what was written and not what the
    // model holds.
    QStringList storedNames() {
        QStringList names;
        for (const auto &car : GarageService().getConfigs().configs) names << car.name;
        return names;
    }
    // The tile for adding a car isn't among them: ten cars with that tile beside them give 10.
    qsizetype tiles() { return visit->findAll<B2CMyGarageItem>().size(); }

    // Only made here and not started, so that a test can first store cars or change the server's
    // answers.
    const Ref<Visit> visit = make<Visit>(VisitOptions{.module = "garage", .model = "MIREN"});
};

} // namespace

TEST_F(Garage, keeps_a_car_under_its_name_once_and_opens_it_again) {
    show();
    visit->see("garage-empty");
    // Taken out of the cart only for the first attempt and put back below.
    const auto motor = std::exchange(cart().motor, nullptr);
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    EXPECT_FALSE(visit->find<AirPopInCoreView>()) << "it has no motor";

    cart().motor = motor;
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    giveName("");
    EXPECT_TRUE(says(Texts::POPIN_ERROR_REQUIRED));
    visit->see("garage-name-missing");
    // The name has signs that mean something in XML and in rich text. It has to appear as it was
    // typed on the tile and in the message below.
    giveName("<b>Mine</b> & yours");
    ASSERT_TRUE(visit->waitFor([&] {
        return static_cast<bool>(visit->findText("<b>Mine</b> & yours", visit->find<B2CMyGarageView>()));
    }));

    // The same car again: the garage names the entry it has, and the file still holds one.
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    ASSERT_TRUE(says(Texts::POPIN_ALREADY_SAVED_TITLE));
    EXPECT_TRUE(visit->findText("<b>Mine</b>", visit->find<AirPopInCoreView>()));
    answer(Texts::POPIN_VALIDATE);
    EXPECT_EQ(storedNames(), QStringList{"<b>Mine</b> & yours"});

    use(0, Open);
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    // Compared as sets, because the same parts may come in another order when the car is opened
    // again.
    const auto parts = [](const QString &vcdLine) {
        const QStringList all = vcdLine.split('/');
        return QSet<QString>(all.begin(), all.end());
    };
    EXPECT_EQ(parts(visit->get<IConfiguratorCoreModel>()->currentVCD->vcdLine->vcdLine),
              parts(GarageService().getConfigs().configs[0].vcdLine));
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    EXPECT_TRUE(says(Texts::POPIN_ALREADY_SAVED_TITLE)) << "it is that car";
}

TEST_F(Garage, tells_cars_apart_that_look_the_same) {
    // Each selection now gives the same line, so two cars differ only in their choices. It is set
    // before show(), whose own choice already asks for a selection.
    visit->server.alter<DSelectionResult>("selectData",
                                          [](auto &answer) { answer.vcd->vcdLine->vcdLine = "MIREN/LAGON"; });
    show();
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    giveName("Mine");
    ASSERT_TRUE(visit->waitFor([&] { return tiles() == 1; }));
    ASSERT_TRUE(visit->choose("BLINDS"));
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    // The pop-in for a new car comes, not the one for a car already saved, although the lines are
    // equal.
    EXPECT_TRUE(says(Texts::POPIN_TITLE));
}

TEST_F(Garage, knows_a_car_by_the_most_that_its_entry_tells) {
    show();
    const auto garage = visit->get<GarageModel>();
    const GarageConfigVo car = garage->currentConfig(u"Mine"_s);
    const QString other = u"another"_s;
    // The choices decide when the entry has them, whatever the line says. Without them the line
    // decides, and an entry with neither matches nothing, even when the car's own line is empty
    // too.
    const struct {
        QString vcdLine, choices;
        bool isKnown;
    } cases[]{
        {other, car.choices, true}, {car.vcdLine, other, false}, {car.vcdLine, {}, true}, {{}, {}, false}};
    for (const auto &[vcdLine, choices, isKnown] : cases) {
        GarageConfigVo entry = car, now = car;
        entry.vcdLine = vcdLine;
        entry.choices = choices;
        ASSERT_TRUE(GarageService().saveConfigs({entry}));
        // Makes the model read the file again; otherwise it would still compare with the entry of
        // the case before.
        garage->getConfigs();
        if (vcdLine.isEmpty()) now.vcdLine.clear(); // this server tells none
        EXPECT_EQ(bool(garage->entryOf(now)), isKnown) << qPrintable(vcdLine + u'|' + choices);
    }
}

TEST_F(Garage, shows_the_newest_first_and_deletes_the_one_that_was_meant) {
    store(12);
    show();
    // Twelve cars are the limit, so the tile for adding one is gone.
    EXPECT_FALSE(visit->find<B2CMyGarageItemAdd>()) << "it is full";
    const auto items = visit->find<B2CMyGarageView>()->items();
    // The texts are French and have a no-break space after the number. 80 days give two months,
    // 500 days one year, hence no plural, and 980 days two years.
    EXPECT_TRUE(visit->findText("aujourd", items[0]));
    EXPECT_TRUE(visit->findText("20\u00A0jours", items[1]));
    EXPECT_TRUE(visit->findText("2\u00A0mois", items[2]));
    EXPECT_FALSE(visit->findText("ans", items[5])) << "it is one year";
    EXPECT_TRUE(visit->findText("2\u00A0ans", items[7]));

    use(1, Delete);
    answer(Texts::POPIN_CANCEL);
    EXPECT_EQ(storedNames().size(), 12);
    // Removes car 1, so the next use(1, Open) means car 2, which has moved up.
    use(1, Delete);
    answer(Texts::POPIN_VALIDATE);
    use(1, Open);
    answer(Texts::BUTTON_DISCARD); // the Miren
    ASSERT_TRUE(says(Texts::POPIN_OBSOLESCENCE_TITLE));
    EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), 1);
    // The link "gone" leads to no car. The last button of the message takes that entry away, so
    // car 2 follows car 1.
    visit->tap(visit->findAll<AirPopInControlsButton>().last());
    visit->rest(500);

    // The deletion has rewritten the file in the order of the screen, so it now begins with car 0,
    // which store() had put last.
    EXPECT_EQ(storedNames().mid(0, 3), (QStringList{"car 0", "car 3", "car 4"}));
    EXPECT_EQ(tiles(), 10);
    EXPECT_TRUE(visit->find<B2CMyGarageItemAdd>());
    // No picture exists at the stored address, and the loaders have to go all the same.
    EXPECT_TRUE(
        visit->waitFor([&] { return !visit->find<AirGlobalLoader>(visit->find<B2CMyGarageView>()); }));
    visit->see("garage-without-pictures");
}

TEST_F(Garage, tells_that_a_car_has_lost_something_since) {
    // The model in this link is known but one of its parts isn't, so the car opens and a message
    // tells of the loss, unlike a link that leads nowhere.
    ASSERT_TRUE(GarageService().saveConfigs({{.name = u"Mine"_s, .uri = u"/MIREN/GONE"_s}}));
    show();
    use(0, Open);
    answer(Texts::BUTTON_DISCARD); // the one in progress
    EXPECT_TRUE(says(u"nexil.bc2.obsolescence2.description"_s));
}

TEST_F(Garage, a_chosen_car_comes_wholly_into_sight) {
    store(12);
    show();
    const auto garage = visit->find<B2CMyGarageView>();
    for (const auto &[car, seenPart] :
         {std::pair{0, 120.0}, {9, 755.0}}) { // behind the header, below the window
        // Scrolled so that car 0 is partly above and car 9 partly below the visible area; the tap
        // hits the part that still shows.
        visit->find<IAirScroll>(garage)->setCurrentScrollY(200);
        visit->screen.tap({150, seenPart});
        visit->rest(600);
        // The top of the first icon button is taken for the top of the tile. The tile has to end
        // within the window's height of 768.
        const double top = visit->find<IAirButtonIcon>(garage->items()[car])->localToGlobal({}).y();
        EXPECT_GE(top, PageFrame::headerHeight()) << car;
        EXPECT_LE(top + B2CMyGarageView::itemSize(), 768) << car;
    }
}

TEST_F(Garage, says_what_it_could_not_write_and_changes_nothing) {
    store(2);
    show();
    // Done after show(), so the garage has read its two cars and only writing fails from here on.
    blockTheFile();
    use(0, Delete);
    answer(Texts::POPIN_VALIDATE);
    ASSERT_TRUE(says(Texts::POPIN_DELETE_ERROR_TITLE));
    answer(Texts::POPIN_CLOSE);

    // Opening another car asks about the Miren first. When its save fails, a tap beside the
    // message gives up both the saving and the opening.
    use(0, Open);
    giveName("Mine");
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_DESCRIPTION));
    visit->screen.tapBeside({5, 400});
    visit->rest(1000);
    EXPECT_EQ(tiles(), 2);

    // The file is free again, though its old content is gone. The two cars can come back only from
    // the model, which must have kept them through the failures.
    QDir().rmdir(path());
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    ASSERT_TRUE(says(Texts::POPIN_TITLE)) << "it is not saved, and nobody waits to leave any more";
    giveName("Mine");
    EXPECT_EQ(storedNames(), (QStringList{"car 0", "car 1", "Mine"}));
}

TEST_F(Garage, shows_what_is_left_of_a_damaged_file_and_goes_on_beside_it) {
    store(3);
    // The end of the file falls away, and with it part of the last entry, car 0, as store() writes
    // the newest last. Cars 1 and 2 can still be read.
    QFile::resize(path(), QFileInfo(path()).size() - 60);
    const QByteArray damaged = Files::read(Files::Folder::Storage, path());
    show();
    ASSERT_TRUE(says(Texts::POPIN_DAMAGED_TITLE));
    // The damage is told in one pop-in, however often the file was read during the start.
    EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), 1);
    EXPECT_EQ(tiles(), 2);
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);

    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    giveName("Mine");
    ASSERT_TRUE(visit->waitFor([&] { return tiles() == 3; }));
    // The new file starts with the rescued cars. The damaged text, with what is left of car 0, is
    // kept byte for byte under another name before it is overwritten.
    EXPECT_EQ(storedNames(), (QStringList{"car 1", "car 2", "Mine"}));
    EXPECT_EQ(Files::read(Files::Folder::Storage, "user-garage.damaged-1.xml"), damaged);
}

TEST_F(Garage, takes_half_a_car_only_on_a_phone) {
    show();
    const auto garage = visit->get<GarageModel>();
    // Without an equipment level the car counts only once the device is a phone; a missing motor
    // rules it out there too.
    cart().equipmentLevel = nullptr;
    EXPECT_FALSE(garage->isValidConf());
    ASSERT_TRUE(DeviceProfile::choose("android-phone"));
    EXPECT_TRUE(garage->isValidConf());
    cart().motor = nullptr;
    EXPECT_FALSE(garage->isValidConf());
}

TEST_F(Garage, keeps_the_car_in_progress_before_home_opens_its_own) {
    show();
    const auto core = visit->get<IConfiguratorCoreModel>();
    // Copied now, because the current car is another one by the time it is compared.
    const QString mine = core->currentVCD->vcdLine->vcdLine;
    ASSERT_TRUE(visit->goTo(Step::B2C_HOME));
    const auto home = visit->find<B2CHomeView>();
    ASSERT_TRUE(visit->waitFor([&] { return static_cast<bool>(home->configureButton()); }));
    // Brings the button out, so that the tap below finds it in its place.
    home->showConfigureButton();
    visit->rest(1000);
    visit->tap(home->configureButton());
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ASK_TITLE));
    giveName("Mine");
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    // The file has the car from before the question, while the current one is already home's.
    EXPECT_EQ(GarageService().getConfigs().configs.value(0).vcdLine, mine);
    EXPECT_NE(core->currentVCD->vcdLine->vcdLine, mine);
}

TEST_F(Garage, takes_no_car_that_was_only_looked_at_unless_it_is_asked_to) {
    // Doesn't use show(), whose choice would turn the car into one that is worth a question.
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    ASSERT_TRUE(visit->tapModel("PETREL"));
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
    ASSERT_TRUE(visit->reachLevels());
    // Even with a level reached, a restart stores nothing as long as nothing was chosen; only the
    // explicit save below does.
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    EXPECT_EQ(storedNames(), QStringList());

    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    giveName("Mine after all");
    EXPECT_TRUE(visit->waitFor([&] { return storedNames() == QStringList{"Mine after all"}; }));
}

TEST_F(Garage, when_full_lets_the_visitor_stay_and_choose_again) {
    store(12);
    show();
    // There is no room to keep the Miren, so the question is whether to lose it. Cancelling keeps
    // the model, discarding goes on to the new one, and the twelve cars stay either way.
    ASSERT_TRUE(visit->tapModel("PETREL"));
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_MAX_ASK));
    answer(Texts::POPIN_CANCEL);
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().modelKey, "MIREN");

    ASSERT_TRUE(visit->tapModel("TAVELA"));
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_MAX_ASK));
    answer(Texts::BUTTON_DISCARD);
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().modelKey, "TAVELA");
    EXPECT_EQ(storedNames().size(), 12);
}

TEST_F(Garage, keeps_the_car_before_a_restart_also_over_an_open_question) {
    show();
    ASSERT_TRUE(visit->tapModel("PETREL"));
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ASK_TITLE));
    // Sent twice while the question is open: the car must still be saved just once, under its
    // model and level as nobody gave a name.
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(says(Texts::POPIN_SAVE_AUTO_TITLE));
    EXPECT_EQ(storedNames(), QStringList{"Miren " + cart().equipmentLevel->name});
    answer(Texts::POPIN_VALIDATE);
    EXPECT_TRUE(visit->shows(Step::B2C_HOME));

    // Saving the same car by hand renames the entry that was made automatically instead of adding
    // a second one.
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    giveName("Mine");
    ASSERT_TRUE(visit->waitFor([&] { return storedNames() == QStringList{"Mine"}; }));
    EXPECT_FALSE(GarageService().getConfigs().configs[0].autosave) << "now it never goes by itself";
}

TEST_F(Garage, offers_to_try_again_when_the_server_gives_no_link) {
    show();
    // Without a known link the save has to ask the server, where the fault then strikes.
    forgetLink();
    visit->server.faults().set("getSharedConfigurationUri", FaultKind::Error, 9);
    ASSERT_TRUE(visit->tapModel("PETREL"));
    giveName("Mine");
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_DESCRIPTION));
    EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), 1) << "nobody needs a restart";
    visit->screen.tapBeside({5, 400});
    visit->rest(1000);
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentConfiguration->modelKey, "MIREN");
    // The failed save left the Miren in place, so the same tap asks again, now with the name from
    // before.
    ASSERT_TRUE(visit->tapModel("PETREL"));
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ASK_TITLE));
    EXPECT_EQ(visit->find<AirSaveGaragePopin>()->inputValue(), "Mine") << "he need not type it again";
    visit->screen.tapBeside({5, 400});
    visit->rest(1000);

    // On a restart the failure offers another try. The first try meets the same fault, and the
    // second comes after it has been cleared.
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_DESCRIPTION));
    EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), 1);
    answer(Texts::BUTTON_RETRY);
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_DESCRIPTION));
    visit->server.faults().clear();
    answer(Texts::BUTTON_RETRY);
    ASSERT_TRUE(says(Texts::POPIN_SAVE_AUTO_TITLE));
    // The repeated tries leave one entry, not one for each.
    EXPECT_EQ(storedNames().size(), 1);
    answer(Texts::POPIN_VALIDATE);
    EXPECT_TRUE(visit->shows(Step::B2C_HOME));
}

TEST_F(Garage, a_save_that_is_tried_again_keeps_its_name_and_leads_on) {
    show();
    forgetLink();
    const auto core = visit->get<IConfiguratorCoreModel>();
    // The car as it is when the save begins. The choice made below comes too late for this save
    // and must not get into it.
    const QString mine = core->currentVCD->vcdLine->vcdLine;
    visit->server.faults().set("getSharedConfigurationUri", FaultKind::Refused);
    ASSERT_TRUE(visit->tapModel("PETREL"));
    giveName("Mine");
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_DESCRIPTION));
    ASSERT_TRUE(visit->choose("CUIVRE")) << "a choice that was on its way";
    answer(Texts::BUTTON_RETRY);
    // The retry has stored the car with LAGON. The car with CUIVRE is a different one, so leaving
    // it raises the question anew.
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ASK_TITLE)) << "that one isn't kept";
    answer(Texts::BUTTON_DISCARD);
    EXPECT_TRUE(visit->waitFor([&] { return core->currentConfiguration->modelKey == "PETREL"; }));
    ASSERT_EQ(storedNames(), QStringList{"Mine"});
    EXPECT_EQ(GarageService().getConfigs().configs[0].vcdLine, mine);
    EXPECT_TRUE(GarageService().getConfigs().configs[0].uri.contains("LAGON"));
}

TEST_F(Garage, whoever_leaves_a_car_waits_for_its_save_though_he_has_changed_nothing) {
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    // Keeps the server's answer back, so the save is still under way when the next model is
    // tapped.
    visit->hold("getSharedConfigurationUri");
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    giveName("Mine");
    ASSERT_TRUE(visit->isHeld() && visit->tapModel("PETREL"));
    // However long it takes, the model must not change before the save is done; once the answer is
    // released, both happen without another tap.
    visit->rest(1000);
    const auto core = visit->get<IConfiguratorCoreModel>();
    EXPECT_EQ(core->currentConfiguration->modelKey, "MIREN");
    ASSERT_TRUE(visit->release());
    EXPECT_TRUE(visit->waitFor([&] { return core->currentConfiguration->modelKey == "PETREL"; }));
    EXPECT_EQ(storedNames(), QStringList{"Mine"});
}

TEST_F(Garage, keeps_a_car_without_a_server_and_makes_room_with_the_oldest_that_nobody_has_saved) {
    store(12);
    show();
    const auto garage = visit->get<GarageModel>();
    const auto &core = *visit->get<IConfiguratorCoreModel>();
    QList<GarageConfigVo> cars = garage->listConfigs();
    // Only these two were saved without the visitor asking, so only they may go to make room. Car
    // 2 is the older and goes first, although it is also the one that gets opened below.
    cars[1].autosave = cars[2].autosave = true;
    cars[2].uri = visit->get<AirConfigXmlManager>()->getHomeVo()->uri;
    ASSERT_TRUE(GarageService().saveConfigs(cars));
    // The model has to read the changed entries before it can choose among them.
    garage->getConfigs();

    const QString mine = core.currentVCD->vcdLine->vcdLine;
    // The link can't be had from the server, and the car has to be kept without it.
    visit->server.faults().set("getSharedConfigurationUri", FaultKind::Error, 9);
    use(2, Open);
    giveName("Mine");
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION)) << "the car that made room opens all the same";
    EXPECT_EQ(core.currentConfiguration->modelKey, "ARDISE");
    cars.removeAt(2);
    // The other eleven are untouched and in the same order; the Miren has taken the twelfth place
    // at the end.
    EXPECT_EQ(garage->listConfigs().mid(0, 11), cars);

    // Opens the link that was made without the server. The car in progress is saved on the way,
    // which costs car 1, the last one that may go.
    visit->openLink(garage->listConfigs().last().uri);
    ASSERT_TRUE(says(Texts::POPIN_SAVE_AUTO_TITLE));
    answer(Texts::POPIN_VALIDATE);
    // The parts are the same as before, so the link made without the server describes the whole
    // car.
    ASSERT_TRUE(visit->waitFor([&] { return core.currentVCD->vcdLine->vcdLine == mine; }));
    EXPECT_EQ(storedNames().size(), 12);
    EXPECT_FALSE(storedNames().contains("car 1"));
}

TEST_F(Garage, a_tap_beside_its_question_changes_nothing_and_loses_no_name) {
    show();
    ASSERT_TRUE(visit->tapModel("PETREL"));
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ASK_TITLE));
    visit->see("garage-ask");
    // Typed but not confirmed. The pop-in is closed by the tap beside it, and the next one has to
    // bring the name back.
    visit->find<IAirTextInput>()->setValue("Mine");
    visit->screen.tapBeside({5, 400});
    visit->rest(1000);
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentConfiguration->modelKey, "MIREN");
    EXPECT_TRUE(visit->shows(Step::CAR_FAMILIES_CHOOSER));
    visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
    // The car was neither saved nor given up, so saving it by hand asks as for a new one.
    ASSERT_TRUE(says(Texts::POPIN_TITLE));
    EXPECT_EQ(visit->find<IAirTextInput>()->value(), "Mine");
}

TEST_F(Garage, keeps_no_car_that_was_given_up_though_the_next_one_fails_to_open) {
    show();
    ASSERT_TRUE(visit->tapModel("PETREL"));
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ASK_TITLE));
    // The visitor has given the Miren up, but the next model fails to open. A restart at that
    // moment must not save the old car after all.
    visit->server.faults().set("initConfiguration", FaultKind::Error);
    answer(Texts::BUTTON_DISCARD);
    ASSERT_TRUE(visit->waitFor([&] { return static_cast<bool>(visit->find<AirPopInCoreView>()); }));
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(visit->shows(Step::B2C_HOME));
    EXPECT_EQ(storedNames(), QStringList());
}

TEST_F(Garage, keeps_the_car_before_a_link_takes_its_place) {
    show();
    const auto core = visit->get<IConfiguratorCoreModel>();
    const QString mine = core->currentVCD->vcdLine->vcdLine;
    // A link asks nothing first: the car is saved by itself, the message tells of it, and then the
    // link's car opens.
    visit->openLink();
    ASSERT_TRUE(says(Texts::POPIN_SAVE_AUTO_TITLE));
    answer(Texts::POPIN_VALIDATE);
    ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
    EXPECT_EQ(core->currentConfiguration->modelKey, "ARDISE");
    EXPECT_EQ(GarageService().getConfigs().configs.value(0).vcdLine, mine);
}

TEST_F(Garage, keeps_the_car_before_the_application_closes) {
    const VisitWindow window(visit);
    show();
    // Quitting goes through its own question, and only after the answer is the car written.
    visit->send<PopinQuitAppEvent>(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP);
    visit->rest(500);
    answer(PopinsBundleModel::QUITAPP_POPIN_VALIDATE);
    EXPECT_TRUE(visit->waitFor([&] { return storedNames().size() == 1; }));
}

TEST_F(Garage, keeps_the_choice_that_was_just_made_before_the_window_closes) {
    const VisitWindow window(visit);
    visit->start();
    ASSERT_TRUE(visit->shows(Step::B2C_MY_GARAGE));
    // Closes the window while the answer to a choice is still held back. Nothing may be written
    // before it comes, as the file would then lack that choice.
    const auto closeAfter = [&](const QString &code) {
        visit->hold("selectData");
        const auto criterion = make<DCriterion>();
        criterion->code = code;
        visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, criterion);
        ASSERT_TRUE(visit->isHeld());
        window.window->close();
        visit->rest(1000);
        EXPECT_EQ(storedNames(), QStringList());
        ASSERT_TRUE(visit->release());
        EXPECT_TRUE(visit->waitFor([&] { return storedNames().size() == 1; }));
    };
    closeAfter("ALARM");
    const QString withAlarm = GarageService().getConfigs().configs.value(0).vcdLine;
    EXPECT_TRUE(withAlarm.contains("ALARM"));

    // Empties the garage, so that the second round can again count from none to one.
    visit->get<GarageModel>()->deleteConfig(0);
    closeAfter("Z95A"); // which needs another level, and so a question
    // This choice can't be taken without an answer, so the car is kept as it was before, with the
    // alarm and nothing else.
    EXPECT_EQ(GarageService().getConfigs().configs.value(0).vcdLine, withAlarm);
}

TEST_F(Garage, a_closed_window_keeps_the_car_as_it_is_now_beside_the_one_that_is_being_saved) {
    const VisitWindow window(visit);
    show();
    const auto core = visit->get<IConfiguratorCoreModel>();
    for (const bool isSilent : {false, true}) {
        SCOPED_TRACE(isSilent ? "the server is silent" : "the server answers");
        ASSERT_TRUE(visit->choose(isSilent ? "CUIVRE" : "ALARM")); // a car whose link isn't known yet
        // Each round starts without stored cars; the model has to read again, or it would still
        // hold those of the first round.
        QFile::remove(path());
        visit->get<GarageModel>()->getConfigs();
        visit->hold("getSharedConfigurationUri");
        visit->send<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG);
        giveName("Mine");
        // The save of "Mine" still waits for its link when this choice changes the car, so on
        // closing there are two cars to keep.
        ASSERT_TRUE(visit->isHeld() && visit->choose(isSilent ? "LAGON" : "TOWBAR"));
        // In the second round the answer is never released, and the window has to end all the
        // same.
        EXPECT_TRUE(window.ends([&] {
            window.window->close();
            if (!isSilent) visit->server.release();
        }));
        const auto cars = GarageService().getConfigs().configs;
        ASSERT_EQ(cars.size(), 2);
        // The named entry comes first and the car as it was when the window closed second, with a
        // link of its own.
        EXPECT_EQ(cars[0].name, "Mine");
        EXPECT_EQ(cars[1].vcdLine, core->currentVCD->vcdLine->vcdLine);
        EXPECT_NE(cars[1].uri, cars[0].uri);
    }
}

TEST_F(Garage, a_closed_window_waits_for_no_choice_that_has_failed) {
    const VisitWindow window(visit);
    store(12);
    show();
    // The choice fails and is over, so closing has nothing to wait for.
    visit->server.faults().set("selectData", FaultKind::Error);
    const auto criterion = make<DCriterion>();
    criterion->code = "ALARM";
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, criterion);
    ASSERT_TRUE(says("nexil.application.popin.refusal.title"));
    const double closed = Clock::now();
    window.window->close();
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_MAX_ASK));
    // The time includes the 500 that says() rests, so the question has to come well before the
    // limit.
    EXPECT_LT(Clock::now() - closed, 2000);
    answer(Texts::POPIN_CANCEL);
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
}

TEST_F(Garage, when_full_keeps_the_window_open_until_the_visitor_has_decided) {
    const VisitWindow window(visit);
    store(12);
    show();
    window.window->close();
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_MAX_ASK));
    // Far longer than any answer takes: the question must still be there and not decide by itself.
    visit->rest(10000);
    answer(Texts::POPIN_CANCEL);
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
}

TEST_F(Garage, a_closed_window_that_cannot_keep_the_car_waits_for_the_visitor) {
    const VisitWindow window(visit);
    show();
    blockTheFile();
    window.window->close();
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_DESCRIPTION));
        // The application is still closing and shows one message, however long the visitor takes.
        visit->rest(10000);
        EXPECT_TRUE(isClosing() && visit->findAll<AirPopInCoreView>().size() == 1);
        // The first retry still finds the folder in the way and fails; for the second it is
        // removed, and the car gets saved.
        if (i) QDir(path()).removeRecursively();
        answer(Texts::BUTTON_RETRY);
    }
    EXPECT_EQ(storedNames().size(), 1);
}

TEST_F(Garage, when_full_holds_up_no_shutdown) {
    const VisitWindow window(visit);
    store(12);
    show();
    // Ends without a question, unlike a window that the visitor closes. The garage is full, so the
    // car in progress isn't kept and the twelve stay.
    EXPECT_TRUE(window.ends([&] { endApplication(*visit->context); }));
    EXPECT_EQ(storedNames().size(), 12);
}

TEST_F(Garage, keeps_the_car_of_a_closed_window_though_the_server_is_silent) {
    const VisitWindow window(visit);
    show();
    // No answer comes at all, which is neither an error nor a refusal, so the car has to be
    // written without waiting for one.
    visit->server.faults().set("getSharedConfigurationUri", FaultKind::Silent, 100);
    window.window->close();
    EXPECT_TRUE(visit->waitFor([&] { return storedNames().size() == 1; }));
}

TEST_F(Garage, when_full_lets_the_visitor_refuse_a_link) {
    store(12);
    show();
    visit->openLink();
    ASSERT_TRUE(says(Texts::POPIN_SAVE_ERROR_MAX_ASK));
    answer(Texts::POPIN_CANCEL);
    // The refused link has to be forgotten as well, or it would still be waiting to be shown.
    EXPECT_EQ(visit->get<IAirApplicationStateModel>()->uriToDisplay, "");
    EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentConfiguration->modelKey, "MIREN");
}

TEST_F(Garage, keeps_the_car_of_somebody_who_has_gone_and_forgets_him) {
    show();
    const auto core = visit->get<IConfiguratorCoreModel>();
    // Three places to leave the application at: the garage, home, and the options with a full
    // garage. The reset must bring each of them back to a fresh home.
    for (const Step step : {Step::B2C_MY_GARAGE, Step::B2C_HOME, Step::B2C_OPTIONS}) {
        SCOPED_TRACE(step.name().toStdString());
        const QString range = text(u"nexil.b2c.carchooser.title"_s);
        const bool isFull = step == Step::B2C_OPTIONS;
        // The reset of the round before has left no car, so a new one is opened and given a
        // choice.
        if (!core->currentConfiguration) ASSERT_TRUE(visit->openModel("MIREN") && visit->choose("LAGON"));
        ASSERT_TRUE(visit->goTo(step));
        // This and the price type are changed by hand, so the checks at the end can tell that the
        // reset has put them back.
        visit->get<FinanceModel>()->popInActivated = false;
        PriceHelper::currentPriceType = PriceType::HT;
        if (isFull) store(12);
        visit->get<GarageModel>()->getConfigs();
        // Makes sure that the title is there before the reset; otherwise its absence afterwards
        // would prove nothing.
        EXPECT_TRUE(isFull || visit->findText(range));
        visit->send<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createPopInMessageVo("His", "own"));
        if (step != Step::B2C_HOME)
            visit->send<AirVendorsModuleEvent>(AirVendorsModuleEvent::OPEN_VENDORS_MODULE);
        const auto hisHome = visit->find<B2CHomeView>(); // where he has left it there

        // The message that follows gets no answer here: the reset has to go on by itself, since
        // the visitor has gone.
        visit->get<ContextBus>()->dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
        ASSERT_TRUE(says(isFull ? Texts::POPIN_SAVE_ERROR_MAX : Texts::POPIN_SAVE_AUTO_TITLE));
        ASSERT_TRUE(visit->waitFor([&] { return !core->currentConfiguration; })) << "nobody answers";
        ASSERT_TRUE(visit->shows(Step::B2C_HOME));
        visit->rest(1000);
        // Home has to be built anew even where the visitor was already there, so that nothing he
        // left in the old view remains.
        EXPECT_NE(visit->find<B2CHomeView>(), hisHome);
        EXPECT_FALSE(visit->find<AirPopInCoreView>() || visit->find<IAirVendorManagerModule>());
        EXPECT_FALSE(visit->findText(text(u"nexil.b2c.header.backbutton"_s)) || visit->findText(range));
        EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().modelColor, AirColorConst::YELLOW);
        EXPECT_TRUE(visit->get<FinanceModel>()->popInActivated);
        EXPECT_EQ(PriceHelper::currentPriceType, core->initConfiguration()->pricingInfos->priceType);
        // With room the car is added to an empty garage; a full one keeps its twelve and the car
        // is lost.
        EXPECT_EQ(storedNames().size(), isFull ? 12 : 1);
        // The next round has to start without the car that this one has stored.
        QFile::remove(path());
    }
}
