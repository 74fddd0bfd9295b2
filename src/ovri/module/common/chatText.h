#pragma once

#include "widgets/UIRichText.h"

// Chat markup as it is shown. Any text at all may come here: what does not fit its tag shows as it was written.
// A run that can be touched is named after its tag, for ChatManager::chatInfoLinkto().

namespace ovri {

struct ChatRecord;
using RichElements = std::vector<RichElement>;

inline constexpr double CHAT_TEXT_SIZE = 22;
inline constexpr Colour LEGION_CHAT_COLOUR = rgb(0x10c3e9);

/// Plain text has the colour of its sender.
RichElements generateWordMsgToTable(std::string_view text, Int64 senderId = 0);
/// Gold for the three strongest players.
Colour getNomalColor(Int64 roleId);
/// Without line breaks, and cut to what a chat message can be, however much a stranger has sent.
RichElements asParagraph(RichElements elements);

/// A name as another player has sent it, cut to what a name can be.
String shownName(std::string_view name);

/// Who signs a text of the system.
String getSenderName(std::string_view text);

enum class VoiceForm { Bubble, Compact };
RichElement generateVoiceText(const ChatRecord& record, VoiceForm form);
/// The words of a record as a paragraph, or its voice.
RichElements generateContent(const ChatRecord& record, VoiceForm form);

// The marks beside a name. Level 0 has none.
Ref<Node> createVipNode(UInt32 level);
Ref<Node> createJunXianNode(int level);

enum class LineKind { Chat, Notice };

/// Channel and sender.
RichElements generateSimpleTitle(const ChatRecord& record, LineKind kind = LineKind::Chat);
/// A record on one line: its title and its words.
RichElements generateSimpleChatInfo(const ChatRecord& record, LineKind kind = LineKind::Chat);

}  // namespace ovri
