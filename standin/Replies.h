#pragma once

#include "ovri/net/ProtoFactory.h"

namespace ovri {

/// The message that answers a request. Null where nothing does, or only a push that would bring a false entry
/// if it came with default values.
const MessageType* replyTo(const MessageType& request);

}  // namespace ovri
