#pragma once

#include "ovri/core/Service.h"

namespace ovri {

enum class RoleReport : Int32;

/// The way to the crash reporter of the Android application. On every other platform nothing is reported.
class CrashManager : public Service {
public:
    struct Player {
        RoleReport type;
        Int64 playerId = 0;
        String roleName;
        String serverName;
    };

    struct LastError {
        String errormsg;
        String traceback;
    };

    bool isCanReport() const;
    /// Names the player to the reporter, at a login only.
    void putPlayerData(const Player& data);
    void setSceneTag(Int64 tag);
    /// Keeps the error and reports nothing.
    void setErrorMessage(String msg, String traceback) { _lastError = {std::move(msg), std::move(traceback)}; }
    const LastError& lastError() const { return _lastError; }
    /// Reports the error, without the folders of the machine that built the client.
    void putErrorMessage(std::string_view errormsg, std::string_view traceback);
    void putLog(int level, const String& tag, const String& log);

private:
    LastError _lastError;
};

}  // namespace ovri
