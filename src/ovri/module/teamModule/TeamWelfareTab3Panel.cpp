#include "ovri/module/teamModule/TeamWelfareTab3Panel.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/AllotData.h"

namespace ovri {
namespace {

constexpr int CIVIL_NEWS_TAB = 2;

void openAllotment(Int32 itemId) {
    if (the<TeamManager>().checkLeader()) open("RewardAllotMod", AllotData{.itemId = itemId});
}

}  // namespace

RewardAllotCell::RewardAllotCell() : ListRow({.tapped = [this] { openAllotment(_itemId); }}) {}

void RewardAllotCell::show(const KeyInt32& reward) {
    _itemId = reward.key;
    showItem(reward.key);
    setNote(getLang("teamBattle_1071", reward.value));
}

TeamWelfareTab3Panel::TeamWelfareTab3Panel(Borrowed<Node> window) : TabPage(window) {
    const auto showNews = [] { open("TeamInformationMod", TabData{CIVIL_NEWS_TAB}); };
    body().footer(
        {.notes = {getLang("teamBattle_1053")}, .buttons = {blueKey("news", getLang("teamBattle_1072"), showNews)}});
    _list = put<ListOf<RewardAllotCell, KeyInt32>>(body(), {.name = "spoils", .empty = getLang("team_noSpoils")});
    _list->source = [] {
        const auto spoils = the<TeamManager>().getWelfareRewardInfo();
        return std::vector(spoils.begin(), spoils.end());
    };
}

}  // namespace ovri
