/*
 * Holds the player's position in the tutorial and reads from the guide tables what follows from
 * it. The position comes in through setGuideId at login and moves on through reqSaveGuide, which
 * tells the server, or saveCurGuideId, which does not. Other news gives way to it: stagePassed
 * drops its guide during the course, and toOpenNewBuilding holds its buildings back while a guide
 * is forced.
 */
#include "ovri/manager/GuideManager.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/core/request.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/SweepManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Guide.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/display.h"

namespace ovri {

void GuideManager::setGuideId(int id, int index, int isOut) {
    if (id == 0) id = FIRST_GUIDE, index = 1;
    _state.curId = id;
    _state.curIndex = index;
    _state.isOut = isOut == 1;

    const YinDaozongCfg* guide = getGuideCfg(id);
    // Without steps to look in, the guide and index stored above stay as they are.
    if (!guide || guide->operate_ids.empty()) return logLine(join("Guide----> no guide cfg when id is ", id));
    const auto& steps = guide->operate_ids;
    // Steps count from 1, so index 3 reads steps[2]. An index outside the list, such as 0, reads
    // the first step.
    const auto& left = steps[index >= 1 && index <= std::ssize(steps) ? index - 1 : 0];
    const YinDaoxiCfg* operation = left.empty() ? nullptr : getOperateCfg(left.front());
    // The index that came in has served its purpose once the interrupted operation is found.
    // Whichever guide is current after the next line starts at step 1.
    _state.curIndex = 1;
    if (operation && operation->diaoxian != 0) _state.curId = operation->diaoxian;
}

// Guide 0 is refused before anything is stored. Otherwise the position changes here at once,
// without waiting for the server.
void GuideManager::reqSaveGuide(int guideId, int step, Int64 operateId) {
    if (guideId == 0) return logLine("Guide----> error|||||, guideId = 0");
    _state.curId = guideId;
    _state.curIndex = step;
    request(SaveGuideStepReq{guideId, static_cast<UInt16>(step), operateId});
}

void GuideManager::saveCurGuideId(int id) {
    _state.curId = id;
    _state.curIndex = 1;
}

// Judged by the first operation of the guide's first step, wherever the player stands in it: a
// renwu of 0 means forced. A guide without a row or without operations is not forced.
bool GuideManager::isForced() const {
    const YinDaozongCfg* guide = _state.curId > 0 ? getGuideCfg(_state.curId) : nullptr;
    if (!guide || guide->operate_ids.empty() || guide->operate_ids.front().empty()) return false;
    const YinDaoxiCfg* first = getOperateCfg(guide->operate_ids.front().front());
    return first && first->renwu == 0;
}

// The trigger's number is the key of the table row, whose pairs lead from a building or stage to
// its guide. The first pair that matches wins.
std::optional<int> GuideManager::getYinDaoFuncCfg(GuideTrigger trigger, Int64 id) const {
    const auto* cfg = row<YinDaogongnengCfg>(static_cast<int>(trigger));
    if (!cfg) return {};
    for (const auto& [key, guide] : cfg->gongneng) {
        if (key == id) return guide;
    }
    return {};
}

void GuideManager::stagePassed(Int64 stageId) {
    if (isInCourse() || the<SweepManager>().isSweeping()) return;
    // Stored even when empty, so a stage that sets off no guide also clears one that was still
    // waiting.
    _state.stageGuide = getYinDaoFuncCfg(GuideTrigger::StagePassed, stageId);
}

LAYER GuideManager::getLayer(Int64 operateId) const {
    const auto set = _state.layers.find(operateId);
    return set == _state.layers.end() ? LAYER::PLOT_LAYER : set->second;
}

Point GuideManager::coordinateTransform(int base, Point offset) {
    constexpr int COLUMNS = 3;
    if (base < 1 || base > COLUMNS * COLUMNS) return offset;
    // Base 6 gives column 5 % 3 = 2 and row 5 / 3 = 1, which is the right edge at half height.
    // Bases outside 1 to 9 have returned above with the bare offset.
    const Point anchor{(base - 1) % COLUMNS * display::cx(), (base - 1) / COLUMNS * display::cy()};
    return anchor + offset;
}

Rect GuideManager::getRect(int base, std::span<const double> rect) {
    const auto side = [rect](std::size_t index) { return index < rect.size() ? rect[index] : 0; };
    const Point at = coordinateTransform(base, {side(0), side(1)});
    return {at.x, at.y, side(2), side(3)};
}

void GuideManager::reqOut() {
    request(GuideOutVillageReq{.type = 1});
    _state.isOut = true;
}

void GuideManager::reqRandomName(Gender gender) {
    request(RandomNameReq{.gender = static_cast<UInt16>(gender)});
}

void GuideManager::reqChangeName(const String& name, Gender gender) {
    request(NamingReq{.name = name, .gender = static_cast<UInt16>(gender)});
}

void GuideManager::reqGuideReward() {
    request(GuideRewardReq{});
}

void GuideManager::toOpenNewBuilding(std::optional<int> building) {
    auto& waiting = _state.newBuildings;
    // A building that waits already is not queued twice.
    if (building && std::ranges::count(waiting, *building) == 0) waiting.push_back(*building);
    if (waiting.empty()) return;
    // The last check keeps the announcements apart: the next one waits until the window of the one
    // before is closed.
    if (!isForced() && !the<FightManager>().isFighting() && !isOpen("TaskCompleteMod") && !isOpen("NewBuildingMod")) {
        open("NewBuildingMod", TabData{waiting.front()});
        waiting.erase(waiting.begin());
    }
    // Comes back without a building for as long as any are left. After the last one is opened, one
    // more round finds the queue empty and ends the chain.
    rearm("newBuildings", 0.5, [this] { toOpenNewBuilding(); });
}

MANAGER(GuideManager)

}  // namespace ovri
