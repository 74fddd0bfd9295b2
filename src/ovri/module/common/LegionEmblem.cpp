/*
 * Stacks three pictures on one centre, and adds a looping animation as a fourth while the place of
 * honour is 1. The constructor makes the pictures empty and lets show() fill them, so a later
 * show() can change the emblem on the same node.
 */
#include "ovri/module/common/LegionEmblem.h"

#include "engine/animation.h"
#include "ovri/data/TeamTables.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {
namespace {

constexpr double MIDDLE = LegionEmblem::SIDE / 2;
constexpr double GLOW_INTERVAL = 0.1;

const TeamLogoCfg* logoOr(Int64 id, Int64 fallback) {
    auto* logo = row<TeamLogoCfg>(id);
    return logo ? logo : row<TeamLogoCfg>(fallback);
}

}  // namespace

Emblem ownEmblem() {
    const auto& role = the<RoleManager>();
    return {.icon = role.getLogoIconId(), .frame = role.getLogoBorderId(), .honourPlace = role.record().teamHonor};
}

LegionEmblem::LegionEmblem(const Options& options) {
    setSize({SIDE, SIDE});
    setAnchor(CENTER);
    setScale(options.scale);
    setCascade(true);
    for (Ref<Picture>* layer : {&_frame, &_backing, &_icon}) *layer = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});
    show(options.emblem);
}

void LegionEmblem::show(const Emblem& emblem) {
    // Frame and icon fall back to their defaults separately. If even the default row is missing,
    // the picture stays as it was.
    if (auto* frame = logoOr(emblem.frame, RoleManager::DEFAULT_LOGO_BORDER)) _frame->setPicture(frame->lujin);
    if (auto* icon = logoOr(emblem.icon, RoleManager::DEFAULT_LOGO_ICON)) {
        _backing->setPicture(icon->ditu);
        _icon->setPicture(icon->lujin);
    }
    setGlowing(emblem.honourPlace == 1);
}

void LegionEmblem::setGlowing(bool glowing) {
    // Showing the same state again ends here, so a running glow is neither doubled nor restarted.
    if (glowing == static_cast<bool>(_glow)) return;
    // The exchange empties _glow, which is also the record of whether it glows.
    if (!glowing) return std::exchange(_glow, nullptr)->remove();
    _glow = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});
    playFrames(_glow, "teamLogoEffect", {.interval = GLOW_INTERVAL, .loop = true, .additive = true});
}

}  // namespace ovri
