/*
 * Answers questions about the device and passes orders to it by calling static methods on the
 * phone side, through callAndroid() or callIOS(). Answers arrive as optionals, and value_or()
 * turns a failed call into the fixed answer. The file and key functions skip the phone and go to
 * files(), storage() or the standard library. Class and method names are plain text, so a misspelt
 * one shows only at run time, as a failed call.
 */
#include "ovri/util/SysUtils.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <thread>

#include "config.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/storage.h"
#include "ovri/platform/SDKManager.h"

namespace ovri::SysUtils {
namespace {

// The classes of the phone's application. A call meant for another platform fails, and so gives the fixed answer.
constexpr std::string_view SYSTEM = "ovri/SysUtils";
constexpr std::string_view NATIVE_INFO = "ovri/NativeInfo";
constexpr std::string_view ACTIVITY = "ovri/GameActivity";
constexpr std::string_view NOTIFICATIONS = "ovri/LocalNotification";
constexpr std::string_view ANALYTICS = "ovri/Analytics";
constexpr std::string_view IOS_SYSTEM = "IOSSysUtils";

constexpr const char* UNKNOWN = "unknown";
constexpr const char* ANY_DESKTOP = "WINDOWS";

bool onAndroid() {
    return isOnPlatform(Platform::Android);
}

bool onIOS() {
    return isOnPlatform(Platform::IPhone) || isOnPlatform(Platform::IPad);
}

// Off Android the call fails, so `otherwise` is also the answer for iOS and desktops.
String androidText(std::string_view className, std::string_view method, const char* otherwise = "") {
    return resultAs<String>(callAndroid(className, method)).value_or(otherwise);
}

/// The address is one argument and meets no shell.
void openInBrowser(String url) {
    String opener = "xdg-open";
    char* const words[] = {opener.data(), url.data(), nullptr};
    pid_t child = 0;
    // A leading dash would make the opener read the address as an option, so nothing is started
    // then.
    const bool looksLikeOption = url.starts_with('-');
    if (looksLikeOption || posix_spawnp(&child, words[0], nullptr, nullptr, words, environ) != 0) {
        return logLine("Cannot open the browser");
    }
    // A child that has ended stays a zombie until it is waited for; the detached thread does this
    // without holding up the game.
    std::thread(waitpid, child, nullptr, 0).detach();  // it may live as long as the browser does
}

}  // namespace

std::optional<String> getString(std::string_view className, std::string_view method) {
    // Every platform but Android takes the iOS call, so a desktop gets an empty optional.
    return resultAs<String>(onAndroid() ? callAndroid(className, method) : callIOS(className, method));
}

bool isOnPlatform(Platform target) {
    return targetPlatform() == target;
}

String getNetState() {
    if (isOnPlatform(Platform::Desktop)) return "wifi";
    if (onAndroid()) return androidText(SYSTEM, "getNetState", UNKNOWN);
    return resultAs<String>(callIOS(IOS_SYSTEM, "getNetState", {{"url", config().NET_PROBE_HOST}})).value_or(UNKNOWN);
}

void addNetFunction(PhoneCallback callback) {
    callAndroid(SYSTEM, "addNetFunction", {std::move(callback)});
}

Int64 getBattery() {
    // A result of 0 can also mean that the call failed.
    return resultAs<Int64>(onAndroid() ? callAndroid(ACTIVITY, "getBattery") : callIOS(IOS_SYSTEM, "getBattery"))
        .value_or(0);
}

String getDeviceId() {
    // Android answers with getMacAddress here; the phone method called getDeviceId serves
    // getIMEI() instead.
    if (onAndroid()) return androidText(NATIVE_INFO, "getMacAddress", UNKNOWN);
    return getString(IOS_SYSTEM, "getDeviceId").value_or(UNKNOWN);
}

String getDeviceModel() {
    return getString(onAndroid() ? SYSTEM : IOS_SYSTEM, "getDeviceModel").value_or(UNKNOWN);
}

String getOS() {
    if (onAndroid()) return "ANDR";
    return onIOS() ? "IOS" : ANY_DESKTOP;
}

String getOSVersion() {
    // iOS gives its bare name without a number. On a desktop the Android call fails and leaves
    // "WINDOWS".
    return onIOS() ? "IOS" : androidText(SYSTEM, "getOSVersion", ANY_DESKTOP);
}

String getIpAddress() {
    return androidText(NATIVE_INFO, "getIpAddress");
}

String getIMEI() {
    return androidText(SYSTEM, "getDeviceId");
}

String getSimOperatorName() {
    return androidText(SYSTEM, "getSimOperatorName");
}

bool isEnableFusion() {
    // A model that cannot be read is "unknown" and so counts as enabled.
    return getDeviceModel() != "MI 3";
}

void vibrate(Int64 time) {
    callAndroid(SYSTEM, "vibrateOnTime", {time});
}

void openUrl(const String& url) {
    // Addresses come from servers, and the system would open files and programs as readily as pages.
    if (!url.starts_with("http://") && !url.starts_with("https://")) return logLine("no web address: " + url);
    if (isOnPlatform(Platform::Desktop)) return openInBrowser(url);
    callAndroid(SYSTEM, "openUrl", {url});
}

void installApk(const String& path) {
    callAndroid(SYSTEM, "installApk", {path});
}

void restartGame() {
    if (!onAndroid()) return logLine("Only Android can restart the game");
    callAndroid(ACTIVITY, "restartGame");
}

void exitGame() {
    the<SDKManager>().exitGame();
}

void addNotify(const Notification& notification) {
    // These names bind by position, so they must follow the order of the struct's fields.
    const auto& [time, msg, sound, isVibrate, isLed] = notification;
    // The time goes over as text without its fraction: 90.7 is sent as "90".
    callAndroid(NOTIFICATIONS, "addNotify", {fixed(std::floor(time), 0), msg, sound, isVibrate, isLed});
}

void commitNotify() {
    callAndroid(NOTIFICATIONS, "commitNotify");
}

void sendEventToTD(const AnalyticsEvent& event) {
    if (!onAndroid()) return;
    const auto& [id, label, intMap, stringMap] = event;
    // This only logs; the event is still sent with its empty id.
    if (id.empty()) logLine("An analytics event has no id");
    if (!label) {
        callAndroid(ANALYTICS, "onEventByEventId", {id});
    } else if (intMap) {
        callAndroid(ANALYTICS, "onEventByEventIntMap", {id, *label, toJson(*intMap)});
    } else if (stringMap) {
        callAndroid(ANALYTICS, "onEventByEventStringMap", {id, *label, toJson(*stringMap)});
    } else {
        callAndroid(ANALYTICS, "onEventByEventLabel", {id, *label});
    }
}

String getSDCardPath() {
    return onAndroid() ? androidText(SYSTEM, "getSDCardPath") : getWritablePath();
}

String getExternalStorageDirectory() {
    return androidText(SYSTEM, "getExternalStorageDirectory");
}

String getWritablePath() {
    return files().writablePath();
}

void createDirectory(const String& path) {
    std::error_code error;
    // An absolute `path` replaces the writable path in this join, while a relative one goes below
    // it. Missing parents are made too, a folder that already exists is no error, and failures of
    // the system land in `error` instead of being thrown.
    std::filesystem::create_directories(std::filesystem::path(getWritablePath()) / path, error);
    if (error) logLine("Cannot make the folder " + path);
}

void deleteDirectory(const String& path) {
    files().deleteFolder(path);
}

bool isFileExist(const String& filePath) {
    return files().exists(filePath);
}

String getFullPath(const String& fileName) {
    return files().resolve(fileName).value_or("");
}

void setStringForKey(std::string_view key, String text) {
    storage().setText(key, std::move(text));
}

String getStringForKey(std::string_view key) {
    return storage().getText(key);
}

}  // namespace ovri::SysUtils
