/*
 * Checks the footer price panel, the promotion pop-in and the trim chooser by what a reader would
 * see. The Prices fixture fills their value objects with sample texts and puts a widget on the top
 * layer of a RootScreen. The tests then search the display tree for visible texts and widgets, tap
 * what they find, and give a widget new data to see that nothing old remains. PriceHelper's static
 * state is set again for each test.
 */
#include "configurator/air/component/expand/AirExpandContainerBanner.h"
#include "configurator/air/component/price/AirFooterPrice.h"
#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/popin/PromoPopIn.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "visit/RootScreen.h"

// The widgets that show prices, alone on a small and on a large stage, with long names.
namespace {

using Css = AirB2CStyles;
constexpr QRgb ACCENT = 0x2F6F8F, GREY = AirColorConst::GREY_MEDIUM;
// The angle brackets are part of the name. Unless escaped, or shown as plain text, <Hybride> would
// be taken for a tag and vanish, so the tests look for it literally.
const QString LONG_NAME =
    "Grand Cap Signature Édition Anniversaire <Hybride> rechargeable 4x4 sept places, toit panoramique";

struct Prices : testing::TestWithParam<QSize> {
    Prices() {
        // These are statics that outlive a test, so each one starts from fresh format data and the
        // same price type.
        PriceHelper::priceFormatInfos = make<DPriceFormatInfos>();
        PriceHelper::currentPriceType = PriceType::TTC;
    }

    // The widget joins the layer before the caller initialises it. Its x is scaled with the stage,
    // while y is taken as given.
    template <class T> Ref<T> put(double y) {
        const auto widget = make<T>();
        root->root->topLayer()->addChild(widget);
        widget->setX(toInt(byWidth(90)));
        widget->setY(y);
        return widget;
    }
    // Walks the tree depth first, a parent before its children and siblings in display order, so
    // first() gives the earliest match. It goes on below a match too.
    template <class T> static QList<Ref<T>> all(const Ref<IDisplayObject> &object) {
        QList<Ref<T>> found;
        // A hidden object hides its whole branch, so a widget that is merely switched off counts
        // as absent.
        if (!object->isVisible()) return found;
        if (const auto one = object.as<T>()) found << one;
        for (const auto &child : object->displayObject().children()) found << all<T>(child);
        return found;
    }
    // Gives the first visible field that contains the words, or a null reference. The tests use
    // that null as the answer "not shown", so dereference the result only where the text must be
    // there.
    static Ref<TextField> text(const Ref<IDisplayObject> &inside, const QString &words) {
        for (const auto &field : all<TextField>(inside))
            if (field->text().contains(words)) return field;
        return {};
    }
    // The bounds are in the object's own coordinates and are turned into stage coordinates here.
    // No frames run afterwards; a test that needs them asks for them.
    void tap(const Ref<IDisplayObject> &object) {
        screen.tap(object->localToGlobal(object->getBounds().center()));
    }
    void see(const QString &name) { screen.save(u"%1-%2"_s.arg(name).arg(GetParam().width())); }

    // No letters of two texts meet.
    void expectApart(const Ref<IDisplayObject> &widget) {
        // Holds the letters seen so far; comparing each new field with these covers each pair
        // once.
        QList<QRectF> taken;
        for (const auto &field : all<TextField>(widget)) {
            // A blank field has no letters to collide with, wherever it lies.
            if (field->text().trimmed().isEmpty()) continue;
            // Letters start inside the field's gutter. Stage coordinates make fields with
            // different parents comparable.
            const QPointF corner = field->localToGlobal({TextField::GUTTER, TextField::GUTTER});
            const QRectF letters =
                QRectF(corner, QSizeF(field->textWidth(), field->textHeight())).adjusted(0, 3, 0, -3);
            for (const QRectF &other : taken)
                EXPECT_FALSE(letters.intersects(other)) << field->text().toStdString();
            taken << letters;
        }
    }

