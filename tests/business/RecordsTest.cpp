/*
 * Checks the records exchanged with the server: the order of their fields, the class names they
 * are written under, what a copy keeps, and how constants and missing parts are recognised. Field
 * order is read by sending a visitor through a record, names by searching the bytes of an
 * AmfWriter, and the rest by comparing a record with its copy. Each test makes its own records, so
 * they can run in any order.
 */
#include <gtest/gtest.h>

#include "business/Records.h"
#include "platform/data/AmfReader.h"
#include "platform/data/AmfWriter.h"

using namespace business;

namespace {

// The visitor's overloads note the name and leave the value alone, so the list has the order in
// which fields() goes through the record. Slot is the overload for fields that are none of the
// four plain types.
QStringList fieldNames(const Ref<Record> &record) {
    struct : Fields {
        QStringList names;
        void field(const char *name, bool &) override { names << name; }
        void field(const char *name, int &) override { names << name; }
        void field(const char *name, double &) override { names << name; }
        void field(const char *name, QString &) override { names << name; }
        void field(const char *name, Slot &) override { names << name; }
    } fields;
    record->fields(fields);
    return fields.names;
}

// An answer in which missingPart() finds nothing missing. Each call makes a new one, so a part
// dropped from one is still there in the next.
Ref<DConfiguratorInfos> completeAnswer() {
    auto infos = make<DConfiguratorInfos>();
    infos->modelInfos = make<DModelInfos>();
    infos->vcd = make<DSimpleVCD>();
    infos->vcd->vcdLine = make<DVCDImageParameters>();
    infos->pricingInfos = make<DPricingInfos>();
    infos->pricingInfos->dPriceFormatInfos = make<DPriceFormatInfos>();
    infos->pricingInfos->dPriceFormatInfos->thousandSeparator = " ";
    infos->pricingInfos->dPriceFormatInfos->currencyPosition = CurrencyPosition::LEFT;
    return infos;
}

} // namespace

// Bases come first, the outermost before the others. A service contract gives 12 names of the
// criterion, 5 of the option and 6 of its own, 23 in all; a pack has one of its own and comes to
// 18. Moving a field within a record changes this order and fails here.
TEST(Records, ADerivedRecordTravelsAfterItsBases) {
    const QStringList criterion = {"availableWithSuggestion",
                                   "code",
                                   "codeBis",
                                   "nexilImagePath",
                                   "imagePath",
                                   "multimediaSheetAvailable",
                                   "name",
                                   "nameBis",
                                   "popularity",
                                   "state",
                                   "type",
                                   "vcdString"};
    const QStringList option = {"price", "impliedByPack", "packInfos", "secondMount", "standard"};
    const QStringList contract = {"criterionOrigin", "domainCode", "multimedia",
                                  "length",          "mileage",    "monthlyPrice"};
    EXPECT_EQ(fieldNames(make<DServiceContract>()), criterion + option + contract);
    EXPECT_EQ(fieldNames(make<DPack>()), criterion + option + QStringList("options"));
    EXPECT_EQ(fieldNames(make<DMotor>()).size(), 23);
}

TEST(Records, ARecordTravelsUnderTheServersName) {
    const struct {
        Value value;
        const char *alias;
    } cases[] = {
        {make<DPrice>(), "com.corvane.varnel.business.drovix.core.dto.v16_4m1.DPrice"},
        {make<DPack>(), "com.corvane.varnel.business.drovix.core.dto.v16_4m1.criterion.DPack"},
        {make<DPoint>(), "com.corvane.varnel.business.drovix.core.dto.v16_4m1.customization.DPoint"},
        {EnumObsolescence::OBSOLESCENCE_NONE, "com.corvane.varnel.business.vn.c2g.EnumObsolescence"},
        {CurrencyPosition::LEFT, "com.corvane.varnel.core.taglib.format.strategy.CurrencyPosition"},
        {List<>::of(), "flex.messaging.io.ArrayCollection"},
    };
    for (const auto &[value, alias] : cases) {
        // A new writer for each value: AMF3 replaces a name that was already written by a
        // reference, and the search below needs it in full.
        AmfWriter out;
        out.writeValue(value);
        // Constants and lists have to begin in the same way as records do.
        EXPECT_TRUE(out.bytes().startsWith("\x0a\x07")); // an object with a body of its own
        EXPECT_TRUE(out.bytes().contains(alias)) << out.bytes().toStdString();
    }
}

