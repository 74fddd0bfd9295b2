// The way into the game as a player meets it: a real window, clock, mouse and keyboard, the shipped switches, and the
// stand-in servers in a process of their own.
//   The time runs from the release of the login button until the first picture of the city is drawn. `pauses` is what
//   the loading waits on purpose, worked out from the tables, and `beyond` is the rest. The aim: at most 0.5 s beyond,
//   also on a fresh device, which gets a content package on the way.
//   `beyondLogo`: from the start to the first picture of the login screen, less the time of the logo.

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>

#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/manager/ResManager.h"
#include "ovri/module/screens.h"
#include "start/Client.h"
#include "tests/support/TempFolder.h"
#include "tools/drive/ScreenReader.h"

namespace ovri {
namespace {

constexpr Size FRAME{640, 1136};
constexpr const char* TITLE = "login bench";
constexpr double LOGO = 1.5, PRELOAD_PACE = 0.05, STEP_PACE = 0.08, ENTRY_DELAY = 0.5;
constexpr int STEPS_TO_THE_ENTRY = 33;
constexpr double PATIENCE = 30;

double stopwatch() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

class StandInProcess {
public:
    ~StandInProcess() {
        if (_id) kill(static_cast<pid_t>(*_id), SIGTERM);
    }

    std::vector<Setting> switches() const {
        std::vector<Setting> settings;
        for (const String& word : split(_options, " ")) {
            if (const auto parts = split(word, "="); parts.size() == 2) settings.push_back({parts[0], parts[1]});
        }
        return settings;
    }

private:
    String readLine() const {
        char line[1024] = "";
        return std::fgets(line, sizeof line, _output.get()) ? String(trimmed(line)) : "";
    }

    std::unique_ptr<FILE, decltype(&pclose)> _output{popen("echo $$; exec '" STAND_IN "'", "r"), pclose};
    std::optional<Int64> _id = parseInteger(readLine());
    String _options = readLine();
};

void useHand(const String& command) {
    if (std::system(("xdotool " + command).c_str()) != 0) consoleLine("xdotool has failed");
}

void pointAt(std::string_view control) {
    const Point at = visibleControls(control).at(0);
    useHand(join("search --name '", TITLE, "' mousemove --window %1 ", std::round(at.x), " ",
                 std::round(FRAME.height - at.y)));
}

/// One thing that the player waits for, and what is done then.
struct Move {
    std::function<bool()> awaited;
    Callback action;
};

/// Makes its moves between the frames of the running client, and ends it after the last.
class Player : public Poller {
public:
    explicit Player(std::vector<Move> moves) : _moves(std::move(moves)) {}

    bool finished() const { return _next == _moves.size(); }

private:
    void poll() override {
        if (finished() || loop().elapsed() > PATIENCE) return engine().quit();
        if (const Move& move = _moves[_next]; move.awaited()) {
            ++_next;
            move.action();
        }
    }

    std::vector<Move> _moves;
    std::size_t _next = 0;
};

/// The services load one a frame, the last preloads start at their place in the row, and the requests keep their pace.
/// To be called after the measurement: the preloader tells its totals by starting once more.
double pauses() {
    const auto services = std::ranges::count(manifest(), LOADING_DELAY, &Import::state);
    const int pictures = the<ResManager>().beginLoad([](int, int) {});
    const int sounds = the<ResManager>().beginLoadExpostJson([](int, int) {});
    return services * GAME_RENDER_INTERVAL + (pictures + sounds) * PRELOAD_PACE + STEPS_TO_THE_ENTRY * STEP_PACE +
           ENTRY_DELAY;
}

struct Times {
    double toLoginScreen = 0;
    double toCity = 0;
    double pauses = 0;
};

std::optional<Times> playOnce(const TempFolder& device, const StandInProcess& standIn) {
    Times times;
    double since = stopwatch();
    Client game({.engine = {.frame = FRAME, .window = true, .title = TITLE, .writablePath = device.path()},
                 .settings = standIn.switches()});
    game.log().watchLines = [](std::string_view) {};  // keeps the start's lines out of the results
    game.start();

    const auto always = [] { return true; };
    const auto timeOfPicture = [&] {
        engine().draw();
        return stopwatch() - since;
    };
    Player player({
        {[&] { return game.started(); }, [&] { times.toLoginScreen = timeOfPicture(); }},
        {[] { return !visibleControls("server").empty(); }, [] { pointAt("account"); }},
        {always, [] { useHand("click 1"); }},
        {entryIsOpen, [] { useHand("key --delay 0 BackSpace BackSpace BackSpace BackSpace a n n a Return"); }},
        {[] { return !entryIsOpen(); }, [] { pointAt("login"); }},
        {always, [] { useHand("mousedown 1"); }},
        {always,
         [&] {
             useHand("mouseup 1");
             since = stopwatch();
         }},
        {[] { return isOpen("World"); }, [&] { times.toCity = timeOfPicture(); }},
        {always, [&] { times.pauses = pauses(); }},
    });
    engine().run();
    return player.finished() ? std::optional(times) : std::nullopt;
}

void login(benchmark::State& state, bool freshDevice) {
    if (!hasDisplay()) return state.SkipWithError("there is no display");
    const StandInProcess standIn;
    for (auto _ : state) {
        const TempFolder device;
        if (!freshDevice) playOnce(device, standIn);
        const auto times = playOnce(device, standIn);
        if (!times) return state.SkipWithError("the player has not reached the city");
        state.SetIterationTime(times->toCity);
        state.counters = {{"pauses", times->pauses},
                          {"beyond", times->toCity - times->pauses},
                          {"beyondLogo", times->toLoginScreen - LOGO}};
    }
}

void inSeconds(benchmark::internal::Benchmark* measurement) {
    measurement->UseManualTime()->Iterations(1)->Repetitions(3)->Unit(benchmark::kSecond);
}

BENCHMARK_CAPTURE(login, freshDevice, true)->Apply(inSeconds);
BENCHMARK_CAPTURE(login, upToDate, false)->Apply(inSeconds);

}  // namespace
}  // namespace ovri
