#pragma once

#include "engine/owner.h"

namespace ovri {

/// How long the server may take to answer, in seconds.
inline constexpr double PATIENCE = 20;

/// Somebody's patience has ended. The player is told.
inline constexpr Event<> REQUEST_UNANSWERED{"REQUEST_UNANSWERED"};

/// What may come in place of an answer: a refusal, the loss of the connection or a new one, or nothing.
extern const std::initializer_list<EventKey> REQUEST_FAILURES;

// For a key that is grey until the answer comes. What spends something waits by a PendingRequest.

/// The key must hear REQUEST_FAILURES.
void beginWait(Owner& key, double patience = PATIENCE);
void endWait(Owner& key);

}  // namespace ovri
