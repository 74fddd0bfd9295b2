// What the wars bring: each promise of their windows is kept.

#include <map>

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/teamModule/intelligenceText.h"
#include "ovri/net/Proto/CityWar.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/findBy.h"
#include "standin/StandIn.h"
#include "standin/features/bonuses.h"
#include "standin/features/cities.h"
#include "standin/features/legion.h"
#include "standin/features/troopTasks.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001;
// The last test tries the level below this one and the level itself.
constexpr Int64 WAR_CENTRE_OPENS_AT = 17;

// world() follows the account that is set at the moment, so a test names its account before it
// cues or logs in.
class Wars : public GameTest {
protected:
    World& world() { return standIn().worlds.of(account); }

    /// The newest in the box.
    const MailInfo& mail() {
        // The first wait lets the newest letter reach the client. Opening it asks for its details,
        // and the second wait lets them arrive before the pointer to them is followed. An empty
        // box makes at(0) throw.
        wait(1);
        const Int64 id = the<MailManager>().getReciveEMailInfo().at(0).id;
        the<MailManager>().openMail(id);
        wait(1);
        return *the<MailManager>().getEMailDetailObj(id);
    }
    // Gives 0 for goods that aren't in the list, so a missing prize fails the comparison instead
    // of the lookup.
    static Int32 countOf(Int32 item, const std::vector<KeyInt32>& goods) {
        const KeyInt32* good = findBy(goods, &KeyInt32::key, item);
        return good ? good->value : 0;
    }
};

TEST_F(Wars, TheBossPaysByTheShareOfItsHitPointsAndSaysWhyItPaysNoMore) {
    constexpr Int32 TITANIUM = 24000009, FOR_LEAST_SHARE = 10;
    login("anna");
    request(WorldBossFormationSetReq{{.unitList = {{.index = 1, .id = TANK, .amount = 110}}}});
    cue("boss", R"({"left":0.5})");
    request(WorldBossFightReq{});
    request(WorldBossAccReq{});
    settle();
    // Stopping the boss by cue is what brings the letter with the prizes.
    cue("boss", R"({"runs":false})");
    settle();
    const MailInfo& thanks = mail();
    // The letter must say that there is no prize for a rank, and still pay more titanium than the
    // 10 for the smallest share.
    EXPECT_THAT(thanks.content, HasSubstr("没有排名奖励"));
    EXPECT_GT(countOf(TITANIUM, thanks.rewardList), FOR_LEAST_SHARE) << thanks.content;
}

TEST_F(Wars, ACityWarPaysForMeritAndForTheCityThatWasHeldToTheEnd) {
    clock({.year = 2026, .month = 3, .day = 10, .hour = 20, .minute = 58});
    account = "anna";
    cue("legion", R"({"post":1})");
    login("anna");
    // A reference to the live city, so the status set below changes the war that is being fought.
    Fort& taken = *citiesOf(world()).heldBy(Legions::WELL_FILLED).front();
    constexpr UInt16 RISING = 10;
    constexpr Int32 CITY_CRATE = 24000083;
    taken.status = RISING;
    // From 20:58 to 21:01, past the end of the war.
    background(180);
    EXPECT_THAT(mail().content, HasSubstr("功勋"));
    EXPECT_THAT(mail().rewardList, Not(IsEmpty()));
    // The crate for the one city held to the end goes to the legion's spoils, not into the
    // player's letter.
    EXPECT_EQ(countOf(CITY_CRATE, ownLegion(world()).spoils), 1);
}

TEST_F(Wars, NeighboursTakeNoCityFromTheLegionOfAnAccount) {
    constexpr Int64 RIVALS = 1;
    clock({.year = 2026, .month = 3, .day = 14, .hour = 12});  // a Saturday, when all are at stake
    account = "anna";
    cue("legion");
    login("anna");
    std::size_t count = 0;
    for (auto& [position, fort] : citiesOf(world()).forts) {
        // The first city goes to the rivals and the others to anna's legion, while count ends as
        // the number of cities. With 20 cities, 19 must still be the legion's after the sieges.
        if (fort.isCity()) fort.corpsId = count++ == 0 ? RIVALS : Legions::WELL_FILLED;
    }
    cue("cityWar", "1");
    for (int siege = 0; siege < 3; ++siege) background(310);
    EXPECT_THAT(citiesOf(world()).heldBy(Legions::WELL_FILLED), SizeIs(count - 1));
}

