#include "engine/sound.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

#include "engine/files.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// So many of that sample, as a WAV file of 8000 one-byte samples a second.
String waveOf(char sample, UInt32 count) {
    const auto bytes = [](UInt32 number) { return String(reinterpret_cast<const char*>(&number), sizeof number); };
    const char format[] = "WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data";
    return "RIFF" + bytes(36 + count) + String(format, sizeof format - 1) + bytes(count) + String(count, sample);
}

String minuteOf(char sample) {
    return waveOf(sample, 60 * 8000);
}

/// Plays on the real mixer, which SDL connects to a card that nobody hears.
class SoundTest : public EngineTest {
protected:
    static constexpr int ALL = -1;

    SoundTest() {
        ::setenv("SDL_AUDIODRIVER", "dummy", 1);
        files().setSearchPaths({files().writablePath()});
        files().write("long.wav", minuteOf('\x80'));
        files().write("other.wav", minuteOf('\x80'));
        files().write("damaged.ogg", "OggS and then nonsense");
    }

    int audibleEffects() {
        step();
        return Mix_Playing(ALL) - Mix_Paused(ALL);
    }

    /// The mixer takes its time to fade out.
    bool comesTrue(const std::function<bool()>& holds) {
        for (int tries = 0; tries < 200 && !holds(); ++tries) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            step();
        }
        return holds();
    }
    bool fallsSilent() {
        return comesTrue([this] { return audibleEffects() == 0; });
    }

    Sound card{Sound::Output::Card};
};

TEST_F(SoundTest, TheJournalNamesEachFileAndStopsItOnce) {
    const auto click = sound().playEffect("click.mp3");
    sound().playEffect("shot.mp3");
    sound().pauseEffect(click);
    sound().stopEffect(click);
    sound().stopEffect(click);
    sound().stopEffects();
    sound().playMusic("a.ogg");
    sound().playMusic("b.ogg");
    sound().stopMusic();
    sound().stopMusic();
    EXPECT_THAT(sound().takeJournal(),
                ElementsAre("play click.mp3", "play shot.mp3", "pause click.mp3", "stop click.mp3", "stop shot.mp3",
                            "play a.ogg", "stop a.ogg", "play b.ogg", "stop b.ogg"));
    EXPECT_THAT(sound().takeJournal(), IsEmpty());
}

TEST_F(SoundTest, MissingAndDamagedFilesAreSilenceAndOneLineEach) {
    for (const char* file : {"missing.mp3", "damaged.ogg"}) {
        card.playEffect(file);
        card.playEffect(file);
        card.playMusic(file);
        card.setEffectsVolume(1);
        EXPECT_EQ(audibleEffects(), 0);
        EXPECT_THAT(takeLog(), ElementsAre(HasSubstr(file)));
    }
    card.playEffect("long.wav");
    EXPECT_EQ(audibleEffects(), 1);
}

TEST_F(SoundTest, AnEffectPausedBeforeTheBackgroundStaysPaused) {
    const auto paused = card.playEffect("long.wav");
    card.playEffect("other.wav");
    card.playMusic("long.wav");
    card.pauseEffect(paused);
    card.suspend();
    EXPECT_EQ(audibleEffects(), 0);
    EXPECT_TRUE(Mix_PausedMusic());
    card.resume();
    EXPECT_EQ(audibleEffects(), 1);
    EXPECT_FALSE(Mix_PausedMusic());
    card.resumeEffect(paused);
    EXPECT_EQ(audibleEffects(), 2);
    card.unload("long.wav");
    EXPECT_EQ(audibleEffects(), 1);
}

TEST_F(SoundTest, EqualSoundsThatBeginTogetherAreOneAndObeyTheLatest) {
    const auto first = card.playEffect("long.wav");
    const auto second = card.playEffect("long.wav");
    card.playEffect("other.wav");
    EXPECT_EQ(audibleEffects(), 2);
    card.stopEffect(first);
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    EXPECT_EQ(audibleEffects(), 2);
    card.playEffect("long.wav");  // the other has sounded for a while
    EXPECT_EQ(audibleEffects(), 3);
    card.stopEffect(second);
    EXPECT_TRUE(comesTrue([this] { return audibleEffects() == 2; }));
    card.stopEffects();
    EXPECT_TRUE(fallsSilent());
}

TEST_F(SoundTest, AFewCopiesOfASoundAreEnough) {
    for (int i = 0; i < 5; ++i) {
        card.playEffect("long.wav");
        step();
        std::this_thread::sleep_for(std::chrono::milliseconds(150));
    }
    EXPECT_TRUE(comesTrue([this] { return audibleEffects() == 2; }));
}

TEST_F(SoundTest, ASoundThatEndsWhileItFadesLeavesItsVoiceAsLoudAsBefore) {
    files().write("short.wav", waveOf('\x80', 400));  // 50 ms
    card.preload("long.wav");                         // or the fade would be over by the time that it plays
    card.stopEffect(card.playEffect("short.wav"));
    EXPECT_TRUE(fallsSilent());
    card.playEffect("long.wav");
    EXPECT_EQ(audibleEffects(), 1);
    EXPECT_EQ(Mix_Volume(0, -1), MIX_MAX_VOLUME);
}

TEST_F(SoundTest, ManyLoudSoundsAtATimeDoNotClip) {
    const String record = files().writablePath() + "record";
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", record.c_str(), 1);
    {
        Sound loud(Sound::Output::Card);
        for (const char* file : {"a.wav", "b.wav", "c.wav"}) {
            files().write(file, minuteOf('\xff'));
            loud.playEffect(file);
        }
        step();
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
    }
    const String bytes = files().read("record").value_or("");
    std::vector<float> samples(bytes.size() / sizeof(float));
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(float));
    ASSERT_FALSE(samples.empty());
    const float peak = std::abs(*std::ranges::max_element(samples, {}, [](float sample) { return std::abs(sample); }));
    EXPECT_GT(peak, 0.9F);
    EXPECT_LT(peak, 1);
}

TEST_F(SoundTest, MusicWaitsForTheEndOfThePieceBefore) {
    card.playMusic("long.wav");
    step();
    card.stopMusic();
    card.playMusic("other.wav");
    step();
    EXPECT_EQ(Mix_FadingMusic(), MIX_FADING_OUT);
    EXPECT_TRUE(comesTrue([] { return Mix_PlayingMusic() && Mix_FadingMusic() == MIX_NO_FADING; }));
    card.stopMusic();
    card.suspend();  // in the middle of a fade, which would not go on
    card.playMusic("long.wav");
    card.resume();
    step();
    EXPECT_EQ(Mix_FadingMusic(), MIX_NO_FADING);
    EXPECT_TRUE(Mix_PlayingMusic() && !Mix_PausedMusic());
}

TEST_F(SoundTest, PausedEffectsDoNotKeepNewOnesFromSounding) {
    const auto first = card.playEffect("long.wav");
    card.pauseEffect(first);
    for (int i = 0; i < 100; ++i) card.pauseEffect(card.playEffect("long.wav"));
    const auto last = card.playEffect("long.wav");
    card.stopEffect(first);  // its voice has long gone to another
    EXPECT_EQ(audibleEffects(), 1);
    card.stopEffect(last);
    EXPECT_TRUE(fallsSilent());
}

TEST_F(SoundTest, WithoutACardTheGameGoesOn) {
    ::setenv("SDL_AUDIODRIVER", "none such", 1);
    card.playEffect("long.wav");
    card.playMusic("long.wav");
    step();
    EXPECT_THAT(takeLog(), ElementsAre(HasSubstr("No sound")));
}

}  // namespace
}  // namespace ovri
