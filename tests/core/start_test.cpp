/*
 * Follows the game through its start and checks what surrounds it: logo, screen size, settings,
 * device events, error reports, the remote log and the script commands. What the start reads, such
 * as the frame size, command-line values and update files, has to be in place before launch() or
 * skipLogin() is called. After that the tests move time with wait() and step(), and look at the
 * scene, the log or what a callback has received.
 */
#include <fstream>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/net.h"
#include "engine/storage.h"
#include "ovri/data/Layer.h"
#include "ovri/event/EventName.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include "tools/drive/Script.h"

namespace ovri {
namespace {

using namespace testing;
using Start = GameTest;

TEST_F(Start, TheLogoFadesInAndOutBeforeAnythingIsInstalled) {
    launch();
    wait(0.85);
    ASSERT_EQ(engine().scene().children().size(), 1u);
    EXPECT_EQ(engine().scene().children().front()->opacity(), OPAQUE);
    // 1.45 seconds have passed by now and nothing may be installed yet. The next 0.1 must bring
    // the services in.
    wait(0.6);
    EXPECT_EQ(registry().find("AudioManager"), nullptr);

    wait(0.1);
    EXPECT_NE(registry().find("AudioManager"), nullptr);
    std::vector<const Node*> expected, drawn;
    for (const int id : {1, 4, 5, 6, 8, 9, 10, 11, 12, 13, 14}) expected.push_back(&layer(id));
    for (const auto& node : engine().scene().children()) drawn.push_back(node.get());
    // Compares the complete list of the scene's children by address, so it checks the drawing
    // order and also that the logo's node is gone.
    EXPECT_EQ(drawn, expected);
}

TEST_F(Start, TheDesignSizeFollowsTheFrameAndTheMode) {
    const struct {
        const char* mode;
        Size frame, design;
    } cases[] = {
        {"FIXED_WIDTH", {1080, 1920}, {640, 1137.78}},
        {"fixed_width", {1536, 2048}, {640, 853.33}},
        {"FIXED_HEIGHT", {1080, 1920}, {540, 960}},
        {"", {1920, 960}, {1920, 960}},
        {"NONE", {700, 900}, {700, 900}},
        {"SIDEWAYS", {700, 900}, {640, 960}},
    };
    // FIXED_WIDTH keeps 640 and scales the height: 640 * 1920 / 1080 = 1137.78. FIXED_HEIGHT keeps
    // 960 and scales the width: 960 * 1080 / 1920 = 540. An empty mode and NONE take the frame as
    // it is, and an unknown mode falls back to 640 by 960. Case is ignored.
    for (const auto& [mode, frame, design] : cases) {
        // The mode and the frame are taken in at the start, so each case needs a new one.
        shutDown();
        size(frame);
        set("CONFIG_SCREEN_AUTOSCALE", mode);
        launch();
        EXPECT_NEAR(screenSize().width, design.width, 0.01) << mode;
        EXPECT_NEAR(config().CONFIG_SCREEN_HEIGHT, design.height, 0.01) << mode;
    }
}

TEST_F(Start, AnUpdateShadowsShippedFilesAndTheCommandLineBeatsBoth) {
    set("DEBUG", "0");
    // The command line sets DEBUG to 0 and wins over the 1 here, while DEBUG_MEM has no rival and
    // is taken from the update.
    install("src/settings.json", R"({"DEBUG": 1, "DEBUG_MEM": true})");
    install("res/config/ResPreLoadCfg.json", "[]");
    launch();
    EXPECT_THAT(game().updateFolder(), EndsWith("/new_version_100"));
    EXPECT_EQ(files().read("config/ResPreLoadCfg.json"), "[]");
    EXPECT_TRUE(config().DEBUG_MEM);
    EXPECT_EQ(config().DEBUG, 0);
}

TEST_F(Start, AnUpdateSetsSingleSwitchesButNothingThatDecidesWhoGetsIn) {
    const TempFolder shipped;
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before it is read.
    std::ofstream(shipped.path() + "settings.json") << R"({"LOGIN_URL": "http://home", "TRACE_KEY": "ours"})";
    const struct {
        const char* update;
        int remoteLog;
    } cases[] = {
        {R"({"REMOTE_LOG": 1})", 1},
        {R"({"REMOTE_LOG": 1, "LOGIN_URL": "http://elsewhere", "TRACE_KEY": "", "PHP_NET_ENV": 1,
             "CHECK_VERSION_UPDATE": false, "CONFIG_SCREEN_WIDTH": 1})",
         1},
        {R"({"LOGIN_URL": "http://elsewhere", "REMOTE_LOG": )", 0},
        {R"([{"LOGIN_URL": "http://elsewhere", "REMOTE_LOG": 1}])", 0},
        {"", 0},
    };
    // The first two updates get REMOTE_LOG through, and the second shows that its other entries
    // are ignored one by one. Broken JSON, an array or an empty file counts for nothing as a
    // whole, so REMOTE_LOG stays 0.
    for (const auto& [update, remoteLog] : cases) {
        install("src/settings.json", update);
        // The update folder stands first, so its settings.json would hide the shipped one if the
        // two were not read separately.
        files().setSearchPaths({game().updateFolder() + "/src", shipped.path()});
        const Config config = readConfig({});
        EXPECT_EQ(config.REMOTE_LOG, remoteLog) << update;
        // The first two values come from the shipped file. The other three are missing there and
        // must keep their defaults.
        EXPECT_THAT(std::tie(config.LOGIN_URL, config.TRACE_KEY, config.PHP_NET_ENV, config.CHECK_VERSION_UPDATE,
                             config.CONFIG_SCREEN_WIDTH),
                    FieldsAre("http://home", "ours", 0, true, 640))
            << update;
    }
}

TEST_F(Start, WhatTheDeviceReportsReachesTheBus) {
    skipLogin();
    String heard;
    Owner ear;
    ear.addEvent(EventName::APP_ENTER_BACKGROUND_EVENT, [&] { heard += "away "; });
    ear.addEvent(EventName::APP_ENTER_FOREGROUND_EVENT, [&] { heard += "back "; });
    ear.addEvent(EventName::APP_MEMORY_RECOVERY_EVENT, [&] { heard += "memory"; });
    // Leaves and returns in one call, which accounts for the first two words in heard.
    background(5);
    engine().inject(AppEvent::MemoryWarning);
    step();
    EXPECT_EQ(heard, "away back memory");
}

TEST_F(Start, AnUnhandledErrorIsLoggedAndUploadedAndTheFramesGoOn) {
    skipLogin();
    String uploaded;
    game().log().upload = [&](const String& report) { uploaded = report; };
    Owner owner;
    int calls = 0;
    owner.after("fails", 0.1, [] { throw Error("no such regiment"); });
    // Due after the error, to prove that one failing timer doesn't stop those that follow.
    owner.after("later", 0.2, [&] { ++calls; });
    wait(0.3);
    EXPECT_EQ(calls, 1);
    // The report is the message followed by the call stack, in which the frame loop has to appear.
    EXPECT_THAT(uploaded, AllOf(StartsWith("no such regiment\n"), HasSubstr("ovri::Engine::step")));
    EXPECT_THAT(takeLog(), Contains(String(40, '-')).Times(2));
    EXPECT_THAT(takeErrors(), SizeIs(1));
}

TEST_F(Start, ARepeatedErrorIsUploadedOnceAMinuteWithItsCount) {
    skipLogin();
    std::vector<String> uploads;
    game().log().upload = [&](const String& report) { uploads.push_back(report); };
    Owner owner;
    owner.every("fails", 7, [] { throw Error("no such regiment"); });
    wait(75);
    // The error comes at 7, 14 and so on up to 70. The first is uploaded at once without a count;
    // the next upload is at 70, the first error more than a minute later, and covers the 9 since
    // then.
    EXPECT_THAT(uploads, ElementsAre(Not(EndsWith(" times")), EndsWith("\n9 times")));
    takeErrors();
}

TEST_F(Start, TheRemoteLogGetsLinesOnlyWhileItIsSwitchedOnAndConnected) {
    skipLogin();
    String received;
    bool closed = false;
    std::unique_ptr<TcpClient> peer;
    // Port 0 lets the system choose a free one, which is read back below. The server is declared
    // after the variables its callbacks write to, so it is destroyed before them.
    TcpServer server(0, [&](std::unique_ptr<TcpClient> accepted) {
        // Keeps the connection alive; without an owner it would be destroyed when this callback
        // returns.
        peer = std::move(accepted);
        peer->setEvents({.data = [&](std::string_view bytes) { received += bytes; }, .closed = [&] { closed = true; }});
    });
    game().log().speaker = [] { return "林海"; };
    config().REMOTE_LOG_ADDR = join("127.0.0.1:", server.port());
    config().REMOTE_LOG = 1;

    // The log is switched on, but no connection exists yet. Such a line is dropped, not kept for
    // later.
    logLine("too early");
    wait(0.5);
    logLine("in time");
    wait(0.5);
    config().REMOTE_LOG = 0;
    logLine("too late");
    wait(0.5);
    EXPECT_THAT(received, AllOf(HasSubstr("林海 : in time\n"), Not(HasSubstr("too"))));
    EXPECT_TRUE(closed);
}

TEST_F(Start, AScriptTapsTheFrontMostThenTheHighestAndHearsOfItsMistakes) {
    // Each has a value out of range, a date that doesn't exist or an order that isn't accepted,
    // and must be answered with an error.
    for (const char* line : {"size 0.4 900", "size 640 90000", "clock 2026-02-30 10:00:00", "wait -1", "raw 00",
                             "push KickOutNotify {}"}) {
        EXPECT_THAT(runCommand(*this, line), StartsWith("error ")) << line;
    }
    // The value is everything after the key, blanks included.
    EXPECT_EQ(runCommand(*this, "store colour deep blue"), "ok\n");
    EXPECT_EQ(runCommand(*this, "size 640 960"), "ok\n");
    EXPECT_EQ(runCommand(*this, "start"), "ok\n");
    EXPECT_EQ(storage().getText("colour"), "deep blue");

    String tapped;
    const auto behind = put<Node>(layer(LAYER::ALERT_LAYER)), front = put<Node>(layer(LAYER::PLOT_LAYER));
    for (const auto& [root, y] : {std::pair{behind, 900.0}, {front, 300.0}, {front, 500.0}}) {
        // y is copied because the loop's own value is gone by the time of a tap; the text and the
        // other names live until the end of the test.
        put<Label>(root, {.text = "go on", .x = 100, .y = y})->onTouch([&, y = y](const Touch& touch) {
            if (touch.phase == Phase::Ended) tapped += join(y, " ");
            return true;
        });
    }
    // Listed with the break written as a backslash and an n, so that each label takes exactly one
    // line of the answer.
    put<Label>(front, {.text = "two\nlines", .x = 200, .y = 500});
    put<Label>(front, {.text = "off the screen", .x = 900, .y = 500});
    for (const char* line : {"tap go on", "tap go on #2", "tap go on #3", "tap 100 300"}) runCommand(*this, line);
    // Equal texts are numbered from the front layer to the back and from high to low within a
    // layer: 500, 300, then 900 behind them. The last 300 comes from the tap by coordinates.
    EXPECT_EQ(tapped, "500 300 900 300 ");
    EXPECT_THAT(runCommand(*this, "texts"),
                AllOf(HasSubstr("100 500 go on\n200 500 two\\nlines\n"), Not(HasSubstr("off"))));

    // Only three labels carry that text, so #4 has to fail instead of falling back to another one.
    for (const char* line : {"tap go on #4", "tap nothing", "wait soon", "size 1 1", "type x", "dance", "drag 1 2"}) {
        EXPECT_THAT(runCommand(*this, line), StartsWith("error ")) << line;
    }
}

}  // namespace
}  // namespace ovri
