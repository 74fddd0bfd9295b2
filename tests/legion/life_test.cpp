// The legion's model beside its members: growth, store, news, help and emblems.

#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/teamModule/intelligenceText.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/findBy.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;
using enum LegionLogo::State;

// Checks the legion's model without windows: server messages are pushed in, and the state kept by
// the one TeamManager is read back through its getters, through the badge events it sends and
// through the requests it makes. Much depends on the order of messages, because answers may come
// late, twice or before the record they belong to. Where a request must not be repeated, the test
// server is silenced so that the first one stays pending. The wording of war reports is checked as
// a plain function from report to tagged text.
class LegionLife : public RoleTest {
protected:
    static TeamManager& team() { return the<TeamManager>(); }

    // Looks among the icons first and then among the borders. The result is a copy, so it has to
    // be fetched again after each message, and the id must exist in one of the two lists, since
    // the second lookup is not checked for null.
    static LegionLogo logo(Int32 id) {
        auto* icon = findBy(team().getLogoIconInfo(), &LegionLogo::id, id);
        return icon ? *icon : *findBy(team().getLogoBorderInfo(), &LegionLogo::id, id);
    }
};

TEST_F(LegionLife, DonationsAndUpgradesCountWithOrWithoutTheOwnRecord) {
    push(CorpsLvDonateRsp{.total = 50, .dType = 1, .times = 12});
    push(CorpsLvDonateRsp{.total = 51, .dType = 2, .times = 7});  // has no row
    // A level for a welfare house that has not been told yet must neither fail nor create half a
    // record.
    push(CorpsLvUpRsp{.lv = 4, .buildType = TeamManager::WELFARE_HOUSE, .conTtl = 1});
    EXPECT_EQ(team().getMyTeamInfo(), nullptr);
    EXPECT_FALSE(team().getWelfareData());
    EXPECT_EQ(team().getLvDonateGX(), 3);
    EXPECT_EQ(team().getLevelDonateInfo(2)->value, 7);

    push(CorpsInfoRsp{.corpsLv = 2});
    push(CorpsWelfareInfoRsp{.level = 1});
    // Each notice raises just the building it names, but all three bring the legion's remaining
    // contribution. The last one counts, hence 7 and not 90 or 40.
    push(CorpsLvUpRsp{.lv = 3, .buildType = TeamManager::LEGION_HALL, .conTtl = 90});
    push(CorpsLvUpRsp{.lv = 2, .buildType = TeamManager::WELFARE_HOUSE, .conTtl = 40});
    push(CorpsLvUpRsp{.lv = 1, .buildType = TeamManager::TECHNOLOGY_HALL, .conTtl = 7});
    EXPECT_THAT((std::array{team().getTeamLevel(), int{team().getWelfareData()->level}, team().getKeJiLevel()}),
                ElementsAre(3, 2, 1));
    EXPECT_EQ(team().getMyTeamInfo()->conTtl, 7);
    // Past the end of the price table the last price holds: levels 29 and 30 both cost 10400.
    for (const auto& [level, cost] : {std::pair{1, 50}, {28, 10000}, {29, 10400}, {30, 10400}})
        EXPECT_EQ(team().FuliYuanUpcost(level), cost);
}

TEST_F(LegionLife, TechnologiesGiveBonusesUntilThePlayerLeaves) {
    push(CorpsTechInfoRsp{.techInfoList = {{1, 10}, {2, 0}, {5, 3}}, .donateVarList = {{1, 4}, {3, 1}}});
    // The answer carries the day's new count for kind 3 and not an increase: 4 of kind 1 plus 2 of
    // kind 3 make 6, where adding would make 7.
    push(CorpsTechDonateRsp{.techId = 10, .techLv = 2, .donateType = 3, .times = 2});
    // Technology 2 at level 0 must leave no entry, not even one of zero.
    EXPECT_EQ(team().getTechJiaCheng(), (Bonuses{{"mingzhong", 10}, {"zaizhong", 2}}));
    EXPECT_DOUBLE_EQ(team().getTechnologyZZDS(), 0.04);
    EXPECT_EQ(team().getTodayDonateNum(), 6);
    push(CorpsKickoutNotify{});
    EXPECT_THAT(team().getTechJiaCheng(), IsEmpty());
    EXPECT_EQ(team().getTodayDonateNum(), 0);
}

