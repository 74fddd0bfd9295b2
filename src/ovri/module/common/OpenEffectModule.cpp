/*
 * Covers the screen with two halves, slides them apart and then closes the screen. doLoad()
 * decides what sets this off: without a delay the halves part after a pause, with one they wait
 * for the event. A time limit adds two more ways out, the limit itself and an error code. All of
 * these end in part().
 */
#include "ovri/module/common/OpenEffectModule.h"

#include <algorithm>

#include "engine/picture.h"
#include "ovri/event/EventName.h"
#include "ovri/module/UIManager.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double PAUSE = 1, PARTING_TIME = 0.5, LONGEST_WAIT = 5;
constexpr double BEYOND_THE_EDGE = 50;

}  // namespace

void openCurtain() {
    open("OpenEffectMod", OpenEffectData{.isDelay = true, .atMost = LONGEST_WAIT});
}

OpenEffectModule::OpenEffectModule() {
    _root->setPosition(display::centre());
}

void OpenEffectModule::registerAll() {
    addEvent(EventName::STAR_PLAY_OPEN_EFFECT, [this] { partSoon(); });
    addEvent<ErrCodeNotify>([this] {
        if (_givesUp) partSoon();
    });
}

void OpenEffectModule::toAdd() {
    layer(*getModuleCfg().onLayer).add(_root, Order::CURTAIN);
}

void OpenEffectModule::doLoad(const LoadData& data) {
    // A timer left from an earlier load would part the new halves too soon.
    cancelAllTimers();
    _root->removeChildren();
    addUIShowEffect(_root, {.dim = 0});
    // The root is at the middle of the screen, so these anchors make the two halves meet there.
    _topPic = putHalf("image/common/openEffectTop.jpg", BOTTOM_CENTER);
    _bottomPic = putHalf("image/common/openEffectBottom.jpg", TOP_CENTER);

    const auto* order = data.as<OpenEffectData>();
    _givesUp = order && order->atMost > 0;
    if (_givesUp) after("giveUp", order->atMost, [this] { part(); });
    if (!order || !order->isDelay) partSoon();
}

Ref<Node> OpenEffectModule::putHalf(String file, Point anchor) {
    const auto half = put<Picture>(_root, {.file = std::move(file), .anchor = anchor});
    // A picture without a size would bring a division by zero below.
    if (half->size().empty()) return half;
    // Cut at the screen's edges rather than stretched, so that the emblem stays round.
    half->setScale(std::max(display::width() / half->width(), display::cy() / half->height()));
    return half;
}

void OpenEffectModule::partSoon() {
    after("playEffectFun", PAUSE, [this] { part(); });
}

void OpenEffectModule::part() {
    // Once the halves move, a pending limit must not start the slide again.
    cancelAllTimers();
    const auto slideTo = [](double y) { return moveTo(PARTING_TIME, {0, y}).eased(easeOut(2)); };
    // The inner edges start at the middle, so this way takes them 50 beyond the screen, however
    // tall the scaled halves are.
    const double way = display::cy() + BEYOND_THE_EDGE;
    _topPic->run(slideTo(way));
    // Both halves take equally long, so one of them is enough to close the screen.
    _bottomPic->run(sequence({slideTo(-way), call([this] { close(); })}));
}

SCREEN(OpenEffectModule)

}  // namespace ovri
