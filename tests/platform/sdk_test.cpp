#include <filesystem>

#include "engine/files.h"
#include "engine/log.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKManager.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;
using Manner = HttpServer::Manner;

constexpr const char* ADDRESSES = "/serverUrl1/getUrl";
constexpr const char* ACCOUNT_CHECK = "/Login/getAccount";

class Channel : public GameTest {
protected:
    Channel() { usePhone(Platform::Android, "20005"); }

    static SDKManager& sdk() { return the<SDKManager>(); }
    HttpServer& web() { return standIn().web; }

    /// The members of the JSON object in the one call of this method.
    std::map<String, String> handedTo(const String& method) {
        std::map<String, RawJson> members;
        for (const String& call : phone().takeCalls()) {
            if (!call.starts_with(method)) continue;
            EXPECT_THAT(members, IsEmpty());
            readJson(call.substr(method.size(), call.rfind('}') + 1 - method.size()), members);
        }
        std::map<String, String> texts;
        for (const auto& [name, member] : members) texts[name] = member.text;
        return texts;
    }
};

TEST_F(Channel, BothKindsOfPhoneLogInThroughTheSDKAndLeaveNoTokenBehind) {
    for (const auto& [platform, os] : {std::pair(Platform::Android, "ANDR"), std::pair(Platform::IPhone, "IOS")}) {
        shutDown();
        usePhone(platform, "20005");
        start();
        EXPECT_THAT(http(), ElementsAre("GET /serverUrl1/getUrl?p=20005",
                                        AllOf(StartsWith("GET /Login/getAccount?&channelId=2&data=%7B"),
                                              EndsWith("s3cret%20t%26ken%22%7D&nick_name=\"\"")),
                                        StartsWith("GET /api/server?c=2")));
        EXPECT_EQ(sdk().getUserName(), "海狼");

        login("");
        const auto asked = server().sent<FetchRoleListReq>();
        ASSERT_EQ(asked.size(), 1u);
        EXPECT_EQ(asked[0].account, "u1001");
        const DeviceInfo device = sdk().getDeviceInfo();
        EXPECT_THAT((std::vector{device.platformId, device.channelId, device.os, device.clientVersion}),
                    ElementsAre("2", "20005", os, "101(100)"));
        EXPECT_THAT(phone().takeCalls(), Contains(HasSubstr("utPlayerData")).Times(1));
    }
    shutDown();
    EXPECT_THAT(takeLog(), Not(Contains(HasSubstr("s3cret"))));
    game();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(files().writablePath())) {
        EXPECT_THAT(files().read(entry.path().string()).value_or(""), Not(HasSubstr("s3cret"))) << entry;
    }
}

TEST_F(Channel, EveryFailureOfTheLoginEndsInAnAlertThatCanBePressed) {
    const auto result = [this](const char* text) { phone().reports["sendShowLoginMsg"].result = text; };
    const struct {
        Callback cause;
        const char* told;
    } cases[] = {
        {[&] { phone().reports["sendInitSDKMsg"].result = "failed"; }, "SDK初始化失败，请检测网络设置并重启游戏"},
        {[&] { result("nonsense"); }, "账号验证失败!"},
        {[&] { result(R"({"statusCode": "2", "userId": "u"})"); }, "账号验证失败!"},
        {[&] { result(R"({"statusCode": 0, "userId": "u"})"); }, "账号验证失败!"},
        {[&] { result(R"({"statusCode": "1", "userId": "null"})"); }, "用户id不存在,请重启游戏后再尝试"},
        {[&] { web().serve(ADDRESSES, ""); }, "初始化失败，ret=null, 请稍候重试"},
        {[&] { web().serve(ADDRESSES, "<html>"); }, "初始化失败，ret=0, 请稍候重试"},
        {[&] { web().serve(ADDRESSES, R"({"ret": 7})"); }, "初始化失败，ret=0, 请稍候重试"},
        {[&] { web().serve(ADDRESSES, R"({"ret": 1, "msg": {"login_url": "a"}})"); }, "初始化失败，请稍候重试"},
        {[&] { web().setManner(ADDRESSES, Manner::Silent); }, "初始化失败，请稍候重试"},
        {[&] { web().serve(ACCOUNT_CHECK, R"({"ret": 0, "msg": {"account": "a"}})"); }, "验证账号失败,请稍候重试"},
        {[&] { web().serve(ACCOUNT_CHECK, R"({"ret": 1, "msg": []})"); }, "验证账号失败,请稍候重试"},
        {[&] { web().serve("/api/server", R"({"ret": 1, "msg": "none"})"); }, "获取服务器列表失败,请稍候重试"},
    };
    for (const auto& [cause, told] : cases) {
        shutDown();
        usePhone(Platform::Android, "20005");
        cause();
        start();
        ASSERT_TRUE(waitUntil([this, text = told] { return sees(text); }, 40)) << told;
        tap("确 定");
        EXPECT_THAT(phone().takeCalls(), Contains("sendExitGame")) << told;
    }
}