TEST_F(LegionLife, OnlyTheDailyWelfareCostsContributionAndClearsTheBadge) {
    // Starting at -1 tells a badge that was never reported from one reported as 0.
    Int64 badge = -1;
    // The event serves other modules and tabs too, so both the name and the index have to match.
    ear().addEvent(EventName::TAB_MODULE_SET_UNREAD, [&](const TabUnread& unread) {
        if (unread.modName == "TeamMod" && unread.index == 1) badge = unread.value;
    });
    role().setRoleData({.junTuanId = 7});
    push(CorpsCopyRewardNotify{{1, 2, 3}});
    push(CorpsWelfareInfoRsp{.donate = 12, .warRewardList = {{24000001, 10}, {24000002, 1}}});
    push(CorpsWelfareReceiveRsp{TeamManager::ACTIVITY_WELFARE});
    EXPECT_EQ(badge, 4);
    push(CorpsCopyCounterRsp{.curCount = 2});
    push(CorpsWelfareReceiveRsp{TeamManager::DAILY_WELFARE});
    EXPECT_EQ(badge, 2);
    // Of the two claims just the daily one is paid for, at 5: 12 - 5 = 7. Two more claims lead
    // over 2 to 0, because the amount is unsigned and has to be held at the bottom.
    EXPECT_EQ(team().getWelfareData()->donate, 7u);
    for (int i = 0; i < 2; ++i) push(CorpsWelfareReceiveRsp{TeamManager::DAILY_WELFARE});
    EXPECT_EQ(team().getWelfareData()->donate, 0u) << "does not wrap round";

    // Allotting 3 of 10 leaves 7 and does not touch the other item.
    push(CorpsRewardAssignRsp{.itemId = 24000001, .amount = 3});
    EXPECT_THAT(team().getWelfareRewardInfo(), ElementsAre(FieldsAre(24000001, 7), FieldsAre(24000002, 1)));
}

TEST_F(LegionLife, ApplicantsLeaveTheMembersTabWithTheVerdictOrWithThePost) {
    Int64 badge = -1;
    ear().addEvent(EventName::TAB_MODULE_SET_UNREAD, [&](const TabUnread& unread) {
        if (unread.modName == "TeamMod" && unread.index == 2) badge = unread.value;
    });
    role().setRoleData({.junTuanId = 7, .junTuanPos = 1});
    push(CorpsApplyListRsp{{{.roleId = 1}, {.roleId = 2}, {.roleId = 3}}});
    EXPECT_EQ(badge, 3);
    push(CorpsProcessApplyRsp{.roleId = 2, .isPass = 2});
    EXPECT_EQ(badge, 2);
    // Two applicants still wait, but whoever hands over the chief's post has no more say in them,
    // so the badge falls to 0.
    push(CorpsDemiseChiefRsp{5});
    EXPECT_EQ(badge, 0);
}

