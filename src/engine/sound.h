#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

class SoundCard;

enum class SoundId : UInt32 { None };

/// Effects and one piece of music, from mp3 and ogg files. A missing or damaged file is silence and one log line.
class Sound {
public:
    enum class Output { Card, Null };

    /// The card is opened at the first use, on a thread of its own. Without one, only the journal is kept.
    explicit Sound(Output output);
    ~Sound();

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

    /// Decodes an effect ahead of its first play. False if there is no such file.
    bool preload(std::string_view file);
    void unload(std::string_view file);
    void unloadAll();

    /// While the app is in the background.
    void suspend();
    void resume();

    /// What was asked since the last time: "play FILE", "stop FILE", "pause FILE", "resume FILE".
    std::vector<String> takeJournal();

private:
    /// Has the card's thread call a method of the mixer.
    template <class Method, class... Arguments>
    void order(Method method, Arguments... arguments);
    void note(std::string_view action, std::string_view file);
    void noteEffect(std::string_view action, SoundId id);

    Output _output;
    std::unique_ptr<SoundCard> _card;
    UInt32 _lastId = 0;
    std::map<SoundId, String> _effects;  // the latest that nobody has stopped
    std::optional<String> _music;
    std::deque<String> _journal;
};

Sound& sound();

}  // namespace ovri
