#pragma once

#include "tools/drive/Driver.h"

namespace ovri {

/// Carries out one line of a script and gives the answer: its lines, then "ok", or "error" and why.
/// An error that the client did not handle meanwhile makes the command fail too.
String runCommand(Driver& driver, std::string_view line);

}  // namespace ovri
