#pragma once

#include "engine/owner.h"
#include "ovri/core/request.h"

namespace ovri {

/// One request at a time, so that a second tap does not pay twice. It is free again before anybody else hears one of
/// the named replies or a refusal, when the connection goes or comes, and when nothing has come for long (patience.h).
///
///     _draw.send<GeneralDrawRsp>(GeneralDrawReq{.type = type});
class PendingRequest : private Owner {
public:
    /// False, and nothing is sent, while the last one waits or when there is no connection.
    template <Message Reply, Message... Others, Message Request>
    bool send(const Request& message) {
        if (_waiting || !liveConnection() || !request(message)) return false;
        await(Request::opcode, {EventKey{.opcode = Reply::opcode}, EventKey{.opcode = Others::opcode}...});
        return true;
    }

    bool waiting() const { return _waiting && liveConnection(); }
    /// Waits no longer.
    void release();

private:
    void await(UInt16 request, std::initializer_list<EventKey> replies);

    bool _waiting = false;
};

}  // namespace ovri
