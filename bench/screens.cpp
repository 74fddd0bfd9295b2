// Every screen as the tours meet it, drawn in software at 640x1136. Times are this thread's, in milliseconds.
//   framesOfScreens: the frame in which a screen opens, the first time and later, and the frames that follow, beside
//   those of the bare base. The aims: 100 and 33 for an opening, 17 for any other frame.
//   roundsOfTours: the heap after one round of all tours and after ten, each tour with a new client.
//   roundsOfScreens: the same for one client that opens and closes every screen. The aims: level, and under 400 MB.

#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <cstdio>

#include "bench/gauges.h"
#include "ovri/module/ModuleManager.h"
#include "standin/GameServer.h"
#include "tools/drive/Tour.h"

namespace ovri {
namespace {

constexpr int ROUNDS = 10;
constexpr int FRAMES_OF_A_VISIT = 120;  // a tour may wait for hours
constexpr double FRAME = 1000.0 / GAME_FRAME_RATE;

struct Times {
    std::vector<double> first, again, others;
};

using Chart = std::map<String, Times>;

/// A player whose frames are drawn, and booked on the screen that opened in them, or else on the latest that is open.
class Timekeeper : public Driver {
public:
    explicit Timekeeper(Chart& chart) : _chart(chart) { decodeAhead(); }

    void step() override {
        const double start = milliseconds();
        Driver::step();
        if (!game().started()) return;
        const std::vector<String> opened = followScreens();
        if (_stack.empty() || ++_framesOfVisit > FRAMES_OF_A_VISIT) return;
        engine().draw();

        const double time = milliseconds() - start;
        for (const String& name : opened)
            (_met.insert(name).second ? _chart[name].first : _chart[name].again).push_back(time);
        if (opened.empty()) _chart[_stack.back()].others.push_back(time);
    }

private:
    /// Gives those that are new.
    std::vector<String> followScreens() {
        auto opened = the<ModuleManager>().openScreens();
        const auto closed = std::erase_if(_stack, [](const String& name) { return !isOpen(name); });
        std::erase_if(opened, [this](const String& name) { return std::ranges::count(_stack, name) > 0; });
        _stack.insert(_stack.end(), opened.begin(), opened.end());
        if (closed > 0 || !opened.empty()) _framesOfVisit = 0;
        return opened;
    }

    Chart& _chart;
    std::vector<String> _stack;
    std::set<String> _met;
    int _framesOfVisit = 0;
};

std::vector<double> framesOfBareBase() {
    Driver player;
    player.login("anna");
    player.wait(5);
    the<ModuleManager>().disposeAllModules({"World", "NetErrorMod"});
    engine().draw();
    std::vector<double> times;
    for (int frame = 0; frame < FRAMES_OF_A_VISIT; ++frame) {
        const double start = milliseconds();
        player.step();
        engine().draw();
        times.push_back(milliseconds() - start);
    }
    return times;
}

/// The time below which that share of the times lies, marked where it misses the aim.
String cell(std::vector<double> times, double share, double aim) {
    if (times.empty()) return "- ";
    std::ranges::sort(times);
    const double time = times[static_cast<std::size_t>(share * (times.size() - 1))];
    return fixed(time, 1) + (time > aim ? "!" : " ");
}

void print(const Chart& chart) {
    constexpr const char* LINE = "%-26s%9s%9s%9s%9s\n";
    std::printf(LINE, "screen", "first ", "again ", "usual ", "slowest ");
    for (const auto& [name, times] : chart) {
        std::printf(LINE, name.c_str(), cell(times.first, 0.5, 3 * FRAME).c_str(),
                    cell(times.again, 0.5, FRAME).c_str(), cell(times.others, 0.5, FRAME / 2).c_str(),
                    cell(times.others, 1, FRAME / 2).c_str());
    }
}

void framesOfScreens(benchmark::State& state) {
    Chart chart;
    for (auto _ : state) {
        chart["(the bare base)"].others = framesOfBareBase();
        for (const String& file : Tour::filesIn(TOURS_FOLDER)) {
            Timekeeper player(chart);
            for (const String& fault : Tour(file).play(player)) std::puts(fault.c_str());
        }
    }
    print(chart);
}
BENCHMARK(framesOfScreens)->Iterations(1)->Unit(benchmark::kSecond);

void measureRounds(benchmark::State& state, const Callback& round) {
    for (auto _ : state) {
        round();
        state.counters["MB after 1"] = heapMegabytes();
        for (int done = 1; done < ROUNDS; ++done) round();
        state.counters["MB after 10"] = heapMegabytes();
    }
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    state.counters["MB at most"] = usage.ru_maxrss / 1e3;
}

void roundsOfTours(benchmark::State& state) {
    measureRounds(state, [] {
        for (const String& file : Tour::filesIn(TOURS_FOLDER)) {
            Driver player;
            Tour(file).play(player);
        }
    });
}
BENCHMARK(roundsOfTours)->Iterations(1)->Unit(benchmark::kSecond);

void roundsOfScreens(benchmark::State& state) {
    Driver player;
    player.login("anna");
    measureRounds(state, [&] {
        for (const ModuleRow& row : ModuleCfg()) {
            if (!row.create || row.onLayer != LAYER::FRAME_LAYER || isOpen(row.moduleName)) continue;
            open(row.moduleName);
            player.wait(1);
            engine().draw();
            close(row.moduleName);
        }
        player.wait(60);
        // The driver keeps these until it is asked for them.
        player.takeLog();
        player.sounds();
        player.server().sent();
    });
}
BENCHMARK(roundsOfScreens)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace ovri