TEST_F(LegionLife, TheClockRenewsStoreDonationsAndWelfare) {
    // Midnight renews everything for a member but just the welfare for a player without a legion.
    // At 18 a member's store alone is renewed, and the other hours ask nothing.
    const struct {
        Int64 legion;
        UInt16 hour;
        const char* asked;
    } CASES[] = {{0, 12, ""},
                 {0, 0, "CorpsWelfareInfoReq"},
                 {7, 5, ""},
                 {7, 18, "CorpsStoreInfoReq"},
                 {7, 0, "CorpsTechInfoReq CorpsLvDonateInfoReq CorpsWelfareInfoReq CorpsStoreInfoReq"}};
    // The technologies stay unanswered, so the count of 2 set next can return to 0 only by the
    // change of day itself and not by an answer.
    silent("CorpsTechInfoReq");
    push(CorpsTechDonateRsp{.donateType = 1, .times = 2});
    for (const auto& each : CASES) {
        PlayerData record;
        record.junTuanId = each.legion;
        role().setRoleData(record);
        // Emptied after the record is set, so that just the requests caused by the hour are
        // compared.
        server().sent();
        push(TimeTriggerNotify{each.hour});
        wait(0.2);
        String asked;
        for (const String& line : server().sent()) {
            const String name = line.substr(0, line.find(' '));
            const bool ours = name.starts_with("Corps") && !name.starts_with("CorpsC");  // copies are the campaign's
            if (ours) asked += join(asked.empty() ? "" : " ", name);
        }
        EXPECT_EQ(asked, each.asked) << each.legion << " at " << each.hour;
    }
    EXPECT_EQ(team().getTodayDonateNum(), 0);

    // Both hours arrive before the client gets time to act, as after a long sleep, and they must
    // share one store request. The record of the last case, with legion 7, is still in force here.
    for (const UInt16 hour : {18, 0}) server().push(TimeTriggerNotify{hour});
    wait(0.2);
    EXPECT_THAT(server().sent<CorpsStoreInfoReq>(), SizeIs(1)) << "who wakes after both";
}

TEST_F(LegionLife, GoodsAreBoundByLevelMoneyAndBothLimits) {
    constexpr Int32 ONCE = 1003, FOR_GOLD = 1006, RARE = 1012;
    // The store is given as own contribution, pieces sold to the legion and own purchases. The
    // goods 1003 cost 600 contribution and can be bought once, 1006 needs level 3 and 10 gold, and
    // of 1012 the legion gets 5. The failing cases for money are rich in the other currency, which
    // shows that one does not replace the other.
    const struct {
        const char* what;
        Int32 goods;
        UInt16 level;
        Int64 gold;
        CorpsStoreInfoRsp store;
        bool canBuy;
    } CASES[] = {
        {"just enough", ONCE, 1, 0, {600}, true},
        {"short", ONCE, 1, 9999, {599}, false},
        {"bought", ONCE, 1, 0, {600, {}, {{ONCE, 1}}}, false},
        {"gold", FOR_GOLD, 3, 10, {0}, true},
        {"no gold", FOR_GOLD, 3, 9, {9999}, false},
        {"level", FOR_GOLD, 2, 10, {0}, false},
        {"the last", RARE, 1, 0, {9999, {{RARE, 4}}}, true},
        {"sold out", RARE, 1, 0, {9999, {{RARE, 5}}}, false},
    };
    for (const auto& each : CASES) {
        PlayerData record;
        record.jinBi = each.gold;
        role().setRoleData(record);
        push(CorpsInfoRsp{.corpsLv = each.level});
        push(each.store);
        // The lookup is not checked, so the goods of every case must be in the store's table.
        EXPECT_EQ(team().canBuy(*team().getTeamStoreCfg(each.goods)), each.canBuy) << each.what;
    }
}

TEST_F(LegionLife, RareGoodsStandOnceInTheServersOrder) {
    push(CorpsStoreInfoRsp{.itemList = {{1014, 0}, {1001, 2}, {77, 0}, {1012, 5}}, .buyList = {{1012, 1}}});
    push(CorpsAddItemsNotify{{1013, 0}});
    // Goods that are already listed keep their place but start afresh, so the own purchase of 1012
    // is forgotten.
    push(CorpsAddItemsNotify{{1012, 0}});
    // The ordinary goods 1001 and the unknown 77 are left out of the rare ones, though the count
    // of 1001 is still kept.
    EXPECT_THAT(team().getZenPinItemList(), ElementsAre(1014, 1012, 1013));
    EXPECT_EQ(team().getRoleBuyTimes(1012), 0);
    EXPECT_EQ(team().getItemBuyInfo(1001)->value, 2);
}

