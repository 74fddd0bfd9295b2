/*
 * Tests AudioManager through the journal of the sound device, and the progress counts and delayed
 * clean-up of ResManager. Tests that bring their own tables install them before the game starts,
 * then step the time and compare what was played, stopped or reported. The expected results hang
 * on exact moments, so the waits are chosen to fall between two events.
 */
#include "engine/files.h"
#include "engine/load.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ResManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class Audio : public GameTest {
protected:
    // Stops the sounds of the start and empties the journal, so that it begins with what the test
    // itself plays. A table or stored switch has to be in place before this call.
    void startQuietly() {
        skipLogin();
        the<AudioManager>().stopAllAudio();
        sound().takeJournal();
    }
};

TEST_F(Audio, EveryRowHasItsFiles) {
    launch();
    for (const auto& audio : rows<GameAudioCfg>()) {
        for (std::size_t i = 0; i < audio.fileName.size(); ++i) EXPECT_TRUE(files().exists(audio.file(i))) << audio.id;
        for (const Int64 member : audio.group) EXPECT_NE(row<GameAudioCfg>(member), nullptr) << audio.id;
    }
}

// The play times are pairs of start and stop: in row 1 the first file runs from 0 to 1 and the
// second from 2 to 3. Groups 3 and 4 contain each other and 77 does not exist, so playing 3 must
// neither run in circles nor fail.
TEST_F(Audio, AListStartsAndStopsItsFilesInTurn) {
    install("res/config/gameAudioCfg.json", R"([
        {"id": 1, "playTime": [0, 1, 2, 3], "fileName": ["tankegongji.mp3", "dianjiyinxiao4.mp3"]},
        {"id": 2, "playTime": [0.5, 9], "fileName": ["no_such.mp3"]},
        {"id": 3, "group": [1, 4, 77]},
        {"id": 4, "group": [2, 3]}])");
    startQuietly();
    playAudio(3);
    EXPECT_THAT(sound().takeJournal(), ElementsAre("play audio/tankegongji.mp3"));
    // At 1.5 seconds the first file has been stopped and the missing one, due at 0.5, has been
    // logged once.
    wait(1.5);
    EXPECT_THAT(sound().takeJournal(), Contains("stop audio/tankegongji.mp3"));
    EXPECT_THAT(takeLog(), Contains(HasSubstr("no_such.mp3")).Times(1));
    wait(1);
    // Comes at 2.5 seconds, while the second file and the missing one are still within their
    // times. Both get their stop now, and the ten seconds after it must add no further one.
    the<AudioManager>().stopAudio(3);
    wait(10);
    EXPECT_THAT(sound().takeJournal(), ElementsAre("play audio/dianjiyinxiao4.mp3", "stop audio/dianjiyinxiao4.mp3",
                                                   "stop audio/no_such.mp3"));
}

TEST_F(Audio, MusicStartsOverUntilOtherMusicOrTheSwitchEndsIt) {
    startQuietly();
    playAudio(1008);
    wait(16);
    EXPECT_THAT(sounds(), ElementsAre("audio/bgm3.ogg", "audio/bgm3.ogg"));
    // The other music ends the first; in the next 40 seconds bgm3 may not start again.
    playAudio(1007);
    wait(40);
    EXPECT_THAT(sounds(), ElementsAre("audio/bgm1.ogg"));
    the<AudioManager>().setOpenMusic("80");
    EXPECT_THAT(sound().takeJournal(), ElementsAre("stop audio/bgm1.ogg"));
    // Turning the switch back on does not by itself bring back the music that it ended.
    the<AudioManager>().setOpenMusic("1080");
    wait(50);
    EXPECT_THAT(sounds(), IsEmpty());
}

TEST_F(Audio, EachRoundOfALoopIsAsLongAsTheFirst) {
    install("res/config/gameAudioCfg.json", R"([{"id": 1, "loop": 1, "playTime": [0, 1], "fileName": ["x.mp3"]}])");
    startQuietly();
    playAudio(1);
    // A round of 1 second takes 1.2 with its ticks, so starts fall at 0, 1.2 and so on up to 24.0,
    // which makes 21 within 24.3 seconds. Rounds that grew to 1.3 would give only 19.
    wait(20 * 1.2 + 0.3);  // the end and the new start are met at the next ticks
    EXPECT_THAT(sounds(), SizeIs(21));
}