TEST_F(Channel, ACancelledLoginCanBeBegunAgain) {
    phone().reports["sendShowLoginMsg"].result = "cancel";
    start();
    EXPECT_FALSE(sees("失败"));
    phone().report({"resumeCallback", ""});
    phone().reports["sendShowLoginMsg"].result = R"({"statusCode": "1", "userId": 77, "userName": "null"})";
    web().setManner(ACCOUNT_CHECK, Manner::Silent);
    tap("login");
    wait(1);
    EXPECT_EQ(sdk().getUID(), "77");
    EXPECT_EQ(sdk().getUserName(), "77");
}

TEST_F(Channel, TheAccountCheckIsTriedSixTimes) {
    web().setManner(ACCOUNT_CHECK, Manner::CloseInTheMiddle);
    start();
    wait(20);
    EXPECT_THAT(http(), Contains(HasSubstr(ACCOUNT_CHECK)).Times(6));
    EXPECT_TRUE(sees("验证账号失败,请稍候重试"));
}

TEST_F(Channel, ASwitchOfAccountsEndsTheCheckOfTheOldOne) {
    phone().reports.erase("sendShowReLoginMsg");
    for (const Manner manner : {Manner::CloseInTheMiddle, Manner::ByteByByte}) {
        shutDown();
        web().setManner(ACCOUNT_CHECK, manner);
        launch();
        ASSERT_TRUE(waitUntil([this] { return Value(http(), Contains(HasSubstr(ACCOUNT_CHECK))); }));
        wait(0.5);
        phone().report({"switchCallback", ""});
        wait(10);
        EXPECT_THAT(http(), IsEmpty());
        EXPECT_EQ(sdk().getAccount(), "");
        EXPECT_EQ(phone().takeCalls().back(), "sendShowReLoginMsg");
    }
}

TEST_F(Channel, LeavingTheAccountLeadsToTheSDKsLoginWithoutANewStart) {
    login("");
    phone().takeCalls();
    phone().reports.clear();
    back();
    sdk().showToolBar(false);
    sdk().switchAccount();
    wait(1);
    EXPECT_TRUE(isOpen("LoginMod"));
    EXPECT_EQ(sdk().getUID(), "");
    EXPECT_THAT(phone().takeCalls(),
                ElementsAre("sendBackKeyClickedMsg", "sendShowToolBar 0", "sendLogoutMsg", "sendShowLoginMsg"));
}

TEST_F(Channel, TheBackKeyClosesWhatLiesInFrontBeforeItReachesTheSDK) {
    login("");
    phone().takeCalls();
    open("StoreMod");
    wait(2);  // until its curtain is open
    infoBox("sold out");
    open("NewBuildingMod", TabData{105});
    showAlert({.type = "leave", .text = "leave?"}, [] { FAIL(); });
    wait(0.5);  // until the player can have seen it
    const auto press = [this] {
        back();
        wait(0.5);
        return sees("leave?") + isOpen("NewBuildingMod") + sees("sold out") + isOpen("StoreMod");
    };
    EXPECT_EQ(press(), 3);
    EXPECT_EQ(press(), 2);
    EXPECT_EQ(press(), 1);
    EXPECT_EQ(press(), 0);
    EXPECT_THAT(phone().takeCalls(), IsEmpty());
    press();
    EXPECT_THAT(phone().takeCalls(), ElementsAre("sendBackKeyClickedMsg"));
}

TEST_F(Channel, APayOrderReachesTheSDKOnlyWithItsNumber) {
    login("");
    the<RoleManager>().updateProperty(Attribute::LEGION_NAME, "");
    http();
    sdk().doPay({.amount = 19.99, .chargeMount = 210});
    wait(1);
    EXPECT_THAT(http(),
                ElementsAre(join("GET /pay/api/getOrderNum?channel=20005&player_id=", *the<RoleManager>().getRoleId(),
                                 "&server_ip=127.0.0.1&server_port=", server().port(), "&server_id=1107")));
    const auto order = handedTo("sendDoPayMsg");
    EXPECT_THAT(order, IsSupersetOf({Pair("amount", "1999"), Pair("rate", "10"), Pair("chargeMount", "210"),
                                     Pair("serverId", "\"S107\""), Pair("orderId", "\"order1\""),
                                     Pair("cpUserInfo", "\"order1_1107_20005\"")}));
    EXPECT_FALSE(order.contains("sociaty"));

    sdk().doPay({.amount = 19.99, .chargeMount = 210});
    wait(1);
    EXPECT_THAT(http(), IsEmpty()) << "the SDK's shop is about to open, and would open twice";
    wait(1);

    sdk().doPay({.amount = 19.99, .chargeMount = 210});
    wait(0.5);
    background(5);  // the player is in the shop
    http();
    phone().takeCalls();
    web().serve("/pay/api/getOrderNum", R"({"ret": 0, "msg": "sold out"})");
    sdk().doPay({.amount = 6, .chargeMount = 60});
    wait(1);
    EXPECT_THAT(http(), SizeIs(1));
    EXPECT_THAT(phone().takeCalls(), IsEmpty());
}

