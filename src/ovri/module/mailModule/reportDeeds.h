#pragma once

#include "engine/types.h"

// What the list and the viewers of reports let a player do.

namespace ovri {

bool isPirateKind(int troopKind);

/// Collects a report, or asks whether to take it out of the collection. A full collection is offered for a look
/// instead, in the place of the viewers. Each question remembers its answer under its alert type.
void toggleCollected(Int64 reportId, const String& fullAlert, const String& removeAlert);

/// Opens what prepares the march: the question about pirates, or the army's window.
void attackFromReport(int troopKind, UInt32 position, const String& name, Int64 power);

}  // namespace ovri
