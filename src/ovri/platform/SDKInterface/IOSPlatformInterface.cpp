#include "ovri/platform/SDKInterface/IOSPlatformInterface.h"

#include "engine/app.h"
#include "engine/format.h"
#include "engine/log.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {
namespace {

constexpr std::string_view BRIDGE_CLASS = "SDKManager";

struct SDKEvent {
    String event;
    String count;
    String code;
    FIELDS(event, count, code)
};

void onEvent(SDKManager& facade, const String& dictionary) {
    const auto [event, count, code] = readLoosely<SDKEvent>(dictionary).value_or(SDKEvent{});
    if (event == "onLoginSuccess") return facade.loginCallback(dictionary);
    if (event == "onUserloginOutSuccess") return facade.logoutCallback("success");
    if (event == "onCheckFBActivity") return logLine(join(event, " ", count));
    if (event == "onGetCurrencyType") return logLine(join(event, " ", code));
}

/// Of an object of texts and numbers.
PhoneDictionary membersOf(const String& json) {
    std::map<String, RawJson> members;
    readJson(json, members);
    PhoneDictionary dictionary;
    for (const auto& [name, member] : members) {
        const auto number = parseNumber(member.text);
        dictionary[name] = number ? PhoneValue(*number) : readLoosely<String>(member.text).value_or("");
    }
    return dictionary;
}

}  // namespace

IOSPlatformInterface::IOSPlatformInterface(SDKManager& facade) {
    const PhoneCallback handler = bind([&facade](const String& event) { guarded([&] { onEvent(facade, event); }); });
    call("registerScriptHandler", {{"scriptHandler", handler}});
}

void IOSPlatformInterface::exitGame() {
    engine().quit();
}

void IOSPlatformInterface::doPay(const String& payData) {
    call("doPay", membersOf(payData));
}

void IOSPlatformInterface::putPlayerData(const String& playerData, int type) {
    PhoneDictionary arguments = membersOf(playerData);
    arguments["putType"] = type;
    call("putPlayerData", arguments);
}

PhoneResult IOSPlatformInterface::call(std::string_view method, const PhoneDictionary& arguments) {
    PhoneResult result = callIOS(BRIDGE_CLASS, method, arguments);
    // The frames may have been stopped for a screen of the SDK that will now never close.
    if (!result) engine().inject(AppEvent::Foreground);
    return result;
}

}  // namespace ovri