    // The first entry of each style stays empty because the words come from data().
    static Ref<FooterPriceThemeVO> theme() {
        const auto theme = make<FooterPriceThemeVO>();
        theme->borderColor = GREY;
        theme->modelNameStyle = {{}, Css::FOOTER_PRICE_MODEL, ACCENT};
        theme->priceStyle = {{}, Css::FOOTER_PRICE_PRICE, ACCENT};
        theme->financementStyle = {{}, Css::FOOTER_PRICE_FINANCEMENT_PRICE, ACCENT};
        theme->equipMotorStyle = {{}, Css::FOOTER_PRICE_EQUIP_MOTOR, 0};
        theme->legalStyle = theme->taxStyle = theme->financementUpperTextStyle =
            theme->financementTitleStyle = theme->financementLegalStyle =
                theme->buttonMoreStyle = {{}, Css::FOOTER_PRICE_LEGAL, 0};
        return theme;
    }
    // The amounts agree with each other: 123 490 less 1 500 is 121 990. The two flags are
    // separate: an offer may be available without its amounts being visible yet. An empty monthly
    // amount means no financing.
    static Ref<FooterPriceDataVO> data(bool promoAvailable, bool promoVisible, const QString &monthly) {
        const auto data = make<FooterPriceDataVO>();
        data->modelName = "Corvane Ondelle Break";
        data->equipMotor = LONG_NAME;
        data->price = "121 990,00 €";
        data->tax = "incl. VAT";
        data->financement = monthly;
        data->financementUpperText = "Or from";
        data->financementByMonth = "/month";
        data->financementTitle = "My financing";
        data->legal = "Legal notice";
        data->financementLegal = "Terms of the offer";
        data->promoAvailable = promoAvailable;
        data->promoVisible = promoVisible;
        data->labelInfoPriceButton = "Current offer";
        data->labelPricePromo = "Offer price";
        data->priceWithoutPromo = "123 490,00 €";
        data->promoValue = "1 500,00 €";
        return data;
    }

    // Makes one row of the chooser. The title begins with the id, so that rows can be told apart,
    // and lines sets how many details follow; with 0 there are none.
    static Ref<ExpandContainerListItemVO> item(const QString &id, const QString &price, int lines) {
        const auto item = make<ExpandContainerListItemVO>();
        item->id = id;
        item->titleText = {id + ' ' + LONG_NAME.toHtmlEscaped(), Css::EXPAND_CONTAINER_LIST_ITEM_TITLE, GREY};
        item->priceText = {price, Css::EXPAND_CONTAINER_LIST_ITEM_PRICE, ACCENT};
        item->monthPrice = {{}, Css::EXPAND_CONTAINER_LIST_ITEM_FINANCEMENT, GREY};
        item->legalsButton = {"Terms", Css::FOOTER_PRICE_LEGAL, GREY};
        item->promoText = {"Offer", Css::FOOTER_PRICE_LEGAL, AirColorConst::WHITE};
        item->buttonText = "Choose";
        const auto bullet =
            MortiseAssetsManager::getInstance().getBitmapDataById("ExpandContainerListItemBullet");
        for (int line = 0; line < lines; ++line)
            item->details << ItemDetailDataVO{bullet,
                                              {LONG_NAME.left(20 + 5 * line).toHtmlEscaped(),
                                               Css::EXPAND_CONTAINER_LIST_ITEM_DETAIL, GREY}};
        return item;
    }
    // The value object stays reachable through banner->vo(), and the tests change its list there
    // before they call updateList().
    Ref<AirExpandContainerBanner> chooser(const ExpandContainerListVO::Items &items) {
        const auto vo = make<ExpandContainerBannerVO>();
        vo->titleText = {"Choose your trim level", Css::EXPAND_CONTAINER_BANNER_TITLE, {}};
        vo->modifyText = {"Change", Css::EXPAND_CONTAINER_MODIFY_BUTTON, GREY};
        vo->legalsText = {"Terms", Css::FOOTER_PRICE_LEGAL, GREY};
        vo->listVo = make<ExpandContainerListVO>();
        vo->listVo->titleText = {"Which is you?", Css::EXPAND_CONTAINER_LIST_TITLE, {}};
        vo->listVo->moreButtonText = "Show the others";
        vo->listVo->items = items;
        const auto banner = put<AirExpandContainerBanner>(10);
        banner->init(toInt(byWidth(840)), toInt(byHeight(200)), vo);
        return banner;
    }

    // Declared before screen, which refers into it.
    const Ref<RootScreen> root = make<RootScreen>(GetParam());
    support::Screen &screen = root->screen;
};

INSTANTIATE_TEST_SUITE_P(Stages, Prices, testing::Values(QSize(1024, 768), QSize(1920, 1080)));

} // namespace

