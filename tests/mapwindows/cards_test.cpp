/*
 * Opens the small and the large card of a place on the map and checks which keys they offer and
 * what these send. The keys depend on whose place it is, on friendship and on the legion. The
 * server is kept silent for the requests concerned, and the tests push its answers themselves,
 * which lets them check the card before and after each one.
 */
#include "ovri/manager/FriendsManager.h"
#include "ovri/module/controls.h"
#include "ovri/module/wildInfoModule/WildPlayerInfoData.h"
#include "ovri/net/Proto/Friends.h"
#include "tests/mapwindows/MapWindowTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 ADA = 9001;
const MapViewData BASE{.playerName = "Ada", .pos = 120130, .lv = 9, .fanRong = 5, .playerId = ADA, .type = 4};
const MapObjectInfo MINE{.type = MapObjectInfo::RESOURCE, .name = "Iron", .lv = 3};
const MapObjectInfo PIRATES{.type = MapObjectInfo::PIRATES, .name = "Reef", .lv = 3};

class MapCards : public MapWindowTest {
protected:
    void SetUp() override {
        MapWindowTest::SetUp();
        for (const char* name : {"MapPlayerDetailReq", "FriendsAddReq", "FriendsDeleteReq", "AddTaskTroopReq"})
            silent(name);
    }

    // Names come in the order of this list and not as laid out on the screen, so the expected
    // strings must keep to it.
    static String keysOf(const char* screen) {
        String names;
        for (const char* name :
             {"share", "collect", "chat", "mail", "add_friend", "help", "detect", "guard", "fight_info", "attack"}) {
            if (findControl(screen, name)) names += join(names.empty() ? "" : " ", name);
        }
        return names;
    }

    // The card opens with what the map knows, and the details follow as the server would send
    // them.
    void showLarge(const MapViewData& base) {
        show("WildPlayerInfoMod", WildPlayerInfoData{MapObjectInfo::of(base)});
        push(MapPlayerDetailRsp{base});
    }

    // A function and not a constant like BASE, because me() has a value only after the login.
    static MapViewData ownBase() { return {.pos = HOME, .playerId = me(), .type = 4}; }
};

TEST_F(MapCards, TheKeysOfTheSmallCardDependOnWhoseThePlaceIs) {
    const auto keys = [&](const MapObjectInfo& info) {
        show("WildInfoMod", MapPlace{120130, info});
        return keysOf("WildInfoMod");
    };
    EXPECT_EQ(keys(MINE), "share collect");
    EXPECT_EQ(keys(PIRATES), "share collect help");
    EXPECT_EQ(keys(MapObjectInfo::of(ownBase())), "share collect");
    EXPECT_EQ(keys(MapObjectInfo::of(BASE)), "share collect chat mail add_friend");
    // Once Ada is a friend, the key for adding her must go.
    push(FriendsAddRsp{{.id = ADA}});
    EXPECT_EQ(keys(MapObjectInfo::of(BASE)), "share collect chat mail");
    EXPECT_TRUE(sees("军团：未加入"));
    EXPECT_TRUE(sees("军衔：无"));
}

TEST_F(MapCards, TheKeysOfTheLargeCardDoSoToo) {
    showLarge(ownBase());
    EXPECT_EQ(keysOf("WildPlayerInfoMod"), "share guard");
    showLarge(BASE);
    EXPECT_EQ(keysOf("WildPlayerInfoMod"), "share collect chat mail add_friend detect attack");
    show("WildPlayerInfoMod", WildPlayerInfoData{.buildData = PIRATES, .pos = 100136});
    EXPECT_EQ(keysOf("WildPlayerInfoMod"), "share collect detect fight_info attack");

    // Drops the requests of the cards above, so that the last check sees only whether the fake
    // base asks for details.
    sent<MapPlayerDetailReq>();
    show("WildPlayerInfoMod", WildPlayerInfoData{MapObjectInfo::of(BASE), {.isFake = true}});
    EXPECT_EQ(keysOf("WildPlayerInfoMod"), "attack");
    EXPECT_THAT(sent<MapPlayerDetailReq>(), IsEmpty());
}

TEST_F(MapCards, TheLargeKeyGuardsAFellowAndAttacksAnybodyElse) {
    // Gives the type of the march sent, or 0 unless exactly one went out and to this base.
    const auto marchType = [&](Int64 legion) {
        MapViewData base = BASE;
        base.junTuanId = legion;
        showLarge(base);
        tap("attack");
        wait(1);
        tap("fill");
        tap("action");
        const auto marches = sent<AddTaskTroopReq>();
        return marches.size() == 1 && marches[0].targetXY == base.pos ? marches[0].type : 0;
    };
    EXPECT_EQ(marchType(LEGION), GameDef::TROOP_GUARD);
    // Neither side has a legion now. The two zeros are equal, but they must not make fellows of
    // them.
    setRole(R"({"junTuanId":0})");
    EXPECT_EQ(marchType(0), GameDef::TROOP_PLAYER);
}

TEST_F(MapCards, TheFriendKeyFollowsTheServerAndTheCardIgnoresOtherBases) {
    showLarge(BASE);
    // Details of another base arrive while Ada's card is open. The request below must still name
    // her.
    push(MapPlayerDetailRsp{{.playerName = "Bob", .playerId = ADA + 1, .type = 4}});
    tap("add_friend");
    EXPECT_THAT(sent<FriendsAddReq>(), ElementsAre(FieldsAre(ADA)));
    push(FriendsAddRsp{{.id = ADA}});
    EXPECT_TRUE(sees("删除好友"));

    // The same key now removes the friend, and it asks before it sends. Its caption changes only
    // with the server's answer.
    tap("add_friend");
    tap("确 定");
    EXPECT_THAT(sent<FriendsDeleteReq>(), ElementsAre(FieldsAre(ADA)));
    push(FriendsDeleteRsp{ADA});
    EXPECT_TRUE(sees("加为好友"));

    // A full list without Ada, so the key offers to add her but must send nothing.
    push(FriendsInfoRsp{.friendList = std::vector<FriendsInfo>(FriendsManager::MOST_FRIENDS)});
    tap("add_friend");
    EXPECT_THAT(sent<FriendsAddReq>(), IsEmpty()) << "there is room for no more";
}

}  // namespace
}  // namespace ovri