TEST_F(LegionLife, NewsTakeEachPageOnceAndEndAtAHundred) {
    const auto page = [](Int16 number) { return CorpsInformationRsp{std::vector<CorpsInformation>(20), number}; };
    const auto& log = team().getJunQingList();
    push(page(2));  // late, for a list that has been cleaned
    EXPECT_THAT(log.entries(), IsEmpty());
    // Just the page that follows the last one is taken. The second 2 is a repeat and the first 4
    // comes too early, so pages 1 to 4 count once each: 4 * 20 = 80.
    for (const Int16 number : {1, 2, 2, 4, 3, 4}) push(page(number));
    EXPECT_THAT(log.entries(), SizeIs(80));

    silent("CorpsInformationReq");
    team().reqCorpsInformationReq();
    // The first request for page 5 is still on its way, so this one must not be sent.
    team().reqCorpsInformationReq();
    settle();
    EXPECT_THAT(server().sent<CorpsInformationReq>(), ElementsAre(FieldsAre(5)));
    // The fifth page brings the list to its limit of 100 entries, after which no further page is
    // offered.
    push(page(5));
    EXPECT_THAT(log.entries(), SizeIs(100));
    EXPECT_FALSE(log.hasMore());

    // Honour news come in the same message as the other kind, and the type alone decides which
    // list takes them.
    push(CorpsMinQingRsp{.page = 1, .MinQingList = {{1, "荣誉"}}, .type = TeamManager::HONOUR_NEWS});
    EXPECT_THAT(team().getHonorList().entries(), SizeIs(1));
    EXPECT_THAT(team().getMinQingList().entries(), IsEmpty());
}

TEST_F(LegionLife, IntelligenceIsToldByItsKind) {
    constexpr Int64 CAPITAL = 310101;
    // A p tag holds player id, name and colour, a t tag a place, its text and a colour, and an s
    // tag just text and colour. The characters # < > therefore have a meaning, and they are
    // removed from names: "#甲<" is shown as 甲, so that no name can break the tag around it.
    const String us = "<p>7#甲#0x00ff00</p>", them = "<p>8#乙#0xff0000</p>",
                 city = "<t>350350#我军城市【首都】#0x00ff00#</t>";
    const String attack = "<s>【进攻】#0x00ff00</s>", defence = "<s>【被攻击】#0xff0000</s>",
                 loot = "<s>1.5K#0xff0000</s>资源！";
    // The result 1 is a victory for the side that tells the report, in attack and in defence
    // alike. Amounts are shortened, 1500 to 1.5K. A report of unknown kind or about an unknown
    // city gives an empty text.
    const std::pair<CorpsInformation, String> CASES[] = {
        {{1, 7, "甲", 8, "乙", 1, 1500, 9},
         attack + us + "攻击" + them + "，战斗胜利！获取了" + loot + "对方战损<s>9#0xff0000</s>！"},
        {{1, 7, "甲", 8, "乙", 2, 1500, 9}, attack + us + "攻击" + them + "，战斗失败！"},
        {{2, 7, "甲", 8, "乙", 0, 1500}, defence + us + "遭到" + them + "攻击，防守失败！被获取了" + loot},
        {{.infoType = 3, .targetName = "乙", .roleNameList = {"甲"}}, "<s>乙的军队正向甲发起进攻#0xff0000</s>"},
        {{.infoType = 3, .targetName = "乙", .roleNameList = {"甲", "丙"}},
         "<s>乙的军队正向甲、丙的队伍发起进攻#0xff0000</s>"},
        {{4, 7, "#甲<", 8, "乙>", 0, 0, 0, "<p>1#x</p>"},
         us + "心狠手辣，将从" + them + "<s>【p1x/p】#0xffffff</s>俘获来的部队大批斩杀！"},
        {{5, CAPITAL, "", 8, "乙"}, them + "正在进攻" + city},
        {{6, CAPITAL, "", 8, "乙", 1, 1500}, defence + city + "遭到" + them + "攻击，防守胜利！"},
        {{7, 7, "甲", CAPITAL, "", 1, 0, 9},
         attack + us + "攻击<t>350350#首都#0x00ff00#</t>，战争胜利！总战损<s>9#0xff0000</s>！"},
        {{5, 99}, ""},
        {{5, CAPITAL + 1}, ""},  // a line of the city, which has no place of its own
        {{8, 7, "甲"}, ""},
    };
    for (const auto& [news, text] : CASES) EXPECT_EQ(intelligenceText(news), text);
}

