/*
 * Follows a new account through the introduction and then tests the window where the player picks
 * a name. The first fixture logs in with an account that gets the introduction and counts the
 * events by which it hands over to the base. The second uses an ordinary account, opens the naming
 * window itself and compares the requests it sends as text, after a canned random name has been
 * staged.
 */
#include "engine/load.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "tests/login/LoginTest.h"

namespace ovri {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Introduction : public LoginTest {
protected:
    void SetUp() override {
        login("new:anna");
        ASSERT_TRUE(isOpen("NewPlayerMod"));
        // The listener counts instead of setting a flag, so a second hand-over would show.
        ear().addEvent(EventName::GUIDE_FLY_TO_BASE, [this] { ++_handOvers; });
    }

    static constexpr Point SKY{320, 800};
    int _handOvers = 0;
};

TEST_F(Introduction, CannotBeSkippedAndKeepsTouchesFromTheWorldBeneath) {
    EXPECT_TRUE(isOpen("World"));
    // Covers the whole screen beneath the introduction, so a touch that falls through lands here
    // and fails the test.
    const auto beneath = put<Node>(layer(LAYER::MAIN_LAYER), {.width = 640, .height = 1136});
    beneath->onTouch([](const Touch&) {
        ADD_FAILURE() << "a touch came through";
        return false;
    });
    // This tap must not shorten anything: "join" is due only in the 0.7 s that follow.
    wait(7.5);
    tap(SKY);
    EXPECT_FALSE(shows("join"));
    ASSERT_TRUE(waitUntil([&] { return shows("join"); }, 0.7));
    press(SKY);  // too early, though it ends late enough
    wait(1);
    release(SKY);
    wait(2);
    EXPECT_EQ(_handOvers, 0);

    // A full tap counts once the button has been there long enough, and it need not hit the button
    // itself.
    tap(SKY);
    wait(1.3);
    EXPECT_EQ(_handOvers, 1);
}

TEST_F(Introduction, HandsOverOnceUnderTheMaskAndLeavesNoPictureBehind) {
    ASSERT_TRUE(waitUntil([&] { return shows("join"); }));
    tap("join");
    // A second tap on the same spot must not cause a second hand-over.
    tap(placeOf("join"));
    EXPECT_EQ(_handOvers, 0);
    ASSERT_TRUE(waitUntil([&] { return _handOvers > 0; }, 0.6));
    // The window is still open at the moment of the hand-over and goes only afterwards, so the
    // player never sees the change.
    EXPECT_TRUE(isOpen("NewPlayerMod"));

    wait(2);
    EXPECT_EQ(_handOvers, 1);
    EXPECT_FALSE(isOpen("NewPlayerMod"));
    EXPECT_TRUE(isOpen("World"));
    EXPECT_FALSE(textures().removeIfUnused("image/guide/new_bg1.jpg"));
    EXPECT_FALSE(textures().removeIfUnused("image/guide/new_bg2.jpg"));
}

class Naming : public LoginTest {
protected:
    void SetUp() override {
        login("anna");
        wait(2);
        // Drops the requests of the login, so that tests see just those of the window. The answer
        // must be staged before open(), because the window asks for a name as it opens.
        server().sent();
        answer("RandomNameReq", "RandomNameRsp", R"({"name": "一二三四五六七"})");
        open("CreatePlayerMod");
    }

    void enterName(const String& name) {
        wait(0.5);
        tap("roleName");
        type(name);
    }

    // Gives the requests since the last call, so calling it and ignoring the result clears the
    // record.
    std::vector<String> sent() {
        wait(0.5);
        auto requests = server().sent();
        std::erase(requests, "FetchServerTimeReq {}");  // the heartbeat
        return requests;
    }
};

TEST_F(Naming, AsksForANameThatSuitsThePortraitAndClosesWhenTheServerTakesIt) {
    EXPECT_THAT(sent(), ElementsAre(R"(RandomNameReq {"gender":0})"));
    // The staged name has seven characters; the window keeps six.
    EXPECT_TRUE(shows("一二三四五六"));

    server().answerAsUsual("RandomNameReq");
    // Three taps make two requests: the second tap on the same portrait asks for nothing, the dice
    // ask again.
    tap("woman");
    tap("woman");
    tap("dice");
    EXPECT_THAT(sent(), ElementsAre(R"(RandomNameReq {"gender":1})", R"(RandomNameReq {"gender":1})"));

    tap("create");
    wait(0.5);
    EXPECT_FALSE(isOpen("CreatePlayerMod"));
    EXPECT_EQ(the<RoleManager>().record().jueSeMing, "疾风沈听澜");
    EXPECT_EQ(standIn().worlds.of("anna").role.xingBie, 1);
}

TEST_F(Naming, SendsTheCleanedNameOrSaysWhatIsWrongWithIt) {
    // An empty tip means that the name is sent. Twelve units fit, a Chinese character taking two:
    // "一二三四abc" fills eleven, 五 no longer fits, and the d after it is dropped too, though it would
    // have fitted.
    const struct {
        String typed;
        String sentName;
        String tip;
    } cases[] = {
        {"abcdefghijklm", "abcdefghijkl", ""},
        {"海狼", "海狼", ""},
        {"一二三四abc五d", "一二三四abc", ""},
        {"é😀é😀é😀é", "é😀é😀é😀", ""},
        {"a b#c", "", "guide_8"},
        {"   ", "", "guide_10"},
        {"我是管理员", "", "guide_9"},
    };
    answer("NamingReq", "ErrCodeNotify");  // a refusal leaves the screen open for the next try
    for (const auto& [typed, sentName, tip] : cases) {
        SCOPED_TRACE(typed);
        enterName(typed);
        // Clears the request for a random name, which would otherwise stand beside the NamingReq.
        sent();
        tap("create");
        if (tip.empty()) {
            EXPECT_THAT(sent(), ElementsAre(R"(NamingReq {"name":")" + sentName + R"(","gender":0})"));
        } else {
            EXPECT_THAT(sent(), IsEmpty());
            EXPECT_TRUE(waitUntil([&] { return sees(getLang(tip)); }, 1));
        }
    }
}

TEST_F(Naming, WhatWasTypedStaysHoweverOftenItIsRefused) {
    // The random name was too long as well, but it is cut without a tip.
    EXPECT_FALSE(sees(getLang("install_1003"))) << "nobody has typed the name that is too long";
    enterName("abc");
    sent();
    // The refusal comes from the window itself, so even twelve presses reach no server.
    for (int press = 0; press < 12; ++press) tap("create");
    EXPECT_THAT(sent(), IsEmpty());
    EXPECT_TRUE(shows("abc"));
}

TEST_F(Naming, AnEntryThatIsBrokenOffKeepsTheName) {
    wait(0.5);
    tap("roleName");
    back();
    // Exactly once: the name must neither vanish nor show in both the input and the field.
    EXPECT_THAT(texts(), testing::Contains(testing::HasSubstr("一二三四五六")).Times(1));
}

}  // namespace
}  // namespace ovri