TEST_F(Wars, ALegionReadsWhichOfItsCitiesItGivesUpWhenTheWarEnds) {
    clock({.year = 2026, .month = 3, .day = 10, .hour = 20, .minute = 58});
    account = "anna";
    cue("legion");
    login("anna");
    background(180);
    // The text says that the legion gave up the town of that name.
    EXPECT_THAT(ownLegion(world()).civilNews, Contains(Field(&KeyString::value, HasSubstr("让出了里隆镇"))));
}

/// Anna belongs to one legion, and bert, who is away, to another that has the town by her base.
class RivalAccounts : public Wars {
protected:
    // The order matters: bert joins the rival legion and the cities are set up before anna logs
    // in, so the tests start with her arrival in a world where the town already has a holder.
    void SetUp() override {
        clock({.year = 2026, .month = 3, .day = 14, .hour = 20, .minute = 5});  // the war is on
        account = "anna";
        cue("legion");
        Worlds& worlds = standIn().worlds;
        berts().members.push_back({.roleId = worlds.of("bert").roleId});
        tellMembers(worlds, berts());
        // The result is dropped; the call is made for its effect on the world of bert, who never
        // logs in here.
        citiesOf(worlds.of("bert"));
        login("anna");
    }
    // Legion 1 has to exist, as the pointer is followed unchecked.
    Legion& berts() { return *legionWithId(standIn().worlds, 1); }
    Fort& town() { return *citiesOf(world()).at(TOWN); }

    static constexpr UInt32 TOWN = 206240;
};

TEST_F(RivalAccounts, WhoJoinsALegionTakesNothingFromAnothers) {
    EXPECT_EQ(town().corpsId, berts().id);
}

TEST_F(RivalAccounts, ALegionReadsWhoHasTakenItsCity) {
    // Without a garrison the town falls to 110 tanks.
    town().garrisons.clear();
    request(
        AddTaskTroopReq{.type = GameDef::TROOP_CITY, .targetXY = TOWN, .fightUnit = {{1, TANK, 110}}, .shipIndex = 1});
    settle();
    cue("arrive", "0");
    // Makes sure that the attack succeeded before the news about it is read.
    ASSERT_EQ(town().corpsId, Legions::WELL_FILLED);
    ASSERT_THAT(berts().militaryNews, Not(IsEmpty()));
    const String news = intelligenceText(berts().militaryNews.front());
    // The report is read from the loser's side: it names the town, the attacker and her legion,
    // and says that the defence failed.
    for (const char* part : {"我军城市【里隆镇】", "anna", "远东联合舰队", "防守失败"})
        EXPECT_THAT(news, HasSubstr(part));
}

TEST_F(Wars, AnOfficeHelpsItsHolderForAsLongAsItsCityIsHeld) {
    constexpr Int32 ATTACK_OF_A_TOWNS_HEAD = 1500;
    account = "anna";
    cue("legion");
    login("anna");
    // Gives the attack rate as the client knows it after the server has sent its changes.
    const auto attack = [this] {
        cue("items", "[]");  // whatever the server does, it tells what has changed
        settle();
        return the<RoleManager>().record().tanKeGJRate;
    };
    const auto bonuses = [] { return the<CityWarManager>().getMyFenHong(); };
    const Int32 withOffice = attack();
    EXPECT_THAT(bonuses(), Not(IsEmpty()));
    // The list keeps pointers to the cities, so the town can be given back below, when heldBy
    // would no longer find it.
    const auto held = citiesOf(world()).heldBy(Legions::WELL_FILLED);
    ASSERT_THAT(held, SizeIs(1));
    // The city is taken away without any message. The office must lose its effect all the same:
    // with a rate of 2000 before, 500 would be left.
    held.front()->corpsId = 0;
    EXPECT_EQ(attack(), withOffice - ATTACK_OF_A_TOWNS_HEAD);
    EXPECT_THAT(bonuses(), IsEmpty());
    held.front()->corpsId = Legions::WELL_FILLED;
    EXPECT_EQ(attack(), withOffice);
}