// A plain sound may overlap itself, and one stop ends both copies. A looping one is stopped before
// it starts again, so only one copy of it runs.
TEST_F(Audio, AStopEndsAllCopiesAndABackgroundHasButOne) {
    install("res/config/gameAudioCfg.json", R"([
        {"id": 1, "playTime": [0, 9], "fileName": ["tankegongji.mp3"]},
        {"id": 2, "loop": 1, "playTime": [0, 9], "fileName": ["dianjiyinxiao4.mp3"]}])");
    startQuietly();
    const String shot = "audio/tankegongji.mp3", background = "audio/dianjiyinxiao4.mp3";
    for (const int id : {1, 1, 2, 2}) playAudio(id);
    EXPECT_THAT(sound().takeJournal(), ElementsAre("play " + shot, "play " + shot, "play " + background,
                                                   "stop " + background, "play " + background));
    for (const int id : {1, 2}) the<AudioManager>().stopAudio(id);
    EXPECT_THAT(sound().takeJournal(), ElementsAre("stop " + shot, "stop " + shot, "stop " + background));
}

// Text that is no number leaves the sound on, even when it is not valid UTF-8. Of the numbers,
// 1050 is on while 100 and 0 are off.
TEST_F(Audio, TheStoredSwitchDecides) {
    const std::pair<const char*, bool> cases[] = {{"", true},     {"false", true}, {"1050", true},
                                                  {"100", false}, {"0", false},    {"\xff{", true}};
    for (const auto& [value, on] : cases) {
        // The game is shut down before the value is stored, so that the next start reads it.
        shutDown();
        store("Audio_2", value);
        startQuietly();
        playAudio(1004);
        EXPECT_EQ(sounds().size(), on ? 1u : 0u) << value;
    }
}

using Preloading = GameTest;

// Files that cannot be read still move the count on, or a loading bar would never fill.
TEST_F(Preloading, AFailedLoadCountsAndTwoRunsKeepTheirOwnCounts) {
    install("res/config/ResPreLoadCfg.json", R"([{"path": "bad", "type": 1}, {"path": "broken.png", "type": 3},
        {"path": "absent.png", "type": 3}, {"path": "image/login/vumLogo.png", "type": 3}])");
    for (const char* file : {"res/bad_0.plist", "res/bad_2.plist", "res/broken.png"}) install(file, "rubbish");
    skipLogin();
    String reports[2];
    // The callbacks run during the wait below, after this loop has ended, so they write into
    // strings declared outside it. Counts shared by the two runs would mix up the reports.
    for (String& seen : reports) {
        EXPECT_EQ(the<ResManager>().beginLoad([&](int loaded, int total) { seen += join(loaded, "/", total, " "); }),
                  3);
    }
    wait(1);
    EXPECT_THAT(reports, Each("1/3 2/3 3/3 "));
}

TEST_F(Preloading, ArmaturesAndSoundsReachTheirTotalAndNothingReportsAtOnce) {
    install("res/config/ResPreLoadCfg.json",
            R"([{"path": "armature/zzz", "type": 2}, {"path": "armature/dianji", "type": 2}])");
    skipLogin();
    std::pair<int, int> last;
    const auto note = [&](int loaded, int total) { last = {loaded, total}; };
    // With nothing to wait for, the callback is called at once with 1 of 1, so that whoever waits
    // for loaded and total to meet can go on.
    EXPECT_EQ(the<ResManager>().beginLoad(note), 0);
    EXPECT_EQ(last, std::pair(1, 1));

    const int total = the<ResManager>().beginLoadExpostJson(note);
    EXPECT_GT(total, 2);
    // Allows 0.05 seconds for each sound and a little more for the last.
    wait(total * 0.05 + 0.1);
    EXPECT_EQ(last, std::pair(total, total));
}

// Nobody keeps the loaded image, so a clean can free it. Had the stopped one run all the same, the
// count could not drop at the end.
TEST_F(Preloading, ACleanComesHalfASecondAfterTheLastCallUnlessItIsStopped) {
    skipLogin();
    auto& resources = the<ResManager>();
    loadImage("image/login/vumLogo.png", [](bool) {});
    resources.beginClean();
    resources.stopClean();
    wait(1);
    const auto before = textures().textureCount();

    resources.beginClean();
    wait(0.3);
    // Starts the half second anew. At 0.7 seconds the first call would have been due, at 0.5, but
    // nothing may be gone yet; the clean comes at 0.8, before the last check at 0.9.
    resources.beginClean();
    wait(0.4);
    EXPECT_EQ(textures().textureCount(), before);
    wait(0.2);
    EXPECT_LT(textures().textureCount(), before);
}

}  // namespace
}  // namespace ovri
