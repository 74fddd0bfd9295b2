#include "engine/format.h"
#include "ovri/data/RoleTables.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/world/obj/ArmoryBuilding.h"
#include "ovri/world/obj/MoveBuilding.h"
#include "ovri/world/obj/ProsperityBuilding.h"
#include "standin/StandIn.h"
#include "tests/support/SceneTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

class Population : public SceneTest {
protected:
    void SetUp() override { start(); }

    World& world() { return standIn().worlds.of("anna"); }
    void enter() {
        login("anna");
        scene().stopBreath();
    }

    static bool stands(const ObjectId& id) { return scene().getObj(id) != nullptr; }

    static std::vector<Picture*> picturesOf(const ObjectId& id, std::string_view prefix) {
        return stands(id) ? picturesNamed(*scene().getObj(id), prefix) : std::vector<Picture*>{};
    }

    void lookAt(const ObjectId& id) { scene().focusToPt(scene().getObj(id)->position() * scene().getScale()); }
    void prosper(int level) {
        world().role.fanRong = world().role.fanRongMax = row<FanRongDuLvLCfg>(level)->fanrongdu;
        world().role.fanRongLv = 20;
    }
    void dropBuilding(int slot) {
        std::erase_if(world().buildings, [=](const BuildData& building) { return building.id == slot; });
    }
};

TEST_F(Population, TheBaseHasAllThatThePlayerOwnsAndTheMapNoneOfIt) {
    world().units = {{11010001, 120}, {12010001, 0}, {11050001, 7}};  // the last has no spot
    world().refugees = {1002001, 999};
    enter();
    EXPECT_TRUE(scene().getObj<ArmoryBuilding>(117) && scene().getObj<ProsperityBuilding>(116));
    EXPECT_FALSE(scene().getObj<ArmoryBuilding>(101));
    EXPECT_THAT(scene().getObj(11010001)->position(), IsAt(1100, 909));
    EXPECT_FALSE(stands(12010001) || stands(11050001) || stands(999));
    EXPECT_THAT(takeLog(), Not(Contains(HasSubstr("missing"))));

    for (const SceneId id : {SceneId::World, SceneId::Home}) {
        dispatchEvent(EventName::CHANGE_SCENE, {.id = id});
        for (const char* object : {"101", "300", "1002001", "11010001", "ship_1", "movePatrol1"}) {
            EXPECT_EQ(stands(object), id == SceneId::Home) << object;
        }
    }
}

TEST_F(Population, ASlotShowsFromItsLevelOnOrOnceItHasARecord) {
    install("res/config/JianZhuCfg.json", R"([
        {"id": 101, "type": 1, "scene_id": 1001, "show_lv": 1}, {"id": 102, "type": 2, "scene_id": 1001, "show_lv": 5},
        {"id": 103, "type": 24, "scene_id": 1001, "show_lv": 6}, {"id": 104, "type": 3, "scene_id": 1001, "show_lv": 6}])");
    shutDown();
    start();
    world().buildings = {{.id = 101, .type = 1, .lv = 5}, {.id = 104, .type = 3, .lv = 1}};
    enter();
    EXPECT_TRUE(stands(102) && stands(104));
    EXPECT_FALSE(stands(103));
}

TEST_F(Population, ALockedBuildingIsAGreyRuinEvenAfterATapUntilItIsBuilt) {
    dropBuilding(105);
    enter();
    auto* laboratory = scene().getObj<MainBuilding>(105);
    laboratory->showTouchEffect();
    wait(0.2);
    EXPECT_THAT(picturesOf(105, "map/building/"), ElementsAre(Property(&Picture::gray, true)));
    EXPECT_THAT(picturesOf(105, "common/img_lock"), SizeIs(1));

    server().push("BuildUpgrateNotify", R"({"reason": 1, "buildDatas": [{"id": 105, "type": 4, "lv": 1}]})");
    settle();
    scene().initMainBuilding();
    EXPECT_EQ(scene().getObj(105), laboratory);
    EXPECT_THAT(picturesOf(105, "map/building/"), ElementsAre(Property(&Picture::gray, false)));
    EXPECT_THAT(picturesOf(105, "common/img_lock"), IsEmpty());
}

TEST_F(Population, ABuildingThatFallsToRuinDuringItsFlashStaysGrey) {
    enter();
    auto& institute = *scene().getObj<MainBuilding>(105);
    institute.showTouchEffect();
    institute.setData(105, nullptr);
    wait(0.2);
    EXPECT_TRUE(picturesOf(105, "map/building/").at(0)->gray());
}

