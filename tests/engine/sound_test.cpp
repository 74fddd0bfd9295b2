#include "engine/sound.h"

#include <SDL_mixer.h>

#include "engine/files.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// A minute of silence, as a WAV file of 8000 one-byte samples a second.
String silence() {
    const char head[] = "RIFF\x24\x53\7\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data\0\x53\7\0";
    return String(head, sizeof head - 1) + String(60 * 8000, '\x80');
}

/// Plays on the real mixer, which SDL connects to a card that nobody hears.
class SoundTest : public EngineTest {
protected:
    static constexpr int ALL = -1;

    SoundTest() {
        ::setenv("SDL_AUDIODRIVER", "dummy", 1);
        files().setSearchPaths({files().writablePath()});
        files().write("long.wav", silence());
        files().write("damaged.ogg", "OggS and then nonsense");
    }

    int audibleEffects() {
        step();
        return Mix_Playing(ALL) - Mix_Paused(ALL);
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
    card.playEffect("long.wav");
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
    EXPECT_EQ(audibleEffects(), 0);
}

TEST_F(SoundTest, PausedEffectsDoNotKeepNewOnesFromSounding) {
    const auto first = card.playEffect("long.wav");
    card.pauseEffect(first);
    for (int i = 0; i < 100; ++i) card.pauseEffect(card.playEffect("long.wav"));
    const auto last = card.playEffect("long.wav");
    card.stopEffect(first);  // its voice has long gone to another
    EXPECT_EQ(audibleEffects(), 1);
    card.stopEffect(last);
    EXPECT_EQ(audibleEffects(), 0);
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
