#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "engine/types.h"

namespace ovri {

class LogSocket;

/// Where the client's log lines and unhandled errors go: console, remote log server and trace service.
class ClientLog {
public:
    ClientLog();
    ~ClientLog();

    /// Until now every line went to the console; from now on DEBUG and REMOTE_LOG decide.
    void followSwitches() { _followsSwitches = true; }
    /// The next line makes a new connection, if one is wanted.
    void closeRemote();

    /// Gives the role's name for the front of remote lines; nothing before there can be a role.
    std::function<std::optional<String>()> speaker;
    /// Takes the message and trace of an unhandled error.
    std::function<void(const String& report)> upload;

    /// For whoever plays the client by script: they see every line and error, whatever the switches say, in place of
    /// the console.
    std::function<void(std::string_view line)> watchLines;
    std::function<void(const String& report)> watchErrors;

private:
    struct Upload {
        double time = 0;
        int repeats = 0;  // since then
    };

    void print(std::string_view line);
    void printRemote(std::string_view line);
    void onError(const String& message, const String& trace);
    /// What fails in every frame is told once a minute, with the number of times since.
    void uploadSeldom(const String& report);

    bool _followsSwitches = false;
    std::unique_ptr<LogSocket> _logNet;
    std::map<String, Upload> _uploads;  // by their reports
};

}  // namespace ovri
