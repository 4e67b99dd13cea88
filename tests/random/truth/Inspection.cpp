/*
 * Holds the application's cart, prices and visible views against the Truth and writes down each
 * disagreement as a sentence. The constructor does the whole work in one pass: the see methods
 * read one place after another, hand lists of codes to compare() and single texts to expect(), or
 * word a difference themselves. Parts that aren't on the screen are passed over, so what is
 * compared depends on the step that is open. Nothing here taps, waits or answers, so the caller
 * must let the application settle first, and the Truth must already have its model, which is read
 * without a test.
 */
#include "random/truth/Inspection.h"

#include "configurator/air/component/bar/IAirHorizontalButtonBar.h"
#include "configurator/air/component/checkbox/AirCheckBoxGroup.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/b2c/electric/AirElvoGridList.h"
#include "configurator/b2c/equipmentmotor/ChooserModels.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "visit/LevelStep.h"

using demo::Kind;
using demo::State;

namespace {

const QList<Kind> LOOK{Kind::Colour,   Kind::Rim,      Kind::Upholstery,
                       Kind::Exterior, Kind::Interior, Kind::Universe};

// The kind's number is the index, so the names must stand in the order of demo::Kind. A kind added
// there needs a name here, or the read goes past the end.
QString nameOf(Kind kind) {
    static const char *const names[] = {
        "level",  "motor",    "filters", "colour",      "rims",  "upholstery",      "outside",
        "inside", "universe", "options", "accessories", "packs", "rental services", "cash services"};
    return QString::fromLatin1(names[int(kind)]);
}

QStringList codesOf(const List<DCriterion> &criteria) {
    QStringList codes;
    for (const auto &criterion : criteria) codes << criterion->code;
    return codes;
}

// An empty side is worded too, so a difference can read "rims: the cart's visualizations has
// nothing, the rules say R1".
QString listed(const QStringList &codes) { return codes.isEmpty() ? u"nothing"_s : codes.join(u", "_s); }

} // namespace

Inspection::Inspection(const Ref<FramedVisit> &visit, const Ref<Truth> &truth)
    : m_visit(visit)
    , m_truth(truth) {
    seeCart();
    seePrice();
    seeChoices();
    seeCells();
    seeLevels();
    seeTicks();
    seeServices();
    seeRecap();
    seeLeads();
}

// Strikes out pairs, so order doesn't matter but number does. Found A, A, B against expected A, B,
// C leaves one A found and C expected, and both are told. The loop walks over a copy, since found
// loses entries meanwhile.
void Inspection::compare(const QString &place, QStringList found, QStringList expected) {
    for (const QString &code : QStringList(found))
        if (expected.removeOne(code)) found.removeOne(code);
    QMap<QString, std::pair<QStringList, QStringList>> byKind;
    const auto kindOf = [this](const QString &code) {
        const auto *item = m_truth->item(code);
        return item ? nameOf(item->kind) : u"unknown"_s;
    };
    for (const QString &code : found) byKind[kindOf(code)].first << code;
    for (const QString &code : expected) byKind[kindOf(code)].second << code;
    for (const auto &[kind, codes] : byKind.asKeyValueRange())
        differences << u"%1: %2 has %3, the rules say %4"_s.arg(kind, place, listed(codes.first),
                                                                listed(codes.second));
}

void Inspection::expect(const QString &place, const QString &found, const QString &expected) {
    if (found != expected) differences << u"%1 says %2, the rules say %3"_s.arg(place, found, expected);
}

