// How long a large data table takes from its file to its first look-up. The goal: 5 MB in under 20 ms.

#include <benchmark/benchmark.h>

#include "tools/drive/Driver.h"

namespace ovri {
namespace {

struct Position {
    Int64 id = 0;
    int type = 0;
    int level = 0;
    TABLE("positions", id, type, level)
};

void loadFiveMegabytes(benchmark::State& state) {
    String json = "[";
    for (int id = 0; json.size() < 5'000'000; id += 3) {
        json += join(id ? "," : "", "\n{\"id\": ", id, ", \"type\": ", id % 7, ", \"level\": ", id % 60, "}");
    }
    Driver driver;
    driver.install("res/config/positions.json", json + "\n]");
    driver.launch();

    for (auto _ : state) {
        Table<Position> positions;
        positions.load(Position::TABLE_NAME);
        benchmark::DoNotOptimize(positions.find(Int64{300}));
    }
}
BENCHMARK(loadFiveMegabytes)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ovri
