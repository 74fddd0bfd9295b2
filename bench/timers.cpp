// A frame with 10,000 due timers, against as many bare calls of std::function. The aim: at most 15 times as long.
// And a frame of a large scene in which nothing happens, which should cost what an empty one does.

#include <benchmark/benchmark.h>

#include "engine/app.h"
#include "engine/loop.h"
#include "engine/node.h"

namespace ovri {
namespace {

constexpr int TIMERS = 10'000;

struct Counter : Owner {
    Int64 calls = 0;
};

void bareCalls(benchmark::State& state) {
    std::vector<Counter> counters(TIMERS);
    std::vector<Callback> functions;
    for (Counter& counter : counters) functions.emplace_back([&counter] { ++counter.calls; });
    for (auto _ : state) {
        for (const Callback& function : functions) function();
    }
}
BENCHMARK(bareCalls);

void dueTimers(benchmark::State& state) {
    Engine engine({.manualClock = 0});
    std::vector<Counter> counters(TIMERS);
    for (Counter& counter : counters) counter.every("count", GAME_RENDER_INTERVAL, [&counter] { ++counter.calls; });
    for (auto _ : state) engine.step(GAME_RENDER_INTERVAL);
    if (counters.back().calls != state.iterations()) state.SkipWithError("a timer was not due in every frame");
}
BENCHMARK(dueTimers);

void idleFrame(benchmark::State& state) {
    Engine engine({.manualClock = 0});
    const auto pool = put<Node>(engine.scene());
    for (int i = 0; i < state.range(0); ++i) {
        put<Node>(engine.scene());
        put<Node>(pool)->run(forever(rotateBy(1, 360)));
    }
    pool->detach();
    for (auto _ : state) engine.step(GAME_RENDER_INTERVAL);
}
BENCHMARK(idleFrame)->Arg(0)->Arg(10'000);

}  // namespace
}  // namespace ovri
