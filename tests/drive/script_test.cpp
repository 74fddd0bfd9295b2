/*
 * Tests the text commands that drive the game from a script, and the tours made of such commands.
 * Most tests bring the game to a known state, pass single lines to run() and compare the reply,
 * which is "ok" or begins with "error" for commands that act or expect. The others look for layout
 * faults on a screen built by hand, or play a whole tour from a temporary file.
 */
#include "tools/drive/Script.h"

#include <fstream>

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include "tools/drive/Tour.h"
#include "tools/drive/layoutFaults.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class Script : public GameTest {
protected:
    String run(std::string_view line) { return runCommand(*this, line); }
};

TEST_F(Script, WhatAWindowCoversIsNeitherTappedNorRead) {
    skipLogin();
    int taps = 0;
    // The button's text has a space that the commands below leave out, so the search for a text
    // must not depend on such spaces.
    put<UIPushButton>(layer(LAYER::MAIN_LAYER), {.text = "购 买", .x = 320, .y = 500, .click = [&] { ++taps; }});
    EXPECT_EQ(run("tap 购买"), "ok\n");
    EXPECT_EQ(run("expect text 购买"), "ok\n");

    const auto window =
        put<Picture>(layer(LAYER::FRAME_LAYER), {.file = "image/common/bg1.jpg", .anchor = BOTTOM_LEFT});
    // The refusal quotes this name, which tells the writer of a script what is in the way.
    window->setName("Window");
    window->setTouchEnabled(true);
    EXPECT_EQ(run("tap 购买"), "error 购买 is covered by Window\n");
    EXPECT_THAT(run("texts"), Not(HasSubstr("购")));
    // Still the one tap from before the window came: the refused one did not reach the button.
    EXPECT_EQ(taps, 1);
}

TEST_F(Script, AnExpectationFailsWhenItIsNotMet) {
    login("anna");
    showAlert({.type = "question", .text = "?"});
    // A name that belongs to no screen fails even in "expect no screen", where it would otherwise
    // hold for ever and hide a slip in the script. A request must match in field names as well as
    // values, hence the rows with "acount" and "bert".
    const std::pair<const char*, bool> cases[] = {
        {"expect screen World", true},
        {"expect no screen World", false},
        {"expect screen LoginMod", false},
        {"expect no screen Misspelt", false},
        {"expect screen alert question", true},
        {"expect sent FetchRoleListReq {\"acount\":\"anna\"}", false},
        {"expect sent FetchRoleListReq {\"account\":\"bert\"}", false},
    };
    for (const auto& [line, holds] : cases) EXPECT_EQ(run(line) == "ok\n", holds) << line;
}

TEST_F(Script, AMessageMeetsOneExpectation) {
    login("anna");
    EXPECT_EQ(run(R"(expect sent FetchRoleListReq {"account":"anna"})"), "ok\n");
    // The line above has used up the message, so the same request now counts as not sent.
    // PlayerLoginReq was not asked for before and is still there to be found.
    EXPECT_EQ(run("expect not sent FetchRoleListReq"), "ok\n");
    EXPECT_EQ(run("expect not sent PlayerLoginReq"), "error PlayerLoginReq was sent\n");
}

TEST_F(Script, OpenRefusesAFieldThatTheScreenDoesNotRead) {
    login("anna");
    // A misspelt field is refused before the screen opens, instead of being dropped in silence.
    // The correct spelling below passes, nested point included.
    EXPECT_THAT(run(R"(open OpenEffectMod {"isDelai":true})"), HasSubstr("cannot use isDelai"));
    EXPECT_FALSE(isOpen("OpenEffectMod"));
    EXPECT_EQ(run(R"(open OpenEffectMod {"isDelay":true,"startPos":{"x":1,"y":2}})"), "ok\n");
}