TEST_F(Channel, TheNextUserIsNotAskedToPayTheLastOnesOrder) {
    login("");
    sdk().doPay({.amount = 6, .chargeMount = 60});
    sdk().switchCallback("");
    wait(2);
    EXPECT_THAT(phone().takeCalls(), Not(Contains(StartsWith("sendDoPayMsg"))));
}

TEST_F(Channel, IOSGetsDictionariesAndLacksWhatItsSDKLacks) {
    usePhone(Platform::IPad, "20005").results["isHasPlatform"] = std::nullopt;
    login("");
    phone().takeCalls();
    back();
    sdk().showToolBar(true);
    sdk().putPlayerData(RoleReport::Level);
    sdk().doPay({.amount = 6, .chargeMount = 60});
    wait(1);
    EXPECT_THAT(phone().takeCalls(), ElementsAre(MatchesRegex("putPlayerData putType=3 .* serverId=107区 .*"),
                                                 MatchesRegex("doPay amount=600 .* proName=金币 .*")));
    EXPECT_FALSE(sdk().isHasPlatform());

    phone().report({"scriptHandler", R"({"event": "onUserloginOutSuccess"})"});
    EXPECT_TRUE(isOpen("LoginMod"));
}

TEST_F(Channel, ThePushBindingGoesToTheGameServerWhenItHasAChannel) {
    store("PushUserId", "stored");
    store("PushChannelId", "7");
    login("");
    for (const char* result : {"", "0", "1|a|b", "0|a|", "0|fresh|8"}) phone().report({"pushBindCallback", result});
    settle();
    EXPECT_THAT(server().sent<PushBindInfoReq>(), ElementsAre(FieldsAre("stored", "7"), FieldsAre("fresh", "8")));
}

TEST_F(Channel, ErrorsAreUploadedSignedOnceTheTraceLogHasAskedForThem) {
    const auto fail = [this] {
        guarded([] { throw Error("a b_c&坏"); });
        takeErrors();
        wait(0.5);
    };
    const auto askAgain = [this](bool wanted) {
        standIn().trace.wanted = wanted;
        sdk().getTraceErrSwitch();
        wait(0.5);
    };
    standIn().trace.wanted = false;
    login("");
    fail();
    EXPECT_THAT(standIn().trace.reports, IsEmpty());

    askAgain(true);
    askAgain(false);
    http();
    fail();
    EXPECT_THAT(standIn().trace.reports, ElementsAre(StartsWith("\"a b_c&坏\n")));
    EXPECT_THAT(http(),
                ElementsAre(MatchesRegex("POST /web/saveLog.php.flag=[0-9a-f]+&time=[0-9]+&plat_id=2&channel_id=20005"
                                         "&server_id=1107&player_id=[0-9]+&err_msg=\"a.b%5Fc%26%E5%9D%8F%0A.*\"")));
}

TEST_F(Channel, APhoneWithoutAChannelPlaysLikeADesktop) {
    for (const PhoneResult& channel : {PhoneResult("1"), PhoneResult()}) {
        shutDown();
        phone().results["getChannelID"] = channel;
        login("ann");
        sdk().doPay({.amount = 6});
        back();
        wait(0.5);
        EXPECT_THAT(http(), ElementsAre(StartsWith("GET /api/server?c=1"), StartsWith("GET /reinstall/")));
        EXPECT_THAT(phone().takeCalls(), Not(Contains(StartsWith("send"))));
        sdk().exitGame();
        EXPECT_TRUE(engine().hasQuit());
    }
}

TEST_F(Channel, TheServerListMayMixNumbersAndTextsAndLackItsParts) {
    web().serve("/api/server", R"({"ret": "1", "msg": {"recom_server": [], "list": null, "last_list": [
        {"server": "h", "port": "9001", "server_id": 12, "name": "一区", "area_id": "1", "type": "1", "more": {}}]}})");
    start();
    EXPECT_THAT(sdk().CurServer, Optional(FieldsAre("h", 9001, "12", "一区", "", "", 1, 1)));
    http();
    sdk().loadServerList(0);
    wait(0.5);
    EXPECT_THAT(http(), ElementsAre("GET /api/server?c=2&s1=12&test=0"));
}

TEST(PayAddress, IsCutAtItsLastSlashOnlyBeyondTwentyCharacters) {
    EXPECT_EQ(cutPayUrlDomain("http://twenty.signs./pay"), "http://twenty.signs.");
    EXPECT_EQ(cutPayUrlDomain("http://nineteen.sig/pay"), "http://nineteen.sig/pay");
    EXPECT_EQ(cutPayUrlDomain("no slash in more than twenty signs"), "no slash in more than twenty signs");
}

}  // namespace
}  // namespace ovri
