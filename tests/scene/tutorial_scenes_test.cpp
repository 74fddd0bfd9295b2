/*
 * Plays the scripted scenes of the tutorial and checks when they report their end and whether
 * touches are kept away until then. TutorialScenes writes the events it listens to into heard, and
 * takeHeard empties the list, so an expectation covers just the time since the last one. Two
 * fixtures build on it: IntroBattle owns a started GuideIntro, SeaScene a started GuideFirstShow
 * whose ends it counts. The waits bracket the moments at which something must happen, so they
 * depend on the lengths of the scenes.
 */
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/guideModule/NewWinData.h"
#include "ovri/module/guideModule/view/GuideFirstShow.h"
#include "ovri/module/guideModule/view/GuideIntro.h"
#include "ovri/module/guideModule/view/GuideShowWeapon.h"
#include "ovri/module/language.h"
#include "ovri/world/manager/LineManager.h"
#include "ovri/world/manager/SeaWarEffectManager.h"
#include "tests/support/SceneTest.h"

namespace ovri {
namespace {

using namespace testing;

bool isBlocked() {
    return the<FullMaskManager>().isShowing();
}

class TutorialScenes : public SceneTest {
protected:
    /// Notes each of these events by its name, with "!" if touches are still kept away then.
    void listenTo(std::initializer_list<EventKey> keys) {
        for (const EventKey& key : keys) {
            // The name is copied because the list of keys is gone once the call returns, while the
            // listener stays. isBlocked is asked when the event comes, so a plain name in an
            // expectation also says that touches were free by then.
            ear().addEvent({key},
                           [this, name = String(key.name)] { heard.push_back(name + (isBlocked() ? "!" : "")); });
        }
    }
    std::vector<String> takeHeard() { return std::exchange(heard, {}); }

    std::vector<String> heard;
};

class IntroBattle : public TutorialScenes {
protected:
    void SetUp() override {
        goHome();
        wait(0.1);
        close("GuideMod");  // it would take the long silence for the player
        // Must come before start(), or events sent at once would be missed.
        listenTo({EventName::GUIDE_ALERT_COMPLETE, EventName::GUIDE_SET_OUT_COMPLETE, EventName::GUIDE_ATTACK_COMPLETE,
                  EventName::GUIDE_MORE_ENEMY_COMPLETE, EventName::GUIDE_SHOW_FIGHT_RESULT,
                  EventName::GUIDE_SUPER_WEAPON_COMPLETE});
        _intro = make<GuideIntro>();
        _intro->start();
    }
    void TearDown() override {
        // The intro goes first, while the scene it plays in still stands.
        std::exchange(_intro, nullptr)->dispose();
        SceneTest::TearDown();
    }

private:
    Ref<GuideIntro> _intro;
};

TEST_F(IntroBattle, EachPartKeepsTouchesAwayUntilItReportsItsEnd) {
    struct Part {
        // Empty for the first part, which start() in SetUp has already set going.
        std::optional<Event<>> begin;
        double seconds;
        const char* end;
    };
    const Part parts[] = {{{}, 2.6, "GUIDE_ALERT_COMPLETE"},
                          {EventName::GUIDE_SET_OUT, 6.1, "GUIDE_SET_OUT_COMPLETE"},
                          {EventName::GUIDE_ATTACK, 6.7, "GUIDE_ATTACK_COMPLETE"},
                          {EventName::GUIDE_MORE_ENEMY, 2.5, "GUIDE_MORE_ENEMY_COMPLETE"},
                          {EventName::GUIDE_SUPER_WEAPON, 11.5, "GUIDE_SHOW_FIGHT_RESULT"}};
    for (const auto& [begin, seconds, end] : parts) {
        if (begin) dispatchEvent(*begin);
        // Each end is caught in a window of 0.4 seconds: for 2.6 nothing is heard by 2.4, and by
        // 2.8 exactly the one event has come.
        wait(seconds - 0.2);
        EXPECT_TRUE(isBlocked()) << end;
        EXPECT_THAT(takeHeard(), IsEmpty()) << end;
        wait(0.4);
        EXPECT_THAT(takeHeard(), ElementsAre(end));
    }
    EXPECT_TRUE(scene().getObj(GameDef::BUILDING_SUPER_WEAPON)->visible());
    wait(1.2);
    tap("close");
    EXPECT_THAT(takeHeard(), ElementsAre("GUIDE_SUPER_WEAPON_COMPLETE"));
}

TEST_F(IntroBattle, ASkipLeadsToTheVictoryAndNothingComesLater) {
    dispatchEvent(EventName::GUIDE_SET_OUT);
    wait(3.4);  // the screen is going black
    // Drops what came so far, as the opening part may have reported its end by now.
    takeHeard();
    listenTo({EventName::CLEAR_GUIDE, EventName::ADD_GUIDE});
    tap("skip");
    EXPECT_THAT(takeHeard(), ElementsAre("CLEAR_GUIDE", "ADD_GUIDE", "GUIDE_SHOW_FIGHT_RESULT"));
    EXPECT_FALSE(isBlocked());
    // At 3.4 of 6.1 seconds the part had 2.7 left, so within 5 a timer that outlived the skip
    // would report.
    wait(5);
    EXPECT_THAT(takeHeard(), IsEmpty());
    tap("close");
    EXPECT_THAT(takeHeard(), ElementsAre("GUIDE_SUPER_WEAPON_COMPLETE"));
}

class SeaScene : public TutorialScenes {
protected:
    void SetUp() override {
        goToSea(WorldUtil::numToTile(GameDef::NEW_BORN), SceneId::Novice);
        _show = make<GuideFirstShow>();
        _show->start([this] { ++_ends; });
    }

