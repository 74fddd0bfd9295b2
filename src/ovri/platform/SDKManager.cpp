#include "ovri/platform/SDKManager.h"

#include "engine/digest.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/net.h"
#include "engine/storage.h"
#include "ovri/core/LoaderManager.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/waitModule/WaitModule.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/platform/SDKInterface/AndroidPlatformInterface.h"
#include "ovri/platform/SDKInterface/IOSPlatformInterface.h"
#include "ovri/util/SysUtils.h"
#include "start/Client.h"
#include "start/ContentManifest.h"

namespace ovri {
namespace {

using Outcome = WebReply::Outcome;

constexpr const char* NO_CHANNEL = "1";
constexpr const char* DEFAULT_PLATFORM_NAME = "xarqa";
constexpr std::string_view SERVER_LIST_PATH = "/api/server";
constexpr std::string_view RETRY_TIMER = "sdk_retry_request_login";
constexpr int ACCOUNT_RETRIES = 5;
constexpr double RETRY_SECONDS = 1;
constexpr double CENTS = 100;
constexpr std::size_t UNCUT_LENGTH = 20;

struct Failure {
    const char* alertType;
    const char* text;
};

constexpr Failure SDK_DOES_NOT_START{"SDKManager.initCallback", "SDK初始化失败，请检测网络设置并重启游戏"};
constexpr Failure ADDRESSES_EMPTY{"SDKManager.loadInitialData", "初始化失败，ret=null, 请稍候重试"};
constexpr Failure ADDRESSES_REFUSED{"SDKManager.loadInitialData", "初始化失败，ret=0, 请稍候重试"};
constexpr Failure ADDRESSES_INCOMPLETE{"SDKManager.loadInitialData", "初始化失败，请稍候重试"};
constexpr Failure ADDRESSES_UNREACHABLE{"SDKManager:loadInitialData", "初始化失败，请稍候重试"};
constexpr Failure LOGIN_REFUSED{"SDKManager:loginCallback", "账号验证失败!"};
constexpr Failure LOGIN_WITHOUT_USER{"SDKManager:uidCallback", "用户id不存在,请重启游戏后再尝试"};
constexpr Failure ACCOUNT_REFUSED{"SDKManager:loginCallback", "验证账号失败,请稍候重试"};

struct LoginResult {
    RawJson statusCode;  // counts only as a text
    String userId;
    String userName;
    FIELDS(statusCode, userId, userName)
};

struct ServiceAddresses {
    String login_url;
    String server_url;
    String client_url;
    String recharge_url;
    std::optional<String> tracelog_url;
    String pt_id = NO_CHANNEL;
    String pt_name = DEFAULT_PLATFORM_NAME;
    FIELDS(login_url, server_url, client_url, recharge_url, tracelog_url, pt_id, pt_name)
};

struct CheckedAccount {
    String account;
    String nick_name;
    FIELDS(account, nick_name)
};

struct PayOrder {
    String serverId;
    String serverName;
    String proName = "金币";
    String proId;
    String roleId;
    String roleName;
    String roleLevel;
    String vipLevel;
    std::optional<String> sociaty;  // the legion
    String lastMoney;
    int rate = 10;     // gold for one unit of the price
    Int64 amount = 0;  // the price in hundredths
    Int64 chargeMount = 0;
    String desc;
    String callBackUrl;
    String orderId;
    String cpUserInfo;
    FIELDS(serverId, serverName, proName, proId, roleId, roleName, roleLevel, vipLevel, sociaty, lastMoney, rate,
           amount, chargeMount, desc, callBackUrl, orderId, cpUserInfo)
};

struct PlayerReport {
    String roleId;
    String roleName;
    String roleLevel;
    String vipLevel;
    String userMoney;
    String serverId;
    String serverName;
    String time;
    FIELDS(roleId, roleName, roleLevel, vipLevel, userMoney, serverId, serverName, time)
};

void giveUp(const Failure& failure) {
    the<AlertManager>().showLeaveTips(failure.alertType, failure.text);
}

void openWaitingLayer() {
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {});
}

/// Some SDKs write the word where they have no value.
bool isAbsent(const String& value) {
    return value.empty() || value == "null";
}

String buildLoginUrl() {
    return config().PHP_NET_ENV > 0 ? config().LOGIN_TEST_URL : config().LOGIN_URL;
}

String roleIdText() {
    const auto* role = installed<RoleManager>();
    return join(role ? role->getRoleId().value_or(0) : 0);
}

std::unique_ptr<PlatformInterface> makeBridge(SDKManager& facade) {
    switch (targetPlatform()) {
        case Platform::Android: return std::make_unique<AndroidPlatformInterface>(facade);
        case Platform::IPhone:
        case Platform::IPad: return std::make_unique<IOSPlatformInterface>(facade);
        default: return nullptr;
    }
}

void bindPush(const String& userId, const String& channelId) {
    if (client().net() && !channelId.empty()) request(PushBindInfoReq{.userId = userId, .channelId = channelId});
}

PayOrder payOrderFor(const PayParams& params, const ServerInfo& server) {
    const RoleManager& role = the<RoleManager>();
    return {.serverId = server.name_info,
            .serverName = server.name_info,
            .roleId = roleIdText(),
            .roleName = role.getRoleName(),
            .roleLevel = join(role.getLevel()),
            .vipLevel = join(role.getVipLevel()),
            .sociaty = role.getGroupName().empty() ? std::nullopt : std::optional(role.getGroupName()),
            .lastMoney = join(role.getJinBi()),
            .amount = std::llround(params.amount * CENTS),
            .chargeMount = params.chargeMount,
            .desc = params.desc};
}

}  // namespace

