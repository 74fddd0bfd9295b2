/*
 * Breaks the connection at chosen points of the login and in the city, and checks which alert the
 * player gets and where it leads him. Most of the work is done by tables, whose rows pair a
 * disturbance with the expected text. A test first brings the game to the point, then disturbs it,
 * waits for the alert, and lastly either confirms or leaves. Before confirming, the server has to
 * answer as usual again, because confirming is judged by a complete new login that leaves no trace
 * of the old connection.
 */
#include "ovri/data/GameDef.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/net/Proto/Activity.h"
#include "tests/login/LoginTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;

constexpr const char* UNREACHABLE = "当前网络不通畅，请稍候登录^_^";
constexpr const char* LOST = "网络断开了，是否重新连接？";
constexpr const char* NO_ANSWER = "网络断开了，是否重新连接？？";
constexpr const char* ELSEWHERE = "玩家在其它设备登录";
constexpr const char* BANNED = "账号已被封禁";

class Connection : public LoginTest {
protected:
    void kickOut(UInt32 reason, const char* words = BANNED) { server().push(KickOutNotify{reason, words}); }

    /// The player confirms, and finds the city as after a first login.
    void expectToGoOn() {
        // The button's label depends on the alert: with a countdown, without one, or with a blank
        // inside. The countdown must still stand at 5 when this is called.
        tap(sees("确定(") ? "确定(5)" : shows("确定") ? "确定" : "确 定");
        step();
        requestNames();  // the last ones of the old connection
        ASSERT_TRUE(serverGetsFirst("FetchRoleListReq"));
        ASSERT_TRUE(reachesCity());
        // Long enough for a doubled timer or a second login to show up in the counts below.
        wait(25);
        const auto asked = requestNames();
        for (const char* once : {"PlayerLoginReq", "BagInfoReq", "PlayerEnterMainReq", "PlayerGainTipsReq"}) {
            EXPECT_THAT(asked, Contains(once).Times(1));
        }
        // One belongs to the login, and two follow in the 25 seconds, ten seconds apart. A timer
        // left over from the old connection would add more.
        EXPECT_THAT(asked, Contains("FetchServerTimeReq").Times(3));
        // The role list was asked for once, and serverGetsFirst() has already used up that
        // request.
        EXPECT_THAT(asked, Not(Contains("FetchRoleListReq")));
        // A second client here would mean that the old connection was left open beside the new
        // one.
        EXPECT_EQ(server().clientCount(), 1);
        EXPECT_EQ(standIn().chat.clientCount(), 1);
        EXPECT_FALSE(the<AlertManager>().hasAlert() || shows("waitingLayer") || isOpen("OpenEffectMod"));
    }

    void expectToLeaveBy(std::string_view button) {
        wait(2);  // a curtain takes its time to part
        tap(button);
        EXPECT_TRUE(engine().hasQuit());
    }

private:
    // Waits for the first requests to arrive and accepts them only if they are exactly this one.
    // It therefore also fails if something left from the old connection goes out ahead of the
    // login.
    bool serverGetsFirst(const String& request) {
        std::vector<String> asked;
        waitUntil([&] { return !(asked = requestNames()).empty(); });
        return asked == std::vector{request};
    }
};

// Every mishap at every point of the way

struct Moment {
    // Where on the way the mishap strikes. `text` goes before the requests, and `asked` before
    // `unanswered`: with both requests given, the one is held back and the other is waited for.
    // `reconnecting` means the way back after a loss instead of the first login, and `inCity`
    // decides how a plain loss is told.
    const char* name;
    const char* text = nullptr;        // the mishap comes when this shows,
    const char* unanswered = nullptr;  // or in place of this request's answer,
    const char* asked = nullptr;       // or just after this request
    bool reconnecting = false;
    bool inCity = false;
};

constexpr Moment MOMENTS[] = {
    {.name = "Services", .text = "已加载2"},
    {.name = "Sounds", .text = "已加载8"},
    {.name = "RoleList", .unanswered = "FetchRoleListReq"},
    {.name = "Login", .unanswered = "PlayerLoginReq"},
    {.name = "InitialLoad", .unanswered = "PlayerEnterMainReq", .asked = "MailInfoReq"},
    {.name = "Entry", .unanswered = "PlayerEnterMainReq"},
    {.name = "LastHalfSecond", .asked = "GeneralDrawPrizesReq"},
    {.name = "City", .asked = "PlayerGainTipsReq", .inCity = true},
    {.name = "RoleListOfAReconnect", .unanswered = "FetchRoleListReq", .reconnecting = true},
    {.name = "EntryOfAReconnect", .unanswered = "PlayerEnterMainReq", .reconnecting = true},
};

