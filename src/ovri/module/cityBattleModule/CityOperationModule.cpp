#include "ovri/module/cityBattleModule/CityOperationModule.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/cityBattleModule/cityOrders.h"
#include "ovri/module/cityBattleModule/panel/CityDetailAlert.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/wildInfoModule/placeActions.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

MapPlace placeOf(const CityData& city) {
    return {city.pos, MapObjectInfo::of(*city.city())};
}

UIPushButton::Options orderKey(String name, const String& picture, Callback click) {
    return {.name = std::move(name), .skin = picture, .click = std::move(click)};
}

String ringIcon(int number) {
    return join("image/build/build_icon_", number, ".png");
}

}  // namespace

void CityOperationModule::doLoad(const LoadData& data) {
    const auto* place = data.as<CityData>();
    const ChengShiCfg* city = place ? place->city() : nullptr;
    if (!city) return close();
    _place = *place;
    _action = the<CityWarManager>().getActionAt(_place.pos);

    Column& column = popup({.title = city->name}).column();
    putView(column, *city);
    const CityMapInfo* state = the<WorldManager>().getCityInfoByPos(_place.pos);
    put<Text>(column,
              {.text = state ? getLang("cityBattle_1044", placeText(_place.pos), city->lvl, legionNameOf(*state)) : "",
               .size = 20,
               .align = Align::Centre,
               .width = column.width()});
    putOrders(column);
}

void CityOperationModule::putView(Column& column, const ChengShiCfg& city) {
    const auto view = putOnChart(column, "cityBg", city);
    struct Key {
        const char *name, *picture;
        Callback click;
    };
    const Key keys[] = {
        {"detail", "#common/btn_tip.png", [this] { showCityDetail(_place); }},
        {"collect", "image/wildWorld/icon_collect.png", [this] { open("CollectedMod", placeOf(_place)); }},
        {"share", "image/wildWorld/icon_share.png", {}},
    };
    for (double y = view->height() - 32; const Key& key : keys) {
        const auto button = put<UIPushButton>(
            view, {.name = key.name, .skin = key.picture, .x = view->width() - 34, .y = y, .click = key.click});
        if (!key.click) {
            button->onButtonClicked([this, button = button.get()] { sharePlace(placeOf(_place), *button); });
        }
        y -= 60;
    }
}

/// Whether the player's legion sits there in peace.
bool CityOperationModule::isGarrisoned() const {
    const CityMapInfo* state = the<WorldManager>().getCityInfoByPos(_place.pos);
    return state && _place.city()->leix == ChengShiCfg::CENTRE && CityWarManager::isOwnLegion(state->corpsId) &&
           (state->status == 0 || state->status == CityWarManager::PROTECTED);
}

void CityOperationModule::putOrders(Column& column) {
    constexpr int ATTACK = 20, SCOUT = 22, GARRISON = 25;
    const bool isKnown = the<WorldManager>().getCityInfoByPos(_place.pos) != nullptr;
    std::vector<UIPushButton::Options> keys;
    if (isGarrisoned()) {
        keys.push_back(orderKey("garrisons", "image/cityBattle/icon_garrisons.png",
                                [this] { open("CityWarGarrisonMod", _place); }));
    } else if (isKnown) {
        keys.push_back(orderKey("scout", ringIcon(SCOUT), [this] { scout(); }));
    }
    keys.push_back(orderKey("fight", ringIcon(isKnown && !isGarrisoned() ? ATTACK : GARRISON), [this] { fight(); }));
    put<ButtonRow>(column, {.buttons = keys, .gap = 60});
}

void CityOperationModule::fight() {
    if (!_action || settle("非活动时间，不可进攻")) return;
    if (_action == CityAction::Contest && !the<RoleManager>().isInGroup()) return showKey("team_1161");
    attackCity(_place);
    close();
}

void CityOperationModule::scout() {
    if (!_action || settle("非活动时间，不可侦查")) return;
    if (_action == CityAction::Raid) return askToScout(placeOf(_place), "CityOperationModule:toFightOrSpy");
    if (!the<RoleManager>().isInGroup()) return showKey("team_1161");
    open("CityDefendMod", _place);
}

bool CityOperationModule::settle(const char* whyNotNow) {
    switch (*_action) {
        case CityAction::Wait: showWord(whyNotNow); return true;
        case CityAction::Spare: showWord("该城市处于保护期间，无法进行该操作"); return true;
        case CityAction::Leave: showWord("该城市已被完全占领，无法进行操作"); return true;
        case CityAction::Garrison:
            garrison(placeOf(_place));
            close();
            return true;
        default: return false;
    }
}

SCREEN(CityOperationModule)

}  // namespace ovri
