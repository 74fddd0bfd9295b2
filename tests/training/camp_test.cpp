/*
 * Plays the training camp through its screen, against a server whose answers the tests can script,
 * hold back or turn into errors. A test gives the server a record, opens the screen and then
 * watches three things: the enemies drawn, the requests whose names start with Hunter, and the
 * record kept by CommanderListManager. Lines sent by the client are taken off the server's list
 * when read, so waitFor gathers them in a list of its own.
 */
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/smallGameModule/GameTianFuData.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

/// The training camp on the screen. The commander is strong enough to win his first wave alone.
class Camp : public GameTest {
protected:
    static constexpr const char* STRONG = R"({"lv":3,"exp":100000,"few":3,"skillList":[{"key":2,"value":40}]})";

    void SetUp() override { login("anna"); }

    // The record is cued before the screen opens, since the screen begins with it. The last line
    // throws away what was sent on the way in, so tests see only what follows.
    void enter(const String& record = STRONG) {
        cue("camp", record);
        open("SmallGameMod");
        settle();
        server().sent();
    }

    static const TrainingCamp& record() { return the<CommanderListManager>().getSmallGameInfo(); }
    // Needs the screen to be open, since the module found is used at once.
    static Node& root(std::string_view screen = "SmallGameMod") {
        return static_cast<UIModule*>(the<ModuleManager>().getModule(screen))->getRoot();
    }
    static std::size_t enemies() { return picturesNamed(root(), "image/commanderList/enemy").size(); }
    static Point field() { return {320, 200}; }

    /// What the client reports of its battle, in the order of sending.
    std::vector<String> reports() {
        std::vector<String> reports = server().sent();
        std::erase_if(reports, [](const String& line) { return !line.starts_with("Hunter"); });
        return reports;
    }
    // Collects reports over up to 40 seconds until one starts with the given name. Reports of
    // earlier calls stay in the list and would satisfy a later wait at once, so tests clear it
    // before they wait for the same name again.
    bool waitFor(std::string_view report) {
        return waitUntil(
            [&] {
                for (const String& line : reports()) _reports.push_back(line);
                return std::ranges::any_of(_reports, [&](const String& line) { return line.starts_with(report); });
            },
            40);
    }

    std::vector<String> _reports;
};

TEST_F(Camp, AWonWaveIsReportedWithItsTapsAndItsKill) {
    enter();
    wait(5);
    for (int tap = 0; tap < 2; ++tap) {
        press(field(), tap);  // two fingers at once
        release(field(), tap);
    }
    settle();
    ASSERT_TRUE(waitFor("HunterKillMonsterReq"));
    // The list is complete and in order: both taps together make one report, and it goes out
    // before the end of the wave.
    EXPECT_THAT(_reports, ElementsAre(AllOf(StartsWith("HunterAsstAttackReq"), HasSubstr("1")),
                                      StartsWith("HunterWaveEndReq"), StartsWith("HunterKillMonsterReq")));
    const Int64 gained = record().exp;
    wait(1);
    EXPECT_GE(record().exp, gained);
    wait(3);
    EXPECT_EQ(enemies(), 1) << "the next wave";
}

// These answers come although nothing was asked. Taken at face value they could start waves of
// their own, so exactly one enemy must be there in the end.
TEST_F(Camp, AnswersCountOnlyWhereTheyAreAwaited) {
    enter();
    wait(1);
    push(HunterWaveEndRsp{.few = 3, .wave = 0, .lv = 3});
    push(HunterChallengeRsp{.few = 3, .wave = 0});
    push(HunterInfoRsp{.lv = 3, .exp = 1, .few = 3});
    wait(4);
    EXPECT_EQ(enemies(), 1);
}

/// The server says nothing, or refuses, at each moment at which the battle needs it.
TEST_F(Camp, NoAnswerLeavesTheSeaEmpty) {
    // Eight seconds leave room for the client to give up waiting and go on by itself.
    const auto isFought = [&] { return waitUntil([] { return enemies() == 1; }, 8); };
    server().silent("HunterInfoReq");
    enter();
    server().answerAsUsual("HunterInfoReq");
    EXPECT_TRUE(isFought()) << "the opening";
    for (const char* request : {"HunterWaveEndReq", "HunterChallengeReq"}) {
        const auto ask = [&] {
            // Compares the text; two plain character pointers would be compared by address.
            if (request == std::string_view("HunterChallengeReq")) {
                push(HunterTalentActRsp{.id = 1});  // the button shows
                tap("next");
            }
            return waitFor(request);
        };
        // First the request gets no answer: the sea is empty after a second, but a wave must
        // follow. Then the same request is refused with an error, with the same demand. The usual
        // answer is restored at the end so that the next request starts from a normal battle.
        server().silent(request);
        EXPECT_TRUE(ask());
        wait(1);
        EXPECT_EQ(enemies(), 0);
        EXPECT_TRUE(isFought()) << request;
        answer(request, "ErrCodeNotify", R"({"code":10013})");
        _reports.clear();
        EXPECT_TRUE(ask());
        wait(1);
        EXPECT_TRUE(isFought()) << request << " refused";
        server().answerAsUsual(request);
        _reports.clear();
    }
}