// What goes wrong, apart from when it does. Without an alert of its own, the text depends on the
// moment: the offer to reconnect in the city, the network message before it.
struct Mishap {
    const char* name;
    void (*happen)(GameServer&);
    const char* alert = nullptr;  // none: it is a plain loss
};

constexpr Mishap MISHAPS[] = {
    {"Cut", [](GameServer& server) { server.cut(); }},
    {"Nonsense", [](GameServer& server) { server.raw("HTTP/1.1 502 Bad Gateway"); }},
    {"Restart", [](GameServer& server) { server.push(KickOutNotify{7}); }, LOST},
    {"OtherDevice", [](GameServer& server) { server.push(KickOutNotify{2}); }, ELSEWHERE},
    {"OtherDeviceByCode", [](GameServer& server) { server.push(ErrCodeNotify{10105}); }, ELSEWHERE},
};

class OnTheWay : public Connection, public WithParamInterface<std::tuple<Moment, Mishap>> {
protected:
    // A reconnecting player has to log in before the request is silenced, or his first login would
    // never end. After the cut nobody confirms; the alert's countdown starts the new login by
    // itself, within the time that serverGets() allows.
    void reach(const Moment& moment) {
        if (moment.reconnecting) login("anna");
        if (moment.unanswered) server().silent(moment.unanswered);
        if (moment.reconnecting) {
            requestNames();
            server().cut();
        } else {
            pressLogin();
        }
        ASSERT_TRUE(moment.text ? comesToSee(moment.text)
                                : serverGets(moment.asked ? moment.asked : moment.unanswered));
    }
};

TEST_P(OnTheWay, ThePlayerIsToldAndCanGoOnOrLeave) {
    const auto& [moment, mishap] = GetParam();
    ASSERT_NO_FATAL_FAILURE(reach(moment));
    mishap.happen(server());
    // Nonsense on the line and a cut connection are told alike, by the moment; a kick tells its
    // own reason at every point of the way.
    const char* alert = mishap.alert ? mishap.alert : moment.inCity ? LOST : UNREACHABLE;
    ASSERT_TRUE(comesToSee(alert, 0.5)) << PrintToString(texts());
    // Compares pointers, not letters. That works because `alert` was set from this very constant.
    // This alert offers no new login, only the way out.
    if (alert == UNREACHABLE) return expectToLeaveBy("确 定");

    // The silence would otherwise also stop the login that is to follow.
    if (moment.unanswered) server().answerAsUsual(moment.unanswered);
    expectToGoOn();
}

// Crosses ten moments with five mishaps to 50 cases, named like "CutAtCity".
INSTANTIATE_TEST_SUITE_P(Mishaps, OnTheWay, Combine(ValuesIn(MOMENTS), ValuesIn(MISHAPS)), [](const auto& info) {
    return join(std::get<Mishap>(info.param).name, "At", std::get<Moment>(info.param).name);
});

TEST_F(Connection, TheLastWordsOfAWindowDoNotDisturbTheNextLogin) {
    login("anna");
    open("SlotMachineMod");
    push(ActInfoRsp{.detailList = {{.index = 1, .status = 1}}, .id = GameDef::ACTIVITY_SIGNIN_ID});
    // The loss closes the window, and closing claims the prize. That claim must not go out on the
    // new connection before the role list, which expectToGoOn() would notice.
    push(ActDayLoginLoteryRsp{.index1 = 1, .index2 = 1, .index3 = 1});  // claimed at the latest as it closes
    server().cut();
    ASSERT_TRUE(comesToSee(LOST));
    expectToGoOn();
}

// Answers that are missing or wrong

struct BadAnswer {
    // One request of the login whose answer is withheld or replaced. With a `reply`, that message
    // is sent with `json` as its content.
    const char* name;
    const char* request;
    const char* reply;  // none: silence
    const char* json;
    const char* alert;
};

// Two kinds of outcome: a refusal of the role list or of the login is told at once with its code,
// by text if the code is known (10117) and by number if not (99999). Everything else, a refused
// entry or a reply of the wrong type included, counts as no answer and ends with the alert for
// silence.
constexpr BadAnswer BAD_ANSWERS[] = {
    {"NoRoleList", "FetchRoleListReq", nullptr, "", NO_ANSWER},
    {"NoLogin", "PlayerLoginReq", nullptr, "", NO_ANSWER},
    {"NoHeartbeat", "FetchServerTimeReq", nullptr, "", NO_ANSWER},
    {"NoEntry", "PlayerEnterMainReq", nullptr, "", NO_ANSWER},
    {"RoleListRefused", "FetchRoleListReq", "ErrCodeNotify", R"({"code": 99999})", "登录失败（99999）"},
    {"LoginRefused", "PlayerLoginReq", "ErrCodeNotify", R"({"code": 10117})", "登录失败（道具不足）"},
    {"EntryRefused", "PlayerEnterMainReq", "ErrCodeNotify", R"({"code": 10117})", NO_ANSWER},
    {"EntryBeforeLogin", "PlayerLoginReq", "PlayerEnterMainRsp", "", NO_ANSWER},
    {"OtherReplyForRoleList", "FetchRoleListReq", "BagInfoRsp", "", NO_ANSWER},
};

