#pragma once

#include <map>

#include "engine/sound.h"
#include "ovri/data/Table.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

enum class AudioType { effect = 0, music = 1 };
enum class AudioPreload { Never = 0, AtLogin = 1, ForNewPlayers = 2 };

/// A sound: a timed play list of files, or a group of other sounds.
struct GameAudioCfg {
    Int64 id = 0;
    AudioType audioType = AudioType::effect;
    int loop = 0;  // not 0: the list starts over after its last entry
    String name;   // for the makers
    AudioPreload preloadType = AudioPreload::Never;
    int stopOther = 0;  // 1: all else of its type stops first
    std::vector<Int64> group;
    std::vector<double> playTime;  // in turn the start of the next file and its stop
    std::vector<String> fileName;
    TABLE("gameAudioCfg", id, audioType, loop, name, preloadType, stopOther, group, playTime, fileName)

    /// The path of one of its files, counted from 0.
    String file(std::size_t index) const { return "audio/" + (index < fileName.size() ? fileName[index] : ""); }
};

struct AudioState {
    struct Playing {
        double startTime = 0;
        std::size_t entriesDone = 0;
        SoundId effect = SoundId::None;  // the one that this row started last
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
