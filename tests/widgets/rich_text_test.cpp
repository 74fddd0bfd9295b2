#include "engine/picture.h"
#include "tests/support/EngineTest.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr Colour RED = rgb(0xff0000), CREAM = rgb(0xfffbe5);

const std::vector<Ref<Node>>& piecesOf(const Ref<UIRichText>& rich) {
    return rich->children().front()->children();
}

/// The texts of the pieces, with "|" wherever the next one lies lower.
String rowsOf(const Ref<UIRichText>& rich) {
    String rows;
    double y = piecesOf(rich).front()->y();
    for (const auto& piece : piecesOf(rich)) {
        if (std::exchange(y, piece->y()) != piece->y()) rows += '|';
        const auto* label = dynamic_cast<Label*>(piece.get());
        rows += label ? label->text() : "@";
    }
    return rows;
}

RichHandler block(double width, double height, double scale = 1) {
    return [=] {
        auto node = placed<Node>({.width = width, .height = height, .anchor = CENTER});
        node->setScale(scale);
        return node;
    };
}

using RichTextTest = EngineTest;

TEST(ColourRuns, CutAStringAtEachMark) {
    using Runs = std::vector<std::pair<String, Colour>>;
    const std::pair<String, Runs> cases[] = {
        {"plain", {{"plain", WHITE}}},
        {"x#ff0000y#00Ff0az", {{"x", CREAM}, {"y", RED}, {"z", rgb(0x00ff0a)}}},
        {"#00ff00", {{"#00ff00", WHITE}}},
        {"x##1#ff0000y", {{"x", CREAM}, {"y", RED}}},
        {"x#12#", {{"x", CREAM}, {"#12", WHITE}, {"#", WHITE}}},
        {"#gg0000z", {{"z", RED}}},
        {"#1号坦克", {{"#1号坦克", WHITE}}},
    };
    for (const auto& [text, expected] : cases) {
        Runs runs;
        for (const RichElement& element : colourRuns(text, 20)) {
            runs.emplace_back(std::get<RichTextRun>(element).text, std::get<RichTextRun>(element).colour);
        }
        EXPECT_EQ(runs, expected) << text;
    }
}

TEST_F(RichTextTest, AStringHasItsOwnDefaultSizeAndPassesAGivenOneOn) {
    const auto rich = put<UIRichText>(scene(), {.text = "一#ff0000二"});
    EXPECT_EQ(rich->size(), (Size{44, lineHeight(22)}));
    EXPECT_EQ(rich->shownText(), "一二");
    rich->setText("一");
    EXPECT_EQ(rich->getRealWidth(), 20);
    rich->setString("一二三", 18).setText("一");
    EXPECT_EQ(rich->size(), (Size{18, lineHeight(18)}));
    EXPECT_EQ(rich->setString("一二").width(), 36);
    EXPECT_EQ(put<UIRichText>(scene(), {.size = 16})->setString("一").width(), 16);
}

TEST(ColourRuns, WhatAPlayerWroteColoursNothing) {
    std::vector<std::pair<String, Colour>> runs;
    const String text = verbatim("a#ff0000b") + coloured("#1", RED) + "胜" + coloured("", RED) + coloured("！", RED);
    for (const RichElement& element : colourRuns(text, 20, BLACK)) {
        runs.emplace_back(std::get<RichTextRun>(element).text, std::get<RichTextRun>(element).colour);
    }
    using testing::Pair;
    EXPECT_THAT(runs, ElementsAre(Pair("a#ff0000b", BLACK), Pair("#1", RED), Pair("胜", BLACK), Pair("！", RED)));
}

TEST_F(RichTextTest, WrapsCharacterByCharacter) {
    struct Case {
        std::vector<String> runs;
        String rows;
        int lines;
    };
    const Case cases[] = {
        {{"一二三四五六七"}, "一二三|四五六|七", 3},
        {{"ab\nc"}, "ab|c", 2},
        {{"ab\n"}, "ab", 2},
        {{"a\n\nb"}, "a||b", 3},
        {{"a", "\n", "b"}, "a|b", 2},
        {{"一二三1"}, "一二|三1", 2},
        {{"一二三12"}, "一二三|12", 2},
        {{"一二58金"}, "一二|58金", 2},
        {{"一二", "58", "金"}, "一二|58金", 2},
        {{"1234567金"}, "12345|67金", 2},
        {{"一二1K金"}, "一二|1K金", 2},
        {{"一二abc d"}, "一二|abc d", 2},
        {{"一二三。四"}, "一二|三。四", 2},
        {{"一二三】，四"}, "一二|三】，|四", 3},
        {{"一二（三四"}, "一二|（三四", 2},
        {{"一二三", "。四"}, "一二|三。四", 2},
        {{"一二", "三", "，"}, "一二|三，", 2},
        {{"一二三四", "。"}, "一二三|四。", 2},
        {{"一二三", "1"}, "一二三|1", 2},
        {{"一二三", "", "四五"}, "一二三|四五", 2},
        {{"一二😀😀é\xff"}, "一二😀|😀é\xff", 2},
    };
    const auto rich = put<UIRichText>(scene(), {.width = 60});
    for (const auto& [runs, rows, lines] : cases) {
        std::vector<RichElement> elements;
        for (const String& text : runs) elements.push_back(RichTextRun{text});
        rich->setTable(elements);
        EXPECT_EQ(rowsOf(rich), rows);
        EXPECT_EQ(rich->getLine(), lines) << rows;
    }
    rich->setSize({5, 10});
    rich->setString("一二m");
    EXPECT_EQ(rowsOf(rich), "一|二|m");
}

