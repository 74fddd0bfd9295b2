/*
 * Plays animations on the game's frame layer and compares what is visible, step by step, with a
 * string of picture digits. The movie tests call boot() first, which installs a small animation
 * file, then starts and preloads the game. They put something on stage() and read it with film(),
 * which advances the game itself, so each call goes on where the one before it stopped. The gold
 * test starts the game without that file, and the path test is plain function calls.
 */
#include "engine/format.h"
#include "engine/load.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/storeModule/gold.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/movie/MovieManager.h"
#include "ovri/movie/PlayManager.h"
#include "ovri/util/OpenIconEffect.h"
#include "ovri/util/OvriUtil.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace OvriUtil;

constexpr double FRAME = 1.0 / 30;

/// The burst of light is cut down to three images, and gets an entry whose sheet is missing.
class Movies : public GameTest {
protected:
    static constexpr auto SHEET = "animation/94100001/94100001";
    static constexpr auto PLAIN = "animation/94100001/94100001_2_1", BROKEN = "animation/94100001/94100001_3_1";

    // The extra keys are pasted into the 94100001_2_1 entry behind its frameRate, so a non-empty
    // value must begin with a comma.
    void boot(std::string_view extraKeys = "") {
        install("res/animation/94100001/94100001.json",
                join(R"({"94100001_3_1": {"plistName": "gone", "totalFrame": 1, "frameRate": 30},
                         "94100001_2_1": {"plistName": "94100001", "totalFrame": 3, "frameRate": 30)",
                     extraKeys, "}}"));
        start();
        preload();
    }

    static Node& stage() { return layer(LAYER::FRAME_LAYER); }

    /// What each of the next frames shows: the last digit of the picture's name, or "-" for nothing.
    String film(const Picture& picture, int frames) {
        // The picture is read before each step, so the first character is what is visible now.
        // Index 4 from the end is the digit in front of a four-character ending such as ".png".
        String seen;
        for (; frames > 0; --frames, step()) {
            seen += picture.shown() && !picture.file().empty() ? picture.file().rbegin()[4] : '-';
        }
        return seen;
    }

    Ref<SimpleMovie> playLoaded(MovieData data, SimpleMovie::Hook completeFunc = {}) {
        // Waits for loading to finish, so that a film() that follows begins at the movie's first
        // picture and not with blanks.
        auto movie = playMovie(stage(), {.data = std::move(data), .completeFunc = std::move(completeFunc)});
        EXPECT_TRUE(waitUntil([&] { return movie->getMovie().isComplete(); }));
        return movie;
    }
};

TEST_F(Movies, AMoviePlaysItsRoundsThenLeavesAndFreesItsSheet) {
    boot();
    int completions = 0;
    const auto movie = playLoaded({.movieName = PLAIN, .loopTime = 2}, [&](SimpleMovie&) { ++completions; });
    // Three pictures in two rounds take six frames; the two dashes show that nothing is left
    // standing. The callback counts the end of the movie, not of each round.
    EXPECT_EQ(film(movie->getMovie(), 8), "012012--");
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(textures().hasSheet(SHEET));
}

TEST_F(Movies, AnUnknownEntryPlaysTheDefaultOneInItsOrderAndPlace) {
    // The name ends in _9_9, which has no entry, so 94100001_2_1 is played. Its frameList counts
    // from 1: [1, 1, 3] gives the pictures 0, 0, 2, repeated without end because loopTime is 0.
    boot(R"(, "frameList": [1, 1, 3], "rect": [-10, -20, 20, 40], "scale": [2, 3])");
    const auto movie = playLoaded({.movieName = "animation/94100001/94100001_9_9", .loopTime = 0});
    EXPECT_EQ(film(movie->getMovie(), 7), "0020020");
    // The origin of the rect is scaled on each axis: -10 * 2 = -20 and -20 * 3 = -60.
    EXPECT_EQ(movie->getMovie().box().origin(), (Point{-20, -60}));
}

TEST_F(Movies, SpeedsMultiplyButNoFrameIsSkipped) {
    boot();
    const auto movie = playLoaded({.movieName = PLAIN, .loopTime = 0, .movieType = 4});
    // The scale applies to movies of type 4, the movieType given above. With the movie's own speed
    // it makes 0.25 * 2 = 0.5, so each picture stays for two frames.
    the<PlayManager>().setPlayScale(4, 0.25);
    movie->setSpeedScale(2);
    EXPECT_EQ(film(movie->getMovie(), 6), "001122");
    // Frames count from 1 here, so frame 2 is the picture with the digit 1.
    movie->gotoAndStop(2);
    EXPECT_EQ(film(movie->getMovie(), 3), "111");
    // Now 0.25 * 12 = 3 pictures would be due in each frame, yet the film still moves on by one at
    // a time, starting from the picture where it was stopped.
    movie->setSpeedScale(12);
    movie->play();
    EXPECT_EQ(film(movie->getMovie(), 4), "1201");
}

