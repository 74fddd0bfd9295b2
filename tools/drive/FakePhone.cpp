#include "tools/drive/FakePhone.h"

#include "engine/format.h"
#include "engine/loop.h"

namespace ovri {
namespace {

constexpr std::string_view USER = R"("statusCode":"0","userId":"u1001","userName":"海狼","token":"s3cret t&ken")";

struct AsText {
    String operator()(std::monostate) const { return "null"; }
    String operator()(bool flag) const { return flag ? "true" : "false"; }
    String operator()(const PhoneCallback&) const { return "function"; }
    String operator()(const auto& value) const { return join(value); }
};

}  // namespace

FakePhone::FakePhone(Platform platform, const String& channelId) : _platform(platform) {
    if (platform == Platform::Android) {
        const Report login{"loginCallback", join("{", USER, "}")};
        results = {{"getChannelID", channelId}, {"getNetState", "wifi"}};
        reports = {{"sendInitSDKMsg", {"initCallback", "success"}},
                   {"sendShowLoginMsg", login},
                   {"sendShowReLoginMsg", login}};
    } else {
        const Report login{"scriptHandler", join(R"({"event":"onLoginSuccess",)", USER, "}")};
        results = {{"getChannelId", channelId}, {"getNetState", "wifi"}};
        reports = {{"initSDK", login}, {"showLogin", login}};
    }
}

bool FakePhone::report(const Report& report) {
    const auto found = _callbacks.find(report.callback);
    if (found == _callbacks.end()) return false;
    const PhoneCallback callback = found->second;  // it may register its successor
    callback(report.result);
    return true;
}

PhoneResult FakePhone::callAndroid(std::string_view, std::string_view method,
                                   const std::vector<PhoneValue>& arguments) {
    String text;
    String name(method);
    for (const PhoneValue& argument : arguments) {
        if (const auto* given = std::get_if<String>(&argument)) name = *given;
        if (const auto* callback = std::get_if<PhoneCallback>(&argument)) _callbacks[name] = *callback;
        text += " " + std::visit(AsText{}, argument);
    }
    return play(method, text);
}

PhoneResult FakePhone::callIOS(std::string_view, std::string_view method, const PhoneDictionary& arguments) {
    String text;
    for (const auto& [name, argument] : arguments) {
        if (const auto* callback = std::get_if<PhoneCallback>(&argument)) _callbacks[name] = *callback;
        text += join(" ", name, "=", std::visit(AsText{}, argument));
    }
    return play(method, text);
}

PhoneResult FakePhone::play(std::string_view method, const String& arguments) {
    _calls.push_back(join(method, arguments));
    if (const auto due = reports.find(method); due != reports.end()) {
        loop().schedule(GAME_RENDER_INTERVAL, [this, later = due->second] { report(later); });
    }
    const auto result = results.find(method);
    return result == results.end() ? PhoneValue() : result->second;
}

}  // namespace ovri
