/*
 * Tests pictures that play numbered frames and armatures whose parts follow keys read from JSON.
 * The fixtures write a small sheet and a figure, start a playback and record the frames, events
 * and ends that follow. Armatures builds on FrameAnimations, because the parts of its figure use
 * the same sheet. A last test loads the armatures shipped with the game and expects nothing in the
 * log.
 */
#include "engine/animation.h"

#include "engine/load.h"
#include "tests/engine/PictureTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class FrameAnimations : public PictureTest {
protected:
    FrameAnimations() {
        writeSheet();
        textures().addSheet("sheet");
        // Starts on the frame behind the gap at 4, so that a 5 shows that playback has not begun.
        picture = put<Picture>(scene(), {.file = "run_5.png"});
    }

    /// The number of the frame on show after each step; "-" once the picture has left.
    String watch(int steps) {
        String seen;
        for (int i = 0; i < steps; ++i) {
            step();
            // The digit follows "run_", at index 4 of the name.
            seen += picture->parent() ? picture->file()[4] : '-';
        }
        return seen;
    }

    Ref<Picture> picture;
    int done = 0;
};

TEST_F(FrameAnimations, PlayUpToTheFirstGapThenLeaveThenReport) {
    // The callback adds 100 if the picture is still in place and 1 if it has left, so a total of 1
    // proves both the order and a single call.
    playFrames(picture, "run",
               {.delay = 0.1, .removeAtEnd = true, .done = [this] { done += picture->parent() ? 100 : 1; }});
    // The delay of 0.1 covers three steps, as the first takes no time. Each frame then shows for
    // two steps, and the missing run_4 ends the run after 3.
    EXPECT_EQ(watch(11), "555112233--");
    EXPECT_EQ(done, 1);
}

TEST_F(FrameAnimations, LoopEvenlyUntilReplacedOrStopped) {
    playFrames(picture, "run", {.done = [this] { ++done; }});
    step(3);
    // The new run begins again at frame 1, and the replaced one is dropped without its report.
    playFrames(picture, "run", {.loop = true, .done = [this] { ++done; }});
    EXPECT_EQ(watch(15), "112233112233112");
    stopFrames(picture);
    EXPECT_EQ(watch(5), "22222");
    EXPECT_EQ(done, 0);
}

TEST_F(FrameAnimations, NoneAreOverAtOnceEvenInALoopOrAfterADelay) {
    playFrames(picture, "absent", {.loop = true, .delay = 5, .removeAtEnd = true, .done = [this] { ++done; }});
    // Not even an empty animation reports from within the call that starts it; the report comes
    // with the next step, whatever the delay.
    EXPECT_EQ(done, 0);
    EXPECT_EQ(watch(1), "-");
    EXPECT_EQ(done, 1);
}

class Armatures : public FrameAnimations {
protected:
    Armatures() {
        // A key holds time, x and y, both scales, rotation, opacity and sometimes an event. "walk"
        // has no keys for the part "a", which the tests of hiding, tracks and mixing rely on.
        write("figure.json", R"({"parts": {"z": "#run_1.png", "a": "#run_2.png"}, "animations": {
            "walk": {"length": 1, "z": [[0.2, 0,0, 1,1, 0, 255, "left"], [0.6, 40,80, 3,-1, 90, 55, "right"]]},
            "stand": {"length": 1, "z": [[0, 100,0, 1,1, 0, 255]], "a": [[0, 100,0, 1,1, 0, 255]]}}})");
        figure = put<Armature>(scene(),
                               {.file = "figure.json", .event = [this](const String& name) { heard += name + " "; }});
    }

    // Parts are numbered as in the file, not by name: z is 0 and a is 1.
    Node& part(int index) { return *figure->children().at(index); }
    void play(std::string_view name, Play play, int track = 0) {
        figure->play(
            name, play, [this] { heard += "end "; }, track);
        step();  // the first has time 0
    }

    Ref<Armature> figure;
    String heard;
};

TEST_F(Armatures, MoveStraightBetweenKeysAndHoldTheEnds) {
    play("walk", Play::Once);
    wait(0.1);
    // At 0.1 the first key, at 0.2, is still ahead, and its values already hold.
    EXPECT_EQ(part(0).position(), Point{});
    EXPECT_FALSE(part(1).visible());
    wait(0.3);
    // 0.4 lies midway between the keys at 0.2 and 0.6, so each value is the mean of the two: the
    // scale goes from 1 to 3 and shows 2, the opacity from 255 to 55 and shows 155.
    EXPECT_THAT(part(0).position(), isNear(Point{20, 40}));
    EXPECT_THAT((Rect{part(0).scaleX(), part(0).scaleY(), part(0).rotation(), part(0).opacity()}),
                isNear(Rect{2, 0, 45, 155}));
    // 12 steps have passed, so these make 29 of the 30 in the animation's one second. The next
    // step brings the end.
    step(17);
    EXPECT_EQ(heard, "left right ");
    step();
    EXPECT_EQ(heard, "left right end ");
    wait(2);
    EXPECT_EQ(heard, "left right end ");
    EXPECT_EQ(part(0).position(), (Point{40, 80}));
    EXPECT_FALSE(figure->hasActions());
}