TEST_F(Movies, ASheetStaysWhileAnotherMovieHoldsIt) {
    boot();
    const auto first = playLoaded({.movieName = PLAIN, .loopTime = 0});
    const auto second = playMovie(stage(), {.data = {.movieName = PLAIN, .loopTime = 0}});
    // No waiting is needed, because the first movie has already loaded the sheet.
    EXPECT_TRUE(second->getMovie().isComplete());
    // Giving up the first movie must leave the sheet to the second; only when that one goes too is
    // the sheet freed.
    first->dispose();
    EXPECT_EQ(film(second->getMovie(), 3), "012");
    second->remove();
    EXPECT_FALSE(textures().hasSheet(SHEET));
}

TEST_F(Movies, TheQueueGetsPastFailuresAndTellsOnlyThoseWhoStillWait) {
    boot();
    std::vector<String> heard;
    // Keeps each requester alive until the test lets it go. The request gets the Owner by
    // reference, and its end withdraws the request.
    std::vector<Ref<Owner>> requesters;
    const auto ask = [&](const String& who, const String& name, MovieManager::Turn turn = MovieManager::Turn::Last) {
        const auto note = [&heard, who](bool ok) { heard.push_back(who + (ok ? "+" : "-")); };
        the<MovieManager>().requestMovie(name, *requesters.emplace_back(make<Owner>()), note, turn);
    };
    ask("broken", BROKEN);
    ask("withdrawn", PLAIN);
    the<MovieManager>().unRequest(PLAIN, *requesters.back());
    ask("dead", PLAIN);
    // Destroys the Owner of "dead" while its request still waits, so its note must not be called.
    requesters.pop_back();
    ask("patient", join(" ", PLAIN, " "));
    ask("urgent", "animation/AB/AB_2_1", MovieManager::Turn::Next);
    wait(1);
    // "broken" was asked first and fails on its missing sheet. "urgent" overtakes those still
    // waiting and fails as well, and "patient" succeeds although its name is padded with spaces.
    // The three asks for PLAIN bring one note, since the other two were withdrawn.
    EXPECT_THAT(heard, ElementsAre("broken-", "urgent-", "patient+"));
}

TEST_F(Movies, ABlendMovieRestsBetweenItsPlaysAndEndsAfterTheLast) {
    boot();
    // One play as film() sees it, with digits that start at 1. Three pictures, for instance, would
    // give "123".
    const String play = String("123456789").substr(0, countFrames("building/smoke"));
    // Without removal the last picture stays after the final play. Two empty frames show as blanks
    // between plays, or as the last picture held twice when showEmpty is off. A delay of two
    // frames puts two blanks in front.
    const struct {
        BlendMovie::Options options;
        String film;
    } cases[] = {
        {{.count = 1, .removeWhenFinished = true}, play + "--"},
        {{.count = 2}, play + play + play.back() + play.back()},
        {{.emptyFrames = 2}, play + "--" + play},
        {{.emptyFrames = 2, .showEmpty = false}, play + play.back() + play.back() + play},
        {{.delay = 2 * FRAME}, "--" + play},
    };
    // The pair is copied because the cases are const and the options are completed here.
    for (auto [options, expected] : cases) {
        options.frames = "building/smoke";
        options.interval = FRAME;
        const auto movie = put<BlendMovie>(stage(), options);
        movie->play();
        EXPECT_EQ(film(*movie, expected.size()), expected);
    }
}

TEST_F(Movies, ABlendMoviePausesSoundsOnceAPlayAndStopsWithItsParent) {
    boot();
    const auto parent = put<Node>(stage());
    const auto movie = put<BlendMovie>(parent, {.frames = "building/smoke", .interval = FRAME, .audioId = 3001});
    // Empties the list of sounds, so that the count below covers this movie alone.
    sounds();
    movie->play();
    movie->pause();
    // While paused, the movie stays on picture 1; after resume() it goes on from there, and its
    // play still has a single sound.
    EXPECT_EQ(film(*movie, 2), "11");
    movie->resume();
    EXPECT_EQ(film(*movie, 3), "123");
    EXPECT_THAT(sounds(), SizeIs(1));
    parent->remove();
    wait(1);
    EXPECT_THAT(sounds(), IsEmpty());
}

