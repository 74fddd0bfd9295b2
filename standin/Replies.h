#pragma once

#include "ovri/net/ProtoFactory.h"

namespace ovri {

/// The message that answers a request. Null where nothing does, or only a push about what the request has changed.
const MessageType* replyTo(const MessageType& request);

}  // namespace ovri
