#include "engine/picture.h"
#include "ovri/data/Layer.h"
#include "ovri/world/manager/AirEffectManager.h"
#include "standin/StandIn.h"
#include "tests/support/SceneTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

class Weather : public SceneTest {
protected:
    void logInBeforeTheQuarterHour(UInt16 level) {
        clock({2026, 5, 1, 10, 14, 30});
        start();
        standIn().worlds.of("anna").role.dengJi = level;
        login("anna");
    }

    static int count(std::string_view prefix, Node& root = layer(LAYER::CLOUD_LAYER)) {
        return static_cast<int>(picturesNamed(root, prefix).size());
    }
    static int drops(Node& root = layer(LAYER::CLOUD_LAYER)) { return count("map/rain", root); }
    static void rain(int type, bool isPlay) { dispatchEvent(EventName::AIR_EFFECT, {type, isPlay}); }
};

TEST_F(Weather, ItRainsOnceAtTheQuarterHourForHalfAMinuteWithSevenFlashes) {
    logInBeforeTheQuarterHour(7);
    ASSERT_TRUE(waitUntil([] { return drops() > 0; }, 40));
    const double began = now();
    EXPECT_EQ(Date::at(began).minute, 15);

    int flashes = 0, mostDrops = 0;
    for (bool lit = false; drops() > 0 && now() < began + 40; step()) {
        const bool wasLit = std::exchange(lit, count("map/lightning") > 0);
        flashes += lit && !wasLit;
        mostDrops = std::max(mostDrops, drops());
    }
    EXPECT_NEAR(now() - began, 30, 0.1);
    EXPECT_EQ(flashes, 7);
    EXPECT_EQ(mostDrops, 150);
    EXPECT_FALSE(waitUntil([] { return drops() > 0; }, 35));
    EXPECT_EQ(count("map/") + count("floor_rain", scene().getObjContainer()), 0);

    background(14 * 60);
    EXPECT_TRUE(waitUntil([] { return drops() > 0; }, 10));
}

TEST_F(Weather, BeginnersStayDry) {
    logInBeforeTheQuarterHour(6);
    EXPECT_FALSE(waitUntil([] { return drops() > 0; }, 45));
}

TEST_F(Weather, EventsSwitchRainAndNothingElse) {
    goHome();
    rain(2, true);
    wait(1);
    EXPECT_EQ(drops(), 0);
    rain(AirEffect::RAIN, true);
    wait(1);
    rain(2, false);
    EXPECT_EQ(drops(), 30);
    rain(AirEffect::RAIN, false);
    EXPECT_EQ(drops(), 0);

    rain(AirEffect::RAIN, true);
    wait(1);
    dispatchEvent(EventName::REMOVE_ALL_AIR_EFFECT);
    EXPECT_EQ(drops(), 0);
}

TEST_F(Weather, AScreenBorrowsTheRainAndGivesItBack) {
    goHome();
    rain(AirEffect::RAIN, true);
    wait(1);
    const auto screen = put<Node>(layer(LAYER::FRAME_LAYER));
    the<AirEffectManager>().setContainer(screen, 100);
    wait(1);
    EXPECT_EQ(drops(), 0);
    EXPECT_EQ(drops(*screen), 60);
    EXPECT_THAT(screen->children(), Each(Pointee(Property(&Node::z, 100))));

    screen->dispose();
    the<AirEffectManager>().setContainer();
    EXPECT_EQ(drops(), 60);
}

TEST_F(Weather, SplashesGoOnThroughAnyNumberOfSceneChanges) {
    goHome();
    rain(AirEffect::RAIN, true);
    for (int change = 0; change < 12; ++change) {
        dispatchEvent(EventName::CHANGE_SCENE, {.id = change % 2 ? SceneId::Home : SceneId::World});
        wait(1);
        EXPECT_GT(count("floor_rain", scene().getObjContainer()), 3) << change;
    }
    EXPECT_EQ(drops(), 150);
}

}  // namespace
}  // namespace ovri
