/*
 * Times both directions of the wire format on one large answer: objects to bytes, and bytes back
 * to objects. Each benchmark builds the answer once, before its timed loop, so making the 1,000
 * options stays out of the figures. The decoder reads what the encoder wrote, so the two must
 * agree on the format.
 */
#include <benchmark/benchmark.h>

#include "business/Records.h"
#include "platform/net/Remoting.h"

using namespace business;

// An options answer as the server sends it: 1,000 options in 20 families, each with its texts and price.
static Ref<DOptionData> options() {
    auto data = make<DOptionData>();
    auto families = make<OrderedMap>();
    families->keys = List<>::of();
    families->map = Map<>::of();
    data->families = Map<QString, QString>::of();
    for (int family = 0; family < 20; ++family) {
        const QString code = u"FAMILY_%1"_s.arg(family);
        auto list = List<DOption>::of();
        for (int i = 0; i < 50; ++i) {
            auto option = make<DOption>();
            option->availableWithSuggestion = i % 3;
            option->code = u"OPT%1_%2"_s.arg(family).arg(i);
            option->nexilImagePath = u"/images/options/%1.png"_s.arg(option->code);
            option->imagePath = u"/web/%1.jpg"_s.arg(option->code);
            option->name = u"Electrically heated part %1 of family %2"_s.arg(i).arg(family);
            option->popularity = i;
            // Options 0, 4, 8 up to 48 are chosen: 13 of the 50 in each family.
            option->state = i % 4 ? DState::POSSIBLE : DState::CHOSEN;
            option->type = DDataType::OPTION;
            option->packInfos = PackInfos::NOT_IN_PACK;
            option->price = make<DPrice>();
            option->price->htPrice = 100 + i;
            // For i = 10, htPrice is 110 and the other two are 132.
            option->price->referencePrice = option->price->ttcPrice = 1.2 * (100 + i);
            option->vcdString = make<DVCDImageParameters>();
            option->vcdString->vcdLine = u"LINE/%1"_s.arg(option->code);
            list.add(option);
        }
        // The code goes into the list of keys as well as the map, so that each listed key finds
        // its options.
        families->keys.add(code);
        families->map.put(code, list);
        data->families.put(code, u"Family %1"_s.arg(family));
    }
    data->options = families;
    return data;
}

static void encodeOptions(benchmark::State &state) {
    const auto data = options();
    for (auto _ : state) benchmark::DoNotOptimize(encodeResult({}, data));
}
BENCHMARK(encodeOptions)->Unit(benchmark::kMillisecond);

static void decodeOptions(benchmark::State &state) {
    const QByteArray bytes = encodeResult({}, options());
    for (auto _ : state) benchmark::DoNotOptimize(decodeAnswer(bytes));
    // Shown beside the time, so that a slower run can be told from a larger answer.
    state.counters["bytes"] = double(bytes.size());
}
BENCHMARK(decodeOptions)->Unit(benchmark::kMillisecond);
