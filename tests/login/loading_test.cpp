/*
 * Follows a login from the first request to the city and checks what the player sees, hears and is
 * told on the way. The order of requests, the progress bar, the first screen, the sounds and the
 * chat server are each looked at separately. Several tests log in more than once, because data,
 * connections or windows of the earlier session could survive in the managers, which outlive it.
 * The server's worlds have to be arranged before the login that is to read them.
 */
#include "engine/files.h"
#include "engine/load.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/loginModule/LoadingProgress.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/world/SceneEvents.h"
#include "tests/login/LoginTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;

class Loading : public LoginTest {};

TEST_F(Loading, TheLoginAsksForEverythingOnceAndInOrder) {
    login("anna");
    wait(1.7);
    String asked;
    // Cuts the three letters "Req" from each name to keep the expected list short.
    for (const String& name : requestNames()) asked += name.substr(0, name.size() - 3) + " ";
    // The whole sequence is fixed here. A manager that asks something new at login, or is set up
    // at another place, changes this text; a request sent twice shows as well.
    EXPECT_EQ(asked,
              "FetchRoleList PlayerLogin FetchServerTime ChapterList ChapterCount BagInfo ProducerInfo ReformInfo "
              "WeaponInfo WeaponPowerList WeaponFormation WeaponDefInfo TaskTroop GarrisonList TeamInviteInfo "
              "CorpsHelpInfo MailInfo ReportBrief ResearchList ChatServerInfo ChipSkillInfo PlayerBuffInfo FriendsInfo "
              "TaskInfo TaskActiveInfo DiyProductionInfo ShipInfo AtkAlarm RewardReminderInfo GeneralInfo "
              "SystemOptionInfo RefugeeList TaskCheckComplete TopPlayerInfo ActStateList PlayerEnterMain "
              "ProducerActiveInfo CorpsWelfareInfo GeneralDrawPrizes ActInfo ActInfo ActInfo ActInfo CorpsAlarm "
              "PrisonerInfo CorpsApplyList ModuleRewards CorpsCopyRewardList CorpsCopyCounter CityAllOfficeList "
              "OfflineStatData PlayerGainTips ");
    EXPECT_EQ(the<RoleManager>().getRoleName(), "anna");
    EXPECT_EQ(standIn().chat.clientCount(), 1);
}

TEST_F(Loading, AMemberAlsoAsksAboutTheLegion) {
    start();
    standIn().worlds.of("anna").role.junTuanId = 7;
    login("anna");
    const auto asked = requestNames();
    const auto before = std::ranges::find(asked, "TaskActiveInfoReq");
    // Guards the range below: if the request is missing or too near the end, reading three names
    // after it would run past the vector.
    ASSERT_GT(asked.end() - before, 3);
    EXPECT_THAT(std::vector(before + 1, before + 4),
                ElementsAre("CorpsInfoReq", "CorpsApplyListReq", "DiyProductionInfoReq"));
}

TEST_F(Loading, TheBarOnlyRisesAndTheLoginAddsLittleToItsPauses) {
    set("CHECK_VERSION_UPDATE", "false");
    answer("MailInfoReq", "ChapterListRsp");  // a reply out of its turn
    start();
    Owner watch;
    std::vector<double> percents;
    // Must be listening before the login is pressed, or the first percentages would be lost.
    watch.addEvent(EventName::LOGIN_UPDATE_PERCENT,
                   [&](const LoadingProgress& shown) { percents.push_back(*shown.percent); });
    enterAccount("anna");
    tap("login");
    const double pressed = now();
    ASSERT_TRUE(waitUntil([&] { return !percents.empty(); }));
    const double begun = now();
    ASSERT_TRUE(waitUntil([&] { return percents.back() >= 95; }));
    const double preloading = now() - begun;
    // Services fill the bar up to 50 and files from there on, one message for each. Both are
    // counted before the city is reached, since the login's own steps above 95 would pass for
    // files.
    const auto services = std::ranges::count_if(percents, [](double percent) { return percent <= 50; });
    const auto files = std::ssize(percents) - services;
    ASSERT_TRUE(reachesCity());

    // A frame for each service and 0.05 s for each file.
    const double paced = services * GAME_RENDER_INTERVAL + files * 0.05;
    EXPECT_LE(preloading, paced + 0.1) << services << " services, " << files << " files";
    // From the tap to the city: the paced loading, 33 steps of 0.08 seconds and a last half
    // second, about 3.1 seconds beyond the loading. Everything else together may cost half a
    // second.
    EXPECT_LE(now() - pressed - (paced + 33 * 0.08 + 0.5), 0.5);
    EXPECT_TRUE(std::ranges::is_sorted(percents));
    // 33 of 36 steps are shown, so the bar ends at 95 + 4.58, about 99.58, and not at 100.
    EXPECT_DOUBLE_EQ(percents.back(), 95 + 5.0 * 33 / 36);
}

