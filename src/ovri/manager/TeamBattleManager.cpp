/*
 * Keeps what the client knows of the war between legions, fed by server messages and read by its
 * screens. Requests change nothing of the sign-up, the line-up or the technologies by themselves:
 * the handlers set up in registerAll do that once the server answers. Reports and ranks arrive in
 * pages that are merged and sorted, while the result of a fresh battle goes straight to the front
 * of the lists it concerns. Joining or leaving a legion empties the whole state.
 */
#include "ovri/manager/TeamBattleManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/WarTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

// Counted from midnight: the sign-up ends at 19:55 and the battle begins at 20:00.
constexpr double SIGN_UP_ENDS = 19 * HOUR + 55 * MINUTE, BATTLE_BEGINS = 20 * HOUR, NOTICE = 30 * MINUTE;

}  // namespace

void TeamBattleManager::registerAll() {
    listenToSignUp();
    // All of this is told to a member of that legion, and some of it when he has left already.
    addEvent(EventName::TEAM_CHANGE, [this] {
        // The old flag counts as well as the new one. On leaving, the state is emptied; on
        // joining, it is emptied again, which removes whatever came in between. A change within a
        // legion leaves it alone.
        const bool isOutside = !the<RoleManager>().isInGroup();
        if (isOutside || _state.isOutside) _state = {.isOutside = isOutside};
    });
    addEvent<CorpsWarTechInfoRsp>([this](const CorpsWarTechInfoRsp& reply) {
        // The answer replaces the whole set, so a technology it does not name falls back to level
        // 0.
        _state.technologies.clear();
        std::ranges::for_each(reply.techIdList, [this](Int32 key) { learnt(key); });
    });
    addEvent<CorpsWarTechLearningRsp>([this](const CorpsWarTechLearningRsp& reply) { learnt(reply.id); });
    addEvent<corpsReportRsp>([this](const corpsReportRsp& reply) {
        // A report type without a list of its own, such as 4, finds null and is dropped.
        auto* list = findIn(_state.reports, WarReports(reply.reportType));
        if (list && list->take(reply.page, reply.reportList, identityOf))
            list->sort(descending(&CorpsWarBattlePair::idx));
    });
    addEvent<CorpsWarBattleResultNotify>([this](const CorpsWarBattleResultNotify& push) {
        if (!push.battlePairList.empty()) addReport(push.battlePairList.front());
    });
    addEvent<CorpsWarMemberRankRsp>([this](const CorpsWarMemberRankRsp& reply) {
        if (_state.memberRanks.take(static_cast<int>(reply.page), reply.rankList, &CorpsWarMemberRank::roleId))
            _state.memberRanks.sort(&CorpsWarMemberRank::rank);
    });
}

void TeamBattleManager::listenToSignUp() {
    // Shared by three replies. One without a shipIndex keeps the ship already stored and replaces
    // only the units and generals.
    const auto storeLineUp = [this](const auto& reply) {
        Int32 ship = _state.signUp.lineUp.shipIndex;
        if constexpr (requires { reply.shipIndex; }) ship = reply.shipIndex;
        _state.signUp.lineUp = Formation::of(reply.unitList, reply.generalList, ship);
    };
    addEvent<CorpsWarSignUpInfoRsp>([this, storeLineUp](const CorpsWarSignUpInfoRsp& reply) {
        _state.signUp.state = reply.state;
        _state.signUp.signUpCorpsList = reply.signUpCorpsList;
        sortBy(_state.signUp.signUpCorpsList, descending(&SignUpCorpsInfo::powerTtl));
        storeLineUp(reply);
    });
    addEvent<CorpsWarSettingRsp>(storeLineUp);
    addEvent<CorpsWarSettingInfoRsp>(storeLineUp);
    addEvent<CropsWarSignUpRsp>([this] { _state.signUp.state = LegionSignUp::SIGNED_UP; });
    addEvent<CorpsWarStateNotify>([this](const CorpsWarStateNotify& push) { _state.signUp.state = push.state; });
    addEvent<CorpsWarSignUpCancelRsp>([this] { onCancelled(); });
    addEvent<ActStateNotify>([this](const ActStateNotify& push) {
        // Only the sign-up starts afresh here; members, technologies, reports and ranks stay.
        if (push.info.id == GameDef::ACTIVITY_TEAMWAR_ID) _state.signUp = {};
    });
    addEvent<CorpsMemberSignUpInfoRsp>([this](const CorpsMemberSignUpInfoRsp& reply) {
        _state.members = reply.memberList;
        // Fighting and absent members both count as not ready, so they mix after the ready ones,
        // ordered by power alone.
        const auto isReady = [](const CorpsMemberSignUpInfo& member) { return member.state == READY; };
        sortBy(_state.members, descending(isReady), descending(&CorpsMemberSignUpInfo::power));
    });
}