TEST_F(Population, ATapGoesToTheBuildingThatIsSeenThereNotToTheAirAroundItsNeighbour) {
    enter();
    const auto atFirst = the<ModuleManager>().openScreens();
    for (const int slot : {101, 103, 104, 106, 109, 110, 111, 113, 115, 118, 119, 121, 201, 202, 205, 208, 212}) {
        for (const double aside : {0, 25}) {
            lookAt(slot);
            wait(0.6);  // nobody taps what he has not seen
            tap(scene().getObj(slot)->toWorld({aside, 25}));
            step();
            EXPECT_FALSE(picturesOf(slot, "map/building/").at(0)->filter() == Filter{}) << slot << " " << aside;
            wait(0.2);
            for (const String& screen : the<ModuleManager>().openScreens()) {
                if (std::ranges::count(atFirst, screen) == 0) close(screen);
            }
            wait(1);
        }
    }
}

TEST_F(Population, TheControlCentreOfAProsperousBaseIsGranderAndCarriesItsNameHigher) {
    prosper(rows<FanRongDuLvLCfg>().back().id);
    enter();
    for (const SceneId id : {SceneId::World, SceneId::Home}) dispatchEvent(EventName::CHANGE_SCENE, {.id = id});
    EXPECT_THAT(picturesOf(101, "map/building/grand_command"), SizeIs(1));
    EXPECT_EQ(picturesOf(101, "image/wildWorld/name_bg").at(0)->parent()->y(), row<MoXingCfg>(102)->headPos.y);
}

TEST_F(Population, WeaponsTellTheirNumberOnlyDuringADrag) {
    world().units = {{12010001, 777}, {12040001, 1}, {13010001, 1}};
    enter();
    lookAt(12010001);
    EXPECT_THAT(picturesOf(12010001, "unit/"), SizeIs(3));
    EXPECT_THAT(picturesOf(12040001, "unit/"), SizeIs(1));
    EXPECT_THAT(picturesOf(13010001, "unit/"),
                ElementsAre(Property(&Node::colour, BLACK), Property(&Node::colour, WHITE)));
    EXPECT_FALSE(sees("777"));
    press(MIDDLE);
    move(MIDDLE + Point{30, 0});
    EXPECT_TRUE(sees("777"));
    release(MIDDLE + Point{30, 0});
    EXPECT_FALSE(sees("777"));
}

TEST_F(Population, AnOpenHarbourHasAllItsBerthsAndOneForTheNextVipLevel) {
    world().role.vip = 0;
    world().carriers = {{.index = 2, .id = 51000001}};
    enter();
    const int total = row<ShengJiCfg>(world().role.dengJi)->xingJunDL;
    EXPECT_THAT(picturesOf("ship_1", "image/wildWorld/ship_add"), SizeIs(1));
    EXPECT_THAT(picturesOf("ship_2", "image/ship/"), SizeIs(1));
    lookAt(join("ship_", total + 1));
    EXPECT_TRUE(sees("VIP2"));
    EXPECT_FALSE(stands(join("ship_", total + 2)));
}

TEST_F(Population, WithoutAHarbourOnlyCarriersHaveBerthsAndNoneDuringTheFirstTutorial) {
    dropBuilding(GameDef::BUILDING_SHIP);
    world().carriers = {{.index = 2, .id = 51000001}};
    world().guideId = GuideManager::FIRST_GUIDE;
    enter();
    EXPECT_FALSE(stands("ship_2"));
    scene().initShip(Tutorial::Ignored);
    for (int berth = 1; berth <= 8; ++berth) EXPECT_EQ(stands(join("ship_", berth)), berth == 2) << berth;
}

TEST_F(Population, ALargerPatrolRelievesTheSmallerWhenTheBaseProspers) {
    prosper(1);
    enter();
    EXPECT_THAT(picturesOf("movePatrol1", "unit/"), SizeIs(4));
    EXPECT_THAT(picturesOf("movePatrol2", "unit/"), SizeIs(1));
    const auto* patrol = scene().getObj("movePatrol1");

    const PlayerAttrNotify news{.attrList = {{Attribute::PROSPERITY, row<FanRongDuLvLCfg>(5)->fanrongdu}}};
    server().push("PlayerAttrNotify", toJson(news));
    settle();
    EXPECT_EQ(scene().getObj("movePatrol1"), patrol);
    EXPECT_THAT(picturesOf("movePatrol1", "unit/"), SizeIs(6));
}

TEST_F(Population, ControlCentreAndPatrolsFollowAnActivationAndTheFallBackFromIt) {
    world().role.fanRongLv = 4;
    enter();
    const std::tuple<const char*, int, int> steps[] = {
        {"{}", 0, 4}, {R"({"fanRongLv":7})", 1, 6}, {R"({"fanRong":400})", 0, 4}, {R"({"fanRong":0})", 0, 0}};
    for (const auto& [change, grand, soldiers] : steps) {
        cue("role", change);
        if (grand) server().push("ProsperActivateRsp", "{}");
        settle();
        EXPECT_THAT(picturesOf(101, "map/building/grand_command"), SizeIs(grand)) << change;
        EXPECT_THAT(picturesOf("movePatrol1", "unit/"), SizeIs(soldiers)) << change;
    }
}

