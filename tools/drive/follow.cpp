#include "tools/drive/follow.h"

#include "tools/drive/Driver.h"
#include "tools/drive/Survey.h"
#include "widgets/UIButton.h"

namespace ovri {
namespace {

constexpr double LONGEST_SCENE = 40, TIME_TO_SLIDE_IN = 0.6, TIME_TO_TAKE_EFFECT = 1;

const char* whatIsAsked() {
    for (const char* name : {"speech", "hand"}) {
        if (!reachableControls(name).empty()) return name;
    }
    return nullptr;
}

/// Of the button with that middle. Anything else, such as an empty lot, is at least so large.
Size keySize(Point middle) {
    constexpr Size LEAST{60, 40};
    const Survey survey;
    for (const Sighting& seen : survey.sightings()) {
        const auto* button = dynamic_cast<const UIButton*>(seen.node);
        if (button && button->getSprite() && (seen.at - middle).length() < 1)
            return button->getSprite()->worldBox().size();
    }
    return LEAST;
}

}  // namespace

void follow(Driver& driver, Point aim) {
    if (!driver.waitUntil([] { return whatIsAsked() != nullptr; }, LONGEST_SCENE))
        throw DriveError("the tutorial asks for nothing");
    driver.wait(TIME_TO_SLIDE_IN);
    if (const char* asked = whatIsAsked()) {
        const Point middle = reachableControls(asked).front();
        const Size key = keySize(middle);
        driver.tap(middle + Point{aim.x * key.width / 2, aim.y * key.height / 2});
    }
    driver.wait(TIME_TO_TAKE_EFFECT);
}

}  // namespace ovri
