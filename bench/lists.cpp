// A screen full of rows, drawn in software. The goals: 10,000 rows open as fast as 20, and a frame of scrolling takes
// well under 33 ms.

#include <benchmark/benchmark.h>

#include <numeric>

#include "engine/app.h"
#include "engine/load.h"
#include "engine/loop.h"
#include "widgets/ListOf.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

// Measures a long scrolling list at three moments: opening it, scrolling it by a frame, and
// reloading it far from its top. Screen owns the engine and the ranks, and its list asks for the
// ranks through `source` and writes each one into a Row through `fill`. Rows are built without
// text, which show() supplies, so a row can be filled again for another rank.
class Row : public Node {
public:
    Row() : Node({.width = 630, .height = 100}) {
        put<Picture>(
            *this,
            {.file = "#common/bg7.png", .insets = CELL_SCALE9_1, .width = 630, .height = 100, .anchor = BOTTOM_LEFT});
        put<Picture>(*this, {.file = "#main/icon_army.png", .x = 60, .y = 50});
        _name = put<Label>(*this, {.x = 135, .y = 70, .anchor = CENTER_LEFT});
        _power = put<Label>(*this, {.x = 135, .y = 30, .anchor = CENTER_LEFT});
        put<UIPushButton>(*this, {.text = "查看", .x = 545, .y = 50});
    }

    void show(int rank) {
        _name->setText("装甲兵团指挥官" + std::to_string(rank));
        // Stays positive for these lists: rank 1 gives 8,999,269 and rank 10,000 gives 1,690,000.
        _power->setText("战力 " + std::to_string(9'000'000 - rank * 731));
    }

private:
    Ref<Label> _name, _power;
};

struct Screen {
    explicit Screen(Int64 rows) : ranks(rows) {
        textures().addSheet("ui/ui_0");
        std::iota(ranks.begin(), ranks.end(), 1);
    }

    // The source captures `this`, so the Screen must stay in place while its list lives. Each call
    // of it copies all the ranks, a cost that grows with their number.
    Ref<ListOf<Row, int>> open() {
        auto list = put<ListOf<Row, int>>(engine.scene(), {.gap = 6, .width = 640, .height = 1136});
        list->source = [this] { return ranks; };
        list->fill = [](Row& row, int rank) { row.show(rank); };
        list->reload();
        return list;
    }

    // Declared before the ranks and built before the constructor's body, which already needs the
    // engine's textures.
    Engine engine{{.frame = {640, 1136}, .manualClock = 0}};
    std::vector<int> ranks;
};

void openList(benchmark::State& state) {
    Screen screen(state.range(0));
    for (auto _ : state) {
        screen.open()->dispose();
        screen.engine.step(0);  // frees the rows
    }
}
BENCHMARK(openList)->Arg(20)->Arg(10'000)->Unit(benchmark::kMicrosecond);

void scrollOneFrame(benchmark::State& state) {
    Screen screen(10'000);
    const auto list = screen.open();
    for (auto _ : state) {
        // 300 rounds of 47 move 14,100 points, about 133 rows of 100 with gaps of 6, so the end is
        // never reached.
        list->scrollBy({0, 47});
        screen.engine.step(GAME_RENDER_INTERVAL);
        screen.engine.draw();
    }
}
BENCHMARK(scrollOneFrame)->Iterations(300)->Unit(benchmark::kMillisecond);

void reloadFarDown(benchmark::State& state) {
    Screen screen(10'000);
    const auto list = screen.open();
    // About 9,400 of the 10,000 rows down.
    list->scrollBy({0, 1'000'000});
    screen.engine.step(0);
    for (auto _ : state) list->reload(Keep::Place);
}
BENCHMARK(reloadFarDown)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace ovri
