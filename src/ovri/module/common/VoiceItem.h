#pragma once

#include "engine/picture.h"
#include "ovri/module/common/chatText.h"

namespace ovri {

/// A voice clip in a line of chat: a speaker and its seconds, the wider the longer. The bubble plays when tapped.
class VoiceItem : public Node {
public:
    VoiceItem(const ChatRecord& record, VoiceForm form);

private:
    void putBubble(bool isOwn);
    void putCompact();
    void play();

    UInt32 _voiceId;
    UInt32 _seconds;
    Ref<Picture> _icon, _unplayed;
};

}  // namespace ovri
