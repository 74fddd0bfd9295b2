#include "tests/support/SceneTest.h"

namespace ovri {
namespace {

class Coordinates : public SceneTest {
protected:
    WorldUtil& chosen(SceneId map) {
        the<WorldUtil>().setSceneId(map);
        return the<WorldUtil>();
    }
    void SetUp() override { start(); }
};

TEST_F(Coordinates, TilesAndPixelsMeetOnBothMaps) {
    const struct {
        SceneId map;
        int position;
        Point centre;
    } cases[] = {
        {SceneId::World, 0, {200, 70400}},         {SceneId::World, 699000, {140000, 500}},
        {SceneId::World, 699, {140000, 140300}},   {SceneId::World, 699699, {279800, 70400}},
        {SceneId::World, 350350, {140200, 70400}}, {SceneId::Novice, 0, {200, 1500}},
        {SceneId::Novice, 6007, {2800, 1600}},
    };
    for (const auto& [map, position, centre] : cases) {
        EXPECT_EQ(chosen(map).numToPix(position), centre);
        for (const Point nearCorner : {Point{199, 0}, {-199, 0}, {0, 99}, {0, -99}}) {
            EXPECT_EQ(WorldUtil::tileToNum(chosen(map).pixToTile(centre + nearCorner)), position);
        }
    }
}

TEST_F(Coordinates, TheCornersOfAMapAreOnItAndNothingBeyond) {
    const struct {
        SceneId map;
        Point corner, outwards;
    } cases[] = {
        {SceneId::World, {0, 70400}, {-1, 0}},     {SceneId::World, {140000, 400}, {0, -1}},
        {SceneId::World, {280000, 70400}, {1, 0}}, {SceneId::World, {140000, 140400}, {0, 1}},
        {SceneId::Novice, {0, 1500}, {-1, 0}},     {SceneId::Novice, {2200, 400}, {0, -1}},
        {SceneId::Novice, {6400, 2500}, {1, 0}},   {SceneId::Novice, {4200, 3600}, {0, 1}},
    };
    for (const auto& [map, corner, outwards] : cases) {
        EXPECT_TRUE(chosen(map).isInIso(corner));
        EXPECT_FALSE(chosen(map).isInIso(corner + outwards));
    }
}

TEST_F(Coordinates, BlocksDistancesAndTheSmallMap) {
    const WorldUtil& world = chosen(SceneId::World);
    EXPECT_EQ(world.getRect(0, 1, 1), (Rect{0, 70300, 400, 200}));
    EXPECT_EQ(world.getRect(0, 2, 3), (Rect{0, 70200, 1000, 500}));
    EXPECT_EQ(WorldUtil::getTileDistance({0, 0}, {3, 4}), 10);
    EXPECT_EQ(WorldUtil::getTileDistance({5, 5}, {4, 4}), 2);
    EXPECT_EQ(world.pixToTile({1402, 704}, 4), (Tile{350, 350}));
    EXPECT_TRUE(world.isInIso({2800, 704}, 4));
    EXPECT_FALSE(world.isInIso({2801, 704}, 4));
}

}  // namespace
}  // namespace ovri
