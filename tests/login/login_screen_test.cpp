#include "tests/login/LoginTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;

class LoginScreen : public LoginTest {
protected:
    /// Servers "S1" to "Sn", all open.
    static ServerList serversUpTo(int count) {
        // Area ids run from 1, so "Sn" sits at index n - 1: list[49] is "S50".
        ServerList servers;
        for (int area = 1; area <= count; ++area) servers.list.push_back({.name = join("S", area), .area_id = area});
        return servers;
    }

    void offer(const ServerList& servers) {
        standIn().web.serve("/api/server", join(R"({"ret":1,"msg":)", toJson(servers), "}"));
    }

    // With no server chosen this gives an empty name instead of throwing on the empty optional.
    String chosen() { return the<SDKManager>().CurServer.value_or(ServerInfo{}).name; }
};

TEST_F(LoginScreen, ATypedNameIsCleanedAndCut) {
    start();
    // The limit is ten units, with a Chinese character taking two. "a一二三四五" would need eleven, so
    // it is cut to nine rather than through a character. Blanks, # and backslashes are dropped
    // first, and if nothing is left the field shows its prompt again.
    for (const auto& [typed, kept] : std::map<String, String>{{"abcdefghijkl", "abcdefghij"},
                                                              {"一二三四五六", "一二三四五"},
                                                              {"a一二三四五", "a一二三四"},
                                                              {"a b#c\\", "abc"},
                                                              {" # ", "点击输入账号"}}) {
        enterAccount(typed);
        EXPECT_THAT(texts(), Contains(kept).Times(1)) << typed;
    }
}

TEST_F(LoginScreen, TheButtonSaysWhatIsMissing) {
    struct Case {
        std::optional<ServerInfo> recommended;
        String account, tip;
    };
    // The state of the server is judged before the account: in the first case both are wrong, yet
    // the tip speaks of maintenance. An empty recommendation leaves no server chosen at all.
    for (const auto& [recommended, account, tip] :
         {Case{ServerInfo{.name = "S", .type = 2}, "", "服务器正在维护"},
          Case{ServerInfo{.name = "S", .type = 3}, "anna", "服务器未开服"},
          Case{ServerInfo{.name = "S"}, "", "请先在屏幕上方输入账号"}, Case{{}, "anna", "请先选择服务器"}}) {
        shutDown();
        offer({.recom_server = recommended});
        // login() reports failure by throwing, and its message carries the text of the tip.
        EXPECT_THAT([&] { login(account); }, ThrowsMessage<DriveError>(HasSubstr(tip)));
        EXPECT_FALSE(isOpen("LoginLoadingMod"));
    }
}

TEST_F(LoginScreen, WithoutAServerListThePlayerCanOnlyLeave) {
    // This is no JSON, so no list can be read from it.
    standIn().web.serve("/api/server", "<html>");
    start();
    EXPECT_TRUE(sees("获取服务器列表失败,请稍候重试"));
    tap("确 定");
    EXPECT_TRUE(engine().hasQuit());
}

TEST_F(LoginScreen, TheNextStartRemembersAccountServerAndVersion) {
    start();
    EXPECT_THAT(texts(), Contains("当前版本:1.0.0@"));
    tap("server");
    tap(standIn().login.servers[102].name);
    step();
    login("anna");
    shutDown();

    start();
    // On the first start nothing followed the @; now the version kept from the last run does.
    EXPECT_THAT(texts(), IsSupersetOf<String>({"当前版本:1.0.0@1.0.1", "anna", standIn().login.servers[102].name}));
    // Neither account nor server is entered again, so both must come from storage.
    tap("login");
    EXPECT_TRUE(reachesCity());
}

TEST_F(LoginScreen, AStoredServerThatIsDamagedOrGoneGivesWayToTheRecommendedOne) {
    // The first value can be read but has an id that would add a parameter to a URL, the second
    // breaks off, and the third is an empty table.
    for (const char* stored : {R"({["server"]="10.0.0.1",["port"]=1,["server_id"]="7&x",["type"]=2})", "{[1]=", "{}"}) {
        shutDown();
        store("LastServer", stored);
        login("anna");
        EXPECT_EQ(the<SDKManager>().getServerId(), "1107") << stored;
        EXPECT_THAT(http(), Not(Contains(HasSubstr("&x")))) << stored;
        // Logging in also overwrites the damaged entry, so the next start finds a good one.
        EXPECT_THAT(storage().getText("LastServer"), HasSubstr("1107")) << stored;
    }
}

