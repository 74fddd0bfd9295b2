// A bag of 2000 stacks. The aim: it opens, and follows a change, within one frame; it is drawn in software.

#include <benchmark/benchmark.h>

#include "engine/app.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/screens.h"
#include "standin/GameServer.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

constexpr UInt16 STACKS = 2000;

struct Hoarder : Driver {
    Hoarder() {
        login("anna");
        BagChangeNotify hoard;
        while (hoard.baseBagList.size() < STACKS) {
            for (const DaoJbiaoCfg& item : rows<DaoJbiaoCfg>()) {
                const auto pos = static_cast<UInt16>(hoard.baseBagList.size() + 1);
                if (item.bag_type != DaoJbiaoCfg::Bag::Base || pos > STACKS) continue;
                hoard.baseBagList.push_back({static_cast<UInt32>(item.id), pos, 5});
            }
        }
        server().push(hoard);
        settle();
    }
};

void openBag(benchmark::State& state) {
    Hoarder player;
    for (auto _ : state) {
        open("BagMod");
        player.step();
        engine().draw();
        state.PauseTiming();
        close("BagMod");
        player.wait(2);
        state.ResumeTiming();
    }
}
BENCHMARK(openBag)->Unit(benchmark::kMillisecond)->Iterations(30);

/// With the few frames that the message needs to arrive.
void followChange(benchmark::State& state) {
    Hoarder player;
    open("BagMod");
    player.wait(2);
    ItemData stack = the<BagManager>().getBaseBagItemsBySort(BagManager::ALL).front();
    for (auto _ : state) {
        ++stack.count;
        player.server().push(BagChangeNotify{.baseBagList = {stack}});
        player.settle();
        engine().draw();
    }
}
BENCHMARK(followChange)->Unit(benchmark::kMillisecond)->Iterations(100);

}  // namespace
}  // namespace ovri
