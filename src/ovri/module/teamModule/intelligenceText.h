#pragma once

#include "ovri/net/Proto/Corps.h"

namespace ovri {

/// A piece of the legion's military news in chat markup, with links to the players and the city that it names. Empty
/// for an unknown kind or city.
String intelligenceText(const CorpsInformation& news);

}  // namespace ovri
