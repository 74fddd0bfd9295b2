#include "tools/drive/follow.h"

#include "tools/drive/Driver.h"

namespace ovri {
namespace {

constexpr double LONGEST_SCENE = 40, TIME_TO_SLIDE_IN = 0.6, TIME_TO_TAKE_EFFECT = 1;

const char* whatIsAsked() {
    for (const char* name : {"speech", "hand"}) {
        if (!reachableControls(name).empty()) return name;
    }
    return nullptr;
}

}  // namespace

void follow(Driver& driver) {
    if (!driver.waitUntil([] { return whatIsAsked() != nullptr; }, LONGEST_SCENE))
        throw DriveError("the tutorial asks for nothing");
    driver.wait(TIME_TO_SLIDE_IN);
    if (const char* asked = whatIsAsked()) driver.tap(asked);
    driver.wait(TIME_TO_TAKE_EFFECT);
}

}  // namespace ovri
