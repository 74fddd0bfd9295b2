#include "ovri/data/Layer.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/FightHpEffect.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/module/common/view/SpyWeaponCell.h"
#include "ovri/module/fightModule/FightBomber.h"
#include "ovri/module/fightModule/FightShip.h"
#include "ovri/module/fightModule/fightEffects.h"
#include "tests/support/RoleTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 TANK = 11010001, SQUAD = 12010001, LONE_MAN = 12050001, HELICOPTER = 13010001, CAR = 14010001;

BeAtk hit(Int64 change, UInt32 left) {
    return {.atkType = FightHpEffect::NORMAL, .hpChanged = change, .isDead = left == 0, .amount = left};
}

/// A bare battlefield, without the screen that drives it.
class Battlefield : public RoleTest {
protected:
    void SetUp() override {
        RoleTest::SetUp();
        field = put<Node>(layer(LAYER::FRAME_LAYER)).get();
        listenTo({MAP_SHAKE});
        takeLog();
    }

    /// A stack of 10 with 1000 hit points, on its slot.
    Ref<FightObj> station(int slot, Int64 weapon = TANK) {
        const auto [x, y] = FightConfig::EnterDstLocation(slot);
        return putFightUnit(*field, {.location = slot, .id = weapon, .hp = 1000, .amount = 10, .x = x, .y = y});
    }

    /// The numbers that appear during that time, in their order.
    std::vector<String> numbersDuring(double seconds) {
        std::vector<String> numbers;
        for (int frame = 0; frame < seconds * GAME_FRAME_RATE; ++frame) {
            step();
            for (const auto& child : field->children()) {
                if (dynamic_cast<DigitRow*>(child.get()) && child->tag++ == 0) numbers.push_back(child->shownText());
            }
        }
        return numbers;
    }

    static double barOf(FightObj& unit) { return unit.find("bar")->box().width / 80; }

    Node* field = nullptr;
};

TEST_F(Battlefield, EachKindDeliversItsVolleyInItsOwnWayAndLeavesNothingBehind) {
    struct Case {
        Int64 weapon;
        std::vector<String> numbers;
        int shakes;
        double bar;
    };
    const std::vector<String> thirds{"-33", "-33", "-33", "-66", "-66", "-66"};
    for (const auto& [weapon, numbers, shakes, bar] : {Case{TANK, {"-100", "-200"}, 2, 0.9},
                                                       {SQUAD, thirds, 6, 0.901},
                                                       {LONE_MAN, thirds, 6, 0.901},
                                                       {HELICOPTER, {"-100", "-200"}, 0, 0.9},
                                                       {CAR, {"-200", "-100"}, 2, 0.9}}) {
        SCOPED_TRACE(weapon);
        field->removeChildren();
        heard.clear();
        const auto first = station(7), second = station(11);
        station(2, weapon)->attack({{first, hit(-100, 9)}, {}, {second, hit(-200, 8)}});
        EXPECT_EQ(numbersDuring(6), numbers);
        EXPECT_THAT(heard, SizeIs(shakes));
        EXPECT_THAT(textsOf(first), ElementsAre("9"));
        EXPECT_NEAR(barOf(*first), bar, 1e-6);
        EXPECT_THAT(field->children(), SizeIs(3));
    }
}

TEST_F(Battlefield, EveryLookHasAllItsPicturesAndSoundsOnBothSides) {
    for (const WuQiCfg& weapon : rows<WuQiCfg>()) {
        const auto own = station(3, weapon.id), enemy = station(9, weapon.id);
        Volley atEnemy, atOwn;
        for (const int slot : {1, 2}) {
            atEnemy.push_back({station(slot + 6, weapon.id), hit(-1000, 0)});
            atOwn.push_back({station(slot, weapon.id), hit(-1000, 0)});
        }
        own->enter(FightConfig::EnterSrcLocation(3), FightConfig::EnterDstLocation(3));
        own->attack(atEnemy);
        enemy->attack(atOwn);
    }
    wait(6);
    EXPECT_THAT(takeLog(), IsEmpty());
}

TEST_F(Battlefield, AUnitThatFiresOnItsWayInHaltsUnlessItFliesAndStillReachesItsSlot) {
    const Point slot = FightConfig::EnterDstLocation(1);
    const auto target = station(7);
    for (const auto& [weapon, shift] : {std::pair{TANK, Point{}}, {SQUAD, {}}, {HELICOPTER, {0, 5}}, {CAR, {10, -5}}}) {
        for (const double firesAfter : {0.2, 1.5}) {
            SCOPED_TRACE(join(weapon, " after ", firesAfter));
            const auto unit = station(1, weapon);
            unit->enter(FightConfig::EnterSrcLocation(1), slot);
            wait(firesAfter);
            const Point halted = unit->position();
            unit->attack({{target, hit(-1, 10)}, {target, hit(-1, 10)}});
            wait(0.3);
            EXPECT_EQ(unit->position() == halted, weapon != HELICOPTER);
            wait(9);
            EXPECT_LT((unit->position() - slot - shift).length(), 0.01);
            EXPECT_THAT(picturesNamed(*field, "fight/car_wheel"), IsEmpty());
        }
    }
}

TEST_F(Battlefield, ATurretFollowsItsTargetsAndADeadTankFiresNoMore) {
    const auto tank = station(1);
    const auto near = station(9), far = station(11);
    tank->attack({{near, hit(-1, 9)}, {far, hit(-1, 8)}, {far, hit(-1, 7)}});
    wait(0.1);
    EXPECT_THAT(picturesOf(tank), Contains("unit/11010001_1_7.png"));
    wait(0.6);
    EXPECT_THAT(picturesOf(tank), Contains("unit/11010001_1_5.png"));
    tank->dead();
    wait(2);
    EXPECT_THAT(textsOf(far), ElementsAre("8"));
}

