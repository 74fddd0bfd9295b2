/*
 * Draws small pictures with the engine and checks the pixels that come out: turns, mirrors, tiles,
 * nine-slices, filters, clips, gradients, lines, sweeps and canvases. Tests write their images
 * first, put nodes into the scene and then either probe single points with at() or count the whole
 * screen by colour with census(). Many expected values are exact counts, since a gap, an overlap
 * or a blurred edge shows at once as a wrong number or an extra colour. Upright and turned
 * pictures are often tried side by side, as both must give the same result. The last large test
 * compares a renderer that repaints changes with one that starts afresh.
 */
#include "engine/load.h"
#include "engine/loop.h"
#include "engine/painter.h"
#include "engine/softrenderer.h"
#include "engine/texture.h"
#include "tests/engine/PictureTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Pictures : public PictureTest {
protected:
    Pictures() : PictureTest({.frame = {640, 200}}) { writeQuarters("quarters.png", 20); }

    /// The colours 5 away from (100, 100): upper left, upper right, lower left, lower right.
    static std::vector<Colour> quarters() { return {at(95, 105), at(105, 105), at(95, 95), at(105, 95)}; }

    /// Every colour on the screen, with the number of its pixels.
    static std::map<Pixel, int> census() {
        const String file = files().writablePath() + "shot.png";
        EXPECT_TRUE(engine().shot(file));
        std::map<Pixel, int> counts;
        // The bitmap is declared in the loop itself, so it lives as long as its pixels are being
        // read. The mask drops the alpha byte.
        for (const Bitmap shot = decodeImage(file).value(); const Pixel pixel : shot.pixels) ++counts[pixel & 0xffffff];
        // Black is the empty screen. A picture's own black pixels go uncounted as well, so tests
        // that count avoid black.
        counts.erase(0);
        return counts;
    }
};

TEST_F(Pictures, TurnsAndMirrorsPutEachCornerWhereItBelongs) {
    // The expected colours are listed in the order of quarters(). Turning by 80 instead of 90
    // degrees leaves each probe in the same quarter but makes the edges slanting. The flip comes
    // before the turn. A skew of 60 degrees shifts the upper probes by 5 * 1.73 = 8.7, so the
    // upper left one misses the picture and the upper right one falls on red.
    const struct {
        const char* name;
        std::function<void(Picture&)> change;
        std::vector<Colour> expected;
    } cases[] = {
        {"as it is", [](Picture&) {}, {RED, GREEN, BLUE, WHITE}},
        {"flipX", [](Picture& p) { p.setFlipX(true); }, {GREEN, RED, WHITE, BLUE}},
        {"flipY", [](Picture& p) { p.setFlipY(true); }, {BLUE, WHITE, RED, GREEN}},
        {"negative scale", [](Picture& p) { p.setScale(-1.7, 1.3); }, {GREEN, RED, WHITE, BLUE}},
        {"clockwise", [](Picture& p) { p.setRotation(80); }, {BLUE, RED, WHITE, GREEN}},
        {"flipped, turned", [](Picture& p) { p.setFlipX(true), p.setRotation(80); }, {WHITE, GREEN, BLUE, RED}},
        {"skewed", [](Picture& p) { p.setSkew(60, 0); }, {BLACK, RED, WHITE, BLACK}},
    };
    for (const auto& [name, change, expected] : cases) {
        const auto picture = put<Picture>(scene(), {.file = "quarters.png", .x = 100, .y = 100});
        change(*picture);
        EXPECT_EQ(quarters(), expected) << name;
        picture->remove();
    }
}

