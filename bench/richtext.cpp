// A chat line of 300 characters in 10 colours, with pictures between them. The goal: laid out in under 0.1 ms.

#include <benchmark/benchmark.h>

#include "engine/app.h"
#include "engine/files.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

void chatLine(benchmark::State& state) {
    Engine engine({.manualClock = 0});
    const String picture = "icon/items/" + files().list("icon/items").at(0);
    std::vector<RichElement> line;
    for (UInt8 run = 0; run < 10; ++run) {
        line.push_back(
            RichTextRun{.text = "今晚八点军团战集合，坐标(120,88)，带上坦克和直升机！", .colour = {255, run, 0}});
        if (run % 2) line.push_back(RichImage{.file = picture, .scale = 0.3});
    }
    const auto text = put<UIRichText>(engine.scene(), {.space = 5, .width = 420});
    for (auto _ : state) {
        text->setTable(line);
        engine.step(0);  // frees the old pieces
    }
}
BENCHMARK(chatLine)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace ovri
