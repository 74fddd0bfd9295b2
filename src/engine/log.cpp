/*
 * Carries log lines and errors to the running engine's logbook, or to the console without one. An
 * error goes to the error handler, failing that to the log function as one text with its trace,
 * and failing that to the console. Busy flags break the circle when an outlet logs or throws while
 * it is being called. Error records its call stack when it is constructed, so the trace survives
 * the unwinding.
 */
#include "engine/log.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <array>
#include <charconv>
#include <cstdio>
#include <cstdlib>

#include "engine/format.h"
#include "engine/logbook.h"

namespace ovri {
namespace {

constexpr int MAX_TRACE_DEPTH = 32;
constexpr std::size_t MAX_NAME_LENGTH = 100;  // those of templates have no end
/// Lines may quote what servers send, so the memory of them has a limit.
constexpr std::size_t MAX_REMEMBERED_LINES = 10'000;

/// "client+0x1a2b ovri::Node::add": the place, as addr2line takes it, and the function unless it is local to its file.
String describeCall(const void* address) {
    Dl_info place{};
    if (!dladdr(address, &place)) return "?";
    const std::string_view path = place.dli_fname;
    // Room for the 16 hex digits of a 64-bit offset; to_chars adds no terminating zero, so the
    // view takes its end from the returned pointer.
    char digits[16];
    const auto offset = static_cast<const char*>(address) - static_cast<const char*>(place.dli_fbase);
    const std::string_view hex(digits, std::to_chars(std::begin(digits), std::end(digits), offset, 16).ptr);
    const String line = join(path.substr(path.rfind('/') + 1), "+0x", hex);
    if (!place.dli_sname) return line;

    const std::unique_ptr<char, void (*)(void*)> plain(abi::__cxa_demangle(place.dli_sname, nullptr, nullptr, nullptr),
                                                       std::free);
    const std::string_view name = plain ? plain.get() : place.dli_sname;
    // Cuts off the parameter list. Without a "(" find gives npos, and the limit on length decides.
    return join(line, " ", name.substr(0, std::min(name.find('('), MAX_NAME_LENGTH)));
}

String callStack() {
    std::array<void*, MAX_TRACE_DEPTH> calls{};
    const int depth = backtrace(calls.data(), MAX_TRACE_DEPTH);
    String trace;
    // Entry 0 is this function itself and is left out.
    for (int i = 1; i < depth; ++i) trace.append(trace.empty() ? "" : "\n").append(describeCall(calls[i]));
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
    // What the outlet throws is reported while `busy` is still set, so that report cannot enter
    // the same outlet again.
    const bool told = guarded([&] { outlet(arguments...); });
    busy = false;
    return told;
}

}  // namespace

void Logbook::write(std::string_view line) {
    if (!tell(logFunction, _writing, line)) consoleLine(line);
}

void Logbook::writeOnce(std::string_view line) {
    // At the limit everything is forgotten, so a line written before may appear once more.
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
        // Error comes before std::exception, its base, which would otherwise catch it and lose the
        // trace.
        reportError(error.what(), error.trace());
    } catch (const std::exception& error) {
        reportError(error.what(), {});
    } catch (...) {
        reportError("unknown error", {});
    }
}

}  // namespace ovri
