/*
 * Leads a user from the SDK's login to the server list. Each step starts the next from its answer:
 * initCallback() shows the login, loginCallback() checks the user and asks for the service
 * addresses, verifyAccount() asks about the account, and loadServerList() ends the chain with an
 * event. The web requests all go through askForSignIn(), which keeps one in flight at a time and
 * remembers its address in _signInUrl. A step that fails ends in giveUp(), apart from the server
 * list, whose event goes out either way.
 */
#include "engine/digest.h"
#include "ovri/core/LoaderManager.h"
#include "ovri/event/EventName.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/waitModule/WaitingLayerData.h"
#include "ovri/platform/SDKInterface/PlatformInterface.h"
#include "ovri/platform/SDKManager.h"
#include "start/Client.h"

namespace ovri {
namespace {

using Outcome = WebReply::Outcome;

constexpr std::string_view RETRY_TIMER = "sdk_retry_request_login";
constexpr int ACCOUNT_RETRIES = 5;
constexpr double RETRY_SECONDS = 1;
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

// The four plain addresses must not be empty, or parseServerUrl() refuses the lot. The optional
// ones may be missing and have something to fall back on.
struct ServiceAddresses {
    String login_url;
    String server_url;
    String client_url;
    String recharge_url;
    std::optional<String> tracelog_url;
    std::optional<String> pt_id;
    std::optional<String> pt_name;
    FIELDS(login_url, server_url, client_url, recharge_url, tracelog_url, pt_id, pt_name)
};

struct CheckedAccount {
    String account;
    String nick_name;
    FIELDS(account, nick_name)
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

}  // namespace

// The login: SDK, service addresses, account check, server list. The waiting layer stays from first to last.

bool SDKManager::initSDK(bool isSwitch) {
    // The SDK is started once. Later calls go straight to its login, while a failed start leaves
    // _hasInit false, so that the next call tries again.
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
    // The raw JSON is compared, quotes included: "1" in quotes passes, a bare 1 is refused. An
    // unreadable result has an empty status and is refused too, so login holds a value below this
    // line.
    if (status != R"("0")" && status != R"("1")") return giveUp(LOGIN_REFUSED);
    if (isAbsent(login->userId)) return giveUp(LOGIN_WITHOUT_USER);

    // The user id stands in for the account until the check answers, and for the name where the
    // SDK gives none.
    _user = {login->userId, login->userId, isAbsent(login->userName) ? login->userId : login->userName};
    dispatchEvent(EventName::LOGIN_UPDATE_ACCOUNT_NAME, login->userId);
    dispatchEvent(EventName::LOGIN_SDK_LOGIN_SUCC_NOTIFY);
    // The SDK's result travels on unread, because the account check wants the whole of it. It
    // can't be sent before the addresses are stored, as one of them is where it goes.
    loadInitialData([this, result] { verifyAccount(result); });
}

void SDKManager::askForSignIn(String url, const WebReplyHandler& handler) {
    // Must run before _signInUrl changes, since it clears the earlier request by that address.
    stopSignIn();
    _signInUrl = std::move(url);
    askWebService(_signInUrl, bind(handler));
    openWaitingLayer();
}

/// A late answer about one user must not be taken for the next one's.
void SDKManager::stopSignIn() {
    // Between two tries there is no request to clear, only this timer, so both have to go.
    cancel(RETRY_TIMER);
    the<LoaderManager>().clear(_signInUrl);
}

void SDKManager::loadInitialData(Callback then) {
    askForSignIn(join(buildLoginUrl(), "/serverUrl1/getUrl?p=", percentEncode(_channelId)),
                 [this, then = std::move(then)](const WebReply& reply) { onServiceAddresses(reply, then); });
}

// Goes on to `then` only when the answer is a success and holds all needed addresses; each other
// case has its own alert.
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
    // An answer without this one keeps the trace log address from before, whereas the platform id
    // and name return to their defaults.
    if (given.tracelog_url) _urls.traceLog = given.tracelog_url;
    _platformId = given.pt_id.value_or(NO_CHANNEL);
    _platformName = given.pt_name.value_or(DEFAULT_PLATFORM_NAME);
    for (const String& needed : {given.login_url, given.server_url, given.client_url, given.recharge_url}) {
        if (needed.empty()) return false;
    }
    _urls.accountCheck += "/Login/getAccount";
    _urls.serverList += SERVER_LIST_PATH;
    // Needs _platformName from this same answer, so the name has to be set further up.
    _urls.clientUpdate += "/" + _platformName;
    // The order service is a neighbour of the recharge address: its last part is cut off and the
    // order path put in its place.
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

// Asks again only when the service can't be reached, a second after each failure. With five
// retries that makes six requests at most, the last with retriesLeft at 0.
void SDKManager::checkAccount(const String& url, int retriesLeft) {
    askForSignIn(url, [=, this](const WebReply& reply) {
        if (reply.outcome == Outcome::Unreachable && retriesLeft > 0) {
            return after(RETRY_TIMER, RETRY_SECONDS, [=, this] { checkAccount(url, retriesLeft - 1); });
        }
        // Refused, empty and finally unreachable replies all have an empty msg, which reads as
        // nothing and so ends in the same alert.
        const auto checked = readLoosely<CheckedAccount>(reply.msg);
        if (!checked || checked->account.empty()) return giveUp(ACCOUNT_REFUSED);
        _user.account = checked->account;
        _user.name = checked->nick_name;
        loadServerList();
    });
}

String SDKManager::getServerListUrl(std::optional<String> lastServerId, std::optional<int> isTest) const {
    String url = join(_urls.serverList, "?c=", percentEncode(_platformId));
    // Both parameters are left out when absent. A test value of 0 is still written, as &test=0.
    if (lastServerId) url += "&s1=" + percentEncode(*lastServerId);
    if (isTest) url += join("&test=", *isTest);
    return url;
}

void SDKManager::loadServerList(std::optional<int> withTest) {
    const auto lastServerId = CurServer ? std::optional(CurServer->server_id) : std::nullopt;
    askForSignIn(getServerListUrl(lastServerId, withTest), [](const WebReply& reply) {
        dispatchEvent(EventName::CLOSE_WAITING_LAYER);
        // Goes out after a failure as well. The msg is then empty and the event carries no list,
        // so listeners have to expect that.
        dispatchEvent(EventName::LOGIN_LOAD_SERVER_LIST, readLoosely<ServerList>(reply.msg));
    });
}

String cutPayUrlDomain(std::string_view url) {
    // A last slash at index 27 leaves the first 27 characters. One at index 7, the end of a bare
    // https prefix, is below 20 and leaves the text whole. Without a slash, npos passes the test
    // and also keeps everything.
    const std::size_t slash = url.rfind('/');
    return String(url.substr(0, slash >= UNCUT_LENGTH ? slash : url.npos));
}

}  // namespace ovri