TEST_F(Pictures, UnscaledOnesAreCrispAnywhereAndScaledOnesSmooth) {
    const auto picture = put<Picture>(scene(), {.file = "quarters.png"});
    for (const Point place : {Point{100.5, 100.5}, {100.3, 50.8}, {99.501, 99.499}}) {
        picture->setPosition(place);
        picture->setFlipX(place.y < 60);
        // Four quarters of 10 by 10 and no fifth colour: a picture drawn at its own size is moved
        // to whole pixels instead of being blended, also when mirrored.
        EXPECT_EQ(census(), (std::map<Pixel, int>{{0xff0000, 100}, {0x00ff00, 100}, {0x0000ff, 100}, {0xffffff, 100}}));
    }
    picture->setPosition({100.5, 100});
    picture->setScale(4);
    // The centre of pixel 100 is at 100.5, right on the border of red and green, so smoothing
    // mixes them half and half.
    EXPECT_THAT(at(100, 120), looksLike(rgb(0x808000)));
}

TEST_F(Pictures, TilesAndSlicesMeetWithoutGapOrOverlapAtAnyZoom) {
    // Half transparent white gives 0x808080 on black. Where two tiles overlapped the result would
    // be brighter, a second colour in the census; a gap would lower the count.
    writeImage("veil.png", 9, 9, 0x80ffffff);
    const auto map = put<Node>(scene(), {.x = 320.5, .y = 100.5});
    for (int i = 0; i < 16; ++i) put<Picture>(map, {.file = "veil.png", .x = i % 4 * 9.0, .y = i / 4 * 9.0});
    // Joins the tiles on their left: it ends at -4.5, where the first column begins, and has their
    // height. Together they are 36.5 + 36 = 72.5 wide and 36 high.
    put<Picture>(map, {.file = "veil.png",
                       .stretch = true,
                       .x = -4.5,
                       .y = 13.5,
                       .width = 36.5,
                       .height = 36,
                       .anchor = CENTER_RIGHT});
    // Point serves as a pair here: x is the zoom, y the rotation in degrees.
    for (const auto& [zoom, degrees] : {Point{1, 0}, {0.5, 0}, {0.77, 0}, {1.5, 0}, {2.33, 0}, {1.21, 33}}) {
        map->setScale(zoom);
        map->setRotation(degrees);
        const auto colours = census();
        ASSERT_THAT(colours, ElementsAre(testing::Key(0x808080))) << zoom;
        if (degrees != 0) {
            // Slanting edges have no simple exact count, so the area is compared, with 10 pixels
            // to spare.
            EXPECT_NEAR(colours.begin()->second, 72.5 * 36 * zoom * zoom, 10);
            continue;
        }
        const Rect box = map->worldBox();
        // Counts the pixels whose centres lie between the edges, the lower edge included. At zoom
        // 1 the box runs from 279.5 to 352, which gives 352 - 279 = 73 columns.
        const auto pixels = [](double from, double to) { return std::ceil(to - 0.5) - std::ceil(from - 0.5); };
        // Heights are turned round because pixel rows count from the top. This decides which side
        // wins when an edge falls exactly on a pixel centre.
        EXPECT_EQ(colours.begin()->second, pixels(box.x, box.right()) * pixels(200 - box.top(), 200 - box.y)) << zoom;
    }
}

TEST_F(Pictures, SmoothingDragsInNeitherNeighbourFramesNorTransparentColour) {
    writeSheet();
    textures().addSheet("sheet");
    // The right pixel is fully transparent but has red in its colour bytes, which must not show
    // when it is smoothed with the green one.
    writeImage("half.png", 2, 1, [](int x, int) { return x ? 0x00ff0000 : 0xff00ff00; });
    put<Picture>(scene(), {.file = "#run_2.png", .scale = 10, .x = 100, .y = 100})->setRotation(10);
    put<Picture>(scene(), {.file = "half.png", .scale = 10, .x = 200, .y = 100});
    const auto colours = census();
    // Several shades prove that smoothing took place; without it the check below would pass for
    // the wrong reason.
    EXPECT_GT(colours.size(), 5);
    for (const auto& [pixel, count] : colours) EXPECT_EQ(pixel & 0xff00ff, 0);
}

