/*
 * Drives an edit box through taps, keystrokes and app events, and checks which edit events it
 * reports and what text ends up on screen. The fixture puts one box holding "老兵" into the scene
 * and records its events in heard. An optional react hook lets a test change the box from within
 * its own handler.
 */
#include "engine/entry.h"

#include "engine/entryline.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum EditEvent;
using Key = Keystroke::Kind;

class EntryTest : public EngineTest {
protected:
    EntryTest() {
        // Records before reacting, so an event stays in heard even when react throws.
        box->onEdit([this](EditEvent event) {
            heard.push_back(event);
            if (react) react(event);
        });
    }

    Keystroke typed(String text) { return {Key::Insert, std::move(text)}; }

    // Gathers texts in tree order and skips hidden nodes and empty texts, so the expected lists
    // depend on that order too.
    std::vector<String> shownTexts() {
        std::vector<String> texts;
        scene().forTree([&](Node& node) {
            if (node.shown() && !node.shownText().empty()) texts.push_back(node.shownText());
        });
        return texts;
    }

    Ref<EditBox> box =
        put<EditBox>(layer(1), {.text = "老兵", .placeholder = "名字", .x = 320, .y = 100, .width = 200, .height = 40});
    std::vector<EditEvent> heard;
    std::function<void(EditEvent)> react;
};

TEST_F(EntryTest, OpensOnlyForATouchThatBeginsAndEndsOnIt) {
    drag({320, 100}, {320, 300});
    drag({320, 300}, {320, 100});
    EXPECT_FALSE(entryIsOpen());
    tap(box);
    EXPECT_TRUE(entryIsOpen());
    EXPECT_THAT(heard, ElementsAre(Began));
}

TEST_F(EntryTest, TypingIsSilentUntilATapOutsideConfirmsIt) {
    bool touchedBehind = false;
    put<Node>(layer(99), {.width = 50, .height = 50})->onTouch([&](const Touch&) { return touchedBehind = true; });
    tap(box);
    send(typed("甲"));
    send(typed("1"));
    EXPECT_EQ(box->getText(), "老兵");
    // While entry is open, the typed text shows once, in the line, and the box still returns its
    // old text.
    EXPECT_THAT(shownTexts(), ElementsAre("确定", "老兵甲1"));
    tap({25, 25});
    EXPECT_THAT(heard, ElementsAre(Began, Changed, Ended, Return));
    EXPECT_THAT(shownTexts(), ElementsAre("老兵甲1"));
    EXPECT_FALSE(touchedBehind);
}

TEST_F(EntryTest, ChangedComesOnlyForAnotherTextThanThatAfterBegan) {
    react = [this](EditEvent event) {
        // Changed is judged against the text after this handler has run: entering "草稿" again is no
        // change, although the box began with "老兵".
        if (event == Began) box->setText("草稿");
    };
    tap(box);
    send(EnteredText{"草稿"});
    EXPECT_THAT(heard, ElementsAre(Began, Ended, Return));
}

TEST_F(EntryTest, TheBackKeyDropsTheTypingAndGoesNoFurther) {
    int backKeys = 0;
    engine().onAppEvent([&](AppEvent event) { backKeys += event == AppEvent::BackKey; });
    tap(box);
    send(typed("x"));
    send(AppEvent::BackKey);
    EXPECT_THAT(heard, ElementsAre(Began, Ended, Return));
    EXPECT_EQ(box->getText(), "老兵");
    EXPECT_EQ(backKeys, 0);
}

TEST_F(EntryTest, KeysEditByWholeCharacters) {
    // Each row starts from "a中😀" with the caret at the end. In the second, Left steps over the
    // whole emoji, Backspace takes 中 and 文 fills its place. Cut with nothing selected takes the
    // whole text; a pasted "\r\n" becomes one space, while control and invalid bytes vanish.
    // During composition, Backspace and Enter neither edit the text nor close the entry.
    const std::pair<std::vector<Keystroke>, String> cases[] = {
        {{{Key::Backspace}}, "a中"},
        {{{Key::Left}, {Key::Backspace}, typed("文")}, "a文😀"},
        {{{Key::Home}, {Key::Left}, {Key::Backspace}, {Key::Right}, {Key::Delete}, {Key::End}, {Key::Delete}}, "a😀"},
        {{{Key::SelectAll}, {Key::Copy}, typed("新")}, "新"},
        {{{Key::SelectAll}, {Key::Left}, typed("新")}, "新a中😀"},
        {{{Key::Cut}, typed("一\r\n二\x01\xff")}, "一 二"},
        {{{Key::Compose, "tan"}, {Key::Backspace}, {Key::Enter}, {Key::Compose, "tank"}, typed("坦克")}, "a中😀坦克"},
    };
    for (const auto& [strokes, expected] : cases) {
        box->setText("a中😀");
        tap(box);
        for (const Keystroke& stroke : strokes) send(stroke);
        send(Keystroke{Key::Enter});
        EXPECT_EQ(box->getText(), expected);
    }
}

TEST_F(EntryTest, ATapInTheLinePlacesTheCaret) {
    tap(box);
    Rect text;
    // Keeps the box of the last node showing "老兵"; its centre lies between the two characters,
    // which is where the dash must land.
    EntryLine::current()->forTree([&](Node& node) { text = node.shownText() == "老兵" ? node.worldBox() : text; });
    tap(text.centre());
    send(typed("-"));
    send(Keystroke{Key::Enter});
    EXPECT_EQ(box->getText(), "老-兵");
}

TEST_F(EntryTest, LeavingTheSceneEndsEntrySilently) {
    tap(box);
    box->remove();
    // Text arriving after the box has left the scene is ignored, and neither Ended nor Return
    // follows.
    send(EnteredText{"x"});
    EXPECT_FALSE(entryIsOpen());
    EXPECT_THAT(heard, ElementsAre(Began));
}

TEST_F(EntryTest, EndedAndReturnComeWhateverTheHandlerOfChangedDoes) {
    react = [this](EditEvent event) {
        if (event != Changed) return;
        // The emptied text must survive: the entry may not write "x" again after Changed, even
        // though the handler also disposes of the box and throws.
        box->setText("");
        box->dispose();
        throw Error("broken handler");
    };
    tap(box);
    send(EnteredText{"x"});
    EXPECT_THAT(heard, ElementsAre(Began, Changed, Ended, Return));
    EXPECT_EQ(box->getText(), "");
    EXPECT_THAT(takeErrors(), ElementsAre("broken handler"));
}

TEST_F(EntryTest, ASecretIsNeverShown) {
    box->setText("");
    const auto secret = put<EditBox>(layer(1), {.text = "密码", .secret = true, .x = 320, .y = 200, .width = 200});
    // The emptied box shows its placeholder, and the secret shows one dot for each character, not
    // each byte.
    EXPECT_THAT(shownTexts(), ElementsAre("名字", "••"));
    tap(secret);
    send(typed("1"));
    EXPECT_THAT(shownTexts(), ElementsAre("名字", "确定", "•••"));
    EXPECT_THAT(heard, IsEmpty());
}

}  // namespace
}  // namespace ovri