// The second of two quick taps must not send again while the first is unanswered. After the
// refusal the button has to work once more, which is what the second round shows. Reading the sent
// requests empties them, so each round expects exactly one.
TEST_F(Camp, ARefusedCollectionCanBeRepeated) {
    enter();
    push(HunterItemRsp{5});
    answer("HunterPanelReq", "ErrCodeNotify", R"({"code":10013})");
    for (int attempt = 0; attempt < 2; ++attempt) {
        const Point key = placeOf("collect");
        tap(key);
        tap(key);
        wait(0.5);
        EXPECT_THAT(server().sent<HunterPanelReq>(), SizeIs(1));
    }
}

// The screen closes after the wave's end was reported but before the kill was; the kill must still
// go out. The second visit is closed in mid-battle, and ten seconds later nothing more may have
// been sent.
TEST_F(Camp, ClosingEndsTheBattleAndReportsWhatIsSinking) {
    enter();
    ASSERT_TRUE(waitFor("HunterWaveEndReq"));
    _reports.clear();
    close("SmallGameMod");
    EXPECT_TRUE(waitFor("HunterKillMonsterReq"));
    open("SmallGameMod");
    wait(2);
    close("SmallGameMod");
    reports();
    wait(10);
    EXPECT_THAT(reports(), IsEmpty());
}

// Stages run from 1 to 80, so 0 and 81 lie just outside at either end.
TEST_F(Camp, AStageWithoutARowHasNoWave) {
    for (const char* stage : {R"({"few":0,"exp":5})", R"({"few":81,"exp":5})"}) {
        enter(stage);
        wait(8);
        EXPECT_THAT(reports(), IsEmpty()) << stage;
        EXPECT_EQ(enemies(), 0);
        close("SmallGameMod");
    }
}

// Without skills stage 9 is lost, and the record falls back to 8, where the next wave comes at
// once. Challenging 9 again is allowed, but the button for the next stage stays away until 9 is
// won.
TEST_F(Camp, ALossLeadsBackAndAWonStageOpensTheNext) {
    enter(R"({"lv":9,"exp":5,"few":9})");
    ASSERT_TRUE(waitFor("HunterWaveEndReq"));
    wait(2);
    EXPECT_EQ(record().few, 8);
    EXPECT_EQ(enemies(), 1);

    tap("第9关");
    tap(field());  // nobody to fire at
    wait(0.5);
    // The exact list also proves that the tap on the empty sea was not reported.
    EXPECT_THAT(reports(), ElementsAre(StartsWith("HunterChallengeReq")));
    EXPECT_EQ(record().few, 9);
    wait(2);
    EXPECT_EQ(enemies(), 1);
    EXPECT_ANY_THROW(tap("next")) << "this stage is to be won first";

    push(HunterInfoRsp{.lv = 9, .exp = 5, .few = 8});
    answer("HunterChallengeReq", "ErrCodeNotify", R"({"code":10013})");
    push(HunterTalentActRsp{.id = 1});
    tap("next");
    wait(3);
    EXPECT_EQ(enemies(), 1) << "a refusal leaves no empty sea";
}

// Plates without a stage are left out at both ends: no 0 next to stage 1 and no 81 next to stage
// 80. A tap on stage 3 from stage 1 changes nothing.
TEST_F(Camp, ThePlatesEndWithTheStages) {
    enter(R"({"exp":5,"few":1})");
    wait(1);
    EXPECT_LT(placeOf("第1关").x, placeOf("第2关").x);
    EXPECT_LT(placeOf("第2关").x, placeOf("第3关").x);
    EXPECT_FALSE(sees("第0关"));
    tap("第3关");
    wait(0.5);
    EXPECT_EQ(record().few, 1) << "only the next one can be challenged";
    close("SmallGameMod");

    enter(R"({"exp":5,"few":80})");
    wait(1);
    EXPECT_LT(placeOf("第79关").x, placeOf("第80关").x);
    EXPECT_FALSE(sees("第81关"));
    EXPECT_ANY_THROW(tap("next"));
}

