#include "ovri/manager/AudioManager.h"

#include "engine/format.h"
#include "engine/loop.h"
#include "engine/storage.h"
#include "ovri/data/GameDef.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double TICK_INTERVAL = 0.15;
constexpr double AT_ONCE = 0.01;  // a first entry before this does not wait for the tick

/// An option is its volume, 0 to 100, plus 1000 while it is on. What is no number has never been switched off.
bool isOn(std::string_view value) {
    return parseNumber(value).value_or(1000) > 100;
}

/// The number of the last entry whose time has passed, counted from 1.
std::size_t entriesDue(const GameAudioCfg& audio, double elapsed) {
    std::size_t due = audio.playTime.size();
    while (due > 0 && audio.playTime[due - 1] >= elapsed) --due;
    return due;
}

/// The row itself, or the members of a group and of the groups in it. A group that leads back to itself ends there.
void collectSounds(Int64 id, std::vector<Int64>& groupsAbove, std::vector<const GameAudioCfg*>& sounds) {
    const auto* audio = row<GameAudioCfg>(id);
    if (!audio || std::ranges::count(groupsAbove, id)) return;
    if (audio->group.empty()) return sounds.push_back(audio);
    groupsAbove.push_back(id);
    for (const Int64 member : audio->group) collectSounds(member, groupsAbove, sounds);
    groupsAbove.pop_back();
}

std::vector<const GameAudioCfg*> soundsOf(Int64 id) {
    std::vector<Int64> groupsAbove;
    std::vector<const GameAudioCfg*> sounds;
    collectSounds(id, groupsAbove, sounds);
    return sounds;
}

void silence(AudioType type, const std::vector<SoundId>& effects) {
    if (type == AudioType::music) return sound().stopMusic();
    for (const SoundId effect : effects) sound().stopEffect(effect);
}

}  // namespace

void AudioManager::registerAll() {
    addEvent(WIDGET_SOUND, [this](Int64 id) { playAudio(id); });
}

void AudioManager::setUp() {
    every("playAudioDT", TICK_INTERVAL, [this] { playAudioDT(); });
    checkAudioIsOpen();
}

void AudioManager::checkAudioIsOpen() {
    setOpenMusic(storage().getText(GameDef::AUDIO_BACKMUSIC_ID));
    setOpenEffect(storage().getText(GameDef::AUDIO_EFFECTMUSIC_ID));
}

void AudioManager::setOpenMusic(std::string_view value) {
    _state.openMusic = isOn(value);
    if (!_state.openMusic) stopAudioByType(AudioType::music);
}

void AudioManager::setOpenEffect(std::string_view value) {
    _state.openEffect = isOn(value);
    if (!_state.openEffect) stopAudioByType(AudioType::effect);
}

void AudioManager::playAudio(Int64 id) {
    const auto mayPlay = [this](const GameAudioCfg* audio) {
        return audio && (audio->audioType == AudioType::music ? _state.openMusic : _state.openEffect);
    };
    if (!mayPlay(row<GameAudioCfg>(id))) return;
    for (const GameAudioCfg* audio : soundsOf(id)) {
        if (mayPlay(audio) && !audio->playTime.empty()) begin(*audio);
    }
}

void AudioManager::begin(const GameAudioCfg& audio) {
    if (audio.stopOther == 1) stopAudioByType(audio.audioType);
    // There is one piece of music at a time: the list of the last one must not stop this one, or come back over it.
    if (audio.audioType == AudioType::music) forgetPlaying(AudioType::music);
    auto& playing = _state.playing[audio.id];
    // A shot rings on while the next one sounds. A background is there once, however many ask for it.
    if (audio.loop) silence(AudioType::effect, std::exchange(playing.effects, {}));
    playing.startTime = now();
    playing.entriesDone = 0;
    if (audio.playTime.front() < AT_ONCE) reach(audio, 1);
}

void AudioManager::playAudioDT() {
    for (const auto& [id, playing] : std::map(_state.playing)) {
        const GameAudioCfg& audio = *row<GameAudioCfg>(id);
        const std::size_t due = entriesDue(audio, now() - playing.startTime);
        if (due > 0 && due != playing.entriesDone) reach(audio, due);
    }
}

void AudioManager::reach(const GameAudioCfg& audio, std::size_t entry) {
    auto& playing = _state.playing[audio.id];
    playing.entriesDone = entry;
    // A loop sounds again a tick after its end. Counted from there, each round is as long as the first.
    if (entry == 1) playing.startTime = now() - audio.playTime.front();
    if (entry % 2 == 0) {
        silence(audio.audioType, std::exchange(playing.effects, {}));
    } else if (audio.audioType == AudioType::music) {
        sound().playMusic(audio.file(entry / 2));
    } else {
        playing.effects.push_back(sound().playEffect(audio.file(entry / 2)));
    }

    if (entry < audio.playTime.size()) return;
    if (audio.loop) {
        playing.startTime = now();
        playing.entriesDone = 0;
    } else {
        _state.playing.erase(audio.id);
    }
}

void AudioManager::stopAudio(Int64 id) {
    for (const GameAudioCfg* audio : soundsOf(id)) {
        const auto playing = _state.playing.extract(audio->id);
        silence(audio->audioType, playing ? playing.mapped().effects : std::vector<SoundId>());
    }
}

void AudioManager::stopAudioByType(AudioType type) {
    if (type == AudioType::music) {
        sound().stopMusic();
    } else {
        sound().stopEffects();
    }
    forgetPlaying(type);
}

void AudioManager::forgetPlaying(AudioType type) {
    std::erase_if(_state.playing,
                  [type](const auto& entry) { return row<GameAudioCfg>(entry.first)->audioType == type; });
}

void AudioManager::stopAllAudio() {
    stopAudioByType(AudioType::effect);
    stopAudioByType(AudioType::music);
}

void AudioManager::unloadEffect(std::string_view file) {
    sound().unload(file);
}

void playAudio(Int64 id) {
    the<AudioManager>().playAudio(id);
}

MANAGER(AudioManager)

}  // namespace ovri
