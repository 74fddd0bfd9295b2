/*
 * Keeps what the server has told about the arena and turns a press on an opponent into either a
 * challenge or a question to the player. Requests go out from the req methods, and the handlers
 * set up in registerAll write the replies into _state, which the checks and the screens then read.
 * A press passes challenge, then challengeWithFormation, and the first obstacle found ends it.
 * Clearing the cooldown spans two messages, so the chosen rank waits in roleIndex until the reply
 * arrives. Report details are kept once fetched, so that openReport can show them again without a
 * request.
 */
#include "ovri/manager/ArenaManager.h"

#include "engine/load.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/arenaModule/ArenaReportData.h"
#include "ovri/module/askWhichWay.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Fight.h"

namespace ovri {
namespace {

using GameDef::ARENA_REPORT_TYPE_1;
using GameDef::ARENA_REPORT_TYPE_2;

void showFormation(std::string_view tip) {
    showKey(tip);
    dispatchEvent(EventName::AREAN_CHANGESELECTED_TAB);
}

// The lower readStatus comes first, and within one status the later challengeTime. Reports with
// (status, time) of (1, 50), (0, 10) and (0, 30) come out as (0, 30), (0, 10), (1, 50). The list
// is taken by value, so the reply itself keeps its order.
std::vector<ArenaReportBrief> unreadAndNewestFirst(std::vector<ArenaReportBrief> briefs) {
    sortBy(briefs, &ArenaReportBrief::readStatus, descending(&ArenaReportBrief::challengeTime));
    return briefs;
}

}  // namespace

void ArenaManager::registerAll() {
    // A cdTime of 90 starts a countdown of 89 seconds. Zero or a negative number is first raised
    // to 1 and so gives 0, never a negative time.
    addEvent<ArenaInfoRsp>([this](const ArenaInfoRsp& reply) {
        _state.info = reply;
        // The second that is under way counts as gone.
        _state.cooldown = TimeLeft::fromNow(static_cast<double>(std::clamp<Int64>(reply.cdTime, 1, INT32_MAX) - 1));
    });
    // Generic because two reply types carry the same two fields. The handlers below copy this
    // lambda; a reference to it would dangle once registerAll returns.
    const auto keepFormation = [this](const auto& reply) {
        _state.formation = Formation::from(reply.formationInfo);
        _state.initial = reply.initial;
    };
    addEvent<ArenaFormationRsp>([=](const ArenaFormationRsp& reply) { keepFormation(reply); });
    addEvent<ArenaFormationSettingRsp>([=](const ArenaFormationSettingRsp& reply) {
        keepFormation(reply);
        showKey("commander_result_success_text");
    });
    addEvent<ArenaExchangeRsp>([this](const ArenaExchangeRsp& reply) {
        if (_state.info) _state.info->score = reply.score;
    });
    // The total comes from the server, but the attempts left are counted up here, so each reply
    // stands for one attempt bought.
    addEvent<ArenaBuyTimesRsp>([this](const ArenaBuyTimesRsp& reply) {
        if (!_state.info) return;
        _state.info->ttlTimes = reply.totalTimes;
        ++_state.info->times;
        showKey("arena_1028");
    });
    // The reward is marked as claimed at once, as the fresh info arrives only with a later reply.
    addEvent<ArenaRankRewardRsp>([this] {
        if (_state.info) _state.info->rankReward = CLAIMED;
        reqArenaInfoReq();
    });
    addEvent<ArenaTheFirstRsp>([this](const ArenaTheFirstRsp& reply) { _state.theFirst = reply.info; });
    addEvent<ArenaCleanCdTimeRsp>([this] { onCooldownCleared(); });
    registerReports();
}

void ArenaManager::reqArenaInfoReq() {
    request(ArenaInfoReq{});
}

void ArenaManager::reqArenaTheFirstReq() {
    request(ArenaTheFirstReq{});
}

void ArenaManager::reqArenaBuyTimesReq() {
    requestOnce<ArenaBuyTimesRsp>(ArenaBuyTimesReq{});
}

void ArenaManager::reqArenaRankRewardReq() {
    requestOnce<ArenaRankRewardRsp>(ArenaRankRewardReq{});
}

// The battlefield image starts loading while the answer is under way, and only if requestOnce
// accepted the challenge.
void ArenaManager::reqArenaChallengeReq(Int32 rank) {
    if (requestOnce<FightResV2>(ArenaChallengeReq{rank}, ONE_AT_A_TIME)) loadImage(FightManager::battlefield(), {});
}

// The handler of the reply is given no rank, so it is remembered here, and only for a request that
// was accepted.
void ArenaManager::reqArenaCleanCdTimeReq(Int32 rank) {
    if (requestOnce<ArenaCleanCdTimeRsp>(ArenaCleanCdTimeReq{})) _state.roleIndex = rank;
}

// The exchange empties roleIndex before the challenge goes out, so one payment leads to one
// challenge at most. The cooldown is cleared first, because later presses are judged by it.
void ArenaManager::onCooldownCleared() {
    if (!_state.info) return;
    _state.info->cdTime = 0;
    _state.cooldown = {};
    showKey("arena_1029");
    if (const auto rank = std::exchange(_state.roleIndex, {})) reqArenaChallengeReq(*rank);
}

String ArenaManager::lastRankText() const {
    return _state.info && _state.info->lastRank > 0 ? join(_state.info->lastRank) : getLang("rank_none");
}

// Without a formation the press ends in a request for it, and the reply does not resume the
// challenge. The question is put only when initial is 0 and the formation has units; an empty one
// goes straight on, since challengeWithFormation sends the player to the formation anyway.
void ArenaManager::challenge(Int32 rank) {
    if (!_state.info) return;
    if (!_state.formation) return reqArenaFormationReq();
    const bool hasDefault = !getFormationInfo().weaponUnits().empty();
    if (getInitial() != 0 || !hasDefault) return challengeWithFormation(rank);
    askWhichWay(
        {.type = "ChallengeCell:isInitial", .text = getLang("arena_1031"), .today = true, .noLabel = "查看阵型"},
        [this, rank](AlertAnswer answer) {
            answer.yes() ? challengeWithFormation(rank) : showFormation("arena_1032");
        });
}

// Attempts are checked before the cooldown, so that nobody is asked to pay for a shorter wait
// without an attempt left to use.
void ArenaManager::challengeWithFormation(Int32 rank) {
    if (!_state.info) return;  // the question has outlived its login
    if (getFormationInfo().weaponUnits().empty()) return showFormation("arena_1022");
    if (_state.info->times <= 0) return offerAttempt("arena_1024");
    if (_state.cooldown.over()) return reqArenaChallengeReq(rank);

    const Int64 price = commonSettings().lengque_jinBi * _state.cooldown.startedMinutes();
    // The cooldown may run out while the question is open, so it is looked at again on the answer,
    // and then the challenge goes out without payment.
    showAlert({.type = "ChallengeCell:removeCdTime", .text = getLang("arena_1025", price), .today = true},
              [this, rank] { _state.cooldown.over() ? reqArenaChallengeReq(rank) : reqArenaCleanCdTimeReq(rank); });
}

void ArenaManager::offerAttempt(std::string_view question) {
    if (!_state.info || mustWaitFor<ArenaBuyTimesReq>()) return;
    const Int32 total = _state.info->ttlTimes;
    const JJCTongYongCfg& settings = getTongYongCfg();
    // The attempts bought are the total less the free ones: with 5 free and a total of 8, 3 were
    // bought, and a privilege of 3 allows no more.
    if (total - settings.free >= the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_5)) return showKey("arena_1023");
    showAlert(
        {.type = "ChallengeCell:doBuyTimes", .text = getLang(question, settings.priceOfAttempt(total)), .today = true},
        [this] { reqArenaBuyTimesReq(); });
}