TEST_F(Armatures, LoopAndPause) {
    play("walk", Play::Loop);
    wait(1.3);
    figure->pause();
    wait(5);
    figure->resume();
    wait(0.1);
    // The 5 seconds of pause do not count: 1.3 and 0.1 make 0.4 into the second round. The end is
    // reported after each round.
    EXPECT_THAT(part(0).position(), isNear(Point{20, 40}));
    EXPECT_EQ(heard, "left right end left ");
}

TEST_F(Armatures, DrawInTheOrderOfTheFileAndTheHighestTrackWins) {
    play("stand", Play::Loop);
    EXPECT_EQ(at(100, 1), GREEN);
    // The higher track rules the parts it has keys for. "walk" says nothing about part 1, which
    // keeps its place from track 0.
    play("walk", Play::Loop, 1);
    EXPECT_EQ(part(0).x(), 0);
    EXPECT_EQ(part(1).x(), 100);
}

TEST_F(Armatures, CrossFadeOnlyWhereAMixIsSet) {
    figure->setMix("stand", "walk", 0.2);
    play("stand", Play::Loop);
    figure->play("walk", Play::Loop);
    wait(0.1);
    // Half of the 0.2 has passed, so part 0 is halfway from 100 to 0. Part 1 is absent from "walk"
    // and has faded by half.
    EXPECT_NEAR(part(0).x(), 50, 1e-6);
    EXPECT_NEAR(part(1).opacity(), 127.5, 1e-6);
    figure->play("stand", Play::Loop);
    // No mix is set for the way back, so the pose changes at once, without a step.
    EXPECT_EQ(part(0).x(), 100);
}

TEST_F(Armatures, TheEndMayPlayOnOrDispose) {
    // The member is cleared before dispose() is called, so it does not keep pointing at a figure
    // that is gone. Both ends come within the 2.5 seconds.
    figure->play("stand", Play::Once,
                 [this] { figure->play("walk", Play::Once, [this] { std::exchange(figure, nullptr)->dispose(); }); });
    wait(2.5);
    EXPECT_EQ(heard, "left right ");
    EXPECT_FALSE(figure);
}

TEST_F(Armatures, MissingOrDamagedOnesShowNothingAndEndAtOnce) {
    const std::pair<const char*, const char*> cases[] = {
        {"absent.json", nullptr},
        {"figure.json", nullptr},  // has no such animation
        {"cut.json", R"({"parts": {"a": "run_1.png"}, "anim)"},
        {"list.json", "[1]"},
        {"short.json", R"({"parts": {"a": "run_1.png"}, "animations": {"go": {"length": 1, "a": [[0, 1]]}}})"},
        {"word.json", R"({"parts": {"a": "run_1.png"}, "animations": {"go": {"length": "long"}}})"},
    };
    // The picture from the fixture would otherwise show, and the check for black would fail.
    picture->remove();
    for (const auto& [file, text] : cases) {
        if (text) write(file, text);
        figure = put<Armature>(scene(), {.file = file});
        play("go", Play::Loop);
        play("go", Play::Once);
        // The two plays together report one end. They also log a single complaint, not one for
        // each play.
        EXPECT_EQ(std::exchange(heard, ""), "end ") << file;
        EXPECT_EQ(at(0, 0), BLACK);
        EXPECT_THAT(takeLog(), ElementsAre(testing::AnyOf(HasSubstr(file), HasSubstr("animation: go"))));
    }
}

using ShippedArmatures = EngineTest;

TEST_F(ShippedArmatures, AllLoadWithTheirPictures) {
    int found = 0;
    for (const String folder : {"armature/", "skeleton/"}) {
        for (const String& name : files().list(folder)) {
            // Both .json and .Json end in "son", and ends_with() tells upper from lower case.
            if (!name.ends_with("son")) continue;
            EXPECT_FALSE(armature(folder + name)->children().empty()) << name;
            ++found;
        }
    }
    // Without this the test would pass on empty or misplaced folders.
    EXPECT_GT(found, 0);
    EXPECT_THAT(takeLog(), ElementsAre());
}

}  // namespace
}  // namespace ovri
