/*
 * Checks the world map's config tables through their lookups: what occupies a tile, which land it
 * belongs to and which model it shows. One test installs a tiny coordinate table before boot() to
 * try footprints and edges; the others boot without replacing any table and look at known places
 * or walk the rows.
 */
#include "ovri/data/ModelTables.h"
#include "ovri/manager/WorldManager.h"
#include "standin/Neighbour.h"
#include "tests/support/SceneTest.h"

namespace ovri {
namespace {

using WorldTables = SceneTest;

WorldManager& world() {
    return the<WorldManager>();
}

TEST_F(WorldTables, DecorationsCoverTheirFootprintsAndTheEdgeCoversNothing) {
    install("res/config/ZuoBiaoCfg.json", R"([{"x": 0, "decorations": [[350, 900013]]},
        {"x": 10, "decorations": [[20, 900002], [30, 900011], [40, 77]]}])");
    boot();
    // 900002 covers two tiles in x, 10020 and 11020, and one in y. 900011 is land without
    // occupying it, over x 10 to 12 and y 30 to 31. The id 77 covers nothing.
    for (const auto& [position, occupied] :
         {std::pair(10020, true), {11020, true}, {12020, false}, {10021, false}, {10030, false}, {10040, false}})
        EXPECT_EQ(world().isPosOccupied(position), occupied) << position;
    for (const int position : {10030, 12031}) EXPECT_EQ(world().getLandBelongs(position), 10030) << position;
    for (const int position : {13030, 10032, 9030, 10020, 1351}) EXPECT_FALSE(world().isLand(position)) << position;

    // On the outermost tiles, with x or y at 0 or 699, the layer answers 999999 and nothing is
    // occupied, even at 350, where the table above has a decoration.
    for (const int position : {350, 699000, 350699}) {
        EXPECT_EQ(world().getKuangIdByPos(position, WorldManager::MapLayer::Decorations), 999999);
        EXPECT_FALSE(world().isPosOccupied(position));
    }
    for (const int outside : {-1, -1000, 700, 700000, 999999, std::numeric_limits<int>::min()})
        EXPECT_EQ(world().getWildDecorateInfo(outside), nullptr) << outside;
}

TEST_F(WorldTables, TheKnownPlacesAreThere) {
    boot();
    EXPECT_EQ(world().getPosInfo(350350).city, world().getCityCfg(310101));
    EXPECT_TRUE(world().getPosInfo(100136).pirate);
    EXPECT_EQ(world().getLandBelongs(101075), 100074);
    // The boss holds the square from 175 to 177 in both x and y.
    for (const auto& [position, isBoss] : {std::pair(175175, true), {177177, true}, {178176, false}, {176174, false}}) {
        EXPECT_EQ(world().isBossOccupied(position), isBoss) << position;
        EXPECT_EQ(world().getPosInfo(position).id == GameDef::WORLD_BOSS_ID, isBoss) << position;
    }
    for (const ChengShiCfg& city : rows<ChengShiCfg>()) {
        if (city.leix != ChengShiCfg::CENTRE) continue;
        EXPECT_EQ(objectIdAt(WorldUtil::tileToNum({city.zuobiao.at(0), city.zuobiao.at(1)})), city.id);
    }
    EXPECT_FALSE(world().isPosOccupied(210240));
    for (const Neighbour& neighbour : makeNeighbours())
        EXPECT_FALSE(world().isPosOccupied(static_cast<int>(neighbour.position))) << neighbour.position;
}

TEST_F(WorldTables, EveryObjectHasAModelAndNoneStandsOnAnIsland) {
    boot();
    std::set<Int64> models;
    for (const ZuoBiaoCfg& line : rows<ZuoBiaoCfg>()) {
        for (const auto& [y, id] : line.objects) {
            const int position = WorldUtil::tileToNum({line.x, y});
            const auto [found, mine, city, pirate] = objectAt(position);
            ASSERT_EQ(found, id);
            ASSERT_TRUE(mine || city || pirate || isBossGround(position)) << position;
            ASSERT_FALSE(line.x % 10 == 0 && isUnderIsland(position)) << position;
            // Boss ground may have neither mine, city nor pirate, and the last branch would then
            // follow a null pirate.
            if (!isBossGround(position))
                models.insert((mine ? mine->waixing_id : city ? city->waixing_id : pirate->waixing_id));
        }
    }
    for (const Int64 model : models) EXPECT_TRUE(row<MoXingCfg>(model)) << model;
}

}  // namespace
}  // namespace ovri
