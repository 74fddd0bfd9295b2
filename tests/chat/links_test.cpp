/*
 * Follows the tags and links of chat texts as if the reader had tapped them and checks the
 * outcome: an exact request, a tooltip, a refusal, another screen or scene, or nothing. Tests hand
 * a tag without its closing to follow, which passes it to the chat manager and returns the
 * requests it caused; the last test goes to the link manager instead, by event and by call. The
 * log of requests is shared with the rest of the client, so follow empties it first.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/LinkManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/util/ChatTag.h"
#include "ovri/world/manager/SceneManager.h"
#include "tests/chat/ChatTest.h"

namespace ovri {
namespace {

using namespace testing;

struct ChatLinks : ChatTest {
    /// The requests that it causes, the heartbeat aside.
    std::vector<String> follow(const String& piece) {
        // Requests still on their way have to reach the log before it is emptied, or they would
        // count as caused by this tag.
        settle();
        server().sent();
        chat().chatInfoLinkto(piece);
        settle();
        auto sent = server().sent();
        // The heartbeat comes at its own times and would upset exact comparisons.
        std::erase_if(sent, [](const String& each) { return each.find("ServerTime") != String::npos; });
        return sent;
    }
};

TEST_F(ChatLinks, EachTagAsksForWhatItNames) {
    // The first field of a z tag picks the request: 1 asks for a shared report, 3 for an arena
    // report. An x tag has no such field and starts with the role id.
    const std::pair<const char*, const char*> CASES[] = {
        {"<p>1001#岚", R"(FriendsLookReq {"playerId":1001})"},
        {"<z>1#7#9#岚#5", R"(ReportShareInfoReq {"roleId":7,"reportId":9})"},
        {"<x>7#9#矿#3#1K", R"(ReportShareInfoReq {"roleId":7,"reportId":9})"},
        {"<z>3#7#9#竞技#", R"(ArenaShareReportReq {"roleId":7,"reportId":9})"},
        {"<f>5#回放", R"(FightReportReq {"id":5})"},
        {"<l>抢#999#4#2", R"(ActRedEnvelopeReq {"id":4,"index":2})"},
        {"<l>加入#38#88", R"(CorpsDetailReq {"corpsId":88})"},
    };
    for (const auto& [piece, request] : CASES) {
        // The server is to keep quiet on this request, named by the first word such as
        // FriendsLookReq, so that an answer cannot set off more.
        silent(split(request, " ")[0]);
        EXPECT_THAT(follow(piece), ElementsAre(request));
    }
}

TEST_F(ChatLinks, ThingsShowTheirTooltips) {
    const std::pair<const char*, const char*> CASES[] = {{"<i>24000001#5", "Chat_Show_Item"},
                                                         {"<i>21110002#1#2#7", "Chat_Show_Equip"},
                                                         {"<i>11010001#3", "Chat_Show_Weapon"},
                                                         {"<w>11010001&2&坦克&hp*20", "Chat_Show_Weapon"},
                                                         {"<h>51000001#3#航母#0#24400001", "ShareShipTips"}};
    for (const auto& [piece, alert] : CASES) {
        follow(piece);
        EXPECT_THAT(the<AlertManager>().openAlerts(), ElementsAre(alert)) << piece;
        the<AlertManager>().clearAlertAll();
    }
}

TEST_F(ChatLinks, WhatDoesNotFitDoesNothing) {
    open("ChatMod");
    // Taken once before the loop, so a trace left by one piece also fails those after it. The open
    // chat window is part of it, which a good place link would close.
    const auto before = screensAndAlerts();
    // Among the pieces are unknown ids, missing fields and numbers that are not plain digits in
    // range: 0x9, 1e3, -1 and 99999999999 are refused, not read in part.
    for (const char* piece : {"",
                              "<p>x#岚",
                              "<i>5#1",
                              "<i>24000001#-1",
                              "<i>21110002#1#2#99999999999",
                              "<h>5#1#船",
                              "<h>51000001#x#船",
                              "<h>51000001#1#船#5",
                              "<w>5&1&车",
                              "<t>999999#远#1",
                              "<t>-1#远#1",
                              "<t>5006#矿",
                              "<z>1#7#9",
                              "<z>3#7#x",
                              "<x>7#0x9#矿#3#1K",
                              "<f>1e3#回放",
                              "<l>抢#999#4",
                              "<l>加入#38",
                              "<l>无#0",
                              "<l>无#126",
                              "<l>道具#13",
                              "<l>喇叭#58",
                              "<l>奖励#104",
                              "<l>登录#1",
                              "<l>升级#17"}) {
        EXPECT_THAT(follow(piece), IsEmpty()) << piece;
        EXPECT_EQ(screensAndAlerts(), before) << piece;
    }
    EXPECT_EQ(the<SceneManager>().getSceneId(), SceneId::Home);
}

TEST_F(ChatLinks, RefusalsSayWhy) {
    // At level 0 the building counts as not built, which the second case needs.
    cue("building", R"({"id":109,"lv":0})");
    const std::pair<String, String> CASES[] = {{join("<p>", ownId(), "#我"), "不能查看自己"},
                                               {"<l>加入#48#88", "所需的建筑尚未建造"},
                                               {"<p>1000#海盗", "不能查看自己"},
                                               {"<l>部队#107", getLang("team_1161")},
                                               {"<l>报名#112", getLang("team_1161")}};
    for (const auto& [piece, tip] : CASES) {
        EXPECT_THAT(follow(piece), IsEmpty()) << piece;
        EXPECT_TRUE(isTold(tip)) << piece;
    }
}

TEST_F(ChatLinks, APlaceLeadsToTheMapAndALinkToItsTab) {
    open("ChatMod");
    follow("<l>商城#39|2");
    EXPECT_TRUE(waitUntil([&] { return sees("增产"); }));
    close("StoreMod");
    follow("<l>活动#89");
    EXPECT_TRUE(waitUntil([&] { return sees("活动时间"); })) << "without a tab, the first activity";
    close("ActivityMod");
    follow("<t>200230#油田#3");
    EXPECT_FALSE(isOpen("ChatMod"));
    // The chat window is gone at once, but the change of scene takes a while.
    EXPECT_TRUE(waitUntil([] { return the<SceneManager>().getSceneId() == SceneId::World; }));
}

TEST_F(ChatLinks, TheLegionsCampaignOpensBeforeItsWindowEverDid) {
    cue("legion");
    settle();
    follow("<l>副本#57");
    EXPECT_TRUE(isOpen("JTChapterMod"));
}

TEST_F(ChatLinks, APlaceLeavesTheNoviceMapAlone) {
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Novice, .pos = Tile{5, 7}});
    wait(1);
    open("ChatMod");
    // Listening starts after the change of scene, so a move of the view made by that does not
    // count.
    ear().addEvent(EventName::TO_VIEW_WILD_POS, [] { ADD_FAILURE() << "the view has left the map"; });
    follow("<t>200230#油田#3");
    EXPECT_FALSE(isOpen("ChatMod"));
}

TEST_F(ChatLinks, NoLinkedScreenBreaksOrChangesAnything) {
    cue("legion", R"({"post":1})");
    auto& screens = the<ModuleManager>();
    const auto before = screens.openScreens();
    // A reference to the server's own state, so the comparison after the loop reads the current
    // amount, while gold keeps the one from before.
    const auto& world = standIn().worlds.of("anna");
    const Int64 gold = world.role.jinBi;
    for (std::size_t id = 1; id <= ModuleIdCfg().size(); ++id) {
        // Odd ids get tab 1 and even ones tab 77, so that a far-fetched tab is tried as well.
        follow(join("<l>看#", id, "|", id % 2 ? 1 : 77));
        EXPECT_THAT(takeErrors(), IsEmpty()) << id;
        EXPECT_THAT(screens.openScreens(), IsSupersetOf(before)) << id;
        for (const String& name : screens.openScreens()) {
            if (!std::ranges::count(before, name)) screens.disposeModule(name);
        }
    }
    EXPECT_EQ(world.role.jinBi, gold);
}

TEST_F(ChatLinks, TheReportsThatNeighboursShareExist) {
    cue("legion");
    cue("smallTalk", "19");
    wait(3);
    int answers = 0;
    ear().addEvent<ReportShareFightInfoRsp>([&] { ++answers; });
    ear().addEvent<ReportShareScoutInfoRsp>([&] { ++answers; });
    ear().addEvent<FightReportRsp>([&] { ++answers; });
    for (const ChatChannel channel : {World, Legion}) {
        // messagesOf copies the texts, so words that arrive while a link is followed cannot
        // disturb the loop.
        for (const String& message : messagesOf(chat().getChatList(channel))) {
            for (const ChatPiece& piece : chatPieces(message)) {
                // These three kinds of tag lead to reports; the three answer types listened for
                // above add to one count.
                if (piece.closing == "</z>" || piece.closing == "</x>" || piece.closing == "</f>")
                    follow(String(piece.text));
            }
        }
    }
    wait(0.5);
    EXPECT_EQ(answers, 3);
}

TEST_F(ChatLinks, TheConfiguredInvitationNeedsIdAndName) {
    silent("CorpsDetailReq");
    // Without the # and a name the invitation causes no request, so 88 is the single id asked for.
    dispatchEvent(LinkManager::GOTO_LINK, {10, "87"});
    dispatchEvent(LinkManager::GOTO_LINK, {10, "88#铁锚"});
    settle();
    EXPECT_THAT(server().sent<CorpsDetailReq>(), ElementsAre(FieldsAre(88)));
    cue("legion");
    settle();
    the<LinkManager>().gotoLink(10, "88#铁锚");
    EXPECT_TRUE(isTold("您已经加入了其他军团"));
}

}  // namespace
}  // namespace ovri
