/*
 * Takes the staff's vendor manager through simulated visits and checks what reaches vendors.xml,
 * what a later start reads back and what the user is told when something is refused. The tests
 * press, type and tap, then compare the vendors in the core model with the bytes on disk. The
 * temporary folder outlives the visits made on it, so a second start() within a test acts as a
 * restart.
 */
#include <QDir>

#include "configurator/air/component/vendor/AirListItemVendor.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "platform/device/Files.h"
#include "visit/Staff.h"

namespace {

constexpr auto STORAGE = Files::Folder::Storage;
const QString ADD = "nexil.preferences.button.addsaleman",
              VALIDATE = "nexil.preferences.form.button.validate";

class VendorManager : public testing::Test {
protected:
    // A new process on the same storage.
    void start(const QByteArray &file = {}, const QString &device = "desktop") {
        // Staff is built from the visit, so it goes first. Both are let go before the next Visit
        // is made on the same folder.
        staff.reset();
        visit = nullptr;
        visit = make<Visit>(VisitOptions{.device = device, .storage = folder.path()});
        // Files::write names the Storage folder but no path, so it comes after the construction
        // that is given folder.path(), and before visit->start(), which is to find the file. An
        // empty array leaves the disk as the last process left it.
        if (!file.isEmpty()) Files::write(STORAGE, "vendors.xml", file);
        visit->start();
        EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        staff.emplace(visit);
    }
    void open(const QByteArray &file = {}) {
        start(file);
        staff->openManager();
    }
    static QByteArray fileOf(int count) {
        QString vendors;
        for (int i = 1; i <= count; ++i)
            vendors += u"<vendor><id>%1</id><firstName>F</firstName><lastName>L%1</lastName>"
                       "<email>f@l.fr</email><ipn>p%1</ipn></vendor>"_s.arg(i);
        return ("<root><vendors>" + vendors + "</vendors></root>").toUtf8();
    }
    AirConfiguratorCoreModel &core() {
        return AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>());
    }
    QString names() {
        QStringList all;
        for (const auto &vendor : core().getVendorsFromSettings()) all << vendor->id + ':' + vendor->lastName;
        return all.join(' ');
    }

    QTemporaryDir folder;
    Ref<Visit> visit;
    std::optional<Staff> staff;
};

TEST_F(VendorManager, WhatIsTypedOnceIsThereAfterTheProcessHasGone) {
    open();
    EXPECT_EQ(Files::read(STORAGE, "vendors.xml"),
              R"(<?xml version="1.0" encoding="utf-8" ?><root><vendors></vendors><sorel></sorel></root>)");
    staff->press(ADD);
    staff->type(u"Le <b>Bœuf\t123 \tzoe@garage\t-"_s);
    staff->press(VALIDATE);
    EXPECT_EQ(names(), "");
    const auto errors =
        visit->texts().filter(ConfiguratorBundleUtil::getString("nexil.recap.brochure.send.error.empty"));
    EXPECT_EQ(errors.size(), 2) << "first name and staff identifier";

    // Typing goes on in the refused form: "123 " gains "Zoë" and "-" gains "p7". In the comment,
    // "]]>" would end a CDATA section and "%2" is a QString::arg placeholder, so both test that
    // text is stored as it was typed.
    staff->type(u"Zoë\t.paris\tp7\ta]]>b\n& %2"_s);
    staff->press(VALIDATE);
    EXPECT_TRUE(visit->findText(u"123 Zoë Le <b>Bœuf"_s));
    EXPECT_TRUE(Files::readText(STORAGE, "vendors.xml").contains(u"123 Zoë"_s))
        << "a killed process says no goodbye";
    staff->type("A&B\n");
    EXPECT_FALSE(visit->find<AirVendorManagerModule>());

    start();
    ASSERT_EQ(names(), u"1:Le <b>Bœuf"_s);
    EXPECT_EQ(core().getVendorsFromSettings()[0]->comment, "a]]>b\n& %2");
    EXPECT_EQ(core().getVendorsFromSettings()[0]->ipn, "-p7");
    EXPECT_EQ(core().codeSorel, "A&B");
}

TEST_F(VendorManager, AnOverwrittenDealerCodeOutlastsAVisitToTheForm) {
    open("<root><vendors></vendors><sorel>old</sorel></root>");
    staff->type("new");
    staff->press(ADD);
    staff->press("nexil.preferences.form.button.cancel");
    staff->press("nexil.preferences.sorelcode.save");
    EXPECT_EQ(core().codeSorel, "new");
}

