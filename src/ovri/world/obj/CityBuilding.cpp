#include "ovri/world/obj/CityBuilding.h"

#include "engine/loop.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/cityBattleModule/CityData.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr std::string_view CLOCK = "occupation";
constexpr Size OWNER_PLATE{160, 25}, BAR{155, 20};

template <class T>
void dropOld(Ref<T>& node) {
    if (const auto old = std::exchange(node, nullptr)) old->remove();
}

}  // namespace

void CityBuilding::setData(const ChengShiCfg& city, int pos) {
    _pos = pos;
    _isCentre = city.leix == ChengShiCfg::CENTRE;
    setAvatar(city.waixing_id);
    updateName({.name = city.name, .level = city.lvl});
    showHolder();
}

void CityBuilding::showHolder() {
    if (const CityMapInfo* state = the<WorldManager>().getCityInfoByPos(_pos)) updateTeamInfo(*state);
}

void CityBuilding::update(const CityMapInfo& state) {
    updateInfo(state);
    updateTeamInfo(state);
}

Point CityBuilding::headPlace(double height) const {
    return {model().headPos.x, model().headPos.y + height};
}

void CityBuilding::updateTeamInfo(const CityMapInfo& state) {
    dropOld(_owner);
    updateProtectState(_isCentre ? state.status : 0);
    if (state.corpsId == 0) return;

    const Point at = headPlace(_isCentre ? 50 : 5) - Point{10, 0};
    _owner = put<Node>(*this, {.name = "owner", .x = at.x, .y = at.y, .z = 2});
    if (!state.corpsName.empty()) {
        put<Picture>(
            _owner,
            {.file = "#common/bg6.png", .stretch = true, .width = OWNER_PLATE.width, .height = OWNER_PLATE.height});
        put<Text>(_owner, {.text = verbatim(state.corpsName),
                           .style = {18, CityWarManager::isOwnLegion(state.corpsId) ? COLOR_2 : WHITE},
                           .align = Align::Centre,
                           .width = OWNER_PLATE.width - 16});
    }
    put<LegionEmblem>(
        _owner, {.emblem = {state.logoId, state.borderId}, .scale = 0.4, .x = -OWNER_PLATE.width / 2 - 22, .y = -10});
}

/// The bar is that of the last news: between two, it moves by itself.
void CityBuilding::updateInfo(const CityMapInfo& state) {
    dropOld(_occupation);
    cancel(CLOCK);
    if (state.status == 0 || state.status == CityWarManager::PROTECTED) return;

    const Point at = headPlace(_isCentre ? 15 : -30) - Point{88, 0};
    const bool isOwn = CityWarManager::isOwnLegion(state.corpsId);
    _occupation = put<Bar>(*this, {.name = "occupation",
                                   .image = isOwn ? "#common/progress4.png" : "#common/progress3.png",
                                   .labelSize = 18,
                                   .x = at.x,
                                   .y = at.y,
                                   .width = BAR.width,
                                   .height = BAR.height,
                                   .anchor = CENTER_LEFT,
                                   .z = 2});
    const double total = state.hpMax, from = state.hpCur;
    const double speed = state.hpSpeed / (state.status == CityWarManager::RECOVERING ? 100. : -100.);
    if (speed == 0) return showOccupation(from, total);
    every(CLOCK, 1, {.delay = 0}, [=, this, start = now() - 1] {
        const double current = from + speed * std::round(now() - start);
        const bool isOver = current <= 0 || current > total;
        showOccupation(isOver ? 0 : current, total);
        if (isOver) cancel(CLOCK);
    });
}

void CityBuilding::showOccupation(double current, double total) {
    const double full = std::floor(percent(current, total));
    _occupation->setPercent(full);
    _occupation->setLabel(join(full, "%"));
}

void CityBuilding::toOpen() {
    const CityMapInfo* state = the<WorldManager>().getCityInfoByPos(_pos);
    if (!state) return;
    if (state->isAct == CityWarManager::NOT_YET_OPEN)
        return showKey("cityBattle_1069", formatTime(state->pTime - serverTime()));
    open("CityOperationMod", CityData{_pos});
}

}  // namespace ovri
