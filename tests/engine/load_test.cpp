/*
 * Follows pictures and sprite sheets from files to the screen: how a name is resolved, what
 * damaged input does, when callbacks fire and what the texture cache may drop. Small images are
 * written to disk, loaded through the cache and checked by size, pixel colour and log lines. A
 * second fixture covers screens that take @2x pictures, and a third the queue that runs loading
 * steps one after another.
 */
#include "engine/load.h"

#include "engine/texture.h"
#include "tests/engine/PictureTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class Loading : public PictureTest {
protected:
    Loading() { writeSheet(); }

    /// A sound header and end around noise.
    static void writeRottenImage(const String& name) {
        writeQuarters(name, 20);
        String bytes = files().read(name).value();
        // Overwrites 16 bytes just after the chunk's tag, so the header and the chunk length still
        // read well and only unpacking the pixels fails.
        bytes.replace(bytes.find("IDAT") + 4, 16, 16, 'x');
        write(name, bytes);
    }

    Loaded note(const String& name) {
        return [this, name](bool ok) { heard.push_back(name + (ok ? " ok" : " failed")); };
    }

    std::vector<String> heard;
};

TEST_F(Loading, ANameIsAFrameThenAFileThenTheOtherEnding) {
    // At 7 by 7 it differs from the 4 by 4 frame of the same name, so the size tells which of the
    // two was found.
    writeImage("run_1.png", 7, 7, 0xffffffff);
    writeImage("a/photo.jpg", 16, 9, 0xff0000ff);
    writeImage("both.jpg", 2, 2, 0xffffffff);
    writeImage("both.png", 3, 3, 0xffffffff);
    writeImage("icon.png", 5, 5, 0xffffffff);
    textures().addSheet("sheet");
    const std::pair<const char*, Size> cases[] = {
        {"#run_1.png", {4, 4}},   {"run_1.png", {4, 4}}, {"#icon.png", {5, 5}}, {"icon.jpg", {5, 5}},
        {"a/photo.png", {16, 9}}, {"both.jpg", {2, 2}},  {"both.png", {3, 3}}};
    for (const auto& [name, size] : cases) {
        EXPECT_TRUE(hasPicture(name)) << name;
        EXPECT_EQ(placed<Picture>({.file = name})->size(), size) << name;
    }
    put<Picture>(scene(), {.file = "a/photo.jpg"});
    EXPECT_THAT(at(1, 1), looksLike(BLUE));
    EXPECT_FALSE(hasPicture("#nothing.png"));
    EXPECT_THAT(takeLog(), IsEmpty());
}

TEST_F(Loading, MissingAndDamagedPicturesAreOneLogLineAndChangeNothing) {
    const String png = files().read("sheet.png").value();
    write("empty.png", "");
    write("text.png", "<html>404</html>");
    write("cut.png", png.substr(0, png.size() - 20));
    // Offset 16 is the width in a PNG header, after the signature, the chunk length and the tag.
    // The claimed size must be refused before memory is reserved for it.
    write("huge.png", String(png).replace(16, 4, "\x7f\xff\xff\xff"));
    // The four bytes before the tag hold the chunk length, which now points far beyond the end of
    // the file.
    write("long chunk.png", String(png).replace(png.find("IDAT") - 4, 4, "\x7f\xff\xff\xff"));
    write("cut.jpg", "\xff\xd8\xff\xe0\x40\x10JFIF");
    const auto picture = put<Picture>(scene(), {.file = "sheet.png"});
    for (const char* name :
         {"absent.png", "empty.png", "text.png", "cut.png", "huge.png", "long chunk.png", "cut.jpg", "no ending"}) {
        EXPECT_EQ(put<Picture>(scene(), {.file = name, .stretch = true})->size(), Size{}) << name;
        // A failed change leaves the picture as it was, and asking for the same bad name twice
        // logs only once.
        EXPECT_FALSE(picture->setPicture(name));
        EXPECT_EQ(picture->file(), "sheet.png");
        EXPECT_THAT(takeLog(), ElementsAre(HasSubstr(name)));
    }
    picture->remove();
    writeRottenImage("rotten.png");
    put<Picture>(scene(), {.file = "rotten.png"});
    // The header is sound, so the damage shows only on decoding; the picture then draws nothing.
    EXPECT_EQ(at(1, 1), BLACK);
    EXPECT_EQ(at(2, 2), BLACK);
    EXPECT_THAT(takeLog(), ElementsAre(HasSubstr("rotten.png")));
}

