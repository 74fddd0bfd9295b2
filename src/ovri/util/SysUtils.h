#pragma once

#include "ovri/platform/Phone.h"

/// Facts and services of the device. Each has a fixed answer where there is no phone side, or where its call fails.
namespace ovri::SysUtils {

/// The text that a static method without arguments gives.
std::optional<String> getString(std::string_view className, std::string_view method);
bool isOnPlatform(Platform target);

// The device

/// "wifi" on a desktop.
String getNetState();
/// Only Android reports changes of the network. Wrap the callback with bind().
void addNetFunction(PhoneCallback callback);
Int64 getBattery();
String getDeviceId();
String getDeviceModel();
/// "ANDR", "IOS", or "WINDOWS" for every desktop.
String getOS();
String getOSVersion();
String getIpAddress();
String getIMEI();
String getSimOperatorName();
/// False on one model only.
bool isEnableFusion();

// Its services

void vibrate(Int64 time);
void openUrl(const String& url);
void installApk(const String& path);
void restartGame();
void exitGame();

struct Notification {
    double time = 0;
    String msg;
    String sound;
    bool isVibrate = false;
    bool isLed = false;
};
void addNotify(const Notification& notification);
void commitNotify();

struct AnalyticsEvent {
    String eventId;
    std::optional<String> eventLabel;
    std::optional<std::map<String, Int64>> intMap;  // the maps count only with a label, and this one first
    std::optional<std::map<String, String>> stringMap;
};
void sendEventToTD(const AnalyticsEvent& event);

// Files and stored values

/// On Android a JSON text with "sdcard" and "hasInstallApkFunc"; elsewhere the writable path.
String getSDCardPath();
String getExternalStorageDirectory();
String getWritablePath();
/// Also outside the writable path, for the external storage.
void createDirectory(const String& path);
/// Only below the writable path.
void deleteDirectory(const String& path);
bool isFileExist(const String& filePath);
/// Empty when there is no such file.
String getFullPath(const String& fileName);
void setStringForKey(std::string_view key, String text);
String getStringForKey(std::string_view key);

}  // namespace ovri::SysUtils
