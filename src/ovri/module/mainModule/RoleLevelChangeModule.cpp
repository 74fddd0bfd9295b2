/*
 * Shows a band with a title, a badge with the new level and three counting bars, then closes
 * itself. doLoad clears the root and builds the band anew each time, so it can be run again while
 * an earlier level is still on show. Two clocks run side by side from there: the bars start a
 * moment later and count on their own timers, while the burst on the badge, when it has played,
 * sets the timer that closes the screen.
 */
#include "ovri/module/mainModule/RoleLevelChangeModule.h"

#include "engine/animation.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double COUNT_INTERVAL = 0.06, FRAME_TIME = 0.1;
constexpr double LINGER_TIME = 1.6;  // after the burst, so that the numbers come to rest and can be read
constexpr Point LEVEL_PLACE{150, 115};

/// A bar that gains a percent with each tick, while its number rises from a tenth to the whole.
struct Counter {
    const char* icon;
    const char* bar;
    // The number reached at the last tick; it has no bearing on how full the bar gets.
    Int64 target;
    // Where the bar starts and stops. The second must be the greater, as their difference is the
    // number of ticks and a divisor.
    int fromPercent, toPercent;
    // Writes the number with shortNumber instead of in full.
    bool isShort = false;
};

void putCounter(Node& band, const Counter& counter, double y) {
    put<Picture>(band, {.file = counter.icon, .x = 295, .y = y});
    const auto bar = put<Bar>(band, {.image = counter.bar, .x = 460, .y = y, .width = 266, .height = 28});
    // One tick for each percent, so the span also sets the duration: 70 to 100 takes 30 ticks of
    // 0.06 s, about 1.8 s, and 30 to 50 takes 20, about 1.2 s.
    const int ticks = counter.toPercent - counter.fromPercent;
    bar->every("runProgress", COUNT_INTERVAL, {.count = ticks, .delay = 0},
               [&bar = *bar, counter, ticks](const Tick& tick) {
                   const auto target = static_cast<double>(counter.target);
                   // With a target of 1000 and 30 ticks, count 15 gives halfway from 100 to 1000,
                   // which is 550, and count 30 gives 1000 itself. The factor 1.0 keeps the
                   // division from being one of whole numbers, which would give 0 until the last
                   // tick.
                   const double value = std::floor(std::lerp(target / 10, target, 1.0 * tick.count / ticks));
                   bar.setPercent(counter.fromPercent + tick.count);
                   bar.setLabel(counter.isShort ? shortNumber(value) : shortest(value));
               });
}

void putCounters(Node& band) {
    const auto& role = the<RoleManager>();
    const Int64 troops = role.record().daiBing;
    putCounter(band, {"image/common/img_exp.png", "#common/progress1.png", role.getCurExp(), 70, 100}, 172);
    putCounter(band, {"image/common/img_daibingshu.png", "#common/progress4.png", troops, 30, 60}, 115);
    putCounter(band, {"image/common/img_power.png", "#common/progress2.png", role.getPower(), 30, 50, true}, 58);
}

void putTitle(Node& band) {
    const double middle = band.width() / 2, top = band.height();
    put<Picture>(band, {.file = "image/common/levelUp_arrow.png", .x = middle, .y = top + 50});
    put<Picture>(band, {.file = "image/common/levelUp_title.png", .x = middle, .y = top});
    // Arrows stand 180 to the left and to the right of the middle; the right one is flipped to
    // mirror the other.
    for (const int side : {-1, 1}) {
        const auto arrows = put<BlendMovie>(band, {.frames = "levelUpgradeArrow",
                                                   .interval = FRAME_TIME,
                                                   .blend = Blend::Add,
                                                   .x = middle + side * 180,
                                                   .y = top});
        arrows->setFlipX(side > 0);
        arrows->play();
    }
}

}  // namespace

void RoleLevelChangeModule::doLoad(const LoadData& data) {
    // A timer left from the previous level would otherwise close the screen while the new band is
    // still playing.
    cancel("onCompleteEffect");
    _root->removeChildren();  // two levels may come in a row
    if (isOpen("FightMod")) dimResult();
    const auto band =
        put<Picture>(_root, {.file = "image/common/levelUp_bg.png", .x = display::cx(), .y = display::cy() + 70});
    putTitle(*band);
    // Data that holds no int shows level 0.
    putLevel(*band, data.as<int>() ? *data.as<int>() : 0);

    // The news of the level may come before that of what it brings.
    rearm("counters", 0.01, [band] { putCounters(*band); });
}

/// The verdict of the fight that has brought the level would else shine through the title.
void RoleLevelChangeModule::dimResult() {
    const auto shade = put<ColourLayer>(_root, {.opacity = BACKDROP_DIM});
    // The shade hears of each screen that unloads, and goes only with the fight; the band stays.
    shade->addEvent(UNLOAD, [shade = shade.get()](const String& closing) {
        if (closing == "FightMod") shade->remove();
    });
}

void RoleLevelChangeModule::putLevel(Node& band, int level) {
    const auto badge = put<Node>(band, {.x = LEVEL_PLACE.x, .y = LEVEL_PLACE.y});
    put<Picture>(badge, {.file = "image/common/levelUp_badge.png"});
    put<Armature>(badge, {.file = "armature/shengjidonghua.ExportJson"})->play("shengji", Play::Once);

    const auto group = put<Node>(badge, {.anchor = CENTER});
    const auto word = put<Picture>(group, {.file = "image/common/roleLevel.png", .anchor = CENTER_LEFT});
    const auto digits = put<DigitRow>(
        group,
        {.text = join(level), .type = NumType::Level, .gap = {-5, 0}, .x = word->width(), .anchor = CENTER_LEFT});
    // The group is as wide as word and digits together, so that its centre anchor centres the pair
    // whatever the number of digits. With widths of 80 and 40 it measures 120, and the word begins
    // 60 left of the badge's point before scaling.
    group->setSize({word->width() + digits->width(), 0});
    group->setScale(1.2);

    // Runs when the burst has finished its single round. The timer's name is the one that doLoad
    // cancels.
    const auto closeSoon = [this] { after("onCompleteEffect", LINGER_TIME, [this] { close(); }); };
    put<BlendMovie>(badge, {.frames = "upgradeLevelEffect",
                            .interval = FRAME_TIME,
                            .count = 1,
                            .removeWhenFinished = true,
                            .blend = Blend::Add,
                            .scale = 2,
                            .done = bind(closeSoon)})
        ->play();
}

SCREEN(RoleLevelChangeModule)

}  // namespace ovri
