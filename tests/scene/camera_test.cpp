#include <set>

#include "engine/picture.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "standin/GameServer.h"
#include "start/OvriManager.h"
#include "tests/support/SceneTest.h"

namespace ovri {
namespace {

using namespace testing;
using Camera = SceneTest;

std::set<const Node*> tilesOf(SceneManager& scene) {
    std::set<const Node*> tiles;
    for (const auto& tile : scene.getSceneContainer().children()) tiles.insert(tile.get());
    return tiles;
}

TEST_F(Camera, TheFirstEntryZoomsOutSlowlyAndLaterOnesDoNot) {
    boot();
    sounds();
    open("World");
    EXPECT_DOUBLE_EQ(scene().getScale(), 1.1);
    wait(10.0 / 30);
    EXPECT_NEAR(scene().getScale(), 1, 1e-9);
    wait(1);
    EXPECT_DOUBLE_EQ(scene().getScale(), 0.99);
    EXPECT_THAT(focus(), IsAt(620 * 0.99, 1650 * 0.99));
    EXPECT_THAT(sounds(), Contains(HasSubstr("bgm1")).Times(1));

    goToSea();
    EXPECT_THAT(sounds(), Contains(HasSubstr("bgm3")));
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
    wait(1);
    EXPECT_EQ(scene().getScale(), 1);
}

TEST_F(Camera, ANewPlayerStartsOverTheSea) {
    boot();
    the<GuideManager>().setGuideId(0, 0, 0);
    open("World");
    EXPECT_DOUBLE_EQ(scene().getScale(), 0.9);
    EXPECT_THAT(focus(), IsAt(2600 * 0.9 - 320, 480));
}

TEST_F(Camera, TheZoomOutDoesNotFollowThePlayerToTheMap) {
    boot();
    open("World");
    goToSea();
    wait(1);
    EXPECT_THAT(focus(), IsAt(140200, 70400));
}

TEST_F(Camera, ZoomKeepsItsLimitsAndTheCentreOfTheView) {
    goHome();
    for (const auto& [asked, got] : {std::pair{2.0, 1.3}, {0.3, 0.45}, {0.8, 0.8}}) {
        scene().setScale(asked);
        EXPECT_EQ(scene().getScale(), got);
        EXPECT_THAT(scene().getObjContainer().toLocal(MIDDLE), IsAt(1300, 1100));
    }
    goToSea();
    scene().setScale(2);
    EXPECT_EQ(scene().getScale(), 1);
}

TEST_F(Camera, TheGroundFillsTheScreenInEveryCornerAndNoMore) {
    goHome({640, 1400});
    for (const double zoom : {scene().fillingScale(), 0.77, 1.3}) {
        scene().setScale(zoom);
        for (const Point far : {Point{-1e5, -1e5}, {1e5, -1e5}, {-1e5, 1e5}, {1e5, 1e5}}) {
            scene().focusToPt(far);
            const Rect ground = scene().getSceneContainer().worldBox();
            EXPECT_TRUE(ground.grown(1e-6).contains({0, 0}) && ground.grown(1e-6).contains({640, 1400}));
            EXPECT_LT(ground.width, 640 + 2 * 256 * zoom);
        }
    }
    EXPECT_THAT(takeLog(), Not(Contains(HasSubstr("missing picture: map"))));

    scene().setScale(0.45);
    EXPECT_THAT(scene().getSceneContainer().toWorld({0, 2261}).y, DoubleNear(1400, 1e-6));
}

TEST_F(Camera, TheSeaUsesItsTilesAgainAndItsWaterMovesInStep) {
    goToSea();
    std::set<const Node*> ever;
    std::set<String> waves;
    for (int frame = 0; frame < 60; ++frame) {
        scene().focusToPt(focus() + Point{97, 61});
        step();
        ever.merge(tilesOf(scene()));
        std::set<String> shown;
        for (const Node* tile : tilesOf(scene())) {
            ASSERT_THAT(tile->children(), SizeIs(4));
            for (const auto& water : tile->children()) shown.insert(static_cast<Picture&>(*water).file());
        }
        ASSERT_THAT(shown, ElementsAre(StartsWith("water_effect")));
        waves.merge(shown);
    }
    EXPECT_LE(ever.size(), 3u * 4);
    EXPECT_NEAR(waves.size(), 24, 1);

    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
    for (const Node* tile : tilesOf(scene())) EXPECT_THAT(tile->children(), IsEmpty());
}

TEST_F(Camera, ASceneWithoutARowStaysEmpty) {
    goHome();
    scene().toViewWorld(SceneId(77));
    scene().focusToPt({900, 900});
    EXPECT_THAT(tilesOf(scene()), IsEmpty());
    EXPECT_THAT(takeLog(), Contains(HasSubstr("enterScene error when id is 77")));
}

TEST_F(Camera, TheMapOpensWhereThePlayerLastLooked) {
    goHome();
    std::vector<SceneId> shown;
    hear(EventName::REFRESH_WORLD_ICON, [&](SceneId id) { shown.push_back(id); });
    the<WorldManager>().changeScene(SceneId::World, Tile{350, 350});
    EXPECT_THAT(focus(), IsAt(140200, 70400));

    dispatchEvent(EventName::GUIDE_CHANGE_SCENE, {"GUIDE_CHANGE_SCENE", "1001"});
    dispatchEvent(EventName::GUIDE_CHANGE_SCENE, {"GUIDE_CHANGE_SCENE", "1001"});
    the<WorldManager>().changeScene(SceneId::World);
    EXPECT_THAT(focus(), IsAt(140200, 70400));
    EXPECT_THAT(shown, ElementsAre(SceneId::World, SceneId::Home, SceneId::World));
}

TEST_F(Camera, APlayerInTheVillageLeavesItOnce) {
    goHome();
    the<GuideManager>().setGuideId(GuideManager::NO_GUIDE, 0, 0);
    the<RoleManager>().setRoleData({.zuoBiao = 6007});
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Novice});
    EXPECT_THAT(focus(), IsAt(2800, 1600));
    for (const SceneId id : {SceneId::World, SceneId::Home, SceneId::World}) {
        dispatchEvent(EventName::CHANGE_SCENE, {.id = id});
    }
    EXPECT_THAT(focus(), IsAt(2800, 70500));
    settle();
    EXPECT_THAT(server().sent(), Contains(HasSubstr("GuideOutVillageReq")).Times(1));
}