SDKManager::SDKManager() = default;
SDKManager::~SDKManager() = default;

void SDKManager::registerAll() {
    addEvent(EventName::ROLE_REPORT_DUE, [this](RoleReport type) { putPlayerData(type); });
}

void SDKManager::setUp() {
    _platformInterface = makeBridge(*this);
    _channelId = _platformInterface ? _platformInterface->getChannelId().value_or(NO_CHANNEL) : NO_CHANNEL;
    _platformName = DEFAULT_PLATFORM_NAME;
    if (!isAccessSDK()) _urls.serverList = join(buildLoginUrl(), SERVER_LIST_PATH);
    client().log().upload = bind([this](const String& report) { sendTraceErrMsg(report); });
}

void SDKManager::tearDown() {
    _platformInterface.reset();
}

// Questions

bool SDKManager::isAccessSDK() const {
    return _platformInterface && _channelId != NO_CHANNEL;
}

PlatformInterface* SDKManager::sdk() const {
    return isAccessSDK() ? _platformInterface.get() : nullptr;
}

bool SDKManager::isHasSwitchAccount() const {
    return sdk() && sdk()->isHasSwitchAccount();
}

bool SDKManager::isHasPlatform() const {
    return sdk() && sdk()->isHasPlatform();
}

DeviceInfo SDKManager::getDeviceInfo() const {
    return {.platformId = _platformId,
            .channelId = _channelId,
            .os = SysUtils::getOS(),
            .osVersion = SysUtils::getOSVersion(),
            .deviceId = SysUtils::getDeviceId(),
            .deviceModel = SysUtils::getDeviceModel(),
            .imei = SysUtils::getIMEI(),
            .clientVersion = join(storedContentVersion(), "(", storedInstallVersion(), ")")};
}

String SDKManager::getServerId() const {
    return CurServer ? CurServer->server_id : "0";
}

String SDKManager::getServerName() const {
    return CurServer ? CurServer->name : "";
}

// The login: SDK, service addresses, account check, server list. The waiting layer stays from first to last.

bool SDKManager::initSDK(bool isSwitch) {
    if (!sdk()) return false;
    if (_hasInit) {
        showLogin(isSwitch);
    } else {
        openWaitingLayer();
        sdk()->initSDK();
    }
    return true;
}

void SDKManager::initCallback(const String& result) {
    if (result == "failed") return giveUp(SDK_DOES_NOT_START);
    _hasInit = true;
    showLogin();
}

void SDKManager::showLogin(bool isSwitch) {
    if (!sdk()) return dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    isSwitch ? sdk()->showReLogin() : sdk()->showLogin();
    openWaitingLayer();
}

void SDKManager::loginCallback(const String& result) {
    const auto login = readLoosely<LoginResult>(result);
    const String status = login ? login->statusCode.text : "";
    if (status != R"("0")" && status != R"("1")") return giveUp(LOGIN_REFUSED);
    if (isAbsent(login->userId)) return giveUp(LOGIN_WITHOUT_USER);

    _user = {login->userId, login->userId, isAbsent(login->userName) ? login->userId : login->userName};
    dispatchEvent(EventName::LOGIN_UPDATE_ACCOUNT_NAME, login->userId);
    dispatchEvent(EventName::LOGIN_SDK_LOGIN_SUCC_NOTIFY);
    loadInitialData([this, result] { verifyAccount(result); });
}

void SDKManager::askForSignIn(String url, const WebReplyHandler& handler) {
    stopSignIn();
    _signInUrl = std::move(url);
    askWebService(_signInUrl, bind(handler));
    openWaitingLayer();
}