TEST_P(Prices, TheFooterKeepsItsTextsApartAndLeadsToThePromotion) {
    PriceHelper::currentPriceType = PriceType::TTC;
    // No offer with and without financing, then an offer announced, then an offer shown.
    const struct {
        bool available, visible;
        QString monthly;
    } cases[] = {
        {false, false, ""}, {false, false, "1 249 €"}, {true, false, "1 249 €"}, {true, true, "1 249 €"}};
    double y = 20;
    for (const auto &one : cases) {
        const auto panel = put<AirFooterPrice>(y);
        panel->init(toInt(byWidth(845)), data(one.available, one.visible, one.monthly), theme());
        // Stacks the panels 30 pixels apart by their real heights, so one picture holds all four.
        y += panel->height() + 30;
        expectApart(panel);
        EXPECT_TRUE(text(panel, "<Hybride>"));
        EXPECT_EQ(static_cast<bool>(text(panel, "/month")), !one.monthly.isEmpty());
        // The button that announces the offer gives way once the offer itself is shown.
        EXPECT_EQ(static_cast<bool>(text(panel, "Current offer")), one.available && !one.visible);
        EXPECT_EQ(static_cast<bool>(text(panel, "123 490")), one.visible);
        EXPECT_EQ(static_cast<bool>(text(panel, "Terms of the offer")), one.visible);
        EXPECT_EQ(text(panel, "incl. VAT")->numLines(), 1);

        int asked = 0;
        panel->infoPriceClickedSignal().add(Handler{panel, [&] { ++asked; }});
        tap(text(panel, "121 990"));
        // A tap on the price is reported once if there is an offer and not at all otherwise; the
        // flag compares as 1 or 0.
        EXPECT_EQ(asked, one.available);
    }
    see("footer-price");
}

// One panel goes through several sets of data, so a field that is not cleared or hidden shows up
// as a leftover.
TEST_P(Prices, TheFooterKeepsNothingOfAnEarlierVersion) {
    const auto panel = put<AirFooterPrice>(20);
    panel->init(600, data(true, true, "249 €"), theme());
    const auto next = data(false, false, "");
    // Neither a lone non-breaking space nor "N-C" is a notice to show: both must leave the place
    // empty, as an empty text would.
    next->legal = "&nbsp;";
    next->financementLegal = "N-C";
    panel->setFooterPriceVo(next);
    panel->updateTheme();
    panel->validate();
    for (const char *gone : {"123 490", "Legal notice", "Terms", "N-C", "249"})
        EXPECT_FALSE(text(panel, gone)) << gone;

    // What the previous data hid has to come back, again on a single line.
    panel->setFooterPriceVo(data(false, false, "249 €"));
    panel->updateTheme();
    EXPECT_EQ(text(panel, "Legal notice")->numLines(), 1);
    // The data just set has a monthly amount, and applying a theme after the reset must not bring
    // it back.
    panel->resetFinancement();
    panel->updateTheme(theme(), true);
    EXPECT_FALSE(text(panel, "249"));

    const auto silent = data(true, true, "");
    // The offer is still flagged as visible; without amounts, its two labels must go as well.
    silent->priceWithoutPromo = silent->promoValue = "";
    panel->setFooterPriceVo(silent);
    panel->updateTheme();
    for (const QString &label :
         {AirPromotionBundleConst::LABEL_WITHOUT_PROMO, AirPromotionBundleConst::LABEL_PROMO})
        EXPECT_FALSE(text(panel, ConfiguratorBundleUtil::getString(label))) << "without its amount";
}

// With a one-letter model name the price moves left and leaves room beside it. The terms, 12 times
// 17 characters, should widen into that room yet stay inside the 500 pixels given to init().
TEST_P(Prices, TheTermsOfAnOfferTakeTheRoomOfAPriceThatMovedLeft) {
    const auto offer = data(false, false, "1 249 €");
    offer->modelName = "A";
    offer->financementTitle = {}; // or it would lead to them
    offer->financementLegal = QString("Terms of a loan. ").repeated(12);
    const auto panel = put<AirFooterPrice>(20);
    panel->init(500, offer, theme());
    const auto terms = text(panel, "Terms of a loan");
    // Starting at 229, for example, the field can be up to 271 wide before it passes 500, which
    // leaves room for the 250 asked for next.
    ASSERT_LT(terms->x(), 230);
    EXPECT_GT(terms->width(), 250);
    EXPECT_LE(terms->x() + terms->width(), 500);
}

