// The legion's buildings, donations, technologies and welfare.

#include "ovri/core/requestOnce.h"
#include "ovri/data/Rate.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

// Listed below with the others, and also read by itself in getTechnologyZZDS().
constexpr Int64 LOAD_TECHNOLOGY = 10;
constexpr Int64 UNIT_TECHNOLOGIES[] = {1, 2, 3, 4, LOAD_TECHNOLOGY};

}  // namespace

void TeamManager::hearGrowth() {
    // The reply is merged into the known counts, not put in their place. renewDonations()
    // therefore empties them before it asks again.
    addEvent<CorpsLvDonateInfoRsp>(
        [this](CorpsLvDonateInfoRsp& reply) { _state.growth.levelDonations.merge(reply.donateVarList); });
    addEvent<CorpsLvDonateRsp>([this](CorpsLvDonateRsp& reply) { rspCorpsLvDonateRsp(reply); });
    addEvent<CorpsLvUpRsp>([this](CorpsLvUpRsp& reply) { rspCorpsLvUpRsp(reply); });
    addEvent<CorpsTechInfoRsp>([this](CorpsTechInfoRsp& reply) {
        _state.growth.techLevel = reply.lv;
        _state.growth.technologies.merge(reply.techInfoList);
        _state.growth.techDonations.merge(reply.donateVarList);
    });
    addEvent<CorpsTechDonateRsp>([this](CorpsTechDonateRsp& reply) {
        // One donation changes one technology and one kind of donation, so single entries are
        // replaced and the rest of both tables stays.
        _state.growth.technologies.put({reply.techId, reply.techLv, reply.techCurVal});
        _state.growth.techDonations.put({reply.donateType, reply.times});
        showKey("team_1114");
    });
    addEvent<CorpsWelfareInfoRsp>([this](CorpsWelfareInfoRsp& reply) {
        _state.growth.welfare = reply;
        // Status 0 means that the daily welfare still waits. corpsWelfareReceive() writes 1 once
        // it has been taken.
        setHasFuli(reply.dWelfareStatus == 0);
    });
    addEvent<CorpsWelfareReceiveRsp>([this](CorpsWelfareReceiveRsp& reply) { corpsWelfareReceive(reply); });
    addEvent<CorpsRewardAssignRsp>([this](CorpsRewardAssignRsp& reply) {
        // Without the welfare info there is no reward list to reduce.
        if (!_state.growth.welfare) return;
        for (KeyInt32& reward : _state.growth.welfare->warRewardList) {
            // The stock cannot fall below 0, and a negative amount counts as 0, so it cannot raise
            // the stock. From 5 rewards, assigning 2 leaves 3; from 1, assigning 3 leaves 0.
            if (reward.key == reply.itemId)
                reward.value = std::max(0, std::max(0, reward.value) - std::max(0, reply.amount));
        }
    });
}

void TeamManager::reqCorpsLvDonateInfoReq() {
    request(CorpsLvDonateInfoReq{});
}

void TeamManager::reqCorpsLvDonateReq(UInt32 key) {
    requestOnce<CorpsLvDonateRsp>(CorpsLvDonateReq{.key = key});
}

void TeamManager::reqCorpsLvUpReq(Building building) {
    requestOnce<CorpsLvUpRsp>(CorpsLvUpReq{.buildType = building});
}

void TeamManager::reqCorpsTechInfoReq() {
    request(CorpsTechInfoReq{});
}

void TeamManager::reqCorpsTechDonateReq(Int64 technology, UInt32 key) {
    requestOnce<CorpsTechDonateRsp>(CorpsTechDonateReq{.techId = technology, .cfgKey = key});
}

void TeamManager::reqCorpsDonateAnnReq(Int64 contribution) {
    request(CorpsDonateAnnReq{.value = contribution});
}

void TeamManager::reqCorpselfareInfoReq() {
    request(CorpsWelfareInfoReq{});
}

void TeamManager::reqCorpsWelfareReceiveReq(Welfare welfare) {
    requestOnce<CorpsWelfareReceiveRsp>(CorpsWelfareReceiveReq{.welType = welfare});
}

// Hands on the result of requestOnce(), so that the caller can tell whether the request went out.
bool TeamManager::reqCorpsRewardAssignReq(Int64 roleId, Int32 itemId, Int32 amount) {
    return requestOnce<CorpsRewardAssignRsp>(
        CorpsRewardAssignReq{.roleId = roleId, .itemId = itemId, .amount = amount});
}

void TeamManager::rspCorpsLvDonateRsp(const CorpsLvDonateRsp& reply) {
    // The reply carries the new total, so it replaces the old one and nothing is added here.
    if (_state.legion) _state.legion->conTtl = reply.total;
    _state.growth.levelDonations.put({reply.dType, reply.times});
    // The contribution is looked up by the kind and the count that the reply tells, and added to
    // what earlier donations left in unannounced. If the table has no such row, the sum stays as
    // it was.
    if (auto* donation = getLevelDonateCfg(donationKey(reply.dType, reply.times)))
        _state.growth.unannounced += donation->gongxian;
    showKey("team_1114");
}