TEST_F(Pictures, NineSliceKeepsItsCornersAndShrinksThemWhenItMust) {
    // The insets count from the upper left: 2 red rows above, 6 blue below, 1 white column left.
    writeImage("box.png", 10, 10, [](int x, int y) {
        return x < 1 ? 0xffffffff : y < 2 ? 0xffff0000 : y < 4 ? 0xff00ff00 : 0xff0000ff;
    });
    const auto box = put<Picture>(
        scene(), {.file = "box.png", .insets = Rect{1, 2, 5, 2}, .width = 101, .height = 50, .anchor = BOTTOM_LEFT});
    // The middle starts 1 from the left and 2 from the top, which leaves 6 below. So white fills 1
    // * 50, red 2 * 100, blue 6 * 100, and green takes the remaining 42 rows.
    EXPECT_EQ(census(), (std::map<Pixel, int>{{0xffffff, 50}, {0xff0000, 200}, {0x00ff00, 4200}, {0x0000ff, 600}}));
    EXPECT_EQ(at(50, 49), RED);

    // Upper and lower edge need 2 + 6 = 8 rows but get 4, so both shrink by half to 1 and 3, and
    // nothing is left for green.
    box->setSize({101, 4});
    EXPECT_EQ(census(), (std::map<Pixel, int>{{0xffffff, 4}, {0xff0000, 100}, {0x0000ff, 300}}));
}

TEST_F(Pictures, ANineSliceKeepsItsBoxWhateverItsInsets) {
    writeImage("box.png", 10, 10, 0xffffffff);
    // These insets reach beyond the picture on several sides. The box must still be filled from
    // row 0 to row 3, and row 4 stay empty.
    put<Picture>(scene(),
                 {.file = "box.png", .insets = Rect{-5, 30, 500, 0}, .width = 101, .height = 4, .anchor = BOTTOM_LEFT});
    EXPECT_EQ(at(50, 4), BLACK);
    EXPECT_NE(at(50, 1), BLACK);
}

TEST_F(Pictures, ANewPictureKeepsOnlyTheSetSidesOfANineSlice) {
    writeImage("small.png", 6, 8, 0xffffffff);
    const auto plain = put<Picture>(scene(), {.file = "quarters.png", .width = 50, .anchor = BOTTOM_LEFT});
    EXPECT_EQ(plain->size(), (Size{50, 20}));
    // Without stretch a width enlarges the box but not the picture, which stays 20 wide and does
    // not reach 25.
    EXPECT_EQ(at(25, 5), BLACK);
    const auto wide = put<Picture>(scene(), {.file = "quarters.png", .stretch = true, .width = 50});
    const auto emptyBar = put<Picture>(scene(), {.file = "quarters.png", .stretch = true});
    // A side set to 0 counts as set. Taking 0 for "not set" would give this bar the new picture's
    // width below.
    emptyBar->setSize({0, 12});
    for (const auto& picture : {plain, wide, emptyBar}) picture->setPicture("small.png");
    EXPECT_EQ(plain->size(), (Size{6, 8}));
    EXPECT_EQ(wide->size(), (Size{50, 8}));
    EXPECT_EQ(emptyBar->size(), (Size{0, 12}));
}

