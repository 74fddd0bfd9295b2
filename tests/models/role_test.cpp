/*
 * Checks the player's record: how it takes in the login data and later attribute pushes, which
 * events it raises, and what is worked out from it. setRoleData stands for the login reply, and
 * attribute pushes before it are ignored. heardOf pushes attributes and returns the events they
 * caused, while watch adds the value and the level stored at that moment, which shows whether an
 * event came before or after storing. The later tests look at prosperity, morale, table lookups
 * and work times that rest on the same record.
 */
#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/Resources.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/SocialRecords.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace EventName;
using namespace Attribute;

class Role : public RoleTest {
protected:
    /// Notes the event with its data, and the level that the record holds at that moment.
    void watch(std::initializer_list<Event<Int64>> watched) {
        for (const auto& event : watched) {
            ear().addEvent(event, [this, name = event.name](Int64 value) {
                heard.push_back(join(name, " ", value, " at ", role().getLevel()));
            });
        }
    }

    std::vector<String> heardOf(std::vector<KeyInt64> attributes) {
        push(PlayerAttrNotify{.attrList = std::move(attributes)});
        // Empties the list as well, so each expectation sees only the events of its own push.
        return std::exchange(heard, {});
    }
};

TEST_F(Role, HasDefaultsAndIgnoresPushesUntilTheLoginReply) {
    role().setRoleName("listed");
    watch({MONEY_AMOUNT_CHANGE, ROLE_LEVEL_CHANGE});
    EXPECT_THAT(heardOf({{GOLD, 5}, {LEVEL, 9}, {PROSPERITY, 100}}), IsEmpty());

    EXPECT_EQ(role().getLevel(), 1);
    EXPECT_EQ(role().getJinBi(), 0);
    EXPECT_EQ(role().getProperty("jinBi"), std::nullopt);
    EXPECT_EQ(role().getRoleName(), "listed");
    EXPECT_EQ(client().log().speaker(), "listed");
    EXPECT_THAT(role().getRoleHeadPath(), EndsWith("install_head_3.png"));

    // The login data replace the whole record, so even an empty name takes the place of the listed
    // one.
    role().setRoleData({});
    EXPECT_EQ(role().getRoleName(), "");
}

TEST_F(Role, AnnouncesChangesBeforeAndPushesAfterStoring) {
    role().setRoleData({.dengJi = 4, .shengWangLv = 2});
    watch({ROLE_LEVEL_CHANGE, MAIN_ROLELEVEL_CHANGE, MONEY_AMOUNT_CHANGE, PRESTIGE_LEVEL_CHANGE});
    listenTo({ROLE_REPORT_DUE, TEAM_CHANGE, ROLE_POWER_CHANGE});

    // The first event still finds level 4 in the record, and the second already finds 5. Pushing
    // the same level again leaves out only the first.
    EXPECT_THAT(heardOf({{LEVEL, 5}}),
                ElementsAre("ROLE_LEVEL_CHANGE 5 at 4", "MAIN_ROLELEVEL_CHANGE 5 at 5", "ROLE_REPORT_DUE"));
    EXPECT_THAT(heardOf({{LEVEL, 5}}), ElementsAre("MAIN_ROLELEVEL_CHANGE 5 at 5", "ROLE_REPORT_DUE"));
    // Both amounts of one push are announced, while a prestige level that is repeated below is
    // announced once.
    EXPECT_THAT(heardOf({{GOLD, 7}, {GOLD, 9}}),
                ElementsAre("MONEY_AMOUNT_CHANGE 7 at 5", "MONEY_AMOUNT_CHANGE 9 at 5"));
    EXPECT_THAT(heardOf({{PRESTIGE_LEVEL, 3}, {PRESTIGE_LEVEL, 3}}), ElementsAre("PRESTIGE_LEVEL_CHANGE 3 at 5"));
    EXPECT_THAT(heardOf({{LEGION_ID, 77}}), ElementsAre("TEAM_CHANGE"));
    EXPECT_TRUE(role().isInGroup());

    EXPECT_THAT(heardOf({{POWER, 900}, {99999, 1}}), IsEmpty()) << "no world to show the power in";
    EXPECT_EQ(role().getPower(), 900);

    open("World");
    Owner tips;
    tips.addEvent(ROLE_POWER_CHANGE,
                  [this](const PowerChange& change) { heard.push_back(join(change.oldPower, ">", change.newPower)); });
    // The name alone is heard too, from listenTo above, so the list is not compared as a whole.
    EXPECT_THAT(heardOf({{POWER, 950}}), Contains("900>950"));
}

