#pragma once

#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

enum class SoundId : UInt32 { None };

/// Effects and one piece of music, from mp3 and ogg files. A missing or damaged file is silence and one log line.
class Sound {
public:
    enum class Output { Card, Null };

    /// Without a sound card it falls back to the null device.
    explicit Sound(Output output);

    SoundId playEffect(std::string_view file);
    void stopEffect(SoundId id);
    void pauseEffect(SoundId id);
    void resumeEffect(SoundId id);
    void stopEffects();
    /// 0 to 1.
    void setEffectsVolume(double volume);

    /// Plays once, in place of the music before.
    void playMusic(std::string_view file);
    void stopMusic();
    void setMusicVolume(double volume);

    bool preload(std::string_view file);
    void unload(std::string_view file);
    void unloadAll();

    /// While the app is in the background.
    void suspend();
    void resume();

    /// What the null device was asked since the last time: "play FILE", "stop FILE", "pause FILE".
    std::vector<String> takeJournal();
};

Sound& sound();

}  // namespace ovri