TEST_F(Wars, OneInAHundredOfTheFallenIsLostInTheCityWar) {
    clock({.year = 2026, .month = 3, .day = 14, .hour = 20, .minute = 5});
    account = "anna";
    cue("legion", R"({"post":3})");
    login("anna");
    // Cities without a holder rank above held ones, because false sorts before true, and among
    // them the highest level wins. The attack therefore goes to the strongest free city.
    const auto strongest = std::ranges::max_element(citiesOf(world()).forts, {}, [](const auto& entry) {
        return std::pair(entry.second.corpsId == 0, entry.second.row().lvl);
    });
    request(AddTaskTroopReq{
        .type = GameDef::TROOP_CITY, .targetXY = strongest->first, .fightUnit = {{1, TANK, 110}}, .shipIndex = 1});
    wait(1);
    cue("arrive", "0");
    wait(1);
    ASSERT_THAT(troopsAway(world()), SizeIs(1));
    const std::vector<WeaponUnit>& tanks = troopsAway(world()).front().party.army.stacks;
    ASSERT_THAT(tanks, SizeIs(1));
    // One in a hundred of 110 is 1.1, so at least one tank is lost and at most two.
    EXPECT_THAT(tanks.front().amount, AllOf(Ge(108), Lt(110)));
}

TEST_F(Wars, ABeatenGarrisonComesHomeWithItsLosses) {
    constexpr UInt16 FALLING = 11;
    clock({.year = 2026, .month = 3, .day = 14, .hour = 20, .minute = 5});
    account = "anna";
    cue("legion", R"({"post":1})");
    login("anna");
    const auto held = citiesOf(world()).heldBy(Legions::WELL_FILLED);
    // Looks for a held city in a particular state, on which the attackers' success below depends.
    // The projection works on the pointers directly.
    const auto city = std::ranges::find(held, FALLING, &Fort::status);
    // The iterator is followed from here on, so the test has to stop if there is no such city.
    ASSERT_NE(city, held.end());
    (*city)->garrisons.clear();
    request(AddTaskTroopReq{
        .type = GameDef::TROOP_GUARD, .targetXY = (*city)->pos, .fightUnit = {{1, TANK, 110}}, .shipIndex = 1});
    settle();
    cue("arrive", "0");
    // Longer than the 310 seconds that other tests allow for a siege, so the city has been
    // attacked and lost by then.
    wait(400);
    EXPECT_NE((*city)->corpsId, Legions::WELL_FILLED);
    ASSERT_THAT(troopsAway(world()), SizeIs(1));
    EXPECT_EQ(troopsAway(world()).front().type, GameDef::TROOP_RETURN);
    // Defenders lose as few for good as attackers do: 108 or 109 of the 110 tanks are on their way
    // home.
    EXPECT_THAT(troopsAway(world()).front().party.army.stacks.at(0).amount, AllOf(Ge(108), Lt(110)));
}

TEST_F(Wars, WhoLeavesHisLegionLeavesItsCitiesWhichAreFreeWhenItEnds) {
    constexpr UInt32 TOWN = 206240;
    account = "anna";
    cue("role", R"({"jinBi":5000})");
    login("anna");
    request(CorpsCreateReq{.joinType = Legion::BY_APPLICATION, .costType = 2, .name = "abcd"});
    settle();
    const Int64 legion = world().role.junTuanId;
    ASSERT_NE(legion, 0);
    // Refers to the live town, so the checks below see its garrison and holder change.
    const Fort& town = *citiesOf(world()).at(TOWN);
    // The new legion gets the town directly, without a war.
    citiesOf(world()).at(TOWN)->corpsId = legion;
    request(
        AddTaskTroopReq{.type = GameDef::TROOP_GUARD, .targetXY = TOWN, .fightUnit = {{1, TANK, 20}}, .shipIndex = 1});
    settle();
    cue("arrive", "0");
    ASSERT_THAT(town.garrisons, SizeIs(1));
    // The founder is the only member, so the legion ends when she leaves. The town must become
    // free and her garrison must set out for home.
    request(CorpsQuitReq{legion});
    wait(1);
    EXPECT_EQ(town.corpsId, 0);
    ASSERT_THAT(troopsAway(world()), SizeIs(1));
    EXPECT_EQ(troopsAway(world()).front().type, GameDef::TROOP_RETURN);
}