TEST_F(Movies, ABlendMovieWithoutFramesStillEnds) {
    boot();
    bool done = false;
    const auto movie = put<BlendMovie>(
        stage(), {.frames = "none", .count = 1, .removeWhenFinished = true, .done = [&] { done = true; }});
    movie->play();
    // One step is enough for a movie with no pictures to call done and leave its parent.
    step();
    EXPECT_TRUE(done);
    EXPECT_FALSE(movie->parent());
}

TEST_F(Movies, ASecondSkeletonOfAFileTakesThePlaceOfTheFirst) {
    boot();
    std::vector<String> completed;
    const auto first = playSpine(stage(), {.file = "skeleton/mishu"});
    const auto second = playSpine(stage(), {.file = "skeleton/mishu", .completeFunc = [&](SpineMovie&, auto action) {
                                                completed.push_back(action);
                                            }});
    EXPECT_FALSE(first->parent());
    // The first was already displaced. Disposing of it now must not disturb the second, which
    // still completes its action below.
    first->dispose();
    wait(7);
    EXPECT_THAT(completed, ElementsAre("stand"));
    // A missing skeleton file yields an object with an empty rect instead of an error.
    EXPECT_TRUE(playSpine(stage(), {.file = "skeleton/nobody"})->getBoundRect().empty());
    playSpine(stage(), {.file = "skeleton/mishu"});
    EXPECT_FALSE(second->parent());
}

TEST_F(Movies, AnOpenedFunctionIsDismissedOnceAndOnlyAfterItsDescription) {
    boot();
    String dismissed;
    const auto bar = put<Node>(stage(), {.x = 50, .y = 70});
    const auto announce = [&](const String& text) {
        const auto icon = put<Node>(bar, {.x = 30});
        showOpenIconEffect(text, icon, [&dismissed, text] { dismissed += text; });
        return icon;
    };
    announce("军团");
    wait(0.3);
    // The icon sits in a bar that is itself moved to (50, 70), so its place is compared in world
    // coordinates.
    EXPECT_EQ(announce("竞技场")->toWorld({}), screenSize().centre());
    // This tap comes before the description is visible, and must neither bring it forward nor
    // dismiss the effect.
    tap(Point{100, 100});
    EXPECT_FALSE(sees("竞技场"));
    wait(1);
    EXPECT_TRUE(sees("竞技场"));
    EXPECT_EQ(dismissed, "");

    // The second tap hits an effect that is already on its way out; the text would appear twice if
    // it counted again. The first announcement was replaced by the second and adds nothing.
    tap(Point{100, 100});
    tap(Point{100, 100});
    wait(0.5);
    EXPECT_EQ(dismissed, "竞技场");
    EXPECT_THAT(bar->children(), SizeIs(2));  // the icons alone
}

TEST_F(Movies, ExactlyEnoughGoldPays) {
    start();
    login("anna");
    int paid = 0;
    // A price equal to the balance pays at once without the recharge prompt. One more than the
    // balance opens the prompt and leaves the callback uncalled, so paid stays at 1.
    useGoldDoST(the<RoleManager>().getJinBi(), [&] { ++paid; });
    EXPECT_FALSE(sees("立刻充值"));
    useGoldDoST(the<RoleManager>().getJinBi() + 1, [&] { ++paid; });
    EXPECT_TRUE(sees("立刻充值"));
    EXPECT_EQ(paid, 1);
}

TEST(Paths, SplitAtEitherSeparator) {
    const std::string_view cases[][3] = {
        {"a/b\\d.png", "a/b\\", "d.png"}, {"d.png", "", "d.png"}, {"a/b/", "a/b/", ""}};
    // The folder keeps its last separator, whichever kind it is, so folder and file together give
    // the path again.
    for (const auto& [path, folder, file] : cases) {
        EXPECT_EQ(getPathExceptFileName(path), folder);
        EXPECT_EQ(getFileName(path), file);
    }
    // 255 is written as upper-case hexadecimal, FF, in both the folder and the name.
    EXPECT_EQ(getAnimationPath(255), "animation/FF/FF_2_1");
    // An empty first element still gets its comma.
    EXPECT_EQ(joinString(std::vector<String>{"", "a", "b"}, ","), ",a,b");
}

}  // namespace
}  // namespace ovri