void Inspection::seeCart() {
    const CartVO &cart = *m_visit->core().currentCart;
    const auto one = [](const Ref<DCriterion> &criterion) {
        return criterion ? QStringList{criterion->code} : QStringList();
    };
    const auto compareList = [&](const QString &name, const QStringList &found, const QList<Kind> &kinds) {
        compare(u"the cart's "_s + name, found, m_truth->chosen(kinds));
    };
    compareList(u"equipmentLevel"_s, one(cart.equipmentLevel), {Kind::Level});
    compareList(u"motor"_s, one(cart.motor), {Kind::Motor});
    compareList(u"options"_s, codesOf(cart.options), {Kind::Option, Kind::Accessory});
    compareList(u"packs"_s, codesOf(cart.packs), {Kind::Pack});
    compareList(u"visualizations"_s, codesOf(cart.visualizations), LOOK);
    compareList(u"serviceBaremeObjectsRental"_s, codesOf(cart.serviceBaremeObjectsRental), {Kind::Rental});
    compareList(u"serviceBaremeObjectsCash"_s, codesOf(cart.serviceBaremeObjectsCash), {Kind::Cash});
    compareList(u"technicalCriteria"_s,
                codesOf(cart.technicalCriteria) + codesOf(cart.technicalCriteriaEquip), {Kind::Technical});

    // What came along with something else stands apart from what was chosen, and of it just the
    // extras with a price above zero are expected.
    compare(u"the cart's implied"_s, codesOf(cart.implied), m_truth->impliedExtras());

    QStringList asked;
    for (const QString &code : m_visit->core().currentConfiguration->selectedCriteria) asked << code;
    compare(u"the next request"_s, asked, m_truth->car().chosen);
}

void Inspection::seePrice() {
    const QString total = m_truth->total();
    expect(u"the version"_s, PriceHelper::getPrice(m_visit->core().currentVCD->VCDPrice->price), total);
    const auto footer = m_visit->footer();
    if (footer && footer->footerPrice()->parent() && !m_visit->findText(total, footer->footerPrice()))
        differences << u"the footer says %1, the rules say %2"_s.arg(
            m_visit->texts(footer->footerPrice()).join(u'|'), total);
}

void Inspection::seeChoices() {
    const bool isFinanced = m_visit->core().currentCart->financed();
    const QStringList expected = m_truth->car().chosen + m_truth->impliedExtras();
    // isFinanced counts as 1 in the sum, because the financing is one more entry: five chosen, one
    // implied extra and a financing make 7.
    if (const auto tab = m_visit->tab())
        expect(u"the tab of \"My choices\""_s, QString::number(tab->nbItem()),
               QString::number(expected.size() + isFinanced));
    if (!m_visit->timeline()) return;
    QStringList rows;
    for (const auto &row : m_visit->findAll<AirGridVisualItem>(m_visit->timeline())) {
        // A row may carry the model's code in front of its own. If the full code isn't known, as
        // many characters as the model's code has are cut off: for a model AB12, AB12XY becomes
        // XY.
        const QString code =
            m_truth->item(row->code()) ? row->code() : row->code().mid(m_truth->car().model->code.size());
        const auto *item = m_truth->item(code);
        if (!item) continue; // the financing
        rows << code;
        // Rims and universes aren't asked for a price, even where they count as extras.
        const bool hasPrice =
            item->isTariff() || (item->isExtra() && item->kind != Kind::Rim && item->kind != Kind::Universe);
        if (hasPrice && !m_visit->findText(m_truth->sum({code}), row))
            differences << u"the row of %1 in \"My choices\" reads %2, the rules say %3"_s.arg(
                code, m_visit->texts(row).join(u'|'), m_truth->sum({code}));
    }
    compare(u"\"My choices\""_s, rows, expected);
}

// Of the options and of the lists beside the car.
void Inspection::seeCells() {
    for (const auto &cell : m_visit->findAll<AirGridVisualItem>()) {
        const auto *item = m_truth->item(cell->code());
        // Rows of the open "My choices" have the same type as the cells, and seeChoices() has
        // dealt with them.
        const bool isInChoices = m_visit->timeline() && m_visit->timeline()->contains(cell);
        if (!item || isInChoices || !Visit::isSeen(cell)) continue;
        // The application's own helper turns the Truth's state into the look of a cell. What is
        // tested is thus the state the cell was given, not the helper's translation.
        const auto expected = AirStateHelper::getGridItemState(demo::toRecord(m_truth->stateOf(item->code)),
                                                               item->kind == Kind::Universe);
        expect(u"the cell of "_s + item->code, cell->state().name(), expected.name());
    }
}