// The keys are out of alphabetical order on purpose, b before a and z before a, so a map that
// sorted them on the way would be noticed.
TEST(Records, AnAnswerKeepsDerivedRecordsOrderAndConstants) {
    auto pack = make<DPack>();
    pack->code = "P1";
    pack->state = DState::IMPLIED;
    pack->options = List<QString>::of({"Sunroof", "Rails"});
    auto answer = make<DSelectionResult>();
    answer->impliedCriteria = List<DCriterion>::of({pack});
    answer->states = Map<QString, DState>::of({{"b", DState::CHOSEN}, {"a", DState::FORBIDDEN}});
    auto groups = make<OrderedMap>();
    groups->keys = List<>::of({"z", "a"});
    // Filled with a before z, against the order in keys. That z comes first afterwards shows that
    // the order is taken from keys and not from the map.
    groups->map = Map<>::of({{"a", List<DCriterion>::of()}, {"z", List<DCriterion>::of({pack})}});
    auto options = make<DOptionData>();
    options->options = groups;

    const auto back = copyOf(answer);
    // The list is one of DCriterion, but its element must come back as the DPack it was, with the
    // options that only a pack has.
    EXPECT_EQ(back->impliedCriteria.at(0).as<DPack>()->options.at(1), "Rails");
    EXPECT_TRUE(back->impliedCriteria.at(0)->state == DState::IMPLIED);
    EXPECT_EQ(back->states.keys(), QList<QString>({"b", "a"}));
    EXPECT_TRUE(back->states.value("a") == DState::FORBIDDEN);
    // A key that is not there and a field that was never set both read as empty, without an error.
    EXPECT_FALSE(back->states.value("c"));
    EXPECT_FALSE(back->prices);

    const auto families = copyOf(options)->options;
    EXPECT_EQ(families.keys().first(), "z");
    EXPECT_EQ(families.map().value("z").first()->code, "P1");
    EXPECT_TRUE(families.map().value("none").isEmpty());
}

// Removing M1 from the copy must leave both entries in the original. With a shared list its size
// would be 1.
TEST(Records, ACopiedConfigurationSharesNoList) {
    auto configuration = make<DConfiguration>();
    configuration->modelKey = "M";
    configuration->selectedCriteria = List<QString>::of({"L1", "M1"});
    const auto copy = copyOf(configuration);
    copy->selectedCriteria.remove("M1");
    EXPECT_EQ(toText(copy), "DConfiguration(modelKey: \"M\", selectedCriteria: [\"L1\"])");
    EXPECT_EQ(configuration->selectedCriteria.size(), 2);
}

TEST(Records, ConstantsAreFoundByTheirExactName) {
    EXPECT_TRUE(DState::valueOf("CHOSEN") == DState::CHOSEN);
    // named() answers an empty name with DEALER and does not throw.
    EXPECT_TRUE(EnumConfigurationURIUserType::named({}) == EnumConfigurationURIUserType::DEALER);
    EXPECT_EQ(DDataType::constants().size(), 14);
    try {
        DState::valueOf("chosen");
        // Reached only if nothing was thrown. It ends the test by returning, so the handler below
        // does not hide it.
        FAIL();
    } catch (const Error &error) {
        EXPECT_EQ(error.message(),
                  "Invalid com.corvane.varnel.business.drovix.core.dto.v16_4m1.criterion::DState "
                  "value: chosen");
    }
}

// A null text means that the answer is complete; otherwise the text is the dotted path to the
// missing part, or "answer" when there is none at all.
TEST(Records, AnIncompleteOpeningAnswerIsNoticed) {
    EXPECT_TRUE(missingPart(completeAnswer()).isNull());
    EXPECT_EQ(missingPart(nullptr), "answer");
    const struct {
        const char *part;
        std::function<void(DConfiguratorInfos &)> drop;
    } cases[] = {
        {"modelInfos", [](auto &infos) { infos.modelInfos = nullptr; }},
        {"vcd", [](auto &infos) { infos.vcd = nullptr; }},
        {"pricingInfos.dPriceFormatInfos",
         [](auto &infos) { infos.pricingInfos->dPriceFormatInfos = nullptr; }},
    };
    for (const auto &[part, drop] : cases) {
        auto infos = completeAnswer();
        drop(*infos);
        EXPECT_EQ(missingPart(infos), part);
    }
}
