/*
 * Records voice clips through the phone's native recorder and plays them as sound effects from
 * files named by clip id. A clip that is not on the device is requested through the ChatManager,
 * and writeDataAndPlay() stores the reply's bytes before playing them. Without a native recorder,
 * starting succeeds, stopping gives no clip and the sound level is random.
 */
#include "ovri/manager/RecorderManager.h"

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/platform/Phone.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr std::string_view ANDROID_RECORDER = "ovri/AudioRecorder", IOS_RECORDER = "IOSRecorder";
constexpr const char* FOLDER = "record/";

bool onAndroid() {
    return targetPlatform() == Platform::Android;
}

bool onIOS() {
    return targetPlatform() == Platform::IPhone || targetPlatform() == Platform::IPad;
}

PhoneResult callRecorder(std::string_view androidMethod, std::string_view iosMethod) {
    return onAndroid() ? callAndroid(ANDROID_RECORDER, androidMethod) : callIOS(IOS_RECORDER, iosMethod);
}

String pathOf(UInt32 clipId) {
    return join(files().writablePath(), FOLDER, clipId, ".mp4");
}

}  // namespace

// Clip ids begin at 1000 again in each run, so a file left from an earlier run could be taken for
// a new clip with the same id.
void RecorderManager::setUp() {
    files().deleteFolder(FOLDER);
}

bool RecorderManager::hasRecorder() const {
    return onAndroid() || onIOS();
}

// The folder has to exist before the recorder writes into it. On iOS any result of the call counts
// as success; on Android the returned value decides, and a call without a usable result counts as
// started.
bool RecorderManager::startRecorder(UInt32 clipId) {
    files().makeFolder(FOLDER);
    if (onIOS()) return callIOS(IOS_RECORDER, "beginRecord", {{"num1", Int64{clipId}}}).has_value();
    if (!onAndroid()) return true;
    return resultAs<bool>(callAndroid(ANDROID_RECORDER, "startRecord", {Int64{clipId}})).value_or(true);
}

String RecorderManager::stopRecorder() {
    return hasRecorder() ? resultAs<String>(callRecorder("stopRecord", "endRecord")).value_or("") : "";
}

// Recording has to stop first, because the path to read comes from the stop call. An empty path
// gives no data.
std::optional<String> RecorderManager::stopRecorderReturnData() {
    const String path = stopRecorder();
    return path.empty() ? std::nullopt : files().read(path);
}

Int64 RecorderManager::getRecordDB() const {
    if (!hasRecorder()) return loop().random(0, 100);
    return resultAs<Int64>(callRecorder("getRecordDB", "getRecordDB")).value_or(0);
}

void RecorderManager::playRecord(UInt32 clipId) {
    if (!hasRecorder()) return logLine("record only play on android or iphone ipad");
    // Nothing is played in this case; the sound has to wait for the clip's data.
    if (!files().exists(pathOf(clipId))) return the<ChatManager>().reqChatVoiceData(clipId);
    playRecordByPath(pathOf(clipId));
    the<ChatManager>().setReadedVoiceId(clipId);
}

void RecorderManager::writeDataAndPlay(const ChatVoiceDataRsp& reply) {
    if (reply.voiceId == 0) return;
    // Playing depends on the write, since playEffect() takes a path and not bytes. The stored file
    // also lets a later playRecord() skip the request.
    if (!files().write(pathOf(reply.voiceId), reply.voiceData)) return logLine("open file error");
    playRecordByPath(pathOf(reply.voiceId));
}

void RecorderManager::playRecordByPath(const String& path) {
    // The last clip is stopped first so that two voices don't overlap; _playing is kept for that
    // purpose alone.
    if (_playing != SoundId::None) sound().stopEffect(_playing);
    sound().setEffectsVolume(1);
    _playing = sound().playEffect(path);
}

void resumeSceneMusic() {
    const bool atHome = the<SceneManager>().getSceneId() == SceneId::Home;
    playAudio(atHome ? GameDef::MAIN_CITY_BACKMUSIC : GameDef::THE_WORLD_BACKMUSIC);
}

MANAGER(RecorderManager)

}  // namespace ovri
