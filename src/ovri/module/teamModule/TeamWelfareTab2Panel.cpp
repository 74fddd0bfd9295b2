/*
 * Builds the page of the welfare house: a section with its level, costs and keys, and below it the
 * daily gifts with their claim button. The two put methods create the widgets and refresh fills
 * them, so it must run after both. Taps send requests or open other windows and change nothing on
 * the page themselves; new numbers appear when refresh runs again with newer data.
 */
#include "ovri/module/teamModule/TeamWelfareTab2Panel.h"

#include "ovri/data/WelfareTables.h"
#include "ovri/module/common/FramedPicture.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/legionBuildings.h"

namespace ovri {
namespace {

constexpr auto HOUSE = TeamManager::WELFARE_HOUSE;

}  // namespace

TeamWelfareTab2Panel::TeamWelfareTab2Panel(Borrowed<Node> window) : TabPage(window) {
    const auto column = put<Column>(body(), {.gap = 8, .x = display::cx(), .fromTop = 6});
    putHouse(*column);
    putGifts(*column);
    Vista::putAbove(*column, "legion");
}

void TeamWelfareTab2Panel::putHouse(Column& column) {
    const auto house = put<Section>(column, {.title = getLang("team_Tab2")});
    const auto room = put<Node>(house, {.width = house->innerWidth(), .height = 196});
    put<FramedPicture>(room, {.file = "image/team/welfareHouse.jpg", .x = 130, .y = 98});
    const auto line = [&](double y, const TextStyle& style) {
        return put<Text>(room, {.style = style, .size = 20, .x = 270, .y = y, .width = 310});
    };
    _level = line(176, Text::TITLE);
    _cost = line(140, Text::BODY);
    _total = line(108, Text::BODY);
    _own = line(76, Text::BODY);
    _levelUp = put<UIPushButton>(room, blueKey("levelUp", getLang("team_lvUpBtn"), [] { askToRaise(HOUSE); }));
    _levelUp->setPosition({350, 28});
    put<UIPushButton>(room, blueKey("preview", getLang("team_WelfareLookBtn"), [] { open("TeamWelfareLookMod"); }))
        ->setPosition({510, 28});
}

void TeamWelfareTab2Panel::putGifts(Column& column) {
    const auto gifts = put<Section>(column, {.title = getLang("team_dailyGifts"),
                                             .note = getLang("team_costLabel", TeamManager::DAILY_WELFARE_PRICE)});
    // Stays in place as the holder of the gifts, whose node refresh replaces when the level
    // changes.
    _gifts = put<Node>(gifts, {.width = gifts->innerWidth(), .height = 130});
    const auto take = [] { the<TeamManager>().reqCorpsWelfareReceiveReq(TeamManager::DAILY_WELFARE); };
    _take = put<ClaimButton>(gifts, {.text = getLang("team_getBtn"), .waits = true, .click = take});
}

void TeamWelfareTab2Panel::refresh() {
    const auto& welfare = the<TeamManager>().getWelfareData();
    if (!welfare) return;
    const Int64 cost = the<TeamManager>().FuliYuanUpcost(welfare->level);
    _level->setText(getLang("team_WelfareLvLabel", welfare->level));
    _cost->setText(getLang("team_lvUpNeedLabel", cost));
    // Reaching the cost exactly is enough: 500 of 500 takes the plain label, 499 the second one.
    // The player's own contribution is measured in the same way below, against the price of the
    // daily gifts.
    _total->setText(getLang(welfare->conTtl < cost ? "team_TotleLabel2" : "team_TotleLabel", welfare->conTtl));
    const bool canPay = welfare->donate >= TeamManager::DAILY_WELFARE_PRICE;
    _own->setText(getLang(canPay ? "team_yourGiveLabel" : "team_yourGiveLabel2", welfare->donate));
    // The key goes by costOfNextLevel for the house, not by the comparison of total and cost
    // above.
    setGray(_levelUp, !costOfNextLevel(HOUSE));
    _take->setStatus(welfare->dWelfareStatus == 0 ? ClaimStatus::READY : ClaimStatus::CLAIMED);

    // exchange stores the new level and returns the old one, so this compares the two. The gifts
    // depend on the level alone and are rebuilt just when it changes; whatever can change within a
    // level has to be updated above this line.
    if (std::exchange(_shownLevel, welfare->level) == welfare->level) return;
    if (_items) _items->dispose();
    // A level without a config row gets an empty list of rewards, so _items is still a node that
    // the next change of level can dispose of.
    const auto* gifts = row<FuLiYuanCfg>(welfare->level);
    _items = put<NamedRewards>(
        _gifts, {.rewards = gifts ? gifts->items() : IdAmounts{}, .pitch = 140, .y = 5, .width = _gifts->width()});
}

}  // namespace ovri
