#pragma once

#include "engine/node.h"
#include "ovri/manager/ChatRecord.h"

namespace ovri {

class UIRichText;

/// One record: the sender's head and name, and his words in a bubble. The player's own stand on the right.
class ChatCell : public Node {
public:
    explicit ChatCell(const ChatRecord& record);

    UInt64 serial() const { return _serial; }

private:
    void putHead(const ChatPlayerInfo& sender);
    void putName(const ChatRecord& record);
    void putBubble(const ChatRecord& record, UIRichText& message);
    /// The place that far from the edge at which the head stands.
    double fromHead(double distance) const { return _isOwn ? width() - distance : distance; }

    UInt64 _serial;
    bool _isOwn;
};

}  // namespace ovri
