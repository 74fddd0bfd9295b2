// The battle replay at its fullest: twelve stacks of all kinds and the strikes of both carriers, drawn in software at
// 640x1136. Times are this thread's, in milliseconds.
//   framesOfAFight: the frame in which the screen opens, and all that follow. The aim: none of those above 17.
//   heapAfterFights: the heap after five fights and after fifty. The aim: level.

#include <benchmark/benchmark.h>

#include <algorithm>

#include "bench/gauges.h"
#include "engine/load.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/fightModule/FightData.h"
#include "ovri/module/screens.h"
#include "standin/GameServer.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

constexpr UInt32 ARMY[] = {11050001, 12050001, 11040002, 14050001, 13050001, 14040002};
constexpr Int32 BOMBERS = 24402012, WARSHIP = 24402015;

/// The whole of one side is hit.
std::vector<BeAtk> hitsOn(int firstSlot, UInt32 left, int stacks = 6) {
    std::vector<BeAtk> hits;
    for (int slot = firstSlot; slot < firstSlot + stacks; ++slot)
        hits.push_back({static_cast<UInt16>(slot), static_cast<UInt16>(2 + slot % 2), -12345, left == 0, left});
    return hits;
}

FightData fullFight() {
    FightPlayerInfo player{.level = 60, .name = "林海", .avatarId = 1001, .skills = {BOMBERS, WARSHIP}};
    for (UInt16 slot = 1; slot <= 6; ++slot) player.generals.push_back({slot, slot, slot});

    FightResV2 record{
        .result = 1, .atkId = *the<RoleManager>().getRoleId(), .atkerInfo = player, .beatkerInfo = player};
    UInt32 left = 500;
    for (UInt16 slot = 1; slot <= 12; ++slot) {
        const UInt32 weapon = ARMY[(slot - 1) % 6];
        const int targets[] = {3, 1, 2, 6};  // by the kind of the weapon
        record.fightUnit.push_back({slot, weapon, 999'999, 500});
        record.fightRound.push_back(
            {.atkerValue = slot, .beAtkArray = hitsOn(slot <= 6 ? 7 : 1, --left, targets[weapon / 1'000'000 - 11])});
    }
    record.fightRound.push_back({.atkerValue = BOMBERS, .beAtkArray = hitsOn(1, 300), .atkerType = 2});
    record.fightRound.push_back({.atkerValue = WARSHIP, .beAtkArray = hitsOn(1, 200), .atkerType = 2});
    record.fightRound.push_back({.atkerValue = WARSHIP, .beAtkArray = hitsOn(7, 100), .atkerType = 1});
    record.fightRound.push_back({.atkerValue = BOMBERS, .beAtkArray = hitsOn(7, 0), .atkerType = 1});
    record.fightReward = {.star = 3, .itemList = {{GameDef::ITEM_IRON, 500}}, .oldLvExp = {.level = 9}, .addExp = 900};
    return {.data = record};
}

/// From the opening until the result has come to rest.
void watch(Driver& player, const Callback& frame) {
    while (!player.sees("战斗损兵")) frame();
    for (int count = 0; count < 3 * GAME_FRAME_RATE; ++count) frame();
    close("FightMod");
}

void framesOfAFight(benchmark::State& state) {
    Driver player;
    player.decodeAhead();
    player.login("anna");
    player.wait(5);
    engine().draw();

    std::vector<double> times;
    const auto timed = [&](const Callback& work) {
        const double start = milliseconds();
        work();
        engine().draw();
        return milliseconds() - start;
    };
    for (auto _ : state) {
        loadImage(FightManager::battlefield(), {});  // as with the request
        player.wait(0.2);                            // for the answer
        state.counters["opening"] = timed([] { open("FightMod", fullFight()); });
        watch(player, [&] { times.push_back(timed([&] { player.step(); })); });
    }
    std::ranges::sort(times);
    state.counters["usual"] = times[times.size() / 2];
    state.counters["99 of 100"] = times[times.size() * 99 / 100];
    state.counters["slowest"] = times.back();
}
BENCHMARK(framesOfAFight)->Iterations(1)->Unit(benchmark::kSecond);

void heapAfterFights(benchmark::State& state) {
    Driver player;
    player.login("anna");
    for (auto _ : state) {
        for (int fight = 1; fight <= 50; ++fight) {
            open("FightMod", fullFight());
            watch(player, [&] { player.step(); });
            player.wait(5);
            // The driver keeps these until it is asked for them.
            player.takeLog();
            player.sounds();
            player.server().sent();
            if (fight == 5 || fight == 50) state.counters[join("MB after ", fight)] = heapMegabytes();
        }
    }
}
BENCHMARK(heapAfterFights)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace ovri
