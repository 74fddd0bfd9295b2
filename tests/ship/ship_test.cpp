/*
 * Carriers reach the ShipManager as server messages, and the tests check which one it picks, what
 * values it works out and which requests leave the client. The manager keeps a selected berth for
 * each ShipAttackType, and that choice outlives changes to the carriers until it is set to 0. Some
 * tests go through windows instead, changing the data while a window is open to see whether it
 * acts on the present state. Berths count from 1, and 0 stands for no carrier.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/screens.h"
#include "ovri/module/shipModule/ShipBuyData.h"
#include "ovri/module/shipModule/ShipFightData.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using enum ShipAttackType;

constexpr UInt32 LIGHT = 51000001, MEDIUM = 51000002, HEAVY = 51000004;

class Carriers : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    static ShipManager& fleet() { return the<ShipManager>(); }

    /// The weakest in berth 1, the strongest away from berth 2, and one between them in berth 4.
    void ownThree() {
        // They arrive as 4, 2, 1, which is neither of the orders expected below, so a missing sort
        // shows.
        push(ShipInfoRsp{{{.index = 4, .id = MEDIUM, .level = 10},
                          {.index = 2, .id = HEAVY, .level = 25, .status = ShipManager::BUSY},
                          {.index = 1, .id = LIGHT, .level = 1}}});
    }

    static std::vector<int> order(ShipAttackType atkType) {
        std::vector<int> berths;
        for (const ShipData& ship : fleet().fightCandidates(atkType)) berths.push_back(ship.index);
        return berths;
    }

    std::vector<String> sentOf(std::string_view request) {
        settle();
        auto sent = server().sent();
        // What remains is matched by prefix, so a request whose name merely begins with this one
        // would count as well.
        std::erase_if(sent, [&](const String& line) { return !line.starts_with(request); });
        return sent;
    }
};

TEST_F(Carriers, AMarchTakesTheStrongestFreeOneAndEachKindOfFightKeepsItsOwnChoice) {
    ownThree();
    // The busy carrier isn't dropped but put last, behind the weaker free ones. For Any, strength
    // alone decides.
    EXPECT_THAT(order(FreeOnly), ElementsAre(4, 1, 2));
    EXPECT_THAT(order(Any), ElementsAre(2, 4, 1));
    EXPECT_EQ(fleet().getFightShipIndex(FreeOnly), 4);
    EXPECT_EQ(fleet().getFightShipIndex(Any), 2);
    // Berth 1 is free and is returned when asked for, though berth 4 is stronger. Asking for the
    // busy berth 2 below yields the standing choice instead.
    EXPECT_EQ(fleet().getFreeShip(1), 1);

    push(ShipInfoNotify{.index = 4, .status = ShipManager::BUSY});
    EXPECT_EQ(fleet().getFreeShip(2), 4) << "the choice holds until it is cleared";
    // Clearing makes the next call choose again. Berth 4 is busy by now, so 1 is the one left.
    fleet().setSelectedIndex(0);
    EXPECT_EQ(fleet().getFreeShip(2), 1);

    push(ShipInfoNotify{.index = 1, .status = ShipManager::BUSY});
    fleet().setSelectedIndex(0);
    // With all three busy there is no fallback to a busy carrier: index, speed and rate are all 0,
    // and callers have to expect that.
    EXPECT_EQ(fleet().getFightShipIndex(), 0);
    EXPECT_EQ(fleet().getShipSudu(), 0);
    EXPECT_EQ(fleet().getFightShipRate(FreeOnly), 0);
}

TEST_F(Carriers, TiesGoToTheLowerBerthAndTheSkillRaisesTheLoad) {
    // Two equal carriers, with berth 2 sent first, so that taking the first arrival would give the
    // wrong one.
    push(ShipInfoRsp{{{.index = 2, .id = LIGHT, .level = 1}, {.index = 1, .id = LIGHT, .level = 1}}});
    EXPECT_EQ(fleet().getMaxPowerShipIndex(), 1);
    EXPECT_DOUBLE_EQ(fleet().getShipSudu(), 2);
    ownThree();
    // Berth 2 is busy here and still wins, so the highest rate is sought among all carriers and
    // not just the free ones.
    EXPECT_EQ(fleet().getMaxRateShipIndex(), 2);
    EXPECT_DOUBLE_EQ(fleet().getFightShipRate(Any), 0.1);
}

TEST_F(Carriers, OfThePiecesThatRaiseTheSameTheBestCounts) {
    constexpr UInt32 BEST_BOMBER = 24402012, CRUISER = 24400015, BOMBER = 24400012;
    const auto attackWith = [](const std::vector<UInt32>& pieces) {
        return fleet().getFleetKeysAndValues(0, *fleet().getShipCfgById(LIGHT), pieces).front().value;
    };
    // The best piece comes first in the list and the plain bomber last, so a later piece that
    // overwrote an earlier one would lower the result. A single factor is expected for all three:
    // 260 * 1.15 = 299.
    EXPECT_DOUBLE_EQ(attackWith({BEST_BOMBER, CRUISER, BOMBER}), 260 * 1.15);
}

TEST_F(Carriers, PowerBearsWhatAChatLinkMayName) {
    // 0 is also what fills an empty equipment position, and the other id has no row. Neither may
    // break the sum.
    const UInt32 unknown[] = {0, 24499999};
    EXPECT_EQ(fleet().getShipPower(LIGHT, 1, unknown), 124400);
    // Levels end at 80, so 60000 gives the same power. A negative level and an unknown carrier
    // give 0 instead of failing.
    EXPECT_EQ(fleet().getShipPower(LIGHT, 60000, {}), fleet().getShipPower(LIGHT, 80, {}));
    EXPECT_EQ(fleet().getShipPower(LIGHT, -1, {}), 0);
    EXPECT_EQ(fleet().getShipPower(7, 1, {}), 0);
}

TEST_F(Carriers, EquipmentLandsOnlyOnPositionsThatExist) {
    ownThree();
    open("ShipMod");
    // Positions run from 1 to 10. 0, 11 and 255 are ignored, and 3 makes the list three long, with
    // zeros in the two positions before it.
    for (const UInt16 position : {0, 11, 255, 3}) push(ShipAddWeaponRsp{1, position, 24400001});
    EXPECT_THAT(fleet().getShipDataByIndex(1)->weaponList, ElementsAre(0, 0, 24400001));
    push(ShipAddWeaponRsp{1, 10, 24400002});
    EXPECT_THAT(fleet().getShipDataByIndex(1)->weaponList, SizeIs(10));
    // Nobody has a carrier in berth 3, and news about its equipment must not create one.
    push(ShipAddWeaponRsp{3, 1, 24400002});
    EXPECT_EQ(fleet().getShipDataByIndex(3), nullptr);
}

TEST_F(Carriers, BadgesFollowBlueprintsAndLevelsButNotGems) {
    cue("role", R"({"dengJi":30,"baoShi":5000})");
    settle();
    open("ShipBuyMod", ShipBuyData{.shipIndex = 3});
    // Gems rise from 5000 to 8000000 and the count below is still 1. The blueprints then lift it
    // to 5, without another call of setCanBuyInfos.
    cue("role", R"({"baoShi":8000000})");
    settle();
    fleet().setCanBuyInfos();
    EXPECT_EQ(fleet().getBetterShipCount(0), 1);
    cue("items", "[[24000020,15]]");
    settle();
    EXPECT_EQ(fleet().getBetterShipCount(0), 5);
    EXPECT_EQ(fleet().getBetterShipCount(2), 2);
    EXPECT_EQ(fleet().getBetterCountByType(3, 2), 1);
    EXPECT_FALSE(fleet().isBetterShip(HEAVY, 3));
}

TEST_F(Carriers, ThePriceIsCheckedAgainAtTheAnswer) {
    // Exactly the price, which is enough to be asked for confirmation.
    cue("role", R"({"baoShi":1000000})");
    settle();
    open("ShipBuyDetailMod", ShipOffer{.index = 3, .shipId = MEDIUM});
    tap("buy");
    // The gems go while the question is still open. The confirmation must therefore look at the
    // present amount, not at the one that allowed the first tap.
    cue("role", R"({"baoShi":0})");
    settle();
    EXPECT_TRUE(sees("0/1M"));
    tap("确定");
    EXPECT_THAT(sentOf("ShipBuyReq"), IsEmpty());
}

TEST_F(Carriers, AShareNamesTheCarrierWithTheEquipmentThatItHasNow) {
    push(ShipInfoRsp{{{.index = 1, .id = LIGHT, .level = 3, .weaponList = {24400012}}}});
    open("ShipMod");
    wait(1);
    // This piece arrives after the window was opened, so a link made from the data of that moment
    // would lack it.
    push(ShipAddWeaponRsp{.index = 1, .weaponIndex = 2, .id = 24400001});
    tap("share");
    tap("世界频道");
    settle();
    // The parts of the link are the carrier's id, its level, the label to show and then the
    // equipment in order of position.
    EXPECT_THAT(standIn().chat.sent(),
                Contains(HasSubstr("<h>51000001#3#轻型航母（攻击型） Lv.3#24400012#24400001</h>")));
}

TEST_F(Carriers, ADoubleTapImprovesOnce) {
    fleet().reqUpgradeShip(1);
    // No answer has come in between, so the second call finds the first still pending and is
    // dropped.
    fleet().reqUpgradeShip(1);
    EXPECT_THAT(sentOf("ShipUpgradeReq"), SizeIs(1));
}

TEST_F(Carriers, ALateAnswerForAnotherCarrierLeavesTheShownOneInPlace) {
    open("ShipUpgradeMod", *fleet().getShipDataByIndex(1));
    // If the window took this answer for its own, the next request would name berth 2.
    push(ShipUpgradeRsp{.index = 2, .level = 6});
    tap("toImprove");
    settle();
    EXPECT_THAT(server().sent<ShipUpgradeReq>(), ElementsAre(Field(&ShipUpgradeReq::index, 1)));
}

TEST_F(Carriers, TheChoiceGoesOnlyToThePageThatAsked) {
    ownThree();
    std::map<int, Int32> heard;
    // Both pages listen and each notes its own number, so an event sent to the wrong page would
    // appear in the map.
    for (const int page : {1, 3})
        ear().addEvent(EventName::ARMY_SELECT_SHIP.of(page), [&heard, page](Int32 berth) { heard[page] = berth; });
    open("ShipFightMod", ShipFightData{.pageType = 3});
    tap("fight");
    EXPECT_THAT(heard, ElementsAre(Pair(3, 1)));
    // The window stores the berth for one kind of fight, and the other kind keeps 0.
    EXPECT_EQ(fleet().getSelectedIndex(FreeOnly), 1);
    EXPECT_EQ(fleet().getSelectedIndex(Any), 0);
}

}  // namespace
}  // namespace ovri
