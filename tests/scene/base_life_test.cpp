#include "engine/format.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/warSchedule.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Chapter.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Prison.h"
#include "ovri/net/Proto/Weapon.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/world/obj/ActionWeapon.h"
#include "ovri/world/obj/ArmoryBuilding.h"
#include "ovri/world/obj/JuDianBuilding.h"
#include "ovri/world/obj/MoveBuilding.h"
#include "ovri/world/obj/NanMinBuilding.h"
#include "ovri/world/obj/ShipBuilding.h"
#include "standin/StandIn.h"
#include "tests/support/SceneTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

class BaseLife : public SceneTest {
protected:
    void SetUp() override {
        start();
        login("anna");
        scene().stopBreath();
    }

    static SceneObject& lookAt(const ObjectId& id) {
        scene().focusToPt(scene().getObj(id)->position() * scene().getScale());
        return *scene().getObj(id);
    }

    static void finish(UInt16 factory, UInt32 weapon, UInt16 amount) {
        dispatchEvent(EventName::ARMORY_PRODUCE_COMPLETE, {.buildId = factory, .weaponId = weapon, .amount = amount});
    }
};

TEST_F(BaseLife, AnUpgradeOffersHelpThenTheFreeFinishThenNothing) {
    int freeTimes = 0;
    hear(EventName::BUILD_IN_FREE_TIME, [&] { ++freeTimes; });
    push(PlayerAttrNotify{.attrList = {{107, 5}}});
    push(BuildUpgrateRes{1, {.id = 105, .type = 4, .lv = 3, .leftTime = 9000}});
    const Node& institute = lookAt(105);
    const auto offers = [&](const char* button) { return institute.find(button)->visible(); };
    EXPECT_TRUE(offers("help") && !offers("free"));
    tap("help");
    EXPECT_FALSE(offers("help"));

    push(CorpsHelpNotify{.buildId = 105, .type = 1, .time = 6});
    wait(2);
    EXPECT_TRUE(offers("free"));
    EXPECT_EQ(freeTimes, 1);
    wait(3);
    EXPECT_FALSE(offers("free"));
    push(BuildUpgrateNotify{{{.id = 105, .type = 4, .lv = 4}}, 1});
    EXPECT_FALSE(institute.find("free"));
    wait(0.3);
    EXPECT_THAT(texts(), Contains(HasSubstr("研究所升到4级")));
}

TEST_F(BaseLife, ThePrisonCallsWhileItHoldsPrisoners) {
    wait(1);  // for the list that the main screen asks for
    for (const std::size_t groups : {1, 0}) {
        push(PrisonerInfoRsp{.prinsonerList =
                                 std::vector(groups, PrisonerInfo{.id = 1, .weaponId = 11010001, .amount = 5})});
        EXPECT_THAT(picturesNamed(lookAt(115), "image/build/badge.png"), SizeIs(groups));
    }
}

TEST_F(BaseLife, ABerthFollowsItsCarrierAndTheVipLevel) {
    push(ShipInfoNotify{.index = 1, .status = 1});
    EXPECT_THAT(textsOf(lookAt("ship_1")), Contains("出征中"));

    const String locked = join("ship_", the<ShipManager>().getTotalShipNum() + 1);
    tap(lookAt(locked).toWorld({0, 100}));
    wait(0.5);
    EXPECT_FALSE(isOpen("NoGoldMod"));
    close("ShipBuyMod");  // of the empty berth beside it
    wait(0.5);
    tap(lookAt(locked).toWorld({190, 55}));
    wait(0.5);
    EXPECT_TRUE(isOpen("NoGoldMod"));
    push(PlayerAttrNotify{.attrList = {{102, *the<ShipManager>().getNextVipOpen()}}});
    EXPECT_THAT(textsOf(lookAt(locked)), Contains("点击购买"));
}

TEST_F(BaseLife, TheControlCentreKeepsItsProsperousLookThroughAnUpgrade) {
    push(PlayerAttrNotify{.attrList = {{17, 25}, {16, 9000000}, {15, 9000000}}});
    push(BuildUpgrateNotify{{{.id = 101, .type = 1, .lv = 40}}, 1});
    EXPECT_THAT(picturesOf(lookAt(101)), Contains("map/building/grand_command.png"));
}

TEST_F(BaseLife, OnlyAFinishedUpgradeAnnouncesWhatItUnlocks) {
    const auto announces = [&](UInt16 reason) {
        push(BuildUpgrateNotify{{{.id = 101, .type = 1, .lv = 20}}, reason});
        wait(1);
        return isOpen("NewBuildingMod");
    };
    EXPECT_FALSE(announces(BuildChange::CANCELLED));
    EXPECT_TRUE(announces(BuildChange::FINISHED));
}

