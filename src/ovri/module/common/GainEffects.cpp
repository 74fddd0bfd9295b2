/*
 * Plays three separate effects of a gain: icons that fly to the counters of the main screen, a
 * rising line of text, and a number that flips to its new value. Each builds a node on a layer,
 * gives it timed actions and lets it remove itself. The table of counters drives the flights, from
 * the choice of items to the sounds and the events on arrival. The timings depend on each other: a
 * parent node must outlast the actions of its children.
 */
#include "ovri/module/common/GainEffects.h"

#include <algorithm>

#include "engine/loop.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Layer.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/mainModule/MainEventData.h"
#include "ovri/util/Amounts.h"
#include "ovri/util/Colours.h"
#include "widgets/display.h"

namespace ovri {
namespace {

/// A counter of the main screen, and what flies to it.
struct Counter {
    Int64 itemId;
    Int32 barIndex;  // 0: not in the resource bar
    const char* icon;
    // The horizontal distance from the middle of the screen; fromTop is measured down from the
    // upper edge.
    double fromCentre;
    double fromTop;
    int startSound = 3053;
    int arrivalSound = 3054;
};

// In the order in which their icons stand in the row.
constexpr Counter COUNTERS[] = {
    {GameDef::ITEM_GEM, 1, "#main/resource_icon_1.png", -207, 61},
    {GameDef::ITEM_IRON, 2, "#main/resource_icon_2.png", -102, 61},
    {GameDef::ITEM_PETROLEUM, 3, "#main/resource_icon_3.png", 3, 61},
    {GameDef::ITEM_COPPER, 4, "#main/resource_icon_4.png", 108, 61},
    {GameDef::ITEM_SILICON, 5, "#main/resource_icon_5.png", 213, 61},
    {GameDef::ITEM_GOLD, 0, "#common/gold.png", 222, 19, 3039, 3040},
};

constexpr double ROW_FROM_TOP = 400, ROW_PITCH = 70;
constexpr int FLYING_ICONS = 4;
constexpr double ICON_PACE = 0.2, FLYING_TIME = 0.6;
constexpr double FLIGHT_ORDER = 10;
constexpr int GAIN_LINE_SOUND = 3004;
constexpr double FLIP_TIME = 0.1;

void putSource(Node& flight, const Counter& counter, Point at) {
    constexpr double FADE = 0.2;
    // Waits 0.8 seconds and fades for 0.2, so the source is gone at exactly FLIGHT_CLEARS, when
    // the next flight may take its place.
    const Action fadeAway = sequence({wait(FLIGHT_CLEARS - FADE), fadeOut(FADE), leave()});
    const auto glow = put<Picture>(flight, {.file = "image/guide/sun_effect.png", .scale = 1.4, .x = at.x, .y = at.y});
    glow->run(forever(rotateBy(0.6, 40)));
    glow->run(fadeAway);
    put<Picture>(flight, {.file = counter.icon, .x = at.x, .y = at.y, .z = 1})->run(fadeAway);
}

void arrive(const Counter& counter) {
    dispatchEvent(EventName::RESOURCE_PLAY_FILTER, {});
    playAudio(counter.arrivalSound);
    // Gold has index 0 and so sends no event for the bar, though the filter event and the sound
    // still come.
    if (counter.barIndex != 0) dispatchEvent(EventName::MAIN_GET_RESOURCE, counter.barIndex);
}

// Sends four icons of one counter, 0.2 seconds apart. Each stays hidden at the source until its
// turn, and each one that lands calls arrive, so the arrival sound and events come four times for
// one item.
void putFlyingIcons(Node& flight, const Counter& counter, Point at) {
    const Point target{display::cx() + counter.fromCentre + 7, display::height() - counter.fromTop};
    for (int i = 0; i < FLYING_ICONS; ++i) {
        // Later icons lie lower, at 10, 9, 8 and 7, so the first stays on top; all are above the
        // source icon at 1.
        const auto icon = put<Picture>(flight, {.file = counter.icon, .x = at.x, .y = at.y, .z = FLIGHT_ORDER - i});
        // One random offset serves as both bends of the curve, up to 20 to either side and 120 to
        // 140 upwards, so the paths differ a little.
        const Point bend(loop().random(-20, 20), loop().random(120, 140));
        icon->setVisible(false);
        // The callback holds the counter by reference, which works because COUNTERS has static
        // storage. A counter local to a caller would be gone by the time the icon lands.
        icon->run(
            sequence({wait(ICON_PACE * i), show(), curveBy(FLYING_TIME, bend, bend, target - at).eased(easeIn(1.5)),
                      call([&counter] { arrive(counter); }), leave()}));
    }
    playAudio(counter.startSound);
}

// Squeezes the digit to no width, swaps the picture while nothing of it can be seen, and widens it
// again. One flip takes 0.2 seconds, and the next digit starts halfway through it.
void flipDigit(Picture& digit, double delay, String file) {
    digit.run(sequence({wait(delay), scaleTo(FLIP_TIME, 0, 1), call([&digit, file] { digit.setPicture(file); }),
                        scaleTo(FLIP_TIME, 1, 1)}));
}

/// From the last digit backwards. Returns when the last flip starts.
double flipDigits(const DigitRow& row, NumType type, std::string_view newDigits) {
    const auto& digits = row.digits();
    // For three new digits the flips start at 0, 0.1 and 0.2, so this is 0.2. The new text must
    // not be empty, or the subtraction would wrap round.
    const double lastFlip = FLIP_TIME * static_cast<double>(newDigits.size() - 1);
    for (std::size_t fromEnd = 1; fromEnd <= digits.size(); ++fromEnd) {
        Picture& digit = *digits[digits.size() - fromEnd];
        // The row anchors its digits at the lower left. The centre is read while that anchor still
        // holds and set as the position before the anchor changes, so the digit stays where it is
        // and then flips about its middle.
        digit.setPosition(digit.box().centre());
        digit.setAnchor(CENTER);
        if (fromEnd <= newDigits.size()) {
            flipDigit(digit, FLIP_TIME * static_cast<double>(fromEnd - 1),
                      join(getPrefixOfType(type), newDigits.substr(newDigits.size() - fromEnd, 1), ".png"));
        } else {
            // Leading digits that the new number lacks vanish once the last flip is complete. From
            // 1000 to 950 the "1" goes after 0.2 + 0.2 = 0.4 seconds.
            digit.run(sequence({wait(lastFlip + 2 * FLIP_TIME), hide()}));
        }
    }
    return lastFlip;
}

}  // namespace

bool fliesToCounter(Int64 itemId) {
    return std::ranges::count(COUNTERS, itemId, &Counter::itemId) > 0;
}

Ref<Node> flyResources(std::span<const Int64> itemIds) {
    const auto flight = put<Node>(layer(LAYER::MAIN_LAYER), {.name = "resourceFlight", .z = FLIGHT_ORDER});
    const auto count = static_cast<double>(std::ranges::count_if(itemIds, fliesToCounter));
    // Centres the row: three items stand at -70, 0 and 70 from the middle, and a single one right
    // in it.
    Point at{display::cx() - ROW_PITCH * (count - 1) / 2, display::height() - ROW_FROM_TOP};
    for (const Counter& counter : COUNTERS) {
        // Follows the order of the table, not that of the ids given, so that icons leave in the
        // order of their targets. Ids without a counter are passed over.
        if (std::ranges::count(itemIds, counter.itemId) == 0) continue;
        putSource(*flight, counter, at);
        putFlyingIcons(*flight, counter, at);
        at.x += ROW_PITCH;
    }
    // The last icon starts at 0.6 seconds and lands at 1.2, while the flight stays until 1.4. If
    // it left sooner, the icons would go with it and their arrivals would never be reported.
    flight->run(sequence({wait(ICON_PACE * FLYING_ICONS + FLYING_TIME), leave()}));
    return flight;
}

void raiseGainLine(const DaoJbiaoCfg& item, Int64 count) {
    const BagManager& bag = the<BagManager>();
    const auto line =
        put<Node>(layer(LAYER::ALERT_LAYER), {.name = "gainLine", .x = display::cx() - 100, .y = display::cy() - 120});
    // Lets the fade at the end, which runs on the line itself, reach the pictures and labels in
    // it.
    line->setCascade(true);
    put<Picture>(line, {.file = "#common/label_bg.png"});
    put<Picture>(line, {.file = bag.getItemIconPath(item.id), .scale = 0.5, .x = -60});
    const auto name = put<Label>(line, {.text = bag.getItemName(item.id, BagManager::Name::Plain),
                                        .size = 24,
                                        .colour = qualityColour(item.color),
                                        .x = -40,
                                        .anchor = CENTER_LEFT});
    put<Label>(line, {.text = join("+", count),
                      .size = 24,
                      .colour = COLOR_2,
                      .x = name->box().right() + 10,
                      .anchor = CENTER_LEFT});
    // Rises at an even 80 per second throughout. After GAIN_LINE_PACE it is 48 higher, which is
    // the room for the next line, and it is gone after 1.8 seconds.
    line->run(sequence({moveBy(GAIN_LINE_PACE, {0, 48}), moveBy(0.4, {0, 32}),
                        together({moveBy(0.8, {0, 64}), fadeOut(0.8)}), leave()}));
    playAudio(GAIN_LINE_SOUND);
}

void flipNumber(const String& wordPicture, NumType type, Int64 oldValue, Int64 newValue) {
    const String newDigits = join(newValue);
    String oldDigits = join(oldValue);
    // Flipping needs a picture for every new digit, so a shorter old number gets leading zeros:
    // from 95 to 120 the row starts as "095".
    if (oldDigits.size() < newDigits.size()) oldDigits.insert(0, newDigits.size() - oldDigits.size(), '0');

    const auto effect = put<Node>(layer(LAYER::ALERT_LAYER), {.x = display::cx(), .y = 180});
    effect->setCascade(true);
    const auto word = put<Picture>(effect, {.file = wordPicture, .x = -100});
    const auto row =
        put<DigitRow>(effect, {.text = oldDigits, .type = type, .x = word->box().right() + 10, .anchor = CENTER_LEFT});
    const Int64 gain = cappedDifference(newValue, oldValue);
    const auto difference = put<Label>(effect, {.text = join(gain < 0 ? "" : "+", gain),
                                                .size = 26,
                                                .colour = gain < 0 ? COLOR_6 : COLOR_2,
                                                .x = row->box().right() + 10,
                                                .anchor = CENTER_LEFT});
    // The difference is placed beside the row from the start but kept back until the digits have
    // turned.
    difference->setVisible(false);

    // With three digits the last flip starts at 0.2, so the difference shows at 0.7; the effect
    // begins to rise at 1.7 and is gone at 3.7.
    const double differenceShows = flipDigits(*row, type, newDigits) + 0.5;
    difference->run(sequence({wait(differenceShows), show()}));
    effect->run(sequence({wait(differenceShows + 1),
                          together({moveTo(2, {display::cx(), 300}).eased(easeOut(4)), fadeOut(2)}), leave()}));
}

}  // namespace ovri
