#pragma once

#include <SDL_mixer.h>

#include <array>
#include <atomic>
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

    /// Many copies of a file add up to noise: one that has only just begun is taken over, and the oldest of a few ends.
    void playEffect(SoundId id, const String& path);
    void stopEffect(SoundId id);
    void pauseEffect(SoundId id);
    void resumeEffect(SoundId id);
    void stopEffects();
    void setEffectsVolume(double volume);
    /// Whether an effect fades out, which goes by the real clock.
    static bool isFading();

    /// Gets the piece ready; it begins with beginNextMusic().
    void playMusic(const String& path);
    void stopMusic();
    /// False while the piece before still fades out: then it is to be called again.
    bool beginNextMusic();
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
        UInt64 begun = 0;  // in samples of the output
    };

    struct Free {
        void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
        void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
    };

    /// Works on all that is heard, on the card's thread.
    struct Output {
        std::atomic<UInt64> samples = 0;
        float peak = 0;

        static void limit(void* output, UInt8* bytes, int length);
    };

    std::optional<int> channelOf(SoundId id) const;
    /// The voices on which it sounds, the oldest first.
    std::vector<int> channelsOf(const Mix_Chunk* chunk) const;
    int takeChannel();
    void fadeOut(int channel);
    void applyPauses();

    Complaint _complain;
    bool _open = false;
    bool _suspended = false;
    Output _output;
    std::array<Voice, VOICES> _voices;
    std::map<String, std::unique_ptr<Mix_Chunk, Free>> _chunks;
    std::unique_ptr<Mix_Music, Free> _music;
    std::unique_ptr<Mix_Music, Free> _nextMusic;
};

}  // namespace ovri