TEST_P(Prices, LongTermsOfAPromotionScrollInTheirPopIn) {
    // The same request comes first with a plain AirPopInVO and then with the promotion's own data;
    // after both, exactly one promotion view may be visible.
    root->send<AirPopInEvent>(AirPopInEvent::SHOW_PROMO, make<AirPopInVO>());
    const auto vo = make<AirPopInPromoVO>();
    vo->title = LONG_NAME.toHtmlEscaped();
    vo->promoVisible = true;
    vo->priceValue = "21 990 €";
    vo->priceWithoutPromoValue = "23 490 €";
    vo->promoValue = "1 500 €";
    // About 10 800 characters, far more than either stage can show at once, so there is something
    // to scroll.
    vo->legalValue =
        QString("For any new car ordered by a private customer at participating dealers. ").repeated(150);
    root->send<AirPopInEvent>(AirPopInEvent::SHOW_PROMO, vo);
    screen.frames(30);
    const auto popIns = all<AirPopInPromoTemplateView>(root->root);
    ASSERT_EQ(popIns.size(), 1);
    see("promotion");

    const auto scroll = all<IAirScrollable>(popIns.first()).first();
    const QPointF middle(GetParam().width() / 2.0, GetParam().height() / 2.0);
    screen.input->wheel(middle, -1);
    screen.frames(30);
    const double afterWheel = scroll->containerY();
    // The content moves up as one scrolls down, so containerY falls below 0; dragging the finger
    // 100 pixels down raises it again.
    EXPECT_LT(afterWheel, 0);
    screen.drag(middle, middle + QPointF(0, 100));
    EXPECT_GT(scroll->containerY(), afterWheel);
}

// Three signals write into one list, so its final text proves which of them fired, in what order
// and how often.
TEST_P(Prices, AChooserOpensIntoItsRowsAndClosesFromAnywhere) {
    const auto first = item("A", "From 121 990,00 € incl. VAT", 11), second = item("B", "From 2 €", 7);
    first->promoAvailable = true;
    const auto banner = chooser({first, second});
    const double closed = banner->height();
    QStringList told;
    banner->bannerClickedSignal().add(Handler{banner, [&] { told << "banner"; }});
    banner->itemSelectedSignal().add(
        Handler{banner, [&](const Ref<ExpandContainerListItemVO> &one) { told << one->id; }});
    banner->itemClickedPromoSignal().add(Handler{banner, [&] { told << "promotion"; }});
    tap(text(banner, "Choose your"));

    banner->open();
    screen.frames(10);
    // The title is tapped again while the banner opens. This adds no second "banner" to the list
    // checked below.
    tap(text(banner, "Choose your"));
    banner->updatePricesForItem("A", {}, "or 1 249,00 € a month"); // the row grows on the way
    screen.frames(30);
    const auto list = all<ExpandContainerList>(banner).first();
    // Open, the banner is as much taller as the list exceeds the closed height given to init(): a
    // list of 900 over a height of 200 adds 700. One pixel is allowed for rounding.
    EXPECT_NEAR(banner->height() - closed, list->height() - toInt(byHeight(200)), 1);
    expectApart(list);
    see("chooser-open");
    tap(all<IAirButtonText>(list).first());
    tap(all<IAirPromoTagLabel>(list).first());
    EXPECT_EQ(told.join(' '), "banner A promotion");

    // The selection is a clone, so it is not the same object as the item in the list.
    banner->vo()->listVo->selectedItem = first->clone();
    banner->updateList(banner->vo()->listVo);
    // Each movement is cut off after 5 frames by the opposite one. Whatever height that leaves
    // midway, the last close must end at exactly the height from before the first opening.
    banner->close();
    screen.frames(5);
    banner->open();
    screen.frames(5);
    banner->close();
    screen.frames(40);
    EXPECT_EQ(banner->height(), closed);
    see("chooser-closed");
}

// Two rows shrink to one. The row that remains may show nothing of C or A: no price, monthly
// amount, terms or offer.
TEST_P(Prices, ARowUsedAgainKeepsNothingOfItsLastChoice) {
    const auto priced = item("A", "From 1 €", 3);
    priced->monthPrice.label = "or 9 € a month";
    priced->financeOffer = make<FinanceOffer>();
    priced->promoAvailable = true;
    const auto banner = chooser({item("C", "From 3 €", 0), priced});
    banner->vo()->listVo->items = {item("B", "", 0)};
    banner->updateList(banner->vo()->listVo);
    // A is no longer in the list, so its new price must not land in B's row.
    banner->updatePricesForItem("A", "From 4 €", {});

    const auto rows = all<ExpandContainerListItem>(banner);
    ASSERT_EQ(rows.size(), 1);
    QStringList shown;
    for (const auto &field : all<TextField>(rows.first()))
        if (!field->text().isEmpty()) shown << field->text();
    // B shows just its title and button, although item() gave it labels for the terms and the
    // offer: it has neither a finance offer nor a promotion.
    EXPECT_EQ(shown, (QStringList{"B " + LONG_NAME, "Choose"}));
}
