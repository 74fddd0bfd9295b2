#pragma once

#include <atomic>
#include <thread>
#include <vector>

namespace ovri::art {

/// Calls `work` with every number below `count`, on all cores.
void parallel(int count, const auto& work) {
    std::atomic<int> next = 0;
    std::vector<std::jthread> workers;
    for (unsigned core = 0; core < std::max(1u, std::thread::hardware_concurrency()); core++) {
        workers.emplace_back([&] {
            for (int index = next++; index < count; index = next++) work(index);
        });
    }
}

}  // namespace ovri::art
