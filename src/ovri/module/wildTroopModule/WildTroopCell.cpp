/*
 * Draws one march and keeps its countdown running between updates. updateData() stores the troop,
 * picks the icon, label and key picture from its type, shows the progress it was given and starts
 * a clock of one second. Each tick works out the progress anew from that first snapshot and hands
 * it to showProgress(), which sets the bar, the digits and _left. The key and the tap read the
 * stored troop and _left, so they mean nothing until updateData() has run.
 */
#include "ovri/module/wildTroopModule/WildTroopCell.h"

#include "ovri/manager/WorldManager.h"
#include "ovri/manager/troopOrders.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/world/manager/SceneTouchManager.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double WIDTH = 140, HEIGHT = 49, KEY_X = 22, ICON_WIDTH = 34;
// The bar and the digits share this centre: 45 + 94 / 2 = 92, so their slot runs from 45 to 139,
// just inside the width of 140.
constexpr double SLOT_WIDTH = 94, SLOT_MIDDLE = 45 + SLOT_WIDTH / 2;
constexpr const char* NO_TIME = "--a--";  // in digit pictures "a" is a colon

/// Empty for a troop on its way home.
String iconOf(const TaskTroopInfo& troop) {
    using namespace GameDef;
    switch (troop.type) {
        case TROOP_RES:
        case TROOP_GATHER: {
            const KuangDianCfg* mine = objectAt(troop.targetPos).mine;
            // A target without a mine still gets a picture, that of kind 1.
            return join("#main/resource_icon_", mine ? mine->leixing : 1, ".png");
        }
        case TROOP_PIRATE:
        case TROOP_FIGHT:
        case TROOP_ATTACK: return "image/wildWorld/wild_pirate_icon.png";
        case TROOP_GUARD:
        case TROOP_GUARDING: return "image/wildWorld/troop_zhujun_icon.png";
        case TROOP_RETURN: return "";
        default: return "image/wildWorld/troop_attack_icon.png";
    }
}

/// Empty for an unknown kind.
String labelOf(const TaskTroopInfo& troop) {
    using namespace GameDef;
    const bool isKnown = (troop.type >= TROOP_RES && troop.type <= TROOP_RETURN) ||
                         (troop.type >= TROOP_PIRATE && troop.type <= TROOP_WORLD_BOSS);
    return isKnown ? join("image/wildWorld/icon_troop_", troop.type, ".png") : "";
}

void showOrClear(Picture& picture, const String& file) {
    // A picture that cannot be set is cleared as well; otherwise a row used again would keep the
    // icon of its former troop.
    if (file.empty() || !picture.setPicture(file)) picture.clearPicture();
}

String timeOf(const TaskTroopInfo& troop, const TroopProgress& progress) {
    const bool works = canBeRecalled(troop);
    // secondsLeft() is asked only of a troop that can be called back, has a speed above zero and,
    // if it gathers, has something left to gather. Without these the row shows dashes. For the
    // other troops `left` itself is the time.
    if (works && (progress.speed <= 0 || (isGathering(troop) && progress.left <= 0))) return NO_TIME;
    String time = formatColonTime(works ? progress.secondsLeft() : progress.left);
    std::ranges::replace(time, 'm', 'b');  // the picture of minutes
    return time;
}

}  // namespace

WildTroopCell::WildTroopCell() {
    setName("troop");
    setSize({WIDTH, HEIGHT});
    setAnchor(CENTER_LEFT);
    put<Picture>(*this, {.file = "image/wildWorld/wild_troop_bg.png",
                         .stretch = true,
                         .width = WIDTH,
                         .height = HEIGHT,
                         .anchor = BOTTOM_LEFT});
    _order = put<UIPushButton>(
        *this,
        {.name = "order", .skin = "image/wildWorld/wild_troop_btn.png", .x = KEY_X, .y = HEIGHT / 2, .click = [this] {
             // The panel fills in only the type and the target of the march to the boss, so it has
             // no id of its own for orderTroop() and takes a separate way.
             _troop.type == GameDef::TROOP_WORLD_BOSS ? hurryBossMarch() : orderTroop(_troop.id, _left);
         }});
    _icon = put<Picture>(*this, {.x = -2, .y = HEIGHT - 10});
    _kind = put<Picture>(*this, {.x = KEY_X, .y = 2});
    _time = put<DigitRow>(*this, {.type = NumType::Main, .gap = {-1, 0}, .x = SLOT_MIDDLE, .y = 34, .height = 21});
    _bar = put<Bar>(*this, {.image = "#common/progress2.png", .x = SLOT_MIDDLE, .y = 13, .width = 82, .height = 16});
    onTap(*this, [this] { showTarget(); });
}

void WildTroopCell::updateData(const TaskTroopInfo& troop, const TroopProgress& progress) {
    _troop = troop;
    showOrClear(*_icon, iconOf(troop));
    shrinkToWidth(_icon, ICON_WIDTH);
    showOrClear(*_kind, labelOf(troop));
    _order->setIcon(canBeRecalled(troop) ? "image/wildWorld/icon_back.png" : "image/wildWorld/icon_speed.png");

    // The old clock holds the progress of the former troop. It must end even when the new march is
    // already over, since the return below then sets no new clock.
    stop();
    showProgress(progress);
    if (progress.left <= 0) return;
    every("clock", 1, [this, progress, since = now()] {
        // Counted from the start, not from the last tick, so late ticks do not add up: if a tick
        // comes 5.2 seconds after the start, 5 are taken off, however many ticks came before.
        const TroopProgress current = progress.after(std::round(now() - since));
        showProgress(current);
        if (current.left <= 0) stop();
    });
}

void WildTroopCell::showProgress(const TroopProgress& progress) {
    _left = progress.left;
    // A fight against pirates empties the bar, the rest fill it: with 15 left of 60, the bar
    // stands for 15 in such a fight and for 45 otherwise.
    _bar->setPercent(
        percent(isFightingPirate(_troop) ? progress.left : progress.total - progress.left, progress.total));
    _time->setText(timeOf(_troop, progress));
    // This replaces the label that updateData() has set, so showProgress() must run after it.
    if (isGathering(_troop) && progress.left <= 0) _kind->setPicture("image/wildWorld/icon_troop_complete.png");
}

void WildTroopCell::showTarget() const {
    the<SceneTouchManager>().stopScroll(LoadAround::No);
    the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(static_cast<int>(_troop.targetPos)));
}

}  // namespace ovri
