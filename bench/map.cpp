// The world map at its busiest, without a graphics card.
//   busyDrag: a drag over 200 bases, with so many marches crossing the screen and four battles in its middle. The aim:
//   no frame above half of the 33 ms that it has.
//   farMarches: a frame at rest, with so many marches out of view. The aim: the same for all.
//   longFlight: a drag in a straight line, on which objects and land come and go. The aim: as for busyDrag.
//   entering: from the home base to the first drawn frame of the map, and reading its table. The aim: 250 ms together.
//   hourOfWar: the heap after five minutes and after an hour of marches and battles. The aim: level.

#include <benchmark/benchmark.h>

#include "bench/gauges.h"
#include "engine/app.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/SceneEvents.h"
#include "standin/GameServer.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

constexpr int WIDTH = 640, HEIGHT = 1136;
constexpr Point MIDDLE{WIDTH / 2, HEIGHT / 2};
constexpr Tile CENTRE{214, 239};  // on a coast

UInt32 near(int across, int up) {
    return WorldUtil::tileToNum({CENTRE.x + across, CENTRE.y + up});
}

XingJunInfo march(Int64 player, UInt32 from, UInt32 to, UInt32 seconds) {
    return {.teamId = 1,
            .startPos = from,
            .targetPos = to,
            .type = GameDef::TROOP_PLAYER,
            .remainTime = seconds,
            .totalTime = seconds,
            .playerId = player,
            .fightUnitList = {{1, 11010001, 700}, {2, 12010001, 700}, {3, 13010001, 700}, {4, 14010001, 700}}};
}

/// A base on each free tile around the centre, with marches from all sides to the tiles in view.
MapViewPlayerRsp busyView(int marches, UInt32 seconds) {
    MapViewPlayerRsp view;
    for (int i = 0; view.mapViewDataList.size() < 200; ++i) {
        const UInt32 pos = near(i % 17 - 8, i / 17 - 8);
        if (objectIdAt(pos) != 0 || isUnderIsland(pos)) continue;
        view.mapViewDataList.push_back({.playerName = join("指挥官", i),
                                        .pos = pos,
                                        .lv = 30,
                                        .status = static_cast<UInt16>(i % 7 == 0),
                                        .playerId = 1000 + i,
                                        .type = MAP_PLAYER,
                                        .fanRongLv = static_cast<UInt16>(i % 26)});
    }
    for (int i = 0; i < marches; ++i) {
        const UInt32 from = view.mapViewDataList[i * 2 % 200].pos;
        view.xingJunList.push_back(march(1000 + i, from, near(i % 5 - 2, i / 5 % 5 - 2), seconds + i));
    }
    for (int i = 0; i < 4; ++i)
        view.xingJunList.push_back(march(2000 + i, near(i * 2 - 3, 5), near(-(i % 2), -(i / 2) * 2), 29));
    return view;
}

class Player : public Driver {
public:
    Player() {
        size({WIDTH, HEIGHT});
        decodeAhead();
        start();
        login("anna");
        silent("MapViewPlayerReq");
        wait(3);
    }

    void enterMap() { dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::World, .pos = CENTRE}); }

    void see(const MapViewPlayerRsp& view) {
        server().push(view);
        wait(2);
        engine().draw();
    }
};

/// Each turn is `act` and the drawing of a frame; the counters tell of the slow ones.
void timeFrames(benchmark::State& state, const std::function<void(int)>& act) {
    std::vector<double> times;
    for (auto _ : state) {
        const double before = milliseconds();
        act(static_cast<int>(times.size()));
        engine().draw();
        times.push_back(milliseconds() - before);
    }
    std::ranges::sort(times);
    state.counters["worst"] = times.back();
    state.counters["99%"] = times[times.size() * 99 / 100];
}

void busyDrag(benchmark::State& state) {
    Player player;
    player.enterMap();
    player.see(busyView(state.range(0), 90));
    player.press(MIDDLE);
    timeFrames(state, [&](int frame) {
        player.move(MIDDLE + Point{std::cos(frame * 0.1), std::sin(frame * 0.1)} * 150);
    });
}
BENCHMARK(busyDrag)->Arg(0)->Arg(100)->ArgName("marches")->Iterations(600)->Unit(benchmark::kMillisecond);

void farMarches(benchmark::State& state) {
    Player player;
    player.enterMap();
    for (int first = 0; first < state.range(0); first += 100) {
        XingJunNotify push;
        for (int i = first; i < first + 100; ++i)
            push.xingJunList.push_back(march(i, near(50 + i % 300, 40), near(60, 90), 900));
        player.server().push(push);
    }
    player.wait(2);
    engine().draw();
    timeFrames(state, [&](int) { player.step(); });
}
BENCHMARK(farMarches)->Arg(0)->Arg(100)->Arg(1000)->Iterations(600)->Unit(benchmark::kMillisecond);

void longFlight(benchmark::State& state) {
    Player player;
    player.enterMap();
    player.see({});
    timeFrames(state, [&](int frame) {
        const Point finger{600.0 - frame % 14 * 40, MIDDLE.y};
        frame % 14 == 0 ? player.press(finger) : frame % 14 == 13 ? player.release(finger) : player.move(finger);
    });
}
BENCHMARK(longFlight)->Iterations(1500)->Unit(benchmark::kMillisecond);

void entering(benchmark::State& state) {
    Player player;
    timeFrames(state, [&](int) {
        player.enterMap();
        player.settle();
    });
    player.shutDown();

    Driver fresh;
    fresh.start();
    const double before = milliseconds();
    benchmark::DoNotOptimize(objectIdAt(near(0, 0)));
    state.counters["table"] = milliseconds() - before;
}
BENCHMARK(entering)->Iterations(1)->Unit(benchmark::kMillisecond);

/// Gives the megabytes of heap then in use.
double fightFor(Player& player, int minutes) {
    for (int minute = 0; minute < minutes; ++minute) {
        player.see(busyView(20, 35));
        player.wait(55);
        player.see({});
        player.wait(1);
        player.takeLog();
        player.sounds();
    }
    return heapMegabytes();
}

void hourOfWar(benchmark::State& state) {
    Player player;
    player.enterMap();
    for (auto _ : state) {
        state.counters["MB after 5 min"] = fightFor(player, 5);
        state.counters["MB after 60 min"] = fightFor(player, 55);
    }
}
BENCHMARK(hourOfWar)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace ovri
