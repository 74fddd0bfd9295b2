/*
 * Tests the sum quiz that now and then interrupts scouting. Answers are found by reading the
 * question from the screen, and the result is the verdict sent to the server: 1 for passed, 0 for
 * failed. The last test goes the whole way from many scouting reports through a failed quiz to the
 * bar that follows.
 */
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Misc.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class Quiz : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    /// Taps the choice that lies this far from the sum.
    void answerOffBy(int error) {
        settle();
        int a = 0, b = 0;
        for (const String& text : texts()) {
            if (text.ends_with("= ?")) std::sscanf(text.c_str(), "%d + %d", &a, &b);
        }
        for (const String& text : texts()) {
            // The ". " before the number keeps a sum of 2 from matching a choice such as 12.
            if (text.ends_with(join(". ", a + b + error))) return tap(text);
        }
        FAIL() << "no such choice";
    }
    std::vector<int> verdicts() {
        settle();
        std::vector<int> sent;
        for (const AntiCheatReq& request : server().sent<AntiCheatReq>()) sent.push_back(request.isVerify);
        return sent;
    }
};

TEST_F(Quiz, OneWrongAnswerIsForgiven) {
    // One right answer passes, also after a wrong one; a second wrong answer fails. The distances
    // 3, -1 and -5 reach different wrong choices.
    for (const auto& [errors, verdict] : {std::pair{std::vector{0}, 1}, {{-5, 0}, 1}, {{3, -1}, 0}}) {
        open("PreventPluginMod");
        for (const int error : errors) answerOffBy(error);
        EXPECT_THAT(verdicts(), ElementsAre(verdict));
        EXPECT_FALSE(isOpen("PreventPluginMod"));
    }
}

TEST_F(Quiz, EachQuestionHasAMinuteAndAQuizThatIsTakenAwayTellsNothing) {
    open("PreventPluginMod");
    wait(5);
    answerOffBy(3);
    // 63 seconds have passed in all, but the second question is only 58 old. Three more bring it
    // to 61, and running out of time counts as the second mistake.
    wait(58);
    EXPECT_THAT(verdicts(), IsEmpty());
    wait(3);
    EXPECT_THAT(verdicts(), ElementsAre(0));

    open("PreventPluginMod");
    close("PreventPluginMod");
    wait(61);
    EXPECT_THAT(verdicts(), IsEmpty());
}

TEST_F(Quiz, ComesAfterManyScoutingsAndAFailureBarsTheNextForAWhile) {
    wait(3);
    tap("WorldIcon");
    ASSERT_TRUE(waitUntil([this] { return sees("海盗炮艇"); }));
    const auto scout = [this] {
        tapBuilding("210241");
        wait(0.5);
        tap("27");
        settle();
    };
    // The quiz is due after 50 reports at the latest, so this many make it certain.
    for (int report = 0; report < 50; ++report) server().push(ReportScoutInfoRsp{});
    settle();
    close("SpyMailMod");
    scout();
    answerOffBy(3);
    answerOffBy(3);
    settle();
    scout();
    EXPECT_TRUE(waitUntil([this] { return sees("后再试"); }, 3));
    // Neither attempt sent a request: the first was held back by the quiz, the second by the bar.
    EXPECT_THAT(server().sent<ScoutReq>(), IsEmpty());

    // Clearing this time in the role lifts the bar, and scouting works again without a new quiz.
    cue("role", R"({"fangGuaTime":0})");
    scout();
    tap("确 定");
    EXPECT_TRUE(waitUntil([] { return isOpen("SpyMailMod"); }));
}

}  // namespace
}  // namespace ovri