/// A late answer about one user must not be taken for the next one's.
void SDKManager::stopSignIn() {
    cancel(RETRY_TIMER);
    the<LoaderManager>().clear(_signInUrl);
}

void SDKManager::loadInitialData(Callback then) {
    askForSignIn(join(buildLoginUrl(), "/serverUrl1/getUrl?p=", percentEncode(_channelId)),
                 [this, then = std::move(then)](const WebReply& reply) { onServiceAddresses(reply, then); });
}

void SDKManager::onServiceAddresses(const WebReply& reply, const Callback& then) {
    switch (reply.outcome) {
        case Outcome::Unreachable: return giveUp(ADDRESSES_UNREACHABLE);
        case Outcome::Empty: return giveUp(ADDRESSES_EMPTY);
        case Outcome::Refused: return giveUp(ADDRESSES_REFUSED);
        case Outcome::Success: return parseServerUrl(reply.msg) ? then() : giveUp(ADDRESSES_INCOMPLETE);
    }
}

bool SDKManager::parseServerUrl(std::string_view json) {
    const auto given = readLoosely<ServiceAddresses>(json).value_or(ServiceAddresses{});
    _urls.loginService = _urls.accountCheck = given.login_url;
    _urls.serverList = given.server_url;
    _urls.clientUpdate = given.client_url;
    _urls.rechargeCallback = given.recharge_url;
    if (given.tracelog_url) _urls.traceLog = given.tracelog_url;
    _platformId = given.pt_id;
    _platformName = given.pt_name;
    for (const String& needed : {given.login_url, given.server_url, given.client_url, given.recharge_url}) {
        if (needed.empty()) return false;
    }
    _urls.accountCheck += "/Login/getAccount";
    _urls.serverList += SERVER_LIST_PATH;
    _urls.clientUpdate += "/" + _platformName;
    _urls.payOrder = cutPayUrlDomain(given.recharge_url) + "/api/getOrderNum";
    return true;
}

String SDKManager::getLoginServiceUrl() const {
    return _urls.loginService.empty() ? buildLoginUrl() : _urls.loginService;
}

String SDKManager::getLoginUrl(std::string_view result) const {
    // The service wants the 2 from every channel.
    return join(_urls.accountCheck, "?&channelId=2&data=", percentEncode(result), R"(&nick_name="")");
}

void SDKManager::verifyAccount(const String& result) {
    checkAccount(getLoginUrl(result), ACCOUNT_RETRIES);
}

void SDKManager::checkAccount(const String& url, int retriesLeft) {
    askForSignIn(url, [=, this](const WebReply& reply) {
        if (reply.outcome == Outcome::Unreachable && retriesLeft > 0) {
            return after(RETRY_TIMER, RETRY_SECONDS, [=, this] { checkAccount(url, retriesLeft - 1); });
        }
        const auto checked = readLoosely<CheckedAccount>(reply.msg);
        if (!checked || checked->account.empty()) return giveUp(ACCOUNT_REFUSED);
        _user.account = checked->account;
        _user.name = checked->nick_name;
        loadServerList();
    });
}

String SDKManager::getServerListUrl(std::optional<String> lastServerId, std::optional<int> isTest) const {
    String url = join(_urls.serverList, "?c=", percentEncode(_platformId));
    if (lastServerId) url += "&s1=" + percentEncode(*lastServerId);
    if (isTest) url += join("&test=", *isTest);
    return url;
}

void SDKManager::loadServerList(std::optional<int> withTest) {
    const auto lastServerId = CurServer ? std::optional(CurServer->server_id) : std::nullopt;
    askForSignIn(getServerListUrl(lastServerId, withTest), [](const WebReply& reply) {
        dispatchEvent(EventName::CLOSE_WAITING_LAYER);
        dispatchEvent(EventName::LOGIN_LOAD_SERVER_LIST, readLoosely<ServerList>(reply.msg));
    });
}

// Leaving

void SDKManager::exitGame() {
    sdk() ? sdk()->exitGame() : engine().quit();
}

void SDKManager::logout() {
    if (sdk()) sdk()->logout();
    backLoginModule();
}

void SDKManager::switchAccount() {
    _user = {};
    logout();
}

void SDKManager::logoutCallback(const String& /*result*/) {
    _user = {};
    backLoginModule();
}

void SDKManager::switchCallback(const String& /*result*/) {
    _user = {};
    backLoginModule(true);
}

void SDKManager::backLoginModule(bool isSwitch) {
    stopSignIn();
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);  // whoever opened it is about to be gone
    the<AlertManager>().clearAlertAll();
    the<LoginManager>().backToLogin(isSwitch);
}

// The SDK's own screens and keys

