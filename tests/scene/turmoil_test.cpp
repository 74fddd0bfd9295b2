/*
 * Shakes the scene with up to 1000 random happenings for each seed, then checks that it still
 * follows a finger and holds no disposed or wrongly tinted nodes. shake() picks one happening by
 * weight. The fingers' state in _at and _down lives on between calls, so a touch may be held
 * across scene changes, reconnects and passing screens. The random numbers all come from _dice,
 * seeded with the test parameter, so a seed gives the same row of numbers again.
 */
#include <random>

#include "ovri/data/Layer.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/OpenIconEffect.h"
#include "ovri/world/manager/AirEffectManager.h"
#include "ovri/world/obj/MainBuilding.h"
#include "standin/GameServer.h"
#include "tests/support/SceneTest.h"

namespace ovri {
namespace {

using namespace testing;

/// Everything that can happen to the scene, in any order and under the player's fingers.
class Turmoil : public SceneTest, public WithParamInterface<int> {
protected:
    // The remainder gives 0 to end - 1, so end must be above 0. Unlike uniform_int_distribution,
    // it maps the same throws to the same numbers with every standard library.
    int below(int end) { return static_cast<int>(_dice() % end); }
    Point anywhere() { return {1.0 * below(640), 1.0 * below(960)}; }
    int anySlot() { return below(2) ? 101 + below(23) : 201 + below(25); }

    void toggleFinger(int finger) {
        // exchange flips the state and hands back the old one: a finger that was down is released
        // where it last was, otherwise it goes down at a new place.
        if (std::exchange(_down[finger], !_down[finger])) return release(_at[finger], finger);
        press(_at[finger] = anywhere(), finger);
    }
    void slideFinger(int finger) {
        if (_down[finger]) move(_at[finger] += (anywhere() - MIDDLE) / 8, finger);
    }
    void liftFingers() {
        for (const int finger : {1, 0}) {
            if (_down[finger]) toggleFinger(finger);
        }
    }

    void rebuild(int slot) {
        auto* building = scene().getObj<MainBuilding>(slot);
        if (building) building->setData(slot, below(2) ? the<BuildManager>().getBuildDataById(slot) : nullptr);
    }
    void follow(int slot) {
        const auto* object = scene().getObj(slot);
        if (!object) return;
        // The callback takes the slot and not the pointer, since another happening may remove the
        // object before the camera arrives. The time may be 0.
        dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO, {.target = object->position(),
                                                            .time = below(4) * 0.2,
                                                            .scale = 0.7 + below(9) * 0.1,
                                                            .callBack = [slot] { scene().removeObj(slot); }});
    }
    /// A screen takes the rain, plays a movie, and goes without giving anything back.
    void passingScreen() {
        const auto screen = put<Node>(layer(LAYER::FRAME_LAYER));
        the<AirEffectManager>().setContainer(screen, 100);
        showOpenIconEffect("军团", put<Node>(screen), {});
        // ovri::wait is spelled out because the fixture's own wait hides it here.
        screen->run(sequence({ovri::wait(below(10) * 0.1), leave()}));
    }
    void reconnect() {
        server().cut();
        // A failed ASSERT leaves only this method; the loop in the test asks HasFatalFailure so
        // that it stops as well.
        ASSERT_TRUE(waitUntil([] { return !isOpen("World"); }, 30));
        ASSERT_TRUE(waitUntil([] { return isOpen("World"); }, 30));
    }
    void relogin() {
        the<AlertManager>().clearAlertAll();  // as every way back does
        the<LoginManager>().backToLogin();
        liftFingers();
        wait(2);
        login("anna");
    }

    void shake() {
        const std::pair<int, Callback> happenings[] = {
            {60, [&] { toggleFinger(0); }},
            {15, [&] { toggleFinger(1); }},
            {100, [&] { slideFinger(below(4) == 0); }},
            {20, [&] { wait(0.1); }},
            {20, [&] { rebuild(anySlot()); }},
            {15, [&] { scene().removeObj(anySlot()); }},
            {15, [&] { follow(anySlot()); }},
            {5, [&] { scene().initMainBuilding(); }},
            {5, [&] { dispatchEvent(EventName::FRD_CHANGE_LEVEL, below(12)); }},
            {10, [&] { dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home}); }},
            {5,
             [&] {
                 dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId(1002 + below(2)), .pos = Tile{1, 2}});
             }},
            {8,
             [&] {
                 dispatchEvent(EventName::AIR_EFFECT, {AirEffect::RAIN, below(3) > 0});
             }},
            {2, [&] { passingScreen(); }},
            {2, [&] { background(1); }},
            {1, [&] { reconnect(); }},
            {1, [&] { relogin(); }},
        };
        int total = 0;
        for (const auto& [weight, happen] : happenings) total += weight;
        // The weights add up to 284. A throw of 70 becomes 10 after the first entry and -5 after
        // the second, so finger 1 is toggled. Changing a weight or the order of the entries
        // changes the whole run of a seed.
        for (int left = below(total); const auto& [weight, happen] : happenings) {
            if ((left -= weight) < 0) return happen();
        }
    }

private:
    std::mt19937 _dice{static_cast<unsigned>(GetParam())};
    Point _at[2];
    bool _down[2] = {};
};

TEST_P(Turmoil, LeavesASceneThatStillFollowsTheFinger) {
    size({640, 960});
    start();
    login("anna");
    for (int i = 0; i < 1000 && !HasFatalFailure(); ++i) shake();
    // A finger still held would disturb the drag below, and moves and screens under way need time
    // to end.
    liftFingers();
    wait(3);
    // A stray finger may have opened a window.
    for (const ModuleRow& screen : ModuleCfg()) {
        if (screen.onLayer == LAYER::FRAME_LAYER) close(screen.moduleName);
    }

    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home, .focus = Spot{1300, 1100}});
    const Point before = focus();
    drag(MIDDLE, MIDDLE + Point{-50, 0}, 0.1);
    EXPECT_THAT(focus() - before, IsAt(50, 0));

    scene().getObjContainer().forTree([](Node& node) {
        EXPECT_FALSE(node.isDisposed());
        if (const auto* picture = dynamic_cast<Picture*>(&node)) {
            // A picture may keep a filter only if it is gray; another tint left behind fails and
            // names its file.
            EXPECT_TRUE(picture->filter() == Filter{} || picture->gray()) << picture->file();
        }
    });
}

// Range leaves out its end, so the seeds are 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Seeds, Turmoil, Range(1, 4));

}  // namespace
}  // namespace ovri
