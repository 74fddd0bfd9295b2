#include "engine/log.h"

#include <execinfo.h>

#include <array>
#include <cstdio>
#include <cstdlib>

#include "engine/logbook.h"

namespace ovri {
namespace {

constexpr int MAX_TRACE_DEPTH = 32;
/// Lines may quote what servers send, so the memory of them has a limit.
constexpr std::size_t MAX_REMEMBERED_LINES = 10'000;

String callStack() {
    std::array<void*, MAX_TRACE_DEPTH> calls{};
    const int depth = backtrace(calls.data(), MAX_TRACE_DEPTH);
    const std::unique_ptr<char*[], void (*)(void*)> names(backtrace_symbols(calls.data(), depth), std::free);
    String trace;
    for (int i = 1; names && i < depth; ++i) trace.append(trace.empty() ? "" : "\n").append(names[i]);
    return trace;
}

String errorLine(const String& message, const String& trace) {
    return "error: " + message + (trace.empty() ? "" : "\n" + trace);
}

void reportError(const String& message, const String& trace) {
    logbook() ? logbook()->report(message, trace) : consoleLine(errorLine(message, trace));
}

/// False if there is no outlet, it is busy, or it failed. It is a copy, since it may replace itself.
template <class Outlet, class... Arguments>
bool tell(Outlet outlet, bool& busy, const Arguments&... arguments) {
    if (!outlet || busy) return false;
    busy = true;
    const bool told = guarded([&] { outlet(arguments...); });
    busy = false;
    return told;
}

}  // namespace

void Logbook::write(std::string_view line) {
    if (!tell(logFunction, _writing, line)) consoleLine(line);
}

void Logbook::writeOnce(std::string_view line) {
    if (_written.size() == MAX_REMEMBERED_LINES) _written.clear();
    if (_written.emplace(line).second) write(line);
}

void Logbook::report(const String& message, const String& trace) {
    if (!tell(errorHandler, _reporting, message, trace)) write(errorLine(message, trace));
}

void logLine(std::string_view line) {
    logbook() ? logbook()->write(line) : consoleLine(line);
}

void logOnce(std::string_view line) {
    logbook() ? logbook()->writeOnce(line) : consoleLine(line);
}

void consoleLine(std::string_view line) {
    std::fwrite(line.data(), 1, line.size(), stderr);
    std::fputc('\n', stderr);
}

Error::Error(const String& message) : std::runtime_error(message), _trace(callStack()) {}

void reportCurrentError() noexcept {
    try {
        throw;
    } catch (const Error& error) {
        reportError(error.what(), error.trace());
    } catch (const std::exception& error) {
        reportError(error.what(), {});
    } catch (...) {
        reportError("unknown error", {});
    }
}

}  // namespace ovri
