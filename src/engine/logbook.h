#pragma once

#include <string_view>
#include <unordered_set>

#include "engine/types.h"

namespace ovri {

/// Where one engine's log lines and unhandled errors go. The functions of log.h write here.
class Logbook {
public:
    std::function<void(std::string_view line)> logFunction;
    std::function<void(const String& message, const String& trace)> errorHandler;

    void write(std::string_view line);
    void writeOnce(std::string_view line);
    void report(const String& message, const String& trace);

private:
    std::unordered_set<String> _written;
    // An outlet that logs or fails must not be asked to tell of that too.
    bool _writing = false;
    bool _reporting = false;
};

/// Null without a running engine.
Logbook* logbook();

}  // namespace ovri