void Inspection::seeLevels() {
    const LevelStep step(m_visit);
    if (!step.view()) return;
    const auto seeChooser = [&](const LevelStep::Chooser &chooser, Kind kind) {
        QStringList shown, expected, marked, chosen;
        const auto list = chooser->banner()->vo()->listVo;
        // The list shows one part of the items at a time: those that are forbidden, or all the
        // others. A chooser without a list counts as showing the others.
        const bool showsForbidden = list && list->state == ChooserModel::LIST_SATE_FORBIDDEN;
        for (const auto &item : m_truth->car().model->items) {
            if (item.kind != kind) continue;
            if ((m_truth->stateOf(item.code) == State::Forbidden) == showsForbidden) expected << item.code;
            if (m_truth->has(item.code)) chosen << item.code;
        }
        for (const auto &row : step.rows(chooser)) {
            shown << row->vo()->id;
            if (row->vo()->selected) marked << row->vo()->id;
        }
        compare(showsForbidden ? u"the list of what doesn't match"_s : u"the list"_s, shown, expected);
        // Among forbidden items there is no mark to compare, as has() is true just for chosen and
        // implied ones.
        if (!showsForbidden) compare(u"the marked row"_s, marked, chosen);
        const QString face = step.chosen(chooser);
        compare(u"the banner"_s, face.isEmpty() ? QStringList() : QStringList{face}, chosen);
    };
    seeChooser(step.levels(), Kind::Level);
    seeChooser(step.motors(), Kind::Motor);
}

void Inspection::seeTicks() {
    for (const auto &group : m_visit->findAll<AirCheckBoxGroup>()) {
        const auto boxes = m_visit->findAll<AirCheckBox>(group);
        for (qsizetype i = 0; i < boxes.size(); ++i) {
            // Boxes and their data are matched by position, so findAll() must give the boxes in
            // the order of checkBoxes, and no more of them.
            const QString code = group->groupVo().checkBoxes[i]->id;
            if (m_truth->item(code) && boxes[i]->isSelected() != m_truth->has(code))
                differences << u"the box of %1 is %2"_s.arg(code, boxes[i]->isSelected()
                                                                      ? u"ticked, the rules say no"_s
                                                                      : u"not ticked, the rules say yes"_s);
        }
    }
}

// Of the electric range. While the sliders stand elsewhere than the contract, their sum is another one.
// The sliders only try other terms. What isn't offered on them says nothing of what is rented.
void Inspection::seeServices() {
    const QStringList rentals = m_truth->chosen({Kind::Rental});
    // A cell stands for a whole family of rentals, so one rented code of that family is enough to
    // expect it chosen.
    const auto isRented = [&](const QString &service) {
        return std::any_of(rentals.begin(), rentals.end(),
                           [&](const QString &code) { return m_truth->item(code)->family == service; });
    };
    for (const auto &cell : m_visit->findAll<AirElvoGridVisualItem>())
        if (cell->state() != AirGridItemState::DISABLED &&
            (cell->state() == AirGridItemState::CHOSEN) != isRented(cell->code()))
            differences << u"the service %1 looks %2"_s.arg(cell->code(), cell->state().name());
}

void Inspection::seeRecap() {
    const auto rows = m_visit->findAll<RecapSummaryListItemView>();
    if (rows.isEmpty()) return;
    QStringList shown, expected;
    for (const auto &row : rows)
        if (m_truth->item(row->vo()->id)) shown << row->vo()->id;
    // These kinds are left out of what is expected but not of what is shown, so a row of such a
    // kind would be told as a difference.
    const QList<Kind> left{Kind::Level, Kind::Motor, Kind::Technical, Kind::Universe, Kind::Cash};
    for (const auto &item : m_truth->car().model->items) {
        // Included items are expected unless they are standard. Their price plays no part, unlike
        // in impliedExtras().
        const bool isExtra = m_truth->car().included.contains(item.code) && !m_truth->car().isStandard(item);
        if (!left.contains(item.kind) && (m_truth->car().chosen.contains(item.code) || isExtra))
            expected << item.code;
    }
    compare(u"the recap"_s, shown, expected);
}

void Inspection::seeLeads() {
    const auto &car = m_truth->car();
    const bool isComplete = car.chosenOf(demo::Kind::Level) && car.chosenOf(demo::Kind::Motor);
    // Disabled equal to complete is wrong both ways: off while the car has level and motor, or on
    // while it lacks one.
    for (const auto &lead : m_visit->findAll<IAirHorizontalButtonBarItem>())
        if (lead->vo().id == AirLeadsConst::GARAGE && lead->isDisabled() == isComplete)
            differences << u"\"Save to my garage\" is %1"_s.arg(
                lead->isDisabled() ? u"off, though the car is complete"_s
                                   : u"on, though the car lacks level or motor"_s);
}