TEST_F(Role, AnnouncesResourcesOnceWhenAllAreStored) {
    role().setRoleData({});
    ear().addEvent(BASE_RESOURCE_CHANGE, [this] { heard.push_back(join(getPropertyByCost("silicon"))); });

    std::vector<KeyInt64> all;
    // Each resource gets its own item id as its amount, so two that were mixed up would show. The
    // listener reads silicon during the event and must find it stored already.
    for (const Resource& resource : RESOURCES) all.push_back({resource.attributeId, resource.itemId});
    EXPECT_THAT(heardOf(all), ElementsAre("20000006"));
    for (const Resource& resource : RESOURCES) EXPECT_EQ(resource.owned(), resource.itemId) << resource.costKey;
    EXPECT_THAT(heardOf({{GOLD, 1}}), IsEmpty());
}

TEST_F(Role, ProsperityLevelIsCappedByTheActivatedOne) {
    role().setRoleData({.dengJi = 1, .fanRong = 120, .fanRongLv = 1});
    watch({FRD_CHANGE_LEVEL});

    // 250 would be enough for a higher level, but only level 1 is activated. The drop to 49 does
    // count and gives level 0; the 1 after "at" is the player's level.
    EXPECT_THAT(heardOf({{PROSPERITY, 250}}), IsEmpty());
    EXPECT_THAT(heardOf({{PROSPERITY_LEVEL, 3}}), IsEmpty());
    EXPECT_EQ(role().getProsperityLv(), 3);
    EXPECT_THAT(heardOf({{PROSPERITY, 49}}), ElementsAre("FRD_CHANGE_LEVEL 0 at 1"));
}

TEST_F(Role, OnlyNamingIsReportedToTheChannel) {
    role().setRoleId(12);
    role().setRoleData({.junTuanId = 7, .guaJian = 2001, .maoZi = 3001});
    listenTo({ROLE_REPORT_DUE});

    // A pushed name is stored without a report; only the answer to the player's own naming raises
    // one.
    push(PlayerAttrNotify{.attrStrList = {{NAME, "甲"}, {LEGION_NAME, "铁军"}}});
    EXPECT_EQ(role().getRoleName(), "甲");
    EXPECT_THAT(heard, IsEmpty());

    push(NamingRsp{.name = "乙"});
    EXPECT_THAT(heard, SizeIs(1));
    const ChatPlayerInfo sender = role().createChatPlayerInfo();
    EXPECT_EQ(join(sender.playerId, sender.name, sender.groupInfo.groupName, sender.guajianId, sender.maoziId),
              "12乙铁军20013001");
}

TEST_F(Role, KeepsTheBestPlayers) {
    push(TopPlayerInfoNotify{.info = {.rankType = 1, .name = "merit"}});
    push(TopPlayerInfoRsp{.infoList = {{.rankType = 2, .name = "arena"}}});
    EXPECT_THAT(role().getRankFirstInfo(1), Pointee(Field(&TopPlayerInfo::name, "merit")));
    EXPECT_THAT(role().getRankFirstInfo(2), Pointee(Field(&TopPlayerInfo::name, "arena")));

    answer("PowerTopPlayerIdsReq", "PowerTopPlayerIdsRsp", R"({"powerTopIds": [3, 2, 1]})");
    // Only the trigger for hour 0 fetches the list, so at hour 5 it is still empty.
    push(TimeTriggerNotify{.hours = 5});
    settle();
    EXPECT_THAT(role().getPowerRank3Arr(), IsEmpty());
    push(TimeTriggerNotify{.hours = 0});
    settle();
    EXPECT_THAT(role().getPowerRank3Arr(), ElementsAre(3, 2, 1));
}