TEST_F(Loading, ADamagedSheetBringsNoFrame) {
    write("bad.png", files().read("sheet.png").value());
    // Each line follows a good frame "a", which must not be kept either. The last one adds 9 to
    // the largest Int32, where a wrapped sum would turn negative and pass a plain bounds check.
    for (const char* line :
         {"b 0 0 4", "b 0 0 four 4", "b 13 0 4 4", "b 0 -1 4 4", "b 0 0 0 4", "b 2147483647 0 9 1"}) {
        write("bad.plist", String("a 0 0 4 4\n") + line);
        EXPECT_FALSE(textures().addSheet("bad")) << line;
        EXPECT_FALSE(textures().hasSheet("bad") || textures().hasFrame("a"));
    }
    // Six failed attempts on the same sheet leave one log line.
    EXPECT_THAT(takeLog(), ElementsAre(HasSubstr("bad.plist")));
}

TEST_F(Loading, EveryRequestHearsOnceAndLaterAlsoOfFailure) {
    write("lonely.plist", "a 0 0 1 1");
    loadSheet("sheet", note("sheet"));
    loadSheet("lonely", note("sheet without picture"));
    loadSheet("absent", note("absent sheet"));
    loadImage("sheet.png", note("image"));
    loadImage("absent.png", note("absent image"));
    // Callbacks come in a later frame and never from within the request, even if the file is
    // absent.
    EXPECT_THAT(heard, IsEmpty());
    step(3);
    EXPECT_THAT(heard, UnorderedElementsAre("sheet ok", "sheet without picture failed", "absent sheet failed",
                                            "image ok", "absent image failed"));
    EXPECT_TRUE(textures().hasFrame("#run_2.png"));
}

TEST_F(Loading, DecodingAheadServesAllWhoWaitEvenIfOneThrowsOrTheCacheIsEmptied) {
    writeRottenImage("rotten.png");
    Textures cache({.decodeAhead = true});
    // Two requests wait for the same picture; the error thrown by this one is collected, and the
    // sheet's callback still runs.
    cache.loadImage("sheet.png", [](bool) { throw Error("clumsy"); });
    cache.loadSheet("sheet", note("sheet"));
    cache.loadImage("rotten.png", note("rotten"));
    const auto texture = cache.find("sheet.png")->texture;
    // The texture taken just before is held by the test, so its decoding has to finish although
    // the cache has let go of it.
    cache.removeAll();
    step(2);
    EXPECT_THAT(heard, UnorderedElementsAre("sheet ok", "rotten failed"));
    EXPECT_THAT(takeErrors(), ElementsAre(HasSubstr("clumsy")));
    EXPECT_TRUE(texture->loaded());
}

TEST_F(Loading, CleaningSparesWhatIsShownOrKeptAndSheetsComeBack) {
    for (const char* name : {"shown.png", "idle.png", "map/1/ground.png"}) {
        writeImage(name, 10, 10, 0xff0000ff);
        textures().find(name);
    }
    textures().addSheet("sheet");
    textures().keep("map/1");
    put<Picture>(scene(), {.file = "shown.png"});
    textures().removeUnused();
    EXPECT_EQ(textures().textureCount(), 2);
    // Two pictures of 10 by 10 pixels at 4 bytes each make 800: the shown one and the kept one.
    // The idle picture and the unused sheet image are gone.
    EXPECT_EQ(textures().textureBytes(), 800);
    // The frame is still known although its image was dropped, so showing it brings the image
    // back.
    put<Picture>(scene(), {.file = "#run_2.png", .x = 50, .y = 50});

    textures().removeTexture("map/1/ground.png");
    textures().removeAll();
    EXPECT_EQ(textures().textureCount(), 1);
    EXPECT_FALSE(textures().hasFrame("run_2.png"));
    // Two pictures are drawn while the cache counts a single texture, so a picture must hold its
    // texture independently of the cache.
    EXPECT_EQ(at(1, 1), BLUE);
    EXPECT_EQ(at(50, 50), GREEN);

    writeImage("map/1/ground.png", 3, 3, 0xffffffff);
    // Needed for the cache to notice the rewritten file and report 3 by 3 instead of the old size.
    textures().forgetContent();
    EXPECT_EQ(textures().find("map/1/ground.png")->size, (Size{3, 3}));
}

