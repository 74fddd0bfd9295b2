// How long a large data table takes from its file to its first look-up. The goal: 5 MB in under 20 ms, also the
// first time, when all the memory is still to be got from the system.

#include <benchmark/benchmark.h>
#include <malloc.h>

#include "engine/table.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

/// What stands on a tile of the world map.
struct Position {
    Int32 pos = 0;
    Int32 object = 0;
    TABLE("positions", pos, object)
};

String positionsJson() {
    String json = "[";
    for (int tile = 0; json.size() < 5'000'000; tile += 3) {
        json += join(tile ? "," : "", "\n{\"pos\": ", tile / 700 * 1000 + tile % 700,
                     ", \"object\": ", 500001 + tile % 300, "}");
    }
    return json + "\n]";
}

void loadFiveMegabytesIntoFreshMemory(benchmark::State& state) {
    Driver driver;
    driver.install("res/config/positions.json", positionsJson());
    driver.launch();

    for (auto _ : state) {
        state.PauseTiming();
        malloc_trim(0);
        state.ResumeTiming();
        StoredTable<Position> positions;
        positions.load(Position::TABLE_NAME);
        if (!positions.find(300)) state.SkipWithError("the table was not read");
    }
}
BENCHMARK(loadFiveMegabytesIntoFreshMemory)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ovri
