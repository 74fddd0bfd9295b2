/*
 * Receives the engine's log lines and unhandled errors and spreads them over the outlets. An error
 * passes through print() like ordinary lines, then goes whole to the watcher and, at a limited
 * rate, to the upload. The switches are read for each line, so a change takes effect with the next
 * one.
 */
#include "start/ClientLog.h"

#include "config.h"
#include "engine/app.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/net/LogSocket.h"

namespace ovri {

ClientLog::ClientLog() {
    engine().setLogFunction([this](std::string_view line) { print(line); });
    engine().setErrorHandler([this](const String& message, const String& trace) { onError(message, trace); });
}

ClientLog::~ClientLog() {
    // The handlers hold this object, so they must go before it does.
    engine().setLogFunction({});
    engine().setErrorHandler({});
}

void ClientLog::closeRemote() {
    _logNet.reset();
}

void ClientLog::print(std::string_view line) {
    if (watchLines) watchLines(line);
    if (config().DEBUG > 0 || (!_followsSwitches && !watchLines)) consoleLine(line);
    if (_followsSwitches && config().REMOTE_LOG > 0) return printRemote(line);
    closeRemote();
}

void ClientLog::printRemote(std::string_view line) {
    if (!_logNet) {
        _logNet = std::make_unique<LogSocket>();
        const auto address = split(config().REMOTE_LOG_ADDR, ":");
        const Int64 port = address.size() == 2 ? parseInteger(address[1]).value_or(0) : 0;
        // A missing port, 0 or 70000 leaves the socket unconnected. It is kept all the same, so
        // later lines are dropped without another try until closeRemote().
        if (port > 0 && port <= 65535) _logNet->doConnect(address[0], static_cast<int>(port));
    }
    if (!_logNet->isConnected()) return;
    const auto name = speaker ? speaker() : std::nullopt;
    _logNet->send(name ? join(*name, " : ", line) : String(line));
}

void ClientLog::onError(const String& message, const String& trace) {
    const String rule(40, '-');
    for (const String& line : {rule, "ERROR: " + message + "\n", trace, rule}) print(line);

    const String report = message + "\n" + trace;
    if (watchErrors) watchErrors(report);
    if (upload) uploadSeldom(report);
}

void ClientLog::uploadSeldom(const String& report) {
    constexpr double PAUSE = 60;
    const double time = loop().elapsed();
    std::erase_if(_uploads, [&](const auto& entry) { return time - entry.second.time > 2 * PAUSE; });
    const auto [entry, isNew] = _uploads.try_emplace(report, Upload{time});
    auto& [lastTime, repeats] = entry->second;
    ++repeats;
    // A report at 0 s goes out plain; at 10 and 20 s it is only counted; at 61 s it goes out with
    // "3 times". More than 120 s after its last upload the entry is forgotten, and the report
    // counts as new.
    if (!isNew && time - lastTime < PAUSE) return;
    lastTime = time;
    const int times = std::exchange(repeats, 0);
    upload(times > 1 ? join(report, "\n", times, " times") : report);
}

}  // namespace ovri
