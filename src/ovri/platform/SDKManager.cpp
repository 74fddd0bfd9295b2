/*
 * Builds the bridge to the channel's SDK for the running platform, passes commands on to it and
 * hears some of its answers as callbacks. setUp() has to come first, since it makes the bridge and
 * reads the channel id from it. The commands then go through sdk(), which gives nothing unless
 * both are there, so a build without an SDK skips them. Logging out and switching accounts,
 * whether asked for by the game or reported by the SDK, meet in backLoginModule().
 */
#include "ovri/platform/SDKManager.h"

#include "engine/log.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/platform/SDKInterface/AndroidPlatformInterface.h"
#include "ovri/platform/SDKInterface/IOSPlatformInterface.h"
#include "ovri/util/SysUtils.h"
#include "start/Client.h"
#include "start/ContentManifest.h"

namespace ovri {
namespace {

std::unique_ptr<PlatformInterface> makeBridge(SDKManager& facade) {
    switch (targetPlatform()) {
        case Platform::Android: return std::make_unique<AndroidPlatformInterface>(facade);
        case Platform::IPhone:
        case Platform::IPad: return std::make_unique<IOSPlatformInterface>(facade);
        default: return nullptr;
    }
}

}  // namespace

SDKManager::SDKManager() = default;
SDKManager::~SDKManager() = default;

void SDKManager::registerAll() {
    addEvent(EventName::ROLE_REPORT_DUE, [this](RoleReport type) { putPlayerData(type); });
    // doPay() refuses while this timer runs, so a player who comes back from the shop may pay
    // again at once.
    addEvent(EventName::APP_ENTER_BACKGROUND_EVENT, [this] { cancel(SHOP_TIMER); });
}

// A bridge that names no channel leaves the id at NO_CHANNEL, and isAccessSDK() stays false
// although the bridge exists. Only without an SDK is the server list address built here; otherwise
// parseServerUrl() fills it during the login.
void SDKManager::setUp() {
    _platformInterface = makeBridge(*this);
    _channelId = _platformInterface ? _platformInterface->getChannelId().value_or(NO_CHANNEL) : NO_CHANNEL;
    if (!isAccessSDK()) _urls.serverList = join(getLoginServiceUrl(), SERVER_LIST_PATH);
    // Reports are dropped in sendTraceErrMsg() until getTraceErrSwitch() has been told that they
    // are wanted.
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

// Leaving

void SDKManager::exitGame() {
    sdk() ? sdk()->exitGame() : engine().quit();
}

// Does not wait for the SDK. If that answers through logoutCallback(), backLoginModule() runs a
// second time.
void SDKManager::logout() {
    if (sdk()) sdk()->logout();
    backLoginModule();
}

// Returns with isSwitch false, by way of logout(); only switchCallback() passes true.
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
    // Comes first, so that no pending answer or retry carries the login on after the user has left
    // it.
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

MANAGER(SDKManager)

}  // namespace ovri