TEST_F(Wars, TheDividendIsMarkedWhileTheLegionHasACityAndItsHourLasts) {
    clock({.year = 2026, .month = 3, .day = 10, .hour = 12, .minute = 5});
    account = "anna";
    cue("legion", R"({"post":1})");
    login("anna");
    // Asks for the state of the cities first, because the mark is read from what the client last
    // heard.
    const auto isMarked = [this] {
        request(CityStateListReq{});
        wait(1);
        return the<MainManager>().getModOpTips(GameDef::MOD_CITYWAR);
    };
    // Keeps pointers to the cities, so that one of them can be handed back after the legion has
    // lost them.
    const auto held = citiesOf(world()).heldBy(Legions::WELL_FILLED);
    ASSERT_THAT(held, Not(IsEmpty()));
    EXPECT_TRUE(isMarked());
    for (Fort* city : held) city->corpsId = 0;
    EXPECT_FALSE(isMarked());
    held.front()->corpsId = Legions::WELL_FILLED;
    EXPECT_TRUE(isMarked());
    // From 12:05 to past 13:05: the legion still has its city, but the hour is over.
    background(3600);
    EXPECT_FALSE(isMarked());
}

TEST_F(Wars, WhoSleepsThroughTheLegionWarFindsItsPrizeAndWakesToNoOther) {
    clock({.year = 2026, .month = 3, .day = 9, .hour = 19, .minute = 40});
    account = "anna";
    cue("legion", R"({"post":3})");
    login("anna");
    request(CorpsWarSignUpReq{});
    request(CorpsWarSettingReq{.unitList = {{1, TANK, 40}}});
    settle();
    // Counted after the 40 tanks were handed over to the war, so getting them back shows as left +
    // 40.
    const Int64 left = world().owned(TANK);
    // From Monday 19:40 to Tuesday 9:40, with the whole legion war slept through.
    background(14 * 3600);
    EXPECT_THAT(mail().title, HasSubstr("军团战"));
    EXPECT_EQ(world().owned(TANK), left + 40);
    // No icon of a war that ended in the meantime may greet the player.
    for (const auto war : {GameDef::ACTIVITY_WORLDBOSS_ID, GameDef::ACTIVITY_TEAMWAR_ID})
        EXPECT_FALSE(the<ActivityManager>().getActIconInfo(war));
    // Wednesday morning, after a Tuesday evening with a city war that must have ended too.
    background(24 * 3600);
    EXPECT_FALSE(world().worlds.shared<Cities>().atWar);
}

TEST_F(Wars, StrongLegionsMostlyBeatTheWeakAndEachWarEndsInItsOwnWay) {
    login("anna");
    CorpsRankNotify ranks;
    ear().addEvent<CorpsRankNotify>([&](CorpsRankNotify& reply) { ranks = reply; });
    std::set<String> outcomes;
    for (int war = 0; war < 3; ++war) {
        // The cues carry JSON strings, so the inner quotation marks belong to the value.
        for (const char* phase : {R"("signUp")", R"("running")"}) cue("legionWar", phase);
        wait(150);
        request(CorpsWarRankReq{});
        wait(1);
        const auto& legions = ranks.rankList;
        ASSERT_GT(legions.size(), 3u);
        // Counts the places at which a legion is stronger than the one ranked just above it.
        // Powers of 9, 7, 8 and 5 make one upset, fewer than half of four.
        int upsets = 0;
        for (std::size_t place = 1; place < legions.size(); ++place)
            upsets += legions[place].power > legions[place - 1].power;
        EXPECT_LT(upsets, std::ssize(legions) / 2);
        // First and last name together stand for an outcome. Of three wars, at least two must end
        // differently.
        outcomes.insert(legions.front().corpsName + legions.back().corpsName);
    }
    EXPECT_GT(outcomes.size(), 1u);
}

