/*
 * Gives the recap tests their start and their way of handling the page. start() opens a car, then
 * goes to the recap; on the way it installs two listeners, one that counts opened cars for open()
 * and one that passes each recap answer through alter before the page sees it. The other methods
 * find things by their words, scroll to them and read amounts from texts. A test that wants to
 * change the first answer sets alter before start().
 */
#pragma once

#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/b2c/recap/B2CRecapView.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "visit/Staff.h"

using demo::FaultKind;

// The recap of a car with a promotion, a pack, an accessory and things to look at.
struct RecapTest : testing::Test {
    void start(const QString &car = "ARDISE/LITTORAL/COUCHANTABYSSE/ROSE18/PACKVIGIE/GLASSROOF/BOOTLINER") {
        visit->start();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
        visit->context->moduleBus().addEventListener(
            ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
            Handler{visit,
                    [this](Event &event) {
                        ++openings;
                        // Ahead of the application's own listeners at 100, so that opening a car
                        // here does not set off what usually follows it.
                        event.stopImmediatePropagation();
                    }},
            false, 100);
        ASSERT_TRUE(open(car));
        visit->context->moduleBus().addEventListener(UpdateRecapEvent::UPDATE_RECAP_EVENT,
                                                     Handler{visit,
                                                             [this](UpdateRecapEvent &event) {
                                                                 ++answers;
                                                                 // Changes the answer in place before listeners of
                                                                 // the default priority read it. alter is looked up
                                                                 // at every answer, so a test may replace it at any
                                                                 // time.
                                                                 alter(*event.datas);
                                                             }},
                                                     false, 1);
        ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP));
    }
    // The path begins with the model: "MIREN/LITTORAL" gives the key "MIREN". The count is
    // compared with its former value, so an earlier car does not pass for this one.
    bool open(const QString &car) {
        const QString model = ConfiguratorVarsSingleton::getInstance().modelKey = car.section('/', 0, 0);
        visit->get<IConfigurationAMFDelegate>()->initConfigurationWithUri(model, "/c/" + car);
        return visit->waitFor([this, before = openings] { return openings > before; });
    }
    // The rest lets the page settle, since positions are read and tapped right after.
    bool showsTabs() {
        const bool isThere = visit->waitFor([&] { return bool(visit->find<RecapSummaryView>()); });
        visit->rest(700);
        return isThere;
    }
    // By its words; one that is off the screen is scrolled to first.
    void tap(const QString &words) {
        const auto text = visit->findText(words);
        ASSERT_TRUE(text) << qPrintable(words);
        // Brings the words to about 400 from the top: at 900 the page is scrolled by 500.
        if (const double y = text->localToGlobal({}).y(); y < 60 || y > 700) scrollBy(y - 400);
        visit->tap(text);
        visit->rest(1200);
    }
    void scrollBy(double way) {
        const auto scroll = visit->find<B2CRecapView>()->scroll();
        scroll->setCurrentScrollY(scroll->currentScrollY() + way);
        visit->rest(50);
    }
    bool comes(const QString &words) {
        const bool isThere = visit->waitFor([&] { return bool(visit->findText(words)); });
        visit->rest(600);
        return isThere;
    }
    // In whole pounds or euros; 0 for a text that is no amount.
    static int amount(const QString &text) {
        // Takes "£12,345.60" as 12345, the commas parting thousands. In "12 345,60 €" the comma
        // begins the cents, so what follows it is cut off before the spaces go, which gives 12345
        // too.
        static const QRegularExpression english("[£€](\\d[\\d,]*)");
        if (const auto found = english.match(text); found.hasMatch())
            return found.captured(1).remove(',').toInt();
        return text.contains(u'€')
                   ? text.section(u'€', 0, 0).section(',', 0, 0).remove(QRegularExpression("\\D")).toInt()
                   : 0;
    }
    // Adds up one amount for each text; texts without an amount add nothing.
    int sum(const Ref<IDisplayObject> &inside) {
        int total = 0;
        for (const QString &text : visit->texts(inside)) total += amount(text);
        return total;
    }
    Ref<IConfiguratorCoreModel> core() { return visit->get<IConfiguratorCoreModel>(); }

    Ref<Visit> visit = make<Visit>(VisitOptions{.module = "options"});
    std::function<void(DRecapData &)> alter = [](DRecapData &) {}; // the server's answer
    int answers = 0, openings = 0;
};
