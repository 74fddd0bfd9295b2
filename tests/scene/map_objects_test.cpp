#include "ovri/data/worldMap.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/world/manager/SeaWarEffectManager.h"
#include "ovri/world/obj/PirateBuilding.h"
#include "ovri/world/obj/WildDecorateBuilding.h"
#include "ovri/world/obj/WildResBuilding.h"
#include "ovri/world/obj/WorldBossBuilding.h"
#include "tests/scene/MapTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

class MapObjects : public MapTest {
protected:
    template <class T, class... Data>
    T& stand(God::Type type, int pos, const Data&... data) {
        T& object = scene().addObj<T>({type, pos, pixelOf(pos)}, data...);
        wait(0.1);
        return object;
    }

    WildBuilding& base(MapViewData record = {}, BaseScript script = {}) {
        if (record.pos == 0) record.pos = SEA;
        return stand<WildBuilding>(God::WILD_BUILDING, record.pos, record, script);
    }

    static bool shows(Node& object, std::string_view prefix) { return !picturesNamed(object, prefix).empty(); }
    static bool hasIsland(std::string_view number) {
        return shows(scene().getObjContainer(), join("map/building/island_", number, ".png"));
    }
};

TEST_F(MapObjects, ABaseLooksAsItsProsperitySays) {
    const struct {
        UInt16 level, prosperity, most;
        Int64 scripted;
        String model, island;
        bool smokes = false;
    } cases[] = {
        {0, 15, 150, 0, "island_1", "402"},        {0, 14, 150, 0, "island_21", "402", true},
        {3, 0, 0, 0, "island_3", "401"},           {3, 99, 99, 209, "island_9", "401"},
        {3, 0, 99, 209, "island_22", "401", true}, {400, 9, 9, 0, "island_10", "401"},
    };
    for (const auto& [level, prosperity, most, scripted, model, island, smokes] : cases) {
        SCOPED_TRACE(model);
        auto& shown = base({.fanRong = prosperity, .fanRongMax = most, .fanRongLv = level}, {.model = scripted});
        EXPECT_THAT(picturesOf(shown), Contains("map/building/" + model + ".png"));
        EXPECT_TRUE(hasIsland(island));
        EXPECT_EQ(shows(shown, "guide_fire3"), smokes);
    }
    scene().removeObj(SEA);
    base({.pos = LAND});
    EXPECT_FALSE(hasIsland("401") || hasIsland("402"));
}

TEST_F(MapObjects, ABaseFollowsEachNewRecordButKeepsItsIsland) {
    joinLegion(7);
    auto& shown = base({.playerName = "甲", .fanRongMax = 9, .status = 1, .playerId = OWN_ID, .junTuanId = 7});
    EXPECT_EQ(colourOf(shown, "甲"), rgb(0x75fb5e));
    EXPECT_TRUE(shows(shown, "self_flag") && shows(shown, "protect_ef") && shows(shown, "guide_fire3"));

    shown.setData({.playerName = "乙", .pos = SEA, .status = 2, .junTuanId = 7, .fanRongLv = 5, .corpsHonorRank = 1});
    EXPECT_EQ(colourOf(shown, "乙"), rgb(0xffd249));
    EXPECT_THAT(picturesOf(shown), UnorderedElementsAre("map/building/island_4.png", "image/wildWorld/name_bg3.png"));
    EXPECT_TRUE(hasIsland("402"));

    joinLegion(0);
    dispatchEvent(EventName::TEAM_CHANGE);
    EXPECT_EQ(colourOf(shown, "乙"), WHITE);
    shown.setData({.playerName = "丙", .pos = SEA, .corpsHonorRank = 2});
    EXPECT_EQ(colourOf(shown, "丙"), WHITE);
    EXPECT_THAT(picturesOf(shown), IsSupersetOf({"image/wildWorld/name_bg.png", "image/wildWorld/lv_bg.png"}));
    EXPECT_LT(labelOf(shown, "丙")->worldBox().top(), shown.toWorld({}).y);
}

