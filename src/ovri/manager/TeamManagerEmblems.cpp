// The legion's emblem, and the badges that count what waits for the player.

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/TabData.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

using Kind = TeamLogoCfg::Kind;

// Kept apart from 0, which assess() reads as held with no countdown.
constexpr Int32 RUN_OUT = -1;  // in place of the seconds that are left

/// A permanent frame comes with the level; such an icon is bought, if only for nothing.
LegionLogo::State stateUnlessHeld(const TeamLogoCfg& logo, int legionLevel) {
    // With juntuan 5, a legion of level 5 passes the first test and one of level 4 does not. A
    // youxiaoqi above 0 locks the emblem at every level, so such an emblem opens through an entry
    // in the held list.
    if (logo.juntuan > legionLevel || logo.youxiaoqi > 0) return LegionLogo::LOCKED;
    return logo.leixing == Kind::Frame ? LegionLogo::OWNED : LegionLogo::FOR_SALE;
}

// Starts from the table rows of one kind and lets the held list override the state that the
// legion's level gives. An emblem absent from the held list keeps that first state. The result is
// in order of id.
std::vector<LegionLogo> assess(Kind kind, const LegionLogos& logos, Int32 inUse, int legionLevel) {
    std::vector<LegionLogo> all;
    for (const TeamLogoCfg& logo : rows<TeamLogoCfg>()) {
        if (logo.leixing != kind) continue;
        LegionLogo& entry = all.emplace_back(LegionLogo{.id = logo.id, .state = stateUnlessHeld(logo, legionLevel)});
        auto* held = findBy(logos.held, &KeyInt32::key, logo.id);
        if (!held) continue;
        if (held->value == RUN_OUT) entry.state = LegionLogo::EXPIRED;
        if (held->value >= 0) entry.state = logo.id == inUse ? LegionLogo::IN_USE : LegionLogo::OWNED;
        // Both numbers must be above 0, so a held value of 0 leaves the time unset. The seconds go
        // in together with heldAt, because they were told at that moment and not at this call.
        if (held->value > 0 && logo.youxiaoqi > 0) entry.left = TimeLeft::from(held->value, logos.heldAt);
    }
    sortBy(all, &LegionLogo::id);
    return all;
}

}  // namespace

void TeamManager::hearEmblems() {
    addEvent<CorpsBuyEmblemRsp>([this](CorpsBuyEmblemRsp& reply) {
        LegionLogos& logos = _state.logos;
        // The value 0 records the emblem as held without a countdown, so that the next assess()
        // does not fall back to the state given by the level.
        if (!findBy(logos.held, &KeyInt32::key, reply.emblemId)) logos.held.push_back({reply.emblemId, 0});
        // The reply does not say whether it was an icon or a frame, so both lists are searched.
        // The list holds pointers, so the stored entries are changed and not copies.
        for (auto* list : {&logos.icons, &logos.frames}) {
            if (auto* bought = findBy(*list, &LegionLogo::id, reply.emblemId)) bought->state = LegionLogo::OWNED;
        }
    });
    addEvent<CorpsActiveEmblemRsp>([this](CorpsActiveEmblemRsp& reply) {
        const bool ofIcon = reply.emblemType == static_cast<Int16>(Kind::Icon);
        for (LegionLogo& logo : ofIcon ? _state.logos.icons : _state.logos.frames) {
            // The old emblem is released before the new one is marked. If the reply names the
            // emblem already in use, the next line puts its state back to IN_USE.
            if (logo.state == LegionLogo::IN_USE) logo.state = LegionLogo::OWNED;
            if (logo.id == reply.emblemId) logo.state = LegionLogo::IN_USE;
        }
    });
    addEvent<CorpsCopyRewardNotify>(
        [this](CorpsCopyRewardNotify& push) { _state.copyRewards = std::ssize(push.idList); });
    addEvent<CorpsCopyGetAllRewardRsp>([this] { _state.copyRewards = 0; });
}

// Rebuilds both lists from the tables, the held emblems and the role's current choice, replacing
// the states that the replies have patched. It must run again when the legion's level changes, as
// rspCorpsLvUpRsp() does.
void TeamManager::getTeamLogoInfo() {
    const auto& role = the<RoleManager>();
    _state.logos.icons = assess(Kind::Icon, _state.logos, role.getLogoIconId(), getTeamLevel());
    _state.logos.frames = assess(Kind::Frame, _state.logos, role.getLogoBorderId(), getTeamLevel());
}

void TeamManager::reqCorpsBuyEmblemReq(Int32 id) {
    requestOnce<CorpsBuyEmblemRsp>(CorpsBuyEmblemReq{.emblemId = id});
}

void TeamManager::reqCorpsActiveEmblemReq(TeamLogoCfg::Kind kind, Int32 id) {
    requestOnce<CorpsActiveEmblemRsp>(CorpsActiveEmblemReq{.emblemType = static_cast<Int16>(kind), .emblemId = id});
}

void TeamManager::reqCorpsCopyRewardListReq() {
    request(CorpsCopyRewardListReq{});
}

// The two counts are not added up. With 3 challenges left the result is 3, whatever
// getTeamCopyRed() returns; that count shows once no challenge is left.
Int64 TeamManager::copyRed() const {
    if (!the<RoleManager>().isInGroup()) return 0;
    const Int64 challenges = the<ChapterManager>().getCorpsCopyLeftCount();
    return challenges > 0 ? challenges : getTeamCopyRed();
}

// Sets the badge of the city module as well as returning the number, so checkTeamTotalRed()
// refreshes both badges in one call.
int TeamManager::checkCityWarRed() const {
    const int marked = the<MainManager>().getModOpTips(GameDef::MOD_CITYWAR) ? 1 : 0;
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"TeamCityMod", 1, marked});
    return marked;
}

void TeamManager::checkTeamTotalRed() const {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"TeamMod", 1, getHasFuli() + checkCityWarRed() + copyRed()});
}

}  // namespace ovri
