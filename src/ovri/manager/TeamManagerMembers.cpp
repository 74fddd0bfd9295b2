// Finding, joining and leaving a legion; its members, their posts and the applicants.

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

using namespace GameDef;

// The applicant was admitted at once. Every other result is treated as an application that still
// waits.
constexpr Int16 JOINED = 2;
constexpr Int64 SOME_LEGION = 10;  // stands for an id that the server has not told yet
// In seconds, as getCdTime() reports them.
constexpr int RECRUIT_PAUSE = 120;
constexpr auto RECRUITING = "1";  // the chat's announcement
// checkTeamTotalRed() writes its sum to tab 1 of the same screen, so this number must differ from
// it.
constexpr int MEMBERS_TAB = 2;
constexpr auto DONE = "commander_result_success_text";
/// The first asks the server for news whenever one of the next closes.
constexpr const char* MEMBERS_ONLY[] = {
    "TeamWelfareMod",     "TeamDonateMod", "TeamStoreMod",  "JTChapterMod",  "RewardAllotMod", "SendRewardMod",
    "TeamWelfareLookMod", "TeamMod",       "TechMod",       "MemberInfoMod", "TeamLogoMod",    "TeamInformationMod",
    "TeamHelpMod",        "TeamHonorMod",  "TeamSignUpMod", "TeamCityMod",   "JobSettingMod",  "CityWarGarrisonMod",
    "CityWarReportMod",   "CityDefendMod", "TeamBattleMod", "TeamWarTcgMod", "TeamCombateMod", "TeamBattleRankMod",
    "TeamArmLookMod"};

// A count of 0 is sent as well, to take back a number shown earlier.
void showApplicants(Int64 count) {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, {"TeamMod", MEMBERS_TAB, count});
}

}  // namespace

void TeamManager::hearBrowsing() {
    addEvent<CorpsListRsp>([this](CorpsListRsp& reply) {
        // A page that the list does not take is dropped together with its applications.
        if (!_state.legions.take(reply.page, reply.corpsList, &CorpsBrief::corpsId)) return;
        // Page 1 begins a new listing, so the old applications go. Later pages add to the set.
        if (reply.page == 1) _state.appliedTo.clear();
        _state.appliedTo.insert(reply.applyList.begin(), reply.applyList.end());
    });
    addEvent<CorpsDetailRsp>([](CorpsDetailRsp& reply) { open("TeamInfoMod", reply.corpsDetail); });
    addEvent<CorpsSearchRsp>([](CorpsSearchRsp& reply) { open("TeamInfoMod", reply.corpsDetail); });
    addEvent<CorpsCreateRsp>([this](CorpsCreateRsp& reply) {
        // The post is written before enterLegion() opens the legion's screen, so that the founder
        // already counts as a leader there.
        the<RoleManager>().updateProperty(Attribute::LEGION_POST, CORPS_POS_1);
        enterLegion(reply.CorpsId, "team_1080");
    });
    addEvent<CorpsApplyJoinRsp>([this](CorpsApplyJoinRsp& reply) {
        if (reply.result == JOINED) return enterLegion(reply.corpsId, "team_1076");
        // Remembered only while the application waits; an applicant admitted at once has left
        // through the line above.
        _state.appliedTo.insert(reply.corpsId);
        showKey("team_1110");
    });
}

