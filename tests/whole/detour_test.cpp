#include <filesystem>

#include "ovri/net/ByteBuffer.h"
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
    Detour() {
        order([this] { server().tamper = [this](String& frame) { passOn(frame); }; });
    }

    /// False where no game goes on.
    bool leaveTheTour() {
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
        std::vector<Point> places{anywhere()};
        for (const Sighting& seen : survey.sightings()) {
            if (seen.inScene || survey.isInBackground(seen) || !seen.node->touchEnabled()) continue;
            if (seen.node->name() != "close") places.push_back(seen.at);
        }
        return _mischief.anyOf(places);
    }

    void fumble(int deeds) {
        for (; deeds > 0 && !engine().hasQuit(); --deeds) {
            const Point control = anyControl();
            tap(control);
            if (_mischief.oneIn(4)) tap(control);
            if (entryIsOpen()) type(_mischief.text());
            if (_mischief.oneIn(6)) drag(anyControl(), anywhere(), 0.1);
            if (_mischief.oneIn(40)) background(_mischief.oneIn(2) ? NIGHT : _mischief.below(200));
            if (_mischief.oneIn(3)) watch(_mischief.below(8) / 10.0);
        }
    }

    String earlierAnswer() { return _said.empty() ? "" : _mischief.anyOf(_said); }

    /// From now on answers get lost, come twice or late, or tell of other things and players.
    void leadAnswersAstray() {
        for (const String& frame : _said) {
            for (const AnyMessage& message : messagesIn(frame)) _mischief.learn(message.fields());
        }
        _astray = true;
    }
    void leadAnswersBack() { _astray = false; }

private:
    void passOn(String& frame) {
        _said.push_back(frame);
        if (!_astray || !_mischief.oneIn(3)) return;
        switch (_mischief.below(4)) {
            case 0: return frame.clear();
            case 1: frame += frame; return;
            case 2: frame += earlierAnswer(); return;
            default: frame = altered(frame);
        }
    }

    static std::vector<AnyMessage> messagesIn(const String& bytes) {
        ByteBuffer input(bytes);
        std::vector<AnyMessage> messages;
        for (const NetFrame& frame : cutFrames(input).value_or(std::vector<NetFrame>{})) {
            const MessageType* type = ProtoFactory::find(frame.opcode);
            if (auto message = type ? ProtoFactory::decode(*type, frame.body) : std::nullopt) {
                messages.push_back(std::move(*message));
            }
        }
        return messages;
    }

    String altered(const String& bytes) {
        String told;
        for (const AnyMessage& message : messagesIn(bytes)) {
            _mischief.alter(message.fields());
            told += encodeFrame(message.type().opcode, message.data()).value_or("");
        }
        return told;
    }

    std::vector<String> _said;
    bool _astray = false;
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
    _mischief.shuffle(types);
    leadAnswersAstray();
    for (int told = 0; const MessageType* type : types) {
        pushNonsense(*type);
        if (++told % 64 != 0) continue;
        watch(0.1);
        for (int answers = 0; answers < 8; ++answers) server().raw(earlierAnswer());
        fumble(2);
    }
    fumble(20);
    leadAnswersBack();
    server().cut();
    EXPECT_TRUE(findsHisWay()) << PrintToString(texts());
}

TEST_P(Detour, ALostConnectionLeadsStraightBackToTheBase) {
    if (!leaveTheTour() || !isOpen("World")) return;
    fumble(_mischief.below(3));  // something may be under way
    if (!isOpen("World") || engine().hasQuit()) return;
    server().cut();
    ASSERT_TRUE(comesToSee("是否重新连接"));
    tap("yesBtn");
    step();
    requestNames();
    ASSERT_TRUE(reachesCity()) << PrintToString(texts());
    wait(3);
    auto screens = the<ModuleManager>().openScreens();
    EXPECT_THAT(screens, IsSubsetOf({"NetErrorMod", "WaitMod", "World", "MainMod", "MainIconsMod", "ChatNoticeMod"}));
    auto asked = requestNames();
    std::ranges::sort(asked);
    const auto twice = std::ranges::adjacent_find(asked);
    EXPECT_TRUE(twice == asked.end()) << *twice;
}

INSTANTIATE_TEST_SUITE_P(, Detour, ValuesIn(Tour::filesIn(SOURCE_FOLDER "/tests/tours")),
                         [](const auto& info) { return std::filesystem::path(info.param).stem().string(); });

}  // namespace
}  // namespace ovri
