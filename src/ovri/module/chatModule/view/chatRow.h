#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/chatText.h"

// What the three kinds of row in the chat have in common.

namespace ovri {

/// A frame that the head fills; it is the avatar's parent.
Ref<AvatarView> putChatHead(Node& row, Point centre, double scale);

// The pieces of a name line
RichElement nameRun(String text, Colour colour = WHITE);
RichElement vipMark(UInt32 level);
RichElement rankMark(int level);

/// Sets a line, and shrinks it where it is wider than that.
void setLine(UIRichText& line, const RichElements& elements, double room);

/// A row of the lists of partners and friends: a plate with a head and a name line.
class ChatListRow : public Node {
public:
    static constexpr Size SIZE{640, 121};
    static constexpr double TEXT_X = 124;

protected:
    ChatListRow(double nameY, Callback tapped);

    Ref<AvatarView> _head;
    Ref<UIRichText> _name;
};

}  // namespace ovri