class Answers : public Connection, public WithParamInterface<BadAnswer> {};

TEST_P(Answers, NoneLeavesTheBarStandingForEver) {
    const BadAnswer& bad = GetParam();
    bad.reply ? server().answer(bad.request, bad.reply, bad.json) : server().silent(bad.request);
    pressLogin();
    // Allows 30 seconds, since most of these alerts come only after the wait for an answer has run
    // out.
    ASSERT_TRUE(comesToSee(bad.alert, 30)) << PrintToString(texts());
    server().answerAsUsual(bad.request);
    expectToGoOn();
}

INSTANTIATE_TEST_SUITE_P(Bad, Answers, ValuesIn(BAD_ANSWERS), CASE_NAME);

// One answer is missing and another is an error, and still the city is reached: the login waits
// only for the answers it cannot do without.
TEST_F(Connection, TheLoginDoesWithoutAnswersThatItDoesNotNeed) {
    silent("BagInfoReq");
    answer("CorpsHelpInfoReq", "ErrCodeNotify", R"({"code": 10117})");
    login("anna");
    EXPECT_TRUE(isOpen("World"));
}

TEST_F(Connection, AnAccountWithoutARoleCanOnlyLeave) {
    answer("FetchRoleListReq", "FetchRoleListRes");
    // The login helper throws when it does not get to the city, and its message carries the text
    // on the screen.
    EXPECT_THAT([&] { login("anna"); }, ThrowsMessage<DriveError>(HasSubstr("未能获取角色信息")));
    expectToLeaveBy("确 定");
}

TEST_F(Connection, AServerThatCannotBeReachedIsNotRemembered) {
    for (ServerInfo& each : standIn().login.servers) each.port = 1;
    EXPECT_THAT([&] { login("anna"); }, ThrowsMessage<DriveError>(HasSubstr(UNREACHABLE)));
    // Server and account are stored only after a connection, so that the next start does not begin
    // with a choice that failed.
    EXPECT_FALSE(storage().has("LastServer") || storage().has("lastAccountName"));
    expectToLeaveBy("确 定");
}

// In the city

struct Kick {
    // `wayOut` is the button that quits, `countdown` tells whether the alert reconnects by itself,
    // and `words` is the text sent along with the kick.
    const char* name;
    UInt32 reason;
    const char* alert;
    const char* wayOut;
    bool countdown = false;
    const char* words = BANNED;
};

// Every row without words of its own sends BANNED, but only reason 3 shows it; this proves that
// the other reasons ignore the server's text. Reason 3 with empty words falls back to the general
// message. Numbers without a meaning of their own, 0 and 99, are treated as a loss that can be
// mended.
constexpr Kick KICKS[] = {
    {"Maintenance", 1, "服务器维护，请查看官方公告^_^", "确 定"},
    {"OtherDevice", 2, "玩家在其它设备登录^_^", "离开"},
    {"Explained", 3, BANNED, "确 定"},
    {.name = "Unexplained", .reason = 3, .alert = "网络断开了，请稍后登录", .wayOut = "确 定", .words = ""},
    {"Four", 4, "网络断开了，请稍后登录", "确 定"},
    {"Five", 5, "网络断开了，请稍后登录", "确 定"},
    {"None", 0, LOST, "离开", true},
    {"LikeAHeartbeat", 99, LOST, "离开", true},
};

class Kicks : public Connection, public WithParamInterface<Kick> {};

TEST_P(Kicks, OneAlertGivesTheReasonAndTheLossAddsNone) {
    login("anna");
    kickOut(GetParam().reason, GetParam().words);
    settle();
    if (GetParam().reason == 2) server().push(ErrCodeNotify{10105});  // some say it twice
    // The server closes the line after a kick. That loss must not put a second alert over the
    // first.
    server().cut();
    settle();
    EXPECT_THAT(texts(), Contains(GetParam().alert));
    // The title stands once on each alert, so counting it counts the alerts.
    EXPECT_THAT(texts(), Contains("提示").Times(1));
    EXPECT_EQ(sees("确定("), GetParam().countdown);
    expectToLeaveBy(GetParam().wayOut);
}

INSTANTIATE_TEST_SUITE_P(Reasons, Kicks, ValuesIn(KICKS), CASE_NAME);