TEST_F(Role, LowMoraleLessensTheBonusOfTheRank) {
    const struct {
        UInt16 morale;
        int band;
        // The first two morale values lie on either side of one limit, the next two on either side
        // of another. The full bonus of rank 12 is 5; the lower bands leave 4.5, 3 and 1 of it.
        double hp;
    } cases[] = {{9500, 1, 5}, {9499, 2, 4.5}, {6500, 4, 3}, {6499, 5, 1}, {0, 5, 1}};
    for (const auto& [morale, band, hp] : cases) {
        role().setRoleData({.junXian = 12, .shiQi = morale});
        EXPECT_EQ(role().getMoraleKey()->id, band) << morale;
        EXPECT_DOUBLE_EQ(role().getJunxianAtt().hp, hp) << morale;
    }
}

TEST_F(Role, LooksUpItsTables) {
    role().setRoleData({.dengJi = 90});
    // Levels past the last row use that row, while level 0 has none.
    EXPECT_EQ(role().getRoleUpLevelCfg()->id, 80);
    EXPECT_EQ(role().getRoleUpLevelCfg(0), nullptr);
    EXPECT_EQ(role().getMaxGradeLv(), 20);
    EXPECT_EQ(role().getGradeName(21), "");
    EXPECT_EQ(role().getPropertyCfgByKey("shiQi")->id, MORALE);
    // Keys differ by case alone, so a lookup must not ignore it.
    EXPECT_EQ(commonSetting("cost_jinBi"), 248);
    EXPECT_EQ(commonSetting("cost_jinbi"), 58);
    EXPECT_EQ(commonSetting("cost_Tie"), 0.095);
    EXPECT_EQ(role().getCommonCfg("nothing"), std::nullopt);
}

TEST_F(Role, BonusesShortenWork) {
    role().setRoleData({.jianZaoRate = 1000, .shengChanRate = 4000, .vip = 1, .gaiZhuangRate = -10000});
    // Rates are in ten-thousandths and added before dividing. 1000 and 2000 with 2000 for VIP 1
    // make 100 / 1.5 = 66.7, counted up to 67.
    EXPECT_EQ(getRealNeedTime(100, Work::Building, 2000), 67) << "role, VIP and extra rate add up";
    // 21 / 1.4 is exactly 15, and a rounding error in the division must not make it 16.
    EXPECT_EQ(getRealNeedTime(21, Work::Production), 15) << "an exact result is not counted up";
    // A rate of -10000 takes away the whole speed, so the time is left as it is instead of being
    // divided by zero.
    EXPECT_EQ(getRealNeedTime(100, Work::Refit), 100) << "a speed of 0";

    role().setRoleData({.vip = 13});
    EXPECT_EQ(getRealNeedTime(100, Work::Building), 100) << "a VIP level without a row";
}

TEST_F(Role, CostKeysAndItemIdsTranslate) {
    EXPECT_EQ(getItemId("gold"), 20000001);
    EXPECT_EQ(getItemId("24000001"), 24000001);
    // This key asks for a level and not for an item, so it has no id. In the other direction, an
    // id without a key comes back as its digits.
    EXPECT_EQ(getItemId("lv_zhihui"), std::nullopt);
    EXPECT_EQ(getKeyName(20000006), "silicon");
    EXPECT_EQ(getKeyName(20000007), "20000007");
}

}  // namespace
}  // namespace ovri
