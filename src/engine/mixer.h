#pragma once

#include <SDL_mixer.h>

#include <array>
#include <map>

#include "engine/sound.h"

namespace ovri {

/// The open sound card with its voices and decoded effects. Its calls may take long: see SoundCard.
class Mixer {
public:
    static constexpr int VOICES = 32;

    using Complaint = std::function<void(String line)>;

    explicit Mixer(Complaint complain);
    ~Mixer();
    Mixer(const Mixer&) = delete;
    Mixer& operator=(const Mixer&) = delete;

    /// Nothing else may be called unless it is.
    bool isOpen() const { return _open; }

    void playEffect(SoundId id, const String& path);
    void stopEffect(SoundId id);
    void pauseEffect(SoundId id);
    void resumeEffect(SoundId id);
    void stopEffects();
    void setEffectsVolume(double volume);

    void playMusic(const String& path);
    void stopMusic();
    void setMusicVolume(double volume);

    /// Empty if the file is damaged.
    Mix_Chunk* load(const String& path);
    void unload(const String& path);
    void unloadAll();

    void suspend();
    void resume();

private:
    struct Voice {
        SoundId id = SoundId::None;
        bool paused = false;
    };

    struct Free {
        void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
        void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
    };

    std::optional<int> channelOf(SoundId id) const;
    int takeChannel();
    void applyPauses();

    Complaint _complain;
    bool _open = false;
    bool _suspended = false;
    std::array<Voice, VOICES> _voices;
    std::map<String, std::unique_ptr<Mix_Chunk, Free>> _chunks;
    std::unique_ptr<Mix_Music, Free> _music;
};

}  // namespace ovri