TEST_F(Pictures, FiltersAndBlendsGiveTheirColours) {
    writeImage("brown.png", 9, 9, 0xff804020);
    put<ColourLayer>(scene(), {.colour = rgb(0x202020)});
    // The picture is 0x804020 on 0x202020. A tint multiplies each channel: 2.5 turns 0x80, 0x40,
    // 0x20 into 320, 160, 80, and the first is clamped to 255. A factor of 9 counts as 4, so blue
    // becomes 0x80. Half opaque gives the mean of both colours; adding puts half the picture on
    // top of the background, so red is 0x20 + 0x40.
    const struct {
        const char* name;
        std::function<void(Picture&)> change;
        UInt32 expected;
    } cases[] = {
        {"gray", [](Picture& p) { setGray(p, true); }, 0x4f4f4f},
        {"darker", [](Picture& p) { setTint(p, 0.5); }, 0x402010},
        {"brighter, clamped", [](Picture& p) { setTint(p, 2.5); }, 0xffa050},
        {"at most 4", [](Picture& p) { setTint(p, 0, 1, 9); }, 0x004080},
        {"one filter at a time", [](Picture& p) { setGray(p, true), setTint(p, 0.5); }, 0x402010},
        {"taken off", [](Picture& p) { setTint(p, 2), setTint(p, 1); }, 0x804020},
        {"colour", [](Picture& p) { p.setColour(GREEN); }, 0x004000},
        {"half opaque", [](Picture& p) { p.setOpacity(127.5); }, 0x503020},
        {"added", [](Picture& p) { p.setOpacity(127.5), p.setBlend(Blend::Add); }, 0x604030},
    };
    for (const auto& [name, change, expected] : cases) {
        const auto picture = put<Picture>(scene(), {.file = "brown.png", .x = 100, .y = 100});
        // Paints the unchanged picture first, so that the draw below has nothing but the change to
        // notice.
        engine().draw();
        change(*picture);
        EXPECT_TRUE(engine().draw()) << name;
        // Look and filter belong to the node, so they have to survive an exchange of its picture.
        picture->setPicture("quarters.png");
        picture->setPicture("brown.png");
        for (const double degrees : {0, 20}) {
            picture->setRotation(degrees);
            EXPECT_THAT(at(100, 100), looksLike(rgb(expected))) << name;
        }
        picture->remove();
    }
}

TEST_F(Pictures, GrayReachesDescendantsUnlessToldOtherwise) {
    const auto parent = put<Picture>(scene());
    // A plain Node stands between the two pictures, and the filter has to pass through it.
    const auto child = put<Picture>(put<Node>(parent));
    setGray(parent, true, {.children = false});
    EXPECT_TRUE(parent->gray() && !child->gray());
    setGray(parent, true);
    EXPECT_TRUE(child->gray());
}

TEST_F(Pictures, ClipsNestAndCutUprightAndTurnedAlike) {
    const auto outer = put<Node>(scene(), {.x = 100, .y = 100});
    outer->setClip(Rect{-7, 2, 40, 40});
    const auto inner = put<Node>(outer);
    inner->setClip(Rect{-40, -40, 38, 45});
    const auto picture = put<Picture>(inner, {.file = "quarters.png"});
    put<ColourLayer>(outer, {.colour = BLUE, .x = 30, .y = 40});
    for (const double degrees : {0, 3}) {
        picture->setRotation(degrees);
        // Across, the outer clip starts at 93 and the inner ends at 98; upwards they leave 102 to
        // 105, so 5 * 3 pixels of the red quarter remain. The blue layer lies under the outer clip
        // alone, which ends at (133, 142), 3 by 2 beyond the layer's corner.
        EXPECT_EQ(census(), (std::map<Pixel, int>{{0xff0000, 5 * 3}, {0x0000ff, 3 * 2}}));
    }
}

TEST_F(Pictures, WhatCannotBeSeenIsNeverDecodedAndAbsurdPlacesDoNoHarm) {
    const auto clipped = put<Node>(scene());
    clipped->setClip(Rect{0, 0, 10, 10});
    put<Picture>(clipped, {.file = "quarters.png", .x = 100, .y = 100})->setRotation(20);
    // At -11 the upright picture ends at -1, just off the screen.
    for (const double x : {-11.0, 1e300, std::nan("")}) {
        put<Picture>(scene(), {.file = "quarters.png", .x = x});
        // Turned by 45 degrees it reaches 14.1 from its centre, so it needs twice the distance to
        // stay outside.
        put<Picture>(scene(), {.file = "quarters.png", .x = 2 * x})->setRotation(45);
    }
    put<Picture>(scene(), {.file = "quarters.png", .scale = 0, .x = 50, .y = 50});
    EXPECT_TRUE(census().empty());
    // The texture is known, but its pixels have not been read: drawing must sort out hidden
    // pictures before it loads them.
    EXPECT_FALSE(textures().find("quarters.png")->texture->loaded());
}

