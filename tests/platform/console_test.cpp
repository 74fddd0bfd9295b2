#include "engine/files.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "standin/GameServer.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class Console : public GameTest {
protected:
    void SetUp() override {
        set("OPEN_CHEAT", "true");
        skipLogin();
    }

    void enter(const String& line) {
        tap("cheatBox");
        type(line);
    }

    std::vector<String> cheats() {
        settle();
        std::vector<String> lines;
        for (const CheatReq& cheat : server().sent<CheatReq>()) lines.push_back(cheat.content);
        return lines;
    }
};

TEST_F(Console, WhatItDoesNotKnowGoesToTheServerAsTyped) {
    for (const char* line : {"tongguan  1212", "tongguan  1212", " frame 5", "frame 10"}) enter(line);
    EXPECT_THAT(cheats(), ElementsAre("tongguan  1212", "tongguan  1212", " frame 5"));
    EXPECT_EQ(loop().frameTime(), 0.1);
}

TEST_F(Console, TheKeptLineIsRepeatedAlsoWhileTheConsoleIsClosed) {
    enter("repeat 5");
    EXPECT_THAT(cheats(), IsEmpty());
    enter("onekey");
    EXPECT_THAT(cheats(), SizeIs(6));

    enter("repeat 1");
    close("CheatMod");
    wait(2.5);
    EXPECT_THAT(cheats(), AllOf(SizeIs(3), Each("task2 44000079")));

    open("CheatMod");
    enter("repeat 0");
    wait(6);
    EXPECT_THAT(cheats(), SizeIs(1));
}

TEST_F(Console, DataAreReadAsValues) {
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"5", "5"},
        {"true", "true"},
        {"word", R"("word")"},
        {R"({id=3,list={1,"a"}})", R"({"id":3,"list":[1,"a"]})"},
        {R"({"id":3})", R"({"id":3})"},
        {"exit(1)", R"x("exit(1)")x"},
    };
    Owner ear;
    std::optional<String> heard;
    ear.addEvent(Event<RawJson>("ANY"), [&](const RawJson& data) { heard = data.text; });
    for (const auto& [word, json] : cases) {
        heard.reset();
        enter(join("event ANY ", word));
        EXPECT_EQ(heard, json) << word;
    }
}

TEST_F(Console, MessagesAndLinesComeFromFiles) {
    Owner ear;
    std::vector<UInt32> born;
    ear.addEvent<RefugeeBornNotify>([&](const RefugeeBornNotify& push) { born.push_back(push.idList.at(0)); });
    files().write("console/send.txt", R"(CheatReq {"content": "from a file"})");
    files().write("born.txt", "RefugeeBornNotify\n{\"idList\": [8]}\n");
    files().write("console/test.txt", "sc 77\r\nevent 12064\nrecv born.txt\n\ntestf\nsend\nlast\n");
    enter("testf");
    EXPECT_THAT(born, ElementsAre(77, 8));
    EXPECT_THAT(cheats(), ElementsAre("from a file", "last"));
}

TEST_F(Console, CommandsWithMissingOrSenselessArgumentsDoNothing) {
    for (const char* command : {"testf", "tests", "event", "frame", "timescale", "showGuide", "sc", "srv", "open",
                                "close", "send", "recv", "playaudio", "stopaudio", "testgray", "rlog", "repeat"}) {
        for (const char* arguments : {"", " ", " x", " -3"}) enter(join(command, arguments));
    }
    enter("frame 0");
    EXPECT_THAT(cheats(), IsEmpty());
    EXPECT_EQ(loop().frameTime(), GAME_RENDER_INTERVAL);
    EXPECT_EQ(config().REMOTE_LOG, 0);
}

TEST_F(Console, TheTableCheckFindsADamagedFile) {
    install("res/config/deep/down.json", "[{");
    enter("checkcfg");
    EXPECT_THAT(takeLog(),
                AllOf(Contains(EndsWith("is damaged")).Times(1), Contains("config/deep/down.json is damaged"),
                      Contains("config/WuQiCfg.json"), Contains(StartsWith("检查配置数:"))));
}

}  // namespace
}  // namespace ovri