TEST_F(Loading, TheBarShowsWhatItIsTold) {
    start();
    open("LoginLoadingMod", false);
    wait(1);
    EXPECT_THAT(texts(), Contains("已加载0%"));
    // The percentage is cut and not rounded (37.9 gives 37) and held at 100. Without a percentage,
    // or with the flag false, the words stand alone.
    for (const auto& [progress, label] :
         std::vector<std::pair<LoadingProgress, String>>{{{37.9, "已加载"}, "已加载37%"},
                                                         {{150, "已加载"}, "已加载100%"},
                                                         {{{}, "更新完毕"}, "更新完毕"},
                                                         {{20, "1/3", false}, "1/3"}}) {
        dispatchEvent(EventName::LOGIN_UPDATE_PERCENT, progress);
        EXPECT_THAT(texts(), Contains(label));
    }
}

TEST_F(Loading, TheTutorialDecidesWhereThePlayerComesIn) {
    struct Case {
        Int32 guideId;
        int lastPos;
        bool mainScreen;
    };
    // Guide 1 begins at 1007 whatever the role says, the others at the role's own zuoBiao. The
    // main screen opens by itself for guide 3 only.
    for (const auto& [guideId, lastPos, mainScreen] :
         {Case{1, 1007, false}, {0, 5006, false}, {2, 5006, false}, {3, 5006, true}}) {
        // Each case needs a fresh game, since the managers would keep the position of the one
        // before.
        shutDown();
        start();
        World& world = standIn().worlds.of("anna");
        world.guideId = guideId;
        world.role.zuoBiao = 5006;
        pressLogin();
        // By this request the login has been answered and the position is set, while the city is
        // not open yet.
        ASSERT_TRUE(serverGets("ChapterListReq"));
        EXPECT_EQ(the<WorldManager>().getLastPos(), lastPos) << guideId;
        ASSERT_TRUE(reachesCity());
        EXPECT_EQ(isOpen("MainMod"), mainScreen) << guideId;
        EXPECT_TRUE(the<LoginManager>().reachedCity());
    }
}

TEST_F(Loading, ANewRoleDoesNotBeginInTheCity) {
    login("new:bert");
    EXPECT_TRUE(the<RoleManager>().isNewPlayer());
    EXPECT_TRUE(isOpen("NewPlayerMod"));
    EXPECT_FALSE(isOpen("MainMod"));
}

TEST_F(Loading, TheTitleMusicPlaysOnWhereAnUpdateOrANewConnectionEndsAllSound) {
    start();
    // Discards what has been played so far, so that title.ogg in the next reading means it was
    // begun again.
    sounds();
    login("anna");
    EXPECT_THAT(sounds(), IsSupersetOf({"audio/title.ogg", "audio/bgm1.ogg"}));
    server().cut();
    // Nobody confirms the alert; its countdown brings the reconnect. Both pieces must then start
    // anew, as the new connection has ended all sound.
    EXPECT_TRUE(waitUntil([] { return isOpen("LoginLoadingMod"); }, 20) && reachesCity());
    EXPECT_THAT(sounds(), IsSupersetOf({"audio/title.ogg", "audio/bgm1.ogg"}));
}

TEST_F(Loading, NothingOfTheLastAccountStays) {
    start();
    // The second account must own nothing itself, or a leftover of the first could not be told
    // from its own goods.
    standIn().worlds.of("bert").items.clear();
    server().answer("ShipInfoReq", "ShipInfoRsp", R"({"infoList": [{"id": 1}]})");
    login("anna");
    ASSERT_GT(the<BagManager>().owned(23000015), 0);
    ASSERT_THAT(the<ShipManager>().getShipDatas(), SizeIs(1));
    the<ArmoryManager>().saveScoutReportInfo({.pos = 1002, .sendTime = static_cast<UInt32>(serverTime())});

    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::World});  // whose screen opens another as it closes
    the<LoginManager>().backToLogin();
    requestNames();
    // Time enough for a forgotten timer or a reconnect to open a connection or a window again.
    wait(12);
    EXPECT_THAT(the<ModuleManager>().openScreens(), ElementsAre("LoginMod", "WaitMod"));
    EXPECT_EQ(server().clientCount() + standIn().chat.clientCount(), 0);
    EXPECT_FALSE(the<RoleManager>().hasRecord());

    // With no answer about ships, the list can be empty only if it was cleared, not because new
    // data replaced the old.
    server().silent("ShipInfoReq");
    login("bert");
    EXPECT_EQ(the<RoleManager>().getRoleName(), "bert");
    EXPECT_EQ(the<BagManager>().owned(23000015), 0);
    EXPECT_THAT(the<ShipManager>().getShipDatas(), IsEmpty());
    EXPECT_EQ(the<ArmoryManager>().getScoutReportInfo(1002), nullptr);
    // A manager that was set up twice would also ask twice.
    EXPECT_THAT(requestNames(), Contains("BagInfoReq").Times(1));
}

