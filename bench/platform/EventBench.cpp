/*
 * Times the delivery of events, first from one dispatcher to ten listeners, then up a chain of
 * nested sprites. Either way a round sends 10,000 events for 100,000 handler calls, so the two
 * figures can be compared.
 */
#include <benchmark/benchmark.h>

#include "platform/display/Sprite.h"
#include "platform/events/EventDispatcher.h"

using namespace platform;

namespace {

struct Counter : public Object {
    int count = 0;
    void add() { ++count; }
};

// 10,000 events to 10 listeners each.
void dispatches(benchmark::State &state) {
    const auto bus = make<EventDispatcher>();
    std::vector<Ref<Counter>> counters;
    for (int i = 0; i < 10; ++i) {
        counters.push_back(make<Counter>());
        bus->addEventListener("change", Handler{counters.back(), &Counter::add});
    }
    // Built once, so that the loop does not time the making of a string.
    const QString type = "change";
    for (auto _ : state)
        for (int i = 0; i < 10000; ++i) bus->dispatch<Event>(type);
}

// The same from ten levels deep, one listener on each.
void bubbling(benchmark::State &state) {
    const auto counter = make<Counter>();
    auto inner = make<Sprite>();
    // Holds the outermost sprite, and through it the chain, while inner moves down to the eleventh
    // sprite, which has no listener itself.
    const auto top = inner;
    for (int depth = 0; depth < 10; ++depth) {
        inner->addEventListener("change", Handler{counter, &Counter::add});
        const auto child = make<Sprite>();
        inner->addChild(child);
        inner = child;
    }
    const QString type = "change";
    for (auto _ : state)
        for (int i = 0; i < 10000; ++i) inner->dispatch<Event>(type, true);
}

BENCHMARK(dispatches)->Unit(benchmark::kMillisecond);
BENCHMARK(bubbling)->Unit(benchmark::kMillisecond);

} // namespace
