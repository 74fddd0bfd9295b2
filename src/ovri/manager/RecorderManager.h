#pragma once

#include "engine/sound.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct ChatVoiceDataRsp;

/// A speaker that is not playing anything.
inline constexpr const char* SILENT_ICON = "#sound_3.png";

/// Records and plays the voice clips of the chat, through the phone. A desktop goes through the motions in silence.
/// Clips are files that last for one run of the client.
class RecorderManager : public BaseManager {
public:
    bool followsLogin() const override { return false; }

    /// For a clip of the player's own.
    UInt32 getRecordId() { return _nextId++; }
    /// False when the microphone is taken.
    bool startRecorder(UInt32 clipId);
    /// The clip's file; empty when there is none.
    String stopRecorder();
    /// The clip's bytes.
    std::optional<String> stopRecorderReturnData();
    Int64 getRecordDB() const;
    bool hasRecorder() const;

    /// Fetches the clip first, if the device lacks it.
    void playRecord(UInt32 clipId);
    void writeDataAndPlay(const ChatVoiceDataRsp& reply);
    void playRecordByPath(const String& path);

private:
    void setUp() override;

    UInt32 _nextId = 1000;
    SoundId _playing = SoundId::None;
};

/// Starts the music of the scene again, after a voice has had silence.
void resumeSceneMusic();

}  // namespace ovri
