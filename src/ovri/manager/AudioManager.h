#pragma once

#include <map>

#include "engine/sound.h"
#include "ovri/data/AudioTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct AudioState {
    struct Playing {
        double startTime = 0;
        std::size_t entriesDone = 0;
        std::vector<SoundId> effects;  // that this row has started: they may overlap
    };

    std::map<Int64, Playing> playing;
    bool openMusic = true;
    bool openEffect = true;
};

/// Plays every sound of the client, by its row in the sound table, as far as the player's two switches allow.
class AudioManager : public Manager<AudioState> {
public:
    /// A row that is playing starts over; an id without a row does nothing.
    void playAudio(Int64 id);
    void stopAudio(Int64 id);
    void stopAudioByType(AudioType type);
    void stopAllAudio();
    void unloadEffect(std::string_view file);

    /// Reads both switches from the device's storage.
    void checkAudioIsOpen();
    /// These take the stored value of the option. Switching off stops; switching on starts nothing.
    void setOpenMusic(std::string_view value);
    void setOpenEffect(std::string_view value);
    bool isEffectOpen() const { return _state.openEffect; }

private:
    void registerAll() override;
    void setUp() override;
    void tearDown() override { stopAllAudio(); }

    void begin(const GameAudioCfg& audio);
    void playAudioDT();
    void reach(const GameAudioCfg& audio, std::size_t entry);
    void forgetPlaying(AudioType type);
};

/// Short for the<AudioManager>().playAudio(id).
void playAudio(Int64 id);

}  // namespace ovri