TEST_F(Pictures, GradientRunsAlongItsVector) {
    const auto down = put<GradientLayer>(scene(), {.from = RED, .to = BLUE});
    EXPECT_THAT(at(300, 199), looksLike(RED));
    EXPECT_THAT(at(20, 100), looksLike(rgb(0x80007f)));
    down->remove();
    put<GradientLayer>(scene(), {.from = WHITE, .to = WHITE, .toOpacity = 0, .along = {1, 0}});
    // A quarter of the way along the 640 the opacity has fallen to three quarters, and 0.75 * 255
    // = 191 = 0xbf on black.
    EXPECT_THAT(at(160, 30), looksLike(rgb(0xbfbfbf)));
    EXPECT_THAT(at(639, 150), looksLike(BLACK));
}

TEST_F(Pictures, LinesHaveTheirThicknessAndHairlinesNeverVanish) {
    put<Line>(scene(), {.to = {-50, 0}, .thickness = 0.3, .colour = RED, .x = 100, .y = 20});
    put<Line>(scene(), {.to = {0, -10}, .thickness = 3, .colour = GREEN, .x = 200, .y = 20});
    put<Line>(scene(), {.from = {10, 10}, .to = {70, 90}, .thickness = 4, .colour = BLUE, .x = 300});
    auto colours = census();
    // A thickness of 0.3 is drawn one pixel wide, so a length of 50 gives 50 pixels.
    EXPECT_EQ(colours[0xff0000], 50);
    EXPECT_EQ(colours[0x00ff00], 30);
    // The line goes 60 across and 80 up, so it is 100 long and covers about 100 * 4 pixels.
    EXPECT_NEAR(colours[0x0000ff], 400, 8);
    EXPECT_EQ(at(340, 50), BLUE);
}

TEST_F(Pictures, SweepUncoversFromTwelveOClock) {
    // Clockwise, the probes lie at 12.5, 37.5, 62.5 and 87.5 percent, starting at the upper right,
    // so 30 uncovers one and 70 three. In reverse the count starts at the upper left. More than
    // 100 means the whole picture.
    const struct {
        bool reverse;
        double percent;
        std::vector<Colour> expected;
    } cases[] = {{false, 0, {BLACK, BLACK, BLACK, BLACK}},
                 {false, 30, {BLACK, GREEN, BLACK, BLACK}},
                 {false, 70, {BLACK, GREEN, BLUE, WHITE}},
                 {true, 45, {RED, BLACK, BLUE, BLACK}},
                 {true, 250, {RED, GREEN, BLUE, WHITE}}};
    for (const auto& [reverse, percent, expected] : cases) {
        const auto sweep =
            put<Sweep>(scene(), {.file = "quarters.png", .reverse = reverse, .percent = percent, .x = 100, .y = 100});
        EXPECT_EQ(quarters(), expected) << percent;
        sweep->remove();
    }
}

TEST_F(Pictures, CanvasIsErasedByAlphaAndFilledAnew) {
    writeImage("hole.png", 8, 8, [](int, int y) { return y < 4 ? 0xff000000 : 0x80000000; });
    put<ColourLayer>(scene(), {.colour = WHITE});
    // Positions and colours must come out the same when the canvas keeps half the resolution.
    for (const bool halfSize : {false, true}) {
        const auto canvas = put<Canvas>(scene(), {.halfSize = halfSize, .x = 320, .y = 100});
        canvas->fill(BLACK, 200);
        // The point is the centre of the hole, which therefore spans -30 to 50 across and 30 to 70
        // upwards. 45 lies inside, 55 does not.
        canvas->erase("hole.png", {10, 50}, {80, 40});
        // Lies wholly outside the canvas and must leave it as it is.
        canvas->erase("hole.png", {-500, 900}, {80, 40});
        EXPECT_EQ(at(45, 65), WHITE);
        // Half the alpha takes half the cover away: about 100 of 200 is left, so white shines
        // through with 255 - 100 = 155 = 0x9b. Where nothing was erased, 255 - 200 = 55 = 0x37
        // remains.
        EXPECT_THAT(at(45, 35), looksLike(rgb(0x9b9b9b)));
        EXPECT_THAT(at(55, 65), looksLike(rgb(0x373737)));
        canvas->fill(BLACK, 255);
        EXPECT_EQ(at(45, 65), BLACK);
        canvas->remove();
    }
}