TEST_F(VendorManager, EditsInPlaceAndDeletesOnlyWhenConfirmed) {
    open(fileOf(3));
    staff->openManager();
    EXPECT_EQ(visit->findAll<AirVendorManagerModule>().size(), 1);
    visit->tap(visit->findAll<AirListItemVendor>()[2]);
    visit->rest(1600);
    staff->type("x");
    staff->press(VALIDATE);
    // "cancel" comes first, so the check of the names at the top of the second round proves that
    // it deleted nothing.
    for (const char *answer : {"cancel", "confirm"}) {
        EXPECT_EQ(names(), "1:L1 2:L2 3:L3x");
        const QRectF row = visit->findAll<AirListItemVendor>()[1]->getBounds(visit->screen.stage);
        visit->screen.tap({row.right() - 30, row.center().y()});
        visit->rest(800);
        EXPECT_TRUE(visit->findText("F L2", visit->find<AirPopInCoreView>()));
        staff->press(u"nexil.application.popin.controls."_s + answer);
    }
    EXPECT_EQ(visit->findAll<AirListItemVendor>().size(), 2);
    start();
    // L3x had id 3 before the deletion and has 2 after the restart: ids follow the place in the
    // list and are no lasting keys.
    EXPECT_EQ(names(), "1:L1 2:L3x");
}

TEST_F(VendorManager, OneTooManyIsRefused) {
    open(fileOf(12));
    staff->press(ADD);
    EXPECT_FALSE(visit->find<AirVendorEditView>());
    ASSERT_EQ(visit->popIns.size(), 1);
    EXPECT_TRUE(visit->popIns[0]->message.contains("10"));
    EXPECT_FALSE(visit->get<AirVendorsModel>()->addVendor(make<AirRecapVendorVo>()));
    EXPECT_EQ(core().getVendorsFromSettings().size(), 10);

    visit->get<AirVendorsModel>()->setSOREL("A1");
    EXPECT_EQ(Files::read(STORAGE, "vendors.damaged-1.xml"), fileOf(12)) << "the two that were not read";
}

TEST_F(VendorManager, ADamagedFileIsSetAsideAndWhatIsWholeInItStays) {
    // Of the 30 bytes cut off, 26 are the closing vendor, vendors and root tags and 4 belong to
    // "</ipn>", so vendor 3 is incomplete and is dropped. Vendor 2 has a control character for its
    // id, yet comes back as 2.
    const QByteArray damaged[] = {"<root><sorel>A&amp;B</sorel><vendors>" +
                                      fileOf(3).replace("<id>2", "<id>\x01").chopped(30),
                                  "<html/>"};
    start(damaged[0]);
    EXPECT_EQ(core().codeSorel, "A&B");
    start();
    EXPECT_EQ(names(), "1:L1 2:L2");
    start(damaged[1]);
    const auto pasted = make<AirRecapVendorVo>();
    // The literal is split because a hex escape takes in every hex digit that follows, the B
    // included. XML 1.0 does not allow this character, and the name is read back without it.
    pasted->lastName = "A\x0b"
                       "B";
    visit->get<AirVendorsModel>()->addVendor(pasted);
    start();
    EXPECT_EQ(names(), "1:AB");
    EXPECT_EQ(Files::read(STORAGE, "vendors.damaged-1.xml"), damaged[0]);
    EXPECT_EQ(Files::read(STORAGE, "vendors.damaged-2.xml"), damaged[1]);
}

TEST_F(VendorManager, AFailedWriteIsTold) {
    open();
    Files::remove(STORAGE, "vendors.xml");
    // A folder with something in it cannot be replaced by a file of the same name, so the save has
    // to fail.
    ASSERT_TRUE(QDir(folder.path()).mkpath("vendors.xml/in-the-way"));
    staff->press("nexil.preferences.sorelcode.save");
    ASSERT_EQ(visit->popIns.size(), 1);
    EXPECT_EQ(visit->popIns[0]->title, ConfiguratorBundleUtil::getString("nexil.preferences.notSaved.title"));
}

TEST_F(VendorManager, IosHasNone) {
    start({}, "ios-tablet");
    staff->openManager();
    EXPECT_FALSE(visit->find<AirVendorManagerModule>());
    EXPECT_FALSE(Files::exists(STORAGE, "vendors.xml"));
}

} // namespace