void ArenaManager::reqArenaFormationReq() {
    request(ArenaFormationReq{});
}

void ArenaManager::reqArenaFormationSettingReq(const WeaponFormation& formation) {
    requestOnce<ArenaFormationSettingRsp>(ArenaFormationSettingReq{formation});
}

void ArenaManager::reqArenaExchangeReq(Int64 goodId) {
    requestOnce<ArenaExchangeRsp>(ArenaExchangeReq{goodId});
}

std::vector<JJCDuiHuanCfg> ArenaManager::getExchangeCfg(int type) const {
    std::vector<JJCDuiHuanCfg> goods;
    for (const JJCDuiHuanCfg& good : rows<JJCDuiHuanCfg>()) {
        if (good.type == type) goods.push_back(good);
    }
    sortBy(goods, &JJCDuiHuanCfg::id);
    return goods;
}

void ArenaManager::registerReports() {
    addEvent<ArenaReportRsp>([this](const ArenaReportRsp& reply) {
        _state.reports.replace(unreadAndNewestFirst(reply.privateReportBriefList));
        _state.topTenReports = unreadAndNewestFirst(reply.publicReportBriefList);
    });
    addEvent<ArenaReadReportRsp>([this](const ArenaReadReportRsp& reply) { onReportRead(reply); });
    // Deleting touches the player's own list; the top ten list stays as it is.
    addEvent<ArenaDelReportRsp>([this](const ArenaDelReportRsp& reply) {
        const bool all = reply.id == ALL_REPORTS;
        _state.reports.removeIf([&](const ArenaReportBrief& brief) { return all || brief.id == reply.id; });
        if (all) showKey("mail_1031");
    });
    // A shared report is opened straight from the reply and is not kept in the store.
    addEvent<ArenaShareReportRsp>([](const ArenaShareReportRsp& reply) {
        open("ArenaReportMod", ArenaReportData{reply.info, ARENA_REPORT_TYPE_2});
    });
}

void ArenaManager::onReportRead(const ArenaReadReportRsp& reply) {
    if (reply.id == ALL_REPORTS) {
        _state.reports.markAllRead();
        return showKey("commander_result_success_text");
    }
    // A reply without details leaves the report unread and opens nothing.
    if (reply.reportDetail.empty()) return;
    const ArenaReportDetail& report = reply.reportDetail.front();
    _state.reports.markRead(reply.id);
    _state.reports.keep(report);
    open("ArenaReportMod", ArenaReportData{report, report.type == 1 ? ARENA_REPORT_TYPE_1 : ARENA_REPORT_TYPE_2});
}

// openType counts only for a report already held. One that must be fetched is opened by
// onReportRead, which chooses by the report's own type.
void ArenaManager::openReport(Int64 id, int openType) {
    const ArenaReportDetail* report = getReportDetail(id);
    report ? open("ArenaReportMod", ArenaReportData{*report, openType}) : reqArenaReadReportReq(id);
}

void ArenaManager::reqArenaReportReq() {
    request(ArenaReportReq{});
}

void ArenaManager::reqArenaReadReportReq(Int64 id) {
    requestOnce<ArenaReadReportRsp>(ArenaReadReportReq{id});
}

void ArenaManager::reqArenaDelReportReq(Int64 id) {
    requestOnce<ArenaDelReportRsp>(ArenaDelReportReq{id});
}

void ArenaManager::reqArenaShareReportReq(Int64 sharerId, Int64 reportId) {
    request(ArenaShareReportReq{sharerId, reportId});
}

MANAGER(ArenaManager)

}  // namespace ovri