TEST_F(Pictures, SettingWhatIsAlreadySoDrawsNoFrame) {
    const auto picture = put<Picture>(scene(), {.file = "quarters.png"});
    EXPECT_TRUE(engine().draw());
    // Names the same picture as before, so it must not count as a change.
    picture->setPicture("#quarters.png");
    setGray(picture, false);
    picture->setFlipX(false);
    step();
    EXPECT_FALSE(engine().draw());
    picture->clearPicture();
    EXPECT_TRUE(engine().draw());
}

/// Only what has changed is painted, so whatever makes a difference has to be noticed.
TEST_F(Pictures, AFrameThatFollowsOthersLooksLikeOneDrawnAlone) {
    struct Shape {
        Ref<Texture> texture;
        Transform place;
        Ink ink;
    };
    constexpr PixelRect OUTPUT{0, 0, 300, 200};
    const auto canvas = std::make_shared<Texture>(30, 30);
    const auto chance = [](int oneIn) { return loop().random(1, oneIn) == 1; };
    // Mixes plain and awkward cases: half of the shapes on average are unscaled, a third slanted,
    // some translucent or gray, and some lie partly off the output.
    const auto anyShape = [&] {
        const double scale = chance(2) ? 1 : loop().random(1, 30) / 10.0, slant = chance(3) ? 0.7 : 0;
        return Shape{chance(3) ? canvas : textures().find("quarters.png")->texture,
                     {scale, slant, -slant, scale, 1.0 * loop().random(-20, 300), 1.0 * loop().random(-20, 200)},
                     {.opacity = chance(2) ? OPAQUE : 99, .filter = {.gray = chance(4)}}};
    };
    std::vector<Shape> shapes;
    // Draws the current shapes in a frame of their own and returns a copy of the pixels, which
    // stays valid when the renderer is used again.
    const auto drawnBy = [&](SoftRenderer& renderer) {
        renderer.begin(OUTPUT);
        Painter painter(renderer, {}, OUTPUT);
        for (const auto& [texture, place, ink] : shapes) {
            painter.drawTexture(*texture, texture->area(), {0, 0, 20, 20}, place, ink);
        }
        return renderer.read().pixels;
    };

    SoftRenderer lasting;
    for (int frame = 0; frame < 300; ++frame) {
        if (shapes.size() < 12) shapes.push_back(anyShape());
        if (chance(2)) shapes[loop().random(0, std::ssize(shapes) - 1)] = anyShape();
        if (chance(4)) std::swap(shapes.front(), shapes.back());
        // Changes the content of a texture that shapes already use. The shapes themselves stay
        // equal, so comparing them is not enough to notice it.
        if (chance(4)) canvas->edit({5, 5, 9, 9}).row(9)[9] = static_cast<UInt32>(loop().random(1, 255)) * 0x01010101u;
        const auto pixels = drawnBy(lasting);
        SoftRenderer fresh;
        // Compares with == instead of ASSERT_EQ, which would print both pixel lists on failure.
        // The fresh renderer has no earlier frame to build on and so paints everything.
        ASSERT_TRUE(pixels == drawnBy(fresh)) << "frame " << frame;
    }
    // Repeats the last frame unchanged, so nothing may be painted.
    drawnBy(lasting);
    EXPECT_TRUE(lasting.painted().empty());
}

TEST_F(Pictures, AShotThatCannotBeSavedSaysSo) {
    EXPECT_FALSE(engine().shot(files().writablePath() + "no/folder.png"));
    EXPECT_THAT(takeLog(), ElementsAre(HasSubstr("no/folder.png")));
}

}  // namespace
}  // namespace ovri
