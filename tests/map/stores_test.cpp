/*
 * Checks what the client remembers of the world between server messages: bases in view, mines,
 * marches, garrisons and the world boss. A view response is a full list of bases and marches and
 * replaces the old one, while a march or base notify changes only the entries it names. The tests
 * push messages of both kinds, then read the manager's stores and the events that noteEnded() has
 * written down.
 */
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "standin/GameServer.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using testing::Key;

class WorldStores : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        me = *the<RoleManager>().getRoleId();
    }

    static WorldManager& world() { return the<WorldManager>(); }

    /// Notes the players of each such event.
    template <class Ended>
    void noteEnded(const Event<Ended>& event) {
        ear().addEvent(event, [this](const Ended& data) {
            auto& players = ended.emplace_back();
            for (const WorldMarch& march : data.marches) players.push_back(march.playerId);
        });
    }

    Int64 me = 0;
    std::vector<std::vector<Int64>> ended;
};

XingJunInfo march(Int64 player, UInt32 left) {
    return {.teamId = 1, .remainTime = left, .totalTime = 100, .playerId = player};
}

TEST_F(WorldStores, AViewReplacesItsBasesButRemembersTheMines) {
    push(MapViewPlayerRsp{
        {{.pos = 1001, .type = MAP_PLAYER}, {.pos = 1002, .type = MAP_PLAYER}}, {}, {{5005, 2, 0, {7, me}}}});
    push(MapViewPlayerNotify{{{.pos = 1001, .type = MAP_GONE}, {.pos = 1003, .type = MAP_PIRATE}}});
    push(MapPlayerDetailRsp{{.pos = 400400, .type = MAP_PLAYER}});
    EXPECT_THAT(world().getViewPlayers(), ElementsAre(Key(1002), Key(1003), Key(400400)));

    push(MapViewPlayerRsp{});
    EXPECT_THAT(world().getViewPlayers(), IsEmpty());
    // The mine outlives the empty view. It counts as the player's own because me is among its
    // players, and a list with 7 alone ends that.
    EXPECT_TRUE(world().isMyMine(5005));
    push(MapViewMineNotify{{{5005, 1, 0, {7}}}});
    EXPECT_FALSE(world().isMyMine(5005));
}

TEST_F(WorldStores, MarchesThatEndOrLeaveTheViewAreToldOnce) {
    noteEnded(EventName::DELETE_XING_JUN);
    push(XingJunNotify{{march(1, 90), march(2, 90), march(3, 90)}});
    wait(5);
    push(XingJunNotify{{march(1, 40)}});
    EXPECT_NEAR(world().getWorldXingJun().at({1, 1}).time, now(), 1);
    EXPECT_THAT(ended, IsEmpty());

    // As a full view this ends march 2, which has no time left, and march 3, which it leaves out;
    // 8 was not known and is not told. The notify below ends 4, and tells of 9 although it was
    // unknown.
    push(MapViewPlayerRsp{.xingJunList = {march(1, 39), march(2, 0), march(8, 0), march(4, 50)}});
    push(XingJunNotify{{march(4, 0), march(9, 0)}});
    EXPECT_THAT(ended, ElementsAre(ElementsAre(2, 3), ElementsAre(4, 9)));
    EXPECT_THAT(world().getWorldXingJun(), ElementsAre(Key(MarchKey{1, 1})));
}

TEST_F(WorldStores, ACityKnowsItsGarrisonsByPlayerAndTroop) {
    const auto garrison = [](Int64 id, Int64 troop, Int16 state) {
        return FriendGarrison{.id = id, .state = state, .troopId = troop};
    };
    push(GarrisonListRsp{.garrisonList = {garrison(1, 1, 0), garrison(1, 2, 0)}, .type = GARRISON_IN_CITY});
    push(GarrisonStateNotify{.garrisonList = {garrison(9, 1, 0)}, .type = GARRISON_IN_CITY, .pos = 1001});
    // Player and troop together are the key: 1/1 goes, 1/2 is updated, the departure of the
    // unknown 2/1 is ignored and 3/1 is added. The notify for 1001, where no list came first,
    // leaves that city empty.
    push(GarrisonStateNotify{.garrisonList = {garrison(1, 1, GARRISON_GONE), garrison(1, 2, GARRISON_DEFENDING),
                                              garrison(2, 1, GARRISON_GONE), garrison(3, 1, 0)},
                             .type = GARRISON_IN_CITY});
    EXPECT_THAT(world().getCityWarGarList(0),
                ElementsAre(Field(&FriendGarrison::state, GARRISON_DEFENDING), Field(&FriendGarrison::id, 3)));
    EXPECT_THAT(world().getCityWarGarList(1001), IsEmpty());
    EXPECT_THAT(world().getGarrisonList(), Not(Contains(Field(&FriendGarrison::id, 3))));
}

TEST_F(WorldStores, TwentyMarchesToTheBossAreDrawnTheOwnAmongThem) {
    cue("boss", R"({"runs":false})");
    settle();
    noteEnded(EventName::WORLD_BOSS_DELETE_XING_JUN);
    const auto toBoss = [](Int64 player, UInt32 tiles, UInt16 total = 100) {
        return WorldBossTroop{player, GameDef::WORLD_BOSS_POS + tiles, GameDef::WORLD_BOSS_POS, total, total};
    };
    WorldBossTroopRsp all;
    // There are 25 troops, sent farthest first, with the player's own in place 22. The 20 drawn
    // are that one and the nearest 19, so 19 is in and 20 is out.
    for (int place = 25; place > 0; --place) all.troopList.push_back(toBoss(place == 22 ? me : place, place));
    push(all);
    const auto& drawn = world().getUsedWorldBossXingJun();
    EXPECT_EQ(drawn.size(), 20u);
    EXPECT_TRUE(drawn.contains(me) && drawn.contains(19) && !drawn.contains(20));

    // A time of 0 ends a march: 3 goes, 20 moves up, and the unknown 77 is not told.
    push(WorldBossTroopNotify{{toBoss(3, 3, 0), toBoss(77, 1, 0)}});
    EXPECT_EQ(drawn.size(), 20u);
    EXPECT_TRUE(!drawn.contains(3) && drawn.contains(20));
    // A changed route of the own march is told as an end and drawn anew, though it is now the
    // farthest.
    push(WorldBossTroopNotify{{toBoss(me, 40)}});
    EXPECT_EQ(drawn.size(), 20u);
    EXPECT_EQ(drawn.at(me).startPos, GameDef::WORLD_BOSS_POS + 40u);

    // An empty message ends the whole attack: 25 less the one that ended makes 24, drawn or not.
    push(WorldBossTroopNotify{});
    EXPECT_THAT(ended, ElementsAre(ElementsAre(3), ElementsAre(me), testing::SizeIs(24)));
    EXPECT_THAT(drawn, IsEmpty());
    EXPECT_FALSE(world().getWorldBossXingJun());
}

TEST_F(WorldStores, TheBossTellsEachChangeOfItsStateAndForgetsItAtTheEnd) {
    int changes = 0;
    ear().addEvent(EventName::WORLD_BOSS_ACT_CHANGE, [&] { ++changes; });
    for (int round = 1; round <= 2; ++round) {
        push(WorldBossMapInfoNotify{.actState = 2});
        push(WorldBossMapInfoNotify{.actState = 2});
        EXPECT_EQ(changes, round);
        // The end clears the state without counting as a change, which is why state 2 is news
        // again in the second round.
        dispatchEvent(EventName::WORLD_BOSS_OVER);
        EXPECT_EQ(world().getBossActState(), std::nullopt);
    }
}

}  // namespace
}  // namespace ovri
