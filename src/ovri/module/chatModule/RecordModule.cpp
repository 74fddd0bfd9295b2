/*
 * Records a voice message between doLoad and doUnLoad and shows the loudness meanwhile. doLoad
 * starts the recorder and two timers, one for the meter and one that closes the module at the
 * longest length. doUnLoad hands the place of the lifted finger to finish, which decides whether
 * the clip is sent, and then puts recorder and music back. _clipId is set just while a recording
 * runs, so a start that failed leaves nothing to undo.
 */
#include "ovri/module/chatModule/RecordModule.h"

#include "engine/loop.h"
#include "engine/picture.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/RecorderManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Chat.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double SHORTEST = 1, LONGEST = 15;  // seconds
constexpr double CANCELLING_SLIDE = 10;
constexpr int BARS = 5;
constexpr Int64 FIRST_FULL_LEVEL = 20;

/// Nothing when the phone has made no file.
std::optional<ChatVoiceContentInfo> takeClip(UInt32 id, double held) {
    auto& recorder = the<RecorderManager>();
    // A desktop sends a token, so that developers can try the rest of the way.
    if (!recorder.hasRecorder()) return ChatVoiceContentInfo{.voiceId = id, .voiceData = "11111", .duration = 6};
    const auto bytes = recorder.stopRecorderReturnData();
    if (!bytes || bytes->empty()) return {};
    return ChatVoiceContentInfo{.voiceId = id, .voiceData = *bytes, .duration = static_cast<UInt32>(held)};
}

}  // namespace

RecordModule::RecordModule() {
    const auto frame =
        put<Picture>(_root, {.file = "image/chat/liaotian_yuyindi.png", .x = display::cx(), .y = display::cy()});
    put<Picture>(frame, {.file = "image/chat/liaotian_yuyintubiao.png", .x = 100, .y = 108});
    put<Label>(frame, {.text = "手指上划,取消发送", .size = 20, .colour = COLOR_MILK_WHITE, .x = 120, .y = 30});
    for (int bar = 1; bar <= BARS; ++bar) {
        _bars.push_back(put<ColourLayer>(
            frame, {.colour = COLOR_2, .x = 148, .y = 68.0 + 10 * bar, .width = 13.0 + 2 * bar, .height = 6}));
    }
}

void RecordModule::doLoad(const LoadData& data) {
    const auto* order = data.as<RecordData>();
    if (!order) return close();
    _order = *order;
    _startTime = now();

    auto& recorder = the<RecorderManager>();
    const UInt32 id = recorder.getRecordId();
    // A recorder that does not start leaves _clipId empty, and the music goes on playing.
    if (!recorder.startRecorder(id)) {
        showWord("录音被占用,取消录音");
        return nextFrame("record_delay_close", [this] { close(); });
    }
    _clipId = id;
    for (const int music : {GameDef::MAIN_CITY_BACKMUSIC, GameDef::THE_WORLD_BACKMUSIC})
        the<AudioManager>().stopAudio(music);
    every("record_update_db_schedule", 0.5, [this] { updateMeter(); });
    // Closing with the place where the finger came down counts as a slide of 0, so a recording
    // that reaches the limit is sent.
    after("record_max_record_time", LONGEST, [this] { close(getModuleName(), _order.pos); });
}

void RecordModule::updateMeter() {
    const Int64 level = std::clamp<Int64>(the<RecorderManager>().getRecordDB(), 0, INT32_MAX);
    // The loudest level so far lights all five bars, and the first reading is measured against 20.
    // A level of 10 then lights 10 * 5 / 20 = 2 bars. Negative levels count as 0, and 64 bits
    // leave room for the multiplication.
    _loudest = _loudest ? std::max(*_loudest, level) : FIRST_FULL_LEVEL;
    for (Int64 lit = level * BARS / *_loudest; const auto& bar : _bars) bar->setVisible(lit-- > 0);
}

void RecordModule::doUnLoad(const LoadData& data, Unload) {
    cancelAllTimers();
    if (!_clipId) return;
    finish(data.as<LoadData::Place>());
    // finish returns early for a cancelled or short recording without touching the recorder, so it
    // is stopped here in any case.
    the<RecorderManager>().stopRecorder();
    _clipId.reset();
    resumeSceneMusic();
}

void RecordModule::finish(const LoadData::Place* lifted) {
    constexpr double CLOCK_GRAIN = 0.001;
    // The grain makes up for a timer that fires a trifle early: 14.9995 seconds become 15.0005,
    // are capped at 15 and reported as 15, where the cast in takeClip would otherwise cut them to
    // 14.
    const double held = now() - _startTime + CLOCK_GRAIN;
    // A finger lifted more than 10 units above its start cancels: from 40, lifting at 50 still
    // sends and at 51 does not.
    if (!lifted || lifted->y - _order.pos.y > CANCELLING_SLIDE) return showWord("取消发送");
    if (held < SHORTEST) return showWord("录音时长小于1S，取消发送");

    const auto clip = takeClip(*_clipId, std::min(held, LONGEST));
    if (!clip) return showKey("chat_record_failed");
    if (the<ChatManager>().sendVoiceMsg(ChatChannel(_order.channel), *clip, _order.id, _order.name))
        showWord("发送语音成功");
}

SCREEN(RecordModule)

}  // namespace ovri
