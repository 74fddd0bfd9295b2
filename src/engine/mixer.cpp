#include "engine/mixer.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <ranges>
#include <span>

namespace ovri {

namespace {

constexpr int SAMPLE_RATE = 44100;
constexpr int STEREO = 2;
constexpr int BUFFER_SAMPLES = 1024;  // 23 ms: a click sounds within the frame of its touch
constexpr int ALL_CHANNELS = -1;
constexpr int EFFECT_FADE = 80, MUSIC_FADE = 300;              // milliseconds
constexpr UInt64 TOGETHER = STEREO * SAMPLE_RATE * 75 / 1000;  // what begins within this time is heard as one
constexpr std::size_t MOST_COPIES = 2;

constexpr float LOUDEST = 0.98F;
constexpr float RECOVERY = 0.99995F;  // of a peak, for each sample: half a second after a crash all is as before

int mixerVolume(double volume) {
    return volume > 0 ? static_cast<int>(std::min(volume, 1.0) * MIX_MAX_VOLUME) : 0;
}

}  // namespace

Mixer::Mixer(Complaint complain) : _complain(std::move(complain)) {
    _open =
        SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(SAMPLE_RATE, AUDIO_F32SYS, STEREO, BUFFER_SAMPLES) == 0;
    if (_open) {
        Mix_AllocateChannels(VOICES);
        Mix_SetPostMix(Output::limit, &_output);
    } else {
        _complain(String("No sound: ") + SDL_GetError());
    }
}

Mixer::~Mixer() {
    if (_open) Mix_HaltMusic();  // freeing it would wait for its fade
    _music.reset();
    _nextMusic.reset();
    _chunks.clear();
    if (_open) Mix_CloseAudio();
    Mix_Quit();
    if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    // SDL keeps its error text for each thread, and frees it by itself only for threads of its own.
    SDL_TLSCleanup();
}

/// Whatever sounds at a time, nothing clips: a peak turns all down at once, and it comes back gently.
void Mixer::Output::limit(void* output, UInt8* bytes, int length) {
    auto& [samples, peak] = *static_cast<Output*>(output);
    const std::span mixed(reinterpret_cast<float*>(bytes), length / sizeof(float));
    for (float& sample : mixed) {
        peak = std::max({std::abs(sample), peak * RECOVERY, LOUDEST});
        sample *= LOUDEST / peak;
    }
    samples += mixed.size();
}

void Mixer::playEffect(SoundId id, const String& path) {
    auto* chunk = load(path);
    if (!chunk || _suspended) return;
    const auto copies = channelsOf(chunk);
    if (!copies.empty() && _output.samples - _voices[copies.back()].begun < TOGETHER) {
        _voices[copies.back()].id = id;
        return;
    }
    if (copies.size() == MOST_COPIES) fadeOut(copies.front());
    const int channel = takeChannel();
    _voices[channel] = {.id = id, .begun = _output.samples};
    Mix_PlayChannel(channel, chunk, 0);
}

std::vector<int> Mixer::channelsOf(const Mix_Chunk* chunk) const {
    std::vector<int> channels;
    for (int channel = 0; channel < VOICES; ++channel) {
        const bool sounds = Mix_Playing(channel) && !Mix_Paused(channel) && Mix_FadingChannel(channel) == MIX_NO_FADING;
        if (sounds && Mix_GetChunk(channel) == chunk) channels.push_back(channel);
    }
    std::ranges::sort(channels, {}, [this](int channel) { return _voices[channel].id; });
    return channels;
}

/// A free one, else that of the oldest effect: a new sound matters more.
int Mixer::takeChannel() {
    int channel = Mix_GroupAvailable(ALL_CHANNELS);
    if (channel < 0) channel = static_cast<int>(std::ranges::min_element(_voices, {}, &Voice::id) - _voices.begin());
    Mix_HaltChannel(channel);  // even of a sound that has ended, a fade would go on into the new one
    return channel;
}

void Mixer::fadeOut(int channel) {
    if (Mix_Paused(channel)) {
        Mix_HaltChannel(channel);
    } else {
        Mix_FadeOutChannel(channel, EFFECT_FADE);
    }
}

std::optional<int> Mixer::channelOf(SoundId id) const {
    const auto voice = std::ranges::find(_voices, id, &Voice::id);
    if (id == SoundId::None || voice == _voices.end()) return {};
    return static_cast<int>(voice - _voices.begin());
}

void Mixer::stopEffect(SoundId id) {
    if (const auto channel = channelOf(id)) fadeOut(*channel);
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
    for (int channel = 0; channel < VOICES; ++channel) fadeOut(channel);
}

bool Mixer::isFading() {
    return std::ranges::any_of(std::views::iota(0, VOICES),
                               [](int channel) { return Mix_FadingChannel(channel) != MIX_NO_FADING; });
}

void Mixer::setEffectsVolume(double volume) {
    Mix_Volume(ALL_CHANNELS, mixerVolume(volume));
}

void Mixer::playMusic(const String& path) {
    _nextMusic.reset(Mix_LoadMUS(path.c_str()));
    if (!_nextMusic) _complain("Damaged sound " + path);
}

bool Mixer::beginNextMusic() {
    if (!_nextMusic) return true;
    if (Mix_FadingMusic() == MIX_FADING_OUT) return false;
    _music = std::move(_nextMusic);
    Mix_PlayMusic(_music.get(), 0);
    applyPauses();
    return true;
}

void Mixer::stopMusic() {
    _nextMusic.reset();
    if (_suspended) {
        Mix_HaltMusic();
    } else {
        Mix_FadeOutMusic(MUSIC_FADE);
    }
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
    if (Mix_FadingMusic() == MIX_FADING_OUT) Mix_HaltMusic();  // a paused fade has no end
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
