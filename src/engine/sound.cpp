/*
 * Writes a journal of the sounds asked for and hands the work to a mixer on a thread of its own.
 * Sound finds the file and queues a call of a mixer method; the thread carries out one call after
 * the other, with the mutex released meanwhile. Complaints and word of waiting music travel back
 * through poll(). The first call that needs the card creates it, and with Output::Null there is
 * none.
 */
#include "engine/sound.h"

#include <condition_variable>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/mixer.h"

namespace ovri {

/// Works the mixer on a thread of its own, so that neither opening the card nor decoding a file holds up a frame.
class SoundCard : public Poller {
public:
    using Order = std::function<void(Mixer&)>;

    void order(Order order) {
        const std::lock_guard lock(_mutex);
        _orders.push_back(std::move(order));
        _wake.notify_one();
    }

    void poll() override {
        std::unique_lock lock(_mutex);
        const auto complaints = std::exchange(_complaints, {});
        const bool musicWaits = std::exchange(_musicWaits, false);
        // order() below locks the same mutex, so holding on to it would block for ever.
        lock.unlock();
        for (const auto& line : complaints) logOnce(line);
        if (musicWaits) order([](Mixer&) {});  // after each order, the next piece begins if it can
    }

    // Counts the order being carried out too, as it leaves the queue afterwards. Music that waits
    // does not count by itself.
    bool underWay() override {
        const std::lock_guard lock(_mutex);
        return !_orders.empty();
    }

private:
    void work(const std::stop_token& stop) {
        // Built before the lock is taken, so orders can queue up while the card opens. The mixer's
        // complaints lock the mutex, so it must be called without it.
        Mixer mixer([this](String line) {
            const std::lock_guard lock(_mutex);
            _complaints.push_back(std::move(line));
        });
        std::unique_lock lock(_mutex);
        // On a stop the wait still returns true if orders are left; the second test drops them.
        while (_wake.wait(lock, stop, [this] { return !_orders.empty(); }) && !stop.stop_requested()) {
            const auto order = std::move(_orders.front());
            lock.unlock();
            // Without an open card orders are discarded, yet the queue still empties and
            // underWay() comes to an end.
            if (mixer.isOpen()) order(mixer);
            const bool musicWaits = mixer.isOpen() && !mixer.beginNextMusic();
            lock.lock();
            _orders.pop_front();
            _musicWaits = musicWaits;
        }
    }

    std::mutex _mutex;
    std::condition_variable_any _wake;
    std::deque<Order> _orders;  // the first stays until it is carried out
    std::vector<String> _complaints;
    bool _musicWaits = false;  // for the one before to fade out
    // Declared last, so that it starts after the members it uses and is stopped and joined before
    // they go.
    std::jthread _thread{[this](const std::stop_token& stop) { work(stop); }};
};

namespace {

/// Outside tests nobody takes the journal.
constexpr std::size_t JOURNAL_LIMIT = 1000;

std::optional<String> findSound(std::string_view file) {
    auto path = files().resolve(file);
    if (!path) logOnce("Missing sound " + String(file));
    return path;
}

}  // namespace

Sound::Sound(Output output) : _output(output) {}

// Defined here, where SoundCard is complete, as the unique_ptr has to delete it.
Sound::~Sound() = default;

template <class Method, class... Arguments>
void Sound::order(Method method, Arguments... arguments) {
    if (_output == Output::Null) return;
    if (!_card) _card = std::make_unique<SoundCard>();
    // The arguments are copied into the order, for it runs after the caller has returned.
    _card->order([=](Mixer& mixer) { std::invoke(method, mixer, arguments...); });
}

SoundId Sound::playEffect(std::string_view file) {
    const SoundId id{++_lastId};
    _effects.emplace(id, file);
    // Ids grow, so the first entry is the oldest. A missing file gets an id and a journal line as
    // well.
    if (_effects.size() > Mixer::VOICES) _effects.erase(_effects.begin());
    note("play", file);
    if (const auto path = findSound(file)) order(&Mixer::playEffect, id, *path);
    return id;
}

void Sound::stopEffect(SoundId id) {
    // Has to come before the erasure, which takes the file's name away.
    noteEffect("stop", id);
    _effects.erase(id);
    order(&Mixer::stopEffect, id);
}

void Sound::pauseEffect(SoundId id) {
    noteEffect("pause", id);
    order(&Mixer::pauseEffect, id);
}

void Sound::resumeEffect(SoundId id) {
    noteEffect("resume", id);
    order(&Mixer::resumeEffect, id);
}

void Sound::stopEffects() {
    for (const auto& [id, file] : std::exchange(_effects, {})) note("stop", file);
    // Without a card nothing can be playing, and none is opened just for this.
    if (_card) order(&Mixer::stopEffects);
}

void Sound::setEffectsVolume(double volume) {
    order(&Mixer::setEffectsVolume, volume);
}

void Sound::playMusic(std::string_view file) {
    stopMusic();
    _music = file;
    note("play", file);
    if (const auto path = findSound(file)) order(&Mixer::playMusic, *path);
}

void Sound::stopMusic() {
    if (!_music) return;
    note("stop", *_music);
    _music.reset();
    order(&Mixer::stopMusic);
}

void Sound::setMusicVolume(double volume) {
    order(&Mixer::setMusicVolume, volume);
}

bool Sound::preload(std::string_view file) {
    const auto path = findSound(file);
    if (path) order(&Mixer::load, *path);
    // Tells that the file was found; decoding comes later, on the card's thread.
    return path.has_value();
}

void Sound::unload(std::string_view file) {
    if (const auto path = files().resolve(file); path && _card) order(&Mixer::unload, *path);
}

void Sound::unloadAll() {
    if (_card) order(&Mixer::unloadAll);
}

void Sound::suspend() {
    order(&Mixer::suspend);
}

void Sound::resume() {
    order(&Mixer::resume);
}

std::vector<String> Sound::takeJournal() {
    const auto journal = std::exchange(_journal, {});
    return {journal.begin(), journal.end()};
}

void Sound::note(std::string_view action, std::string_view file) {
    _journal.push_back(String(action) + " " + String(file));
    if (_journal.size() > JOURNAL_LIMIT) _journal.pop_front();
}

void Sound::noteEffect(std::string_view action, SoundId id) {
    // An id that is unknown, stopped or pushed out by later effects leaves no line.
    if (const auto effect = _effects.find(id); effect != _effects.end()) note(action, effect->second);
}

}  // namespace ovri