    static bool isBesieged() {
        return the<SeaWarEffectManager>().getMovie(3, 1) && the<SeaWarEffectManager>().getMovie(3, 2);
    }
    static bool hasLines() { return the<LineManager>().getLine({1, 1}) && the<LineManager>().getLine({2, 5}); }

    Ref<GuideFirstShow> _show;
    int _ends = 0;
};

TEST_F(SeaScene, TheFleetsLeaveAndTheSiegeGoesOnUntilItIsEnded) {
    wait(2);  // the server has answered the map's first question, and knows none of these fleets
    EXPECT_TRUE(isBesieged());
    EXPECT_TRUE(hasLines());
    EXPECT_EQ(_ends, 0);
    // The end falls between 2 and 6 seconds after the start. The lines are gone by then, but the
    // siege stays until removeAtkers.
    wait(4);
    EXPECT_EQ(_ends, 1);
    EXPECT_FALSE(hasLines());
    EXPECT_TRUE(isBesieged());
    _show->removeAtkers();
    EXPECT_FALSE(isBesieged());
    _show->dispose();
}

TEST_F(SeaScene, ItEndsOnceEvenIfTheMapHasGoneAndNeverOnceDisposed) {
    dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::Home});
    wait(6);
    EXPECT_EQ(_ends, 1);
    _show->dispose();

    goToSea(WorldUtil::numToTile(GameDef::NEW_BORN), SceneId::Novice);
    _show = make<GuideFirstShow>();
    _show->start([this] { ++_ends; });
    wait(1);
    _show->dispose();
    // Long enough for the end that an undisturbed show reaches within 6 seconds, so the count must
    // stay at the 1 of the first show.
    wait(6);
    EXPECT_EQ(_ends, 1);
}

TEST_F(TutorialScenes, TheRewardedUnitsKeepTouchesAwayUntilTheyHaveCome) {
    goHome();
    listenTo({EventName::GUIDE_SHOW_WEAPON_COMPLETE});
    const auto units = make<GuideShowWeapon>();
    scene().getObjContainer().add(units);
    units->start();
    wait(2.3);
    EXPECT_TRUE(isBlocked());
    wait(0.4);
    EXPECT_THAT(takeHeard(), ElementsAre("GUIDE_SHOW_WEAPON_COMPLETE"));
}

TEST_F(TutorialScenes, AVictoryBurnsTheBaseDownAndOnlyTheBossLeadsOn) {
    goToSea(WorldUtil::numToTile(4006), SceneId::Novice);
    struct Case {
        int pos;
        std::vector<int> guides;
    };
    const XSCaiwanjiaCfg* boss = nullptr;
    for (const XSCaiwanjiaCfg& base : rows<XSCaiwanjiaCfg>()) {
        if (base.playerId == GameDef::NEW_BOSS_ID) boss = &base;
    }
    std::vector<Case> cases{{4006, {}}};
    // The boss's place comes from the config table, so this case runs only if the table has such a
    // row. Its victory must ask for guide 400, the plain base's for none.
    if (boss) cases.push_back({static_cast<int>(boss->pos), {400}});

    std::vector<int> guides;
    hear(EventName::ADD_GUIDE, [&](const GuideStart& wanted) { guides.push_back(wanted.id); });
    for (const auto& [pos, expected] : cases) {
        guides.clear();
        FightResV2 fight;
        fight.fightReward.itemList = {{.id = 20000003, .amount = 1200}, {.id = 24000002, .amount = 5}};
        open("NewWinMod", NewWinData{.pos = pos, .fightMsg = fight});
        // The button's label is not there yet at 1.8 seconds; by 2.4 the reward is shown, with
        // 1200 shortened to +1.2K.
        wait(1.8);
        EXPECT_THAT(texts(), Not(Contains(getLang("common_sure"))));
        wait(0.6);
        EXPECT_THAT(texts(), Contains("+1.2K"));
        tap("sure");
        wait(2);
        EXPECT_EQ(scene().getObj(pos), nullptr);
        EXPECT_EQ(guides, expected);
    }
}

}  // namespace
}  // namespace ovri