TEST_F(Population, APatrolWaitsForItsStrongholdToBeTaken) {
    install("res/config/ZhuChengDongTaiCfg.json",
            R"([{"id": 1, "type": 1, "judian": 7}, {"id": 4, "type": 2, "judian": 8}])");
    install("res/config/XSCJuDianCfg.json",
            R"([{"id": 7, "zhangjie_id": 1, "zhanyi_id": 1301}, {"id": 8, "zhangjie_id": 1, "zhanyi_id": 1302}])");
    shutDown();
    answer("ChapterListReq", "ChapterListRsp",
           R"({"chapterList": [{"chapterId": 1, "battleList": [{"battleId": 1301, "isPass": 1}]}]})");
    start();
    prosper(1);
    enter();
    EXPECT_TRUE(stands("movePatrol1"));
    EXPECT_FALSE(stands("movePatrol2"));
}

TEST_F(Population, PlanesAndVehiclesComeByTheirClocksAndLeave) {
    prosper(1);
    enter();
    const auto count = [](std::string_view kind) {
        return picturesNamed(scene().getObjContainer(), join("map/moveWeapon/", kind)).size();
    };
    wait(15);
    EXPECT_EQ(count(""), 0);
    wait(10);
    EXPECT_EQ(count("plane"), 2);  // with its shadow
    EXPECT_EQ(count("lorry"), 0);
    wait(14);
    EXPECT_EQ(count("plane"), 0);
    EXPECT_EQ(count("lorry"), 1);
}

TEST_F(Population, ARefugeeWalksRestsAndWalksBack) {
    world().refugees = {1002001};
    enter();
    lookAt(1002001);
    const Node& refugee = *scene().getObj(1002001);
    wait(11);
    EXPECT_THAT(refugee.position(), IsAt(356, 1048));
    wait(2.5);
    EXPECT_THAT(refugee.position(), IsAt(287, 1020));
    EXPECT_THAT(picturesOf(1002001, "unit/nanmin_2_2"), ElementsAre(Property(&Node::scaleX, -1)));
}

class Routes : public SceneTest {
protected:
    MoveBuilding& send(ZhuChengDongTaiCfg group) {
        goHome();
        group.skins = {"map/moveWeapon/lorry_1.png", "map/moveWeapon/lorry_2.png"};
        auto& moving = scene().addObj<MoveBuilding>({God::MOVE_BUILDING, "group"}, group);
        scene().renderObjs();
        step();
        return moving;
    }

    /// Its skin, after a "-" if it is mirrored.
    static String lookOf(const Node& group) {
        const Node& figure = *group.children().front();
        const String& file = static_cast<const Picture&>(*figure.children().front()).file();
        return (figure.scaleX() < 0 ? "-" : "") + file.substr(file.rfind('/') + 1);
    }
};

TEST_F(Routes, AGroupFacesItsWayKeepsItsDepthAndStartsAgain) {
    const auto& group =
        send({.paths = {{0, 100, 9}, {100, 200, 1}, {200, 100, 1}, {100, 0, 1}, {0, 50, 1}}, .isLoop = 1});
    wait(0.5);
    for (const char* look : {"lorry_2.png", "-lorry_1.png", "lorry_1.png", "-lorry_2.png", "lorry_2.png"}) {
        EXPECT_EQ(lookOf(group), look);
        EXPECT_EQ(group.z(), -group.y());
        wait(1);
    }
    EXPECT_THAT(group.position(), IsAt(150, 150));
}

TEST_F(Routes, AGroupMaySetOutFromWhereItStandsAndFlyAboveItsRoute) {
    auto& group = send({.paths = {{100, 0, 1}, {200, 0}}});
    int arrivals = 0;
    group.setPosition({0, 100});
    group.runByCfg({.fromSelf = true, .lift = 100, .done = [&] { ++arrivals; }});
    step();
    wait(0.5);
    EXPECT_THAT(group.position(), IsAt(50, 100));
    wait(3.6);
    EXPECT_THAT(group.position(), IsAt(200, 100));
    EXPECT_EQ(arrivals, 1);
}

TEST_F(Routes, APointWithAScaleTakesTwiceItsTimeAndTheGroupThenLeaves) {
    const auto& group = send({.paths = {{0, 0}, {100, 0, 4, 0.5}}, .removeSelf = 1});
    wait(7.9);
    ASSERT_TRUE(scene().getObj("group"));
    EXPECT_THAT(group.position(), IsAt(100, 0));
    EXPECT_EQ(group.scaleY(), 0.5);
    wait(0.2);
    EXPECT_FALSE(scene().getObj("group"));
}

}  // namespace
}  // namespace ovri
