#include "engine/text.h"

#include "engine/files.h"
#include "engine/font.h"
#include "engine/glyphs.h"
#include "engine/picture.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

constexpr Colour RED = rgb(0xff0000), GREEN = rgb(0x00ff00), BLUE = rgb(0x0000ff);

class LabelTest : public EngineTest {
protected:
    LabelTest() : EngineTest({.frame = {640, 200}}) {}

    /// The pixels of a row of the screen.
    std::vector<Colour> row(double y, int from, int to) {
        std::vector<Colour> pixels;
        for (int x = from; x < to; ++x) pixels.push_back(engine().colourAt({x + 0.5, y}));
        return pixels;
    }
};

TEST_F(LabelTest, IsMeasuredAtOnce) {
    const auto label = placed<Label>({.text = "坦克\n直升机"});
    EXPECT_EQ(label->size(), (Size{60, 2 * lineHeight(20)}));
    label->setSize({40, 0});
    EXPECT_EQ(label->size(), (Size{40, 3 * lineHeight(20)}));
    label->setSize({});
    label->setFontSize(30);
    label->setText("坦克");
    EXPECT_EQ(label->size(), (Size{60, lineHeight(30)}));
    label->setText("");
    EXPECT_EQ(label->size(), Size{});
}

TEST_F(LabelTest, BreaksLinesWhereAReaderExpects) {
    struct Case {
        const char* text;
        const char* asWideAs;
        std::u32string_view rows;
    };
    const Case cases[] = {
        {"一二三四五", "一二三", U"一二三|四五"},
        {"一二三，四", "一二三", U"一二|三，四"},
        {"一二（三）", "一二三", U"一二|（三）"},
        {"一二12345", "一二三四", U"一二|12345"},
        {"tank and   ship", "tank and", U"tank and|ship"},
        {"tank and ship", "tank and sh", U"tank and|ship"},
        {"mmmmmmm", "mmm", U"mmm|mmm|m"},
        {"。。。", "一二", U"。。|。"},
        {"一二", "i", U"一|二"},
        {"一\n\n二\n", "一二三", U"一||二|"},
    };
    for (const auto& [text, asWideAs, expected] : cases) {
        const Typeset typeset(text, 21, textWidth(asWideAs, 21));
        std::u32string rows;
        for (const auto& each : typeset.rows()) {
            rows += U'|';
            for (const auto& letter : typeset.letters(each)) rows += letter.code;
        }
        EXPECT_EQ(rows.substr(1), expected) << text;
    }
}

TEST_F(LabelTest, DrawsShadowOutlineAndFaceInThisOrder) {
    put<Label>(scene(), {.text = "丨",
                         .size = 100,
                         .colour = RED,
                         .outline = Outline{GREEN, 3},
                         .shadow = Shadow{BLUE, {5, 0}},
                         .x = 100,
                         .y = 100});
    auto pixels = row(100, 80, 125);
    std::erase_if(pixels, [](Colour each) { return each != RED && each != GREEN && each != BLUE; });
    pixels.erase(std::unique(pixels.begin(), pixels.end()), pixels.end());
    EXPECT_THAT(pixels, testing::ElementsAre(GREEN, RED, GREEN, BLUE));
}

TEST_F(LabelTest, AlignsInItsBoxAndLeavesOutLinesBeyondIt) {
    put<Label>(scene(), {.text = "■",
                         .align = Align::Right,
                         .verticalAlign = VerticalAlign::Bottom,
                         .width = 200,
                         .height = 100,
                         .anchor = BOTTOM_LEFT});
    const auto label = put<Label>(scene(), {.text = "■", .width = 200, .height = 100, .anchor = BOTTOM_LEFT});
    const double half = label->fontSize() / 2;
    const double inset = textWidth("■", 20) / 2;
    EXPECT_EQ(engine().colourAt({200 - inset, half}), WHITE);
    EXPECT_EQ(engine().colourAt({inset, 100 - half - 3}), WHITE);

    label->setY(50);
    label->setText("■\n■");
    label->setSize({200, lineHeight(20)});
    EXPECT_EQ(engine().colourAt({inset, 50 + half}), WHITE);
    EXPECT_NE(engine().colourAt({inset, 50 + half - lineHeight(20)}), WHITE);
}

TEST_F(LabelTest, LooksTheSameBetweenPixelsAndAfterAZoom) {
    const auto label = put<Label>(scene(), {.text = "攻击 Lv.12", .size = 30, .x = 10, .y = 80, .anchor = BOTTOM_LEFT});
    const auto crisp = row(95.5, 0, 160);
    label->setPosition({10.4, 80.3});
    EXPECT_EQ(row(95.5, 0, 160), crisp);

    label->setFontSize(20);
    label->setScale(1.5);
    while (engine().draw()) step();
    EXPECT_EQ(row(95.5, 0, 160), crisp);
}

TEST_F(LabelTest, NoTextOrSizeMakesItFail) {
    const String texts[] = {"\xff\xe4\xb8😀\x01\u202e", String(100'000, 'm'), String(100'000, '\n'), String(3, '\0')};
    for (const String& text : texts) {
        for (const double size : {-5.0, 0.0, 0.1, 20.0, 1e6}) {
            const auto label = put<Label>(
                scene(), {.text = text, .size = size, .outline = Outline{BLACK, 1e3}, .y = 100, .width = 300});
            engine().draw();
            label->setScale(0);
            engine().draw();
            label->remove();
        }
    }
}

TEST_F(LabelTest, AFullAtlasStartsAfreshWithoutSpoilingTheFrame) {
    put<Label>(scene(), {.text = "■", .x = 20, .y = 20});
    put<Label>(scene(), {.text = "■", .x = 60, .y = 20, .z = 1});
    for (int size = 150; size < 200; ++size) {
        for (const char* text : {"坦", "克", "飞", "机"})
            put<Label>(scene(), {.text = text, .size = 1.0 * size, .x = 400, .y = 100});
    }
    EXPECT_EQ(engine().colourAt({20, 20}), WHITE);
    EXPECT_EQ(engine().colourAt({60, 20}), WHITE);
    EXPECT_EQ(glyphAtlas().texture().width(), 2048);
}

TEST_F(LabelTest, ADamagedFontIsOneLogLineAndBoxes) {
    files().write("fonts/arial.ttf", "no font");
    files().setSearchPaths({files().writablePath()});
    const auto label = put<Label>(scene(), {.text = "坦克", .x = 50, .y = 50});
    EXPECT_GT(label->width(), 20);
    EXPECT_THAT(row(50, 30, 70), testing::Contains(WHITE));
    EXPECT_THAT(takeLog(), testing::ElementsAre(testing::HasSubstr("fonts/arial.ttf")));
}

TEST_F(LabelTest, ADamagedFontGivesWayToTheOneThatItShadows) {
    const double width = put<Label>(scene(), {.text = "ijk"})->width();
    const String whole = files().read("fonts/arial.ttf").value();
    for (const String& damaged : {String("no font"), whole.substr(0, whole.size() / 2)}) {
        files().write("fonts/arial.ttf", damaged);
        files().setSearchPaths({files().writablePath(), "res/"});
        font() = {};
        EXPECT_EQ(put<Label>(scene(), {.text = "ijk"})->width(), width);
        EXPECT_THAT(takeLog(), testing::ElementsAre(testing::HasSubstr("fonts/arial.ttf")));
    }
}

}  // namespace
}  // namespace ovri