// Each of the three buildings keeps its level in a different place: the hall in the legion, the
// technology hall in growth, the welfare house in the welfare info. The remaining contribution is
// kept in the legion and again in the welfare info, which is brought up to date here when the
// welfare house is raised.
void TeamManager::rspCorpsLvUpRsp(const CorpsLvUpRsp& reply) {
    if (_state.legion) {
        _state.legion->conTtl = reply.conTtl;
        if (reply.buildType == LEGION_HALL) _state.legion->corpsLv = reply.lv;
    }
    if (reply.buildType == TECHNOLOGY_HALL) _state.growth.techLevel = reply.lv;
    if (auto& welfare = _state.growth.welfare; welfare && reply.buildType == WELFARE_HOUSE) {
        welfare->level = reply.lv;
        welfare->conTtl = static_cast<UInt32>(reply.conTtl);
    }
    showKey("team_1124");
    // Comes after the new level is stored, because the locks on the emblems are judged by the
    // legion's level.
    getTeamLogoInfo();
}

void TeamManager::corpsWelfareReceive(const CorpsWelfareReceiveRsp& reply) {
    // Other kinds of welfare must not clear the mark for the daily one.
    if (reply.welType != DAILY_WELFARE) return;
    if (auto& welfare = _state.growth.welfare) {
        welfare->dWelfareStatus = 1;
        // Takes off no more than is there. If the price were 50 and 30 were left, 30 would be
        // taken and 0 remain.
        welfare->donate -= std::min(welfare->donate, DAILY_WELFARE_PRICE);
    }
    setHasFuli(false);
}

// The flag is stored first because checkTeamTotalRed() counts it. The event goes out last, so that
// its listeners find both the flag and the badge renewed.
void TeamManager::setHasFuli(bool waiting) {
    _state.growth.hasFuli = waiting;
    checkTeamTotalRed();
    dispatchEvent(EventName::UPDATE_TEAM_FULI);
}

// Emptied before asking, since the replies are merged and old counts could otherwise survive.
// Until the replies arrive, getTodayDonateNum() gives 0.
void TeamManager::renewDonations() {
    _state.growth.levelDonations = _state.growth.techDonations = {};
    reqCorpsTechInfoReq();
    reqCorpsLvDonateInfoReq();
}

// The cost stands in the row of the level to be reached: level 4 reads row 5. At the highest level
// the index stops there, so the top row is read again. A missing row costs 0.
Int64 TeamManager::FuliYuanUpcost(int level) const {
    auto* next = getTeamCfg(std::min(level + 1, getMaxTeamLevel()));
    return next ? next->fuliyuan : 0;
}

std::vector<Int32> TeamManager::getFightKeJiCfg(int tab) const {
    std::vector<Int32> ids;
    for (const KeJiCfg& level : rows<KeJiCfg>()) {
        // A technology has a row for each level. Taking the rows of level 1 gives a technology one
        // id, not one for every level.
        if (level.biaoqian == tab && level.lvl == 1) ids.push_back(level.id);
    }
    std::ranges::sort(ids);
    return ids;
}

Int64 TeamManager::getTodayDonateNum() const {
    Int64 sum = 0;
    for (const KeyUInt16& kind : _state.growth.techDonations.all()) sum += kind.value;
    return sum;
}

// Null has two meanings here: the technology is not known yet, or the table has no row for its
// level. Callers must test the result before reading it.
const KeJiCfg* TeamManager::reachedLevelOf(Int64 technology) const {
    auto* known = getTechInfo(technology);
    return known ? getTechTypeCfg(KeJiCfg::keyOf(technology, known->lv)) : nullptr;
}

Bonuses TeamManager::getTechJiaCheng() const {
    Bonuses bonuses;
    for (const Int64 technology : UNIT_TECHNOLOGIES) {
        // A technology without a reached level or with no positive value gets no entry, so readers
        // of the result must expect missing keys.
        if (auto* level = reachedLevelOf(technology); level && level->shuzhi > 0)
            bonuses[String(attributeKeyOf(level->shuxing_id))] = rateToPercent(level->shuzhi);
    }
    return bonuses;
}

double TeamManager::getTechnologyZZDS() const {
    auto* level = reachedLevelOf(LOAD_TECHNOLOGY);
    // The cast comes before the product, so the division keeps its fraction. Level 3 with a shuzhi
    // of 200 gives 600 / FULL_RATE. Unlike in getTechJiaCheng(), the value is multiplied by the
    // level.
    return level ? static_cast<double>(level->lvl) * level->shuzhi / FULL_RATE : 0;
}

// The span looks into the stored welfare info and owns nothing. The next CorpsWelfareInfoRsp
// replaces that info, so callers should not keep the span.
std::span<const KeyInt32> TeamManager::getWelfareRewardInfo() const {
    if (!_state.growth.welfare) return {};
    return _state.growth.welfare->warRewardList;
}

}  // namespace ovri