void TeamBattleManager::onCancelled() {
    const Int64 own = the<RoleManager>().getGroupId();
    _state.signUp.state = LegionSignUp::NOT_SIGNED_UP;
    _state.signUp.lineUp = {};
    // The list was told before the cancellation, so the own legion has to be taken out by hand.
    std::erase_if(_state.signUp.signUpCorpsList, [&](const SignUpCorpsInfo& legion) { return legion.corpsId == own; });
}

bool TeamBattleManager::isOpen() const {
    return the<ActivityManager>().getActIconInfo(GameDef::ACTIVITY_TEAMWAR_ID) != nullptr;
}

std::optional<double> TeamBattleManager::timeToNextStage() const {
    if (!isOpen()) return {};
    const double time = serverTime();
    // Before CLOSED the target is 19:55, afterwards 20:00. At 19:40 with the sign-up open, 15
    // minutes are left; at 19:57 and CLOSED, 3 minutes. At 19:20 it would be 35 minutes, which is
    // beyond the notice, so nothing is returned. Exactly 30 minutes or 0 gives nothing either.
    const double left =
        getZeroTime(time) + (_state.signUp.state == LegionSignUp::CLOSED ? BATTLE_BEGINS : SIGN_UP_ENDS) - time;
    return left > 0 && left < NOTICE ? std::optional(left) : std::nullopt;
}

void TeamBattleManager::signUp() {
    requestOnce<CropsWarSignUpRsp>(CorpsWarSignUpReq{});
}

void TeamBattleManager::cancelSignUp() {
    requestOnce<CorpsWarSignUpCancelRsp>(CorpsWarSignUpCancelReq{});
}

void TeamBattleManager::setMyArmTable(const Formation& lineUp) {
    // Only NOT_SIGNED_UP is turned away here; the other states go to the server. The stored
    // line-up changes with the reply, not with this call.
    if (_state.signUp.state == LegionSignUp::NOT_SIGNED_UP) return showKey("teamBattle_1087");
    requestOnce<CorpsWarSettingRsp>(CorpsWarSettingReq{
        .unitList = lineUp.weaponUnits(), .generalList = lineUp.generalUnits(), .shipIndex = lineUp.shipIndex});
}

int TeamBattleManager::getTechLevel(int technology) const {
    auto* level = findIn(_state.technologies, technology);
    return level ? *level : 0;
}

void TeamBattleManager::learnNextLevel(int technology) {
    // A technology not yet learnt has level 0, so its first request is for level 1.
    const int next = getTechLevel(technology) + 1;
    if (next > ZhanZhengKeJiCfg::TOP_LEVEL) return showKey("commanderList_1029");
    requestOnce<CorpsWarTechLearningRsp>(CorpsWarTechLearningReq{ZhanZhengKeJiCfg::keyOf(technology, next)});
}

void TeamBattleManager::learnt(Int32 levelKey) {
    // One key carries both the technology and its level. A later key for the same technology
    // overwrites the earlier one.
    _state.technologies[ZhanZhengKeJiCfg::technologyOf(levelKey)] = ZhanZhengKeJiCfg::levelOf(levelKey);
}

const std::vector<CorpsWarBattlePair>& TeamBattleManager::getTeamReportArray(WarReports list) const {
    return _state.reports.at(list).entries();
}

void TeamBattleManager::restartReports(WarReports list) {
    // Clearing has to come first, so that the request starts again from the first page.
    _state.reports.at(list).clear();
    reqMoreReports(list);
}

void TeamBattleManager::reqMoreReports(WarReports list) {
    if (const auto page = _state.reports.at(list).askNext())
        request(corpsReportReq{.reportType = static_cast<Int16>(list), .page = static_cast<Int16>(*page)});
}

void TeamBattleManager::restartMemberRanks() {
    _state.memberRanks.clear();
    reqMoreMemberRanks();
}

void TeamBattleManager::reqMoreMemberRanks() {
    if (const auto page = _state.memberRanks.askNext()) request(CorpsWarMemberRankReq{static_cast<UInt32>(*page)});
}

void TeamBattleManager::addReport(const CorpsWarBattlePair& report) {
    const auto& role = the<RoleManager>();
    const String& player = role.getRoleName();
    const Int64 legion = role.getGroupId();
    prepend(WarReports::All, report);
    // Own battles are told by the player's name, those of the legion by its id. A battle he fights
    // for his legion therefore enters all three lists.
    if (report.atkName == player || report.defName == player) prepend(WarReports::Own, report);
    const bool isOurs = role.isInGroup() && (report.atkCorpsId == legion || report.defCorpsId == legion);
    // A placing never enters the legion's list, even if it names the legion.
    if (isOurs && report.type != PLACING) prepend(WarReports::Legion, report);
}

/// The page that was asked for when the battle ended may have brought it already.
void TeamBattleManager::prepend(WarReports list, const CorpsWarBattlePair& report) {
    // A new report goes to the front without sorting, which keeps the newest first.
    auto& reports = _state.reports.at(list);
    if (std::ranges::find(reports.entries(), identityOf(report), identityOf) == reports.entries().end())
        reports.prepend(report);
}

MANAGER(TeamBattleManager)

}  // namespace ovri
