/*
 * Leads a login through its stages: role list, login reply, the loading done elsewhere, and the
 * entry into the city, where a heartbeat takes over. `awaited` names the answer that is due and
 * decides whether an error code ends the login, while the "await" timer ends it when the server
 * stays silent. Failures meet in giveUp, which logs out before it reports.
 */
#include "ovri/manager/LoginManager.h"

#include "engine/load.h"
#include "engine/serialize.h"
#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/LoginLoadManager.h"
#include "ovri/manager/ResManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/chatModule/ChatNoticeData.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/netModule/NetErrorReport.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/SysUtils.h"
#include "start/Client.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using Awaited = LoginState::Awaited;

// The patience has to stay below the interval. Each heartbeat rearms the check, so with more than
// 10 seconds the next heartbeat would put the check off before it could fire.
constexpr double HEARTBEAT_INTERVAL = 10, HEARTBEAT_PATIENCE = 6;
constexpr double LOGIN_PATIENCE = 15;  // a server may have to fetch or make the role first
constexpr double ENTRY_DELAY = 0.5, GAIN_TIPS_DELAY = 1;
constexpr double MEMORY_CHECK_INTERVAL = 60;
constexpr double TEXTURE_BUDGET = 170 * MEGABYTE;
constexpr double NOTICE_FROM_TOP = 240;
constexpr int LAST_GUIDE_WITHOUT_MAIN_SCREEN = 2;

}  // namespace

void LoginManager::registerAll() {
    addEvent<FetchRoleListRes>([this](FetchRoleListRes& reply) { resRoleList(reply); });
    addEvent<PlayerLoginRes>([this](PlayerLoginRes& reply) { resLogin(reply); });
    addEvent<PlayerEnterMainRsp>([this] { rspEnterMain(); });
    addEvent<FetchServerTimeRsp>([this](FetchServerTimeRsp& reply) { rspFetchServerTime(reply.serverTime); });
    addEvent<ErrCodeNotify>([this](ErrCodeNotify& error) { onErrorCode(error.code); });
}

void LoginManager::loadLastServer() {
    auto& server = the<SDKManager>().CurServer;
    // Only fills a gap: a server that is already set is not overwritten by the stored one.
    if (!server) server = unsz_S2T<ServerInfo>(storage().getText(LAST_SERVER_KEY));
}

void LoginManager::reqRoleList(const String& account) {
    request(FetchRoleListReq{.account = account, .deviceInfo = the<SDKManager>().getDeviceInfo()});
    await(Awaited::Role);
}

void LoginManager::resRoleList(const FetchRoleListRes& reply) {
    // With the role's record present and no role awaited, a late or repeated list would start a
    // second login.
    if (_state.awaited != Awaited::Role && the<RoleManager>().hasRecord()) return;
    if (reply.roleList.empty()) return giveUp({NetErrorReport::Type::Explained, getLang("login_no_role")});

    const PlayerSimpleData& first = reply.roleList.front();
    _state.roleId = first.roleId;
    // Kept beyond this reply, because openFirstScreens needs it only when the city opens.
    _state.newCreate = first.newCreate == 1;
    auto& role = the<RoleManager>();
    role.setRoleId(first.roleId);
    role.setRoleName(first.roleName);
    role.setIsNewPlayer(first.newCreate);
    reqLogin();
}

void LoginManager::reqLogin() {
    request(PlayerLoginReq{.roleId = _state.roleId, .deviceInfo = the<SDKManager>().getDeviceInfo()});
    // Starts the wait anew, so the role list and the login reply have 15 seconds each.
    await(Awaited::Role);
}

void LoginManager::resLogin(PlayerLoginRes& reply) {
    the<RoleManager>().setRoleData(reply.playerData);
    the<RoleManager>().setPowerRank3Arr(reply.powerTopIds);
    the<BuildManager>().setBuildDatas(reply.buildData);
    the<ArmoryManager>().setWeaponDatas(reply.weaponData);
    the<GuideManager>().setGuideId(reply.guideId, reply.guideIndex, reply.isOut);
    // In the first guide the view starts at the fixed place for newcomers, whatever position the
    // server sends.
    the<WorldManager>().setLastPos(reply.guideId == GuideManager::FIRST_GUIDE ? GameDef::NEW_BORN : reply.viewPos);
    rspFetchServerTime(reply.serverTime);
    the<SDKManager>().putPlayerData(RoleReport::LoggedIn);
    // A login reply that nobody awaits still refreshes the data above, but must not set the state
    // back to Entry.
    if (_state.awaited != Awaited::Role) return;
    // The server owes nothing until the loading has come to ask for the entry.
    _state.awaited = Awaited::Entry;
    // Only the timer goes. The connection keeps its urgent pace until stopAwaiting, and
    // reqEnterMain arms the timer again.
    cancel("await");
}

void LoginManager::reqEnterMain() {
    request(PlayerEnterMainReq{});
    await(Awaited::Entry);
}

void LoginManager::rspEnterMain() {
    // Without the role's record there is nothing to enter with, and a repeated reply must not
    // rebuild a city that is already open.
    if (!the<RoleManager>().hasRecord() || reachedCity()) return;
    stopAwaiting();
    after("enterMain", ENTRY_DELAY, [this] { enterMain(); });
    if (SysUtils::isOnPlatform(Platform::Android)) every("checkMem", MEMORY_CHECK_INTERVAL, [this] { onCheckMem(); });
    the<AlertManager>().clearAlertAll();
}