TEST_F(MapObjects, TheTutorialsBaseStartsTheFlightOnce) {
    int flights = 0;
    hear(EventName::GUIDE_START_FLY, [&] { ++flights; });
    auto& shown = base();
    shown.setState(WildBuilding::GuideState::Fly);
    for (int tap = 0; tap < 2; ++tap) {
        shown.doClick();
        wait(0.3);
    }
    EXPECT_EQ(flights, 1);
    EXPECT_TRUE(the<FullMaskManager>().isShowing());
    EXPECT_FALSE(isOpen("BuildCircleMod"));
}

TEST_F(MapObjects, ABaseBurnsWithOneFireAndLeavesIfToldAtFirst) {
    auto& kept = base();
    kept.showFire();
    kept.showFire(0.5);
    wait(4);
    ASSERT_EQ(scene().getObj(SEA), &kept);
    EXPECT_THAT(picturesNamed(kept, "guide_fire3"), SizeIs(1));

    base().showFire(0.5);
    wait(4);
    EXPECT_EQ(scene().getObj(SEA), nullptr);
}

TEST_F(MapObjects, ItsBattlesEndWithAnObject) {
    base();
    auto& battles = the<SeaWarEffectManager>();
    for (Int64 team = 1; team <= 4; ++team) ASSERT_TRUE(battles.addEffect({1001, static_cast<int>(SEA), 5, team}));
    scene().removeObj(SEA);
    for (Int64 team = 1; team <= 4; ++team) EXPECT_EQ(battles.getMovie(5, team), nullptr);
    EXPECT_TRUE(battles.hasEmpty(SEA));
}

TEST_F(MapObjects, AMineFliesTheFlagsOfThePlayersSideOnly) {
    const String green = "image/wildWorld/flag_green.png", yellow = "image/wildWorld/flag_yellow.png";
    auto& mine = stand<WildResBuilding>(God::WILD_RES_BUILDING, SEA, rows<KuangDianCfg>().front(), SEA);
    const struct {
        Int64 ownLegion;
        MapMineData gatherers;
        std::vector<String> flags;
    } cases[] = {
        {7, {SEA, 3, 7, {5, OWN_ID, 6}}, {green, yellow, yellow}},
        {7, {SEA, 2, 7, {5, 6}}, {yellow, yellow}},
        {7, {SEA, 2, 8, {5, 6}}, {}},
        {0, {SEA, 1, 0, {5}}, {}},
        {0, {SEA, 1, 0, {OWN_ID}}, {green}},
        {7, {SEA, 65535, 7}, std::vector(10, yellow)},
    };
    for (const auto& [ownLegion, gatherers, flags] : cases) {
        joinLegion(ownLegion);
        push(MapViewMineNotify{{gatherers}});
        mine.update(gatherers);
        EXPECT_EQ(picturesOf(*mine.find("flags")), flags);
        if (!flags.empty()) {
            EXPECT_NEAR(mine.find("flags")->worldBox().centre().x, mine.toWorld({}).x, 1);
        }
    }
}

TEST_F(MapObjects, AMineTellsItsNameWhileItsRingIsOpen) {
    const KuangDianCfg& kind = rows<KuangDianCfg>().front();
    auto& mine = stand<WildResBuilding>(God::WILD_RES_BUILDING, SEA, kind, SEA);
    const auto icon = Contains(StartsWith("main/resource_icon_"));
    mine.doClick();
    wait(0.5);
    EXPECT_THAT(textsOf(mine), Contains(kind.name));
    EXPECT_THAT(picturesOf(mine), Not(icon));
    close("BuildCircleMod");
    EXPECT_THAT(textsOf(mine), Not(Contains(kind.name)));
    EXPECT_THAT(picturesOf(mine), icon);
}

