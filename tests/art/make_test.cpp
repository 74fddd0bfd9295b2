/*
 * Runs the real art pipeline as a command in a temporary project and inspects the files it leaves.
 * The fixture supplies a tiny producer whose `list` file decides which coloured pictures are
 * drawn; a test edits `list` or `missing`, runs art/make and reads sheets, single pictures and
 * messages back. `said` holds the output of the last command, and `row` runs a command too, so it
 * overwrites what the make said. Runs within a test share one folder, which is how rebuilds are
 * tested.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "tests/support/TempFolder.h"

namespace ovri {
namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;

/// Draws each line `NAME WIDTH HEIGHT COLOUR` of its list, and says that it ran.
constexpr const char* PRODUCER = R"(#!/usr/bin/python3
import pathlib, shutil, sys
from PIL import Image
out, scale = pathlib.Path(sys.argv[1]), int(sys.argv[3])
print("producer ran")
shutil.rmtree(out)
for name, width, height, colour in map(str.split, open(pathlib.Path(__file__).with_name("list"))):
    (out / name).parent.mkdir(parents=True, exist_ok=True)
    Image.new("RGB", (int(width) * scale, int(height) * scale), colour).save(out / name)
)";

/// A project of its own with the real pipeline and one small producer.
class ArtMake : public testing::Test {
protected:
    // The producer is written first, which also creates art/, the folder that the copies go into.
    ArtMake() {
        write("art/paint/make", PRODUCER);
        fs::permissions(at("art/paint/make"), fs::perms::owner_all);
        fs::copy(ART_FOLDER "/make", at("art/make"));
        fs::copy(ART_FOLDER "/pipeline", at("art/pipeline"));
        write("art/sheets", "ui/ui common/*.png\n");
        write("art/paint/list", "common/a.png 4 6 red\ncommon/b.png 3 2 blue\nimage/c.png 5 5 lime\n");
    }

    // The name is appended as it stands, so the folder's path must end in a slash.
    fs::path at(const String& name) const { return _folder.path() + name; }
    bool made(const String& name) const { return fs::exists(at("build/content/res/" + name)); }

    void write(const String& name, const String& text) const {
        fs::create_directories(at(name).parent_path());
        std::ofstream(at(name)) << text;
    }

    // A file that cannot be opened reads as an empty string, the same as an empty one.
    String read(const String& name) const { return (std::ostringstream() << std::ifstream(at(name)).rdbuf()).str(); }

    bool run(const String& command) {
        const int status = std::system(("cd '" + _folder.path() + "' && " + command + " >said 2>&1").c_str());
        said = read("said");
        return status == 0;
    }

    /// The first letters of the colours along one row of a picture, "." where it is clear.
    String row(const String& name, int y) {
        // The first channel at 255 picks the letter, so this works for pure red, lime and blue and
        // raises an error for a colour without a full channel. The error text then lands in `said`
        // and fails the comparison.
        write("row.py",
              "import sys; from PIL import Image; p = Image.open(sys.argv[1]).convert('RGBA')\n"
              "dots = [p.getpixel((x, int(sys.argv[2]))) for x in range(p.width)]\n"
              "print(''.join('rgb'[d.index(255)] if d[3] else '.' for d in dots), end='')");
        run("/usr/bin/python3 row.py build/content/res/" + name + " " + std::to_string(y));
        return said;
    }

    String said;

private:
    TempFolder _folder;
};

TEST_F(ArtMake, PacksFramesWithTheirEdgesAndCopiesTheRest) {
    write("res/config/Table.json", "[]");
    ASSERT_TRUE(run("art/make --double")) << said;
    // Each frame gets a border of one pixel in its own colour. a.png starts at 1 and is 4 wide, so
    // its border ends at 5; b.png has its border at 6 and starts at 7.
    EXPECT_EQ(read("build/content/res/ui/ui_0.plist"), "common/a.png 1 1 4 6\ncommon/b.png 7 1 3 2\n");
    EXPECT_EQ(row("ui/ui_0.png", 0), "rrrrrrbbbbb");
    // With its border b.png covers rows 0 to 3, so row 4 is clear there.
    EXPECT_EQ(row("ui/ui_0.png", 4), "rrrrrr.....");
    EXPECT_EQ(row("ui/ui_0@2x.png", 7), "rrrrrrrrrrrrbbbbbbbbbb");
    EXPECT_EQ(row("image/c@2x.png", 0), "gggggggggg");
    EXPECT_FALSE(made("common/a.png"));
    EXPECT_TRUE(made("fonts/arial.ttf"));
    EXPECT_EQ(read("build/content/res/config/Table.json"), "[]");

    // Left behind, the double-size pictures would hide every later change on a sharp screen.
    ASSERT_TRUE(run("art/make")) << said;
    EXPECT_FALSE(made("ui/ui_0@2x.png"));
    EXPECT_FALSE(made("image/c@2x.png"));
}

TEST_F(ArtMake, OnlyEqualFramesShareAPlace) {
    write("art/paint/list", "common/a.png 2 2 red\ncommon/b.png 2 2 blue\ncommon/c.png 2 2 red\n");
    ASSERT_TRUE(run("art/make")) << said;
    // c.png equals a.png and points at the same place; b.png starts at 1 + 2 + 1 + 1 = 5.
    EXPECT_EQ(read("build/content/res/ui/ui_0.plist"),
              "common/a.png 1 1 2 2\ncommon/b.png 5 1 2 2\ncommon/c.png 1 1 2 2\n");
    EXPECT_EQ(row("ui/ui_0.png", 1), "rrrrbbbb");
}

TEST_F(ArtMake, FollowsChangesAndOnlyChanges) {
    ASSERT_TRUE(run("art/make")) << said;
    write("art/missing", "image/d.png 20 20\n");
    ASSERT_TRUE(run("art/make")) << said;
    // Not even "producer ran" is printed: a change in `missing` does not draw the pictures again.
    EXPECT_EQ(said, "");
    EXPECT_TRUE(made("image/d.png"));

    write("art/paint/list", "common/a.png 4 6 blue\ncommon/b.png 3 2 red\nimage/d.jpg 5 5 lime\n");
    ASSERT_TRUE(run("art/make")) << said;
    // image/d.jpg settles the entry for image/d.png despite its other ending, and the run still
    // succeeds.
    EXPECT_THAT(said, HasSubstr("missing:1: image/d.png is finished"));
    EXPECT_EQ(row("ui/ui_0.png", 0), "bbbbbbrrrrr");
    EXPECT_FALSE(made("image/c.png"));
    EXPECT_FALSE(made("image/d.png"));
    EXPECT_TRUE(made("image/d.jpg"));
}

TEST_F(ArtMake, StandInFramesJoinTheirSheetAndAFullSheetOverflows) {
    // 2046 and two border pixels make 2048, a full sheet, so the other frames move on to ui_1. One
    // pixel more fits nowhere, which the next test uses as a fault.
    write("art/missing", "common/wall.png 2046 2046\nmovie/film.sheet/shot_0.png 8 9\n");
    ASSERT_TRUE(run("art/make")) << said;
    EXPECT_EQ(read("build/content/res/ui/ui_0.plist"), "common/wall.png 1 1 2046 2046\n");
    EXPECT_THAT(read("build/content/res/ui/ui_1.plist"), HasSubstr("common/a.png"));
    EXPECT_EQ(read("build/content/res/movie/film.plist"), "shot_0.png 1 1 8 9\n");
}

TEST_F(ArtMake, AFaultFailsEveryRunUntilItIsMended) {
    const struct {
        String file, text, message;
    } faults[] = {
        {"art/missing", "image/d.png 20\n", "missing:1: expected NAME WIDTH HEIGHT"},
        {"art/missing", "common/wide.png 2047 1\n", "no room for common/wide.png"},
        {"art/paint/list", "nonsense\n", "paint failed"},
    };
    // The second run must fail as well: a failed run may not count as done. Restoring the old text
    // has to be enough to make it succeed again.
    for (const auto& [file, text, message] : faults) {
        const String sound = read(file);
        write(file, text);
        EXPECT_FALSE(run("art/make")) << text;
        EXPECT_FALSE(run("art/make")) << text;
        EXPECT_THAT(said, HasSubstr(message));
        write(file, sound);
        EXPECT_TRUE(run("art/make")) << said;
    }
}

}  // namespace
}  // namespace ovri
