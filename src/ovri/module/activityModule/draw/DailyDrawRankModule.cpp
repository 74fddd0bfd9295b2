#include "ovri/module/activityModule/draw/DailyDrawRankModule.h"

#include "ovri/data/ActivityTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/RankTable.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/findBy.h"

namespace ovri {

struct DailyDrawRankModule::Kind {
    UInt32 actId;
    const char* scoreHead;
    const char* ownValue;  // in the head
    const char* ownScore;  // beside the own rank
    const char* help;
    Int64 lastRank;     // a lower one is only "10+"
    UInt32 rewardStep;  // of the details; 0 where each ranking has a reward of its own
};

const DailyDrawRankModule::Kind DailyDrawRankModule::KINDS[] = {
    {GameDef::YYHD_DAILY_DRAW_ID, "activity_1076", "activity_1057", "activity_1078", "mrlptips", 10, 2},
    {GameDef::YYHD_PARTS_EXPLORE_ID, "activity_1094", "activity_1057", "activity_1078", "pjphtips", 10, 1},
    {GameDef::YYHD_QINLAO_ID, "activity_1107", "activity_1108", "activity_1108", "qlzftips_2", 30, 0},
};

namespace {

constexpr double HEAD_HEIGHT = 84, OWN_HEIGHT = 58;
constexpr double PADDING = 20;
/// By the ranking's index: 0 for an activity that has only one.
constexpr const char* TITLES[] = {"activity_1056", "activity_1109", "activity_1110",
                                  "activity_1111", "activity_1112", "activity_1113"};

}  // namespace

void DailyDrawRankModule::registerAll() {
    addEvent<ActTopRankRsp>([this](ActTopRankRsp& reply) {
        const bool isAnother = _ranking.index != 0 && reply.index != _ranking.index;
        if (_kind && reply.id == _ranking.actId && !isAnother) show(reply);
    });
    addEvent<ActRewardDrawRsp>([this] { updateClaim(); });
    addEvent<ActInfoRsp>([this] { updateClaim(); });
}

void DailyDrawRankModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<DailyDrawRankData>();
    _kind = wanted ? findBy(KINDS, &Kind::actId, wanted->actId) : nullptr;
    if (!_kind) return close();
    _ranking = *wanted;
    setTitle(getLang(TITLES[_ranking.index < std::size(TITLES) ? _ranking.index : 0]));
    _claim = put<ClaimButton>(body().footer({})->buttons(),
                              {.text = getLang("common_10014"), .size = BUTTON_SIZE_4, .waits = true, .click = [this] {
                                   const auto [id, index] = _ranking;
                                   _kind->rewardStep != 0 ? the<ActivityManager>().reqActRewardDrawReq(id, 2)
                                                          : the<ActivityManager>().reqActRewardDrawReq(
                                                                id, index, 0, ActivityManager::RANK_REWARD);
                               }});
    putHead();
    putOwnBar();
    _table = put<RankTable>(body(), {.columns = {{getLang("team_1004"), 0.8},
                                                 {getLang("rank_role_name"), 2},
                                                 {getLang("common_lv"), 0.8},
                                                 {getLang("team_1006")},
                                                 {getLang(_kind->scoreHead), 1, Text::GOLD}},
                                     .empty = getLang("cityBattle_1070")});
    show({});
    the<ActivityManager>().reqActTopRankReq(_ranking.actId, _ranking.index);
}

void DailyDrawRankModule::putHead() {
    const auto head = body().top(HEAD_HEIGHT);
    putPlate(head, {head->width() - 10, HEAD_HEIGHT - 8})->setPosition({5, 4});
    _ownValue = put<Text>(head, {.style = Text::GOLD, .x = PADDING, .y = HEAD_HEIGHT / 2});
    const auto* terms = row<ActivityCommonCfg>(_ranking.actId);
    if (terms && terms->wuziban > 0) {
        _ownValue->setY(56);
        put<Text>(head, {.text = getLang("activity_1058", terms->wuziban), .x = PADDING, .y = 26, .width = 520});
    }
    put<HelpButton>(head, {.help = _kind->help, .x = head->width() - 40, .y = HEAD_HEIGHT / 2});
}

void DailyDrawRankModule::putOwnBar() {
    const auto bar = putPlate(body().top(OWN_HEIGHT), {body().width() - 10, OWN_HEIGHT - 8});
    bar->setPosition({5, 4});
    const auto own = [&](double x, Align align) {
        return put<Text>(bar, {.style = Text::NAME, .align = align, .x = x, .y = bar->height() / 2, .width = 200});
    };
    _ownRank = own(PADDING, Align::Left);
    _ownLevel = own(bar->width() / 2, Align::Centre);
    _ownScore = own(bar->width() - PADDING, Align::Right);
}

void DailyDrawRankModule::show(const ActTopRankRsp& reply) {
    const auto brief = [](Int64 number) { return shortNumber(static_cast<double>(number)); };
    std::vector<RankLine> lines;
    for (const RankData& player : reply.rankList) {
        lines.push_back({player.rank,
                         {player.name, join(player.level), brief(player.value), brief(player.value1)},
                         player.id == reply.selfRank.id});
    }
    _table->show(std::move(lines));

    const RankData& self = reply.selfRank;
    const String rank = self.rank == 0                ? getLang("rank_none")
                        : self.rank > _kind->lastRank ? join(_kind->lastRank, "+")
                                                      : join(self.rank);
    _ownRank->setText(getLang("rank_my_rank") + rank);
    _ownLevel->setText(getLang("rank_lv", self.level));
    _ownScore->setText(getLang(_kind->ownScore, brief(self.value1)));
    _ownValue->setText(getLang(_kind->ownValue, brief(self.value1)));
    updateClaim();
}

void DailyDrawRankModule::updateClaim() {
    const ActInfoRsp* details = the<ActivityManager>().getActivityDetailInfo(_ranking.actId);
    if (!details || !_claim) return;
    const auto& rewards = _kind->rewardStep != 0 ? details->detailList : details->rankDetailList;
    const std::size_t place = _kind->rewardStep != 0 ? _kind->rewardStep : _ranking.index;
    if (place >= 1 && place <= rewards.size()) _claim->setStatus(rewards[place - 1].status);
}

SCREEN(DailyDrawRankModule)

}  // namespace ovri