TEST_F(LoginScreen, FiveRightTapsInFourSecondsSwitchTheTestServers) {
    set("TEST_SERVER_CODE", "12112");
    start();
    const auto listsAfter = [&](std::string_view taps, double pause) {
        // Five seconds let earlier taps run out of the four-second window, and the bare http()
        // drops the requests made so far.
        wait(5);
        http();
        for (const char spot : taps) {
            wait(pause);
            tap(spot == '1' ? "logo" : "glass");
        }
        wait(0.5);
        return http();
    };
    EXPECT_THAT(listsAfter("12111", 0), IsEmpty());
    // Five taps have four pauses between them: 1.1 s each makes 4.4 s, which is too slow, while
    // 0.8 s makes 3.2 s and counts.
    EXPECT_THAT(listsAfter("12112", 1.1), IsEmpty());
    EXPECT_THAT(listsAfter("12112", 0.8), ElementsAre(HasSubstr("test=1")));
    // The same taps again switch back, so the list is fetched once more without the test flag.
    EXPECT_THAT(listsAfter("12112", 0), ElementsAre(Not(HasSubstr("test=1"))));
}

TEST_F(LoginScreen, WithAChannelTheAccountComesFromItsSdk) {
    usePhone(Platform::Android, "20005");
    start();
    EXPECT_FALSE(shows("account"));
    login("");
    EXPECT_THAT(server().sent<FetchRoleListReq>(), ElementsAre(Field(&FetchRoleListReq::account, HasSubstr("u1001"))));
}

TEST_F(LoginScreen, TheChooserOpensOnTheGroupOfTheLastServerWithTheNewestFirst) {
    start();
    ServerList servers = serversUpTo(120);
    // Each pair is the last server's area and the server expected first. Groups hold fifty, so 50
    // still belongs to 1-50 and 51 opens 51-100. Areas outside the list fall to the nearest end:
    // -3 to the first group, 9999 to the last, which starts at S120.
    for (const auto& [area, newest] : std::map<int, int>{{-3, 50}, {50, 50}, {51, 100}, {120, 120}, {9999, 120}}) {
        servers.last_list = {{.name = "last", .area_id = area}};
        open("ServerListChooseMod", servers, IfOpen::Reload);
        EXPECT_THAT(texts(), IsSupersetOf({"1-50", "51-100", "101-150"}));
        const Point first = placeOf(join("S", newest));
        // Servers stand in two columns: the second newest is to the right of the first, the third
        // a row of 90 below it.
        EXPECT_NEAR(placeOf(join("S", newest - 1)).x - first.x, 260, 8) << area;
        EXPECT_EQ(first.y - placeOf(join("S", newest - 2)).y, 90) << area;
    }
}

TEST_F(LoginScreen, TheChooserTakesOnlyTapsOnOpenServers) {
    ServerList servers = serversUpTo(60);
    servers.list[49].type = ServerInfo::MAINTENANCE;
    servers.list[48].type = ServerInfo::NOT_OPEN;
    servers.recom_server = servers.list[59];
    // Area 55 makes the chooser open on the second group, which is why "1-50" has to be tapped
    // first. The last server also goes before the recommended S60, even in maintenance.
    servers.last_list = {{.name = "closed", .area_id = 55, .type = ServerInfo::MAINTENANCE}};
    offer(servers);
    start();

    tap("server");
    tap("1-50");
    tap("S50");
    EXPECT_TRUE(comesToSee("正在维护", 0.5));
    tap("S49");
    EXPECT_TRUE(comesToSee("尚未开放", 0.5));
    // S46 is open, but a touch that moves 30 units is a scroll and must not choose it.
    drag(placeOf("S46"), placeOf("S46") + Point{0, 30}, 1);
    tap({10, 10});
    wait(1);
    EXPECT_EQ(chosen(), "closed");

    tap("S46");
    step();
    EXPECT_FALSE(isOpen("ServerListChooseMod"));
    EXPECT_THAT(texts(), Contains("S46"));

    tap("server");
    // The entry of the last server can be taken although it is in maintenance, unlike S50 in the
    // list.
    tap("closed");
    step();
    EXPECT_EQ(chosen(), "closed");
}

}  // namespace
}  // namespace ovri
