#include "engine/app.h"

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/belongings.h"
#include "engine/entryline.h"
#include "engine/files.h"
#include "engine/font.h"
#include "engine/glyphs.h"
#include "engine/job.h"
#include "engine/load.h"
#include "engine/log.h"
#include "engine/logbook.h"
#include "engine/loop.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/storage.h"

namespace ovri {
namespace {

constexpr double DESIGN_WIDTH = 640;

/// The one piece of global state. Worker threads have none, so they cannot reach into the engine by mistake.
thread_local Engine::Parts* running = nullptr;

Engine::Parts& parts() {
    if (!running) throw Error("no engine is running on this thread");
    return *running;
}

/// Makes the short forms work from before the first part is made until the last has gone.
struct Registration {
    explicit Registration(Engine::Parts& all) {
        if (running) throw Error("an engine is already running");
        running = &all;
    }
    ~Registration() { running = nullptr; }
};

}  // namespace

/// Each part may use those above it, also while it is made and while it ends.
struct Engine::Parts {
    Engine& engine;
    const Options options;
    Registration registration{*this};
    Logbook logbook;
    Lifetimes lifetimes;
    Loop loop{options.manualClock};
    EventManager events;
    Timers timers;
    Files files{options.writablePath};
    Storage storage{files};
    Sound sound{options.window ? Sound::Output::Card : Sound::Output::Null};
    Textures textures;
    Font font;
    GlyphAtlas glyphAtlas;
    Stage stage{{DESIGN_WIDTH, options.frame.height* DESIGN_WIDTH / options.frame.width}};
    Jobs jobs;

    std::vector<Input> inputs;
    std::vector<std::function<void(AppEvent)>> appHandlers;
    bool inBackground = false;
    bool hasQuit = false;

    Parts(Engine& owner, const Options& chosen) : engine(owner), options(chosen) {}
};

Engine::Engine(const Options& options) : _parts(std::make_unique<Parts>(*this, options)) {}

Engine::~Engine() {
    // All that may hold nodes lets go while every part is still there for their destructors.
    _parts->appHandlers.clear();
    do {
        _parts->loop.shutDown();
        _parts->stage.clear();
        _parts->events.removeAllListeners();
        _parts->timers.clear();
    } while (_parts->lifetimes.freeDead());
    _parts->lifetimes.close();
}

void Engine::run() {
    using Clock = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    auto last = Clock::now(), due = last;
    while (!hasQuit()) {
        const auto begin = Clock::now();
        step(Seconds(begin - std::exchange(last, begin)).count());
        // Late frames are not made up.
        due = std::max(due + std::chrono::round<Clock::duration>(Seconds(_parts->loop.frameTime())), Clock::now());
        if (!hasQuit()) std::this_thread::sleep_until(due);
    }
}

void Engine::step(double dt) {
    Parts& all = *_parts;
    const bool wasAway = all.inBackground;
    if (!wasAway) all.loop.settle();
    all.loop.sampleClock(dt);
    // The time spent away is no game time: every watch would run out at once.
    all.loop.beginFrame(wasAway ? 0 : dt);

    const std::vector<Input> inputs = std::exchange(all.inputs, {});
    for (const Input& input : inputs) {
        if (const auto* event = std::get_if<AppEvent>(&input)) handle(*event);
    }
    if (all.inBackground) return freeDead();

    all.timers.advance(all.loop.dt());
    all.loop.report(Loop::Due::ByTheClock);
    all.stage.touches().deliverCancels();
    for (const Input& input : inputs) guarded([&] { deliver(input); });
    all.stage.advance(all.loop.dt());
    freeDead();
}

void Engine::handle(AppEvent event) {
    if (event == AppEvent::Exit) return quit();
    if (event == AppEvent::Background) return enterBackground();
    if (event == AppEvent::Foreground) return enterForeground();
    if (event == AppEvent::BackKey && entryIsOpen()) return EntryLine::current()->backOut();
    announce(event);
}

void Engine::announce(AppEvent event) {
    for (const auto& handler : std::vector(_parts->appHandlers)) guarded([&] { handler(event); });
}

void Engine::enterBackground() {
    if (std::exchange(_parts->inBackground, true)) return;
    _parts->stage.touches().cancelAll();
    _parts->stage.touches().deliverCancels();
    announce(AppEvent::Background);
    // No frame follows, so what the handlers want to send must leave now.
    _parts->loop.report(Loop::Due::Everything);
    _parts->storage.flush();
    _parts->sound.suspend();
}

void Engine::enterForeground() {
    if (!std::exchange(_parts->inBackground, false)) return;
    _parts->stage.invalidate();
    _parts->sound.resume();
    announce(AppEvent::Foreground);
}

void Engine::deliver(const Input& input) {
    if (const auto* touch = std::get_if<TouchInput>(&input)) _parts->stage.touches().route(*touch);
    if (const auto* wheel = std::get_if<WheelInput>(&input)) dispatchEvent(WHEEL_TURNED, wheel->turn);
    if (EntryLine* line = EntryLine::current()) {
        if (const auto* stroke = std::get_if<Keystroke>(&input)) line->press(*stroke);
        if (const auto* entered = std::get_if<EnteredText>(&input)) line->enter(entered->text);
    }
}

void Engine::freeDead() {
    do {
        _parts->stage.touches().deliverCancels();
    } while (_parts->lifetimes.freeDead());
}

void Engine::quit() {
    if (!std::exchange(_parts->hasQuit, true)) announce(AppEvent::Exit);
}

bool Engine::hasQuit() const {
    return _parts->hasQuit;
}

void Engine::inject(Input input) {
    _parts->inputs.push_back(std::move(input));
}

void Engine::onAppEvent(std::function<void(AppEvent)> handler) {
    _parts->appHandlers.push_back(std::move(handler));
}

void Engine::setLogFunction(std::function<void(std::string_view)> function) {
    _parts->logbook.logFunction = std::move(function);
}

void Engine::setErrorHandler(std::function<void(const String&, const String&)> handler) {
    _parts->logbook.errorHandler = std::move(handler);
}

Size Engine::frameSize() const {
    return _parts->options.frame;
}

void Engine::setDesignSize(Size size) {
    _parts->stage.setScreenSize(size);
}

Node& Engine::scene() {
    return _parts->stage.root();
}

// The short forms

Engine& engine() {
    return parts().engine;
}

Logbook* logbook() {
    return running ? &running->logbook : nullptr;
}

Lifetimes* lifetimes() {
    return running ? &running->lifetimes : nullptr;
}

Loop& loop() {
    return parts().loop;
}

EventManager& events() {
    return parts().events;
}

Timers& timers() {
    return parts().timers;
}

Files& files() {
    return parts().files;
}

Storage& storage() {
    return parts().storage;
}

Jobs& jobs() {
    return parts().jobs;
}

Sound& sound() {
    return parts().sound;
}

Textures& textures() {
    return parts().textures;
}

Font& font() {
    return parts().font;
}

GlyphAtlas& glyphAtlas() {
    return parts().glyphAtlas;
}

Stage& stage() {
    return parts().stage;
}

}  // namespace ovri