class Pan : public SceneTest {
protected:
    void SetUp() override {
        goHome();
        hear(EventName::SCENE_MOVE_COMPLETE, [this] { heard += "complete "; });
    }
    void pan(Point target, double time, String name, std::optional<double> scale = {}) {
        dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO,
                      {target, time, scale, [this, name] { heard += name + " "; }});
    }
    String heard;
};

TEST_F(Pan, MovesEvenlyThenCallsBack) {
    pan({1390, 1100}, 0.3, "there");
    for (int frame = 1; frame <= 9; ++frame) {
        EXPECT_EQ(heard, "");
        step();
        EXPECT_THAT(focus(), IsAt(1300 + 10 * frame, 1100));
    }
    EXPECT_EQ(heard, "there complete ");
}

TEST_F(Pan, WithoutAWayOrWithoutTimeItEndsAtOnce) {
    pan({1300, 1100}, 2, "here");
    pan({900, 900}, 0, "there");
    EXPECT_EQ(heard, "here complete there complete ");
    EXPECT_THAT(focus(), IsAt(900, 900));
}

TEST_F(Pan, ASecondTakesOverAndMayZoomBeyondTheLimit) {
    pan({2000, 600}, 1, "first");
    wait(0.2);
    pan({1000, 1000}, 0.3, "second", 1.5);
    wait(2);
    EXPECT_EQ(heard, "second complete ");
    EXPECT_EQ(scene().getScale(), 1.5);
    EXPECT_THAT(focus(), IsAt(1500, 1500));
}

TEST_F(Pan, ItsCallbackMayStartTheNext) {
    dispatchEvent(EventName::SCENE_FOCUS_TO, {.target = {900, 900}, .time = 0.1, .callBack = [this] {
                                                  pan({1000, 800}, 0.1, "next");
                                              }});
    wait(1);
    EXPECT_THAT(focus(), IsAt(1000, 800));
}

TEST_F(Pan, LetsGoOfTheCameraAtASwitchButStillReportsItsEnd) {
    pan({2000, 600}, 1, "home", 1.5);
    wait(0.2);
    goToSea();
    wait(2);
    EXPECT_THAT(focus(), IsAt(140200, 70400));
    EXPECT_EQ(heard, "home complete ");

    pan({141000, 70400}, 1, "sea");
    wait(0.2);
    goToSea({10, 10});
    wait(2);
    EXPECT_THAT(focus(), IsAt(4200, 70400));
}

TEST_F(Camera, APanDuringTheFirstZoomOutIsNotPulledBack) {
    boot();
    open("World");
    dispatchEvent(EventName::SCENE_FOCUS_TO, {.target = {1000, 1000}, .time = 0.1});
    wait(1);
    EXPECT_THAT(focus() / scene().getScale(), IsAt(1000, 1000));
}

TEST_F(Camera, AReloginInTheMiddleOfAGlideLeavesNothingBehind) {
    goToSea();
    drag({100, 400}, {500, 400}, 0.2);
    close("World");
    registry().reinitAll();
    wait(1);
    dispatchEvent(EventName::RENDER_SCENE, {.pt = Spot{900, 900}});
    EXPECT_EQ(scene().getSceneId(), std::nullopt);
    EXPECT_TRUE(layer(LAYER::GROUND_LAYER).worldBox().empty());

    open("World");
    wait(1);
    const Point before = focus();
    drag(MIDDLE, MIDDLE + Point{-50, 0}, 0.1);
    EXPECT_THAT(focus() - before, IsAt(50, 0));
}

}  // namespace
}  // namespace ovri