TEST_F(LegionLife, ACallIsReplacedInPlaceAndAnsweredOnceAndOwnCallsStay) {
    constexpr Int64 self = 9;
    role().setRoleId(self);
    push(CorpsHelpInfoRsp{{{.playerId = 5, .buildId = 101, .type = 1}, {.playerId = self, .buildId = 101, .type = 1}}});
    push(CorpsAddHelpNotify{{.playerId = 5, .buildId = 63000001, .type = 2}});
    // The same player and building as the first call, so it takes that call's place with the new
    // count of 2. The call for 63000001 is a different one and stays behind it.
    push(CorpsAddHelpNotify{{.playerId = 5, .buildId = 101, .count = 2, .type = 1}});
    EXPECT_THAT(team().getHelpList(), ElementsAre(Field(&TeamHelpInfo::count, 2), _, Field(&TeamHelpInfo::type, 2)));

    team().reqCorpsHelpOther(5, 63000001);
    team().reqCorpsHelpOther(5, 63000001);
    team().reqCorpsHelpOther(self, 101);
    // Without arguments one request answers all calls. The repeated answer and the one to the
    // player's own call send nothing, which leaves two requests for four calls of the method.
    team().reqCorpsHelpOther();
    settle();
    EXPECT_THAT(server().sent<CorpsHelpOtherReq>(), ElementsAre(FieldsAre(5, 63000001, 0, 2), FieldsAre(0, 0, 1, 1)));
    EXPECT_THAT(team().getHelpList(), ElementsAre(Field(&TeamHelpInfo::playerId, self)));
}

TEST_F(LegionLife, EmblemsFollowLevelAndHoldings) {
    // The value beside an emblem is its time left in seconds: 0 stands for no end, 3600 for an
    // hour, and a negative one for an emblem that has expired.
    push(CorpsInfoRsp{.corpsLv = 3, .emblemList = {{24001001, 0}, {24001012, 0}, {24001013, 3600}, {24001014, -1}}});
    const std::pair<Int32, LegionLogo::State> STATES[] = {
        {24001001, IN_USE},  {24001007, FOR_SALE}, {24001008, LOCKED}, {24001012, OWNED},  {24001013, OWNED},
        {24001014, EXPIRED}, {24002001, OWNED},    {24002002, OWNED},  {24002003, LOCKED}, {24002006, LOCKED}};
    for (const auto& [id, state] : STATES) EXPECT_EQ(logo(id).stateNow(), state) << id;

    // Choosing an emblem has to release the one used before, since just one icon is in use.
    push(CorpsActiveEmblemRsp{.emblemType = 1, .emblemId = 24001012});
    EXPECT_EQ(logo(24001001).state, OWNED);
    EXPECT_EQ(logo(24001012).state, IN_USE);
}

TEST_F(LegionLife, ALevelUpKeepsPurchasesAndCountdownsAndAnotherLegionHasNeither) {
    push(CorpsInfoRsp{.corpsLv = 5, .emblemList = {{24001013, 10}}});
    push(CorpsBuyEmblemRsp{24001007});
    wait(4);
    // Emblem states are worked out anew for level 6, so that 24001008 comes on sale, but the
    // purchase and the running countdown must survive. Of 10 seconds at least 4 have passed, which
    // leaves 6 at most; a restarted countdown would fail here.
    push(CorpsLvUpRsp{.lv = 6, .buildType = TeamManager::LEGION_HALL});
    EXPECT_EQ(logo(24001007).state, OWNED);
    EXPECT_EQ(logo(24001008).state, FOR_SALE);
    EXPECT_LE(logo(24001013).left->seconds(), 6);

    // A full record without emblems stands for another legion, so nothing bought or counted before
    // may shine through.
    push(CorpsInfoRsp{.corpsLv = 5});
    EXPECT_EQ(logo(24001007).state, FOR_SALE);
    EXPECT_FALSE(logo(24001013).left);
}

}  // namespace
}  // namespace ovri
