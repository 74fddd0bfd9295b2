#include <filesystem>

#include "tests/whole/WholeTest.h"
#include "tools/drive/Survey.h"
#include "tools/drive/Tour.h"

namespace ovri {
namespace {

/// Follows a tour deep into its feature, and leaves it at one of its looks to do what no tour does.
class Detour : public WholeTest, public testing::WithParamInterface<String> {
protected:
    bool leaveTheTour() {
        struct Left {};
        Tour tour(GetParam());
        try {
            tour.play(*this, [ahead = _mischief.below(tour.lookCount() + 1)](const String&) mutable {
                if (ahead-- == 0) throw Left{};
            });
        } catch (const Left&) {
        }
        return isOpen("MainMod");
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
            if (_mischief.oneIn(40)) background(_mischief.below(200));
            if (_mischief.oneIn(3)) watch(_mischief.below(8) / 10.0);
        }
    }
};

TEST_P(Detour, AnImpatientPlayerBreaksNothing) {
    if (leaveTheTour()) fumble(80);
}

TEST_P(Detour, AHostileServerBreaksNoOpenScreen) {
    if (!leaveTheTour()) return;
    std::vector types(ProtoFactory::all().begin(), ProtoFactory::all().end());
    // These would take the screen away.
    std::erase_if(types, [](const MessageType* type) {
        return type->name == "KickOutNotify" || type->name == "PlayerEnterMainRsp" || type->name == "ErrCodeNotify";
    });
    _mischief.shuffle(types);
    for (int told = 0; const MessageType* type : types) {
        pushNonsense(*type);
        if (++told % 64 != 0) continue;
        watch(0.1);
        fumble(2);
    }
    fumble(20);
}

INSTANTIATE_TEST_SUITE_P(, Detour, testing::ValuesIn(Tour::filesIn(SOURCE_FOLDER "/tests/tours")),
                         [](const auto& info) { return std::filesystem::path(info.param).stem().string(); });

}  // namespace
}  // namespace ovri