TEST_F(Battlefield, ThePlateFollowsTheHitPointsAndItsCountNeverRises) {
    const auto unit = station(1);
    for (const auto& [change, share, colour] : {std::tuple{Int64{-200}, 0.8, "green"},
                                                {-1, 0.799, "yellow"},
                                                {-399, 0.4, "red"},
                                                {INT64_MIN, 0.0, "red"},
                                                {INT64_MAX, 1.0, "green"}}) {
        unit->decHp(change);
        EXPECT_NEAR(barOf(*unit), share, 1e-6);
        EXPECT_THAT(picturesOf(unit), Contains(HasSubstr(colour)));
    }
    unit->updateAmount(4);
    unit->updateAmount(5);
    EXPECT_THAT(textsOf(unit), ElementsAre("4"));
}

TEST_F(Battlefield, AModelHasNoPlateAndWhatIsUnknownNoUnit) {
    EXPECT_THAT(textsOf(putFightUnit(*field, {.id = TANK, .isModel = true})), IsEmpty());
    EXPECT_FALSE(putFightUnit(*field, {.id = 5}));
    EXPECT_FALSE(putFightUnit(*field, {.location = 13, .id = TANK}));
    EXPECT_THAT(takeLog(), Contains(HasSubstr("nil cfg, id = 5")));
}

TEST_F(Battlefield, OnlyTheEnemyWearsHisColours) {
    const auto inReport = put<SpyWeaponCell>(*field);
    inReport->updateDatas(SQUAD, 1);
    const std::pair<Ref<Node>, bool> cases[] = {
        {station(1, SQUAD), false},
        {station(7, SQUAD), true},
        {station(8, HELICOPTER), true},
        {ArmyCellUtil::createArmyCellEntity(*field, 1, SQUAD), false},
        {ArmyCellUtil::createArmyCellEntity(*field, 7, SQUAD), true},
        {inReport, false},
    };
    wait(1);
    for (int number = 0; const auto& [figure, hostile] : cases) {
        const auto pictures = picturesOf(figure);
        EXPECT_THAT(pictures, Contains(HasSubstr("unit/1"))) << number;
        EXPECT_EQ(std::ranges::any_of(pictures, [](const String& name) { return name.find("_foe_") != String::npos; }),
                  hostile)
            << number++;
    }
}

TEST_F(Battlefield, TheThreeShotsOfASquadKillOnce) {
    const auto victim = station(7);
    station(1, SQUAD)->attack({{victim, hit(-1000, 0)}});
    wait(3);
    EXPECT_THAT(picturesOf(victim), ElementsAre("unit/die_tank_2.png", HasSubstr("atk_comm_dead_yan")));
}

TEST_F(Battlefield, OverlappingRecoilsEndAtRest) {
    const auto tank = station(1);
    const Picture& hull = *picturesNamed(tank, "unit/").at(0);
    const Point rest = hull.toWorld({});
    for (int count = 0; count < 3; ++count) {
        tank->backShake();
        wait(0.1);
        EXPECT_LT(hull.toWorld({}).x, rest.x - 1);
    }
    wait(0.3);
    EXPECT_LT((hull.toWorld({}) - rest).length(), 0.01);
}

TEST_F(Battlefield, BombsLandAfterTheirBomberIsGoneAndSpareTheDead) {
    const auto alive = station(1), bystander = station(2), wreck = station(3);
    wreck->dead();
    Weak<FightBomber> bomber = put<FightBomber>(*field, {.side = FightSide::Enemy});
    bomber.lock()->enter(FightConfig::boomberEnterP, FightConfig::boomberDstP,
                         {{alive, hit(-100, 9)}, {bystander, {}}, {wreck, hit(-200, 0)}});
    wait(0.85);
    bomber.lock()->remove();
    EXPECT_THAT(numbersDuring(1), ElementsAre("-100"));
    EXPECT_TRUE(bomber.expired());
    for (const auto& unit : {alive, bystander, wreck}) EXPECT_THAT(picturesNamed(unit, "fight/fight_keng"), SizeIs(1));
}

TEST_F(Battlefield, AWarshipThatLeavesDoesNotTakeTheNextOneAlong) {
    const auto target = station(7);
    const auto sendShip = [&](UInt32 left) {
        const auto ship = put<FightShip>(*field);
        ship->enter(FightConfig::shipEnterP, FightConfig::shipDstP, {{target, hit(-100, left)}});
        wait(4);
        return ship;
    };
    const auto first = sendShip(9), second = sendShip(8);
    EXPECT_FALSE(first->inScene());
    EXPECT_TRUE(second->inScene());
    EXPECT_THAT(textsOf(target), ElementsAre("8"));
}

TEST_F(Battlefield, NumbersShowTheirKindAndStayOnTheField) {
    field->setSize({640, 1136});
    for (const auto& [kind, first] : {std::pair{1, "common_m"}, {2, "common_-"}, {3, "crtical_-"}}) {
        FightHpEffect::showHollyTips(*field, FightConfig::EnterDstLocation(12), kind, -1234567);
        wait(0.15);
        EXPECT_THAT(picturesOf(*field).at(0), HasSubstr(first));
        EXPECT_LE(field->children().at(0)->box().right(), 640.01);
        wait(0.9);
        EXPECT_THAT(field->children(), IsEmpty());
    }
}

}  // namespace
}  // namespace ovri