TEST_F(Loading, AReturnToTheLoginScreenJustBeforeTheEntryStaysThere) {
    pressLogin();
    // This request goes out after the entry request, when the city is about to open. The pending
    // step into the city has to be dropped with the return.
    ASSERT_TRUE(serverGets("GeneralDrawPrizesReq"));
    the<LoginManager>().backToLogin();
    wait(2);
    EXPECT_THAT(the<ModuleManager>().openScreens(), ElementsAre("LoginMod", "WaitMod"));
}

TEST_F(Loading, WhatIsSaidInPublicComesBackFromTheChatServer) {
    login("anna");
    std::vector<String> heard;
    Owner ear;
    ear.addEvent<ChatNotify>([&](const ChatNotify& word) { heard.push_back(word.contentInfo.msg); });
    // Sent first, so that an echo of the private word would stand at the head of what was heard.
    the<ChatManager>().sendWordMsg(ChatChannel::Private, "密语", 7);
    the<ChatManager>().sendWordMsg(ChatChannel::World, "大家好", 0);
    wait(0.5);
    EXPECT_THAT(heard, ElementsAre("大家好"));
}

TEST_F(Loading, TheChatServerLearnsWhoHasComeAndOfEveryNewLegion) {
    login("anna");
    auto told = standIn().chat.sent<ChatRegisterReq>();
    ASSERT_THAT(told, SizeIs(1));
    EXPECT_EQ(told[0].playerInfo.name, "anna");
    // Marks the registration after a login; a later one that only tells of a change carries 0.
    EXPECT_EQ(told[0].isFirst, 1);

    // Id and name of the legion change in one notice, and this must lead to one registration
    // holding both, not to two with half of it each.
    server().push(
        PlayerAttrNotify{.attrList = {{Attribute::LEGION_ID, 7}}, .attrStrList = {{Attribute::LEGION_NAME, "铁锚"}}});
    wait(0.3);
    told = standIn().chat.sent<ChatRegisterReq>();
    ASSERT_THAT(told, SizeIs(1));
    EXPECT_THAT(told[0].playerInfo.groupInfo, FieldsAre(7, "铁锚", _));
    EXPECT_EQ(told[0].isFirst, 0);

    standIn().chat.cut();
    wait(1);
    EXPECT_FALSE(the<AlertManager>().hasAlert()) << "the game goes on without its chat";
}

TEST_F(Loading, OnlyABeginnerGetsTheSoundsOfTheFirstStepsAhead) {
    // The file named here does not exist, so an attempt to load it ahead leaves its name in the
    // log. That makes the preloading visible without playing anything.
    install("res/config/gameAudioCfg/probe.json", R"([{"id": 99999, "preloadType": 2, "fileName": ["absent.mp3"]}])");
    // Level 4 is the last that counts as a beginner's.
    for (const auto& [level, preloads] : {std::pair(4, true), {5, false}}) {
        shutDown();
        standIn().worlds.of("anna").role.dengJi = level;
        login("anna");
        EXPECT_EQ(Value(takeLog(), Contains(HasSubstr("audio/absent.mp3"))), preloads) << level;
    }
}

TEST_F(Loading, OnlyAndroidFreesItsTexturesOnceTheyPassTheBudget) {
    constexpr std::size_t BUDGET = 170 * 1024 * 1024;
    for (const auto& [platform, frees] : {std::pair(Platform::Android, true), {Platform::IPhone, false}}) {
        shutDown();
        usePhone(platform, "1");
        login("anna");
        const String picture = files().read("image/login/login_bg.jpg").value();
        // Loads the same picture under ever new names, because a known name could be served from
        // what is already loaded. The limit of 100 keeps the loop from running for ever if the
        // count of bytes does not grow.
        for (int i = 0; textures().textureBytes() <= BUDGET; ++i) {
            ASSERT_LT(i, 100);
            install(join("res/ballast", i, ".jpg"), picture);
            loadImage(join("ballast", i, ".jpg"), {});
        }
        // Just over a minute, so that a regular check of the memory has its turn. On the iPhone
        // the textures must still be above the 170 MiB afterwards.
        wait(61);
        EXPECT_EQ(textures().textureBytes() <= BUDGET, frees);
    }
}

}  // namespace
}  // namespace ovri
