#include "tests/whole/WholeTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

constexpr const char* CONSOLE_WORDS[] = {"event", "luamem", "onekey", "playaudio", "recv",     "sc",       "send",
                                         "crp",   "testf",  "tests",  "showGuide", "testgray", "stopaudio"};
constexpr const char* PHONE_REPORTS[] = {"initCallback",  "loginCallback",  "switchCallback",  "logoutCallback",
                                         "pauseCallback", "resumeCallback", "backKeyCallback", "pushBindCallback"};

struct Player {
    const char* name;
    const char* account;
    std::optional<Platform> phone;
};

constexpr Player PLAYERS[] = {{"Veteran", "anna"},
                              {"Recruit", "new:ben"},
                              {"OnAndroid", "", Platform::Android},
                              {"OnIPhone", "", Platform::IPhone}};

/// Does anything at any time, from the first frame on, while the device and the network do the same.
class Monkey : public WholeTest, public testing::WithParamInterface<Player> {
protected:
    void tapAText() {
        if (const auto seen = visibleTexts(); !seen.empty()) tap(_mischief.anyOf(seen).at);
    }

    void fumble() {
        constexpr Phase PHASES[] = {Phase::Began, Phase::Moved, Phase::Moved, Phase::Ended, Phase::Cancelled};
        for (int touches = _mischief.below(12); touches > 0; --touches) {
            engine().inject(TouchInput{_mischief.anyOf(PHASES), anywhere(), _mischief.below(2)});
            if (_mischief.oneIn(2)) step();
        }
    }

    void useConsole() {
        if (!shows("cheatBox")) return;
        tap(placeOf("cheatBox"));
        const String argument = _mischief.oneIn(2) ? _mischief.text() : join(_mischief.number());
        if (entryIsOpen()) type(join(_mischief.anyOf(CONSOLE_WORDS), " ", argument));
    }

    void publishContent() {
        auto& update = standIn().update;
        update.publish(101 + static_cast<int>(update.assets.size()), {{"res/note.txt", _mischief.text()}});
    }

    void hearFromPhone() {
        if (GetParam().phone != Platform::Android) return;
        phone().report({_mischief.anyOf(PHONE_REPORTS), _mischief.oneIn(2) ? "success" : _mischief.text()});
    }

    /// On Android the phone ends the app, when it is asked to.
    bool hasLeft() override {
        if (GetParam().phone && std::ranges::count(phone().takeCalls(), "sendExitGame") > 0) engine().quit();
        return engine().hasQuit();
    }

    void doAnything() {
        const std::pair<int, Callback> deeds[] = {
            {12, [&] { getOn(); }},
            {12, [&] { wait(_mischief.below(20) / 10.0); }},
            {8, [&] { tap(anywhere()); }},
            {8, [&] { tapAText(); }},
            {8, [&] { fumble(); }},
            {4, [&] { drag(anywhere(), anywhere(), 0.1); }},
            {4, [&] { engine().inject(EnteredText{_mischief.text()}); }},
            {3, [&] { useConsole(); }},
            {2,
             [&] {
                 engine().inject(WheelInput{anywhere(), _mischief.below(21) - 10.0});
             }},
            {2, [&] { background(_mischief.below(30)); }},
            {2, [&] { engine().inject(AppEvent::MemoryWarning); }},
            {2, [&] { back(); }},
            {2, [&] { hearFromPhone(); }},
            {1, [&] { engine().inject(AppEvent::NetworkChange); }},
            {1, [&] { publishContent(); }},
            {1, [&] { (_mischief.oneIn(2) ? server() : standIn().chat).cut(); }},
            {1,
             [&] {
                 server().push(KickOutNotify{static_cast<UInt32>(_mischief.below(9)), _mischief.text()});
             }},
        };
        std::vector<const Callback*> lots;
        for (const auto& [weight, deed] : deeds) lots.insert(lots.end(), weight, &deed);
        (*_mischief.anyOf(lots))();
    }
};

TEST_P(Monkey, CanStillPlayOrLeave) {
    set("OPEN_CHEAT", "true");
    account = GetParam().account;
    if (const auto platform = GetParam().phone) usePhone(*platform, "20005");
    for (int run = 0; run < 4; ++run) {
        launch();
        for (int deeds = _mischief.below(250); deeds > 0 && !hasLeft(); --deeds) {
            doAnything();
            if (deeds % 8 == 0) engine().draw();
        }
        ASSERT_TRUE(findsHisWay()) << "run " << run << " ends at " << testing::PrintToString(texts());
        shutDown();
    }
}

INSTANTIATE_TEST_SUITE_P(, Monkey, testing::ValuesIn(PLAYERS), CASE_NAME);

}  // namespace
}  // namespace ovri
