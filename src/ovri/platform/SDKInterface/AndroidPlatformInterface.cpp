#include "ovri/platform/SDKInterface/AndroidPlatformInterface.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {
namespace {

constexpr std::string_view BRIDGE_CLASS = "ovri/SDKBridge";

void onLogin(SDKManager& facade, const String& result) {
    if (result == "failed" || result == "cancel") return logLine("loginCallback: " + result);
    facade.loginCallback(result);
}

struct Report {
    const char* name;
    void (*hand)(SDKManager& facade, const String& result);
};

// Results may hold tokens and receipts, so their texts stay out of the log.
constexpr Report REPORTS[] = {
    {"initCallback", [](SDKManager& facade, const String& result) { facade.initCallback(result); }},
    {"loginCallback", onLogin},
    {"switchCallback", [](SDKManager& facade, const String& result) { facade.switchCallback(result); }},
    {"payCallback", [](SDKManager&, const String&) { logLine("payCallback"); }},
    {"logoutCallback", [](SDKManager& facade, const String& result) { facade.logoutCallback(result); }},
    {"backKeyCallback", [](SDKManager& facade, const String&) { facade.backKeyCallback(); }},
    {"pauseCallback", [](SDKManager& facade, const String&) { facade.pauseCallback(); }},
    {"resumeCallback", [](SDKManager& facade, const String&) { facade.resumeCallback(); }},
    {"pushBindCallback", [](SDKManager& facade, const String& result) { facade.pushBindCallback(result); }},
    {"adultCallback", [](SDKManager& facade, const String& result) { facade.adultCallback(result); }},
};

}  // namespace

AndroidPlatformInterface::AndroidPlatformInterface(SDKManager& facade) {
    for (const Report& report : REPORTS) {
        const PhoneCallback callback =
            bind([&facade, &report](const String& result) { guarded([&] { report.hand(facade, result); }); });
        call("registerCallback", {report.name, callback});
    }
}

PhoneResult AndroidPlatformInterface::call(std::string_view method, const std::vector<PhoneValue>& arguments) {
    PhoneResult result = callAndroid(BRIDGE_CLASS, method, arguments);
    if (!result) logLine(join("The phone's ", method, " has failed"));
    return result;
}

}  // namespace ovri
