#pragma once

#include <atomic>
#include <thread>
#include <vector>

namespace demo::car {

// Runs work(0) … work(count - 1) on all cores. Its own threads: a caller inside a thread pool can't starve
// it.
template <class Work> void parallelFor(int count, const Work &work) {
    const int threads = std::min<int>(count, std::max(1u, std::thread::hardware_concurrency()));
    std::atomic<int> next = 0;
    const auto run = [&] {
        for (int i = next++; i < count; i = next++) work(i);
    };
    std::vector<std::jthread> helpers;
    for (int i = 1; i < threads; ++i) helpers.emplace_back(run);
    run();
}

} // namespace demo::car
