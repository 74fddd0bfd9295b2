#pragma once

#include "engine/tables.h"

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

}  // namespace ovri