void SDKManager::showUserCenter() {
    if (sdk()) sdk()->showUserCenter();
}

void SDKManager::showToolBar(bool isShow) {
    if (sdk()) sdk()->showToolBar(isShow);
}

void SDKManager::clickBackButton() {
    if (sdk()) sdk()->clickBackButton();
}

void SDKManager::backKeyCallback() {
    logLine("backKeyCallback");
}

void SDKManager::pauseCallback() {
    logLine("pauseCallback");
}

void SDKManager::resumeCallback() {
    dispatchEvent(EventName::LOGIN_RESUME_CALLBACK);
}

// Pay and reports

String SDKManager::getPayUrl() const {
    const ServerInfo server = CurServer.value_or(ServerInfo{});
    return join(_urls.payOrder, "?channel=", percentEncode(_channelId), "&player_id=", roleIdText(),
                "&server_ip=", percentEncode(server.server), "&server_port=", server.port,
                "&server_id=", percentEncode(getServerId()));
}

void SDKManager::doPay(const PayParams& params) {
    if (!sdk() || !CurServer) return;
    PayOrder order = payOrderFor(params, *CurServer);
    order.callBackUrl = _urls.rechargeCallback;
    const auto onOrderNumber = [this, order, serverId = getServerId()](const WebReply& reply) mutable {
        if (order.roleId != roleIdText()) return;  // the next user would pay for the last one's gold
        dispatchEvent(EventName::CLOSE_WAITING_LAYER);
        order.orderId = readLoosely<String>(reply.msg).value_or("");
        if (order.orderId.empty()) return;
        order.cpUserInfo = join(order.orderId, "_", serverId, "_", _channelId);
        sdk()->doPay(toJson(order));
    };
    askWebService(getPayUrl(), bind(onOrderNumber));
    openWaitingLayer();
}

void SDKManager::putPlayerData(RoleReport type) {
    if (!sdk()) return;
    const RoleManager& role = the<RoleManager>();
    const String zone = CurServer ? CurServer->zone_name : "";
    const PlayerReport report{.roleId = roleIdText(),
                              .roleName = role.getRoleName(),
                              .roleLevel = join(role.getLevel()),
                              .vipLevel = join(role.getVipLevel()),
                              .userMoney = join(role.getJinBi()),
                              .serverId = zone,
                              .serverName = zone,
                              .time = shortest(now())};
    sdk()->putPlayerData(toJson(report), static_cast<int>(type));
}

void SDKManager::sendPushInfo() {
    bindPush(storage().getText("PushUserId"), storage().getText("PushChannelId"));
}

void SDKManager::pushBindCallback(const String& result) {
    const auto parts = split(result, "|");
    if (parts.size() >= 3 && parts[0] == "0") bindPush(parts[1], parts[2]);
}

// The trace log

String SDKManager::traceLogUrl() const {
    return _urls.traceLog.value_or(config().TRACE_LOG_URL);
}

void SDKManager::getTraceErrSwitch() {
    if (!sdk()) return;
    const String url = join(traceLogUrl(), "/web/getLogType.php?server_id=", percentEncode(getServerId()));
    http({.url = url, .method = HttpRequest::Method::Post}, {}, bind([this](const HttpResult& result) {
             if (parseNumber(trimmed(result.body)) == 1) _traceSwitch = true;
         }));
}

void SDKManager::sendTraceErrMsg(std::string_view errMsg) {
    if (!_traceSwitch) return;
    const auto time = static_cast<Int64>(now());
    const String url = join(traceLogUrl(), "/web/saveLog.php?flag=", md5(join(time, config().TRACE_KEY)),
                            "&time=", time, "&plat_id=", percentEncode(_platformId),
                            "&channel_id=", percentEncode(_channelId), "&server_id=", percentEncode(getServerId()),
                            "&player_id=", roleIdText(), "&err_msg=\"", encodeURI(errMsg), "\"");
    http({.url = url, .method = HttpRequest::Method::Post}, {}, [](const HttpResult& result) {
        if (result.ok) logLine("The trace log answers: " + result.body);
    });
}

String cutPayUrlDomain(std::string_view url) {
    const std::size_t slash = url.rfind('/');
    return String(url.substr(0, slash >= UNCUT_LENGTH ? slash : url.npos));
}

String encodeURI(std::string_view text) {
    String encoded;
    for (const char letter : text) {
        switch (letter) {
            case ' ': encoded += '+'; break;
            case '_': encoded += "%5F"; break;
            case '~': encoded += "%7E"; break;
            default: encoded += percentEncode({&letter, 1});
        }
    }
    return encoded;
}

MANAGER(SDKManager)

}  // namespace ovri