// Experience is followed through all replies: 1000 less 10, 90, 300 and 300 leaves 300. A repeated
// talent reply is charged again, as the client takes the server's figures as they come. The list
// grows from five skills to six, the one with the unknown id 99 included.
TEST_F(Camp, TheRecordFollowsTheReplies) {
    push(HunterInfoRsp{.lv = 2, .exp = 1000, .few = 2, .skillList = {{1, 3}, {2, 10}, {3, 5}, {4, 0}, {99, 7}}});
    const auto attacks = [] { return the<CommanderListManager>().getDps1AndDps2(); };
    EXPECT_EQ(attacks(), (CampAttacks{5, 23}));
    push(HunterSkillUpRsp{.id = 1, .lv = 4, .subExp = 10});
    push(HunterSkillUpRsp{.id = 5, .lv = 1, .subExp = 90});
    push(HunterTalentActRsp{.id = 6, .subExp = 300});
    push(HunterTalentActRsp{.id = 6, .subExp = 300});
    EXPECT_EQ(attacks(), (CampAttacks{5, 23 + 10 + 19}));
    EXPECT_EQ(record().exp, 300);
    EXPECT_THAT(record().skillList, SizeIs(6));

    // Of the two item entries only the first counts, so 5 and 2 make 7. The kill's 40 and the
    // wave's 60 both go into the experience, 300 to 400, while addExp keeps the 40 of the kill.
    push(HunterItemRsp{5});
    push(HunterKillMonsterRsp{.monsterId = 1, .addExp = 40, .itemList = {{24000023, 2}, {24000023, 9}}});
    push(HunterWaveEndRsp{.few = 3, .wave = 1, .lv = 2, .addExp = 60});
    EXPECT_EQ(record().itemCount, 7);
    EXPECT_EQ(record().addExp, 40);
    EXPECT_EQ(record().exp, 400);
    push(HunterPanelRsp{});
    EXPECT_EQ(record().itemCount, 0);
}

// Skill 1 stands at 4 and has to reach 5. Until then a tap on the second button shows the
// condition and sends nothing; one raise later the same tap adds the second skill at level 1.
TEST_F(Camp, ASkillIsRaisedOnceTheOneBeforeItHasOpenedIt) {
    enter(R"({"few":1,"exp":100000,"skillList":[{"key":1,"value":4}]})");
    open("GameSkillLvUpMod");
    wait(1);
    tap("raise", 2);
    wait(0.5);
    EXPECT_TRUE(sees("需要无人机机炮达到5级"));
    EXPECT_THAT(reports(), Not(Contains(StartsWith("HunterSkillUpReq"))));
    tap("raise", 1);
    wait(0.5);
    tap("raise", 2);
    wait(0.5);
    EXPECT_THAT(record().skillList, SizeIs(2));
    EXPECT_TRUE(sees("Lv.1"));
}

// Skill 2 is at level 200 with its talents 6 to 10 learned. It leaves the list, so the second
// button now raises skill 3.
TEST_F(Camp, ASkillThatIsCompleteMakesRoomForTheNext) {
    enter(
        R"({"few":1,"exp":100000,"skillList":[{"key":1,"value":5},{"key":2,"value":200}],"talentList":[6,7,8,9,10]})");
    open("GameSkillLvUpMod");
    wait(1);
    tap("raise", 2);
    settle();
    EXPECT_THAT(reports(), Contains(AllOf(StartsWith("HunterSkillUpReq"), HasSubstr("3"))));
}

// Talent 6 needs level 10 and costs 150. The cases miss the level by one, meet the price exactly,
// miss it by one, and ask for a talent already learned.
TEST_F(Camp, ATalentNeedsItsLevelAndItsPrice) {
    struct Case {
        int level;
        Int64 exp;
        std::vector<UInt16> learned;
        bool canLearn;
    };
    for (const auto& [level, exp, learned, canLearn] :
         {Case{9, 1000, {}, false}, {10, 150, {}, true}, {10, 149, {}, false}, {10, 1000, {6}, false}}) {
        push(
            HunterInfoRsp{.exp = exp, .few = 1, .skillList = {{2, static_cast<UInt16>(level)}}, .talentList = learned});
        open("GameTianFuLearnMod", GameTianFuData{.id = 2, .tianFuId = 6});
        wait(1);
        tap("learn");
        settle();
        // The flag is compared as a number: one request when it can be learned, none otherwise.
        // Success also closes the window.
        EXPECT_EQ(server().sent<HunterTalentActReq>().size(), canLearn) << level << " " << exp;
        EXPECT_EQ(isOpen("GameTianFuLearnMod"), !canLearn);
        close("GameTianFuLearnMod");
    }
    open("GameTianFuLearnMod", GameTianFuData{.id = 2, .tianFuId = 1});
    EXPECT_FALSE(isOpen("GameTianFuLearnMod")) << "a talent of another skill";
}

/// Units, shots, smoke and numbers all go again.
TEST_F(Camp, ALongBattleLeavesNothingBehind) {
    enter();
    const auto mostNodes = [&] {
        int most = 0;
        for (int second = 0; second < 60; ++second) {
            if (second % 2) tap(field());
            wait(1);
            int nodes = 0;
            root().forTree([&](Node&) { ++nodes; });
            most = std::max(most, nodes);
        }
        return most;
    };
    const int soon = mostNodes();
    for (int minute = 0; minute < 5; ++minute) mostNodes();
    EXPECT_LE(mostNodes(), soon * 1.2);
}

}  // namespace
}  // namespace ovri
