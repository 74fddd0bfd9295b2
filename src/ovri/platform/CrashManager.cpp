#include "ovri/platform/CrashManager.h"

#include "engine/format.h"
#include "engine/storage.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/platform/Phone.h"
#include "start/ContentManifest.h"

namespace ovri {
namespace {

constexpr std::string_view REPORTER_CLASS = "ovri/CrashReporter";
constexpr std::string_view SOURCE_FOLDER = "src\\";

String withShortPaths(std::string_view text) {
    String result;
    std::string_view lineBreak;
    for (const String& line : split(text, "\n")) {
        const std::size_t folder = line.rfind(SOURCE_FOLDER);
        result += std::exchange(lineBreak, "\n");
        result += folder == String::npos ? line : line.substr(folder + SOURCE_FOLDER.size());
    }
    return result;
}

}  // namespace

bool CrashManager::isCanReport() const {
    return targetPlatform() == Platform::Android;
}

void CrashManager::putPlayerData(const Player& data) {
    if (data.type != RoleReport::LoggedIn) return;
    const String version = storage().getText(CONTENT_VERSION_KEY);
    callAndroid(REPORTER_CLASS, "setUserId", {join(data.playerId)});
    callAndroid(REPORTER_CLASS, "putUserData", {"roleName", data.roleName});
    callAndroid(REPORTER_CLASS, "putUserData", {"serverName", data.serverName});
    callAndroid(REPORTER_CLASS, "putUserData", {"version", version.empty() ? "1.0.0" : version});
}

void CrashManager::setSceneTag(Int64 tag) {
    callAndroid(REPORTER_CLASS, "setSceneTag", {tag});
}

void CrashManager::putErrorMessage(std::string_view errormsg, std::string_view traceback) {
    callAndroid(REPORTER_CLASS, "reportException", {withShortPaths(errormsg), withShortPaths(traceback)});
}

void CrashManager::putLog(int level, const String& tag, const String& log) {
    callAndroid(REPORTER_CLASS, "log", {level, tag, log});
}

MANAGER(CrashManager)

}  // namespace ovri