TEST_F(Script, CuesChangeTheAccountBeforeAndAfterTheLogin) {
    for (const char* line : {"account anna", R"(cue role {"jinBi":7})", "login anna", R"(cue role {"qianMing":"hi"})",
                             "cue items [[24000001,0],[24000007,3]]"}) {
        // Stops at the first failure, as the later lines build on the earlier ones.
        ASSERT_EQ(run(line), "ok\n") << line;
    }
    EXPECT_EQ(the<RoleManager>().getJinBi(), 7);
    EXPECT_EQ(the<RoleManager>().record().qianMing, "hi");
    // Items are pairs of id and amount, and an amount of 0 leaves none: [24000001,0] gives 0,
    // [24000007,3] gives 3.
    EXPECT_EQ(the<BagManager>().owned(24000001), 0);
    EXPECT_EQ(the<BagManager>().owned(24000007), 3);
    for (const char* line : {"cue nothing", R"(cue role {"gold":1})"}) EXPECT_THAT(run(line), HasSubstr("error"));
}

TEST_F(Script, ALookFindsEachKindOfLayoutFault) {
    preload();
    const auto root = put<Node>(layer(LAYER::FRAME_LAYER));
    put<Label>(root, {.text = "sound", .x = 320, .y = 900, .width = 600});
    // Lies at 400, within the 600 wide box of the label before it, yet is no fault: the boxes may
    // overlap as long as the texts do not.
    put<Label>(root, {.text = "beside it", .x = 400, .y = 900});
    EXPECT_THAT(layoutFaults(), IsEmpty());

    put<Label>(root, {.text = "at the edge", .x = 630, .y = 800});
    put<Label>(root, {.text = "one\ntwo", .x = 320, .y = 750, .height = 20});
    const auto plate = put<Picture>(root, {.file = "#common/btn_close.png", .x = 320, .y = 700});
    put<Label>(plate, {.text = "far too long for it", .x = 20, .y = 20});
    put<Label>(root, {.text = "store_1001", .x = 320, .y = 600});
    // Only 10 to the right of "beside it" and 5 above it, so here the texts themselves collide.
    put<Label>(root, {.text = "on it", .x = 410, .y = 905});
    // The button's own text lies on it without a fault, while the separate label 18 higher is
    // reported against the button's name.
    put<UIPushButton>(root, {.name = "key", .text = "own", .x = 320, .y = 400});
    put<Label>(root, {.text = "alien", .x = 320, .y = 418});
    // The listed faults must be among those found; more may be reported for the same nodes.
    EXPECT_THAT(layoutFaults(),
                testing::IsSupersetOf({"cut: at the edge", "cut: one\ntwo", "raw: store_1001",
                                       "off its plate: far too long for it", "overlap: beside it / on it",
                                       "overlap: alien / the button key"}));

    // A layer on top, even a translucent one, takes what lies beneath out of the judgement, so the
    // faults above vanish.
    put<ColourLayer>(layer(LAYER::ALERT_LAYER), {.opacity = 100});
    EXPECT_THAT(layoutFaults(), IsEmpty());
}

TEST_F(Script, ATourFailsOnAMissingPictureOrTextAndEndsAtAnError) {
    const TempFolder folder;
    const String file = folder.path() + "/walk.tour";
    // The stream is a temporary and closes at the end of this statement, so the text is on disk
    // before the tour reads it.
    std::ofstream(file) << "# a comment\nstart\nlook login\ntap nothing\ntap nothing either\n";
    game();
    placed<Picture>({.file = "nowhere.png"});
    for (const char* text : {"no_key", "已经写好的话"}) getLang(text);

    Tour tour(file);
    EXPECT_THAT(tour.play(*this),
                ElementsAre(HasSubstr(":2: start: missing picture"), HasSubstr(":2: start: missing text: no_key"),
                            HasSubstr(":4: tap nothing: error")));
    EXPECT_TRUE(tour.seenScreens().contains("LoginMod"));
}

}  // namespace
}  // namespace ovri