TEST_F(Loading, AFrameOfTwoSheetsOutlivesEither) {
    writeImage("other.png", 4, 4, 0xffffffff);
    write("other.plist", "run_1.png 0 0 4 4");
    textures().addSheet("other");
    textures().addSheet("sheet");
    textures().removeSheet("sheet");
    EXPECT_FALSE(textures().hasFrame("run_2.png"));
    // With the later sheet removed, the name falls back to the frame of the earlier one, which is
    // white.
    put<Picture>(scene(), {.file = "run_1.png"});
    EXPECT_EQ(at(1, 1), WHITE);
}

class SharpScreen : public PictureTest {
protected:
    SharpScreen() : PictureTest({.frame = {1280, 200}}) {}
};

TEST_F(SharpScreen, AnUpdatedPictureWinsOverTheShippedOneOfDoubleSize) {
    writeImage("shipped/flag@2x.png", 8, 8, 0xff0000ff);
    writeImage("update/flag.png", 6, 6, 0xffff0000);
    // The order of the search paths outranks density: the shipped picture would measure 4 by 4
    // units, but the updated one of 6 by 6 is taken.
    files().setSearchPaths({files().writablePath() + "update/", files().writablePath() + "shipped/"});
    EXPECT_EQ(put<Picture>(scene(), {.file = "flag.png"})->size(), (Size{6, 6}));
}

TEST_F(SharpScreen, TakesDoubleSizePicturesAndStillCountsInDesignUnits) {
    writeSheet();
    // Only pixel column 9 is white. The frame begins at pixel 8, so the white is its second pixel,
    // half a design unit from its left edge.
    writeImage("sheet@2x.png", 32, 8, [](int x, int) { return x == 9 ? 0xffffffff : 0xff0000ff; });
    textures().addSheet("sheet");
    const auto picture =
        put<Picture>(scene(), {.file = "run_2.png", .insets = Rect{1, 1, 2, 2}, .anchor = BOTTOM_LEFT});
    EXPECT_EQ(picture->size(), (Size{4, 4}));
    // Stretching leaves the one-unit borders alone, so the white column stays at 0.5 and is
    // neither widened nor moved.
    picture->setSize({50, 50});
    EXPECT_THAT((std::array{at(0, 9), at(0.5, 9), at(1, 9), at(49.5, 9), at(50, 9)}),
                ElementsAre(BLUE, WHITE, BLUE, BLUE, BLACK));
    EXPECT_EQ(Textures({.pixelScale = 1}).find("sheet.png")->texture->density(), 1);
}

class Queue : public EngineTest {
protected:
    void start(double pause) {
        queue->start(
            pause,
            [this](int current, int total) { heard += std::to_string(current) + "/" + std::to_string(total) + " "; },
            [this] { heard += "done"; });
    }

    // Optional so that a test can destroy the queue from inside one of its callbacks.
    std::optional<LoadQueue> queue{std::in_place};
    String heard;
    Callback held;
};

TEST_F(Queue, RunsOneStepAtATimeAndCountsEachOnce) {
    // Reports its end twice but is counted once; otherwise the next step would be passed over
    // while still running.
    queue->add([](const Callback& finished) { finished(), finished(); });
    queue->add([this](Callback finished) { held = std::move(finished); });
    queue->add([](const Callback&) { throw Error("broken"); });
    start(0.1);
    step(2);
    // Two frames are shorter than the pause of 0.1, so no progress is reported yet.
    EXPECT_EQ(heard, "");
    wait(1);
    // However long the wait, the queue stands still until the held callback is called.
    EXPECT_EQ(heard, "1/3 ");
    held();
    wait(0.2);
    // The step that throws counts as finished, so one failure can't block the rest.
    EXPECT_EQ(heard, "1/3 2/3 3/3 done");
    EXPECT_THAT(takeErrors(), ElementsAre(HasSubstr("broken")));
    EXPECT_FALSE(queue->running());
}

TEST_F(Queue, WithoutStepsIsDoneInTheNextFrame) {
    start(0);
    step(2);
    EXPECT_EQ(heard, "done");
}

TEST_F(Queue, CallsNothingAfterCancelOrItsEnd) {
    queue->add([this](Callback finished) { held = std::move(finished); });
    start(0);
    step();
    queue->cancel();
    // A step reporting its end after cancel() must have no effect, also on the run started next.
    held();

    queue->add([](const Callback& finished) { finished(); });
    queue->start(
        0, [this](int, int) { queue.reset(); }, [this] { heard += "done"; });
    step(3);
    EXPECT_FALSE(queue);
    EXPECT_EQ(heard, "");
}

}  // namespace
}  // namespace ovri