void LoginManager::enterMain() {
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
    // From here on silence is noticed by the heartbeat, since the "await" timer has ended with the
    // reply to the entry.
    every("FetchServerTime", HEARTBEAT_INTERVAL, [this] { reqServerTime(); });
    // Has to come before the first screens open, or it would dispose of them as well. An open
    // "NetErrorMod" survives this, unlike in cleanAll.
    the<ModuleManager>().disposeAllModules({"CheatMod", "NetErrorMod", "WaitMod"});
    openFirstScreens();
    open("ChatNoticeMod",
         ChatNoticeData{
             .layer = LAYER::MAIN_LAYER, .positionX = display::cx(), .positionY = display::height() - NOTICE_FROM_TOP});
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    after("getPiaoZi", GAIN_TIPS_DELAY, [] { request(PlayerGainTipsReq{}); });
}

void LoginManager::openFirstScreens() {
    // The exchange clears the flag, so this screen opens once per created role. "World" is not
    // opened on this path, and reachedCity() stays false until it is.
    if (std::exchange(_state.newCreate, false)) return open("NewPlayerMod");

    const auto guide = the<GuideManager>().getCurGuideId();
    // With guide 2 the city opens without "MainMod"; with guide 3, or with none, both open.
    if (guide == GuideManager::NO_GUIDE || guide > LAST_GUIDE_WITHOUT_MAIN_SCREEN) open("MainMod");
    open("World");
}

bool LoginManager::reachedCity() const {
    // The open screen itself is the record. As logout leaves screens alone, this stays true after
    // a lost connection, until the screens are disposed of.
    return isOpen("World");
}

void LoginManager::onCheckMem() {
    if (textures().textureBytes() > TEXTURE_BUDGET) the<ResManager>().beginClean();
}

void LoginManager::reqServerTime() {
    // Without a connection the repeating timer ends itself; enterMain starts it again.
    if (!liveConnection()) return cancel("FetchServerTime");
    // `installed` may give null, so this can run while there is no role manager. An id that is
    // missing or not above 0 sends nothing.
    const auto* role = installed<RoleManager>();
    if (!role || role->getRoleId().value_or(0) <= 0) return;

    request(FetchServerTimeReq{});
    _state.awaitsHeartbeat = true;
    rearm("checkConnection", HEARTBEAT_PATIENCE, [this] { checkConnection(); });
}

void LoginManager::rspFetchServerTime(double time) {
    // If the server says 1000 while the device says 940, the difference is 60, and at 950 on the
    // device getServerTime() gives 1010. The login reply passes through here too, so the clock is
    // set before the first heartbeat.
    _state.serverAhead = time - now();
    _state.awaitsHeartbeat = false;
}

void LoginManager::checkConnection() {
    // An answer clears the flag but leaves the timer running, so this also runs after a good
    // heartbeat and then does nothing.
    if (_state.awaitsHeartbeat) giveUp({NetErrorReport::Type::NoAnswer});
}

// Until the city is reached no heartbeat would notice a server that keeps the line open and says nothing.
void LoginManager::await(Awaited answer) {
    _state.awaited = answer;
    if (const auto& net = client().net()) net->setPace(NetSocket::Pace::Urgent);
    // All waits share one timer name, so a new wait replaces the one before it.
    rearm("await", LOGIN_PATIENCE, [this] { giveUp({NetErrorReport::Type::NoAnswer}); });
}

void LoginManager::stopAwaiting() {
    _state.awaited = Awaited::Nothing;
    if (const auto& net = client().net()) net->setPace(NetSocket::Pace::Usual);
    cancel("await");
}

void LoginManager::onErrorCode(UInt32 code) {
    if (_state.awaited == Awaited::Nothing) return;
    // Ending the wait here keeps its timer from adding a second report later.
    if (code == GameDef::ERROR_LOGGED_IN_ELSEWHERE) return stopAwaiting();  // it brings an alert of its own
    // Later, many requests are under way, and the login can do without the one that was refused.
    if (_state.awaited != Awaited::Role) return;
    // A code without a text is shown as its bare number.
    const auto text = gameErrstr(code);
    giveUp({NetErrorReport::Type::LoginRefused, getLang("login_refused", text ? String(*text) : join(code))});
}

void LoginManager::giveUp(const NetErrorReport& report) {
    // Comes first so that no heartbeat or wait is left to fail again and report a second time.
    logout();
    dispatchEvent(EventName::NET_ERROR_REPORT, report);
}

void LoginManager::logout() {
    if (const auto& net = client().net()) net->close();
    // `installed` is used for both managers so that logging out does not create one just to stop
    // it.
    if (auto* chat = installed<ChatManager>()) chat->disconnect();
    if (auto* load = installed<LoginLoadManager>()) load->stop();
    stopAwaiting();
    for (const char* timer : {"FetchServerTime", "checkConnection", "checkMem"}) cancel(timer);
}

void LoginManager::backToLogin(bool isSwitch) {
    close("NetErrorMod");
    cleanAll();
    // Must follow cleanAll, which would otherwise dispose of the login screen too.
    open("LoginMod", isSwitch);
}

void LoginManager::cleanAll() {
    // The screens go before the managers are reset, so those disposed of cannot ask for data that
    // has just been dropped.
    the<ModuleManager>().disposeAllModules({"CheatMod", "WaitMod"});
    registry().reinitAll();
}

MANAGER(LoginManager)

}  // namespace ovri
