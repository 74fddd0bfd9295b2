#pragma once

#include "engine/events.h"

namespace ovri {

class NetSocket;

/// The connection to the game server; empty unless it stands.
NetSocket* liveConnection();

bool sendToGameServer(UInt16 opcode, const void* message);

/// Sends a message to the game server. False, with a log line, before the first connection or if it is too long.
///
///     request(BuildCancelUpgrateReq{.id = slot});
template <Message M>
bool request(const M& message) {
    return sendToGameServer(M::opcode, &message);
}

}  // namespace ovri
