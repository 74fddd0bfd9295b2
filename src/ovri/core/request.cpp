#include "ovri/core/request.h"

#include "engine/hittest.h"
#include "engine/log.h"
#include "ovri/net/NetSocket.h"
#include "start/Client.h"

namespace ovri {

bool sendToGameServer(UInt16 opcode, const void* message) {
    spendTap();  // or a double tap would order twice
    if (const auto& net = client().net()) return net->send(opcode, message);
    logLine("Net == nil");
    return false;
}

NetSocket* liveConnection() {
    const auto& net = client().net();
    return net && net->isConnected() ? net.get() : nullptr;
}

}  // namespace ovri