TEST_F(Connection, AnAlertThatWasClearedAwayDoesNotSilenceTheNext) {
    login("anna");
    kickOut(2);
    settle();
    // Whoever remembers that the player has been told must forget it with the alert, or the loss
    // below would pass in silence.
    the<AlertManager>().clearAlertAll();
    server().cut();
    EXPECT_TRUE(comesToSee(LOST, 0.5));
}

TEST_F(Connection, ASilentServerIsGivenUpSixSecondsAfterAHeartbeatAndTriedAgainUnasked) {
    login("anna");
    server().silent("FetchServerTimeReq");
    // The next heartbeat goes out after 10 seconds and is given 6 for its answer, so the alert is
    // due at 16: not yet at 15.9, but at 16.1.
    wait(15.9);
    EXPECT_FALSE(sees(NO_ANSWER));
    wait(0.2);
    EXPECT_TRUE(sees(NO_ANSWER));
    EXPECT_EQ(server().clientCount() + standIn().chat.clientCount(), 0);

    server().answerAsUsual("FetchServerTimeReq");
    requestNames();
    // Just over the five seconds of the countdown; nobody taps, and the reconnect has to begin by
    // itself.
    wait(5.5);
    EXPECT_TRUE(isOpen("OpenEffectMod") && shows("reconnectSprite"));
    EXPECT_TRUE(reachesCity());
}

TEST_F(Connection, AClientThatWasStoppedDuringTheLoadDoesNotBlameTheServer) {
    pressLogin();
    ASSERT_TRUE(serverGets("MailInfoReq"));
    // A frame of 20 seconds exceeds every time limit for an answer, though the server had no
    // chance to be heard meanwhile. Such a frame must not count as silence.
    engine().step(20);  // one long frame: nobody told it that it slept
    EXPECT_TRUE(reachesCity());
    // serverGets() used up the first role list request, so another one here would mean a second
    // login.
    EXPECT_THAT(requestNames(), Not(Contains("FetchRoleListReq")));
}

TEST_F(Connection, ARoleListThatNobodyAskedForIsIgnored) {
    login("anna");
    requestNames();
    push(FetchRoleListRes{.roleList = {{.roleId = 7}}});
    settle();
    EXPECT_THAT(requestNames(), Not(Contains("PlayerLoginReq")));
}

TEST_F(Connection, ASecondEntryLeavesThePlayersWindowsOpen) {
    login("anna");
    open("BagMod");
    // Entering closes what was open before; a repeated entry message must not do that to a player
    // who is already in the city.
    push(PlayerEnterMainRsp{});
    wait(3);
    EXPECT_TRUE(isOpen("BagMod"));
}

TEST_F(Connection, AReconnectThatFailsIsOfferedAgain) {
    login("anna");
    // Port 1 makes the reconnect fail, and the true port is kept to be put back before the last
    // attempt.
    const int port = std::exchange(the<SDKManager>().CurServer->port, 1);
    server().cut();
    settle();
    tap("确定(5)");
    ASSERT_TRUE(comesToSee("确定(5)", 3));
    the<SDKManager>().CurServer->port = port;
    expectToGoOn();
}

TEST_F(Connection, TheServerHearsOfTheBackgroundAndALongSleepIsNoLoss) {
    login("anna");
    wait(2);
    // Empties the record, so that only what follows the pause is compared.
    server().sent();
    background(600);
    // Seven seconds are more than the six allowed for an answer, so a heartbeat wrongly held to be
    // overdue after the sleep would raise its alert by now. One heartbeat follows, not one for
    // each ten seconds slept.
    wait(7);
    EXPECT_THAT(server().sent(),
                ElementsAre(R"(AppEventReq {"status":1})", R"(AppEventReq {"status":0})", "FetchServerTimeReq {}"));
    EXPECT_FALSE(the<AlertManager>().hasAlert());
}

TEST_F(Connection, AChangeOfNetworkLogsOutAndOffersToConnectAgain) {
    usePhone(Platform::Android, "1");
    login("anna");
    ASSERT_TRUE(phone().report({"addNetFunction", "3G"}));
    settle();
    // The game hangs up by itself when the phone reports another network, without waiting for the
    // old line to fail.
    EXPECT_EQ(server().clientCount(), 0);
    EXPECT_THAT(texts(), Contains(LOST));
    expectToGoOn();
}

TEST_F(Connection, TheServersClockRunsOnWithTheDevices) {
    login("anna");
    server().push(FetchServerTimeRsp{500});
    // Waits for the frame in which the new time is taken over. The 2.5 seconds are counted from
    // there, which allows so narrow a tolerance.
    ASSERT_TRUE(waitUntil([] { return serverTime() < 1000; }));
    wait(2.5);
    EXPECT_NEAR(serverTime(), 502.5, 0.001);
}

}  // namespace
}  // namespace ovri