TEST_F(Wars, ALegionShowsTheEmblemOfTheChampionOnlyForItsDays) {
    constexpr Int32 CHAMPIONS = 24001013;
    account = "anna";
    cue("legion", R"({"post":1})");
    login("anna");
    const auto usual = world().role.huiZhang;
    lendEmblem(ownLegion(world()), CHAMPIONS);
    request(CorpsActiveEmblemReq{1, CHAMPIONS});
    wait(1);
    // The looks come after 0, 3.6 and 7.2 days: the first two must still show the champion's
    // emblem, the third the usual one again.
    for (const auto shown : {Int64{CHAMPIONS}, Int64{CHAMPIONS}, Int64{usual}}) {
        EXPECT_EQ(Int64{world().role.huiZhang}, shown);
        background(3.6 * 24 * 3600);
        wait(1);
    }
}

TEST_F(Wars, ATechnologyOfTheLegionStrengthensItsTroopsInItsWarOnly) {
    constexpr Int32 HIT_POINTS = 2;
    login("anna");
    cue("role", R"({"jinBi":900})");
    cue("legion", R"({"post":3})");
    cue("legionWar", R"("signUp")");
    request(CorpsWarSignUpReq{});
    // A technology's id is its number times 1000 plus the level, so 2000 is level 0 and 2010 level
    // ten.
    Int32 level = HIT_POINTS * 1000, attempts = 0;
    ear().addEvent<CorpsWarTechLearningRsp>([&](CorpsWarTechLearningRsp& reply) { level = reply.id; });
    // Asks for the next level until the tenth is reached. A failed attempt leaves level as it was
    // and the same one is asked for again; 50 attempts are the limit.
    for (; level < HIT_POINTS * 1000 + 10 && attempts < 50; ++attempts) {
        request(CorpsWarTechLearningReq{level + 1});
        settle();
    }
    // Ten levels need ten successes, so more than ten attempts mean that at least one failed.
    EXPECT_GT(attempts, 10);  // the higher, the more often they fail
    request(CorpsWarSettingReq{.unitList = {{1, TANK, 40}}});
    settle();
    cue("legionWar", R"("running")");
    wait(120);

    std::vector<CorpsWarBattlePair> battles;
    FightReportRsp replay;
    ear().addEvent<corpsReportRsp>([&](corpsReportRsp& reply) { battles = reply.reportList; });
    ear().addEvent<FightReportRsp>([&](FightReportRsp& reply) { replay = reply; });
    request(corpsReportReq{.reportType = 2, .page = 1});
    wait(1);
    ASSERT_THAT(battles, Not(IsEmpty()));
    // The replay is fetched by the id of a listed battle, which is why the list must have arrived
    // and not be empty.
    request(FightReportReq{battles.back().battleId});
    wait(1);
    // A replay has both armies in one list. Slot 1 is reported as 1 for the attacker and as 7 for
    // the defender.
    const int ownSide = battles.back().atkId == world().roleId ? 1 : 7;
    const FightUnit* tanks = findBy(replay.fightUnit, &FightUnit::location, ownSide);
    ASSERT_TRUE(tanks);
    const double usual = prowessOf(standIn().worlds, {.roleId = world().roleId}, {1, TANK, 1}).hp;
    // A unit's hit points are those of the whole stack, so they are divided by its tanks. Ten
    // levels must add the full hit points of the table once more, a tenth for each level.
    EXPECT_NEAR(static_cast<double>(tanks->hp) / tanks->amount, usual + row<WuQiCfg>(TANK)->hp, 1);
}

TEST_F(Wars, ANewPlayerMeetsThemOnceHisControlCentreOpensTheWarCentre) {
    for (const Int64 level : {WAR_CENTRE_OPENS_AT - 1, WAR_CENTRE_OPENS_AT}) {
        // A new account for each level, prepared by cues before its first login.
        account = "new:anna" + std::to_string(level);
        cue("pastTutorial");
        cue("building", R"({"id":101,"type":1,"lv":)" + std::to_string(level) + "}");
        login(account);
        cue("boss");
        cue("cityWar", "1");
        settle();
        for (const auto war : {GameDef::ACTIVITY_WORLDBOSS_ID, GameDef::ACTIVITY_CITYWAR_ID})
            EXPECT_EQ(the<ActivityManager>().getActIconInfo(war) != nullptr, level == WAR_CENTRE_OPENS_AT);
        // Ends the session so that the next pass can start with its own account.
        shutDown();
    }
}

}  // namespace
}  // namespace ovri
