#include "engine/app.h"

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/belongings.h"
#include "engine/device.h"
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
#include "engine/statistics.h"
#include "engine/storage.h"
#include "engine/tables.h"

namespace ovri {
namespace {

constexpr double DESIGN_WIDTH = 640;

Size designSizeOf(Size frame) {
    return {DESIGN_WIDTH, frame.height * DESIGN_WIDTH / frame.width};
}

/// The one piece of global state. Worker threads have none, so they cannot reach into the engine by mistake.
thread_local Engine::Parts* running = nullptr;

Engine::Parts& parts() {
    if (!running) throw Error("no engine is running on this thread");
    return *running;
}

/// An app that is frozen at once hears of its leaving and its return in one frame.
bool isLeaving(const Input& input) {
    const auto* event = std::get_if<AppEvent>(&input);
    return event && *event == AppEvent::Background;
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
    Tables tables;
    Device device{options};
    Sound sound{options.window || options.soundCard ? Sound::Output::Card : Sound::Output::Null};
    Textures textures{
        {.pixelScale = device.frameSize().width / DESIGN_WIDTH, .decodeAhead = options.window || options.decodeAhead}};
    Font font;
    GlyphAtlas glyphAtlas;
    Stage stage{designSizeOf(device.frameSize())};
    Jobs jobs;

    std::vector<Input> inputs;
    std::vector<std::function<void(AppEvent)>> appHandlers;
    bool inBackground = false;
    bool hasQuit = false;
    Weak<Node> statistics;

    Parts(Engine& owner, const Options& chosen) : engine(owner), options(chosen) {}

    const Bitmap& capture() {
        return device.capture(stage.screenSize(), [this](Painter& painter) { stage.paint(painter); });
    }
};

Engine::Engine(const Options& options) : _parts(std::make_unique<Parts>(*this, options)) {}

Engine::~Engine() {
    // All that may hold nodes lets go while every part is still there for their destructors.
    _parts->appHandlers.clear();
    do {
        _parts->loop.shutDown();
        _parts->jobs.clear();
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
    std::ranges::move(all.device.pump(all.stage.screenSize()), std::back_inserter(all.inputs));
    const std::vector<Input> inputs = std::exchange(all.inputs, {});
    // The time spent away is no game time: every watch would run out at once.
    all.loop.beginFrame(wasAway || std::ranges::any_of(inputs, isLeaving) ? 0 : dt);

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
    if (all.device.hasWindow()) draw();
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
    if (const auto* wheel = std::get_if<WheelInput>(&input)) {
        if (!_parts->stage.touches().routeWheel(wheel->at, wheel->turn)) dispatchEvent(WHEEL_TURNED, wheel->turn);
    }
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
    return _parts->device.frameSize();
}

void Engine::setDesignSize(Size size) {
    _parts->stage.setScreenSize(size);
}

Node& Engine::scene() {
    return _parts->stage.root();
}

void Engine::showFrameStatistics(bool show) {
    if (const auto shown = _parts->statistics.lock()) shown->dispose();
    if (!show) return;
    const auto statistics = make<FrameStatistics>();
    scene().add(statistics, std::numeric_limits<double>::max());
    _parts->statistics = statistics;
}

bool Engine::draw() {
    Stage& stage = _parts->stage;
    if (!_parts->device.outdated() && !stage.dirty()) return false;
    _parts->device.show(stage.screenSize(), [&](Painter& painter) { stage.paint(painter); });
    return true;
}

bool Engine::shot(const String& file) {
    const bool saved = savePng(_parts->capture(), file);
    if (!saved) logLine("cannot save the picture " + file);
    return saved;
}

Colour Engine::colourAt(Point place) {
    const Bitmap& picture = _parts->capture();
    // A place on the edge between two pixels belongs to the one above and to the right, as in a box.
    const Point pixel = _parts->device.toPixels(screenSize())(place);
    const auto inside = [](double index, int count) { return static_cast<int>(std::clamp(index, 0.0, count - 1.0)); };
    return rgb(picture.row(inside(std::ceil(pixel.y) - 1, picture.height))[inside(pixel.x, picture.width)]);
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

Tables& tables() {
    return parts().tables;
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
