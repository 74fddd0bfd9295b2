// A hundred messages a second for ten minutes, with the chat open. The aim: no frame above half of its 33 ms, drawing
// in software included, and a level heap.

#include "standin/features/chat.h"

#include <benchmark/benchmark.h>

#include "bench/gauges.h"
#include "engine/app.h"
#include "engine/format.h"
#include "ovri/module/screens.h"
#include "standin/StandIn.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

// Ten minutes of frames: 18000 at 30 frames a second.
constexpr int RATE = 100, FRAMES = 600 * GAME_FRAME_RATE;
constexpr const char* TEXTS[] = {"今晚八点集合，坦克都修好<e>1</e><e>12</e>", "<t>200230#油田#12</t>还空着，谁去？",
                                 "<i>21110002#1#2#7</i>", "<g>99#0#诚招活跃盟友</g>",
                                 "北岛的油田缺两支车队，有人一起去吗？路上有海盗，记得带上航母和足够的补给。"};

ChatNotify remark(Worlds& worlds, int number) {
    const Neighbour& speaker = worlds.neighbours[number % worlds.neighbours.size()];
    const UInt16 channel = number % 50 == 0 ? PRIVATE_CHAT : WORLD_CHAT;
    // Remainders 5 and 6 wrap to the first two texts, which so come twice as often. The number in
    // front keeps repeated texts distinct.
    return {channel, 0, chatCardOf(worlds, speaker.roleId), {join(number, TEXTS[number % 7 % std::size(TEXTS)])}};
}

void flood(benchmark::State& state) {
    Driver player;
    player.decodeAhead();
    player.login("anna");
    open("ChatMod");
    player.wait(2);
    engine().draw();

    std::vector<double> frames;
    frames.reserve(FRAMES);
    double earlyHeap = 0;
    int said = 0;
    for (auto _ : state) {
        // Counts what is due in total, not per frame, so rounding does not add up: at 30 frames a
        // second, 3, 6 and then 10 messages.
        while (said < (std::ssize(frames) + 1) * RATE / GAME_FRAME_RATE)
            player.standIn().chat.push(remark(player.standIn().worlds, ++said));
        // The pushing stays outside the gauge, which covers only the client's step and drawing.
        const double before = milliseconds();
        player.step();
        engine().draw();
        frames.push_back(milliseconds() - before);
        player.takeLog();
        // Taken after a fifth of the run, so that the filling of buffers at the start does not
        // count as growth.
        if (frames.size() == FRAMES / 5) earlyHeap = heapMegabytes();
    }
    // Sorting has to wait until here, as the loop counts on the number of frames. With 18000 of
    // them, the p999 is entry 17982.
    std::ranges::sort(frames);
    state.counters["median_ms"] = frames[frames.size() / 2];
    state.counters["p999_ms"] = frames[frames.size() * 999 / 1000];
    state.counters["worst_ms"] = frames.back();
    state.counters["heap_growth_MB"] = heapMegabytes() - earlyHeap;
}
// The fixed count makes one iteration one frame.
BENCHMARK(flood)->Unit(benchmark::kMillisecond)->Iterations(FRAMES);

}  // namespace
}  // namespace ovri
