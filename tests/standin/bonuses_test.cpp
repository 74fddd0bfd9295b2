/*
 * Follows a bonus from its source to the places where a player notices it: the properties behind a
 * unit's card, the production of the base and the losses in battle. The first test adds up the
 * server's bonus sources and compares the sum with what the client holds. The second compares the
 * client's record before, during and after a bonus. The last fights the same enemy before and
 * after each purchase and expects fewer losses.
 */
#include "standin/features/bonuses.h"

#include "ovri/core/request.h"
#include "ovri/data/UnitTables.h"
#include "ovri/data/unitBonus.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/alerts/WeaponSheet.h"
#include "standin/StandIn.h"
#include "standin/features/chips.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001, MISSILE = 14010001;

class Bonus : public GameTest {
protected:
    World& world() { return standIn().worlds.of("anna"); }

    /// Of ten fights against the same enemy.
    Int64 lossesOf(World& world, int shipIndex = 0, std::vector<GeneralUnit> generals = {}) {
        Int64 lost = 0;
        // Both armies are built anew for each fight, so none starts with what the last one left.
        // The three stacks of 400 need 1200 tanks in the player's possession, or armyOf refuses
        // them.
        for (int fight = 0; fight < 10; ++fight) {
            const WeaponUnit stacks[] = {{1, TANK, 400}, {2, TANK, 400}, {3, TANK, 400}};
            Army own = armyOf(world, stacks, generals, shipIndex), enemy{.stacks = {{1, MISSILE, 700}, {2, TANK, 500}}};
            for (const FightLoseUnit& loss : fightOut(world, own, enemy).atkerLoseUnit) lost += loss.num;
        }
        return lost;
    }
};

TEST_F(Bonus, AUnitsCardNamesAllThatTheServerHasAddedToIt) {
    login("anna");
    cue("legion", R"({"post":3})");
    cue("president", "0");
    wait(1);
    for (const WuQiCfg& unit : rows<WuQiCfg>()) {
        for (const RaisedAttribute& attribute : raisedAttributes()) {
            // For these two the client's property has the suffix "Rate"; the others use the bare
            // name.
            const bool isRate = attribute.key == "gongji" || attribute.key == "hp";
            if (attribute.key == "zaizhong") continue;  // the card has no line for technologies of transport
            double named = 0;
            for (const BonusSource& source : bonusSources()) {
                if (source.key != "hangmu" && !source.inPoints)
                    named +=
                        bonusOf(source.of(unit.leixing), attribute.key) * (countsInPoints(attribute.key) ? 1 : 100);
            }
            // The sum above leaves out "hangmu" and sources in points. Shares are scaled by 100,
            // so 0.15 adds 15, while attributes counted in points go in as they are. The tolerance
            // of 2 covers rounding.
            const String ofRole = attribute.nameFor(unit.leixing) + (isRate ? "Rate" : "");
            EXPECT_NEAR(static_cast<double>(*the<RoleManager>().getProperty(ofRole)), named, 2)
                << unit.name << " " << attribute.key;
        }
    }
}

TEST_F(Bonus, TheBaseWorksFasterForAsLongAsSomethingHelpsIt) {
    login("anna");
    const auto& role = the<RoleManager>();
    // A copy, so it keeps the old values while role.record() moves on.
    const PlayerData usual = role.record();
    // The same general is sent twice, and his skill may raise the rate by 600 only when his status
    // is 105, not when it is 0.
    for (const int post : {0, 105}) {
        cue("generals", join(R"([{"id":8,"lv":1,"qual":1,"status":)", post, R"(,"skill":[{"key":4,"value":3}]}])"));
        settle();
        EXPECT_EQ(role.record().jianZaoRate, usual.jianZaoRate + (post == 0 ? 0 : 600));
    }
    cue("buff", "[2001,60]");
    settle();
    EXPECT_GT(role.record().tieChanChu, usual.tieChanChu * 4 / 3);
    // Two seconds longer than the buff of 60 seconds.
    wait(62);
    EXPECT_EQ(role.record().tieChanChu, usual.tieChanChu);
}

TEST_F(Bonus, WhateverAPlayerPaysForSavesUnitsInBattle) {
    // The ship and the generals go into the second measurement only. They must match what buy
    // hands over: the carrier has index 1, the general id 1.
    const struct {
        const char* what;
        std::function<void(World&)> buy;
        int shipIndex = 0;
        std::vector<GeneralUnit> generals;
    } cases[] = {
        {"more damage", [](World& world) { world.worlds.cue("buff", "[1501,600]", world); }},
        {"less damage from the enemy", [](World& world) { world.worlds.cue("buff", "[1601,600]", world); }},
        {"chips",
         [](World& world) {
             world.state<Chips>().skills = {{62000005, 20, 1, 1, 1, 1}};
         }},
        {"a counter chip",
         [](World& world) {
             world.state<Chips>().skills = {{62000006, 0, 1, 1, 1, 1}};
         }},
        {"an aura", [](World& world) { world.state<Chips>().auras = {110001}; }},
        {"parts",
         [](World& world) {
             world.parts = {{21110003, 101, 1, 40}, {21120002, 102, 1, 40}};
         }},
        {"a rank", [](World& world) { world.role.junXian = 20; }},
        {"a carrier", [](World& world) { world.carriers = {{.index = 1, .id = 51000001, .level = 20}}; }, 1},
        {"a general",
         [](World& world) { world.worlds.cue("generals", R"([{"id":1,"lv":40,"qual":4}])", world); },
         0,
         {{.location = 1, .id = 1}}},
    };
    start();
    int number = 0;
    for (const auto& [what, buy, shipIndex, generals] : cases) {
        // A new account for each case ("new:1", "new:2" and so on) keeps one purchase from helping
        // the next.
        World& buyer = standIn().worlds.of(join("new:", ++number));
        buyer.give(TANK, 1200);
        buyer.tellChanges();
        const Int64 before = lossesOf(buyer);
        buy(buyer);
        buyer.tellChanges();
        // At least two in a hundred must be saved: of 1000 tanks lost before, fewer than 980 may
        // be lost now.
        EXPECT_LT(lossesOf(buyer, shipIndex, generals), before * 0.98) << what;
    }
}

}  // namespace
}  // namespace ovri