void TeamManager::hearMembers() {
    addEvent<CorpsMemberListRsp>([this](CorpsMemberListRsp& reply) { _state.members = reply.memberList; });
    addEvent<CorpsKickoutRsp>([this](CorpsKickoutRsp& reply) {
        // The two lists are fetched separately, so the member may stand in both and must leave
        // both.
        for (auto* list : {&_state.members, &_state.honourRanking})
            std::erase_if(*list, [&](const CorpsMember& member) { return member.roleId == reply.roleId; });
        showKey(DONE);
    });
    addEvent<CorpsAppointRsp>([this](CorpsAppointRsp& reply) {
        setPost(reply.roleId, reply.corpsPost);
        showKey("team_1102");
    });
    addEvent<CorpsDemiseChiefRsp>([this](CorpsDemiseChiefRsp& reply) {
        // The player gives up his own post before the successor gets it, so the lists do not show
        // two chiefs. setPost() changes these lists and not the player's own record.
        setPost(the<RoleManager>().getRoleId(), CORPS_POS_3);
        setPost(reply.roleId, CORPS_POS_1);
        // A former chief is no leader any more and may not go on seeing applicants.
        _state.applicants.clear();
        showApplicants(0);
        showKey("team_1019");
    });
    addEvent<CorpsSettingRsp>([this](CorpsSettingRsp& reply) {
        // The settings are patched only if the legion has been loaded; the success is shown either
        // way.
        if (auto& legion = _state.legion) {
            legion->joinType = static_cast<Int16>(reply.joinType);
            legion->lvLimit = static_cast<Int16>(reply.lv);
            legion->powerLimit = reply.power;
            legion->announceInner = reply.announceInner;
            legion->annouceOuter = reply.announceOuter;
        }
        showKey(DONE);
    });
    addEvent<CorpsLeaderMigrateRsp>([] { showKey(DONE); });
    addEvent<CorpsQuitRsp>([this] {
        resetAllInfo();
        showKey("team_1088");
    });
    // Unlike leaving by choice, this can come while any of the legion's screens is open, so they
    // are closed here too.
    addEvent<CorpsKickoutNotify>([this] {
        resetAllInfo();
        leaveTeamCloseMod();
        showKey("team_1113");
    });
    addEvent<CorpsChapterInfoRsp>([this] {
        // The flag is cleared as it is read. The screen opens for an answer that openCopies() has
        // asked for, and other replies with the same message open nothing.
        if (std::exchange(_state.opensCopies, false)) open("JTChapterMod");
    });
}

void TeamManager::hearApplications() {
    addEvent<CorpsApplyListRsp>([this](CorpsApplyListRsp& reply) {
        _state.applicants = reply.applyList;
        updateApplyJoinList();
    });
    // An applicant already known is overwritten and a new one appended, so a repeated application
    // counts once.
    addEvent<CorpsApplyNotify>([this](CorpsApplyNotify& push) {
        // Another leader may have refused him before, which nobody else is told.
        auto* known = findBy(_state.applicants, &CorpsApplyMember::roleId, push.info.roleId);
        (known ? *known : _state.applicants.emplace_back()) = push.info;
        updateApplyJoinList();
    });
    addEvent<ErrCodeNotify>([this](ErrCodeNotify& error) {
        // The list names somebody who no longer applies, so it is fetched again.
        if (error.code == gameErrno("ERR_APPLY_ID_NOT_EXIST")) reqCorpsApplyListReq();
    });
    addEvent<CorpsProcessApplyRsp>([this](CorpsProcessApplyRsp& reply) {
        // Role 0 together with REFUSE stands for refusing everybody at once. In the other cases
        // one applicant leaves the list.
        if (reply.roleId == 0 && reply.isPass == REFUSE) {
            _state.applicants.clear();
            showKey(DONE);
        } else {
            std::erase_if(_state.applicants, [&](const CorpsApplyMember& each) { return each.roleId == reply.roleId; });
            if (reply.isPass == ACCEPT) showKey("team_1094");
            if (reply.isPass == REFUSE) showKey("team_1095");
        }
        updateApplyJoinList();
    });
    addEvent<PlayerAttrNotify>([this](PlayerAttrNotify& push) {
        // The notice can carry many attributes; only a new post changes who may see applicants.
        // followPost() reads the post from the role's record and not from the notice, so the
        // record must be renewed by then.
        if (findBy(push.attrList, &KeyInt64::key, Attribute::LEGION_POST)) followPost();
    });
}

/// Only leaders are told who applies.
void TeamManager::followPost() {
    // A leader's badge is not touched here: it is set when the list arrives. For others the list
    // and the badge are emptied at once.
    if (isLeader()) return reqCorpsApplyListReq();
    _state.applicants.clear();
    showApplicants(0);
    dispatchEvent(EventName::UPDATE_TEAM_FULI);
}

// The role must belong to a legion before the screen opens. An id of 42 is stored as 42. An id of
// 0 becomes SOME_LEGION if the role has no legion, and changes nothing if it has one, so a known
// id is not lost.
void TeamManager::enterLegion(Int64 corpsId, const char* tip) {
    auto& role = the<RoleManager>();
    if (corpsId != 0 || !role.isInGroup())
        role.updateProperty(Attribute::LEGION_ID, corpsId != 0 ? corpsId : SOME_LEGION);
    showKey(tip);
    close("CreateTeamMod");
    open("TeamMod");
}

