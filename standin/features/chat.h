#pragma once

// The chat server.

#include "ovri/net/Proto/Chat.h"
#include "standin/Worlds.h"

namespace ovri {

enum : UInt16 { PRIVATE_CHAT = 1, WORLD_CHAT, LEGION_CHAT };

/// An account's role or a neighbour, as the chat shows him.
ChatPlayerInfo chatCardOf(Worlds& worlds, Int64 roleId);

/// To all whom its channel reaches. Private words wait for an account that is away.
void relay(Worlds& worlds, const ChatNotify& said);
/// The same; the clip stays on the server until it is asked for.
void relay(Worlds& worlds, ChatVoiceNotify said);

/// A notice of the system to everybody: the id of its template and the fields, as in "7#1001#岚#5".
void announceInChat(Worlds& worlds, const String& fields);
/// Words that run over everybody's notice line.
void blowHorn(Worlds& worlds, Int64 roleId, const String& words);

/// From now on the neighbours chat with every account that comes. Scripts are left in peace: `cue smallTalk COUNT`.
void livenUpChat(Worlds& worlds);

}  // namespace ovri
