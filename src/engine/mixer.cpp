#include "engine/mixer.h"

#include <SDL.h>

#include <algorithm>

namespace ovri {

namespace {

constexpr int SAMPLE_RATE = 44100;
constexpr int STEREO = 2;
constexpr int BUFFER_SAMPLES = 1024;  // 23 ms: a click sounds within the frame of its touch
constexpr int ALL_CHANNELS = -1;

int mixerVolume(double volume) {
    return volume > 0 ? static_cast<int>(std::min(volume, 1.0) * MIX_MAX_VOLUME) : 0;
}

}  // namespace

Mixer::Mixer(Complaint complain) : _complain(std::move(complain)) {
    _open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
            Mix_OpenAudio(SAMPLE_RATE, MIX_DEFAULT_FORMAT, STEREO, BUFFER_SAMPLES) == 0;
    if (_open) {
        Mix_AllocateChannels(VOICES);
    } else {
        _complain(String("No sound: ") + SDL_GetError());
    }
}

Mixer::~Mixer() {
    _music.reset();
    _chunks.clear();
    if (_open) Mix_CloseAudio();
    Mix_Quit();
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    // SDL keeps its error text for each thread, and frees it by itself only for threads of its own.
    SDL_TLSCleanup();
}

void Mixer::playEffect(SoundId id, const String& path) {
    auto* chunk = load(path);
    if (!chunk || _suspended) return;
    const int channel = takeChannel();
    _voices[channel] = {.id = id};
    Mix_PlayChannel(channel, chunk, 0);
}

/// A free one, else that of the oldest effect: a new sound matters more.
int Mixer::takeChannel() {
    if (const int free = Mix_GroupAvailable(ALL_CHANNELS); free >= 0) return free;
    return static_cast<int>(std::ranges::min_element(_voices, {}, &Voice::id) - _voices.begin());
}

std::optional<int> Mixer::channelOf(SoundId id) const {
    const auto voice = std::ranges::find(_voices, id, &Voice::id);
    if (id == SoundId::None || voice == _voices.end()) return {};
    return static_cast<int>(voice - _voices.begin());
}

void Mixer::stopEffect(SoundId id) {
    if (const auto channel = channelOf(id)) Mix_HaltChannel(*channel);
}

void Mixer::pauseEffect(SoundId id) {
    if (const auto channel = channelOf(id)) _voices[*channel].paused = true;
    applyPauses();
}

void Mixer::resumeEffect(SoundId id) {
    if (const auto channel = channelOf(id)) _voices[*channel].paused = false;
    applyPauses();
}

void Mixer::stopEffects() {
    Mix_HaltChannel(ALL_CHANNELS);
}

void Mixer::setEffectsVolume(double volume) {
    Mix_Volume(ALL_CHANNELS, mixerVolume(volume));
}

void Mixer::playMusic(const String& path) {
    _music.reset(Mix_LoadMUS(path.c_str()));
    if (!_music || Mix_PlayMusic(_music.get(), 0) != 0) _complain("Damaged sound " + path);
    applyPauses();
}

void Mixer::stopMusic() {
    _music.reset();
}

void Mixer::setMusicVolume(double volume) {
    Mix_VolumeMusic(mixerVolume(volume));
}

Mix_Chunk* Mixer::load(const String& path) {
    const auto [entry, isNew] = _chunks.try_emplace(path);
    if (isNew) entry->second.reset(Mix_LoadWAV(path.c_str()));
    if (isNew && !entry->second) _complain("Damaged sound " + path);
    return entry->second.get();
}

void Mixer::unload(const String& path) {
    _chunks.erase(path);
}

void Mixer::unloadAll() {
    _chunks.clear();
}

void Mixer::suspend() {
    _suspended = true;
    applyPauses();
}

void Mixer::resume() {
    _suspended = false;
    applyPauses();
}

void Mixer::applyPauses() {
    for (int channel = 0; channel < VOICES; ++channel) {
        (_suspended || _voices[channel].paused ? Mix_Pause : Mix_Resume)(channel);
    }
    (_suspended ? Mix_PauseMusic : Mix_ResumeMusic)();
}

}  // namespace ovri