TEST_F(BaseLife, WeaponsAndRefugeesComeAndGoWithoutADrag) {
    lookAt(11010001);
    push(WeaponInfoNotify{{{11010001, 0}, {11040002, 1}}});
    wait(0.1);
    EXPECT_FALSE(scene().getObj(11010001));
    EXPECT_TRUE(scene().getObj(11040002)->inScene());

    push(RefugeeBornNotify{{1002002, 999}});
    ASSERT_TRUE(scene().getObj(1002002));
    push(RefugeeRewardRsp{.id = 1002002});
    wait(1.6);
    EXPECT_FALSE(scene().getObj(1002002));
    EXPECT_THAT(the<WorldManager>().getNanMingList(), Not(Contains(1002002)));
}

TEST_F(BaseLife, ABatchParadesInGroupsThatAddUpAlsoOutOfView) {
    std::vector<Int64> counts;
    hear(EventName::SHOW_WEAPON_COUNT, [&](const WeaponCount& shown) { counts.push_back(shown.count); });
    lookAt(102);
    finish(102, 11010001, 25);
    EXPECT_TRUE(scene().getObj<ArmoryBuilding>(102)->isGateOpen());
    wait(20);
    EXPECT_THAT(std::exchange(counts, {}), ElementsAre(2, 2, 2, 2, 2, 2, 2, 2, 2, 7));
    EXPECT_FALSE(scene().getObj<ArmoryBuilding>(102)->isGateOpen());

    lookAt("ship_1");
    finish(117, 13010001, 4);
    wait(15);
    EXPECT_THAT(counts, ElementsAre(4));
}

TEST_F(BaseLife, SoldiersMarchBehindTheTankFactoryNotOverItsRoof) {
    lookAt(103);
    finish(103, 12010001, 1);
    wait(2.3);
    std::vector<double> depths;
    for (const auto& node : scene().getObjContainer().children()) {
        const auto* group = dynamic_cast<MoveBuilding*>(node.get());
        if (group && group->getId() == 12010001) depths.push_back(group->z());
    }
    EXPECT_THAT(depths, ElementsAre(Lt(scene().getObj(102)->z())));
}

TEST_F(BaseLife, TheTutorialHearsOnceOfItsParadeHoweverThatEnds) {
    int ends = 0;
    hear(EventName::WEAPON_MOVE_COMPLETE, [&] { ++ends; });
    the<GuideManager>().setGuideId(5, 1, 1);
    const struct {
        UInt16 factory;
        UInt32 weapon;
        std::optional<double> leavesAfter;
    } cases[] = {{102, 11010001}, {117, 13010001}, {999, 11010001}, {102, 7}, {102, 11010001, 0.5}, {102, 11010001, 3}};
    for (const auto& [factory, weapon, leavesAfter] : cases) {
        finish(factory, weapon, 1);
        if (leavesAfter) {
            wait(*leavesAfter);
            EXPECT_TRUE(the<FullMaskManager>().isShowing());
            dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::World});
        }
        wait(10);
        EXPECT_EQ(std::exchange(ends, 0), 1) << factory << " " << weapon;
        EXPECT_FALSE(the<FullMaskManager>().isShowing());
        dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
    }
}

TEST_F(BaseLife, AReloginEndsTheFollowedParadeAndForgetsTheWaitingGroups) {
    int ends = 0, counts = 0;
    hear(EventName::WEAPON_MOVE_COMPLETE, [&] { ++ends; });
    hear(EventName::SHOW_WEAPON_COUNT, [&] { ++counts; });
    the<GuideManager>().setGuideId(5, 1, 1);
    finish(102, 11010001, 100);
    wait(2);
    ASSERT_TRUE(the<FullMaskManager>().isShowing());
    the<LoginManager>().backToLogin();
    wait(2);
    EXPECT_FALSE(the<FullMaskManager>().isShowing());
    login("anna");
    wait(15);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(counts, 0);
}

TEST_F(BaseLife, ACarrierSailsOutAndARefugeeRunsHome) {
    auto& berth = dynamic_cast<ShipBuilding&>(lookAt("ship_1"));
    const Node& hull = *picturesNamed(berth, "image/ship/").at(0);
    const Point moored = berth.toLocal(hull.toWorld({}));
    berth.runOut();
    wait(6);  // two swells
    EXPECT_LT((berth.toLocal(hull.toWorld({})) - moored - Point{200, 200}).length(), 1);

    auto& refugee = dynamic_cast<NanMinBuilding&>(lookAt(1002001));
    refugee.runAway({400, 1100});
    wait(20);
    EXPECT_EQ(refugee.position(), (Point{287, 1020}));
}