TEST_F(MapObjects, ThePiratesBarRunsDownBetweenRecords) {
    auto& pirates = stand<PirateBuilding>(God::PIRATE_BUILDING, SEA, rows<HaiDaoCfg>().front(), SEA);
    const auto& bar = dynamic_cast<Bar&>(*pirates.find("hp"));
    EXPECT_FALSE(bar.visible());

    const struct {
        PirateInfo state;
        double atOnce, threeSecondsOn;
    } records[] = {
        {{SEA, 1, 1000, 200, 10}, 79, 76}, {{SEA, 1, 1000, 1000, 10}, 76, 76}, {{SEA, 1, 1000, 1200, 10}, 76, 76},
        {{SEA, 1, 100, 50, 20}, 30, 0},    {{SEA, 1, 1000, 250, 0}, 75, 75},   {{SEA, 3, 1000, 0, 0}, 0, 0},
        {{SEA, 1, 0, 0, 0}, 0, 0},
    };
    for (const auto& [state, atOnce, threeSecondsOn] : records) {
        pirates.update(state);
        EXPECT_TRUE(bar.visible());
        EXPECT_DOUBLE_EQ(bar.getPercent(), atOnce);
        wait(3.1);
        EXPECT_DOUBLE_EQ(bar.getPercent(), threeSecondsOn);
    }
    pirates.update({SEA, 0, 1000});
    EXPECT_FALSE(bar.visible());
}

TEST_F(MapObjects, PiratesDoNotRiseWithEveryViewOfTheMap) {
    const HaiDaoCfg& kind = rows<HaiDaoCfg>().front();
    auto& pirates = stand<PirateBuilding>(God::PIRATE_BUILDING, SEA, kind, SEA);
    const Picture& model = *picturesNamed(pirates, "map/building/").at(0);
    const double first = model.y();
    for (int view = 0; view < 10; ++view) {
        wait(1);
        pirates.setData(kind, SEA);
        EXPECT_NEAR(model.y(), first, 5);
    }
}

TEST_F(MapObjects, TheEdgeLiesOnTheOuterSidesOfItsTiles) {
    using Piece = std::tuple<double, double, bool>;  // the last: mirrored
    const std::map<int, std::vector<Piece>> cases = {
        {0, {{-87, -23, false}, {-87, 64, true}}},
        {5000, {{-87, -23, false}}},
        {699000, {{-87, -23, false}, {87, -23, true}}},
        {699, {{-90, 64, true}, {87, 64, false}}},
        {699005, {{90, -23, true}}},
        {699699, {{87, 64, false}, {87, -23, true}}},
    };
    for (const auto& [pos, expected] : cases) {
        const auto edge = make<WildDecorateBuilding>();
        edge->setData(*row<ZhuangShiWuCfg>(ZhuangShiWuCfg::EDGE_ID), pos);
        std::vector<Piece> pieces;
        for (const auto& piece : edge->children()) pieces.emplace_back(piece->x(), piece->y(), piece->scaleX() < 0);
        EXPECT_EQ(pieces, expected) << pos;
        EXPECT_TRUE(edge->checkInRect({pixelOf(pos).x + 190, pixelOf(pos).y, 1, 1}));
    }
}

TEST_F(MapObjects, TheBossIsAttackedFromOutsideItsRing) {
    const std::map<int, int> starts = {{175175, 174175}, {175176, 174176}, {175177, 175178}, {176177, 176178},
                                       {177177, 178177}, {177176, 178176}, {177175, 177174}, {176175, 176174}};
    for (const auto& [tile, start] : starts) {
        auto& piece = stand<WorldBossBuilding>(God::WORLD_BOSS_BUILDING, tile, tile);
        EXPECT_EQ(piece.getEffectPos().startPos, start);
        EXPECT_THAT(piece.children(), IsEmpty());
    }
}

}  // namespace
}  // namespace ovri