TEST_F(RichTextTest, RowsHangOneGapBelowTheBox) {
    const auto rich = put<UIRichText>(scene(), {.space = 5, .width = 100});
    const std::vector<RichElement> elements{block(40, 22), block(80, 20, 0.5), RichHandler([] { return nullptr; }),
                                            block(30, 22)};
    const auto corners = [&] {
        rich->setTable(elements);
        std::vector<Point> all;
        for (const auto& piece : piecesOf(rich)) all.push_back(piece->worldBox().origin());
        return all;
    };
    EXPECT_THAT(corners(), ElementsAre(Point{0, 22}, Point{40, 22}, Point{0, -5}));
    EXPECT_EQ(rich->size(), (Size{100, 49}));
    EXPECT_EQ(rich->getRealWidth(), 30);
    rich->setAlignment(Align::Right).setLayout(VerticalAlign::Top);
    EXPECT_THAT(corners(), ElementsAre(Point{20, 22}, Point{60, 34}, Point{70, -5}));
    rich->setAlignment(Align::Centre).setLayout(VerticalAlign::Centre);
    EXPECT_THAT(corners(), ElementsAre(Point{10, 22}, Point{50, 28}, Point{35, -5}));
    rich->ignoreContentAdaptWidth(true);
    EXPECT_THAT(corners(), ElementsAre(Point{0, 0}, Point{40, 6}, Point{80, 0}));
    EXPECT_EQ(rich->size(), (Size{110, 22}));
}

TEST_F(RichTextTest, ReportsRunsThatWereTouchableWhenTheContentWasSet) {
    std::vector<std::pair<String, Point>> heard;
    const auto rich = put<UIRichText>(scene(), {.x = 100, .y = 100});
    rich->onTouchEvent([&](const String& name, Point at) {
        heard.emplace_back(name, at);
        rich->setText("gone");
    });
    const std::vector<RichElement> elements{RichTextRun{"说"},
                                            RichTextRun{.text = "老兵", .touchable = true, .name = "7"}};
    rich->setTable(elements);
    rich->setTouchEnabled(true);
    tap({130, 110});
    rich->setTable(elements);
    wait(0.3);  // or the finger would still mean the last word, here and below
    tap({110, 110});
    wait(0.3);
    press({130, 110});
    send(TouchInput{Phase::Cancelled, {130, 110}});
    EXPECT_THAT(heard, IsEmpty());
    wait(0.3);
    drag({130, 110}, {300, 300});
    EXPECT_THAT(heard, ElementsAre(std::pair("7", Point{300, 300})));
}

TEST_F(RichTextTest, AnImageIsTouchableWithoutTheSwitchUnlessTheTouchScrolled) {
    int heard = 0;
    const auto list = put<Node>(scene(), {.width = 300, .height = 300});
    list->setScrolls(true);
    list->onTouch([](const Touch& touch) {
        if (touch.phase == Phase::Moved) touch.markScrolled();
        return true;
    });
    const auto rich = put<UIRichText>(list);
    rich->onTouchEvent([&](const String&, Point) { ++heard; });
    rich->setTable({RichImage{.file = "missing.png", .touchable = true, .name = "voice"}});
    rich->find("voice")->setSize({50, 50});
    tap({10, 10});
    drag({10, 10}, {10, 40});
    EXPECT_EQ(heard, 1);
}

TEST_F(RichTextTest, ReadsWrittenElementsAndFadesThemAll) {
    const auto rich = put<UIRichText>(scene(), {.x = 100, .y = 100});
    rich->setText(
        R"({{type = "Text", text = "一", size = 40, line = true, linewidth = 4, color = {r = 255, g = 0, b = 0}},
                      {type = "Film"}})");
    EXPECT_EQ(rich->width(), 40);
    EXPECT_EQ(engine().colourAt({120, 100}), RED);
    rich->setOpacity(0);
    EXPECT_EQ(engine().colourAt({120, 100}), engine().colourAt({300, 300}));
    for (const char* text : {"{{type = ", "{1}", "#ff0000x"}) {
        rich->setText(text);
        EXPECT_EQ(rich->shownText(), text);
    }
}

}  // namespace
}  // namespace ovri