/// The leaders have accepted him, and no reply tells it. If he waits among the legions, he is led to his own.
void TeamManager::onAdmitted() {
    // The list of legions and the open applications serve the search for a legion, which is over
    // now.
    cleanTeamListInfo();
    showKey("team_1076");
    // A player who is busy elsewhere gets the tip and keeps his screen.
    if (!isOpen("CreateTeamMod")) return;
    close("TeamInfoMod");
    close("CreateTeamMod");
    open("TeamMod");
}

// An empty roleId matches no member, so nothing changes then. Both lists are written, since the
// post is read from either of them, as in getFuTuanNum().
void TeamManager::setPost(std::optional<Int64> roleId, Int64 post) {
    for (auto* list : {&_state.members, &_state.honourRanking}) {
        for (CorpsMember& member : *list) {
            if (member.roleId == roleId) member.corpsPost = static_cast<Int16>(post);
        }
    }
}

void TeamManager::forgetMembership() {
    // Leaves a blank legion and not an empty optional, so code that tests the optional still finds
    // a value.
    _state.legion.emplace();
    _state.members.clear();
    _state.applicants.clear();
    // The pause belonged to the old legion and must not hold back recruiting for the next one.
    _state.recruitPause = {};
    cleanTeamListInfo();

    auto& role = the<RoleManager>();
    // Name, id and post are kept by RoleManager and not in _state, so clearing the fields above
    // does not reach them.
    role.updateProperty(Attribute::LEGION_NAME, String());
    role.updateProperty(Attribute::LEGION_ID, 0);
    role.updateProperty(Attribute::LEGION_POST, 0);
}

void TeamManager::leaveTeamCloseMod() {
    // Closes in the order of the array, so its first entry must stay first.
    for (const char* screen : MEMBERS_ONLY) close(screen);
}

void TeamManager::reqCorpsListReq() {
    // Nothing is sent if askNext() gives no page.
    if (const auto page = _state.legions.askNext()) request(CorpsListReq{static_cast<UInt16>(*page)});
}

// The two belong together: appliedTo is filled from the same replies as the list of legions.
void TeamManager::cleanTeamListInfo() {
    _state.legions.clear();
    _state.appliedTo.clear();
}

void TeamManager::reqCorpsDetailReq(Int64 corpsId) {
    requestOnce<CorpsDetailRsp>(CorpsDetailReq{corpsId});
}

void TeamManager::reqCorpsSearchReq(const String& name) {
    requestOnce<CorpsSearchRsp>(CorpsSearchReq{name});
}

// The details open from the reply, not here. A player who already has a legion gets a tip, and no
// request is sent.
void TeamManager::checkOpenTeamMod(Int64 corpsId) {
    if (the<RoleManager>().isInGroup()) return showKey("team_1150");
    reqCorpsDetailReq(corpsId);
}

void TeamManager::reqCorpsApplyJoinReq(Int64 corpsId) {
    requestOnce<CorpsApplyJoinRsp>(CorpsApplyJoinReq{corpsId});
}

void TeamManager::reqCorpsCreateReq(const CorpsCreateReq& founding) {
    requestOnce<CorpsCreateRsp>(founding, ONE_AT_A_TIME);
}

void TeamManager::openCopies() {
    if (!the<RoleManager>().isInGroup()) return showKey("team_1161");
    // Set before the request, so that the reply finds it and opens the screen.
    _state.opensCopies = true;
    the<ChapterManager>().reqCorpCopyList();
}

void TeamManager::reqCorpsInfoReq() {
    request(CorpsInfoReq{});
}

void TeamManager::reqCorpsMemberListReq() {
    request(CorpsMemberListReq{});
}

void TeamManager::reqCorpsApplyListReq() {
    request(CorpsApplyListReq{});
}

void TeamManager::reqCorpsQuitReq(Int64 corpsId) {
    requestOnce<CorpsQuitRsp>(CorpsQuitReq{corpsId});
}

// A roleId of 0 with REFUSE is answered as a refusal of all applicants; see the handler of
// CorpsProcessApplyRsp.
void TeamManager::reqCorpsProcessApplyReq(Int64 roleId, Verdict verdict) {
    requestOnce<CorpsProcessApplyRsp>(CorpsProcessApplyReq{.roleId = roleId, .isPass = verdict});
}

void TeamManager::reqCorpsKickoutReq(Int64 roleId) {
    requestOnce<CorpsKickoutRsp>(CorpsKickoutReq{roleId});
}

