/*
 * Starts from a state deep in a feature, reached by playing a recorded tour up to a random look,
 * and then does what the tour does not: hasty taps, nonsense from the server, a lost connection.
 * While the tour runs, the listeners gather real messages and numbers; once _messagesGoAstray is
 * set, the same listeners alter messages or send old ones again. The tests run once per tour file
 * and end by checking that the client can still be played or has been left properly.
 */
#include <filesystem>

#include "ovri/module/common/BaseWindow.h"
#include "tests/whole/WholeTest.h"
#include "tools/drive/Survey.h"
#include "tools/drive/Tour.h"

namespace ovri {
namespace {

using namespace testing;

constexpr double NIGHT = 16 * 3600;

/// Follows a tour deep into its feature, and leaves it at one of its looks to do what no tour does.
class Detour : public WholeTest, public WithParamInterface<String> {
protected:
    /// False where no game goes on.
    bool leaveTheTour() {
        // The throw is the way out of the middle of play(). The number drawn may equal
        // lookCount(), in which case no look is the chosen one and the tour plays to its end.
        struct Left {};
        Tour tour(GetParam());
        try {
            tour.play(*this, [ahead = _mischief.below(tour.lookCount() + 1)](const String&) mutable {
                if (ahead-- == 0) throw Left{};
            });
        } catch (const Left&) {
        }
        return game().started() && !engine().hasQuit();
    }

    /// Mostly keeps the window open: it is what this detour is about.
    Point anyControl() {
        const Survey survey;
        // Begins with a random point, so the choice is never empty, and that point is also the one
        // way to hit a close button by chance.
        std::vector<Point> places{anywhere()};
        for (const Sighting& seen : survey.sightings()) {
            if (seen.inScene || survey.isInBackground(seen) || !seen.node->touchEnabled()) continue;
            if (seen.node->name() != "close") places.push_back(seen.at);
        }
        return _mischief.anyOf(places);
    }

    void fumble(int deeds) {
        for (; deeds > 0 && !engine().hasQuit(); --deeds) {
            // Looked up again for every deed, because the one before may have changed the screen.
            const Point control = anyControl();
            tap(control);
            if (_mischief.oneIn(4)) tap(control);
            if (entryIsOpen()) type(_mischief.text());
            if (_mischief.oneIn(6)) drag(anyControl(), anywhere(), 0.1);
            // Away for a whole night or for less than 200 seconds.
            if (_mischief.oneIn(40)) background(_mischief.oneIn(2) ? NIGHT : _mischief.below(200));
            if (_mischief.oneIn(3)) watch(_mischief.below(8) / 10.0);
        }
    }

    void step() override {
        WholeTest::step();
        // A new client starts its frames at 1 and has none of the earlier listeners.
        if (loop().frame() == 1) hearAll();  // a tour may make the client anew
    }

    String earlierMessage() { return _heard.empty() ? "" : _mischief.anyOf(_heard); }

    /// Messages come twice or late, and tell of other things and players.
    bool _messagesGoAstray = false;

private:
    void hearAll() {
        constexpr int BEFORE_ALL_OTHERS = 1000;
        for (const MessageType* type : ProtoFactory::all()) {
            const auto hear = [this, type](const EventData& message) { pass(*type, message.value); };
            // The high priority lets pass() see a message before the client's own listeners do, so
            // that they receive what it has altered.
            events().addEventListener({.opcode = type->opcode}, ear(), hear, BEFORE_ALL_OTHERS);
        }
    }

    // In honest times a message is learned and stored as a frame. Astray, one in four is altered,
    // and one in eight of the others brings an old message along. That one comes through here too,
    // but with 3/32 of a message following each on average, such chains die out.
    void pass(const MessageType& type, void* message) {
        if (!_messagesGoAstray) {
            _mischief.learn(type.fields(message));
            if (const auto frame = encodeFrame(type.opcode, message)) _heard.push_back(*frame);
        } else if (_mischief.oneIn(4)) {
            _mischief.alter(type.fields(message));
        } else if (_mischief.oneIn(8)) {
            server().raw(earlierMessage());
        }
    }

    std::vector<String> _heard;
};

TEST_P(Detour, AnImpatientPlayerBreaksNothing) {
    if (!leaveTheTour()) return;
    fumble(80);
    EXPECT_TRUE(findsHisWay()) << PrintToString(texts());
}

TEST_P(Detour, AHostileServerBreaksNoOpenScreen) {
    if (!leaveTheTour()) return;
    std::vector types(ProtoFactory::all().begin(), ProtoFactory::all().end());
    // These would take the screen away.
    std::erase_if(types, [](const MessageType* type) {
        return type->name == "KickOutNotify" || type->name == "PlayerEnterMainRsp" || type->name == "ErrCodeNotify";
    });
    // Shuffled after the removal, so that over many runs the kinds meet in different orders.
    _mischief.shuffle(types);
    _messagesGoAstray = true;
    for (int told = 0; const MessageType* type : types) {
        pushNonsense(*type);
        // After 64 messages a frame is drawn, eight old messages follow and the player does two
        // things, so that the nonsense is also shown and touched.
        if (++told % 64 != 0) continue;
        watch(0.1);
        for (int again = 0; again < 8; ++again) server().raw(earlierMessage());
        fumble(2);
    }
    fumble(20);
    // Must be off before the way back, which is to be found with a server that answers honestly
    // again.
    _messagesGoAstray = false;
    server().cut();
    EXPECT_TRUE(findsHisWay()) << PrintToString(texts());
}

TEST_P(Detour, ALostConnectionLeadsBackToTheBaseAndAsksNothingTwice) {
    if (!leaveTheTour() || !isOpen("World")) return;
    // The result is dropped: this clears the record, so that asked below holds what was sent after
    // the cut.
    server().sent();
    server().cut();
    ASSERT_TRUE(comesToSee("是否重新连接", 1)) << PrintToString(texts());
    tap("yesBtn");
    ASSERT_TRUE(waitUntil([] { return !isOpen("World"); }) && reachesCity()) << PrintToString(texts());
    wait(3);

    std::vector<String> windows = the<ModuleManager>().openScreens();
    // Screens that are no BaseWindow may stay open; windows from before the cut may not.
    std::erase_if(windows, [](const String& name) { return !getModule<BaseWindow>(name); });
    EXPECT_THAT(windows, IsEmpty());
    std::vector<String> asked = server().sent();
    EXPECT_THAT(asked, Contains(HasSubstr("FetchRoleListReq")).Times(1));
    // The main screen asks anew for what its badges count.
    std::erase_if(asked, [](const String& line) {
        return line.starts_with("FetchServerTimeReq") || line.starts_with("CorpsApplyListReq");
    });
    // Sorting puts equal lines side by side, where adjacent_find sees them. Lines are compared
    // whole, so requests that differ in any part are not counted as asked twice.
    std::ranges::sort(asked);
    const auto twice = std::ranges::adjacent_find(asked);
    EXPECT_TRUE(twice == asked.end()) << *twice;
}

// The file's name without its ending becomes the name of the test, so it must be unique and made
// of letters, digits and underscores, as gtest demands.
INSTANTIATE_TEST_SUITE_P(, Detour, ValuesIn(Tour::filesIn(SOURCE_FOLDER "/tests/tours")),
                         [](const auto& info) { return std::filesystem::path(info.param).stem().string(); });

}  // namespace
}  // namespace ovri
