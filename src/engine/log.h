#pragma once

#include <stdexcept>
#include <string_view>

#include "engine/types.h"

namespace ovri {

/// Writes one line through the running engine's log function; without one, to the console.
void logLine(std::string_view line);

/// Like logLine, but only the first time that the running engine sees this very line.
void logOnce(std::string_view line);

/// Writes one line to the console (standard error), whatever the log function is.
void consoleLine(std::string_view line);

/// A broken rule of the program. It remembers the calls that led to it, for the top-level error handler.
class Error : public std::runtime_error {
public:
    explicit Error(const String& message);

    /// The call stack at the throw, innermost first, one call a line.
    const String& trace() const { return _trace; }

private:
    String _trace;
};

/// Hands the exception being handled to the running engine's error handler. Only inside a catch block.
void reportCurrentError() noexcept;

/// Calls `function`; what it throws is reported and goes no further. False if it threw.
template <class Function>
bool guarded(Function&& function) noexcept {
    try {
        function();
        return true;
    } catch (...) {
        reportCurrentError();
        return false;
    }
}

}  // namespace ovri
