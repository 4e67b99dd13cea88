#include <gtest/gtest.h>

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/options/AirOptionsPopinMultimediaView.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "visit/Visit.h"

namespace {

struct OptionsTest : testing::Test {
    void open(QSize size = {1024, 768}, const QString &device = u"desktop"_s) {
        visit =
            make<Visit>(VisitOptions{.size = size, .device = device, .module = "options", .model = "ARDISE"});
        visit->start();
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
        ConfiguratorVarsSingleton::getInstance().financeActivated = false;
        visit->context->moduleBus().addEventListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                                     Handler{visit, [this] { ++tunnelsEnded; }});
    }
    Ref<AirGridVisualItem> cell(const QString &code) {
        for (const auto &each : visit->findAll<AirGridVisualItem>(visit->find<AirOptionsView>()))
            if (each->code() == code && each->parent()->isVisible()) return each;
        return {};
    }
    QPointF pictureOf(const QString &code) { return cell(code)->localToGlobal({40, 40}); }
    void tapName(const QString &code) {
        visit->screen.tap(cell(code)->localToGlobal({40, cell(code)->height() - 30}));
    }
    void go(const QString &id) { // a tab or a family
        for (const auto &button : visit->findAll<IAirButtonText>(visit->find<AirOptionsHeaderView>()))
            if (button->type() == id) return visit->tap(button);
        FAIL() << "no " << id.toStdString();
    }
    template <class View> bool opens() {
        if (!visit->waitFor([&] { return bool(visit->find<View>()); })) return false;
        visit->rest(900);
        return true;
    }
    void answer(const QString &type) {
        for (const auto &button : visit->findAll<IAirButtonText>())
            if (button->type() == type) visit->tap(button);
        visit->rest(400);
    }
    bool tunnelsEnd(int count) {
        return visit->waitFor([&] { return tunnelsEnded >= count; });
    }
    QStringList cart() {
        QStringList codes;
        const auto cart = visit->get<IConfiguratorCoreModel>()->currentCart;
        for (const auto &option : cart->options) codes << option->code;
        for (const auto &pack : cart->packs) codes << pack->code;
        codes.sort();
        return codes;
    }

    int tunnelsEnded = 0;
    Ref<Visit> visit;
};

TEST_F(OptionsTest, Pictures) {
    for (const auto &[size, device] : {std::pair{QSize(1024, 768), "desktop"},
                                       {QSize(1920, 1080), "desktop"},
                                       {QSize(1920, 1200), "android-tablet"}}) {
        visit = nullptr;
        open(size, device);
        visit->rest(1500);
        visit->see("options");
        go("SAFETY");
        visit->rest(800);
        visit->see("options-family");
        go("PACKS");
        visit->rest(800);
        visit->see("options-packs");
        tapName("PACKFAMILLE");
        ASSERT_TRUE(opens<AirOptionsPopinMultimediaView>());
        visit->see("options-sheet");
        answer(AirPopInControlsVO::CANCEL);
        go("ACCESSORIES");
        visit->rest(800);
        visit->see("options-accessories");
        visit->screen.tap(pictureOf("ROOFBOX"));
        ASSERT_TRUE(opens<AirPopInImpliedTemplateView>());
        visit->see("options-implied");
    }
}

} // namespace
