#include "ovri/manager/RoleManager.h"
#include "ovri/platform/CrashManager.h"
#include "ovri/util/SysUtils.h"
#include "tests/support/GameTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;
using namespace SysUtils;
using DeviceFacts = GameTest;

String facts() {
    return join(getOS(), "|", getOSVersion(), "|", getNetState(), "|", getDeviceId(), "|", getDeviceModel(), "|",
                getIMEI(), "|", getIpAddress(), "|", getBattery(), "|", isEnableFusion());
}

TEST_F(DeviceFacts, ComeFromThePhoneOrHaveTheirFixedAnswers) {
    const struct {
        Platform platform;
        const char* answered;
        const char* failed;
    } cases[] = {
        {Platform::Desktop, "WINDOWS|WINDOWS|wifi|unknown|unknown|||0|1", "WINDOWS|WINDOWS|wifi|unknown|unknown|||0|1"},
        {Platform::Android, "ANDR|9|4g|mac|MI 3|id|ip|80|0", "ANDR|WINDOWS|unknown|unknown|unknown|||0|1"},
        {Platform::IPad, "IOS|IOS|4g|id|MI 3|||80|0", "IOS|IOS|unknown|unknown|unknown|||0|1"},
        {Platform::Mac, "WINDOWS|WINDOWS|4g|id|MI 3|||80|0", "WINDOWS|WINDOWS|unknown|unknown|unknown|||0|1"},
    };
    for (const auto& [platform, answered, failed] : cases) {
        auto& results = usePhone(platform, "1").results;
        results = {{"getOSVersion", "9"},      {"getNetState", "4g"},  {"getMacAddress", "mac"}, {"getDeviceId", "id"},
                   {"getDeviceModel", "MI 3"}, {"getIpAddress", "ip"}, {"getBattery", 80}};
        game();
        EXPECT_EQ(facts(), answered);
        for (auto& [method, result] : results) result.reset();
        EXPECT_EQ(facts(), failed);
    }
}

TEST_F(DeviceFacts, OnlyAndroidHasServicesAndACrashReporter) {
    const auto useAll = [this](Platform platform) {
        usePhone(platform, "1");
        game();
        addNotify({.time = 12.9, .msg = "hi", .isLed = true});
        sendEventToTD({.eventId = "e", .intMap = {{{"a", 1}}}});
        sendEventToTD({.eventId = "e", .eventLabel = "l"});
        sendEventToTD({.eventId = "e", .eventLabel = "l", .intMap = {{{"a", 1}}}, .stringMap = {{{"b", "c"}}}});
        auto& crashes = the<CrashManager>();
        crashes.putPlayerData({RoleReport::Level, 4, "bob", "one"});
        crashes.putPlayerData({RoleReport::LoggedIn, 5, "ann", "one"});
        crashes.putErrorMessage(R"(C:\work\src\a:1 in src\game\main:12)", "\nsrc/kept\nD:\\src\\cut\n");
        return phone().takeCalls();
    };
    EXPECT_THAT(useAll(Platform::IPhone), IsEmpty());
    EXPECT_THAT(useAll(Platform::Android),
                ElementsAre("addNotify 12 hi  false true", "onEventByEventId e", "onEventByEventLabel e l",
                            R"(onEventByEventIntMap e l {"a":1})", "setUserId 5", "putUserData roleName ann",
                            "putUserData serverName one", "putUserData version 1.0.0",
                            "reportException game\\main:12 \nsrc/kept\ncut\n"));
}

}  // namespace
}  // namespace ovri
