/*
 * Leads a client in an unknown state back into play by pressing what a player would press.
 * findsHisWay() repeats getOn() about once a second until isThrough() holds or the attempts run
 * out.
 */
#include "tests/whole/WholeTest.h"

namespace ovri {
namespace {

/// The most pressing first.
constexpr const char* WAYS_ON[] = {"确定(5)", "确定", "确 定", "重试", "离开", "close", "login"};
constexpr Point BESIDE_ALL_BOXES{320, 1130};

}  // namespace

// Does one thing per call, and the order matters: an open text entry must be answered before a
// button is looked for.
void WholeTest::getOn() {
    if (!game().started()) return step();
    if (entryIsOpen()) return type(account);
    if (shows("account") && !sees(account) && !the<AlertManager>().hasAlert() && !isOpen("ServerListChooseMod")) {
        return tap(placeOf("account"));
    }
    const auto* way = std::ranges::find_if(WAYS_ON, [this](const char* control) { return shows(control); });
    if (way != std::end(WAYS_ON)) tap(placeOf(*way));
}

bool WholeTest::isThrough() {
    const bool plays = isOpen("World") || isOpen("NewPlayerMod") || isOpen("CreatePlayerMod");
    const bool hindered = the<AlertManager>().hasAlert() || shows("waitingLayer") || isOpen("OpenEffectMod");
    // Two clients on the server would mean that an old connection was left behind.
    return hasLeft() || (plays && !hindered && server().clientCount() == 1);
}

bool WholeTest::findsHisWay() {
    // Lifts fingers that earlier steps may have left down.
    for (int finger = 0; finger < 2; ++finger) engine().inject(TouchInput{Phase::Cancelled, {}, finger});
    waitUntil([this] { return game().started(); });
    for (int attempt = 0; attempt < 40 && !isThrough(); ++attempt) {
        // Every fourth attempt taps beside the boxes.
        attempt % 4 == 3 ? tap(BESIDE_ALL_BOXES) : getOn();  // a tip may lie over what leads on
        wait(1);
    }
    return isThrough();
}

}  // namespace ovri
