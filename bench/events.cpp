// One event to ten listeners, against ten bare calls of std::function. The aim: at most 3 times as long.

#include <benchmark/benchmark.h>

#include "engine/app.h"
#include "engine/owner.h"

namespace ovri {
namespace {

constexpr int LISTENERS = 10;
constexpr Event<Int32> LEVEL_CHANGE{"ROLE_LEVEL_CHANGE"};
/// As many other events as a running client listens to.
constexpr int OTHER_EVENTS = 400;

struct Push {
    static constexpr UInt16 opcode = 10001;
    Int32 value = 1;
};

struct Listener : Owner {
    Int64 sum = 0;
};

struct Audience {
    // Declared first, so the engine exists before the owners add their listeners and is destroyed
    // after them.
    Engine engine{{.manualClock = 0}};
    Owner bystander;
    std::array<Listener, LISTENERS> listeners;

    Audience() {
        for (UInt16 other = 1; other <= OTHER_EVENTS; ++other) {
            // These numbers run from 1 to 400 and miss the opcode 10001, so the bystander adds to
            // what is registered, not to the calls that are measured.
            bystander.addEvent({LEVEL_CHANGE.of(other), EventKey{.opcode = other}}, [] {});
        }
        for (Listener& listener : listeners) {
            // The closures hold references into the array, so an audience must stay where it was
            // built.
            listener.addEvent(LEVEL_CHANGE, [&listener](Int32 value) { listener.sum += value; });
            listener.addEvent<Push>([&listener](Push& push) { listener.sum += push.value; });
        }
    }
};

void bareCalls(benchmark::State& state) {
    std::array<Listener, LISTENERS> listeners;
    std::vector<std::function<void(Int32)>> functions;
    // The same work as the audience's listeners do, so that the difference in time is that of the
    // dispatch.
    for (Listener& listener : listeners) functions.emplace_back([&listener](Int32 value) { listener.sum += value; });
    for (auto _ : state) {
        for (const auto& function : functions) function(1);
    }
}
BENCHMARK(bareCalls);

void namedEvent(benchmark::State& state) {
    // Never named again, but it must live through the loop: its listeners receive the event.
    const Audience audience;
    for (auto _ : state) dispatchEvent(LEVEL_CHANGE, 1);
}
BENCHMARK(namedEvent);

void message(benchmark::State& state) {
    const Audience audience;
    Push push;
    // One message object serves all rounds, so its creation is not measured.
    for (auto _ : state) events().dispatchMessage(Push::opcode, &push);
}
BENCHMARK(message);

}  // namespace
}  // namespace ovri
