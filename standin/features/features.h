#pragma once

#include "standin/Worlds.h"

namespace ovri {

/// Calls `void serveName(Worlds&)` of every name.cpp in this folder. The build writes it, so a new file needs no more.
void serveFeatures(Worlds& worlds);

}  // namespace ovri