void TeamManager::reqCorpsAppointReq(Int64 roleId, int post) {
    requestOnce<CorpsAppointRsp>(CorpsAppointReq{.roleId = roleId, .corpsPost = post});
}

void TeamManager::reqCorpsDemiseChiefReq(Int64 roleId) {
    requestOnce<CorpsDemiseChiefRsp>(CorpsDemiseChiefReq{roleId});
}

void TeamManager::reqCorpsImpeachChiefReq() {
    requestOnce<CorpsImpeachChiefRsp>(CorpsImpeachChiefReq{});
}

void TeamManager::reqCorpsSettingReq(const CorpsSettingReq& settings) {
    requestOnce<CorpsSettingRsp>(settings);
}

void TeamManager::reqCorpsSendEMailReq(const String& content) {
    requestOnce<CorpsSendEMailRsp>(CorpsSendEMailReq{content});
}

void TeamManager::reqCorpsBuyCallupReq(const String& text) {
    requestOnce<CorpsBuyCallupRsp>(CorpsBuyCallupReq{text});
}

void TeamManager::reqCorpsLeaderMigrateReq() {
    requestOnce<CorpsLeaderMigrateRsp>(CorpsLeaderMigrateReq{});
}

void TeamManager::reqCorpsAlarmReq() {
    request(CorpsAlarmReq{});
}

// Taken from the player's own record, because the list of members may not have been fetched yet.
int TeamManager::post() const {
    return the<RoleManager>().record().junTuanPos;
}

// The two highest posts count as leaders, so the applicants are shown to both.
bool TeamManager::isLeader() const {
    return post() == CORPS_POS_1 || post() == CORPS_POS_2;
}

// Shows the reason when the answer is no. Code that merely wants to know should call isLeader(),
// which stays silent.
bool TeamManager::checkLeader() const {
    if (!isLeader()) showKey("team_1125");
    return isLeader();
}

// Sorts a copy, so the stored members keep the order in which the server sent them.
std::vector<CorpsMember> TeamManager::getWeekGongXianList() const {
    std::vector<CorpsMember> members = _state.members;
    sortByGongXian(members);
    return members;
}

Int64 TeamManager::getFuTuanNum() const {
    // A member can be appointed from the ranking of honour before the list of members has been fetched.
    const auto& known = _state.members.empty() ? _state.honourRanking : _state.members;
    // setPost() changes both lists, so a new appointment is counted whichever of them is used
    // here.
    return std::ranges::count(known, CORPS_POS_2, &CorpsMember::corpsPost);
}

void TeamManager::updateApplyJoinList() const {
    // Guards the badge, since the list may still arrive after the player has lost his post.
    if (isLeader()) showApplicants(getApplyNum());
}

void TeamManager::sortByGongXian(std::vector<CorpsMember>& members) {
    // Power decides between equal contributions: 60 with power 100 comes first, then 50 with power
    // 900, then 50 with power 700.
    sortBy(members, descending(&CorpsMember::gongXian), descending(&CorpsMember::power));
}

void TeamManager::sortByPower(std::vector<CorpsMember>& members) {
    sortBy(members, descending(&CorpsMember::power));
}

// Posts an invitation in the world chat. The order of the fields is part of the message: the
// announcement's mark, the legion's name, the text and the legion's id. An empty text is replaced
// by the common one from the settings.
void TeamManager::recruit(const String& text) {
    if (!_state.legion) return;
    if (getCdTime() > 0) return showKey("team_1126", getCdTime());
    const ChatTag post{.kind = 'g',
                       .fields = {RECRUITING, the<RoleManager>().getGroupName(),
                                  text.empty() ? commonSettings().yaoqing : text, join(_state.legion->corpsId)}};
    // The pause begins after the chat has taken the message, so a player whose message was not
    // sent may try again at once.
    if (!the<ChatManager>().sendWordMsg(ChatChannel::World, post.text())) return;
    checkCdTime();
    showKey("mail_1038");
}

Int64 TeamManager::getCdTime() const {
    return _state.recruitPause.wholeSeconds();
}

void TeamManager::checkCdTime() {
    // A running pause is not lengthened: with 45 seconds left it stays at 45, and at 0 it starts
    // again from 120.
    if (getCdTime() <= 0) _state.recruitPause = TimeLeft::fromNow(RECRUIT_PAUSE);
}

}  // namespace ovri