TEST_F(BaseLife, AStrongholdAnswersByItsStage) {
    const XSCJuDianCfg& camp = *row<XSCJuDianCfg>(2);
    const auto stronghold = make<JuDianBuilding>();
    layer(LAYER::MAIN_LAYER).add(stronghold);
    const auto tipAt = [&](std::vector<BattleInfo> stages, UInt16 centreLevel) {
        push(ChapterListRsp{.chapterList = {{.chapterId = 1100, .battleList = std::move(stages)}}});
        push(BuildUpgrateNotify{{{.id = 101, .type = 1, .lv = centreLevel}}});
        wait(5);
        close("NewBuildingMod");
        stronghold->setData(camp);
        stronghold->setPosition(MIDDLE);
        wait(0.6);  // nobody taps what he has not seen
        tap(MIDDLE - Point{0, 45});
        wait(0.5);
        return texts();
    };
    const BattleInfo outpostTaken{.battleId = 11021, .isPass = 1};
    EXPECT_THAT(tipAt({}, 2), Contains(getLang("guide_17", "滩头哨所")));
    EXPECT_THAT(tipAt({outpostTaken}, 1), Contains(getLang("guide_29", 2)));
    EXPECT_THAT(tipAt({outpostTaken, {.battleId = 11022, .isPass = 1}}, 1), Not(Contains(getLang("guide_29", 2))));
    EXPECT_THAT(picturesOf(stronghold), Not(Contains("image/build/sandbags.png")));

    stronghold->setData(*row<XSCJuDianCfg>(1));
    EXPECT_THAT(picturesOf(stronghold), IsSupersetOf({HasSubstr("12010001_1_2"), HasSubstr("12010001_2_2")}));
}

TEST_F(BaseLife, ASentryShiftsHisFeetUntilHeIsStopped) {
    const auto picture = put<Picture>(layer(LAYER::MAIN_LAYER));
    ActionWeapon sentry;
    sentry.setAvatar(picture, 12010001);
    sentry.start();
    const auto moves = [&] {
        const String before(picture->file());
        return waitUntil([&] { return picture->file() != before; }, 6);
    };
    wait(2);  // into his first rest
    EXPECT_TRUE(moves());
    sentry.stop();
    wait(2);
    EXPECT_FALSE(moves());
    sentry.stop(ActionWeapon::Avatar::Goes);
    EXPECT_FALSE(picture->inScene());
}

TEST_F(BaseLife, AWithdrawnAlarmTakesOnlyItsOwnTroopAlong) {
    push(AtkAlarmNotify{{{.atkerId = 7, .timeLeft = 9, .troopId = 1}, {.atkerId = 7, .timeLeft = 9, .troopId = 2}}});
    push(AtkAlarmNotify{{{.atkerId = 7, .troopId = 1}, {.atkerId = 8, .troopId = 2}}});
    EXPECT_THAT(the<WorldManager>().getAlarmList(), ElementsAre(Field(&Alarm::troopId, 2)));
}

TEST_F(SceneTest, TheMineSearchGoesRingByRingAndRowsFirst) {
    install("res/config/ZuoBiaoCfg.json", R"([{"x": 0, "objects": [[3, 500106], [10, 500120]]},
        {"x": 1, "objects": [[5, 500106], [9, 500130]]}, {"x": 2, "objects": [[4, 500106], [6, 500110]]}])");
    boot();
    const auto& world = the<WorldManager>();
    EXPECT_EQ(world.getKuangDianNearBy(2005, 6, 10), 2004);
    EXPECT_EQ(world.getKuangDianNearBy(2005, 7, 10), 2006);
    EXPECT_EQ(world.getKuangDianNearBy(5, 20, 24, 6), 10);
    EXPECT_EQ(world.getKuangDianNearBy(5, 20, 24, 5), std::nullopt);
    EXPECT_EQ(world.getKuangDianNearBy(5, 40, 44, 1000), std::nullopt);
}

TEST_F(BaseLife, WarsCountDownOnTheServersClockWhateverTheDeviceSays) {
    std::tm monday{.tm_mday = 1, .tm_mon = 5, .tm_year = 126, .tm_isdst = -1};
    const auto midnight = static_cast<double>(std::mktime(&monday));
    cue("cityWar", "0");
    cue("boss", R"({"runs":false})");
    const struct {
        War war;
        double hour;
        std::optional<double> start;
        bool running = false;
    } cases[] = {{War::Legion, 17, 19.5},
                 {War::Legion, 16},
                 {War::Legion, 20},
                 {War::City, 19},
                 {War::City, 43, 44},
                 {War::Boss, -4},
                 {War::Pirates, 8, 10},
                 {War::Pirates, 11.2, 12},
                 {War::Pirates, 20},
                 {War::Arena, 10.5},
                 {War::Pirates, 19.5, {}, true}};
    cue("activity", R"({"id":1006,"runs":false})");
    for (const auto& [war, hour, start, running] : cases) {
        push(FetchServerTimeRsp{static_cast<decltype(FetchServerTimeRsp::serverTime)>(midnight + hour * HOUR)});
        EXPECT_EQ(nearStart(war), start ? std::optional(midnight + *start * HOUR) : std::nullopt) << hour;
        EXPECT_EQ(isRunning(war), running) << hour;
    }
}

}  // namespace
}  // namespace ovri
